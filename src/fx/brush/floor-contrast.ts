/** Which colours drown on the floor that is being played on: those of its own hue. They are then drawn paler. */

import { rgb } from "../../core/colours";
import { G } from "../../namespace";

/** In degrees. */
const SAME_HUE = 42;
/** Greys, of either, have no hue to speak of. */
const LEAST_CHROMA = 24;

function hueOf(color: string): number | null {
  const [r, g, b] = rgb(color);
  const most = Math.max(r, g, b);
  const chroma = most - Math.min(r, g, b);
  if (chroma < LEAST_CHROMA) return null;
  const sector = most === r ? (g - b) / chroma : most === g ? 2 + (b - r) / chroma : 4 + (r - g) / chroma;
  return (60 * sector + 360) % 360;
}

function isLike(color: string, floor: string): boolean {
  const [one, other] = [hueOf(color), hueOf(floor)];
  if (one === null || other === null) return false;
  const apart = Math.abs(one - other);
  return Math.min(apart, 360 - apart) < SAME_HUE;
}

/** What was asked before about the floor. */
const known = { floor: "", colors: new Map<string, boolean>() };

export function drowns(color: string): boolean {
  const floor = G.game?.room?.look.pal.floor;
  if (!floor) return false;
  if (known.floor !== floor) {
    known.floor = floor;
    known.colors.clear();
  }
  let like = known.colors.get(color);
  if (like === undefined) known.colors.set(color, (like = isLike(color, floor)));
  return like;
}
