/** How an account stands: who is there, who is warned or banned, and in which words and colours the panel says so. */
import { DEFAULT_AVATAR } from "../account/profile";
import { page } from "../core/page";
import type { ElementKey, FormKey } from "../data/creature";
import { G } from "../namespace";
import { timeLeft, timeOf } from "./formats";
import type { Tone } from "./kit";
import type { AdminPlayer } from "./records";

/**
 * Judges an account from its AdminPlayer record and gives the words and tones for it. Presence and
 * bans are compared with the page's clock at each call, so the same record can answer differently
 * later, and a ban ends here with no change to the record. statusChip and isRestricted both build
 * on isBanActive.
 */
export interface Status {
  text: string;
  tone: Tone;
}

/**
 * Milliseconds: seen within the last five minutes.
 */
const ONLINE = 300_000;
/** How long the ban of each rung lasts. */
export const LADDER = ["1 h", "5 h", "24 h", "para siempre"];
export const MOST_WARNS = 3;

export const isOnline = ({ last_seen }: AdminPlayer): boolean => page.time() - timeOf(last_seen) < ONLINE;

export const isBanActive = ({ banned_until }: AdminPlayer): boolean => timeOf(banned_until) > page.time();

export const isRestricted = (player: AdminPlayer): boolean =>
  player.banned_perm || player.flagged || isBanActive(player);

/**
 * The first match wins, from the gravest down: a banned account with 2 warnings shows its ban, and
 * "AVISO 2/3" appears once that is over, unless it is flagged.
 */
export function statusChip(player: AdminPlayer): Status {
  if (player.banned_perm) return { text: "BANEADA SIEMPRE", tone: "red" };
  if (isBanActive(player)) return { text: `BANEADA ${timeLeft(player.banned_until).toUpperCase()}`, tone: "red" };
  if (player.flagged) return { text: "MARCADA", tone: "red" };
  if (player.warns > 0) return { text: `AVISO ${player.warns}/${MOST_WARNS}`, tone: "gold" };
  return { text: "NORMAL", tone: "green" };
}

/**
 * The level is the index of the next rung: 0 gives "1 h", 2 gives "24 h", and 3 or more stay on
 * the last.
 */
export const nextBanLabel = ({ ban_level }: AdminPlayer): string => LADDER[Math.min(ban_level, LADDER.length - 1)];

/** That of the creature's element. */
export function typeColour(form: FormKey | null | undefined): string {
  const key = form || DEFAULT_AVATAR;
  // The tail from "~" on must go first, since the other endings are looked for at the very end of
  // what remains.
  const species = G.Skins.base(key).replace(/~.*$/, "").replace(/bd$/, "").replace(/s$/, "").replace(/m$/, "");
  // A species that the table lacks counts as "normal".
  const element: ElementKey = G.DEX[species]?.[1] ?? "normal";
  return G.ELEM[element]?.color ?? "#c6c6a7";
}

/**
 * An id without a known character is shown itself, and an empty one as "?".
 */
export const charName = (id: string | null | undefined): string => (id && G.charById(id)?.name) || id || "?";
