/** What one can know of a piece without hearing it. */
import { loudness } from "../dsp/loudness";
import { hertzOf, RATE, type Sound, toMono } from "../dsp/numbers";
import { octaveBalance, spectrum } from "../dsp/spectrum";
import { playSong } from "../mix/play";
import { arrange, isTune, type Note } from "../score/arrange";
import { review } from "../score/review";
import type { Song } from "../score/song";

const WINDOW = 8192;
/** Seconds from which on a note's own colour can be measured. */
const LONG_ENOUGH = 0.18;

/**
 * The tiny addend keeps the logarithm finite: a power of zero reads as -120 dB.
 */
const decibels = (power: number): number => 10 * Math.log10(power + 1e-12);
const power = (sound: Sound): number => sound.reduce((sum, sample) => sum + sample * sample, 0) / sound.length;
const peak = (sound: Sound): number => sound.reduce((most, sample) => Math.max(most, Math.abs(sample)), 0);

/** How far a note's harmonics stand above everything else in their part of the ear. */
function standsOut(own: Float64Array, rest: Float64Array, midi: number): number {
  // Each harmonic is compared within its own band, which widens with pitch: around 440 Hz it
  // reaches 73.4 Hz to either side. Both sums start at the same tiny value, so a band in which
  // nothing sounds gives 0 dB instead of a division by zero.
  const above = [1, 2, 3, 4, 5, 6].map((harmonic) => {
    const pitch = hertzOf(midi) * harmonic;
    const width = 0.11 * pitch + 25;
    let mine = 1e-12;
    let others = 1e-12;
    for (let i = Math.floor(((pitch - width) * WINDOW) / RATE); i <= ((pitch + width) * WINDOW) / RATE; i++) {
      mine += (own[i] ?? 0) ** 2;
      others += (rest[i] ?? 0) ** 2;
    }
    return decibels(mine / others);
  });
  // One harmonic that stands clear is enough, so the best of the six counts and not their mean.
  return Math.max(...above);
}

/** The middle note's distance from the rest. Below 6 decibels a tune drowns. */
function clearness(part: string, notes: Note[], song: Song, stems: Map<string, Sound>): string {
  const own = stems.get(part) ?? new Float32Array();
  const beat = 60 / song.bpm;
  const levels = notes
    .filter((note) => note.part === part && note.length * beat >= LONG_ENOUGH)
    .map(({ at, midi }) => {
      // The window opens 1500 samples after the written start, past the onset and the small shifts
      // that players add.
      const start = Math.round(at * beat * RATE) + 1500;
      const rest = new Float32Array(WINDOW);
      for (const [name, stem] of stems) {
        if (name !== part) for (let i = 0; i < WINDOW; i++) rest[i] += stem[start + i] ?? 0;
      }
      return standsOut(spectrum(own, start, WINDOW), spectrum(rest, 0, WINDOW), midi);
    })
    .sort((a, b) => a - b);
  return `${part} ${levels[levels.length >> 1]?.toFixed(0)}`;
}

const HEARD_AT_ONCE = 8;

/** The loudness of the quietest and of the loudest eight bars. */
function movement(song: Song, channels: readonly Sound[]): string {
  // Counted in samples and perhaps not whole; `subarray` cuts the fraction off. The window moves
  // on by one bar, so neighbours share seven of their eight bars, and the spare sample in the
  // loop's test lets a piece of exactly eight bars count despite rounding.
  const bar = ((song.beats ?? 4) * 60 * RATE) / song.bpm;
  const levels: number[] = [];
  for (let at = 0; at + HEARD_AT_ONCE * bar <= channels[0].length + 1; at += bar) {
    levels.push(loudness(channels.map((sound) => sound.subarray(at, at + HEARD_AT_ONCE * bar))));
  }
  return levels.length ? `${Math.min(...levels).toFixed(1)} to ${Math.max(...levels).toFixed(1)} LUFS` : "too short";
}

/** How far the sides lie below the middle. */
function width([left, right]: readonly Sound[]): string {
  // Equal channels leave nothing in the difference and read -120 dB; 0 dB means that sides and
  // middle are equally strong.
  const middle = left.map((sample, i) => sample + right[i]);
  const sides = left.map((sample, i) => sample - right[i]);
  return `${decibels(power(sides) / power(middle)).toFixed(0)} dB`;
}

export function measureSong(song: Song): string[] {
  const stems = new Map<string, Sound>();
  const { notes } = arrange(song);
  // Playing also fills `stems`, so it must come before `clearness` reads them. The stems have
  // their level in the mix but neither echo, room nor the final balance, while `channels` is the
  // finished piece.
  const channels = playSong(song, (part, sound) => stems.set(part, toMono(sound)));
  const sound = toMono(channels);
  const tunes = [...new Set(notes.map(({ part }) => part))].filter(isTune);
  return [
    `${(sound.length / RATE).toFixed(1)} s, ${loudness(channels).toFixed(1)} LUFS, peak ${peak(channels[0]).toFixed(2)}`,
    `eight bars ${movement(song, channels)}, sides ${width(channels)}`,
    `octaves ${octaveBalance(sound).map(Math.round).join(" ")}; tunes above the rest: ${tunes.map((part) => clearness(part, notes, song, stems)).join(", ")}`,
    ...review(song),
  ];
}
