/** The frames that the manifest promises of each form: their size, their number, and when a blow lands. */
import type { FormKey } from "../../src/data/creature";
import { spriteForms } from "../../src/sprites/manifest-data";
import type { Timing } from "./animation";
import type { AnimName } from "./contract";
import { OWN_FORMS } from "./own-folders";

export interface Frames extends Timing {
  w: number;
  h: number;
}

const FORMS = spriteForms();

export function framesOf(form: FormKey, name: AnimName): Frames {
  const own = OWN_FORMS[form];
  if (own) {
    const [frames, , hit = null, w = own.w, h = own.h, ret = null] =
      own.anims[name] ?? own.anims.Faint ?? own.anims.Sleep;
    return { w: w ?? 64, h: h ?? 72, frames, hit, ret };
  }
  const { anims } = FORMS[form];
  const [w, h, durations, hit = null, ret = null] = anims[name === "Run" ? "Walk" : name];
  return { w, h, frames: durations.length, hit, ret };
}
