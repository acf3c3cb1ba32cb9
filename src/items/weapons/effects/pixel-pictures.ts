/** Small pictures of weapons, pixel by pixel. Each is painted when it is first shown. */
import type { Picture } from "../../../core/painting";
import { paintPixels } from "../../../fx/brush/pixels";

type Ctx = CanvasRenderingContext2D;
type Palette = Readonly<Record<string, string>>;

/**
 * One character a pixel, and each letter is a key of the palette beside it in PICTURES. Rows must
 * be equally long, for the first one gives the width. The dot stands in no palette.
 */
const TOOTH = [".oooooo.", "oWWWWWWo", "oWWWWWYo", "oWWWWWYo", ".oWYWYo.", ".oWo.Wo.", "..o..o.."];
const SKULL = [".ooooo.", "oWWWWWo", "oWkWkWo", "oWWWWWo", ".oWkWo.", ".oWWWo.", "..ooo.."];
const VOMIT = { o: "#2a4a10", L: "#8ad23c", W: "#d8ff8a" };

interface Ball {
  size: number;
  /** Radii beyond which it is clear, and outline. */
  edge: number;
  rim: number;
  /** Light from the upper left, and shade below if it has any. */
  light: number;
  shade: number;
}

const BIG: Ball = { size: 16, edge: 7.6, rim: 6.6, light: -5, shade: 6 };
/**
 * No sum exceeds infinity, so small balls get no "B", and the palettes of vomit and clay can do
 * without it.
 */
const SMALL: Ball = { size: 10, edge: 4.7, rim: 3.7, light: -3, shade: Number.POSITIVE_INFINITY };

/**
 * The tests run from the outside in, and the first that fits wins. In the big ball the middle is
 * 7.5: pixel 5, 4 lies at -2.5, -3.5, and its sum of -6 is below -5, so it is light. Pixel 12, 10
 * sums to 7, above 6, and is shaded.
 */
function ballRows({ size, edge, rim, light, shade }: Ball): string[] {
  const middle = (size - 1) / 2;
  return Array.from({ length: size }, (_, j) =>
    Array.from({ length: size }, (_, i) => {
      const u = i - middle;
      const v = j - middle;
      const d = Math.hypot(u, v);
      if (d > edge) return ".";
      if (d > rim) return "o";
      if (u + v < light) return "W";
      return u + v > shade ? "B" : "L";
    }).join(""),
  );
}

const PICTURES: Record<string, [rows: string[], palette: Palette]> = {
  tooth: [TOOTH, { o: "#5a4a20", W: "#fffbe8", Y: "#ffd23c" }],
  skull: [SKULL, { o: "#1a1018", W: "#f0e8d8", k: "#1a1018" }],
  snowball: [ballRows(BIG), { o: "#3a5a7a", W: "#ffffff", L: "#e0f0ff", B: "#a8c8e8" }],
  vomit: [ballRows(SMALL), VOMIT],
  clay: [ballRows(SMALL), { o: "#4a2a10", L: "#b08050", W: "#e0b888" }],
};

/**
 * Each name needs its entry in PICTURES, whose keys are plain strings, so the compiler does not
 * compare the two lists.
 */
type PictureName = "tooth" | "skull" | "snowball" | "vomit" | "clay";

/**
 * Kept at the original size; drawPicture scales at each draw, so one picture a name is enough.
 */
const painted = new Map<PictureName, Picture>();

function pictureOf(name: PictureName): Picture {
  let picture = painted.get(name);
  if (!picture) {
    const [rows, palette] = PICTURES[name];
    // For a dot the lookup gives undefined, so the pixel has no colour.
    picture = paintPixels(rows[0].length, rows.length, (i, j) => palette[rows[j][i]]);
    painted.set(name, picture);
  }
  return picture;
}

/** Around a point, with hard edges. */
export function drawPicture(ctx: Ctx, name: PictureName, x: number, y: number, scale: number): void {
  const picture = pictureOf(name);
  // Whole pixels: the tooth, 8 by 7, becomes 12 by 11 at a scale of 1.5.
  const w = Math.round(picture.width * scale);
  const h = Math.round(picture.height * scale);
  const smoothing = ctx.imageSmoothingEnabled;
  ctx.imageSmoothingEnabled = false;
  ctx.drawImage(picture, Math.round(x - w / 2), Math.round(y - h / 2), w, h);
  ctx.imageSmoothingEnabled = smoothing;
}
