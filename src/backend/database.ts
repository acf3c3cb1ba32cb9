/** The whole state of the built-in backend: one record in the device's storage. Each family of procedures adds its tables. */
import type { Profile, StaffRole } from "../account/profile";
import { page } from "../core/page";
import { G } from "../namespace";
import type { AuthMetadata } from "./client";

export interface LocalUser {
  id: string;
  /** Empty for a guest. */
  email: string;
  /** While a change awaits confirmation. */
  new_email?: string;
  pass_salt?: string;
  pass_hash?: string;
  confirmed: boolean;
  is_anonymous: boolean;
  meta: AuthMetadata;
}

/** Tables beside these are made by the first procedure that needs them. */
export interface LocalDb {
  users: LocalUser[];
  profiles: Record<string, Profile>;
  /** The next row number of every table that numbers its rows. */
  seq: number;
  roles?: Record<string, StaffRole>;
}

const KEY = "gloomwell.mock.db";
/** Copies of records that could not be read; a second one gets a longer name. */
const DAMAGED = `${KEY}.bad`;
/** Milliseconds until the menu stands. */
const MENU_SHOWN = 1500;
const AMULET = "amuleto:iris";

/** The stored record; null when there is none, or it cannot be read. */
export function readStored<Stored extends object>(key: string): Stored | null {
  try {
    const value: unknown = JSON.parse(page.stored(key) ?? "null");
    return value && typeof value === "object" ? (value as Stored) : null; // only this backend writes there
  } catch {
    return null;
  }
}

const isDb = (value: Partial<LocalDb> | null): value is LocalDb =>
  Array.isArray(value?.users) && typeof value.profiles === "object" && value.profiles !== null;

/** Whoever knows how may still mend it by hand. */
function setAside(text: string): void {
  let key = DAMAGED;
  for (let kept = page.stored(key); kept !== null; kept = page.stored(key)) {
    if (kept === text) return;
    key += "+";
  }
  console.warn(`El registro de este dispositivo está dañado: queda una copia en ${key}`);
  const news = "Los datos de este dispositivo estaban dañados: queda una copia y empiezas de nuevo";
  page.after(MENU_SHOWN, () => G.Account.toast(news));
  if (page.store(key, text)) return;
  page.store(KEY, null); // a full device has room for it in one place
  page.store(key, text);
}

export function loadDb(): LocalDb {
  const db = readStored<LocalDb>(KEY);
  if (isDb(db)) return db;
  const damaged = page.stored(KEY);
  if (damaged !== null) setAside(damaged);
  return { users: [], profiles: {}, runs: [], seq: 1 };
}

/** The device took nothing of what a call changed. */
export class Unstored extends Error {}

/** Whoever owns every creature gets the amulet, whatever brought them the last one. */
function giveAmulets(db: LocalDb): void {
  const needed = G.CHARACTERS.flatMap(({ mega, unlock }) => (mega || !unlock ? [] : [unlock]));
  for (const { unlocks } of Object.values(db.profiles)) {
    if (!unlocks[AMULET] && needed.every((key) => unlocks[key])) unlocks[AMULET] = true;
  }
}

/** What is answered as done is stored: without room for it the call fails. One that changed nothing needs none. */
export function saveDb(db: LocalDb): void {
  giveAmulets(db);
  const text = JSON.stringify(db);
  if (text !== page.stored(KEY) && !page.store(KEY, text)) throw new Unstored();
}

export const forgetDb = (): boolean => page.store(KEY, null);

/**
 * What a caller names is looked up among a table's own keys: nobody is called "constructor".
 * Answers nothing for whatever is no text.
 */
export function rowOf<Row>(table: Readonly<Record<string, Row>> | undefined, key: unknown): Row | undefined {
  return table && typeof key === "string" && Object.hasOwn(table, key) ? table[key] : undefined;
}
