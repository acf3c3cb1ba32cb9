import { expect, test } from "vitest";
import { openPage } from "./browser";
import { prepareScreens } from "./screens";
import { watchTexts } from "./written";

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
  const faults = await page.evaluate(async () => {
    const found: string[] = [];
    for (const lang of ["de", "ru", "ja"]) {
      await window.__GLWE.I18n.switch(lang);
      for (const font of ["Press Start 2P", "Gloomwell Script"]) await document.fonts.load(`12px "${font}"`, "AäЖあ字");
      for (const [name, open] of window.screens) {
        await open();
        found.push(...window.textFaults().map((fault) => `${lang}, ${name}: ${fault}`));
      }
    }
    return found;
  });
  expect([...faults, ...complaints]).toEqual([]);
});
