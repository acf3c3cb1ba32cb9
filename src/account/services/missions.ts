/** Missions, draws and the reward for the credits. */
import { page } from "../../core/page";
import type { CreditsReward } from "../../game/help/credits";
import { extend, G, set } from "../../namespace";
import type { Account } from "../account";
import { isSignedIn, notify } from "../account";
import { askBackend } from "../calls";
import { userError } from "../errors";
import type { GachaPullResult, MissionRow, MissionSet } from "../records";
import { amendProfile, holdInGame } from "../sync/profile";

/**
 * Handles missions, gacha draws and the credits reward, and carries what the backend paid or
 * charged into the profile. Each call checks locally or asks the backend first, amends the profile
 * from the answer and then notifies listeners. Missions are also kept on the account, where claims
 * mark their rows. Draws additionally pass newly won keys to holdInGame.
 */
export interface AccountMissions {
  /** By number of draws: in fichas, and in mega tickets. */
  readonly GACHA_COST: Readonly<Record<1 | 10, number>>;
  /**
   * Ten at once are cheaper than ten single draws: 9 tickets against 10, and 270 fichas against
   * 300.
   */
  readonly MEGA_COST: Readonly<Record<1 | 10, number>>;
  readonly CREDITS_REWARD: Readonly<{ fichas: number; tickets: number }>;
  /** With the time of the answer here, and how far the backend's clock is ahead. */
  missions: (MissionSet & { fetchedAt: number; skew: number }) | null;

  fetchMissions(): Promise<MissionSet | null>;
  claimMission(period: string, slot: number): Promise<{ fichas: number; reward: number }>;
  claimableMissions(): number;
  /** Without a region, from all of them. */
  gachaPull(count: 1 | 10, region?: number | null): Promise<GachaPullResult>;
  gachaPullMega(count: 1 | 10): Promise<GachaPullResult>;
  claimCreditsReward(): Promise<CreditsReward>;
}

declare module "../account" {
  interface Account extends AccountMissions {}
}

/**
 * The backend's answer also carries the new balances and unlocks, which go into the profile.
 */
interface PaidCredits extends CreditsReward {
  fichas: number;
  mega_tickets: number;
  unlocks: Record<string, true>;
}

const MISSIONS = { offline: "Sin conexión" };
/**
 * The sentences askBackend is given for this call: one for a missing connection, the others by the
 * backend's error word.
 */
const PULL = {
  offline: "Sin conexión: inténtalo de nuevo",
  words: {
    not_enough_fichas: "No tienes fichas suficientes",
    not_enough_tickets: "No tienes Tickets Mega suficientes",
    mega_locked: "Vence al jefe final acorazado para abrir este banner",
  },
};
const CREDITS = {
  offline: "Sin conexión: vuelve a verlos con conexión para recibir el premio",
  words: { already_claimed: "Ya recibiste el premio de los créditos" },
};

/**
 * The array is new but the rows are the stored objects themselves, so a change to a row found here
 * changes the mission set. Null gives an empty list.
 */
const rowsOf = (set: MissionSet | null): MissionRow[] => (set ? [...set.daily, ...set.weekly] : []);

/** The player who may draw now. */
function drawer(): string {
  // Returns the id so that the draw is booked to the player who started it; the two refusals tell
  // a missing player from one who can't draw now.
  const { Account } = G;
  if (Account.canGacha() && Account.user) return Account.user.id;
  throw userError(
    Account.user
      ? "Sin conexión: el Gacha necesita conexión"
      : "Inicia sesión o juega como invitado para usar el Gacha",
  );
}

