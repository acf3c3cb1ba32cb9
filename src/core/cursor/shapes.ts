/** The pointers' pictures, as grids of palette letters with the cell that points. */

export type CursorKind = "arrow" | "hand" | "aim" | "no";

/** A palette letter, or nothing. */
type Cell = string;
type Grid = Cell[][];

export interface CursorShape {
  px: Grid;
  hx: number;
  hy: number;
}

export const PAL: Readonly<Record<string, string>> = {
  o: "#283050",
  w: "#ffffff",
  s: "#a8b0d8",
  r: "#e03030",
  k: "#101018",
  g: "#f4f4f8",
  h: "#b8b8c8",
  c: "#e8343c",
};

const ARROW = `
o...........
oo..........
owo.........
owwo........
owwwo.......
owwwwo......
owwwwwo.....
owwwwwwo....
owwwwwwwo...
owwwwwwwwo..
oooowwoooo..
...oowwo....
....owwo....
....oowwo...
.....owwo...
.....oooo...`;

const HAND = `
....kk........
...kghk.......
...kghk.......
...kghk.......
...kghkkk.....
...kghkghkkk..
kk.kghkghkghk.
kgkkghkghkghk.
kggkggggggghk.
.kggggggggghk.
.kggggggggghk.
..kgggggggghk.
..kggggggghk..
..kcccccccck..
..kcccccccck..
..kkkkkkkkkk..`;

const read = (picture: string): Grid =>
  picture
    .trim()
    .split("\n")
    .map((row) => [...row].map((cell) => (cell === "." ? "" : cell)));

const square = (size: number): Grid => Array.from({ length: size }, () => Array(size).fill(""));

/** The fill's last cell before the outline lies in the shade. */
const shaded = (grid: Grid): Grid =>
  grid.map((row) => row.map((cell, x) => (cell === "w" && row[x + 1] === "o" ? "s" : cell)));

/** An outline around whatever is filled, corners included. */
function outlined(grid: Grid): Grid {
  const touches = (x: number, y: number) =>
    [-1, 0, 1].some((dy) => [-1, 0, 1].some((dx) => Boolean(grid[y + dy]?.[x + dx])));
  return grid.map((row, y) => row.map((cell, x) => cell || (touches(x, y) ? "o" : "")));
}

/** A ring with four gaps, a tick in each of them, and a dot. */
function crosshair(): Grid {
  const grid = square(15);
  const middle = 7;
  for (let y = 0; y < 15; y++) {
    for (let x = 0; x < 15; x++) {
      const far = Math.hypot(x - middle, y - middle);
      const inGap = Math.abs(x - middle) <= 1 || Math.abs(y - middle) <= 1;
      if (far > 4.7 && far <= 6.2 && !inGap) grid[y][x] = "w";
    }
  }
  for (const at of [1, 2, 3, 11, 12, 13]) grid[at][middle] = grid[middle][at] = "w";
  grid[middle][middle] = "w";
  return outlined(grid);
}

/** The arrow with a barred ring over its lower right. */
function refusal(arrow: Grid): Grid {
  const grid = square(18).map((row, y) => row.map((_, x) => arrow[y]?.[x] ?? ""));
  for (let y = 7; y <= 17; y++) {
    for (let x = 7; x <= 17; x++) {
      const far = Math.hypot(x - 12.5, y - 12.5);
      if (far > 5.4) continue;
      const red = far > 3 || Math.abs(x - y) < 1.2;
      grid[y][x] = far > 4.3 ? "o" : red ? "r" : "w";
    }
  }
  return grid;
}

const arrow = shaded(read(ARROW));

export const SHAPES: Readonly<Record<CursorKind, CursorShape>> = {
  arrow: { px: arrow, hx: 0, hy: 0 },
  hand: { px: read(HAND), hx: 4, hy: 0 },
  aim: { px: crosshair(), hx: 7, hy: 7 },
  no: { px: refusal(arrow), hx: 0, hy: 0 },
};
