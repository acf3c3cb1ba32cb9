/*
 * Holds the languages to the game's texts: each text needs a translation that is not empty, and a
 * place glued to a Spanish word must be one that English drops or glues to a word as well.
 */
import { expect, it } from "vitest";
import { LETTER } from "../../src/i18n/tables";
import { CODES, readLanguage } from "./files";
import { everyText } from "./texts";

it.each(CODES)("every text is there in %s", (code) => {
  const known = readLanguage(code);
  const missed = [...everyText(code).keys()].filter((spanish) => !known[spanish]);
  expect(missed, `not in src/i18n/lang/${code}`).toEqual([]);
});

it("a place right after a letter takes a plural's ending alone, and other languages have no use for it", () => {
  const afterLetter = new RegExp(`(?<=[${LETTER}])\\{\\d\\}`, "g");
  // At the start of a text the index is -1, which reads as no letter.
  const isAfterLetter = (text: string, place: string) => /\p{L}/u.test(text[text.indexOf(place) - 1] ?? "");
  const lost = [...everyText("de").values()].filter(({ spanish, english }) =>
    (spanish.match(afterLetter) ?? []).some((place) => english.includes(place) && !isAfterLetter(english, place)),
  );
  expect(lost.map(({ spanish }) => spanish)).toEqual([]);
});
