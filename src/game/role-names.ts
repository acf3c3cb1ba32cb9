/** Bosses by the part they play in a run, and the places that texts tell of: all read from their tables. */
import type { BossDef } from "../data/boss-def";
import { G } from "../namespace";
import type { Chapter, Variant } from "../world/floors/chapters";

/** The rooms behind the rifts: where deals are made, and where wishes come true. */
export const DEAL_ROOM = "Veduzidizo";
export const HOLY_ROOM = "Celestial";

/** Who is met in the other modes, and where. */
export const LEAGUE = { name: "Liga Orvena", elite: "Cuadrilo", champion: "Levante", keeper: "Tendoro" };
export const MOUNTAIN = { name: "Pico Albar", trainer: "Cierzo" };

export const bossWith = (role: "final" | "armored" | "devil"): BossDef | undefined =>
  Object.values(G.BOSSES).find((boss) => boss[role]);

const nameWith = (role: "final" | "armored" | "devil"): string => bossWith(role)?.name ?? "";

export const finalBossName = (): string => nameWith("final");
export const armoredBossName = (): string => nameWith("armored");
export const dealBossName = (): string => nameWith("devil");

const chapter = (no: number): Chapter => G.CHAPTERS[no - 1];

export function routesOf(no: number): { dark: Variant; light: Variant } {
  return chapter(no).routes as { dark: Variant; light: Variant }; // asked of chapters 5 and 6 alone
}

/** Keys of the bosses that may end a late chapter. */
export function finalsOf(no: number): string[] {
  const { v = [], routes } = chapter(no);
  const variants = routes ? [...v, routes.dark, routes.light] : v;
  return variants.flatMap((variant) => variant.final ?? []);
}

export const finalNames = (keys: string[] = []): string[] => keys.map((key) => G.BOSSES[key]?.name ?? key);

/** The place of the last chapter, which goes on for ever. */
export const lastPlace = (): string => chapter(7).v?.[0].name ?? "";
