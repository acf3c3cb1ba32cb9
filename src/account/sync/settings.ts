/** Settings that follow a player from device to device: taken over at sign-in, sent after a change. */
import { page } from "../../core/page";
import { PLAYER_DEFAULTS, type SettingKey, type SettingsRecord } from "../../core/settings";
import { G } from "../../namespace";
import { isSignedIn } from "../account";
import { awaitResult, requireBackend } from "../calls";
import { isNetworkError } from "../errors";
import { noteLoss } from "../session/connection";
import { sendFarewell } from "../session/farewell";
import { amendProfile, ensureProfile } from "./profile";

type Synced = Partial<Record<SettingKey, unknown>>;

declare module "../account" {
  interface Account {
    settingsTimer?: number;
    /** The account itself writes settings now. */
    takingSettings?: boolean;
    /** This page's wait to be sent, whatever the device could store of that and other tabs made of it. */
    unsentSettings?: boolean;
  }
}

const SYNCED = Object.keys(PLAYER_DEFAULTS) as SettingKey[];

/** Raw "1" while this device's settings wait to be sent; kept across restarts. */
const UNSENT = "gloomwell.setdirty";
const SEND_AFTER = 2000;

const current = (): Synced => Object.fromEntries(SYNCED.map((key) => [key, G.Settings[key]]));

/** The same text for the same value, whatever the order of its keys. */
const stableText = (value: unknown): string =>
  JSON.stringify(value, (_key, part) =>
    part && typeof part === "object" && !Array.isArray(part)
      ? Object.fromEntries(Object.entries(part).sort(([a], [b]) => (a < b ? -1 : 1)))
      : part,
  ) ?? "";

const isOther = (a: unknown, b: unknown): boolean => stableText(a) !== stableText(b);

const differs = (a: Synced, b: Synced): boolean => SYNCED.some((key) => isOther(a[key], b[key]));

const kindOf = (value: unknown): string => (Array.isArray(value) ? "list" : value === null ? "none" : typeof value);

export const isUnsent = (): boolean => G.Account.unsentSettings === true || page.stored(UNSENT) === "1";

export function markUnsent(waits: boolean): void {
  G.Account.unsentSettings = waits;
  page.store(UNSENT, waits ? "1" : null);
}

/** What both sides found counts on both. */
const DISCOVERIES: readonly SettingKey[] = ["trophies", "wiki"];

/** Of one trophy this device's entry counts. */
function merge(key: SettingKey, remote: unknown): unknown {
  if (key === "trophies") return { ...(remote as object | undefined), ...G.Settings.trophies };
  return G.Wiki.merge(G.Settings.wiki, (remote ?? {}) as Record<string, unknown>);
}

const allFound = (remote: Synced): Synced =>
  Object.fromEntries(DISCOVERIES.map((key) => [key, merge(key, remote[key])]));

const isUsable = (remote: Synced, key: SettingKey): boolean =>
  key in remote && kindOf(remote[key]) === kindOf(G.Settings.DEFAULTS[key]);

/** What another of the player's pages changed, and this one did not since both agreed. */
function changedElsewhere(remote: Synced, agreed: Synced): Synced {
  const keys = SYNCED.filter((key) => isUsable(remote, key) && !isOther(G.Settings[key], agreed[key]));
  return Object.fromEntries(keys.map((key) => [key, remote[key]]));
}

/** The account writes these itself: nothing of them waits to be sent. */
function take(wanted: Synced): void {
  const { Account, Settings, Wiki } = G;
  const news = SYNCED.filter((key) => key in wanted && isOther(wanted[key], Settings[key]));
  if (news.length === 0) return;
  Account.takingSettings = true;
  try {
    Object.assign(Settings, Object.fromEntries(news.map((key) => [key, wanted[key]])));
    if (news.includes("wiki")) Wiki.reload();
    Settings.save();
  } finally {
    Account.takingSettings = false;
  }
}

export async function sendSettings(): Promise<void> {
  const { profile, user } = G.Account;
  if (!isSignedIn() || !profile || !user) return;
  const kept: Synced = profile.settings;
  // Records and lists are replaced when they change, never edited: the same one is the same value.
  if (SYNCED.every((key) => G.Settings[key] === kept[key])) {
    markUnsent(false);
    return;
  }
  try {
    const held = await ensureProfile(null, undefined, 8);
    if (G.Account.user?.id !== user.id) return;
    const remote: Synced = held?.settings ?? kept;
    take({ ...changedElsewhere(remote, kept), ...allFound(remote) });
    const settings = current();
    await awaitResult(requireBackend().from("glw_profiles").update({ settings }).eq("id", user.id));
    if (G.Account.user?.id !== user.id) return;
    amendProfile(user.id, { settings: settings as Partial<SettingsRecord> }); // read from there just before
    markUnsent(differs(current(), settings)); // some may have changed meanwhile
  } catch (error) {
    if (G.Account.user?.id === user.id) markUnsent(true);
    noteLoss(error);
    if (!isNetworkError(error)) console.warn("settings:", error);
  }
}

export function pushSettings(delay = SEND_AFTER): void {
  const { Account } = G;
  if (Account.takingSettings || !isSignedIn() || !Account.profile) return;
  if (Account.settingsTimer !== undefined) page.stop(Account.settingsTimer);
  Account.settingsTimer = page.after(delay, () => void sendSettings());
}

export function pullSettings(): void {
  const remote: Synced = G.Account.profile?.settings ?? {};
  if (!SYNCED.some((key) => key in remote)) {
    pushSettings(0);
    return;
  }
  const unsent = isUnsent();
  const wanted = allFound(remote);
  const isNews = DISCOVERIES.some((key) => isOther(wanted[key], remote[key]));
  for (const key of SYNCED) {
    if (isUsable(remote, key) && !unsent && !DISCOVERIES.includes(key)) wanted[key] = remote[key];
  }
  take(wanted);
  if (unsent || isNews) pushSettings();
}

/** Only the sending needs a connection: what is changed without one counts as well. */
function noteChange(): void {
  const { profile, user, takingSettings } = G.Account;
  if (takingSettings || !user) return;
  if (!profile || differs(current(), profile.settings)) markUnsent(true);
  pushSettings();
}

/** Whoever sets the handler, before or after the account, the account hears of every change. */
function watchSettings(): void {
  let handler = G.onSettingsChanged;
  const heard: typeof handler = (...args) => {
    const result = handler?.(...args);
    noteChange();
    return result;
  };
  Object.defineProperty(G, "onSettingsChanged", {
    get: () => heard,
    set(next) {
      if (next !== heard) handler = next;
    },
    configurable: true,
    enumerable: true,
  });
}

function sendWhileLeaving(): void {
  const { Account } = G;
  const { profile, user } = Account;
  if (!isSignedIn() || !profile || !user || !isUnsent()) return;
  if (Account.isMock) {
    void sendSettings();
    return;
  }
  if (!differs(current(), profile.settings)) return;
  const settings = { ...current(), ...allFound(profile.settings) };
  sendFarewell("PATCH", `glw_profiles?id=eq.${user.id}`, JSON.stringify({ settings })); // after the saved run, if it fits
}

export function setupSettingsSync(): void {
  watchSettings();
  page.listen("pagehide", sendWhileLeaving);
  page.listen("visibilitychange", () => page.hidden() && sendWhileLeaving());
}
