/** The catalogue's grid: where its cells lie, and which of its rows show. */
import { clickedOn, type Game, type Rect } from "../../game/game";
import { G } from "../../namespace";

export const COLUMNS = 9;
export const ROWS = 8;
export const PITCH = 51;
const SIDE = 47;
const ORIGIN = { x: 157, y: 86 };

export const GRID_PANEL: Rect = { x: 151, y: 80, w: 475, h: 416 };
const WHEEL: Rect = { ...ORIGIN, w: 475, h: 404 };
export const BAR: Rect = { x: 616, y: 86, w: 6, h: 404 };
/** How far a hand may miss the bar. */
const BAR_MISS = 4;

export const grid = {
  /** The first row that shows. */
  first: 0,
  /** The same as it is drawn: it follows in a few steps. */
  drawn: 0,
  /** The bar is held. */
  held: false,
};

const GLIDE = 0.4;

export const lastFirst = (cells: number): number => Math.max(0, Math.ceil(cells / COLUMNS) - ROWS);

function cellAt(index: number, first: number): Rect {
  const row = Math.floor(index / COLUMNS) - first;
  return { x: ORIGIN.x + (index % COLUMNS) * PITCH, y: ORIGIN.y + PITCH * row, w: SIDE, h: SIDE };
}

export const cellRect = (index: number): Rect => cellAt(index, grid.first);
/** Where it is on its way to that place. */
export const drawnCell = (index: number): Rect => cellAt(index, grid.drawn);

/** Of so many cells, those in the rows from `first` on. */
export function cellsFrom(first: number, cells: number, rows = ROWS): number[] {
  const start = Math.max(0, first) * COLUMNS;
  return Array.from({ length: Math.max(0, Math.min(cells - start, rows * COLUMNS)) }, (_, i) => start + i);
}

/** Scrolls no further than needed. */
export function showCell(index: number): void {
  const row = Math.floor(index / COLUMNS);
  if (row < grid.first) grid.first = row;
  else if (row >= grid.first + ROWS) grid.first = row - ROWS + 1;
}

/** A fresh list begins at its top, unless the cell lies further down. */
export function startAt(index: number): void {
  grid.first = 0;
  showCell(index);
  grid.drawn = grid.first;
}

export function stepScrolling(game: Game, cells: number): void {
  const { M, Input } = G;
  const { mouse } = Input;
  const last = lastFirst(cells);
  if (mouse.wheel && game.mouseIn(WHEEL)) grid.first += mouse.wheel;
  if (last && clickedOn(game, { ...BAR, x: BAR.x - BAR_MISS, w: BAR.w + 2 * BAR_MISS })) grid.held = mouse.down = true;
  if (grid.held) grid.first = Math.round(M.clamp((mouse.y - BAR.y) / BAR.h, 0, 1) * last);
  if (!mouse.down) grid.held = false;
  grid.first = M.clamp(grid.first, 0, last);
  glide();
}

function glide(): void {
  const way = grid.first - grid.drawn;
  if (G.Settings.reduceMotion || Math.abs(way) < 0.02) grid.drawn = grid.first;
  else grid.drawn = G.M.clamp(grid.drawn + GLIDE * way, grid.first - 1, grid.first + 1); // far jumps end like near ones
}
