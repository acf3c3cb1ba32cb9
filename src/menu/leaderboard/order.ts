/** The order of the classic board, by what is asked for and among equals by the rest; and the player's place on a board. */
import type { BoardRow, BoardSort } from "../../account/records";
import { G } from "../../namespace";

export const MOST_ROWS = 100;
const TIES: BoardSort[] = ["wins", "best_floor", "kills"];

export function ranked(rows: BoardRow[], first: BoardSort): BoardRow[] {
  const order = [first, ...TIES];
  const between = (a: BoardRow, b: BoardRow) => order.map((key) => (b[key] ?? 0) - (a[key] ?? 0)).find(Boolean) ?? 0;
  return rows.toSorted(between).slice(0, MOST_ROWS);
}

type Named = Pick<BoardRow, "trainer_name">;

export const sameTrainer = ({ trainer_name }: Named): boolean =>
  trainer_name.toLowerCase() === G.Account.user?.trainerName.toLowerCase();

/** Counted from 1; 0 for who is not on it. */
export const ownPlace = (rows: Named[]): number => rows.findIndex(sameTrainer) + 1;
