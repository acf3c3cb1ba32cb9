/*
 * Five tests use the shop on one shared page and with one purse, so their order matters. Before
 * each, the shop is opened again on its frames; tickets spent, gifts taken and even a changed
 * clock stay for the tests that follow. Amounts are therefore either read beforehand or counted
 * from the starting purse.
 */
import type { Page } from "playwright-core";
import { beforeAll, beforeEach, expect, test } from "vitest";
import { openPage } from "./browser";

let page: Page;
let complaints: string[];

/** One guest of the built-in backend for all tests, with two hundred gold tickets and forty medals. */
beforeAll(async () => {
  ({ page, complaints } = await openPage("offline=0&night=1&mockdelay=40"));
  await page.waitForFunction(
    () => window.__GLWE?.Account?.status === "signedIn" && window.__GLWE.game.state === "menu",
  );
}, 60_000);

beforeEach(async () => {
  await page.evaluate(() => window.__GLWE.Shop?.open("frame"));
  await page.locator("#sh-tab-frame").waitFor();
});

test("keys alone buy a frame, and the player wears it", async () => {
  const focus = () => page.evaluate(() => document.activeElement?.id);
  await page.locator("#sh-card-frame_cristal").focus();
  await page.keyboard.press("Enter");
  expect(await focus()).toBe("sh-ok");
  const price = Number((await page.locator("#sh-ok").textContent())?.replace(/\D/g, "")); // on some days it is a bargain
  await page.keyboard.press("Escape");
  expect(await focus()).toBe("sh-card-frame_cristal");

  // The first Enter opens the question again and the second agrees to it.
  await page.keyboard.press("Enter");
  await page.keyboard.press("Enter");
  await page.locator(".sh-toast", { hasText: "¡Marco Cristal es tuyo!" }).waitFor(); // it goes by itself
  await page.locator("#sh-card-frame_cristal", { hasText: "QUITAR" }).waitFor();
  const purse = await page.evaluate(() => [
    window.__GLWE.Account.goldTickets(),
    window.__GLWE.Account.equipped().frame,
  ]);
  // This holds only while no earlier test has touched the 200 tickets.
  expect(purse).toEqual([200 - price, "cristal"]);
  expect(await focus()).toBe("sh-card-frame_cristal");

  await page.keyboard.press("Escape");
  expect(await page.evaluate(() => [window.__GLWE.Shop?.isOpen, window.__GLWE.game.state])).toEqual([false, "menu"]);
  expect(complaints).toEqual([]);
});

test("the gift is given once, however often one presses", async () => {
  const before = await page.evaluate(() => window.__GLWE.Account.goldTickets() ?? 0);
  await page.evaluate(() => {
    // Both clicks fall into one turn, before any answer can arrive. The purse must grow by 5 and
    // not by 10.
    const collect = document.getElementById("sh-gift");
    collect?.click();
    collect?.click();
  });
  await page.getByRole("dialog", { name: "Regalo diario recogido" }).waitFor();
  await page.keyboard.press("Enter");
  expect(await page.locator("#sh-gift").textContent()).toBe("HECHO");
  expect(await page.evaluate(() => window.__GLWE.Account.goldTickets())).toBe(before + 5);
});

test("whoever searches keeps the field they type in, and reaches what they press next", async () => {
  /** An answer that comes while somebody types. */
  const late = page.evaluate(async () => {
    const { Account, Shop } = window.__GLWE;
    const ask = Account.brigandState;
    Shop?.close();
    const answered = new Promise<void>((tell) => {
      Account.brigandState = async () => {
        // The real method is called with its own object as this, and its answer is held back until
        // somebody is in the field.
        const answer = await ask.call(Account);
        while (document.activeElement?.id !== "sh-q") await new Promise(requestAnimationFrame);
        // The promise is told a little after the answer goes out, so the page has had time to
        // redraw with it.
        setTimeout(tell, 100);
        return answer;
      };
    });
    Shop?.open("choice");
    await answered;
    Account.brigandState = ask;
  });
  await page.locator("#sh-q").focus();
  await late;
  // A handle points to this very element. If a redraw put an equal field in its place, isConnected
  // would be false.
  const field = await page.locator("#sh-q").elementHandle();
  await page.keyboard.type("a");
  expect(await field?.evaluate((element) => element.isConnected && element === document.activeElement)).toBe(true);
  // The button stays down for 60 ms. If leaving the field redrew the choices in that time, the
  // click would be lost.
  await page.locator(".sh-choice").first().click({ delay: 60 });
  await page.locator(".sh-choice[aria-pressed=true]").waitFor();

  await page.locator("#sh-q").fill("zzz");
  await page.getByText("Nadie coincide con la búsqueda.").waitFor();
  await page.keyboard.press("Escape");
  expect(await page.evaluate(() => window.__GLWE.Shop?.isOpen)).toBe(false);
});

test("a price lasts as long as its day, also for whoever is about to pay it", async () => {
  await page.locator("[data-act=buy]").first().click();
  await page.locator("#sh-ok").waitFor();
  await page.evaluate(() => {
    // The clock jumps by 24 hours of 60 minutes, 86,400,000 ms, with the question still open. The
    // question must vanish, and the countdown must start again instead of resting at zero.
    const now = Date.now;
    Date.now = () => now() + 86_400_000;
  });
  await page.locator("#sh-ok").waitFor({ state: "detached" });
  await page.locator(".sh-ends", { hasNotText: "00:00:00" }).waitFor();
});

test("the crew sells by night, for medals", async () => {
  await page.locator("#sh-tab-brigand").click();
  const dear = page.locator(".sh-card.is-night:not(.is-owned) .ov-btn").first();
  // Number needs a label of digits alone, and would give NaN for other text.
  const price = Number(await dear.textContent());
  await dear.click();
  await page.locator("#sh-ok").click();
  await page.locator(".sh-mine").waitFor();
  // Medals are first spent here, so a price of 15 would leave 25.
  expect(await page.evaluate(() => window.__GLWE.Account.medals())).toBe(40 - price);
});
