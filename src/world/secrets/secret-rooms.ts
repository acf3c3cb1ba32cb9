/** What waits behind a wall that sounds hollow: one of six surprises, drawn when the room is first entered. */
import type { PickupType } from "../../combat/things/pickup";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import { inRow } from "../layout";
import { PEOPLE } from "../people";
import { layRow } from "../room/gifts";
import type { Room, RoomObject } from "../room/room";

declare module "../../namespace" {
  interface Namespace {
    /** Fills a secret room. */
    populateSecret(room: Room, game: Game): void;
  }
}

/**
 * Coin and key stand here twice to come up twice as often as the others.
 */
const LOOSE: PickupType[] = ["coin", "coin", "nugget", "heart", "soul", "bomb", "key", "key"];
/** Now and then a relic lies there besides. */
const RELIC_P = 0.15;

/** Out of the rocks that may lie there. */
function stand(room: Room, game: Game, object: RoomObject): void {
  room.clearSpot(object.x, object.y, 46, game);
  room.others.push(object);
}

function addRelic(room: Room, game: Game, x: number, y: number, price = 0): void {
  room.pedestals.push(new G.Pedestal(game.drawItem("secret"), x, y, price));
}

function openSecretShop(room: Room, game: Game): void {
  const { CX, CY, OY } = G.C;
  room.others.push(new G.NPC(PEOPLE.shopkeeper, CX, OY + 70));
  // Both relics share this price. Rounding up and the floor of 1 keep a discount from making them
  // free: 0.4 becomes 1, and so does 0.
  const price = Math.max(1, Math.ceil(G.PRICES.secret * G.ItemFX.shopPriceK(game) * G.priceK(game)));
  addRelic(room, game, CX - 90, CY + 10, price);
  addRelic(room, game, CX + 90, CY + 10, price);
  game.bannerShow(G.Sprites.name(PEOPLE.shopkeeper), "Tesoros que no verás en ninguna tienda...");
}

function leaveRelic(room: Room, game: Game): void {
  const { CX, CY } = G.C;
  addRelic(room, game, CX, CY - 10);
  for (const [x, y] of [
    [-70, 30],
    [70, 30],
    [-40, 70],
    [40, 70],
  ]) {
    room.spawnPickup("coin", CX + x, CY + y);
  }
}

function stackChests(room: Room, { rng }: Game): void {
  const { CX, CY } = G.C;
  const count = rng.int(2, 3);
  for (let i = 0; i < count; i++) {
    // The first chest is golden without a draw; each further one is golden with a chance of 0.4.
    const type = i === 0 || rng.chance(0.4) ? "goldchest" : "chest";
    room.spawnPickup(type, inRow(CX, 110, i, count), CY - 10);
  }
  room.spawnPickup("key", CX, CY + 80);
}

function layCoinCats(room: Room, game: Game): void {
  const { rng } = game;
  const { CX, CY } = G.C;
  const cats = rng.int(1, 3);
  for (let i = 0; i < cats; i++) {
    const y = CY - 30 + rng.int(-20, 20);
    stand(room, game, new G.FaintedCoinpaw(inRow(CX, 120, i, cats), y, i % 2 === 1));
  }
  const coins = rng.int(1, 3);
  for (let i = 0; i < coins; i++) {
    room.spawnPickup(rng.chance(0.8) ? "coin" : "nugget", inRow(CX, 50, i, coins), CY + 80);
  }
}

function installMachines(room: Room, game: Game): void {
  const { rng } = game;
  const { CX, CY } = G.C;
  const count = rng.chance(0.4) ? 2 : 1;
  for (let i = 0; i < count; i++) {
    const x = inRow(CX, 220, i, count);
    const y = CY - 40;
    // The first machine is always a slot machine, and no number is drawn for it. A blood machine
    // needs a second place and then its own roll, so it turns up in 0.4 × 0.6 = 24% of these
    // rooms.
    stand(room, game, i > 0 && rng.chance(0.6) ? new G.BloodMachine(x, y, rng) : new G.SlotMachine(x, y));
  }
  layRow(room, new Array(rng.int(2, 4)).fill("coin"), { x: CX, y: CY + 90 }, 40);
}

function heapLoot(room: Room, { rng }: Game): void {
  const { CX, CY } = G.C;
  const count = rng.int(3, 5);
  for (let i = 0; i < count; i++) room.spawnPickup(rng.pick(LOOSE), inRow(CX, 60, i, count), CY);
}

interface Surprise {
  /** The roll lies below it. */
  below: number;
  fill(room: Room, game: Game): void;
  /**
   * Left out for the shop and the lone relic, which have pedestals of their own, and for the
   * chests.
   */
  mayHoldRelic?: boolean;
}

/**
 * Must stay in ascending order, since the first entry above the roll wins: 0.3 passes 0.15 and
 * 0.27 and gives the chests. An entry's chance is the distance to the one before, here 0.37 − 0.27
 * = 0.1. The last has to be 1 so that every roll finds an entry.
 */
const SURPRISES: readonly Surprise[] = [
  { below: 0.15, fill: openSecretShop },
  { below: 0.27, fill: leaveRelic },
  { below: 0.37, fill: stackChests },
  { below: 0.62, fill: layCoinCats, mayHoldRelic: true },
  { below: 0.85, fill: installMachines, mayHoldRelic: true },
  { below: 1, fill: heapLoot, mayHoldRelic: true },
];

export function setupSecretRooms(): void {
  G.populateSecret = (room, game) => {
    // All draws come from the run's own generator, so their number and order decide what later
    // rolls give. An extra draw in any filler changes the rest of the run for the same seed.
    const roll = game.rng.next();
    const { fill, mayHoldRelic } = SURPRISES.find(({ below }) => roll < below)!; // the last one takes all that is left
    fill(room, game);
    // Rolled after the room is filled, and only for surprises that allow it. The spot is the one
    // where the shopkeeper stands in the secret shop, which never gets this extra relic.
    if (mayHoldRelic && game.rng.chance(RELIC_P)) addRelic(room, game, G.C.CX, G.C.OY + 70);
  };
}
