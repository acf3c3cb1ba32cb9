/** Turns a written song into the notes of every part, with what players add of their own. Makes no sound. */
import { stream } from "../../../src/core/random";
import type { DrumName } from "../band/drums";
import { gainOf } from "../dsp/numbers";
import { GROOVES } from "./grooves";
import { BassHand, type Chord, layOut, readChord } from "./harmony";
import {
  type BassPart,
  barsOf,
  type ChordsPart,
  KEYS,
  noteFrom,
  type PartName,
  pitchClass,
  readNote,
  SCALES,
  type Section,
  type Song,
  type TunePart,
  tonicOf,
} from "./song";

/** Times are in beats. */
export interface Note {
  part: PartName;
  at: number;
  length: number;
  midi: number;
  /** 0 to 1. */
  force: number;
  slide: boolean;
  /** Its place in a strummed chord. */
  strum: number;
}

export interface DrumBeat {
  drum: DrumName;
  at: number;
  force: number;
}

export interface ChordSpan extends Chord {
  at: number;
  length: number;
}

export interface Score {
  notes: Note[];
  drums: DrumBeat[];
  chords: ChordSpan[];
  beats: number;
}

interface Bar {
  /** Its place in its section. */
  index: number;
  /** The same wherever the same tune is told. */
  tune: string;
  harmony: string[];
  /** A factor for all forces. */
  loud: number;
  groove: string | undefined;
  parts: Partial<Record<PartName, string[]>>;
}

const TUNES = new Set<PartName>(["lead", "second", "horn", "counter", "bells"]);
export const isTune = (part: PartName): boolean => TUNES.has(part);

/** Times closer than this are the same. */
const NEAR = 1e-6;

/**
 * What a section writes itself wins over what it takes from the section it is like, and that one
 * may in turn be like another. A section with only `like` and `lead` keeps the other's harmony
 * under a new tune. The chain must end: a circle would recurse without end.
 */
function sectionOf(song: Song, name: string): Section {
  const section = song.sections[name];
  return section.like ? { ...sectionOf(song, section.like), ...section } : section;
}

const partsOf = (song: Song): PartName[] =>
  (Object.keys(song.band) as (PartName | "drums")[]).filter((part) => part !== "drums");

function barsOfSection(song: Song, name: string): Bar[] {
  const section = sectionOf(song, name);
  const named = section.with?.split(" ") ?? [];
  const harmony = barsOf(section.harmony ?? "");
  const lines = partsOf(song).flatMap((part): [PartName, string[][]][] => {
    // A line written in the section comes first. The pattern from the band is used only if `with`
    // names the part; otherwise the part rests here.
    const text = section[part] ?? (named.includes(part) ? song.band[part]?.pattern : null);
    if (!text) return [];
    const bars = barsOf(text);
    // A section's own line must fit a whole number of times: 4 bars repeat twice under 8 bars of
    // harmony, 3 bars throw. Patterns from the band are not tested and may be cut off by the
    // section's end.
    if (section[part] && harmony.length % bars.length) {
      throw new Error(`${song.name}, ${name}, ${part}: ${bars.length} bars in a section of ${harmony.length}`);
    }
    return [[part, bars]];
  });
  const grooves = groovesOf(section.drums ?? (named.includes("drums") ? song.band.drums?.pattern : ""));
  // The last groove is kept for the last bar, usually as a fill. Four grooves a, a, a, b over
  // eight bars give seven times a and then b. A list as long as the harmony is played as written,
  // a single groove fills all bars, and an empty list leaves every bar without drums.
  const turning = grooves.length > 1 && grooves.length < harmony.length ? grooves.slice(0, -1) : grooves;
  return harmony.map((chords, index) => ({
    index,
    tune: section.lead ?? section.second ?? section.horn ?? name,
    harmony: chords,
    loud: gainOf((section.loud ?? 0) / 1.2),
    groove: index === harmony.length - 1 ? grooves[grooves.length - 1] : turning[index % turning.length],
    parts: Object.fromEntries(lines.map(([part, bars]) => [part, bars[index % bars.length]])),
  }));
}

