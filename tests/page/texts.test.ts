/*
 * Opens each prepared screen in three languages, draws it and gathers what textFaults finds there.
 * watchTexts has to run before the loop, since it defines textFaults.
 */
import { expect, test } from "vitest";
import { STATES } from "../../src/game/game";
import { openPage } from "./browser";
import { prepareScreens } from "./screens";
import { watchTexts } from "./written";

/** They have no texts of their own, or those of another screen. */
const LEFT_OUT = ["loading", "play", "touchedit"];

test("texts keep to their boxes on every screen, with large letters, in German, Russian and Japanese", async () => {
  const { page, complaints } = await openPage("offline=0&plateado=1&lang=de");
  await page.waitForFunction(
    () => window.__GLWE?.Account?.status === "signedIn" && window.__GLWE.game.state === "menu",
  );
  await page.evaluate(() => {
    window.__GLWE.Settings.bigText = true;
    window.__GLWE.Account.ui?.hide();
  });
  await page.evaluate(prepareScreens);
  await page.evaluate(watchTexts);
  const { faults, opened } = await page.evaluate(async () => {
    const found: string[] = [];
    const states = new Set<string>();
    for (const lang of ["de", "ru", "ja"]) {
      await window.__GLWE.I18n.switch(lang);
      // Canvas text doesn't wait for a font, and a fallback has other widths. The sample letters
      // cover Latin, Cyrillic, kana and kanji, which may lie in separate font files.
      for (const font of ["Press Start 2P", "Gloomwell Script"]) await document.fonts.load(`12px "${font}"`, "AäЖあ字");
      for (const [name, open] of window.screens) {
        await open();
        states.add(window.__GLWE.game.state);
        found.push(...window.textFaults().map((fault) => `${lang}, ${name}: ${fault}`));
      }
    }
    return { faults: found, opened: [...states] };
  });
  // Equality works both ways: a state that no screen reaches fails here, and so does a left-out
  // one that gets opened.
  expect(STATES.filter((state) => !opened.includes(state))).toEqual(LEFT_OUT);
  expect([...faults, ...complaints]).toEqual([]);
});
