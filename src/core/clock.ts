/** Spans of time, in milliseconds, and how to wait for one to pass. */
import { page } from "./page";

export const MINUTE = 60_000;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

export const wait = (ms: number): Promise<void> => new Promise((done) => page.after(ms, done));
