/** Numbers, dates and spans of time as the panel writes them, in Spanish and local time. */
import { DAY, MINUTE } from "../core/clock";
import { timeOfDay, twoDigits } from "../core/clock-texts";
import { page } from "../core/page";

/** A moment: a time of the wire, or milliseconds since the epoch. */
export type Moment = string | number | null | undefined;

const NOTHING = "—";
const SECOND = 1000;
/**
 * In the order of `getDay`, where Sunday is 0.
 */
const DAYS = ["DOMINGO", "LUNES", "MARTES", "MIÉRCOLES", "JUEVES", "VIERNES", "SÁBADO"];

/**
 * Spanish grouping leaves four digits alone: 4321 stays "4321", 12345 becomes "12.345".
 */
const numbers = new Intl.NumberFormat("es-ES");
const datesAndTimes = new Intl.DateTimeFormat("es-ES", { dateStyle: "short", timeStyle: "short" });

/**
 * A missing moment is parsed as an empty text, which gives NaN like any unreadable one; `isTime`
 * then catches both.
 */
export const timeOf = (moment: Moment): number => (typeof moment === "number" ? moment : Date.parse(moment ?? ""));

const dateOf = (moment: Moment): Date => new Date(timeOf(moment));
const isTime = (moment: Moment): boolean => !Number.isNaN(timeOf(moment));

/** "3 avisos", "1 aviso". */
export const count = (n: number, one: string, many = `${one}s`): string => `${num(n)} ${n === 1 ? one : many}`;

/**
 * Only null and undefined become the dash; 0 is a number like others and reads "0".
 */
export const num = (value: number | null | undefined): string => (value == null ? NOTHING : numbers.format(value));

export const fmtDateTime = (moment: Moment): string =>
  isTime(moment) ? datesAndTimes.format(timeOf(moment)) : NOTHING;

export function fmtClock(moment: Moment): string {
  // An unreadable moment makes an invalid date here without throwing; it is not read before
  // `isTime` has agreed.
  const date = dateOf(moment);
  return isTime(moment) ? timeOfDay(date) : NOTHING;
}

export function fmtDayMonth(moment: Moment): string {
  const date = dateOf(moment);
  return isTime(moment) ? `${twoDigits(date.getDate())}/${twoDigits(date.getMonth() + 1)}` : NOTHING;
}

export const fmtDate = (moment: Moment): string =>
  isTime(moment) ? `${fmtDayMonth(moment)}/${dateOf(moment).getFullYear()}` : NOTHING;

/**
 * An unreadable moment has NaN as its day, which finds no name and so gives an empty text.
 */
export const dayName = (moment: Moment): string => DAYS[dateOf(moment).getDay()] ?? "";

/**
 * `setHours` changes the date it is called on and returns the milliseconds; `dateOf` makes a new
 * one each time, so nobody else's date is moved.
 */
const midnight = (moment: Moment): number => dateOf(moment).setHours(0, 0, 0, 0);

/** Midnights between then and now; a day may last 23 hours. */
export const daysAgo = (moment: Moment): number => Math.round((midnight(page.time()) - midnight(moment)) / DAY);

/**
 * Counts calendar days, not spans of 24 hours: at 00:05 something from 23:59 is already "AYER".
 * Older days carry their year only when it is not the current one.
 */
export function dayHeading(moment: Moment): string {
  const day = `${dayName(moment)} ${fmtDayMonth(moment)}`;
  const days = daysAgo(moment);
  if (days === 0) return `HOY · ${day}`;
  if (days === 1) return `AYER · ${day}`;
  const year = dateOf(moment).getFullYear();
  return year === dateOf(page.time()).getFullYear() ? day : `${day}/${year}`;
}

/**
 * A moment still to come gives negative seconds and also reads "ahora". From 30 days on the full
 * date says more than a count of days.
 */
export function ago(moment: Moment): string {
  if (!isTime(moment)) return NOTHING;
  const seconds = Math.round((page.time() - timeOf(moment)) / SECOND);
  if (seconds < 60) return "ahora";
  if (seconds < 3600) return `hace ${Math.floor(seconds / 60)} min`;
  if (seconds < 86_400) return `hace ${Math.floor(seconds / 3600)} h`;
  if (seconds < 30 * 86_400) return `hace ${Math.floor(seconds / 86_400)} d`;
  return fmtDateTime(moment);
}

/**
 * "hace 5 min" becomes "5 min"; "ahora" and full dates have no such beginning and pass unchanged.
 */
export const agoShort = (moment: Moment): string => ago(moment).replace(/^hace /, "");

/**
 * Rounds up and never goes below one minute, so neither 30 seconds left nor a moment already past
 * reads as 0. From 48 hours on it rounds to whole days: 60 hours are 2.5 days and read "3 d".
 */
export function timeLeft(moment: Moment): string {
  const minutes = Math.max(1, Math.ceil((timeOf(moment) - page.time()) / MINUTE));
  const hours = Math.floor(minutes / 60);
  if (hours >= 48) return `${Math.round(hours / 24)} d`;
  return hours ? `${hours} h ${minutes % 60} min` : `${minutes} min`;
}

/**
 * Decimal units, not powers of two: 2,097,152 bytes are "2.1 MB". `toFixed` writes a point, unlike
 * the comma of `num`.
 */
export function fmtBytes(bytes: number): string {
  if (bytes >= 1e9) return `${(bytes / 1e9).toFixed(2)} GB`;
  return `${(bytes / 1e6).toFixed(bytes >= 1e8 ? 0 : 1)} MB`;
}

export function fmtDuration(seconds: number): string {
  if (seconds >= 86_400) return `${Math.floor(seconds / 86_400)} d ${Math.floor((seconds % 86_400) / 3600)} h`;
  if (seconds >= 3600) return `${Math.floor(seconds / 3600)} h ${Math.floor((seconds % 3600) / 60)} min`;
  return `${Math.max(0, Math.round(seconds / 60))} min`;
}

export function dataAge(loadedAt: number): string {
  if (!loadedAt) return "Sin datos aún";
  // A load time slightly ahead of the clock counts as 0 seconds rather than as a negative age.
  const seconds = Math.max(0, Math.round((page.time() - loadedAt) / SECOND));
  return `Datos de hace ${seconds < 60 ? `${seconds} s` : `${Math.floor(seconds / 60)} min`}`;
}
