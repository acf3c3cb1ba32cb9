/** What a page counts of its net for as long as it lives. Who counts what stands in the files that send and receive. */

export interface NetCounters {
  /** Host: snapshots, their size (one in ten is measured), and what had to stay out. */
  snaps: number;
  bytes: number;
  maxBytes: number;
  shotDrop: number;
  shortRows: number;
  fullRows: number;
  /** Host and guest: events that were too many. */
  evDrop: number;
  /** Host: messages for one guest. */
  evOut: number;
  inputsIn: number;
  /** The last 60 ways up, in ms between two wall clocks. */
  upLat: number[];
  /** Host: smoothed duration of a step, slow steps, and the longest. */
  tickMs: number;
  slowTicks: number;
  maxTickMs: number;

  /** Guest: snapshots, and how many of them came directly. */
  snapsIn: number;
  directIn: number;
  downLat: number[];
  inputsOut: number;
  rtt: number;
  rttMax: number;
  /** Guest: steps of playback, those without a next snapshot, and the longest row of these. */
  ticks: number;
  starve: number;
  maxStall: number;
  ghosts: number;
  ghostMatch: number;
  predHits: number;
  predSkip: number;
  predMiss: number;
}

export const freshCounters = (): NetCounters => ({
  snaps: 0,
  bytes: 0,
  maxBytes: 0,
  shotDrop: 0,
  shortRows: 0,
  fullRows: 0,
  evDrop: 0,
  evOut: 0,
  inputsIn: 0,
  upLat: [],
  tickMs: 0,
  slowTicks: 0,
  maxTickMs: 0,
  snapsIn: 0,
  directIn: 0,
  downLat: [],
  inputsOut: 0,
  rtt: 0,
  rttMax: 0,
  ticks: 0,
  starve: 0,
  maxStall: 0,
  ghosts: 0,
  ghostMatch: 0,
  predHits: 0,
  predSkip: 0,
  predMiss: 0,
});

const SAMPLES = 60;

/** Keeps the last ones alone. */
export function addSample(samples: number[], value: number, most = SAMPLES): void {
  samples.push(value);
  if (samples.length > most) samples.shift();
}

/** Rounded; null without samples. */
export const meanOf = (samples: number[]): number | null =>
  samples.length ? Math.round(samples.reduce((sum, value) => sum + value, 0) / samples.length) : null;
