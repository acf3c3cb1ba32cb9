/**
 * How a remote procedure of the built-in backend is written: a function of the call, kept under its name in the table of
 * its family. It answers with the value it returns, and refuses by throwing a `Refusal`.
 */
import type { LocalDb } from "./database";

/** Whatever a page sends: each procedure checks what it reads. */
export type Arguments = Readonly<Record<string, unknown>>;

export interface Call {
  /** Just read from the store; changes last once `save` has run. */
  db: LocalDb;
  /** The signed-in user, or null. */
  caller: string | null;
  args: Arguments;
  save(): void;
}

export type Procedure = (call: Call) => unknown;
export type Procedures = Record<`glw_${string}`, Procedure>;

/** An error word, which the account turns into a sentence. */
export class Refusal extends Error {}

export function signedIn({ caller }: Call): string {
  if (!caller) throw new Refusal("not_authenticated");
  return caller;
}
