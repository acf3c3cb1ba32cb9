/** The market by day and by night: what is on sale, bought and worn. */
import { marketDay } from "../../backend/calendar";
import type { ShopState } from "../../backend/market/market";
import type { NightMarketState } from "../../backend/market/night";
import { wait } from "../../core/clock";
import type { LookKind } from "../../hud/cosmetics/look-keys";
import { extend, G } from "../../namespace";
import type { Account } from "../account";
import { notify } from "../account";
import { callBackend } from "../calls";
import { userError } from "../errors";
import { amendProfile, holdInGame } from "../sync/profile";

/**
 * Runs the day and night markets for the account: it asks the backend for a state or an action,
 * then copies balances, worn items and owned goods from the answer into the profile. applyShop and
 * applyNight do that copying and notify listeners. Actions of the day market pass through
 * applyAfter, which applies the action's answer first and then a freshly requested state. The
 * player's id is taken before each request, so the amendment names the one who asked.
 */
export interface AccountMarket {
  shopState(): Promise<ShopState>;
  shopBuy(item: string): Promise<ShopState>;
  shopGift(): Promise<{ amount: number; streak: number; state: ShopState }>;
  /** Null takes it off. */
  shopEquip(kind: LookKind, key: string | null): Promise<ShopState>;
  choiceRedeem(character: string): Promise<{ key: string; state: ShopState }>;
  brigandState(): Promise<NightMarketState>;
  brigandBuy(item: string): Promise<NightMarketState>;
}

declare module "../account" {
  interface Account extends AccountMarket {}
}

const CLOSED = "Necesitas una cuenta con conexión para usar el Mercado.";
/** The new creature reaches the profile by another way: milliseconds to wait before each look. */
const LOOK_AFTER = [500, 1200, 1900, 2600];

/** Whoever looks at the wares. Purchases leave the refusal to the backend. */
function customer(): string {
  // Checked before the request, so a visitor who cannot shop gets the sentence without a call to
  // the backend.
  const { Account } = G;
  if (!Account.canShop() || !Account.user) throw userError(CLOSED);
  return Account.user.id;
}

/**
 * Builds entries for the profile's unlocks. An owned avatar with dex "25" becomes "avatar:25";
 * other kinds use their key. Items not owned, or without a key, yield an empty list that flatMap
 * drops.
 */
const ownedKeys = (items: { kind: string; owned: boolean; data: { key?: string; dex?: string } }[]) =>
  Object.fromEntries(
    items.flatMap(({ kind, owned, data }) => {
      const key = kind === "avatar" ? data.dex : data.key;
      return owned && key ? [[`${kind}:${key}`, true as const]] : [];
    }),
  );

function applyShop(player: string, state: ShopState): ShopState {
  const { profile } = G.Account;
  // With no profile there is nothing to amend, and the caller still gets its state.
  if (!profile) return state;
  const { gold, fichas, mega_tickets, choice, eq, gift, items } = state;
  let { gift_day } = profile;
  // A gift that can't be taken counts as taken today. If it can be taken although the profile says
  // today, the mark is cleared. An answer without gift leaves the day as it was.
  if (gift && !gift.can) gift_day = marketDay();
  else if (gift && gift_day === marketDay()) gift_day = undefined;
  amendProfile(player, {
    gold_tickets: gold,
    fichas,
    mega_tickets,
    choice_tickets: choice,
    eq_frame: eq.frame,
    eq_title: eq.title,
    eq_trail: eq.trail,
    gift_day,
    unlocks: { ...profile.unlocks, ...ownedKeys(items) },
  });
  notify();
  return state;
}

function applyNight(player: string, state: NightMarketState): NightMarketState {
  const { profile } = G.Account;
  if (!profile) return state;
  // Owned keys are added to the existing unlocks, so a key missing from these wares is not lost.
  amendProfile(player, { medals: state.medals, unlocks: { ...profile.unlocks, ...ownedKeys(state.items) } });
  notify();
  return state;
}

const SHOWN = { p_rot: true };

/** The action's own answer leaves out what changes daily. */
async function applyAfter(player: string, state: ShopState): Promise<ShopState> {
  // Applied before the second request, so the result of the action shows even if that request
  // fails.
  applyShop(player, state);
  try {
    return applyShop(player, await callBackend<ShopState>("glw_shop_state", SHOWN));
  } catch {
    // The action went through already; throwing here would present a completed purchase as a
    // failure.
    return state;
  }
}

export function setupMarket(): void {
  extend<Account, AccountMarket>(G.Account, {
    async shopState() {
      const player = customer();
      return applyShop(player, await callBackend("glw_shop_state", SHOWN));
    },

    async shopBuy(item) {
      const player = this.user?.id ?? "";
      return applyAfter(player, await callBackend("glw_shop_buy", { p_item: item }));
    },

    async shopGift() {
      const player = this.user?.id ?? "";
      const gift = await callBackend<{ amount: number; streak: number; state: ShopState }>("glw_shop_gift");
      // Amount and streak come from the gift's answer; only the state is replaced by the fresher
      // one.
      return { ...gift, state: await applyAfter(player, gift.state) };
    },

    async shopEquip(kind, key) {
      const player = this.user?.id ?? "";
      return applyAfter(player, await callBackend("glw_shop_equip", { p_kind: kind, p_id: key }));
    },

    async choiceRedeem(character) {
      const player = this.user?.id ?? "";
      const args = { p_char: character };
      const { key, state } = await callBackend<{ key: string; state: ShopState }>("glw_choice_redeem", args);
      const after = await applyAfter(player, state);
      holdInGame(player, [key]);
      // Read again after applyAfter, which amended the profile; spreading an older copy of unlocks
      // could drop keys just added.
      const { profile } = this;
      if (profile) amendProfile(player, { unlocks: { ...profile.unlocks, [key]: true } });
      // Runs on without being awaited, so the caller gets the key at once while the profile is
      // looked up in the background.
      void (async () => {
        // The pauses add up: the looks come about 0.5, 1.7, 3.6 and 6.2 seconds after the start,
        // plus the time the requests take. The first successful refresh ends them.
        for (const pause of LOOK_AFTER) {
          await wait(pause);
          if (await this.refreshProfile(true)) return;
        }
      })();
      return { key, state: after };
    },

    async brigandState() {
      const player = customer();
      return applyNight(player, await callBackend("glw_brigand_state", SHOWN));
    },

    async brigandBuy(item) {
      const player = this.user?.id ?? "";
      // Medals and unlocks are in the profile before the fresh state is requested, whatever
      // becomes of that request.
      applyNight(player, await callBackend("glw_brigand_buy", { p_item: item }));
      return applyNight(player, await callBackend("glw_brigand_state", SHOWN));
    },
  });
}
