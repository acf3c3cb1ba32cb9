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

export const loadDb = (): LocalDb => readStored<LocalDb>(KEY) ?? { users: [], profiles: {}, runs: [], seq: 1 };

/** Whoever owns every creature gets the amulet, whatever brought them the last one. */
function giveAmulets(db: LocalDb): void {
  const needed = G.CHARACTERS.flatMap(({ mega, unlock }) => (mega || !unlock ? [] : [unlock]));
  for (const { unlocks } of Object.values(db.profiles)) {
    if (!unlocks[AMULET] && needed.every((key) => unlocks[key])) unlocks[AMULET] = true;
  }
}

export function saveDb(db: LocalDb): void {
  giveAmulets(db);
  page.store(KEY, JSON.stringify(db));
}

export const forgetDb = (): boolean => page.store(KEY, null);

/**
 * What a caller names is looked up among a table's own keys: nobody is called "constructor".
 * Answers nothing for whatever is no text.
 */
export function rowOf<Row>(table: Readonly<Record<string, Row>> | undefined, key: unknown): Row | undefined {
  return table && typeof key === "string" && Object.hasOwn(table, key) ? table[key] : undefined;
}
