import { expect, test } from "vitest";
import { openPage } from "./browser";

test("what the staff write reaches the players", async () => {
  const { page, complaints } = await openPage("offline=0&mockauth=1&admin=1");
  await page.waitForFunction(() => window.__GLWE?.Account?.status === "signedOut");
  await page.evaluate(() => window.__GLWE.Account.signUp("ana@example.com", "Secret-1", "Ana"));
  await page.waitForFunction(() => window.__GLWE.Account.hasPanel());
  await page.evaluate(() => window.__GLWE.AdminPanel?.open());
  const show = (name: string) => page.getByRole("navigation").getByRole("button", { name }).click();

  await show("Noticias");
  await page.getByRole("button", { name: "+ Noticia" }).click();
  await page.getByRole("button", { name: "Publicar en el menú" }).click();
  await page.getByText("Falta el título.").waitFor();
  await page.locator("#nw-title").fill("<b>Cometas</b>");
  await page.getByRole("button", { name: "Publicar en el menú" }).click();
  await page.getByRole("button", { name: "Guardar cambios" }).waitFor();
  await expect.poll(() => page.evaluate(() => window.__GLWE.Account.news?.at(-1)?.title)).toBe("<b>Cometas</b>");

  await show("Bot");
  await page.locator("#bt-code").pressSequentially("ver ano-27");
  await page.locator("#bt-fichas").fill("300");
  await page.getByRole("button", { name: "Crear / actualizar código" }).click();
  await page.getByText("Código «VERANO-27» guardado.").waitFor();
  expect(await page.locator("#bt-code").inputValue()).toBe("");
  await page.evaluate(() => window.__GLWE.Account.redeemCode("verano-27"));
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
      click: (act) => act === "kite-fly" && ++flights > 0,
    });
    AdminPanel?.rerender();
  });
  await show("Cometas");
  await page.getByRole("button", { name: "Volar" }).click();
  await page.getByText("<1>").waitFor();
  expect(complaints).toEqual([]);
});
