/**
 * Makes pixel art of samples: one ink and one of six tones a pixel, never a mixed colour, then clean clusters, inner
 * lines and an outline.
 */
import { FINE, type Samples } from "./cast";
import type { Model } from "./model";

/** A pixel's palette index is 1 + (ink − 1) × TONES + tone. */
export const TONES = 6;
export const Tone = { outline: 0, deep: 1, shadow: 2, base: 3, light: 4, shine: 5 } as const;
const inkIndex = (ink: number, tone: number): number => 1 + (ink - 1) * TONES + tone;

/** Light at which the next tone begins. */
const STEPS = [-0.28, 0.22, 0.8, 0.965];
/** How much less light a clean ink needs. */
const CLEANER = 0.28;
/** A pixel shows something when this share of it is covered; thin parts count more. */
const COVERED = 0.5;
const THIN_WEIGHT = 1.7;
/** How far behind another group a pixel lies before it is drawn as a line. */
const LINE_DEPTH = { none: Number.POSITIVE_INFINITY, soft: 1.1, hard: 0.2 };

export interface Finish {
  /** Inks that never fall into shadow: fire, light, glass. */
  glowing: ReadonlySet<number>;
  /** Inks that stay clean in the shade: pale bellies would turn brown. */
  clean: ReadonlySet<number>;
  /** Inks that show a highlight. */
  glossy: ReadonlySet<number>;
}

export interface Picture {
  width: number;
  height: number;
  pixels: Uint8Array;
  ink: Uint8Array;
  group: Uint8Array;
}

const votes = new Float32Array(4096);

export function shade(model: Model, samples: Samples, finish: Finish): Picture {
  const width = samples.width / FINE;
  const height = samples.height / FINE;
  const layers = layersOf(width * height);
  const { ink, group, tone, depth } = layers;
  const filled: number[] = [];
  // The frame's own edge stays free: a pixel there has no neighbours to go by.
  const right = Math.min(width - 2, Math.floor(samples.right / FINE));
  const bottom = Math.min(height - 2, Math.floor(samples.bottom / FINE));
  for (let y = Math.max(1, Math.floor(samples.top / FINE)); y <= bottom; y++) {
    for (let x = Math.max(1, Math.floor(samples.left / FINE)); x <= right; x++) {
      const key = winner(samples, x, y);
      if (!key) continue;
      const at = y * width + x;
      ink[at] = key >> 7;
      group[at] = key & 127;
      tone[at] = toneOf(meansOf(samples, x, y, at, layers), ink[at], finish);
      filled.push(at);
    }
  }
  const beside = [1, -1, width, -width];
  mergeLoneTones(filled, beside, layers);
  mergeLoneTones(filled, beside, layers);
  drawInnerLines(model, filled, beside, { ink, group, tone, depth });
  const pixels = new Uint8Array(width * height);
  for (const at of filled) pixels[at] = inkIndex(ink[at], tone[at]);
  drawOutline(filled, width, ink, pixels);
  return { width, height, pixels, ink, group };
}

interface Layers {
  ink: Uint8Array;
  group: Uint8Array;
  tone: Uint8Array;
  depth: Float32Array;
}

const layersOf = (count: number): Layers => ({
  ink: new Uint8Array(count),
  group: new Uint8Array(count),
  tone: new Uint8Array(count),
  depth: new Float32Array(count),
});

/** The ink and group with most samples of a pixel, as ink × 128 + group; 0 for an empty pixel. */
function winner({ width, ink, group, thin }: Samples, x: number, y: number): number {
  let covered = 0;
  let best = 0;
  let most = 0;
  const start = y * FINE * width + x * FINE;
  for (let row = 0; row < FINE; row++) {
    for (let at = start + row * width, end = at + FINE; at < end; at++) {
      if (!ink[at]) continue;
      const weight = thin[at] ? THIN_WEIGHT : 1;
      covered += weight;
      votes[ink[at] * 128 + group[at]] += weight;
    }
  }
  if (!covered) return 0;
  for (let row = 0; row < FINE; row++) {
    for (let at = start + row * width, end = at + FINE; at < end; at++) {
      if (!ink[at]) continue;
      const key = ink[at] * 128 + group[at];
      if (votes[key] > most) {
        most = votes[key];
        best = key;
      }
      votes[key] = 0;
    }
  }
  return covered < FINE * FINE * COVERED ? 0 : best;
}

