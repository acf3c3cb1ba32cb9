/** Which unlocks players earn in play, and which the backend alone hands out. */
import type { Profile } from "../account/profile";
import { fieldsOf } from "../core/reading";
import type { FormKey } from "../data/creature";
import { G } from "../namespace";

const GRANTED = /^(mirl|shiny|mega|avatar|skin|frame|title|trail|credits|amuleto|plateado):/;
const LONGEST_KEY = 40;
const LONGEST_FORM = 24;

/** From pulls, shops, records and rewards: nobody can claim them. */
export const isGranted = (key: string): boolean => GRANTED.test(key);

/** Those of the sent keys that a player's word is enough for. */
export function freeUnlocks(sent: unknown): Record<string, true> {
  if (Array.isArray(sent)) return {}; // its keys would be numbers
  const keys = Object.keys(fieldsOf(sent)).filter((key) => key.length <= LONGEST_KEY && !isGranted(key));
  return Object.fromEntries(keys.map((key) => [key, true]));
}

/** The unlock behind a picture that the markets sell: a costume's, or one of the crew's. Every other picture is free. */
function pictureKey(form: FormKey): string | null {
  const costume = G.Skins.skinOf(form);
  if (costume) return `skin:${costume}`;
  return form.endsWith("bd") ? `avatar:${form}` : null;
}

export function mayShow({ unlocks }: Pick<Profile, "unlocks">, form: FormKey): boolean {
  const key = pictureKey(form);
  return form.length <= LONGEST_FORM && (key === null || unlocks[key] === true);
}
