/**
 * What the artist hands to the writer of files. Pixels are indexes into the form's palette, 0 is clear; every other
 * colour is opaque. A shiny is the same pixels with another palette.
 */
import type { FormKey } from "../../src/data/creature";

/** Only costumes show how one runs. */
export type AnimName = "Run" | "Walk" | "Idle" | "Attack" | "Shoot" | "Hurt" | "Charge" | "Sleep" | "Faint";
export type PortraitKind = "Normal" | "Pain" | "Angry" | "Happy" | "Determined" | "Surprised";

export interface Raster {
  w: number;
  h: number;
  /** Row by row from the top. */
  pixels: Uint8Array;
}

/** Where a frame's face is, in pixels from the frame's centre. Eyes are null from behind. */
export interface FacePoints {
  chinX: number;
  chinY: number;
  top: number;
  eyeX: number | null;
  eyeY: number | null;
  eyeSep: number | null;
  headHalf: number;
  neckHalf: number | null;
}

export interface FrameArt extends Raster {
  face: FacePoints | null;
}

export interface FormArt {
  /** "#rrggbb" for index 1 and up. */
  palette: string[];
  /** One animation's frames: facing by facing (8, or 1 for all), each from first to last. Drawn when asked for. */
  anim(name: AnimName): FrameArt[][];
  portrait(kind: PortraitKind): Raster;
}

/** `form` is plain ("0001"), shiny ("0001s") or mega ("0006m"). */
export type DrawForm = (form: FormKey) => FormArt;
