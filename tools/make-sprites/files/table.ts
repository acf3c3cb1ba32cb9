/** Which forms there are to draw, and in which frames: all from the creature table. */
import { EMBLEMS, HEADLINERS, MEGA_EMBLEM } from "../../../src/data/creatures/region-stars";
import { spriteForms } from "../../../src/sprites/manifest-data";
import { animDefs, type OwnForm } from "../../../src/sprites/own-forms";
import { type AnimRow, SYNTH_SHINY } from "../../../src/sprites/rows";
import { folderOf, OWN_FORMS } from "../own-folders";
import type { AnimRows, SpriteTable } from "./maker";

/**
 * These rows end after the durations. Their sixth place is therefore undefined, and the maker
 * gives each of these animations a sheet of its own instead of pointing to another's.
 */
function rowsOf(form: OwnForm): AnimRows {
  const defs = Object.entries(animDefs(form));
  return Object.fromEntries(defs.map(([name, { w, h, durations }]): [string, AnimRow] => [name, [w, h, durations]]));
}

export function spriteTable(): SpriteTable {
  const forms = Object.entries(spriteForms());
  const own = Object.fromEntries(Object.entries(OWN_FORMS).map(([form, def]) => [form, rowsOf(def)]));
  // The ending "m" picks the forms, from the manifest and from those with their own folders alike;
  // `formsOf` in the maker tells megas by the same letter.
  const megas = [...forms.map(([form]) => form), ...Object.keys(own)].filter((form) => form.endsWith("m"));
  // A form may be named by several of the lists behind `covers`; the set keeps its first place, so
  // that the atlas crops it once.
  return {
    manifest: Object.fromEntries(forms.map(([form, { row }]) => [form, row])),
    anims: Object.fromEntries(forms.map(([form, { anims }]) => [form, anims])),
    own,
    folders: Object.fromEntries(Object.keys(own).map((form) => [form, folderOf(form)])),
    covers: [...new Set([...EMBLEMS, ...HEADLINERS.flat(), MEGA_EMBLEM, ...Object.keys(own)])],
    recoloured: [...megas, ...Object.keys(SYNTH_SHINY).sort()],
  };
}
