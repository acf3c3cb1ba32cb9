/**
 * Which item turns up. Every pool is a shuffled bag in which an item lies as often as its weight says; a draw skips what
 * this party could not use, keeps a mix of categories, and always finds something. All chance comes from the run.
 */
import type { Player } from "../../combat/player/player";
import type { ElementKey } from "../../data/creature";
import type { ItemCategory, ItemDef, PoolKey } from "../../data/item-def";
import { extend, G } from "../../namespace";
import type { Game } from "../game";
import { LAST_RESORT, tierOf } from "./locks";

export interface GameDraws {
  drawItem(pool: string): ItemDef;
  drawActive(): ItemDef;
  /** The highest tier that may turn up now, 1 to 4. */
  itemTierCap(): number;
  /** Never draws that item again in this run. */
  discard(item: ItemDef | null): void;
  /** Players who have not left. */
  partySize(): number;
}

declare module "../game" {
  interface Game extends GameDraws {}
}

/** Deal, wish and secret rooms know no tiers. */
const ANY_TIER = 9;
const UNTIERED = new Set(["secret", "devil", "angel"]);
/** A bag that draws on more than one pool. */
const MEMBERS: Partial<Record<string, PoolKey[]>> = { ligashop: ["shop", "treasure"] };
/** Rare enough that two in a row feel like a mistake. */
const STREAKY = new Set<ItemCategory | undefined>(["sparkorb", "weapon", "familiar", "evo"]);
const STREAK_K = 0.12;
/** Share of a category that a pool's mix does not name. */
const UNNAMED_SHARE = 0.03;

type Counts = Partial<Record<ItemCategory, number>>;

/** What a draw knows of the party, gathered once. */
interface Draw {
  cap: number;
  /** Ids on the floor's stands. */
  lying: Set<string>;
  excluded: Set<string>;
  allEvolved: boolean;
  familiarsFull: boolean;
  hasFamiliars: boolean;
  elements: Set<ElementKey | null>;
}

function lyingItems(game: Game): Set<string> {
  const ids = new Set<string>();
  for (const room of Object.values(game.rooms)) {
    for (const { def, taken, empty, spent } of room.pedestals) if (def && !taken && !empty && !spent) ids.add(def.id);
  }
  return ids;
}

function elementsOf(player: Player): (ElementKey | null)[] {
  const mates = G.Team.view(player)?.list ?? [];
  return [player, ...mates].flatMap(({ elem, elem2 }) => [elem, elem2]);
}

function beginDraw(game: Game, pool: string): Draw {
  const { players } = game;
  const present = players.filter((player) => !player.gone);
  const active = present.filter((player) => !player.dead);
  const lying = lyingItems(game);
  return {
    cap: UNTIERED.has(pool) ? ANY_TIER : game.itemTierCap(),
    lying,
    excluded: new Set([...lying, ...game.discarded, ...players.flatMap((player) => player.items)]),
    allEvolved: players.every((player) => player.stage >= 2 && !player.char.evoByStone),
    familiarsFull: active.length > 0 && active.every((player) => player.famFull()),
    hasFamiliars: players.some((player) => player.permFams().length > 0),
    elements: new Set(present.flatMap(elementsOf)),
  };
}

/** Whether the item may enter a bag of this run at all. */
function isAllowed(game: Game, draw: Draw, item: ItemDef): boolean {
  if (item.familiar && draw.familiarsFull) return false;
  if (item.famCap && !draw.hasFamiliars) return false;
  if (item.forTypes && !item.forTypes.some((element) => draw.elements.has(element))) return false;
  return G.Unlocks.runAllowed(item, game);
}

function isEligible(game: Game, draw: Draw, item: ItemDef): boolean {
  if (tierOf(item) > draw.cap || draw.excluded.has(item.id)) return false;
  return !(item.evolve && draw.allEvolved) && isAllowed(game, draw, item);
}

/** A shuffled bag of the pool's items that pass. */
function fillBag(game: Game, pool: string, passes: (item: ItemDef) => boolean): ItemDef[] {
  const members = MEMBERS[pool] ?? [pool as PoolKey]; // a name that no item names gives an empty bag
  const bag: ItemDef[] = [];
  for (const item of G.ITEMS) {
    if (!item.pools.some((name) => members.includes(name)) || !passes(item)) continue;
    if (item.rare !== undefined && !game.rng.chance(item.rare)) continue;
    for (let copy = 0; copy < (item.w ?? 1); copy++) bag.push(item);
  }
  return game.rng.shuffle(bag);
}

/** The first fitting place of each category, in the order in which they lie in the bag. */
function firstPlaces(bag: ItemDef[], fits: (item: ItemDef) => boolean): Map<ItemCategory, number> {
  const places = new Map<ItemCategory, number>();
  bag.forEach((item, place) => {
    const category = G.itemCat(item);
    if (!places.has(category) && fits(item)) places.set(category, place);
  });
  return places;
}

