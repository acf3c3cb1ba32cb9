/*
 * Breaks the start of the page on purpose and reads the message in #broken.
 */
import { expect, test } from "vitest";
import { openPage } from "./browser";

test("a part of the game that does not arrive is told", async () => {
  const { page, until } = await openPage();
  await until(({ state }) => state === "menu");
  expect(await page.locator("#broken").count()).toBe(0);
  for (const part of [/assets\/index-[^/]*\.js/, /assets\/manifest\.js/]) {
    // browser.newPage opens a context of its own, so no cached copy from the first page can
    // replace the failed file.
    const late = await page.context().browser()!.newPage({ locale: "es-ES" });
    await late.route(part, (route) => route.fulfill({ status: 503 }));
    await late.goto(page.url(), { waitUntil: "commit" });
    expect(await late.locator("#broken").textContent()).toContain("(red)");
  }
});

test("a browser that is too old is told so", async () => {
  const { page } = await openPage();
  // Init scripts run before the page's own, from the next load on, hence the reload.
  await page.addInitScript(() => Reflect.deleteProperty(Array.prototype, "toSpliced"));
  await page.reload({ waitUntil: "commit" });
  expect(await page.locator("#broken").textContent()).toContain("demasiado antiguo");
});
