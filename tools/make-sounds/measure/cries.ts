/** Whether creatures can be told apart by their cries: a cry as a picture of bands and moments, and how far two pictures are apart. */
import { RATE, type Sound } from "../dsp/numbers";
import { spectrum } from "../dsp/spectrum";
import type { Speaker } from "../voices/cast";

const BANDS = 20;
const MOMENTS = 28;
const MOMENT = 0.04;
const WINDOW = 2048;
const SILENCE = -55;

/** Levels in decibels, moment by moment. */
export function pictureOf(sound: Sound): Float32Array {
  const picture = new Float32Array(BANDS * MOMENTS);
  const edge = (band: number): number => (90 * 100 ** (band / BANDS) * WINDOW) / RATE;
  for (let moment = 0; moment < MOMENTS; moment++) {
    const levels = spectrum(sound, Math.round(moment * MOMENT * RATE), WINDOW);
    for (let band = 0; band < BANDS; band++) {
      let power = 1e-9;
      for (let i = Math.floor(edge(band)); i <= edge(band + 1); i++) power += levels[i] ** 2;
      picture[moment * BANDS + band] = Math.max(SILENCE, 10 * Math.log10(power));
    }
  }
  return picture;
}

/** The mean difference in decibels wherever one of them sounds. */
export function apart(a: Float32Array, b: Float32Array): number {
  let sum = 0;
  let count = 0;
  for (let i = 0; i < a.length; i++) {
    if (a[i] <= SILENCE + 5 && b[i] <= SILENCE + 5) continue;
    sum += Math.abs(a[i] - b[i]);
    count++;
  }
  return sum / count;
}

export interface Voice {
  speaker: Speaker;
  picture: Float32Array;
}

interface Pair {
  names: string;
  distance: number;
}

/** Each voice with the one that is most like it, the most alike first. */
export function closest(voices: Voice[], related: boolean): Pair[] {
  const pairs = voices.flatMap(({ speaker, picture }, i) => {
    const others = voices.filter((other, k) => k !== i && (other.speaker.family === speaker.family) === related);
    const found = others.map((other) => ({
      names: `${speaker.name} and ${other.speaker.name}`,
      distance: apart(picture, other.picture),
    }));
    return found.sort((a, b) => a.distance - b.distance).slice(0, 1);
  });
  return pairs.sort((a, b) => a.distance - b.distance);
}
