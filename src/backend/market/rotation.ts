/** Which of the thousands of made looks the two markets show on a date: the same for every player. */
import { DAY } from "../../core/clock";
import { hashStr } from "../../core/random";
import type { CatalogueRow } from "../../hud/cosmetics/cos-gen";
import { KINDS, type LookFamily, type LookKind } from "../../hud/cosmetics/look-keys";
import type { Rarity } from "../../hud/cosmetics/recipes";
import { G } from "../../namespace";

/** The rows that the date favours, first the one it favours most. */
export const favoured = <Row extends { id: string }>(rows: readonly Row[], date: string): Row[] =>
  rows
    .map((row) => ({ row, rank: hashStr(row.id + date) }))
    .sort((a, b) => a.rank - b.rank)
    .map(({ row }) => row);

/** `date`: four-digit year, month and day, joined by hyphens. */
export function rotatingLooks(family: LookFamily, date: string): CatalogueRow[] {
  const looks = favoured(G.CosGen.catalog(family), date);
  const first = (kind: LookKind, rarity: Rarity, count: number): CatalogueRow[] =>
    looks.filter((look) => look.kind === kind && look.rar === rarity).slice(0, count);

  const quota = Object.entries(G.CosGen.QUOTA[family]) as [Rarity, number][];
  const daily = KINDS.flatMap((kind) => quota.flatMap(([rarity, count]) => first(kind, rarity, count)));
  const legendary = KINDS[(Date.parse(date) / DAY) % KINDS.length];
  return [...daily, ...first(legendary, "legendario", 1)];
}
