/** How each kind of floor sounds in the background, and the rooms that add to it. Every figure here was set by ear. */
import { bed, between, blip, drone, echo, every, gust, hum, type Layer, oneOf, sway } from "./ambience-layer";

export interface Depth {
  abyss: boolean;
  /** How often the run has gone round. */
  loop: number;
}

type Scape = (layer: Layer, depth: Depth) => void;

const BIRD_CHIRPS = [2, 3, 4];

function forest(layer: Layer, { abyss, loop }: Depth): void {
  const wind = bed(layer, "bandpass", abyss ? 320 : 520, 0.8, 0.05);
  // Each sway's depth stays below the value it moves, here 180 under 320 or 520 and 0.025 under
  // 0.05, so a swing to either side cannot take a frequency or gain below zero. Keep to that when
  // changing either figure.
  sway(layer, wind.filter.frequency, 0.06, 180);
  sway(layer, wind.gain.gain, 0.11, 0.025);

  const rustle = abyss ? 0.006 : 0.012;
  const leaves = bed(layer, "highpass", 2600, 0.7, rustle).gain.gain;
  sway(layer, leaves, 0.21, 0.5 * rustle);
  every(layer, 3, 9, (now) => {
    // Both targets are approached, not jumped to. In 0.9 s at a time constant of 0.4 the gain
    // covers about 89% of the way, from 0.012 to some 0.033, before the second call lets it sink
    // back more slowly.
    leaves.setTargetAtTime(3 * rustle, now, 0.4);
    leaves.setTargetAtTime(rustle, now + 0.9, 0.8);
  });

  const clearing = echo(layer, 0.19, 0.3, 3500);
  every(layer, abyss ? 9 : 4, abyss ? 24 : 12, () => {
    const pitch = abyss ? between(1500, 2200) : between(2300, 3400);
    const chirps = oneOf(BIRD_CHIRPS);
    for (let i = 0; i < chirps; i++) {
      const slide = between(300, 700) * (i % 2 === 0 ? 1 : -1);
      // The delay is drawn anew for each chirp and grows with `i`: the first comes at once, the
      // second after 0.11 to 0.17, the third after 0.22 to 0.34, so the gaps are uneven.
      const song = { slide, volume: abyss ? 0.018 : 0.03, attack: 0.02, decay: 0.1, after: i * between(0.11, 0.17) };
      blip(layer, pitch * between(0.95, 1.08), song, clearing);
    }
  });

  // Each round of the run adds 0.01, without a ceiling here: 0.08 at loop 3.
  if (abyss) drone(layer, 46, 0.05 + 0.01 * loop);
}

function cave(layer: Layer, { abyss, loop }: Depth): void {
  drone(layer, 55, (abyss ? 0.1 : 0.07) + 0.015 * loop);
  sway(layer, bed(layer, "lowpass", 260, 0.7, 0.035).gain.gain, 0.08, 0.015);

  const walls = echo(layer, 0.23, 0.45, 2600);
  every(layer, 0.8, abyss ? 2.5 : 4, () => {
    const pitch = between(1500, 2800);
    const volume = between(0.03, 0.06);
    // The slide is a share of the pitch, so high and low drops fall by the same interval: 2000
    // slides by -900, to 1100.
    blip(layer, pitch, { slide: -0.45 * pitch, volume, attack: 0.004, decay: between(0.12, 0.22) }, walls);
    if (Math.random() >= 0.25) return;
    // One drop in four gets this fainter second one. It starts at 1.5 times the pitch and falls to
    // 0.9 times: for 2000, from 3000 to 1800.
    const splash = { slide: -0.6 * pitch, volume: 0.02, attack: 0.004, decay: 0.1, after: between(0.08, 0.2) };
    blip(layer, 1.5 * pitch, splash, walls);
  });
}

function tower(layer: Layer, { abyss, loop }: Depth): void {
  // A quality of 9 leaves such a narrow band of the noise that it sounds almost like a tone; the
  // sway moves it between 290 and 670.
  const whistle = bed(layer, "bandpass", 480, 9, 0.06);
  sway(layer, whistle.filter.frequency, 0.085, 190);
  sway(layer, whistle.gain.gain, 0.13, 0.03);
  bed(layer, "lowpass", 420, 0.7, 0.025);

  every(layer, 4, 11, () => {
    const shape = { q: 7, volume: between(0.05, 0.1), attack: 0.08, decay: between(0.3, 0.6) };
    gust(layer, between(140, 220), between(320, 520), shape);
  });

  const stairs = echo(layer, 0.31, 0.4, 3200);
  every(layer, 5, 14, () => {
    const pitch = between(1200, 2000);
    const shape = { q: 3, volume: abyss ? 0.045 : 0.03, attack: between(0.6, 1.2), decay: between(0.8, 1.6) };
    gust(layer, pitch, pitch * between(1.2, 1.6), shape, stairs);
  });

  if (abyss) drone(layer, 41, 0.06 + 0.01 * loop);
}

