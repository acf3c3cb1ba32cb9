/**
 * The orbs in which creatures come out of the machine: turned, flashing and breaking open, always in whole pixels. Until
 * its picture is there, a plainer orb in the same colours stands in.
 */
import { canRead } from "../../core/canvas";
import { type Picture, painted, silhouette } from "../../core/painting";
import { paintGrid } from "../../hud/icons/pixel-grid";
import { G } from "../../namespace";
import { readBack } from "../../sprites/read-back";
import type { OrbLook } from "./results";

type Ctx = CanvasRenderingContext2D;

interface Look {
  picture: string;
  main: string;
  shade: string;
  /** While it charges. */
  glow: string;
}

const LOOKS: Record<OrbLook, Look> = {
  0: { picture: "ball/mirl", main: "#2aa8a0", shade: "#14706e", glow: "#6ff0e0" },
  1: { picture: "ball/cobalto", main: "#3a7ae8", shade: "#2448a0", glow: "#5ab0ff" },
  2: { picture: "ball/corona", main: "#4a4458", shade: "#2a2434", glow: "#ffd23c" },
  3: { picture: "ball/amatista", main: "#9050e0", shade: "#5a2a9c", glow: "#b070ff" },
  shiny: { picture: "ball/granate", main: "#c83048", shade: "#7c1830", glow: "#ff7a98" },
};

export const orbGlow = (look: OrbLook): string => LOOKS[look].glow;

/** Asks for all pictures; the machine shows the first long before the others are needed. */
export function loadOrbs(): void {
  for (const { picture } of Object.values(LOOKS)) G.Pix.itemImg(picture);
}

interface Bitmap {
  surface: Picture;
  /** The middle of what is painted, and its longer side. */
  cx: number;
  cy: number;
  size: number;
}

const VISIBLE = 40;
const STAR = ["...WW...", "...WW...", "..WWWW..", "WWWWWWWW", "WWWWWWWW", "..WWWW..", "...WW...", "...WW..."];

/**
 * Cells are tested at their centres, and the first test that holds wins; the star comes before rim
 * and shading, which keeps it whole.
 */
function paintStandIn({ main, shade }: Look, star: string): Bitmap {
  const side = 24;
  const middle = side / 2;
  const rows = Array.from({ length: side }, (_, row) =>
    Array.from({ length: side }, (_, column) => {
      const [x, y] = [column + 0.5 - middle, row + 0.5 - middle];
      const reach = Math.hypot(x, y);
      if (reach > 11.5) return ".";
      if (STAR[row - 8]?.[column - 8] === "W") return "W";
      if (reach > 10.3) return "O";
      // Light up to the left, shade down to the right: row 16, column 16 gives 4.5 + 4.5 = 9,
      // above 7, so D.
      return Math.hypot(x + 4, y + 5) < 2.4 ? "L" : x + y > 7 ? "D" : "M";
    }).join(""),
  );
  const colours: Record<string, string> = { W: star, O: "#1a1a22", L: "#ffffff", D: shade, M: main };
  return { surface: paintGrid(rows, (letter) => colours[letter]), cx: middle, cy: middle, size: 23 };
}

/** What an orb's picture leaves clear on every side. */
const MARGIN = 1;

function measure(surface: Picture): Bitmap {
  const { width, height } = surface;
  // Without reading, the picture is taken to fill a square surface up to its margin: 26 wide gives
  // a size of 24.
  if (!canRead()) return { surface, cx: width / 2, cy: height / 2, size: width - 2 * MARGIN };
  const { data } = readBack(surface, 0, 0, width, height);
  const seen = Array.from({ length: width * height }, (_, i) => i).filter((i) => data[4 * i + 3] > VISIBLE);
  // Math.min of no columns would be Infinity, so an empty picture counts with its whole surface.
  if (!seen.length) return { surface, cx: width / 2, cy: height / 2, size: Math.max(width, height) };
  const columns = seen.map((i) => i % width);
  const [left, right] = [Math.min(...columns), Math.max(...columns) + 1];
  // seen runs row by row, so its first and last entries give top and bottom without a search. The
  // + 1 makes the end exclusive: rows 1 to 22 give a height of 22 and a middle of 12.
  const [top, bottom] = [Math.floor(seen[0] / width), Math.floor(seen[seen.length - 1] / width) + 1];
  return { surface, cx: (left + right) / 2, cy: (top + bottom) / 2, size: Math.max(right - left, bottom - top) };
}

const bitmaps = new Map<string, Bitmap>();

/**
 * make runs only for a new key, and later callers share the same Bitmap: the key must name all
 * that changes its pixels, and nobody may alter the result.
 */
function kept(key: string, make: () => Bitmap): Bitmap {
  let bitmap = bitmaps.get(key);
  if (!bitmap) bitmaps.set(key, (bitmap = make()));
  return bitmap;
}

const whitened = (bitmap: Bitmap): Bitmap => ({ ...bitmap, surface: silhouette(bitmap.surface, "#fff") });

