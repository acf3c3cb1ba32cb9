/*
 * Takes one page through three roles in turn, none, moderator and administrator, and checks what
 * the panel shows and does for each. become signs up on its first call and reopens the panel every
 * time. Before the administrator's turn Account.admin is replaced, so that the reopened panel
 * loads rows full of markup. The replacement also notes each action in window.calls, and the last
 * steps read that list to tell whether a dialog went through.
 */
import { expect, test } from "vitest";
import { openPage } from "./browser";

test("only the staff gets in, and sees what players wrote as text; nothing final happens by a slip", async () => {
  const { page, until, complaints } = await openPage("offline=0&mockauth=1");
  await until(({ state }) => state === "menu");
  const become = (role: "admin" | "mod" | null) =>
    page.evaluate(async (role) => {
      const { query, Account, AdminPanel } = window.__GLWE;
      if (!Account.user) await Account.signUp("ana@correo.es", "Abcdef-1", "Ana Luz");
      Account.ui?.hide();
      AdminPanel?.close();
      // The undefined values wipe the former role first; with null, Object.assign skips the last
      // argument and no role remains.
      Object.assign(query, { admin: undefined, mod: undefined }, role && { [role]: "1" });
      // Signing up asks for the role too, and one question at a time is under way.
      const isKnown = () => Account.adminKnown() && Account.isAdmin() === (role === "admin");
      // Waits until role and panel agree, for at most 100 rounds of 50 ms plus the checks, then
      // opens the panel either way.
      for (let tries = 0; tries < 100 && !(isKnown() && Account.hasPanel() === (role !== null)); tries++) {
        await Account.checkAdmin();
        await new Promise((done) => setTimeout(done, 50));
      }
      AdminPanel?.open();
    }, role);
  const panel = page.locator("#admin-ui");

  await become(null);
  expect(await page.evaluate(() => window.__GLWE.Account.toastMsg?.text)).toMatch(/^Solo para administradores/);
  expect(await panel.isVisible()).toBe(false);

  await become("mod");
  await panel.locator(".ad-tab").first().waitFor();
  expect(await panel.locator('[data-tab="jugadores"], [data-act="refresh"]').count()).toBe(0);

  await page.evaluate(() => {
    const { Account } = window.__GLWE;
    // The quote and bracket end an attribute and its tag, so pasted as HTML this becomes an image
    // whose failed load sets window.fooled.
    const evil = `"><img src="nowhere" onerror="window.fooled = true">`;
    const player = { id: evil, trainer_name: evil, avatar_dex: evil, warns: 2, last_seen: evil, created_at: evil };
    const at = new Date().toISOString();
    const event = {
      ...player,
      user_id: evil,
      target: evil,
      at,
      kind: evil,
      detail: { [evil]: evil },
      action: evil,
      args: { a: evil },
    };
    const calls: string[] = [];
    Account.isMock = false;
    Account.admin = async (action) => {
      calls.push(action);
      if (action === "system") throw new Error("timeout");
      if (action === "detail") return { perfil: player, runs: [], avisos: [event], desbloqueos: [evil] };
      return { rows: action === "players" ? [player] : [event] };
    };
    Object.assign(window, { calls });
  });
  await become("admin");
  // Players come last because the next click needs a player's row on the screen.
  for (const tab of ["sanciones", "registro", "jugadores"]) {
    await panel.locator(`[data-tab="${tab}"]`).click();
    await panel.locator('.ad-main [data-act="open"]').first().waitFor();
  }
  await panel.locator('.ad-player[data-act="open"]').click();
  await panel.locator('[data-act="dtab"][data-v="unl"]').click();
  expect(await panel.locator('img[src="nowhere"]').count()).toBe(0);
  expect(await page.evaluate(() => "fooled" in window)).toBe(false);

  const calls = () => page.evaluate(() => (window as unknown as { calls: string[] }).calls);
  await panel.locator('[data-act="m-ban"]').click();
  // Enter on the focused cancel button must cancel, not confirm the dialog.
  await panel.locator('[data-act="m-cancel"]').press("Enter");
  await panel.locator('[data-act="danger"]').click();
  await panel.locator('[data-act="m-delete"]').click();
  // Typed without choosing a field, so the dialog has to put the focus there itself.
  await page.keyboard.type("somebody");
  await page.keyboard.press("Enter");
  expect(await panel.locator(".ad-wrong").textContent()).toBe("El nombre no coincide.");
  await page.keyboard.press("Escape");
  expect(await calls()).not.toContain("delete");
  expect(await calls()).not.toContain("ban");

  await panel.locator('[data-act="m-ban"]').click();
  await page.keyboard.press("Enter");
  await expect.poll(calls).toContain("ban");
  // Escape takes away one layer at a time: first the player's file, then the panel.
  await page.keyboard.press("Escape");
  expect([await panel.locator(".ad-file").count(), await panel.isVisible()]).toEqual([0, true]);
  await page.keyboard.press("Escape");
  expect(await panel.isVisible()).toBe(false);
  expect(complaints).toEqual([]);
});
