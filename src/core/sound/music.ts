/**
 * Which piece plays, and how loud: one at a time, faded and crossfaded, lowered under loud effects, muffled behind pause
 * and secret walls. The game names the piece on every step, so asking for the same one again costs nothing.
 */
import { G } from "../../namespace";
import type { FloorDef } from "../../world/floors/floor";
import { isApple, page } from "../page";
import {
  createPlayer,
  joinTurns,
  OPEN,
  requestTrack,
  routePlayer,
  setCutoff,
  setLevel,
  type TrackPlayer,
} from "./music-player";
import { ABYSS_MUSIC, FLOOR_MUSIC, ROOM_MUSIC, TRACKS, type Track, type TrackName } from "./music-tracks";
import { decodesOgg } from "./sound-files";
import { wake } from "./synth";

export interface MusicState {
  muffled: boolean;
  /** The kind of the room in view. */
  room: string | null;
  floor: number | null;
}

type FloorLook = Pick<FloorDef, "id" | "abyss">;

export interface MusicModule {
  TRACKS: Record<string, Track>;
  ROOM_MUSIC: Record<string, string | string[]>;
  FLOOR_MUSIC: Record<string, string>;
  ABYSS_MUSIC: Record<string, string>;
  _tracks: Record<string, TrackPlayer>;
  /** The page has had an input, so it may play. */
  unlocked: boolean;
  current: string | null;
  muted: boolean;
  state: MusicState;
  /** How far the muffle is in, 0 to 1. */
  muffle: number;
  /** What ducks leave of the level, 0 to 1. */
  duckLevel: number;
  floorTrack(floorDef: FloorLook | null, floorIndex: number): string | null;
  roomTrack(floorDef: FloorLook | null, floorIndex: number, kind: string): string | null;
  /** The key, or the menu's when that piece cannot play. */
  menu(key: TrackName): string;
  unlock(): void;
  preload(keys: (string | null)[]): void;
  play(key: string | null): void;
  stop(): void;
  toggleMute(): boolean;
  /** `atOnce`: without a fade. */
  setVolume(volume: number, atOnce?: boolean): void;
  setState(state: Partial<MusicState>): void;
  /** Lowers the music for so many milliseconds. */
  duck(ms?: number, level?: number): void;
  update(): void;
}

declare module "../../namespace" {
  interface Namespace {
    Music: MusicModule;
  }
}

interface Muffle {
  cutoff: number;
  level: number;
}

const BEHIND_PAUSE: Muffle = { cutoff: 600, level: 0.5 };
const BEHIND_WALL: Muffle = { cutoff: 2200, level: 0.8 };

/** Levels a step. */
const FADE = 1 / 75;
const CROSSFADE = 1 / 60;
const FADE_OUT = 0.02;
/** Smaller steps are not heard. */
const LEAST = 0.001;
const WAKE_PAUSE = 1000;
/** Milliseconds: a screen that somebody only passes through fetches no music. */
const PASSING = 400;

/** The last key asked for; a locked page plays it later. */
let requested: string | null = null;
let volume = 1;
let instant = false;
let fade = FADE;
let fading: TrackPlayer[] = [];
let muffle: Muffle = BEHIND_PAUSE;
let cutoff = OPEN;
const duck = { until: 0, level: 1 };
let wokenAt = 0;
let playsOgg = true;
/** An input has loaded all elements, as Apple's browsers want it. */
let allLoaded = false;
/** Files that could not be played. */
const missing = new Set<string>();

function playable(key: string | null | undefined): key is string {
  if (!key || missing.has(key) || !Object.hasOwn(TRACKS, key)) return false;
  return playsOgg || !TRACKS[key].file.endsWith(".ogg");
}

const isStinger = (key: string): boolean => TRACKS[key].loop === false;

function playerOf(key: string): TrackPlayer {
  const { _tracks } = G.Music;
  if (_tracks[key]) return _tracks[key];
  const player = createPlayer(key, TRACKS[key], startIfCurrent);
  player.element.addEventListener("error", () => {
    if (player.element.getAttribute("src")) missing.add(key);
  });
  _tracks[key] = player;
  return player;
}

function startIfCurrent(player: TrackPlayer): void {
  const { Music } = G;
  if (!Music.unlocked || Music.current !== player.key || !player.ready) return;
  player.element.play().catch((error: unknown) => {
    // Only a refusal locks: a start that the next pause cut short rejects as well.
    if (!(error instanceof DOMException) || error.name !== "NotAllowedError") return;
    Music.unlocked = false;
    Music.current = null;
  });
}

/**
 * Apple's browsers let an element begin by itself only after an input loaded or started it, and a gamepad's don't count:
 * so the first one that does loads them all, empty or not. They also pause music for a call, and leave it so.
 */
function unlockApple(): void {
  if (!allLoaded && navigator.userActivation?.isActive) {
    allLoaded = true;
    const players = Object.keys(TRACKS).filter(playable).map(playerOf);
    for (const { element } of players) if (!element.currentTime) element.load();
  }
  const { current } = G.Music;
  const player = current ? playerOf(current) : null;
  if (player?.element.paused && !player.element.ended) startIfCurrent(player);
}

function trackOfFloor(index: number): string | null {
  const { game, Music } = G;
  const def = index === game.floorIndex ? game.floorDef : G.floorDefFor(index, game.runMode, game.struct);
  return Music.floorTrack(def, index);
}

/** The player's browser asks pages to spare the connection. */
function savesData(): boolean {
  const { connection } = navigator as { connection?: { saveData?: boolean } }; // not in every browser
  return connection?.saveData === true;
}

