/** Promo codes of the built-in backend: players redeem each once, the staff make them. */
import { page } from "../../core/page";
import { fieldsOf, whole } from "../../core/reading";
import { isoTime } from "../calendar";
import { answering, Denial } from "../denials";
import { callerRole } from "../players/players";
import { goldOf } from "../players/purse";
import { ownProfile, signedIn, trimmed } from "../procedures";

export interface CodeReward {
  fichas: number;
  mega_tickets: number;
  gold_tickets: number;
}

export interface PromoCode {
  code: string;
  reward: CodeReward;
  /** Null for no limit. */
  max_uses: number | null;
  expires_at: string | null;
  uses: number;
  active: boolean;
  note: string;
  created_at: string;
}

declare module "../database" {
  interface LocalDb {
    /** Newest first. */
    codes?: PromoCode[];
    /** Who used what, as the player's id, a colon and the code; it outlives the code. */
    redeemed?: Record<string, 1>;
  }
}

const MOST = 1e9;

/**
 * Redeeming and the staff's desk both pass codes through here, so a player who types abcd finds
 * the code stored as ABCD.
 */
const codeOf = (sent: unknown): string => trimmed(sent).toUpperCase();

/**
 * Amounts are picked one by one, so whatever else was sent inside the reward is not stored.
 */
function rewardOf(sent: unknown): CodeReward {
  const { fichas, mega_tickets, gold_tickets } = fieldsOf(sent);
  const amount = (value: unknown): number => whole(0, MOST)(value);
  return { fichas: amount(fichas), mega_tickets: amount(mega_tickets), gold_tickets: amount(gold_tickets) };
}

export const CODES = answering({
  // Every refusal stands before the first change, so a denied code pays nothing and counts no use.
  glw_code_redeem(call): CodeReward {
    const { db, args, save } = call;
    const profile = ownProfile(call);
    const code = codeOf(args.p_code);
    const promo = db.codes?.find((each) => each.code === code);
    if (!promo) throw new Denial("codigo_invalido");
    const { expires_at, max_uses, reward } = promo;
    // The very moment of expiry is already too late; a code without one passes.
    if (expires_at && Date.parse(expires_at) <= page.time()) throw new Denial("codigo_caducado");
    // With a limit of 1, the first player finds 0 uses and passes; the next finds 1 and is
    // refused.
    if (max_uses && promo.uses >= max_uses) throw new Denial("codigo_agotado");
    // Kept apart from the promo, so a code that is deleted and made again still refuses whoever
    // used it before.
    const mark = `${profile.id}:${code}`;
    const redeemed = (db.redeemed ??= {});
    if (redeemed[mark]) throw new Denial("ya_canjeado");

    redeemed[mark] = 1;
    promo.uses++;
    profile.fichas += reward.fichas;
    profile.mega_tickets += reward.mega_tickets;
    profile.gold_tickets = goldOf(profile) + reward.gold_tickets;
    save();
    return reward;
  },

  glw_admin_codes(call): object {
    const { db, args, save } = call;
    signedIn(call);
    if (callerRole(call) !== "admin") throw new Denial("forbidden");
    const sent = fieldsOf(args.p_args);
    const code = codeOf(sent.code);
    const codes = db.codes ?? [];
    // Deleting keeps just these, and saving puts one in front of them, so no code stands in the
    // list twice.
    const others = codes.filter((each) => each.code !== code);
    if (args.p_action === "delete") {
      db.codes = others;
      save();
      return {};
    }
    // Any action other than delete and save changes nothing and gets the whole list.
    if (args.p_action !== "save") return { rows: codes };

    // The form is checked after upper-casing, and for saving alone: abcd passes as ABCD, abc is
    // too short.
    if (!/^[A-Z0-9_-]{4,24}$/.test(code)) throw new Denial("codigo_invalido");
    const promo: PromoCode = {
      code,
      reward: rewardOf(sent.reward),
      max_uses: whole(0, MOST)(sent.max_uses) || null,
      expires_at: trimmed(sent.expires_at) || null,
      uses: 0,
      active: true,
      note: trimmed(sent.note),
      created_at: isoTime(),
    };
    // A code that is saved again moves to the front, which keeps the list newest first.
    db.codes = [promo, ...others];
    save();
    return { code };
  },
});
