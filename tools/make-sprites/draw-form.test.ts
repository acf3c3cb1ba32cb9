/*
 * Draws forms through drawForm and holds them to what the game expects: the row they rest on, the
 * number of facings and frames, and a drawing that stays clear of its frame's edges. The first
 * suite runs a table of forms, each with one animation. The later tests compare pairs of forms,
 * then look for eyes on one creature for each body kit.
 */
import { describe, expect, test } from "vitest";
import { CREATURES } from "../../src/data/creatures";
import { contentBoxOf, lowestRow } from "../../src/sprites/pixels";
import type { AnimName } from "./contract";
import { drawForm } from "./draw-form";
import { FIRST_EYE } from "./eyes";
import { stripOf } from "./fit";
import { framesOf } from "./frames";

describe.each<[form: string, feet: number, anim: AnimName, rows: number]>([
  ["0025", 7, "Attack", 8], // has frames of its own size
  ["0012", 2, "Walk", 8], // hovers
  ["0460m", 7, "Charge", 8], // large
  ["0150a", 2, "Faint", 8], // has a folder of its own
  ["0143", 7, "Sleep", 1],
])("%s", (form, feet, anim, rows) => {
  test("rests on the row where the game expects it", () => {
    expect(lowestRow(stripOf(drawForm(form).anim("Idle")[0][0]), 0)).toBe(feet);
  });

  test(`fills the frames that the manifest promises for ${anim}, and none cuts it`, () => {
    const { w, h, frames } = framesOf(form, anim);
    const facings = drawForm(form).anim(anim);
    expect(facings).toHaveLength(rows);
    for (const frame of facings.flat()) {
      const box = contentBoxOf(stripOf(frame));
      expect([frame.w, frame.h]).toEqual([w, h]);
      // With w at 40 and a box 30 wide, the box's middle must lie less than 5 columns from the
      // frame's. An empty frame falls back to 0 + w / 2, which fails too.
      expect(Math.abs(box?.cx ?? 0) + (box?.w ?? w) / 2).toBeLessThan(w / 2);
      expect(Math.abs(box?.cy ?? 0) + (box?.h ?? h) / 2).toBeLessThan(h / 2);
    }
    expect(new Set(facings.map((row) => row.length))).toEqual(new Set([frames]));
  });
});

// Each of these would outgrow the room that the game gives to bodies.
test.each([
  ["0256", "0257"],
  ["0825", "0826"],
  ["0583", "0584"],
])("%s leaves room to grow into %s", (young, grown) => {
  // Index 0 is see-through, so this counts painted pixels: 500 in the young one ask for more than
  // 550 in the grown one.
  const [before, after] = [young, grown].map(
    (form) =>
      drawForm(form)
        .anim("Idle")[0][0]
        .pixels.filter((pixel) => pixel).length,
  );
  expect(after / before).toBeGreaterThan(1.1);
});

test("a shiny is the same drawing in other colours, and drawing twice changes nothing", () => {
  const [plain, shiny] = [drawForm("0004"), drawForm("0004s")];
  // Each call of drawForm keeps its own frames, so this compares two separate drawings.
  expect(shiny.anim("Shoot")).toEqual(plain.anim("Shoot"));
  expect(shiny.portrait("Happy")).toEqual(plain.portrait("Happy"));
  expect(shiny.palette).toHaveLength(plain.palette.length);
  expect(shiny.palette[2]).not.toBe(plain.palette[2]);
});

test("every kind of body can be drawn, and looks at you", () => {
  const drawn = CREATURES.filter(({ look }) => look);
  // A later creature with the same kit replaces the earlier one, which leaves one number per kit.
  const one = new Map(drawn.map(({ number, look }) => [look?.kit, number]));
  const blind = [...one].filter(([, number]) => {
    const { pixels } = drawForm(number).portrait("Normal");
    return pixels.filter((pixel) => pixel >= FIRST_EYE && pixel < FIRST_EYE + 8).length < 12;
  });
  expect(blind).toEqual([]);
});
