import { expect, test } from "vitest";
import { type OpenedPage, openPage } from "./browser";

/** Nobody outside this machine is asked for a way to the other page. */
async function open(name: string): Promise<OpenedPage> {
  const opened = await openPage(`name=${name}`);
  await opened.until(({ state }) => state === "menu");
  await opened.page.evaluate(() => Object.assign(window, { GLW_ICE: [] }) && null);
  return opened;
}

const seats = ({ page }: OpenedPage) =>
  page.evaluate(() => window.__GLWE.Coop.seats().map(({ name, host }) => [name, host]));

test("two windows find each other over the development server, and open a direct line", async () => {
  const [host, guest] = await Promise.all([open("Ana"), open("Leo")]);
  const code = await host.page.evaluate(async () => {
    const coop = window.__GLWE.Coop!;
    await coop.chooseTransport();
    coop.enterRoom(null, true);
    return [coop.transport(), coop.code!];
  });
  expect(code[0]).toBe("servidor");
  await guest.page.evaluate(async (code) => {
    const coop = window.__GLWE.Coop!;
    await coop.chooseTransport(code);
    coop.enterRoom(code, false);
  }, code[1]);

  const table = [
    ["Ana", true],
    ["Leo", false],
  ];
  await expect.poll(() => Promise.all([seats(host), seats(guest)]), { timeout: 10_000 }).toEqual([table, table]);
  const lines = () => host.page.evaluate(() => window.__GLWE.Direct.stats.open);
  await expect.poll(lines, { timeout: 10_000 }).toBe(1);

  await host.page.close({ runBeforeUnload: false });
  const isAlone = () => guest.page.evaluate(() => !window.__GLWE.Coop.active);
  await expect.poll(isAlone, { timeout: 10_000 }).toBe(true);
  expect([host.complaints, guest.complaints]).toEqual([[], []]);
});
