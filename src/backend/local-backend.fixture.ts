/** For tests: players of the built-in backend, each in a page of their own, over one shared store. */
import { page } from "../core/page";
import { G } from "../namespace";
import { startGame } from "../start-game";
import { type LocalDb, loadDb, saveDb } from "./database";
import type { LocalBackend } from "./local-backend";

export interface TestPlayer {
  id: string;
  backend: LocalBackend;
  /** The procedure's answer; a refusal is thrown as an error with its word. */
  call<Answer>(name: string, args?: object): Promise<Answer>;
}

/** The whole program, with an empty database and the same chance every time. */
export function emptyBackend(seed = 1): void {
  startGame({ seed });
  G.MockBackend(null).helpers.reset();
}

/** A page in which nobody has signed in yet. */
export function visitor(): TestPlayer {
  page.store("gloomwell.mock.session", null);
  const backend = G.MockBackend(null);
  return {
    id: "",
    backend,
    async call<Answer>(name: string, args?: object) {
      const { data, error } = await backend.rpc(name, args);
      if (error) throw new Error(error.message);
      return data as Answer;
    },
  };
}

/** A guest with a profile of that name. */
export async function player(name: string): Promise<TestPlayer> {
  const guest = visitor();
  await guest.backend.auth.signInAnonymously({ options: { data: { app: "gloomwell" } } });
  const { id } = await guest.call<{ id: string }>("glw_ensure_profile", { p_trainer_name: name });
  return { ...guest, id };
}

/** Changes what is stored, as time or the staff would. */
export function edit(change: (db: LocalDb) => void): void {
  const db = loadDb();
  change(db);
  saveDb(db);
}

/** Stops the clock at a moment, or `ms` after the one where it stands. */
export function setClock(moment: string | number): void {
  const time = typeof moment === "string" ? Date.parse(moment) : page.time() + moment;
  page.time = () => time;
}