function updateMuffle({ muffled, room }: MusicState): void {
  const wanted = muffled ? BEHIND_PAUSE : room === "secret" ? BEHIND_WALL : null;
  const { Music } = G;
  const target = wanted ? 1 : 0;
  if (Music.muffle === target && (!wanted || wanted === muffle)) return;
  muffle = wanted ?? muffle;
  Music.muffle += 0.1 * (target - Music.muffle);
  if (Math.abs(target - Music.muffle) < LEAST) Music.muffle = target;
  cutoff = OPEN * (muffle.cutoff / OPEN) ** Music.muffle;
}

function updateDuck(): void {
  const { Music } = G;
  if (Music.duckLevel === 1 && !duck.until) return;
  const ducked = page.now() < duck.until;
  if (!ducked) duck.until = 0;
  const target = ducked ? duck.level : 1;
  Music.duckLevel =
    Music.duckLevel > target ? Math.max(target, Music.duckLevel - 0.2) : Math.min(target, Music.duckLevel + 0.025);
}

function updateCurrent(player: TrackPlayer): void {
  const { Music, Settings } = G;
  routePlayer(player);
  joinTurns(player);
  const full = player.track.vol * volume * Settings.master * Settings.music;
  const target = Music.muted ? 0 : full * (1 - (1 - muffle.level) * Music.muffle) * Music.duckLevel;
  if (Math.abs(player.vol - target) > LEAST) {
    const near = player.vol < target ? Math.min(target, player.vol + fade) : Math.max(target, player.vol - FADE);
    setLevel(player, instant ? target : near);
  }
  setCutoff(player, cutoff);
  const { ctx } = G.Audio;
  if (!player.route || !ctx || ctx.state === "running" || page.now() - wokenAt < WAKE_PAUSE) return;
  wokenAt = page.now();
  wake(ctx);
}

/** Whether the player is still heard. */
function fadeOut(player: TrackPlayer): boolean {
  setLevel(player, instant ? 0 : Math.max(0, player.vol - player.fade));
  setCutoff(player, cutoff);
  if (player.vol > LEAST) return true;
  player.element.pause();
  return false;
}

export function setupMusic(): void {
  playsOgg = !page.live || decodesOgg();

  G.Music = {
    TRACKS,
    ROOM_MUSIC,
    FLOOR_MUSIC,
    ABYSS_MUSIC,
    _tracks: {},
    unlocked: false,
    current: null,
    muted: false,
    state: { muffled: false, room: null, floor: null },
    muffle: 0,
    duckLevel: 1,

    floorTrack(floorDef, floorIndex) {
      const kind = floorDef?.id?.split("-")[0] ?? "";
      const abyss = floorDef?.abyss;
      if (abyss && playable(ABYSS_MUSIC[kind])) return ABYSS_MUSIC[kind];
      if (abyss && floorIndex % 2 === 1 && playable("abyss")) return "abyss";
      if (playable(FLOOR_MUSIC[kind])) return FLOOR_MUSIC[kind];
      const byNumber = `floor${((floorIndex || 0) % 5) + 1}`;
      return playable(byNumber) ? byNumber : null;
    },

    roomTrack(floorDef, floorIndex, kind) {
      const keys = [ROOM_MUSIC[kind] ?? []].flat().filter(playable);
      return keys[(floorIndex || 0) % keys.length] ?? this.floorTrack(floorDef, floorIndex);
    },

    menu(key) {
      if (playable(key)) return key;
      return playable("menu") ? "menu" : "menu_old";
    },

    unlock() {
      if (isApple()) unlockApple();
      if (this.unlocked) return;
      this.unlocked = true;
      if (requested) this.play(requested);
    },

    preload(keys) {
      if (!page.live) return;
      for (const key of keys) if (playable(key)) requestTrack(playerOf(key), false);
    },

    play(key) {
      const wanted = playable(key) ? key : null;
      requested = wanted;
      if (!this.unlocked || wanted === this.current || !page.live) return;
      const crossing = this.current && wanted && !isStinger(this.current) && !isStinger(wanted);
      fade = crossing ? CROSSFADE : FADE;
      if (this.current) {
        const leaving = playerOf(this.current);
        leaving.fade = crossing ? CROSSFADE : FADE_OUT;
        fading.push(leaving);
      }
      fading = fading.filter((player) => player.key !== wanted);
      this.current = wanted;
      if (!wanted) return;
      const player = playerOf(wanted);
      routePlayer(player);
      if (isStinger(wanted)) player.element.currentTime = 0;
      if (player.vol <= LEAST) setLevel(player, 0);
      if (player.ready) startIfCurrent(player);
      else page.after(PASSING, () => this.current === wanted && requestTrack(player, true));
    },

    stop() {
      this.play(null);
    },

    toggleMute() {
      this.muted = !this.muted;
      return this.muted;
    },

    setVolume(value, atOnce = false) {
      volume = Math.min(1, Math.max(0, value));
      if (!atOnce) return;
      instant = true;
      this.update();
    },

    setState({ muffled, room, floor }) {
      const { state } = this;
      if (muffled != null) state.muffled = muffled;
      if (room !== undefined) state.room = room || null;
      if (floor == null || floor === state.floor) return;
      state.floor = floor;
      if (page.live) this.preload((savesData() ? [floor] : [floor, floor + 1]).map(trackOfFloor));
    },

    duck(ms = 500, level = 0.5) {
      const now = page.now();
      const running = now < duck.until;
      duck.level = running ? Math.min(duck.level, level) : level;
      duck.until = running ? Math.max(duck.until, now + ms) : now + ms;
    },

    update() {
      if (!page.live) return;
      updateMuffle(this.state);
      updateDuck();
      if (this.current) updateCurrent(playerOf(this.current));
      if (fading.length) fading = fading.filter(fadeOut);
      instant = false;
    },
  };
}
