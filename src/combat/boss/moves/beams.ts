/** Moves that pour out shots along a line: beams, flames, cannons and missiles, each under its name. */
import type { Vector } from "../../../core/math";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import type { Boss } from "../boss";
import type { BossAction, Tell } from "../types";
import {
  aimOf,
  around,
  callOff,
  countOf,
  eitherWay,
  facePrey,
  hold,
  inRoom,
  preyOf,
  RAY,
  rest,
  shake,
  shootSound,
  sight,
  stateOf,
  TURN,
  turnToward,
} from "./kit";
import type { BossMove, BossShotOptions } from "./moves";

/** The ground over which beams will sweep from there, `half` to either side. */
function sweepOf(boss: Boss, room: Room, a: number, half: number, T = 5, col?: string): Tell {
  const { x, y } = boss;
  return G.BossKit.tell(room, { k: "cone", x, y, a, r: RAY.length, sp: half, T, b: boss, ...(col && { col }) });
}

function soundOfRay(action: BossAction): void {
  if (action.t % 4 === 0) shootSound(action, 4);
}

interface BeamKind {
  /** Steps of aiming, and of the beam itself. */
  charge: number;
  fire: number;
  w: number;
  shake: number;
  shot: BossShotOptions;
  /** The line's colour. */
  col?: string;
  /** Radians a step by which it sweeps. */
  sweep: number;
}

const PLAIN: BeamKind = { charge: 32, fire: 38, w: 22, shake: 6, shot: { r: 8, range: RAY.range }, sweep: 0 };

const BEAMS: Record<string, BeamKind> = {
  h: { ...PLAIN, charge: 44, fire: 46, w: 40, shake: 12, shot: { r: 13, range: RAY.range } },
  w: { ...PLAIN, col: "#5ab0ff", sweep: 0.012, shot: { ...PLAIN.shot, color: "#8ad0ff" } },
};

/** h: a heavy one that tires the boss; w: of water, which stays on the ground. */
export const beam: BossMove = (boss, action, room, game) => {
  const { t, a1 = "" } = action;
  const kind = BEAMS[a1] ?? PLAIN;
  const { charge, fire, w, shot, col } = kind;
  const data = stateOf(action, () => ({
    aim: 0,
    sweep: kind.sweep * eitherWay(),
    tells: [] as Tell[],
  }));
  if (t < charge) {
    if (t === 1 || t % 4 === 0) {
      const T = Math.min(5, charge - t + 1);
      const half = (data.sweep * fire) / 2;
      data.aim = aimOf(boss, game);
      data.tells.forEach(callOff);
      data.tells = [sight(boss, room, boss, data.aim, w, T, col)];
      if (half) data.tells.push(sweepOf(boss, room, data.aim + half, Math.abs(half), T, col));
    }
    boss.setAnim("Charge");
    boss.face(Math.cos(data.aim), Math.sin(data.aim));
    return;
  }
  if (t === charge) {
    boss.attackAnim(true);
    shake(game, kind.shake);
  }
  if (t < charge + fire) {
    data.aim += data.sweep;
    G.BossKit.shot(boss, room, boss.x, boss.y, data.aim, RAY.speed, shot);
    soundOfRay(action);
    return;
  }
  if (a1 === "w") {
    for (const far of [150, 300, 450]) {
      const [x, y] = [boss.x + far * Math.cos(data.aim), boss.y + far * Math.sin(data.aim)];
      G.BossKit.zone(room, "water", x, y, 40, 300);
    }
  }
  if (a1 === "h") boss.stun = 90;
  rest(boss, 30);
};

const beamOf =
  (kind: string): BossMove =>
  (boss, action, ...scene) => {
    action.a1 = kind;
    beam(boss, action, ...scene);
  };

export const hyper = beamOf("h");
export const hydro = beamOf("w");

/** Two beams that cross in front of the target and part again. Who runs when they stop aiming gets out between them. */
const CROSSED = { charge: 40, aims: 24, fire: 46, apart: 0.25 };

export const hyperx: BossMove = (boss, action, room, game) => {
  const { t } = action;
  const { charge, aims, fire, apart } = CROSSED;
  const data = stateOf(action, () => ({ aim: 0 }));
  if (t < charge) {
    boss.setAnim("Charge");
    if (t > 1 && t % 4) return;
    if (t <= aims) data.aim = aimOf(boss, game);
    boss.face(Math.cos(data.aim), Math.sin(data.aim));
    sweepOf(boss, room, data.aim, apart);
    for (const side of [-apart, apart]) sight(boss, room, boss, data.aim + side, 34);
    return;
  }
  if (t === charge) {
    boss.attackAnim();
    shake(game, 12);
  }
  if (t < charge + fire) {
    const side = apart * (1 - (2 * (t - charge)) / fire);
    for (const angle of [data.aim - side, data.aim + side]) {
      G.BossKit.shot(boss, room, boss.x, boss.y, angle, RAY.speed, { r: 12, range: RAY.range });
    }
    shootSound(action, 4);
    return;
  }
  boss.stun = 90;
  rest(boss, 30);
};

/** Pools between two streams, each shown before it fills. */
const LAVA = { every: 24, last: 96, far: 170, r: 34 };
const FLAME = { r: 9, range: 300, color: "#ff7a33", elem: "fire" } as const;
/** Radians a step by which it goes after its target. */
const CHASE = 0.018;

