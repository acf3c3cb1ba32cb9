/** How a player comes to be signed in: the start of the page, the sign-in service's events, lost and regained connections. */
import { openBackend } from "../../backend/choice";
import type { AuthListener, AuthSession, AuthUser, BackendClient } from "../../backend/client";
import type { LocalBackend } from "../../backend/local-backend";
import { page } from "../../core/page";
import { extend, G, set } from "../../namespace";
import type { Account, AccountStatus } from "../account";
import { guarded, isSignedIn, notify, setStatus, whenGame } from "../account";
import { withTimeout } from "../calls";
import { errorText, isNetworkError, isRefusedSession } from "../errors";
import { DEFAULT_AVATAR, isTrainerName, type Profile } from "../profile";
import { flushRuns } from "../runs/pending";
import { dressSoon } from "../services/avatar";
import { applyProfile, ensureProfile } from "../sync/profile";
import { pullSettings } from "../sync/settings";
import { giveBelongingsBack, setBelongingsAside } from "./belongings";
import { cancelReconnect, goOffline, scheduleReconnect } from "./connection";
import { readEmailLink } from "./email-link";

export interface AccountSession {
  /** The status once the start has settled. */
  ready: Promise<AccountStatus>;
  /** Tries at once to come back from being offline. */
  reconnect(): Promise<AccountStatus>;
  /** The player chose to play without an account; remembered on this device. */
  playOffline(): void;
}

declare module "../account" {
  interface Account extends AccountSession {}
}

/** A sign-up that waits for its e-mail to be confirmed. */
export interface PendingName {
  email: string;
  name: string;
  avatar: string;
}

export const PENDING_NAME = "gloomwell.pendingName";
const OFFLINE_CHOICE = "gloomwell.offlineChoice";
/** Where the hosted service's client keeps its session. */
const SESSION = "gloomwell.auth";
/** Not written any more. */
const OLD_KEYS = ["gloomwell.profileCache", "gloomwell.localStats.v1"];
/** Seconds: the menu waits for the session, and then for the profile. */
const PATIENCE = { session: 12, withoutNetwork: 1, profile: 5, signOut: 6 };
/** The backend alone grants these: what the page holds of them proves nothing. */
const GRANTED = /^(mirl|shiny|mega):/;
const CHECK_REPORTS_AFTER = 9000;

export const choseOffline = (): boolean => page.stored(OFFLINE_CHOICE) === "true";

function pendingFor(email: string | undefined): PendingName | null {
  try {
    const pending = JSON.parse(page.stored(PENDING_NAME) ?? "null") as PendingName | null;
    return pending && email && pending.email.toLowerCase() === email.toLowerCase() ? pending : null;
  } catch {
    return null;
  }
}

/** It waits in the account. One that was given up for the account's own counts as it stands. */
function leaveSavedRun(player: string): void {
  const { game, RunStore } = G;
  const { data, owner, dirty, sending, keepRemote } = RunStore;
  const isUnsent = !keepRemote && (dirty || sending);
  if (owner !== player || isUnsent) return;
  RunStore.forget();
  if (keepRemote && data && !game.canSaveRun()) game.recordSave(data, owner);
}

/** Nobody is signed in any more; what they unlocked stays theirs. */
export function clearUser(): void {
  const { Account } = G;
  const player = Account.user?.id;
  if (player) setBelongingsAside(player);
  cancelReconnect();
  set(Account, { user: null, profile: null, authUser: null, unsentUnlocks: null });
  set(Account, { friends: null, missions: null, discordInfo: null }); // the next player has their own
  if (player) leaveSavedRun(player);
}

/** On this device. Without a connection the hosted service's client would keep it, and sign the player in again. */
export async function endSession({ auth }: BackendClient): Promise<void> {
  await withTimeout(auth.signOut({ scope: "local" }), PATIENCE.signOut).catch(() => {});
  page.store(SESSION, null);
}

/** What the game and the profile know of each other's progress comes together. */
function shareProgress(profile: Profile): void {
  whenGame((game) => {
    if (G.Account.profile?.id !== profile.id) return;
    const { save } = game;
    const { best_floor = 0, wins = 0, runs = 0 } = profile.stats;
    const own = Object.entries(save.unlocks).filter(([key]) => !GRANTED.test(key));
    save.unlocks = { ...Object.fromEntries(own), ...profile.unlocks };
    save.bestFloor = Math.max(save.bestFloor, best_floor);
    save.wins = Math.max(save.wins, wins);
    save.runs = Math.max(save.runs, runs);
    game.persist();
  });
}

