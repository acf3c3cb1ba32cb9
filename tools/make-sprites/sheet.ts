/**
 * Contact sheets, to judge the creatures as a player would:
 *
 *     node tools/run.mjs tools/make-sprites/sheet.ts variety 7 sheet.png
 *
 * The mode is followed by a seed or by forms ("0025,0094s,0006m"), then by the file to write. "crowd" takes the number
 * of a page instead: the whole set, seventy-two creatures a page, each from the front and half turned.
 */
import { writeFileSync } from "node:fs";
import { CREATURES, familyOf } from "../../src/data/creatures";
import { PORTRAIT_KINDS } from "../../src/sprites/rows";
import type { AnimName, FormArt, PortraitKind, Raster } from "./contract";
import { drawForm } from "./draw-form";
import { writeRgba } from "./files/png";

const FLOOR = [74, 70, 82] as const;
const SEAM = [66, 62, 74] as const;
/**
 * Counted in pixels of the drawings, before enlargement: at scale 4 a seam comes every 96 pixels
 * of the file and is 4 wide.
 */
const TILE = 24;

/** Three dots wide, five high. */
const DIGITS = [
  "####.##.##.####",
  ".#.##..#..#.###",
  "###..#####..###",
  "###..####..####",
  "#.##.####..#..#",
  "####..###..####",
  "####..####.####",
  "###..#..#..#..#",
  "####.#####.####",
  "####.####..####",
];

/** A floor of dark tiles, as the rooms have, on which drawings are laid enlarged. */
class Sheet {
  /**
   * Four bytes a pixel, row by row, in the final enlarged size.
   */
  private readonly bytes: Uint8Array;
  constructor(
    readonly columns: number,
    readonly rows: number,
    readonly cell: readonly [w: number, h: number],
    readonly scale: number,
  ) {
    // The getters work here because parameter properties are assigned before the constructor's
    // body runs. Ten columns and eight rows of 30 × 34 at scale 4 make 1200 × 1088.
    const { width, height } = this;
    this.bytes = new Uint8Array(width * height * 4);
    for (let y = 0; y < height; y++) {
      for (let x = 0; x < width; x++) {
        const seam = Math.floor(x / scale) % TILE === 0 || Math.floor(y / scale) % TILE === 0;
        // Sets the alpha for good: `fill` and `dot` later overwrite just the three colour bytes.
        this.bytes.set([...(seam ? SEAM : FLOOR), 255], (y * width + x) * 4);
      }
    }
  }
  get width(): number {
    return this.columns * this.cell[0] * this.scale;
  }
  get height(): number {
    return this.rows * this.cell[1] * this.scale;
  }

  /** Lays a drawing with its middle on the cell's. */
  lay(column: number, row: number, { w, h, pixels }: Raster, { palette }: FormArt): void {
    // Rounds before enlarging, so that drawings and floor share one grid of big pixels. In column
    // 1 of cells 30 wide, a drawing 21 wide starts at 45 − 10.5 = 34.5, rounded to 35, which is
    // 140 at scale 4.
    const left = Math.round((column + 0.5) * this.cell[0] - w / 2) * this.scale;
    const top = Math.round((row + 0.5) * this.cell[1] - h / 2) * this.scale;
    pixels.forEach((pixel, at) => {
      // Index 0 is empty and lets the floor show through. The palette has no entry for it, which
      // is why the lookup below subtracts 1.
      if (!pixel) return;
      const colour = [1, 3, 5].map((from) => Number.parseInt(palette[pixel - 1].slice(from, from + 2), 16));
      this.fill(left + (at % w) * this.scale, top + Math.floor(at / w) * this.scale, colour);
    });
  }

