/**
 * Spreads what is painted for the first time over several drawn frames: a slow phone would stand still for all of it. A
 * screen asks between its parts whether the next one may follow. Whoever draws outside the frame loop gets everything.
 */
import { page } from "./page";

/** Milliseconds of a frame for what was never shown before. */
const TIME = 16;

/** By screen: how many of its parts have been shown. */
const known = new Map<string, number>();
let screen = "";
let shown = 0;
/** Parts that this frame has asked for. */
let asked = 0;
/** When this frame began with something new; null before. */
let newFrom: number | null = null;
let isOver = false;
let isPaced = false;

/**
 * `began` is when the frame did, with its steps. False when they took all the time that a new screen has: the former one
 * may stand for another frame.
 */
export function beginFrame(of: string, began: number): boolean {
  const isFirst = of !== screen;
  if (isFirst) {
    known.set(screen, shown);
    screen = of;
    shown = known.get(of) ?? 0;
  }
  asked = 0;
  newFrom = isFirst ? began : null;
  isOver = false;
  isPaced = !isFirst || page.now() - began <= TIME;
  return isPaced;
}

export function endFrame(): void {
  isPaced = false;
}

/** Something new that cannot wait comes next: what can has less time. */
export function beginNew(): void {
  newFrom ??= page.now();
}

/** The screen shows something else than last time: its parts are new again. */
export function beginAnew(): void {
  shown = 0;
  beginNew();
}

/** Whether something new may be painted in this frame. After a no, nothing more is. */
export function hasTime(time = TIME): boolean {
  if (!isPaced) return true;
  newFrom ??= page.now();
  isOver ||= page.now() - newFrom > time;
  return !isOver;
}

/** Whether the screen's next part may follow. */
export function goesOn(time = TIME): boolean {
  asked++;
  if (asked <= shown) return true;
  if (!hasTime(time)) return false;
  if (isPaced) shown = asked;
  return true;
}