/** Notes the mean depth of the samples that won a pixel, and answers their mean light. */
function meansOf(samples: Samples, x: number, y: number, pixel: number, { ink, group, depth }: Layers): number {
  const { width } = samples;
  const start = y * FINE * width + x * FINE;
  let light = 0;
  let far = 0;
  let count = 0;
  for (let row = 0; row < FINE; row++) {
    for (let at = start + row * width, end = at + FINE; at < end; at++) {
      if (samples.ink[at] !== ink[pixel] || samples.group[at] !== group[pixel]) continue;
      light += samples.light[at];
      far += samples.depth[at];
      count++;
    }
  }
  depth[pixel] = far / count;
  return light / count;
}

function toneOf(light: number, ink: number, { glowing, clean, glossy }: Finish): number {
  let tone: number = clean.has(ink) ? Tone.shadow : Tone.deep;
  while (tone < Tone.shine && light >= STEPS[tone - 1] - (clean.has(ink) ? CLEANER : 0)) tone++;
  if (tone === Tone.shine && !glossy.has(ink)) tone = Tone.light;
  return glowing.has(ink) ? Math.max(tone, Tone.base) : tone;
}

/** A pixel whose tone no neighbour shares is noise: it takes a neighbour's. */
function mergeLoneTones(filled: readonly number[], beside: readonly number[], { ink, tone }: Layers): void {
  for (const at of filled) {
    let shared = false;
    let other = -1;
    for (const way of beside) {
      if (ink[at + way] !== ink[at]) continue;
      if (tone[at + way] === tone[at]) shared = true;
      else other = tone[at + way];
    }
    if (!shared && other >= 0) tone[at] = other;
  }
}

/**
 * Where one group covers another one some way behind it, the one behind shows its deep tone. So does a body right below
 * its head: from behind both lie equally near, and would melt into one.
 */
function drawInnerLines(model: Model, filled: readonly number[], beside: readonly number[], layers: Layers): void {
  const { ink, group, tone, depth } = layers;
  const [, , , above] = beside;
  const head = model.face?.group;
  const leads = model.groups.map(({ leader, snap }, at) => leader ?? (snap ? at : -1));
  const underHead = (at: number): boolean =>
    ink[at + above] > 0 && leads[group[at + above]] === head && leads[group[at]] >= 0 && leads[group[at]] !== head;
  const covered = (at: number, by: number): boolean =>
    ink[by] > 0 && group[by] !== group[at] && depth[by] > depth[at] + LINE_DEPTH[model.groups[group[by]].line];
  const meetsLeader = (at: number): boolean => {
    const { apart, leader } = model.groups[group[at]];
    return apart && beside.some((way) => ink[at + way] > 0 && group[at + way] === leader);
  };
  const seams = filled.filter(meetsLeader);
  const lines = filled.filter((at) => underHead(at) || beside.some((way) => covered(at, at + way)));
  for (const at of seams) tone[at] = Math.min(tone[at], Tone.shadow);
  for (const at of lines) tone[at] = Tone.deep;
}

/** Empty pixels that touch the body take its darkest tone, one tone softer where the light comes from. */
function drawOutline(filled: readonly number[], width: number, ink: Uint8Array, pixels: Uint8Array): void {
  const outline = (at: number): void => {
    if (ink[at]) return;
    const shaded = ink[at - width] || ink[at - 1];
    pixels[at] = inkIndex(shaded || ink[at + 1] || ink[at + width], shaded ? Tone.outline : Tone.deep);
  };
  for (const at of filled) {
    outline(at - width);
    outline(at - 1);
    outline(at + 1);
    outline(at + width);
  }
}
