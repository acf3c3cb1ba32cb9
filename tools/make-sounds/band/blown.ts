/**
 * What sings: flutes, reeds, horns, violins and the leads of small game machines. A whole line is played as one voice, so
 * that its notes are tied as a player ties them.
 */
import type { RNG } from "../../../src/core/random";
import { MovingFilter } from "../dsp/filters";
import {
  cents,
  clamp,
  glidePerSample,
  hertzOf,
  noise,
  ONE_CENT,
  RATE,
  type Sound,
  samplesIn,
  TURN,
} from "../dsp/numbers";
import { PERIOD, readWave, WAVES, type WaveName } from "../dsp/waves";

interface BlownInstrument {
  wave: WaveName;
  /** Seconds. */
  attack: number;
  release: number;
  /** In cents, and beats a second; it sets in when a note is held. */
  vibrato: number;
  vibratoRate: number;
  /** How far the loudness beats with it. */
  beat?: number;
  breath?: number;
  /** How far a tied note dents the line. */
  tongue: number;
  /** The filter, in multiples of the pitch. */
  open: number;
  /** How much a long note draws back before it grows again. */
  swell?: number;
  /** Plucked leads die away: in so many seconds, down to that level. */
  fading?: { seconds: number; to: number };
  /** Two weaker players beside the first, so many cents away. */
  spread?: number;
  /** Seconds in which the pitch moves on to the next note. */
  glide?: number;
}

const BLOWN = {
  flute: {
    wave: "flute",
    attack: 0.045,
    release: 0.08,
    vibrato: 20,
    vibratoRate: 5.1,
    beat: 0.14,
    breath: 0.06,
    tongue: 0.5,
    open: 9,
    swell: 0.25,
  },
  ocarina: {
    wave: "ocarina",
    attack: 0.03,
    release: 0.06,
    vibrato: 16,
    vibratoRate: 5.5,
    beat: 0.1,
    breath: 0.035,
    tongue: 0.55,
    open: 9,
    swell: 0.2,
  },
  clarinet: {
    wave: "clarinet",
    attack: 0.04,
    release: 0.06,
    vibrato: 5,
    vibratoRate: 4.8,
    beat: 0.05,
    breath: 0.012,
    tongue: 0.45,
    open: 9,
    swell: 0.3,
  },
  oboe: {
    wave: "oboe",
    attack: 0.035,
    release: 0.05,
    vibrato: 13,
    vibratoRate: 5.2,
    beat: 0.1,
    breath: 0.01,
    tongue: 0.4,
    open: 8,
    swell: 0.25,
  },
  reed: {
    wave: "reed",
    attack: 0.025,
    release: 0.05,
    vibrato: 10,
    vibratoRate: 5.3,
    beat: 0.08,
    breath: 0.02,
    tongue: 0.45,
    open: 8,
    swell: 0.2,
  },
  violin: {
    wave: "saw",
    attack: 0.06,
    release: 0.1,
    vibrato: 18,
    vibratoRate: 5.7,
    beat: 0.08,
    breath: 0.015,
    tongue: 0.35,
    open: 5,
    spread: 6,
    glide: 0.009,
    swell: 0.4,
  },
  horn: {
    wave: "saw",
    attack: 0.05,
    release: 0.09,
    vibrato: 4,
    vibratoRate: 4.8,
    tongue: 0.5,
    open: 3.4,
    spread: 6,
    swell: 0.45,
  },
  chip: {
    wave: "softpulse",
    attack: 0.004,
    release: 0.05,
    vibrato: 14,
    vibratoRate: 5.8,
    tongue: 0.35,
    open: 7,
    fading: { seconds: 0.3, to: 0.62 },
  },
  square: {
    wave: "softsquare",
    attack: 0.004,
    release: 0.05,
    vibrato: 12,
    vibratoRate: 5.8,
    tongue: 0.35,
    open: 8,
    fading: { seconds: 0.3, to: 0.62 },
  },
  sawlead: {
    wave: "saw",
    attack: 0.006,
    release: 0.08,
    vibrato: 16,
    vibratoRate: 5.8,
    tongue: 0.35,
    open: 6,
    spread: 9,
    fading: { seconds: 0.35, to: 0.7 },
  },
} satisfies Record<string, BlownInstrument>;

export type BlownName = keyof typeof BLOWN;
export const isBlown = (name: string): name is BlownName => name in BLOWN;

