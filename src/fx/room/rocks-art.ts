/** Pictures of rocks: boulders, stumps, graves, crates, crystals. Their origin is the tile's upper left corner. */
import { shade } from "../../core/colours";
import type { Palette, RockLook } from "../../world/floors/floor";
import { cellHash, mixRgb } from "./kit";
import {
  any,
  both,
  box,
  moved,
  oval,
  Pixels,
  type Points,
  path,
  points,
  poly,
  rod,
  type Shape,
  turned,
  without,
} from "./pixels";

/**
 * Each call gives a fresh sheet that the caller still has to stamp or turn into a surface. The
 * palette should already have passed through fullPalette: the painters read rockLight, accent,
 * floorLight and floorDark, which a floor may leave out.
 */
type RockPainter = (variant: number, palette: Palette) => Pixels;

/**
 * Neighbouring corners share an edge, and the index of a corner matters: the foot and the top are
 * scaled from the same list and joined corner by corner.
 */
const ROCK_SHAPES: readonly Points[] = [
  points("8,52 4,28 16,12 40,8 58,22 60,50"),
  points("6,50 10,20 30,6 52,14 60,36 50,54"),
  points("12,54 4,36 14,16 34,10 56,18 58,44 44,56"),
];

/** Shrinks an outline about the tile's centre, and moves it. */
const scaled = (points: Points, k: number, dx = 0, dy = 0): Points =>
  points.map(([x, y]) => [(x - 32) * k + 32 + dx, (y - 32) * k + 32 + dy]);

/**
 * Covers x from −4 to 68 and y from −8 to 64, so outlines and tall tips have room at the sides and
 * above, but whatever falls below 64 is cut off.
 */
const tile = (): Pixels => new Pixels(-4, -8, 72, 72);

/**
 * Hashes the place within the picture, so painting the same rock again gives the same specks.
 */
const grain = (column: number, row: number): number => cellHash(column, row, 5);

/** From shade to light by where a face looks: −1 down and right, 1 up and left. */
function faceTone({ rockDark, rock, rockLight }: Palette, facing: number): string {
  return facing < 0 ? mixRgb(rock, rockDark, -facing) : mixRgb(rock, rockLight, facing);
}

/** A boulder is cut into faces between its outline and a flat top. */
function paintRockStone(variant: number, palette: Palette): Pixels {
  const outline = ROCK_SHAPES[variant % 3];
  // Moved up and left by one, the foot leaves more of the dark outline bare at the lower right:
  // corner 60,50 goes to 57.3,47.9, but 4,28 only to 4.7,27.2.
  const foot = scaled(outline, 0.94, -1, -1);
  const top = scaled(outline, 0.55, -4, -8);
  const art = tile().fill(poly(outline), palette.rockDark);
  foot.forEach((from, i) => {
    const next = (i + 1) % foot.length;
    const to = foot[next];
    // Direction from the tile's centre to the middle of this edge. The cosine below peaks at
    // −0.7π, which is up and left because y grows downwards. In the first shape the edge from
    // 16,12 to 40,8 gets about 0.92, the one from 58,22 to 60,50 about −0.67.
    const angle = Math.atan2((from[1] + to[1]) / 2 - 32, (from[0] + to[0]) / 2 - 32);
    const facing = Math.cos(angle + 0.7 * Math.PI);
    // The corners must go round the face in this order; with the last two swapped the area would
    // cross itself.
    art.fill(poly([from, to, top[next], top[i]]), faceTone(palette, 0.85 * facing));
  });
  art.solid(poly(top), mixRgb(palette.rock, palette.rockLight, 0.65), 0.16);
  art.grit(poly(outline), 0.07, grain);
  art.fill(oval(44, 36, 3, 3), "#000", 0.22).fill(oval(22, 40, 2, 2), "#000", 0.22);
  // Has to come last: the line only goes into pixels that are still mostly transparent, next to
  // painted ones.
  return art.outline(shade(palette.rockDark, -0.55));
}

