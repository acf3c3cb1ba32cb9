/** How a room looks on the map: the colours of its cell, and the sign of what it is for. */
import type { Picture } from "../../core/painting";
import { faded } from "../../fx/brush/faded";
import { extend, G } from "../../namespace";
import type { RoomType } from "../../world/floors/plan";
import type { Ctx, Hud } from "../hud";
import { paintOutlined } from "../icons/pixel-grid";
import { roundRect } from "../kit/paths";

/**
 * Supplies what a map cell looks like: colours by room type, a rounded edge and a small sign
 * painted from rows of letters. Signs are painted at the first request and kept for later ones,
 * then scaled to the cell. The map takes the colours, corner and edge separately, since it chooses
 * between seen and visited itself, while minimapTile puts the visited look together in one call.
 */
export interface MapCells {
  /** The sign of a room's type in a cell of that size; ordinary rooms have none. */
  minimapIcon(ctx: Ctx, type: RoomType, x: number, y: number, size: number, lit: boolean): void;
  /** A cell by itself, for the help screens. */
  minimapTile(ctx: Ctx, type: RoomType, x: number, y: number, size: number): void;
}

declare module "../hud" {
  interface Hud extends MapCells {}
}

/**
 * Two pairs of fill and edge: visited goes with edge, seen with seenEdge, for a room that is known
 * but not yet entered.
 */
export interface CellColours {
  seen: string;
  visited: string;
  edge: string;
  seenEdge: string;
}

const colours = (seen: string, visited: string, edge: string, seenEdge: string): CellColours => ({
  seen,
  visited,
  edge,
  seenEdge,
});

const PLAIN = colours("#343a52", "#a3a9c4", "#d8dcf0", "#4a5070");

const COLOURS: Partial<Record<RoomType, CellColours>> = {
  start: colours("#41546e", "#c8e2ff", "#ffffff", "#6a86a8"),
  boss: colours("#6a1824", "#d0303f", "#ff6a6a", "#e03a4a"),
  treasure: colours("#7a5a10", "#f2b81c", "#ffe27a", "#c8960c"),
  shop: colours("#145a76", "#33b0e0", "#9ae0ff", "#2a8ab0"),
  heal: colours("#7a2644", "#ff6c92", "#ffc0d0", "#c04a70"),
  secret: colours("#44286e", "#a272ea", "#d8baff", "#7a52b8"),
};

/**
 * A letter that is not listed here, such as the dash, becomes an empty point of the picture.
 */
const INK: Record<string, string> = {
  w: "#ffffff",
  k: "#1a1426",
  y: "#ffd23c",
  o: "#e8901e",
  r: "#ff4a5a",
  t: "#2aa8a0",
};
const OUTLINE = "#1a1426";

// biome-ignore format: a picture is read row under row
const SIGNS: Partial<Record<RoomType, readonly string[]>> = {
  boss: [
    "-wwwww-",
    "wwwwwww",
    "wkkwkkw",
    "wkkwkkw",
    "wwwwwww",
    "-wkwkw-",
    "-wwwww-",
  ],
  treasure: [
    "yyyyyyy",
    "yyyyyyy",
    "ooowooo",
    "ooowooo",
    "ooooooo",
    "ooooooo",
    "-------",
  ],
  shop: [
    "--yyy--",
    "-yyyyy-",
    "yyoooyy",
    "yyoooyy",
    "yyoooyy",
    "-yyyyy-",
    "--yyy--",
  ],
  heal: [
    "-rr-rr-",
    "rrrrrrr",
    "rwrrrrr",
    "rrrrrrr",
    "-rrrrr-",
    "--rrr--",
    "---r---",
  ],
  secret: [
    "-wwww--",
    "ww--ww-",
    "----ww-",
    "---ww--",
    "--ww---",
    "-------",
    "--ww---",
  ],
  start: [
    "--ttt--",
    "-ttytt-",
    "ttyyytt",
    "tyyyyyt",
    "ttyyytt",
    "-ttytt-",
    "--ttt--",
  ],
};

/**
 * null records that a type has no sign, so that the search is not repeated; undefined means that
 * nobody has asked yet.
 */
const pictures = new Map<RoomType, Picture | null>();

function signOf(type: RoomType): Picture | null {
  let picture = pictures.get(type);
  if (picture === undefined) {
    const rows = SIGNS[type]?.map((letters) => [...letters].map((letter) => INK[letter] ?? null));
    picture = rows ? paintOutlined(rows, OUTLINE) : null;
    pictures.set(type, picture);
  }
  return picture;
}

export const coloursOf = (type: RoomType): CellColours => COLOURS[type] ?? PLAIN;

/**
 * A quarter of the side, but at least 2: a cell of 17 gets 4.25, one of 6 gets 2.
 */
export const cornerOf = (size: number): number => Math.max(2, size / 4);

/** The line around a cell, half a unit outside it: so it fills whole pixels. */
export function edgeCell(ctx: Ctx, type: RoomType, x: number, y: number, size: number, colour: string): void {
  // The radius grows by the same half unit as the outline, which keeps the curve parallel to the
  // cell's own corner.
  roundRect(ctx, x - 0.5, y - 0.5, size + 1, size + 1, cornerOf(size) + 0.5);
  // Line width, stroke colour and path stay set afterwards, so a caller that needs its own must
  // save them, as minimapTile does.
  ctx.lineWidth = type === "boss" ? 1.5 : 1;
  ctx.strokeStyle = colour;
  ctx.stroke();
}

export function setupMapCells(): void {
  extend<Hud, MapCells>(G.HUD, {
    minimapIcon(ctx, type, x, y, size, lit) {
      const picture = signOf(type);
      if (!picture) return;
      const wanted = Math.round(0.86 * size);
      // A sign is 7 points wide and counts as 9 with its outline. From 18 units on, it takes a
      // whole multiple so that its points stay even: size 24 wants 21 and gets 18. Below that,
      // rounding down would leave 9 or nothing, so it is stretched instead: size 17 gets 15.
      const scale = wanted >= 18 ? Math.floor(wanted / 9) : wanted / 9;
      const side = Math.round(9 * scale);
      const smoothing = ctx.imageSmoothingEnabled;
      // Keeps the points sharp when enlarged. Put back by hand below, as there is no save around
      // it.
      ctx.imageSmoothingEnabled = false;
      faded(ctx, lit ? 1 : 0.8, () =>
        ctx.drawImage(picture, Math.round(x - side / 2), Math.round(y - side / 2), side, side),
      );
      ctx.imageSmoothingEnabled = smoothing;
    },

    minimapTile(ctx, type, x, y, size) {
      const { visited, edge } = coloursOf(type);
      ctx.save();
      roundRect(ctx, x - size / 2, y - size / 2, size, size, cornerOf(size));
      ctx.fillStyle = visited;
      ctx.fill();
      // The edge is placed by the cell's upper left corner, the sign by its centre; x and y here
      // are the centre.
      edgeCell(ctx, type, x - size / 2, y - size / 2, size, edge);
      G.HUD.minimapIcon(ctx, type, x, y, size, true);
      ctx.restore();
    },
  });
}
