/** Hats, each in the size and the view that a head needs. `size` is the head's width in sprite pixels. */
import { type AccessoryPiece, Cells, isBack, type PieceColours, reach, sized, type View } from "./cells";

/** The summit trainer's own cap has colours of its own and no emblem. */
export type HatStyle = "rojo";

// biome-ignore format: a palette reads as a row
const COLOURS = {
  cap: {
    B: "#3a6fd0", L: "#8ab4ff", D: "#234a94", r: "#2f5cb4", W: "#f6f6f8", w: "#c8ccd8", G: "#ffd23c", S: "#e6e6ee",
    out: "#3a0a12",
  },
  rojo: {
    B: "#2a8f8a", L: "#6fd6c8", D: "#1a5f66", r: "#1e1e2a", W: "#f6f6f8", w: "#c8ccd8", G: "#2a8f8a", S: "#e6e6ee",
    out: "#06222a",
  },
  topHat: { B: "#26263a", L: "#4c4c6a", D: "#121220", R: "#d0303e", r: "#8a1a26", s: "#ff8a90", out: "#07070c" },
  crown: { B: "#ffd23c", L: "#fff3a8", D: "#c08a10", R: "#ff4060", b: "#4fb3ff", W: "#ffffff", out: "#5a3a04" },
  witch: { B: "#2a2238", L: "#4a3f66", D: "#15111f", R: "#7a3cc8", r: "#4a2080", Y: "#ffd23c", out: "#07070c" },
  festive: { B: "#d8263a", L: "#ff6a6a", D: "#8c1424", W: "#f8f8ff", w: "#c8c8d8", out: "#3a0a12" },
} satisfies Record<string, PieceColours>;

/** Lit from the left: what lies that far from the middle, in shares of the half width. */
const lit = (share: number, light: number, dark: number): string => (share < light ? "L" : share > dark ? "D" : "B");

/**
 * The dome is the upper half of an ellipse standing on `base`, and the peak goes below it. A size
 * of 20 gives w 17, crown 7, thick 2 and base 8, with 7 extra columns for the peak from the side
 * and 3 when half turned.
 */
export function cap(size: number, view: View, style?: HatStyle): AccessoryPiece {
  const back = isBack(view);
  const side = view === "s";
  const w = sized(0.78 * size + 1, 7, 28);
  const crown = Math.max(3, Math.round(0.4 * w));
  const thick = Math.max(1, Math.round(0.11 * w));
  const forward = side ? Math.round(0.42 * w) : view === "df" ? Math.round(0.16 * w) : 0;
  // Shifts the front panel, the emblem and the peak to the right, so that the cap seems to turn
  // with the head.
  const turned = view === "df" ? 0.14 * w : 0;
  const half = w / 2;
  const middle = 1 + half;
  const base = crown + 1;
  const cells = new Cells(w + forward + 2, crown + thick + 2);

  cells.paint((x, y, _, row) => {
    const nx = (x - middle) / half;
    const ny = (y - base) / crown;
    if (row >= base || reach(nx, ny) > 1) return null;
    // The dome's lowest row is dark all the way across; this test must come before the panel's, or
    // the white would run down to the peak.
    if (row === crown) return "D";
    const across = x - middle - turned;
    const onPanel = side ? nx > 0.18 : Math.abs(across) < 0.24 * w;
    if (!back && row >= 2 && onPanel) return nx > 0.55 || (!side && across > 0.17 * w) ? "w" : "W";
    if (nx < -0.2 && ny < -0.35) return "L";
    return nx > 0.5 ? "D" : "B";
  });

  if (back) {
    const gap = Math.max(2, Math.round(0.22 * w));
    const from = Math.round(middle - gap / 2 - (view === "db" ? 0.15 * w : 0));
    for (let column = from; column < from + gap; column++) {
      cells.put(column, crown - 1, "S");
      // Opens a hole below the strap. It has to go through `put`, since `paint` takes null to mean
      // that the cell stays as it is.
      cells.put(column, crown, null);
    }
    return cells.piece(COLOURS[style ?? "cap"], 1 + middle, 1 + base, 0.45 * crown);
  }

  // The emblem is four cells, three in a row and one above, and needs room: a size of 15 gives w
  // 13 and shows it, a size of 14 gives 12 and does not.
  if (w >= 13 && !style) {
    const column = Math.round(side ? middle + 0.55 * half : middle + turned);
    for (const dx of [-1, 0, 1]) cells.put(column + dx, crown - 2, "G");
    cells.put(column, crown - 3, "G");
  }
  if (side) {
    const last = Math.round(middle + half + forward);
    for (let column = Math.round(middle + 0.15 * half); column <= last; column++) {
      cells.put(column, base, "r");
      // The underside stops two columns before the tip, which leaves the peak thinner at its end.
      if (column < last - 1) cells.put(column, base + 1, "D");
    }
  } else {
    cells.paint((x, y, column, row) => {
      const nx = (x - middle - turned - forward / 2) / (half + 1 + forward / 2);
      if (row < base || cells.at(column, row) || reach(nx, (y - base) / thick) > 1) return null;
      // With a thick of 1, which holds up to w 13, the first row is also the last, so the whole
      // peak is dark.
      return row >= base + thick - 1 ? "D" : "r";
    });
  }
  return cells.piece(COLOURS[style ?? "cap"], 1 + middle, 1 + base, 0.45 * crown, thick);
}

