/*
 * Checks rebinding, the merging of devices, the life of a press and the naming of keys. No canvas
 * is attached and no event sent: tests write keys, touch and override straight into G.Input and
 * ask its queries, on records that setupInput makes anew each time.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { G } from "../namespace";
import { keyOf, setupInput } from "./input";
import { page } from "./page";
import { setupSettings } from "./settings";

beforeEach(() => {
  page.store("gloomwell.settings.v1", null);
  setupSettings();
  setupInput();
});

describe("input", () => {
  it("takes a key from the action that had it", () => {
    const { Input, Settings } = G;
    expect(Input.setBind("active", 1, "w")?.id).toBe("up");
    expect(Settings.keyBinds).toEqual({ up: ["", ""], active: ["e", "w"] });
    // With "w" back, up equals its default again and drops out of the stored binds, which keep
    // only what differs.
    expect(Input.setBind("up", 0, "w")?.id).toBe("active");
    expect(Settings.keyBinds).toEqual({ active: ["e", ""] });
  });

  it("merges the devices by rank", () => {
    const { Input } = G;
    Input.keys.w = Input.keys.d = true;
    expect(Input.move().x).toBeCloseTo(Math.SQRT1_2);
    Input.keys.s = Input.keys.a = true;
    expect(Input.move()).toEqual({ x: 0, y: 0 });
    Input.keys.ArrowUp = true;
    // Touch has a move but no shot, so the shot falls through to the held arrow key.
    Input.touch = { move: { x: 0.5, y: 0 }, shoot: null, hits: {}, held: {} };
    expect([Input.move(), Input.shoot()]).toEqual([
      { x: 0.5, y: 0 },
      { x: 0, y: -1 },
    ]);
    // The override's null does not fall through: it means standing still. Its hits go by first
    // default key, so "e" is active.
    Input.override = { move: null, shoot: null, hits: { e: true } };
    expect([Input.move(), Input.shoot(), Input.actHit("active")]).toEqual([{ x: 0, y: 0 }, null, true]);
  });

  it("lets a press live for one step", () => {
    const { Input } = G;
    Input.press(" ");
    expect([Input.hit(" "), Input.actHit("active"), Input.gameHit(" "), Input.gameHit("e")]).toEqual([
      true,
      true,
      false,
      true,
    ]);
    Input.endFrame();
    expect(Input.hit(" ")).toBe(false);
  });

  // Only letters outside the Latin script take the name of their place; "A" on KeyQ stays "a".
  it.each([
    ["ц", "KeyW", "w"],
    ["Σ", "KeyS", "s"],
    ["A", "KeyQ", "a"],
    ["ñ", "Semicolon", "ñ"],
    ["!", "Digit1", "!"],
    ["ArrowUp", "ArrowUp", "ArrowUp"],
  ])("takes %s on %s for %s, whatever alphabet the layout writes", (key, code, name) => {
    expect(keyOf({ key, code })).toBe(name);
  });

  it("names keys as a player reads them", () => {
    const names = ["ArrowLeft", " ", "F11", "LaunchMediaPlayer", "", "ñ"].map((key) => G.Input.keyName(key));
    expect(names).toEqual(["←", "ESPACIO", "F11", "LAUNCHMED", "—", "Ñ"]);
  });
});
