/** Moves that send walls and rings of shots through the room, with a gap that is shown before. Each under its name. */
import type { Vector } from "../../../core/math";
import type { Game } from "../../../game/game";
import { G, set } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import type { Boss } from "../boss";
import type { Tell } from "../types";
import {
  aimOf,
  around,
  callOff,
  countOf,
  fireCircle,
  inRoom,
  PINK,
  preyOf,
  rest,
  SHOCK,
  shake,
  shootSound,
  somewhere,
  stateOf,
  TURN,
  turnBetween,
} from "./kit";
import type { BossMove, BossShotOptions } from "./moves";

/**
 * The range is a little more than the ring's radius of 230, so an ember from the side goes out 23
 * past the middle.
 */
const EMBER: BossShotOptions = { r: 10, range: 253, color: "#ff7a33", elem: "fire" };

/** Steps from one wall to the next, and from a wall's warning to its shots. */
const WALL = { every: 46, warned: 34, speed: 3.1, gap: 46, wander: 120, spacing: 30 };

const WALL_SHOTS: Record<string, BossShotOptions> = {
  soul: { color: "#b06aff" },
  rock: { color: "#b89a6a", elem: "rock" },
};

interface Wall {
  /**
   * "h" lies across the room and moves up or down, "v" stands upright and moves sideways.
   */
  o: "h" | "v";
  /** Where its line lies, and whether it moves down or right. */
  p: number;
  forth: boolean;
  /**
   * Where the gap begins and ends along the line, in room coordinates. Warning and shots both use
   * this pair.
   */
  g0: number;
  g1: number;
}

/** It starts behind the boss, and its gap near the target. */
function planWall(boss: Boss, o: "h" | "v", prey: Vector): Wall {
  const { OX, OY, RW, RH, CX, CY } = G.C;
  const lies = o === "h";
  // A boss in the upper half sends the wall down from the upper edge, one in the lower half sends
  // it up. The same holds for left and right.
  const forth = lies ? boss.y < CY : boss.x < CX;
  const [near, far] = lies ? [OY + 24, OY + RH - 24] : [OX + 24, OX + RW - 24];
  const [start, end] = lies ? [OX, OX + RW] : [OY, OY + RH];
  // The middle of the gap stays 70 from both ends of the line. As the gap reaches 46 to each side,
  // it lies wholly inside the room with 24 to spare.
  const gap = G.M.clamp((lies ? prey.x : prey.y) + around(WALL.wander), start + 70, end - 70);
  return { o, p: forth ? near : far, forth, g0: gap - WALL.gap, g1: gap + WALL.gap };
}

function fireWall(boss: Boss, room: Room, { o, p, forth, g0, g1 }: Wall, look: BossShotOptions): void {
  const { OX, OY, RW, RH } = G.C;
  const lies = o === "h";
  const [start, end] = lies ? [OX, OX + RW] : [OY, OY + RH];
  // Angles grow from right to down: a quarter turn goes down, 0 goes right, and half a turn more
  // reverses either.
  const angle = (lies ? TURN / 4 : 0) + (forth ? 0 : TURN / 2);
  // The look comes first, so it can choose colour and element but not size, range or `spectral`.
  // The range takes the wall through the whole room.
  const options = { ...look, r: 9, range: (lies ? RH : RW) + 20, spectral: true };
  for (let at = start + 12; at < end - 6; at += WALL.spacing) {
    // With shots 30 apart, the gap of 92 leaves out three or four of them.
    if (at > g0 && at < g1) continue;
    G.BossKit.shot(boss, room, lies ? at : p, lies ? p : at, angle, WALL.speed, options);
  }
}

export const wall: BossMove = (boss, action, room, game, dx, dy) => {
  const { t, a2 } = action;
  const count = countOf(action.a1, 1);
  // The first wall comes along the axis on which the target is farther away. After that the two
  // kinds take turns.
  const data = stateOf(action, () => ({ walls: [] as Wall[], lies: Math.abs(dy) > Math.abs(dx) }));
  const { walls } = data;
  if (t === 1) boss.attackAnim();
  // The list is its own counter: the third wall is planned when two are in it, at step 1 + 2 * 46
  // = 93.
  if (walls.length < count && t === 1 + WALL.every * walls.length) {
    const planned = planWall(boss, data.lies ? "h" : "v", preyOf(boss, game));
    const { o, p, g0, g1 } = planned;
    const col = a2 === "soul" ? "#b06aff" : "#ff5050";
    G.BossKit.tell(room, { k: "wall", x: 0, y: 0, o, p, g0, g1, T: WALL.warned, col, b: boss });
    walls.push(planned);
    data.lies = !data.lies;
  }
  // A whole number just on the steps when a wall fires: step 35 gives 0 and step 81 gives 1.
  // Looking the number up in the list also rules out walls beyond the last.
  const due = (t - 1 - WALL.warned) / WALL.every;
  if (Number.isInteger(due) && walls[due]) {
    fireWall(boss, room, walls[due], WALL_SHOTS[a2] ?? {});
    shootSound(action);
    shake(game, 4);
  }
  if (t > WALL.every * (count - 1) + 64) boss.endAction();
};

