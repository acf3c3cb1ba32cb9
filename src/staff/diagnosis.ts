/** Some seconds after the panel opens, a look whether the browser really shows it. */
import { G } from "../namespace";

/**
 * In pixels, for width and height alike; a side of exactly 50 still counts as not shown.
 */
const LEAST = 50;

interface Facts {
  failure: string;
  tab: string;
  /** Loaded accounts; moderators load none. */
  n: number;
}

/**
 * Silent when all is well; otherwise it leaves one warning in the console and changes nothing on
 * the page.
 */
export function diagnose(overlay: HTMLElement, facts: Facts): void {
  const app = overlay.querySelector(".apx-app");
  // Without the app the overlay's own box is measured, so the record still has a rectangle to tell
  // of, though `shown` stays false.
  const { left, top, right, bottom, width, height } = (app ?? overlay).getBoundingClientRect();
  // Any overlap with the window is enough; the panel need not fit into it.
  const isInside = right > 0 && bottom > 0 && left < innerWidth && top < innerHeight;
  const shown = app !== null && width > LEAST && height > LEAST && isInside;
  const styled = app !== null && getComputedStyle(app).display === "grid";
  // No accounts is a bad sign only for those who load them, so moderators pass with `n` at 0.
  if (shown && styled && !facts.failure && (facts.n || G.Account.isMod())) return;

  const { position, zIndex, display } = getComputedStyle(overlay);
  const record = {
    shown,
    styled,
    pos: position,
    z: zIndex,
    disp: display,
    rect: [left, top, width, height].map(Math.round),
    win: [innerWidth, innerHeight],
    loading: !facts.failure && !facts.n,
    err: facts.failure,
    n: facts.n,
    tab: facts.tab,
  };
  console.warn(`admin-diag: ${JSON.stringify(record)}`);
}
