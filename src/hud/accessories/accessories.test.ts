/*
 * Checks which pieces a list of items yields and where they land on a creature, without a real
 * canvas or sprite sheets. The setup installs the real HUD and accessories on G, then surfaces
 * that paint into nothing and a sprite stub with fixed head points. The drawing tests go through
 * G.Cosmetics.drawOn and read the recorded drawImage calls.
 */
import { beforeAll, beforeEach, expect, it } from "vitest";
import { setupMath } from "../../core/math";
import { page } from "../../core/page";
import { setupSettings } from "../../core/settings";
import { setupSwitches } from "../../core/switches";
import { G } from "../../namespace";
import type { Sprites } from "../../sprites/sprites";
import { setupHud } from "../hud";
import { setupHudIcons } from "../icons/icons";
import { fakeContext } from "../kit/fake-context.fixture";
import { setupAccessories } from "./accessories";
import { looksFor } from "./looks";

/** A head of 10 pixels with eyes 3 to either side, in frames of 40; none from behind. */
const face = { chinX: 0, chinY: 4, top: -6, eyeX: 0, eyeY: 1, eyeSep: 3, headHalf: 5, neckHalf: 3, size: 40 };

beforeAll(() => {
  // setupAccessories wraps G.HUD.itemIcon, so it has to run after the HUD's own setups.
  for (const run of [setupSwitches, setupSettings, setupMath, setupHud, setupHudIcons, setupAccessories]) run();
  page.live = true;
  page.surface = (width, height) =>
    ({ width, height, getContext: () => fakeContext().ctx }) as unknown as HTMLCanvasElement; // paints into nothing
  const sprites: Partial<Sprites> = {
    anim: () => ({ w: 40, h: 40 }) as ReturnType<Sprites["anim"]>,
    points(_form, _anim, dir, _frame, x, y, u = 2, { ox = 0, oy = 0 } = {}) {
      const behind = dir >= 3 && dir <= 5;
      const place = { chinX: x + ox, chinY: y + oy + 4 * u, top: y + oy - 6 * u };
      const eyes = behind
        ? { eyeX: null, eyeY: null, eyeSep: null }
        : { eyeX: x + ox, eyeY: y + oy + u, eyeSep: 3 * u };
      // Later spreads win: scaled and shifted points replace those of face, and only size keeps
      // its 40 unscaled.
      return { ...face, ...place, ...eyes, headHalf: 5 * u, neckHalf: 3 * u, u };
    },
    drawable: () => true,
    topY: () => null,
    bodyShape: () => ({ ox: 0, oy: 0, rx: 7, ry: 8 }),
  };
  G.Sprites = sprites as Sprites; // all that is asked when somebody is dressed
});

// The setting lives on the shared G and one test turns it off, which would leave later ones with
// nothing drawn.
beforeEach(() => {
  G.Settings.cosmetics = true;
});

it("wears one piece a place, the last that was found, and no band below a hat", () => {
  const cases: [items: string[], kinds: string[]][] = [
    [["banda"], ["band"]],
    [
      ["gorra", "banda", "gafas_sol", "panuelo"],
      ["scarf", "cap", "shades"],
    ],
    [["gorra_rojo", "chistera"], ["tophat"]],
    [["cascabel", "amuleto"], ["coin"]],
    [["constructor", "botas"], []],
  ];
  for (const [items, kinds] of cases)
    expect(
      looksFor(items).map(({ kind }) => kind),
      items.join(),
    ).toEqual(kinds);
});

/** Where pieces are drawn on a creature at (100.3, 100). */
function drawn(items: string[], dir: number, scale = 2.5, options = {}): { x: number; y: number; w: number }[] {
  const { ctx } = fakeContext();
  const places: { x: number; y: number; w: number }[] = [];
  ctx.drawImage = (_: CanvasImageSource, ...[x, y, w]: number[]) => void places.push({ x, y, w });
  G.Cosmetics.drawOn(ctx, items, "0025", "Idle", dir, 0, 100.3, 100, scale, options);
  return places;
}

it("shows glasses and scarves from in front alone, and nothing to those who wish so", () => {
  const items = ["gorra", "gafas_sol", "panuelo"];
  // The stub gives null eyes for directions 3 and 4, so of the three pieces only the cap is left
  // there.
  expect([0, 1, 2, 3, 4].map((dir) => drawn(items, dir).length)).toEqual([3, 3, 3, 1, 1]);
  G.Settings.cosmetics = false;
  expect(drawn(items, 0)).toEqual([]);
});

it("lays pieces on the creature's own pixels, wherever a step or a shot moves it", () => {
  // Left edge of the frame: 40 * 2.5 = 100, half of it is 50, so 50.3. An ox of -3.2 makes 47.1,
  // rounded to 47, and each piece must start a whole number of 2.5 steps from there.
  const corner = 100.3 - 20 * 2.5;
  for (const ox of [0, 1.7, -3.2]) {
    for (const { x, w } of drawn(["gorra", "gafas_sol", "panuelo"], 0, 2.5, { ox })) {
      expect([(x - Math.round(corner + ox)) % 2.5, w % 2.5]).toEqual([0, 0]);
    }
  }
});