function groovesOf(text = ""): string[] {
  return text.split(/\s+/).flatMap((word) => {
    // `name*3` stands for three bars of that groove, a bare name for one.
    const [groove, times = "1"] = word.split("*");
    return groove ? Array<string>(Number(times)).fill(groove) : [];
  });
}

function chordsOf(song: Song, bars: Bar[], beats: number): ChordSpan[] {
  const chords: ChordSpan[] = [];
  bars.forEach((bar, number) => {
    // The chords of a bar share it evenly: two in a bar of 4 beats last 2 each.
    const length = beats / bar.harmony.length;
    bar.harmony.forEach((name, i) => {
      // A dash lengthens the chord before it, also across a bar line, so a piece must begin with a
      // chord.
      if (name === "-") chords[chords.length - 1].length += length;
      else chords.push({ at: number * beats + i * length, length, ...readChord(name, song.key) });
    });
  });
  return chords;
}

/** Whether the note would rub against a tune that sounds at the same time: a semitone, or an octave and a semitone. */
function rubs(midi: number, at: number, end: number, tunes: readonly Note[]): boolean {
  return tunes.some((tune) => {
    // The margin of 0.01 beats keeps notes that merely touch from counting as sounding together.
    const together = tune.at < end - 0.01 && tune.at + tune.length > at + 0.01;
    const apart = Math.abs(tune.midi - midi);
    return together && tune.length >= 0.5 && (apart === 1 || apart === 13);
  });
}

interface Place {
  at: number;
  end: number;
  chord: ChordSpan;
  next: ChordSpan;
}

type PlayedNote = Pick<Note, "midi" | "force"> & Partial<Pick<Note, "slide" | "strum">>;
/** What a player makes of one written sign. */
type Reader = (sign: string, place: Place) => PlayedNote[];

function tuneReader(song: Song, part: TunePart): Reader {
  const tonic = tonicOf(song) + 12 * (part.octave ?? 0);
  return (sign) => [readNote(sign, song.mode, tonic)];
}

function bassReader(part: BassPart): Reader {
  const hand = new BassHand(part);
  return (sign, { chord, next }) => [hand.play(sign, chord, next)];
}

/** Leaves out what would rub against a tune; a broken chord takes root or fifth instead. */
function chordsReader(part: ChordsPart, tunes: readonly Note[]): Reader {
  // The last position is kept and handed to `layOut`, so the hand can move on from where it lies.
  // Chords are compared by identity: signs within one span share a position, while the same chord
  // written anew is laid out again.
  let position: number[] | null = null;
  let laidOut: ChordSpan | null = null;
  return (sign, { at, end, chord }) => {
    if (!position || chord !== laidOut) {
      position = layOut(chord, position, part);
      laidOut = chord;
    }
    const hand = position;
    const force = sign === "X" ? 0.9 : 0.66;
    const clean = (midi: number): boolean => !rubs(midi, at, end, tunes);
    if (/x/i.test(sign)) return hand.filter(clean).map((midi, strum) => ({ midi, force, strum }));
    // Digits count the notes of the hand from 0 and go on an octave higher: with three notes, 4 is
    // the second note plus 12 semitones.
    const wanted = [...sign].map(
      (digit) => hand[Number(digit) % hand.length] + 12 * Math.floor(Number(digit) / hand.length),
    );
    // The root is tried before the fifth, near the note that it replaces. If both rub as well, the
    // result is undefined and the digit stays silent.
    const instead = (midi: number): number | undefined =>
      [chord.root, chord.root + 7].map((note) => noteFrom(midi - 6, note)).find(clean);
    return wanted
      .map((midi) => (clean(midi) ? midi : instead(midi)))
      .filter((midi) => midi !== undefined)
      .map((midi, strum) => ({ midi, force, strum }));
  };
}

