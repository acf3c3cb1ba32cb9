/** How long the maintenance still takes, in words for the page's clock. */
import { timeOfDay, twoDigits } from "../core/clock-texts";
import type { ServerStatus } from "./records";

export interface Countdown {
  big: string;
  sub: string;
  /** How much of it is over, 0 to 1; null when nobody can tell. */
  share: number | null;
}

/** Something shows from the first second on. */
const LEAST_SHARE = 0.02;

/** `now` is the server's time; an overdue end is near. */
export function countdown({ ends_at, since }: Pick<ServerStatus, "ends_at" | "since">, now: number): Countdown {
  const end = Date.parse(ends_at ?? "");
  if (Number.isNaN(end)) return { big: "EN BREVE", sub: "Lo antes posible", share: null };
  const left = Math.round((end - now) / 1000);
  if (left <= 0) return { big: "YA CASI", sub: "Un momento más...", share: 1 };

  const begun = Date.parse(since ?? "");
  const share = begun < end ? Math.min(1, Math.max(LEAST_SHARE, (now - begun) / (end - begun))) : null;
  const hours = Math.floor(left / 3600);
  const minutes = Math.floor(left / 60) % 60;
  const big = hours ? `${hours}:${twoDigits(minutes)}:${twoDigits(left % 60)}` : `${minutes}:${twoDigits(left % 60)}`;
  const local = new Date(end);
  return { big, sub: `Hacia las ${timeOfDay(local)}`, share };
}
