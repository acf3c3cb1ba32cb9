/** The order of the classic board: by what is asked for, and among equals by the rest. */
import type { BoardRow, BoardSort } from "../../account/records";

export const MOST_ROWS = 100;
const TIES: BoardSort[] = ["wins", "best_floor", "kills"];

export function ranked(rows: BoardRow[], first: BoardSort): BoardRow[] {
  const order = [first, ...TIES];
  const between = (a: BoardRow, b: BoardRow) => order.map((key) => (b[key] ?? 0) - (a[key] ?? 0)).find(Boolean) ?? 0;
  return rows.toSorted(between).slice(0, MOST_ROWS);
}
