/** The eight medals of the league, each a rule that tells every pixel's part, lit from the upper left. */
import { blend, shade } from "../../core/colours";
import { type Picture, painted } from "../../core/painting";
import { hasTime } from "../../core/unfolding";
import { paintPixels } from "../../fx/brush/pixels";
import { box } from "../../hud/kit/paths";

type Ctx = CanvasRenderingContext2D;

/** Main colour, inner colour, keyline, or one of three leaves. */
type Part = "m" | "i" | "k" | "p0" | "p1" | "p2" | null;

interface Medal {
  main: string;
  inner: string;
  /** Within a square of 100, its middle at (50, 50); dx and dy are measured from there. */
  partAt(x: number, y: number, dx: number, dy: number): Part;
}

/**
 * Pixels along each side of a painted medal; one pixel covers about 4.17 units of the rule's
 * square of 100.
 */
const SIZE = 24;
const OUTLINE = "#1a1424";
const LEAVES = ["#4aa84a", "#6ac85a", "#3a8f5a"];

const { hypot, abs, sin, cos, sqrt, PI } = Math;

/**
 * The middle is asked first, so it lies over the leaves, and the stalk last, so it shows only
 * where no leaf covers it. The leaves' centres are 23 from the middle at -90, 30 and 150 degrees;
 * as y grows downwards, the first one points straight up.
 */
function clover(_x: number, _y: number, dx: number, dy: number): Part {
  if (hypot(dx, dy) <= 10) return "i";
  for (const leaf of [0, 1, 2] as const) {
    const angle = (2 * PI * leaf) / 3 - PI / 2;
    if (hypot(dx - 23 * cos(angle), dy - 23 * sin(angle)) <= 21) return `p${leaf}`;
  }
  return abs(dx) < 3 && dy > 20 && dy < 46 ? "k" : null;
}

function eye(_x: number, _y: number, dx: number, dy: number): Part {
  // Two circles of radius 50, centred 24 above and 24 below the middle, overlap in this lens: 26
  // high each way and nearly 44 wide each way.
  if (hypot(dx, abs(dy) + 24) > 50) return null;
  const away = hypot(dx, dy);
  return away <= 7 ? "k" : away <= 17 ? "i" : "m";
}

const MEDALS: Medal[] = [
  {
    main: "#b08a5a",
    inner: "#f2e6cc",
    // The half width grows with y, from about 2 at the top to nearly 46 at the bottom, which makes
    // a triangle; a wave around y = 40 parts its tip from the rest.
    partAt: (x, y, dx) => (y < 8 || y > 92 || abs(dx) > 0.52 * (y - 4) ? null : y < 40 + 5 * sin(x / 5) ? "i" : "m"),
  },
  {
    main: "#2f8fd8",
    inner: "#9adcff",
    partAt(x, _y, dx, dy) {
      if (hypot(dx, dy) > 44) return null;
      const above = dy - 9 * sin(x / 9);
      return abs(above) < 3 ? "k" : above > 0 ? "i" : "m";
    },
  },
  {
    main: "#f0c020",
    inner: "#fff2a0",
    partAt(_x, _y, dx, dy) {
      const away = hypot(dx, dy);
      // The curve bends inwards between four points on the axes. Along an axis it would reach 8.4
      // squared, about 70, so the square's edge cuts the points off at 50.
      return sqrt(abs(dx)) + sqrt(abs(dy)) > 8.4 && away > 22 ? null : away <= 13 ? "i" : "m";
    },
  },
  { main: "#4aa84a", inner: "#c8f0a0", partAt: clover },
  {
    main: "#a050d8",
    inner: "#e0b0ff",
    partAt(x, y, dx, dy) {
      // A disc with a smaller one, shifted right and up, taken out of it leaves a crescent; the
      // small inner disc below sits in the hollow.
      if (hypot(dx, dy) <= 44 && hypot(dx - 17, dy + 6) > 31) return "m";
      return hypot(x - 66, y - 44) <= 9 ? "i" : null;
    },
  },
  { main: "#e86ab0", inner: "#ffe0f2", partAt: eye },
  {
    main: "#e85a2a",
    inner: "#ffc060",
    partAt(_x, _y, dx, dy) {
      const away = hypot(dx, dy);
      // The rim swings between 19 and 45 five times around. The added quarter turn puts one point
      // straight up, and the inner disc of 17 stays inside even the deepest notch.
      return away > 32 + 13 * cos(5 * (Math.atan2(dy, dx) + PI / 2)) ? null : away <= 17 ? "i" : "m";
    },
  },
  {
    main: "#a8743e",
    inner: "#e8c890",
    // Six bands across 80 units, the even ones in the main colour; the last is only 12.5 high.
    partAt: (_x, _y, dx, dy) => (abs(dx) > 40 || abs(dy) > 40 ? null : Math.floor((dy + 40) / 13.5) % 2 ? "i" : "m"),
  },
];

/** How a gym's medal lies in a floor: the colour at each point of its square, and of what is around it. */
export function medalInFloor(gym: number): (x: number, y: number) => string {
  const { main, inner, partAt } = MEDALS[gym];
  const [p0, p1, p2] = LEAVES;
  const around = shade(main, -0.76);
  // Keylines take the colour of the surroundings, so in a floor they read as gaps in the medal.
  // The colours are worked out once here, as the returned function runs for every point.
  const colours = { m: shade(main, -0.5), i: blend(inner, main, 0.5), k: around, p0, p1, p2 };
  return (x, y) => {
    const part = partAt(x, y, x - 50, y - 50);
    return part ? colours[part] : around;
  };
}

