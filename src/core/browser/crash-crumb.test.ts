/*
 * Checks the report on a killed page twice: with every part of the record known, and with an empty
 * record.
 */
import { expect, it } from "vitest";
import { diagnosis } from "./crash-crumb";

it("says what was going on when the browser killed the page, as far as it is known", () => {
  // Eleven minutes round to 10 in steps of 5; 90,000,000 bytes are about 85.8 MB, which round to
  // 75 in steps of 25.
  const known = {
    s: 0,
    t: 11 * 60_000,
    fl: 3,
    fp: 25,
    rv: 119,
    ui: 70,
    js: 90_000_000,
    dm: 4,
    rs: 2,
    pf: 1,
    m: 1,
  } as const;
  const opening = "Sesión anterior cortada en partida (el navegador cerró la pestaña):";
  expect(diagnosis(known)).toBe(
    `${opening} móvil, ~10 min, memoria JS ~75 MB, RAM 4 GB, resolución x2, efectos E1, planta 3, 20-40 FPS, ` +
      "volvió hace <120 s, sin tocar nada >60 s",
  );
  expect(diagnosis({})).toBe(
    `${opening} ordenador, ~0 min, memoria JS ~? MB, RAM ? GB, resolución x?, efectos E0, planta ?, ? FPS, ` +
      "sin volver de otra app, ?",
  );
});
