/**
 * Elements burn, poison, pierce and home by themselves. Items that did only that leave the pools; some come only to a
 * party with the right creature; tablets make an element's own passive stronger.
 */
import { set } from "../../namespace";
import type { ElementKey } from "../creature";
import type { ItemDef } from "../item-def";
import { ELEMENT_WORDS } from "./element-words";

const OUTDONE = new Set([
  "lupa", "garra", "carbon", "flecha_venenosa", "gafas_sol", "corona_roca", "roca_calor", "baya_critica", "disco_extrano",
  "m_confite_corazon", "m_amuleto_captura", "m_nuez_blanca", "m_nuez_verde", "m_nuez_amarilla", "m_nuez_azul", "m_verduras",
  "m_nuez_rosa", "m_incienso_floral", "m_nectar_violeta", "m_nectar_rojo", "m_orbe_oscuro", "b_fuego", "b_agua",
]);

const FOR_TYPES: Record<string, ElementKey[]> = { m_fosil_helix: ["grass"], banda_atadura: ["ice", "water"] };

function makeAmplifier(item: ItemDef, element: ElementKey): void {
  const type = ELEMENT_WORDS[element].es;
  set(item, {
    pools: ["treasure", "boss", "shop"], w: 1, tier: 2, forTypes: [element], typeAmp: true, plus: true,
    fxRows: [
      ["Pasiva", "+2 rangos (desde el principio)"],
      ["Daño", `+15 % a los disparos de tipo ${type}`],
      ["Sale", `Solo si alguien lleva un Mirlkin de tipo ${type}`],
    ],
  });
  delete item.stats;
  delete item.retired;
}

export function bindToElements(items: ItemDef[]): void {
  for (const item of items) {
    if (OUTDONE.has(item.id) && item.pools.length) {
      item.pools0 ??= item.pools;
      item.pools = [];
    }
    if (Object.hasOwn(FOR_TYPES, item.id)) item.forTypes = FOR_TYPES[item.id];
    if (!item.flag?.startsWith("alt_")) continue;
    const element = item.flag.slice("alt_".length) as ElementKey; // such flags end in nothing else
    const type = ELEMENT_WORDS[element].es;
    item.desc = `Potencia el tipo ${type}: si tu Mirlkin es de tipo ${type}, su pasiva de tipo sube 2 rangos y sus disparos de ese tipo hacen +15 % de daño`;
    if (item.fam === "plate") makeAmplifier(item, element);
  }
}
