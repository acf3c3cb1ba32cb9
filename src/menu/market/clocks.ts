/** The times that run on the market's page. */
import { twoDigits } from "../../core/clock-texts";
import { msUntil, view } from "./view";

const SECOND = 1000;
const MINUTE = 60 * SECOND;

/** Hours, minutes and seconds: "03:05:09". */
export function untilText(ms: number): string {
  const seconds = Math.ceil(ms / SECOND);
  return [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60].map(twoDigits).join(":");
}

/** As one says it: "1 h 5 m", or "1 m" in the last minute. */
export function waitText(ms: number): string {
  const minutes = Math.max(1, Math.ceil(ms / MINUTE));
  const hours = Math.floor(minutes / 60);
  return hours ? `${hours} h ${minutes % 60} m` : `${minutes} m`;
}

export const untilDay = (): number => msUntil(view.st?.reset);

/** Until the night market closes, or opens. */
export const untilNight = (): number => msUntil(view.night?.open ? view.night.closes_at : view.night?.opens_at);

export function runClocks(page: HTMLElement): void {
  for (const clock of page.querySelectorAll<HTMLElement>("time[data-until]")) {
    const text = untilText(clock.dataset.until === "day" ? untilDay() : untilNight());
    if (clock.textContent !== text) clock.textContent = text;
  }
}
