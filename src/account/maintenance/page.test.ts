/** The maintenance page's clock. */
import { expect, test } from "vitest";
import { countdown } from "./page";

const NOW = Date.parse("2027-03-01T10:00:00Z");
/**
 * Seconds from NOW as an ISO date; negative ones lie in the past.
 */
const after = (seconds: number): string => new Date(NOW + 1000 * seconds).toISOString();

// The columns are name, end, beginning, text and share, with both times in seconds from NOW. A
// beginning as far back as the end is ahead gives 0.5.
test.each([
  ["hours", 3725, -3725, "1:02:05", 0.5],
  ["minutes", 125, null, "2:05", null],
  ["the last minute", 59.4, -59.4, "0:59", 0.5],
  ["just begun", 1000, 0, "16:40", 0.02],
  ["overdue", -60, -600, "YA CASI", 1],
  ["a beginning after the end", 60, 120, "1:00", null],
  ["no end", null, -600, "EN BREVE", null],
])("%s", (_name, end, since, big, share) => {
  const status = { ends_at: end === null ? null : after(end), since: since === null ? null : after(since) };
  // The line with the time of day, sub, is not compared.
  expect(countdown(status, NOW)).toMatchObject({ big, share });
});
