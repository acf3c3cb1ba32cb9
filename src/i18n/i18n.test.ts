/*
 * Tests the language object from outside, through G.I18n and G.T. All tests share one setup and
 * run on its state: the words added in English and the language chosen there are still in force
 * when the test of kept names begins. The later tests switch for themselves and add the words they
 * need. Their order therefore matters, and a test put in between must not change the language
 * unnoticed.
 */
import { beforeAll, describe, expect, it } from "vitest";
import { page } from "../core/page";
import { setupSettings } from "../core/settings";
import { setupSwitches } from "../core/switches";
import { G } from "../namespace";
import { setupI18n } from "./i18n";

/**
 * Invented words, so that entries of the real dictionaries can't answer for them. The translation
 * "never used" must not come out of any case below.
 */
const WORDS = {
  "Zorbla azul": "Blue zorb",
  GRUMO: "LUMP",
  "Glurpas {0} zorbla{1}": "You keep {0} zorb{1}",
  "{0} grelfa{1}": "{0} grelf{1}",
  "Frunza {0}": "Frunz {0}",
  "Brinfa alto.": "Jump high.",
  "Unfo dol. Trelz cuacro.": "One two.",
  "{0}: a": "never used",
};

// setupI18n ends by choosing a language from the query and the settings, so it goes last.
beforeAll(() => {
  setupSwitches();
  setupSettings();
  setupI18n();
});

describe("translation", () => {
  it("starts in the language that the player's browser wishes for", () => {
    // A saved language comes before the browser's wish and would hide it.
    G.Settings.lang = "";
    // Hong Kong counts as traditional Chinese, an unsupported language falls back to English, and
    // no wish at all to Spanish.
    const found = ["zh-HK", "zh-CN", "pt-PT", "sv-SE", ""].map((wish) => {
      page.language = () => wish;
      return G.I18n.detect();
    });
    expect(found).toEqual(["zt", "zh", "pt", "en", "es"]);
  });

  it("returns Spanish texts as they are", () => {
    expect(G.T("¡Zorbla azul!")).toBe("¡Zorbla azul!");
  });

  it("finds texts by case, pattern, sentence and piece", async () => {
    await G.I18n.switch("en");
    G.I18n.add(WORDS, "en");
    // Some cases guard limits: of four nested "Frunza" three are translated and the rest stays;
    // "1,500" is left alone while "+1,5" gets a point; "constructor" must not find what every
    // object inherits.
    const cases: [string, string][] = [
      ["ZORBLA AZUL", "BLUE ZORB"],
      ["zorbla azul", "blue zorb"],
      ["  Zorbla azul\n", "  Blue zorb\n"],
      ["Grumo", "Lump"],
      ["¡Zorbla azul!", "Blue zorb!"],
      ["GLURPAS 3 ZORBLAS", "YOU KEEP 3 ZORBS"],
      ["Glurpas 1 zorbla", "You keep 1 zorb"],
      ["12 grelfas", "12 grelfs"],
      ["unas grelfas", "unas grelfas"],
      ["Frunza Frunza Frunza Frunza Zorbla azul", "Frunz Frunz Frunz Frunza Zorbla azul"],
      ["Brinfa alto. Unfo dol. Trelz cuacro.", "Jump high. One two."],
      ["Zorbla azul: +1,5 (Grumo)", "Blue zorb: +1.5 (Lump)"],
      ["zorbla azul, grumo.", "blue zorb, lump."],
      ["1,500", "1,500"],
      ["constructor", "constructor"],
    ];
    for (const [text, out] of cases) expect(G.T(text), text).toBe(out);
  });

  it("never translates a name that somebody chose", () => {
    expect(G.T("Grumo")).toBe("Lump");
    // The spaces show that a name is trimmed before it is kept.
    G.I18n.keep(" Grumo ");
    expect(G.T("Grumo")).toBe("Grumo");
  });

  it("writes numbers and marks as each language does", async () => {
    // Spanish sets no point in a number of four digits. The long number also shows rounding to
    // three decimals: .8915 becomes 892.
    const cases: [string, string, string][] = [
      ["es", "1234", "1.234.567,892"],
      ["en", "1,234", "1,234,567.892"],
      ["fr", "1 234", "1 234 567,892"],
    ];
    for (const [code, small, large] of cases) {
      await G.I18n.switch(code);
      expect([G.I18n.num(1234), G.I18n.num(1234567.8915)]).toEqual([small, large]);
    }
    G.I18n.add({ "¡Brinfa ya!": "Sautez maintenant !" }, "fr");
    expect(G.T("¡Brinfa ya!")).toBe("Sautez maintenant\u00a0!");
    // One digit after the point makes a decimal and gets a comma; three make a group of thousands
    // and stay.
    expect(G.T("1.5 y 1.500")).toBe("1,5 y 1.500");
  });

  it("keeps a language's own word when play adds an English one", async () => {
    await G.I18n.switch("en");
    G.I18n.store("de", { "Cueva Plin": "Plinhöhle" });
    // The second argument lets English stand in, as it does for languages whose tables come from
    // files. "Cueva Plon" has no German and so comes out in English.
    G.I18n.use("de", true);
    G.I18n.add({ "Cueva Plin": "Plin Cave", "Cueva Plon": "Plon Cave" }, "en");
    expect([G.T("Cueva Plin"), G.T("Cueva Plon")]).toEqual(["Plinhöhle", "Plon Cave"]);
  });
});
