/** What holds chords: strings, choirs, brass, organs, and the synthetic basses. A few detuned players behind one filter. */
import { stream } from "../../../src/core/random";
import { filter, MovingFilter } from "../dsp/filters";
import { cents, glidePerSample, hertzOf, ONE_CENT, RATE, type Sound, samplesIn, TURN } from "../dsp/numbers";
import { PERIOD, readWave, WAVES, type WaveName } from "../dsp/waves";

interface HeldInstrument {
  wave: WaveName;
  players: number;
  /** Cents between the first player and the last. */
  spread?: number;
  attack: number;
  release: number;
  /** The filter, by pitch. */
  cutoff(pitch: number): number;
  /** How much further it opens at first, and for how long. */
  punch?: { depth: number; seconds: number };
  vibrato?: number;
  /** A sine below, in step with the first player. */
  sub?: number;
  /** Seconds in which a plucked one dies. */
  fading?: number;
  /** A mouth: what it lifts out. */
  formants?: [frequency: number, q: number, gain: number][];
}

/**
 * The satisfies check keeps the literal keys, so HeldName follows from this table and a new entry
 * needs no other list.
 */
const HELD = {
  strings: {
    wave: "saw",
    players: 3,
    spread: 18,
    attack: 0.16,
    release: 0.3,
    cutoff: (pitch) => 900 + pitch * 2.6,
    vibrato: 7,
  },
  choir: {
    wave: "softpulse",
    players: 3,
    spread: 22,
    attack: 0.2,
    release: 0.35,
    cutoff: () => 5000,
    vibrato: 10,
    formants: [
      [620, 1.5, 0.45],
      [1150, 2, 0.35],
      [2600, 3, 0.25],
    ],
  },
  pad: {
    wave: "softpulse",
    players: 3,
    spread: 16,
    attack: 0.35,
    release: 0.6,
    cutoff: (pitch) => 500 + pitch * 2,
    vibrato: 3,
  },
  organ: { wave: "organ", players: 1, attack: 0.01, release: 0.06, cutoff: () => 5000, vibrato: 4 },
  brass: {
    wave: "saw",
    players: 3,
    spread: 16,
    attack: 0.035,
    release: 0.09,
    cutoff: (pitch) => 500 + pitch * 4.5,
    punch: { depth: 0.6, seconds: 0.12 },
    vibrato: 3,
  },
  synbass: {
    wave: "saw",
    players: 1,
    attack: 0.003,
    release: 0.04,
    cutoff: (pitch) => 220 + pitch * 4,
    punch: { depth: 2.2, seconds: 0.09 },
    sub: 0.5,
  },
  tribass: { wave: "triangle", players: 1, attack: 0.003, release: 0.04, cutoff: () => 2500, sub: 0.2 },
  pluck: {
    wave: "pulse25",
    players: 1,
    attack: 0.002,
    release: 0.05,
    cutoff: (pitch) => 700 + pitch * 3,
    punch: { depth: 0.8, seconds: 0.08 },
    fading: 0.22,
  },
  thinpluck: {
    wave: "pulse12",
    players: 1,
    attack: 0.002,
    release: 0.05,
    cutoff: (pitch) => 900 + pitch * 4,
    punch: { depth: 0.8, seconds: 0.06 },
    fading: 0.18,
  },
} satisfies Record<string, HeldInstrument>;

export type HeldName = keyof typeof HELD;
export const isHeld = (name: string): name is HeldName => name in HELD;

