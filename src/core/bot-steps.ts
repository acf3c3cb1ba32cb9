/** The auto-player's feet: of the way it wants and eight others, it takes the one that costs least in the next moment. */
import { G } from "../namespace";
import type { Turn } from "./bot";
import { isCalm, riskOf } from "./bot-dangers";
import type { Vector } from "./math";

/** What it would cost to stand there: some tenths for a bad place. */
export type Comfort = (x: number, y: number) => number;

const STILL: Vector = { x: 0, y: 0 };
const DIAGONAL = Math.SQRT1_2;
const WAYS: readonly Vector[] = [
  STILL,
  ...[-1, 1].flatMap((sign) => [
    { x: sign, y: 0 },
    { x: 0, y: sign },
    { x: sign * DIAGONAL, y: sign * DIAGONAL },
    { x: sign * DIAGONAL, y: -sign * DIAGONAL },
  ]),
];

/** Steps after which a way has led to another place. */
const STRIDE = 12;
/** What it costs to run against a rock, to go the other way than wanted, and to change one's mind. */
const COST = { blocked: 0.3, detour: 0.5, turning: 0.06 };

const against = (a: Vector, b: Vector): number => (1 - a.x * b.x - a.y * b.y) / 2;

/** Towards a goal, round what threatens on the way. */
export function go(turn: Turn, wanted: Vector): void {
  const { player, threats } = turn;
  const { speed } = player;
  const calm = isCalm(threats) || !riskOf(threats, player, wanted.x * speed, wanted.y * speed);
  if (calm) turn.wish.move = wanted;
  else choose(turn, [wanted, ...WAYS], (way) => COST.detour * against(way, wanted));
}

/** To wherever it is best to stand. */
export function stand(turn: Turn, comfort: Comfort): void {
  choose(turn, WAYS, (_way, x, y) => comfort(x, y));
}

function choose(turn: Turn, ways: readonly Vector[], costOf: (way: Vector, x: number, y: number) => number): void {
  const { mind, player, room, threats } = turn;
  const { speed } = player; // worked out at every reading
  let best = STILL;
  let least = Number.POSITIVE_INFINITY;
  for (const way of ways) {
    const x = player.x + STRIDE * way.x * speed;
    const y = player.y + STRIDE * way.y * speed;
    const free = !room.solidAt(x, y) && room.inside(x, y, player.r);
    const pace = free ? speed : 0;
    const cost =
      riskOf(threats, player, way.x * pace, way.y * pace) +
      (free ? costOf(way, x, y) : costOf(way, player.x, player.y) + COST.blocked) +
      COST.turning * against(way, mind.way);
    if (cost >= least) continue;
    least = cost;
    best = way;
  }
  mind.way = best;
  turn.wish.move = best;
}

export function towards(from: Vector, x: number, y: number): Vector {
  const length = G.M.dist(from.x, from.y, x, y) || 1;
  return { x: (x - from.x) / length, y: (y - from.y) / length };
}

/** The nearest of those that count. */
export function nearest<Thing extends Vector>(
  { x, y }: Vector,
  things: readonly Thing[],
  counts: (thing: Thing) => boolean,
): Thing | null {
  let best: Thing | null = null;
  let least = Number.POSITIVE_INFINITY;
  for (const thing of things) {
    if (!counts(thing)) continue;
    const distance = G.M.dist(x, y, thing.x, thing.y);
    if (distance >= least) continue;
    best = thing;
    least = distance;
  }
  return best;
}
