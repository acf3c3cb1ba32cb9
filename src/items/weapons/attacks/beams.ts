/** Long beams: the one that a full meter lets loose, and those of active items. */
import type { Enemy } from "../../../combat/enemy/enemy";
import type { Player } from "../../../combat/player/player";
import type { Shot } from "../../../combat/shot/shot";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import { canBeStruck, simulates } from "../../flags";
import type { BeamState } from "../../weapon-state";
import {
  angleOf,
  directionOf,
  extraAngles,
  fanOffsets,
  headingOf,
  homingAim,
  modifier,
  muzzlePoint,
  vectorOf,
  volleyCount,
  wrapAngle,
} from "../aim";
import { weaponOf } from "../kinds";
import { bouncePath } from "../paths";
import { hitShot, lay, sizeOf, stingFactor, strike } from "../strikes";
import { crosses } from "../targets";
import { auraStrip } from "./blasts";
import { growthAt, splashAt } from "./bolts";

/** Steps between two strikes of a beam, and between those that push and sound. */
const EVERY = { strike: 3, full: 12, props: 6, aura: 6, splash: 18 };
/**
 * Shared by all beams of one moment, not granted to each of them.
 */
const FULL_HITS = 2;
/**
 * The most radians by which a following beam turns in one step. Half a turn takes it about 35
 * steps.
 */
const TURN = 0.09;
export const BEAM_FAN = 0.26;
const HOMING = 0.5;
const SHOOP = 2.4;
const MOST_BOUNCES = 4;
const AURA_REACH = 40;
const PROPS = { first: 40, apart: 48, radius: 10 };

type BeamOptions = Partial<Pick<BeamState, "k" | "m" | "w" | "n" | "follow" | "shoop" | "cross">> & {
  /** Steps that it lasts. */
  T?: number;
};

/**
 * A beam that has run out stays in weapon.bm with t at 0, so testing for its presence alone would
 * not do.
 */
export const isBeaming = (beam: BeamState | null | undefined): beam is BeamState => (beam?.t ?? 0) > 0;

/**
 * A cross never bounces. For other beams a modifier below zero counts as none, and 7 bounces
 * become 4.
 */
const bouncesOf = (player: Player, cross: boolean | undefined): number =>
  cross ? 0 : G.M.clamp(modifier(player.mods.bounce), 0, MOST_BOUNCES);

/** In place of a beam that still runs. */
export function startBeam(player: Player, room: Room, game: Game, options: BeamOptions = {}): BeamState {
  const weapon = weaponOf(player);
  const { shoop, cross } = options;
  const a = homingAim(player, room, player.x, player.y - 6, angleOf(directionOf(player)), HOMING);
  // The extra directions are kept as offsets from a, so they turn along with a beam that follows.
  // They are drawn once here because extraAngles rolls dice: asking it again at every tick would
  // make the side beams jump about.
  const beam: BeamState = {
    t: options.T ?? 27,
    tick: 0,
    k: options.k ?? 1,
    m: options.m ?? 0.5,
    a,
    w: options.w ?? 22 + 5 * sizeOf(player),
    n: options.n ?? volleyCount(player),
    follow: options.follow,
    shoop,
    cross,
    ex: shoop || cross ? [] : extraAngles(player, a, game).map((angle) => angle - a),
    b: bouncesOf(player, cross),
  };
  weapon.bm = beam;
  weapon.c = 0;
  G.Audio.shoot(player.elem);
  // The larger value wins, so a beam that starts during a stronger shake does not weaken it.
  game.shake = Math.max(game.shake, shoop ? 10 : 4);
  return beam;
}

function follow(player: Player, beam: BeamState, room: Room): void {
  const dir = directionOf(player);
  const from = muzzlePoint(player, dir);
  const aim = angleOf(dir);
  // Without simulation the beam follows the bare aim and looks for no enemies.
  const wanted = simulates() ? homingAim(player, room, from.x, from.y, aim, HOMING) : aim;
  // Wrapping picks the shorter way round. From 3.1 to -3.1 the plain difference is -6.2, which
  // wraps to about 0.083 and fits into one step; unwrapped, the beam would turn the long way.
  beam.a += G.M.clamp(wrapAngle(wanted - beam.a), -TURN, TURN);
}

function anglesOf({ a, n, cross, ex }: BeamState): number[] {
  // A cross ignores both the count and the extra offsets: it is four beams a quarter turn apart.
  if (cross) return [0, 1, 2, 3].map((quarter) => a + (quarter * Math.PI) / 2);
  return [...fanOffsets(n, BEAM_FAN), ...ex].map((off) => a + off);
}

