/** Single notes of every instrument but the singing ones. The same note is made once a piece, then kept. */
import type { Sound } from "../dsp/numbers";
import { beatDrum, type DrumName } from "./drums";
import { type HeldName, hold, isHeld } from "./held";
import { type StruckName, strike, strikeElectricPiano } from "./struck";

export type NoteInstrument = StruckName | HeldName | "piano";

const DRUM_TAKES = 4;
const HELD_TAKES = 3;

export class NoteShelf {
  private readonly kept = new Map<string, Sound>();

  /** `turn` counts the notes, so that neighbours get other takes. */
  note(name: NoteInstrument, midi: number, seconds: number, force: number, turn: number): Sound {
    // Nearly the same is the same: a piece would else need thousands of notes.
    const loud = Math.round(force * 12) / 12;
    const held = Math.ceil(seconds * 40) / 40;
    const take = isHeld(name) ? turn % HELD_TAKES : 0;
    return this.keep([name, midi, held, loud, take].join(" "), () => {
      if (name === "piano") return strikeElectricPiano(midi, held, loud);
      return isHeld(name) ? hold(name, midi, held, loud, take) : strike(name, midi, held, loud);
    });
  }

  drum(name: DrumName, turn: number): Sound {
    const take = turn % DRUM_TAKES;
    return this.keep(`${name} ${take}`, () => beatDrum(name, take));
  }

  private keep(key: string, make: () => Sound): Sound {
    let sound = this.kept.get(key);
    if (!sound) {
      sound = make();
      this.kept.set(key, sound);
    }
    return sound;
  }
}
