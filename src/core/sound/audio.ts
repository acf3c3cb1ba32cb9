/**
 * The page's one audio context, the way of every effect to the ear, and the three means by which cues sound: files,
 * tones and sweeps of noise. The cues themselves stand in `cues.ts`, the creatures' voices in `cries.ts`.
 */
import { G } from "../../namespace";
import { page } from "../page";
import { decodedOf, loadAllSounds, settledFiles, wantFiles } from "./sound-files";
import { OLD_SHOTS, SOUNDS, STAND_INS } from "./sounds";
import { bend, gust, makeNoise, wake } from "./synth";

/** Volumes and rates are factors, delays are seconds. */
export interface PlayOptions {
  vol?: number;
  rate?: number;
  /** How far the rate strays from one time to the next. */
  rateVar?: number;
  delay?: number;
}

export interface ToneOptions {
  wave?: OscillatorType;
  vol?: number;
  /** Hz by which the pitch has moved at the end. */
  slide?: number;
  delay?: number;
}

export interface SweepOptions {
  q?: number;
  vol?: number;
  attack?: number;
  decay?: number;
  delay?: number;
}

export interface AudioModule {
  /** None before the first sound, or where the page has no sound. */
  ctx: AudioContext | null;
  /** Effects and cries go through it; music and ambience don't. */
  master: GainNode | null;
  muted: boolean;
  /** The page is hidden, and its player wants it silent then. */
  bgMuted: boolean;
  /** Files decoded or given up. */
  readonly loaded: number;
  /** Makes the context if need be, and wakes it. False while muted, and where nothing can be heard. */
  awake(): boolean;
  /** Browsers let a page sound only from an input on. */
  unlock(): void;
  toggleMute(): boolean;
  applySettings(): void;
  play(sound: string, options?: PlayOptions): void;
  tone(freq: number, duration: number, options?: ToneOptions): void;
  /** Noise through a narrow band that glides. */
  sweep(from: number, to: number, options?: SweepOptions): void;
  noiseBuffer(): AudioBuffer | null;
}

declare module "../../namespace" {
  interface Namespace {
    Audio: AudioModule;
  }
}

const MASTER_LEVEL = 0.8;
const NOISE_SECONDS = 2;

let noise: AudioBuffer | null = null;

/** Decibels from which on everything together grows no louder: a room full of blasts must not tear. */
const LIMIT = { threshold: -7, ratio: 20 };

/** The way to the ear. A compressor lifts all that it lets through by a fixed amount, which is taken back. */
function throughLimiter(ctx: AudioContext): AudioNode {
  const limiter = ctx.createDynamicsCompressor();
  limiter.threshold.value = LIMIT.threshold;
  limiter.ratio.value = LIMIT.ratio;
  limiter.knee.value = 0;
  limiter.attack.value = 0;
  limiter.release.value = 0.15;
  const lifted = -0.6 * LIMIT.threshold * (1 - 1 / LIMIT.ratio);
  const level = ctx.createGain();
  level.gain.value = 10 ** (-lifted / 20);
  limiter.connect(level).connect(ctx.destination);
  return limiter;
}

/** The context, made on first need. Only a page has one. */
function context(): AudioContext | null {
  const { Audio } = G;
  if (Audio.ctx || !page.live) return Audio.ctx;
  try {
    const ctx = new AudioContext();
    const master = ctx.createGain();
    // Not every browser has a compressor, though the type says so.
    master.connect("createDynamicsCompressor" in ctx ? throughLimiter(ctx) : (ctx as BaseAudioContext).destination);
    Audio.ctx = ctx;
    Audio.master = master;
  } catch {
    return null;
  }
  Audio.applySettings();
  loadAllSounds();
  return Audio.ctx;
}

/** Milliseconds in which a context wakes, if its browser lets it. */
const WAKING = 500;
/** When it was last asked to; null while it is awake. */
let askedAt: number | null = null;

/** The clock of a sleeping context stands still: whatever is played meanwhile waits, and then sounds all at once. */
function sleepsOn(ctx: AudioContext): boolean {
  if (ctx.state === "running") askedAt = null;
  else if (askedAt === null) {
    askedAt = page.now();
    wake(ctx);
  }
  return askedAt !== null && page.now() - askedAt > WAKING;
}

/** The sound's variants that are there. An element's older shots wait until all of its own have failed. */
function variantsOf(sound: string): AudioBuffer[] {
  const files = SOUNDS[sound];
  const own = decodedOf(files);
  if (own.length) return own;
  wantFiles(files, true);
  if (!sound.startsWith("shoot_")) return own;
  const older = OLD_SHOTS[sound] ?? OLD_SHOTS.shoot_normal;
  if (files.every((file) => settledFiles.get(file) === null)) wantFiles(older, true);
  return decodedOf(older);
}

export function setupAudio(): void {
  G.Audio = {
    ctx: null,
    master: null,
    muted: false,
    bgMuted: false,

    get loaded() {
      return settledFiles.size;
    },

    awake() {
      const ctx = this.muted ? null : context();
      return ctx !== null && !sleepsOn(ctx);
    },

    unlock() {
      const ctx = context();
      if (!ctx) return;
      askedAt = page.now();
      wake(ctx);
    },

    toggleMute() {
      this.muted = !this.muted;
      return this.muted;
    },

    applySettings() {
      if (!this.master) return;
      const { master, sfx } = G.Settings;
      this.master.gain.value = this.bgMuted ? 0 : MASTER_LEVEL * master * sfx;
    },

    play(sound, { vol = 1, rate = 1, rateVar = 0.08, delay = 0 } = {}) {
      if (!this.awake() || !Object.hasOwn(SOUNDS, sound)) return;
      const { ctx, master } = this;
      if (!ctx || !master) return;
      const variants = variantsOf(sound);
      if (!variants.length) {
        const standIn = STAND_INS[sound];
        if (standIn) this.tone(standIn.freq, standIn.duration, { wave: standIn.wave, vol: 0.4 * vol, delay });
        return;
      }
      const source = ctx.createBufferSource();
      source.buffer = variants[Math.floor(Math.random() * variants.length)];
      source.playbackRate.value = rate * (1 + (Math.random() * 2 - 1) * rateVar);
      const gain = ctx.createGain();
      gain.gain.value = vol;
      source.connect(gain).connect(master);
      source.start(ctx.currentTime + delay);
    },

    tone(freq, duration, { wave = "square", vol = 1, slide = 0, delay = 0 } = {}) {
      if (!this.awake()) return;
      const { ctx, master } = this;
      if (!ctx || !master) return;
      const start = ctx.currentTime + delay;
      const end = start + duration;
      const voice = ctx.createOscillator();
      voice.type = wave;
      bend(voice.frequency, freq, slide, start, end);
      const gain = ctx.createGain();
      gain.gain.setValueAtTime(vol, start);
      gain.gain.exponentialRampToValueAtTime(0.001, end);
      voice.connect(gain).connect(master);
      voice.start(start);
      voice.stop(end + 0.02);
    },

    sweep(from, to, { q = 1.5, vol = 0.2, attack = 0.06, decay = 0.3, delay = 0 } = {}) {
      if (!this.awake()) return;
      const { ctx, master } = this;
      if (!ctx || !master) return;
      const noise = this.noiseBuffer();
      const start = ctx.currentTime + delay;
      if (noise) gust(ctx, master, noise, { from, to, q, level: vol, start, attack, decay });
    },

    noiseBuffer() {
      const ctx = context();
      if (!ctx) return null;
      noise ??= makeNoise(ctx, NOISE_SECONDS);
      return noise;
    },
  } as AudioModule; // cues and cries are added by their own files
}
