/**
 * A made look is named by its key: "r" for the crew's, a letter for its kind, and its number. The key is all that is
 * kept and sent; everything else follows from it.
 */

export type LookKind = "frame" | "title" | "trail";
/** The market's own looks, and those of the crew's night market. */
export type LookFamily = "shop" | "brigand";

export interface LookKey {
  fam: LookFamily;
  kind: LookKind;
  n: number;
}

export const KINDS: readonly LookKind[] = ["frame", "title", "trail"];

export const COUNTS: Readonly<Record<LookFamily, Readonly<Record<LookKind, number>>>> = {
  shop: { frame: 1200, title: 1500, trail: 1200 },
  brigand: { frame: 300, title: 400, trail: 300 },
};

const LETTERS: Readonly<Record<LookKind, string>> = { frame: "f", title: "t", trail: "s" };
const KEY = /^(r?)([fts])(\d+)$/;
const ID = /^(?:bdg_)?(frame|title|trail)_(.+)$/;

export function parseKey(key: string): LookKey | null {
  const found = KEY.exec(key);
  const kind = found && KINDS.find((name) => LETTERS[name] === found[2]);
  if (!found || !kind) return null;
  const fam = found[1] ? "brigand" : "shop";
  const n = Number(found[3]);
  return n < COUNTS[fam][kind] ? { fam, kind, n } : null;
}

export const keyOf = (fam: LookFamily, kind: LookKind, n: number): string =>
  `${fam === "brigand" ? "r" : ""}${LETTERS[kind]}${n}`;

/** The name under which the markets sell it. */
export const idOf = (fam: LookFamily, kind: LookKind, n: number): string =>
  `${fam === "brigand" ? "bdg_" : ""}${kind}_${keyOf(fam, kind, n)}`;

export function parseId(id: string): (LookKey & { key: string }) | null {
  const found = ID.exec(id);
  const parsed = found && parseKey(found[2]);
  return found && parsed?.kind === found[1] ? { key: found[2], ...parsed } : null;
}
