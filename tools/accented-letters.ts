/**
 * Accented letters for the pixel font, drawn in its own grid: a letter of the font, a free row, and a mark above it.
 * Their marks rise over the line's top, so a page must not cut them off there.
 */
import { readFileSync } from "node:fs";
import { join } from "node:path";
import { root } from "./bundle.mjs";

export type Subset = (
  font: Buffer,
  text: string,
  options: { targetFormat: "woff2" | "sfnt"; preserveNameIds?: number[] },
) => Promise<Buffer>;

interface Point {
  x: number;
  y: number;
  onCurve: true;
}

interface Glyph {
  unicode?: number[];
  contours: Point[][];
}

interface Font {
  get(): { glyf: Glyph[]; name: Record<string, string> };
  write(options: { type: "ttf"; toBuffer: true }): Buffer;
}

export interface FontEditor {
  createFont(font: Buffer, options: { type: "ttf"; compound2simple: true }): Font;
}

const SOURCE = "node_modules/@fontsource/press-start-2p/files/press-start-2p-latin-400-normal.woff2";
const CAPITALS = "ÀÁÂÃÄÇÈÉÊËÌÍÎÏÑÒÓÔÕÖÙÚÛÜ";
const ACCENTED = CAPITALS + CAPITALS.toLowerCase();

const GRAVE = "\u0300";
const ACUTE = "\u0301";
const CIRCUMFLEX = "\u0302";
const TILDE = "\u0303";
const DIAERESIS = "\u0308";
const CEDILLA = "\u0327";

type Picture = readonly [upper: string, lower: string];

const MARKS: Record<string, Picture> = {
  [GRAVE]: ["  ##", "   ##"],
  [ACUTE]: ["   ##", "  ##"],
  [CIRCUMFLEX]: ["  ###", " ## ##"],
  [TILDE]: ["  ## #", " # ##"],
  [DIAERESIS]: ["", " ## ##"],
  [CEDILLA]: ["    #", "  ##"],
};
/** The letter I has its stem between two columns. */
const MARKS_OF_I: Record<string, Picture> = {
  ...MARKS,
  [CIRCUMFLEX]: ["   ##", "  #  #"],
  [DIAERESIS]: ["", " ##  ##"],
};

/** Units of the font in a dot of its grid. */
const DOT = 125;
const ABOVE_CAPITAL = 9;
const ABOVE_SMALL = 7;
const BELOW = -1;

/** A rectangle for each run of dots, the lower row of the picture standing in the given row of the grid. */
function draw(picture: Picture, row: number): Point[][] {
  return picture.flatMap((dots, i) =>
    [...dots.matchAll(/#+/g)].map(({ index, 0: run }) => {
      const [left, right] = [index * DOT, (index + run.length) * DOT];
      const bottom = (row + 1 - i) * DOT;
      const corners = [
        [left, bottom],
        [left, bottom + DOT],
        [right, bottom + DOT],
        [right, bottom],
      ];
      return corners.map(([x, y]) => ({ x, y, onCurve: true }));
    }),
  );
}

export async function accentedLetters(subset: Subset, createFont: FontEditor["createFont"]): Promise<Buffer> {
  const plain = [...ACCENTED].map((letter) => letter.normalize("NFD")[0]).join("");
  const letters = await subset(readFileSync(join(root, SOURCE)), `${ACCENTED}${plain}ı`, { targetFormat: "sfnt" });
  const font = createFont(letters, { type: "ttf", compound2simple: true });
  const { glyf, name } = font.get();
  const glyph = (letter: string): Glyph => {
    const found = glyf.find(({ unicode }) => unicode?.includes(letter.charCodeAt(0)));
    if (!found) throw new Error(`The font has no ${letter}.`);
    return found;
  };
  for (const letter of ACCENTED) {
    const [base, mark] = letter.normalize("NFD");
    const picture = (/i/i.test(base) ? MARKS_OF_I : MARKS)[mark];
    const above = CAPITALS.includes(letter) ? ABOVE_CAPITAL : ABOVE_SMALL;
    const body = glyph(base === "i" ? "ı" : base).contours;
    glyph(letter).contours = [...body, ...draw(picture, mark === CEDILLA ? BELOW : above)];
  }
  // The licence keeps the font's own name for the font itself.
  Object.assign(name, {
    fontFamily: "Gloomwell Accents",
    fullName: "Gloomwell Accents",
    uniqueSubFamily: "GloomwellAccents",
    postScriptName: "GloomwellAccents",
    licence: "SIL Open Font License, Version 1.1",
    urlOfLicence: "https://openfontlicense.org",
  });
  return subset(font.write({ type: "ttf", toBuffer: true }), ACCENTED, {
    targetFormat: "woff2",
    preserveNameIds: [13, 14],
  });
}
