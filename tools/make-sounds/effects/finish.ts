/** Puts layers together, and makes of them what goes into a file. */
import { filter, filterSteeply, lowShelf } from "../dsp/filters";
import { loudestMoment } from "../dsp/loudness";
import { gainOf, mixIn, RATE, type Sound, samplesIn } from "../dsp/numbers";
import { type RoomShape, room } from "../dsp/spaces";

export type Layer = [sound: Sound, gain: number, at?: number];

export interface Setting {
  /** Saturation: how hard the whole is pushed. */
  drive?: number;
  room?: RoomShape & { level: number; tail?: number };
}

export function stack(layers: readonly Layer[], { drive = 0, room: space }: Setting = {}): Sound {
  const ends = layers.map(([sound, , at = 0]) => sound.length + Math.round(at * RATE));
  const tail = space ? samplesIn(space.tail ?? 0.25) : 0;
  const whole = new Float32Array(Math.max(...ends) + tail);
  for (const [sound, gain, at = 0] of layers) mixIn(whole, sound, at, gain);
  if (drive) {
    const push = 1 + drive * 4;
    const back = 0.7 / Math.tanh(push * 0.7);
    for (let i = 0; i < whole.length; i++) whole[i] = Math.tanh(whole[i] * push) * back;
  }
  if (space) {
    const [left, right] = room(whole, { size: 0.5, wait: 0.004, damping: 4500, ...space });
    for (let i = 0; i < whole.length; i++) whole[i] += ((left[i] + right[i]) / 2) * space.level;
  }
  return filter(whole, "high", 45);
}

const power = (sound: Sound): number => sound.reduce((sum, sample) => sum + sample * sample, 0);

/** In hertz. What lies below is felt on good speakers, and lost on a phone's. */
const PHONE = 380;

/** Takes bass away until phones can play that share of the sound. */
function forPhones(sound: Sound, share: number): void {
  for (let pass = 0; pass < 8; pass++) {
    if (power(filterSteeply(sound.slice(), "high", PHONE)) >= share * power(sound)) return;
    lowShelf(sound, PHONE, -2.5);
  }
}

/** Without the silence before and after it. */
function trim(sound: Sound): Sound {
  const peak = sound.reduce((most, sample) => Math.max(most, Math.abs(sample)), 0);
  const first = sound.findIndex((sample) => Math.abs(sample) >= peak * 0.004);
  const last = sound.findLastIndex((sample) => Math.abs(sample) >= peak * 0.0016);
  return sound.slice(Math.max(0, first - 8), last + 1);
}

const CEILING = gainOf(-1.5);
const KNEE = CEILING * 0.7;

/** Leaves most as it is, and bends what still sticks out. */
function bend(sample: number): number {
  const size = Math.abs(sample);
  if (size <= KNEE) return sample;
  return Math.sign(sample) * (KNEE + (CEILING - KNEE) * Math.tanh((size - KNEE) / (CEILING - KNEE)));
}

/** Brings the loudest tenth of a second to `wanted` LUFS. `aboveBass`: the share that phones must be able to play. */
export function finish(whole: Sound, wanted: number, aboveBass = 0.5): Sound {
  forPhones(whole, aboveBass);
  const sound = trim(whole);
  const measured = new Float32Array(Math.max(sound.length, RATE / 10) + RATE / 10);
  measured.set(sound, RATE / 20);
  const gain = gainOf(wanted - loudestMoment(measured));
  for (let i = 0; i < sound.length; i++) sound[i] = bend(sound[i] * gain);
  const fade = Math.min(sound.length >> 2, 400);
  for (let i = 0; i < fade; i++) sound[sound.length - 1 - i] *= i / fade;
  for (let i = 0; i < 8; i++) sound[i] *= i / 8;
  return sound;
}

const REACH = 8;

/** Turns a sound so that it is right when the game plays it at that rate. Also changes the rate of a file. */
export function resample(sound: Sound, rate: number): Sound {
  if (rate === 1) return sound;
  const source = rate < 1 ? filterSteeply(sound.slice(), "low", 20_000 * rate) : sound;
  return Float32Array.from({ length: Math.floor(sound.length * rate) }, (_, i) => {
    const place = i / rate;
    const before = Math.floor(place);
    let sum = 0;
    for (let k = before - REACH + 1; k <= before + REACH; k++) {
      const away = k - place;
      const weight = Math.abs(away) < 1e-9 ? 1 : Math.sin(Math.PI * away) / (Math.PI * away);
      sum += (source[k] ?? 0) * weight * (0.5 + 0.5 * Math.cos((Math.PI * away) / (REACH + 0.5)));
    }
    return sum;
  });
}
