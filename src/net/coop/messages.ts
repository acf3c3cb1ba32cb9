/**
 * What the pages of a room tell each other. Short names travel often. Every message comes from somebody else's page:
 * `trust.ts` says what is kept of it.
 */
import type { MateSpec } from "../../combat/team/choice";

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

/** "startreq": a guest to a dedicated server. */
export interface StartRequest {
  id: string;
}

/** "end": host to all. */
export interface CoopEnd {
  won: boolean;
}

/** "bye": whoever closes the room for himself. */
export interface CoopBye {
  id: string;
  host: boolean;
}

/** "ev": host to one guest, by place. */
export interface CoopToast {
  to: number;
  c: "toast";
  a: [text: string];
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
