/** What a zone's rule puts on a room's ground, always the same for the floor's seed: hazards, ice, and wisps above it. */
import type { Hazard, ZoneKind } from "../../combat/things/hazard";
import type { Vector } from "../../core/math";
import { type RNG, stream } from "../../core/random";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Side } from "../floors/plan";
import type { Room } from "../room/room";
import type { RuleKey } from "./rules";

/**
 * An ellipse centred on x and y. The ice method in the rules counts a point as on it where (dx /
 * rx)² + (dy / ry)² is at most 1, the rim included.
 */
export interface IcePatch extends Vector {
  rx: number;
  ry: number;
  s: number;
}

/**
 * A light to collect. The room keeps the same objects for its whole life, so a change to one of
 * them is still there on the next call of wispsOf.
 */
export interface Wisp extends Vector {
  s: number;
  got: boolean;
}

interface Spot extends Vector {
  r: number;
}

/** As good as for ever, and far from what bosses lay. */
const FOR_EVER = 100_000_000;
/**
 * Hazards from layHazards start a hundredfold above this limit, so they would still count as
 * lasting after losing 99,000,000 of their life.
 */
const LASTING = 1_000_000;
/**
 * Caps the tries, so a crowded room gets fewer spots instead of an endless loop.
 */
const TRIES = 80;
const WISPS = { count: 3, tries: 40 };

interface Laid {
  rule: RuleKey;
  count: [fewest: number, most: number];
  r: [least: number, most: number];
  kinds: ZoneKind[];
}

/** In the order in which they are laid where two rules meet. */
const LAID: readonly Laid[] = [
  { rule: "lava", count: [2, 3], r: [30, 44], kinds: ["lava"] },
  { rule: "esporas", count: [3, 5], r: [36, 60], kinds: ["spore", "web", "brush", "spore", "brush"] },
  { rule: "apagon", count: [1, 3], r: [26, 34], kinds: ["energy"] },
];

/**
 * The margins hold on both sides: with marginX 80, x runs from OX + 80 up to OX + RW - 80. It
 * draws x before y, and that order is part of what a seed yields.
 */
export const anywhere = (rng: RNG, marginX: number, marginY: number): Vector => {
  const { OX, OY, RW, RH } = G.C;
  const x = OX + marginX + rng.next() * (RW - 2 * marginX);
  return { x, y: OY + marginY + rng.next() * (RH - 2 * marginY) };
};

/** On open ground, away from the middle, the doors and each other. */
function isGood(room: Room, { x, y, r }: Spot, others: Spot[]): boolean {
  const { dist } = G.M;
  // Probes the middle and four points around it. The upper and lower ones lie closer, at 0.45 of
  // the radius against 0.7 at the sides.
  const solid = [
    [0, 0],
    [0.7 * r, 0],
    [-0.7 * r, 0],
    [0, 0.45 * r],
    [0, -0.45 * r],
  ].some(([dx, dy]) => room.solidAt(x + dx, y + dy));
  if (solid || dist(x, y, G.C.CX, G.C.CY) < r + 55) return false;
  for (const side of Object.keys(room.doors) as Side[]) {
    const door = room.doorPos(side);
    if (dist(x, y, door.x, door.y) < r + 95) return false;
  }
  // The edges of two spots stay at least 24 apart: radii of 30 and 44 need 98 between their
  // middles.
  return others.every((other) => dist(x, y, other.x, other.y) >= other.r + r + 24);
}

/**
 * Draws at random and keeps what fits, so the result may be shorter than count, or even empty.
 * Spacing is kept among the spots of one call, since the list starts empty.
 */
function findSpots(room: Room, rng: RNG, count: number, [least, most]: [number, number]): Spot[] {
  const spots: Spot[] = [];
  for (let i = 0; i < TRIES && spots.length < count; i++) {
    // A refused try has used up its draws too, so a change to the tests in isGood shifts the spots
    // that follow.
    const r = least + rng.next() * (most - least);
    const spot = { r, ...anywhere(rng, 80, 70) };
    if (isGood(room, spot, spots)) spots.push(spot);
  }
  return spots;
}

/**
 * Walks LAID rather than the given rules, so the order in which the caller names two rules doesn't
 * change the layout.
 */
export function layHazards(room: Room, rng: RNG, rules: readonly RuleKey[]): void {
  for (const { rule, count, r: radii, kinds } of LAID) {
    if (!rules.includes(rule)) continue;
    for (const { x, y, r } of findSpots(room, rng, rng.int(...count), radii)) {
      // A single kind is taken without a draw. In a longer list a repeated name has more chances:
      // spore and brush fill two places of five each, web one.
      const kind = kinds.length > 1 ? rng.pick(kinds) : kinds[0];
      room.hazards.push(new G.Hazard(x, y, kind, r, FOR_EVER));
    }
  }
}

/** Laid by a rule, not by a boss. */
export const isLasting = ({ life }: { life: number }): boolean => life >= LASTING;

/** A floor's own lava or energy. */
export const isBurning = (hazard: Hazard): boolean =>
  isLasting(hazard) && (hazard.type === "lava" || hazard.type === "energy");

/**
 * Drawn on the first call and then kept on the room. The stream has its own name, so the patches
 * don't depend on when hazards or wisps are drawn.
 */
export function iceOf(room: Room, game: Game): IcePatch[] {
  if (room._zice) return room._zice;
  const rng = stream("zice", game.floorSeed, room.node.key);
  const patches: IcePatch[] = [];
  for (let left = rng.int(1, 3); left > 0; left--) {
    const { x, y } = anywhere(rng, 90, 70);
    // The half-widths run from 46 to 80 across and from 26 to 42 down, so a patch is wider than it
    // is tall.
    patches.push({ x, y, rx: 46 + 34 * rng.next(), ry: 26 + 16 * rng.next(), s: 6 * rng.next() });
  }
  room._zice = patches;
  return patches;
}

/**
 * Ends after 40 tries with three wisps or fewer, and keeps even an empty list, because an empty
 * array is truthy and passes the check above.
 */
export function wispsOf(room: Room, game: Game): Wisp[] {
  if (room._zw) return room._zw;
  const rng = stream("zw", game.floorSeed, room.node.key);
  const wisps: Wisp[] = [];
  for (let i = 0; i < WISPS.tries && wisps.length < WISPS.count; i++) {
    const wisp = { ...anywhere(rng, 80, 80), s: 6 * rng.next(), got: false };
    if (!room.solidAt(wisp.x, wisp.y)) wisps.push(wisp);
  }
  room._zw = wisps;
  return wisps;
}
