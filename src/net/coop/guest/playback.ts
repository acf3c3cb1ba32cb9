/**
 * A guest's page shows the host's world as it was a moment ago. Here snapshots arrive, wait until their step is due, and
 * the page's clock finds out how long that should be: short where the net is steady, longer where it is not.
 */
import type { Entity } from "../../../combat/entity";
import type { Player } from "../../../combat/player/player";
import { page } from "../../../core/page";
import { fieldsOf } from "../../../core/reading";
import { STEP_MS } from "../../../core/step";
import type { Game } from "../../../game/game";
import { extend, G } from "../../../namespace";
import type { Coop } from "../coop";
import { isFact, isTrifle } from "../host/recorder";
import { type CoopEvent, readEvents } from "../messages";
import { addSample } from "../net-counters";
import { ALONE, NO_LINE } from "../room/watch";
import { readSnapshot } from "../snapshot/read";
import { applySnapshot } from "./playback-apply";
import { moveMirrors } from "./playback-motion";
import { tickMirrors } from "./playback-tick";
import { isNews } from "./replay";
import { freshGuest, type GuestState, type Heard } from "./state";

export interface PlaybackStats extends Pick<GuestState, "rtt" | "rttSamples" | "directAt" | "delay" | "stall"> {
  /** Average deviation of arrivals, and its 95th percentile, in ms. */
  jitter: number;
  p95: number;
  buffered: number;
  newestFrame: number | null;
  liveGhosts: number;
  mode: string;
}

export interface CoopPlayback {
  guest: GuestState;
  /** From either line, as it came; `direct` marks the faster one. */
  receiveSnapshot(message: unknown, direct: boolean): void;
  /** Facts count at once, since nobody may look at this page for long; the rest waits for its step. */
  hearEvents(events: CoopEvent[]): void;
  /** Before each step of the game. */
  playBack(game: Game): void;
  /** Forgets the run. `started` and `clock` are reset already. */
  resetGuest(): void;
  /** The picture of one of the host's entities. */
  mirrorOf(number: number): Entity | undefined;
  playbackStats(): PlaybackStats;
}

declare module "../coop" {
  interface Coop extends CoopPlayback {}
}

const SEEN = 64;
const BUFFER = 24;
/** After so many outdated snapshots the newer ones were nobody's, or the host's clock was set back. */
const OUTDATED = 20;
const TRIP = { longest: 8000, samples: 80, ease: 0.2, fade: 0.98 };
/** Share of the deviations' percentile and steps that are added, by the player's choice. */
const MARGINS: Record<string, [share: number, steps: number]> = { low: [0.8, 0.5], stable: [1.7, 3] };
const USUAL_MARGIN: (typeof MARGINS)[string] = [1.15, 1.5];
const DELAY = { least: 4, most: 20, rise: 1, share: 0.04, slowest: 0.03, fastest: 0.15 };
const DEVIATIONS = { kept: 120, ease: 0.1, sortedEvery: 5 };
const CLOCK = { jump: 45, pull: 0.05, most: 0.5 };
/** Steps after which a trifle is not worth showing any more. */
const STALE = 24;
/** More than these wait only while the page is hidden. */
const MOST_EVENTS = 1200;
/** Milliseconds of a step that sounds and effects may take. */
const MOST_REPLAY = 10;

const isLegacy = (): boolean => Boolean(G.query.legacyNet);

const netMode = (): string => G.query.netmode ?? G.Settings.netMode ?? "auto";

const newestOf = ({ buffer }: GuestState): Heard | undefined => buffer.at(-1);

function measureTrip(coop: Coop, { Q }: Heard): void {
  const { guest, net } = coop;
  const echo = Q?.[G.game.player?.slot ?? -1];
  if (!echo || echo[0] === guest.stamp) return;
  const [stamp, held] = echo;
  guest.stamp = stamp;
  const trip = page.now() - stamp - held;
  if (trip < 0 || trip >= TRIP.longest) return;
  guest.rtt = guest.rtt === null ? trip : guest.rtt + TRIP.ease * (trip - guest.rtt);
  net.rtt = guest.rtt;
  net.rttMax = Math.max(trip, TRIP.fade * net.rttMax);
  addSample(guest.rttSamples, trip, TRIP.samples);
}

