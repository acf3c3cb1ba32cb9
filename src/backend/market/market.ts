/** The market of the built-in backend: wares for gold tickets, a gift every day, and what players wear. */
import type { Profile } from "../../account/profile";
import { DAY } from "../../core/clock";
import { page } from "../../core/page";
import { COUNTS, KINDS, type LookKind } from "../../hud/cosmetics/look-keys";
import { G } from "../../namespace";
import { isoTime, marketDay } from "../calendar";
import { goldOf } from "../players/purse";
import { type Call, ownProfile, type Procedures, Refusal } from "../procedures";
import { bargainPrice, bargains, fixedWares, rotatingWares, type ShopOffer, unlockOf } from "./wares";

/**
 * A ware as one player sees it now. stateFor works these fields out anew for each answer, so none
 * of them is stored.
 */
export interface ShopItem extends ShopOffer {
  /** The price today. */
  now: number;
  /** Bought once and kept. */
  once: boolean;
  owned: boolean;
}

export interface ShopState {
  gold: number;
  fichas: number;
  mega_tickets: number;
  choice: number;
  eq: Record<LookKind, string | null>;
  /** The next gift, and on which day in a row it comes. */
  gift: { can: boolean; streak: number; next: number; next_streak: number };
  /** When gift, offers and rotation change. */
  reset: string;
  /**
   * Ids of the day's bargains; they are picked from the fixed wares alone.
   */
  offers: string[];
  /**
   * How many made looks the shop's catalogue counts over all kinds, not how many are shown today.
   */
  rot_total: number;
  items: ShopItem[];
}

interface Customer extends Profile {
  gold_tickets: number;
  choice_tickets: number;
}

const GIFT = 5;
const WEEKLY_GIFT = 15;

/**
 * Object.assign writes both counts onto the very object that ownProfile returned, so later changes
 * to the customer are changes to that profile. Missing choice tickets become 0 before anything is
 * added or compared.
 */
function customer(call: Call): Customer {
  const profile = ownProfile(call);
  return Object.assign(profile, { gold_tickets: goldOf(profile), choice_tickets: profile.choice_tickets ?? 0 });
}

/**
 * A ware of 25 costs 18 as a bargain: 25 * 7 / 10 is 17.5, rounded up.
 */
const priceOf = ({ id, price }: ShopOffer, offers: string[]): number =>
  offers.includes(id) ? bargainPrice(price) : price;

/**
 * Packs and the choice ticket have no unlock key, so they never count as owned and can be bought
 * again.
 */
function owns({ unlocks }: Profile, ware: ShopOffer): boolean {
  const key = unlockOf(ware);
  return key !== null && unlocks[key] === true;
}

/** The days in a row up to the last gift; none once a day was missed. */
function streakOf({ gift_day, gift_streak = 0 }: Profile): number {
  // With a streak of 4, a last gift today or yesterday yields 4, while one from two days ago
  // yields 0.
  const yesterday = marketDay(page.time() - DAY);
  return gift_day === marketDay() || gift_day === yesterday ? gift_streak : 0;
}

/**
 * Takes the streak with the new gift counted in: days 1 to 6 give 5, day 7 gives 20, day 8 gives 5
 * again.
 */
const giftOn = (streak: number): number => (streak % 7 ? GIFT : GIFT + WEEKLY_GIFT);