function breakPropsAlong(room: Room, shot: Shot, length: number, game: Game): void {
  // Checks single points along the segment: for a length of 150 these lie at 40, 88 and 136. It
  // reads the shot's place and direction, so lay must have put the shot on this segment first.
  for (let at = PROPS.first; at <= length; at += PROPS.apart) {
    room.breakPropsNear(shot.x + shot.vx * at, shot.y + shot.vy * at, PROPS.radius, game);
  }
}

/** One moment of one beam. Answers the full hits that are left for the others. */
function shine(player: Player, beam: BeamState, angle: number, fullHits: number, room: Room, game: Game): number {
  const { w, tick } = beam;
  // The muzzle is taken from the beam's middle direction, not from this angle, so all beams of a
  // fan leave from the same point.
  const from = beam.cross ? { x: player.x, y: player.y - 6 } : muzzlePoint(player, vectorOf(beam.a));
  const path = bouncePath(from.x, from.y, angle, beam.b);
  const damage = player.dmg * beam.m * beam.k * (beam.shoop ? SHOOP : 1);
  const shot = hitShot(player, from.x, from.y, angle, damage, room, game, { r: w / 2, wpn: "beam" });
  // One set for the whole bent path: an enemy is not struck again after a bounce. Each beam has
  // its own set, so two beams of a fan can both strike the same enemy.
  const struck = new Set<Enemy>();
  let full = fullHits;
  let walked = 0;
  for (let i = 1; i < path.length; i++) {
    const [x0, y0] = path[i - 1];
    const [x1, y1] = path[i];
    const length = lay(shot, x0, y0, x1, y1);
    for (const enemy of room.enemies) {
      if (!canBeStruck(enemy) || struck.has(enemy) || !crosses(enemy, x0, y0, x1, y1, w / 2)) continue;
      // How far along this segment the enemy lies, never less than 0 for one beside the start.
      // Together with the segments already walked it gives the whole way flown: 200 walked and 50
      // along grow the damage as 250 does.
      const along = Math.max(0, (enemy.x - x0) * shot.vx + (enemy.y - y0) * shot.vy);
      const dealt = shot.dmg * growthAt(player, walked + along) * stingFactor(player, struck.size);
      // The last argument turns true once the full hits are used up. Later enemies still take the
      // damage.
      strike(enemy, dealt, shot, room, game, full <= 0);
      struck.add(enemy);
      full--;
    }
    if (beam.t % EVERY.props === 0) breakPropsAlong(room, shot, length, game);
    if (player.flags.aureola && tick % EVERY.aura === 0) {
      auraStrip(player, x0, y0, x1, y1, w / 2 + AURA_REACH, struck, room, game);
    }
    walked += length;
  }
  if (player.mods.split > 0 && tick % EVERY.splash === 0) {
    // The splinters come from the end of the whole path. The shot still points along the last
    // segment, as lay left it.
    const [x, y] = path[path.length - 1];
    splashAt(shot, x, y, headingOf(shot), shot.dmg, room);
  }
  // The count falls with every enemy struck and may pass below zero, so it is raised to 0 before
  // the next beam gets it.
  return Math.max(0, full);
}

export function beamTick(player: Player, room: Room, game: Game): void {
  const beam = weaponOf(player).bm;
  if (!isBeaming(beam)) return;
  beam.t--;
  if (beam.follow) follow(player, beam, room);
  // Worked out anew at each step, so a changed bounce modifier shows in a beam that is already
  // running.
  beam.b = bouncesOf(player, beam.cross);
  beam.tick++;
  // Without simulation the beam still counts down and turns, but strikes nobody. The default 27
  // steps give nine strikes, at ticks 3 to 27; those at 12 and 24 have full hits, and the one at
  // 18 can throw splinters.
  if (beam.tick % EVERY.strike !== 0 || !simulates()) return;
  let fullHits = beam.tick % EVERY.full === 0 ? FULL_HITS : 0;
  // What one beam leaves of the full hits goes to the next, so the first in the list takes them
  // first.
  for (const angle of anglesOf(beam)) fullHits = shine(player, beam, angle, fullHits, room, game);
}

/** Hits and kills fill the meter, though not while its beam runs or rests. */
export function fillMeter(player: Player, amount: number, room: Room): void {
  const weapon = weaponOf(player);
  const { bm, pm = 0, rech = 0 } = weapon;
  if (rech > 0 || (isBeaming(bm) && bm.pr)) return;
  weapon.pm = Math.min(1, pm + amount);
  // Only the call that lifts the meter from below 1 to 1 goes on to the burst and the sound. From
  // 0.95, adding 0.1 stops at 1 and shows them; further hits return here.
  if (weapon.pm < 1 || pm >= 1) return;
  G.FX.burst(room, player.x, player.y - 16, 10, ["#ff3030", "#ffd0d0", "#ffffff"], { speed: 2.6, size: 3, life: 20 });
  G.Audio.confirm();
}