/** After every sign-in and every return from being offline. */
function afterSignIn(profile: Profile): void {
  giveBelongingsBack(profile.id);
  pullSettings();
  page.after(CHECK_REPORTS_AFTER, () => G.Report?.checkNews());
  shareProgress(profile);
  void flushRuns();
  G.Account.loadRunSave();
  void G.Account.checkAdmin();
}

/** A name that the player does not stand and wait for may be replaced when it is taken. */
async function profileFor(wished: string | null, isInsisted: boolean, avatar: string) {
  try {
    return { profile: await ensureProfile(wished, avatar), refused: null };
  } catch (error) {
    if (!wished || isInsisted || !/name_taken|invalid_name/.test(errorText(error))) throw error;
    return { profile: await ensureProfile(null, avatar), refused: wished };
  }
}

/** Answers come late: somebody else may have signed in since, or nobody is there any more. */
const isStill = ({ id }: AuthUser): boolean => G.Account.authUser?.id === id;

export async function completeSignIn(authUser: AuthUser, given: { name?: string; avatar?: string } = {}) {
  const { Account } = G;
  dressSoon();
  if (Account.user && Account.user.id !== authUser.id) clearUser();
  Account.authUser = authUser;
  const { username, display_name, avatar_dex } = authUser.user_metadata ?? {};
  const pending = pendingFor(authUser.email);
  const name = authUser.is_anonymous ? undefined : given.name || pending?.name || username || display_name;
  const wished = name && isTrainerName(name) ? name : null;
  const avatar = given.avatar || pending?.avatar || avatar_dex || DEFAULT_AVATAR;
  const { profile, refused } = await profileFor(wished, Boolean(given.name), avatar);
  if (!isStill(authUser)) return profile;
  page.store(PENDING_NAME, null);
  page.store(OFFLINE_CHOICE, null);
  applyProfile(profile, authUser);
  setStatus("signedIn");
  if (refused) Account.toast(`«${refused}» estaba ocupado: ahora eres ${profile.trainer_name}`);
  afterSignIn(profile);
  Account.fetchMissions().catch(() => {});
  Account.pingFriends();
  return profile;
}

function showWithoutProfile({ id, email, is_anonymous, user_metadata }: AuthUser): void {
  G.Account.user ??= {
    id,
    email: email ?? "",
    pendingEmail: "",
    isGuest: Boolean(is_anonymous),
    trainerName: user_metadata?.username || "Entrenador",
    avatarDex: DEFAULT_AVATAR,
  };
  G.Account.status = "signedIn"; // for `goOffline`, which tells the listeners
  goOffline();
}

const settleSignedOut = (): void => setStatus(choseOffline() ? "offline" : "signedOut");

/** A key that ran out, perhaps unseen by a device whose clock is wrong, is no refusal while another one can be had. */
async function completeWithNewKey({ auth }: BackendClient, authUser: AuthUser): Promise<void> {
  const complete = () => guarded(() => completeSignIn(authUser));
  try {
    await complete();
  } catch (refused) {
    if (!isRefusedSession(refused) || !auth.refreshSession) throw refused;
    const { error } = await auth.refreshSession();
    if (error) throw error;
    await complete();
  }
}

async function resume(client: BackendClient, authUser: AuthUser): Promise<void> {
  try {
    await completeWithNewKey(client, authUser);
  } catch (error) {
    if (!isNetworkError(error)) console.warn("perfil:", error);
    if (!isStill(authUser)) return;
    if (isRefusedSession(error)) {
      clearUser();
      await endSession(client);
      settleSignedOut();
    } else if (!G.Account.user) showWithoutProfile(authUser);
  }
}

/** The hosted service's own record. It keeps whoever it cannot ask about, and forgets whom it refuses. */
function rememberedUser(): AuthUser | null {
  if (G.Account.isMock) return null;
  try {
    return (JSON.parse(page.stored(SESSION) ?? "null") as AuthSession | null)?.user ?? null;
  } catch {
    return null;
  }
}

