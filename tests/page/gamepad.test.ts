/*
 * Two tests feed an invented gamepad to the page and watch where the focus goes. hold replaces
 * navigator.getGamepads, lets the game poll it, and answers with the text of the focused button.
 * The first test walks and scrolls a long overlay; the second checks that small cards take neither
 * pad nor keys until asked, then work with both.
 */
import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import type { Profile } from "../../src/account/profile";
import { openPage } from "./browser";

/**
 * These are indexes into the button list of the standard gamepad layout, where 12 and 13 are up
 * and down on the directional pad.
 */
const UP = 12;
const DOWN = 13;
const CONFIRM = 0;
const BACK = 1;
const TO_CARD = 3;

/** Holds buttons and the right stick for one look, and answers what has the focus then. */
const hold = (page: Page, buttons: number[], rightY = 0) =>
  page.evaluate(
    ([held, tilt]) => {
      const { Input, game } = window.__GLWE;
      const pad = (wanted: number[]) => ({
        id: "",
        connected: true,
        axes: [0, 0, 0, tilt],
        buttons: Array.from({ length: 17 }, (_, i) => ({ pressed: wanted.includes(i), value: 0 })),
      });
      // The second look has no button down, so the next call counts as a new press and not as one
      // still held. Everything runs without a pause, so no frame of the page comes in between.
      for (const wanted of [held, []]) {
        navigator.getGamepads = () => [pad(wanted) as unknown as Gamepad];
        Input.pollPad(game);
      }
      navigator.getGamepads = () => [];
      return document.activeElement?.closest("button")?.textContent;
    },
    [buttons, rightY] as const,
  );

test("a gamepad walks an overlay's controls, and the focus goes along when it scrolls", async () => {
  const { page, until } = await openPage();
  await until(({ state }) => state === "menu");
  await page.evaluate(() => {
    const overlay = document.getElementById("shop-ui") as HTMLElement;
    // Sixty rows of 40 px in a box of 400 px: ten fit at a time, and the rest need scrolling.
    const rows = Array.from({ length: 60 }, (_, i) => `<p style="height:40px;margin:0"><button>${i}</button></p>`);
    overlay.innerHTML = `<div style="position:fixed;inset:0;height:400px;overflow-y:auto">${rows.join("")}</div>`;
    overlay.hidden = false;
  });
  const look = async (buttons: number[], rightY = 0) => Number(await hold(page, buttons, rightY));

  expect([await look([DOWN]), await look([DOWN]), await look([DOWN]), await look([UP])]).toEqual([0, 1, 2, 1]);
  let focus = 0;
  // Only the stick is tilted here. The focus must move past the ten rows seen at first, and the
  // next DOWN must go on from there.
  for (let i = 0; i < 30; i++) focus = await look([], 1);
  expect(focus).toBeGreaterThan(15);
  expect(await look([DOWN])).toBe(focus + 1);

  // Not awaited yet, since the listener has to be in place before the button is pressed. It
  // listens in the capture phase, so a handler that stops the event further down cannot hide it.
  const pressed = page.evaluate(
    () => new Promise((hear) => addEventListener("click", ({ target }) => hear((target as Element).textContent), true)),
  );
  await look([CONFIRM]);
  expect(Number(await pressed)).toBe(focus + 1);
});

test("a card leaves pad and keys to the game until it is asked for, and both can close it", async () => {
  const { page, until } = await openPage();
  await until(({ state }) => state === "menu");
  const enter = (state: "play" | "menu") => page.evaluate((state) => void (window.__GLWE.game.state = state), state);
  const press = async (key: string) => {
    await page.keyboard.press(key);
    return page.evaluate(() => document.activeElement?.closest("button")?.textContent);
  };
  const cards = {
    "#upd-toast": { raise: () => window.__GLWE.Update?.show("0.0.2"), controls: ["Actualizar", "Luego"] },
    "#sanc-warn": {
      raise: () => window.__GLWE.Sanctions?._show.warn({ warns: 1 } as Profile),
      controls: ["✕", "Entendido"],
    },
    "#invite-pop": {
      raise() {
        const invites = [{ id: 1, from: "b", name: "Bea", avatar: "0003", code: "ABCD" }];
        window.__GLWE.Account.friends = { friends: [], invites } as unknown as typeof window.__GLWE.Account.friends;
      },
      controls: ["Unirse", "X"],
    },
  };
  // The page needs a build number other than the 0.0.2 that the first card offers.
  await page.evaluate(() => Object.assign(window, { GLW_BUILD: "0.0.1" }));
  for (const [selector, { raise, controls }] of Object.entries(cards)) {
    await page.evaluate(raise);
    const firstButton = page.locator(`${selector} button`).first();
    await firstButton.waitFor();
    const focus: unknown[] = [];
    // For the first card this gives undefined, "Actualizar", "Luego", undefined: DOWN does not
    // enter the card, TO_CARD does, the next DOWN walks inside it, and BACK gives the focus up.
    for (const button of [DOWN, TO_CARD, DOWN, BACK]) focus.push(await hold(page, [button]));
    expect(focus).toEqual([undefined, ...controls, undefined]);

    await enter("play");
    // During play, and in the options below, Tab must not reach the card although it is on the
    // screen.
    expect(await press("Tab")).toBeUndefined();
    await page.evaluate(() => window.__GLWE.game.openOptions("menu"));
    await firstButton.waitFor(); // play puts an invitation off
    expect(await press("Tab")).toBeUndefined();
    await enter("menu");
    // Escape only lets go of the focus and the card stays. The two Tabs and the Enter that follow
    // press its second button, and that closes it.
    expect([await press("Tab"), await press("Tab"), await press("Escape")]).toEqual([...controls, undefined]);
    await press("Tab");
    await press("Tab");
    await press("Enter");
    await page.locator(selector).waitFor({ state: "hidden" });
    // The Enter that closed the card must not have worked on the menu behind it as well.
    expect(await page.evaluate(() => window.__GLWE.game.state)).toBe("menu");
  }
});
