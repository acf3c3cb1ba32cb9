/**
 * What the league's halls have in their floors, from wall to wall: a stone floor mended with gold, waves, a mown lawn.
 * Each is a rule that gives a point its colour, and null where the bare floor shows.
 */
import type { ElementKey } from "../../data/creature";
import { once, SQUASH } from "../../fx/landmarks/inlay";
import { cellHash } from "../../fx/room/kit";
import { rod, type Shape } from "../../fx/room/pixels";
import { G } from "../../namespace";
import { ROCKS } from "./floors";

/** The point is counted from the hall's middle, in stage units. */
export type Ground = (x: number, y: number) => string | null;

const GOLD = "#e8b038";
const SILVER = "#b4d0f0";
/** For thin lines alone: whatever stands out from a floor hides behind none. */
export const SHINING: ReadonlySet<string> = new Set([GOLD, SILVER]);

const { abs, atan2, cos, floor, max, min, PI, round, sin, sqrt } = Math;
const TURN = 2 * PI;

/** As `hypot`, which is too slow for every pixel of a hall. */
const far = (x: number, y: number): number => sqrt(x * x + y * y);
/** Circles lie aslant. */
const away = (x: number, y: number): number => far(x, y / SQUASH);
/** Counted in whole turns, from −½ to ½. */
const turnAt = (x: number, y: number): number => atan2(y / SQUASH, x) / TURN;
const pick = <Item>(from: readonly Item[], chance: number): Item => from[floor(from.length * chance)];
const part = (value: number): number => value - floor(value);

/** One thing in each cell of a grid, somewhere within it: answers those in the cells around a point. */
function scattered<Thing>(
  width: number,
  height: number,
  make: (x: number, y: number, chance: (salt: number) => number) => Thing,
): (x: number, y: number) => readonly Thing[] {
  let [column, row] = [Number.NaN, Number.NaN];
  const around: Thing[] = [];
  return (x, y) => {
    if (column === floor(x / width) && row === floor(y / height)) return around;
    [column, row] = [floor(x / width), floor(y / height)];
    around.length = 0;
    for (let c = column - 1; c <= column + 1; c++) {
      for (let r = row - 1; r <= row + 1; r++) {
        const chance = (salt: number): number => cellHash(c, r, salt);
        around.push(make(width * (c + 0.1 + 0.8 * chance(1)), height * (r + 0.1 + 0.8 * chance(2)), chance));
      }
    }
    return around;
  };
}

/** Slabs without a right angle; gold holds together what broke in the middle. */
function mended(): Ground {
  const slabs = scattered(96, 72, (x, y, chance) => ({
    x,
    y,
    colour: pick(["#7a5c40", "#6a5444", "#5c4a3e"], chance(3)),
  }));
  return (x, y) => {
    let first = 1e9;
    let second = 1e9;
    let colour = "";
    for (const slab of slabs(x, y)) {
      const off = (x - slab.x) ** 2 + 1.7 * (y - slab.y) ** 2;
      if (off < first) {
        second = first;
        first = off;
        colour = slab.colour;
      } else if (off < second) second = off;
    }
    const middle = away(x, y);
    if (sqrt(second) - sqrt(first) > max(3.5, 9 - middle / 60)) return colour;
    return middle < 560 ? GOLD : "#2c2420";
  };
}

/** Rows of waves, each before the next. */
function waves(x: number, y: number): string {
  const last = floor(y / 26);
  for (let row = last + 2; row >= last; row--) {
    const shift = row % 2 ? 52 : 0;
    const off = far(x - shift - 104 * round((x - shift) / 104), 1.25 * (y - 26 * row));
    if (off < 54) return off > 43 ? "#3f8cc8" : off > 22 && off < 32 ? "#2a6ab0" : "#1c4a8a";
  }
  return "#1c4a8a";
}

/** Where lightning struck the boards, and how it ran out. */
function strike(): Ground {
  const bolts: Shape[] = [];
  const run = (x: number, y: number, angle: number, width: number, seed: number): void => {
    for (let step = 0; width > 2 && step < 30; step++) {
      const turn = angle + 1.3 * (cellHash(seed, step, 5) - 0.5);
      const [toX, toY] = [x + 30 * cos(turn), y + 30 * sin(turn)];
      bolts.push(rod(x, y, toX, toY, width));
      [x, y, width] = [toX, toY, width * 0.94];
      if (cellHash(seed, step, 6) < 0.3) run(x, y, angle + (step % 2 ? 0.8 : -0.8), width * 0.6, 31 * seed + step);
    }
  };
  for (let i = 0; i < 6; i++) run(0, 0, (TURN * (i + 0.5)) / 6, 10, i + 1);
  const burnt = once(...bolts);
  return (x, y) => (burnt.has(x, y) ? GOLD : null);
}

const mown: Ground = (x, y) => ((floor(x / 76) + floor(y / 76)) % 2 ? "#3f7a30" : "#5a9a3c");

const VIOLET = { rim: "#9a5ad0", inside: "#4e2e72" };
const GREEN = { rim: "#6a9a3c", inside: "#34502a" };