/** Breakable bushes grow between the stumps: what stays must not look like one. */
function paintMossyBoulder({ floor, floorLight, rock, rockDark, rockLight, ...rest }: Palette): Pixels {
  const grey = (colour: string, tone: string): string => mixRgb(colour, tone, 0.7);
  const stone = { ...rest, floor, floorLight, rock: grey(rock, "#84888c"), rockDark: grey(rockDark, "#4c5056") };
  const art = paintRockStone(1, { ...stone, rockLight: grey(rockLight, "#b8bcc0") });
  const moss = mixRgb(floor, rest.accent, 0.25);
  // Each row is a tuft's centre and radii. The boulder already has its outline, so a tuft that
  // reaches the rim covers that line.
  for (const [mx, my, rx, ry] of points("26,14,13,4 40,18,9,4 17,26,5,7 50,30,4,6 24,49,10,3")) {
    art.fill(oval(mx, my, rx, ry), moss, 0.9).fill(oval(mx - 1, my - 1, 0.6 * rx, 0.5 * ry), floorLight, 0.7);
  }
  return art;
}

function paintRockStump(variant: number, palette: Palette): Pixels {
  if (variant === 2) return paintMossyBoulder(palette);
  const { rock, rockDark, rockLight } = palette;
  const [half, top, foot] = variant === 1 ? [15, 18, 52] : [18, 22, 52];
  const [left, right] = [32 - half, 32 + half];
  const flat = variant === 1 ? 6 : 8;
  const art = tile();
  const bark = mixRgb(rockDark, rock, 0.25);
  for (const [tip, from] of [
    [left - 8, left + 4],
    [right + 8, right - 4],
    [36, 34],
  ]) {
    // Roots come before the trunk, which then hides their inner upper ends.
    art.solid(
      poly([
        [from - 6, foot - 12],
        [from + 6, foot - 12],
        [tip, foot + 5],
      ]),
      bark,
    );
  }
  // The oval rounds off the bottom: for the wide stump the box ends at 49 and the oval reaches 54.
  const trunk = any(box(left, top, 2 * half, foot - top - 3), oval(32, foot - 4, half, 6));
  art.solid(trunk, bark);
  art.shade(both(trunk, box(left + 2, 0, 8, 64)), 0.16).shade(both(trunk, box(right - 10, 0, 10, 64)), -0.24);
  // The first number is a share of the half width, the others are depths below the top: −0.35 of
  // 18 puts a crack at x 25.7.
  for (const [at, from, to] of points("-0.35,6,24 0.1,10,30 0.5,4,18")) {
    art.fill(both(trunk, rod(32 + at * half, top + from, 32 + at * half + 1, top + to, 2)), shade(rockDark, -0.45));
  }
  art.grit(trunk, 0.08, grain);
  art
    .solid(oval(32, top, half, flat), rock, 0.2)
    .fill(oval(32, top, half - 4, flat - 2), mixRgb(rock, rockLight, 0.75));
  for (const ring of [0.62, 0.3]) {
    const [rx, ry] = [(half - 4) * ring, (flat - 2) * ring];
    // A ring is an oval less a smaller one. The inner radii must stay above zero; the tightest is
    // 1.2 − 0.8 = 0.4, in the narrow stump.
    art.shade(without(oval(32, top, rx + 1.4, ry + 1.2), oval(32, top, rx - 1, ry - 0.8)), -0.2);
  }
  return art.outline(shade(rockDark, -0.6));
}

