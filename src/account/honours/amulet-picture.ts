/** The amulet for a complete catalogue, painted cell by cell: a gold rim with a rainbow star, over which a shine runs. */
import { page } from "../../core/page";
import type { Picture } from "../../core/painting";
import { paintOutlined } from "../../hud/icons/pixel-grid";

/** Cells of a side, with the outline. */
export const SIZE = 28;
export const FRAMES = 24;

const GOLD = ["#7a4a0c", "#c0841a", "#f0b42a", "#ffe070", "#fff6c8"];
const BANDS: [dark: string, light: string][] = [
  ["#e8506e", "#ff8aa6"],
  ["#f08a3a", "#ffbd78"],
  ["#f0d040", "#fff09a"],
  ["#4cc87a", "#9af0b4"],
  ["#4a9ef0", "#9ad0ff"],
  ["#9a64f0", "#d0aaff"],
];
const FACE = ["#24143c", "#34205a"];
const HEART = ["#ffffff", "#fff6dc"];
const OUTLINE = "#1c0e24";
const RIM_SHINE = "#fffbe8";
const STAR_SHINE = "#ffffff";

interface Moment {
  /** How far the bands have glided. */
  glide: number;
  /** Where the shine runs; null while there is none. */
  shine: number | null;
}

/**
 * Over 24 frames the bands glide by 6, exactly their number, so the last frame leads back into the
 * first. The shine runs in the first half: from -22 at frame 0, through the middle at frame 6, to
 * about 18 at frame 11.
 */
const momentOf = (frame: number): Moment => ({
  glide: (6 * frame) / FRAMES,
  shine: frame < FRAMES / 2 ? (44 * frame) / 12 - 22 : null,
});

/**
 * The diagonal is dx + dy, so the shine is a slanted stripe that travels from the upper left to
 * the lower right.
 */
const shines = (diagonal: number, { shine }: Moment, width: number): boolean =>
  shine !== null && Math.abs(diagonal - shine) < width;

function rim(distance: number, diagonal: number, moment: Moment): string {
  if (shines(diagonal, moment, 0.9)) return RIM_SHINE;
  // The cosine of the angle to the upper left, where the light comes from: 1 there, -1 at the
  // lower right.
  const light = -diagonal / (Math.SQRT2 * Math.max(distance, 0.01));
  // The inner and outer edges of the rim get two darker tones; the strip from 9.1 to 9.7 between
  // them takes the finer shading below.
  if (distance > 9.7 || distance < 9.1) return light > 0.2 ? GOLD[2] : GOLD[0];
  if (light > 0.55) return GOLD[4];
  if (light > 0.05) return GOLD[3];
  return light > -0.5 ? GOLD[2] : GOLD[1];
}

function face(dx: number, dy: number, moment: Moment): string {
  // The exponent below 1 bends the sides inwards, which gives four points that reach 8.3 cells
  // along the axes. At dx = dy = 4 the sum is about 1.27, already outside the star.
  const star = (Math.abs(dx) / 8.3) ** 0.62 + (Math.abs(dy) / 8.3) ** 0.62;
  const isLit = dx + dy < 0;
  if (star > 1) return FACE[isLit ? 1 : 0];
  if (star < 0.4) return HEART[star < 0.26 ? 0 : 1];
  if (shines(dx + dy, moment, 1.1)) return STAR_SHINE;
  const band = Math.floor((dx - dy) / 3.4 + moment.glide) % BANDS.length;
  // `%` keeps the sign in JavaScript, so a band of -2 is lifted to 4 before it is used as an
  // index.
  return BANDS[(band + BANDS.length) % BANDS.length][star <= 0.88 && isLit ? 1 : 0];
}

/**
 * The order decides what lies on top: the bail, then the link of two rows below it, then the disc.
 * In row 6 the link overlaps the rim and must be tested first. Null leaves the cell empty.
 */
function cell(column: number, row: number, moment: Moment): string | null {
  const dx = column + 0.5 - 14;
  const dy = row + 0.5 - 16.5;
  const fromBail = row + 0.5 - 3.2;
  const bail = Math.hypot(dx, 1.1 * fromBail);
  if (bail >= 1.2 && bail <= 2.6) return dx + fromBail < 0 ? GOLD[3] : GOLD[1];
  if (Math.abs(dx) <= 1.5 && (row === 5 || row === 6)) return dx < 0 ? GOLD[2] : GOLD[1];
  const distance = Math.hypot(dx, dy);
  if (distance > 10.6) return null;
  return distance > 8.4 ? rim(distance, dx + dy, moment) : face(dx, dy, moment);
}

/**
 * By frame number, each painted once. Callers receive the kept picture itself, so they must not
 * draw on it.
 */
const pictures: Picture[] = [];

/** Null without a document. */
export function amuletPicture(frame: number): Picture | null {
  if (!page.live) return null;
  // The outline takes the outermost cells.
  const inside = Array.from({ length: SIZE - 2 }, (_, i) => i + 1);
  const cells = inside.map((row) => inside.map((column) => cell(column, row, momentOf(frame))));
  pictures[frame] ??= paintOutlined(cells, OUTLINE);
  return pictures[frame];
}
