/** Moves in which the boss runs through the room, each under its name. A line on the ground shows the way before. */
import type { Vector } from "../../../core/math";
import type { Game } from "../../../game/game";
import { G, set } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import type { Boss } from "../boss";
import type { Tell } from "../types";
import { follow, setCourse } from "./bounces";
import {
  aimOf,
  blocked,
  callOff,
  countOf,
  dustBehind,
  hold,
  LANE,
  livingPlayers,
  ram,
  shake,
  shootSound,
  showWay,
  stateOf,
} from "./kit";
import type { BossMove } from "./moves";

const wayOf = (angle: number): Vector => ({ x: Math.cos(angle), y: Math.sin(angle) });

/** Whether the boss could go on. */
function run(boss: Boss, room: Room, way: Vector, speed: number): boolean {
  const x = boss.x + way.x * speed;
  const y = boss.y + way.y * speed;
  boss.setAnim("Walk");
  boss.face(way.x, way.y);
  if (blocked(boss, room, x, y)) return false;
  boss.x = x;
  boss.y = y;
  return true;
}

interface Chain {
  way: Vector;
  /** The line on the ground. */
  tell: Tell | null;
  /** Steps of the present run or warning, and how far it went. */
  k: number;
  far: number;
  runs: number;
  grabbed: boolean;
  dashing?: boolean;
}

/** `warned`: steps, and more by `width` for each pixel of a big boss's radius, since its line is wider. */
const RUN = { length: 520, speed: 11, fast: 17, warned: 22, width: 0.6 };
/** Pixels beside its line from which it still grabs. */
const GRASP = 8;
const VENOM = { speed: 4.5, color: "#9aff80" };

function grab(boss: Boss, data: Chain, room: Room, game: Game): void {
  const prey = livingPlayers(game).find(({ x, y }) => G.M.dist(x, y, boss.x, boss.y) < LANE * boss.r + GRASP);
  if (!prey) return;
  data.grabbed = true;
  ram(boss, prey, room, game);
  G.BossKit.throwPlayer(boss, prey, data.way.x, data.way.y);
  shake(game, 10);
}

function stopRun(boss: Boss, data: Chain, wasBlocked: boolean, letters: string, room: Room, game: Game): void {
  const { x, y, r } = boss;
  data.dashing = false;
  callOff(data.tell ?? undefined);
  data.runs++;
  data.k = 0;
  shake(game, wasBlocked ? 8 : 3);
  if (wasBlocked) room.breakRocksNear(x + data.way.x * r, y + data.way.y * r, 50, game);
  if (!letters.includes("b")) return;
  const aim = aimOf(boss, game);
  for (const off of [-0.3, 0, 0.3]) G.BossKit.shot(boss, room, x, y, aim + off, VENOM.speed, VENOM);
}

/** One run after another. x: fast, f: leaves fire, g: grabs, b: fires at each stop, s: dizzy at the end. */
export const chain: BossMove = (boss, action, room, game) => {
  const letters = String(action.a2);
  const fast = letters.includes("x");
  const speed = fast ? RUN.fast : boss.def.dashSpeed || RUN.speed;
  const data = stateOf<Chain>(action, () => ({
    way: { x: 0, y: 0 },
    tell: null,
    k: 0,
    far: 0,
    runs: 0,
    grabbed: false,
  }));
  if (!data.dashing && data.runs >= countOf(action.a1, 3)) {
    if (letters.includes("s")) boss.stun = 70;
    boss.endAction();
    return;
  }
  data.k++;
  if (!data.dashing) {
    if (data.k === 1) {
      data.way = wayOf(aimOf(boss, game));
      data.tell = showWay(boss, room, data.way, RUN.length, Math.max(RUN.warned, Math.round(RUN.width * boss.r)));
      boss.face(data.way.x, data.way.y);
    }
    boss.setAnim("Charge");
    if (data.k < data.tell!.T) return; // there since its first step
    hold(data.tell!, Math.ceil(RUN.length / speed) + 1);
    data.dashing = true;
    data.k = data.far = 0;
    shootSound(action);
    return;
  }
  const ran = run(boss, room, data.way, speed);
  if (ran) data.far += speed;
  if (data.k % 3 === 0) dustBehind(boss, room);
  if (letters.includes("f") && data.k % 4 === 0) {
    G.BossKit.zone(room, "fire", boss.x, boss.y, LANE * boss.r, 200); // as wide as its line
  }
  if (letters.includes("g") && !data.grabbed) grab(boss, data, room, game);
  if (!ran || data.far > RUN.length) stopRun(boss, data, !ran, letters, room, game);
};

const ROLL = { from: 24, until: 221, speed: 7, faster: 1.15, returns: false };

/** Off the walls and faster with each. */
export const roll: BossMove = (boss, action, room, game) => {
  const { t, a1 } = action;
  const data = stateOf(action, () => {
    const way = wayOf(aimOf(boss, game));
    return { way, course: setCourse(boss, room, way, { ...ROLL, turns: countOf(a1, 4) }) };
  });
  const step = follow(boss, room, data.course, t);
  boss.setAnim(step ? "Walk" : "Charge");
  boss.face(data.way.x, data.way.y);
  if (!step) return;
  data.dashing = true;
  if (t % 3 === 0) dustBehind(boss, room);
  if (step.way) {
    data.way = step.way;
    shake(game, 6);
    G.Audio.rock();
  }
  if (!step.ends && t < ROLL.until) return;
  data.dashing = false;
  boss.stun = 30;
  boss.endAction();
};

interface FlareBack {
  way: Vector;
  stage: "tell" | "go" | "turn" | "back";
  k: number;
  far: number;
  /** How long the way back is. */
  back: number;
  tell?: Tell;
}

const FLARE = { speed: 15, length: 460, windup: 22, turn: 14, col: "#5ab0ff" };

/** Out and back again, over its own blue fire. */
export const flareback: BossMove = (boss, action, room, game) => {
  const data = stateOf<FlareBack>(action, () => ({
    way: wayOf(aimOf(boss, game)),
    stage: "tell",
    k: 0,
    far: 0,
    back: 0,
  }));
  const { way, stage } = data;
  const show = (len: number, T: number): void => {
    data.tell = showWay(boss, room, way, len, T, { col: FLARE.col });
  };
  if (action.t === 1) show(FLARE.length, FLARE.windup);
  data.k++;
  if (stage === "tell" || stage === "turn") {
    boss.setAnim("Charge");
    if (data.k < (stage === "tell" ? FLARE.windup : FLARE.turn)) return;
    if (data.tell) hold(data.tell, Math.ceil(FLARE.length / FLARE.speed) + 1);
    set(data, { stage: stage === "tell" ? "go" : "back", k: 0, far: 0, dashing: true });
    return;
  }
  const ran = run(boss, room, way, FLARE.speed);
  if (ran) data.far += FLARE.speed;
  if (data.k % 3 === 0) G.BossKit.zone(room, "bluefire", boss.x, boss.y, 30, 220);
  const arrived = stage === "go" ? data.far > FLARE.length : data.far >= data.back;
  if (ran && !arrived) return;
  callOff(data.tell);
  data.dashing = false;
  if (stage === "back") {
    boss.endAction();
    return;
  }
  way.x = -way.x;
  way.y = -way.y;
  show(data.far, FLARE.turn);
  set(data, { stage: "turn", k: 0, back: data.far });
};