/** More delay comes at once, less of it so slowly that nobody sees the picture hurry. */
function adaptDelay({ jitter, delay }: GuestState): number {
  const [share, steps] = MARGINS[netMode()] ?? USUAL_MARGIN;
  const wanted = G.M.clamp(jitter.gap + (jitter.p95 * share) / STEP_MS + steps, DELAY.least, DELAY.most);
  if (wanted > delay) return Math.min(wanted, delay + DELAY.rise);
  return Math.max(wanted, delay - G.M.clamp(DELAY.share * (delay - wanted), DELAY.slowest, DELAY.fastest));
}

function measureJitter(guest: GuestState, frame: number): void {
  const { jitter } = guest;
  const now = page.now();
  if (jitter.at && frame <= jitter.frame) return;
  if (jitter.at) {
    const gap = frame - jitter.frame;
    const deviation = Math.abs(now - jitter.at - gap * STEP_MS);
    jitter.mean += DEVIATIONS.ease * (deviation - jitter.mean);
    jitter.gap += DEVIATIONS.ease * (gap - jitter.gap);
    addSample(jitter.deviations, deviation, DEVIATIONS.kept);
    if (jitter.count++ % DEVIATIONS.sortedEvery === 0 || !jitter.p95) {
      const sorted = [...jitter.deviations].sort((a, b) => a - b);
      jitter.p95 = sorted[Math.min(sorted.length - 1, Math.floor(0.95 * sorted.length))];
    }
    guest.delay = adaptDelay(guest);
  }
  jitter.at = now;
  jitter.frame = frame;
}

/** In the order of the host's steps. False when its time is over. */
function keep(guest: GuestState, snapshot: Heard): boolean {
  const { buffer } = guest;
  if (buffer.length && snapshot.f < buffer[0].f) {
    if (++guest.outdated < OUTDATED) return false;
    guest.buffer = [];
    guest.applied = Number.NEGATIVE_INFINITY;
    guest.jitter.at = 0;
    return keep(guest, snapshot);
  }
  guest.outdated = 0;
  const later = buffer.findIndex(({ f }) => f > snapshot.f);
  buffer.splice(later < 0 ? buffer.length : later, 0, snapshot);
  if (buffer.length > BUFFER) buffer.shift();
  return true;
}

/** Of a time that nobody saw here: the last thing that was announced. */
const lastNews = (events: CoopEvent[]): CoopEvent[] => events.filter(([, kind]) => kind === "b").slice(-1);

function advanceClock(coop: Coop, newest: Heard): number {
  const { guest, clock } = coop;
  const target = newest.f - guest.delay;
  if (clock === null) return target;
  const behind = target - clock;
  if (Math.abs(behind) <= CLOCK.jump) return clock + 1 + G.M.clamp(CLOCK.pull * behind, -CLOCK.most, CLOCK.most);
  const isMissed = ([frame]: CoopEvent) => frame <= target;
  guest.events = [...lastNews(guest.events.filter(isMissed)), ...guest.events.filter((event) => !isMissed(event))];
  return target;
}

function showDue(coop: Coop, game: Game, clock: number): void {
  const { guest } = coop;
  for (const snapshot of guest.buffer) {
    const isFirst = guest.applied === Number.NEGATIVE_INFINITY;
    if (snapshot.f <= guest.applied || (snapshot.f > clock && !isFirst)) continue;
    guest.applied = snapshot.f;
    try {
      applySnapshot(coop, game, snapshot);
    } catch (error) {
      console.warn("[coop] snapshot", error); // the next one is due in a moment
    }
  }
}

/** Where the effect of a shot names who fired it. */
const SHOOTER = 9;

