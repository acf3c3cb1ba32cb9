/**
 * What stones leave in a room: fires, whirls, puddles, plants, ice and ghosts, and what they still have to give there.
 * All of it lasts for one visit. What strikes does so on a beat of its own, never in every step.
 */
import type { Enemy } from "../../combat/enemy/enemy";
import type { Player } from "../../combat/player/player";
import type { Vector } from "../../core/math";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { push, slow } from "../bodies";
import { fireChild } from "../child-shot";
import { canBeStruck } from "../flags";
import { burst } from "../looks";
import { drag, nearestTarget } from "../weapons/targets";
import { nearestPlayer, targetsNear, wound } from "./strikes";

/** `t`: the frame at which it ends; of a footprint, the one at which it was left. */
interface Mark extends Vector {
  t: number;
}

/**
 * The damage is worked out from `p` when the mark strikes, not when it is laid, so a change in the
 * holder's damage also counts for fires and ghosts already there.
 */
interface OwnedMark extends Mark {
  p: Player;
}

export interface Sprout extends Vector {
  p: Player;
  /** Steps to the next shot. */
  cd: number;
}

/**
 * Unlike a fire, it carries its damage ready-made, fixed at the time of the first hit. `f` is the
 * frame at which it falls due.
 */
interface RepeatedHit {
  e: Enemy;
  f: number;
  dmg: number;
  p: Player;
}

export interface StoneGround {
  /** Burning footprints. */
  trail: OwnedMark[];
  pyre: OwnedMark[];
  vortex: Mark[];
  puddle: Mark[];
  sprout: Sprout[];
  ice: Mark[];
  ghost: OwnedMark[];
  /**
   * Sorted by `f`, because each entry is added at the end with the same delay. repeatHits relies
   * on this and stops at the first one that is not due.
   */
  later: RepeatedHit[];
  /** Coins stolen, and rocks that paid. */
  coins: number;
  rocks: number;
  /** Until this frame the enemies flee. */
  fear: number;
  /**
   * Set once a sapped enemy's fall has healed somebody; it bars further such healing for this
   * visit, whoever the holder is.
   */
  leechHeal: boolean;
}

declare module "../../world/room/room" {
  interface Room {
    /**
     * Absent until groundOf or sweepGround makes it, so readers such as tickGround must allow for
     * a room without one.
     */
    _sx?: StoneGround;
  }
}

/** In a room at once, and what is given there. */
export const MOST = { trail: 30, pyre: 6, vortex: 4, ice: 6, ghost: 5, coins: 3, rocks: 2, dance: 10 };

const TRAIL = { lasts: 70, every: 15, reach: 20, share: 0.35 };
const PYRE = { every: 20, reach: 45, share: 0.5 };
const FEAR = 2.5;
const WHIRL = { near: 8, far: 130, pull: 1.2 };
/**
 * Height counts 1.4 times, so the puddle slows up to 70 to each side but only 50 up and down, as
 * its oval is drawn.
 */
const PUDDLE = { reach: 70, flat: 1.4, slow: 20 };
const ICE = { across: 20, up: 22 };
const SPROUT = { every: 45, reach: 320, height: 14 };
const GHOST = { speed: 4, touch: 10, share: 1.5 };

/**
 * A function and not a constant, so that each room gets lists of its own; shared lists would carry
 * marks from one room to another.
 */
const bareGround = (): StoneGround => ({
  trail: [],
  pyre: [],
  vortex: [],
  puddle: [],
  sprout: [],
  ice: [],
  ghost: [],
  later: [],
  coins: 0,
  rocks: 0,
  fear: 0,
  leechHeal: false,
});

export const groundOf = (room: Room): StoneGround => (room._sx ??= bareGround());

/** What the last visit left behind is gone, and its counts begin again. */
export function sweepGround(room: Room): void {
  // The whole object is replaced, so repeated hits still waiting are dropped too. Do not hold on
  // to an earlier groundOf result across this call.
  room._sx = bareGround();
}

/**
 * Ghosts are not here, since a touch can end them before their time, and neither are sprouts,
 * which have no end frame.
 */
const LASTING = ["trail", "pyre", "vortex", "puddle", "ice"] as const;

/**
 * A footprint left at frame 100 ends at 170; for the others `t` is already the end. Comparing a
 * footprint's `t` directly would end it at once.
 */
export const endOf = (kind: keyof StoneGround, { t }: Mark): number => (kind === "trail" ? t + TRAIL.lasts : t);

/** Things of one kind last equally long, so the oldest one ends first. */
function expire(ground: StoneGround, kind: (typeof LASTING)[number], frame: number): void {
  const marks = ground[kind];
  while (marks.length && endOf(kind, marks[0]) <= frame) marks.shift();
}

