/**
 * Doors in the style of the room they lead to: an arch of stones, the opening behind it, the leaves, and the emblem on
 * the keystone. Every pixel follows from a rule about its place, so that all styles share one shape.
 */
import type { Picture } from "../../core/painting";
import type { RoomType } from "../../world/floors/plan";
import { paintPixels } from "../brush/pixels";

/**
 * A new style needs an entry in both `DOOR_PAL` and `DOOR_EMBLEMS`; `styled` then recognises it by
 * its palette key.
 */
export type DoorStyle = "normal" | "boss" | "treasure" | "shop" | "heal" | "angel" | "devil";

/** Each drawn at twice its size. The right leaf is the left one mirrored. */
export interface DoorSprites {
  frame: Picture;
  hole: Picture;
  leaf: Picture;
  emblem: Picture;
}

interface DoorPalette {
  base: string;
  light: string;
  dark: string;
  out: string;
  mortar: string;
  /** Three shades of wood. */
  leaf: readonly [string, string, string];
  band: string;
  stud: string;
  hole: string;
  /**
   * Light on the threshold: the lowest rows of the opening, breaking up into `hole` just above.
   */
  glow: string;
  /** The arch bites. */
  teeth?: string;
  planks?: boolean;
}

const DOOR_PAL: Record<DoorStyle, DoorPalette> = {
  normal: {
    base: "#6a6878",
    light: "#8e8c9e",
    dark: "#3e3c48",
    out: "#1c1a24",
    mortar: "#4a4856",
    leaf: ["#7a5232", "#5e3c22", "#9a6c42"],
    band: "#4a4a56",
    stud: "#b8b8c8",
    hole: "#26242e",
    glow: "#3a3644",
  },
  boss: {
    base: "#8a2a2a",
    light: "#b84444",
    dark: "#4a1010",
    out: "#1c0606",
    mortar: "#5c1616",
    leaf: ["#3a2a30", "#2a1e24", "#4e3a42"],
    band: "#7a1414",
    stud: "#ff6a5a",
    hole: "#2a0808",
    glow: "#6a1010",
    teeth: "#f0e6d0",
  },
  treasure: {
    base: "#b08a2c",
    light: "#ffd84a",
    dark: "#6a4e10",
    out: "#2a1c04",
    mortar: "#8a6a1c",
    leaf: ["#8a5a20", "#6a4212", "#ad7a34"],
    band: "#ffd23c",
    stud: "#fff2a0",
    hole: "#2a1e06",
    glow: "#6a5014",
  },
  shop: {
    base: "#7a5634",
    light: "#a87a4c",
    dark: "#462e18",
    out: "#1e1208",
    mortar: "#5a3e22",
    leaf: ["#8a6a44", "#6a4e30", "#a8865a"],
    band: "#3e2a16",
    stud: "#e8c070",
    hole: "#22160a",
    glow: "#5a3a14",
    planks: true,
  },
  heal: {
    base: "#9a5a78",
    light: "#d08aac",
    dark: "#5a2a40",
    out: "#22101a",
    mortar: "#7a4060",
    leaf: ["#e0a0c0", "#b87898", "#f4c4da"],
    band: "#7a4060",
    stud: "#ffffff",
    hole: "#2a1220",
    glow: "#7a2a50",
  },
  angel: {
    base: "#e8e4dc",
    light: "#ffffff",
    dark: "#a8a094",
    out: "#3a3428",
    mortar: "#c8c0b0",
    leaf: ["#f4f0e6", "#d8d0c0", "#ffffff"],
    band: "#ffd23c",
    stud: "#ffd23c",
    hole: "#3a3428",
    glow: "#ffe9a0",
  },
  devil: {
    base: "#3a1a2a",
    light: "#5a2a40",
    dark: "#1a0810",
    out: "#0a0206",
    mortar: "#2a0e1a",
    leaf: ["#2a1420", "#1a0a12", "#3e2030"],
    band: "#8a1030",
    stud: "#ff3050",
    hole: "#140208",
    glow: "#5a0820",
  },
};

interface Emblem {
  /**
   * Five rows of five letters, each looked up in `colors`. A dot has no entry there, so the lookup
   * answers undefined.
   */
  rows: readonly string[];
  colors: Record<string, string>;
}

