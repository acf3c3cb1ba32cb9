/**
 * A creature's cry. The family has a word that all its members say; body and temper give it a voice, age and size make it
 * deeper and longer, and the element is heard in it.
 */
import { type RNG, stream } from "../../../src/core/random";
import { filter } from "../dsp/filters";
import { clamp, mixIn, RATE, type Sound, samplesIn, semitones } from "../dsp/numbers";
import { room } from "../dsp/spaces";
import { finish, type Layer } from "../effects/finish";
import { bubble, hiss } from "../effects/layers";
import type { Speaker } from "./cast";
import { syllable } from "./syllable";
import { type Body, bodyOf, TEMPERS, TEXTURES } from "./throats";

const LONGEST_WORD = 5;
const LOUDNESS = -13;
const LONGEST = 1.15;

interface Part {
  length: number;
  step: number;
  mouth: string;
  peak: number;
}

interface Word {
  syllables: Part[];
  /** How many of them the young say; the old may say one more. */
  count: number;
  longer: boolean;
  pitch: number;
  tempo: number;
  gap: number;
  bend: [number, number, number];
  shake: number;
  mouthSize: number;
}

/** The same for the whole family: rhythm, tune, vowels and small habits. */
function wordOf(family: string, body: Body): Word {
  const rng = stream("word", family);
  return {
    syllables: Array.from({ length: LONGEST_WORD }, () => ({
      length: rng.pick([0.7, 1, 1.6, 2.6]),
      step: rng.pick([0, 0, 3, 5, -3, 7, -5]),
      mouth: rng.pick(body.mouths),
      peak: rng.float(0.88, 1.14),
    })),
    count: rng.pick(body.words),
    longer: rng.chance(0.4),
    pitch: rng.float(0.87, 1.15),
    tempo: rng.float(0.8, 1.25),
    gap: rng.float(0.01, 0.07),
    bend: [rng.float(0.75, 1.25), 1, rng.float(0.7, 1.35)],
    shake: rng.float(0.75, 1.4),
    mouthSize: rng.float(0.88, 1.14),
  };
}

/** What each member makes of the family's word: how much higher, how much faster, and which vowels it prefers. */
const ACCENTS = [
  { step: 0, tempo: 1, vowels: 0 },
  { step: -4, tempo: 0.85, vowels: 1 },
  { step: -2, tempo: 1.15, vowels: 2 },
  { step: -7, tempo: 1.05, vowels: 3 },
  { step: 3, tempo: 0.85, vowels: 2 },
  { step: -5, tempo: 1.2, vowels: 4 },
  { step: 5, tempo: 1.1, vowels: 3 },
  { step: -9, tempo: 0.9, vowels: 1 },
  { step: 1, tempo: 1.25, vowels: 4 },
];

interface Spoken {
  voice: Layer[];
  /** Of the whole word. */
  seconds: number;
  pitch: number;
}

/** The family's word in this member's mouth. */
function speak({ family, place, stage, mega, size, temper }: Speaker, body: Body, rng: RNG): Spoken {
  const word = wordOf(family, body);
  const accent = ACCENTS[place % ACCENTS.length];
  const fierce = temper === "fierce";
  const pitch = 760 * 2 ** (-3.1 * size) * (body.high ?? 1) * word.pitch * semitones(accent.step);
  const said = word.syllables.slice(0, word.count + (word.longer && (stage === 2 || mega) ? 1 : 0));
  // Each member draws out another syllable.
  const lengths = said.map(({ length }, i) => length * (place && i === place % said.length ? 1.6 : 1));
  const sum = lengths.reduce((all, length) => all + length, 0);
  const tempo = word.tempo * accent.tempo * (1 + 0.12 * stage);
  const seconds = clamp((0.34 + 0.42 * size) * (body.long ?? 1) * tempo, 0.3, 1);
  const throat = {
    ...body,
    mouthSize: 1.75 * 2 ** (-1.35 * size) * word.mouthSize,
    rough: (body.rough ?? 0) * (0.7 + 0.5 * stage) + (fierce ? 0.15 : 0),
    growl: (body.growl ?? 0) + (mega ? 0.2 : 0),
    flutter: body.flutter && { ...body.flutter, rate: body.flutter.rate * word.shake },
    attack: body.slow ?? (fierce ? 0.006 : 0.014),
  };

  let at = 0;
  const voice = said.flatMap(({ step, mouth, peak }, i): Layer[] => {
    const last = i === said.length - 1;
    const start = at;
    const length = Math.max(0.06, (seconds * lengths[i]) / sum - word.gap);
    at += length + word.gap;
    const own = pitch * semitones(step);
    // The last syllable tells the temper, the others hint at it.
    const bent = TEMPERS[temper].map((factor, k) => own * (last ? factor : 1 + (factor - 1) * 0.6) * word.bend[k]);
    const sound = syllable(rng, {
      ...throat,
      pitch: [bent[0], bent[1] * peak, bent[2]],
      seconds: length,
      mouth: body.mouths[(body.mouths.indexOf(mouth) + accent.vowels) % body.mouths.length],
      release: last ? Math.min(0.14, length * 0.5) : Math.min(0.04, length * 0.4),
    });
    const spoken: Layer = [sound, last ? 1 : 0.85, start];
    return body.drops ? [spoken, [bubble(own * 1.3, 2, 0.02 + 0.03 * size), 0.3, start]] : [spoken];
  });
  return { voice, seconds, pitch };
}

const LEAVES = { pitch: 3400, attack: 0.02, decay: 0.05, beat: { depth: 0.7, rate: 19 } };

export function cry(speaker: Speaker): Sound {
  const body = bodyOf(speaker.plan);
  const rng = stream("voice", speaker.name);
  const { voice, seconds, pitch } = speak(speaker, body, rng);
  const layers = speaker.mega ? [...voice, ...voice.map(aFourthBelow)] : voice;
  if (body.rustle) layers.push([hiss(rng, { ...LEAVES, hold: seconds * 0.3 }), 0.1]);
  speaker.elements.forEach((element, i) => {
    const texture = TEXTURES[element]?.(rng, { seconds, pitch });
    if (texture) layers.push([texture[0], texture[1] * (i ? 0.6 : 1), i ? seconds * 0.4 : 0]);
  });
  return inTheOpen(layers, speaker.size);
}

const aFourthBelow = ([sound, gain, at]: Layer): Layer => [
  sound.map((_, i) => sound[Math.floor(i * semitones(-5))]),
  gain * 0.6,
  at,
];

/** A large creature is heard from further away. */
function inTheOpen(layers: Layer[], size: number): Sound {
  const ends = layers.map(([sound, , at = 0]) => at + sound.length / RATE);
  const whole = new Float32Array(samplesIn(Math.max(...ends) + 0.12));
  for (const [sound, gain, at = 0] of layers) mixIn(whole, sound, at, gain);
  const [left, right] = room(whole, { seconds: 0.35 + 0.5 * size, size: 0.6, wait: 0.006, damping: 3800 });
  for (let i = 0; i < whole.length; i++) whole[i] += (left[i] + right[i]) * 0.12;
  const heard = finish(filter(filter(whole, "high", 70), "low", 9500), LOUDNESS, 0.3);
  const sound = heard.subarray(0, Math.min(heard.length, samplesIn(LONGEST)));
  for (let i = 0; i < 800; i++) sound[sound.length - 1 - i] *= i / 800;
  return sound;
}
