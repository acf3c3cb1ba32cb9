/** Where a sound stands: a room that answers, an echo that wanders from side to side, a second player beside the first. */
import { RATE, type Sound, TURN } from "./numbers";

export type Stereo = [left: Sound, right: Sound];

export interface RoomShape {
  /** Until the answer has died away by 60 decibels. */
  seconds?: number;
  /** Above this frequency every wall swallows more. */
  damping?: number;
  /** 1 is a hall, 0.5 a chamber. */
  size?: number;
  /** Until the first wall answers. */
  wait?: number;
}

/** Samples that a hall's walls are apart: no two with a common factor, or the room would sing. */
const WALLS = [1163, 1423, 1693, 1949, 2221, 2477, 2797, 3121, 3467, 3907];
const LINE = 8192;
/** Small reflectors that blur the sound before it reaches the walls: samples, and how much they hold back. */
const BLUR: [length: number, hold: number][] = [
  [225, 0.7],
  [341, 0.7],
  [441, 0.6],
  [612, 0.6],
];

/** Ten delay lines feed each other, darker with every turn. Their lengths sway a little, or the tail rings like a pipe. */
export function room(input: Sound, { seconds = 1.4, damping = 5500, size = 1, wait = 0.012 }: RoomShape = {}): Stereo {
  const left = new Float32Array(input.length);
  const right = new Float32Array(input.length);
  const count = WALLS.length;
  const lengths = WALLS.map((length) => length * size);
  const lines = lengths.map(() => new Float32Array(LINE));
  const gains = lengths.map((length) => 10 ** ((-3 * length) / (seconds * RATE)));
  const swallowed = 1 - Math.exp((-TURN * damping) / RATE);
  const waiting = Math.floor(wait * RATE);
  const dark = new Float64Array(count);
  const answers = new Float64Array(count);
  const swayed = new Float64Array(count);
  const blurs = BLUR.map(([length, hold]) => ({ line: new Float32Array(length), at: 0, hold }));

  for (let i = 0; i < input.length; i++) {
    if ((i & 63) === 0) {
      for (let j = 0; j < count; j++) {
        swayed[j] = lengths[j] + 9 * size * Math.sin((TURN * (0.31 + 0.07 * j) * i) / RATE + j);
      }
    }
    let sample = i >= waiting ? input[i - waiting] : 0;
    for (const blur of blurs) {
      const old = blur.line[blur.at];
      const now = old - blur.hold * sample;
      blur.line[blur.at] = sample + blur.hold * now;
      if (++blur.at === blur.line.length) blur.at = 0;
      sample = now;
    }
    let sum = 0;
    for (let j = 0; j < count; j++) {
      const place = i - swayed[j] + 8 * LINE;
      const before = place | 0;
      const between = place - before;
      const line = lines[j];
      const heard =
        i > swayed[j] ? line[before & (LINE - 1)] * (1 - between) + line[(before + 1) & (LINE - 1)] * between : 0;
      dark[j] += swallowed * (heard - dark[j]);
      answers[j] = dark[j] * gains[j];
      sum += answers[j];
    }
    sum *= 2 / count;
    for (let j = 0; j < count; j++) lines[j][i & (LINE - 1)] = sample * 0.32 + answers[j] - sum;
    left[i] = answers[0] - answers[2] + answers[4] - answers[6] + answers[8];
    right[i] = answers[1] - answers[3] + answers[5] - answers[7] + answers[9];
  }
  return [left, right];
}

/** Bounces from side to side, each time darker. */
export function echo(input: Sound, seconds: number, feedback: number, damping: number): Stereo {
  const left = new Float32Array(input.length);
  const right = new Float32Array(input.length);
  const delay = Math.round(seconds * RATE);
  const swallowed = 1 - Math.exp((-TURN * damping) / RATE);
  let a = 0;
  let b = 0;
  for (let i = delay; i < input.length; i++) {
    a += swallowed * (input[i - delay] + feedback * right[i - delay] - a);
    b += swallowed * (left[i - delay] - b);
    left[i] = a;
    right[i] = b;
  }
  return [left, right];
}

const CHORUS = { rate: 0.55, depth: 0.0025, delay: 0.011 };

/** Two slowly moving copies, one to each side: one player sounds like several. */
export function chorus([one, other]: Stereo, mix: number): Stereo {
  const { rate, depth, delay } = CHORUS;
  const left = new Float32Array(one.length);
  const right = new Float32Array(one.length);
  const tap = (input: Sound, place: number): number => {
    const before = Math.floor(place);
    return place > 1 ? input[before] + (input[before + 1] - input[before]) * (place - before) : 0;
  };
  const dry = 1 - mix / 2;
  for (let i = 0; i < one.length; i++) {
    const phase = (TURN * rate * i) / RATE;
    left[i] = one[i] * dry + mix * tap(one, i - (delay + depth * Math.sin(phase)) * RATE);
    right[i] = other[i] * dry + mix * tap(other, i - (delay * 1.21 + depth * Math.sin(phase * 1.07 + 2)) * RATE);
  }
  return [left, right];
}
