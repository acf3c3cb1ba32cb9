/** Who of the earlier set still takes part: everything leaves the pools, then most of the base items come back. */
import { set } from "../../namespace";
import type { ItemDef } from "../item-def";

const ids = (text: string): Set<string> => new Set(text.trim().split(/\s+/));

/** Re-made for the present set: they never left. */
const VITAMINS = ids("proteina calcio hierro maspv zinc zurado");
const REMADE = ids(`mt_doble mt_triple camara_lucha escama_dragon metronomo polvo_plata lazo_destino mt_psiquico agua_mistica disco_extrano`);

/** Out before the others, without a way back. */
const WITHDRAWN = ids(`
  x_mighty_candy_l x_mighty_candy_xl x_smart_candy_l x_health_candy x_packaged_curry x_power_anklet x_power_band
  x_armor_fossil x_metal_powder x_potion x_bold_mint x_serious_mint x_modest_mint x_calm_mint x_blue_shard x_blue_orb
  x_flower_sweet x_black_burrnut
  x_perinda_berry x_amuri_berry x_morbela_berry x_nisola_berry x_mirlana_berry`);

/** Base items whose place another has taken. */
const REPLACED = ids(`
  mt_veneno mt_confusion mt_burbuja mt_ventisca mt_rayo mt_fuego mt_hoja mt_sombra mt_chorro mt_terremoto
  huevo maxipepita llave_secreta zahori globo_helio cupon revivir tuberculo hueso_grueso arena_fina semilla_milagro
  antiderretir pluma_arcoiris piedra_pomez bola_ferrea chaleco_asalto paraguas_multiuso campana_concha periscopio
  lodo_negro orbe_llama
  detector humo zaraduvurud flauta_azul flauta_amarilla flauta_negra repelente ataquex_act`);

export function retireEarlierSet(items: ItemDef[]): void {
  for (const item of items) {
    if (WITHDRAWN.has(item.id)) set(item, { pools: [], retired: true });
    if (VITAMINS.has(item.id)) item.plus = true;
    if (REMADE.has(item.id)) set(item, { plus: true, old: true });
  }
  for (const item of items) {
    if (item.plus || item.evolve || item.stone || !item.pools.length) continue;
    set(item, { pools0: [...item.pools], pools: [], retired: true });
  }
}

export function bringBaseItemsBack(items: ItemDef[]): void {
  for (const item of items) {
    if (!item.retired || !item.pools0 || item.id.startsWith("x_") || REPLACED.has(item.id)) continue;
    set(item, { pools: [...item.pools0], plus: true, old: true });
    delete item.retired;
  }
}
