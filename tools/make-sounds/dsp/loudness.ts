/** How loud a sound is to the ear, by the measure that broadcasters agreed on (ITU-R BS.1770), and a ceiling for peaks. */
import { biquad } from "./filters";
import { clamp, gainOf, RATE, type Sound, samplesIn } from "./numbers";

/** What a head does to a sound: it lifts the treble, and the ear passes over the lowest bass. */
function asHeard(sound: Sound): Sound {
  const weighted = sound.slice();
  const high = 10 ** (3.999843853973347 / 20);
  const band = high ** 0.4996667741545416;
  const k = Math.tan((Math.PI * 1681.974450955533) / RATE);
  const q = 0.7071752369554196;
  biquad(weighted, [
    high + (band * k) / q + k * k,
    2 * (k * k - high),
    high - (band * k) / q + k * k,
    1 + k / q + k * k,
    2 * (k * k - 1),
    1 - k / q + k * k,
  ]);
  const low = Math.tan((Math.PI * 38.13547087602444) / RATE);
  const lowQ = 0.5003270373238773;
  const rest = 1 + low / lowQ + low * low;
  return biquad(weighted, [rest, -2 * rest, rest, rest, 2 * (low * low - 1), 1 - low / lowQ + low * low]);
}

const toLufs = (power: number): number => -0.691 + 10 * Math.log10(power + 1e-12);

/** The power of overlapping blocks of so many seconds. One channel counts as played on both sides. */
function blocks(channels: readonly Sound[], seconds: number): number[] {
  const heard = channels.map(asHeard);
  const sides = heard.length === 1 ? 2 : 1;
  const length = Math.min(samplesIn(seconds), heard[0].length);
  const powers: number[] = [];
  for (let start = 0; start + length <= heard[0].length; start += Math.max(1, length >> 2)) {
    let sum = 0;
    for (const sound of heard) for (let i = start; i < start + length; i++) sum += sound[i] ** 2;
    powers.push((sum / length) * sides);
  }
  return powers;
}

const mean = (values: readonly number[]): number =>
  values.length ? values.reduce((sum, value) => sum + value, 0) / values.length : 0;

/** The loudness of the whole in LUFS; rests don't count. */
export function loudness(channels: readonly Sound[]): number {
  const sounding = blocks(channels, 0.4).filter((power) => toLufs(power) > -70);
  const gate = toLufs(mean(sounding)) - 10;
  return toLufs(mean(sounding.filter((power) => toLufs(power) > gate)));
}

/** The loudest moment of that length, in LUFS. */
export function loudestMoment(sound: Sound, seconds = 0.1): number {
  return toLufs(blocks([sound], seconds).reduce((most, power) => Math.max(most, power), 0));
}

const CEILING = gainOf(-1);
const LOOK_AHEAD = 0.004;
const RELEASE = 0.12;

/**
 * Lowers the level just before a peak that would pass the ceiling. A loop is treated as a circle, so that its gain has no
 * step where it starts again.
 */
export function limitPeaks(channels: readonly Sound[], loop: boolean): void {
  const { length } = channels[0];
  const ahead = Math.floor(LOOK_AHEAD * RATE);
  const wanted = new Float32Array(length + ahead).fill(1);
  for (let i = 0; i < length; i++) {
    let peak = CEILING;
    for (const sound of channels) peak = Math.max(peak, Math.abs(sound[i]));
    wanted[i] = CEILING / peak;
  }
  if (loop) wanted.copyWithin(length, 0, ahead);
  const least = leastAhead(wanted, length, ahead);

  const release = 1 - Math.exp(-1 / (RELEASE * RATE));
  const attack = 1 - Math.exp(-5 / ahead);
  let gain = 1;
  // A circle's first turn only finds the gain that the second one begins with.
  for (let turn = loop ? 0 : 1; turn < 2; turn++) {
    for (let i = 0; i < length; i++) {
      gain += (least[i] - gain) * (least[i] < gain ? attack : release);
      if (turn) for (const sound of channels) sound[i] = clamp(sound[i] * gain, -CEILING, CEILING);
    }
  }
}

/** For each place the least of the values within reach after it. The queue holds the places that may still become it. */
function leastAhead(values: Float32Array, length: number, reach: number): Float32Array {
  const least = new Float32Array(length);
  const queue = new Int32Array(values.length);
  let head = 0;
  let tail = 0;
  for (let i = values.length - 1; i >= 0; i--) {
    while (tail > head && values[queue[tail - 1]] >= values[i]) tail--;
    queue[tail++] = i;
    while (queue[head] > i + reach) head++;
    if (i < length) least[i] = values[queue[head]];
  }
  return least;
}
