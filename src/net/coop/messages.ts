/**
 * What the pages of a room tell each other, and how it is read: every message comes from somebody else's page. Short
 * names travel often.
 */
import type { MateSpec } from "../../combat/team/choice";
import { bit, fieldsOf, flag, list, number, type Read, record, text, whole, word } from "../../core/reading";

/** Of a player's name in a room. */
export const LONGEST_NAME = 12;

/** The record by which a page shows itself in a room. */
export interface PeerMeta {
  id: string;
  name: string;
  /** Nobody on a dedicated server's page. */
  char: string | null;
  shiny: boolean;
  /** Of a mega form; 0 for none. */
  variant: number;
  skins: string[];
  team: MateSpec[];
  ready: boolean;
  host: boolean;
  /** Whether the page can be reached directly. */
  rtc: 0 | 1;
  bot: boolean;
  /** The build; empty while developing. */
  ver: string;
  /** Wall-clock time at which it came. */
  t: number;
  /** It plays the room's present run. */
  started?: boolean;
  mode?: string;
  /** A server's page, which hosts and does not play. */
  dedicated?: boolean;
  region?: string;
}

/** A page as the others see it. */
export interface Peer extends PeerMeta {
  /** Its place at the table; -1 for a dedicated server. */
  slot: number;
}

/** Somebody who plays, as the start message names him. */
export interface RosterEntry {
  s: number;
  id: string;
  n: string;
  c: string;
  b: 0 | 1;
  sh: 0 | 1;
  v: number;
  sk: string[];
  tm: MateSpec[];
}

/** "start": host to all. Snapshots carry roster and seed too, for whoever missed it. */
export interface CoopStart {
  seed: number;
  pm: RosterEntry[];
  mode: string;
}

/** "end": host to all. */
export interface CoopEnd {
  won: boolean;
  /** The run's facts, for whoever missed some. */
  E?: CoopEvent[];
}

/** Something that was heard or seen on the host: its step, what kind, and what it needs. Travels in snapshots. */
export type CoopEvent = [frame: number, kind: string, ...args: unknown[]];

/** How two pages arrange a direct line. */
export interface RtcSignal {
  k: "offer" | "answer" | "ice";
  /** The attempt to which it belongs. */
  sid: string;
  d: object;
}

/** "rtc": from one page to one other. */
export type RtcMessage = RtcSignal & { to: string; from: string };

/** Every broadcast of the room's own topic. */
export type RoomEvent = "snap" | "ev" | "start" | "end" | "bye" | "rtc" | "startreq";

const MOST = { players: 4, mates: 2, skins: 400, events: 300 };

const name = text(LONGEST_NAME);
const count = whole(0, Number.MAX_SAFE_INTEGER);
const mates = list(record<MateSpec>({ c: word, sh: bit, v: count }), MOST.mates);
const skins: Read<string[]> = (value) => list(word, MOST.skins)(value).filter(Boolean);

const isPeerId = (value: unknown): value is string => typeof value === "string" && /^\w{1,32}$/.test(value);

const meta = record<Omit<PeerMeta, "id">>({
  name,
  char: (value) => word(value) || null,
  shiny: flag,
  variant: count,
  skins,
  team: mates,
  ready: flag,
  host: flag,
  rtc: bit,
  bot: flag,
  ver: word,
  t: number(0, Number.MAX_SAFE_INTEGER),
  started: flag,
  mode: word,
  dedicated: (value) => (value ? true : undefined),
  region: word,
});

/** Null for what is no page of ours. */
export const readPeer = (id: string, value: unknown): PeerMeta | null =>
  isPeerId(id) && fieldsOf(value).id ? { id, ...meta(value) } : null;

const entry = record<Omit<RosterEntry, "s" | "id">>({
  n: name,
  c: word,
  b: bit,
  sh: bit,
  v: count,
  sk: skins,
  tm: mates,
});

/** Null for a message without a usable roster. Shared runs are classic ones, whatever the message says. */
export function readStart(value: unknown): CoopStart | null {
  const { seed, pm } = fieldsOf(value);
  const roster = list((each) => ({ id: fieldsOf(each).id, ...entry(each) }), MOST.players)(pm);
  const known = roster.flatMap(({ id, ...player }, s) => (isPeerId(id) ? [{ s, id, ...player }] : []));
  if (!known.length || known.length < roster.length) return null;
  return { seed: number(0, 0xffffffff)(seed) >>> 0, pm: known, mode: "classic" };
}

/** Those of a snapshot's events that can be played. */
export const readEvents = (value: unknown): CoopEvent[] =>
  list(
    (event) => event,
    MOST.events,
  )(value).filter(
    (event): event is CoopEvent => Array.isArray(event) && typeof event[0] === "number" && typeof event[1] === "string",
  );
