/** The small pixel pictures of the menu screens: nine icons, and the red badge that counts what waits behind a button. */
import type { Picture } from "../core/painting";
import { copySharp, paintPixels } from "../fx/brush/pixels";
import { paintGrid } from "../hud/icons/pixel-grid";
import { G } from "../namespace";

type Ctx = CanvasRenderingContext2D;

export type IconName = ("single" | "gacha" | "missions" | "rank" | "friends") | ("shop" | "clan" | "chat" | "options");

/**
 * The letters of the pixel rows are keys into this table, and case matters: "R" and "r" are two
 * different reds. The dot has no entry, so looking it up gives undefined instead of a colour.
 */
const COLOURS: Record<string, string> = {
  D: "#17121f",
  F: "#ffffff",
  R: "#ff6a6a",
  r: "#b82a3c",
  V: "#a06cff",
  v: "#6a3cc8",
  K: "#ff9ad0",
  B: "#5ab0ff",
  b: "#2f6fd0",
  G: "#6fdc7a",
  g: "#38a05a",
  L: "#d8c4ff",
  P: "#8a3cc0",
  Y: "#ffd23c",
  w: "#fff2a0",
  W: "#fff6e0",
  O: "#c08a1c",
  S: "#a8b4cc",
  s: "#6f7c98",
  E: "#ff7a5c",
  T: "#2aa8a0",
  t: "#7fe0d4",
  d: "#1a6f70",
};

/** 1 is its body, 2 where the light falls, 3 the shade. */
// biome-ignore format: a picture is read row under row
const ORB = [
  "....DDDD....",
  "..DD2211DD..",
  ".D221YY111D.",
  ".D211YY111D.",
  "D211YYYY113D",
  "D2YYYYYYYY3D",
  "D1YYYYYYYY3D",
  "D111YYYY133D",
  ".D111YY113D.",
  ".D311YY133D.",
  "..DD3333DD..",
  "....DDDD....",
];

/**
 * The digits of ORB are swapped for palette letters, so one drawing serves two icons. With "T",
 * "t" and "d" the row "D211YYYY113D" becomes "DtTTYYYYTTdD". The three arguments have to be
 * letters: a digit put in by one replacement would be caught by the next.
 */
const orb = (body: string, light: string, shade: string): string[] =>
  ORB.map((row) => row.replaceAll("1", body).replaceAll("2", light).replaceAll("3", shade));

// biome-ignore format: a picture is read row under row
const MENU_ICONS: Record<IconName, readonly string[]> = {
  single: orb("T", "t", "d"),
  gacha: orb("V", "K", "v"),
  missions: [
    "DDDD....DDDD",
    "DRRRD..DBBBD",
    ".DRRRDDBBBD.",
    ".DrRRRBBBbD.",
    "..DrRRBBbD..",
    "...DDDDDD...",
    "..DYwwYYOD..",
    ".DYwwYYYYOD.",
    ".DYwYYYYYOD.",
    ".DYYYYYYOOD.",
    "..DYYYOOOD..",
    "...DDDDDD...",
  ],
  rank: [
    "..DDDDDDDD..",
    "DDDYwYYYODDD",
    "DYDYwYYYODOD",
    "DYDYwYYYODOD",
    "DYYYwYYYOOOD",
    ".DDYYYYYODD.",
    "...DYYYOD...",
    "....DYOD....",
    "....DYOD....",
    "..DDDYODDD..",
    "..DYYYYOOD..",
    "..DDDDDDDD..",
  ],
  friends: [
    "............",
    "....DDDD....",
    "DD..DwYD..DD",
    "DYDDYwYYDDOD",
    "DYYYYwYYYYOD",
    "DYwYYwYYYYOD",
    "DYwYYYYYYYOD",
    "DYEEYYYYEEOD",
    "DYEEYYYYEEOD",
    "DYYYYYYYYOOD",
    "DOOOOOOOOOOD",
    "DDDDDDDDDDDD",
  ],
  shop: [
    "....DDDD....",
    "...DD..DD...",
    ".DDDDDDDDDD.",
    ".DBBBBBBBbD.",
    "DBBBDDDDBBbD",
    "DBBDYwYODBbD",
    "DBBDwYYODBbD",
    "DBBDYYYODBbD",
    "DBBDYOOODBbD",
    "DBBBDDDDBbbD",
    "DBbbbbbbbbbD",
    "DDDDDDDDDDDD",
  ],
  clan: [
    "DDD.........",
    "DYODDDDDDDD.",
    "DYODBBBBBBbD",
    "DYODBBBFBBbD",
    "DYODBBFFFBbD",
    "DYODBBBFBBbD",
    "DYODBBBBBBbD",
    "DYODBBbDbBbD",
    "DYODBbD.DbbD",
    "DYODDD...DD.",
    "DYOD........",
    "DDDD........",
  ],
  chat: [
    "............",
    ".DDDDDDDDDD.",
    "DGGGGGGGGGgD",
    "DGGGGGGGGGgD",
    "DGFFGFFGFFgD",
    "DGFFGFFGFFgD",
    "DGGGGGGGGGgD",
    "DGgggggggggD",
    ".DDGGgDDDDD.",
    "..DGgD......",
    "..DgD.......",
    "..DD........",
  ],
  options: [
    "....DDDD....",
    ".DD.DSSD.DD.",
    "DSSDSSSSDSsD",
    "DSSSSSSSSssD",
    ".DSSDDDDssD.",
    "DSSD....DssD",
    "DSSD....DssD",
    ".DSSDDDDssD.",
    "DSSSSSSssssD",
    "DSsDSsssDssD",
    ".DD.DssD.DD.",
    "....DDDD....",
  ],
};

