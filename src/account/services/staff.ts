/** Who looks after the game, and what the backend lets them do. */
import { wait } from "../../core/clock";
import { extend, G } from "../../namespace";
import type { Account } from "../account";
import { isMember } from "../account";
import { askOpenly, callBackend, withTimeout } from "../calls";
import { errorText } from "../errors";
import type { StaffRole } from "../profile";
import type { Answer } from "../records";

/**
 * Finds out whether the player is an admin or a moderator and offers the calls of the staff
 * panels. checkAdmin asks the backend and remembers the role together with the user's id; isAdmin,
 * isMod and hasPanel then read that memory without asking. The panel calls don't consult the role
 * here, so the backend has to decide on them.
 */
type StaffCall = (action: string, args?: object) => Promise<Answer<Record<string, unknown>>>;

export interface AccountStaff {
  /** Asks the backend for the player's role; answers `isAdmin`. */
  checkAdmin(): Promise<boolean>;
  isAdmin(): boolean;
  isMod(): boolean;
  /** Either of them. */
  hasPanel(): boolean;
  /** The role was answered for this player. */
  adminKnown(): boolean;
  isTester(): boolean;
  rolesOf(trainerNames: string[]): Promise<{ trainer_name: string; role: StaffRole }[]>;
  /** `timeout` in milliseconds; 0 for the usual one. */
  admin(action: string, args?: object, timeout?: number): Promise<unknown>;
  adminReports: StaffCall;
  adminItems: StaffCall;
  adminCodes: StaffCall;
  adminBot: StaffCall;
  adminNews: StaffCall;
  accessToken(): Promise<string | null>;
}

declare module "../account" {
  interface Account extends AccountStaff {}
}

/** Milliseconds to wait after the first failures; after the last one nobody asks again. */
const ASK_AGAIN_AFTER = [1500, 3000];
/**
 * Names past the hundredth are cut off and simply missing from the answer.
 */
const MOST_NAMES = 100;
/** Milliseconds. */
const PATIENCE = 15_000;

/**
 * Makes up to three attempts: the first two failures are followed by waits of 1.5 and 3 seconds,
 * the third is thrown.
 */
async function askRole(): Promise<"admin" | "mod" | null> {
  for (let failures = 0; ; failures++) {
    try {
      if (await callBackend("glw_am_admin")) return "admin";
      // A failure of this second question counts as no role and causes no new attempt.
      return (await callBackend("glw_am_mod").catch(() => false)) ? "mod" : null;
    } catch (error) {
      if (failures >= ASK_AGAIN_AFTER.length) throw error;
      await wait(ASK_AGAIN_AFTER[failures]);
    }
  }
}

/**
 * Fixes the backend function's name and returns the call, so the panels differ only in that name.
 */
const panel =
  (name: `glw_admin_${string}`): StaffCall =>
  (action, args = {}) =>
    callBackend(name, { p_action: action, p_args: args }, 15);

export function setupStaffCalls(): void {
  let checking = false;
  /** Whose role it is: it counts for nobody else. */
  let known: { user: string; role: "admin" | "mod" | null } | null = null;
  // Compares ids on each reading, so a change of player voids the role at once without a reset.
  const role = () => (known && known.user === G.Account.user?.id ? known.role : null);

  extend<Account, AccountStaff>(G.Account, {
    async checkAdmin() {
      const { user } = this;
      if (!user || !isMember()) {
        known = null;
        return false;
      }
      // A check is already running; this answers with what is known so far, which may still be
      // false.
      if (checking) return this.isAdmin();
      checking = true;
      try {
        const answer = await askRole();
        // Kept only if the same player is still there. A null role is stored too: adminKnown is
        // then true while hasPanel is false.
        if (this.user?.id === user.id) known = { user: user.id, role: answer };
      } catch (error) {
        // The failure is only logged, and a role known from before stays in force.
        console.warn("glw_am_admin: ", errorText(error));
      } finally {
        checking = false;
      }
      return this.isAdmin();
    },

    isAdmin: () => role() === "admin",
    isMod: () => role() === "mod",
    hasPanel: () => role() !== null,
    adminKnown() {
      // Tells "asked, no role" from "not asked yet", which isAdmin alone answers alike.
      return known !== null && known.user === this.user?.id;
    },
    isTester() {
      return Boolean(this.profile?.tester) || G.query.tester === "1";
    },

    async rolesOf(trainerNames) {
      const args = { p_names: trainerNames.slice(0, MOST_NAMES) };
      return (await askOpenly<{ trainer_name: string; role: StaffRole }[]>("glw_roles_of", args, 8)) ?? [];
    },

    // Callers give milliseconds, callBackend takes seconds: 30000 becomes 30, and 0 becomes 15.
    admin: (action, args = {}, timeout = 0) =>
      callBackend("glw_admin", { p_action: action, p_args: args }, (timeout || PATIENCE) / 1000),
    adminReports: panel("glw_admin_reports"),
    adminItems: panel("glw_admin_items"),
    adminCodes: panel("glw_admin_codes"),
    adminBot: panel("glw_admin_bot"),
    adminNews: panel("glw_admin_news"),

    async accessToken() {
      // No client, a failure or more than six seconds of waiting all end in null, not in an error.
      const session = this.client && (await withTimeout(this.client.auth.getSession(), 6).catch(() => null));
      return session?.data.session?.access_token ?? null;
    },
  });
}
