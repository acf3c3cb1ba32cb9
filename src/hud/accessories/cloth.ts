/** Headbands and scarves. Their loose ends sway with `phase`; `width` is what they go around, in sprite pixels. */
import { type AccessoryPiece, Cells, isBack, type PieceColours, sized, type View } from "./cells";

/** A run of cells downwards, dark at its foot. */
function hang(cells: Cells, x: number, y: number, length: number): void {
  // The start is rounded once, so the run has no gaps. A run of one cell is its own foot and comes
  // out dark.
  for (let i = 0; i < length; i++) cells.put(x, Math.round(y) + i, i === length - 1 ? "D" : "B");
}

function knot(cells: Cells, column: number, row: number): void {
  for (let dy = -1; dy <= 1; dy++) {
    for (let dx = -1; dx <= 1; dx++) cells.put(column + dx, row + dy, dx || dy ? "B" : "D");
  }
}

export function band(
  width: number,
  thickness: number,
  view: View,
  colours: PieceColours,
  phase: number,
): AccessoryPiece {
  const side = view === "s";
  const knotted = side || isBack(view);
  const length = sized(width + 2, 6, 44);
  const thick = sized(thickness, 2, 5);
  const tail = sized((side ? 0.4 : 0.26) * length, 2, 10);
  // The side view faces right, so the loose ends trail to the left and need their columns before
  // the cloth begins.
  const left = side ? tail + 3 : 1;
  const middle = left + length / 2;
  const cells = new Cells(left + length + 2, thick + (knotted ? tail + 3 : 2));

  for (let column = left; column < left + length; column++) {
    const across = (column + 0.5 - middle) / (length / 2);
    // Rounds to 1 where `across` squared is at most 0.5, so the middle hangs one row lower. At
    // length 12 columns 3 to 10 drop and two at either end stay; shorter bands are straight.
    const sag = length >= 12 && !side ? Math.round(1 - across ** 2) : 0;
    for (let i = 0; i < thick; i++) cells.put(column, 1 + sag + i, i === 0 ? "L" : i === thick - 1 ? "D" : "B");
  }
  if (knotted) {
    const x = side ? left : Math.round(middle - (view === "db" ? 0.15 * length : 0));
    const y = 1 + Math.floor(thick / 2);
    knot(cells, x, y);
    // Only the side view has loose ends; from behind the knot alone is drawn.
    for (const end of side ? [0, 1] : []) {
      for (let i = 1; i <= tail; i++) {
        const along = i / tail;
        // Multiplying by `along` keeps the root still at the knot while the tip moves most, by up
        // to 2 before the column takes 0.4 of it. The 1.7 keeps the two ends out of step.
        const sway = Math.round(Math.sin(phase + 1.7 * end + 2.2 * along) * along * 1.6);
        const column = x - i * (0.85 - 0.25 * end) + 0.4 * sway;
        const row = Math.round(y + 1 + i * (end ? 0.95 : 0.55));
        cells.put(column, row, i === tail ? "D" : "B");
        cells.put(column, row + 1, "D");
      }
    }
  }
  // The cloth begins at row 1 and the outline adds one pixel, so the anchor lies halfway down the
  // band.
  return cells.piece(colours, 1 + middle, 2 + thick / 2);
}

/** The end that hangs in front, below its knot. */
function frontEnd(cells: Cells, column: number, row: number, length: number, phase: number): void {
  knot(cells, column, row);
  for (let i = 1; i <= length; i++) {
    // Gives 1 for the first four rows and 0 from the fifth, so the end is four cells wide and then
    // two, counting the dark column added on the right.
    const half = Math.max(0, Math.round(1.6 - 0.25 * i));
    const x = column + Math.round(0.6 * Math.sin(phase + 0.6 * i));
    for (let dx = -half; dx <= half + 1; dx++) cells.put(x + dx, row + 1 + i, dx > half ? "D" : "B");
  }
}

export function scarf(width: number, view: View, colours: PieceColours, phase: number): AccessoryPiece {
  const side = view === "s";
  const length = sized(width, 5, 36);
  const thick = sized(0.18 * width, 2, 3);
  const tail = sized(0.28 * length, 2, 6);
  const left = side ? tail + 2 : 1;
  const middle = left + length / 2;
  const cells = new Cells(left + length + 3, thick + tail + 3);

  for (let column = left; column < left + length; column++) {
    const across = (column + 0.5 - middle) / (length / 2);
    const last = thick + Math.round(1.2 * (1 - across ** 2));
    for (let row = 1; row <= last; row++) {
      // Column plus row is the same along a slanting line, so the dark folds run diagonally, six
      // cells apart.
      const fold = row === last || (column + row) % 6 === 0;
      cells.put(column, row, row === 1 ? "L" : fold ? "D" : "B");
    }
  }
  if (side) {
    for (const end of [0, 1]) {
      for (let i = 1; i <= tail; i++) {
        const along = i / tail;
        const sway = Math.round(Math.sin(phase + 1.9 * end + 2.4 * along) * along * 1.8);
        const x = left - i + 0.3 * sway;
        const y = 2 + end + i * (end ? 0.8 : 0.4) + 0.5 * sway;
        // The tail thins towards its tip: at thick 3 it goes from two cells to one, and at thick 2
        // it is one dark cell throughout.
        hang(cells, x, y, Math.max(1, Math.round((thick - 1) * (1 - 0.6 * along))));
      }
    }
  } else if (isBack(view)) {
    const x = Math.round(middle - (view === "db" ? 0.15 * length : 0));
    for (const dx of [-1, 0, 1]) for (const dy of [-1, 0]) cells.put(x + dx, thick + dy, "D");
  } else {
    const x = Math.round(middle + (view === "df" ? 0.18 : 0.12) * length);
    frontEnd(cells, x, thick, Math.round(0.8 * tail), phase);
  }
  // Row 2 is the scarf's first row once the outline is counted, so the cloth hangs down from the
  // neck point instead of being centred on it.
  return cells.piece(colours, 1 + middle, 2);
}
