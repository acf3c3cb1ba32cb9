/** Paints small pictures cell by cell, a pixel a cell. */
import { type Picture, painted } from "../../core/painting";
import { paintPixels } from "../../fx/brush/pixels";

/** Rows of letters; "." stays clear. */
export function paintGrid(
  rows: readonly string[],
  colourOf: (letter: string, column: number, row: number) => string,
): Picture {
  return painted(rows[0].length, rows.length, (ctx) => {
    rows.forEach((letters, row) => {
      [...letters].forEach((letter, column) => {
        if (letter === ".") return;
        ctx.fillStyle = colourOf(letter, column, row);
        ctx.fillRect(column, row, 1, 1);
      });
    });
  });
}

/**
 * Rows of colours, null where it is clear. The picture has a pixel more on every side, for the outline; without a colour
 * for it that stays clear.
 */
export function paintOutlined(cells: readonly (readonly (string | null)[])[], outline: string | null): Picture {
  const at = (column: number, row: number): string | null => cells[row - 1]?.[column - 1] ?? null;
  return paintPixels(cells[0].length + 2, cells.length + 2, (column, row) => {
    const touches = at(column - 1, row) ?? at(column + 1, row) ?? at(column, row - 1) ?? at(column, row + 1);
    return at(column, row) ?? (touches ? outline : null);
  });
}
