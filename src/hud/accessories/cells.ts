/**
 * What creatures wear is built cell by cell, at the size of the head that wears it: here are the grid, the views it is
 * built for, and the picture that becomes of it.
 */
import type { Picture } from "../../core/painting";
import { paintOutlined } from "../icons/pixel-grid";

/** From the front, half turned, from the side (facing right), and the two from behind. */
export type View = "f" | "df" | "s" | "db" | "b";

/** What the letters of a piece look like; `out` is the line around it, which only glasses do without. */
export type PieceColours = Readonly<Record<string, string>>;

export interface AccessoryPiece {
  cv: Picture;
  /** The pixel that is laid on the head's top, the eyes or the neck. */
  ax: number;
  ay: number;
  /** How far a hat is pulled over the head, and how far its brim hangs below that. */
  sink: number;
  brim: number;
}

export const isBack = (view: View): boolean => view === "b" || view === "db";

/** Sizes as a hat maker takes them: whole pixels within what the shape can bear. */
export const sized = (value: number, least: number, most: number): number =>
  Math.min(most, Math.max(least, Math.round(value)));

/** Below 1 inside the ellipse. */
export const reach = (dx: number, dy: number): number => dx * dx + dy * dy;

export class Cells {
  readonly rows: (string | null)[][];

  constructor(
    readonly w: number,
    readonly h: number,
  ) {
    this.rows = Array.from({ length: h }, () => new Array<string | null>(w).fill(null));
  }

  at(column: number, row: number): string | null {
    return this.rows[row]?.[column] ?? null;
  }

  /** The nearest cell; what would lie outside the grid is cut off. */
  put(x: number, y: number, letter: string | null): void {
    const column = Math.round(x);
    const row = Math.round(y);
    if (row >= 0 && row < this.h && column >= 0 && column < this.w) this.rows[row][column] = letter;
  }

  /** `letterAt` gets the middle of each cell; null leaves the cell as it is. */
  paint(letterAt: (x: number, y: number, column: number, row: number) => string | null): void {
    for (let row = 0; row < this.h; row++) {
      for (let column = 0; column < this.w; column++) {
        const letter = letterAt(column + 0.5, row + 0.5, column, row);
        if (letter) this.rows[row][column] = letter;
      }
    }
  }

  /** The cells of a row whose middles lie within `half` of `centre`; `letterAt` gets their distance from it. */
  fillRow(row: number, centre: number, half: number, letterAt: (offset: number) => string): void {
    for (let column = 0; column < this.w; column++) {
      const offset = column + 0.5 - centre;
      if (Math.abs(offset) <= half) this.put(column, row, letterAt(offset));
    }
  }

  /** The picture, with its outline. The anchor counts the outline's pixel already. */
  piece(colours: PieceColours, ax: number, ay: number, sink = 0, brim = 0): AccessoryPiece {
    const cells = this.rows.map((row) => row.map((letter) => letter && colours[letter]));
    return { cv: paintOutlined(cells, colours.out ?? null), ax, ay, sink, brim };
  }
}
