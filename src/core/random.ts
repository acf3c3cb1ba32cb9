/** The seeded generator behind every choice that must come out the same again, and the hash that names its streams. */
import { G } from "../namespace";
import { page } from "./page";

/** Mulberry32. The number of steps that an operation takes is part of it: seeds, saves and peers rely on it. */
export class RNG {
  /** The whole state, saved and restored with a run. */
  s: number;

  constructor(seed?: number) {
    this.s = (seed ?? 0) >>> 0;
  }

  next(): number {
    if (!Number.isFinite(this.s)) this.s = clockSeed(); // a damaged save
    this.s = (this.s + 0x6d2b79f5) >>> 0;
    let t = this.s;
    t = Math.imul(t ^ (t >>> 15), t | 1);
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61);
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  }

  float(a = 0, b = 1): number {
    return a + (b - a) * this.next();
  }

  /** Both bounds included. */
  int(a: number, b: number): number {
    return a + Math.floor(this.next() * (b - a + 1));
  }

  chance(p: number): boolean {
    return this.next() < p;
  }

  /** Nothing for an empty list, which costs a step all the same. */
  pick<Item>(list: readonly Item[]): Item {
    return list[Math.floor(this.next() * list.length)];
  }

  weighted<Item>(list: readonly Item[], weight: (item: Item) => number): Item {
    let sum = 0;
    for (const item of list) sum += weight(item);
    let r = this.next() * sum;
    for (const item of list) {
      r -= weight(item);
      if (r <= 0) return item;
    }
    return list[list.length - 1];
  }

  shuffle<Item>(list: readonly Item[]): Item[] {
    const copy = list.slice();
    for (let i = copy.length - 1; i > 0; i--) {
      const j = Math.floor(this.next() * (i + 1));
      [copy[i], copy[j]] = [copy[j], copy[i]];
    }
    return copy;
  }
}

/** For a generator that needs a seed when none is given. */
export function clockSeed(): number {
  return (page.time() ^ Math.floor(Math.random() * 1e9)) >>> 0;
}

/** 32-bit FNV-1a over the text's 16-bit units. */
export function hashStr(text: string): number {
  let h = 0x811c9dc5;
  for (let i = 0; i < text.length; i++) h = Math.imul(h ^ text.charCodeAt(i), 0x01000193);
  return h >>> 0;
}

/** A fresh stream for one choice, named by what makes it unique: the same words give the same stream on every page. */
export function stream(...words: (string | number)[]): RNG {
  return new RNG(hashStr(words.join("|")));
}

declare module "../namespace" {
  interface Namespace {
    RNG: typeof RNG;
    /** Serves draws made before any run. */
    rng: RNG;
  }
}

export function setupRandom(): void {
  G.RNG = RNG;
  G.rng = new RNG(G.query.seed ? hashStr(G.query.seed) : clockSeed());
}
