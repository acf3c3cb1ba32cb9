/*
 * Holds the sprite code to pictures whose every pixel is known. The first two tests draw their own
 * sheets, let the route serve them, enter them in the manifest, load them with need and only then
 * draw or measure. The third compares tints made with and without canvas filters. The last one
 * lets the canvas return noise and expects the code to do without pixels.
 */
import { expect, test } from "vitest";
import type { ManifestEntry } from "../../src/sprites/rows";
import { writeIndexed } from "../../tools/make-sprites/files/png";
import { openPage } from "./browser";

/** A green block with a grey top, in a frame of 40 × 40. */
function probe(): Buffer {
  const pixels = new Uint8Array(40 * 40);
  // The block covers columns 10 to 29 and rows 8 to 35, the first four rows in grey. Index 0 stays
  // transparent, and index 1 is the first colour of the list.
  for (let y = 8; y <= 35; y++) pixels.fill(y < 12 ? 1 : 2, y * 40 + 10, y * 40 + 30);
  return writeIndexed({ w: 40, h: 40, pixels }, ["#808080", "#00c800"]);
}

const ENTRY: ManifestEntry = {
  name: "Probe",
  shadow: 1,
  portraits: [],
  authors: "",
  chunk: null,
  dir: "assets/skins/probe",
  ver: 0,
  anims: {
    Idle: {
      file: "Idle-Anim.png",
      w: 40,
      h: 40,
      durations: [10],
      frames: 1,
      hit: null,
      ret: null,
      res: 1,
      pts: "OTCOLSV ",
    },
  },
};

test("shapes and looks follow from a creature's pixels", async () => {
  const { page } = await openPage();
  // The route has to stand before need asks for the picture.
  await page.route("**/assets/skins/probe/*", (route) => route.fulfill({ contentType: "image/png", body: probe() }));
  const found = await page.evaluate(async (entry) => {
    const { Sprites } = window.__GLWE;
    // Three forms share one entry and so one picture; differences between their colours come from
    // the form's suffix alone.
    for (const form of ["9998m", "9998m~1", "9998m~6"]) Sprites.manifest[form] = entry;
    await Sprites.need(["9998m", "9998m~1", "9998m~6"]);
    const colours = ["9998m~1", "9998m~6"].map((form) => {
      const surface = document.createElement("canvas").getContext("2d");
      if (surface) Sprites.draw(surface, form, "Idle", 0, 0, 20, 20, 1);
      const at = (x: number, y: number) => [...(surface?.getImageData(x, y, 1, 1).data ?? [])].slice(0, 3);
      // Drawn around (20, 20) at scale 1, the frame covers the canvas pixel for pixel. The first
      // point lies in the green part, the second in the grey top.
      return [at(20, 30), at(20, 9)];
    });
    return {
      colours,
      tight: Sprites.bodyShape("9998m", "Idle", 0, 0),
      loose: Sprites.bodyShape("9998m~1", "Idle", 0, 0, true)?.rx,
      bottom: Sprites.bottomOf("9998m", "Idle", 0, 0),
      box: Sprites.contentBox("9998m"),
      top: Sprites.topY("9998m", "Idle", 0, 0, 100, 100, 2, {}, 100, 4),
      points: Sprites.points("9998m", "Idle", 0, 0, 100, 100, 2),
    };
  }, ENTRY);
  // Shapes are measured from the middle of the frame, (20, 20). The block is 20 × 28 around (20,
  // 22), hence cx 0 and cy 2, and its last row 35 gives bottom 15. The tight shape is one less
  // than the half sizes 10 and 14, and the loose one is one wider than 10. Drawn at (100, 100)
  // with scale 2, row 8 lands at 100 + (8 - 20) × 2 = 76.
  expect(found).toEqual({
    colours: [
      [
        [200, 0, 17],
        [153, 103, 107],
      ],
      [
        [53, 43, 83],
        [74, 71, 82],
      ],
    ],
    tight: { ox: 0, oy: 2, rx: 9, ry: 13 },
    loose: 11,
    bottom: 15,
    box: { cx: 0, cy: 2, w: 20, h: 28 },
    top: 76,
    points: {
      chinX: 100,
      chinY: 110,
      top: 76,
      eyeX: 100,
      eyeY: 94,
      eyeSep: 8,
      headHalf: 14,
      neckHalf: null,
      u: 2,
      size: 40,
    },
  });
});

/** Where the creature stands in each frame of a sheet with eight facings and two frames. */
const PLACES = Array.from({ length: 16 }, (_, i) => ({
  x: 4 + 5 * (i % 4),
  y: 6 + 3 * (i >> 2),
  w: 3 + (i % 3),
  h: 8,
}));

function sheet(): Buffer {
  const pixels = new Uint8Array(80 * 320);
  PLACES.forEach(({ x, y, w, h }, i) => {
    for (let line = 0; line < h; line++) {
      // Each facing is a row of two frames, 40 pixels each way. Frame 5 stands at x 9, y 9 and is
      // 5 wide; it belongs to row 2, column 1, so its first line starts at (80 + 9) × 80 + 40 + 9
      // = 7169.
      const from = ((i >> 1) * 40 + y + line) * 80 + (i % 2) * 40 + x;
      pixels.fill(1, from, from + w);
    }
  });
  return writeIndexed({ w: 80, h: 320, pixels }, ["#00c800"]);
}

