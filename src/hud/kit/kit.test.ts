/*
 * Checks the drawing kit without a browser canvas: the real setup functions fill G once, and the
 * painters then draw into a fake context that records texts and rectangles. The first tests
 * compare wording, for item stats and for the control that belongs to an action. The next ones
 * check the pixel art's data and count the cells painted for the pedestal. The last runs many
 * painters on one context and looks for settings they left changed. G, the page's replaced
 * functions and the kept pictures are shared by all tests, so their order matters.
 */
import { beforeAll, describe, expect, it } from "vitest";
import { page } from "../../core/page";
import { setupSettings } from "../../core/settings";
import { setupSwitches } from "../../core/switches";
import type { ItemDef } from "../../data/item-def";
import { setupI18n } from "../../i18n/i18n";
import { G } from "../../namespace";
import { setupHud } from "../hud";
import { setupHudGlyphs } from "../icons/glyphs";
import { ART, PAL } from "../icons/pix-art";
import { setupHudTags } from "../prompts/tags";
import { setupHudText } from "../text/text";
import { setupUiAltar } from "./altar";
import { fakeContext } from "./fake-context.fixture";
import { setupHudLayers } from "./layers";
import { setupHudPanels } from "./panels";
import { setupUi } from "./ui";

beforeAll(() => {
  setupSwitches();
  setupSettings();
  // Set before setupI18n because the expected texts are Spanish.
  page.language = () => "es";
  setupI18n();
  for (const run of [
    setupHud,
    setupHudText,
    setupHudPanels,
    setupHudLayers,
    setupHudTags,
    setupHudGlyphs,
    setupUi,
    setupUiAltar,
  ])
    run();
});

describe("item stat lines", () => {
  // Health counts in halves: hp 3 reads 1.5 hearts and heal 1 reads half a heart. For rate a
  // negative number is the good one, so -2 has to read as a plus. A heal of 24 is worded as the
  // whole life instead of 12 hearts.
  const cases: [item: Partial<ItemDef>, text: string, good: boolean][] = [
    [{ stats: { rate: -2 } }, "Cadencia +", true],
    [{ stats: { rate: 1 } }, "Cadencia -", false],
    [{ stats: { luck: 0.5 } }, "Suerte +0.5", true],
    [{ stats: { hp: 1 } }, "Corazones +½", true],
    [{ stats: { hp: -1 } }, "Corazones -½", false],
    [{ stats: { hp: 3 } }, "Corazones +1.5", true],
    [{ stats: { hp: 21 } }, "Corazones +10.5", true],
    [{ heal: 1 }, "Cura ½ corazón", true],
    [{ heal: 2 }, "Cura 1 corazón", true],
    [{ heal: 4 }, "Cura 2 corazones", true],
    [{ heal: 24 }, "Cura toda la vida", true],
  ];
  it.each(cases)("%j reads %s", (item, text, good) => {
    // toEqual on the whole array also fails when an item yields a second line.
    expect(G.HUD.itemStatLines(item)).toEqual([{ text, good }]);
  });
});

describe("the control shown for an action", () => {
  // Each case overrides parts of a plain keyboard. An empty first binding gives way to the second,
  // and with both empty the action's own key is shown. The same goes for a pad: without a bound
  // button, q still shows LT.
  const cases: [devices: object, key: string, text: string][] = [
    [{ bindsOf: () => ["", "x"] }, "e", "X"],
    [{ bindsOf: () => [" ", "e"] }, "e", "ESP"],
    [{ bindsOf: () => ["", ""] }, "q", "Q"],
    [{ lastDevice: "touch" }, "Escape", "II"],
    [{ usingPad: () => true, padKind: "ps", padOf: () => [7] }, "e", "R2"],
    [{ usingPad: () => true, padKind: "switch", padOf: () => [0] }, "e", "B"],
    [{ usingPad: () => true, padOf: () => [] }, "q", "LT"],
  ];
  it.each(cases)("%j, key %s: %s", (devices, key, text) => {
    const keyName = (code: string) => (code === " " ? "ESPACIO" : code.toUpperCase());
    const keyboard = { lastDevice: "kb", usingPad: () => false, bindsOf: () => [key], keyName };
    G.Input = { ...keyboard, ...devices } as unknown as typeof G.Input;
    const { ctx, texts } = fakeContext();
    expect(G.HUD.inputGlyph(ctx, key, 0, 0, 14)).toBeGreaterThanOrEqual(14);
    expect(texts).toEqual([text]);
  });
});

