import { expect, test } from "vitest";
import { openPage } from "./browser";

const UP = 12;
const DOWN = 13;
const CONFIRM = 0;

test("a gamepad walks an overlay's controls, and the focus goes along when it scrolls", async () => {
  const { page, until } = await openPage();
  await until(({ state }) => state === "menu");
  await page.evaluate(() => {
    const overlay = document.getElementById("shop-ui") as HTMLElement;
    const rows = Array.from({ length: 60 }, (_, i) => `<p style="height:40px;margin:0"><button>${i}</button></p>`);
    overlay.innerHTML = `<div style="position:fixed;inset:0;height:400px;overflow-y:auto">${rows.join("")}</div>`;
    overlay.hidden = false;
  });
  /** Holds buttons and the right stick for one look, and answers what has the focus then. */
  const look = (buttons: number[], rightY = 0) =>
    page.evaluate(
      ([held, tilt]) => {
        const { Input, game } = window.__GLWE;
        const pad = (wanted: number[]) => ({
          ...{ id: "", connected: true, axes: [0, 0, 0, tilt] },
          buttons: Array.from({ length: 17 }, (_, i) => ({ pressed: wanted.includes(i), value: 0 })),
        });
        for (const wanted of [held, []]) {
          navigator.getGamepads = () => [pad(wanted) as unknown as Gamepad];
          Input.pollPad(game);
        }
        navigator.getGamepads = () => [];
        return Number(document.activeElement?.textContent);
      },
      [buttons, rightY] as const,
    );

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
