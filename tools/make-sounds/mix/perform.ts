/** Lets one part of a score be played: nobody quite in time, nobody twice as loud as before. */
import { type RNG, stream } from "../../../src/core/random";
import { isBlown, sing } from "../band/blown";
import type { DrumName } from "../band/drums";
import type { NoteShelf } from "../band/notes";
import { around, clamp, gainOf, mixIn } from "../dsp/numbers";
import { chorus, type Stereo } from "../dsp/spaces";
import type { DrumBeat, Note } from "../score/arrange";
import type { BassPart, ChordsPart, TunePart } from "../score/song";

/** How long the whole piece is in samples, and when a beat falls in seconds. */
export interface Stage {
  samples: number;
  secondsAt(beat: number): number;
  notes: NoteShelf;
  /** Names the players' chance. */
  piece: string;
}

/** Where each drum stands and how loud it is beside the kick, measured alone. */
const KIT: Partial<Record<DrumName, { pan?: number; gain?: number }>> = {
  kick: { gain: 1.1 },
  softkick: { gain: 1.05 },
  taiko: { gain: 0.9 },
  snare: { gain: 1.05 },
  brush: { pan: -0.05, gain: 1.05 },
  clap: { gain: 1.15 },
  rim: { pan: -0.15, gain: 0.85 },
  block: { pan: 0.35, gain: 0.5 },
  hat: { pan: 0.25, gain: 1.5 },
  openhat: { pan: 0.25, gain: 0.8 },
  ride: { pan: -0.3, gain: 0.4 },
  crash: { pan: -0.25, gain: 0.55 },
  swell: { gain: 0.9 },
  shaker: { pan: 0.4, gain: 0.32 },
  tamb: { pan: -0.35, gain: 0.7 },
  tomhi: { pan: -0.3 },
  tommid: { pan: 0.05 },
  tomlo: { pan: 0.35 },
  triangle: { pan: 0.45 },
  toll: { pan: -0.4, gain: 0.5 },
};

/** Seconds by which players miss the beat. */
const LATE = 0.0025;
const late = (rng: RNG): number => rng.float(-LATE, LATE);

/** The gains of both sides for a place between them. */
export function sidesOf(pan = 0): [left: number, right: number] {
  const angle = ((pan + 1) * Math.PI) / 4;
  return [Math.cos(angle) * Math.SQRT2, Math.sin(angle) * Math.SQRT2];
}

export function performDrums(beats: readonly DrumBeat[], { samples, secondsAt, notes, piece }: Stage): Stereo {
  const rng = stream("drummer", piece);
  const left = new Float32Array(samples);
  const right = new Float32Array(samples);
  beats.forEach(({ drum, at, force }, turn) => {
    const { pan, gain = 1 } = KIT[drum] ?? {};
    const sound = notes.drum(drum, turn);
    const level = around(rng, force ** 1.5 * gain, 0.06);
    const [l, r] = sidesOf(pan);
    const start = secondsAt(at) + late(rng);
    mixIn(left, sound, start, level * l);
    mixIn(right, sound, start, level * r);
  });
  return [left, right];
}

/** Semitones from the middle of what a part plays to the side of the stage, and how far to the side that is. */
const REACH = 14;
const SIDE = 0.7;

export function performPart(part: TunePart | ChordsPart | BassPart, notes: readonly Note[], stage: Stage): Stereo {
  const rng = stream("player", stage.piece, notes[0].part);
  if (isBlown(part.play)) {
    const line = singLine(part as TunePart, notes, stage, rng); // only tunes name a singing instrument
    return [line, line];
  }
  const { samples, secondsAt } = stage;
  const left = new Float32Array(samples);
  const right = new Float32Array(samples);
  const middle = middleOf(notes);
  const { gate = 0.96, strum = 0, wide = 0 } = part as Partial<ChordsPart>; // a tune has none of these
  const instrument = part.play;
  notes.forEach((note, turn) => {
    const start = secondsAt(note.at);
    const held = Math.max(0.04, (secondsAt(note.at + note.length) - start) * gate);
    const force = Math.min(1, around(rng, note.force, 0.07));
    const played = stage.notes.note(instrument, note.midi, held, force, turn);
    // As one sits at a keyboard: low notes to the left, high ones to the right. A bass stays in the middle.
    const [l, r] = sidesOf(note.part === "bass" ? 0 : clamp((note.midi - middle) / REACH, -1, 1) * SIDE);
    const at = Math.max(0, start + late(rng) + note.strum * strum);
    mixIn(left, played, at, l);
    mixIn(right, played, at, r);
  });
  return wide ? chorus([left, right], wide) : [left, right];
}

const middleOf = (notes: readonly Note[]): number => notes.reduce((sum, { midi }) => sum + midi, 0) / notes.length;

function singLine(part: TunePart, notes: readonly Note[], { samples, secondsAt }: Stage, rng: RNG): Float32Array {
  const middle = middleOf(notes);
  const sung = notes.map(({ at, length, midi, force, slide }) => {
    const start = secondsAt(at);
    // Higher is a little louder, as when one sings.
    const lifted = force * (1 + (midi - middle) * 0.015);
    return {
      at: Math.max(0, start + late(rng)),
      held: Math.max(0.05, secondsAt(at + length) - start - (part.gap ?? 0.012)),
      midi,
      force: Math.min(1, around(rng, lifted, 0.05)),
      slide,
    };
  });
  return sing(part.play as Parameters<typeof sing>[0], sung, samples, rng); // the caller has tested that it sings
}

/** A part is set to a loudness, not to a gain: instruments may change without spoiling the mix. */
const LEAD_LOUDNESS = -18;
export const levelFor = (wanted: number, measured: number): number => gainOf(LEAD_LOUDNESS + wanted - measured);