export function tickGround(room: Room, game: Game): void {
  const ground = room._sx;
  if (!ground) return;
  const { frame } = game;
  // Before anything strikes, so that a mark does no more on the very frame at which it ends.
  for (const kind of LASTING) expire(ground, kind, frame);

  if (frame < ground.fear) frighten(room, game);
  repeatHits(ground, room, game);
  // The beat follows the game's frame and not the age of a fire, so all footprints burn together.
  // One that lasts its 70 frames meets four or five beats.
  if (frame % TRAIL.every === 0) burn(ground.trail, TRAIL, room, game);
  if (frame % PYRE.every === 0) burn(ground.pyre, PYRE, room, game);
  for (const vortex of ground.vortex) whirl(vortex, room);
  for (const puddle of ground.puddle) bogDown(puddle, room);
  for (const block of ground.ice) stopShots(block, room);
  if (room.cleared) ground.sprout.length = 0;
  for (const sprout of ground.sprout) shootFrom(sprout, room);
  // The time is checked first, so a ghost that has run out neither moves nor strikes. haunt does
  // its work inside the filter and answers true when the ghost is used up.
  if (ground.ghost.length) ground.ghost = ground.ghost.filter((ghost) => ghost.t > frame && !haunt(ghost, room, game));
}

function frighten(room: Room, game: Game): void {
  for (const enemy of room.enemies) {
    if (enemy.boss || !canBeStruck(enemy)) continue;
    const player = nearestPlayer(game, enemy);
    if (player) push(enemy, player, FEAR);
  }
}

function repeatHits({ later }: StoneGround, room: Room, game: Game): void {
  while (later.length && later[0].f <= game.frame) {
    const { e: enemy, dmg, p: holder } = later.shift()!; // there is one
    // The enemy may have fallen in the frames between; its repeated hit is then lost.
    if (!canBeStruck(enemy)) continue;
    wound(enemy, dmg, holder, room, game);
    burst(room, enemy.x, enemy.y - 8, 4, "#ffffff");
  }
}

function burn(fires: OwnedMark[], { reach, share }: typeof PYRE, room: Room, game: Game): void {
  for (const fire of fires) {
    for (const enemy of targetsNear(room, fire, reach)) {
      // At least 0.5 for weak holders: a damage of 1 would give a footprint 0.35, while 4 gives
      // 1.4. Overlapping fires each strike.
      wound(enemy, Math.max(0.5, share * fire.p.dmg), fire.p, room, game);
    }
  }
}

function whirl(vortex: Mark, room: Room): void {
  for (const enemy of room.enemies) {
    if (enemy.boss || !canBeStruck(enemy)) continue;
    const distance = G.M.dist(vortex.x, vortex.y, enemy.x, enemy.y);
    // Close to the middle the pull stops, so that an enemy is not dragged back and forth across
    // it.
    if (distance > WHIRL.near && distance < WHIRL.far) drag(enemy, vortex, distance, WHIRL.pull, room);
  }
}

function bogDown({ x, y }: Mark, room: Room): void {
  for (const enemy of room.enemies) {
    // 40 aside and 40 below gives hypot(40, 56), about 69, and is slowed; 42 below gives about 72
    // and is not. Bosses are not left out here.
    if (!canBeStruck(enemy) || Math.hypot(enemy.x - x, PUDDLE.flat * (enemy.y - y)) >= PUDDLE.reach) continue;
    slow(enemy, PUDDLE.slow);
  }
}

function stopShots({ x, y }: Mark, room: Room): void {
  for (const shot of room.shots) {
    if (shot.dead || shot.owner !== "enemy") continue;
    if (Math.abs(shot.x - x) >= ICE.across || Math.abs(shot.y - y) >= ICE.up) continue;
    // Marked and not taken out, which leaves the list intact during the loop and lets the next
    // block skip the shot.
    shot.dead = true;
    burst(room, shot.x, shot.y, 3, "#bfe6ff");
  }
}

function shootFrom(sprout: Sprout, room: Room): void {
  // Without a target the count is not set back, so a waiting plant shoots in the first step in
  // which somebody is in reach.
  if (--sprout.cd > 0) return;
  const { x, p: holder } = sprout;
  const target = nearestTarget(room, x, sprout.y, SPROUT.reach);
  if (!target) return;
  sprout.cd = SPROUT.every;
  // The shot leaves from the head, while the search above measures from the root.
  const y = sprout.y - SPROUT.height;
  const angle = Math.atan2(target.y - y, target.x - x);
  const dmg = Math.max(0.5, 0.5 * holder.dmg);
  fireChild(holder, { x, y, angle, speed: 8, dmg, color: "#6fdc5a", r: 6, range: 340, elem: "grass" }, room);
}

/** Whether it reached somebody. */
function haunt(ghost: OwnedMark, room: Room, game: Game): boolean {
  // Chosen anew in every step and without a limit of reach, so the ghost turns to whoever is
  // nearest now. With nobody there it waits until its time is up.
  const target = nearestTarget(room, ghost.x, ghost.y, Number.POSITIVE_INFINITY);
  if (!target) return false;
  const distance = G.M.dist(ghost.x, ghost.y, target.x, target.y);
  if (distance < target.r + GHOST.touch) {
    wound(target, GHOST.share * ghost.p.dmg, ghost.p, room, game);
    burst(room, ghost.x, ghost.y, 8, ["#b06cff", "#ffffff"]);
    return true;
  }
  // The distance cannot be zero here, since anything closer than the target's radius plus 10 has
  // returned above. For the same reason a step of 4 does not overshoot.
  ghost.x += (GHOST.speed * (target.x - ghost.x)) / distance;
  ghost.y += (GHOST.speed * (target.y - ghost.y)) / distance;
  return false;
}
