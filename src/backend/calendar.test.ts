/*
 * Pins the clock to moments around a day's, a week's and a year's end in Madrid and checks the
 * mission keys, their resets and the mountain's week together.
 */
import { afterEach, expect, test, vi } from "vitest";
import { page } from "../core/page";
import { dayKeys, mountainWeek } from "./calendar";

afterEach(() => vi.restoreAllMocks());

// Madrid is an hour ahead of UTC in winter and two in summer, so its Monday begins at 23:00Z in
// January but at 22:00Z in July.
test.each([
  ["2026-12-31T12:00:00Z", "2026-12-31", "2026-53", "2027-01-01", "2027-01-04"],
  ["2026-12-31T23:30:00Z", "2027-01-01", "2026-53", "2027-01-02", "2027-01-04"], // already the new year in Madrid
  ["2027-01-03T22:59:59Z", "2027-01-03", "2026-53", "2027-01-04", "2027-01-04"],
  ["2027-01-03T23:00:00Z", "2027-01-04", "2027-01", "2027-01-05", "2027-01-11"],
  ["2024-12-30T12:00:00Z", "2024-12-30", "2025-01", "2024-12-31", "2025-01-06"], // the week of next year's Thursday
  ["2026-07-05T21:59:59Z", "2026-07-05", "2026-27", "2026-07-06", "2026-07-06"],
  ["2026-07-05T22:00:00Z", "2026-07-06", "2026-28", "2026-07-07", "2026-07-13"], // summer time
])("at %s missions belong to %s and week %s", (now, day, week, nextDay, nextWeek) => {
  vi.spyOn(page, "time").mockReturnValue(Date.parse(now));
  const midnight = (date: string) => `${date}T00:00:00.000Z`;
  // Resets are midnight UTC of Madrid's dates, not Madrid's own midnight.
  const resets = { dreset: midnight(nextDay), wreset: midnight(nextWeek) };
  expect(dayKeys()).toEqual({ dkey: `d${day}`, wkey: `w${week}`, ...resets });
  expect(mountainWeek()).toBe(`semana-${week}`);
});