describe("pixel pictures", () => {
  it("have rows of one length and letters that their palettes know", () => {
    // Pictures drawn in several palettes are listed here; any other is checked against the palette
    // of its own name.
    const palettes: Record<string, string[]> = {
      heart: ["heartRed", "heartSoul", "heartEmpty"],
      ficha: ["coin"],
      chest: ["chest", "chestGold"],
    };
    for (const [name, rows] of Object.entries(ART)) {
      // A set of row lengths with one member means that all rows are equally long.
      expect(new Set(rows.map((row) => row.length)).size, name).toBe(1);
      for (const palette of palettes[name] ?? [name]) {
        const unknown = [...rows.join("")].filter((letter) => letter !== "." && !PAL[palette][letter]);
        expect(unknown, `${name} in ${palette}`).toEqual([]);
      }
    }
  });

  it("build the pedestal cell by cell, at any height", () => {
    const { ctx, rects } = fakeContext();
    // This stays in place for the test that follows.
    page.surface = (width, height) => ({ width, height, getContext: () => ctx }) as unknown as HTMLCanvasElement; // paints into the fake
    G.UI.altarImg();
    // One rectangle is filled for each cell that isn't clear: 80 above the body, 10 rows of 28 in
    // it and 66 in the rounded foot make 426. This must be the first request for height 18, since
    // a kept picture would paint nothing.
    expect(rects).toHaveLength(426);
    G.UI.altarImg(20);
    // The list still holds the first picture's 426. The taller one adds 426 again and two more
    // body rows of 28.
    expect(rects).toHaveLength(2 * 426 + 2 * 28);
  });
});

it("drawing leaves the caller's context as it was", () => {
  const { HUD, UI } = G;
  const { ctx } = fakeContext();
  // Unusual values, so that a painter that sets its own and doesn't put these back is noticed.
  const mine = {
    font: "7px serif",
    fillStyle: "#123456",
    strokeStyle: "#654321",
    textAlign: "end",
    textBaseline: "top",
  };
  const more = { lineWidth: 9, shadowColor: "#abcdef", imageSmoothingEnabled: true, globalAlpha: 0.5 };
  Object.assign(ctx, mine, more);
  const area = { x: 0, y: 0, w: 90, h: 30 };
  const operations: Record<string, () => unknown> = {
    text: () => HUD.text(ctx, "Una vez", 0, 0, 9, "#fff", "right"),
    title: () => HUD.title(ctx, "Una vez", 0, 0, 20),
    measure: () => HUD.measure(ctx, "Otra vez", 9),
    panel: () => HUD.panel(ctx, 0, 0, 90, 30, { glow: "#fff", band: "#000" }),
    divider: () => HUD.divider(ctx, 0, 0, 90),
    bar: () => HUD.bar(ctx, 0, 0, 90, 8, 0.5, "#fff", { ticks: 3 }),
    arrow: () => HUD.arrow(ctx, 0, 0, "up"),
    backdrop: () => HUD.backdrop(ctx, 0),
    glow: () => HUD.glow(ctx, 0, 0, 9, "#fff"),
    "UI.panel": () => UI.panel(ctx, area, 4, { glow: "#fff" }),
    "UI.button": () => UI.button(ctx, area, "Volver", { kind: "gold" }),
    "UI.chip": () => UI.chip(ctx, 0, 0, "Volver", { border: "#fff" }),
    "UI.bar": () => UI.bar(ctx, 0, 0, 90, 8, 0.5, "#fff"),
    "UI.altar": () => UI.altar(ctx, 0, 0),
  };
  // The context isn't reset between painters; the name in the message tells which one left a
  // change behind.
  for (const [name, draw] of Object.entries(operations)) {
    draw();
    expect(ctx, name).toMatchObject({ ...mine, ...more });
  }
});