const DOOR_EMBLEMS: Record<DoorStyle, Emblem> = {
  normal: { rows: [".ttt.", "ttgtt", "tgggt", "ttgtt", ".ttt."], colors: { t: "#2aa8a0", g: "#ffd23c" } },
  treasure: {
    rows: ["..w..", ".wyy.", "wyyyo", ".yyo.", "..o.."],
    colors: { w: "#ffffff", y: "#7ad8ff", o: "#2a8ab0" },
  },
  shop: { rows: [".yyy.", "yoyoy", "yyoyy", "yoyoy", ".yyy."], colors: { y: "#ffd23c", o: "#b08a20" } },
  heal: { rows: ["rr.rr", "rwrrr", "rrrrr", ".rrr.", "..r.."], colors: { r: "#ff5a8a", w: "#ffffff" } },
  angel: { rows: ["..y..", ".yyy.", "yyyyy", ".yyy.", ".y.y."], colors: { y: "#ffd23c" } },
  boss: { rows: [".www.", "wwwww", "wrwrw", ".www.", ".w.w."], colors: { w: "#f0e6d0", r: "#ff3020" } },
  devil: { rows: ["r...r", "rr.rr", ".rrr.", ".rkr.", "..r.."], colors: { r: "#ff3050", k: "#1a0810" } },
};

/** The arch springs from here; the sill lies at 1.5. */
const SPRING = -14;

/**
 * x counts from the door's middle and y grows downward. Below the spring the shape has straight
 * sides; above it, it is a half circle around (0, -14). The point (0, -30) is 16 from there,
 * inside the outer arch of 19 but outside the inner one of 12, so it belongs to the stones.
 */
const insideArch = (x: number, y: number, half: number): boolean =>
  y <= 1.5 && Math.abs(x) <= half && (y >= SPRING || Math.hypot(x, y - SPRING) <= half);
const outer = (x: number, y: number): boolean => insideArch(x, y, 19);
const inner = (x: number, y: number): boolean => insideArch(x, y, 12);

/**
 * The angle around the arch's centre, counted in wedges of the given width. Above the spring it is
 * negative, from -π at the left to 0 at the right.
 */
const sector = (x: number, y: number, width: number): number => Math.atan2(y - SPRING, x) / width;
/**
 * True for one whole unit in each `step`. Negative values work too, since a remainder of -0 also
 * equals 0.
 */
const every = (value: number, step: number): boolean => Math.floor(value) % step === 0;

function keystone(x: number, y: number, { out, light, base }: DoorPalette): string | null {
  const column = Math.floor(x + 2.5);
  // Rows count down from y = -33.5. At y = -30.5 the row is 3, past the light upper part and into
  // the base colour.
  const row = Math.floor(y + 33.5);
  if (column < -1 || column > 5 || row < 0 || row > 7 || Math.abs(x) > 3.5) return null;
  if (row === 0 || row === 7 || Math.abs(x) > 3) return out;
  return row < 3 ? light : base;
}

/** A collar of teeth, about a pixel wide, around the opening. */
function hasTooth(x: number, y: number): boolean {
  // Shrinks the point towards the opening and asks whether it then falls inside. At a side, x =
  // 13.5 becomes 11.88 and passes, while 14.5 becomes 12.76 and does not. As 12.5 is already
  // outline by then, the collar is one pixel wide there.
  if (y >= 0 || !inner(0.88 * x, 0.95 * y + 1)) return false;
  // Around the curve every other wedge of 20 degrees is a tooth; down the sides it is one row in
  // three.
  return y < SPRING ? every(sector(x, y, Math.PI / 9), 2) : every(-y, 3) && Math.abs(x) > 10.5;
}

function isJoint(x: number, y: number, planks = false): boolean {
  const side = Math.abs(x);
  if (planks) return y < SPRING ? every(sector(x, y, Math.PI / 12), 2) : every(side, 3);
  if (y < SPRING) {
    // Seven stones make up the half circle. A joint is whatever lies within 0.09 of a stone's
    // width from a whole number.
    const stone = sector(x, y, Math.PI / 7);
    return Math.abs(stone - Math.round(stone)) < 0.09;
  }
  // Below the spring the courses are 5 high and begin with a row of mortar: y = -13.5 gives a
  // height of 0.5 and is a joint, as is y = -8.5 with 5.5.
  const height = y - SPRING;
  const shift = Math.floor(height / 5) % 2 ? 3.5 : 0.5;
  return height % 5 < 1 || (side > 13 && (side - 12 - shift) % 7 < 1);
}

