/*
 * Checks the tables that are built from the creature list without drawing anything. The forms are
 * built once and shared by the first two tests, which only read them; the last one builds its own
 * globals, because it changes them. Faults are gathered into lists of names, so a failure shows
 * each offender at once.
 */
import { expect, test } from "vitest";
import { CREATURES, MEGA_FORMS } from "../data/creatures";
import { type AnimName, spriteForms, spriteGlobals } from "./manifest-data";
import { SYNTH_SHINY } from "./rows";

const forms = spriteForms();
const sum = (steps: number[]): number => steps.reduce((all, one) => all + one, 0);

/** How many steps players are used to: what dodging and shooting were tuned for. */
const LENGTHS: Record<AnimName, [least: number, most: number]> = {
  Walk: [36, 36],
  Idle: [48, 65],
  Attack: [20, 25],
  Shoot: [24, 32],
  Hurt: [10, 10],
  Charge: [20, 20],
  Sleep: [65, 65],
  Faint: [30, 40],
};

test("every drawn creature has a plain form, nearly all a shiny one, some a mega one", () => {
  const drawn = CREATURES.flatMap(({ number, look }) => (look ? number : []));
  // Numbers whose form with this suffix is missing; the empty suffix asks for the plain form.
  const without = (numbers: Iterable<string>, kind: string) =>
    [...numbers].filter((number) => !(number + kind in forms));
  expect(without(drawn, "")).toEqual([]);
  expect(without(drawn, "s").sort()).toEqual(Object.keys(SYNTH_SHINY).sort());
  expect(without(MEGA_FORMS.keys(), "m")).toEqual(["0257"]); // comes with the game's own forms
  expect(forms["0006m"].row).toEqual(["Brasgard_Mega_X", 2, 63, "", 0]);
  expect(forms["0003m"].row[0]).toBe("Lirondel_Mega");
});

test("frames and blows keep to their measure", () => {
  const faults = Object.entries(forms).flatMap(([form, { anims }]) =>
    Object.entries(anims).flatMap(([name, [w, h, durations, hit, ret]]) => {
      const [least, most] = LENGTHS[name as AnimName];
      // Steps before the blow lands: durations 2, 4, 1 with a hit at index 3 give 7, the least an
      // Attack may have. Without a hit the sum is 0, which only an Attack fails.
      const lands = sum(durations.slice(0, hit ?? 0));
      const sound =
        w % 8 === 0 &&
        h % 8 === 0 &&
        sum(durations) >= least &&
        sum(durations) <= most &&
        (name !== "Attack" || (lands >= 7 && lands <= 11)) &&
        (!hit || (ret ?? 0) > hit);
      return sound ? [] : [`${form} ${name}`];
    }),
  );
  expect(faults).toEqual([]);
});

test("a program without a page finds all animations in the regions' scripts", () => {
  const { SPRITE_ANIMS, SPRITE_MANIFEST } = spriteGlobals();
  expect(SPRITE_ANIMS.flatMap(([, own]) => Object.keys(own)).sort()).toEqual(Object.keys(SPRITE_MANIFEST).sort());
  // Shortens this call's list only: the next call must build a full one again.
  SPRITE_ANIMS.shift(); // the game empties the list as it reads
  expect(spriteGlobals().SPRITE_ANIMS).toHaveLength(9);
});
