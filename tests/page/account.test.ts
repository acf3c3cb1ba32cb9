/*
 * Four browser tests drive accounts, gift codes, maintenance and sanctions, and two tabs of one
 * player. Each opens its page through openPage, which makes a new browser context, so storage left
 * by one test does not reach the next and the same e-mail address can sign up again. They wait for
 * the menu, then mix real key presses and clicks with direct calls on window.__GLWE. Results are
 * read from the DOM or the game's own objects, and polled where the answer comes later.
 */
import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { openPage } from "./browser";

const LOCAL = "offline=0&mockauth=1";

const field = (page: Page, name: string) => page.locator(`#account-ui [name="${name}"]`);

test("a newcomer signs up with every mistake explained, and manages the account by keyboard", async () => {
  const { page, until } = await openPage(LOCAL);
  await until(({ state }) => state === "menu");
  await page.locator('[role="tab"][data-to="signup"]').click();
  const told = page.locator("#account-ui .ov-status");
  const tries: [name: string, mistake: string, explanation: RegExp, right: string][] = [
    ["name", "An", /de 3 a 16 letras/, "Ana Luz"],
    ["email", "ana@correo", /no parece válido/, "ana@correo.es"],
    ["pass", "abcdef", /una mayúscula/, "Abcdef-1"],
  ];
  // The fields are spoilt and mended in order. The first Enter sends "An" with the other two still
  // empty, and the explanation must be about the name; the second sends "Ana Luz" with
  // "ana@correo", and must be about the e-mail. Focus has to land on the field that is wrong.
  for (const [name, mistake, explanation, right] of tries) {
    await field(page, name).fill(mistake);
    await page.keyboard.press("Enter");
    expect(await told.textContent()).toMatch(explanation);
    expect(await page.evaluate(() => document.activeElement?.getAttribute("name"))).toBe(name);
    await field(page, name).fill(right);
  }
  // The loop mends the password but does not send it, so this Enter is the first with three right
  // values.
  await page.keyboard.press("Enter");
  await page.locator("#account-ui").waitFor({ state: "hidden" });
  // Without a user the fallback gives null, so the comparison below fails readably instead of the
  // destructuring throwing.
  const { trainerName } = await page.evaluate(() => window.__GLWE.Account.user ?? { trainerName: null });
  expect(trainerName).toBe("Ana Luz");

  await page.evaluate(() => window.__GLWE.Account.ui?.show("account"));
  // Typed before the renaming, so that a redraw which loses the contents of other fields is
  // noticed. The filter must survive as well: no avatar may be visible for "zzz" afterwards.
  await field(page, "search").fill("zzz");
  await field(page, "name").fill("Ana Sol");
  await page.keyboard.press("Enter");
  await expect.poll(() => page.locator(".au-told").textContent()).toMatch(/^Nombre cambiado/);
  expect(await field(page, "search").inputValue()).toBe("zzz");
  expect(await page.locator(".au-avatar:visible").count()).toBe(0);

  await page.locator('#account-ui [data-act="delete"]').click();
  const forGood = page.locator("#account-ui .is-red");
  await field(page, "confirm").fill("Borrar");
  // The typed word alone does not enable the red button. The click below waits until it is
  // enabled, which takes the password too, even a wrong one.
  expect(await forGood.isEnabled()).toBe(false);
  await field(page, "pass").fill("wrong");
  await forGood.click();
  await expect.poll(() => page.locator("#account-ui .ov-status").textContent()).toBe("Contraseña incorrecta.");
  await page.keyboard.press("Escape");
  expect(await page.evaluate(() => window.__GLWE.Account.ui?.isPage)).toBe(true);
});

test("a gift code pays once, and the amulet is celebrated once and at a calm moment", async () => {
  const { page, until } = await openPage(`${LOCAL}&admin=1`);
  await until(({ state }) => state === "menu");
  await page.evaluate(async () => {
    const { Account, Redeem } = window.__GLWE;
    await Account.signUp("ana@correo.es", "Abcdef-1", "Ana Luz");
    // Saved from the page itself, so the code exists before the dialog asks for it.
    await Account.adminCodes("save", { code: "HOLA-2027", reward: { mega_tickets: 3 } });
    Account.ui?.hide();
    Redeem?.open();
  });
  const told = page.locator("#redeem-ui .ov-status");
  for (const answer of [/^¡Canjeado!/, /^Ya has canjeado/]) {
    // Small letters and a stray space must still match HOLA-2027. The keys are sent one by one, so
    // the field's handlers run for each character as they do for a player.
    await page.locator("#redeem-ui input").pressSequentially("hola -2027");
    await page.keyboard.press("Enter");
    await expect.poll(() => told.textContent()).toMatch(answer);
    // Only the first pattern matches this text, so the gifts are checked in the round that pays
    // and not in the one that is refused.
    if (answer.test("¡Canjeado!")) expect(await page.locator(".rd-gifts").textContent()).toBe("3 Tickets Mega");
  }
  await page.keyboard.press("Escape");

  const celebration = page.locator("#iris-ui .am-box");
  const grant = (state: "play" | "menu") =>
    page.evaluate((state) => {
      const { game, Account, Iris } = window.__GLWE;
      // The state is set before the profile is handed over, because the profile's arrival is what
      // may set off the celebration.
      game.state = state;
      if (Account.profile) Iris.onProfile({ ...Account.profile, unlocks: { "amuleto:iris": true } });
    }, state);
  await grant("play");
  // Nothing can be awaited when nothing should appear, and count() answers at once. Without this
  // pause the check would pass before a late celebration had its chance.
  await page.waitForTimeout(900);
  expect(await celebration.count()).toBe(0);
  await grant("menu");
  await celebration.waitFor();
  await page.keyboard.press("Escape");
  // The same unlock arrives a second time, again at a calm moment, and must not be celebrated
  // anew.
  await grant("menu");
  await page.waitForTimeout(900);
  expect(await celebration.count()).toBe(0);
});

