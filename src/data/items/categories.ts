/** Sorts items by what they are good for, so that rooms offer a mix of all kinds and no streak of one. */
import type { ItemCategory, ItemDef } from "../item-def";

/** Where the rules below would say something else. */
const DECIDED: Record<string, ItemCategory> = {
  m_real_cobre: "utility", d_bolsillo: "utility", d_pesa_recia: "utility", iman: "utility",
  m_seta_aroma: "shot", m_orbe_claro: "shot", m_nuez_rosa: "shot", m_nuez_roja: "shot", m_nota_intrigante: "shot",
  m_nectar_violeta: "shot", m_queso: "shot", m_nectar_rosa: "shot", d_real_plata: "shot", d_emblema_faro: "shot",
  colmillo_dragon: "shot", gafas_especiales: "shot",
  d_baya_rabia: "defense", d_fosil_mandibula: "defense", d_pluma_vigor: "defense", hierro: "defense",
  d_proteccion_x: "defense", d_fosil_raiz: "defense",
  s_ataque_especial_x: "stats", s_especia_gigante: "stats",
  m_caja_nueces: "familiar", f_mecha_ball: "familiar",
};

export const SHOT_WORDS = ["disparo", "dispara", "al golpear"];
export const DEFENSE_WORDS = ["golpe", "corazón", "escudo", "vuelves a la vida", "caes", "daño te", "te hace daño", "vida"];

function findCategory(item: ItemDef): ItemCategory {
  const { id, flag = "", mods, stats } = item;
  const desc = item.desc.toLowerCase();
  const says = (words: string[]): boolean => words.some((word) => desc.includes(word));
  if (Object.hasOwn(DECIDED, id)) return DECIDED[id];
  if (item.evolve || item.stone) return "evo";
  if (flag.startsWith("w_")) return "weapon";
  if (flag.startsWith("b_") || item.bombs || says(["sparkorb"])) return "sparkorb";
  if (item.familiar) return "familiar";
  if (stats && !flag && !mods) return "stats";
  if ((mods && !flag) || says(SHOT_WORDS)) return "shot";
  return says(DEFENSE_WORDS) ? "defense" : "utility";
}

/** Kept on the item: whoever changes its texts or numbers forgets `_cat`. */
export const itemCat = (item?: ItemDef | null): ItemCategory => (item ? (item._cat ??= findCategory(item)) : "utility");

const SHOP_MIX = { stats: 0.28, shot: 0.15, familiar: 0.08, defense: 0.17, utility: 0.19, weapon: 0.04, sparkorb: 0.06, evo: 0.03 };

/** The share of each category among what a pool gives out. Pools without a row give out what comes. */
export const POOL_MIX: Partial<Record<string, Record<ItemCategory, number>>> = {
  treasure: { stats: 0.21, shot: 0.26, familiar: 0.13, defense: 0.12, utility: 0.09, weapon: 0.08, sparkorb: 0.05, evo: 0.06 },
  boss: { stats: 0.3, shot: 0.22, familiar: 0.11, defense: 0.11, utility: 0.04, weapon: 0.15, sparkorb: 0.03, evo: 0.04 },
  shop: SHOP_MIX,
  ligashop: SHOP_MIX,
};
