/*
 * Exercises the text tools on `G.HUD` with a fake context that notes the texts and rectangles
 * drawn. In it a character is as wide as its pixel size, so 7 characters at 8 take 56 and the
 * expected breaks can be counted out. The tests share one `G`, prepared once before them, so those
 * that set a phone or a view scale take it out again.
 */
import { beforeAll, describe, expect, it } from "vitest";
import { setupDevice } from "../../core/browser/device";
import { setupSettings } from "../../core/settings";
import { setupSwitches } from "../../core/switches";
import { setupI18n } from "../../i18n/i18n";
import { G } from "../../namespace";
import { setupHud } from "../hud";
import { fakeContext } from "../kit/fake-context.fixture";
import { smallest } from "./letters";
import { setupHudText } from "./text";

// `setupHudText` extends `G.HUD` and listens to `G.I18n`, so it comes after the setup of both.
beforeAll(async () => {
  setupSwitches();
  setupSettings();
  setupI18n();
  setupHud();
  setupHudText();
  await G.I18n.switch("en");
  G.I18n.add({ "Elige {0}": "Choose {0}", Fuego: "Fire", "Baya azul": "Blue berry" }, "en");
});

describe("text", () => {
  it("translates what the game says and leaves players' names alone", () => {
    const { ctx, texts } = fakeContext();
    G.HUD.plain(ctx, "Baya azul", 0, 0, 8, "#fff", "left");
    // "Fuego" has a translation, yet stays: `named` translates the template alone, and `asIs`
    // translates nothing afterwards.
    G.HUD.asIs.plain(ctx, G.HUD.named("Elige {0}", "Fuego"), 0, 0, 8, "#fff", "left");
    expect(texts).toEqual(["Blue berry", "Choose Fuego"]);
  });

  it("translates a wrapped text once", () => {
    const { ctx, texts } = fakeContext();
    // The first line cut from the translation, "Fuego", is itself a Spanish key. Without the
    // memory of translated lines it would be drawn as "Fire".
    G.I18n.add({ "Arde y arde": "Fuego burns", Fuego: "Fire" }, "en");
    for (const line of G.HUD.wrap(ctx, "Arde y arde", 8, 50)) G.HUD.plain(ctx, line, 0, 0, 8, "#fff", "left");
    expect(texts).toEqual(["Fuego", "burns"]);
  });

  it("puts the marks of capitals in place, in the shadow too", () => {
    // Three letters take 24, so the text begins at 100, 100 - 12 or 100 - 24.
    for (const [align, edge] of [
      ["left", 100],
      ["center", 88],
      ["right", 76],
    ] as const) {
      const { ctx, texts, rects } = fakeContext();
      G.HUD.asIs.text(ctx, "EáÚ", 100, 50, 8, "#fff", align);
      expect(texts).toEqual(["EáU", "EáU"]);
      const accent = [
        [edge + 19, 43],
        [edge + 18, 44],
      ];
      // The shadow goes first, one pixel right and down, since 8 is below the 14 from which it
      // moves by two.
      expect(rects.map(({ x, y }) => [x, y])).toEqual([...accent.map(([x, y]) => [x + 1, y + 1]), ...accent]);
    }
  });

  it("breaks lines between words, and anywhere in Chinese", () => {
    const { ctx } = fakeContext();
    // A width of 1 forces every possible break. At 16, "漢字。" would take 24, and "。" may not begin
    // a line, so "字" moves down with it.
    const cases: [text: string, maxW: number, lines: string[]][] = [
      ["a漢字bc d", 1, ["a", "漢", "字", "bc", "d"]],
      ["漢字 漢字", 40, ["漢字 漢字"]],
      ["漢字。漢", 16, ["漢", "字。", "漢"]],
      ["uno dos tres", 56, ["uno dos", "tres"]],
      ["larguísimo y", 24, ["larguísimo", "y"]],
      ["Mega-Umbralux -10", 80, ["Mega-", "Umbralux", "-10"]],
      ["", 24, []],
    ];
    for (const [text, maxW, lines] of cases) expect(G.HUD.asIs.wrap(ctx, text, 8, maxW)).toEqual(lines);
  });

  it("shrinks a text to fit, then cuts it", () => {
    const { ctx } = fakeContext();
    const { fitLines } = G.HUD.asIs;
    expect(fitLines(ctx, "uno dos", 8, 60, 1)).toEqual({ lines: ["uno dos"], size: 8, lh: 13 });
    // Twelve characters need 96, 84, 72 and then 60 at size 5, which just fits.
    expect(fitLines(ctx, "uno dos tres", 8, 60, 1)).toEqual({ lines: ["uno dos tres"], size: 5, lh: 10 });
    expect(fitLines(ctx, "Barrierefreiheit", 8, 112, 1).size).toBe(7);
    expect(fitLines(ctx, "Barrierefreiheit", 8, 40, 1).lines).toEqual(["Barrier…"]);
    expect(fitLines(ctx, "palabra ".repeat(60), 8, 120, 2, 8).lines).toEqual(["palabra palabra", "palabra palabr…"]);
  });

  it("enlarges small letters on a phone, but cuts no text for it", () => {
    const { ctx } = fakeContext();
    const { fitLines, measure } = G.HUD.asIs;
    G.query.mobile = "1";
    setupDevice();
    expect([5, 6, 8, 12].map((size) => measure(ctx, "a", size))).toEqual([7, 8, 8, 12]);
    // Size 3 is drawn at 5 on a phone, and 12 times 5 fits in 60. The usual least size of 5 would
    // be drawn at 7 and be cut.
    const { lines, size } = fitLines(ctx, "uno dos tres", 6, 60, 1, smallest());
    expect([lines, measure(ctx, "a", size)]).toEqual([["uno dos tres"], 5]);
    delete G.query.mobile;
    setupDevice();
  });

  it("never writes letters with fewer pixels than the font has rows", () => {
    const { ctx } = fakeContext();
    const small = (sc: number) => {
      G.view = { sc } as typeof G.view;
      return [4, 6, 8].map((size) => G.HUD.asIs.measure(ctx, "a", size));
    };
    // At scale 1.25 the least size is 8 / 1.25 = 6.4, which lifts 4 and 6 but not 8.
    expect([1, 1.25, 2].map(small)).toEqual([
      [8, 8, 8],
      [6.4, 6.4, 8],
      [4, 6, 8],
    ]);
    Reflect.deleteProperty(G, "view");
  });
});
