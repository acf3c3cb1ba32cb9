/**
 * The pixels of the hatch to the next floor, from rules: a frame, the pit with its ladder, and one of two leaves. All
 * are drawn at twice their size. Coordinates count from the trapdoor's centre, a leaf's from its hinge.
 */
import { shade } from "../../core/colours";
import { type Picture, silhouette } from "../../core/painting";
import { hash } from "../brush/colours";
import { paintPixels } from "../brush/pixels";

export interface TrapLook {
  frame: "stone" | "metal";
  hatch: "wood" | "ball";
  /** On the front of the frame. */
  emblem: "arrow" | "ball";
  /**
   * The caller settles this against the floor's accent and hands the result to trapArt as an
   * argument; the painting here does not read the field.
   */
  accent?: string;
  /** A ring around the pit. */
  trim?: string;
}

/** The floor's colours that a hatch takes on. */
interface RockColours {
  rock: string;
  rockDark: string;
  rockLight: string;
}

/**
 * The front of a leaf is seen while it covers the pit, the back once it has swung past upright.
 */
export interface TrapArt {
  frame: Picture;
  pit: Picture;
  leafFront: Picture;
  leafBack: Picture;
}

interface FrameColours {
  base: string;
  light: string;
  dark: string;
  mortar: string;
  side: string;
  trim?: string;
  bolt: string;
}

const OUT = "#120e18";
const GOLD = "#ffd23c";

/** The pit and, with `grown`, what surrounds it. Its corners are cut off. */
function inPit(x: number, y: number, grown = 0): boolean {
  // An even number of cells each way, 28 by 18, so the centre lies between cells -1 and 0. That is
  // why the right and bottom limits are one smaller than the left and top ones.
  const [left, right, top, bottom] = [-14 - grown, 13 + grown, -9 - grown, 8 + grown];
  if (x < left || x > right || y < top || y > bottom) return false;
  return !((x === left || x === right) && (y === top || y === bottom));
}

function inFrame(x: number, y: number): boolean {
  if (x < -19 || x > 18 || y < -13 || y > 11) return false;
  // Corner blocks of two by two cells are trimmed by their distance from the centre. At the top
  // all four cells go: even the inner one, (-18, -12), gives 17.5 + 11.5 = 29. At the bottom the
  // inner one, (-18, 10), gives 17.5 + 11 = 28.5 and stays.
  const inCorner = (x <= -18 || x >= 17) && (y <= -12 || y >= 10);
  return !inCorner || Math.abs(x + 0.5) + Math.abs(y < 0 ? y + 0.5 : y + 1) <= 28.5;
}

function frameColours({ frame, trim }: TrapLook, floor: RockColours | null): FrameColours {
  // Metal takes nothing from the floor. Stone does, and without a floor it derives its tones from
  // one grey.
  if (frame === "metal") {
    const metal = { base: "#7c8496", light: "#c4ccda", dark: "#454b5a", mortar: "#5c6374", side: "#3a3f4c" };
    return { ...metal, trim, bolt: trim ?? "#e8ecf4" };
  }
  const base = floor?.rock ?? "#6a6a78";
  return {
    base,
    light: floor?.rockLight ?? shade(base, 0.3),
    dark: floor?.rockDark ?? shade(base, -0.35),
    mortar: shade(base, -0.2),
    side: shade(base, -0.5),
    trim,
    bolt: trim ?? "#a8a8b8",
  };
}

/** The frame's front, seen below it. */
function frontColour(x: number, y: number, side: string): string | null {
  // Row 11 is the lowest of the frame's top, so the front is exactly as wide as the edge it hangs
  // from.
  if (!inFrame(x, 11)) return null;
  return y === 12 ? side : y === 13 ? shade(side, -0.25) : OUT;
}

function emblemColour(x: number, y: number, emblem: TrapLook["emblem"], dark: string): string {
  if (Math.abs(x) === 3) return OUT;
  // Five gold cells in row 10 and three in row 11 make a head that points down.
  if (emblem === "arrow") return Math.abs(x) <= (y === 10 ? 2 : 1) ? GOLD : shade(dark, -0.3);
  if (y === 10) return "#2aa8a0";
  return x === 0 ? GOLD : "#1a1424";
}

