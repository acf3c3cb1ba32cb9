/** One step of the room in play, in the order that bosses, items and other pages rely on, and the moment it is cleared. */
import type { Player } from "../../combat/player/player";
import type { PickupType } from "../../combat/things/pickup";
import type { Vector } from "../../core/math";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import { isBurning } from "../zones/ground";
import type { Room } from "./room";

export interface RoomStep {
  update(game: Game): void;
  /** The only way a room is cleared: marks it and pays for it. */
  onCleared(game: Game): void;
}

declare module "./room" {
  interface Room extends RoomStep {}
}

const REWARDS: [type: PickupType, weight: number][] = [
  ["coin", 8],
  ["heart", 4],
  ["halfheart", 4],
  ["bomb", 3],
  ["key", 5],
  ["soul", 1],
  ["nugget", 1],
  ["chest", 2],
];

/** In place, since this runs over every list in every step. */
function dropDeadOf(list: { dead: boolean }[]): void {
  let kept = 0;
  for (const thing of list) if (!thing.dead) list[kept++] = thing;
  list.length = kept;
}

/** Effects make effects: those are nobody's to record, so the recorder sleeps meanwhile. */
function stepEffects(room: Room): void {
  const { Coop } = G;
  Coop.mute++;
  try {
    G.FX.stepEffects(room);
  } finally {
    Coop.mute--;
  }
}

function stepEverything(room: Room, game: Game): void {
  for (const player of game.players) player.update(room, game);
  for (const player of game.players) {
    player.familiars.forEach((familiar, i) => {
      familiar.update(room, game, i);
    });
  }
  for (const enemy of room.enemies) if (!enemy.dead) enemy.update(room, game);
  room.separateEnemies();
  G.BossKit.roomTick(room, game);
  room.crushProps(game);
  G.ItemFX.roomTick(room, game);
  const { shots } = room;
  // Shots that are fired meanwhile wait for the next step.
  for (let i = 0, count = shots.length; i < count; i++) if (!shots[i].dead) shots[i].update(room, game);
  for (const bomb of room.bombs) bomb.update(room, game);
  for (const hazard of room.hazards) hazard.update(room, game);
  for (const object of room.others) object.update(room, game);
  for (const pickup of room.pickups) pickup.update();
  room.magnet(game);
  for (const pedestal of room.pedestals) pedestal.update();
  stepEffects(room);
}

/** Objects and pedestals stay: their readers ask whether they are dead or taken. */
function dropDead(room: Room): void {
  dropDeadOf(room.enemies);
  dropDeadOf(room.shots);
  room.capShots();
  for (const list of [room.bombs, room.hazards, room.pickups, room.effects]) dropDeadOf(list);
}

function checkCleared(room: Room, game: Game): void {
  const simulates = !G.Coop.isClient;
  if (!room.cleared && !room.hasEnemies && !room.ligaHold) {
    // A restored room may remember a wave whose queue is lost: nobody would ever come.
    if (room.ambush === 2 && !room.ambushQ) room.ambush = 3;
    if (room.ambush !== 1 && room.ambush !== 2) room.onCleared(game);
    else if (room.ambush === 1 && simulates) room.startAmbush(game);
  }
  if (room.ambushQ && simulates) room.ambushTick(game);
}

/** Whoever is in the run; alone, the one player. */
const party = (game: Game): Player[] =>
  game.players.length > 1 ? game.players.filter((player) => !player.gone) : game.players;

/** Nothing that one has earned lies where it burns for good. */
function payOut(room: Room, type: PickupType, spot: Vector): void {
  const { x, y } = room.inPool(spot, isBurning) ? room.layingSpot(spot) : spot;
  room.spawnPickup(type, x, y);
}

function payRewards(room: Room, game: Game): void {
  const { rng } = game;
  const main = game.player ?? game.players[0];
  for (const player of party(game)) {
    if (!rng.chance(G.ECON.clearP(player.luck))) continue;
    const [type] = rng.weighted(REWARDS, ([, weight]) => weight);
    payOut(room, type, room.freeSpot(rng, { near: player.dead ? main : player, minDist: 60 }));
  }
  const coins = G.ECON.clearCoins(game.scaleFloor()) * (room.ambush === 3 ? 2 : 1);
  const whole = Math.floor(coins);
  for (let left = whole + (rng.chance(coins - whole) ? 1 : 0); left > 0; left--) {
    payOut(room, "coin", room.freeSpot(rng, { near: main, minDist: 50 }));
  }
}

export function setupRoomStep(): void {
  extend<Room, RoomStep>(G.Room.prototype, {
    update(game) {
      stepEverything(this, game);
      this.resolveCollisions(game);
      dropDead(this);
      G.RunEval.tick(game, this);
      checkCleared(this, game);
      this.checkDoors(game);
    },

    onCleared(game) {
      G.ItemFX.onClear(this, game);
      this.cleared = true;
      for (const player of game.players) {
        player.stats.rooms++;
        if (player.dead) continue;
        if (player.active && player.charge < player.chargeCap()) player.charge++;
        if (player.flags.vovodorad) player.heal(1);
      }
      G.Audio.door();
      if (this.type !== "normal" || this.rewarded) return;
      this.rewarded = true;
      payRewards(this, game);
    },
  });
}
