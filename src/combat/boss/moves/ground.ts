/** Moves that strike the ground, where a warning shows it, or change it for a while. Each under its name. */
import type { Vector } from "../../../core/math";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import type { ZoneKind } from "../../things/hazard";
import type { Boss } from "../boss";
import type { TellEffect } from "../types";
import { anywhere, around, countOf, inRoom, PINK, preyOf, RELEASE, rest, somewhere, stateOf } from "./kit";
import type { BossMove } from "./moves";

type RainKind = Extract<TellEffect, "rock" | "bolt" | "ice" | "psy" | "hand" | "bone" | "meteor">;

interface Rain {
  /** Steps between two, and from a warning to its hit. */
  every: number;
  T: number;
  r: number;
  dmg: number;
  col: string;
}

const RED = "#ff5050";
const ROCK: Rain = { every: 10, T: 44, r: 44, dmg: 2, col: RED };

const RAINS: Record<RainKind, Rain> = {
  rock: ROCK,
  ice: ROCK,
  bone: ROCK,
  bolt: { ...ROCK, col: "#ffd23c" },
  psy: { ...ROCK, T: 70, col: PINK },
  hand: { ...ROCK, every: 12, r: 40, col: "#b06aff" },
  meteor: { ...ROCK, T: 52, r: 62, dmg: 3 },
};

function rainOf(boss: Boss, asked: string | number): RainKind {
  if (asked in RAINS) return asked as RainKind; // one of its keys
  return boss.elem === "electric" ? "bolt" : boss.elem === "ice" ? "ice" : "rock";
}

/** Near the target, so that nobody stands still. */
function nearPrey(boss: Boss, game: Game): Vector {
  const { x, y } = preyOf(boss, game);
  return { x: x + around(20), y: y + around(14) };
}

export const rain: BossMove = (boss, action, room, game) => {
  const { t } = action;
  const kind = rainOf(boss, action.a2);
  const { every, T, r, dmg, col } = RAINS[kind];
  const count = countOf(action.a1, 6);
  if (t === 1) boss.attackAnim();
  const i = t / every;
  if (Number.isInteger(i) && i <= count) {
    const near = kind === "hand" || i % 2 === 1;
    const point = near ? nearPrey(boss, game) : somewhere(60);
    const { x, y } = inRoom(point.x, point.y);
    G.BossKit.tell(room, { k: "circle", x, y, r, T, fx: kind, dmg, col, b: boss });
  }
  if (t > count * every + T) boss.endAction();
};

const rainsOnly =
  (kind: RainKind): BossMove =>
  (boss, action, ...scene) => {
    action.a2 = kind;
    rain(boss, action, ...scene);
  };

export const rockfall = rainsOnly("rock");
export const hands = rainsOnly("hand");
export const premonition = rainsOnly("psy");

export const sandstorm: BossMove = (boss, action, ...scene) => {
  if (action.t === 1) {
    boss.fogK = "sand";
    boss.fogT = 360;
  }
  rockfall(boss, action, ...scene);
};

const zoneKind = (text: string | undefined, usual: ZoneKind): ZoneKind =>
  text && text in G.BossKit.ZONES ? (text as ZoneKind) : usual; // one of its keys

/** Steps from the warning of ground that burns to its first flame. */
const KINDLES = 34;

/** Ground that burns does so at once: whoever stands there sees it come. */
function warnOf(boss: Boss, kind: ZoneKind, spots: readonly Vector[], r: number, room: Room, T = KINDLES): void {
  const { dmg, col } = G.BossKit.ZONES[kind];
  if (!dmg) return;
  for (const { x, y } of spots) G.BossKit.tell(room, { k: "circle", x, y, r, T, col, b: boss });
}

export const zone: BossMove = (boss, action, room, game) => {
  const { t } = action;
  const kind = zoneKind(action.a1, "fire");
  const radius = kind === "sleep" ? 58 : 50;
  const burns = Boolean(G.BossKit.ZONES[kind].dmg);
  const due = burns ? KINDLES + 1 : RELEASE;
  const data = stateOf(action, () => ({ spots: [] as Vector[] }));
  if (t === due - RELEASE + 1) boss.attackAnim();
  if (t === (burns ? 1 : due)) {
    data.spots.push(nearPrey(boss, game));
    for (let i = countOf(action.a2, 3); i > 1; i--) {
      data.spots.push({ x: boss.x + around(170), y: boss.y + around(110) });
    }
    warnOf(boss, kind, data.spots, radius, room);
  }
  if (t === due) {
    const life = kind === "web" || kind === "sleep" ? 420 : 330;
    for (const { x, y } of data.spots) G.BossKit.zone(room, kind, x, y, radius, life);
    G.FX.poof(room, boss.x, boss.y, G.BossKit.ZONES[kind].col);
  }
  if (t > 38) boss.endAction();
};

/** The floor as a board of so many squares. */
const BOARD = { rows: 3, columns: 6, reach: 0.46 };

/** The middles of every other square. */
function squaresOf(parity: number): Vector[] {
  const { OX, OY, RW, RH } = G.C;
  const squares: Vector[] = [];
  for (let row = 0; row < BOARD.rows; row++) {
    for (let column = (row + parity) % 2; column < BOARD.columns; column += 2) {
      squares.push({ x: OX + ((column + 0.5) * RW) / BOARD.columns, y: OY + ((row + 0.5) * RH) / BOARD.rows });
    }
  }
  return squares;
}

/** The step in which the other squares follow. */
const OTHERS = 189;

