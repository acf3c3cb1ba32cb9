/** What stones make of shots: as they leave, on their way, at walls, and at the edge of the room. */
import type { Enemy } from "../../combat/enemy/enemy";
import type { Player } from "../../combat/player/player";
import type { Shot } from "../../combat/shot/shot";
import type { ItemFlag } from "../../data/item-names";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { useForce } from "../brute-force";
import { fireChild } from "../child-shot";
import { anyHolds, canBeStruck, simulates, since } from "../flags";
import { ring } from "../looks";
import { headingOf } from "../weapons/aim";
import { nearestTarget } from "../weapons/targets";
import { groundOf, MOST } from "./ground";
import { nearestPlayer, targetsNear, wound } from "./strikes";

/** `rested`: frames since the holder's last shot. */
type Change = (shot: Shot, holder: Player, room: Room, game: Game, rested: number) => void;

/**
 * The damage factor grows with the rest: 60 frames give 1.5, 90 give 1.75, and 120 or more give 2.
 */
const SUN = { rest: 60, full: 120 };
/** Radians off the shot's line within which it is led to where an enemy will be. */
const LEAD = 0.5;
/**
 * The limit is checked before the gain, so the end lies a little above double: 8 grows to 16.26 in
 * 24 steps.
 */
const HASTE = { gain: 1.03, most: 2 };
const ZIGZAG = { turn: 0.11, beat: 0.25 };
const PURSUIT = 0.12;
const FORESIGHT = 70;
const DISCHARGE = { reach: 120, share: 0.5 };
const WHIRL = 120;

/** In this order, on shots that their holder aimed. */
const CHANGES: [flag: ItemFlag, change: Change][] = [
  ["mg_bruta", useForce],
  ["mg_punos", throwFist],
  ["mg_acelera", (shot) => void (shot._acc = Math.hypot(shot.vx, shot.vy))],
  ["mg_espiral", zigzag],
  ["mg_doble", giveTwoStings],
  ["mg_venganza", pursue],
  ["st_solar", shine],
  ["mg_calculo", leadTarget],
];

/**
 * Children return before the clock is touched, so they neither get these changes nor cut short the
 * rest that `shine` counts.
 */
export function changeShot(holder: Player, shot: Shot, room: Room, game: Game): void {
  if (shot.child) return;
  // Read before the next line overwrites the frame; the other way round, `shine` would find no
  // rest at all.
  const rested = since(holder.fx.shotF, game.frame);
  holder.fx.shotF = game.frame;
  for (const [flag, change] of CHANGES) if (holder.flags[flag]) change(shot, holder, room, game, rested);
}

function throwFist(shot: Shot, { fx }: Player): void {
  if (!fx.puno) return;
  fx.puno--;
  shot.r *= 2;
  shot.dmg *= 1.5;
  shot.pierce += 3;
  shot.color = "#c890ff";
}

function zigzag(shot: Shot): void {
  // `fly` compares this with undefined, since a count of 0 already means that the shot swings.
  shot._spi = 0;
  shot.dmg *= 1.15;
}

/** Only creatures of grass go through the first enemy by it; others double what goes through anyway. */
function giveTwoStings(shot: Shot, { elem, elem2 }: Player): void {
  if (elem === "grass" || elem2 === "grass") shot.pierce++;
  shot._bee = true;
}

function pursue(shot: Shot, holder: Player): void {
  const { fx, _rev: culprit } = holder;
  // A charge is spent only when there is somebody alive to follow.
  if (!fx.revN || !culprit || culprit.dead) return;
  fx.revN--;
  shot._revT = culprit;
}

function shine(shot: Shot, _holder: Player, room: Room, _game: Game, rested: number): void {
  if (rested < SUN.rest) return;
  shot.dmg *= 1 + Math.min(1, rested / SUN.full);
  shot.r *= 1.8;
  shot.pierce += 9;
  shot.color = "#fff2a0";
  ring(room, shot.x, shot.y, 26, shot.color);
}

/** From a shot's heading to a point, -π to π. */
function turnTo(shot: Shot, x: number, y: number): number {
  // The plain difference can exceed half a turn: a heading of 3 and a bearing of -3 give -6, which
  // sine and cosine fold to 0.28.
  const off = Math.atan2(y - shot.y, x - shot.x) - headingOf(shot);
  return Math.atan2(Math.sin(off), Math.cos(off));
}

function turn(shot: Shot, by: number): void {
  const { vx, vy } = shot;
  const [cos, sin] = [Math.cos(by), Math.sin(by)];
  shot.vx = vx * cos - vy * sin;
  shot.vy = vx * sin + vy * cos;
}