/** Pixel by pixel: smooth turning would blur it, and the browser's own tears its outline. */
function turned({ surface, cx, cy, size }: Bitmap, angle: number): Bitmap {
  // A square turned by 45 degrees needs about 1.42 times its side; a size of 22 gets 35.
  const side = Math.ceil(1.5 * size) + 2;
  const from = readBack(surface, 0, 0, surface.width, surface.height);
  const to = new ImageData(side, side);
  const source = new Uint32Array(from.data.buffer);
  const target = new Uint32Array(to.data.buffer);
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
  for (let i = 0; i < target.length; i++) {
    const [dx, dy] = [(i % side) + 0.5 - side / 2, Math.floor(i / side) + 0.5 - side / 2];
    // Each target pixel looks up the source pixel it shows; the other way round, rounding would
    // leave holes. What falls outside the source stays transparent.
    const x = Math.floor(cx + dx * cos + dy * sin);
    const y = Math.floor(cy - dx * sin + dy * cos);
    if (x >= 0 && y >= 0 && x < from.width && y < from.height) target[i] = source[y * from.width + x];
  }
  // size stays that of the orb, not of the larger surface, or drawBall would change its scale as
  // the orb turns.
  return { surface: painted(side, side, (ctx) => ctx.putImageData(to, 0, 0)), cx: side / 2, cy: side / 2, size };
}

const TURN_STEP = 0.07;

function bitmapOf(look: OrbLook, star: string, turn: number, white: boolean): Bitmap {
  const picture = G.Pix.itemImg(LOOKS[look].picture);
  const name = picture ? `${look}` : `${look}.${star}`;
  // Rounding lets nearby angles share one stored bitmap: 0.1 / 0.07 is 1.43, so step 1, drawn at
  // 0.07. Step 0 is the upright orb itself.
  const steps = canRead() ? Math.round(turn / TURN_STEP) : 0; // turning reads it
  const upright = () => kept(name, () => (picture ? measure(picture) : paintStandIn(LOOKS[look], star)));
  const plain = () => (steps ? kept(`${name}@${steps}`, () => turned(upright(), steps * TURN_STEP)) : upright());
  return white ? kept(`${name}@${steps}.white`, () => whitened(plain())) : plain();
}

export interface OrbPose {
  look?: OrbLook;
  turn?: number;
  glow?: string;
  glowAlpha?: number;
  /** From closed, 0, to its halves flying apart. */
  open?: number;
  /** How white it is. */
  flash?: number;
}

/**
 * The band of rows between from and to is placed by its distance from cy, so a half lands where it
 * lies in the whole orb.
 */
function blit(ctx: Ctx, { surface, cx, cy }: Bitmap, scale: number, from = 0, to = surface.height): void {
  const { width } = surface;
  ctx.drawImage(
    surface,
    0,
    from,
    width,
    to - from,
    -cx * scale,
    (from - cy) * scale,
    width * scale,
    (to - from) * scale,
  );
}

/** Each half turns about the orb's middle while it leaves. */
function blitHalves(ctx: Ctx, bitmap: Bitmap, scale: number, way: number, open: number): void {
  const seam = Math.round(bitmap.cy);
  ctx.save();
  ctx.translate(0, -way);
  ctx.rotate(-0.9 * open);
  blit(ctx, bitmap, scale, 0, seam);
  ctx.restore();
  ctx.save();
  // The lower half travels less: at a radius of 20 and open 0.5, way is 14, so 14 up and 8.4 down.
  ctx.translate(0, 0.6 * way);
  ctx.rotate(0.5 * open);
  blit(ctx, bitmap, scale, seam);
  ctx.restore();
}

const STAR_LIGHT = "#fff4d0";

export function drawBall(ctx: Ctx, x: number, y: number, radius: number, pose: OrbPose = {}): void {
  const { look = 0, turn = 0, glow, glowAlpha = 0, open = 0, flash = 0 } = pose;
  if (glow && glowAlpha > 0) G.FX.glow(ctx, x, y, 3.2 * radius, glow, 0.55 * glowAlpha);
  const star = glow && glowAlpha > 0.25 ? glow : STAR_LIGHT;
  const bitmap = bitmapOf(look, star, turn, false);
  // Whole scales keep the pixels even, so the radius is only approached: 48 wanted over a size of
  // 22 is 2.18, drawn at 2.
  const scale = Math.max(1, Math.round((2 * radius) / bitmap.size));
  ctx.save();
  ctx.imageSmoothingEnabled = false;
  ctx.translate(Math.round(x), Math.round(y));
  if (open < 0.02) blit(ctx, bitmap, scale);
  else blitHalves(ctx, bitmap, scale, open * radius * 1.4, open);
  if (flash > 0) {
    // Multiplied, so that an orb already drawn faintly by the caller flashes just as faintly.
    ctx.globalAlpha *= 0.9 * flash;
    blit(ctx, bitmapOf(look, star, turn, true), scale);
  }
  ctx.restore();
}
