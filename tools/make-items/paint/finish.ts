/**
 * Makes pixel art of samples: one material and one of its tones a pixel, never a mixed colour; clean clusters, lines
 * where one part lies on another, and an outline.
 */
import type { Raster } from "../../make-sprites/contract";
import { DEEP, type Hex, OUTLINE, toneOf } from "./materials";
import type { Dot, Painter } from "./painter";
import { FINE, GRID, NAMED, SIDE } from "./samples";

/** The finished picture's side. */
export const SIZE = 24;
const COUNT = SIDE * SIDE;

/** A pixel shows something when this share of it is covered; thin parts count more. */
const COVERED = 0.5;
const THIN_WEIGHT = 1.7;
/** A thing that stands further off the middle than this is moved there. */
const LOPSIDED = 3;

export interface Picture extends Raster {
  /** "#rrggbb" for pixel 1 and up. */
  palette: Hex[];
  /** How far the thing's longer side passes the frame. */
  excess: number;
}

/** One entry a pixel. Material 0 is nothing. */
interface Layers {
  material: Uint8Array;
  part: Uint8Array;
  tone: Uint8Array;
}

const LEFT = -1;
const UP = -SIDE;
const RIGHT = 1;
const DOWN = SIDE;
const BESIDE = [LEFT, UP, RIGHT, DOWN];

export function finish(painter: Painter): Picture {
  const layers = pixelsOf(painter);
  dropPimples(layers, painter);
  mergeLoneTones(layers);
  mergeLoneTones(layers);
  drawInnerLines(layers, painter);
  for (const dot of painter.dots) setDot(layers, dot, painter);
  return framed(layers, painter);
}

/** Everything but the grid's own edge, whose pixels have too few neighbours. */
function* inner(): Generator<number> {
  for (let y = 1; y < SIDE - 1; y++) for (let x = 1; x < SIDE - 1; x++) yield y * SIDE + x;
}

interface Vote {
  /** The part, its material there, and whether it names its tone itself: brightness and tones don't mix. */
  key: number;
  weight: number;
  light: number;
  count: number;
}

/** What shows most of itself in a pixel; null where too little is covered. */
function winnerAt(at: number, { material, part, light, parts }: Painter): Vote | null {
  const votes: Vote[] = [];
  let covered = 0;
  const corner = Math.floor(at / SIDE) * FINE * GRID + (at % SIDE) * FINE;
  for (let i = 0; i < FINE * FINE; i++) {
    const sample = corner + Math.floor(i / FINE) * GRID + (i % FINE);
    if (!material[sample]) continue;
    const weight = parts[part[sample]].thin ? THIN_WEIGHT : 1;
    const key = part[sample] * 512 + material[sample] * 2 + Number(light[sample] >= NAMED);
    let vote = votes.find((one) => one.key === key);
    if (!vote) {
      vote = { key, weight: 0, light: 0, count: 0 };
      votes.push(vote);
    }
    vote.weight += weight;
    vote.light += light[sample];
    vote.count++;
    covered += weight;
  }
  if (covered < FINE * FINE * COVERED) return null;
  return votes.reduce((best, vote) => (vote.weight > best.weight ? vote : best));
}

function pixelsOf(painter: Painter): Layers {
  const layers = { material: new Uint8Array(COUNT), part: new Uint8Array(COUNT), tone: new Uint8Array(COUNT) };
  for (const at of inner()) {
    const winner = winnerAt(at, painter);
    if (!winner) continue;
    const { key, light, count } = winner;
    const material = (key % 512) >> 1;
    const surface = painter.materials[material]?.surface ?? "matte";
    layers.material[at] = material;
    layers.part[at] = Math.floor(key / 512);
    layers.tone[at] = key % 2 ? Math.round(light / count) - NAMED : toneOf(surface, light / count);
  }
  return layers;
}

/** Single pixels that stick out of a flat edge. */
function dropPimples({ material, part }: Layers, { parts }: Painter): void {
  for (const at of inner()) {
    if (!material[at] || parts[part[at]].thin) continue;
    const held = BESIDE.filter((step) => material[at + step]);
    if (held.length > 1) continue;
    const [step] = held;
    const side = Math.abs(step) === 1 ? DOWN : RIGHT;
    if (!held.length || (material[at + step + side] && material[at + step - side])) material[at] = 0;
  }
}

