/** What waits for players where nobody fights: items to choose, wares to buy, hearts to take. */
import type { PickupType } from "../../combat/things/pickup";
import type { Vector } from "../../core/math";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import { inRow } from "../layout";
import { PEOPLE } from "../people";
import type { Room } from "./room";

type WareKind = "item" | "active" | Extract<PickupType, "heart" | "bomb" | "key" | "soul" | "chest">;

/**
 * Kinds that fill the shelves left over after the sure items; "item" is among them, so a shop can
 * hold more items than its sure ones.
 */
const WARES: WareKind[] = ["item", "active", "heart", "bomb", "key", "soul", "chest"];
const LEAGUE_WARES: WareKind[] = ["item", "item", "active", "heart", "bomb", "soul", "chest"];
/**
 * Offsets from the room's centre. drawStock must answer no more kinds than there are shelves here;
 * its branches give 3 + 3, 1 + 5 and 2 + 4.
 */
const SHELVES = [-250, -150, -50, 50, 150, 250];
/** Deep shops sell one sure item, others two. */
const DEEP_SHOP = 30;
const HEAL_SOUL_P = 0.5;
const START_KEY_P = 0.3;

/** Things in a centred row. */
export function layRow(room: Room, types: PickupType[], { x, y }: Vector, apart: number): void {
  types.forEach((type, i) => {
    room.spawnPickup(type, inRow(x, apart, i, types.length), y);
  });
}

/**
 * A lone player on a deep enough floor gets two pedestals marked as a choice; otherwise there is
 * one for each player in the party.
 */
export function placeTreasure(room: Room): void {
  const { game } = room;
  const { CX, CY } = G.C;
  const party = game.partySize();
  // The league counts plain floor indexes, classic the scaled floor. In other modes this stays
  // false, so no choice is offered.
  const deep =
    game.runMode === "liga" ? game.floorIndex >= 2 : game.runMode === "classic" && game.scaleFloor() >= G.CHOICE_FROM;
  const choice = party === 1 && deep;
  const [count, apart] = choice ? [2, 124] : [party, 110];
  for (let i = 0; i < count; i++) {
    const pedestal = new G.Pedestal(game.drawItem("treasure"), inRow(CX, apart, i, count), CY);
    // The marks exclude each other, since a choice needs a party of one. A single pedestal for a
    // lone player carries neither.
    if (choice) pedestal.choice = 1;
    else if (party > 1) pedestal.share = "treasure";
    room.pedestals.push(pedestal);
  }
}

function drawStock(game: Game): WareKind[] {
  const { rng, runMode } = game;
  // The inner shuffle decides which three wares come along, the outer one which shelf each kind
  // lands on.
  if (runMode === "liga") return rng.shuffle(["item", "item", "item", ...rng.shuffle(LEAGUE_WARES).slice(0, 3)]);
  const deep = runMode === "classic" && game.scaleFloor() >= DEEP_SHOP;
  if (deep) return rng.shuffle(["item", ...rng.shuffle(WARES).slice(0, 5)]);
  return rng.shuffle(["item", "item", ...rng.shuffle(WARES).slice(0, 4)]);
}

/**
 * Prices and stock are settled once, when the shop opens; later changes to the factors do not
 * reach wares already laid out.
 */
export function openShop(room: Room): void {
  const { game } = room;
  const { CX, CY, OY } = G.C;
  const free = game.freeShop(room);
  room.others.push(new G.NPC(PEOPLE.shopkeeper, CX, OY + 70));
  if (free) game.bannerShow("¡Hoy todo es gratis!", "Llévate lo que quieras de la tienda");
  const factor = G.ItemFX.shopPriceK(game) * G.priceK(game);
  drawStock(game).forEach((kind, i) => {
    const x = CX + SHELVES[i];
    const y = CY + 20;
    // Rounded up and never below one coin, so that a discount cannot make a ware free: 15 at a
    // factor of 0.5 costs 8. Zero is kept for the free shop.
    const price = free ? 0 : Math.max(1, Math.ceil(G.PRICES[kind] * factor));
    if (kind === "item" || kind === "active") {
      // Items come out of the game's draws as the shelves are filled, from left to right, not when
      // somebody buys.
      const item = kind === "item" ? game.drawItem("shop") : game.drawActive();
      room.pedestals.push(new G.Pedestal(item, x, y, price));
      return;
    }
    const ware = new G.Pickup(kind, x, y, price);
    ware.shop = true; // also where it costs nothing
    room.pickups.push(ware);
  });
  // Upgrades use the same price factor as the wares and are left out where everything is free.
  if (!free) G.Economy.upgradeStock(room, game, factor);
}

export function openInfirmary(room: Room): void {
  const { CX, CY } = G.C;
  room.others.push(new G.NPC(PEOPLE.nurse, CX, CY - 60));
  room.spawnPickup("heart", CX - 50, CY + 40);
  room.spawnPickup("heart", CX + 50, CY + 40);
  // The two hearts are certain; the soul below them comes in half of the cases.
  if (room.game.rng.chance(HEAL_SOUL_P)) room.spawnPickup("soul", CX, CY + 70);
}

/**
 * The first floor gives a coin and a bomb without touching the rng. Later floors draw once, for a
 * key.
 */
export function welcome(room: Room): void {
  const { CX, CY } = G.C;
  if (room.game.floorIndex === 0) {
    room.spawnPickup("coin", CX - 80, CY + 80);
    room.spawnPickup("bomb", CX + 80, CY + 80);
  } else if (room.game.rng.chance(START_KEY_P)) {
    room.spawnPickup("key", CX, CY + 80);
  }
}
