/** The lock of the game's doors, in any colour. */
import type { Picture } from "../../core/painting";
import { paintGrid } from "../../hud/icons/pixel-grid";
import { G } from "../../namespace";

export const PINK = "#ff7ad0";

const padlocks = new Map<string, Picture>();

/**
 * Painted once for each colour string and then shared, so callers may draw from the picture but
 * not paint on it.
 */
function padlockIn(colour: string): Picture {
  const known = padlocks.get(colour);
  if (known) return known;
  const { Pix, UI } = G;
  // Only Y, L and D follow the colour, L mixed with white and D with black; O, K and G are the
  // same on every lock.
  const inks: Record<string, string> = {
    O: "#14101e",
    K: "#14101e",
    G: "#dcdce8",
    Y: colour,
    L: UI.mix(colour, "#ffffff", 0.5),
    D: UI.mix(colour, "#000000", 0.35),
  };
  const lock = paintGrid(Pix.ART.padlock, (letter) => inks[letter]);
  padlocks.set(colour, lock);
  return lock;
}

/** Centred on x, y. */
export const drawPadlock = (ctx: CanvasRenderingContext2D, x: number, y: number, scale: number, colour: string): void =>
  G.Pix.blit(ctx, padlockIn(colour), x, y, scale);