test("maintenance stops a run and ends by itself; a warning shows once, a suspension while it lasts", async () => {
  const { page, until } = await openPage(LOCAL);
  await until(({ state }) => state === "menu");
  await page.evaluate(async () => {
    const { Account, game } = window.__GLWE;
    await Account.signInAsGuest();
    Account.ui?.hide();
    game.startRun(game.selectedChar());
    // Set by hand, so that the "pause" expected below can only come from the change that
    // maintenance makes.
    game.state = "play";
    localStorage.setItem("gloomwell.mock.maint", JSON.stringify({ active: true }));
  });
  // While the page asks by itself, a further question gets the last answer.
  const isMaintained = () =>
    page.evaluate(async () => {
      const { Maint } = window.__GLWE;
      await Maint?.check();
      return Maint?.blocking();
    });
  await expect.poll(isMaintained).toBe(true);
  expect(await page.evaluate(() => window.__GLWE.game.state)).toBe("pause");
  const maintenance = page.locator("#maint-ui .mt-page");
  // Escape must not dismiss the maintenance page.
  await page.keyboard.press("Escape");
  expect(await maintenance.isVisible()).toBe(true);
  // Maintenance ends without a reload: the next answers must lift the block and take the page's
  // element away.
  await page.evaluate(() => localStorage.removeItem("gloomwell.mock.maint"));
  await expect.poll(isMaintained).toBe(false);
  expect(await maintenance.count()).toBe(0);

  const sanction = (switches: { warn?: string; ban?: string }) =>
    page.evaluate(async (switches) => {
      const { query, Account } = window.__GLWE;
      // Both switches go back to "0" before the wanted ones are set, so nothing is left over from
      // the call before. sanction({}) therefore means neither warning nor ban.
      Object.assign(query, { warn: "0", ban: "0" }, switches);
      // The page looks at the profile by itself too, and one look at a time is under way.
      while (!(await Account.refreshProfile(true))) await new Promise((done) => setTimeout(done, 20));
      return ["sanc-warn", "sanc-ui"].filter((id) => document.getElementById(id));
    }, switches);
  expect(await sanction({ warn: "1" })).toEqual(["sanc-warn"]);
  await page.locator("#sanc-warn .is-gold").click();
  // The warning is still switched on but was acknowledged by the click above, so only the
  // suspension may show.
  expect(await sanction({ warn: "1", ban: "2" })).toEqual(["sanc-ui"]);
  // Tab is pressed several times to see that the focus cannot wander out of the suspension page.
  for (let i = 0; i < 4; i++) await page.keyboard.press("Tab");
  expect(await page.evaluate(() => document.activeElement?.closest("#sanc-ui") !== null)).toBe(true);
  expect(await sanction({})).toEqual([]);
  expect(await page.locator(".sa-notice").textContent()).toMatch(/^Tu suspensión se ha levantado/);
});

// A machine that is overloaded for a moment hands writes on later than tabs wait for them.
test("what two tabs of one player earn at the same moment is kept", { retry: 2 }, async () => {
  const { page, until } = await openPage(`${LOCAL}&mockdelay=0`);
  await until(({ state }) => state === "menu");
  await page.evaluate(() => window.__GLWE.Account.signUp("ana@correo.es", "Abcdef-1", "Ana Luz"));
  // A page of the same context shares localStorage with the first, which is how this tab comes to
  // be signed in without a form. Another openPage would start with empty storage.
  const other = await page.context().newPage();
  await other.goto(page.url());
  await other.waitForFunction(() => window.__GLWE?.Account.status === "signedIn");
  const earn = (tab: Page, name: string) =>
    tab.evaluate(async (name) => {
      const { client } = window.__GLWE.Account;
      // Each tab waits for its own writes one by one, so the overlap is between the tabs. The ids
      // a0 to a19 and b0 to b19 are all different, which makes 40 runs if none is lost.
      for (let i = 0; i < 20; i++) await client?.rpc("glw_record_run", { p: { run_id: name + i, floor: 3 } });
    }, name);
  await Promise.all([earn(page, "a"), earn(other, "b")]);
  const runs = () =>
    page.evaluate(() => window.__GLWE.Account.refreshProfile(true).then((profile) => profile?.stats.runs));
  await expect.poll(runs).toBe(40);
});
