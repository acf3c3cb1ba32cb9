/**
 * Glasses: their frame is their outline. `sep` is how far each eye lies from the point between them and `half` half the
 * head's width, both in sprite pixels. From the side there is one lens, and the temple that leads to the ear.
 */
import { type AccessoryPiece, Cells, type PieceColours, sized, type View } from "./cells";

export type GlassesKind = "shades" | "specs" | "monocle";

const COLOURS: Record<GlassesKind, PieceColours> = {
  shades: { K: "#15141c", G: "#24263c", g: "#4a5072", W: "#e8f4ff" },
  specs: { K: "#1d1d2c", B: "#7ab8ff", b: "#b8dcff", W: "#ffffff" },
  monocle: { Y: "#f0c030", D: "#a07818", W: "#ffffff", c: "rgba(200,236,255,.45)" },
};

/** A lens without its frame: its first column from the eye point, and how many there are. */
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

/** Rows of glass, lit from the upper left. */
function glass(kind: GlassesKind, i: number, j: number, w: number, h: number): string {
  const glint = i === 0 && j === 0 && w * h > 4;
  if (kind === "monocle") return glint || (i === 0 && j === 0) ? "W" : "c";
  if (kind === "specs") return i === 0 && j === 0 ? "W" : i + j < (w + h) / 2 - 0.5 ? "b" : "B";
  return glint ? "W" : i + j < w / 2 ? "g" : "G";
}

export function glasses(kind: GlassesKind, view: View, sep: number, half: number): AccessoryPiece {
  const lenses = lensesOf(view, Math.max(1, sep), half);
  const worn = kind === "monocle" ? lenses.slice(-1) : lenses;
  const tall = sized((kind === "shades" ? 0.38 : 0.45) * half, 2, 6);
  const temple = kind === "monocle" ? 0 : view === "s" ? Math.round(0.8 * half) : view === "df" ? 1 : 0;
  const chain = kind === "monocle" ? sized(0.6 * half, 2, 6) : 0;
  const left = worn[0].from - 1 - temple;
  const last = worn[worn.length - 1];
  const cells = new Cells(last.from + last.w + 1 - left, tall + 2 + chain);
  const rim = kind === "monocle" ? "Y" : "K";

  for (const { from, w } of worn) {
    const x = from - left;
    for (let j = -1; j <= tall; j++) {
      for (let i = -1; i <= w; i++) {
        const inside = i >= 0 && i < w && j >= 0 && j < tall;
        const corner = (i < 0 || i === w) && (j < 0 || j === tall);
        const square = kind === "shades" && j < 0;
        if (inside) cells.put(x + i, 1 + j, glass(kind, i, j, w, tall));
        else if (!corner || square) cells.put(x + i, 1 + j, kind === "monocle" && j === tall ? "D" : rim);
      }
    }
  }
  if (worn.length > 1) {
    for (let x = worn[0].from + worn[0].w; x < last.from; x++) cells.put(x - left, 1, "K");
  }
  for (let i = 0; i < temple; i++) cells.put(i, 1, "K");
  for (let i = 0; i < chain; i++) cells.put(cells.w - 1 - (i % 2), tall + 1 + i, i % 2 ? "D" : "Y");
  return cells.piece(COLOURS[kind], 1 - left, 2 + tall / 2);
}