function frameFace(x: number, y: number, metal: boolean, { base, light, mortar }: FrameColours): string {
  const inBand = y < -10 || y > 9;
  if (metal) {
    // Adding 40 keeps the sum positive over the whole frame. The remainder of a negative number is
    // negative in JavaScript, and the stripes would lose their even width.
    if (inBand && Math.abs(x) > 5) return (x - y + 40) % 6 < 3 ? GOLD : "#1e1a26";
    return (x + y) % 7 === 0 ? light : base;
  }
  if (inBand ? (x + 22) % 7 === 0 : y === 0) return mortar;
  return (3 * x + 5 * y) % 11 === 0 ? shade(base, 0.08) : base;
}

function frameColour(x: number, y: number, look: TrapLook, colours: FrameColours): string | null {
  // The first rule that matches wins, so the order counts: outlines, then trim, emblem and bolts,
  // then the lit and shaded edges, and the plain face last.
  const { light, dark, side, trim, bolt } = colours;
  if (y >= 12) return frontColour(x, y, side);
  if (!inFrame(x, y) || inPit(x, y)) return null;
  // No test for the cell below, because the front continues there.
  if (!inFrame(x - 1, y) || !inFrame(x + 1, y) || !inFrame(x, y - 1)) return OUT;
  if (inPit(x - 1, y) || inPit(x + 1, y) || inPit(x, y - 1) || inPit(x, y + 1)) return OUT;
  // The outline has already taken the cells that touch the pit along its sides, so the trim shows
  // one cell further out, at the left, the right and around the corners.
  if (trim && (inPit(x, y, 1) || inPit(x - 1, y, 1) || inPit(x + 1, y, 1))) {
    return (x + y) % 5 === 0 ? shade(trim, 0.45) : trim;
  }
  if (Math.abs(x) <= 3 && y >= 10) return emblemColour(x, y, look.emblem, dark);
  // A bolt sits near each corner, with a dark cell under it as its shadow.
  if (x === -17 || x === 16) {
    if (y === -11 || y === 9) return bolt;
    if (y === -10 || y === 10) return OUT;
  }
  // Pale at the top and left, dark at the bottom and right, as if lit from the upper left.
  if (y <= -12 || x <= -18) return light;
  if (y >= 10 || x >= 17) return dark;
  return frameFace(x, y, look.frame === "metal", colours);
}

function pitColour(x: number, y: number, accent: string): string | null {
  if (!inPit(x, y)) return null;
  if (y === -9) return shade(accent, -0.45);
  if (y <= -6) {
    // The upright joints of the two brick rows are three cells apart, so the bricks overlap: one
    // row has a joint at x = -4, the other at x = -7 and -1.
    const joint = y === -7 || (y === -8 && (x + 28) % 6 === 0) || (y === -6 && (x + 31) % 6 === 0);
    return joint ? "#211e2c" : "#2a2636";
  }
  // From 0 just below the bricks to about 0.93 in the last row. The ladder darkens with it and
  // then stops: the rails end at y = 4, and the rungs lie at y = -3, 0 and 3.
  const depth = (y + 5) / 14;
  if ((x === -4 || x === 3) && depth < 0.7) return shade("#8a6a44", -0.2 - 0.8 * depth);
  if (x > -4 && x < 3 && (y + 9) % 3 === 0 && depth < 0.6) return shade("#a8865a", -0.25 - 0.8 * depth);
  return depth < 0.25 ? "#0e0c14" : "#07060b";
}

/** Half of the house's emblem: an orb with a star. */
function orbColour(x: number, y: number): string {
  // Distance in steps from the middle of the edge where the leaves meet, which gives half a
  // diamond. At y = 0, x = 9 is 5 away and gold, x = 8 is 6 away and in the dark rim. The mirrored
  // second leaf completes the star.
  const toStar = 13.5 - x + Math.abs(y + 0.5);
  if (toStar < 5.5) return GOLD;
  if (toStar < 7) return "#1a1424";
  if (y < 0) return x <= 2 || y <= -7 ? "#6fd6c8" : "#2aa8a0";
  if (x <= 2) return "#2aa8a0";
  return y >= 6 ? "#1a5f66" : "#237a78";
}

function steelColour(x: number, y: number): string {
  if ((x === 3 || x === 10) && y % 4 === 0) return "#c4ccda";
  return (x + y) % 6 === 0 ? "#6a7080" : "#5a6070";
}

