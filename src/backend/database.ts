/** The whole state of the built-in backend: one record in the device's storage. Each family of procedures adds its tables. */
import type { Profile, StaffRole } from "../account/profile";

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
  meta: Record<string, unknown>;
}

/** Tables beside these are made by the first procedure that needs them. */
export interface LocalDb {
  users: LocalUser[];
  profiles: Record<string, Profile>;
  /** The next row number of every table that numbers its rows. */
  seq: number;
  roles?: Record<string, StaffRole>;
}
