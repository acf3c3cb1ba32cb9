/** Paints small pictures cell by cell, a pixel a cell. */
import { page } from "../../core/page";

/** Rows of letters; "." stays clear. */
export function paintGrid(
  rows: readonly string[],
  colourOf: (letter: string, column: number, row: number) => string,
): HTMLCanvasElement {
  const surface = page.surface(rows[0].length, rows.length);
  const ctx = surface.getContext("2d");
  if (!ctx) return surface;
  rows.forEach((letters, row) => {
    [...letters].forEach((letter, column) => {
      if (letter === ".") return;
      ctx.fillStyle = colourOf(letter, column, row);
      ctx.fillRect(column, row, 1, 1);
    });
  });
  return surface;
}

/**
 * Rows of colours, null where it is clear. The picture has a pixel more on every side, for the outline; without a colour
 * for it that stays clear.
 */
export function paintOutlined(
  cells: readonly (readonly (string | null)[])[],
  outline: string | null,
): HTMLCanvasElement {
  const surface = page.surface(cells[0].length + 2, cells.length + 2);
  const ctx = surface.getContext("2d");
  const at = (column: number, row: number): string | null => cells[row - 1]?.[column - 1] ?? null;
  for (let row = 0; ctx && row < surface.height; row++) {
    for (let column = 0; column < surface.width; column++) {
      const touches = at(column - 1, row) ?? at(column + 1, row) ?? at(column, row - 1) ?? at(column, row + 1);
      const colour = at(column, row) ?? (touches ? outline : null);
      if (!colour) continue;
      ctx.fillStyle = colour;
      ctx.fillRect(column, row, 1, 1);
    }
  }
  return surface;
}
