/**
 * Spreads what is painted for the first time over several drawn frames: a slow phone would stand still for all of it. A
 * screen hands over its parts in order. Whoever draws outside the frame loop gets everything.
 */
import { page } from "./page";

/** Milliseconds of a frame for what was never shown before. */
const TIME = 16;

/** By screen: how many of its parts have been shown. */
const shown = new Map<string, number>();
let screen = "";

/** How many parts the present frame came to, and when it began with something new. Null outside the frame loop. */
let frame: { parts: number; newFrom: number | null } | null = null;

/**
 * `began` is when the frame did, with its steps. False when they took all the time that a new screen has: the former one
 * may stand for another frame.
 */
export function beginFrame(of: string, began: number): boolean {
  const isFirst = of !== screen;
  screen = of;
  const isLate = isFirst && page.now() - began > TIME;
  frame = isLate ? null : { parts: 0, newFrom: isFirst ? began : null };
  return !isLate;
}

export function endFrame(): void {
  frame = null;
}

/** Something new that cannot wait comes next: what can has less time. */
export function beginNew(): void {
  if (frame) frame.newFrom ??= page.now();
}

/** The screen shows something else than last time: its parts are new again. */
export function beginAnew(): void {
  shown.delete(screen);
  beginNew();
}

/** Whether something new may be painted in this frame. */
export function hasTime(time = TIME): boolean {
  if (!frame) return true;
  frame.newFrom ??= page.now();
  return page.now() - frame.newFrom <= time;
}

function mayFollow(time: number): boolean {
  if (!frame) return true;
  frame.parts++;
  if (frame.parts <= (shown.get(screen) ?? 0)) return true;
  if (!hasTime(time)) return false;
  shown.set(screen, frame.parts);
  return true;
}

/**
 * Paints a screen's parts: those that were there before, and as many new ones as this frame has time for. The others
 * follow in the next frames. Parts may have parts of their own. False while one of these here is missing.
 */
export function unfold(parts: readonly (() => void)[], time = TIME): boolean {
  return unfoldEach(parts, (part) => part(), time);
}

/** The same for parts that are alike, such as the rows of a list. */
export function unfoldEach<Item>(items: readonly Item[], paint: (item: Item, i: number) => void, time = TIME): boolean {
  return items.every((item, i) => {
    const follows = mayFollow(time);
    if (follows) paint(item, i);
    return follows;
  });
}