function frameColor(x: number, y: number, pal: DoorPalette): string | null {
  if (!outer(x, y) || inner(x, y)) return null;
  // The tests run from strongest to weakest: outline, keystone, teeth, joints, then shading.
  // Nothing checks the pixel below, so the feet of the arch get no outline at the sill.
  const rim = !outer(x - 1, y) || !outer(x + 1, y) || !outer(x, y - 1);
  if (rim || inner(x - 1, y) || inner(x + 1, y) || inner(x, y + 1)) return pal.out;
  const key = keystone(x, y, pal);
  if (key) return key;
  if (pal.teeth && hasTooth(x, y)) return pal.teeth;
  if (isJoint(x, y, pal.planks)) return pal.mortar;
  // Light falls from the upper left, so stone near that outer edge is bright and stone beside the
  // opening is dark.
  if (!outer(x - 2, y - 2)) return pal.light;
  return inner(x + 2, y + 2) || inner(x - 1, y + 2) ? pal.dark : pal.base;
}

function holeColor(x: number, y: number, { hole, glow }: DoorPalette): string | null {
  if (!inner(x, y)) return null;
  if (y > -1) return glow;
  // Between the glowing threshold and the dark, one column in four is already dark.
  if (y > -4) return every(x, 4) ? hole : glow;
  return y - SPRING <= 2 ? "#08060c" : hole;
}

function leafColor(x: number, y: number, { out, band, stud, leaf, teeth }: DoorPalette): string | null {
  // Only the left half is drawn; `drawLeaves` in doors.ts mirrors it for the right one.
  if (x > 0 || !inner(x, y)) return null;
  if (x > -1 || !inner(x - 1, y) || !inner(x, y - 1)) return out;
  // Distance to the nearer of two iron bands, at y = -4 and y = -16. Studs reach 1.5 and so stand
  // out a pixel above and below the band, which reaches 1.
  const fromBand = Math.min(Math.abs(y + 4), Math.abs(y + 16));
  if (fromBand <= 1.5 && every(x, 3)) return stud;
  if (fromBand <= 1) return band;
  if (teeth && every(y, 5) && every(x, 4)) return stud;
  // Planks are four columns wide: a dark seam, a light edge, then two of plain wood. x = -4.5
  // gives 0 and so the dark shade, x = -5.5 gives 1 and the light one.
  return leaf[[1, 2, 0, 0][Math.floor(-x) % 4]];
}

type Rule = (x: number, y: number, pal: DoorPalette) => string | null;

/**
 * The halves put the middle between columns 21 and 22, at -0.5 and 0.5, so both sides match. The
 * last row, 37, lands on 1.5, the sill.
 */
const draw = (rule: Rule, pal: DoorPalette): Picture =>
  paintPixels(44, 38, (column, row) => rule(column - 21.5, row - 35.5, pal));

/**
 * Painted on first demand and kept by style, so doors of one style share the same pictures.
 */
const built = new Map<DoorStyle, DoorSprites>();

export function doorSprites(style: DoorStyle): DoorSprites {
  let sprites = built.get(style);
  if (!sprites) {
    const pal = DOOR_PAL[style];
    const { rows, colors } = DOOR_EMBLEMS[style];
    sprites = {
      frame: draw(frameColor, pal),
      hole: draw(holeColor, pal),
      leaf: draw(leafColor, pal),
      emblem: paintPixels(5, 5, (column, row) => colors[rows[row][column]]),
    };
    built.set(style, sprites);
  }
  return sprites;
}

/**
 * Asks for an own key, so that a room type without a palette, such as "start", falls back to the
 * normal style.
 */
const styled = (type: RoomType): type is DoorStyle & RoomType => Object.hasOwn(DOOR_PAL, type);

/** A door shows where it leads; in a special room all doors wear that room's style. */
export function doorStyleFor(target: RoomType, room: RoomType): DoorStyle {
  if (styled(target) && target !== "normal") return target;
  return styled(room) ? room : "normal";
}
