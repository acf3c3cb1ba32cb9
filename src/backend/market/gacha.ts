/**
 * Draws: tokens become creatures, mega tickets become mega forms. The backend alone throws the dice; the screens only show
 * how they fell. A long wait for a rare one ends by itself.
 */
import type { Profile } from "../../account/profile";
import type { GachaPullResult, GachaResult } from "../../account/records";
import { switchNumber } from "../../core/switches";
import type { CharacterDef, RarityKey } from "../../data/creature";
import { G } from "../../namespace";
import { type Call, ownProfile, type Procedures, Refusal } from "../procedures";

type Draw = Omit<GachaResult, "id" | "dex" | "rarity">;

const TOKENS: Partial<Record<number, number>> = { 1: 30, 10: 270 };
const TICKETS: Partial<Record<number, number>> = { 1: 1, 10: 9 };
/** In tokens, for what was owned already. */
const REFUNDS: Record<RarityKey, number> = { legendary: 100, epic: 25, rare: 10, common: 5 };

/** After so many draws without one, the next is sure. */
const EPIC_PITY = 9;
const LEGEND_PITY = 79;
const MEGA_PITY = 9;
const MEGA_LEGENDARY = 0.08;

/** Without and with the amulet. */
const SHINY = [0.06, 0.12];
const SPECIAL = [0.15, 0.3];
/** How often each special look of a mega form comes, among those still missing. */
const VARIANTS: Record<number, number> = { 1: 22, 2: 22, 3: 22, 4: 12, 5: 12, 6: 10 };

const CREDITS = { add_fichas: 540, add_tickets: 9 };
const CREDITS_KEY = "credits:reward";

const pick = <Item>(list: readonly Item[]): Item => list[Math.floor(Math.random() * list.length)];

const withAmulet = ({ unlocks }: Profile, [without, with_]: readonly number[]): number =>
  unlocks["amuleto:iris"] ? with_ : without;

/** How many draws were asked for, and what they cost. */
function costOf({ args }: Call, prices: Partial<Record<number, number>>): [count: number, cost: number] {
  const count = typeof args.p_count === "number" ? args.p_count : 0;
  const cost = prices[count];
  if (!cost) throw new Refusal("invalid_count");
  return [count, cost];
}

/** The whole pool stands in for a rank that nobody has. */
function drawOne(pool: readonly CharacterDef[], rarity: RarityKey): CharacterDef {
  const ranked = pool.filter((character) => character.rarity === rarity);
  return pick(ranked.length ? ranked : pool);
}

function rankOf({ pity_epic, pity_legend }: Profile): RarityKey {
  const chance = Math.random();
  if (pity_legend >= LEGEND_PITY) return "legendary";
  if (pity_epic >= EPIC_PITY) return chance < 0.1 ? "legendary" : "epic";
  if (chance < 0.01) return "legendary";
  if (chance < 0.1) return "epic";
  return chance < 0.4 ? "rare" : "common";
}

/** Whoever is there from the start is always owned; but a shiny one is new to everybody, once. */
function takeCreature({ unlocks }: Profile, { id, unlock }: CharacterDef, refund: number, shinyChance: number): Draw {
  const key = unlock ?? `mirl:${id}`;
  const shinyKey = `shiny:${id}`;
  const shiny = Math.random() < shinyChance && !unlocks[shinyKey];
  if (!shiny && (!unlock || unlocks[key])) return { new: false, refund, key, shiny };
  unlocks[key] = true;
  if (shiny) unlocks[shinyKey] = true;
  return { new: true, refund: 0, key, shiny };
}

/** One of the special looks that are still missing; 0 for none. */
function drawVariant({ unlocks }: Profile, key: string): number {
  const missing = Object.keys(VARIANTS)
    .map(Number)
    .filter((variant) => !unlocks[`${key}~${variant}`]);
  let at = Math.random() * missing.reduce((sum, variant) => sum + VARIANTS[variant], 0);
  return missing.find((variant) => (at -= VARIANTS[variant]) <= 0) ?? missing.at(-1) ?? 0;
}