interface SungNote {
  /** Seconds from the line's beginning. */
  at: number;
  held: number;
  midi: number;
  force: number;
  /** Slides in from the note before. */
  slide: boolean;
}

/** Notes that follow each other this closely are tied. */
const TIED = 0.03;
const VIBRATO_AFTER = 0.18;

interface Player {
  level: number;
  tuning: number;
  place: number;
}

/** One strong player and two weak ones beside him: equal ones would cancel each other slowly. */
function playersOf(spread: number, rng: RNG): Player[] {
  const player = (level: number, tuning: number): Player => ({ level, tuning, place: rng.next() * PERIOD });
  return spread ? [player(0.24, cents(-spread)), player(0.75, 1), player(0.24, cents(spread))] : [player(1, 1)];
}

/** The notes of one voice in their order; answers so many samples. */
export function sing(name: BlownName, notes: readonly SungNote[], length: number, rng: RNG): Sound {
  const instrument: BlownInstrument = BLOWN[name];
  const { attack, release, vibrato, vibratoRate, beat = 0.04, breath = 0, open, swell = 0, fading } = instrument;
  const sound = new Float32Array(length);
  const mouth = new MovingFilter("low", 4000, 0.6);
  const wind = new MovingFilter("band", 2000, 1.5);
  const players = playersOf(instrument.spread ?? 0, rng);
  const rise = glidePerSample(attack * 0.45);
  const fall = glidePerSample(release * 0.7);
  let pitch = 0;
  let level = 0;
  let vibratoPhase = 0;
  /** No player keeps quite still. */
  let drift = 0;

  notes.forEach((note, index) => {
    const before = notes[index - 1];
    const next = notes[index + 1];
    const tied = before && note.at - before.at - before.held < TIED;
    const tiedOn = next && next.at - note.at - note.held < TIED;
    const start = Math.round(note.at * RATE);
    const nextStart = next ? Math.round(next.at * RATE) : length;
    const stop = tiedOn ? nextStart : start + samplesIn(note.held);
    const end = Math.min(length, nextStart, tiedOn ? stop : stop + samplesIn(release * 7));

    const target = hertzOf(note.midi);
    const table = WAVES[instrument.wave](target * 1.03);
    const glide = glidePerSample(note.slide ? 0.035 : (instrument.glide ?? 0.0035));
    const repeated = note.midi === before?.midi;
    const tongue = tied ? instrument.tongue * (note.slide ? 0.1 : repeated ? 1.3 : 1) : 0;
    const force = note.force ** 1.2;
    if (!tied) pitch = target * (attack > 0.02 ? 0.985 : 1); // breath reaches the pitch from below

    for (let i = start; i < end; i++) {
      const seconds = (i - start) / RATE;
      pitch += (target - pitch) * glide;
      vibratoPhase += (TURN * vibratoRate) / RATE;
      if ((i & 1023) === 0) drift = drift * 0.9 + rng.next() - 0.5;
      const trembling = Math.sin(vibratoPhase) * clamp((seconds - VIBRATO_AFTER) / 0.3, 0, 1);
      const now = pitch * (1 + (trembling * vibrato + drift * 1.5) * ONE_CENT);
      const shape = fading
        ? fading.to + (1 - fading.to) * Math.exp(-seconds / fading.seconds)
        : 1 - swell * clamp(seconds / 0.12, 0, 1) + swell * clamp((seconds - 0.2) / 0.9, 0, 1);
      level += ((i < stop ? shape * force : 0) - level) * (i < stop ? rise : fall);
      // The dent is smooth: a sudden one clicks.
      const dent = tongue && seconds < 0.08 ? 1 - ((tongue * seconds) / 0.011) * Math.exp(1 - seconds / 0.011) : 1;

      let sample = 0;
      for (const player of players) {
        sample += readWave(table, player.place) * player.level;
        player.place += (now * player.tuning * PERIOD) / RATE;
        if (player.place >= PERIOD) player.place -= PERIOD;
      }
      if ((i & 31) === 0) {
        mouth.tune(Math.min(15_000, now * open * (0.35 + 0.75 * level) + 500));
        wind.tune(Math.min(9000, now * 2));
      }
      sample = mouth.run(sample);
      if (breath) sample += wind.run(noise(rng)) * breath * (1 + 3 * Math.exp(-seconds / 0.035));
      sound[i] += sample * level * dent * (1 + beat * trembling + drift * 0.02);
    }
  });
  return sound;
}
