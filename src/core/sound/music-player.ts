/** One track's media element, its way through filter and gain, and the download that fills it. */
import { G } from "../../namespace";
import { wait } from "../clock";
import { page } from "../page";
import { fetchAsset } from "./fetch-asset";
import { RINGS_ON, type Track } from "./music-tracks";
import { awaitsFirstSounds } from "./sound-files";

/** What a muffled piece passes through. */
interface Route {
  filter: BiquadFilterNode;
  gain: GainNode;
}

export interface TrackPlayer {
  key: string;
  track: Track;
  element: HTMLAudioElement;
  /** Plays the next turn while the last one rings out, then they change places. None before a first turn ends. */
  spare: HTMLAudioElement | null;
  /** The spare one is about to begin. */
  turning: boolean;
  /** None until there is an audio context to lead through. */
  route: Route | null;
  /** The platform refused: the element's own volume has to do. */
  unroutable: boolean;
  /** 0 to 1. */
  vol: number;
  cutoff: number;
  /** Level that it loses in a step while it fades out. */
  fade: number;
  /** The element has something to play. */
  ready: boolean;
  loading: boolean;
  queued: boolean;
  urgent: boolean;
  /** Runs once the element can play. */
  onReady(player: TrackPlayer): void;
}

export const OPEN = 20_000;
const RESONANCE = 0.5;

const ATTEMPTS = 4;
const ATTEMPT_PAUSE = 1200;
const TOO_MANY_REQUESTS = 429;
const PAUSE = 600;
/** Nobody waits for music, and a development server may have to play it first. */
const PATIENCE = 40_000;
/** A smaller body is no music, whatever its status said. */
const LEAST_BYTES = 1000;

const queue: TrackPlayer[] = [];
/** What is being downloaded, and how to give it up. */
let download: { player: TrackPlayer; abort: AbortController } | null = null;

const fromDisk = (): boolean => location.protocol === "file:";

function createElement(loop: boolean): HTMLAudioElement {
  const element = document.createElement("audio");
  element.crossOrigin = "anonymous";
  element.loop = loop;
  element.preload = "auto";
  element.volume = 0;
  return element;
}

export function createPlayer(key: string, track: Track, onReady: TrackPlayer["onReady"]): TrackPlayer {
  const element = createElement(track.loop !== false);
  const flags = { turning: false, unroutable: false, ready: false, loading: false, queued: false, urgent: false };
  return { key, track, element, spare: null, route: null, vol: 0, cutoff: OPEN, fade: 0, ...flags, onReady };
}

/** Leads the element through the page's audio context, once there is one. */
export function routePlayer(player: TrackPlayer): void {
  const { ctx } = G.Audio;
  if (player.route || player.unroutable || !ctx || fromDisk()) return;
  try {
    const filter = ctx.createBiquadFilter();
    filter.type = "lowpass";
    filter.frequency.value = player.cutoff;
    filter.Q.value = RESONANCE;
    const gain = ctx.createGain();
    gain.gain.value = player.vol;
    ctx.createMediaElementSource(player.element).connect(filter).connect(gain).connect(ctx.destination);
    player.route = { filter, gain };
    player.element.volume = 1;
  } catch {
    player.unroutable = true;
  }
}

export function setLevel(player: TrackPlayer, level: number): void {
  player.vol = level;
  if (player.route) player.route.gain.gain.value = level;
  else player.element.volume = level;
}

export function setCutoff(player: TrackPlayer, cutoff: number): void {
  if (player.cutoff === cutoff) return;
  player.cutoff = cutoff;
  if (player.route) player.route.filter.frequency.value = cutoff;
}

/** Seconds before the end in which the next turn is made ready, and from which on it is timed. */
const READY_BEFORE = 5;
const TIMED_BEFORE = 0.1;

/** Browsers hand sound on in portions, so a start is heard some milliseconds late. */
const STARTING = 0.005;

const leftOf = ({ duration, currentTime }: HTMLAudioElement): number => duration - currentTime - RINGS_ON - STARTING;

/**
 * An element that begins again by itself leaves a hole of up to 40 ms, and the beat stumbles. So a second one begins when
 * the last bar is over. Called on every step.
 */