/** One note. `take` tells the players apart who repeat it. */
export function hold(name: HeldName, midi: number, held: number, force: number, take: number): Sound {
  const instrument: HeldInstrument = HELD[name];
  // Without a punch the depth of 0 leaves the cutoff factor at 1, and the 1 second only keeps the
  // later division away from zero.
  const { attack, release, spread = 0, vibrato = 0, sub = 0, fading, punch = { depth: 0, seconds: 1 } } = instrument;
  const pitch = hertzOf(midi);
  const rng = stream("held", name, midi, take);
  // Room for the held part and four release times: strings held for 1 second fill 1 + 4 * 0.3 =
  // 2.2 seconds.
  const sound = new Float32Array(samplesIn(held + release * 4));
  const released = samplesIn(held);
  // The table is chosen for a pitch 2 percent, about 34 cents, higher, which covers the sharpest
  // player: in the choir 11 cents of spread, 1 of chance and 10 of vibrato.
  const table = WAVES[instrument.wave](pitch * 1.02);
  const sine = WAVES.sine(pitch);
  const step = (pitch * PERIOD) / RATE;
  const level = force ** 1.2;
  // Three strings 18 cents wide stand 9 apart, at -9, 0 and 9, before chance moves each by up to 1
  // cent. A single player has no gap to divide by.
  const between = instrument.players > 1 ? spread / (instrument.players - 1) : 0;
  const players = Array.from({ length: instrument.players }, (_, i) => ({
    place: sub ? 0 : rng.next() * PERIOD, // out of step with the sine below, some notes would lose their bass
    tuning: cents(between * i - spread / 2 + rng.float(-1, 1)),
    rate: rng.float(4.6, 5.8),
    phase: rng.float(0, 6),
  }));
  const rise = glidePerSample(attack / 2.2);
  const fall = glidePerSample(release * 0.6);
  const tone = new MovingFilter("low", 1000, 0.7);
  // Of the instruments above, strings, choir and pad pass this limit; brass at 0.035 opens at
  // once.
  const opensSlowly = attack > 0.05;
  let loud = 0;
  let subPlace = 0;

  for (let i = 0; i < sound.length; i++) {
    const seconds = i / RATE;
    const wanted = i < released ? (fading ? Math.exp(-seconds / fading) : 1) * level : 0;
    // The loudness glides from wherever it stands, so a note let go before its attack is over
    // falls without a jump.
    loud += (wanted - loud) * (i < released ? rise : fall);
    // Retuning every 32 samples saves work, and as it includes sample 0, the 1000 given at
    // construction is never heard.
    if ((i & 31) === 0) {
      // At full force a synbass begins at 1 + 2.2 * 1.4 = 4.08 times its plain cutoff and sinks
      // back from there.
      const punched = 1 + punch.depth * Math.exp(-seconds / punch.seconds) * (0.4 + force);
      // The filter starts half open and follows the loudness. The 0.01 prevents 0 / 0 when the
      // force is 0.
      const opened = opensSlowly ? 0.5 + 0.5 * Math.min(1, loud / (level + 0.01)) : 1;
      tone.tune(Math.min(14_000, instrument.cutoff(pitch) * (0.55 + 0.6 * force) * punched * opened));
    }
    let sample = 0;
    for (const player of players) {
      sample += readWave(table, player.place);
      const trembling = Math.sin(player.phase + TURN * player.rate * seconds);
      player.place += step * player.tuning * (1 + vibrato * ONE_CENT * trembling);
      // One subtraction is enough as long as a step is shorter than the period; the remainder is
      // kept, so the pitch stays exact.
      if (player.place >= PERIOD) player.place -= PERIOD;
    }
    // Detuned players add up by power rather than by amplitude, hence the square root: three are
    // divided by about 1.73.
    sample = tone.run(sample / Math.sqrt(players.length));
    if (sub) {
      // The sine runs at the note's own pitch and joins after the filter, so a low cutoff takes
      // nothing from it.
      sample += sub * readWave(sine, subPlace);
      subPlace += step;
      if (subPlace >= PERIOD) subPlace -= PERIOD;
    }
    sound[i] = sample * loud;
  }
  return instrument.formants ? throughMouth(sound, instrument.formants) : sound;
}

/** Narrow formants alone would make some notes shout, so most of the plain voice stays. */
function throughMouth(sound: Sound, formants: NonNullable<HeldInstrument["formants"]>): Sound {
  const sung = sound.map((sample) => sample * 0.7);
  for (const [frequency, q, gain] of formants) {
    // Each formant filters its own copy of the plain sound, so they work side by side and not on
    // each other's result.
    const lifted = filter(sound.slice(), "band", frequency, q);
    for (let i = 0; i < sung.length; i++) sung[i] += lifted[i] * gain;
  }
  return sung;
}
