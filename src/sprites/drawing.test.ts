/*
 * Follows `draw` from the first request to the pixels on the stage. A first draw asks for a sheet,
 * the test lets that `TestImage` come, and the next draw shows it or the best substitute. The
 * context records the arguments of `drawImage`, so source and target rectangles can be compared as
 * numbers. Other tests cover atlas failures, timings, a page that is not live, and the release of
 * decoded pixels.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { passStep } from "../core/clock";
import { page } from "../core/page";
import { G } from "../namespace";
import { openArtPage, type TestImage } from "./art.fixture";

/** Facings have rows of their own on the Attack sheet alone. */
const ANIMS = {
  "0001": {
    Walk: [40, 48, [2, 8]],
    Idle: [40, 48, [5, 5]],
    Attack: [72, 80, [2, 4, 4, 10], 2, 3],
    Shoot: [40, 48, [1, 2, 3, 4, 5, 6, 7, 8, 9, 10], null, null, "Charge"],
  },
};
type Drawn = [source: unknown, ...numbers: number[]];

let images: TestImage[];
const drawn: Drawn[] = [];
/** Only what drawing a frame needs. */
const ctx = { globalAlpha: 1, drawImage: (...call: Drawn) => drawn.push(call) } as unknown as CanvasRenderingContext2D;

/**
 * Throws when nothing was asked for under that name, which also lets `vi.waitFor` try again until
 * the request is made.
 */
function imageOf(file: string): TestImage {
  const found = images.find((image) => image.src.includes(file));
  if (!found) throw new Error(`${file} was not asked for`);
  return found;
}