test("each frame of a sheet is drawn where it lies in the file, and an edge around it", async () => {
  const { page } = await openPage();
  await page.route("**/assets/skins/sheet/*", (route) => route.fulfill({ contentType: "image/png", body: sheet() }));
  const idle = { ...ENTRY.anims.Idle, durations: [5, 5], frames: 2 };
  const found = await page.evaluate(
    async (entry) => {
      const { Sprites } = window.__GLWE;
      Sprites.manifest["9997"] = entry;
      await Sprites.need(["9997"]);
      const surface = document.createElement("canvas").getContext("2d", { willReadFrequently: true });
      if (!surface) return [];
      const boxOf = (i: number, edge?: string) => {
        // All drawings share this canvas, so the last one has to go before the next is measured.
        surface.clearRect(0, 0, 40, 40);
        Sprites.draw(surface, "9997", "Idle", i >> 1, i % 2, 20, 20, 1, { edge });
        const { data } = surface.getImageData(0, 0, 40, 40);
        // Indices of all pixels that are not fully transparent, in rising order. The first and
        // last therefore give the top and bottom rows, while the columns need a search for both
        // ends.
        const there = Array.from({ length: 1600 }, (_, at) => at).filter((at) => data[4 * at + 3]);
        const columns = there.map((at) => at % 40);
        const x = Math.min(...columns);
        const y = Math.floor(there[0] / 40);
        return { x, y, w: Math.max(...columns) + 1 - x, h: Math.floor((there.at(-1) ?? 0) / 40) + 1 - y };
      };
      return Array.from({ length: 16 }, (_, i) => [boxOf(i), boxOf(i, "#fff")]);
    },
    { ...ENTRY, dir: "assets/skins/sheet", anims: { Idle: idle } },
  );
  // The edge adds one pixel on each side: the box starts one earlier and is two larger in both
  // directions. Any frame cut from the wrong place would show another position or width.
  expect(found).toEqual(
    PLACES.map(({ x, y, w, h }) => [
      { x, y, w, h },
      { x: x - 1, y: y - 1, w: w + 2, h: h + 2 },
    ]),
  );
});

const TINTS = [
  "brightness(4) saturate(0)",
  "grayscale(50%)",
  "grayscale(1) brightness(0.8) contrast(1.2)",
  "brightness(0) invert(.24) sepia(.7) hue-rotate(205deg)",
  "grayscale(.6) sepia(.4) hue-rotate(170deg) saturate(2.2) brightness(1.25)",
  "sepia(1) saturate(5) hue-rotate(-50deg) brightness(1.2)",
];

test("who is hit or frozen looks alike where canvases have no filters", async () => {
  const { page } = await openPage();
  const apart = await page.evaluate((tints) => {
    const side = 64;
    /** A new one each time, since copies are kept. */
    const seen = (tint: string) => {
      const colours = document.createElement("canvas").getContext("2d")!;
      for (let i = 0; i < side ** 2; i++) {
        // The 64 × 64 pixels hold each mix of 16 steps per channel once, from 0 to 255 in steps of
        // 17. Pixel 291 has the steps 3, 2 and 1, so it is rgb(51,34,17).
        colours.fillStyle = `rgb(${[i % 16, (i >> 4) % 16, i >> 8].map((step) => 17 * step).join()})`;
        colours.fillRect(i % side, Math.floor(i / side), 1, 1);
      }
      const copy = window.__GLWE.Sprites.tinted(colours.canvas, 0, 0, side, side, tint);
      return [...(copy?.getContext("2d")?.getImageData(0, 0, side, side).data ?? [])];
    };
    // The browser's own results have to be taken before the next line removes the filter property
    // for the whole page.
    const byBrowser = tints.map(seen);
    Reflect.deleteProperty(CanvasRenderingContext2D.prototype, "filter");
    // Keeps the largest gap of any channel of any pixel for each tint, so a single stray colour is
    // enough to fail.
    return tints.map((tint, i) =>
      seen(tint).reduce((most, value, at) => Math.max(most, Math.abs(value - byBrowser[i][at])), 0),
    );
  }, TINTS);
  expect(apart).toHaveLength(TINTS.length);
  for (const difference of apart) expect(difference).toBeLessThanOrEqual(6);
});

test("a browser that answers with noise is asked for no pixels", async () => {
  const { page } = await openPage();
  // An init script only takes effect when a page loads, hence the reload below.
  await page.addInitScript(() => {
    CanvasRenderingContext2D.prototype.getImageData = (_x, _y, w, h) =>
      new ImageData(crypto.getRandomValues(new Uint8ClampedArray(4 * w * h)), w, h);
  });
  await page.reload();
  const found = await page.evaluate(async () => {
    const { Sprites, Cursor } = window.__GLWE;
    await Sprites.need(["0001"]);
    return [Sprites.bodyShape("0001", "Idle", 0, 0), Cursor.png("hand").split(",")[0]];
  });
  // No shape is derived from the noise, and the cursor comes as SVG instead of a PNG read from a
  // canvas.
  expect(found).toEqual([null, "data:image/svg+xml"]);
});
