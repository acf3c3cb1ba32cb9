import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { openPage } from "./browser";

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
    const rows = Array.from({ length: 60 }, (_, i) => `<p style="height:40px;margin:0"><button>${i}</button></p>`);
    overlay.innerHTML = `<div style="position:fixed;inset:0;height:400px;overflow-y:auto">${rows.join("")}</div>`;
    overlay.hidden = false;
  });
  const look = async (buttons: number[], rightY = 0) => Number(await hold(page, buttons, rightY));

  expect([await look([DOWN]), await look([DOWN]), await look([DOWN]), await look([UP])]).toEqual([0, 1, 2, 1]);
  let focus = 0;
  for (let i = 0; i < 30; i++) focus = await look([], 1);
  expect(focus).toBeGreaterThan(15);
  expect(await look([DOWN])).toBe(focus + 1);

  const pressed = page.evaluate(
    () => new Promise((hear) => addEventListener("click", ({ target }) => hear((target as Element).textContent), true)),
  );
  await look([CONFIRM]);
  expect(Number(await pressed)).toBe(focus + 1);
});

test("an invitation leaves the pad to the menu until it is asked for", async () => {
  const { page, until } = await openPage();
  await until(({ state }) => state === "menu");
  await page.evaluate(() => {
    const card = document.getElementById("invite-pop") as HTMLElement;
    card.innerHTML = "<button>Unirse</button><button>X</button>";
    card.hidden = false;
  });
  const focus: unknown[] = [];
  for (const button of [DOWN, TO_CARD, DOWN, BACK]) focus.push(await hold(page, [button]));
  expect(focus).toEqual([undefined, "Unirse", "X", undefined]);
  expect(await page.evaluate(() => window.__GLWE.game.state)).toBe("menu");
});