/** A closing ring of fire around the target. */
export const firering: BossMove = (boss, action, room, game) => {
  const { t } = action;
  const data = stateOf(action, () => ({ x: 0, y: 0, gap: Math.random() * TURN }));
  if (t === 1) boss.attackAnim();
  if (t === 14) {
    const { x, y } = preyOf(boss, game);
    // The centre is fixed when the warning appears. The embers come 26 steps later around the same
    // point, wherever the target is by then.
    set(data, { x, y });
    G.BossKit.tell(room, { k: "ring", x, y, r: 230, g: data.gap, gw: 0.8, T: 26, col: "#ff7a33", b: boss });
  }
  if (t === 40) {
    for (let i = 0; i < 18; i++) {
      const angle = (i * TURN) / 18;
      // The embers are about 0.35 radians apart, so the opening of 0.84 leaves out two or three of
      // them.
      if (Math.abs(turnBetween(data.gap, angle)) < 0.42) continue;
      const x = data.x + 230 * Math.cos(angle);
      // 161 is 0.7 of 230, so the embers start on a flattened ring. Each one flies to its centre.
      const y = data.y + 161 * Math.sin(angle);
      G.BossKit.shot(boss, room, x, y, Math.atan2(data.y - y, data.x - x), 1.9, EMBER);
    }
    shootSound(action);
  }
  if (t > 74) boss.endAction();
};

export const psywave: BossMove = (boss, action, room, game) => {
  const { t } = action;
  const count = countOf(action.a1, 3);
  const data = stateOf(action, () => ({ gap: aimOf(boss, game) + around(1) }));
  if (t === 1) boss.attackAnim();
  const { x, y } = boss;
  // Ring n is shown at step 2 + 34n and fired at step 24 + 34n, which is 22 steps of warning. Both
  // add 0.9n to the same angle, and they must keep doing so for the gap to open where it was
  // shown.
  const shown = (t - 2) / 34;
  if (Number.isInteger(shown) && shown < count && shown >= 0) {
    const g = data.gap + 0.9 * shown;
    G.BossKit.tell(room, { k: "ring", x, y, r: 120, g, gw: 0.7, T: 22, col: PINK, b: boss });
  }
  const due = (t - 24) / 34;
  if (Number.isInteger(due) && due < count && due >= 0) {
    fireCircle(boss, room, boss, 26, { speed: 3.4, color: PINK, gap: data.gap + 0.9 * due, half: 0.36 });
    shootSound(action);
    // Winds up for the next ring, so not after the last.
    if (due < count - 1) boss.attackAnim(true);
  }
  if (t > 2 + 34 * (count - 1) + 40) boss.endAction();
};

/** The ground gives way at several places. */
export const quake: BossMove = (boss, action, room, game) => {
  const { t } = action;
  const data = stateOf(action, () => ({ points: [] as Vector[] }));
  if (t === 1) {
    boss.attackAnim();
    data.points.push(inRoom(boss.x, boss.y));
    // The boss's own place is in the list already, so a count of 3 adds two more.
    for (let i = countOf(action.a1, 1); i > 1; i--) data.points.push(somewhere(80, 70));
    for (const { x, y } of data.points) {
      G.BossKit.tell(room, { k: "circle", x, y, r: 40, T: 30, col: "#d9b06a", b: boss });
    }
  }
  if (t === 31) {
    for (const point of data.points) {
      fireCircle(boss, room, point, 16, { ...SHOCK, speed: 3, gap: Math.random() * TURN, half: 0.4 });
      G.FX.dust(room, point.x, point.y);
    }
    shake(game, 12);
    G.Audio.rock();
  }
  if (t > 50) boss.endAction();
};

/** What interrupts the last blow: so much of its life lost while it gathers strength. */
const FINALE = { gathers: 120, waves: [120, 150, 180], endures: 0.06, stun: 120 };

interface Finale {
  /**
   * The boss's life when the move began, against which the loss is measured.
   */
  hp: number;
  tell?: Tell;
  gap: number;
}

function interrupt(boss: Boss, tell: Tell | undefined, game: Game): void {
  callOff(tell);
  boss.stun = FINALE.stun;
  game.bannerShow("¡Interrumpido!", `${boss.name} queda aturdido`);
  rest(boss, 40);
}

export const finale: BossMove = (boss, action, room, game) => {
  const { t } = action;
  const { x, y } = boss;
  const data = stateOf<Finale>(action, () => ({ hp: boss.hp, gap: 0 }));
  if (t === 1) {
    game.bannerShow("¡Golpe final!", "Interrúmpelo o busca el hueco");
    data.tell = G.BossKit.tell(room, { k: "circle", x, y, r: 120, T: FINALE.gathers, col: PINK, b: boss });
  }
  if (t < FINALE.gathers) {
    boss.setAnim("Charge");
    // The net loss counts, so what the boss heals meanwhile makes it harder to interrupt.
    if (data.hp - boss.hp > FINALE.endures * boss.maxHp) interrupt(boss, data.tell, game);
    return;
  }
  const wave = FINALE.waves.indexOf(t);
  if (wave >= 0) {
    // The first gap opens on the side of the boss away from the target, who has to run round it.
    // Each later gap lies 0.5 further. As each is 0.6 wide, it still overlaps the one before by
    // 0.1.
    if (wave === 0) data.gap = aimOf(boss, game) + Math.PI;
    fireCircle(boss, room, boss, 40, { speed: 3, r: 9, color: PINK, gap: data.gap + 0.5 * wave, half: 0.3 });
    boss.attackAnim(true);
    shake(game, 8);
    shootSound(action);
  }
  if (t > 230) rest(boss, 40);
};
