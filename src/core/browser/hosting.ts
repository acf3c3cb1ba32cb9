/**
 * Keeps a shared run going while the host's page is hidden. Browsers draw no frames there and slow the page's own
 * timers down, but leave a worker's alone: so a worker keeps the time, and the steps still run here.
 */
import { G } from "../../namespace";
import { page } from "../page";

/** The frame loop's clock, which only one of the two may move at a time. */
export interface StepClock {
  /** Runs the steps that are due, of at most `cap` milliseconds. */
  advance(now: number, cap: number): void;
  /** Forgets the time that has passed until now. */
  restart(): void;
}

declare module "../../namespace" {
  interface Namespace {
    /** Whether the page steps though nobody sees it. */
    bgHost: { readonly on: boolean };
  }
}

const LOCK = "gloomwell-host";
const TICK_CAP = 400;
const TICKER = `let timer = 0;
onmessage = ({ data }) => {
  clearInterval(timer);
  timer = data === 1 ? setInterval(() => postMessage(0), 1000 / 60) : 0;
};`;

const isNeeded = (): boolean => page.hidden() && G.Coop.isHost && G.Coop.inRun;

export function hostWhileHidden(clock: StepClock): void {
  let on = false;
  let ticker: Worker | null | undefined;
  let lockAsked = false;
  let releaseLock: (() => void) | null = null;

  /** Null for good where the page may start no worker. */
  function makeTicker(): Worker | null {
    try {
      const made = new Worker(URL.createObjectURL(new Blob([TICKER], { type: "text/javascript" })));
      made.onmessage = () => {
        if (isNeeded()) clock.advance(page.now(), TICK_CAP);
        else stop();
      };
      return made;
    } catch {
      return null;
    }
  }

  /** Browsers put pages to sleep that have long been hidden, but none that holds a lock. */
  async function holdLock(): Promise<void> {
    if (lockAsked || !navigator.locks) return;
    lockAsked = true;
    try {
      await navigator.locks.request(LOCK, () => {
        if (on) return new Promise<void>((resolve) => (releaseLock = resolve));
      });
    } catch {
      return;
    }
    lockAsked = false;
    if (on) void holdLock(); // hidden again before the last lock was gone
  }

  function start(): void {
    if (on) return;
    if (ticker === undefined) ticker = makeTicker();
    if (!ticker) return;
    on = true;
    clock.restart();
    ticker.postMessage(1);
    void holdLock();
  }

  function stop(): void {
    if (!on) return;
    on = false;
    ticker?.postMessage(0);
    releaseLock?.();
    releaseLock = null;
    clock.restart();
  }

  G.bgHost = {
    get on() {
      return on;
    },
  };
  document.addEventListener("visibilitychange", () => (isNeeded() ? start() : stop()));
}
