/** When what happens in a reveal, in steps from its beginning, and who stands where. */
import type { GachaResult } from "../../../account/records";
import type { Pulls } from "../banners";
import { ballGrade, isSpecial, revealScore } from "../results";

export const REVEAL_ONE = { RISE: 40, SEG: 30, OPEN: 130, POP: 26, CARD: 150, STARS: 172, STAR: 8, END: 220 };
export const REVEAL_TEN = { DROP: 24, LAND: 70, SEG: 24, OPEN0: 150, STEP: 16, SUSP: 26, POP: 16, REST: 40 };
/** A new creature is announced so many steps before the end. */
export const NEW_ONE = REVEAL_ONE.END - 14;
/** An orb changes its look three times at most. */
const CHANGES = 3;

export interface GachaSlot {
  /** Place of its result in the draw. */
  i: number;
  x: number;
  /** Baseline. */
  b: number;
  back: boolean;
  /** Steps at which its orb begins to fall, and opens. */
  drop: number;
  open: number;
  /** It waits under a flickering light before it opens. */
  sp: boolean;
  beam: boolean;
}

const BACK = { baseline: 316, xs: [214, 413, 611, 810] };
const FRONT = { baseline: 490, xs: [99, 264, 429, 595, 760, 925] };

/** How many changes have begun. */
const changesBegun = (t: number, first: number, length: number): number =>
  t < first ? 0 : Math.min(CHANGES, Math.floor((t - first) / length) + 1);

/** The steps at which a change begins. */
export const changeSteps = (first: number, length: number): number[] =>
  Array.from({ length: CHANGES }, (_, k) => first + k * length);

export interface OrbChange {
  level: number;
  /** From 0 to 1 through the present change, which may have changed nothing; at rest 0. */
  share: number;
  /** How brightly a new look still flashes. */
  flash: number;
}

const FLASH = 8;

export function orbChange(result: GachaResult, t: number, first: number, length: number): OrbChange {
  const begun = changesBegun(t, first, length);
  const grade = ballGrade(result);
  const since = t - first - (begun - 1) * length;
  const raised = begun > 0 && begun <= grade;
  return {
    level: Math.min(grade, begun),
    share: begun && since < length ? since / length : 0,
    flash: raised ? Math.max(0, 1 - since / FLASH) : 0,
  };
}

function tenSlots(results: GachaResult[]): GachaSlot[] {
  const order = results
    .map((result, i) => ({ i, score: revealScore(result), special: isSpecial(result), fresh: result.new }))
    .sort((a, b) => b.score - a.score || a.i - b.i);
  const behind = Math.min(4, Math.max(0, order.length - FRONT.xs.length)) || Math.min(4, order.length);
  const indent = Math.floor((BACK.xs.length - behind) / 2);
  const slots = order.map(({ i, special, fresh }, place): GachaSlot => {
    const back = place < behind;
    const row = back ? BACK : FRONT;
    const x = row.xs[back ? place + indent : place - behind];
    return { i, x, b: row.baseline, back, drop: 5 * place, sp: special, beam: special || fresh, open: 0 };
  });

  let at = REVEAL_TEN.OPEN0;
  for (const slot of [...slots.slice(behind), ...slots.slice(0, behind).reverse()]) {
    if (slot.sp) at += REVEAL_TEN.SUSP;
    slot.open = at;
    at += REVEAL_TEN.STEP;
  }
  return slots;
}

export interface RevealPlan {
  end: number;
  slots: GachaSlot[];
}

export function layoutReveal(results: GachaResult[], pulls: Pulls): RevealPlan {
  if (pulls === 1) return { end: REVEAL_ONE.END, slots: [] };
  const slots = tenSlots(results);
  const last = Math.max(...slots.map(({ open }) => open));
  return { end: last + REVEAL_TEN.STEP + REVEAL_TEN.REST, slots };
}
