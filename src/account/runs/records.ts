/** Finished runs as the account keeps them: recording one, what it earned, and the player's past ones. */
import { runOrder } from "../../backend/runs/order";
import type { RunSummary } from "../../game/run/summary";
import { extend, G, set } from "../../namespace";
import type { Account } from "../account";
import { isSignedIn, notify } from "../account";
import { awaitResult, callBackend, requireBackend } from "../calls";
import { isFull } from "../errors";
import type { Profile, ProfileStats } from "../profile";
import type { BestRun, RunRecord } from "../records";
import { scheduleReconnect } from "../session/connection";
import { hasEnded } from "./ended";
import { countRun, freshStats, type LocalStats } from "./local-stats";
import { noteFailedRun, queueRun, readQueue, sendRun, withdrawRun } from "./pending";

/** No connection; its player signed out; no room on the device; or the run had ended elsewhere. */
export type RewardWait = "connection" | "player" | "room" | "elsewhere";

/** What the last recorded run earned; null until its record arrived. */
export interface RunEarnings {
  lastReward: number | null;
  lastTickets: number | null;
  lastGold: number | null;
  lastMedals: number | null;
  /** The daily limits that it reached. */
  lastCaps: string[];
  /** It opened the mega banner. */
  megaJustUnlocked: boolean;
  /** Its record is on the way. */
  recordPending: boolean;
  /** Why it earned nothing yet, or never will. */
  lastWait: RewardWait | null;
}

export interface AccountRuns extends RunEarnings {
  /**
   * Answers the profile with its rewards, or null while it waits on this device. `owner` began the run and gets what it
   * earned, signed in or not; without one it is the player of the moment.
   */
  recordRun(summary: RunSummary, owner?: string | null): Promise<Profile | null>;
  /** Whether that run ended on this device, in whichever tab. */
  hasEnded(run: string): boolean;
  /** A run goes on whose record waits to be sent. False when it is too late for that. */
  withdrawRun(run: string): boolean;
  /** How many of the player's runs wait to be sent. */
  pendingRuns(): number;
  /** Since the page was opened. */
  localStats(): LocalStats;
  /** The account's, or the session's where nobody is signed in. */
  stats(): ProfileStats;
  charStats(character: string): { runs?: number; wins?: number; best_floor?: number } | null;
  fetchRuns(most?: number): Promise<{ source: "cloud" | "local"; rows: RunRecord[] }>;
  /** Without a name, the player's own. */
  fetchBestRun(trainerName?: string | null): Promise<BestRun | null>;
  /** Negative when the first ranks higher. */
  runBetter(a: Partial<RunRecord>, b: Partial<RunRecord>): number;
}

declare module "../account" {
  interface Account extends AccountRuns {}
}

export const nothingYet = (): RunEarnings => ({
  lastReward: null,
  lastTickets: null,
  lastGold: null,
  lastMedals: null,
  lastCaps: [],
  megaJustUnlocked: false,
  recordPending: false,
  lastWait: null,
});

const RUN_COLUMNS =
  "character, final_dex, floor, won, kills, rooms, megas, duration_sec, coop_players, created_at, mode, items";

function showEarnings({ stats }: Profile): void {
  set(G.Account, {
    lastReward: stats.last_reward ?? 0,
    lastTickets: stats.last_tickets ?? 0,
    lastGold: stats.last_gold ?? 0,
    lastMedals: stats.last_medals ?? 0,
    lastCaps: Array.isArray(stats.last_caps) ? stats.last_caps : [],
  });
}

async function upload(account: Account, id: string, summary: RunSummary): Promise<Profile | null> {
  const run = queueRun(id, summary, true);
  const hadBanner = account.megaUnlocked();
  account.recordPending = true;
  try {
    const profile = await sendRun(run);
    if (profile && account.user?.id === id) {
      showEarnings(profile);
      account.megaJustUnlocked = !hadBanner && account.megaUnlocked();
      account.fetchMissions().catch(() => {});
    }
    return profile;
  } catch (error) {
    const isLost = noteFailedRun(run, error, "glw_record_run:");
    if (!isLost) account.lastWait = isFull(error) ? "room" : "connection";
    return null;
  } finally {
    account.recordPending = false;
    notify();
  }
}

export function setupRunRecords(): void {
  const session = freshStats();
  extend<Account, AccountRuns & Pick<Account, "runQueue" | "queueKept">>(G.Account, {
    ...nothingYet(),
    runQueue: readQueue(),
    queueKept: true,
    hasEnded,
    withdrawRun,

    async recordRun(summary, owner) {
      try {
        countRun(session, summary);
      } catch (error) {
        console.warn(error);
      }
      Object.assign(this, nothingYet());
      const player = owner ?? this.user?.id;
      if (!this.client || !player) return null;
      if (hasEnded(summary.run_id)) {
        this.lastWait = "elsewhere";
        void this.refreshProfile(true);
        return null;
      }
      const isHere = player === this.user?.id;
      if (isHere && isSignedIn()) return upload(this, player, summary);
      queueRun(player, summary);
      this.lastWait = isHere ? "connection" : "player";
      if (!this.queueKept) this.lastWait = "room";
      if (isHere) scheduleReconnect();
      return null;
    },

    pendingRuns() {
      return this.runQueue.filter(({ uid }) => uid === this.user?.id).length;
    },

    localStats: () => session,

    stats() {
      if (!this.user || !this.profile) return session;
      return { runs: 0, wins: 0, deaths: 0, best_floor: 0, kills: 0, per_char: {}, ...this.profile.stats };
    },

    charStats(character) {
      const stats = this.stats().per_char?.[character];
      return stats?.runs ? stats : null;
    },

    async fetchRuns(most = 10) {
      if (!isSignedIn()) return { source: "local", rows: session.history.slice(0, most) };
      const query = requireBackend().from("glw_runs").select(RUN_COLUMNS).eq("user_id", this.user?.id);
      const rows = await awaitResult(query.order("created_at", { ascending: false }).limit(most), 10);
      return { source: "cloud", rows: (rows ?? []) as RunRecord[] }; // the columns asked for
    },

    async fetchBestRun(name = null) {
      if (!this.client) throw new Error("Sin conexión");
      return callBackend("glw_best_run", { p_name: name }, 10);
    },

    runBetter: runOrder,
  });
}