/** Beats carry, what lies between them gives way. */
function stress(at: number, beats: number): number {
  // The first beat of a bar gains most: a chord of force 0.66 becomes 0.71 there, 0.68 on another
  // beat and 0.63 between beats, before the bar's own factor.
  if (at % beats === 0) return 0.05;
  return at % 1 === 0 ? 0.02 : -0.03;
}

function playPart(part: PartName, read: Reader, bars: Bar[], chords: ChordSpan[], beats: number): Note[] {
  const notes: Note[] = [];
  let sounding: Note[] = [];
  bars.forEach((bar, number) => {
    // A bar without a line for this part counts as one rest, which also ends whatever was held.
    const signs = bar.parts[part] ?? ["."];
    const step = beats / signs.length;
    signs.forEach((sign, i) => {
      if (sign === "-") {
        // These are the same objects that already lie in `notes`, so lengthening them here is
        // enough. `sounding` outlives the bar, so a dash at the start of a bar holds the last note
        // over the line; after a rest it is empty and a dash does nothing.
        for (const note of sounding) note.length += step;
        return;
      }
      sounding = [];
      if (sign === ".") return;
      const at = number * beats + i * step;
      // Starts are sums of fractions of a bar, so a note may fall a hair before the chord that it
      // belongs to; NEAR catches that.
      const index = chords.findLastIndex((chord) => chord.at <= at + NEAR);
      // Counts the dashes that follow, to know the note's end before it is read: two dashes and
      // then another sign give three steps. With nothing but dashes left, the note lasts to the
      // end of the bar; a hold beyond the bar line is not foreseen.
      const held = signs.slice(i + 1).findIndex((later) => later !== "-");
      const end = at + step * (held < 0 ? signs.length - i : held + 1);
      // After the last chord comes the first again, as in a loop.
      const place = { at, end, chord: chords[index], next: chords[(index + 1) % chords.length] };
      sounding = read(sign, place).map(({ midi, force, slide = false, strum = 0 }) => {
        const loud = Math.min(1, (force + stress(at, beats)) * bar.loud);
        return { part, at, length: step, midi, force: loud, slide, strum };
      });
      notes.push(...sounding);
    });
  });
  return notes;
}

/**
 * When a tune comes back it is told a little differently: some thirds are filled with the note between. Its first two bars
 * stay as they are, so that one knows it again.
 */
function ornament(song: Song, notes: Note[], bars: Bar[], chords: ChordSpan[], beats: number): Note[] {
  const rng = stream("ornament", song.name, notes[0]?.part ?? "");
  const scale = SCALES[song.mode].map((step) => pitchClass(step + KEYS[song.key]));
  const told = new Map<string, number>();
  // A telling is counted at its section's first bar, so the bars must be visited in order. Tunes
  // are matched by their written text, which lets sections of different names share one.
  const repeated = bars.map(({ index, tune }) => {
    if (index === 0) told.set(tune, (told.get(tune) ?? 0) + 1);
    return index > 1 && (told.get(tune) ?? 0) > 1;
  });
  const length = song.bpm > 130 ? 0.5 : 0.25;
  const added: Note[] = [];
  notes.forEach((note, i) => {
    const next = notes[i + 1];
    // The chance is drawn last, only for notes that have a successor and lie in a retold bar.
    // Another order of these tests would use up other draws and change which thirds are filled.
    if (!next || !repeated[Math.floor(note.at / beats + NEAR)] || !rng.chance(0.45)) return;
    const step = next.midi - note.midi;
    const tied = next.at - note.at - note.length <= 0.01;
    // Only a third, 3 or 4 semitones up or down, is filled, and only if the notes join without a
    // gap and the first keeps at least half its length.
    if (!tied || Math.abs(step) < 3 || Math.abs(step) > 4 || note.length < 2 * length) return;
    const end = note.at + note.length;
    // The chord at the note's end decides, since the added note sounds there.
    const { classes } = chords.findLast((chord) => chord.at <= end - 0.01 + NEAR) ?? chords[0];
    const between = Array.from({ length: Math.abs(step) - 1 }, (_, k) => note.midi + (k + 1) * Math.sign(step));
    const rubbing = (midi: number) => classes.includes(pitchClass(midi - 1)) || classes.includes(pitchClass(midi + 1));
    // Notes of the chord come first, then notes of the scale without a chord note a semitone away.
    // From 60 to 64 over the classes 0, 4 and 7 the candidates are 61, 62 and 63; none is in the
    // chord, and in a major scale on class 0 the choice is 62.
    const midi =
      between.find((candidate) => classes.includes(pitchClass(candidate))) ??
      between.find((candidate) => scale.includes(pitchClass(candidate)) && !rubbing(candidate));
    if (midi === undefined) return;
    // Shortened before it is copied, so that its new end is where the added note starts: a note of
    // 1 beat keeps 0.75 and the added one takes the last 0.25.
    note.length -= length;
    added.push({ ...note, at: note.at + note.length, length, midi, force: note.force * 0.85, slide: false });
  });
  return [...notes, ...added].sort((a, b) => a.at - b.at);
}

