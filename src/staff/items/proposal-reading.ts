/** Moderators write proposals on their own pages: what in one is no change of an item is left out when it arrives. */

import { fieldsOf, type Read, record, text, word } from "../../core/reading";
import type { ItemPatch } from "../../data/items/patches";
import type { ItemProposal } from "./proposal-store";

const LONGEST_NOTE = 1200;

/** "7" is a number too, as it comes out of a field. */
const isNumber = (value: unknown): boolean =>
  (typeof value === "number" || (typeof value === "string" && value.trim() !== "")) && Number.isFinite(Number(value));

const words: Read<string | undefined> = (value) => (typeof value === "string" ? value : undefined);
const amount: Read<number | undefined> = (value) => (isNumber(value) ? Number(value) : undefined);
const list: Read<string[] | undefined> = (value) =>
  Array.isArray(value) ? value.filter((each) => typeof each === "string") : undefined;

/** Null takes a value away. */
function amounts(value: unknown): Record<string, number | null> | undefined {
  const known = Object.entries(Array.isArray(value) ? {} : fieldsOf(value)).filter(
    ([, each]) => each === null || isNumber(each),
  );
  const read = known.map(([name, each]) => [name, each === null ? null : Number(each)]);
  return read.length ? Object.fromEntries(read) : undefined;
}

export const readPatch: Read<ItemPatch> = record<ItemPatch>({
  ...{ name: words, desc: words, sprite: words, color: words },
  ...{ heal: amount, coins: amount, bombs: amount, keys: amount, soul: amount },
  ...{ dcost: amount, charge: amount, tier: amount, w: amount },
  pools: list,
  stats: amounts,
  mods: amounts,
});

export const readProposal = (row: ItemProposal): ItemProposal => ({
  ...row,
  item_id: word(row.item_id),
  patch: readPatch(row.patch),
  note: text(LONGEST_NOTE)(row.note),
});
