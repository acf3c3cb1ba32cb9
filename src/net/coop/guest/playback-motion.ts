/**
 * Between two snapshots everybody moves on: towards where the next one has them, or, while there is none, a little way
 * along the line on which they were.
 */
import type { Entity } from "../../../combat/entity";
import type { Vector } from "../../../core/math";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import type { Coop } from "../coop";
import type { Heard } from "./state";

/** Where somebody was at a step of the host's, and the time of its animation. */
interface Sample extends Vector {
  f: number;
  t: number;
}

declare module "../../../combat/entity" {
  interface Entity {
    /** On a guest's page: the last two places that the host told. */
    _told?: Sample;
    _toldBefore?: Sample;
  }
}

/** Steps for which nobody needs the host to go on. */
const ALONE = 9;
/** A little further than the next snapshot, when that is overdue. */
const FURTHEST = 1.2;

/** The older record is used again: this happens to everybody twenty times a second. */
export function noteSample(entity: Entity, x: number, y: number, f: number, t = 0): void {
  const sample = entity._toldBefore ?? { x, y, f, t };
  sample.x = x;
  sample.y = y;
  sample.f = f;
  sample.t = t;
  entity._toldBefore = entity._told;
  entity._told = sample;
}

/** Found once for each snapshot. */
function placesIn({ N, S, F = [] }: Heard): Map<number, Vector> {
  const places = new Map<number, Vector>();
  for (const [nid, , x, y] of N) places.set(nid, { x, y });
  for (const [nid, x, y] of S) places.set(nid, { x, y });
  for (const [nid, , , x, y] of F) places.set(nid, { x, y });
  return places;
}

/** `next`: where it will be; undefined when the next snapshot has it no more, null while there is none. */
function move(entity: Entity, next: Vector | null | undefined, share: number, clock: number): void {
  const { _told: told, _toldBefore: before } = entity;
  if (!told) return;
  entity.x = told.x;
  entity.y = told.y;
  if (next) {
    entity.x += share * (next.x - told.x);
    entity.y += share * (next.y - told.y);
  } else if (next === null && before && before.f < told.f && !G.query.legacyNet) {
    const further = G.M.clamp(clock - told.f, 0, ALONE) / (told.f - before.f);
    entity.x += further * (told.x - before.x);
    entity.y += further * (told.y - before.y);
  }
}

function moveCreature(entity: Entity, next: Vector | null | undefined, share: number, clock: number): void {
  move(entity, next, share, clock);
  const { _told: told } = entity;
  if (!told) return;
  entity.animT = told.t + Math.max(0, Math.floor(clock - told.f));
  entity.walkPh = entity.animT * entity.walkRate();
}

export function moveMirrors(coop: Coop, game: Game, next: Heard | null): void {
  const { guest } = coop;
  const clock = coop.clock ?? 0;
  const { room, players, player: own } = game;
  if (!room) return;
  const shown = guest.applied;
  const share = next ? G.M.clamp((clock - shown) / (next.f - shown), 0, FURTHEST) : 0;
  if (next) next.places ??= placesIn(next);
  const ahead = ({ nid = 0 }: Entity): Vector | null | undefined => (next ? next.places?.get(nid) : null);

  for (const enemy of room.enemies) moveCreature(enemy, ahead(enemy), share, clock);
  players.forEach((player, place) => {
    for (const familiar of player.familiars) moveCreature(familiar, ahead(familiar), share, clock);
    if (player === own) return;
    const [x = 0, y = 0, , , , , , , tp] = next?.P[place] ?? [];
    moveCreature(player, next ? (tp === player.tp ? { x, y } : undefined) : null, share, clock);
  });
  const lead = coop.shotLead();
  for (const shot of room.shots) {
    const { _told: told } = shot;
    if (shot.ghost || !told) continue;
    const to = ahead(shot);
    if (to) move(shot, to, share, clock);
    else {
      const steps = Math.max(0, clock - told.f);
      shot.x = told.x + shot.vx * steps;
      shot.y = told.y + shot.vy * steps;
    }
    if (lead > 0 && shot.ownerP === own) coop.advanceOwnShot(room, shot, lead);
  }
}
