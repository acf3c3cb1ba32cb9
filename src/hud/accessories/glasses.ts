/**
 * Glasses: their frame is their outline. `sep` is how far each eye lies from the point between them and `half` half the
 * head's width, both in sprite pixels. From the side there is one lens, and the temple that leads to the ear.
 */
import { type AccessoryPiece, Cells, type PieceColours, sized, type View } from "./cells";

export type GlassesKind = "shades" | "specs" | "monocle";

interface Make {
  colours: PieceColours;
  /** The lens's height, in shares of `half`. */
  tall: number;
  /** Letters of the frame, and of its lower edge. */
  rim: string;
  foot: string;
  /** Whether the upper corners are filled. */
  square: boolean;
  /** The glass at a column and row, lit from the upper left. */
  glass(column: number, row: number, w: number, h: number): string;
}

const isGlint = (column: number, row: number): boolean => column === 0 && row === 0;

const MAKES: Readonly<Record<GlassesKind, Make>> = {
  shades: {
    colours: { K: "#15141c", G: "#24263c", g: "#4a5072", W: "#e8f4ff" },
    tall: 0.38,
    rim: "K",
    foot: "K",
    square: true,
    glass: (column, row, w, h) => (isGlint(column, row) && w * h > 4 ? "W" : column + row < w / 2 ? "g" : "G"),
  },
  specs: {
    colours: { K: "#1d1d2c", B: "#7ab8ff", b: "#b8dcff", W: "#ffffff" },
    tall: 0.45,
    rim: "K",
    foot: "K",
    square: false,
    glass: (column, row, w, h) => (isGlint(column, row) ? "W" : column + row < (w + h - 1) / 2 ? "b" : "B"),
  },
  monocle: {
    colours: { Y: "#f0c030", D: "#a07818", W: "#ffffff", c: "rgba(200,236,255,.45)" },
    tall: 0.45,
    rim: "Y",
    foot: "D",
    square: false,
    glass: (column, row) => (isGlint(column, row) ? "W" : "c"),
  },
};

/** The glass alone: its first column from the eye point, and its width. The frame lies around it. */
interface Lens {
  from: number;
  w: number;
}

function lensesOf(view: View, sep: number, half: number): Lens[] {
  if (view === "s") {
    const w = sized(0.4 * half, 2, 5);
    return [{ from: -Math.ceil(w / 2), w }];
  }
  const reach = sized(0.42 * half, 1, Math.max(1, sep - 1));
  const far = view === "df" && reach > 1 ? 2 * reach - 1 : 2 * reach;
  return [
    { from: -sep - reach, w: 2 * reach },
    { from: sep - reach, w: far },
  ];
}

function paintLens(cells: Cells, x: number, w: number, h: number, { rim, foot, square, glass }: Make): void {
  for (let row = -1; row <= h; row++) {
    for (let column = -1; column <= w; column++) {
      const edge = row < 0 || row === h;
      const side = column < 0 || column === w;
      if (edge && side && !(square && row < 0)) continue;
      const letter = edge || side ? (row === h ? foot : rim) : glass(column, row, w, h);
      cells.put(x + column, 1 + row, letter);
    }
  }
}

export function glasses(kind: GlassesKind, view: View, sep: number, half: number): AccessoryPiece {
  const make = MAKES[kind];
  const single = kind === "monocle";
  const lenses = lensesOf(view, Math.max(1, sep), half);
  const worn = single ? lenses.slice(-1) : lenses;
  const tall = sized(make.tall * half, 2, 6);
  const temple = single || view === "f" ? 0 : view === "s" ? Math.round(0.8 * half) : 1;
  const chain = single ? sized(0.6 * half, 2, 6) : 0;
  const left = worn[0].from - 1 - temple;
  const last = worn[worn.length - 1];
  const cells = new Cells(last.from + last.w + 1 - left, tall + 2 + chain);

  // Temple and bridge are one line behind the lenses.
  if (!single) for (let x = 0; x < last.from - left; x++) cells.put(x, 1, make.rim);
  for (const { from, w } of worn) paintLens(cells, from - left, w, tall, make);
  for (let i = 0; i < chain; i++) cells.put(cells.w - 1 - (i % 2), tall + 1 + i, i % 2 ? make.foot : make.rim);
  return cells.piece(make.colours, 1 - left, 2 + tall / 2);
}