/** What boiled over, and dried. */
function bubbles(): Ground {
  const all = scattered(76, 56, (x, y, chance) => {
    const brew = chance(4) < 0.25 ? GREEN : VIOLET;
    return { x, y, r: 6 + 34 * chance(3) ** 2, ...brew };
  });
  return (x, y) => {
    for (const { x: left, y: top, r, rim, inside } of all(x, y)) {
      if (abs(x - left) > r || abs(y - top) > r) continue;
      const off = away(x - left, y - top);
      if (off < r) return off > r - 5 || away(x - left + 0.4 * r, y - top + 0.3 * r) < 0.16 * r ? rim : inside;
    }
    return "#38245a";
  };
}

/** Whoever looks at it too long loses. */
const spiral: Ground = (x, y) => (part(8 * turnAt(x, y) + 3.2 * sqrt(away(x, y) / 100)) < 0.5 ? "#74387a" : "#502e68");

/** Tongues, row over row. */
function flames(x: number, y: number): string {
  const last = floor(y / 72);
  for (let row = last + 3; row > last; row--) {
    const up = (72 * row - y) / 170;
    if (up >= 1) continue;
    const shifted = x - (row % 2 ? 54 : 0) - 14 * sin(6 * up);
    const off = abs(shifted - 108 * round(shifted / 108)) / 54;
    if (off >= 1 - up) continue; // the power only makes it more, and takes long
    const inside = 1 - up - off ** 0.9;
    if (inside > 0) return inside < 0.07 ? "#c8702c" : inside > 0.45 ? "#94401c" : "#7a2c18";
  }
  return "#5a2018";
}

/** Raked around whatever stands there. */
function raked(x: number, y: number): string {
  const { RW, RH, TILE } = G.C;
  let off = away(x, y) < 310 ? away(x, y) : 1e9;
  for (const [column, row] of ROCKS) {
    const near = away(x + RW / 2 - TILE * (column + 0.5), y + RH / 2 - TILE * (row + 0.5));
    if (near < 90) off = min(off, near);
  }
  return part((off < 1e9 ? off : y + 5 * sin(x / 50)) / 18) < 0.35 ? "#54381e" : "#8a6636";
}

const frost: Ground = (x, y) => {
  const off = away(x, y);
  const side = abs(part(6 * turnAt(x, y) + 0.5) - 0.5) / 6;
  const [along, across] = [off * cos(TURN * side), off * sin(TURN * side)];
  const branch = abs(part((along - 0.6 * across) / 56) - 0.5) * 56;
  const isArm = across < 6 || (branch < 5 && across < 0.42 * (290 - along) && along > 40 && across < 0.5 * along);
  return off < 290 && isArm ? SILVER : off < 300 ? "#2c5a78" : "#24486a";
};

/** Mats, and the ring that nobody is to leave. */
function ring(x: number, y: number): string {
  const off = away(x, y);
  if (off > 254 && off < 264) return GOLD;
  if (abs(abs(x) - 48) < 4 && abs(y) < 26) return GOLD;
  const [column, row] = [floor(x / 96), floor(y / 96)];
  const [u, v] = [part(x / 96), part(y / 96)];
  const half = (column + row) % 2 ? u : v;
  if (min(u, v, abs(half - 0.5)) < 0.035) return "#4a1c1c";
  return off < 254 ? "#8a6a34" : "#7a3428";
}

const dial: Ground = (x, y) => {
  const off = away(x, y);
  const hour = abs(part(12 * turnAt(x, y) + 0.5) - 0.5);
  if (off > 280) return null;
  if (off > 268 || (off > 196 && off < 202)) return "#8a78c8";
  if (off > 212 && off < 256 && hour * off < 14) return SILVER;
  if (abs(x) < 5 && y < 0 && off < 180) return SILVER;
  return "#34285a";
};

/** It sleeps rolled up, and this is its back. */
function coil(x: number, y: number): string {
  const turn = turnAt(x, y) + 0.5;
  const windings = away(x, y) / 110 - turn;
  const winding = floor(windings);
  const off = abs(windings - winding - 0.5);
  if (off > 0.43) return "#14122a";
  const along = part((8 + 12 * winding) * turn + 1.1 * off);
  if (off < 0.5 * (0.26 - abs(along - 0.4))) return "#3f9a80";
  return along < 0.14 ? "#241e48" : off < 0.3 ? "#4c3e98" : "#3a3078";
}

/** The sun comes up where the champion stands. */
const sunrise: Ground = (x, y) => {
  const off = away(x, y);
  const star = sqrt(abs(x)) + sqrt(abs(y / SQUASH));
  if (star < 15.5) return star < 9 ? GOLD : "#b07c20";
  if (off > 132 && off < 140) return GOLD;
  return part(12 * turnAt(x, y) + 0.25) < 0.5 ? "#7a5a2c" : "#2a3c70";
};

/** Made when they are painted. */
export const GROUNDS: Partial<Record<ElementKey | "champion", () => Ground>> = {
  rock: mended,
  water: () => waves,
  electric: strike,
  grass: () => mown,
  poison: bubbles,
  psychic: () => spiral,
  fire: () => flames,
  ground: () => raked,
  ice: () => frost,
  fighting: () => ring,
  ghost: () => dial,
  dragon: () => coil,
  champion: () => sunrise,
};
