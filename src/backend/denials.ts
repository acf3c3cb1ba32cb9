/**
 * The second way of refusing: chat, clans, reports, news and codes answer with a record that says whether it went well.
 * `answering` makes that record, so that their procedures read like the others.
 */
import { meetTrainers } from "./players/players";
import type { Call, Procedure, Procedures } from "./procedures";

/** An error word inside an answer, with whatever helps to explain it. */
export class Denial extends Error {
  constructor(
    word: string,
    readonly details: object = {},
  ) {
    super(word);
  }
}

type Answering = (call: Call) => object;

const orDenied =
  (run: Answering): Procedure =>
  (call) => {
    try {
      return { ok: true, ...run(call) };
    } catch (error) {
      if (error instanceof Denial) return { ok: false, error: error.message, ...error.details };
      throw error;
    }
  };

export const answering = (procedures: Record<`glw_${string}`, Answering>): Procedures =>
  Object.fromEntries(Object.entries(procedures).map(([name, run]) => [name, orDenied(run)]));

/** The caller, for whom the game's own trainers are around. */
export function memberOf({ db, caller }: Call): string {
  if (!caller) throw new Denial("not_authenticated");
  meetTrainers(db, caller);
  return caller;
}