export function witchHat(size: number, view: View): AccessoryPiece {
  const side = view === "s";
  const brim = sized((side ? 1 : 1.2) * size + 2, 9, 40);
  const base = sized(0.62 * size, 5, 22);
  const tall = sized(0.95 * size, 6, 28);
  const lean = side ? 0.9 : isBack(view) ? 0.4 : 0.6;
  const middle = (brim + 2) / 2 + (side ? 1 : 0);
  // The extra columns leave room on the right for the bent tip.
  const cells = new Cells(brim + 8, tall + 4);

  for (let row = 1; row < tall; row++) {
    const up = (tall - row) / tall;
    // Never below 0.6: a cell's middle is at most 0.5 from any centre, so even the tip's rows keep
    // a cell and the cone does not break up.
    const half = Math.max(0.6, (base / 2) * (1 - 0.92 * up));
    // The shift grows with the square of the height, so the cone stands nearly straight at its
    // foot and bends to the right near the tip.
    cells.fillRow(row, middle + up * up * base * lean, half, (offset) => {
      if (row < tall - 2) return lit(offset / half, -0.35, 0.45);
      if (row === tall - 2 && Math.abs(offset) < 0.7 && !isBack(view)) return "Y";
      return offset > half - 1 ? "r" : "R";
    });
  }
  cells.paint((x, y, _, row) => {
    // The ellipse's middle lies at tall + 1.2. A half height of 1.6 reaches three rows, 1.1 only
    // two, so the dark lowest row is missing from the side.
    if (row < tall || reach((x - middle) / (brim / 2), (y - tall - 1.2) / (side ? 1.1 : 1.6)) > 1) return null;
    return row === tall ? "L" : row >= tall + 2 ? "D" : "B";
  });
  return cells.piece(COLOURS.witch, 1 + middle, tall + 3, 1.5);
}

/** Red with a fur rim; the tip hangs to one side. */
export function festiveCap(size: number, view: View): AccessoryPiece {
  const w = sized(0.92 * size + 1, 7, 30);
  const tall = sized(0.72 * size, 5, 22);
  const droop = view === "s" ? 1 : isBack(view) ? 0.5 : 0.7;
  const middle = w / 2 + 1;
  // The middle of a row. At the foot the shift is 0, and the power of 1.6 makes it grow faster
  // upwards. From the side at size 20, w is 19, tall 14 and middle 10.5, so row 1 lies near 27.4.
  const tipAt = (row: number): number => middle + ((tall - row) / tall) ** 1.6 * w * droop;
  const cells = new Cells(w + Math.round(w * droop) + 6, tall + 5);

  for (let row = 1; row <= tall; row++) {
    const half = Math.max(0.8, (w / 2) * (1 - (0.85 * (tall - row)) / tall));
    cells.fillRow(row, tipAt(row), half, (offset) => {
      if (row >= tall - 1) return row === tall ? "w" : "W";
      return lit(offset / half, -0.35, 0.45);
    });
  }
  const tip = tipAt(1);
  const pompom = (tall >= 9 ? 1.5 : 1) + 0.4;
  // Painted after the rows so that it covers the tip; 1.5 is the middle of row 1, the row that
  // `tip` was taken from.
  cells.paint((x, y) => (Math.hypot(x - tip, y - 1.5) <= pompom ? (x < tip ? "W" : "w") : null));
  return cells.piece(COLOURS.festive, 1 + middle, tall + 2, 0.3 * tall, 1);
}