function stateFor(profile: Customer, { args }: Call): ShopState {
  const offers = bargains(marketDay());
  // The rotating wares are listed only for callers who ask with p_rot, but glw_shop_buy searches
  // them in any case.
  const wares = args.p_rot === true ? [...fixedWares(), ...rotatingWares(marketDay())] : fixedWares();
  const streak = streakOf(profile);
  const { eq_frame: frame = null, eq_title: title = null, eq_trail: trail = null } = profile;
  // The reset adds a day to the market date, which Date.parse reads as midnight UTC when it is a
  // bare date.
  return {
    gold: profile.gold_tickets,
    fichas: profile.fichas,
    mega_tickets: profile.mega_tickets ?? 0,
    choice: profile.choice_tickets,
    eq: { frame, title, trail },
    gift: { can: profile.gift_day !== marketDay(), streak, next: giftOn(streak + 1), next_streak: streak + 1 },
    reset: isoTime(Date.parse(marketDay()) + DAY),
    offers,
    rot_total: KINDS.reduce((total, kind) => total + COUNTS.shop[kind], 0),
    items: wares.map((ware) => ({
      ...ware,
      now: priceOf(ware, offers),
      once: unlockOf(ware) !== null,
      owned: owns(profile, ware),
    })),
  };
}

/**
 * Delivers a ware that is already paid for. It checks nothing itself, so ownership and gold must
 * be settled before.
 */
function hand(profile: Customer, ware: ShopOffer): void {
  const key = unlockOf(ware);
  if (key) profile.unlocks[key] = true;
  if (ware.kind === "choice") profile.choice_tickets++;
  if (ware.kind !== "pack") return;
  profile.fichas += ware.data.fichas ?? 0;
  profile.mega_tickets += ware.data.mega_tickets ?? 0;
}

export const MARKET: Procedures = {
  glw_shop_state: (call) => stateFor(customer(call), call),

  glw_shop_buy(call) {
    const profile = customer(call);
    const ware = [...fixedWares(), ...rotatingWares(marketDay())].find(({ id }) => id === call.args.p_item);
    // Every refusal comes before the first change, so a failed purchase takes no gold. A made look
    // that has left the rotation ends here too.
    if (!ware) throw new Refusal("no_item");
    if (owns(profile, ware)) throw new Refusal("owned");
    // The price is worked out here from today's bargains, never taken from the caller.
    const price = priceOf(ware, bargains(marketDay()));
    if (profile.gold_tickets < price) throw new Refusal("not_enough_gold");
    profile.gold_tickets -= price;
    hand(profile, ware);
    call.save();
    return stateFor(profile, call);
  },

  glw_shop_gift(call) {
    const profile = customer(call);
    if (profile.gift_day === marketDay()) throw new Refusal("already_claimed");
    // Must be read before gift_day is set to today. Otherwise a streak of 5 broken days ago would
    // go on as 6 instead of starting again at 1.
    const streak = streakOf(profile) + 1;
    const amount = giftOn(streak);
    profile.gift_day = marketDay();
    profile.gift_streak = streak;
    profile.gold_tickets += amount;
    call.save();
    return { amount, streak, state: stateFor(profile, call) };
  },

  glw_shop_equip(call) {
    const profile = customer(call);
    // Only a kind listed in KINDS can become part of the field name written below.
    const kind = KINDS.find((each) => each === call.args.p_kind);
    // A missing or null p_id takes the look off, which needs no unlock.
    const key = call.args.p_id ?? null;
    if (!kind || (key !== null && typeof key !== "string")) throw new Refusal("not_owned");
    if (key !== null && !profile.unlocks[`${kind}:${key}`]) throw new Refusal("not_owned");
    profile[`eq_${kind}`] = key;
    call.save();
    return stateFor(profile, call);
  },

  glw_choice_redeem(call) {
    const profile = customer(call);
    if (profile.choice_tickets < 1) throw new Refusal("no_choice_ticket");
    const key = G.CHARACTERS.find(({ id }) => id === call.args.p_char)?.unlock;
    // Only characters whose unlock begins with this prefix can be had for a ticket; an unknown id
    // or a character without an unlock is refused alike.
    if (!key?.startsWith("mirl:")) throw new Refusal("no_char");
    if (profile.unlocks[key]) throw new Refusal("owned");
    profile.choice_tickets--;
    profile.unlocks[key] = true;
    call.save();
    return { key, state: stateFor(profile, call) };
  },
};
