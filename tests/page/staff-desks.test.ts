/*
 * Works in the staff panel as its users do, through its buttons and fields, with an account that
 * is mocked. Each test gets a signed-in panel from openPanel and then looks at the outcome
 * elsewhere: in what the account gives to players, in the panel's own rows or in the mock's
 * entries in local storage. Changes by a second person are made behind the panel's back, through
 * the account or straight in that storage.
 */
import { expect, test } from "vitest";
import { openPage } from "./browser";

async function openPanel() {
  const { page, complaints } = await openPage("offline=0&mockauth=1&admin=1&mockdelay=0");
  // Each step needs the one before: the account must have settled on signed out before anyone
  // signs up, and the panel opens only once the account has a right to it.
  await page.waitForFunction(() => window.__GLWE?.Account?.status === "signedOut");
  await page.evaluate(() => window.__GLWE.Account.signUp("ana@example.com", "Secret-1", "Ana"));
  await page.waitForFunction(() => window.__GLWE.Account.hasPanel());
  await page.evaluate(() => window.__GLWE.AdminPanel?.open());
  const show = (name: string) => page.getByRole("navigation").getByRole("button", { name }).click();
  // Names match by part unless exact is set, so a short label such as "1 h" could otherwise hit
  // several buttons.
  const press = (name: string) => page.getByRole("button", { name, exact: true }).click();
  return { page, complaints, show, press };
}

test("what the staff write reaches the players", async () => {
  const { page, complaints, show } = await openPanel();

  await show("Noticias");
  await page.getByRole("button", { name: "+ Noticia" }).click();
  await page.getByRole("button", { name: "Publicar en el menú" }).click();
  // Publishing without a title only brings up this message, and the form stays open for the next
  // line to fill in.
  await page.getByText("Falta el título.").waitFor();
  await page.locator("#nw-title").fill("<b>Cometas</b>");
  await page.getByRole("button", { name: "Publicar en el menú" }).click();
  // The button's new label shows that the form now edits a saved entry.
  await page.getByRole("button", { name: "Guardar cambios" }).waitFor();
  // The tags must reach players as the very characters that were typed.
  await expect.poll(() => page.evaluate(() => window.__GLWE.Account.news?.at(-1)?.title)).toBe("<b>Cometas</b>");

  await show("Bot");
  // Typed key by key, so the field can correct as it goes: the space drops out and the letters
  // become capitals, which gives VERANO-27.
  await page.locator("#bt-code").pressSequentially("ver ano-27");
  await page.locator("#bt-fichas").fill("300");
  await page.getByRole("button", { name: "Crear / actualizar código" }).click();
  await page.getByText("Código «VERANO-27» guardado.").waitFor();
  expect(await page.locator("#bt-code").inputValue()).toBe("");
  // Redeemed in small letters, so the code has to be found whatever its case.
  await page.evaluate(() => window.__GLWE.Account.redeemCode("verano-27"));
  // Leaving the tab and coming back makes it show the use that has just been counted.
  await show("Noticias");
  await show("Bot");
  await page.getByText("1 usos").waitFor();

  await page.evaluate(() => {
    const { AdminPanel } = window.__GLWE;
    let flights = 0;
    AdminPanel?.ext.tabs.push({
      id: "kites",
      label: "Cometas",
      head: () => ({ title: "COMETAS" }),
      body: () => `<button data-act="kite-fly">Volar</button> ${AdminPanel.esc(`<${flights}>`)}`,
      // Returns true only for its own button, after counting. The test asks for no redraw
      // afterwards, so the panel itself has to show the new number.
      click: (act) => act === "kite-fly" && ++flights > 0,
    });
    // The tab was added while the panel was already drawn, so it needs a redraw to appear.
    AdminPanel?.rerender();
  });
  await show("Cometas");
  await page.getByRole("button", { name: "Volar" }).click();
  await page.getByText("<1>").waitFor();
  expect(complaints).toEqual([]);
});

