/** The small pixel flames on whoever burns: painted cell by cell from a rule, once for each size, phase and variant. */
import type { Picture } from "../../core/painting";
import { copyPixels, paintPixels } from "../brush/pixels";

type Ctx = CanvasRenderingContext2D;

/** Nothing, the outline, and from the rim to the core. */
export type FlameTones = readonly [clear: "", outline: string, rim: string, outer: string, inner: string, core: string];

const TONES: FlameTones = ["", "#5a1208", "#d8301a", "#ff7a1a", "#ffd23c", "#fff6c8"];
export const BLUE_FLAME: FlameTones = ["", "#0c2258", "#2a5ad8", "#4aa0ff", "#a8e0ff", "#f4fdff"];
const OUTLINE = 1;
const PHASES = 8;
const VARIANTS = 4;
const MOST_KEPT = 600;

const kept = new Map<string, Picture>();

/** The tones of a flame's cells, row by row from the top; 0 is clear. */
function flameCells(w: number, h: number, phase: number, variant: number): number[] {
  const cells = new Array<number>(w * h).fill(0);
  const turn = (2 * Math.PI * phase) / PHASES + 1.9 * variant;
  const tall = 0.84 + 0.16 * Math.sin(turn + variant);
  let tipRow = h;
  let tipColumn = 0;
  for (let row = 0; row < h; row++) {
    const up = (h - 1 - row) / (h - 3) / tall;
    if (up > 1) continue;
    const half = (w / 2) * (1 - up) ** 0.6 * Math.min(1, 0.62 + 2.4 * up);
    const sway = Math.sin(3.4 * up - turn) * 0.16 + Math.sin(7.5 * up + 2 * turn) * 0.05;
    const centre = w / 2 + sway * up * w;
    for (let column = 0; column < w; column++) {
      const out = Math.abs(column + 0.5 - centre) / Math.max(0.35, half);
      if (out > 1) continue;
      const tone = out < 0.34 && up < 0.55 ? 5 : out < 0.62 && up < 0.72 ? 4 : out < 0.86 && up < 0.9 ? 3 : 2;
      cells[row * w + column] = up > 0.84 ? 2 : tone;
      if (tipRow < h) continue;
      tipRow = row;
      tipColumn = column;
    }
  }
  addSpark(cells, w, tipRow, tipColumn, turn);
  return outlined(cells, w, h);
}

/** Now and then a spark leaps off the tip. */
function addSpark(cells: number[], w: number, tipRow: number, tipColumn: number, turn: number): void {
  const leap = Math.sin(1.5 * turn);
  if (leap <= 0.3 || tipRow < 2) return;
  const column = Math.min(w - 1, Math.max(0, Math.round(tipColumn + 1.2 * Math.sin(turn))));
  const row = Math.max(0, tipRow - 2 - Math.round(2 * (leap - 0.3)));
  cells[row * w + column] = 3;
  if (row + 1 < tipRow) cells[(row + 1) * w + column] = 2;
}

/** The flame stands on its bottom row, which stays open. */
function outlined(cells: readonly number[], w: number, h: number): number[] {
  const filled = (column: number, row: number): boolean =>
    column >= 0 && column < w && row >= 0 && row < h && cells[row * w + column] > 0;
  return cells.map((tone, i) => {
    const column = i % w;
    const row = Math.floor(i / w);
    if (tone || row === h - 1) return tone;
    const beside =
      filled(column - 1, row) || filled(column + 1, row) || filled(column, row - 1) || filled(column, row + 1);
    return beside ? OUTLINE : 0;
  });
}

function paintFlame(w: number, h: number, phase: number, variant: number, tones: FlameTones): Picture {
  const cells = flameCells(w, h, phase, variant);
  return paintPixels(w, h, (column, row) => tones[cells[row * w + column]]);
}

/** A flame of w × h cells standing on (x, y); a new picture comes every `period` steps. */
export function drawFlame(
  ctx: Ctx,
  x: number,
  y: number,
  w: number,
  h: number,
  cell: number,
  t: number,
  seed: number,
  period: number,
  tones = TONES,
): void {
  const phase = Math.floor(t / period + 3 * seed) % PHASES;
  const key = `${w}|${h}|${phase}|${seed % VARIANTS}|${tones[1]}`;
  let flame = kept.get(key);
  if (!flame) {
    if (kept.size > MOST_KEPT) kept.clear();
    flame = paintFlame(w, h, phase, seed % VARIANTS, tones);
    kept.set(key, flame);
  }
  copyPixels(ctx, flame, x - (w * cell) / 2, y - h * cell, cell);
}
