/** Moderators write proposals on their own pages: what in one is no change of an item is left out when it arrives. */
import { fieldsOf, type Read, record, text, word } from "../../core/reading";
import type { ItemPatch } from "../../data/items/patches";
import { G } from "../../namespace";
import type { ItemProposal } from "./proposal-store";

const LONGEST_NOTE = 1200;

/** "7" is a number too, as it comes out of a field. */
const isNumber = (value: unknown): boolean =>
  (typeof value === "number" || (typeof value === "string" && value.trim() !== "")) && Number.isFinite(Number(value));

const words: Read<string | undefined> = (value) => (typeof value === "string" ? value : undefined);
const amount: Read<number | undefined> = (value) => (isNumber(value) ? Number(value) : undefined);
const list: Read<string[] | undefined> = (value) =>
  Array.isArray(value) ? value.filter((each) => typeof each === "string") : undefined;

/** Null takes a value away; what items don't know is none. */
const amounts =
  (names: () => readonly string[]): Read<Record<string, number | null> | undefined> =>
  (value) => {
    const fields = fieldsOf(value);
    const known = names().filter(
      (name) => Object.hasOwn(fields, name) && (fields[name] === null || isNumber(fields[name])),
    );
    const read = known.map((name) => [name, fields[name] === null ? null : Number(fields[name])]);
    return read.length ? Object.fromEntries(read) : undefined;
  };

export const readPatch: Read<ItemPatch> = record<ItemPatch>({
  ...{ name: words, desc: words, sprite: words, color: words },
  ...{ heal: amount, coins: amount, bombs: amount, keys: amount, soul: amount },
  ...{ dcost: amount, charge: amount, tier: amount, w: amount },
  pools: list,
  stats: amounts(() => Object.keys(G.ItemEdits.STATS)),
  mods: amounts(() => G.ItemEdits.MODS),
});

export const readProposal = (row: ItemProposal): ItemProposal => ({
  ...row,
  item_id: word(row.item_id),
  patch: readPatch(row.patch),
  note: text(LONGEST_NOTE)(row.note),
});
