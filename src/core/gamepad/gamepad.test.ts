/*
 * Plays a fake pad, served by a stubbed navigator, against a started game. A test sets sticks and
 * buttons, lets a step pass with `look`, and reads the result from G.Input. The last reading and
 * the repeat timers outlive a test, so each one ends with the pad released.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import { startGame } from "../../start-game";
import { page } from "../page";

const { game } = startGame({ seed: 1 });
const pad = {
  id: "",
  connected: true,
  axes: [0, 0, 0, 0],
  buttons: Array.from({ length: 17 }, () => ({ pressed: false, value: 0 })),
};

/**
 * Whatever is not named is released; without arguments that is everything.
 */
function hold(...buttons: number[]): void {
  for (const [i, button] of pad.buttons.entries()) button.pressed = buttons.includes(i);
}

/**
 * Clearing comes first: after the poll, endFrame would wipe what the pad had just pressed.
 */
function look(state: Game["state"]): void {
  G.Input.endFrame();
  game.state = state;
  G.Input.pollPad(game);
}

beforeEach(() => {
  vi.stubGlobal("navigator", { getGamepads: () => [null, pad] });
  G.Settings.padBinds = {};
  G.Settings.padAim = "free";
});

// The look needs the stubbed navigator, so it precedes the unstubbing. It records every button as
// up; one remembered as held would not count as new in the next test.
afterEach(() => {
  hold();
  pad.axes = [0, 0, 0, 0];
  look("menu");
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

it("reads sticks beyond their dead zone, the d-pad before them, and aims with what no action wants", () => {
  const half = Math.SQRT1_2;
  // With the standard dead zone, 0.61 becomes (0.61 - 0.22) / 0.78 = 0.5, and 0.3 about 0.1, too
  // little to aim.
  const cases: [axes: number[], buttons: number[], move: number[] | null, shoot: number[] | null][] = [
    [[0.2, 0, 0.3, 0], [], null, null],
    [[0.61, 0, 0, -0.8], [], [0.5, 0], [0, -1]],
    [[1, 0, 0, 0], [12, 14], [-half, -half], null],
    [[0, 0, 0, 0], [0, 1], null, [half, half]],
  ];
  for (const [axes, buttons, move, shoot] of cases) {
    pad.axes = axes;
    hold(...buttons);
    look("play");
    for (const [got, wanted] of [
      [G.Input.pad?.move, move],
      [G.Input.pad?.shoot, shoot],
    ] as const) {
      if (!wanted) expect(got).toBeNull();
      else expect([got?.x, got?.y].map((value) => value?.toFixed(3))).toEqual(wanted.map((value) => value.toFixed(3)));
    }
  }
  pad.axes = [0, 0, 0.7, 0.7];
  G.Settings.padAim = "4";
  look("play");
  expect(G.Input.shoot()).toEqual({ x: 0, y: 1 });
  // Buttons 0 and 1 are still held from the last case. Once bomb owns 0, only 1 still aims, to the
  // right.
  G.Input.setPadBind("bomb", 0);
  pad.axes = [0, 0, 0, 0];
  look("play");
  expect(G.Input.shoot()).toEqual({ x: 1, y: 0 });
});

it("hits an action once, however long its button is held", () => {
  hold(7);
  look("play");
  expect(G.Input.actHit("active")).toBe(true);
  look("play");
  expect(G.Input.actHit("active")).toBe(false);
});

it("gives a button to one action alone, and tells which one lost it", () => {
  expect(G.Input.setPadBind("pause", 7)?.id).toBe("active");
  expect(G.Settings.padBinds).toEqual({ active: [5], pause: [7] });
  const take = vi.fn();
  G.Input.capturePad = take;
  hold(7);
  // Button 7 now belongs to pause, which would press Enter here; the capture ends the poll before
  // that.
  look("menu");
  expect(take).toHaveBeenCalledWith(7);
  expect(G.Input.hit("Enter")).toBe(false);
});

it("repeats a held arrow by the clock", () => {
  let now = 5000;
  vi.spyOn(page, "now").mockImplementation(() => now);
  hold(13);
  const presses: number[] = [];
  // The first press sets the next one 380 ms off, later ones 110 ms; the one due at 710 lies past
  // the end.
  for (let ms = 0; ms <= 640; ms += 10) {
    now = 5000 + ms;
    look("menu");
    if (G.Input.hit("ArrowDown")) presses.push(ms);
  }
  expect(presses).toEqual([0, 380, 490, 600]);
});

it("closes the pause with the button that opened it", () => {
  hold(9);
  look("play");
  expect(G.Input.actHit("pause")).toBe(true);
  hold();
  // Without this look at the released button, the second press would not count as new.
  look("pause");
  hold(9);
  look("pause");
  expect([G.Input.hit("Escape"), G.Input.hit("Enter")]).toEqual([true, false]);
});
