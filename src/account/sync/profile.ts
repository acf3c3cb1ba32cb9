/** The profile as the account holds it: applied when one arrives, changed by answers, read again in the background. */
import type { AuthUser } from "../../backend/client";
import { goldOf } from "../../backend/players/purse";
import { page } from "../../core/page";
import { extend, G } from "../../namespace";
import type { Account } from "../account";
import { isSignedIn, notify, whenGame } from "../account";
import { callBackend } from "../calls";
import { DEFAULT_AVATAR, type Profile } from "../profile";
import { noteLoss } from "../session/connection";

export interface AccountProfile {
  /** Null when it was skipped or failed. Tells of gains unless it is silent. */
  refreshProfile(silent?: boolean): Promise<Profile | null>;
  /** Grows with every profile applied: an answer asked for before that is old. */
  applied: number;
  refreshing: boolean;
  /** When the last refresh began, by wall clock. */
  refreshedAt: number;
}

declare module "../account" {
  interface Account extends AccountProfile {}
}

/** Shows nothing by itself: whoever calls it notifies. */
export function applyProfile(profile: Profile, authUser?: AuthUser | null): void {
  const { Account } = G;
  Account.applied++;
  G.I18n.keep(profile.trainer_name);
  Account.profile = profile;
  if (authUser) Account.authUser = authUser;
  const known = Account.authUser;
  const email = known ? (known.email ?? "") : (Account.user?.email ?? "");
  const wished = known?.new_email ?? "";
  Account.user = {
    id: profile.id,
    trainerName: profile.trainer_name,
    avatarDex: profile.avatar_dex || DEFAULT_AVATAR,
    isGuest: known ? Boolean(known.is_anonymous) : (Account.user?.isGuest ?? false),
    email,
    pendingEmail: wished === email ? "" : wished,
  };
  for (const reader of [G.Sanctions, G.Iris]) {
    try {
      reader?.onProfile(profile);
    } catch (error) {
      console.warn(error);
    }
  }
}

/** The answer to something else. This page has not taken its settings over: the former ones are what both agreed on. */
export function applyAnswer(profile: Profile): void {
  profile.settings = G.Account.profile?.settings ?? profile.settings;
  applyProfile(profile);
}

/** Writes an answer into the profile of the player who asked. A later player's stays as it is. */
export function amendProfile(player: string, changes: Partial<Profile>): void {
  const { profile } = G.Account;
  if (profile?.id === player) applyProfile(Object.assign(profile, changes));
}

/** What the backend granted is held in the game at once. */
export function holdInGame(player: string, keys: string[]): void {
  whenGame(({ save }) => {
    if (G.Account.user?.id !== player) return;
    for (const key of keys) save.unlocks[key] = true;
  });
}

/** The player's profile; the backend makes it at the first call, with that name if it is free. */
export const ensureProfile = (name: string | null, avatar?: string, seconds?: number): Promise<Profile> =>
  callBackend("glw_ensure_profile", { p_trainer_name: name, ...(avatar ? { p_avatar_dex: avatar } : {}) }, seconds);

const CURRENCIES: [balance: (profile: Profile) => number, name: string][] = [
  [({ fichas = 0 }) => fichas, "fichas"],
  [({ mega_tickets = 0 }) => mega_tickets, "Tickets Mega"],
  [goldOf, "Tickets Dorados"],
];

function gainsBetween(old: Profile, now: Profile): string {
  const gains = CURRENCIES.map(([balance, name]) => [balance(now) - balance(old), name] as const);
  return gains.flatMap(([gain, name]) => (gain > 0 ? [`+${gain} ${name}`] : [])).join(", ");
}

/** What the profile brings goes into the game's own record too. */
function shareUnlocks(profile: Profile): void {
  const { game } = G;
  if (!game || Object.keys(profile.unlocks).every((key) => game.save.unlocks[key])) return;
  Object.assign(game.save.unlocks, profile.unlocks);
  game.persist();
}

async function refresh(silent: boolean): Promise<Profile | null> {
  const { Account } = G;
  const { applied, profile: old } = Account;
  const fresh = await ensureProfile(null, undefined, 8);
  if (!fresh || !old || Account.applied !== applied || fresh.id !== Account.user?.id) return null;
  if (Account.unsentUnlocks) fresh.unlocks = { ...fresh.unlocks, ...old.unlocks };
  const gains = gainsBetween(old, fresh);
  applyAnswer(fresh);
  shareUnlocks(fresh);
  notify();
  if (gains && !silent) Account.toast(`${gains} en tu cuenta`);
  return fresh;
}

export function setupProfileSync(): void {
  extend<Account, AccountProfile>(G.Account, {
    applied: 0,
    refreshing: false,
    refreshedAt: 0,

    async refreshProfile(silent = false) {
      if (!isSignedIn() || this.refreshing || this.inFlight > 0) return null;
      this.refreshing = true;
      this.refreshedAt = page.time();
      if (!this.adminKnown()) void this.checkAdmin();
      try {
        return await refresh(silent);
      } catch (error) {
        noteLoss(error);
        return null;
      } finally {
        this.refreshing = false;
      }
    },
  });
}
