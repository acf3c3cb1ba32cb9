/** One step of a guest's room: clocks run on and effects fly, but nothing happens to anybody. */
import type { Shot } from "../../../combat/shot/shot";
import type { Bomb } from "../../../combat/things/bomb";
import { ALARM } from "../../../combat/things/bomb";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import type { Room, RoomObject } from "../../../world/room/room";
import type { Coop } from "../coop";

/**
 * Places kept for each shot's trail; the eighth pushes out the oldest.
 */
const TRAIL = 7;

/** Its sparks come from the host. */
function tickBomb(bomb: Bomb): void {
  bomb.tick();
  bomb.timer = Math.max(0, bomb.timer - 1);
  const alarmed = bomb.timer <= ALARM;
  // Three steps lit, three dark: 8, 7 and 6 give 2, then 5, 4 and 3 give 0. At zero the bomb stays
  // lit, since 0 % 6 is below 3.
  if (alarmed) bomb.flash = bomb.timer % 6 < 3 ? 2 : 0;
  bomb.setAnim(alarmed ? "Charge" : "Idle");
}

/**
 * Moves nothing: `moveMirrors` has run before in the same step, and the trail takes the place as
 * it is now.
 */
function tickShot(room: Room, shot: Shot): void {
  shot.life++;
  const trail = (shot.trail ??= []);
  trail.push({ x: shot.x, y: shot.y });
  if (trail.length > TRAIL) trail.shift();
  if (shot.owner === "player") G.FX.shotTrailEmit(room, shot);
}

/**
 * Only an NPC runs its own `update`. Other objects get just their animation and clock, and the
 * next snapshot sets `t` anew.
 */
function tickObject(room: Room, game: Game, object: RoomObject & { t?: number }): void {
  if (object.kind === "npc") {
    object.update(room, game);
    return;
  }
  object.tick();
  object.t = (object.t ?? 0) + 1;
}

/** What the host began, the host ends. */
function tickChange(game: Game): void {
  const { transition: change } = game;
  if (!change) return;
  change.t = Math.max(0, change.t - 1);
  // A change in any other direction waits at zero until something else replaces it.
  if (change.t === 0 && ["slide", "in", "iris"].includes(change.dir)) game.transition = null;
}

export function tickMirrors(coop: Coop, game: Game, room: Room): void {
  coop.moveGhosts(game, room);
  G.FX.stepEffects(room);
  room.effects = room.effects.filter(({ dead }) => !dead);
  for (const pickup of room.pickups) pickup.tick();
  for (const pedestal of room.pedestals) pedestal.tick();
  for (const hazard of room.hazards) {
    hazard.tick();
    // At zero the hazard stays in the list; it goes when a snapshot's `H` no longer names it.
    hazard.life = Math.max(0, hazard.life - 1);
  }
  for (const bomb of room.bombs) tickBomb(bomb);
  for (const object of room.others) tickObject(room, game, object);
  for (const shot of room.shots) tickShot(room, shot);
  // This page's player is left out because `predictOwn` has already counted its `invuln` down in
  // this step; twice would halve the time.
  for (const player of game.players) if (player !== game.player && player.invuln > 0) player.invuln--;
  tickChange(game);
  if (room.draft && room.draft.t > 0) room.draft.t--;
  game.updatePedestals(true);
}
