/*
 * Runs markNews over three bare item pages, with a string of page keys put in the store
 * beforehand, and compares each page's flag and first tag.
 */
import { expect, it } from "vitest";
import { page } from "../../core/page";
import type { WikiEntry } from "./entry";
import { markNews } from "./news";

it("marks what was not there at the last visit", () => {
  page.store("gloomwell.wiki.pages", "i:baya i:banda e:baya");
  const pages = ["baya", "pila", "banda"].map((id) => ({ id, tags: [["PASIVO", "#fff"]] }) as unknown as WikiEntry);
  const marks = markNews("i", pages).map(({ isNew = false, tags }) => [isNew, tags[0][0]]);
  expect(marks).toEqual([
    [false, "PASIVO"],
    [true, "NUEVO"],
    [false, "PASIVO"],
  ]);
});
