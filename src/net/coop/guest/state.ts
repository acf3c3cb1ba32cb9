/** What a guest's page remembers of the run that it shows. All of it ends with the run. */
import type { Entity } from "../../../combat/entity";
import type { Shot } from "../../../combat/shot/shot";
import type { Vector } from "../../../core/math";
import type { CoopEvent } from "../messages";
import type { ReadSnapshot } from "../snapshot/read";

/** A snapshot that waits for its time, and where everybody is in it, by entity number. */
export interface Heard extends ReadSnapshot {
  places?: Map<number, Vector>;
}

/** How evenly snapshots come, in ms and steps. */
export interface Jitter {
  at: number;
  frame: number;
  mean: number;
  gap: number;
  deviations: number[];
  count: number;
  p95: number;
}

/** A hit of this player's shots that was shown before the host told of it. */
export interface Foretold extends Vector {
  at: number;
  seen: boolean;
  heard: boolean;
}

/** What the player wants, until the host has heard of it. */
export interface Wishes {
  /** Messages of this run, and actions of this page's life. */
  messages: number;
  actions: number;
  pending: { n: number; action: string; at: number }[];
  pressed: string[];
  sentAt: number;
  /** Movement and aim as they were sent last. */
  key: string;
  sector: number;
}

export interface GuestState {
  /** Frames of the last snapshots: most come twice. */
  seen: number[];
  /** Snapshots in a row that were older than all that wait. */
  outdated: number;
  directAt: number;
  buffer: Heard[];
  /** The host's step that was shown last. */
  applied: number;
  /** The host's step in which this page joined the run. */
  since: number | null;
  events: CoopEvent[];
  mirrors: Map<number, Entity>;
  /** Jumps of this player that the page knows of. */
  tp: number;
  rtt: number | null;
  rttSamples: number[];
  stamp: number;
  /** Steps by which the picture is behind. */
  delay: number;
  jitter: Jitter;
  stall: number;
  /** This player's life, stage and lifted item when they were told last. */
  hp: number | null;
  stage: number | null;
  held: string;
  /** Steps in a row in which it was far from where the host has it. */
  drift: number;
  ghosts: Shot[];
  foretold: Foretold[];
  wishes: Wishes;
}

const DELAY = { usual: 7, legacy: 6 };

export const freshGuest = (snapHz: number, legacy: boolean, before?: GuestState): GuestState => ({
  seen: [],
  outdated: 0,
  directAt: 0,
  buffer: [],
  applied: Number.NEGATIVE_INFINITY,
  since: null,
  events: [],
  mirrors: new Map(),
  tp: -1,
  rtt: null,
  rttSamples: [],
  stamp: 0,
  delay: legacy ? DELAY.legacy : DELAY.usual,
  jitter: { at: 0, frame: 0, mean: 0, gap: 60 / snapHz, deviations: [], count: 0, p95: 0 },
  stall: 0,
  hp: null,
  stage: null,
  held: "",
  drift: 0,
  ghosts: [],
  foretold: [],
  wishes: {
    messages: 0,
    pending: [],
    pressed: [],
    sentAt: 0,
    key: "",
    actions: before?.wishes.actions ?? 0,
    sector: before?.wishes.sector ?? -1,
  },
});
