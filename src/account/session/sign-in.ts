/** Signing up, in and out. Failures carry a `userMsg`, or are the sign-in service's own. */
import type { AuthMetadata, AuthOperations, AuthUser } from "../../backend/client";
import { page } from "../../core/page";
import type { FormKey } from "../../data/creature";
import { extend, G } from "../../namespace";
import type { Account } from "../account";
import { guarded, notify, setStatus } from "../account";
import { awaitResult, callBackend, requireBackend, withBackend, withTimeout } from "../calls";
import { errorText, translate, userError } from "../errors";
import { DEFAULT_AVATAR, isTrainerName, type Profile } from "../profile";
import { applyAnswer, applyProfile } from "../sync/profile";
import { sendSettings } from "../sync/settings";
import { sendUnlocks } from "../sync/unlocks";
import { clearUser, completeSignIn, endSession, PENDING_NAME, type PendingName } from "./session";

/** Either signed in at once, or waiting for the e-mail to be confirmed. */
export type SignUpResult = (
  | { ok: true; confirm?: undefined }
  /** `pendingPass`: a former guest's password has to be chosen after that. */
  | { confirm: true; email: string; pendingPass?: boolean }
) & {
  /** Why a former guest keeps the old name; empty or missing when all went well. */
  renameMsg?: string;
};

export interface UpgradeResult {
  /** The e-mail waits to be confirmed. */
  confirm: boolean;
  email: string;
  /** The password has to be chosen after that. */
  pendingPass: boolean;
  /** Why the new name was refused; empty when all went well. */
  renameMsg: string;
}

export interface AccountSignIn {
  /** The avatars to choose from at the start. */
  readonly STARTERS: readonly FormKey[];
  validName(name: string): boolean;
  /** Whether nobody has it. */
  checkName(name: string): Promise<boolean>;
  /** A guest's progress goes with them into the new account. */
  signUp(email: string, password: string, name: string, avatar?: FormKey): Promise<SignUpResult>;
  signIn(email: string, password: string): Promise<{ ok: true }>;
  signInAsGuest(): Promise<{ ok: true }>;
  /** A guest becomes an account and keeps everything. */
  upgradeGuest(email: string, password: string, name: string): Promise<UpgradeResult>;
  signOut(): Promise<{ ok: true }>;
}

declare module "../account" {
  interface Account extends AccountSignIn {}
}

/** Holds the id of a former guest who has an e-mail and no password yet. */
export const NEEDS_PASSWORD = "gloomwell.needsPassword";

export const auth = (): AuthOperations => requireBackend().auth;

/** Where the links in e-mails lead back to. */
export function backHere(): string | undefined {
  const { protocol = "", origin, pathname } = globalThis.location ?? {};
  return protocol.startsWith("http") ? origin + pathname : undefined;
}

export const sameEmail = (a: string | undefined, b: string): boolean => a?.toLowerCase() === b.toLowerCase();

/** A refusal by its error word. */
export const refusal = (word: string, code?: string) => userError(translate({ message: word }), code);

const metadataOf = (name: string): AuthMetadata => ({ username: name, display_name: name, app: "gloomwell" });

async function requireFreeName(name: string): Promise<void> {
  if (!isTrainerName(name)) throw refusal("invalid_name");
  if (!(await G.Account.checkName(name))) throw refusal("name_taken", "name_taken");
}

async function enter({ user, session }: { user: AuthUser | null; session: { user: AuthUser } | null }) {
  const authUser = user ?? session?.user;
  if (!authUser) throw refusal("not_authenticated");
  await completeSignIn(authUser);
  return { ok: true } as const;
}

/** Some services give a guest the password only once the e-mail is confirmed. */
async function becomeAccount(email: string, password: string, data: AuthMetadata) {
  const options = { emailRedirectTo: backHere() };
  try {
    const { user } = await awaitResult(auth().updateUser({ email, password, data }, options));
    return { user, pendingPass: false };
  } catch (error) {
    if (!/anonymous/i.test(errorText(error))) throw error;
    const { user } = await awaitResult(auth().updateUser({ email, data }, options));
    if (!sameEmail(user?.email, email)) return { user, pendingPass: true };
    return { ...(await awaitResult(auth().updateUser({ password }))), pendingPass: false };
  }
}