  /**
   * Paints one enlarged pixel, clamped to the sheet. A drawing may spill over its cell, but past
   * the right edge it would otherwise continue on the next row, and a negative offset would make
   * `set` throw.
   */
  private fill(left: number, top: number, colour: number[]): void {
    for (let y = Math.max(0, top); y < Math.min(this.height, top + this.scale); y++) {
      for (let x = Math.max(0, left); x < Math.min(this.width, left + this.scale); x++)
        this.bytes.set(colour, (y * this.width + x) * 4);
    }
  }

  /** Writes a creature's number into the corner of its cell. */
  label(column: number, row: number, number: string): void {
    // Dots are 2 pixels wide whatever the scale, and a digit takes three of them plus a gap, so
    // the second digit starts 8 pixels after the first. Anything but a decimal digit finds no
    // pattern and throws.
    [...number].forEach((digit, at) => {
      for (let dot = 0; dot < 15; dot++) {
        if (DIGITS[Number(digit)][dot] === "#") {
          const left = column * this.cell[0] * this.scale + (at * 4 + (dot % 3)) * 2 + 2;
          this.dot(left, row * this.cell[1] * this.scale + Math.floor(dot / 3) * 2 + 2);
        }
      }
    });
  }

  private dot(left: number, top: number): void {
    for (const [x, y] of [
      [0, 0],
      [1, 0],
      [0, 1],
      [1, 1],
    ]) {
      this.bytes.set([190, 186, 200], ((top + y) * this.width + left + x) * 4);
    }
  }

  write(file: string): void {
    writeFileSync(file, writeRgba(this.width, this.height, this.bytes));
  }
}

/** The same creatures for the same seed. */
function chosen(seed: number, count: number): string[] {
  // Walks with a fixed stride through the creatures that have a look, wrapping at the end. Seed 7
  // starts at 917 and strides 218, both taken modulo the length of the list, so adding creatures
  // changes the choice.
  const drawn = CREATURES.filter(({ look }) => look);
  const step = 7 + 30 * seed + 1;
  return Array.from({ length: count }, (_, i) => drawn[(i * step + seed * 131) % drawn.length].number);
}
/**
 * One to three digits are a seed; a form's number has four, so "0025" is taken as a form. `count`
 * limits a seed's choice, not a list given by hand.
 */
const formsFor = (words: string, count: number): string[] =>
  /^\d{1,3}$/.test(words) ? chosen(Number(words), count) : words.split(",");

const standing = (form: string, facing: number): [Raster, FormArt] => {
  const art = drawForm(form);
  return [art.anim("Idle")[facing][0], art];
};

function variety(words: string): Sheet {
  const forms = formsFor(words, 80);
  const sheet = new Sheet(10, Math.ceil(forms.length / 10), [30, 34], 4);
  // Odd places use facing 1 and even ones facing 0, so both views appear on one sheet.
  for (const [i, form] of forms.entries()) sheet.lay(i % 10, Math.floor(i / 10), ...standing(form, i % 2));
  return sheet;
}

function facings(words: string): Sheet {
  const forms = formsFor(words, 8);
  const sheet = new Sheet(8, forms.length, [34, 36], 4);
  forms.forEach((form, row) => {
    for (let facing = 0; facing < 8; facing++) sheet.lay(facing, row, ...standing(form, facing));
  });
  return sheet;
}

const PAGE = 72;

/**
 * Pages count from 0: page 1 takes entries 72 to 143 of those with a look.
 */
function crowd(words: string): Sheet {
  const drawn = CREATURES.filter(({ look }) => look).map(({ number }) => number);
  const forms = /^\d{1,2}$/.test(words)
    ? drawn.slice(Number(words) * PAGE, (Number(words) + 1) * PAGE)
    : words.split(",");
  const sheet = new Sheet(16, Math.ceil(forms.length / 8), [27, 35], 3);
  forms.forEach((form, i) => {
    // Each creature takes two neighbouring cells, eight creatures to a row: the tenth (i = 9)
    // stands in columns 2 and 3 of row 1.
    const column = (i % 8) * 2;
    const row = Math.floor(i / 8);
    const art = drawForm(form);
    for (const facing of [0, 1]) sheet.lay(column + facing, row, art.anim("Idle")[facing][0], art);
    // Cuts off a suffix such as the "s" of "0094s", which `label` could not draw.
    sheet.label(column, row, form.slice(0, 4));
  });
  return sheet;
}

