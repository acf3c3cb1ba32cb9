/** Which of the summit trainer's creatures answers the player's element best. */
import type { ElementKey } from "../data/creature";
import { G } from "../namespace";

export interface Counter {
  slot: number;
  elem: ElementKey;
  /** What its element does to the player's, less what it suffers. */
  advantage: number;
}

const SAME = 1e-6;

/** Of those that are free; of equals, the first. */
export function counterTo(against: ElementKey, isFree: (slot: number) => boolean): Counter | null {
  let best: Counter | null = null;
  for (const [slot, key] of G.PLATEADO.TEAM.entries()) {
    if (!isFree(slot)) continue;
    const elem = G.BOSSES[key].elem ?? "normal";
    const advantage = G.Types.mul(elem, against) - G.Types.mul(against, elem);
    if (!best || advantage > best.advantage + SAME) best = { slot, elem, advantage };
  }
  return best;
}
