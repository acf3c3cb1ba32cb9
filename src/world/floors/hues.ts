/** The few hues from which a whole palette follows. */

/** Hues in degrees; saturations and lightnesses from 0 to 1. What is left out follows from the rest. */
export interface PaletteSeeds {
  /** The floor. */
  h: number;
  s: number;
  l: number;
  /** The walls. */
  wh?: number;
  ws?: number;
  wl: number;
  /** The rocks. */
  rh?: number;
  rs?: number;
  /** Accent, the two colours of decoration, and water. */
  ah: number;
  d1?: number;
  d2?: number;
  wat?: number;
}

type Tone = readonly [hue: number, saturation: number, lightness: number];

/** Seeds in a row: the floor, the walls, the rocks' hue and saturation, the accent, both decorations, and water. */
export const hues = (
  [h, s, l]: Tone,
  [wh, ws, wl]: Tone,
  [rh, rs]: readonly [hue: number, saturation: number],
  ah: number,
  [d1, d2]: readonly [number, number],
  wat: number,
): PaletteSeeds => ({ h, s, l, wh, ws, wl, rh, rs, ah, d1, d2, wat });
