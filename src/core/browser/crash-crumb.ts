/**
 * A small record that stays behind when the browser kills the page in the middle of play. The next start finds it, and
 * says in one line of the console what was going on: most of all on phones, where nothing else tells.
 */
import { G } from "../../namespace";
import { page } from "../page";

/** Times are milliseconds of the wall clock. */
interface LiveCrumb {
  /** When the page started, and when this was written. */
  s: number;
  t: number;
  /** The floor, counted from 1. */
  fl: number;
  fp: number | null;
  /** Seconds since the page came back from hidden, and since the last input. */
  rv: number | null;
  ui: number;
  /** Used heap in bytes, device memory in GB, where the browser tells. */
  js: number | null;
  dm: number | null;
  rs: number;
  /** How far the effects were turned down. */
  pf: number;
  m: 0 | 1;
}

const KEY = "gloomwell.live";
const WRITE_EVERY = 5000;
/** A fresher one belongs to a page that is still open. */
const LEAST_AGE = 12_000;
const MB = 1_048_576;

const toNearest = (value: number, grid: number): number => Math.round(value / grid) * grid;
const seconds = (from: number, to: number): number => Math.round((to - from) / 1000);

function frameRate(fps: number | null): string {
  if (fps === null) return "?";
  if (fps < 20) return "<20";
  return fps < 40 ? "20-40" : "40+";
}

function comeBack(rv: number | null): string {
  if (rv === null) return "sin volver de otra app";
  return `volvió hace ${rv < 30 ? "<30" : rv < 120 ? "<120" : ">120"} s`;
}

function idle(ui: number | null): string {
  if (ui === null) return "?";
  return ui < 5 ? "jugando" : `sin tocar nada ${ui < 60 ? "<60" : ">60"} s`;
}

/** Any part may be missing: another version may have written it. */
export function diagnosis(crumb: Partial<LiveCrumb>): string {
  const { s = 0, t = 0, fl, fp = null, rv = null, ui = null, js = null, dm, rs, pf = 0, m } = crumb;
  const memory = js === null ? "?" : toNearest(js / MB, 25);
  return [
    `Sesión anterior cortada en partida (el navegador cerró la pestaña): ${m ? "móvil" : "ordenador"}`,
    `~${toNearest((t - s) / 60_000, 5)} min`,
    `memoria JS ~${memory} MB`,
    `RAM ${dm ?? "?"} GB`,
    `resolución x${rs ?? "?"}`,
    `efectos E${Math.trunc(pf)}`,
    `planta ${fl ?? "?"}`,
    `${frameRate(fp)} FPS`,
    comeBack(rv),
    idle(ui),
  ].join(", ");
}

function reportLast(): void {
  let crumb: Partial<LiveCrumb> | null;
  try {
    crumb = JSON.parse(page.stored(KEY) ?? "null");
  } catch {
    return;
  }
  if (!crumb || page.time() - (crumb.t ?? 0) < LEAST_AGE) return;
  page.store(KEY, null);
  console.warn(diagnosis(crumb));
}

export function setupCrashCrumb(): void {
  if (!page.live) return;
  const startedAt = page.time();
  let backAt: number | null = null;
  let touchedAt = startedAt;

  function write(): void {
    if (page.hidden() || G.game?.state !== "play") {
      page.store(KEY, null);
      return;
    }
    const now = page.time();
    const { memory } = performance as { memory?: { usedJSHeapSize: number } }; // some browsers only, as the next
    const { deviceMemory } = navigator as { deviceMemory?: number };
    const crumb: LiveCrumb = {
      s: startedAt,
      t: now,
      fl: (G.game.floorIndex ?? 0) + 1,
      fp: G.fps(),
      rv: backAt === null ? null : seconds(backAt, now),
      ui: seconds(touchedAt, now),
      js: memory?.usedJSHeapSize ?? null,
      dm: deviceMemory ?? null,
      rs: G.RS,
      pf: G.Perf.level,
      m: G.Mobile.is ? 1 : 0,
    };
    page.store(KEY, JSON.stringify(crumb));
  }

  reportLast();
  page.every(WRITE_EVERY, write);
  document.addEventListener("visibilitychange", () => {
    if (page.hidden()) page.store(KEY, null);
    else backAt = page.time();
  });
  page.listen("pagehide", () => page.store(KEY, null));
  for (const event of ["pointerdown", "keydown", "touchstart", "touchmove"]) {
    page.listen(event, () => (touchedAt = page.time()), { passive: true, capture: true });
  }
}
