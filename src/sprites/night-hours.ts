/** When the crew's night market is open: from nine in the evening to seven in the morning, as clocks in Madrid have it. */
import { DAY, HOUR, MINUTE } from "../core/clock";
import { page } from "../core/page";

const OPENS = 21 * HOUR;
const CLOSES = 7 * HOUR;

/** Null where the browser knows no time zones: the device's own clock has to do there. */
function madridClock(): Intl.DateTimeFormat | null {
  try {
    return new Intl.DateTimeFormat("en", {
      timeZone: "Europe/Madrid",
      hourCycle: "h23",
      year: "numeric",
      month: "numeric",
      day: "numeric",
      hour: "numeric",
      minute: "numeric",
      second: "numeric",
    });
  } catch {
    return null;
  }
}

const MADRID = madridClock();

/** What clocks in Madrid show, counted like a time in UTC. */
function wallTime(time: number): number {
  if (!MADRID) return time - MINUTE * new Date(time).getTimezoneOffset();
  const parts = Object.fromEntries(MADRID.formatToParts(time).map(({ type, value }) => [type, Number(value)]));
  const { year, month, day, hour, minute, second } = parts;
  return Date.UTC(year, month - 1, day, hour, minute, second) + (time % 1000);
}

/** `msLeft`: until it closes while it is open, else until it opens. */
export function nightHours(date = new Date(page.time())): { open: boolean; msLeft: number } {
  const time = date.getTime();
  const wall = wallTime(time);
  const hour = wall % DAY;
  const open = hour >= OPENS || hour < CLOSES;
  const change = wall - hour + (hour >= OPENS ? DAY + CLOSES : open ? CLOSES : OPENS);
  const guess = change - wall;
  const off = wallTime(time + guess) - change; // when summer time begins or ends in between
  return { open, msLeft: guess - off };
}
