/** The items of the first hour, in the order that draws and saves rely on. */
import { G } from "../../namespace";
import type { StoneKey } from "../creature";
import type { ItemDef } from "../item-def";
import { BASE_ACTIVES } from "./base-actives";
import { CHARMS, LATE_CHARMS } from "./base-charms";
import { DEALS, DISCS, EARLY_STONES, HELD, LATE_STONES, VITAMINS } from "./base-classics";
import { GIFTS, RELICS, WARES } from "./base-places";
import { type ItemRow, itemOf } from "./item-row";

/** The glow of those that have no colour of their own. */
const LILAC = "#c8b0ff";
const GOLD = "#ffe9a0";

export const BASE_ROWS: ItemRow[] = [
  ...VITAMINS, ...DISCS, ...EARLY_STONES, ...HELD, ...LATE_STONES, ...DEALS,
  ...CHARMS, ...RELICS, ...WARES, ...GIFTS, ...LATE_CHARMS,
];

/** Creatures that a stone evolves, by number; one of them answers to every stone. */
const EVOLVES: Partial<Record<StoneKey, string[]>> = { thunder: ["0025", "0133"] };

function withEvolutions(item: ItemDef): ItemDef {
  if (item.stone) {
    const names = (EVOLVES[item.stone] ?? ["0133"]).map((number) => G.DEX[number][0]);
    item.desc = `Evoluciona a ${names.join(", ")}; ${item.desc}`;
  }
  return item;
}

export const baseItems = (): ItemDef[] =>
  BASE_ROWS.map((row) => withEvolutions(itemOf(row, GIFTS.includes(row) ? GOLD : LILAC)));
export const baseActives = (): ItemDef[] => BASE_ACTIVES.map((row) => itemOf(row, LILAC));