function woodColour(x: number, y: number, back: boolean): string {
  const [plank, groove, edge] = back ? ["#5e3c22", "#4a2e18", "#6e4a2c"] : ["#8a5a32", "#6e4424", "#a8743e"];
  // The iron bands come first, so that they cross planks, brace and lock plate.
  if (y === -6 || y === 4) return x === 2 || x === 11 ? "#c8c8d8" : "#5a5a68";
  if (y === -5 || y === 5) return "#3e3e4a";
  // The brace on the back runs aslant from x = 1 at y = -4 to x = 11 at y = 3.
  if (back && y >= -4 && y <= 3 && x === 1 + Math.round(((y + 4) * 11) / 8)) return edge;
  if (!back && x >= 10 && x <= 12 && y >= -1 && y <= 1) return x === 11 && y === 0 ? "#1a1424" : "#b8b8c8";
  return x % 4 === 0 ? groove : x % 4 === 1 ? edge : plank;
}

function leafColour(x: number, y: number, hatch: TrapLook["hatch"], back: boolean): string | null {
  // Column 0 is at the hinge and column 13 at the middle of the pit.
  const atSide = x === 0 || x === 13;
  const atEnd = y === -9 || y === 8;
  if (atSide && atEnd) return null;
  if (atSide || atEnd) return OUT;
  if (hatch === "wood") return woodColour(x, y, back);
  return back ? steelColour(x, y) : orbColour(x, y);
}

/**
 * Kept by the text of the colours, so different palette objects with equal colours can share a
 * set.
 */
const sets = new Map<string, TrapArt>();

function paintArt(look: TrapLook, floor: RockColours | null, accent: string): TrapArt {
  const colours = frameColours(look, floor);
  // The offsets turn picture cells into coordinates from the centre. drawBase places the pictures
  // by twice these offsets, so both must change together.
  const frame = paintPixels(38, 28, (column, row) => frameColour(column - 19, row - 13, look, colours));
  const pit = paintPixels(28, 18, (column, row) => pitColour(column - 14, row - 9, accent));
  const leaf = (back: boolean) => paintPixels(14, 18, (column, row) => leafColour(column, row - 9, look.hatch, back));
  return { frame, pit, leafFront: leaf(false), leafBack: leaf(true) };
}

/** Painted once for a look, a floor's colours and an accent. */
export function trapArt(look: TrapLook, floor: RockColours | null, accent: string): TrapArt {
  const rocks = floor ? floor.rock + floor.rockDark + floor.rockLight : "-";
  const key = `${look.frame}${look.hatch}${look.emblem}|${rocks}|${accent}`;
  let art = sets.get(key);
  if (!art) {
    art = paintArt(look, floor, accent);
    sets.set(key, art);
  }
  return art;
}

/**
 * The cracks and the glow have the size of the pit and are laid over the closed leaves.
 */
interface CrackArt {
  cracks: Picture;
  /** White where light comes through. */
  glow: Picture;
  /** A splinter of the hatch. */
  chip: Picture;
}

/**
 * Cells are held as text because a Set compares arrays by identity and would not find an equal
 * pair.
 */
type Cells = Set<string>;
type Point = readonly [x: number, y: number];

const MAIN_CRACK: Point[] = [
  [-12, -3],
  [-8, -1],
  [-4, -2],
  [0, 1],
  [4, 0],
  [8, 2],
  [12, 1],
];
/**
 * Branches start from points of the main crack, so moving one of those points takes its branches
 * along.
 */
const BRANCHES: (readonly [Point, Point])[] = [
  [MAIN_CRACK[1], [-9, -6]],
  [MAIN_CRACK[1], [-10, 4]],
  [MAIN_CRACK[4], [6, -5]],
  [MAIN_CRACK[5], [9, 7]],
  [MAIN_CRACK[3], [1, 6]],
];
/** Rows of the hole, by their first and last cells. */
const HOLE = [
  [-3, -5, -3],
  [-2, -6, -2],
  [-1, -5, -3],
  [0, -4, -4],
];
/**
 * Must stay four wide and three high, the size that paintCracks reads.
 */
