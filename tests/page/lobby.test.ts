/*
 * Two pages meet in the lobby through its own fields and buttons, and start a run together. open
 * brings each one to the lobby; the code is read from the host's page and typed into the guest's.
 */
import { expect, test } from "vitest";
import { type OpenedPage, openPage } from "./browser";

async function open(query?: string): Promise<OpenedPage> {
  const opened = await openPage(query);
  await opened.until(({ state }) => state === "menu");
  await opened.page.evaluate(() => {
    Object.assign(window, { GLW_ICE: [] }); // nobody outside this machine is asked for a way to the other page
    window.__GLWE.Coop.openLobby();
  });
  return opened;
}

test("two players meet by a code and go down together, whatever they are called", async () => {
  const [host, guest] = await Promise.all([open("offline=0"), open()]); // one has an account on their own device
  await host.page.click("[data-act=create]");
  const code = (await host.page.textContent(".is-code b")) ?? "";

  await guest.page.fill("#co-name", "<img src=x>");
  await guest.page.fill("#co-code", "ab");
  await guest.page.press("#co-code", "Enter");
  expect(await guest.page.textContent(".co-err")).toBe("El código tiene 5 letras.");
  // For a code ABCDE this types " abcde!", so case, spaces and signs must be forgiven.
  await guest.page.fill("#co-code", ` ${code.toLowerCase()}!`);
  await guest.page.press("#co-code", "Enter");
  await guest.page.click("[data-act=ready]");
  // The name must appear as plain text. Taken as markup, it would leave no such text behind.
  expect(await host.page.textContent(".co-seat:nth-child(2) b")).toContain("<img src=x>");

  // The selector matches only once the button is enabled, so the click waits until the host may
  // start.
  await host.page.click("[data-act=start]:enabled");
  await Promise.all([host, guest].map((each) => each.until(({ state }) => state === "play")));
  expect([host.complaints, guest.complaints]).toEqual([[], []]);
});