/** Stones of a floor that is dark by itself, so they are paler than others. */
function paintRockGrave(variant: number, palette: Palette): Pixels {
  const { rockDark, floorDark, accent } = palette;
  const rock = mixRgb(palette.rock, palette.rockLight, 0.5);
  const art = tile();
  art.solid(box(12, 50, 40, 8), rockDark).shade(box(12, 56, 40, 2), -0.3);
  if (variant === 1) {
    const cross = any(box(27, 8, 10, 44), box(15, 18, 34, 10));
    art.solid(cross, rock, 0.3).shade(both(cross, box(33, 8, 20, 44)), -0.12);
    art.fill(both(cross, oval(32, 23, 3, 3)), rockDark);
  } else {
    // Turns about the middle of the stone's foot, to the left by about 9 degrees. Whatever belongs
    // to the stone, its shade and inscription too, must go through here to lean along with it.
    const lean = (shape: Shape): Shape => (variant === 2 ? turned(shape, -0.16, 32, 52) : shape);
    const stone = lean(any(box(18, 24, 28, 28), oval(32, 24, 14, 14)));
    art.solid(stone, rock, 0.3).shade(both(stone, lean(box(38, 8, 20, 50))), -0.14);
    for (const [line, width] of points("26,14 32,10 38,14")) {
      art
        .fill(lean(box(32 - width / 2, line, width, 2)), rockDark)
        .shade(lean(box(32 - width / 2, line + 2, width, 2)), 0.12);
    }
    if (variant === 2) art.fill(both(stone, path(points("38,8 33,18 38,24 34,34"), 2)), shade(rockDark, -0.4));
  }
  // The box also takes in empty pixels, which does no harm: grit changes colours but not opacity,
  // so they stay unseen and the outline still counts them as empty.
  art.grit(box(8, 0, 50, 60), 0.07, grain);
  // Moss creeps up from the ground.
  for (const [mx, my, r] of points("18,50,5 24,53,4 45,51,4")) {
    // At 0.8 the opacity is 204, above the outline's threshold of 127, so moss beside the stone is
    // ringed as well.
    art.fill(oval(mx, my, r, r * 0.6), mixRgb(floorDark, accent, 0.35), 0.8);
  }
  return art.outline(shade(rockDark, -0.6));
}

function addCrate(art: Pixels, x: number, y: number, size: number, { rock, rockDark, rockLight }: Palette): void {
  const [inner, far] = [size - 8, size - 5];
  const front = box(x + 4, y + 4, inner, inner);
  art.solid(box(x, y, size, size), rockDark, 0.2).fill(front, rock);
  // Seams lie 8 apart and stay inside the frame: a crate of 44 has an inner width of 36 and gets
  // four, one of 26 gets two.
  for (let plank = 8; plank < inner; plank += 8) art.shade(box(x + 4, y + 4 + plank - 2, inner, 2), -0.25);
  for (const [from, to] of [
    [y + 5, y + far],
    [y + far, y + 5],
  ]) {
    // Clipped to the front, so that the round ends of the braces don't spill over the frame.
    art.fill(both(rod(x + 5, from, x + far, to, 6), front), rockDark);
    art.fill(both(rod(x + 5, from - 1, x + far, to - 1, 2.4), front), mixRgb(rock, rockLight, 0.4));
  }
  art.fill(box(x, y, size, 2), rockLight).shade(box(x, y + size - 2, size, 2), -0.35);
  for (const nx of [x + 2, x + size - 4])
    for (const ny of [y + 2, y + size - 4]) art.fill(box(nx, ny, 2, 2), "#1c1814");
}

function addBarrel(art: Pixels, { rock, rockDark, rockLight }: Palette): void {
  // The oval makes the belly, widest at y 36. At y 20 it is 17.8 to each side, which the lid's
  // radius of 18 just covers; change them together.
  const body = both(box(10, 20, 44, 34), oval(32, 36, 21, 30));
  art.solid(body, rock, 0.2);
  art.shade(both(body, box(17, 0, 7, 64)), 0.22).shade(both(body, box(42, 0, 12, 64)), -0.25);
  for (const stave of [24, 32, 42]) art.shade(both(body, box(stave, 0, 2, 64)), -0.35);
  for (const hoop of [26, 44]) {
    art.fill(both(body, box(0, hoop, 64, 4)), "#4a4a56").fill(both(body, box(0, hoop, 36, 2)), "#7a7a88");
  }
  art.solid(oval(32, 20, 18, 6), rockDark, 0.2).fill(oval(32, 20, 14, 4), mixRgb(rock, rockLight, 0.35));
  for (const seam of [26, 36]) art.shade(both(oval(32, 20, 14, 4), box(seam, 10, 2, 20)), -0.3);
}

