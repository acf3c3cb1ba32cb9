/** Spans of time, in milliseconds, and how to wait for one to pass; and the game's own time, in steps. */
import { page } from "./page";

export const MINUTE = 60_000;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

export const wait = (ms: number): Promise<void> => new Promise((done) => page.after(ms, done));

let steps = 0;
const chores: { every: number; run: () => void }[] = [];

/** For tidying up: a run played on fast would keep ten times as much if real time told what is old. */
export function everySteps(every: number, run: () => void): void {
  chores.push({ every, run });
}

export function passStep(): void {
  steps++;
  for (const { every, run } of chores) if (steps % every === 0) run();
}