export function setupMissions(): void {
  extend<Account, AccountMissions>(G.Account, {
    GACHA_COST: { 1: 30, 10: 270 },
    MEGA_COST: { 1: 1, 10: 9 },
    CREDITS_REWARD: { fichas: 540, tickets: 9 },
    missions: null,

    async fetchMissions() {
      if (!this.canGacha()) return null;
      const { user } = this;
      const set = await askBackend<MissionSet>("glw_missions_get", {}, 10, MISSIONS);
      // An answer that arrives after a change of player is dropped, not stored under the new one.
      if (this.user?.id !== user?.id) return null;
      const fetchedAt = page.time();
      // Positive when the backend is ahead: its 12:00:05 against 12:00:00 here gives 5000
      // milliseconds. An answer without a time counts as no difference.
      const skew = set.now ? Date.parse(set.now) - fetchedAt : 0;
      this.missions = { ...set, fetchedAt, skew };
      notify();
      return this.missions;
    },

    async claimMission(period, slot) {
      const { user, missions } = this;
      const args = { p_period: period, p_slot: slot };
      const paid = await askBackend<{ fichas: number; reward: number }>("glw_mission_claim", args, 10, MISSIONS);
      if (user) amendProfile(user.id, { fichas: paid.fichas });
      // A fetch may have replaced the set while the claim was under way, so the row is marked in
      // the former and the present one. If they are the same set, the second pass changes nothing.
      for (const set of [missions, this.missions]) {
        const mission = rowsOf(set).find((row) => row.period === period && row.slot === slot);
        if (mission) mission.claimed = true;
      }
      notify();
      return paid;
    },

    claimableMissions() {
      // Reaching the target is enough: 5 of 5 counts, 4 of 5 doesn't, and a claimed mission is
      // left out.
      return rowsOf(this.missions).filter(({ claimed, progress, target }) => !claimed && progress >= target).length;
    },

    async gachaPull(count, region = null) {
      const player = drawer();
      const args = { p_count: count, p_region: region };
      const drawn = await askBackend<GachaPullResult>("glw_gacha_pull", args, 12, PULL);
      const { fichas, pity_epic = 0, pity_legend = 0, unlocks, results } = drawn;
      // The balance comes from the answer and isn't computed from GACHA_COST, so the backend's
      // figure stands.
      amendProfile(player, { fichas, pity_epic, pity_legend, unlocks });
      const fresh = results.filter((result) => result.new);
      // A new shiny yields two keys: its own and, for id 25, "shiny:25". Repeated results were
      // filtered out before.
      const keys = fresh.flatMap(({ key, shiny, id }) => (shiny ? [key, `shiny:${id}`] : key));
      holdInGame(player, keys);
      notify();
      return drawn;
    },

    async gachaPullMega(count) {
      const player = drawer();
      const drawn = await askBackend<GachaPullResult>("glw_gacha_pull_mega", { p_count: count }, 12, PULL);
      const { fichas, mega_tickets = 0, mega_pity = 0, unlocks, results } = drawn;
      amendProfile(player, { fichas, mega_tickets, mega_pity, unlocks });
      const fresh = results.filter((result) => result.new);
      // Here the second key comes ready-made as vkey, where there is one.
      const keys = fresh.flatMap(({ key, vkey }) => (vkey ? [key, vkey] : key));
      holdInGame(player, keys);
      for (const result of results) {
        // Changes the results that are returned: dex "6" with variant "x" becomes "6~x" and counts
        // as shiny. It must run once per result, or the suffix would be added twice.
        if (result.variant) set(result, { dex: `${result.dex}~${result.variant}`, shiny: true });
      }
      notify();
      return drawn;
    },

    async claimCreditsReward() {
      const { user, profile } = this;
      // Checked before the connection, so someone without an account is told to sign in and not to
      // reconnect.
      if (!this.client || !user || !profile) {
        throw userError("Inicia sesión o juega como invitado para recibir el premio");
      }
      if (!isSignedIn()) throw userError(CREDITS.offline);
      const call = askBackend<PaidCredits>("glw_claim_credits_reward", {}, 12, CREDITS);
      const paid = await call.catch((error) => {
        // Still rejects, but marks the error as claimed, so a caller can tell a reward already
        // paid from a real failure.
        throw error.code === "already_claimed" ? set(error, { claimed: true }) : error;
      });
      const { fichas, mega_tickets, unlocks } = paid;
      amendProfile(user.id, { fichas, mega_tickets, unlocks });
      notify();
      return paid;
    },
  });
}
