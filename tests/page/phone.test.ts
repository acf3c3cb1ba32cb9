/*
 * Plays the game on an emulated touch screen of 844 × 390 and inspects the panels that open over
 * its menu. The first test sends raw touch events through a browser session and follows the game's
 * state from step to step, so each tap relies on the screen that the one before it reached. The
 * second opens one panel after the other inside the page and gathers every text that is too small
 * or sticks out sideways. Both end by demanding that the complaints gathered by openPage are
 * empty.
 */
import { expect, test } from "vitest";
import { openPage } from "./browser";

test("thumbs alone lead from the home menu into a room, shoot, pause and go on", async () => {
  const { page, complaints, until } = await openPage("mobile=1&seed=9&god=1", { width: 844, height: 390 });
  const device = await page.context().newCDPSession(page);
  /** The fingers that lie on the screen, by id. */
  const fingers = new Map<number, { x: number; y: number }>();
  // Each event lists every finger that is down, not just the one that changed, because the browser
  // compares the list with the one before. Leaving finger 1 out while finger 2 lands would count
  // as lifting it.
  const send = (type: "touchStart" | "touchMove", id: number, x: number, y: number) => {
    fingers.set(id, { x, y });
    const touchPoints = [...fingers].map(([one, point]) => ({ id: one, ...point }));
    return device.send("Input.dispatchTouchEvent", { type, touchPoints });
  };
  // A touchEnd must carry no points, so all fingers go up together. The map is emptied as well, or
  // the next touchStart would put the old fingers back on the screen.
  const lift = async () => {
    fingers.clear();
    await device.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
  };
  const tap = async (x: number, y: number) => {
    const down = send("touchStart", 1, x, y); // its answer waits for the page, and a finger doesn't
    // The press has already copied its point out of the map when lift clears it, so both events go
    // out in order without waiting for the first answer.
    await Promise.all([down, lift()]);
  };

  await until(({ state }) => state === "menu");
  await tap(422, 350);
  await until(({ state }) => state === "modes");
  // Browsers grant full screen only after a real gesture, so this also shows that the tap counted
  // as one.
  expect(await page.evaluate(() => document.fullscreenElement !== null)).toBe(true);
  await tap(422, 290);
  await until(({ state }) => state === "play");

  await send("touchStart", 1, 150, 250);
  // Finger 1 stays down, 60 pixels to the right of where it landed, while the test waits for a
  // room with enemies.
  await send("touchMove", 1, 210, 250);
  await until(({ room, enemies }) => Boolean(room?.endsWith("normal") && enemies));
  await send("touchStart", 2, 700, 250);
  await send("touchMove", 2, 760, 250);
  await page.waitForFunction(() => window.__GLWE.game.room?.shots.some(({ owner }) => owner === "player"));
  // Finger 2 has to go up too, since the next tap would otherwise send it along with finger 1.
  await lift();

  await tap(363, 27);
  await until(({ state }) => state === "pause");
  await tap(422, 65);
  await until(({ state }) => state === "play");
  expect(complaints).toEqual([]);
});

test("every letter of the pages over the menu can be read, and none leaves the window", async () => {
  const { page, complaints } = await openPage("offline=0&mobile=1&night=1", { width: 844, height: 390 });
  await page.waitForFunction(
    () => window.__GLWE?.Account?.status === "signedIn" && window.__GLWE.game.state === "menu",
  );
  const faults = await page.evaluate(async () => {
    const { Shop, Friends, Clan, Chat, Coop, CoopLobby, Account } = window.__GLWE;
    Object.assign(window, { GLW_ICE: [] }); // nobody outside this machine is asked for a way to other pages
    const openRoom = () => {
      Coop.openLobby();
      document.querySelector<HTMLElement>("[data-act=create]")?.click();
    };
    const pages: [name: string, open: () => void, close: () => void][] = [
      ["market", () => Shop?.open("frame"), () => Shop?.close()],
      ["night market", () => Shop?.open("brigand"), () => Shop?.close()],
      ["friends", () => Friends?.open(), () => Friends?.close()],
      ["clan", () => Clan?.open(), () => Clan?.close()],
      ["chat", () => Chat?.open(), () => Chat?.close()],
      ["account", () => Account.ui?.show("account"), () => Account.ui?.hide()],
      ["co-op room", openRoom, () => CoopLobby?.close()],
    ];
    const found: string[] = [];
    for (const [name, open, close] of pages) {
      open();
      let stage: HTMLElement | null = null;
      while (!stage) {
        await new Promise((done) => setTimeout(done, 1000)); // for its answers, too
        stage = document.querySelector(".ov-stage");
      }
      // The bounding box includes CSS transforms and offsetWidth doesn't, so their ratio is the
      // scale of the stage. The computed font size ignores transforms as well: 14 pixels on a
      // stage shown at half size are 7 on the screen, and get reported.
      const scale = stage.getBoundingClientRect().width / stage.offsetWidth;
      for (const element of stage.querySelectorAll("*")) {
        // Only text directly inside the element counts, so a container isn't blamed for the words
        // of its children.
        const text = [...element.childNodes].find((node) => node instanceof Text && node.data.trim());
        const { width, left, right } = element.getBoundingClientRect();
        // Elements that are not laid out have a width of 0 and are passed over.
        if (!text || !width) continue;
        const size = scale * Number.parseFloat(getComputedStyle(element).fontSize);
        // Only the left and right edges are held against the window; top and bottom are not looked
        // at.
        if (size < 8 || left < 0 || right > innerWidth) found.push(`${name}: ${text.textContent}, ${size}`);
      }
      close();
    }
    return found;
  });
  expect([...faults, ...complaints]).toEqual([]);
});
