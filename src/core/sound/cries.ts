/**
 * The creatures' voices: fetched when first wanted, one heard at a time. Only the last few are kept decoded: that is
 * twenty times a file's size.
 */
import type { FormKey } from "../../data/creature";
import { extend, G } from "../../namespace";
import { wait } from "../clock";
import { page } from "../page";
import type { AudioModule } from "./audio";
import { fetchAsset } from "./fetch-asset";
import { LAST_CRY, MEGA_CRIES } from "./mega-cries";
import { wake } from "./synth";

export interface CryOptions {
  vol?: number;
  /** Seconds. */
  delay?: number;
  rate?: number;
}

export interface Cries {
  /** The name of the form's file; empty for a form without a voice. */
  cryFile(form: FormKey | null | undefined): string;
  cry(form: FormKey, options?: CryOptions | null): void;
  /** After a moment, unless another creature is shown meanwhile. */
  cryLater(form: FormKey, vol?: number): void;
  preloadCry(...forms: (FormKey | FormKey[])[]): void;
}

declare module "./audio" {
  interface AudioModule extends Cries {}
}

const KEPT = { files: 60, decoded: 8 };
const ATTEMPTS = 3;
const ATTEMPT_PAUSE = 600;
/** The same creature again within this time is the same cry. */
const ECHO = 350;
/** A cry that comes this late belongs to nothing any more. */
const TOO_LATE = 1500;
const LATER = 170;

const files = new Map<string, ArrayBuffer>();
const voices = new Map<string, AudioBuffer>();
const loads = new Map<string, Promise<AudioBuffer | null>>();
let playing: { source: AudioBufferSourceNode; gain: GainNode } | null = null;
const last = { file: "", at: 0 };
let later = 0;

function load(file: string): Promise<AudioBuffer | null> {
  const voice = voices.get(file);
  if (voice) return Promise.resolve(voice);
  let pending = loads.get(file);
  if (!pending) {
    pending = decoded(file).finally(() => loads.delete(file));
    loads.set(file, pending);
  }
  return pending;
}

async function decoded(file: string): Promise<AudioBuffer | null> {
  for (let attempt = 1; attempt <= ATTEMPTS; attempt++) {
    try {
      const bytes = files.get(file) ?? (await fetchAsset(`cries/${file}.ogg`, attempt)).body;
      if (bytes && G.Audio.ctx) {
        const copy = bytes.slice(0); // decoding takes the bytes away
        const voice = await G.Audio.ctx.decodeAudioData(bytes);
        keep(files, KEPT.files, file, copy);
        keep(voices, KEPT.decoded, file, voice);
        return voice;
      }
    } catch {
      files.delete(file); // a creature without a voice is no reason to stop
    }
    await wait(ATTEMPT_PAUSE * attempt);
  }
  return null;
}

/** The oldest gives way. */
function keep<Kept>(store: Map<string, Kept>, most: number, file: string, what: Kept): void {
  if (store.size >= most && !store.has(file)) store.delete([...store.keys()][0]);
  store.set(file, what);
}

/** The cry before gives way within a few hundredths of a second. */
function hush(now: number): void {
  if (!playing) return;
  playing.gain.gain.setTargetAtTime(0, now, 0.03);
  playing.source.stop(now + 0.15);
  playing = null;
}

function sound(buffer: AudioBuffer, { vol = 0.55, delay = 0, rate = 1 }: CryOptions): void {
  const { ctx, master } = G.Audio;
  if (!ctx || !master) return;
  wake(ctx);
  hush(ctx.currentTime);
  const source = ctx.createBufferSource();
  source.buffer = buffer;
  source.playbackRate.value = rate;
  const gain = ctx.createGain();
  gain.gain.value = vol;
  source.connect(gain).connect(master);
  source.start(ctx.currentTime + delay);
  const cry = { source, gain };
  playing = cry;
  source.onended = () => {
    if (playing === cry) playing = null;
  };
  G.Music.duck(Math.round(buffer.duration * 1000), 0.7);
}

const mayCry = (): boolean => G.Settings.cries && G.Audio.awake();

const MEGA = /^\d{4}m/;

export function setupCries(): void {
  extend<AudioModule, Cries>(G.Audio, {
    cryFile(form) {
      const key = String(form ?? "");
      const number = Number.parseInt(key.slice(0, 4), 10);
      if (!(number > 0)) return "";
      if (MEGA.test(key)) {
        const letter = /Mega_([XY])$/.exec(G.Sprites.manifest[key.slice(0, 5)]?.name ?? "")?.[1].toLowerCase();
        const ending = letter ? `-${letter}` : "";
        if (MEGA_CRIES.has(number + ending)) return `${number}-mega${ending}`;
      }
      return number <= LAST_CRY ? String(number) : "";
    },

    cry(form, options) {
      if (!mayCry()) return;
      const file = G.Audio.cryFile(form);
      const called = page.now();
      if (!file || (file === last.file && called - last.at < ECHO)) return;
      last.file = file;
      last.at = called;
      load(file).then((buffer) => {
        if (buffer && !G.Audio.muted && page.now() - called <= TOO_LATE) sound(buffer, options ?? {});
      });
    },

    cryLater(form, vol = 0.5) {
      page.stop(later);
      later = page.after(LATER, () => G.Audio.cry(form, { vol }));
    },

    preloadCry(...forms) {
      if (!mayCry()) return;
      for (const form of forms.flat()) {
        const file = G.Audio.cryFile(form);
        if (file) load(file);
      }
    },
  });
}
