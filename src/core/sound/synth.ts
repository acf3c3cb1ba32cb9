/** What effects, music and ambience all need of an audio context. */

/** Exponential ramps cannot reach 0. */
const SILENCE = 0.0001;

/**
 * Browsers hold a context back until an input, and phones interrupt it for a call; a refusal is no harm, since the next
 * sound asks again.
 */
export function wake(ctx: AudioContext): void {
  if (ctx.state !== "running") ctx.resume().catch(() => {});
}

export function makeNoise(ctx: AudioContext, seconds: number): AudioBuffer {
  const buffer = ctx.createBuffer(1, seconds * ctx.sampleRate, ctx.sampleRate);
  const samples = buffer.getChannelData(0);
  for (let i = 0; i < samples.length; i++) samples[i] = Math.random() * 2 - 1;
  return buffer;
}

/** Sets a pitch, which then glides by so many hertz, though never below hearing. */
export function bend(pitch: AudioParam, from: number, by: number, start: number, end: number): void {
  pitch.value = from;
  if (!by) return;
  pitch.setValueAtTime(from, start);
  pitch.exponentialRampToValueAtTime(Math.max(20, from + by), end);
}

/** Seconds in which something rises out of silence and falls back. */
export interface Swing {
  attack: number;
  decay: number;
}

/** A gain that swells to its level and is gone at the end of the swing. */
export function swell(ctx: AudioContext, start: number, level: number, { attack, decay }: Swing): GainNode {
  const gain = ctx.createGain();
  gain.gain.setValueAtTime(SILENCE, start);
  gain.gain.exponentialRampToValueAtTime(level, start + attack);
  gain.gain.exponentialRampToValueAtTime(SILENCE, start + attack + decay);
  return gain;
}

export interface Gust extends Swing {
  from: number;
  to: number;
  q: number;
  level: number;
  start: number;
}

/** Noise through a narrow band whose pitch glides. */
export function gust(ctx: AudioContext, out: AudioNode, noise: AudioBuffer, wanted: Gust): void {
  const { from, to, q, level, start, attack, decay } = wanted;
  const end = start + attack + decay;
  const source = ctx.createBufferSource();
  source.buffer = noise;
  const band = ctx.createBiquadFilter();
  band.type = "bandpass";
  band.Q.value = q;
  band.frequency.setValueAtTime(from, start);
  band.frequency.exponentialRampToValueAtTime(to, end);
  source
    .connect(band)
    .connect(swell(ctx, start, level, wanted))
    .connect(out);
  source.start(start, Math.random() * (noise.duration - 1));
  source.stop(end + 0.05);
}
