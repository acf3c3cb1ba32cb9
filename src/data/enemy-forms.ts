/** Enemies and bosses are named after creatures: from a key to the form that is drawn. */
import type { FormKey } from "./creature";
import { CREATURES } from "./creatures";

const NUMBERS = new Map(CREATURES.map(({ slug, number }) => [slug, number]));

/** What tells a key from that of the same creature elsewhere: the league's and the mountain's own, a boss that returns. */
const MARKS = /^(lg|mp)_|_final$/;

export function formOf(key: string): FormKey {
  const form = NUMBERS.get(key.replace(MARKS, ""));
  if (!form) throw new Error(`No creature is called "${key}": the key of an enemy or boss is a creature's name in small letters`);
  return form;
}
