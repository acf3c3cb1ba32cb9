/** Which unlocks players earn in play, and which the backend alone hands out. */
import { recordOf } from "./procedures";

const GRANTED = /^(mirl|shiny|mega|avatar|skin|frame|title|trail|credits|amuleto|plateado):/;
const LONGEST_KEY = 40;

/** From pulls, shops, records and rewards: nobody can claim them. */
export const isGranted = (key: string): boolean => GRANTED.test(key);

/** Those of the sent keys that a player's word is enough for. */
export function freeUnlocks(sent: unknown): Record<string, true> {
  const keys = Object.keys(recordOf(sent)).filter((key) => key.length <= LONGEST_KEY && !isGranted(key));
  return Object.fromEntries(keys.map((key) => [key, true]));
}