/** From the second phase on the other squares follow: when they burn, the first are free again. */
export const checker: BossMove = (boss, action, room) => {
  const { t } = action;
  const { RW, RH } = G.C;
  const again = boss.phase > 1;
  const kind = zoneKind(action.a1, "acid");
  const radius = BOARD.reach * Math.min(RW / BOARD.columns, RH / BOARD.rows);
  const spills = kind === "acid"; // needs no time to kindle
  const due = !spills && G.BossKit.ZONES[kind].dmg ? KINDLES + 1 : RELEASE;
  if (t === due - RELEASE + 1) boss.attackAnim();
  if (t === 1) boss.checkP = boss.checkP === 1 ? 0 : 1;
  const parity = boss.checkP ?? 1;
  const cover = (squares: Vector[], life: number): void => {
    for (const { x, y } of squares) G.BossKit.zone(room, kind, x, y, radius, life);
  };
  if (t === 1) warnOf(boss, kind, squaresOf(parity), radius, room, due - 1);
  if (t === due) cover(squaresOf(parity), again ? (spills ? 170 : OTHERS - KINDLES - due) : 300);
  if (again && t === OTHERS - KINDLES) warnOf(boss, kind, squaresOf(1 - parity), radius, room);
  if (again && t === OTHERS) cover(squaresOf(1 - parity), 200);
  if (t > (again ? 204 : 44)) boss.endAction();
};

export const overflow: BossMove = (boss, action, room) => {
  const { t } = action;
  const data = stateOf(action, () => ({ spots: [] as Vector[] }));
  if (t === 1) {
    for (let i = 0; i < 3; i++) data.spots.push(inRoom(boss.x + around(260), boss.y + anywhere(-120, 160)));
    warnOf(boss, "energy", data.spots, 44, room);
  }
  if (t === KINDLES - RELEASE + 2) boss.attackAnim();
  if (t === KINDLES + 1) for (const { x, y } of data.spots) G.BossKit.zone(room, "energy", x, y, 44, 420);
  if (t > KINDLES + 8) boss.endAction();
};

const FOG_PUFF: Record<string, string> = { sand: "#d9b06a", smoke: "#9a9aa6" };

export const fog: BossMove = (boss, action, room) => {
  const { t, a1: kind = "smoke" } = action;
  if (t === 1) boss.attackAnim();
  if (t === RELEASE) {
    boss.fogK = kind;
    boss.fogT = countOf(action.a2, 300);
    G.FX.poof(room, boss.x, boss.y, FOG_PUFF[kind] ?? "#2a1840", 10);
  }
  if (t > 30) boss.endAction();
};

/** At the target and outwards, to both sides in turn. Another one along its wall comes last: it would shut it in. */
function columnsFrom(target: Vector, count: number): Vector[] {
  const { x } = inRoom(target.x, G.C.CY);
  const wished = Array.from({ length: 2 * count }, (_, i) => x + 150 * Math.ceil(i / 2) * (i % 2 ? 1 : -1));
  const all = wished.map((at) => ({ at, ...inRoom(at, G.C.CY) }));
  return [...all.filter((column) => column.x === column.at), ...all.filter((column) => column.x !== column.at)];
}

/** Bolts over the room's whole height. */
export const columns: BossMove = (boss, action, room, game) => {
  const { t } = action;
  const count = countOf(action.a1, 4);
  const data = stateOf(action, () => ({ spots: columnsFrom(preyOf(boss, game), count) }));
  if (t === 1) boss.attackAnim();
  const i = (t - 2) / 9;
  if (Number.isInteger(i) && i >= 0 && i < count) {
    const { x, y } = data.spots[i];
    G.BossKit.tell(room, { k: "col", x, y, w: 60, T: 46, fx: "col", dmg: 2, col: "#ffd23c", b: boss });
  }
  if (t > 9 * count + 52) boss.endAction();
};

/** How far the target may be from a sweep's edge, in pixels: it must get out in time. */
const WAY_OUT = 90;

/** Half of the room, then the other one; less of it while the target is by the wall. */
export const sweep: BossMove = (boss, action, room, game) => {
  const { t } = action;
  const { OX, OY, RW, RH, CX } = G.C;
  const count = countOf(action.a1, 1);
  const data = stateOf(action, () => ({ left: preyOf(boss, game).x < CX }));
  const i = (t - 1) / 58;
  if (Number.isInteger(i) && i < count) {
    const prey = preyOf(boss, game);
    const fromWall = data.left ? prey.x - OX : OX + RW - prey.x;
    const w = Math.min(RW / 2, Math.max(0, fromWall) + WAY_OUT);
    const x = data.left ? OX : OX + RW - w;
    G.BossKit.tell(room, { k: "rect", x, y: OY, w, h: RH, T: 52, fx: "sweep", dmg: 2, b: boss });
    data.left = !data.left;
  }
  if (t % 58 === 39 && t < 58 * count) boss.attackAnim();
  if (t > 58 * (count - 1) + 60) boss.endAction();
};

/** Charges up, in plain sight, and blows up the ground around itself. */
export const boom: BossMove = (boss, { t }, room) => {
  const { x, y } = boss;
  if (t === 1) G.BossKit.tell(room, { k: "circle", x, y, r: 175, T: 84, fx: "boom", dmg: 3, b: boss });
  boss.vis.boom = t < 84 ? 1 : 0;
  if (t < 84) {
    boss.setAnim("Charge");
    if (t % 10 === 0) boss.flash = 3;
  }
  if (t === 84) boss.attackAnim(true);
  if (t > 96) rest(boss, 50);
};
