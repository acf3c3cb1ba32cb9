/** Who waits behind a rift, and what is offered there: strong items for hearts, free ones for a wish, or a trap. */
import { stream } from "../../core/random";
import type { BossDef } from "../../data/boss-def";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import { inRow } from "../layout";
import { PEOPLE } from "../people";
import type { Room } from "../room/room";

/**
 * Furnishes the two rooms behind the rifts. Each gets a rift back, a keeper, a row of pedestals
 * that grows with the party, and a banner; the deal room asks prices, the holy room none. The deal
 * room may turn into a boss fight instead, which is remembered in game.devil so that it strikes on
 * one floor only.
 */
const TRAP_P = 0.1;
const WISH_SOUL_P = 0.5;
const MOST_WARES = 4;
const APART = 130;

function addWayBack(room: Room, holy: boolean): void {
  const { CX, OY, RH } = G.C;
  room.others.push(new G.Rift(CX, OY + RH - 52, "@back", holy));
}

/** The keeper of the deal room, who is also the boss of its trap. */
function dealer(): [key: string, def: BossDef] {
  // The first boss flagged devil supplies both the keeper's form and the trap's boss, so the data
  // needs at least one.
  const row = Object.entries(G.BOSSES).find(([, { devil }]) => devil);
  if (!row) throw new Error("Nobody keeps the deal room");
  return row;
}

export const dealerForm = (): string => dealer()[1].dex;

function springTrap(room: Room, game: Game): void {
  const { CX, OY } = G.C;
  const [key] = dealer();
  const health = G.floorHpMult(game.floorIndex, true) * game.coopHp(true);
  const boss = new G.Boss(key, CX, OY + 130, game, health);
  room.enemies.push(boss);
  room.boss = boss;
  // The room must count as uncleared, since the room's step calls onCleared only while this is
  // false.
  room.cleared = false;
  game.bannerShow("¡Era una trampa!", `${boss.name} ataca desde tus pesadillas`);
}

export function fillDealRoom(room: Room, game: Game): void {
  const { CX, CY, OY } = G.C;
  const state = (game.devil ??= G.Devil.fresh());
  const rng = stream("devilroom", game.floorSeed);
  state.seen = true;
  addWayBack(room, false);
  // A negative kramp means no trap has sprung yet. Once it holds a floor index, say 3, no more
  // rolls are made: filling the room again on floor 3 springs the trap again, and floor 4 offers
  // wares.
  if (state.kramp < 0 && rng.chance(TRAP_P)) state.kramp = game.floorIndex;
  if (state.kramp === game.floorIndex) {
    springTrap(room, game);
    // A trap room gets no keeper and no pedestals, only the boss and the rift back.
    return;
  }
  const form = dealerForm();
  room.others.push(new G.NPC(form, CX, OY + 98));
  // One ware more than there are players: one player sees 2, three see 4, and a larger party still
  // sees 4.
  const count = Math.min(MOST_WARES, 1 + game.partySize());
  for (let k = 0; k < count; k++) {
    const item = game.drawItem("devil");
    room.pedestals.push(new G.Pedestal(item, inRow(CX, APART, k, count), CY - 6, G.Devil.priceFor(item, rng)));
  }
  game.bannerShow(G.Sprites.name(form), "Todo tiene un precio...");
}

export function fillHolyRoom(room: Room, game: Game): void {
  const { CX, CY, OY } = G.C;
  const rng = stream("angelroom", game.floorSeed);
  addWayBack(room, true);
  room.others.push(new G.NPC(PEOPLE.wishKeeper, CX, OY + 98));
  // One gift per player up to the same limit, without the extra one of the deal room.
  const count = Math.min(MOST_WARES, game.partySize());
  for (let k = 0; k < count; k++) {
    // No price is passed here, unlike in the deal room.
    room.pedestals.push(new G.Pedestal(game.drawItem("angel"), inRow(CX, APART, k, count), CY - 6));
  }
  if (rng.chance(WISH_SOUL_P)) room.spawnPickup("soul", CX, CY + 70);
  game.bannerShow(G.Sprites.name(PEOPLE.wishKeeper), "Pide un deseo...");
}
