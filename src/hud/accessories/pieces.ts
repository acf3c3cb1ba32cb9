/** Every piece is built once for a size, a view and a step of its sway, and kept while there is room. */
import { type AccessoryPiece, isBack, type PieceColours, type View } from "./cells";
import { band, scarf } from "./cloth";
import { type GlassesKind, glasses } from "./glasses";
import { cap, crown, festiveCap, type HatStyle, topHat, witchHat } from "./hats";
import type { HatKind } from "./looks";
import { type PendantKind, pendant } from "./pendants";

const MOST = 600;
/** Steps of the sway that get pictures of their own. */
const SWAYS = 24;

const kept = new Map<string, AccessoryPiece>();

export function keep(key: string, make: () => AccessoryPiece): AccessoryPiece {
  let piece = kept.get(key);
  if (!piece) {
    if (kept.size > MOST) kept.clear();
    piece = make();
    kept.set(key, piece);
  }
  return piece;
}

const swayOf = (phase: number): number => Math.floor(2 * phase) % SWAYS;

const HATS: Record<HatKind, (size: number, view: View, style?: HatStyle) => AccessoryPiece> = {
  ...{ cap, crown, tophat: topHat, witch: witchHat, santa: festiveCap },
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
  phase: number,
): AccessoryPiece => {
  const [across, thick] = [Math.round(width), Math.round(thickness)];
  return keep(`b|${colours.B}|${view}|${across}|${thick}|${view === "s" ? swayOf(phase) : 0}`, () =>
    band(across, thick, view, colours, phase),
  );
};

export const scarfPiece = (width: number, view: View, colours: PieceColours, phase: number): AccessoryPiece =>
  keep(`s|${colours.B}|${view}|${width}|${isBack(view) ? 0 : swayOf(phase)}`, () => scarf(width, view, colours, phase));

export const pendantPiece = (kind: PendantKind, view: View, width: number): AccessoryPiece =>
  keep(`p|${kind}|${view}|${width}`, () => pendant(width, view, kind));
