/**
 * Items that an account has still to earn, and items that a run holds back. Each lock belongs to an achievement, the
 * weakest items to the easiest. Of what the account owns, a run begins without a third and gets it back boss by boss.
 */
import { hashStr, RNG } from "../../core/random";
import type { ItemDef, PoolKey } from "../../data/item-def";
import { knownItems } from "../../data/known-items";
import { G } from "../../namespace";
import type { Game } from "../game";

/** Of ten items that can be locked, so many are. */
const LOCKED_OF_TEN = 4;
const HELD_BACK = 0.3;
/** What a boss hands back, and what a mega boss does. */
const GIVEN_BACK = 4;
const GIVEN_BACK_MEGA = 8;
/** Keeps the run's own draws apart from those of its locks. */
const LOCK_SALT = 1540483477;

const EARNED = new Set<PoolKey>(["treasure", "boss", "shop"]);
/** When nothing else is left, a draw still finds this one. */
export const LAST_RESORT = "proteina";

export const tierOf = ({ tier = 1 }: ItemDef): number => tier;

const canBeLocked = ({ id, pools, evolve }: ItemDef): boolean =>
  pools.length > 0 && pools.every((pool) => EARNED.has(pool)) && !evolve && id !== LAST_RESORT;

/** Ascending by tier, then by a hash that mixes the names. */
const byTier = (a: ItemDef, b: ItemDef): number => tierOf(a) - tierOf(b) || hashStr(a.id) - hashStr(b.id);

/** Item id → the achievement that opens it. */
export function lockMap(achievements: string[]): Map<string, string> {
  const locked = G.ITEMS.filter((item) => canBeLocked(item) && hashStr(`lock|${item.id}`) % 10 < LOCKED_OF_TEN);
  const last = achievements.length - 1;
  const opener = (i: number) => achievements[Math.min(last, Math.floor((i * achievements.length) / locked.length))];
  return new Map(locked.sort(byTier).map((item, i) => [item.id, opener(i)]));
}

/** One draw of the run's generator, whatever the tables hold. */
export function holdItemsBack(game: Game): void {
  const rng = new RNG(LOCK_SALT ^ game.rng.int(1, 2147483646));
  const owned = G.ITEMS.filter((item) => canBeLocked(item) && G.Unlocks.itemOpen(item, game));
  game.runLocked = new Set(owned.filter(() => rng.chance(HELD_BACK)).map((item) => item.id));
}

/** At random places of the bags that are in use; an empty one is filled anew anyway. */
function putBack(game: Game, item: ItemDef): void {
  for (const name of item.pools) {
    const bag = game.pools[name];
    if (!bag?.length) continue;
    for (let copy = 0; copy < (item.w ?? 1); copy++) bag.splice(game.rng.int(0, bag.length), 0, item);
  }
}

/** Answers what came back. */
export function giveItemsBack(game: Game, isMega: boolean): string[] {
  const held = knownItems(game.runLocked);
  if (!held.length) return [];
  const cap = game.itemTierCap() + 1;
  held.sort(byTier);
  const near = held.filter((item) => tierOf(item) <= cap);
  const chosen = game.rng.shuffle(near.length ? near : held).slice(0, isMega ? GIVEN_BACK_MEGA : GIVEN_BACK);
  for (const item of chosen) {
    game.runLocked.delete(item.id);
    putBack(game, item);
  }
  return chosen.map((item) => item.id);
}
