/** Who can live on a floor: the creatures of all base kinds taken together, and the bosses with a place of their own. */
import { G } from "../../namespace";
import { FLOORS, type FloorKind } from "./kinds";

/** Weights by enemy key. The order of the keys decides what a seed draws. */
export type EnemyWeights = Record<string, number>;

export const everyEnemy = (kinds: readonly FloorKind[] = FLOORS): string[] => [
  ...new Set(kinds.flatMap((kind) => Object.keys(kind.enemies))),
];

export const everyBoss = (): string[] => [
  ...new Set(FLOORS.flatMap((kind) => [...kind.bosses, ...(kind.abyssBosses ?? [])])),
];

export const known = (bosses: readonly string[]): string[] => bosses.filter((key) => key in G.BOSSES);

/** The last kind's only boss ends the classic road. */
export const finalBoss = (): string => FLOORS[FLOORS.length - 1].bosses[0];

/** The same creature in armour, and in its mega form; null while the tables lack them. */
export const armoredBoss = (): string | null => known([`${finalBoss()}_acorazado`])[0] ?? null;
export const megaFinalBoss = (): string | null => known([`mega_${G.BOSSES[finalBoss()]?.dex}`])[0] ?? null;