const LEADS_ON = /fill|roll|toms/;
const LOUD_STEPS: Record<string, number> = { x: 0.8, X: 1 };

function playDrums(song: Song, bars: Bar[], beats: number): DrumBeat[] {
  const played: DrumBeat[] = [];
  bars.forEach((bar, number) => {
    if (!bar.groove) return;
    const groove = song.grooves?.[bar.groove] ?? GROOVES[bar.groove];
    if (!groove) throw new Error(`${song.name}: no groove ${bar.groove}`);
    const start = number * beats;
    // A fill leads to a crash, also from the last bar to the first.
    const before = bars[(number || bars.length) - 1].groove ?? "";
    // For the first bar, `before` is the last one. A groove with a crash of its own gets no second
    // one, and a piece with an ending gets none of these at all.
    if (!groove.crash && song.ending === undefined && LEADS_ON.test(before)) {
      played.push({ drum: song.band.drums?.soft ? "ride" : "crash", at: start, force: 0.62 * bar.loud });
    }
    for (const [drum, line] of Object.entries(groove)) {
      const steps = line.replaceAll(" ", "");
      [...steps].forEach((sign, i) => {
        if (sign === ".") return;
        // A digit gives tenths: 7 is a force of 0.7, just below x with 0.8.
        const force = (LOUD_STEPS[sign] ?? Number(sign) / 10) * bar.loud;
        played.push({ drum: drum as DrumName, at: start + (i * beats) / steps.length, force }); // the groove's own keys
      });
    }
  });
  return played;
}

export function arrange(song: Song): Score {
  const beats = song.beats ?? 4;
  // A section named twice in the form is laid out twice, each time with its bars counted from 0,
  // which is how `ornament` notices a return.
  const bars = song.form.flatMap((name) => barsOfSection(song, name));
  const chords = chordsOf(song, bars, beats);
  const { band } = song;
  const parts = partsOf(song);

  // Tunes first: whoever accompanies them listens.
  const tunes = parts.filter(isTune).flatMap((part) => {
    // Each tune is ornamented on its own, because `ornament` takes the next note in the list for
    // the next one in the melody.
    const notes = playPart(part, tuneReader(song, band[part] as TunePart), bars, chords, beats);
    return ornament(song, notes, bars, chords, beats);
  });
  const others = parts
    .filter((part) => !isTune(part))
    .flatMap((part) => {
      const read = part === "bass" ? bassReader(band[part] as BassPart) : chordsReader(band[part] as ChordsPart, tunes);
      return playPart(part, read, bars, chords, beats);
    });
  return { notes: [...tunes, ...others], drums: playDrums(song, bars, beats), chords, beats: bars.length * beats };
}