/** `lit` and `dim` are the base colour's sides towards the light and away from it. */
type Ramp = Record<"light" | "lit" | "base" | "dim" | "dark", string>;

const rampFrom = (light: string, base: string, dark: string): Ramp => ({
  light,
  lit: shade(base, 0.25),
  base,
  dim: shade(base, -0.22),
  dark,
});
const rampOf = (base: string): Ramp => rampFrom(shade(base, 0.55), base, shade(base, -0.5));

function rampsOf({ main, inner }: Medal): Record<NonNullable<Part>, Ramp> {
  const [p0, p1, p2] = LEAVES.map(rampOf);
  // Keylines get their own ramp, darker than the main colour's dark side, so that they stand out
  // against it.
  const k = rampFrom(shade(main, -0.5), shade(main, -0.62), shade(main, -0.72));
  return { m: rampOf(main), i: rampOf(inner), k, p0, p1, p2 };
}

function paintMedal(medal: Medal): Picture {
  const ramps = rampsOf(medal);
  // Each pixel is judged at its middle: the first at about 2.1, the last at about 97.9.
  const middles = Array.from({ length: SIZE }, (_cell, i) => (100 * (i + 0.5)) / SIZE);
  const parts = middles.map((y) => middles.map((x) => medal.partAt(x, y, x - 50, y - 50)));
  // Outside the grid counts as empty, so a shape that touches the border still gets its outline
  // there.
  const partOf = (column: number, row: number): Part => parts[row]?.[column] ?? null;
  return paintPixels(SIZE, SIZE, (x, y) => {
    const part = partOf(x, y);
    if (!part) return null;
    const [above, below, left, right] = [partOf(x, y - 1), partOf(x, y + 1), partOf(x - 1, y), partOf(x + 1, y)];
    // The outline takes the shape's own edge pixels rather than adding any around it, so a part
    // one pixel wide at the rim is lost to it. This has to come before all shading.
    if (!above || !below || !left || !right) return OUTLINE;
    if (part !== "k" && hypot(x - 7, y - 6.5) < 1.6) return "#ffffff";
    const { light, lit, base, dim, dark } = ramps[part];
    // Where two parts meet, the upper left side of each is bright and the lower right dark, like a
    // bevel. Light is asked first, so it wins on a line one pixel thick.
    if (partOf(x - 1, y - 1) !== part || above !== part) return light;
    if (partOf(x + 1, y + 1) !== part || below !== part) return dark;
    // Falls along the diagonal from 1 at the upper left corner: pixels with x + y up to 17 are
    // lit, from 32 on dim, and those between keep the base colour.
    const towardsLight = (SIZE - x - y) / SIZE;
    return towardsLight > 0.28 ? lit : towardsLight < -0.3 ? dim : base;
  });
}

/** Not won yet: only its shape shows. */
const dimmed = (picture: Picture): Picture =>
  painted(SIZE, SIZE, (ctx) => {
    ctx.drawImage(picture, 0, 0);
    // Paints only where the picture already has pixels, so the veil keeps the medal's outline
    // instead of filling the square.
    ctx.globalCompositeOperation = "source-atop";
    ctx.fillStyle = "rgba(30,26,40,.82)";
    ctx.fillRect(0, 0, SIZE, SIZE);
  });

/**
 * Every medal is painted once for each state and kept, under "3" when bright and "3o" when dim.
 */
const pictures = new Map<string, Picture>();
const keyOf = (gym: number, dim: boolean): string => `${gym}${dim ? "o" : ""}`;

function pictureOf(gym: number, dim: boolean): Picture {
  const key = keyOf(gym, dim);
  let picture = pictures.get(key);
  if (picture === undefined) {
    picture = dim ? dimmed(paintMedal(MEDALS[gym])) : paintMedal(MEDALS[gym]);
    pictures.set(key, picture);
  }
  return picture;
}

/** Whether its picture is there: a slow frame has no time for all eight. */
export const hasBadge = (gym: number, dim: boolean): boolean =>
  pictures.has(keyOf(gym, dim)) || (hasTime() && Boolean(pictureOf(gym, dim)));

/** Centred. */
export function badge(ctx: Ctx, gym: number, x: number, y: number, size: number, dim = false): void {
  const picture = pictureOf(gym, dim);
  if (!picture) return;
  const smoothing = ctx.imageSmoothingEnabled;
  // Enlarged pixels must stay hard-edged; only below 24 is the picture smoothed, as dropping
  // pixels would tear its lines. The context's former setting is put back afterwards.
  ctx.imageSmoothingEnabled = size < SIZE;
  const side = Math.round(size);
  ctx.drawImage(picture, Math.round(x - size / 2), Math.round(y - size / 2), side, side);
  ctx.imageSmoothingEnabled = smoothing;
}

/** All eight in a dark case, the won ones bright. Answers its width. */
export function caseRow(ctx: Ctx, x: number, y: number, medals: readonly number[], size = 22, gap = 5): number {
  // Eight badges, seven gaps and 8 of padding at either end: 176 + 35 + 16 = 227 at the default
  // sizes.
  const width = 8 * size + 7 * gap + 16;
  box(ctx, x, y, width, size + 12, 8, "rgba(10,8,20,.78)", "#3a3450", 1.5);
  MEDALS.forEach((_medal, gym) => {
    // `medals` holds gym indices counted from 0, in any order; a gym missing from it is drawn dim
    // in its own place.
    badge(ctx, gym, x + 8 + gym * (size + gap) + size / 2, y + 6 + size / 2, size, !medals.includes(gym));
  });
  return width;
}
