/**
 * A guest's own player answers its keys at once: this page moves it and aims for it, and the host follows. Only when both
 * have been far apart for a while does the host's word count.
 */
import type { Player } from "../../../combat/player/player";
import type { Vector } from "../../../core/math";
import { STEP_MS } from "../../../core/step";
import type { Game } from "../../../game/game";
import { extend, G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import type { Coop } from "../coop";
import { SIDES } from "../snapshot/rows";
import type { Heard } from "./state";

export interface CoopPrediction {
  /** One step of this page's player. */
  predictOwn(game: Game, newest: Heard): void;
}

declare module "../coop" {
  interface Coop extends CoopPrediction {}
}

const DRIFT = { far: 110, steps: 40 };
/** How deep into a doorway a player may stand until the host takes the party through. */
const DOORWAY = 24;

/** Whether its keys mean nothing now. */
function isHeld({ transition, state }: Game, { holdT }: Player): boolean {
  const isChanging = transition !== null && transition.dir !== "in" && transition.dir !== "iris";
  return isChanging || state === "dead" || state === "win" || holdT > 0;
}

function walk(player: Player, room: Room): Vector {
  const wish = player.input.move();
  player.stepMove(room, wish, player.dead);
  for (const side of SIDES) {
    const isWay = room.cleared && room.doors[side]?.state === "open" && !room.doorLane(side, player);
    if (isWay && !player.dead) room.leadIn(side, player);
  }
  const { OX, OY, RW, RH } = G.C;
  player.x = G.M.clamp(player.x, OX - DOORWAY, OX + RW + DOORWAY);
  player.y = G.M.clamp(player.y, OY - DOORWAY, OY + RH + DOORWAY);
  return wish;
}

function fire(coop: Coop, game: Game, player: Player, aim: Vector | null): void {
  if (player.shootCd > 0) player.shootCd--;
  if (!aim || player.shootCd > 0) return;
  player.shootFx();
  player.shootCd = player.rate;
  coop.spawnGhostShots(game, player, aim);
}

function pose(player: Player): void {
  if (player.hurtT > 0 && !player.dead) player.setAnim("Hurt", false);
  else player.setAnim(player.moving ? "Walk" : "Idle");
}

/** The host's news are as old as the way there and back: as far as the player walks meanwhile, it may be ahead. */
function correctDrift({ guest }: Coop, player: Player, place: number, { P }: Heard): void {
  const [x, y, , , , , , , tp] = P[place] ?? [];
  if (x === undefined || y === undefined || tp !== guest.tp) return;
  const gap = G.M.dist(player.x, player.y, x, y) - DRIFT.far;
  const isFar = gap > 0 && gap > (player.speed * (guest.rtt ?? 0)) / STEP_MS;
  guest.drift = isFar ? guest.drift + 1 : 0;
  if (guest.drift <= DRIFT.steps) return;
  guest.drift = 0;
  player.x = x;
  player.y = y;
}

export function setupCoopPrediction(): void {
  extend<Coop, CoopPrediction>(G.Coop, {
    predictOwn(game, newest) {
      const { player, room } = game;
      if (!player || !room) return;
      player.tick();
      if (player.invuln > 0) player.invuln--;
      if (player.holdT > 0) player.holdT--;
      if (isHeld(game, player)) {
        player.moving = false;
        player.setAnim("Idle");
        return;
      }
      const wish = walk(player, room);
      const aim = player.dead ? null : player.input.shoot(player);
      if (aim) {
        player.lastShotDir = aim;
        player.face(aim.x, aim.y);
      } else if (player.moving) player.face(wish.x, wish.y);
      fire(this, game, player, aim);
      pose(player);
      correctDrift(this, player, game.players.indexOf(player), newest);
    },
  });
}
