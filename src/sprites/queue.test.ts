/*
 * Drives the sprite queue by hand: `openArtPage` hands back the image elements in the order they
 * were asked for, and a test lets one load with `come` or fail with `break`. The fake clock runs
 * the pauses between attempts. A filled `src` shows that an attempt has begun, since a picture
 * waiting for a slot has none.
 */
import { afterEach, expect, test, vi } from "vitest";
import { G } from "../namespace";
import { openArtPage, type TestImage } from "./art.fixture";

const HOSTS = { base: "https://main.test/", bases: { sprite: "https://first.test/" } };
const WALK = { "0001": { Walk: [40, 48, [8]], Idle: [40, 48, [8]] } } as const;

const started = (images: TestImage[]) => images.filter((image) => image.src).length;

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test.each([
  ["the page's own folder", undefined, 16],
  ["remote hosts", HOSTS, 6],
])("pictures from %s load a few at a time, the wanted ones first", (_, hosts, slots) => {
  const images = openArtPage({ hosts });
  const pictures = Array.from({ length: 30 }, (_, i) => G.Sprites.sheetImage("0001", `${i}.png`));
  expect(started(images)).toBe(slots);
  // The slot that picture 0 frees goes to picture 29, ahead of the one at index `slots`, which was
  // next in line.
  G.Sprites.sheetImage("0001", "29.png", true);
  images[0].come(40, 48);
  expect(images[29].src).toContain("29.png");
  expect(images[slots].src).toBe("");
  expect(pictures[0].image).toBe(images[0]);
  expect(G.Sprites.progress).toBeCloseTo(1 / 30);
});

test("without another host a broken picture is tried seven times, then nobody waits for it", async () => {
  const warned = vi.spyOn(console, "warn").mockReturnValue();
  const images = openArtPage({});
  const picture = G.Sprites.sheetImage("0001", "Walk-Anim.png");
  const waiting = G.Sprites.waitImage(picture);
  const delays = [400, 1600, 3600, 6400, 30_000, 90_000];
  for (const delay of delays) {
    // A retry writes the same address again, so `src` is emptied to make the new attempt visible.
    images[0].src = "";
    images[0].break();
    vi.advanceTimersByTime(delay - 1);
    expect(images[0].src).toBe("");
    vi.advanceTimersByTime(1);
    expect(images[0].src).not.toBe("");
  }
  images[0].break();
  await waiting;
  expect([picture.image, picture.done, G.Sprites.allReady]).toEqual([null, true, true]);
  expect(warned).toHaveBeenCalledWith("No se pudo cargar", "assets/sprite/0001/Walk-Anim.png");
});

test("a second failure moves a picture to the next host", () => {
  const images = openArtPage({ hosts: HOSTS });
  G.Sprites.sheetImage("0001", "Walk-Anim.png");
  images[0].break();
  // A first failure waits 1200 ms plus a random part below 1000, so 2200 covers it.
  vi.advanceTimersByTime(2200);
  expect(images[0].src).toBe("https://first.test/sprite/0001/Walk-Anim.png");
  images[0].break();
  vi.advanceTimersByTime(50);
  expect(images[0].src).toBe("https://main.test/sprite/0001/Walk-Anim.png");
});

test("a silent attempt is given up after half a minute, and its late error counts for nothing", () => {
  const images = openArtPage({});
  for (let i = 0; i < 17; i++) G.Sprites.sheetImage("0001", `${i}.png`);
  expect(images[16].src).toBe("");
  vi.advanceTimersByTime(30_000);
  expect(images[16].src).not.toBe("");
  images[0].src = "";
  // Attempt 1 is marked as abandoned, so this error is ignored; the 400 ms pause that the timeout
  // began still runs.
  images[0].break();
  vi.advanceTimersByTime(400);
  expect(images[0].src).not.toBe("");
});

test("needs end with what they asked for, also where it never comes", async () => {
  vi.spyOn(console, "warn").mockReturnValue();
  // Portrait bits 1 give Normal alone, so Pain, like Faint and form 9999, leads to no request.
  const images = openArtPage({ manifest: { "0001": ["Probe", 1, 1, "", 0] }, anims: structuredClone(WALK) as never });
  const both = G.Sprites.need(["0001", "9999"], { anims: ["Idle", "Faint"], portraits: ["Normal", "Pain"] });
  await Promise.resolve();
  expect(images.map((image) => image.src)).toEqual([
    "assets/sprite/0001/Idle-Anim.png",
    "assets/portrait/0001/Normal.png",
  ]);
  images[0].come(40, 48);
  // Timeouts between the breaks count as failures too, so the picture is given up before the
  // seventh break and `fail` ignores the rest.
  for (let i = 0; i < 7; i++) {
    images[1].break();
    vi.advanceTimersByTime(90_000);
  }
  await both;
  expect(G.Sprites.needIdle("0001")).toBe(G.Sprites.needIdle("0001"));
});