export function joinTurns(player: TrackPlayer): void {
  const { element, turning } = player;
  const left = leftOf(element);
  if (turning || !element.loop || !(left < READY_BEFORE)) return; // the length may be unknown yet
  player.spare ??= createSpare(player);
  if (player.spare.currentTime > 0) player.spare.currentTime = 0;
  if (left > TIMED_BEFORE || left < 0) return;
  player.turning = true;
  page.after(left * 1000, () => turn(player));
}

function createSpare({ element, route }: TrackPlayer): HTMLAudioElement {
  const spare = createElement(true);
  spare.src = element.src;
  const { ctx } = G.Audio;
  if (route && ctx) ctx.createMediaElementSource(spare).connect(route.filter);
  return spare;
}

async function turn(player: TrackPlayer): Promise<void> {
  const { element, spare } = player;
  try {
    // Somebody may have paused or rewound it meanwhile.
    if (!spare || element.paused || Math.abs(leftOf(element)) > TIMED_BEFORE) return;
    spare.volume = element.volume;
    await spare.play();
    if (element.paused) {
      spare.pause();
      return;
    }
    element.loop = false; // now it rings out and ends
    if (element.currentTime < 1) element.pause(); // too late, it has begun again
    spare.loop = true;
    player.element = spare;
    player.spare = element;
  } catch {
    // Refused: the first one begins again by itself.
  } finally {
    player.turning = false;
  }
}

/** Downloads the track, ahead of all others if it is urgent. */
export function requestTrack(player: TrackPlayer, urgent: boolean): void {
  if (player.ready || player.loading || (player.queued && !urgent)) return;
  if (fromDisk()) {
    stream(player);
    return;
  }
  if (player.queued) queue.splice(queue.indexOf(player), 1);
  player.queued = true;
  player.urgent ||= urgent;
  if (urgent) {
    leaveScreen();
    queue.unshift(player);
  } else queue.push(player);
  loadNext();
}

/** The piece of a screen that somebody has left is worth no more waiting. */
function leaveScreen(): void {
  for (const player of queue.filter(({ urgent }) => urgent)) {
    queue.splice(queue.indexOf(player), 1);
    player.queued = false;
  }
  if (!download?.player.urgent) return;
  download.abort.abort();
  download.player.loading = false;
  download = null;
}

async function loadNext(): Promise<void> {
  if (download || !queue.length) return;
  if (awaitsFirstSounds()) {
    page.after(PAUSE, loadNext);
    return;
  }
  const player = queue.shift() as TrackPlayer; // there is one
  const abort = new AbortController();
  download = { player, abort };
  player.queued = false;
  player.loading = true;
  const body = await fetchTrack(player.track.file, abort.signal);
  if (abort.signal.aborted) return;
  player.loading = false;
  if (body) {
    const type = player.track.file.endsWith(".ogg") ? "audio/ogg" : "audio/mpeg";
    fill(player, URL.createObjectURL(new Blob([body], { type })));
  } else stream(player);
  download = null;
  page.after(player.urgent ? 0 : PAUSE, loadNext);
}

async function fetchTrack(file: string, signal: AbortSignal): Promise<ArrayBuffer | null> {
  for (let attempt = 1; attempt <= ATTEMPTS && !signal.aborted; attempt++) {
    let pause = ATTEMPT_PAUSE * attempt;
    try {
      const { status, body } = await fetchAsset(`music/${file}`, attempt, PATIENCE, signal);
      if (body) return body.byteLength > LEAST_BYTES ? body : null;
      if (status === 404) return null;
      if (status === TOO_MANY_REQUESTS) pause *= 3;
    } catch {
      if (signal.aborted) return null;
      // No host answered; the next attempt may find one.
    }
    await wait(pause);
  }
  return null;
}

/** The last resort: the element fetches for itself, from another host if there is one. */
function stream(player: TrackPlayer): void {
  const address = G.asset(`music/${player.track.file}`);
  fill(player, G.CDN?.next(address) ?? address);
}

function fill(player: TrackPlayer, address: string): void {
  player.element.src = address;
  player.ready = true;
  player.onReady(player);
}