/** This page's player struck its pose when the key was pressed; once more would be a twitch. */
function withoutOwnPose(event: CoopEvent, own: Player | null): CoopEvent {
  const isOwn = event[2] === "muzzle" && own && fieldsOf(event[SHOOTER]).$p === own.slot;
  return isOwn ? ([...event.slice(0, SHOOTER), null, ...event.slice(SHOOTER + 1)] as CoopEvent) : event;
}

function replayDue(coop: Coop, game: Game, clock: number): void {
  const { guest } = coop;
  if (!guest.events.length) return;
  const due = guest.events.filter(([frame]) => frame <= clock);
  guest.events = guest.events.filter(([frame]) => frame > clock);
  const end = page.now() + MOST_REPLAY;
  for (const event of due) {
    const isWorthIt = clock - event[0] <= STALE || !isTrifle(event);
    if (isWorthIt && page.now() < end) coop.replayEvent(game, withoutOwnPose(event, game.player));
  }
}

/** The snapshot after the one that shows; none while the net is slow. */
function nextOf({ guest, net }: Coop): Heard | null {
  const { buffer, applied } = guest;
  const shown = buffer.findIndex(({ f }) => f === applied);
  if (shown > 0) buffer.splice(0, shown);
  const next = buffer.length > 1 && buffer[1].f > applied ? buffer[1] : null;
  net.ticks++;
  if (next) guest.stall = 0;
  else {
    net.starve++;
    net.maxStall = Math.max(net.maxStall, ++guest.stall);
  }
  return next;
}

export function setupCoopPlayback(): void {
  extend<Coop, CoopPlayback>(G.Coop, {
    guest: freshGuest(G.Coop.snapHz, isLegacy()),

    receiveSnapshot(message, direct) {
      const { f, pm, seed, ts, E } = fieldsOf(message);
      if (!this.isClient || typeof f !== "number" || this.guest.seen.includes(f)) return;
      if (!this.inRun && pm) this.onStartMessage(message);
      if (!this.inRun) return;
      if (this.started && pm && seed !== this.start?.seed) {
        this.loseRoom(ALONE, NO_LINE); // the others have begun another run
        return;
      }
      const { guest, net } = this; // a start makes it anew
      addSample(guest.seen, f, SEEN);
      const now = page.now();
      if (direct) {
        net.directIn++;
        guest.directAt = now;
      }
      net.snapsIn++;
      this.watch.hostSeenAt = now;
      const snapshot: Heard = readSnapshot(message);
      measureTrip(this, snapshot);
      if (ts) addSample(net.downLat, page.time() - snapshot.ts);
      if (!isLegacy()) measureJitter(guest, snapshot.f);
      if (!keep(guest, snapshot)) return;
      this.hearEvents(readEvents(E));
    },

    hearEvents(events) {
      const { guest, started } = this;
      const { game } = G;
      for (const event of events) {
        if (!isFact(event)) guest.events.push(event);
        else if (started && isNews(game, event)) this.replayEvent(game, event);
      }
      if (guest.events.length > MOST_EVENTS) guest.events = lastNews(guest.events);
    },

    playBack(game) {
      const newest = newestOf(this.guest);
      if (!newest) return;
      const clock = advanceClock(this, newest);
      this.clock = clock;
      showDue(this, game, clock);
      const { room, player } = game;
      if (!this.started || !room || !player) return;
      replayDue(this, game, clock);
      const next = nextOf(this);
      moveMirrors(this, game, next);
      this.predictOwn(game, newest);
      tickMirrors(this, game, room);
    },

    resetGuest() {
      this.guest = freshGuest(this.snapHz, isLegacy(), this.guest);
    },

    mirrorOf(number) {
      return this.guest.mirrors.get(number);
    },

    playbackStats() {
      const { rtt, rttSamples, directAt, delay, stall, jitter, buffer, ghosts } = this.guest;
      return {
        rtt,
        rttSamples,
        directAt,
        delay,
        stall,
        jitter: jitter.mean,
        p95: jitter.p95,
        buffered: buffer.length,
        newestFrame: newestOf(this.guest)?.f ?? null,
        liveGhosts: ghosts.filter(({ dead }) => !dead).length,
        mode: netMode(),
      };
    },
  });
}