/**
 * Each inner list fills one row of the sheet, its animations one after another.
 */
const REELS: AnimName[][] = [["Walk", "Idle", "Faint"], ["Attack", "Hurt", "Sleep"], ["Shoot"], ["Charge"]];

function animations(words: string): Sheet {
  const forms = formsFor(words, 4);
  const sheet = new Sheet(14, forms.length * REELS.length, [32, 34], 3);
  forms.forEach((form, i) => {
    const art = drawForm(form);
    REELS.forEach((reel, j) => {
      // "Sleep" is read at facing 0, the others at facing 1.
      const frames = reel.flatMap((name) => art.anim(name)[name === "Sleep" ? 0 : 1]);
      // The sheet has 14 columns; later frames of a long reel are left out.
      for (const [column, frame] of frames.slice(0, 14).entries()) sheet.lay(column, i * REELS.length + j, frame, art);
    });
  });
  return sheet;
}

function families(words: string): Sheet {
  // The set merges forms of one family and keeps the order in which families first turn up. The
  // number without its suffix must be in `CREATURES`.
  const roots = new Set(
    formsFor(words, 60).map((form) => familyOf(CREATURES.find(({ number }) => number === form.slice(0, 4))!).number),
  );
  // Up to 27 families of at most three members, which fills nine rows of three families.
  const members = [...roots]
    .slice(0, 27)
    .map((root) => CREATURES.filter((creature) => creature.look && familyOf(creature).number === root).slice(0, 3));
  const sheet = new Sheet(9, Math.ceil(members.length / 3), [32, 36], 4);
  members.forEach((family, i) => {
    for (const [j, { number }] of family.entries()) {
      // Three columns are reserved for a family even if it has fewer members: the third member of
      // family 4 lands in column 5, row 1.
      sheet.lay((i % 3) * 3 + j, Math.floor(i / 3), ...standing(number, 1));
    }
  });
  return sheet;
}

function portraits(words: string): Sheet {
  const forms = formsFor(words, 16);
  const kinds = PORTRAIT_KINDS as readonly PortraitKind[];
  // Two forms share a row, each with a cell for every kind of portrait.
  const sheet = new Sheet(kinds.length * 2, Math.ceil(forms.length / 2), [42, 42], 3);
  forms.forEach((form, i) => {
    const art = drawForm(form);
    for (const [j, kind] of kinds.entries()) {
      sheet.lay((i % 2) * kinds.length + j, Math.floor(i / 2), art.portrait(kind), art);
    }
  });
  return sheet;
}

/** As large as the game shows them. */
function bosses(words: string): Sheet {
  const forms = formsFor(words, 12);
  const sheet = new Sheet(4, Math.ceil(forms.length / 4), [56, 60], 5);
  for (const [i, form] of forms.entries()) sheet.lay(i % 4, Math.floor(i / 4), ...standing(form, i % 2));
  return sheet;
}

/**
 * The keys are the words accepted on the command line, and the error below lists them.
 */
const MODES: Record<string, (words: string) => Sheet> = {
  variety,
  crowd,
  facings,
  animations,
  families,
  portraits,
  bosses,
};
/**
 * Defaults are evaluated from left to right, so the file's name can follow the mode: without
 * arguments, seed 7 of "variety" goes to variety.png.
 */
const [mode = "variety", words = "7", file = `${mode}.png`] = process.argv.slice(2);
const draw = MODES[mode];
if (!draw) throw new Error(`The modes are ${Object.keys(MODES).join(", ")}`);
draw(words).write(file);
