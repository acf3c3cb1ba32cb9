/**
 * Accented capitals on the canvas: the plain capital, and its mark as bars of whole font pixels. So they are there before
 * the font's file of accented letters is, and Ÿ and Œ, which that file lacks, look like the others.
 */
import { extentOf } from "./extents";

/** A font pixel high: column and row in font pixels from the capital's left edge, and length. */
type Bar = readonly [column: number, row: number, length: number];

/** Rows 0 and 1 stand above the capital, rows 10 to 12 hang below it; row 3 would be its top. */
// biome-ignore format: a mark a line
const MARKS = {
  acute: [[3, 0, 2], [2, 1, 2]],
  grave: [[2, 0, 2], [3, 1, 2]],
  circ: [[2, 0, 2], [1, 1, 1], [4, 1, 1]],
  dier: [[1, 1, 1], [4, 1, 1]],
  tilde: [[1, 1, 1], [2, 0, 2], [4, 1, 1], [5, 0, 1]],
  cedil: [[3, 10, 1], [3, 11, 2], [2, 12, 2]],
} as const satisfies Record<string, readonly Bar[]>;

const CAPITALS: Record<keyof typeof MARKS, string> = {
  acute: "Á A É E Í I Ó O Ú U",
  grave: "À A È E Ì I Ò O Ù U",
  circ: "Â A Ê E Î I Ô O",
  dier: "Ä A Ë E Ï I Ö O Ü U Ÿ Y",
  tilde: "Ã A Ñ N Õ O",
  cedil: "Ç C",
};

const accented = new Map<string, { base: string; bars: readonly Bar[] }>();
for (const [mark, pairs] of Object.entries(CAPITALS)) {
  const letters = pairs.split(" ");
  for (let i = 0; i < letters.length; i += 2) {
    accented.set(letters[i], { base: letters[i + 1], bars: MARKS[mark as keyof typeof MARKS] });
  }
}
const DRAWN_BY_HAND = new RegExp(`[${[...accented.keys()].join("")}Œ]`);

export interface MarkRect {
  x: number;
  y: number;
  w: number;
  h: number;
}

export interface InkedText {
  /** What the font draws. */
  base: string;
  marks: readonly MarkRect[];
}

/** Nearly every text is plain, and each is written before the next one comes: one record serves them all. */
const plain: InkedText = { base: "", marks: [] };

/** With the context's font, alignment and middle baseline set. */
export function inked(
  ctx: CanvasRenderingContext2D,
  text: string,
  x: number,
  y: number,
  size: number,
  font: string,
): InkedText {
  if (!DRAWN_BY_HAND.test(text)) {
    plain.base = text;
    return plain;
  }
  const letters = [...text.replaceAll("Œ", "OE")];
  const base = letters.map((letter) => accented.get(letter)?.base ?? letter);
  const whole = base.join("");
  const { width } = extentOf(ctx, font, whole);
  const left = ctx.textAlign === "center" ? x - width / 2 : ctx.textAlign === "right" ? x - width : x;
  const top = y - extentOf(ctx, font, "E").ascent;
  const unit = size / 8;
  const marks = letters.flatMap((letter, i) => {
    const bars = accented.get(letter)?.bars ?? [];
    const edge = bars.length ? left + extentOf(ctx, font, base.slice(0, i).join("")).width : 0;
    return bars.map(([column, row, length]) => ({
      x: edge + column * unit,
      y: top - (3 - row) * unit,
      w: length * unit,
      h: unit,
    }));
  });
  return { base: whole, marks };
}
