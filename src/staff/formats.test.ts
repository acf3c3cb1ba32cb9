/** How the panel writes numbers and times, and what an account's state reads as. */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { ago, dataAge, dayHeading, fmtBytes, fmtDuration, num, timeLeft } from "./formats";
import type { AdminPlayer } from "./records";
import { nextBanLabel, statusChip } from "./status";

/**
 * Built from local parts, so the headings come out the same in each time zone. Five minutes past
 * midnight on 2 January puts yesterday six minutes away and last year two days away.
 */
const NOW = new Date(2027, 0, 2, 0, 5).getTime();
const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

// Only `Date` stands still; timers go on as usual.
beforeEach(() => void vi.useFakeTimers({ now: NOW, toFake: ["Date"] }));
afterEach(() => void vi.useRealTimers());

test("numbers, sizes and spans of time", () => {
  expect([null, 4321, 12_345, 0.5].map(num)).toEqual(["—", "4321", "12.345", "0,5"]);
  // From 1e8 bytes on the decimal is dropped: 144.96 becomes "145 MB", while 2.097 keeps one.
  expect([2_097_152, 144_960_659, 2.5e9].map(fmtBytes)).toEqual(["2.1 MB", "145 MB", "2.50 GB"]);
  expect([20, 3700, 90_000].map(fmtDuration)).toEqual(["0 min", "1 h 1 min", "1 d 1 h"]);
  // 0 means never loaded. 61 seconds are cut down to one whole minute.
  expect([0, NOW - 59_000, NOW - 61_000].map(dataAge)).toEqual([
    "Sin datos aún",
    "Datos de hace 59 s",
    "Datos de hace 1 min",
  ]);
  // Both sides of the step at 48 hours: exactly 48 reads as days, one minute less still as hours
  // and minutes.
  const ends = [30_000, 48 * HOUR, 48 * HOUR - MINUTE];
  expect(ends.map((ms) => timeLeft(NOW + ms))).toEqual(["1 min", "2 d", "47 h 59 min"]);
  const past = [20_000, 5 * MINUTE, 5 * HOUR, 29 * 24 * HOUR];
  expect(past.map((ms) => ago(NOW - ms))).toEqual(["ahora", "hace 5 min", "hace 5 h", "hace 29 d"]);
  expect(ago(null)).toBe("—");
});

test("days begin at the local midnight, and last year's carry their year", () => {
  // Six minutes before `NOW` is 23:59 on 1 January: another day, though hardly any time has
  // passed.
  const days = [NOW, NOW - 6 * MINUTE, new Date(2026, 11, 31, 12).getTime()];
  expect(days.map(dayHeading)).toEqual(["HOY · SÁBADO 02/01", "AYER · VIERNES 01/01", "JUEVES 31/12/2026"]);
});

test("the gravest thing about an account is what is shown", () => {
  const banned_until = new Date(NOW + HOUR).toISOString();
  // Each case adds something graver to an account, and the milder things it still carries must no
  // longer show.
  const cases: [Partial<AdminPlayer>, string][] = [
    [{ warns: 0 }, "NORMAL"],
    [{ warns: 2 }, "AVISO 2/3"],
    [{ warns: 2, flagged: true }, "MARCADA"],
    [{ flagged: true, banned_until }, "BANEADA 1 H 0 MIN"],
    [{ flagged: true, banned_until, banned_perm: true }, "BANEADA SIEMPRE"],
  ];
  for (const [player, text] of cases) expect(statusChip(player as AdminPlayer).text).toBe(text);
  const rungs = [0, 2, 7].map((ban_level) => nextBanLabel({ ban_level } as AdminPlayer));
  expect(rungs).toEqual(["1 h", "24 h", "para siempre"]);
});
