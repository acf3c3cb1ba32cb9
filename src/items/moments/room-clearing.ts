/** What items pay for a cleared room. */
import type { Player } from "../../combat/player/player";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { giveSoul } from "../bodies";
import { anyHolds } from "../flags";
import { burst } from "../looks";
import { dropPickup } from "../pickups";
import { takeBackLoan, woundsSoFar } from "./room-entry";

const MOST_VASE = 15;
const MOST_PETALS = 15;
const SOUL_EVERY = 3;

/** A gym counts as a room like any other, and an arena as a boss's. */
const KIND: Partial<Record<Room["type"], "normal" | "boss">> = {
  normal: "normal",
  gym: "normal",
  boss: "boss",
  arena: "boss",
};

/** Nobody was hurt since the party came in. */
const unhurt = (player: Player): boolean => player.fx.h0 != null && player.fx.h0 === woundsSoFar(player);

export function clearRoom(room: Room, game: Game): void {
  for (const player of game.players) takeBackLoan(player);
  const kind = KIND[room.type];
  if (!kind) return;
  const living = game.players.filter((player) => !player.dead);
  for (const player of living) reward(player, kind === "boss", room);
  if (kind === "normal" && anyHolds(game, "concha") && Math.random() < 0.25) {
    const { x, y } = room.freeSpot(game.rng, { near: game.player, minDist: 60 });
    room.spawnPickup("chest", x, y);
  }
  for (const player of living) if (player.flags.alivio && unhurt(player)) giveRelief(player, room, game);
}

function reward(player: Player, boss: boolean, room: Room): void {
  const { flags, fx } = player;
  if (flags.vasija && !boss) fx.vase = Math.min(MOST_VASE, (fx.vase ?? 0) + 1);
  if (flags.elixir && player.active && player.charge < player.chargeCap()) player.charge++;
  if (flags.energia && boss) player.heal(2, true);
  if (flags.alma_salas && !boss) {
    fx.limpias = (fx.limpias ?? 0) + 1;
    if (fx.limpias % SOUL_EVERY === 0) {
      giveSoul(player, 2);
      burst(room, player.x, player.y - 6, 10, "#6ab0ff");
    }
  }
  if (flags.petalo && unhurt(player)) fx.petal = Math.min(MOST_PETALS, (fx.petal ?? 0) + 1);
}

/** A heart for the wounded, now and then; else a coin for those who are not rich. */
function giveRelief(player: Player, room: Room, game: Game): void {
  const x = player.x + 30;
  const y = player.y + 20;
  if (player.hp < player.maxHp && Math.random() < 0.5) room.spawnPickup("heart", x, y);
  else if (player.coins < 0.6 * G.walletCap(game)) dropPickup(room, game, "coin", x, y);
}