interface Flame {
  aim: number;
  /** The ground that each stream sweeps. */
  tells: Tell[];
  /** Where lava is due. */
  pool: Vector | null;
}

/** The pool that was shown fills, and the next one is shown. */
function gatherLava(boss: Boss, data: Flame, goesOn: boolean, room: Room): void {
  const { pool, aim } = data;
  if (pool) G.BossKit.zone(room, "lava", pool.x, pool.y, LAVA.r, 260);
  if (!goesOn) return;
  data.pool = inRoom(boss.x + LAVA.far * Math.cos(aim), boss.y + LAVA.far * Math.sin(aim));
  G.BossKit.tell(room, { k: "circle", ...data.pool, r: LAVA.r, T: LAVA.every, col: FLAME.color, b: boss });
}

/** One stream, or two with safe ground between them where lava gathers. */
export const flame: BossMove = (boss, action, room, game) => {
  const { t } = action;
  const streams = countOf(action.a1, 1) > 1 ? [-0.7, 0.7] : [0];
  const data = stateOf<Flame>(action, () => ({ aim: aimOf(boss, game), tells: [], pool: null }));
  const { x, y } = boss;
  if (t === 1) {
    const cone = { k: "cone", x, y, r: FLAME.range + FLAME.r, sp: 0.5, T: 26, col: "#ffd23c", b: boss } as const;
    data.tells = streams.map((side) => G.BossKit.tell(room, { ...cone, a: data.aim + side }));
  }
  if (streams.length > 1 && t % LAVA.every === 0) gatherLava(boss, data, t < LAVA.last, room);
  if (t < 26) {
    boss.setAnim("Charge");
    boss.face(Math.cos(data.aim), Math.sin(data.aim));
    return;
  }
  if (t === 26) {
    boss.attackAnim(true);
    for (const tell of data.tells) hold(tell, LAVA.last - t + 1);
  }
  data.aim = turnToward(data.aim, aimOf(boss, game), CHASE);
  data.tells.forEach((tell, i) => {
    tell.a = data.aim + streams[i];
  });
  if (t % 2 === 0) {
    for (const side of streams) {
      const angle = data.aim + side + 0.25 * Math.sin(t / 12) + around(0.08);
      G.BossKit.shot(boss, room, x, y, angle, 6, FLAME);
    }
  }
  shootSound(action);
  if (t > LAVA.last) boss.endAction();
};

interface Cannon {
  /** Where it sits, in radii of the boss, and how far it aims past the target. */
  x: number;
  off: number;
  angle: number;
}

/** The cannons that its armour still carries. */
function cannonsOf({ armor }: Boss): Cannon[] {
  const { ARM } = G.BossKit;
  const mask = armor?.mask ?? 0;
  const cannons: Cannon[] = [];
  if (mask & ARM.shL) cannons.push({ x: -0.75, off: -0.1, angle: 0 });
  if (mask & ARM.shR) cannons.push({ x: 0.75, off: 0.1, angle: 0 });
  return cannons;
}

const muzzle = (boss: Boss, { x }: Cannon): Vector => ({ x: boss.x + x * boss.r, y: boss.y - 0.35 * boss.r });

function aimCannon(boss: Boss, gun: Cannon, room: Room, game: Game): void {
  const from = muzzle(boss, gun);
  const prey = preyOf(boss, game);
  gun.angle = Math.atan2(prey.y - from.y, prey.x - from.x) + gun.off;
  sight(boss, room, from, gun.angle, 16);
}

export const cannon: BossMove = (boss, action, room, game) => {
  const { t } = action;
  const { guns } = stateOf(action, () => ({ guns: cannonsOf(boss) }));
  if (!guns.length) {
    rest(boss, 5);
    return;
  }
  if (t < 36) {
    boss.setAnim("Charge");
    facePrey(boss, game);
    if (t === 1 || t % 5 === 0) for (const gun of guns) aimCannon(boss, gun, room, game);
    return;
  }
  if (t === 36) {
    boss.attackAnim(true);
    shake(game, 8);
  }
  if (t < 54) {
    for (const gun of guns) {
      const { x, y } = muzzle(boss, gun);
      G.BossKit.shot(boss, room, x, y, gun.angle, RAY.speed, { r: 8, range: RAY.range, color: "#c8a8ff" });
    }
    soundOfRay(action);
    return;
  }
  rest(boss, 30);
};

const MISSILE: BossShotOptions = { r: 9, range: 1000, color: "#c890ff", homing: true };

export const missiles: BossMove = (boss, action, room) => {
  const { t } = action;
  if (!((boss.armor?.mask ?? 0) & G.BossKit.ARM.tubes)) {
    rest(boss, 5);
    return;
  }
  const count = countOf(action.a1, 5);
  if (t === 1) boss.attackAnim();
  const i = (t - 14) / 10;
  if (Number.isInteger(i) && i >= 0 && i < count) {
    G.BossKit.shot(boss, room, boss.x + around(14), boss.y - boss.r, -TURN / 4 + around(1.2), 3.2, MISSILE);
    shootSound(action, 10);
  }
  if (t - 14 > 10 * count + 16) boss.endAction();
};
