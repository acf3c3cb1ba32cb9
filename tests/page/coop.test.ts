/*
 * Two pairs of pages play together by a room code, once over a direct line and once through the
 * relay. The host enters a room, the test carries its code to the guest, and the seats are polled
 * until both are there. In the second test only the guest is sent through a small TCP proxy, so
 * its connection can be cut while the host keeps its own. What one page does is then checked on
 * the other.
 */
import { type AddressInfo, connect, createServer, type Socket } from "node:net";
import { expect, inject, test } from "vitest";
import { type OpenedPage, openPage } from "./browser";

/** Nobody outside this machine is asked for a way to the other page. */
async function open(name: string, more = ""): Promise<OpenedPage> {
  const opened = await openPage(`name=${name}&${more}`);
  await opened.until(({ state }) => state === "menu");
  // Object.assign gives back window, and "&& null" keeps evaluate from carrying that out of the
  // page.
  await opened.page.evaluate(() => Object.assign(window, { GLW_ICE: [] }) && null);
  return opened;
}

/**
 * Seats are cut down to name and host, in the order of the page's own list, so two pages can be
 * compared directly.
 */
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

  // The guest gets no hint from the test. It has to notice by itself that the host is gone, and
  // leave the shared game.
  await host.page.close({ runBeforeUnload: false });
  const isAlone = () => guest.page.evaluate(() => !window.__GLWE.Coop.active);
  await expect.poll(isAlone, { timeout: 10_000 }).toBe(true);
  expect([host.complaints, guest.complaints]).toEqual([[], []]);
});

/** A way to the relay that breaks when it is told to. */
async function openLine() {
  const { hostname, port } = new URL(inject("address"));
  const ends = new Set<Socket>();
  let isBroken = false;
  const line = createServer((near) => {
    const far = connect(Number(port), hostname);
    // A socket's "error" event without a listener would be thrown and end the test process, and
    // cutting lines provokes such errors.
    for (const end of [near, far]) ends.add(end.on("error", () => {}));
    // pipe returns its target, so the second pipe carries the answers from far back to near.
    near.pipe(far).pipe(near);
    // While the line is broken, new connections are accepted and cut at once, so attempts to
    // reconnect fail too.
    if (isBroken) breakAll();
  });
  function breakAll(): void {
    for (const end of ends) end.destroy();
    ends.clear();
  }
  // Port 0 lets the system choose a free port, which is known only once the server listens.
  await new Promise<void>((done) => line.listen(0, "127.0.0.1", done));
  return {
    address: `http://127.0.0.1:${(line.address() as AddressInfo).port}`,
    setBroken(broken: boolean) {
      isBroken = broken;
      breakAll();
    },
    close() {
      // A closed server still waits for its open connections, so these are cut first.
      breakAll();
      line.close();
    },
  };
}

test("a guest whose line breaks for some seconds is told so, and plays on", async () => {
  const line = await openLine();
  const [host, guest] = await Promise.all([
    open("Ana", "nodirect=1"),
    open("Leo", `nodirect=1&coopsrv=${line.address}`),
  ]);
  const code = await host.page.evaluate(() => {
    window.__GLWE.Coop.enterRoom(null, true);
    return window.__GLWE.Coop.code;
  });
  await guest.page.evaluate((code) => window.__GLWE.Coop.enterRoom(code, false), code);
  await expect.poll(() => seats(host), { timeout: 15_000 }).toHaveLength(2);
  await host.page.evaluate(() => window.__GLWE.Coop.startAfterSettle());
  await Promise.all([host, guest].map((each) => each.until(({ state }) => state === "play")));

  const note = () => guest.page.evaluate(() => window.__GLWE.Coop.netNote()?.text);
  line.setBroken(true);
  await expect.poll(note, { timeout: 15_000 }).toBe("Sin conexión con el servidor… reconectando");
  await guest.page.waitForTimeout(1000); // after 8 s of silence the host goes on alone
  line.setBroken(false);
  await expect.poll(note, { timeout: 15_000 }).toBe("Conexión recuperada · sincronizando…");
  const moves = (x: number) =>
    guest.page.evaluate(
      (x) => Object.assign(window.__GLWE.Input, { override: { move: { x, y: 0 }, hits: {} } }) && null,
      x,
    );
  // Seat 1 is the guest, read on the host's page. It moves there only if the guest's input gets
  // through again.
  const place = () => host.page.evaluate(() => window.__GLWE.game.players[1].x);
  const before = await place();
  await moves(1);
  await expect.poll(place, { timeout: 15_000 }).toBeGreaterThan(before + 30);
  expect(await host.page.evaluate(() => window.__GLWE.game.players.map(({ dead }) => dead))).toEqual([false, false]);
  line.close();
});
