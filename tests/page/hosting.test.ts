/*
 * A page is made to look hidden while it hosts a run, and the game's frames are counted over about
 * a second. hostHidden does all of this inside the page and puts back what it replaced; the test
 * then judges the lock, the rate and the return to normal.
 */
import { expect, test } from "vitest";
import { openPage } from "./browser";

/** Hidden as browsers do it: no more display frames, then the event. */
async function hostHidden() {
  const G = window.__GLWE;
  const wait = (ms: number) => new Promise((done) => setTimeout(done, ms));
  const nothing = () => {};
  const run = {
    isHost: true,
    inRun: true,
    uiView: () => null,
    update: nothing,
    afterUpdate: nothing,
    noteTick: nothing,
  };
  const { Coop } = G;
  // Whatever run does not name is inherited from the real Coop, which itself stays unchanged.
  G.Coop = Object.assign(Object.create(Coop ?? null), run);
  const waiting: FrameRequestCallback[] = [];
  const { requestAnimationFrame } = window;
  // push returns the new length, which serves as the request's number. The callbacks are kept for
  // later.
  window.requestAnimationFrame = (draw) => waiting.push(draw);
  await wait(100);
  const hide = (hidden: boolean) => {
    // An own property covers the browser's getter, and must be configurable to be defined again
    // when the page is shown.
    Object.defineProperty(document, "hidden", { value: hidden, configurable: true });
    document.dispatchEvent(new Event("visibilitychange"));
  };
  const locks = async () => (await navigator.locks.query()).held?.map(({ name }) => name);

  hide(true);
  await wait(100);
  const hidden = { on: G.bgHost.on, locks: await locks() };
  const from = { frame: G.game.frame, ms: performance.now() };
  await wait(1000);
  // Divided by the time really passed, since timers may be late: 66 frames in 1100 ms make 60.
  const rate = ((G.game.frame - from.frame) * 1000) / (performance.now() - from.ms);

  hide(false);
  await wait(50);
  const shown = { on: G.bgHost.on, locks: await locks() };
  Object.assign(window, { requestAnimationFrame });
  G.Coop = Coop;
  // The kept callbacks go to the real function, or loops that wait for their next frame would
  // stand still.
  for (const draw of new Set(waiting)) requestAnimationFrame(draw);
  return { hidden, shown, rate };
}

test("a hidden host goes on stepping for the others, and stops when it is seen again", async () => {
  const { page, until } = await openPage();
  await until(({ state }) => state === "menu");
  const { hidden, shown, rate } = await page.evaluate(hostHidden);
  expect(hidden).toEqual({ on: true, locks: ["gloomwell-host"] });
  expect(rate).toBeGreaterThan(40); // browsers give hidden pages one turn a second
  expect(rate).toBeLessThan(100); // a busy machine catches up; two clocks at once would make 120
  expect(shown).toEqual({ on: false, locks: [] });
});
