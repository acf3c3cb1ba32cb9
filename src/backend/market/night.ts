/** The crew's night market on the built-in backend: another selection every night, paid in medals. */
import type { Profile } from "../../account/profile";
import { HOUR } from "../../core/clock";
import { page } from "../../core/page";
import type { FormKey } from "../../data/creature";
import type { LookKind } from "../../hud/cosmetics/look-keys";
import type { Rarity } from "../../hud/cosmetics/recipes";
import { G } from "../../namespace";
import { nightHours } from "../../sprites/night-hours";
import { isoTime } from "../calendar";
import { medalsOf } from "../players/purse";
import { type Call, ownProfile, type Procedures, Refusal } from "../procedures";
import { favoured, rotatingLooks } from "./rotation";

interface NightOffer {
  id: string;
  kind: "avatar" | LookKind;
  price: number;
  data: { dex?: FormKey; key?: string; rar?: Rarity };
  /** One of the made looks. */
  rot: boolean;
}

/**
 * An offer with the player's own ownership added; the offers themselves are the same for
 * everybody.
 */
export interface NightItem extends NightOffer {
  owned: boolean;
}

export interface NightMarketState {
  open: boolean;
  /** The date on which the night began. */
  night: string;
  opens_at: string;
  closes_at: string;
  medals: number;
  items: NightItem[];
}

/**
 * Of the thirteen fixed wares, the eight that the night's date ranks first are on sale.
 */
const FIXED_A_NIGHT = 8;

const WARES: [id: string, kind: NightOffer["kind"], price: number, key: string][] = [
  ["bd_0052", "avatar", 12, "0052bd"],
  ["bd_0053", "avatar", 30, "0053bd"],
  ["bd_0024", "avatar", 15, "0024bd"],
  ["bd_0110", "avatar", 15, "0110bd"],
  ["bd_0202", "avatar", 15, "0202bd"],
  ["bd_0071", "avatar", 15, "0071bd"],
  ["bd_0034", "avatar", 20, "0034bd"],
  ["bd_0112", "avatar", 20, "0112bd"],
  ["bd_t_agente", "title", 8, "agente_brigand"],
  ["bd_t_problemas", "title", 15, "doble_golpe"],
  ["bd_t_mano", "title", 25, "mano_derecha"],
  ["bd_f_b", "frame", 20, "brigand"],
  ["bd_tr_humo", "trail", 18, "humo_brigand"],
];

/**
 * Avatars carry their key as dex and all other wares as key; unlockOf relies on one of the two
 * being there.
 */
const FIXED = WARES.map(([id, kind, price, key]): NightOffer => {
  return { id, kind, price, data: kind === "avatar" ? { dex: key } : { key }, rot: false };
});

interface Night {
  open: boolean;
  /** The same from evening to morning. */
  key: string;
  /**
   * Time until closing while the market is open, and until opening while it is shut.
   */
  msLeft: number;
}

function tonight(): Night {
  const { open, msLeft } = nightHours();
  // Seven hours are taken off before the date is cut out, so 02:00 UTC still belongs to the
  // evening before. The key changes at 07:00 UTC and thus keeps one selection through the night.
  const key = isoTime(page.time() - 7 * HOUR).slice(0, 10);
  // The page's night switch opens a closed market with three hours left; a market already open
  // keeps its real time.
  return open || G.query.night !== "1" ? { open, key, msLeft } : { open: true, key, msLeft: 3 * HOUR };
}

/**
 * Depends on nothing but the night, so the list shown and the list searched on buying agree as
 * long as the key stays the same.
 */
function offersOf({ open, key }: Night): NightOffer[] {
  if (!open) return [];
  const made = rotatingLooks("brigand", key).map((look): NightOffer => {
    return { id: look.id, kind: look.kind, price: look.price, data: { key: look.key, rar: look.rar }, rot: true };
  });
  // The limit of eight applies to the fixed wares alone; the made looks are added on top.
  return [...favoured(FIXED, key).slice(0, FIXED_A_NIGHT), ...made];
}

/**
 * The same form is written on buying and read for owned, for instance avatar:0052bd.
 */
const unlockOf = ({ kind, data }: NightOffer): string => `${kind}:${data.dex ?? data.key}`;

function stateFor(profile: Profile, { args }: Call): NightMarketState {
  const night = tonight();
  const { open, key, msLeft } = night;
  const now = page.time();
  // While open, opens_at is merely an hour ago, not the true opening. While shut with two hours to
  // go, the market opens in two hours and closes in twelve.
  return {
    open,
    night: key,
    opens_at: isoTime(open ? now - HOUR : now + msLeft),
    closes_at: isoTime(open ? now + msLeft : now + msLeft + 10 * HOUR),
    medals: medalsOf(profile),
    items: offersOf(night)
      .filter(({ rot }) => !rot || args.p_rot === true)
      .map((offer) => ({ ...offer, owned: profile.unlocks[unlockOf(offer)] === true })),
  };
}

export const NIGHT_MARKET: Procedures = {
  glw_brigand_state: (call) => stateFor(ownProfile(call), call),

  glw_brigand_buy(call) {
    const profile = ownProfile(call);
    // Asked for anew at the purchase, so a list fetched before closing time buys nothing
    // afterwards.
    const night = tonight();
    if (!night.open) throw new Refusal("brigand_closed");
    // Made looks are found here even when the caller's list left them out for want of p_rot.
    const offer = offersOf(night).find(({ id }) => id === call.args.p_item);
    if (!offer) throw new Refusal("not_tonight");
    const key = unlockOf(offer);
    if (profile.unlocks[key]) throw new Refusal("owned");
    const medals = medalsOf(profile);
    if (medals < offer.price) throw new Refusal("not_enough_medals");
    // Written from the count that was just checked, so the balance cannot fall below zero.
    profile.medals = medals - offer.price;
    profile.unlocks[key] = true;
    call.save();
    return stateFor(profile, call);
  },
};
