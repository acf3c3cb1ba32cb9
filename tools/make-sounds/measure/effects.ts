/**
 * What one can know of an effect without hearing it. What answers a button is loudest within 20 ms; phones swallow what lies
 * below 300 Hz, and ears tire of what lies above 5 kHz.
 */
import { loudestMoment } from "../dsp/loudness";
import { RATE, type Sound } from "../dsp/numbers";
import { spectrum } from "../dsp/spectrum";

const STEP = 88;
const WINDOW = 65_536;

export function measureEffect(sound: Sound): string {
  const levels: number[] = [];
  for (let at = 0; at + STEP < sound.length; at += STEP) {
    levels.push(sound.subarray(at, at + STEP).reduce((sum, sample) => sum + sample * sample, 0));
  }
  const top = Math.max(...levels);
  const spectral = spectrum(sound, -2000, WINDOW);
  const share = (from: number): string => {
    const above = (hertz: number) =>
      spectral.subarray(Math.floor((hertz * WINDOW) / RATE)).reduce((sum, level) => sum + level * level, 0);
    return `${Math.round((100 * above(from)) / above(20))} %`;
  };
  const milliseconds = (index: number): number => Math.round((1000 * index * STEP) / RATE);
  return [
    `loudest at ${milliseconds(levels.indexOf(top))} ms`,
    `gone after ${milliseconds(levels.findLastIndex((level) => level > top / 100))} ms`,
    `above 300 Hz ${share(300)}, above 5 kHz ${share(5000)}`,
    `${loudestMoment(sound).toFixed(1)} LUFS`,
  ].join(", ");
}
