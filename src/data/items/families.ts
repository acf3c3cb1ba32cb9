/** The present set of items. Its families take turns in the table, and that order is part of every seeded draw. */
import type { ItemDef } from "../item-def";
import { FAMILY_ACTIVES } from "./family-actives";
import { GUARDS, ORBS, SPARKORBS, STATS, VITAMIN_PLUS } from "./family-body";
import { SHOTS, WEAPONS } from "./family-shots";
import { type ItemRow, itemOf } from "./item-row";

/** Each family goes on where it stopped. */
const TURNS: [family: ItemRow[], rows: number][] = [
  [WEAPONS, 10], [SHOTS, 23], [SPARKORBS, 4], [GUARDS, 5], [ORBS, 6], [VITAMIN_PLUS, 1],
  [SHOTS, 12], [SPARKORBS, 4], [GUARDS, 10], [ORBS, 6], [STATS, 15],
  [SHOTS, 12], [GUARDS, 3], [SHOTS, 1], [GUARDS, 5], [ORBS, 4],
  [WEAPONS, 1], [SHOTS, 9], [STATS, 7], [GUARDS, 8], [ORBS, 6], [SHOTS, 1],
];

function inTurns(): ItemRow[] {
  const rest = new Map(TURNS.map(([family]) => [family, [...family]]));
  const ordered = TURNS.flatMap(([family, rows]) => rest.get(family)!.splice(0, rows));
  return [...ordered, ...[...rest.values()].flat()]; // rows that came later stand behind all others
}

export const FAMILY_ROWS = inTurns();

const familyItem = (row: ItemRow): ItemDef => ({ ...itemOf(row, "#ffffff"), plus: true });

export const familyItems = (): ItemDef[] => FAMILY_ROWS.map(familyItem);
export const familyActives = (): ItemDef[] => FAMILY_ACTIVES.map(familyItem);
