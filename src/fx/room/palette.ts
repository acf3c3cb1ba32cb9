/** The colours that a room's fixed picture is painted with: the floor's own, and for missing ones what follows from them. */
import { shade } from "../../core/colours";
import type { Palette } from "../../world/floors/floor";

const full = new WeakMap<Palette, Palette>();

/** The same record for the same palette, so that pictures can be kept by it. */
export function fullPalette(pal: Palette): Palette {
  let palette = full.get(pal);
  if (!palette) {
    const { floor, wall, rock } = pal;
    const derived: Partial<Palette> = {
      floorDark: shade(floor, -0.25),
      floorLight: shade(floor, 0.18),
      line: shade(floor, -0.4),
      wallDark: shade(wall, -0.4),
      wallLight: shade(wall, 0.22),
      mortar: shade(wall, -0.6),
      rockLight: shade(rock, 0.25),
      accent: shade(floor, 0.5),
      decor1: "#d8d0b8",
      decor2: "#8a4a6a",
    };
    palette = { ...derived, ...pal };
    full.set(pal, palette);
  }
  return palette;
}
