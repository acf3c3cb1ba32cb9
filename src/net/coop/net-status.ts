/** The state of the connection in a few words: a note when it is bad, the ping, and all counters for a developer. */
import { page } from "../../core/page";
import { extend, G } from "../../namespace";
import type { Coop } from "./coop";
import { meanOf } from "./net-counters";

export interface NetNote {
  text: string;
  color: string;
  bad?: true;
}

/**
 * On the host this describes the slowest guest; on a guest it describes the guest's own line, with
 * an empty name.
 */
export interface PingInfo {
  /** Round trip. */
  ms: number;
  /** Its range, where enough is known. */
  lo: number | null;
  hi: number | null;
  /** On the host, whose it is: the slowest guest's. */
  who: string;
  /**
   * For a guest, an open direct line is not enough: directAt must be recent too.
   */
  direct: boolean;
  color: string;
  text: string;
  bad: boolean;
}

export interface CoopNetStatus {
  /** Until when the good news is shown. */
  noteUntil: number;
  /** What one step of the program took. */
  noteTick(ms: number): void;
  /** What is wrong with the connection, or just got well again. */
  netNote(): NetNote | null;
  /** Nothing outside a shared run. */
  pingInfo(): PingInfo | null;
  /** For whoever looks into a fault from the console. */
  stats(): Record<string, unknown>;
}

/**
 * latency stands apart from CoopNetStatus because it is defined as a getter and is not among the
 * members given to extend.
 */
declare module "./coop" {
  interface Coop extends CoopNetStatus {
    /** Mean way down in ms; null before any. */
    readonly latency: number | null;
  }
}

const GOOD = "#7fe07f";
const WARNING = "#ffb060";
/**
 * Searched from the top for the first bound above the ping, so the bounds must rise: 89 is still
 * good, 90 takes the second colour and 170 the last. The infinite bound makes sure that something
 * is found.
 */
const PING_COLOURS: [below: number, color: string][] = [
  [90, GOOD],
  [170, "#ffd23c"],
  [Number.POSITIVE_INFINITY, "#ff7b6b"],
];
/** A step longer than this is felt. */
const SLOW_TICK = 25;
/** Milliseconds. */
const HOST_SILENT = 3000;
/**
 * How long the good news outlasts the grace period, in milliseconds.
 */
const GOOD_NEWS = 2500;
const DIRECT_FRESH = 1500;
/**
 * The ping from which the range is written out, and the one from which it counts as bad; both
 * bounds are included.
 */
const PING = { ranged: 120, bad: 150 };
const SAMPLES_FOR_RANGE = 8;
const STALL = 6;

type Measured = Pick<PingInfo, "ms" | "who" | "direct">;

/**
 * The search starts from 0 and asks for strictly more, so players who are not remote or not yet
 * measured never count. Without any measured guest the result is null, and on a tie the first
 * stays.
 */
function hostPing(): Measured | null {
  let slowest: Measured | null = null;
  for (const { input, name, peerId } of G.game.players) {
    const ms = input.remote ? (input.rtt ?? 0) : 0;
    if (ms > (slowest?.ms ?? 0)) slowest = { ms, who: name, direct: G.Direct.isOpen(peerId ?? "") };
  }
  return slowest;
}

function guestPing(coop: Coop): Measured | null {
  const playback = coop.playbackStats();
  // A round trip of 0 means that nothing is known yet, so no ping is shown.
  if (!playback.rtt) return null;
  const fresh = page.now() - playback.directAt < DIRECT_FRESH;
  return { ms: playback.rtt, who: "", direct: fresh && G.Direct.isOpen(coop.watch.hostId ?? "") };
}

function relayNote(coop: Coop): NetNote | null {
  const { Relay } = G;
  // Before the relay has ever been up there is nothing to recover, so the first connection brings
  // no note.
  if (!coop.relayInUse() || !Relay.everUp) return null;
  if (Relay.status === "down") return { text: "Sin conexión con el servidor… reconectando", color: WARNING, bad: true };
  if (Relay.graceActive()) {
    // Each call during the grace period moves the end forward. If the last one falls at 10,000,
    // the shorter "Conexión recuperada" stays until 12,500. Asking for the note thus changes
    // state.
    coop.noteUntil = page.now() + GOOD_NEWS;
    return { text: "Conexión recuperada · sincronizando…", color: GOOD };
  }
  return page.now() < coop.noteUntil ? { text: "Conexión recuperada", color: GOOD } : null;
}

/**
 * Scales up, rounds and scales back: 12.345 with one digit gives 12.3.
 */
const round = (value: number, digits = 0): number => Math.round(value * 10 ** digits) / 10 ** digits;

