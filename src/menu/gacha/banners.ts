/** The ten banners, one for each region and one for the mega forms: who is in them, what a draw costs and promises. */
import type { CharacterDef, RarityKey } from "../../data/creature";
import { G } from "../../namespace";

/** So many at a time. */
export type Pulls = 1 | 10;

export const isMega = (banner: number): boolean => banner === G.MEGA_REGION;
export const isLocked = (banner: number): boolean => isMega(banner) && !G.megaBannerUnlocked();
export const bannerCount = (): number => G.MEGA_REGION + 1;
export const bannerName = (banner: number): string => (isMega(banner) ? "Mega" : G.REGIONS[banner]);

/** The atlas in which its creatures' thumbnails lie. */
export const thumbsOf = (banner: number): string => (isMega(banner) ? "mega" : G.Sprites.chunks[banner]);

export const creaturesOf = (banner: number): CharacterDef[] =>
  G.CHARACTERS.filter(({ region, gacha }) => region === banner && gacha !== false);

export const costOf = (banner: number, pulls: Pulls): number =>
  (isMega(banner) ? G.Account.MEGA_COST : G.Account.GACHA_COST)[pulls];

export function canPay(banner: number, pulls: Pulls): boolean {
  const balance = isMega(banner) ? G.Account.megaTickets() : G.Account.fichas();
  return balance !== null && balance >= costOf(banner, pulls);
}

export const REGION_ODDS: [RarityKey, string][] = [
  ["legendary", "1 %"],
  ["epic", "9 %"],
  ["rare", "30 %"],
  ["common", "60 %"],
];
export const MEGA_ODDS: [RarityKey, string][] = [
  ["legendary", "8 %"],
  ["epic", "92 %"],
];

/** In percent. The amulet doubles it. */
export function lookRate(look: "shiny" | "special"): number {
  const { Iris } = G;
  return Iris.RATE[look][Iris.owned() ? 1 : 0];
}

/** Tokens for who was there already, from the most common rank to the rarest. */
export const refundLine = (banner: number): string => (isMega(banner) ? "25 · 100" : "5 · 10 · 25 · 100");

/** So many draws after the last one, the next is sure to be one. */
export interface Assurance {
  label: string;
  count: number;
  limit: number;
}

export function assurancesOf(mega: boolean): Assurance[] {
  const { pity_epic = 0, pity_legend = 0, mega_pity = 0 } = G.Account.profile ?? {};
  if (mega) return [{ label: "Legendario", count: mega_pity, limit: 10 }];
  return [
    { label: "Épico+", count: pity_epic, limit: 10 },
    { label: "Legendario", count: pity_legend, limit: 80 },
  ];
}

/** Who is shown first, for each region. */
const HEADLINERS = [
  ["0151", "0146"],
  ["0250", "0244"],
  ["0383", "0381"],
  ["0493", "0484"],
  ["0594", "0561"],
  ["0717", "0644"],
  ["0800", "0807"],
  ["0898", "0889"],
  ["1025", "1009"],
];
const MOST_FEATURED = 6;
const featured = new Map<number, CharacterDef[]>();

/** Those for whom one comes to this banner, the headliners first. */
export function featuredOf(banner: number): CharacterDef[] {
  let list = featured.get(banner);
  if (!list) {
    const creatures = creaturesOf(banner);
    const ranked = (rank: RarityKey) => creatures.filter(({ rarity }) => rarity === rank);
    const first = (HEADLINERS[banner] ?? []).flatMap((dex) => creatures.filter((char) => char.dex === dex));
    list = [...new Set([...first, ...ranked("legendary"), ...ranked("epic")])].slice(0, MOST_FEATURED);
    featured.set(banner, list);
  }
  return list;
}
