/**
 * The player's account: who is signed in, what they own, and every call to the backend. Here are its state and what all
 * its files share; each of them adds its own operations.
 */
import { type BackendKind, backendKind } from "../backend/choice";
import type { AuthUser, BackendClient } from "../backend/client";
import type { LocalHelpers } from "../backend/local-backend";
import { page } from "../core/page";
import type { FormKey } from "../data/creature";
import type { Game } from "../game/game";
import { G } from "../namespace";
import type { Profile } from "./profile";

export type AccountStatus = "loading" | "signedIn" | "signedOut" | "offline";

export interface AccountUser {
  id: string;
  trainerName: string;
  avatarDex: FormKey;
  isGuest: boolean;
  /** Empty for a guest. */
  email: string;
  /** Wished for and not confirmed yet; empty otherwise. */
  pendingEmail: string;
}

/** The account's screens over the page. */
export interface AccountOverlay {
  visible: boolean;
  /** Whether the screen covers the whole stage. */
  readonly isPage: boolean;
  show(screen: string, options?: object): void;
  hide(): void;
  refresh(): void;
}

export interface AccountCore {
  status: AccountStatus;
  /** Set while offline too, once somebody was signed in. */
  user: AccountUser | null;
  profile: Profile | null;
  /** As the sign-in service knows them. */
  authUser: AuthUser | null;
  /** Which backend is meant to serve, and its client once it is there. */
  backend: BackendKind;
  client: BackendClient | null;
  readonly hasServer: boolean;
  /** The backend built into the game serves: accounts live on this device. */
  isMock: boolean;
  /** Its helpers, for whoever develops the game. */
  _mock?: LocalHelpers;
  /** A link to choose a new password was followed. */
  recovery: boolean;
  /** The last message, with the monotonic time at which it was raised. */
  toastMsg: { text: string; t: number } | null;
  ui?: AccountOverlay;

  /** Called after every change of status, profile, friends or missions. */
  onChange(listener: (account: Account) => void): void;
  toast(text: string): void;

  listeners: ((account: Account) => void)[];
  /** Operations under way that settle by themselves who is signed in. */
  inFlight: number;
  /** The session's current key, for what is sent while the page is being left. */
  token: string | null;
}

export interface Account extends AccountCore {}

declare module "../namespace" {
  interface Namespace {
    Account: Account;
  }
}

/** Somebody is signed in, and the backend was there at the last call. */
export function isSignedIn(): boolean {
  const { client, user, status } = G.Account;
  return client !== null && user !== null && status === "signedIn";
}

/** An account of their own, be it there just now or not: guests have none. */
export const hasAccount = (): boolean => G.Account.user !== null && !G.Account.user.isGuest;

export const isMember = (): boolean => hasAccount() && G.Account.status === "signedIn";

export function notify(): void {
  const { Account } = G;
  for (const listener of Account.listeners) {
    try {
      listener(Account);
    } catch (error) {
      console.warn(error);
    }
  }
  if (Account.ui?.visible) Account.ui.refresh();
}

export function setStatus(status: AccountStatus): void {
  G.Account.status = status;
  notify();
}

/** While it runs, sign-in events and background refreshes leave the account alone. */
export async function guarded<Result>(operation: () => Promise<Result>): Promise<Result> {
  const { Account } = G;
  Account.inFlight++;
  try {
    return await operation();
  } finally {
    Account.inFlight--;
  }
}

/** Answers may come before the game is made. */
export function whenGame(run: (game: Game) => void): void {
  if (G.game) run(G.game);
  else page.after(50, () => whenGame(run));
}

export function setupAccount(): void {
  const backend = backendKind();
  const core: AccountCore = {
    backend,
    status: backend === "none" ? "offline" : "loading",
    user: null,
    profile: null,
    authUser: null,
    client: null,
    token: null,
    toastMsg: null,
    recovery: false,
    listeners: [],
    inFlight: 0,
    isMock: backend === "local",

    get hasServer() {
      return this.client !== null;
    },

    onChange(listener) {
      this.listeners.push(listener);
    },

    toast(text) {
      this.toastMsg = { text, t: page.now() };
    },
  };
  G.Account = core as Account; // the other files add their part right after
}
