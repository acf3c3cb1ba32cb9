/** What things cost, how much a player can carry, and what falls: the numbers behind a run's money. */
import { G } from "../namespace";

export type PickupKind = "heart" | "halfheart" | "soul" | "coin" | "nugget" | "bomb" | "key" | "chest" | "goldchest";

export interface PickupInfo {
  name: string;
  amount: number;
  color: string;
}

export type PriceKind = "item" | "active" | "heart" | "halfheart" | "soul" | "bomb" | "key" | "nugget" | "chest" | "secret";

/** Depths are scale floors, counted from 0. The members may be changed and are read at each call. */
export interface EconomyTable {
  /** The most coins a player can hold. */
  walletCap(depth: number): number;
  /** What every price is multiplied with. */
  priceK(depth: number): number;
  luck(luck?: number): number;
  /** Chance that a kill drops something. */
  killP(luck?: number): number;
  /** Chance of a reward for a cleared room. */
  clearP(luck?: number): number;
  clearBase: number;
  clearPerFloor: number;
  clearCoins(depth: number): number;
  bossCoins(depth: number, doubled?: boolean): number;
  /** Most coins that broken props give in a room. */
  propCoinsRoom: number;
  /** Most pickups that item effects make, coins apart. */
  itemLootRoom: number;
  itemLootFloor(depth: number): number;
  /** With this many pickups about, item effects make no more. */
  roomPickupsMax: number;
  itemCoinRoom: number;
  itemCoinFloor(depth: number): number;
  /** Price of a shop's next new offer, after so many. */
  rerollCost(bought: number, depth: number): number;
  /** Floors between two shops that sell vitamins. */
  upgradeEvery: number;
}

/** Anything that knows how deep the run is; without one the first floor counts. */
export interface Depth {
  scaleFloor?(): number;
}

declare module "../namespace" {
  interface Namespace {
    /** By item tier: the floor, counted from 1, from which it is drawn without luck. */
    TIER_FLOOR: readonly number[];
    PICKUPS: Record<PickupKind, PickupInfo>;
    PRICES: Record<PriceKind, number>;
    ECON: EconomyTable;
    walletCap(game?: Depth | null): number;
    priceK(game?: Depth | null): number;
  }
}

const PICKUPS: Record<PickupKind, PickupInfo> = {
  heart: { name: "Baya Lumbra", amount: 2, color: "#ff5c7a" },
  halfheart: { name: "Baya Lumbrina", amount: 1, color: "#ff8aa0" },
  soul: { name: "Baya Velada", amount: 2, color: "#6ab0ff" },
  coin: { name: "Mirlcoin", amount: 1, color: "#ffd23c" },
  nugget: { name: "Pepita", amount: 5, color: "#ffb000" },
  bomb: { name: "Sparkorb", amount: 1, color: "#ff4040" },
  key: { name: "Llave", amount: 1, color: "#e0e0e0" },
  chest: { name: "Cofre", amount: 0, color: "#c08030" },
  goldchest: { name: "Cofre dorado", amount: 0, color: "#ffd23c" },
};

const PRICES: Record<PriceKind, number> = {
  item: 15, active: 15, secret: 20,
  heart: 3, halfheart: 2, soul: 5, bomb: 5, key: 5, nugget: 10, chest: 7,
};

const ECON: EconomyTable = {
  walletCap: (depth) => (depth >= 30 ? 250 : depth >= 10 ? 150 : 99),
  priceK: (depth) => (depth < 30 ? 1 + 0.035 * depth : Math.min(6, 2.05 + 0.04 * (depth - 29))),
  luck: (luck = 0) => Math.min(8, Math.max(-5, luck)),
  killP: (luck) => 0.06 + 0.005 * ECON.luck(luck),
  clearP: (luck) => 0.4 + 0.02 * ECON.luck(luck),
  clearBase: 0.5,
  clearPerFloor: 0.006,
  clearCoins: (depth) => ECON.clearBase + ECON.clearPerFloor * depth,
  bossCoins: (depth, doubled) => (3 + Math.floor(depth / 5)) * (doubled ? 2 : 1),
  propCoinsRoom: 2,
  itemLootRoom: 6,
  itemLootFloor: (depth) => 14 + Math.round(depth / 2),
  roomPickupsMax: 40,
  itemCoinRoom: 3,
  itemCoinFloor: (depth) => 6 + Math.round(depth / 2),
  rerollCost: (bought, depth) => Math.max(2, Math.ceil(3 * 1.45 ** bought * ECON.priceK(depth))),
  upgradeEvery: 10,
};

const depthOf = (game?: Depth | null): number => game?.scaleFloor?.() ?? 0;

export function setupPrices(): void {
  G.TIER_FLOOR = [0, 1, 4, 9, 15];
  G.PICKUPS = PICKUPS;
  G.PRICES = PRICES;
  G.ECON = ECON;
  G.walletCap = (game) => G.ECON.walletCap(depthOf(game));
  G.priceK = (game) => G.ECON.priceK(depthOf(game));
}