const CHIP = [" dd ", "ppp#", " ###"];
const CHIP_TONES: Record<string, string> = { d: "#d6a868", p: "#8a5a32", "#": OUT };

const at = (x: number, y: number): string => `${x},${y}`;

/**
 * Steps from cell to cell in whole numbers, with both ends included. From (-12, -3) to (-8, -1) it
 * passes (-11, -2), (-10, -2) and (-9, -1). The ends must be whole numbers, or the test for the
 * last cell is not met and the loop does not end. Extra thickness goes downward.
 */
function addLine(cells: Cells, [x0, y0]: Point, [x1, y1]: Point, thick: number): void {
  const [dx, dy] = [Math.abs(x1 - x0), -Math.abs(y1 - y0)];
  const [stepX, stepY] = [Math.sign(x1 - x0), Math.sign(y1 - y0)];
  let [x, y, error] = [x0, y0, dx + dy];
  for (;;) {
    for (let below = 0; below < thick; below++) cells.add(at(x, y + below));
    if (x === x1 && y === y1) return;
    const twice = 2 * error;
    if (twice >= dy) {
      error += dy;
      x += stepX;
    }
    if (twice <= dx) {
      error += dx;
      y += stepY;
    }
  }
}

function paintCracks(): CrackArt {
  // Held apart from the branches because light shines through the main crack and the hole, not
  // through the thin branches.
  const main: Cells = new Set();
  const cracks: Cells = new Set();
  const hole: Cells = new Set();
  for (let i = 1; i < MAIN_CRACK.length; i++) addLine(main, MAIN_CRACK[i - 1], MAIN_CRACK[i], 2);
  for (const cell of main) cracks.add(cell);
  for (const [from, to] of BRANCHES) addLine(cracks, from, to, 1);
  for (const [y, first, last] of HOLE) for (let x = first; x <= last; x++) hole.add(at(x, y));
  const broken = (x: number, y: number): boolean => cracks.has(at(x, y)) || hole.has(at(x, y));

  const crackColour = (x: number, y: number): string | null => {
    // Leaves the outer outline of the hatch unbroken.
    if (x <= -14 || x >= 13 || y <= -9 || y >= 8) return null;
    if (hole.has(at(x, y))) return hole.has(at(x, y - 1)) && y !== -3 ? "#07060b" : "#1a1220";
    if (cracks.has(at(x, y))) return OUT;
    // Splintered wood: pale on the edge above a break, dark on the edge below it, and a few darker
    // cells at the sides, chosen by a hash so that they stay put.
    if (broken(x, y + 1) && !broken(x, y - 1)) return "#d6a868";
    if (broken(x, y - 1)) return "#3e2614";
    const beside = broken(x - 1, y) || broken(x + 1, y);
    return beside && hash(7 * x + 3, 11 * y + 5) < 0.4 ? "#5e3c22" : null;
  };
  const shines = (x: number, y: number): boolean => {
    // The lowest hole cell of a column shines if there is hole above it too. In column -4 that is
    // y = 0; column -6 is one cell deep and stays dark.
    if (hole.has(at(x, y)) && hole.has(at(x, y - 1)) && !hole.has(at(x, y + 1))) return true;
    return main.has(at(x, y)) && main.has(at(x, y - 1)) && hash(13 * x + 1, 17 * y + 9) < 0.5;
  };
  const picture = paintPixels(28, 18, (column, row) => crackColour(column - 14, row - 9));
  const glow = paintPixels(28, 18, (column, row) => (shines(column - 14, row - 9) ? "#ffffff" : null));
  const chip = paintPixels(4, 3, (column, row) => CHIP_TONES[CHIP[row][column]]);
  return { cracks: picture, glow, chip };
}

let crackArt: CrackArt | undefined;
const tinted = new Map<string, Picture>();

/**
 * Painted at the first call and shared afterwards, so callers must not draw into these pictures.
 */
export const crackedHatch = (): CrackArt => (crackArt ??= paintCracks());

/** The light in the cracks, in a colour. */
export function crackGlow(color: string): Picture {
  // The white mask is tinted once for each colour; the cracked hatch asks for it whenever it is
  // drawn.
  let glow = tinted.get(color);
  if (!glow) {
    glow = silhouette(crackedHatch().glow, color);
    tinted.set(color, glow);
  }
  return glow;
}
