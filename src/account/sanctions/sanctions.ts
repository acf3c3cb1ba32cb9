/** Warnings and suspensions, as the profile tells them: each warning is shown once, a suspension while it lasts. */
import { page } from "../../core/page";
import { G } from "../../namespace";
import type { Profile } from "../profile";
import { showNotice } from "./layers";
import { suspensionScreen } from "./suspension-screen";
import { codeOf, SANCTION_CODES, type SanctionText } from "./texts";
import { warningBanner } from "./warning-banner";

export interface Suspension {
  code: string;
  /** Milliseconds since the epoch; null when it is for good. */
  until: number | null;
  since: number | null;
}

export interface SanctionsModule {
  readonly CODES: Readonly<Record<string, SanctionText>>;
  codeOf(code: string | undefined): SanctionText;
  /** Its screen is up, or put aside. */
  readonly banned: boolean;
  onProfile(profile: Profile): void;
  /** Opens a view straight from a record, to look at it. */
  _show: { warn(profile: Profile): void; ban(suspension: Suspension): void };
}

declare module "../../namespace" {
  interface Namespace {
    /** Needs a document; absent without one. */
    Sanctions?: SanctionsModule;
  }
}

/** What this device has shown of a player's sanctions: warnings, rung of the ladder, time of the newest warning. */
interface Seen {
  w: number;
  l: number;
  t: string;
}

function timeOf(text: string | null | undefined): number | null {
  const time = Date.parse(text ?? "");
  return Number.isNaN(time) ? null : time;
}

function suspensionOf({ banned_perm, banned_until, ban_code, ban_at }: Profile): Suspension | null {
  if (banned_perm) return { code: ban_code || "manual", until: null, since: null };
  const until = timeOf(banned_until);
  return until !== null && until > page.time() ? { code: ban_code || "otro", until, since: timeOf(ban_at) } : null;
}

function readSeen(key: string): Seen {
  try {
    const { w, l, t } = JSON.parse(page.stored(key) ?? "{}") as Partial<Seen>;
    return { w: Number(w) || 0, l: Number(l) || 0, t: String(t ?? "") };
  } catch {
    return { w: 0, l: 0, t: "" };
  }
}

export function setupSanctions(): void {
  if (!page.live) return;
  const banner = warningBanner();
  const screen = suspensionScreen();
  /** Whose sanctions these are. */
  let player = "";

  function suspend(suspension: Suspension): void {
    if (screen.shows(suspension)) return;
    banner.close();
    screen.open(suspension);
  }

  function closeAll(): void {
    banner.close();
    screen.close();
  }

  G.Account.onChange(({ user }) => user || closeAll()); // whoever signs in next has their own

  G.Sanctions = {
    CODES: SANCTION_CODES,
    codeOf,
    get banned() {
      return screen.isOpen();
    },

    onProfile(profile) {
      if (!profile?.id) return;
      const isAnother = player !== profile.id;
      player = profile.id;
      if (isAnother) closeAll();
      const suspension = suspensionOf(profile);
      if (suspension) {
        suspend(suspension);
      } else if (screen.isOpen()) {
        screen.close();
        showNotice("Tu suspensión se ha levantado. ¡Ya puedes volver a ganar premios!");
      }

      const key = `gloomwell.sanc.${profile.id}`;
      const seen = readSeen(key);
      const now: Seen = { w: profile.warns ?? 0, l: profile.ban_level ?? 0, t: profile.warn_info?.at(-1)?.t ?? "" };
      const isNewer = now.l > seen.l || now.w > seen.w || (now.w === seen.w && now.t !== "" && now.t !== seen.t);
      if (!suspension && now.w > 0 && isNewer) banner.open(profile);
      else if (now.w === 0) banner.close();
      if (now.w !== seen.w || now.l !== seen.l || now.t !== seen.t) page.store(key, JSON.stringify(now));
    },

    _show: { warn: banner.open, ban: suspend },
  };
}
