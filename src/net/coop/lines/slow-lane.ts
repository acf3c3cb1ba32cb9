/** A slow network for developing: what is sent through a lane arrives late and in order. */
import { page } from "../../../core/page";

export type Lane = (run: () => void) => void;

/** Timers may fire this much early. */
const EARLY = 0.5;

/** Milliseconds: `delay` for everything, and up to `jitter` more. */
export function slowLane(delay: number, jitter: number): Lane {
  const waiting: { at: number; run: () => void }[] = [];
  let last = 0;
  let armed = false;

  function arm(): void {
    if (armed || !waiting.length) return;
    armed = true;
    page.after(waiting[0].at - page.now(), arrive);
  }

  function arrive(): void {
    armed = false;
    while (waiting.length && waiting[0].at <= page.now() + EARLY) {
      try {
        waiting.shift()?.run();
      } catch (error) {
        console.warn("[relay]", error);
      }
    }
    arm();
  }

  return (run) => {
    last = Math.max(last, page.now() + delay + Math.random() * jitter);
    waiting.push({ at: last, run });
    arm();
  };
}
