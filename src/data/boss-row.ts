/** A boss as a designer writes it: its body, what its card says, and its moves in one text for each phase. */
import type { BossDef } from "./boss-def";
import { BY_NUMBER } from "./creatures";
import { formOf } from "./enemy-forms";

/** Moves are parted by blanks; one that stands twice comes up more often. */
export interface Fight {
  /** The words under its name. */
  title: string;
  /** What its own attack is called. */
  sig: string;
  moves: string;
  phase2: string;
  phase3?: string;
}

type Body = Omit<BossDef, "dex" | "name" | keyof Fight>;

export type BossRow = Body & Fight;

/** The fields of the record that a fight makes. */
export function fightOf({ title, sig, moves, phase2, phase3 }: Fight) {
  return { title, sig, moves: moves.split(" "), phase2: phase2.split(" "), phase3: phase3?.split(" ") };
}

/** `common`: what all of them share. */
export function bossesOf(rows: Record<string, BossRow>, common: Partial<Body> = {}): Record<string, BossDef> {
  const bosses = Object.entries(rows).map(([key, row]): [string, BossDef] => {
    const dex = formOf(key);
    return [key, { dex, name: BY_NUMBER.get(dex)!.name, ...row, ...common, ...fightOf(row) }];
  });
  return Object.fromEntries(bosses);
}
