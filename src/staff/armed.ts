/** What cannot be undone takes two presses of one button, within three seconds. */
import { page } from "../core/page";
import { redraw } from "./panel";

const FOR = 3000;

let waiting: { what: string; until: number } | null = null;

export const isArmed = (what: string): boolean => waiting?.what === what && page.time() < waiting.until;

/** False at the first press. */
export function armed(what: string): boolean {
  const isSecond = isArmed(what);
  waiting = isSecond ? null : { what, until: page.time() + FOR };
  if (!isSecond) page.after(FOR + 100, redraw);
  return isSecond;
}