test("two people work on the same news and the same maintenance, and each keeps what the other one did", async () => {
  const { page, complaints, show, press } = await openPanel();
  const rows = () => page.evaluate(() => window.__GLWE.NewsAdmin?.state.rows ?? []);

  await show("Noticias");
  await press("+ Encuesta");
  await page.locator("#nw-title").fill("¿Cuál?");
  await page.locator("#nw-opt-0").fill("Fuegoo");
  await page.locator("#nw-opt-1").fill("Agua");
  await press("Publicar en el menú");
  await page.getByText("Guardado: ya sale").waitFor();
  await page.evaluate(async () => {
    const { Account, NewsAdmin } = window.__GLWE;
    const poll = NewsAdmin?.state.rows?.at(-1);
    // The other person's title goes to the account directly, while the open form still holds the
    // old one.
    await Account.adminNews("save", { ...poll, title: "¿Qué prefieres?" });
    await Account.client?.rpc("glw_poll_vote", { p_id: poll?.id, p_opt: 1 });
  });
  // Only the tag is touched in the form. Saving must send that change alone, or the old title
  // would come back over the new one.
  await page.locator("#nw-tag").fill("VOTA");
  await press("Guardar cambios");
  await expect.poll(rows).toContainEqual(expect.objectContaining({ title: "¿Qué prefieres?", tag: "VOTA", voters: 1 }));

  await page.getByText("los votos se borran").waitFor(); // the form has heard of the vote
  await page.locator("#nw-opt-0").fill("Fuego");
  await page.keyboard.press("Escape");
  // Escape closes the form, and the changed option is dropped with it.
  expect(await page.locator("#nw-opt-0").count()).toBe(0);

  // Reads what the mock has stored, not what the panel believes.
  const stored = () => page.evaluate(() => JSON.parse(localStorage["gloomwell.mock.maint"]));
  await show("Mantenimiento");
  await press("1 h");
  await press("Activar mantenimiento");
  // Adds to the hour already set: 60 + 15 are the 75 minutes expected below.
  await press("+15 min");
  await page.getByText("(dentro de 75 min)").waitFor();
  const { ends_at, since } = await stored();
  await page.evaluate(() => {
    const now = JSON.parse(localStorage["gloomwell.mock.maint"]);
    // The second person's message is written past the panel, whose form knows nothing of it.
    localStorage["gloomwell.mock.maint"] = JSON.stringify({ ...now, message: "Ya casi" });
  });
  await page.locator("#mt-title").fill("Obras");
  await press("Guardar cambios");
  // The title comes from the form and the message from the other person, while start and end stay
  // as they were.
  await expect.poll(stored).toEqual({ active: true, since, ends_at, title: "Obras", message: "Ya casi" });
  expect(Date.parse(since)).toBeLessThan(Date.parse(ends_at));
  expect(complaints).toEqual([]);
});

test("a proposal that makes no sense is listed, and can be rejected", async () => {
  const { page, complaints, show, press } = await openPanel();
  await page.evaluate(() => {
    const at = new Date().toISOString();
    // Every field but coins has a type that can't be used. The second row has no patch at all.
    const patch = { pools: 5, stats: "x", mods: [1], name: {}, coins: 7 };
    const row = { id: 1, item_id: window.__GLWE.ITEMS[0].id, patch, note: {}, status: "revision", updated_at: at };
    localStorage["gloomwell.mock.itemedits"] = JSON.stringify([row, { ...row, id: 2, patch: null }]);
  });
  await show("Objetos");
  await page.getByRole("button", { name: "Propuestas" }).click();
  // One list with one line: coins from 0 to 7. The unusable fields are left out, and the row
  // without a patch adds no list.
  expect(await page.locator(".it-changes").allInnerTexts()).toEqual([expect.stringMatching(/^Mirlcoins\s+0\s+7$/)]);
  await page.getByRole("button", { name: "Rechazar" }).first().click();
  await page.getByText("RECHAZADA", { exact: true }).waitFor();
  // Opening the editor is part of the test, since it has to cope with the same odd data without a
  // complaint.
  await press("Editar");
  expect(complaints).toEqual([]);
});
