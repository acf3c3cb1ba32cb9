/*
 * Builds a maker over a table of three forms, with a drawing function that gives one small block
 * for every frame, so that the expected numbers can be worked out by hand. `desk` sends the
 * maker's requests back to the maker and keeps the results for all the tests. These then take
 * finished files apart: sheets, scripts and atlases.
 */
import { runInNewContext } from "node:vm";
import { inflateSync } from "node:zlib";
import { expect, test } from "vitest";
import type { AnimChunk, AnimRow, AtlasEntry, ManifestRow } from "../../../src/sprites/rows";
import type { Desk } from "../../assets/maker";
import type { DrawForm, FrameArt } from "../contract";
import { createSpriteMaker } from "./maker";
import { readIndexed } from "./png";

const W = 40;
const H = 48;
const ROWS: Record<string, AnimRow> = {
  Walk: [W, H, [8, 10]],
  Idle: [W, H, [30]],
  Sleep: [W, H, [9], null, null, "Idle"],
};
const manifest: Record<string, ManifestRow> = {
  "0001": ["Lirbel", 1, 63, "", 0],
  "0001s": ["Lirbel", 1, 63, "", 0],
  "0006m": ["Brasgard_Mega_X", 1, 63, "", 0],
};
const anims = { "0001": ROWS, "0001s": ROWS, "0006m": ROWS };

/** A block of 10 × 12, its corner marked, in a frame smaller than the sheet's. */
function block(): FrameArt {
  const [w, h] = [20, 24];
  const pixels = new Uint8Array(w * h);
  // `sheetOf` centres this frame in 40 × 48, a shift of 10 and 12, so the block covers columns 15
  // to 24 and rows 22 to 33. Against the centre at 20 and 24, its corner lies at -5 and -2, as the
  // atlas test expects.
  for (let y = 10; y < 22; y++) for (let x = 5; x < 15; x++) pixels[y * w + x] = x === 5 && y === 10 ? 2 : 1;
  const face = { chinX: 0, chinY: 3, top: -2, eyeX: null, eyeY: null, eyeSep: null, headHalf: 4, neckHalf: null };
  return { w, h, pixels, face };
}

const drawForm: DrawForm = (form) => ({
  palette: form.endsWith("s") ? ["#ff0000", "#0000ff"] : ["#00c800", "#ffffff"],
  anim: (name) => (name === "Sleep" ? [[block()]] : Array.from({ length: 8 }, () => [block(), block()])),
  portrait: block,
});

const maker = createSpriteMaker(drawForm, {
  manifest,
  anims,
  own: {},
  folders: {},
  covers: ["0006m"],
  recoloured: ["0006m"],
});
const kept = new Map<string, Uint8Array>();
const desk: Desk = {
  async ask(path) {
    // `make` gets the desk itself, since a file may need others: a shiny sheet asks for the plain
    // one.
    const bytes = kept.get(path) ?? (await maker.make(path, desk));
    if (!bytes) throw new Error(path);
    kept.set(path, Uint8Array.from(bytes)); // what comes from another thread is no Buffer
    return kept.get(path)!;
  },
  keep: (path, bytes) => kept.set(path, bytes),
};

test("every file that it names is made, and no other", async () => {
  // All rows of the manifest have chunk number 0, so the groups of other chunks are empty. `make`
  // gives null for an empty group's atlas, and `desk` would throw.
  for (const path of maker.paths())
    if (!/brenn|calder|dravik|esmer|faro|gyre|harrow|ivel/.test(path)) await desk.ask(path);
  expect(maker.paths()).not.toContain("sprite/0001/Sleep-Anim.png");
  for (const path of ["sprite/0002/Walk-Anim.png", "sprite/0001/Run-Anim.png", "portrait/0001/Sad.png", "anim/x.js"]) {
    expect(await maker.make(path, desk)).toBeNull();
  }
});

test("a shiny has the same pixels in other colours", async () => {
  const plain = readIndexed(await desk.ask("sprite/0001/Walk-Anim.png"));
  const shiny = readIndexed(await desk.ask("sprite/0001s/Walk-Anim.png"));
  expect([plain.w, plain.h]).toEqual([2 * W, 8 * H]);
  expect(shiny.pixels).toEqual(plain.pixels);
  expect([...plain.colours, ...shiny.colours]).toEqual([
    0, 0, 0, 0, 200, 0, 255, 255, 255, 0, 0, 0, 255, 0, 0, 0, 0, 255,
  ]);
});

test("the page's scripts give each animation its row, and later the places of the faces", async () => {
  const window: { SPRITE_ANIMS?: AnimChunk[] } = {};
  for (const script of ["anim/ardel.js", "anim/ardel-faces.js"]) {
    runInNewContext(new TextDecoder().decode(await desk.ask(script)), { window });
  }
  // Arrays from another context have another prototype; the trip through JSON rebuilds them with
  // this one's.
  const [[first, bare], [chunk, forms]] = JSON.parse(JSON.stringify(window.SPRITE_ANIMS)) as AnimChunk[];
  expect([first, bare["0001"].Walk]).toEqual(["ardel", [W, H, [8, 10]]]);
  expect([chunk, Object.keys(forms)]).toEqual(["ardel-faces", ["0001", "0001s", "0006m"]]);
  // The nulls stay because the anchors come after them; `trimmed` drops absent values only at the
  // end. There are 16 groups of eight characters, for 8 facings × 2 frames.
  expect(forms["0001"].Walk).toEqual([W, H, [8, 10], null, null, null, "ORM   S ".repeat(16)]);
  expect(forms["0001s"].Walk).toEqual([W, H, [8, 10]]);
});

test("an atlas holds the sheet's own pixels, and their measures", async () => {
  const { k, hue } = JSON.parse(new TextDecoder().decode(await desk.ask("thumbs/mega.json")));
  const entry: AtlasEntry = k["0006m"];
  expect(entry).toEqual([0, 0, 10, 12, -5, -2, W, H, 9, 0, 4, 10, 12]);
  expect(hue).toEqual({ "0006m": 120 });
  const file = Buffer.from(await desk.ask("thumbs/mega.png"));
  // Inflating stops where the compressed stream ends, so the checksum and the last chunk may stay
  // in the slice.
  const lines = inflateSync(file.subarray(file.indexOf("IDAT") + 4));
  expect([...lines.subarray(0, 9)]).toEqual([0, 255, 255, 255, 255, 0, 200, 0, 255]);
});
