/*
 * Checks the made looks, the hand-made ones and the markets' wares against the real setup, with
 * only the drawing context and the crew's emblem replaced. Prices, rarities and recipes are pinned
 * to exact values, because a key is all that a look is made from and a changed generator would
 * change looks that players own. The tests share one `G`, set up once in Spanish, so a test that
 * changes a setting must put it back. Painters are judged by how often they fill or by not
 * throwing, not by their pixels.
 */
import { beforeAll, describe, expect, it } from "vitest";
import { hashStr } from "../../core/random";
import { setupSettings } from "../../core/settings";
import { setupSwitches } from "../../core/switches";
import { setupDex } from "../../data/dex";
import { setupFxShapes } from "../../fx/brush/glows";
import { setupFx } from "../../fx/fx";
import { setupI18n } from "../../i18n/i18n";
import { G } from "../../namespace";
import { setupHud } from "../hud";
import { fakeContext } from "../kit/fake-context.fixture";
import { type MadeLook, setupCosGen } from "./cos-gen";
import { setupShopLook } from "./shop-look";
import { COSMETIC_TEXTS } from "./texts.en-fr";
import { CREATURES } from "./title-words";
import { setupWares } from "./wares";

// The order matters: the language can be switched only once `setupI18n` has run, and `setupCosGen`
// comes last because it wraps what `setupShopLook` made. Spanish is set because the names expected
// below are Spanish.
beforeAll(async () => {
  setupSwitches();
  setupSettings();
  setupI18n();
  await G.I18n.switch("es");
  // The empty emblem also lets the hand-made crew frame run past its check for `G.Brigand`, so its
  // corners are covered too.
  G.Brigand = { rLogo() {} } as unknown as typeof G.Brigand; // some frames bear the crew's emblem
  for (const run of [setupDex, setupFx, setupFxShapes, setupHud, setupWares, setupShopLook, setupCosGen]) run();
});

/**
 * Numbers from 0, as the generator counts: `keys("f", 3)` gives f0, f1 and f2.
 */
const keys = (letter: string, count: number) => Array.from({ length: count }, (_, n) => `${letter}${n}`);

describe("made looks", () => {
  it("are for ever what they were when players bought them", () => {
    const catalogues = (["shop", "brigand"] as const).map((fam) => {
      const rows = G.CosGen.catalog(fam);
      // Three marks for each family: how many rows, what they cost together, and a hash of every
      // id, price and rarity in order. The hash notices two rows that swap places, which the sums
      // would miss.
      return [
        rows.length,
        rows.reduce((sum, { price }) => sum + price, 0),
        hashStr(rows.map(({ id, price, rar }) => `${id}:${price}:${rar}`).join(",")),
      ];
    });
    // The 3900 are 1200 frames, 1500 titles and 1200 trails; the crew's 1000 are 300, 400 and 300.
    // A difference here means that looks already sold have changed, so the numbers are not to be
    // adjusted lightly.
    expect(catalogues).toEqual([
      [3900, 121_767, 1_897_981_829],
      [1000, 12_544, 1_102_675_158],
    ]);
  });

  // Samples that name only some fields, as `toMatchObject` ignores the rest. Second hues are not
  // brought back below 360: f2 has 282 + 180 = 462.
  const recipes: [key: string, look: Partial<MadeLook>][] = [
    [
      "f0",
      { rar: "comun", price: 19, style: "double", hue: 225, hue2: 285, sat: 79, lit: 45, orn: "rivet", seed: 7645 },
    ],
    ["f2", { rar: "raro", price: 27, style: "braid", hue: 282, hue2: 462, orn: "star" }],
    ["t0", { rar: "comun", price: 17, hue: 92, sat: 89, lit: 59, mode: "solid", text: "Estratega Errante" }],
    ["s0", { rar: "epico", price: 72, shape: "petal", hue: 6, hue2: 186, pal: "duo", every: 1, motion: "wobble" }],
    ["rf0", { price: 8, style: "dashed", lit: 92, hue2: 355, orn: "rlogo", seed: 6325, bd2: [0, 0, 22] }],
    ["rt8", { rar: "legendario", price: 36, hue: 0, sat: 0, lit: 85, mode: "brigand", text: "Agente de la Noche" }],
  ];
  it.each(recipes)("%s", (key, look) => {
    expect(G.CosGen.spec(key)).toMatchObject(look);
  });

  it("tell nothing of what is no key", () => {
    // Taken off the object on purpose or not, these methods must work without `this`, and they do
    // so by calling `CosGen` by name.
    const { parse, isGen, spec, nameOf, colorOf, info, parseId } = G.CosGen;
    // The first two are one past the last number of their kind; the others have an unknown letter,
    // a capital, an id's prefix, a hand-made look's key, or nothing.
    for (const key of ["f1200", "rt400", "x5", "F5", "frame_f5", "oro", ""]) {
      const answers = [parse(key), isGen(key), spec(key), nameOf(key), colorOf(key), info(key)];
      expect(answers, key).toEqual([null, false, null, "", null, null]);
    }
    expect(parseId("bdg_frame_f5")).toEqual({ key: "f5", fam: "shop", kind: "frame", n: 5 });
    expect(parseId("title_f5")).toBeNull();
  });
});

