/*
 * Runs the program's own set-ups on a chosen set of page globals and checks the forms, looks and
 * timings that come out in `G.Sprites`. `G` is shared by the tests, and each set-up replaces
 * `G.Sprites`. The last test does so with tiny tables of its own, so tests that need the full data
 * must stand before it.
 */
import { beforeAll, expect, test } from "vitest";
import { page } from "../core/page";
import { CREATURES, MEGA_FORMS } from "../data/creatures";
import { G } from "../namespace";
import { spriteGlobals } from "./manifest-data";
import { setupOwnForms } from "./own-forms";
import { setupRegionData } from "./region-data";
import type { ManifestRow } from "./rows";
import { setupSprites } from "./sprites";
import { setupSpriteTiming } from "./timing";

/** In the order of the program, without a page. */
function setup(globals: typeof page.globals): void {
  page.globals = globals;
  // `setupSprites` goes first, as it puts a new object in `G.Sprites`: the timing methods would be
  // lost if they were added before it.
  for (const run of [setupSprites, setupRegionData, setupSpriteTiming, setupOwnForms]) run();
}

beforeAll(() => setup(spriteGlobals()));

test("everybody exists before anything is drawn", () => {
  const { manifest, totalFrames, hitTime } = G.Sprites;
  const forms = Object.keys(manifest);
  const drawn = CREATURES.filter(({ look }) => look).length;
  // Both ends are anchored, so no form is counted twice, and "0150a" is counted by none.
  const counts = [/^\d{4}$/, /^\d{4}s$/, /^\d{4}m$/, /^\d{4}m~[1-6]$/].map(
    (kind) => forms.filter((form) => kind.test(form)).length,
  );
  expect(counts).toEqual([drawn, drawn, MEGA_FORMS.size, 6 * MEGA_FORMS.size]);
  expect(forms.every((form) => totalFrames(form, "Attack") > hitTime(form, "Attack"))).toBe(true);
  // A form whose data is not loaded would give 1 and 0.
  expect([totalFrames("0150a", "Faint"), hitTime("0150a", "Attack")]).toEqual([82, 9]);
  expect([totalFrames("0257m", "Shoot"), hitTime("0257m~4", "Shoot")]).toEqual([24, 6]);
});

test("forms without art of their own are their base's, recoloured", () => {
  const { manifest, variantOf, baseKey } = G.Sprites;
  // The very same object, so timings worked out for one look serve the others.
  expect(manifest["0006m~3"]).toBe(manifest["0006m"]);
  expect(manifest["0588s"]).toBe(manifest["0588"]);
  // "0001s" is not in `SYNTH_SHINY`, and look 7 is past the end of `VARIANT_LOOK`.
  expect([variantOf("0006m~6"), variantOf("0588s"), variantOf("0001s"), variantOf("0006m~7")]).toEqual([
    { base: "0006m", look: "dark" },
    { base: "0588", look: 95 },
    null,
    null,
  ]);
  expect(["0257m~1", "0588s", "0001s"].map(baseKey)).toEqual(["0257m", "0588", "0001s"]);
});

test("rows of the page's scripts", () => {
  const row = (bits: number, chunk: number): ManifestRow => ["Probe", 1, bits, "", chunk];
  const ready = { ...G.Sprites.manifest["0001"], name: "Ready" };
  setup({
    SPRITE_PORTRAITS: ["Normal", "Pain", "Angry"],
    SPRITE_CHUNKS: ["ardel", "brenn"],
    SPRITE_MANIFEST: { "0001": row(0, 9), "0002": row(5, 1), "0003": ready },
    SPRITE_ANIMS: [["elsewhere", { "0001": { Walk: [40, 48, [2, 8], 1] }, "0777": { Walk: [40, 48, [1]] } }]],
  });
  const { manifest } = G.Sprites;
  // There is no region 9 among these two, so the first one stands in.
  expect([manifest["0001"].chunk, manifest["0001"].portraits]).toEqual(["ardel", []]);
  // 5 is 101 in binary: the first and the third portrait.
  expect([manifest["0002"].chunk, manifest["0002"].portraits]).toEqual(["brenn", ["Normal", "Angry"]]);
  expect(manifest["0003"]).toBe(ready);
  expect(manifest["0001"].anims.Walk).toMatchObject({ file: "Walk-Anim.png", frames: 2, hit: 1, ret: null });
  // Animations alone do not make a form.
  expect("0777" in manifest).toBe(false);
});