export function setupCoopNetStatus(): void {
  // The mean is computed at each reading from the current counters, so it follows new samples and
  // a replaced net object. Being configurable lets the setup run again; otherwise defining a new
  // getter would throw.
  Object.defineProperty(G.Coop, "latency", { get: () => meanOf(G.Coop.net.downLat), configurable: true });
  extend<Coop, CoopNetStatus>(G.Coop, {
    noteUntil: 0,

    noteTick(ms) {
      // Only the host's steps during a run are counted; those of guests and of the lobby would
      // blur the figures.
      if (!this.isHost || !this.inRun) return;
      const { net } = this;
      // A smoothed mean: each step moves it by a twentieth of the difference. From 10 ms, a step
      // of 30 ms gives 11. It starts at 0 and so needs many steps to settle.
      net.tickMs += 0.05 * (ms - net.tickMs);
      if (ms > SLOW_TICK) net.slowTicks++;
      net.maxTickMs = Math.max(net.maxTickMs, ms);
    },

    netNote() {
      if (!this.active) return null;
      const note = relayNote(this);
      // Trouble with the relay comes first. A silent host is looked for only by a guest in a run
      // that has started, as elsewhere its silence says nothing.
      if (note || !this.isClient || !this.inRun || !this.started) return note;
      const silent = page.now() - this.watch.hostSeenAt > HOST_SILENT;
      return silent ? { text: "El anfitrión no responde… esperando", color: WARNING, bad: true } : null;
    },

    pingInfo() {
      if (!this.active || !this.inRun) return null;
      const measured = this.isHost ? hostPing() : guestPing(this);
      if (!measured) return null;
      // Rounded before text, colour and verdict are chosen, so they agree: 149.6 reads as 150 and
      // is bad.
      const ms = Math.round(measured.ms);
      const playback = this.isClient ? this.playbackStats() : null;
      // Only a guest has samples for a range. With eight or fewer, lo and hi stay null.
      const samples = playback && playback.rttSamples.length > SAMPLES_FOR_RANGE ? playback.rttSamples : null;
      const lo = samples && Math.round(Math.min(...samples));
      const hi = samples && Math.round(Math.max(...samples));
      // Compared with null because a low end of 0 is valid. Below 120 ms the text omits the range,
      // though lo and hi are still returned.
      const range = lo !== null && ms >= PING.ranged ? ` (${lo}-${hi})` : "";
      // The measured values are spread first, so that the rounded ms replaces the raw one.
      return {
        ...measured,
        ms,
        lo,
        hi,
        text: `PING ${ms} ms${range}${measured.direct ? " · DIRECTO" : ""}`,
        color: PING_COLOURS.find(([below]) => ms < below)![1], // the last one has no end
        bad: ms >= PING.bad || (playback?.stall ?? 0) > STALL,
      };
    },

    stats() {
      const { net } = this;
      const { Relay, Direct } = G;
      const playback = this.playbackStats();
      const { rtt, delay, jitter, p95, buffered, newestFrame } = playback;
      // Figures without a basis stay harmless: the average size is 0 before the first snapshot,
      // while means without samples and the starved share without steps are null. Three starved
      // steps of 200 read 1.5.
      return {
        transport: this.transport(),
        relay: { status: Relay.status, downs: Relay.downs, recoveries: Relay.recoveries },
        host: this.isHost,
        code: this.code,
        peers: this.peers.length,
        snaps: net.snaps,
        avgSnapBytes: net.snaps && Math.round(net.bytes / net.snaps),
        maxSnapBytes: net.maxBytes,
        snapsIn: net.snapsIn,
        inputsOut: net.inputsOut,
        inputsIn: net.inputsIn,
        evOut: net.evOut,
        upLatMs: meanOf(net.upLat),
        downLatMs: meanOf(net.downLat),
        snapHz: this.snapHz,
        delay: round(delay, 1),
        starvePct: net.ticks ? round((100 * net.starve) / net.ticks, 1) : null,
        maxStall: net.maxStall,
        jitterMs: round(jitter),
        buf: buffered,
        clockLag: newestFrame !== null && this.clock !== null ? newestFrame - this.clock : null,
        rttMs: rtt && round(rtt),
        rttMaxMs: round(net.rttMax),
        p95Ms: round(p95),
        shotDrop: net.shotDrop,
        evDrop: net.evDrop,
        shortRows: net.shortRows,
        fullRows: net.fullRows,
        ghosts: net.ghosts,
        ghostMatch: net.ghostMatch,
        ghostLive: playback.liveGhosts,
        tickMs: round(net.tickMs, 2),
        slowTicks: net.slowTicks,
        maxTickMs: round(net.maxTickMs, 1),
        netMode: playback.mode,
        direct: { enabled: Direct.enabled(), ...Direct.stats },
        directIn: net.directIn,
      };
    },
  });
}