async function storedSession(client: BackendClient): Promise<AuthSession | null> {
  const patience = page.online() || G.Account.isMock ? PATIENCE.session : PATIENCE.withoutNetwork;
  try {
    return (await withTimeout(client.auth.getSession(), patience)).data.session;
  } catch (error) {
    console.warn("getSession:", error);
    return null;
  }
}

const onAuthEvent: AuthListener = (event, session) => {
  const { Account } = G;
  if (session?.access_token) Account.token = session.access_token;
  page.after(0, () => {
    const { user, profile, inFlight, status } = Account;
    if (event === "PASSWORD_RECOVERY") {
      Account.recovery = true;
      Account.ui?.show("newpass");
    } else if (event === "SIGNED_OUT" && !inFlight && user) {
      clearUser();
      setStatus("signedOut");
    } else if (event === "USER_UPDATED" && session && profile && session.user.id === user?.id) {
      applyProfile(profile, session.user);
      notify();
    } else if (event === "SIGNED_IN" && session && !inFlight && session.user.id !== user?.id) {
      completeSignIn(session.user).catch((error) => {
        if (isNetworkError(error)) goOffline();
        else console.warn("perfil:", error);
      });
    } else if (session && status === "offline" && session.user.id === user?.id) {
      void Account.reconnect(); // with a new key: the service is there again
    }
  });
};

function thankForConfirming(): void {
  const { Account } = G;
  const type = Account.emailLink?.type ?? "";
  if (!Account.user || !["signup", "email_change", "invite"].includes(type)) return;
  Account.emailLink = null;
  const welcome = `¡Correo confirmado! Bienvenido, ${Account.user.trainerName}`;
  Account.toast(type === "email_change" ? "¡Correo cambiado!" : welcome);
}

/**
 * On a page without a sign-in service nobody has to introduce themselves: the first to come plays as a guest, and
 * collects from the first run on.
 */
async function welcomeNewcomer({ helpers }: LocalBackend): Promise<void> {
  if (G.query.mockauth === "1" || choseOffline() || helpers.db().users.length > 0) return;
  if (G.I18n.on()) await G.I18n.load(G.I18n.lang); // the name they get is in their language
  await G.Account.signInAsGuest().catch((error) => console.warn("invitado:", error));
}

async function start(): Promise<void> {
  const { Account } = G;
  if (Account.backend === "none") return; // offline from the first moment
  const client = await openBackend(Account.backend);
  Account.client = client;
  if (!client) {
    setStatus("offline");
    return;
  }
  if (Account.isMock) Account._mock = (client as LocalBackend).helpers;
  const session = await storedSession(client);
  try {
    client.auth.onAuthStateChange(onAuthEvent);
  } catch (error) {
    console.warn(error);
  }
  const authUser = session?.user ?? rememberedUser();
  if (!authUser) {
    if (Account.isMock) await welcomeNewcomer(client as LocalBackend);
    if (!isSignedIn()) settleSignedOut();
    return;
  }
  Account.authUser = authUser;
  if (session) {
    Account.token = session.access_token;
    await withTimeout(resume(client, authUser), PATIENCE.profile).catch(() => {});
  }
  if (Account.status === "loading") showWithoutProfile(Account.authUser ?? authUser);
  thankForConfirming();
}

/** Last of the account's set-ups. */
export function startSession(): void {
  for (const key of OLD_KEYS) page.store(key, null);
  extend<Account, AccountSession & Pick<Account, "emailLink">>(G.Account, {
    emailLink: readEmailLink(),
    ready: Promise.resolve("loading"),

    async reconnect() {
      const { user, client, status } = this;
      if (!client || !user || status === "signedIn") return status;
      try {
        const profile = await ensureProfile(null, undefined, 8);
        if (this.user?.id !== user.id) return this.status; // the player left meanwhile
        applyProfile(profile);
        setStatus("signedIn");
        if (this.unsentUnlocks) whenGame(({ save }) => this.saveUnlocks(save.unlocks));
        afterSignIn(profile);
      } catch {
        scheduleReconnect();
      }
      return this.status;
    },

    playOffline() {
      page.store(OFFLINE_CHOICE, "true");
      if (!this.user) setStatus("offline");
    },
  });
  const { Account } = G;
  Account.ready = start()
    .catch((error) => {
      console.warn(error);
      if (Account.status === "loading") setStatus("offline");
    })
    .then(() => Account.status);
  page.listen("online", () => Account.status === "offline" && Account.user && void Account.reconnect());
}
