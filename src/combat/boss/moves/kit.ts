/** What the moves of bosses have in common: aiming, firing in circles, ramming, vanishing, and keeping inside the room. */
import type { Vector } from "../../../core/math";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import type { Entity } from "../../entity";
import type { Player } from "../../player/player";
import type { Boss } from "../boss";
import type { BossAction, MoveData, Tell } from "../types";
import type { BossShotOptions } from "./moves";

export const TURN = 2 * Math.PI;

/** The step after a blow's hit, when most attacks let go. */
export const RELEASE = 15;

/** Half the width of a running boss's line, in its radii. */
export const LANE = 0.75;

export const PINK = "#ff9ae0";

/** What shaken ground throws up. */
export const SHOCK: BossShotOptions = { r: 10, color: "#c8a060", elem: "ground", spectral: true, range: 560 };

/** The colours of a mega evolution. */
export const RAINBOW = ["#ff5ca8", "#b06aff", "#4fb3ff", "#5fe08a", "#ffd23c"];

export const preyOf = (boss: Boss, game: Game): Entity => boss.tgt ?? game.player!; // nobody fights without a player

export function aimOf(boss: Boss, game: Game): number {
  const prey = preyOf(boss, game);
  const angle = Math.atan2(prey.y - boss.y, prey.x - boss.x);
  const lostHelm = boss.armor && !(boss.armor.mask & G.BossKit.ARM.helm);
  return lostHelm ? angle + around(0.1) : angle;
}

export function facePrey(boss: Boss, game: Game): void {
  const prey = preyOf(boss, game);
  boss.face(prey.x - boss.x, prey.y - boss.y);
}

/** Chance for patterns: the run's own generator decides only what a saved run must find again. */
export const anywhere = (from: number, to: number): number => from + (to - from) * Math.random();

export const around = (reach: number): number => anywhere(-reach, reach);

export const eitherWay = (): 1 | -1 => (Math.random() < 0.5 ? 1 : -1);

/** The way from one direction to another, within half a turn to either side. */
export function turnBetween(from: number, to: number): number {
  const turn = (to - from) % TURN;
  if (turn > Math.PI) return turn - TURN;
  return turn <= -Math.PI ? turn + TURN : turn;
}

export function turnToward(from: number, to: number, most: number): number {
  return from + G.M.clamp(turnBetween(from, to), -most, most);
}

/** The nearest point that lies so far inside the walls. */
export function inRoom(x: number, y: number, margin = 30): Vector {
  const { OX, OY, RW, RH } = G.C;
  const { clamp } = G.M;
  return { x: clamp(x, OX + margin, OX + RW - margin), y: clamp(y, OY + margin, OY + RH - margin) };
}

/** Nearer than this to the target, a boss comes up in it. */
const CLEAR = 60;

/** So far from the target; where a wall leaves no room there, on the other side of it. */
export function beside({ x, y }: Vector, dx: number, dy: number, margin: number): Vector {
  const place = inRoom(x + dx, y + dy, margin);
  return G.M.dist(place.x, place.y, x, y) < CLEAR ? inRoom(x - dx, y - dy, margin) : place;
}

/** Any place so far inside the walls. */
export function somewhere(fromSides: number, fromEnds = fromSides): Vector {
  const { OX, OY, RW, RH } = G.C;
  return { x: anywhere(OX + fromSides, OX + RW - fromSides), y: anywhere(OY + fromEnds, OY + RH - fromEnds) };
}

/** A place by its shares of the room's width and height. */
export function inShares(x: number, y: number): Vector {
  const { OX, OY, RW, RH } = G.C;
  return { x: OX + x * RW, y: OY + y * RH };
}

/** A number of a move's text, or the usual one. */
export const countOf = (text: string | number | undefined, usual: number): number => Number(text) || usual;

/** A state of the move's own, filled when it begins. */
export function stateOf<State extends object>(action: BossAction, begin: () => State): State & MoveData {
  if (action.t === 1) Object.assign(action.data, begin());
  return action.data as State & MoveData; // filled above
}

/** Ends the move with a rest of its own, which everything that makes bosses faster shortens. */
export function rest(boss: Boss, steps: number): void {
  boss.endAction(Math.round(steps * G.BossKit.cdMul(boss)));
}

export function shake(game: Game, strength: number): void {
  game.shake = Math.max(game.shake, strength);
}

