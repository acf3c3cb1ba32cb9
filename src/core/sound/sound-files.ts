/**
 * Fetches and decodes the effects' files, each once, and paces that so that the game's pictures come first: at most two
 * at a time, and pauses between those that nobody waits for.
 */
import { G } from "../../namespace";
import { wait } from "../clock";
import { page } from "../page";
import { fetchAsset } from "./fetch-asset";
import { FIRST_SOUNDS, SOUNDS } from "./sounds";

/** By file: the sound, or null for a file that was given up. */
export const settledFiles = new Map<string, AudioBuffer | null>();

const AT_ONCE = 2;
const PAUSE = 220;
const ATTEMPTS = 5;
const ATTEMPT_PAUSE = 400;

const queue: string[] = [];
const urgent = new Set<string>();
/** Waiting or loading. */
const requested = new Set<string>();
/** What the first room sounds of. */
let first: readonly string[] = [];
let loading = 0;

/** Music would take the network from them. */
export const awaitsFirstSounds = (): boolean => first.some((file) => requested.has(file));

export function decodedOf(files: readonly string[]): AudioBuffer[] {
  const found: AudioBuffer[] = [];
  for (const file of files) {
    const buffer = settledFiles.get(file);
    if (buffer) found.push(buffer);
  }
  return found;
}

/** Urgent files go ahead of all others, the last asked for first. */
export function wantFiles(files: readonly string[], hurry: boolean): void {
  for (const file of files) {
    if (settledFiles.has(file)) continue;
    if (requested.has(file)) {
      const place = queue.indexOf(file);
      if (!hurry || place <= 0) continue;
      queue.splice(place, 1);
    }
    requested.add(file);
    if (hurry) {
      queue.unshift(file);
      urgent.add(file);
    } else queue.push(file);
  }
  loadNext();
}

export function loadAllSounds(): void {
  const elem = G.game?.player?.elem ?? G.game?.selectedChar().elem ?? "normal";
  first = [...FIRST_SOUNDS, `shoot_${elem}`].flatMap((sound) => SOUNDS[sound] ?? []);
  const all = Object.values(SOUNDS).flat();
  const others = all.filter((file) => !isShot(file));
  wantFiles(first, true);
  wantFiles(others, false);
  wantFiles(all.filter(isShot), false); // other elements' shots are the largest, and the last to be heard
}

function loadNext(): void {
  while (loading < AT_ONCE) {
    const file = queue.shift();
    if (!file) return;
    const hurried = urgent.delete(file);
    loading++;
    load(file).then((buffer) => {
      settledFiles.set(file, buffer);
      requested.delete(file);
      loading--;
      page.after(hurried || urgent.size ? 0 : PAUSE, loadNext);
    });
    if (!hurried) return;
  }
}

/** Older iPhones don't. */
export const decodesOgg = (): boolean =>
  document.createElement("audio").canPlayType('audio/ogg; codecs="vorbis"') !== "";

async function load(file: string): Promise<AudioBuffer | null> {
  if (!isShot(file) && !decodesOgg()) return null;
  for (let attempt = 1; attempt <= ATTEMPTS; attempt++) {
    try {
      const bytes = (attempt === 1 && (await packed(file))) || (await fetched(file, attempt));
      if (bytes && G.Audio.ctx) return await G.Audio.ctx.decodeAudioData(bytes);
    } catch {
      // The next attempt may do better; a sound that never comes is a silent one.
    }
    await wait(ATTEMPT_PAUSE * attempt ** 2);
  }
  return null;
}

const isShot = (file: string): boolean => file.endsWith(".wav");

const packed = (file: string): Promise<ArrayBuffer | null> =>
  G.Packs.bytes(isShot(file) ? `sfx-shot/${file}` : `sfx/${file}.ogg`, true);

async function fetched(file: string, attempt: number): Promise<ArrayBuffer | null> {
  if (!isShot(file)) return (await fetchAsset(`sfx/${file}.ogg`, attempt)).body;
  // Shots come with the page itself, whatever hosts serve the rest.
  const response = await G.fetchTo(`assets/sfx-shot/${file}`);
  return response.ok ? response.arrayBuffer() : null;
}
