/** Drums, cymbals and what else keeps time: one recipe each, a few takes against the sound of a machine. */
import { type RNG, stream } from "../../../src/core/random";
import { filter, filterSteeply, MovingFilter } from "../dsp/filters";
import { noise, RATE, type Sound, samplesIn, TURN } from "../dsp/numbers";

type Recipe = (rng: RNG) => Sound;

/** A sound drawn sample by sample, with a soft end. */
function draw(seconds: number, sampleAt: (seconds: number) => number): Sound {
  const sound = Float32Array.from({ length: samplesIn(seconds) }, (_, i) => sampleAt(i / RATE));
  const fading = Math.floor(sound.length * 0.3);
  for (let i = 0; i < fading; i++) sound[sound.length - 1 - i] *= 0.5 - 0.5 * Math.cos((Math.PI * i) / fading);
  return sound;
}

interface Skin {
  seconds: number;
  /** The pitch when the stick lands, and where it falls to. */
  from: number;
  to: number;
  /** Seconds of the fall, and of the ringing after it. */
  drop: number;
  decay: number;
  stick: number;
}

const skin =
  ({ seconds, from, to, drop, decay, stick }: Skin): Recipe =>
  (rng) => {
    const click = new MovingFilter("band", 2400, 0.7);
    let phase = 0;
    return draw(seconds, (t) => {
      phase += (TURN * (to + (from - to) * Math.exp(-t / drop))) / RATE;
      const body = Math.sin(phase) * Math.exp(-t / decay) * Math.min(1, t / 0.0008);
      return body + stick * click.run(noise(rng)) * Math.exp(-t / 0.004);
    });
  };

interface Snare {
  seconds: number;
  skin: number;
  wires: number;
  bright: number;
  decay: number;
}

/** Two tones of the skin, and the wires under it. */
const snare =
  ({ seconds, skin: tone, wires, bright, decay }: Snare): Recipe =>
  (rng) => {
    const high = new MovingFilter("high", bright);
    const band = new MovingFilter("band", bright * 2.2, 0.6);
    let low = 0;
    let upper = 0;
    return draw(seconds, (t) => {
      const bend = 1 + 0.35 * Math.exp(-t / 0.012);
      const hiss = noise(rng);
      low += (TURN * 186 * bend) / RATE;
      upper += (TURN * 331 * bend) / RATE;
      const rattle = (high.run(hiss) * 0.6 + band.run(hiss)) * Math.exp(-t / decay) * Math.min(1, t / 0.001);
      return tone * (Math.sin(low) + 0.6 * Math.sin(upper)) * Math.exp(-t / 0.055) + wires * rattle;
    });
  };

interface Cymbal {
  seconds: number;
  pitch: number;
  cutoff: number;
  decay: number;
  /** The rest is noise. */
  metal?: number;
}

const METAL = [1, 1.342, 1.231, 1.652, 1.973, 2.139];

/** Square waves out of tune and noise, all far above their own pitch: a gentler filter would let them whistle. */
const cymbal =
  ({ seconds, pitch, cutoff, decay, metal = 0.6 }: Cymbal): Recipe =>
  (rng) => {
    const steps = METAL.map((ratio) => (pitch * ratio) / RATE);
    const places = METAL.map(() => rng.next());
    const sound = draw(seconds, (t) => {
      let clang = 0;
      for (let i = 0; i < places.length; i++) {
        places[i] = (places[i] + steps[i]) % 1;
        clang += (places[i] < 0.5 ? 1 : -1) / places.length;
      }
      const dying = 0.7 * Math.exp(-t / decay) + 0.3 * Math.exp(-t / (decay * 0.25));
      return (clang * metal + noise(rng) * (1 - metal)) * dying * Math.min(1, t / 0.001);
    });
    return filter(filterSteeply(sound, "high", cutoff), "low", 12_500);
  };

/** Sticks, blocks, triangles and bells. */
const wood =
  (seconds: number, decay: number, ...tones: [pitch: number, level: number][]): Recipe =>
  () =>
    draw(seconds, (t) => {
      const body = tones.reduce((sum, [pitch, level]) => sum + level * Math.sin(TURN * pitch * t), 0);
      return body * Math.exp(-t / decay) * Math.min(1, t / 0.0006);
    });

const crash = { seconds: 1.9, pitch: 380, cutoff: 3600, decay: 0.6, metal: 0.5 };

const DRUMS = {
  kick: skin({ seconds: 0.26, from: 165, to: 52, drop: 0.024, decay: 0.085, stick: 0.22 }),
  softkick: skin({ seconds: 0.24, from: 110, to: 54, drop: 0.02, decay: 0.08, stick: 0.05 }),
  taiko: skin({ seconds: 0.8, from: 118, to: 62, drop: 0.05, decay: 0.24, stick: 0.22 }),
  tomhi: skin({ seconds: 0.34, from: 240, to: 165, drop: 0.03, decay: 0.13, stick: 0.08 }),
  tommid: skin({ seconds: 0.38, from: 190, to: 122, drop: 0.035, decay: 0.15, stick: 0.08 }),
  tomlo: skin({ seconds: 0.45, from: 140, to: 84, drop: 0.04, decay: 0.19, stick: 0.08 }),
  snare: snare({ seconds: 0.26, skin: 0.5, wires: 0.55, bright: 1500, decay: 0.085 }),
  brush: snare({ seconds: 0.22, skin: 0.12, wires: 0.42, bright: 2200, decay: 0.07 }),
  hat: cymbal({ seconds: 0.07, pitch: 420, cutoff: 7000, decay: 0.018 }),
  openhat: cymbal({ seconds: 0.36, pitch: 420, cutoff: 6500, decay: 0.13 }),
  ride: cymbal({ seconds: 0.8, pitch: 640, cutoff: 4600, decay: 0.22, metal: 0.5 }),
  crash: cymbal(crash),
  tamb: cymbal({ seconds: 0.16, pitch: 900, cutoff: 6000, decay: 0.045, metal: 0.35 }),
  swell: (rng) =>
    cymbal({ ...crash, seconds: 1.3, decay: 5, metal: 0.4 })(rng).map(
      (sample, i, all) => sample * (i / all.length) ** 2.5,
    ),
  rim: wood(0.06, 0.009, [1650, 0.6], [820, 0.6]),
  block: wood(0.09, 0.016, [940, 1], [1510, 0.4]),
  /** A church bell in F, since its tower's music is. */
  toll: wood(3.4, 1, [175, 0.35], [349, 0.6], [415, 0.3], [524, 0.2], [698, 0.4], [955, 0.15]),
  triangle: wood(1.1, 0.26, [4180, 0.4], [6890, 0.3], [9120, 0.15]),
  shaker(rng) {
    const beads = new MovingFilter("band", 6800, 1.2);
    return draw(0.09, (t) => beads.run(noise(rng)) * Math.sin(Math.PI * Math.min(1, t / 0.075)) ** 1.5 * 0.9);
  },
  clap(rng) {
    const hands = new MovingFilter("band", 1500, 1.1);
    // Several people never clap together: three short bursts before the long one.
    const shape = (t: number) => (t < 0.033 ? Math.exp(-(t % 0.011) / 0.004) : Math.exp(-(t - 0.033) / 0.06));
    return draw(0.22, (t) => hands.run(noise(rng)) * 1.6 * shape(t));
  },
} satisfies Record<string, Recipe>;

export type DrumName = keyof typeof DRUMS;
export const beatDrum = (name: DrumName, take: number): Sound => DRUMS[name](stream("drum", name, take));
