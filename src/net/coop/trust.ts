/**
 * What is kept of other pages' messages: known fields of the right kind and size, and nothing else. Whoever has a
 * room's code can send anything to everybody in it.
 */
import type { MateSpec } from "../../combat/team/choice";
import type { CoopEvent, CoopStart, PeerMeta, RosterEntry } from "./messages";

type Fields = Record<string, unknown>;

/** Of a player's name in a room. */
export const LONGEST_NAME = 12;

const MATES = 2;
const WORD = 64;
const SKINS = 400;
const PLAYERS = 4;
const EVENTS = 300;

export const fieldsOf = (value: unknown): Fields =>
  typeof value === "object" && value !== null ? (value as Fields) : {};

export const textOf = (value: unknown, most = WORD): string => (typeof value === "string" ? value.slice(0, most) : "");

const numberOf = (value: unknown): number => (typeof value === "number" && Number.isFinite(value) ? value : 0);

const wholeOf = (value: unknown): number => Math.trunc(numberOf(value));

const bitOf = (value: unknown): 0 | 1 => (value ? 1 : 0);

const listOf = (value: unknown, most: number): unknown[] => (Array.isArray(value) ? value.slice(0, most) : []);

const wordsOf = (value: unknown): string[] =>
  listOf(value, SKINS)
    .map((word) => textOf(word))
    .filter(Boolean);

const matesOf = (value: unknown): MateSpec[] =>
  listOf(value, MATES)
    .map(fieldsOf)
    .map(({ c, sh, v }) => ({ c: textOf(c), sh: bitOf(sh), v: wholeOf(v) }));

const isPeerId = (value: unknown): value is string => typeof value === "string" && /^\w{1,32}$/.test(value);

/** Null for what is no page of ours. */
export function readPeer(id: string, record: unknown): PeerMeta | null {
  const meta = fieldsOf(record);
  if (!isPeerId(id) || !meta.id) return null;
  return {
    id,
    name: textOf(meta.name, LONGEST_NAME),
    char: textOf(meta.char) || null,
    shiny: Boolean(meta.shiny),
    variant: wholeOf(meta.variant),
    skins: wordsOf(meta.skins),
    team: matesOf(meta.team),
    ready: Boolean(meta.ready),
    host: Boolean(meta.host),
    rtc: bitOf(meta.rtc),
    bot: Boolean(meta.bot),
    ver: textOf(meta.ver),
    t: numberOf(meta.t),
    started: Boolean(meta.started),
    mode: textOf(meta.mode),
    ...(meta.dedicated ? { dedicated: true, region: textOf(meta.region) } : {}),
  };
}

function readEntry(value: unknown, s: number): RosterEntry | null {
  const { id, n, c, b, sh, v, sk, tm } = fieldsOf(value);
  if (!isPeerId(id)) return null;
  return {
    s,
    id,
    n: textOf(n, LONGEST_NAME),
    c: textOf(c),
    b: bitOf(b),
    sh: bitOf(sh),
    v: wholeOf(v),
    sk: wordsOf(sk),
    tm: matesOf(tm),
  };
}

/** Null for a message without a usable roster. Shared runs are classic ones, whatever the message says. */
export function readStart(value: unknown): CoopStart | null {
  const { seed, pm } = fieldsOf(value);
  const roster = listOf(pm, PLAYERS).map(readEntry);
  const whole = roster.filter((entry) => entry !== null);
  if (!whole.length || whole.length < roster.length) return null;
  return { seed: numberOf(seed) >>> 0, pm: whole, mode: "classic" };
}

/** Those of a snapshot's events that can be played. */
export const readEvents = (value: unknown): CoopEvent[] =>
  listOf(value, EVENTS).filter(
    (event): event is CoopEvent => Array.isArray(event) && typeof event[0] === "number" && typeof event[1] === "string",
  );
