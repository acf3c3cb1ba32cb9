/** Times as digits, the same on every screen. */

export const twoDigits = (value: number): string => String(value).padStart(2, "0");

/** "65:05": minutes go on beyond the hour. */
export const minutesText = (seconds: number): string =>
  `${Math.floor(seconds / 60)}:${twoDigits(Math.floor(seconds) % 60)}`;

/** "14:07" by the device's clock. */
export const timeOfDay = (date: Date): string => `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`;

/** "05/03/2027" by the device's clock; empty for no time. */
export function dayText(time: string | null | undefined): string {
  const date = new Date(time ?? "");
  if (Number.isNaN(date.getTime())) return "";
  return `${twoDigits(date.getDate())}/${twoDigits(date.getMonth() + 1)}/${date.getFullYear()}`;
}