function paintRockCrate(variant: number, palette: Palette): Pixels {
  const art = tile();
  if (variant === 1) addBarrel(art, palette);
  else if (variant === 0) addCrate(art, 10, 12, 44, palette);
  else {
    // The crates leave gaps one pixel wide, which the outline fills, and so parts them with a dark
    // line.
    addCrate(art, 16, 2, 26, palette);
    addCrate(art, 2, 28, 30, palette);
    addCrate(art, 34, 30, 26, palette);
  }
  return art.grit(box(0, 0, 64, 64), 0.06, grain).outline(shade(palette.rockDark, -0.65));
}

/** Where each prism stands, how high it reaches, and half its width. */
const PRISMS: readonly Points[] = [
  points("32,6,14 16,22,9 48,20,10"),
  points("24,10,11 42,4,13 52,28,7"),
  points("20,14,10 36,2,15 50,24,8 12,32,6"),
];

function paintRockCrystal(variant: number, palette: Palette): Pixels {
  const { rock, rockDark, rockLight, accent } = palette;
  const art = tile().solid(oval(32, 50, 22, 9), rockDark);
  const lit = mixRgb(rockLight, accent, 0.5);
  for (const [base, tip, half] of PRISMS[variant % 3]) {
    // Outer prisms lean away from the middle: a base at 48 has its peak at 50.4, one at 32 stands
    // upright.
    const peak = base + 0.15 * (base - 32);
    const shoulder = tip + 0.3 * (50 - tip);
    const outline: Points = [
      [peak, tip],
      [base + half, shoulder],
      [base + 0.8 * half, 54],
      [base - 0.8 * half, 54],
      [base - half, shoulder],
    ];
    const prism = poly(outline);
    // A dark rim of one pixel under each prism sets it off from those painted before it; the final
    // outline can't do that, as it only touches empty pixels.
    art.fill(any(moved(prism, 2, 0), moved(prism, -2, 0), moved(prism, 0, -2)), shade(rockDark, -0.45));
    art.fill(prism, mixRgb(rock, accent, 0.12));
    const ridge = base - 0.1 * half;
    // Everything left of the ridge, generously cut out to x 0 and then clipped to the prism.
    const side = points(`${peak},${tip - 2} ${ridge},${shoulder + 4} ${ridge},56 0,56 0,${tip - 2}`);
    const crown = points(`${peak},${tip - 2} ${ridge},${shoulder + 4} ${base - half},${shoulder}`);
    art.fill(both(prism, poly(side)), lit).fill(both(prism, poly(crown)), mixRgb(lit, "#fff", 0.45));
    art.shade(both(prism, box(base + 0.45 * half, 0, half, 64)), -0.2);
    // In the shortest prism this starts at 43.4, below its end at 40; a rod takes its ends in
    // either order.
    art.fill(both(prism, rod(base - 0.5 * half, shoulder + 6, base - 0.5 * half, 40, 2)), "#fff", 0.5);
    art.shade(both(prism, box(0, 46, 64, 10)), -0.22);
  }
  return art.outline(shade(rockDark, -0.55));
}

/**
 * Being a full record, it won't compile when a RockLook has no painter.
 */
export const ROCK_ART: Record<RockLook, RockPainter> = {
  stone: paintRockStone,
  stump: paintRockStump,
  grave: paintRockGrave,
  crate: paintRockCrate,
  crystal: paintRockCrystal,
};
