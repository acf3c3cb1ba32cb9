/** How the crew speaks of its wares. */
import type { NightItem } from "../../backend/night-market";

export const KIND_NAMES: Record<NightItem["kind"], string> = {
  avatar: "Foto de perfil",
  title: "Título",
  frame: "Marco",
  trail: "Estela",
};

/** The cat of the crew's boss, its dearest picture. */
const BOSS_CAT = "bd_0053";
const TONIGHT_ONLY = new Set(["bd_0052", "bd_t_mano"]);

export const isExclusive = ({ id }: NightItem): boolean => id === BOSS_CAT;

export function nightRibbon(item: NightItem): string {
  if (item.owned) return "";
  if (isExclusive(item)) return "EXCLUSIVO";
  return TONIGHT_ONLY.has(item.id) ? "SOLO ESTA NOCHE" : "";
}
