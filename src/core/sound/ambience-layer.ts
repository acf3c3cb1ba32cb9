/** What the background sounds are assembled from: lasting sources that sway, short events, and echoes. */
import { bend, makeNoise, type Swing, gust as sweepNoise, swell } from "./synth";

const NOISE_SECONDS = 3;

export interface Layer {
  key: string;
  ctx: AudioContext;
  noise: AudioBuffer;
  gain: GainNode;
  /** The level that the gain heads for. */
  level: number;
  /** All that goes on until the layer ends. */
  nodes: AudioNode[];
  timers: Timer[];
  /** When the last of it is silent. */
  endsAt: number;
}

interface Timer {
  least: number;
  most: number;
  next: number;
  run(now: number): void;
}

export interface Bed {
  filter: BiquadFilterNode;
  gain: GainNode;
}

const FADE = 0.3;
const FADED = 1.6;

let noise: AudioBuffer | null = null;

export const between = (a: number, b: number): number => a + Math.random() * (b - a);

export function oneOf<Item>(list: readonly Item[]): Item {
  return list[Math.floor(Math.random() * list.length)];
}

export function createLayer(ctx: AudioContext, out: AudioNode, key: string): Layer {
  noise ??= makeNoise(ctx, NOISE_SECONDS);
  const gain = ctx.createGain();
  gain.gain.value = 0;
  gain.connect(out);
  return { key, ctx, noise, gain, level: 0, nodes: [], timers: [], endsAt: 0 };
}

export function setLayerLevel(layer: Layer, level: number): void {
  const { currentTime } = layer.ctx;
  layer.level = level;
  layer.gain.gain.cancelScheduledValues(currentTime);
  layer.gain.gain.setTargetAtTime(level, currentTime, FADE);
}

export function endLayer(layer: Layer): void {
  setLayerLevel(layer, 0);
  layer.timers = [];
  layer.endsAt = layer.ctx.currentTime + FADED;
}

export function tearDown(layer: Layer): void {
  for (const node of layer.nodes) {
    if ("stop" in node) (node as AudioScheduledSourceNode).stop(); // the others have no such method
    node.disconnect();
  }
  layer.gain.disconnect();
}

export function runTimers(layer: Layer): void {
  const now = layer.ctx.currentTime;
  for (const timer of layer.timers) {
    if (now < timer.next) continue;
    timer.next = now + between(timer.least, timer.most);
    timer.run(now);
  }
}

/** Something that happens again and again, after so many seconds at least and at most. */
export function every(layer: Layer, least: number, most: number, run: (now: number) => void): void {
  const next = layer.ctx.currentTime + between(0.4, Math.max(0.4, most));
  layer.timers.push({ least, most, next, run });
}

export function filter(ctx: AudioContext, type: BiquadFilterType, frequency: number, q = 1): BiquadFilterNode {
  const node = ctx.createBiquadFilter();
  node.type = type;
  node.frequency.value = frequency;
  node.Q.value = q;
  return node;
}

function level(ctx: AudioContext, value: number): GainNode {
  const gain = ctx.createGain();
  gain.gain.value = value;
  return gain;
}

/** Noise without end, through a filter. */
export function bed(layer: Layer, type: BiquadFilterType, frequency: number, q: number, volume: number): Bed {
  const { ctx } = layer;
  const source = ctx.createBufferSource();
  source.buffer = layer.noise;
  source.loop = true;
  const node = { filter: filter(ctx, type, frequency, q), gain: level(ctx, volume) };
  source.connect(node.filter).connect(node.gain).connect(layer.gain);
  source.start(0, Math.random() * 2);
  layer.nodes.push(source);
  return node;
}

/** Lets a value swing around where it stands. */
export function sway(layer: Layer, param: AudioParam, rate: number, depth: number): void {
  const { ctx } = layer;
  const swing = ctx.createOscillator();
  swing.frequency.value = rate;
  swing.connect(level(ctx, depth)).connect(param);
  swing.start();
  layer.nodes.push(swing);
}

/** A sine without end. Answers its gain. */
export function hum(
  layer: Layer,
  frequency: number,
  volume: number,
  out: AudioNode = layer.gain,
  detune = 0,
): GainNode {
  const { ctx } = layer;
  const voice = ctx.createOscillator();
  voice.frequency.value = frequency;
  voice.detune.value = detune;
  const gain = level(ctx, volume);
  voice.connect(gain).connect(out);
  voice.start();
  layer.nodes.push(voice);
  return gain;
}

/** Two low voices that beat against each other and breathe. */
export function drone(layer: Layer, frequency: number, volume: number): void {
  const { ctx } = layer;
  const dark = filter(ctx, "lowpass", 240, 0.7);
  const gain = level(ctx, volume);
  for (const [type, factor] of [["sine", 1] as const, ["triangle", 1.012] as const]) {
    const voice = ctx.createOscillator();
    voice.type = type;
    voice.frequency.value = frequency * factor;
    voice.connect(dark);
    voice.start();
    layer.nodes.push(voice);
  }
  dark.connect(gain).connect(layer.gain);
  sway(layer, gain.gain, 0.045, 0.4 * volume);
}

/** What is sent into it sounds at once, and then again and again, darker and softer. */
export function echo(layer: Layer, seconds: number, feedback: number, cutoff: number): AudioNode {
  const { ctx } = layer;
  const input = level(ctx, 1);
  const delay = ctx.createDelay(1);
  delay.delayTime.value = seconds;
  const dark = filter(ctx, "lowpass", cutoff, 0.7);
  const back = level(ctx, feedback);
  input.connect(layer.gain);
  input.connect(delay).connect(dark).connect(layer.gain);
  dark.connect(back).connect(delay);
  layer.nodes.push(input, back);
  return input;
}

export interface Blip extends Partial<Swing> {
  volume?: number;
  /** Hz by which the pitch has moved at the end. */
  slide?: number;
  /** Seconds from now. */
  after?: number;
}

export function blip(layer: Layer, frequency: number, options: Blip, out: AudioNode = layer.gain): void {
  const { volume = 0.05, attack = 0.005, decay = 0.3, slide = 0, after = 0 } = options;
  const { ctx } = layer;
  const start = ctx.currentTime + after;
  const end = start + attack + decay;
  const voice = ctx.createOscillator();
  bend(voice.frequency, frequency, slide, start, end);
  voice.connect(swell(ctx, start, volume, { attack, decay })).connect(out);
  voice.start(start);
  voice.stop(end + 0.05);
}

export interface GustOptions extends Swing {
  q: number;
  volume: number;
}

export function gust(layer: Layer, from: number, to: number, options: GustOptions, out: AudioNode = layer.gain): void {
  const { volume, ...rest } = options;
  sweepNoise(layer.ctx, out, layer.noise, { ...rest, from, to, level: volume, start: layer.ctx.currentTime });
}
