import { expect, test } from "vitest";
import { type OpenedPage, openPage } from "./browser";

async function open(): Promise<OpenedPage> {
  const opened = await openPage();
  await opened.until(({ state }) => state === "menu");
  await opened.page.evaluate(() => {
    Object.assign(window, { GLW_ICE: [] }); // nobody outside this machine is asked for a way to the other page
    window.__GLWE.Coop.openLobby();
  });
  return opened;
}

test("two players meet by a code and go down together, whatever they are called", async () => {
  const [host, guest] = await Promise.all([open(), open()]);
  await host.page.fill("#co-name", "<img src=x>");
  await host.page.press("#co-name", "Enter");
  await host.page.waitForSelector(".co-room");
  const code = await host.page.evaluate(() => window.__GLWE.Coop.code ?? "");

  await guest.page.fill("#co-name", "Leo");
  await guest.page.fill("#co-code", "ab");
  await guest.page.press("#co-code", "Enter");
  expect(await guest.page.textContent(".co-err")).toBe("El código tiene 5 letras.");
  await guest.page.fill("#co-code", ` ${code.toLowerCase()}!`);
  await guest.page.press("#co-code", "Enter");
  await guest.page.click("[data-act=ready]");
  expect(await guest.page.textContent(".co-seat b")).toContain("<img src=x>");

  await host.page.click("[data-act=start]:enabled");
  await Promise.all([host, guest].map((each) => each.until(({ state }) => state === "play")));
  expect([host.complaints, guest.complaints]).toEqual([[], []]);
});
