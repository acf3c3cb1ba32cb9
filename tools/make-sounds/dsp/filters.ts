/** What takes a part of a sound away: one filter that may move while it runs, and gentle corrections of the balance. */
import { clamp, RATE, type Sound, TURN } from "./numbers";

type FilterType = "low" | "band" | "high";

/** Neither a peak nor a dip at the cutoff. */
const FLAT = Math.SQRT1_2;

/** A state-variable filter: stable while its cutoff moves. */
export class MovingFilter {
  private readonly type: FilterType;
  private damping = 0;
  private a1 = 0;
  private a2 = 0;
  private a3 = 0;
  private first = 0;
  private second = 0;
  private q: number;

  constructor(type: FilterType, cutoff = 1000, q = FLAT) {
    this.type = type;
    this.q = q;
    this.tune(cutoff);
  }

  tune(cutoff: number, q = this.q): void {
    const g = Math.tan((Math.PI * clamp(cutoff, 10, RATE * 0.45)) / RATE);
    this.q = q;
    this.damping = 1 / q;
    this.a1 = 1 / (1 + g * (g + this.damping));
    this.a2 = g * this.a1;
    this.a3 = g * this.a2;
  }

  run(sample: number): number {
    const rest = sample - this.second;
    const band = this.a1 * this.first + this.a2 * rest;
    const low = this.second + this.a2 * this.first + this.a3 * rest;
    this.first = 2 * band - this.first;
    this.second = 2 * low - this.second;
    if (this.type === "low") return low;
    return this.type === "band" ? band * this.damping : sample - this.damping * band - low;
  }
}

/** Changes the sound in place, and answers it. */
export function filter(sound: Sound, type: FilterType, cutoff: number, q = FLAT): Sound {
  const moving = new MovingFilter(type, cutoff, q);
  for (let i = 0; i < sound.length; i++) sound[i] = moving.run(sound[i]);
  return sound;
}

/** 24 decibels an octave instead of 12. */
export const filterSteeply = (sound: Sound, type: FilterType, cutoff: number): Sound =>
  filter(filter(sound, type, cutoff, 0.54), type, cutoff, 1.3);

type Coefficients = [b0: number, b1: number, b2: number, a0: number, a1: number, a2: number];

/** Processors take a hundred times longer over numbers that are nearly nothing. */
const LEAST = 1e-25;

export function biquad(sound: Sound, coefficients: Coefficients): Sound {
  const a0 = coefficients[3];
  const [b0, b1, b2, , a1, a2] = coefficients.map((coefficient) => coefficient / a0);
  let x1 = 0;
  let x2 = 0;
  let y1 = 0;
  let y2 = 0;
  for (let i = 0; i < sound.length; i++) {
    const x = sound[i];
    let y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
    if (y < LEAST && y > -LEAST) y = 0;
    x2 = x1;
    x1 = x;
    y2 = y1;
    y1 = y;
    sound[i] = y;
  }
  return sound;
}

/** Lifts or lowers the surroundings of a frequency by so many decibels. */
export function bell(sound: Sound, frequency: number, decibels: number, q = 0.7): Sound {
  const root = 10 ** (decibels / 40);
  const angle = (TURN * frequency) / RATE;
  const cos = Math.cos(angle);
  const alpha = Math.sin(angle) / (2 * q);
  return biquad(sound, [1 + alpha * root, -2 * cos, 1 - alpha * root, 1 + alpha / root, -2 * cos, 1 - alpha / root]);
}

/** Lifts or lowers everything below a frequency. */
export function lowShelf(sound: Sound, frequency: number, decibels: number, q = 0.7): Sound {
  const root = 10 ** (decibels / 40);
  const angle = (TURN * frequency) / RATE;
  const cos = Math.cos(angle);
  const slope = (Math.sqrt(root) * Math.sin(angle)) / q;
  const up = root + 1;
  const down = root - 1;
  return biquad(sound, [
    root * (up - down * cos + slope),
    2 * root * (down - up * cos),
    root * (up - down * cos - slope),
    up + down * cos + slope,
    -2 * (down + up * cos),
    up + down * cos - slope,
  ]);
}