/** Somebody plays as a guest, and has something to lose. */
export function hasGuestProgress(): boolean {
  const { user, profile } = G.Account;
  if (!user?.isGuest) return false;
  if (G.RunStore.data) return true;
  return !profile || Boolean(profile.stats.runs || profile.gift_day || Object.keys(profile.unlocks).length);
}

/** Nobody could ever get back to what a guest has. */
async function takeGuestAlong(email: string, password: string, name: string, avatar: FormKey): Promise<SignUpResult> {
  const { Account } = G;
  const { confirm, pendingPass, renameMsg } = await Account.upgradeGuest(email, password, name);
  if (avatar !== Account.user?.avatarDex) await Account.setAvatar(avatar).catch(() => {});
  return confirm ? { confirm, email, pendingPass, renameMsg } : { ok: true, renameMsg };
}

/** Answers why it was refused; empty when it went well. */
async function renameTo(name: string): Promise<string> {
  try {
    applyAnswer(await callBackend<Profile>("glw_rename", { p_trainer_name: name }));
    return "";
  } catch (error) {
    return translate(error);
  }
}

/** Whoever signs out may close the page right after, and would find it nowhere. */
const sendWhatWaits = () => Promise.all([sendUnlocks(), sendSettings(), G.RunStore.flush(false)]);

export function setupSignIn(): void {
  extend<Account, AccountSignIn>(G.Account, {
    STARTERS: ["0025", "0004", "0007", "0001", "0133"],

    validName: isTrainerName,

    checkName: async (name) => Boolean(await callBackend("glw_name_available", { p_name: name.trim() }, 8)),

    signUp: (givenEmail, password, givenName, avatar = DEFAULT_AVATAR) =>
      withBackend(async () => {
        const [email, name] = [givenEmail.trim(), givenName.trim()];
        if (hasGuestProgress()) return takeGuestAlong(email, password, name, avatar);
        await requireFreeName(name);
        const options = { data: { ...metadataOf(name), avatar_dex: avatar }, emailRedirectTo: backHere() };
        const { user, session } = await awaitResult(auth().signUp({ email, password, options }));
        if (user?.identities?.length === 0) throw refusal("User already registered", "email_exists");
        if (session) {
          await completeSignIn(session.user, { name, avatar });
          return { ok: true };
        }
        const pending: PendingName = { email, name, avatar };
        page.store(PENDING_NAME, JSON.stringify(pending));
        return { confirm: true, email };
      }),

    signIn: (email, password) =>
      withBackend(async () => enter(await awaitResult(auth().signInWithPassword({ email: email.trim(), password })))),

    signInAsGuest: () =>
      withBackend(async () =>
        enter(await awaitResult(auth().signInAnonymously({ options: { data: { app: "gloomwell" } } }))),
      ),

    upgradeGuest: (givenEmail, password, givenName) =>
      withBackend(async () => {
        const { user, profile } = G.Account;
        if (!user?.isGuest || !profile) throw userError("No hay una sesión de invitado activa.");
        const [email, name] = [givenEmail.trim(), givenName.trim()];
        const isRenamed = name !== "" && name !== user.trainerName;
        if (isRenamed) await requireFreeName(name);
        const data = metadataOf(isRenamed ? name : user.trainerName);
        const { user: authUser, pendingPass } = await becomeAccount(email, password, data);
        if (pendingPass) page.store(NEEDS_PASSWORD, JSON.stringify(user.id));
        applyProfile(G.Account.profile ?? profile, authUser);
        const renameMsg = isRenamed ? await renameTo(name) : "";
        notify();
        return { confirm: !sameEmail(authUser?.email, email), email, pendingPass, renameMsg };
      }),

    signOut: () =>
      guarded(async () => {
        const { client } = G.Account;
        await withTimeout(sendWhatWaits(), 6).catch(() => {});
        if (client) {
          const everywhere = withTimeout(client.auth.signOut(), 6).then(({ error }) => !error);
          if (!(await everywhere.catch(() => false))) await endSession(client);
        }
        clearUser();
        setStatus("signedOut");
        return { ok: true };
      }),
  });
}
