/** Every piece is built once for a size, a view and a step of its sway, and kept while there is room. */
import { type AccessoryPiece, isBack, type PieceColours, type View } from "./cells";
import { band, scarf } from "./cloth";
import { type GlassesKind, glasses } from "./glasses";
import { cap, crown, festiveCap, type HatStyle, topHat, witchHat } from "./hats";
import type { HatKind } from "./looks";
import { type PendantKind, pendant } from "./pendants";

const MOST = 600;
/** Loose ends sway twice in as many pictures, each shown for so many steps of play. */
const SWAY = { pictures: 24, steps: 4.5 };

const kept = new Map<string, AccessoryPiece>();

function keep(key: string, make: () => AccessoryPiece): AccessoryPiece {
  let piece = kept.get(key);
  if (!piece) {
    if (kept.size > MOST) kept.clear();
    piece = make();
    kept.set(key, piece);
  }
  return piece;
}

/** Which picture of the sway shows at a step of play. */
export const swayAt = (step: number): number => Math.floor(step / SWAY.steps) % SWAY.pictures;
const phaseOf = (sway: number): number => (4 * Math.PI * sway) / SWAY.pictures;

const HATS: Record<HatKind, (size: number, view: View, style?: HatStyle) => AccessoryPiece> = {
  cap,
  crown,
  tophat: topHat,
  witch: witchHat,
  santa: festiveCap,
};

export const hatPiece = (kind: HatKind, width: number, view: View, style?: HatStyle): AccessoryPiece =>
  keep(`h|${kind}|${style ?? ""}|${view}|${width}`, () => HATS[kind](width, view, style));

export const glassesPiece = (kind: GlassesKind, view: View, sep: number, half: number): AccessoryPiece =>
  keep(`g|${kind}|${view}|${sep}|${half}`, () => glasses(kind, view, sep, half));

export const bandPiece = (
  width: number,
  thickness: number,
  view: View,
  colours: PieceColours,
  sway: number,
): AccessoryPiece => {
  const seen = view === "s" ? sway : 0;
  return keep(`b|${colours.B}|${view}|${width}|${thickness}|${seen}`, () =>
    band(width, thickness, view, colours, phaseOf(seen)),
  );
};

export const scarfPiece = (width: number, view: View, colours: PieceColours, sway: number): AccessoryPiece => {
  const seen = isBack(view) ? 0 : sway;
  return keep(`s|${colours.B}|${view}|${width}|${seen}`, () => scarf(width, view, colours, phaseOf(seen)));
};

export const pendantPiece = (kind: PendantKind, view: View, width: number): AccessoryPiece =>
  keep(`p|${kind}|${view}|${width}`, () => pendant(width, view, kind));