/** A lone tone among others of its part looks like dirt. */
function mergeLoneTones({ material, part, tone }: Layers): void {
  for (const at of inner()) {
    if (!material[at]) continue;
    const around = BESIDE.map((step) => at + step)
      .filter((next) => material[next] === material[at] && part[next] === part[at])
      .map((next) => tone[next]);
    if (around.length < 2 || around.includes(tone[at])) continue;
    tone[at] = around.reduce((best, next) => (Math.abs(next - tone[at]) < Math.abs(best - tone[at]) ? next : best));
  }
}

/** What lies under a part is darker beside it, most on the part's shadow side. */
function drawInnerLines({ material, part, tone }: Layers, { parts }: Painter): void {
  const before = tone.slice();
  for (const at of inner()) {
    if (!material[at]) continue;
    for (const step of BESIDE) {
      const above = part[at + step];
      if (!material[at + step] || above <= part[at] || parts[above].inlaid) continue;
      const shaded = step === LEFT || step === UP;
      tone[at] = Math.min(tone[at], shaded ? DEEP : Math.max(DEEP, before[at] - 1));
    }
  }
}

function setDot({ material, tone }: Layers, dot: Dot, painter: Painter): void {
  if (dot.x < 0 || dot.y < 0 || dot.x >= SIDE || dot.y >= SIDE) return;
  const at = dot.y * SIDE + dot.x;
  if (dot.within && !material[at]) return;
  if (dot.material) material[at] = painter.numberOf(dot.material);
  tone[at] = dot.tone;
}

/** The first and last line, along one axis, on which something is drawn. */
function extent(material: Uint8Array, axis: (at: number) => number): [first: number, last: number] {
  let [first, last] = [SIDE, -1];
  material.forEach((one, at) => {
    if (!one) return;
    first = Math.min(first, axis(at));
    last = Math.max(last, axis(at));
  });
  return [first, last];
}

/** Where the frame begins. It stays in the middle if the outline fits and the thing isn't lopsided. */
function frameFrom([first, last]: readonly [number, number]): number {
  const usual = (SIDE - SIZE) / 2;
  const before = first - usual - 1;
  const behind = usual + SIZE - 2 - last;
  if (before >= 0 && behind >= 0 && Math.abs(before - behind) <= LOPSIDED) return usual;
  return usual + Math.trunc((before - behind) / 2);
}

function framed({ material, tone }: Layers, painter: Painter): Picture {
  const across = extent(material, (at) => at % SIDE);
  const down = extent(material, (at) => Math.floor(at / SIDE));
  const corner = frameFrom(down) * SIDE + frameFrom(across);
  const palette: Hex[] = [];
  const colour = (number: number, shade: number): number => {
    const hex = painter.materials[number]?.tones[shade] ?? "#000000";
    return 1 + (palette.includes(hex) ? palette.indexOf(hex) : palette.push(hex) - 1);
  };
  const pixels = new Uint8Array(COUNT);
  for (const at of inner()) {
    if (material[at]) {
      pixels[at] = colour(material[at], tone[at]);
      continue;
    }
    const lit = material[at + RIGHT] || material[at + DOWN];
    const dark = material[at + LEFT] || material[at + UP];
    if (dark || lit) pixels[at] = colour(dark || lit, dark ? OUTLINE : DEEP);
  }
  for (const { x, y, material: own, tone: shade } of painter.sparks) {
    if (own && x >= 0 && y >= 0 && x < SIDE && y < SIDE) pixels[y * SIDE + x] = colour(painter.numberOf(own), shade);
  }
  const longest = Math.max(across[1] - across[0], down[1] - down[0]) + 1;
  return { w: SIZE, h: SIZE, pixels: cutOut(pixels, corner), palette, excess: longest + 2 - SIZE };
}

function cutOut(pixels: Uint8Array, corner: number): Uint8Array {
  const cut = new Uint8Array(SIZE * SIZE);
  for (let row = 0; row < SIZE; row++)
    cut.set(pixels.subarray(corner + row * SIDE, corner + row * SIDE + SIZE), row * SIZE);
  return cut;
}
