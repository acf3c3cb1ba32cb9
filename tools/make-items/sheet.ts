/**
 * Contact sheets, to judge the items' pictures as a player would:
 *
 *     node tools/run.mjs tools/make-items/sheet.ts drawable sheet.png
 *
 * "drawable" shows what a run can offer, "strip" the same as small as among the held items, "folders" all but the two
 * numbered folders. Any other word is a folder, as "hold-item".
 */
import { writeFileSync } from "node:fs";
import { pictures } from "../../src/data/item-pictures";
import { startGame } from "../../src/start-game";
import { writeRgba } from "../make-sprites/files/png";
import { drawPicture } from "./draw-item";
import { type Picture, SIZE } from "./paint/finish";

const FLOOR = [74, 70, 82, 255];
/** What panels are laid on. */
const CARD = [21, 16, 34, 255];

interface Layout {
  /** Of a picture, as the game enlarges it: without smoothing. */
  scale: number;
  cell: number;
  columns: number;
}
const LARGE: Layout = { scale: 4, cell: 104, columns: 16 };
const HELD: Layout = { scale: 1.3 * 0.5, cell: 20, columns: 48 };

function drawable(): string[] {
  const { G } = startGame({ seed: 1 });
  return [...G.ITEMS, ...G.ACTIVES].flatMap(({ pools, icon }) => (pools.length && icon.sprite ? [icon.sprite] : []));
}

const MODES: Record<string, () => [paths: string[], layout: Layout]> = {
  drawable: () => [drawable(), LARGE],
  strip: () => [drawable(), HELD],
  folders: () => [
    pictures()
      .filter(({ folder }) => !/^ts/.test(folder))
      .map(({ path }) => path),
    { ...LARGE, scale: 2, cell: 52, columns: 32 },
  ],
};

const inFolder = (key: string): string[] =>
  pictures()
    .filter(({ folder }) => folder === key)
    .map(({ path }) => path);

function rgbaOf({ pixels, palette }: Picture, x: number, y: number): number[] | null {
  const pixel = pixels[Math.floor(y) * SIZE + Math.floor(x)];
  return pixel ? [1, 3, 5].map((at) => Number.parseInt(palette[pixel - 1].slice(at, at + 2), 16)).concat(255) : null;
}

function sheet(paths: string[], { scale, cell, columns }: Layout): [width: number, height: number, bytes: Uint8Array] {
  const width = columns * cell;
  const height = Math.ceil(paths.length / columns) * cell;
  const bytes = new Uint8Array(4 * width * height);
  const pictures = paths.map(drawPicture);
  const margin = (cell - SIZE * scale) / 2;
  for (let y = 0; y < height; y++) {
    const row = Math.floor(y / cell);
    for (let x = 0; x < width; x++) {
      const column = Math.floor(x / cell);
      const picture = pictures[row * columns + column];
      const [left, top] = [(x - column * cell - margin) / scale, (y - row * cell - margin) / scale];
      const inside = left >= 0 && top >= 0 && left < SIZE && top < SIZE;
      const colour = picture && inside ? rgbaOf(picture, left, top) : null;
      bytes.set(colour ?? (row % 2 ? CARD : FLOOR), 4 * (y * width + x));
    }
  }
  return [width, height, bytes];
}

const [mode = "drawable", file = `${mode.replace("/", "-")}.png`] = process.argv.slice(2);
const [paths, layout] = MODES[mode]?.() ?? [inFolder(mode), LARGE];
if (!paths.length) throw new Error(`There is no folder "${mode}"`);
writeFileSync(file, writeRgba(...sheet(paths, layout)));
