/** What hangs from the neck: a bell on a collar, or a coin on a cord. `width` is the neck's, in sprite pixels. */
import { type AccessoryPiece, Cells, isBack, type PieceColours, reach, sized, type View } from "./cells";

export type PendantKind = "bell" | "coin";

// biome-ignore format: a palette a line
const COLOURS: Record<PendantKind, PieceColours> = {
  bell: { B: "#ffd23c", L: "#fff3a8", D: "#c08a10", K: "#5a3a04", R: "#e8344a", r: "#a01c2c", P: "#ff9ac0", out: "#4a1010" },
  coin: { B: "#ffd23c", L: "#fff3a8", D: "#c08a10", K: "#7a5a10", C: "#8a5a2a", c: "#5a3818", out: "#3a2406" },
};
/**
 * The share of the strap's length by which the bell or coin moves off the middle. Views without an
 * entry stay centred.
 */
const ASIDE: Partial<Record<View, number>> = { s: 0.32, df: 0.12 };

/**
 * Takes offsets from the centre, counted in radii: the upper left is lit, the right and the bottom
 * edge are dark, the rest is plain.
 */
function metal(nx: number, ny: number): string {
  if (nx < -0.15 && ny < -0.15) return "L";
  return nx > 0.35 || ny > 0.55 ? "D" : "B";
}

export function pendant(width: number, view: View, kind: PendantKind): AccessoryPiece {
  const back = isBack(view);
  const bell = kind === "bell";
  const length = sized(width + 1, 5, 40);
  const r = sized(0.17 * width + 1, 2, 4);
  // From behind there is only the strap, so three rows do. In front, a bell of radius 3 gets 11
  // rows: its centre is at row 6 and its lowest cell at row 9, which leaves one free below.
  const cells = new Cells(length + 2, back ? 3 : 2 * r + 5);
  const middle = 1 + length / 2;

  for (let column = 1; column <= length; column++) {
    cells.put(column, 1, bell ? "R" : "C");
    if (bell) cells.put(column, 2, "r");
  }
  if (!back) {
    const x = middle + (ASIDE[view] ?? 0) * length;
    const y = (bell ? 3 : 2) + r;
    const column = Math.floor(x);
    const slit = Math.round(y + 0.35 * r);
    cells.paint((cellX, cellY, _, row) => {
      const nx = (cellX - x) / r;
      const ny = (cellY - y) / r;
      const distance = reach(nx, ny);
      if (distance > 1.05) return null;
      // The slit crosses the whole bell, dark in the middle and softer towards the rim, so it must
      // be tested before the plain metal.
      if (bell && row === slit) return Math.abs(nx) < 0.75 ? "K" : "D";
      if (!bell && distance > 0.45 && distance < 0.75) return "D";
      return metal(nx, ny);
    });
    if (bell) {
      cells.put(column, y + r, "K");
      // A small bow on the collar, left out below radius 3.
      if (r >= 3) for (const dx of [-1, 0, 1]) cells.put(column + dx, 1, dx ? "P" : "r");
    } else {
      cells.put(column, 2, "c");
      if (r >= 3) cells.put(column - 1, y - 1, "L");
    }
  }
  return cells.piece(COLOURS[kind], 1 + middle, 2.5);
}
