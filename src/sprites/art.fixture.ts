/** For tests: a page whose pictures come, or fail, when the test says so. */
import { vi } from "vitest";
import { setupDevice } from "../core/browser/device";
import { setupAssetHosts } from "../core/packs/asset-hosts";
import { setupPacks } from "../core/packs/packs";
import { page } from "../core/page";
import { setupSwitches } from "../core/switches";
import { setupSpriteAtlases } from "./atlases";
import { setupSpriteDrawing } from "./drawing";
import { setupSpriteLoading } from "./loading";
import { setupSpriteLooks } from "./looks";
import { setupSpriteMeasures } from "./measures";
import { setupPortraits } from "./portraits";
import { setupSpriteQueue } from "./queue";
import { setupRegionData } from "./region-data";
import type { AnimRow, ManifestRow } from "./rows";
import { setupSprites } from "./sprites";
import { setupSpriteTiming } from "./timing";

/**
 * Stands in for an image element whose outcome the test decides: setting `src` starts nothing, and
 * `come` or `break` sends the event that listeners wait for.
 */
export class TestImage extends EventTarget {
  src = "";
  width = 0;
  height = 0;

  /**
   * The size is set before the event goes out, because listeners may read it as soon as "load"
   * reaches them.
   */
  come(width: number, height: number): void {
    Object.assign(this, { width, height });
    this.dispatchEvent(new Event("load"));
  }

  break(): void {
    this.dispatchEvent(new Event("error"));
  }

  /**
   * Its presence counts as much as its answer: `isDecoded` and `letGo` look for "decode" to tell
   * an image element from something painted.
   */
  decode(): Promise<void> {
    return Promise.resolve();
  }
}

export interface ArtOptions {
  manifest?: Record<string, ManifestRow>;
  anims?: Record<string, Record<string, AnimRow>>;
  hosts?: typeof page.globals.GLW_ASSETS;
}

/** Sets the service up anew; answers the images asked for, in order. The clock is the test's. */
export function openArtPage({ manifest = {}, anims = {}, hosts }: ArtOptions): TestImage[] {
  const images: TestImage[] = [];
  // The fake clock and the stubbed globals outlast this call, so the test has to restore them
  // afterwards.
  vi.useFakeTimers();
  // A request that never settles keeps an atlas waiting for its index until a test stubs `fetch`
  // itself.
  vi.stubGlobal("fetch", () => new Promise(() => {}));
  Object.assign(page, {
    online: () => true,
    time: () => Date.now(),
    after: (ms: number, run: () => void) => Number(setTimeout(run, ms)),
    every: (ms: number, run: () => void) => Number(setInterval(run, ms)),
    stop: (timer: number) => clearTimeout(timer),
    image: () => {
      // Later requests join the same array that the caller already holds.
      images.push(new TestImage());
      return images[images.length - 1];
    },
    globals: {
      GLW_ASSETS: hosts,
      SPRITE_PORTRAITS: ["Normal", "Pain", "Angry", "Happy", "Determined", "Surprised"],
      SPRITE_CHUNKS: ["ardel", "brenn"],
      SPRITE_MANIFEST: manifest,
      SPRITE_ANIMS: [["ardel", anims]],
    },
  });
  page.live = false; // the device is no part of this
  for (const setup of [setupSwitches, setupDevice]) setup();
  // The page has to be live again before the art is used, since `atlasLoad` answers false without
  // one.
  page.live = true;
  for (const setup of [setupAssetHosts, setupPacks, setupSprites, setupRegionData]) setup();
  // The atlases extend `G.Sprites`, as the drawing does below, so `setupSprites` has to run before
  // them.
  for (const setup of [setupSpriteQueue, setupSpriteLoading, setupSpriteLooks, setupSpriteAtlases]) setup();
  for (const setup of [setupSpriteTiming, setupSpriteDrawing]) setup();
  for (const setup of [setupSpriteMeasures, setupPortraits]) setup();
  return images;
}
