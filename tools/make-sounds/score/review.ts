/**
 * Reads written notes as a teacher would: wrong thirds and sevenths, notes that rub against the chord or against another
 * part, wild leaps. Whoever writes music here without hearing it relies on this.
 */
import { arrange, type ChordSpan, isTune, type Note } from "./arrange";
import { pitchClass, type Song } from "./song";

const STEPS = ["root", "b9", "9", "b3", "3", "11", "#11", "5", "b13", "13", "b7", "7"];
/** The same degree, major and minor. */
const TWINS = [
  [3, 4],
  [4, 3],
  [10, 11],
  [11, 10],
];
/** Beats that a strange note may last. */
const PASSING = 0.75;

function placeOf(at: number, beats: number): string {
  return `bar ${Math.floor(at / beats + 1e-6) + 1}, beat ${((at % beats) + 1).toFixed(1)}`;
}

const overlap = (a: { at: number; length: number }, b: { at: number; length: number }): number =>
  Math.min(a.at + a.length, b.at + b.length) - Math.max(a.at, b.at);

/** What is wrong with a note over a chord; nothing if it belongs there, or moves on at once. */
function faultOver(chord: ChordSpan, note: Note, resolves: boolean): string | null {
  const step = pitchClass(note.midi - chord.root);
  const has = (wanted: number): boolean => chord.steps.some((own) => own % 12 === wanted);
  if (has(step)) return null;
  const wrong = TWINS.some(([own, other]) => step === own && has(other));
  const dominant = has(10) && has(4);
  const rubs = has((step + 11) % 12) && !(step === 1 && dominant);
  return wrong || (rubs && !resolves) ? `${STEPS[step]} over ${chord.name}` : null;
}

function faultsInLine(line: Note[], chords: ChordSpan[], beats: number): string[] {
  return line.flatMap((note, i) => {
    const next = line[i + 1];
    const moves = next && next.at - note.at - note.length < 0.01 ? next.midi - note.midi : 0;
    const after = next && chords.findLast((chord) => chord.at <= next.at + 1e-6);
    const resolves = moves !== 0 && Math.abs(moves) <= 2 && Boolean(after?.classes.includes(pitchClass(next.midi)));
    const found = chords
      .filter((chord) => overlap(chord, note) >= PASSING)
      .map((chord) => faultOver(chord, note, resolves))
      .filter((fault) => fault !== null);
    if (Math.abs(moves) > 12) found.push(`leap of ${moves} semitones`);
    return found.map((fault) => `${note.part}, ${placeOf(note.at, beats)}: ${fault}`);
  });
}

/** Two parts a semitone apart. Chords may hold semitones of their own. */
function clashes(notes: Note[], beats: number): string[] {
  const found: string[] = [];
  for (const a of notes) {
    for (const b of notes) {
      const apart = Math.abs(a.midi - b.midi);
      if (a.part >= b.part || (apart !== 1 && apart !== 13)) continue;
      const chordal = [a, b].every(({ part }) => !isTune(part) && part !== "bass");
      const bearable = a.part === "bass" || b.part === "bass" ? 1 : 0.5;
      if (chordal || overlap(a, b) <= bearable) continue;
      found.push(`${a.part} against ${b.part}, ${placeOf(Math.max(a.at, b.at), beats)}: semitone`);
    }
  }
  return found;
}

export function review(song: Song): string[] {
  const beats = song.beats ?? 4;
  const { notes, chords } = arrange(song);
  const tunes = [...new Set(notes.map(({ part }) => part))].filter(isTune);
  const lines = tunes.flatMap((part) =>
    faultsInLine(
      notes.filter((note) => note.part === part),
      chords,
      beats,
    ),
  );
  return [...lines, ...clashes(notes, beats)];
}
