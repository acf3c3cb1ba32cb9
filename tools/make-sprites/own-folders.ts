/** The forms whose files lie in a folder of their own: costumes, the boss in armour, and one mega form. */
import type { FormKey } from "../../src/data/creature";
import { ARMOURED, OWN_MEGA, type OwnForm } from "../../src/sprites/own-forms";
import { RAVEN, SEASONAL } from "../../src/sprites/skin-data";

export const OWN_FORMS: Record<FormKey, OwnForm> = {
  "0150a": ARMOURED,
  "0257m": OWN_MEGA,
  ...Object.fromEntries([RAVEN, ...Object.values(SEASONAL)].map((skin) => [skin.key, skin])),
};

export const folderOf = (form: FormKey): string => OWN_FORMS[form].dir.split("/").pop() ?? form;