function leadTarget(shot: Shot, _holder: Player, room: Room): void {
  let target: Enemy | null = null;
  let least = LEAD;
  for (const enemy of room.enemies) {
    // Whoever can't be struck gets `least` itself and drops out below. The smallest angle wins,
    // not the smallest distance, and nobody at 0.5 or beyond is chosen.
    const off = canBeStruck(enemy) ? Math.abs(turnTo(shot, enemy.x, enemy.y)) : least;
    if (off >= least) continue;
    target = enemy;
    least = off;
  }
  const speed = Math.hypot(shot.vx, shot.vy);
  if (!target || !speed) return;
  // Flight time to where the target is now, not an exact meeting point. At 160 away and speed 8
  // that is 20 steps, so an enemy moving 3 a step is led by 60.
  const steps = G.M.dist(shot.x, shot.y, target.x, target.y) / speed;
  turn(shot, turnTo(shot, target.x + (target._vx ?? 0) * steps, target.y + (target._vy ?? 0) * steps));
}

/** How enemies moved in this step, for those who reckon with it. */
export function watchEnemies(room: Room): void {
  for (const enemy of room.enemies) {
    // An enemy seen for the first time has no old place, so it counts as standing still.
    enemy._vx = enemy.x - (enemy._ox ?? enemy.x);
    enemy._vy = enemy.y - (enemy._oy ?? enemy.y);
    enemy._ox = enemy.x;
    enemy._oy = enemy.y;
  }
}

export function steerShots(room: Room, game: Game): void {
  const foresight = anyHolds(game, "mg_prevision");
  for (const shot of room.shots) {
    if (shot.dead) continue;
    if (shot.owner === "player") fly(shot);
    else if (foresight && !shot._pv) foresee(shot, game);
  }
}

function fly(shot: Shot): void {
  if (shot._acc && Math.hypot(shot.vx, shot.vy) < HASTE.most * shot._acc) {
    shot.vx *= HASTE.gain;
    shot.vy *= HASTE.gain;
  }
  if (shot._spi !== undefined) turn(shot, ZIGZAG.turn * Math.cos(ZIGZAG.beat * ++shot._spi));
  const target = shot._revT;
  // At most 0.12 radians a step: after 10 steps a shot fired upwards at speed 8 has turned 1.2
  // towards an enemy at its side, and `vx` is 7.46.
  if (target && !target.dead) turn(shot, G.M.clamp(turnTo(shot, target.x, target.y), -PURSUIT, PURSUIT));
}

function foresee(shot: Shot, game: Game): void {
  const seer = nearestPlayer(game, shot, "mg_prevision");
  if (!seer || G.M.dist(seer.x, seer.y, shot.x, shot.y) >= FORESIGHT) return;
  // Marked only once it is slowed: a shot still too far off is looked at again next step, and none
  // is halved twice.
  shot._pv = true;
  shot.vx *= 0.5;
  shot.vy *= 0.5;
}

/** Once, a shot that leaves the room comes in again on the other side. */
export function wrapShot(shot: Shot): boolean {
  if (shot.owner !== "player" || shot.child || shot._wrap || !shot.ownerP?.flags.mg_vuelta) return false;
  const { OX, OY, RW, RH } = G.C;
  // Each axis is tested by itself, so a shot leaving through a corner changes both sides. It lands
  // 6 inside the edge, clear of the margin of 4.
  if (shot.x < OX + 4) shot.x = OX + RW - 6;
  else if (shot.x > OX + RW - 4) shot.x = OX + 6;
  if (shot.y < OY + 4) shot.y = OY + RH - 6;
  else if (shot.y > OY + RH - 4) shot.y = OY + 6;
  shot._wrap = true;
  shot.px = shot.x;
  shot.py = shot.y;
  shot.trail = [];
  return true;
}

export function strikeWall(shot: Shot, room: Room, game: Game): void {
  const holder = shot.ownerP;
  if (!holder || shot.child) return;
  if (holder.flags.st_trueno) {
    for (const enemy of targetsNear(room, shot, DISCHARGE.reach)) {
      game.lightning(shot.x, shot.y, enemy.x, enemy.y);
      wound(enemy, DISCHARGE.share * shot.dmg, holder, room, game);
    }
  }
  if (!holder.flags.mg_remolino) return;
  const { vortex } = groundOf(room);
  // When the room has its fill, the new whirl is dropped and the old ones stay.
  if (vortex.length < MOST.vortex) vortex.push({ x: shot.x, y: shot.y, t: game.frame + WHIRL });
}

/** Half of the enemies' shots come back from the wall as hail. */
export function returnHail(shot: Shot, room: Room, game: Game): void {
  if (!simulates() || !anyHolds(game, "mg_granizo") || Math.random() < 0.5) return;
  const holder = nearestPlayer(game, shot, "mg_granizo");
  const target = nearestTarget(room, shot.x, shot.y, Number.POSITIVE_INFINITY);
  if (!holder || !target) return;
  // Two steps back along its way, so that the hail doesn't start inside the wall.
  const x = shot.x - 2 * shot.vx;
  const y = shot.y - 2 * shot.vy;
  const angle = Math.atan2(target.y - y, target.x - x);
  const dmg = Math.max(0.5, 0.5 * holder.dmg);
  fireChild(holder, { x, y, angle, speed: 8, dmg, color: "#e8f4ff", r: 5, range: 500, elem: "ice" }, room);
}