function takeMega(profile: Profile, { id, unlock }: CharacterDef, refund: number, specialChance: number): Draw {
  const { unlocks } = profile;
  const key = unlock ?? `mega:${id}`;
  const variant = Math.random() < specialChance ? drawVariant(profile, key) : 0;
  const vkey = variant ? `${key}~${variant}` : null;
  const known = unlocks[key] && !vkey;
  unlocks[key] = true;
  if (vkey) unlocks[vkey] = true;
  return { new: !known, refund: known ? refund : 0, key, shiny: false, variant, vkey };
}

/** What was owned already is worth tokens. */
function resultOf(profile: Profile, { id, dex }: CharacterDef, rarity: RarityKey, draw: Draw): GachaResult {
  profile.fichas += draw.refund;
  return { id, dex, rarity, ...draw };
}

export const GACHA: Procedures = {
  glw_gacha_pull(call): GachaPullResult {
    const profile = ownProfile(call);
    const [count, cost] = costOf(call, TOKENS);
    if (profile.fichas < cost) throw new Refusal("not_enough_fichas");
    const region = call.args.p_region ?? null;
    const pool = G.CHARACTERS.filter((each) => !each.mega && (region === null || each.region === Number(region)));
    if (!pool.length) throw new Refusal("no_char");

    profile.fichas -= cost;
    const shinyChance = switchNumber("shiny", withAmulet(profile, SHINY));
    const results = Array.from({ length: count }, (): GachaResult => {
      const rarity = rankOf(profile);
      profile.pity_legend = rarity === "legendary" ? 0 : profile.pity_legend + 1;
      profile.pity_epic = rarity === "legendary" || rarity === "epic" ? 0 : profile.pity_epic + 1;
      const character = drawOne(pool, rarity);
      return resultOf(profile, character, rarity, takeCreature(profile, character, REFUNDS[rarity], shinyChance));
    });
    call.save();
    const { fichas, pity_epic, pity_legend, unlocks } = profile;
    return { results, fichas, pity_epic, pity_legend, unlocks };
  },

  glw_gacha_pull_mega(call): GachaPullResult {
    const profile = ownProfile(call);
    const [count, cost] = costOf(call, TICKETS);
    if (!profile.unlocks["mega:banner"]) throw new Refusal("mega_locked");
    if (profile.mega_tickets < cost) throw new Refusal("not_enough_tickets");

    profile.mega_tickets -= cost;
    const pool = G.CHARACTERS.filter(({ mega }) => mega);
    const specialChance = switchNumber("especial", withAmulet(profile, SPECIAL));
    const results = Array.from({ length: count }, (): GachaResult => {
      const sure = profile.mega_pity >= MEGA_PITY;
      const rarity: RarityKey = sure || Math.random() < MEGA_LEGENDARY ? "legendary" : "epic";
      profile.mega_pity = rarity === "legendary" ? 0 : profile.mega_pity + 1;
      const character = drawOne(pool, rarity);
      return resultOf(profile, character, rarity, takeMega(profile, character, REFUNDS[rarity], specialChance));
    });
    call.save();
    const { fichas, mega_tickets, mega_pity, unlocks } = profile;
    return { results, fichas, mega_tickets, mega_pity, unlocks };
  },

  /** For whoever watched the credits to their end, once. */
  glw_claim_credits_reward(call) {
    const profile = ownProfile(call);
    const { unlocks } = profile;
    if (unlocks[CREDITS_KEY]) throw new Refusal("already_claimed");
    unlocks[CREDITS_KEY] = true;
    profile.fichas += CREDITS.add_fichas;
    profile.mega_tickets += CREDITS.add_tickets;
    call.save();
    return { fichas: profile.fichas, mega_tickets: profile.mega_tickets, unlocks, ...CREDITS };
  },
};
