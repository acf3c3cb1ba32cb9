/** What a draw brought, and how it shines: its rank, the orb it comes in, and the colour of its light. */
import type { GachaResult } from "../../account/records";
import type { FormKey, RarityKey } from "../../data/creature";
import { G } from "../../namespace";

/** From the plain orb to the rarest; shiny creatures have one of their own. */
export type OrbLook = 0 | 1 | 2 | 3 | "shiny";

const RARITY_GRADE: Record<RarityKey, 0 | 1 | 2 | 3> = { common: 0, rare: 1, epic: 2, legendary: 3 };
const COLOURS: Record<RarityKey, string> = {
  common: "#8a8aa0",
  rare: "#5ab0ff",
  epic: "#a070ff",
  legendary: "#ffd23c",
};
const SHINY_COLOUR = "#fff0a0";

export const gradeOf = ({ rarity }: Pick<GachaResult, "rarity">): 0 | 1 | 2 | 3 => RARITY_GRADE[rarity];
export const ballGrade = (result: GachaResult): 0 | 1 | 2 | 3 => (result.shiny ? 3 : gradeOf(result));
export const colourOf = ({ shiny, rarity }: GachaResult): string => (shiny ? SHINY_COLOUR : COLOURS[rarity]);

export function resultFormKey({ dex, variant, shiny }: GachaResult): FormKey {
  if (dex.includes("~")) return dex;
  if (variant) return `${dex}~${variant}`;
  return shiny ? G.shinyDexOf(dex) : dex;
}

export const hasOwnLook = ({ shiny, variant }: GachaResult): boolean => shiny || Boolean(variant);
export const isSpecial = (result: GachaResult): boolean => gradeOf(result) > 0 || hasOwnLook(result);

/** The best stand behind, and are opened last. */
export const revealScore = (result: GachaResult): number =>
  10 * gradeOf(result) + (result.new ? 5 : 0) + (result.shiny ? 3 : 0) + (result.variant ? 3 : 0);

/** The orb after so many changes; each brings it a rank closer to what it holds. */
export function orbLook(result: GachaResult, level: number): OrbLook {
  if (!level) return 0;
  if (level < ballGrade(result)) return level as OrbLook; // below 3, and whole
  return result.shiny ? "shiny" : gradeOf(result);
}

export const nameOf = ({ id }: GachaResult): string => G.charById(id)?.name ?? id;

export const refunded = (results: GachaResult[]): number =>
  results.reduce((sum, { refund, new: fresh }) => sum + (fresh ? 0 : refund), 0);
