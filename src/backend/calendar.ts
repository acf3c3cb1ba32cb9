/**
 * The backend's calendar. Missions and the mountain's week follow the date in Madrid, in ISO weeks; the market's gifts and
 * wares follow the date in UTC.
 */
import { DAY } from "../core/clock";
import { page } from "../core/page";

export interface DayKeys {
  /** "d" and the date. */
  dkey: string;
  /** "w", the week's year and its number. */
  wkey: string;
  /** When the next day and the next week begin. */
  dreset: string;
  wreset: string;
}

const MADRID = new Intl.DateTimeFormat("en", {
  timeZone: "Europe/Madrid",
  year: "numeric",
  month: "2-digit",
  day: "2-digit",
});

/** Now, or that moment, as records keep it. */
export const isoTime = (time = page.time()): string => new Date(time).toISOString();

/** The market's day now, or at that moment, as year, month and day. */
export const marketDay = (time?: number): string => isoTime(time).slice(0, 10);

/** Midnight UTC of the date that Madrid has now. */
function madridDate(): number {
  const parts = Object.fromEntries(MADRID.formatToParts(page.time()).map(({ type, value }) => [type, value]));
  return Date.parse(`${parts.year}-${parts.month}-${parts.day}T00:00:00Z`);
}

/** Days since that week's Monday. */
const weekday = (date: number): number => (new Date(date).getUTCDay() + 6) % 7;

/** A week belongs to the year of its Thursday. */
function isoWeek(date: number): string {
  const thursday = date + (3 - weekday(date)) * DAY;
  const year = new Date(thursday).getUTCFullYear();
  const week = Math.floor((thursday - Date.UTC(year, 0, 1)) / DAY / 7) + 1;
  return `${year}-${String(week).padStart(2, "0")}`;
}

export function dayKeys(): DayKeys {
  const today = madridDate();
  return {
    dkey: `d${isoTime(today).slice(0, 10)}`,
    wkey: `w${isoWeek(today)}`,
    dreset: isoTime(today + DAY),
    wreset: isoTime(today + (7 - weekday(today)) * DAY),
  };
}

/** The name of the mountain's week, from which its climb is seeded. */
export const mountainWeek = (): string => `semana-${isoWeek(madridDate())}`;
