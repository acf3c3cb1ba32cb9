/** Which items show on the creature that holds them, and as what. */
import type { PieceColours } from "./cells";
import type { GlassesKind } from "./glasses";
import type { HatStyle } from "./hats";
import type { PendantKind } from "./pendants";

export type HatKind = "cap" | "tophat" | "crown" | "witch" | "santa";

export type Look =
  | { slot: "neck"; kind: "scarf"; pal: PieceColours }
  | { slot: "neck"; kind: PendantKind }
  | { slot: "band"; kind: "band"; pal: PieceColours }
  | { slot: "head"; kind: HatKind; style?: HatStyle }
  | { slot: "eyes"; kind: GlassesKind };
export type Slot = Look["slot"];

/** A later one covers an earlier one. */
const ORDER: readonly Slot[] = ["neck", "band", "head", "eyes"];

/** Also worn by the first of the leaderboard. */
export const CROWN_ITEM = "corona_roca";
/** No item: the cap of those who beat the summit trainer. */
const SUMMIT_CAP = "gorra_rojo";

const cloth = (B: string, D: string, L: string, out: string): PieceColours => ({ B, D, L, out });
export const RED_BAND = cloth("#e8443a", "#a02020", "#ff8a70", "#3a0808");
export const PINK_SCARF = cloth("#f8d0ec", "#c890b8", "#fff0fa", "#4a2040");

/** By item. The witch's hat and the festive cap wait for items of their own. */
export const LOOKS: Readonly<Record<string, Look>> = {
  gafas_sol: { slot: "eyes", kind: "shades" },
  ravuv_irururaz: { slot: "eyes", kind: "specs" },
  derav_odez: { slot: "eyes", kind: "monocle" },
  gorra: { slot: "head", kind: "cap" },
  [SUMMIT_CAP]: { slot: "head", kind: "cap", style: "rojo" },
  chistera: { slot: "head", kind: "tophat" },
  [CROWN_ITEM]: { slot: "head", kind: "crown" },
  sombrero_bruja: { slot: "head", kind: "witch" },
  gorro_navidad: { slot: "head", kind: "santa" },
  ridir_idozuva: { slot: "band", kind: "band", pal: RED_BAND },
  banda: { slot: "band", kind: "band", pal: cloth("#ff9a3c", "#b85a10", "#ffc888", "#3a1a04") },
  dovad_uvovove: { slot: "band", kind: "band", pal: cloth("#f0c030", "#a07818", "#fff0a0", "#3a2a04") },
  panuelo: { slot: "neck", kind: "scarf", pal: PINK_SCARF },
  dadadiz_idurera: { slot: "neck", kind: "scarf", pal: cloth("#4fa0ff", "#2a60b0", "#a8d4ff", "#0a1a3a") },
  cascabel: { slot: "neck", kind: "bell" },
  amuleto: { slot: "neck", kind: "coin" },
};

/** One a slot, the last that was picked up; a hat leaves no room for a headband. */
export function looksFor(items: readonly string[]): Look[] {
  const worn: Partial<Record<Slot, Look>> = {};
  for (const id of items) {
    const look = Object.hasOwn(LOOKS, id) ? LOOKS[id] : null;
    if (look) worn[look.slot] = look;
  }
  if (worn.head) worn.band = undefined;
  return ORDER.flatMap((slot) => worn[slot] ?? []);
}
