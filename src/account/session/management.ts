/** What a signed-in player changes about the account: password, e-mail, name, the community's link. */
import { DAY } from "../../core/clock";
import { page } from "../../core/page";
import { extend, G } from "../../namespace";
import type { Account } from "../account";
import { notify } from "../account";
import { awaitResult, callBackend, withBackend } from "../calls";
import { userError } from "../errors";
import { isTrainerName, type Profile } from "../profile";
import { applyAnswer, applyProfile } from "../sync/profile";
import { auth, backHere, NEEDS_PASSWORD, refusal, sameEmail } from "./sign-in";

export interface DiscordInfo {
  linked: boolean;
  /** Milestones are told there. */
  announce: boolean;
  /** To be given to the community's bot, until `exp` (milliseconds since the epoch). */
  code?: string;
  exp?: number;
}

export interface AccountManagement {
  /** Days between free renames, and the mega tickets that a sooner one costs. */
  readonly RENAME_DAYS: number;
  readonly RENAME_COST: number;
  /** Null until asked for. */
  discordInfo: DiscordInfo | null;

  /** A former guest has an e-mail and no password yet. */
  needsPassword(): boolean;
  setPassword(password: string): Promise<{ ok: true }>;
  /**
   * `confirm` is true while the new address still waits to be confirmed.
   */
  changeEmail(email: string): Promise<{ confirm: boolean }>;
  resetPassword(email: string): Promise<{ ok: true }>;
  resendConfirm(email: string, type?: "signup" | "email_change"): Promise<{ ok: true }>;
  /** Days until the next free rename. */
  renameWait(): number;
  rename(name: string, pay?: boolean): Promise<{ ok: true }>;

  discordStatus(): Promise<DiscordInfo>;
  discordCode(): Promise<DiscordInfo>;
  discordUnlink(): Promise<void>;
  discordAnnounce(on: boolean): Promise<void>;
}

declare module "../account" {
  interface Account extends AccountManagement {}
}

const EMAIL = /^[^\s@]+@[^\s@]+\.[^\s@]+$/;

/**
 * Returns the address without surrounding spaces, or throws `otherwise` as the text for the
 * player.
 */
function checkedEmail(email: string, otherwise = "Escribe un email válido."): string {
  if (!EMAIL.test(email.trim())) throw userError(otherwise);
  return email.trim();
}

const DONE = { ok: true } as const;

/**
 * The methods wrapped in `withBackend` change the account's state only after the backend has
 * answered, so a failure leaves it as it was. `needsPassword` and `renameWait` ask nobody; they
 * read `this` and have to be called on the account.
 */
export function setupManagement(): void {
  extend<Account, AccountManagement>(G.Account, {
    RENAME_DAYS: 30,
    RENAME_COST: 15,
    discordInfo: null,

    needsPassword() {
      const { user } = this;
      // The mark holds the id of the player it was set for, as JSON, so that it says nothing about
      // another player on the same device.
      return user !== null && !user.isGuest && page.stored(NEEDS_PASSWORD) === JSON.stringify(user.id);
    },

    setPassword: (password) =>
      withBackend(async () => {
        await awaitResult(auth().updateUser({ password }));
        // Only once the new password was accepted; after a failure the account still counts as
        // having none.
        page.store(NEEDS_PASSWORD, null);
        return DONE;
      }),

    changeEmail: (given) =>
      withBackend(async () => {
        const email = checkedEmail(given);
        // Refused here, before the service is asked to change anything.
        if (sameEmail(G.Account.user?.email, email)) throw userError("Ese ya es tu email.");
        const { user } = await awaitResult(auth().updateUser({ email }, { emailRedirectTo: backHere() }));
        const { profile } = G.Account;
        // The profile is the same as before; it is applied again for the sake of the user that
        // came with the answer.
        if (profile) applyProfile(profile, user);
        notify();
        // If the service answers with an address other than the one asked for, the change is still
        // waiting for its confirmation.
        return { confirm: !sameEmail(user?.email, email) };
      }),

    resetPassword: (given) =>
      withBackend(async () => {
        const email = checkedEmail(given, "Escribe tu email para enviarte el enlace.");
        await awaitResult(auth().resetPasswordForEmail(email, { redirectTo: backHere() }));
        return DONE;
      }),

    resendConfirm: (given, type = "signup") =>
      withBackend(async () => {
        const email = checkedEmail(given);
        await awaitResult(auth().resend({ type, email, options: { emailRedirectTo: backHere() } }));
        return DONE;
      }),

    renameWait() {
      // Without a date the parse gives NaN, which means that the name was never changed and a
      // rename is free now.
      const changed = Date.parse(this.profile?.name_changed_at ?? "");
      if (Number.isNaN(changed)) return 0;
      // Part of a day counts as a whole one: changed 10.5 days ago, 30 - 10.5 = 19.5 gives 20.
      // After 31 days the result would be -1 and is raised to 0.
      return Math.max(0, Math.ceil(this.RENAME_DAYS - (page.time() - changed) / DAY));
    },

    rename: (given, pay = false) =>
      withBackend(async () => {
        const name = given.trim();
        // A malformed name is refused without a request; whether it is taken, or too soon, is for
        // the backend to tell.
        if (!isTrainerName(name)) throw refusal("invalid_name");
        applyAnswer(await callBackend<Profile>("glw_rename", { p_trainer_name: name, p_pay: pay }));
        notify();
        return DONE;
      }),

    discordStatus: () =>
      withBackend(async () => {
        const { linked, announce } = await callBackend<DiscordInfo>("glw_discord_status");
        const { code, exp } = G.Account.discordInfo ?? {};
        // The status answer is not read for a code, so one handed out earlier is carried over
        // until the link exists; after that it is dropped.
        const waiting = linked || !code ? {} : { code, exp };
        // Announcing counts as on unless the backend says false outright.
        G.Account.discordInfo = { linked, announce: announce !== false, ...waiting };
        return G.Account.discordInfo;
      }),

    discordCode: () =>
      withBackend(async () => {
        const answer = await callBackend<{ linked: boolean; code?: string; expires_at?: string }>("glw_discord_code");
        const { linked, code, expires_at = "" } = answer;
        const info = { linked, announce: true };
        // The expiry arrives as text and is kept in milliseconds. Somebody already linked gets no
        // code.
        G.Account.discordInfo = linked ? info : { ...info, code, exp: Date.parse(expires_at) };
        return G.Account.discordInfo;
      }),

    discordUnlink: () =>
      withBackend(async () => {
        await callBackend("glw_discord_unlink");
        G.Account.discordInfo = { linked: false, announce: true };
      }),

    discordAnnounce: (on) =>
      withBackend(async () => {
        await callBackend("glw_discord_announce", { p_on: on });
        // If the status was never asked for there is nothing to correct, and it stays null.
        if (G.Account.discordInfo) G.Account.discordInfo.announce = on;
      }),
  });
}