beforeEach(() => {
  // Emptied in place, because `ctx` keeps pushing to this same array.
  drawn.length = 0;
  // Each test gets its own copy of the rows, so a change to them cannot reach the next one.
  images = openArtPage({
    manifest: { "0001": ["Lirbel", 1, 63, "", 0], "0002": ["Lironel", 1, 63, "", 1] },
    anims: structuredClone(ANIMS) as never, // rows are tuples, which a literal is not
  });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test("a frame stands with its centre on the point, and a stretch keeps its lower edge", () => {
  // This draw only makes the request; without it `imageOf` would find no sheet.
  G.Sprites.draw(ctx, "0001", "Attack", 5, 9, 100, 100);
  imageOf("Attack").come(4 * 72, 8 * 80);
  expect(G.Sprites.draw(ctx, "0001", "Attack", 5, 9, 100, 100, 2.5, { ky: 0.5, ox: 3 })).toBe("Attack");
  // Frame 9 is held to the last column, 3. The width is 72 × 2.5 = 180, so the left edge is 100 -
  // 90 + 3 = 13. The full height of 200 would end at 200; halved to 100, it starts at 100 and
  // still ends there.
  expect(drawn).toEqual([[imageOf("Attack"), 3 * 72, 5 * 80, 72, 80, 13, 100, 180, 100]]);
});

test("what has not come is stood in for, without asking for more", () => {
  expect(G.Sprites.draw(ctx, "0001", "Walk", 5, 1, 100, 100)).toBeNull();
  imageOf("Walk").come(80, 48);
  expect(G.Sprites.draw(ctx, "0001", "Attack", 5, 1, 100, 100)).toBe("Walk");
  expect(drawn[0].slice(1, 5)).toEqual([0, 0, 40, 48]); // its first frame, from a sheet of one row
  // The form has no Faint row, so `draw` takes Walk by name and not as a substitute for a late
  // sheet.
  expect(G.Sprites.draw(ctx, "0001", "Faint", 0, 1, 100, 100)).toBe("Walk");
  expect(images.map((image) => image.src)).toEqual([
    "assets/sprite/0001/Walk-Anim.png",
    "assets/sprite/0001/Attack-Anim.png",
  ]);
  // An ordinary object answers this key with an inherited function, which `draw` would then take
  // for an entry.
  expect(G.Sprites.draw(ctx, "constructor", "Walk", 0, 0, 0, 0)).toBeNull();
});

test("a thumbnail stands in until a region's data is there", async () => {
  // The form's own region never answers.
  vi.stubGlobal("document", { createElement: () => ({}), head: { append() {} } });
  // The crop's corner and size come first, then its offset from the frame's centre, the frame's
  // size, the bottom, and the content box.
  const entry = [8, 4, 20, 22, -10, -8, 40, 48, 14, 0, 3, 20, 22];
  const atlas = { k: { "0002": entry }, hue: { "0002": 50 } };
  vi.stubGlobal("fetch", async () => ({ ok: true, json: async () => atlas }));
  const loading = G.Sprites.thumbs("brenn");
  expect([G.Sprites.thumbWait("0002"), G.Sprites.thumbReady("0002")]).toEqual([true, false]);
  // The picture is asked for only after the index has been read, so the first tries may find no
  // image.
  await vi.waitFor(() => imageOf("thumbs/brenn.png").come(64, 64));
  expect(await loading).toBe(true);
  expect(G.Sprites.draw(ctx, "0002", "Walk", 3, 1, 100, 100)).toBe("thumb");
  // At scale 2 the 40 × 48 frame starts at (60, 52). The crop begins 10 right of and 16 below that
  // corner, which doubled gives (80, 84).
  expect(drawn).toEqual([[imageOf("thumbs"), 8, 4, 20, 22, 80, 84, 40, 44]]);
  expect([G.Sprites.floats("0002"), G.Sprites.contentBox("0002")]).toEqual([false, { cx: 0, cy: 3, w: 20, h: 22 }]);
});

test("an atlas that fails rests half a minute", async () => {
  vi.spyOn(console, "warn").mockReturnValue();
  // A 404 is not a passing failure, so `fetchIndex` stops after one request when there is no other
  // host to turn to.
  const fetched = vi.fn(async () => ({ ok: false, status: 404 }));
  vi.stubGlobal("fetch", fetched);
  expect(await G.Sprites.thumbs(["ardel"])).toBe(false);
  expect(await G.Sprites.thumbs("ardel")).toBe(false);
  expect(fetched).toHaveBeenCalledTimes(1);
  vi.advanceTimersByTime(31_000);
  await G.Sprites.thumbs("ardel");
  expect(fetched).toHaveBeenCalledTimes(2);
});

test("timings follow from the rows", () => {
  const { anim, frameAt, hitTime, totalFrames } = G.Sprites;
  // Walk lasts 2 + 8 = 10 ticks: tick 10 starts again at frame 0, and -1 counts as tick 9.
  expect([1, 2, 9, 10, -1].map((tick) => frameAt("0001", "Walk", tick))).toEqual([0, 1, 1, 0, 1]);
  expect(frameAt("0001", "Walk", 25, false)).toBe(1);
  expect([hitTime("0001", "Attack"), hitTime("0001", "Shoot"), hitTime("9999", "Walk")]).toEqual([6, 6, 0]);
  expect([totalFrames("0001", "Faint"), totalFrames("9999", "Walk")]).toEqual([10, 1]);
  // The last field of Shoot's row names the animation whose file it uses.
  expect(anim("0001", "Shoot")?.file).toBe("Charge-Anim.png");
});

test("without a page nothing is asked for, and nobody waits", async () => {
  page.live = false;
  expect(G.Sprites.draw(ctx, "0001", "Walk", 0, 0, 0, 0)).toBeNull();
  expect(G.Sprites.bodyShape("0001", "Walk", 0, 0)).toBeNull();
  await G.Sprites.need(["0001"]);
  expect(await G.Sprites.thumbs("ardel")).toBe(false);
  expect(images).toEqual([]);
});

test("pixels go when nobody has drawn them for a while, and are there again a frame after somebody does", async () => {
  // Holds the bitmaps not yet closed, so its size shows how many pictures still keep their pixels.
  const open = new Set<object>();
  vi.stubGlobal("createImageBitmap", async ({ width, height }: TestImage) => {
    const bitmap = { width, height, close: () => open.delete(bitmap) };
    open.add(bitmap);
    return bitmap;
  });
  const draw = async (anim: string) => {
    const drawn = G.Sprites.draw(ctx, "0001", anim, 0, 0, 100, 100);
    // Decoding ends in promises, so they get a frame's time to settle before the next draw.
    await vi.advanceTimersByTimeAsync(16);
    return drawn;
  };
  for (const anim of ["Walk", "Attack"]) {
    await draw(anim);
    imageOf(anim).come(4 * 72, 8 * 80);
    await draw(anim);
  }
  expect([await draw("Attack"), open.size]).toEqual(["Attack", 2]);
  // A sweep comes every 300 steps, so this makes twelve, well past the patience for undrawn
  // pictures.
  for (let step = 0; step < 3600; step++) passStep();
  expect(open.size).toBe(1); // what stands in for all others stays
  // The first draw finds Attack without pixels, starts its decoding and shows Walk; a frame later
  // Attack is back.
  expect([await draw("Attack"), await draw("Attack")]).toEqual(["Walk", "Attack"]);
  G.Sprites.nextFloor();
  for (let step = 0; step < 4200; step++) passStep();
  expect(open.size).toBe(0);
});
