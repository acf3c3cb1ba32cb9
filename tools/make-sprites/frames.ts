/** The frames that the manifest promises of each form: their size, their number, and when a blow lands. */
import type { FormKey } from "../../src/data/creature";
import { spriteForms } from "../../src/sprites/manifest-data";
import { ARMOURED, OWN_MEGA, type OwnForm } from "../../src/sprites/own-forms";
import type { Timing } from "./animation";
import type { AnimName } from "./contract";

export interface Frames extends Timing {
  w: number;
  h: number;
}

const FORMS = spriteForms();
/** Forms with a folder of their own. */
const OWN: Record<FormKey, OwnForm> = { "0150a": ARMOURED, "0257m": OWN_MEGA };

export function framesOf(form: FormKey, name: AnimName): Frames {
  const own = OWN[form];
  if (own) {
    const [frames, , hit = null, w = own.w, h = own.h, ret = null] =
      own.anims[name] ?? own.anims.Faint ?? own.anims.Sleep;
    return { w: w ?? 64, h: h ?? 72, frames, hit, ret };
  }
  const [w, h, durations, hit = null, ret = null] = FORMS[form].anims[name];
  return { w, h, frames: durations.length, hit, ret };
}