function mansion(layer: Layer, { abyss, loop }: Depth): void {
  sway(layer, bed(layer, "lowpass", 150, 0.7, 0.055).gain.gain, 0.3, 0.02);

  const embers = bed(layer, "highpass", 2200, 0.7, 0.0001).gain.gain;
  every(layer, 0.03, 0.16, (now) => {
    const crack = Math.random() < 0.15 ? between(0.06, 0.14) : between(0.012, 0.04);
    // The next crack can come after 0.03, while the last may take 0.07 to die away, so what is
    // left of it is cancelled first. The ramp then needs a set value to start from, and an
    // exponential ramp cannot start from or reach zero, hence 0.0001 as silence.
    embers.cancelScheduledValues(now);
    embers.setValueAtTime(0.0001, now);
    embers.exponentialRampToValueAtTime(crack, now + 0.004);
    embers.exponentialRampToValueAtTime(0.0001, now + between(0.02, 0.07));
  });

  drone(layer, 38, (abyss ? 0.09 : 0.06) + 0.01 * loop);
  every(layer, 3, 9, () => blip(layer, 95, { slide: -50, volume: 0.06, decay: 0.14 }));
}

/** Frequency, detune in cents, and how fast it comes and goes. */
const SHIMMER = [
  [1318.5, 0, 0.07],
  [1318.5, 6, 0.11],
  [1975.5, 0, 0.09],
  [1975.5, -5, 0.15],
  [2637, 3, 0.05],
];
const SKY_CHIMES = [880, 987.8, 1108.7, 1318.5, 1480, 1760];

function sky(layer: Layer, { abyss, loop }: Depth): void {
  for (const [frequency, detune, rate] of SHIMMER) {
    // Two partials share 1318.5, one of them 6 cents higher. That is about 4.6 Hz, so they beat
    // against each other; the differing sway rates keep the swells from lining up.
    const partial = hum(layer, frequency, abyss ? 0.004 : 0.007, layer.gain, detune);
    sway(layer, partial.gain, rate, abyss ? 0.003 : 0.005);
  }
  drone(layer, 50, (abyss ? 0.1 : 0.07) + 0.01 * loop);
  sway(layer, bed(layer, "bandpass", 900, 1.5, 0.012).filter.frequency, 0.05, 300);

  const distance = echo(layer, 0.42, 0.45, 4200);
  every(layer, 3, 9, () => {
    const note = oneOf(SKY_CHIMES) / (abyss ? 2 : 1);
    blip(layer, note, { volume: 0.035, attack: 0.01, decay: 2.2 }, distance);
    // An overtone at no whole multiple makes the note ring like a bell. It is softer and dies
    // sooner than the note itself: 880 gets one at about 2429.
    blip(layer, 2.76 * note, { volume: 0.012, attack: 0.01, decay: 0.9 }, distance);
  });
}

/** By the first word of a floor's id. */
export const SCAPES: Readonly<Record<string, Scape>> = {
  bosque: forest,
  cueva: cave,
  torre: tower,
  mansion,
  celeste: sky,
};

function heart(layer: Layer, volume: number, period: number): void {
  sway(layer, bed(layer, "lowpass", 75, 0.8, volume).gain.gain, 0.2, 0.05);
  // Equal bounds make the beat steady, unlike the other repeats. The period has to stay well above
  // 0.42, where the second, softer thud ends (0.2 + 0.22), or beats would run together.
  every(layer, period, period, () => {
    blip(layer, 52, { slide: -14, volume: 0.16, attack: 0.01, decay: 0.28 });
    blip(layer, 48, { slide: -12, volume: 0.1, attack: 0.01, decay: 0.22, after: 0.2 });
  });
}

const SECRET_NOTES = [2093, 2349, 2637, 3136, 3520, 4186];

function secret(layer: Layer): void {
  const hollow = echo(layer, 0.37, 0.55, 5000);
  every(layer, 0.7, 2.5, () => {
    const note = oneOf(SECRET_NOTES) * between(0.995, 1.005);
    blip(layer, note, { volume: 0.03, attack: 0.01, decay: 1.6 }, hollow);
  });
  sway(layer, hum(layer, 1760, 0.005).gain, 0.17, 0.004);
}

const GLITTER = [2093, 2637, 3136];

function treasure(layer: Layer): void {
  // The three hums form a C major chord, and `GLITTER` holds the same notes an octave higher, so
  // every glint fits. Change them together.
  sway(layer, hum(layer, 1046.5, 0.007).gain, 0.09, 0.005);
  sway(layer, hum(layer, 1318.5, 0.007).gain, 0.13, 0.005);
  sway(layer, hum(layer, 1568, 0.007).gain, 0.07, 0.005);
  const vault = echo(layer, 0.3, 0.35, 4000);
  every(layer, 2, 6, () => blip(layer, oneOf(GLITTER), { volume: 0.025, attack: 0.01, decay: 1.4 }, vault));
}

export type RoomLayerKey = "boss" | "final" | "secret" | "treasure";

/**
 * These take no `Depth`, so a room adds the same layer in an abyss or a later round. The final
 * room's heart beats 60 times a minute, the boss's about 46.
 */
export const ROOM_LAYERS: Readonly<Record<RoomLayerKey, (layer: Layer) => void>> = {
  boss: (layer) => heart(layer, 0.12, 1.3),
  final: (layer) => heart(layer, 0.16, 1),
  secret,
  treasure,
};
