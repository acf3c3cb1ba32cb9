/** Hearts, coins, bombs, keys and chests: what each gives, to one player or to a party. */
import { MOST } from "../../combat/balance";
import type { Player } from "../../combat/player/player";
import type { Pickup, PickupType } from "../../combat/things/pickup";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import type { Game } from "../game";

export interface GamePickups {
  /** Whether it was collected. */
  collectPickup(pickup: Pickup, room: Room, player?: Player): boolean;
  /** The same for what a party shares; null for what one player collects alone. */
  collectShared(pickup: Pickup): boolean | null;
}

/**
 * Only the types are merged here; the methods exist once setupPickups has put them on the
 * prototype.
 */
declare module "../game" {
  interface Game extends GamePickups {}
}

/** What a coin is worth, and what it is worth to somebody with a lucky charm. */
const WORTH = { coin: [1, 2], nugget: [5, 7] } as const;
const HEARTS = { heart: 2, halfheart: 1 } as const;

/**
 * The chance that a plain chest holds an item instead of small pickups. A golden chest always
 * holds one.
 */
const ITEM_IN_CHEST = 0.12;
/**
 * Repeated entries weigh the pick: coin and key fill two of the seven places each, the others one.
 */
const CHEST: PickupType[] = ["coin", "coin", "heart", "bomb", "key", "key", "nugget"];

/** Every gift answers whether the player had a use for it. */
type Gift = (game: Game, player: Player) => boolean;

const heart =
  (type: keyof typeof HEARTS): Gift =>
  (_game, player) => {
    // False leaves the heart unused, so a player at full health doesn't waste it.
    if (player.hp >= player.maxHp) return false;
    player.heal(HEARTS[type] + G.StoneFX.healBonus(player), true);
    return true;
  };

const coins =
  (type: keyof typeof WORTH): Gift =>
  (game, player) => {
    const value = WORTH[type][player.flags.amulet ? 1 : 0];
    // The purse stops at the cap while the statistics count the full value: with a cap of 99, a
    // nugget of 5 on top of 97 gives 99 coins and adds 5 to the count.
    player.coins = Math.min(G.walletCap(game), player.coins + value);
    player.stats.coins += value;
    return true;
  };

const soul: Gift = (_game, player) => {
  if (player.soul >= MOST.soul) return false;
  player.soul = Math.min(MOST.soul, player.soul + 2);
  return true;
};

const gear =
  (kind: "bombs" | "keys"): Gift =>
  (_game, player) => {
    // At the limit the count stays put, but the answer is still true, so the pickup is used up.
    player[kind] = Math.min(MOST.carried, player[kind] + 1);
    return true;
  };

const GIFTS: Partial<Record<PickupType, Gift>> = {
  heart: heart("heart"),
  halfheart: heart("halfheart"),
  soul,
  coin: coins("coin"),
  nugget: coins("nugget"),
  bomb: gear("bombs"),
  key: gear("keys"),
};

/** Coins, bombs and keys reach the fallen too. */
const FOR_ALL = new Set<PickupType>(["coin", "nugget", "bomb", "key"]);

function chime(type: PickupType): void {
  if (type in WORTH) G.Audio.coin();
  else G.Audio.pickup();
}

function spill(game: Game, chest: Pickup, room: Room): void {
  const count = game.rng.int(1, 3);
  // The places run from left to right at -34, 0 and 34 from the chest, so a single pickup lies to
  // the left, not in the middle.
  for (let i = 0; i < count; i++) room.spawnPickup(game.rng.pick(CHEST), chest.x + 34 * (i - 1), chest.y + 30);
}

function openChest(game: Game, chest: Pickup, room: Room, player: Player): boolean {
  const golden = chest.type === "goldchest";
  if (golden && !G.ItemFX.freeGoldChest(player)) {
    // Leaves before the sound and the contents, so without a key nothing changes and the chest
    // stays shut.
    if (player.keys <= 0) return false;
    player.keys--;
  }
  G.Audio.pickup();
  // A golden chest skips the roll, so it takes no number from the run's generator here.
  if (golden || game.rng.chance(ITEM_IN_CHEST)) {
    room.pedestals.push(new G.Pedestal(game.drawItem("treasure"), chest.x, chest.y));
  } else spill(game, chest, room);
  return true;
}

export function setupPickups(): void {
  extend<Game, GamePickups>(G.Game.prototype, {
    collectPickup(pickup, room, taker) {
      const { type } = pickup;
      const player = taker ?? (this.player as Player);
      // Asked for before the outcome is known, so a refused ware requests a save as well.
      if (pickup.price) this.saveSoon();
      // Wares are left out because one player pays for them; they go on to that player alone.
      if (this.players.length > 1 && !pickup.shop && !pickup.price) {
        const shared = this.collectShared(pickup);
        // Null means that the type has no gift to share, as with chests, and falls through to the
        // taker. False is a real answer: nobody had a use for it.
        if (shared !== null) return shared;
      }
      if (type === "chest" || type === "goldchest") return openChest(this, pickup, room, player);
      const taken = GIFTS[type]?.(this, player) ?? false;
      if (taken) chime(type);
      return taken;
    },

    collectShared({ type }) {
      const gift = GIFTS[type];
      if (!gift) return null;
      let taken = false;
      for (const player of this.players) {
        if (player.gone || (player.dead && !FOR_ALL.has(type))) continue;
        // The gift is called before `|| taken`; the other way round, the first success would keep
        // the remaining players from getting theirs.
        taken = gift(this, player) || taken;
      }
      // One sound for the whole party, however many players gained.
      if (taken) chime(type);
      return taken;
    },
  });
}
