import { expect, test } from "vitest";
import type { ManifestEntry } from "../../src/sprites/rows";
import { writeIndexed } from "../../tools/make-sprites/files/png";
import { openPage } from "./browser";

/** A green block with a grey top, in a frame of 40 × 40. */
function probe(): Buffer {
  const pixels = new Uint8Array(40 * 40);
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
  await page.route("**/assets/skins/probe/*", (route) => route.fulfill({ contentType: "image/png", body: probe() }));
  const found = await page.evaluate(async (entry) => {
    const { Sprites } = window.__GLWE;
    for (const form of ["9998m", "9998m~1", "9998m~6"]) Sprites.manifest[form] = entry;
    await Sprites.need(["9998m", "9998m~1", "9998m~6"]);
    const colours = ["9998m~1", "9998m~6"].map((form) => {
      const surface = document.createElement("canvas").getContext("2d");
      if (surface) Sprites.draw(surface, form, "Idle", 0, 0, 20, 20, 1);
      const at = (x: number, y: number) => [...(surface?.getImageData(x, y, 1, 1).data ?? [])].slice(0, 3);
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