export function topHat(size: number, view: View): AccessoryPiece {
  const back = isBack(view);
  const side = view === "s";
  const w = sized((side ? 0.52 : 0.58) * size, 5, 24);
  const tall = sized(0.56 * size, 5, 22);
  // At least w + 4, so that the brim stands out beyond the tube on both sides even on the smallest
  // head.
  const brim = sized((side ? 0.95 : 1.05) * size + 2, w + 4, 46);
  const cells = new Cells(brim + 2, tall + 4);
  const middle = cells.w / 2;
  const left = Math.round((cells.w - w) / 2);
  const right = left + w - 1;
  // The ribbon's first row; it ends just above the brim. With tall 11 it is two rows, 9 and 10.
  const ribbon = tall - Math.max(1, Math.round(0.18 * tall));

  cells.paint((_x, _y, column, row) => {
    if (row < 1 || row > tall || column < left || column > right) return null;
    if (row >= ribbon && row < tall) {
      if (column === right) return "r";
      return row === ribbon && column === left + 1 && !back ? "s" : "R";
    }
    if (row === 1 || (column === left + 1 && !back)) return "L";
    return column === right ? "D" : "B";
  });
  // Has to follow the tube, whose lowest row it paints over with the brim's lit edge.
  cells.paint((x, y, _, row) => {
    if (row < tall || reach((x - middle) / (brim / 2), (y - tall - 1.5) / (side ? 1.2 : 1.7)) > 1) return null;
    return row === tall ? "L" : "D";
  });
  return cells.piece(COLOURS.topHat, 1 + middle, tall + 3, 1.5);
}

export function crown(size: number, view: View): AccessoryPiece {
  const side = view === "s";
  const w = sized((side ? 0.46 : 0.62) * size, 7, 27) | 1; // odd, so that one point stands in the middle
  const tall = Math.max(5, Math.round(0.52 * w));
  const middle = 1 + (w - 1) / 2;
  const points = w >= 15 && !side ? 5 : 3;
  const cells = new Cells(w + 2, tall + 2);
  const body = (column: number): string => (column < 1 + 0.3 * w ? "L" : column > 0.78 * w ? "D" : "B");

  for (let column = 1; column <= w; column++) {
    cells.put(column, tall - 1, body(column));
    cells.put(column, tall, "D");
  }
  for (let point = 0; point < points; point++) {
    const peak = 1 + Math.round((point * (w - 1)) / (points - 1));
    cells.put(peak, 1, "W");
    for (let row = 2; row <= tall - 2; row++) {
      // The points widen downwards until they meet the rim. With w 13, tall 7 and three points the
      // half is 0 in rows 2 and 3 and 1 in rows 4 and 5, around peaks at columns 1, 7 and 13.
      const half = Math.floor(((row - 1) / Math.max(1, tall - 3)) * Math.max(1, w / (2.2 * points)));
      for (let column = Math.max(1, peak - half); column <= Math.min(w, peak + half); column++) {
        cells.put(column, row, body(column));
      }
    }
  }
  const step = w < 13 ? 3 : 4;
  // The start is chosen so that the steps land on the middle column, which gets the red stone: w
  // 13 gives columns 3, 7 and 11, with 7 in the middle. A step of at least 3 keeps the others
  // blue.
  for (let column = 1 + (((w - 1) / 2) % step); column <= w; column += step) {
    cells.put(column, tall - 1, Math.abs(column - middle) <= 1 ? "R" : "b");
  }
  return cells.piece(COLOURS.crown, 1 + middle, tall + 2, 2);
}