/** A warning that nothing follows. */
export function callOff(tell: Tell | undefined): void {
  if (tell) tell.t = tell.T;
}

/** At most once in so many steps of the move. */
export function shootSound({ data, t }: BossAction, every = 6): void {
  if (typeof data.heard === "number" && t - data.heard < every) return;
  data.heard = t;
  G.Audio.enemyShoot();
}

/** What was announced comes now: its warning stays, nearly full, until that has passed. */
export function hold(tell: Tell, steps: number): void {
  tell.t = 9 * steps;
  tell.T = 10 * steps;
}

/** The line along which a boss is about to run, from where it stands or will stand. */
export function showWay(boss: Boss, room: Room, way: Vector, len: number, T: number, more?: Partial<Tell>): Tell {
  const { x, y, r } = boss;
  const a = Math.atan2(way.y, way.x);
  return G.BossKit.tell(room, { k: "line", x, y, a, len, w: 2 * LANE * r, T, b: boss, ...more });
}

export const RAY = { speed: 13, range: 1200, length: 900 };

/** The line along which a beam will come, laid anew while the boss still aims. */
export function sight(boss: Boss, room: Room, from: Vector, angle: number, w: number, T = 5, col?: string): Tell {
  const { x, y } = from;
  return G.BossKit.tell(room, { k: "line", x, y, a: angle, len: RAY.length, w, T, b: boss, ...(col && { col }) });
}

export interface Circle extends BossShotOptions {
  speed: number;
  /** Direction of the first shot. */
  turn?: number;
  /** No shot leaves within `half` of this direction. */
  gap?: number;
  half?: number;
}

/** Shots to all sides from one point. */
export function fireCircle(boss: Boss, room: Room, from: Vector, count: number, circle: Circle): void {
  const { speed, turn = 0, gap, half = 0 } = circle;
  for (let i = 0; i < count; i++) {
    const angle = turn + (i * TURN) / count;
    if (gap !== undefined && Math.abs(turnBetween(gap, angle)) < half) continue;
    G.BossKit.shot(boss, room, from.x, from.y, angle, speed, circle);
  }
}

export const livingPlayers = (game: Game): Player[] => game.players.filter((player) => !player.dead);

/** The boss's own body strikes. */
export function ram(boss: Boss, player: Player, room: Room, game: Game): void {
  player.hurt(2 + Math.min(2, boss.infDmg ?? 0), room, game, boss);
}

/** Everybody within reach. */
export function ramAround(boss: Boss, reach: number, room: Room, game: Game): void {
  for (const player of livingPlayers(game)) {
    if (G.M.dist(player.x, player.y, boss.x, boss.y) < reach) ram(boss, player, room, game);
  }
}

const FADE = 18;

/** Fades away, and comes back where `place` says: a mark shows it. Answers whether it is there again. */
export function fadeTo(boss: Boss, t: number, room: Room, col: string, place: () => Vector): boolean {
  boss.intangible = t < 2 * FADE;
  if (t < FADE) {
    boss.alpha = 1 - t / FADE;
    return false;
  }
  if (t === FADE) {
    const { x, y } = place();
    boss.x = x;
    boss.y = y;
    G.BossKit.tell(room, { k: "mark", x, y, T: FADE, col, b: boss });
  }
  boss.alpha = Math.min(1, (t - FADE) / FADE);
  return !boss.intangible;
}

export type Body = Pick<Boss, "x" | "y" | "r" | "flying">;

const overshoot = (v: number, low: number, high: number): number => Math.max(0, low - v, v - high);

/**
 * Whether a boss can't go on to a point: a wall or, unless it flies, a rock is there. Walking bosses may stand a little
 * in the wall's shadow, and must get out of it again, so only a step farther into it counts.
 */
export function blocked(body: Body, room: Room, x: number, y: number): boolean {
  const { OX, OY, RW, RH } = G.C;
  const { r } = body;
  const outX = overshoot(x, OX + r, OX + RW - r) > overshoot(body.x, OX + r, OX + RW - r);
  const outY = overshoot(y, OY + r, OY + RH - r) > overshoot(body.y, OY + r, OY + RH - r);
  return outX || outY || (!body.flying && room.solidAt(x, y));
}

export function dustBehind(boss: Boss, room: Room): void {
  G.FX.dust(room, boss.x, boss.y + 0.7 * boss.r);
}
