/*
 * Builds the real roster once and checks what comes out of it: who is in it, their stats, grades,
 * evolutions, elements and the perks of mega variants. The setup steps fill the shared `G`, and
 * the tests after them just read it, mostly by looking up a character by its number. Expected
 * values are written out, so a change to a formula or to the catalogue shows up here as a changed
 * number.
 */
import { beforeAll, expect, test } from "vitest";
import { page } from "../core/page";
import { G } from "../namespace";
import { spriteGlobals } from "../sprites/manifest-data";
import { setupOwnForms } from "../sprites/own-forms";
import { setupSprites } from "../sprites/sprites";
import type { CharacterDef } from "./creature";
import { CREATURES, MEGA_FORMS } from "./creatures";
import { setupDex } from "./dex";
import { setupMegaCharacters } from "./mega-characters";
import { setupRoster } from "./roster";

const byDex = (dex: string): CharacterDef => G.CHARACTERS.find((character) => character.dex === dex)!;

beforeAll(() => {
  Object.assign(page.globals, spriteGlobals());
  // The order matters. `setupRoster` picks the entries of `G.DEX` that the sprite manifest has, so
  // both must be there before it. It also assigns a fresh `G.CHARACTERS`, so mega forms added
  // earlier would be lost.
  for (const setup of [setupSprites, setupOwnForms, setupDex, setupRoster, setupMegaCharacters]) setup();
});

test("everybody who has been drawn can be played, and every mega form too", () => {
  expect(G.CHARACTERS.filter(({ mega }) => !mega)).toHaveLength(CREATURES.filter(({ look }) => look).length);
  expect(G.CHARACTERS.filter(({ mega }) => mega)).toHaveLength(MEGA_FORMS.size);
  expect(G.CHARACTERS[0].id).toBe("zappet");
  // Fails when two characters share an id, since the index keeps the later one, and when
  // characters were added without indexing again.
  expect(G.CHARACTERS.every((character) => G.charById(character.id) === character)).toBe(true);
  // An inherited property name must not be found, as it would be in a plain object; the index is a
  // Map.
  expect(G.charById("constructor")).toBeNull();
});

test("stats follow from grade, element and number", () => {
  expect(byDex("0010")).toMatchObject({ rarity: "common", hp: 6, dmg: 3, rate: 14, range: 294, speed: 4.13, luck: 0, r: 16 });
  // Power 2 shows in r = 16 + 2 and hp = 6 + 4. Damage is 3.2 + 1.6 + 0.6 = 5.4 before its jitter
  // lifts it to 5.5.
  expect(byDex("0006")).toMatchObject({ rarity: "epic", hp: 10, dmg: 5.5, rate: 15, range: 306, speed: 4.4, luck: 0, r: 18 });
  // The range equals that of the plain form, because power has no part in it.
  expect(byDex("0006m")).toMatchObject({
    id: "mega0006", rarity: "legendary", region: 9, hp: 14, dmg: 7.2, rate: 12, shotSpeed: 9, range: 306, speed: 4.71, luck: 0, r: 20,
  });
  // The fixed 1 is spread over the computed stats, and so gets below their minimum of 4. The
  // pattern is anchored because the warning must come before the element's text.
  expect(byDex("0292")).toMatchObject({ hp: 1, hpLock: true, desc: expect.stringMatching(/^Solo tiene ½ corazón/) });
});

test("a grade follows from the place in the family, and nobody is less than its parent", () => {
  const grades = (...numbers: string[]) => numbers.map((number) => byDex(number).rarity);
  expect(grades("0016", "0017", "0018")).toEqual(["common", "rare", "epic"]);
  expect(grades("0019", "0020")).toEqual(["common", "rare"]);
  expect(grades("0238", "0124")).toEqual(["common", "rare"]); // a baby in front changes nothing by itself
  expect(grades("0123", "0212", "0150", "0151")).toEqual(["epic", "epic", "legendary", "legendary"]);
  expect(grades("0115")).toEqual(["rare"]); // stands alone
});

test("creatures that can go two ways know the whole tree, newest forms first", () => {
  expect(byDex("0840").evo[0]).toBe("1011");
  // `evo` follows the first child at each step and `evoTree` keeps all children, so both must
  // begin with the same form.
  expect(byDex("0840").evoTree?.["0840"][0]).toBe("1011");
  expect(byDex("0010")).toMatchObject({ evo: ["0011", "0012"] });
  expect(byDex("0010").evoTree).toBeUndefined();
});

test("elements: who fights as another than the catalogue says, and what comes second", () => {
  // The null for a mega number matters to callers, which have to bring their own fallback, as the
  // roster does with the catalogue's element.
  expect([G.elemOfDex("0013"), G.elemOfDex("0013s"), G.elemOfDex("0006m"), G.elemOfDex("constructor")]).toEqual(["poison", "poison", null, null]);
  expect([G.elem2OfDex("0013", "poison"), G.elem2OfDex("0013m", "poison"), G.elem2OfDex("0016", "flying")]).toEqual(["bug", null, "normal"]);
  expect(byDex("0013")).toMatchObject({ elem: "poison", elem2: "bug" });
  // A hand-made character keeps its own description, while generated ones use their passive text
  // there.
  expect(byDex("0001")).toMatchObject({ elem: "grass", elem2: "poison", desc: "Hojas de largo alcance que atraviesan a veces." });
  expect([G.shinyDexOf("0001"), G.shinyDexOf("0588"), G.shinyDexOf("9999")]).toEqual(["0001s", "0588s", "9999"]);
});

test("a mega form's coloured variants bring an element, an item or both", () => {
  const perks = (dex: string, variant: number) => {
    // `megaPerks` may answer null; the empty object then makes both perks undefined instead of
    // throwing.
    const { elem2, item } = G.megaPerks(byDex(dex), variant) ?? {};
    return [elem2, item];
  };
  expect(perks("0006m", 1)).toEqual(["dragon", null]); // already of fire
  expect(perks("0006m", 2)).toEqual(["water", null]);
  expect(perks("0006m", 4)).toEqual([null, "cinturon_negro"]);
  expect(perks("0302m", 6)).toEqual(["ghost", "cinta"]);
  expect([G.megaPerks(byDex("0006m"), 0), G.megaPerks(byDex("0006m"), 7), G.megaPerks(null, 1)]).toEqual([null, null, null]);
  expect(G.megaPerkLines(null)).toEqual([]);
});
