/** The companions that items bring: who they are, and what each knows. How the kinds behave stands beside this file. */
import type { FamiliarDef } from "../../combat/player/familiar";
import type { FamiliarKey } from "../../data/item-names";
import { G } from "../../namespace";

/**
 * This only tells the compiler about the field. The value is there once `setupFamiliarTable` has
 * run.
 */
declare module "../../namespace" {
  interface Namespace {
    /**
     * Keyed by any string, while the table itself is checked against `FamiliarKey`. A key that
     * isn't in it compiles here and yields undefined at run time, so look up only keys that are
     * known to exist.
     */
    FAMILIARS: Record<string, FamiliarDef>;
  }
}

// biome-ignore format: a table
const FAMILIARS: Record<FamiliarKey, FamiliarDef> = {
  // They follow and shoot
  f_spark: { dex: "0239", elem: "electric", fam: "shoot", cd: 30 },
  f_song: { dex: "0433", elem: "fairy", fam: "shoot", cd: 40, dmgK: 1.8 },
  f_seer: { dex: "0725", elem: "psychic", fam: "shoot", cd: 36, homing: true },
  f_fan: { dex: "0280", elem: "fairy", fam: "shoot", cd: 38, spread: true },
  f_shade: { dex: "0355", elem: "ghost", fam: "shoot", cd: 34, spectral: true },
  f_glitch: { dex: "0772", elem: "normal", fam: "shoot", cd: 32, randElem: true },
  f_star: { dex: "0747", elem: "water", fam: "shoot", cd: 44, cross: true },
  f_spook: { dex: "0562", elem: "ghost", fam: "shoot", cd: 26, dmgK: 1.6, spectral: true, fear: true },

  // They circle their player
  f_moon: { dex: "0222", elem: "fairy", fam: "orbit", R: 38, spd: 0.07, touch: 0.8, block: true },
  f_ember: { dex: "0102", elem: "fire", fam: "orbit", R: 80, spd: 0.045, touch: 1.6, burn: true },
  f_bell: { dex: "0935", elem: "steel", fam: "orbit", R: 54, spd: 0.05, touch: 0.6, prism: true },

  // They fight in ways of their own
  f_bolt: { dex: "0821", elem: "electric", fam: "laser", cd: 84 },
  f_spider: { dex: "0431", elem: "bug", fam: "spider" },
  f_bird: { dex: "0021", elem: "flying", fam: "spider" },
  f_bee: { dex: "0741", elem: "bug", fam: "spider" },
  f_bomb: { dex: "0101", elem: "electric", fam: "kami" },
  f_leech: { dex: "0041", elem: "poison", fam: "leech" },
  f_magnet: { dex: "0081", elem: "electric", fam: "turret" },
  f_ram: { dex: "0932", elem: "ground", fam: "charger" },
  f_wisp: { dex: "0946", elem: "ghost", fam: "aura" },

  // They help
  f_mimic: { dex: "0132", elem: "normal", fam: "copy" },
  f_hive: { dex: "0893", elem: "bug", fam: "nest" },
  f_beggar: { dex: "0302", elem: "dark", fam: "bum" },
  f_coin: { dex: "0300", elem: "normal", fam: "drop", drop: "coin", every: 3, n: 3 },
  f_heart: { dex: "0173", elem: "normal", fam: "drop", drop: "heart", every: 4, n: 1 },
  f_key: { dex: "0446", elem: "fairy", fam: "drop", drop: "key", every: 4, n: 1 },
  f_thief: { dex: "0108", elem: "dark", fam: "drop", drop: ["coin", "key", "bomb", "halfheart", "soul", "chest"], every: 1, n: 1, chance: 0.3 },
};

/**
 * Importing the module fills nothing: this has to run before the first read of `G.FAMILIARS`. It
 * hands over the table itself and no copy, so a change to an entry through `G` is seen by every
 * reader. In an entry, `fam` picks the function in `KINDS`, which is how `f_spider`, `f_bird` and
 * `f_bee` come to share one behaviour, while "shoot" makes `famUpdate` return false.
 */
export function setupFamiliarTable(): void {
  G.FAMILIARS = FAMILIARS;
}
