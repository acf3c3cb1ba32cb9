/** Companions that rather help than fight: one copies, one breeds, one trades, and some bring things. */
import type { Familiar } from "../../combat/player/familiar";
import type { Player } from "../../combat/player/player";
import type { Pickup, PickupType } from "../../combat/things/pickup";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { simulates } from "../flags";
import { addTempFamiliar, type Behaviour, follow, lookAhead, pose, walkTo } from "./basics";

declare module "../../combat/player/familiar" {
  interface Familiar {
    /** Coins towards the next trade, and what it still has to give for earlier ones. */
    coins?: number;
    owe?: number;
    /** Rooms cleared since it last brought something. */
    rooms?: number;
  }
}

const NEST = { every: 240, most: 3, scale: 1.3, least: 2 };
/**
 * The companion strolls to money at 1.4 and hurries back at 3.2, and hands things over from 38
 * away.
 */
const TRADE = { price: 3, nugget: 5, sees: 400, pace: 1.4, reach: 10, hurry: 3.2, meets: 38 };
const PAID: PickupType[] = ["halfheart", "heart", "key", "bomb", "soul", "coin"];
const GIFT = { apart: 14, below: 10 };
const DUST = "#d8d0c0";

/** In front of its player. Its shots come with the player's volleys. */
export const copy: Behaviour = (familiar, owner, _room, _game, index) => {
  const away = familiar.trail(owner, index, true);
  // While the strike pose plays it keeps its direction, so it does not turn away in the middle of
  // an attack.
  if (familiar.anim !== "Attack" || familiar.animDone()) lookAhead(familiar, owner);
  pose(familiar, away > 6);
};

export const nest: Behaviour = (familiar, owner, room, game, index) => {
  follow(familiar, owner, index);
  lookAhead(familiar, owner);
  // The clock is the game's, not the hive's, so several hives are due on the same frame. The limit
  // below counts the bees of the player, whichever hive they came from.
  if (!simulates() || game.frame % NEST.every !== 0 || !room.hasEnemies) return;
  const bees = owner.familiars.filter(({ key, dead }) => key === "f_bee" && !dead).length;
  if (bees >= NEST.most) return;
  const bee = addTempFamiliar(owner, "f_bee", familiar.x, familiar.y, Math.max(NEST.least, owner.dmg));
  bee.scale = NEST.scale;
};

function nearestMoney(familiar: Familiar, room: Room): Pickup | null {
  let nearest: Pickup | null = null;
  // Starts at the sight range and shrinks with each find, so money 400 or more away is ignored,
  // and of two equally near the first is kept.
  let least = TRADE.sees;
  for (const pickup of room.pickups) {
    // Priced and shop goods are left alone, as they have yet to be paid for.
    if (pickup.dead || pickup.price || pickup.shop || (pickup.type !== "coin" && pickup.type !== "nugget")) continue;
    const distance = G.M.dist(familiar.x, familiar.y, pickup.x, pickup.y);
    if (distance >= least) continue;
    least = distance;
    nearest = pickup;
  }
  return nearest;
}

function payUp(familiar: Familiar, owner: Player, room: Room, game: Game): void {
  while (familiar.owe) {
    // Lowered before use, so the last thing has number 0 and the loop ends there. For two things
    // the places are 32 to the right, then 22 to the left.
    const owe = --familiar.owe;
    const x = owner.x + (owe % 2 ? 1 : -1) * (22 + 10 * owe);
    const y = owner.y - 6;
    G.ItemFX.itemPickup(room, game, game.rng.pick(PAID), x, y);
    G.FX.poof(room, x, y, DUST, 4);
  }
  G.Audio.pickup();
}

/** Takes money from the floor, and brings something else for it. */
export const bum: Behaviour = (familiar, owner, room, game, index) => {
  // Debts come before new money. Nothing is collected while something is owed, which is why owe
  // can simply be overwritten further down.
  if (familiar.owe) {
    if (walkTo(familiar, owner, TRADE.hurry, TRADE.meets) <= TRADE.meets && simulates()) {
      payUp(familiar, owner, room, game);
    }
    pose(familiar, true);
    return;
  }
  const money = nearestMoney(familiar, room);
  if (!money) {
    follow(familiar, owner, index);
    familiar.face(owner.x - familiar.x, owner.y - familiar.y);
    return;
  }
  const distance = walkTo(familiar, money, TRADE.pace);
  pose(familiar, true);
  if (distance >= TRADE.reach || !simulates()) return;
  money.dead = true;
  const coins = (familiar.coins ?? 0) + (money.type === "nugget" ? TRADE.nugget : 1);
  // With 2 coins saved, a nugget makes 7: two things are owed and 1 coin is kept.
  familiar.owe = Math.floor(coins / TRADE.price);
  familiar.coins = coins % TRADE.price;
  G.Audio.coin();
};

/**
 * Only keeps company; the gifts come from bringGifts.
 */
export const drop: Behaviour = (familiar, owner, _room, _game, index) => {
  follow(familiar, owner, index);
  lookAhead(familiar, owner);
};

function bring({ def, x, y }: Familiar, room: Room, game: Game): void {
  const { drop: gift = "coin", n = 1, chance } = def;
  // Without a chance in the definition the gift is certain.
  if (chance !== undefined && Math.random() > chance) return;
  for (let k = 0; k < n; k++) {
    const type = typeof gift === "string" ? gift : game.rng.pick(gift);
    // Centred on the companion: three gifts lie at -14, 0 and 14.
    G.ItemFX.itemPickup(room, game, type, x + GIFT.apart * (k - (n - 1) / 2), y + GIFT.below);
  }
  G.FX.poof(room, x, y + GIFT.below, DUST, 6);
}

/** At the end of a fight. */
export function bringGifts(room: Room, game: Game): void {
  if (!simulates()) return;
  for (const familiar of game.players.flatMap((player) => player.familiars)) {
    if (familiar.dead || familiar.def.fam !== "drop") continue;
    familiar.rooms = (familiar.rooms ?? 0) + 1;
    if (familiar.rooms < (familiar.def.every ?? 1)) continue;
    // Reset before the roll in bring, so an unlucky one also has to wait for the full count of
    // rooms again.
    familiar.rooms = 0;
    bring(familiar, room, game);
  }
}
