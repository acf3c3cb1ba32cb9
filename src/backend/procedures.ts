/**
 * How a remote procedure of the built-in backend is written: a function of the call, kept under its name in the table of
 * its family. It answers with the value it returns, and refuses by throwing a `Refusal`; then nothing it changed lasts.
 */
import type { Profile } from "../account/profile";
import { set } from "../namespace";
import type { BackendClient } from "./client";
import { type LocalDb, rowOf } from "./database";
import { FIRST_PURSE } from "./players/purse";

/** Whatever a page sends: each procedure checks what it reads. */
export type Arguments = Readonly<Record<string, unknown>>;

export interface Call {
  /** Just read from the store; changes last once `save` has run. */
  db: LocalDb;
  /** The signed-in user, or null. */
  caller: string | null;
  args: Arguments;
  /** What names and boards are asked of too; null when the page has no hosted backend. */
  hosted: BackendClient | null;
  save(): void;
  /** Ends the caller's session in this page. */
  signOut(): void;
}

export type Procedure = (call: Call) => unknown;
export type Procedures = Record<`glw_${string}`, Procedure>;

/** An error word, which the account turns into a sentence. */
export class Refusal extends Error {}

export function signedIn({ caller }: Call): string {
  if (!caller) throw new Refusal("not_authenticated");
  return caller;
}

/** The caller's own, to be changed in place. Whatever an old one lacks is as on the first day. */
export function ownProfile(call: Call): Profile {
  const profile = rowOf(call.db.profiles, signedIn(call));
  if (!profile) throw new Refusal("no_profile");
  return set(profile, { ...FIRST_PURSE, ...profile });
}

/** Empty for whatever is no text. */
export const trimmed = (value: unknown): string => (typeof value === "string" ? value.trim() : "");