describe("their names", () => {
  it("are numbered where several share one", () => {
    // The first of a name stays bare, as f4 does, and the next gets II. Low numbers are Roman,
    // while 11 and 32 are in digits.
    const names = ["f4", "f23", "f410", "s1199", "rs299"].map((key) => G.CosGen.nameOf(key));
    expect(names).toEqual([
      "Marco Doble Esmeralda",
      "Marco Doble Esmeralda II",
      "Marco Moteado Esmeralda 11",
      "Estela de triángulos Zafiro VIII",
      "Estela de píxeles Brigand 32",
    ]);
    expect(G.CosGen.nameOf("rf299")).toMatch(/ VI$/);
  });

  it("are 865 for frames and trails, and a title's words are its own", () => {
    const differ = (list: string[], part: "name" | "text") =>
      new Set(list.map((key) => G.CosGen.spec(key)?.[part])).size;
    // All 3000 frames and trails, the same set that `nameOf` counts. They share 865 names, which
    // is why they need numbers, while no two titles of a family have the same words.
    const numbered = [...keys("f", 1200), ...keys("s", 1200), ...keys("rf", 300), ...keys("rs", 300)];
    expect([differ(numbered, "name"), differ(keys("t", 1500), "text"), differ(keys("rt", 400), "text")]).toEqual([
      ...[865, 1500, 400],
    ]);
  });

  it("speak the page's language, which may change", async () => {
    // Asks for the same keys after each switch, so looks kept from the language before would show
    // up. `rarName` does the same for the rarity table.
    const namesIn = async (lang: string) => {
      await G.I18n.switch(lang);
      return [...["f0", "f2", "rf1", "s0"].map((key) => G.CosGen.spec(key)?.name), G.CosGen.info("f0")?.rarName];
    };
    expect(await namesIn("en")).toEqual([
      "Sapphire Double Frame",
      "Royal Amethyst Braided Frame",
      "Brigand Black Braided Frame of Dusk",
      "Crimson Petal Trail",
      "Common",
    ]);
    expect(await namesIn("fr")).toEqual([
      "Cadre Double Saphir",
      "Cadre Tressé Améthyste Royal",
      "Cadre Tressé Noir Brigand",
      "Traînée de pétales Carmin",
      "Commun",
    ]);
    // German has no names of its own and falls back to Spanish. Being the last switch, it also
    // leaves Spanish names for the tests that follow.
    expect(await namesIn("de")).toEqual([
      "Marco Doble Zafiro",
      "Marco Trenzado Amatista Real",
      "Marco Trenzado Negro Brigand",
      "Estela de pétalos Carmesí",
      "Común",
    ]);
  });

  it("name creatures that exist", () => {
    const known = new Set(Object.values(G.DEX).map(([name]) => name));
    // Compares with the first entry of each creature in `G.DEX`; the second check finds a name
    // listed twice.
    expect(CREATURES.filter((name) => !known.has(name))).toEqual([]);
    expect(new Set(CREATURES).size).toBe(CREATURES.length);
  });
});

describe("painters", () => {
  /** How often a shape is filled. */
  const fills = (key: string, points: number): number => {
    // The fake context's `fill` is replaced by a counter, so only shapes painted through `fill`
    // are counted, not rectangles or strokes. Both trails used below fill once for each particle.
    let count = 0;
    const { ctx } = fakeContext();
    ctx.fill = () => void count++;
    const trail = Array.from({ length: points }, (_, i) => ({ x: 10 * i, y: 0 }));
    G.ShopLook.trail(ctx, key, { r: 6, trail });
    return count;
  };

  it("put a particle at each point of a trail, or at every second", () => {
    // Seven points give particles at 0, 2, 4 and 6, so four; three points give two hearts. A
    // single point draws nothing, and neither does s1200, which is past the last key.
    expect([fills("s1199", 7), fills("corazones", 3), fills("corazones", 1), fills("s1200", 7)]).toEqual([4, 2, 0, 0]);
    G.Settings.trails = false;
    expect([fills("s1199", 7), fills("corazones", 3)]).toEqual([0, 0]);
    // Put back because the next test draws with the same settings, and with trails off it would
    // pass without painting anything.
    G.Settings.trails = true;
  });

  it("know every look there is", () => {
    const { ctx } = fakeContext();
    const { ShopLook } = G;
    // Four points take the painters through odd and even places. At t = 7 the crystal frame also
    // shows its glint, which is there for the first 20 of every 60 frames.
    const trail = [1, 2, 3, 4].map((x) => ({ x, y: x }));
    expect(() => {
      for (const key of [...ShopLook.FRAMES, ...keys("f", 1200), ...keys("rf", 300)])
        ShopLook.frame(ctx, key, 0, 0, 22, 7);
      for (const key of [...ShopLook.TRAILS, ...keys("s", 1200), ...keys("rs", 300)])
        ShopLook.trail(ctx, key, { trail }, 7);
    }).not.toThrow();
    expect([ShopLook.title("oro"), ShopLook.title("maestro")?.col]).toEqual([null, "#ffd23c"]);
  });
});

describe("wares of the markets", () => {
  it("lead to their looks", () => {
    // The prefix of a frame or trail is dropped, other ids come back as they are, and a missing id
    // gives an empty string.
    const ids = ["frame_oro", "trail_fuegoazul", "bd_f_r", "pack_mixto", undefined];
    expect(ids.map((id) => G.shopKey(id))).toEqual(["oro", "fuegoazul", "bd_f_r", "pack_mixto", ""]);
  });

  it("have names and lines in English and French", () => {
    const known = new Set(COSMETIC_TEXTS.map(([spanish]) => spanish));
    const texts = [...Object.values(G.SHOP).flatMap(({ name, desc }) => [name, desc])];
    for (const { text } of Object.values(G.ShopLook.TITLES)) texts.push(text);
    // Lists the texts that have no translation, so a failure names them.
    expect(texts.filter((text) => !known.has(text))).toEqual([G.SHOP.bd_0202.name]); // a creature's name alone
  });
});
