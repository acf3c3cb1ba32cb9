/** One creature, as a designer writes it: everything that the catalogue, the roster and the art follow from. */
import type { ElementKey } from "../creature";
import type { KitKey } from "./kits";

/** The primary element, then the second if there is one. */
export type Elements = ElementKey | `${ElementKey} ${ElementKey}`;

export const LEGENDARY = 1;
export const MYTHICAL = 2;
/** A first stage placed in front of an older chain. */
export const BABY = 4;

export type CreatureRow = [
  number: string,
  /** Its slug, the id that saves keep, is the name in small letters. */
  name: string,
  elements: Elements,
  /** The number it evolves from, or "". */
  from: string,
  /** Overall strength, 180 to 680. */
  total: number,
  /** Null: known from tales only, nobody has drawn it yet. */
  kit: KitKey | null,
  /** "slot:word" for each slot of `TRAITS` that this creature fills, parted by blanks. */
  traits: string,
  /** Names from `COLOURS`: main, second (belly and face marks), accent, and the limbs if they differ. */
  colours: string,
  flag?: typeof LEGENDARY | typeof MYTHICAL | typeof BABY,
];

/** A mega form: its creature's look with these traits laid over it, in these colours. */
export type MegaRow = [
  number: string,
  /** Only where the creature has two stones: the one whose form is drawn. */
  letter: "" | "X" | "Y",
  traits: string,
  colours: string,
];