/** Categories that lag behind their share of the pool's draws come up sooner. */
function pickCategory(game: Game, pool: string, present: ItemCategory[], mix: Counts): ItemCategory {
  const { poolMix } = game;
  if (present.length === 1) {
    poolMix._last = present[0];
    return present[0];
  }
  const counts = (poolMix[pool] ?? {}) as Counts; // only `_last` is no record of counts
  const drawn = Object.values(counts).reduce((sum, count) => sum + count, 0);
  const wish = (category: ItemCategory) => mix[category] ?? UNNAMED_SHARE;
  const wishes = present.reduce((sum, category) => sum + wish(category), 0);
  const weight = (category: ItemCategory) => {
    const share = wish(category) / wishes;
    const deficit = share * (drawn + 1) - (counts[category] ?? 0);
    const repeat = category === poolMix._last && STREAKY.has(category);
    return share * G.M.clamp(1 + 2 * deficit, 0.05, 4) * (repeat ? STREAK_K : 1);
  };
  const picked = game.rng.weighted(present, weight);
  counts[picked] = (counts[picked] ?? 0) + 1;
  poolMix[pool] = counts;
  poolMix._last = picked;
  return picked;
}

/** Takes an item out of one pool's bag; null when the pool has none for this party. */
function drawFrom(game: Game, pool: string, draw: Draw): ItemDef | null {
  const fits = (item: ItemDef) => isEligible(game, draw, item);
  let bag = game.pools[pool] ?? [];
  if (!bag.length) bag = fillBag(game, pool, (item) => isAllowed(game, draw, item));
  // What is still above the tier cap stays in the bag for later.
  if (!bag.some(fits)) bag = [...fillBag(game, pool, fits), ...bag];

  const mix = G.POOL_MIX[pool];
  let place = -1;
  if (mix) {
    const places = firstPlaces(bag, fits);
    if (places.size) place = places.get(pickCategory(game, pool, [...places.keys()], mix)) ?? -1;
  } else place = bag.findIndex(fits);

  const item = bag[place];
  game.pools[pool] = item ? bag.filter((other) => other.id !== item.id) : [];
  return item ?? null;
}

/** Where to look when a pool has nothing. */
function poolsToTry(pool: string): string[] {
  if (pool === "treasure") return [pool];
  return pool === "ligashop" ? [pool, "boss", "treasure"] : [pool, "treasure"];
}

const isPlainStats = ({ stats, flag, mods, familiar, stone, evolve }: ItemDef): boolean =>
  Boolean(stats && !flag && !mods && !familiar && !stone && !evolve);

/** Everything is held, locked or useless: something that does more than a number, better a locked one than a repeat. */
function lastResort(game: Game, draw: Draw): ItemDef {
  const base = G.ITEMS.filter((item) => item.pools.length && !item.charge && tierOf(item) <= draw.cap);
  const allowed = base.filter((item) => isAllowed(game, draw, item));
  const interesting = (list: ItemDef[]) => list.filter((item) => !isPlainStats(item));
  const found = [interesting(allowed), interesting(base), allowed, base].find((list) => list.length);
  if (!found) return G.itemById(LAST_RESORT) as ItemDef; // no lock ever closes it
  const free = found.filter((item) => !draw.lying.has(item.id));
  return game.rng.pick(free.length ? free : found);
}

export function setupItemDraws(): void {
  extend<Game, GameDraws>(G.Game.prototype, {
    drawItem(pool) {
      const asked = pool === "shop" && this.runMode === "liga" ? "ligashop" : pool;
      let draw = beginDraw(this, asked);
      for (const name of poolsToTry(asked)) {
        if (name !== asked) draw = beginDraw(this, name);
        const item = drawFrom(this, name, draw);
        if (item) return item;
      }
      return lastResort(this, draw);
    },

    drawActive() {
      const { players, discarded, rng } = this;
      const held = new Set(players.map((player) => player.active?.id));
      const cap = this.itemTierCap();
      const isNew = (item: ItemDef) => !held.has(item.id) && !discarded.includes(item.id);
      const fits = (item: ItemDef) => isNew(item) && tierOf(item) <= cap;
      const pooled = G.ACTIVES.filter((item) => item.pools.length);
      let bag = this.pools.active;
      if (!bag.some(fits)) bag = [...rng.shuffle(pooled.filter(isNew)), ...bag];
      const item = bag.find(fits);
      this.pools.active = bag.filter((other) => other !== item);
      if (item) return item;
      const choices = [pooled.filter(isNew), pooled.filter((other) => !held.has(other.id)), pooled];
      return rng.pick(choices.find((list) => list.length) ?? pooled);
    },

    itemTierCap() {
      const luck = this.players.filter((player) => !player.gone).map((player) => player.luck);
      const best = Math.max(0, ...luck);
      const depth = this.scaleFloor() + 1 + 2 * (best > 0 ? best : Math.min(0, ...luck));
      return G.TIER_FLOOR.reduce((cap, floor, tier) => (tier > 1 && depth >= floor ? tier : cap), 1);
    },

    discard(item) {
      if (item?.id && !this.discarded.includes(item.id)) this.discarded.push(item.id);
    },

    partySize() {
      return Math.max(1, this.players.filter((player) => !player.gone).length);
    },
  });
}