/**
 * One picture per name, whatever size is asked for, because scaling happens when the picture is
 * copied and not when it is painted.
 */
const icons = new Map<string, Picture>();

/** Nothing for a name that has no icon. */
export function drawPixelIcon(ctx: Ctx, name: IconName, x: number, y: number, size: number): void {
  // The type promises a row set for each name, but a string that gets past the type check ends
  // here without drawing anything.
  const rows = MENU_ICONS[name];
  if (!rows) return;
  let icon = icons.get(name);
  if (!icon) icons.set(name, (icon = paintGrid(rows, (letter) => COLOURS[letter])));
  copySharp(ctx, icon, x, y, size, size);
}

/** The badge's disc: how many cells each row leaves free at either end. */
const DISC = [3, 2, 1, 0, 0, 0, 0, 0, 1, 2, 3];
/**
 * Eleven cells. The number is odd, so the disc has a middle column and a middle row, and a glyph
 * three cells wide can sit exactly in the centre.
 */
const DISC_SIZE = DISC.length;
/**
 * Row 0 leaves three cells free at both ends, so columns 3 to 7 belong to the disc. For a row
 * above or below the disc DISC gives undefined, the comparison is false and the cell counts as
 * outside. The edge test in badgeCell relies on that.
 */
const inDisc = (column: number, row: number): boolean => column >= DISC[row] && column < DISC_SIZE - DISC[row];

/** Three cells wide, five high. */
const BADGE_DIGITS: Record<string, string> = {
  "0": "####.##.##.####",
  "1": ".#.##..#..#.###",
  "2": "###..#####..###",
  "3": "###..####..####",
  "4": "#.##.####..#..#",
  "5": "####..###..####",
  "6": "####..####.####",
  "7": "###..#.#..#..#.",
  "8": "####.#####.####",
  "9": "####.####..####",
  "+": "....#.###.#....",
  "!": ".#..#..#.....#.",
};

const RED = { edge: "#2a0408", light: "#ff7a7a", dark: "#a8182a", body: "#e8323e" };

/**
 * The tests run in order of priority: glyph first, then edge, then the shading by row. Only cells
 * inside the disc are passed in; paintBadge filters out the rest.
 */
function badgeCell(column: number, row: number, glyph: string): string {
  const inGlyph = column >= 4 && column < 7 && row >= 3 && row < 8;
  // The glyph string is read row by row, three cells to a row, from column 4 and row 3. Column 5
  // in row 4 is index 3 * 1 + 5 - 4 = 4, which is "#" for the "1" and so turns white.
  if (inGlyph && glyph[3 * (row - 3) + column - 4] === "#") return "#fff";
  // A cell with at least one of its four neighbours outside the disc is edge. Cell (3, 0) has
  // nothing above it, so it gets the dark outline.
  const beside = [inDisc(column - 1, row), inDisc(column + 1, row), inDisc(column, row - 1), inDisc(column, row + 1)];
  if (beside.includes(false)) return RED.edge;
  if (row < 3) return RED.light;
  return row > 7 ? RED.dark : RED.body;
}

const paintBadge = (glyph: string): Picture =>
  paintPixels(DISC_SIZE, DISC_SIZE, (column, row) =>
    inDisc(column, row) ? badgeCell(column, row, BADGE_DIGITS[glyph]) : null,
  );

/**
 * Keyed by glyph and not by count, so 10 and 500 share one picture. At most eleven are ever
 * painted: "1" to "9", "+" and "!".
 */
const badges = new Map<string, Picture>();

/**
 * Above 9 there is room for one sign only, so 10 gives "+", and so does 9.5. From 1 to 9 fractions
 * are cut off: 2.7 gives "2". Zero, negative numbers, NaN and anything below 1 fail both
 * comparisons and give "!".
 */
function badgeGlyph(count: number): string {
  if (count > 9) return "+";
  return count >= 1 ? String(Math.floor(count)) : "!";
}

/** Centred, and never still: it wants to be seen. A count that is none shows "!". */
export function drawBadge(ctx: Ctx, x: number, y: number, count: number, frame: number): void {
  const glyph = badgeGlyph(count);
  let badge = badges.get(glyph);
  if (!badge) badges.set(glyph, (badge = paintBadge(glyph)));
  // Rounding moves the badge in whole steps of -1, 0 or 1, which keeps its cells aligned while it
  // bobs.
  const top = y + Math.round(Math.sin(frame / 11));
  // The opacity swings between 0.10 and 0.34. Its divisor differs from that of the bobbing, so the
  // two movements drift apart instead of repeating together.
  G.HUD.glow(ctx, x, top, 18, RED.body, 0.22 + 0.12 * Math.sin(frame / 8));
  // Each cell is drawn two units wide, 22 by 22 in all. Stepping back by DISC_SIZE, which is half
  // of that, puts the centre on x and top.
  copySharp(ctx, badge, x - DISC_SIZE, top - DISC_SIZE, 2 * DISC_SIZE, 2 * DISC_SIZE);
}
