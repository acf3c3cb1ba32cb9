/**
 * The mountain's creatures: the enemies that live only up there, the six of the summit's trainer, and who is met on
 * each stretch of the climb. The mountain itself adds its floors, its weather and the fight at the top.
 */
import type { BossRow } from "./boss-row";
import type { EnemyDef } from "./enemy-def";

/**
 * As the type says, `dex` is not part of these rows. Each charger sets its own `chargeSpeed`, from
 * 8 to 11, several times its walking speed: `mp_linzarkor` walks at 2.8 and charges at 11.
 * Shooters and turrets come with `cooldown` and `shotSpeed`, and both turrets have speed 0. Every
 * id here is used in STRETCH_CREATURES as a plain string, so rename in both places.
 */
export const MOUNTAIN_ENEMIES: Record<string, Omit<EnemyDef, "dex">> = {
  mp_osherpin: { elem: "normal", ai: "wander", hp: 26, speed: 1.8, dmg: 1, r: 16 },
  mp_osherpa: { elem: "normal", ai: "chase", hp: 52, speed: 2.1, dmg: 2, r: 21 },
  mp_vikorno: { elem: "ice", ai: "charger", hp: 48, speed: 2.2, dmg: 2, r: 20, chargeSpeed: 8 },
  mp_mamutalud: { elem: "ice", ai: "charger", hp: 70, speed: 2, dmg: 2, r: 23, chargeSpeed: 9 },
  mp_ankiloma: { elem: "ground", ai: "charger", hp: 56, speed: 2.4, dmg: 2, r: 21, chargeSpeed: 10 },
  mp_kobal: { elem: "rock", ai: "burrow", hp: 40, speed: 1.6, dmg: 2, r: 18 },
  mp_nivolo: { elem: "ice", ai: "shooter", hp: 22, speed: 1.4, dmg: 1, r: 15, cooldown: 90, shotSpeed: 4.2 },
  mp_karambi: { elem: "ice", ai: "turret", hp: 44, speed: 0, dmg: 2, r: 19, cooldown: 75, shotSpeed: 4.6, spread: 3 },
  mp_friolero: { elem: "ice", ai: "flyer", hp: 28, speed: 2.4, dmg: 1, r: 16, erratic: 1 },
  mp_copelia: { elem: "ice", ai: "shooter", hp: 36, speed: 1.3, dmg: 1, r: 17, cooldown: 85, shotSpeed: 4, spread: 3 },
  mp_karakielo: { elem: "ice", ai: "turret", hp: 50, speed: 0, dmg: 2, r: 19, cooldown: 70, shotSpeed: 4.4, spread: 5 },
  mp_linzarkor: { elem: "dark", ai: "charger", hp: 38, speed: 2.8, dmg: 2, r: 17, chargeSpeed: 11, diag: true },
  mp_karambruma: { elem: "ice", ai: "ghost", hp: 34, speed: 1.8, dmg: 1, r: 17 },
  mp_morsabio: { elem: "ice", ai: "wander", hp: 46, speed: 1.6, dmg: 1, r: 20 },
};

/**
 * The order of the keys is part of the data, because SUMMIT_TEAM is read straight from them:
 * `mp_zappet` is at index 0 and `mp_burbomar` at 5, and a boss put in between shifts those behind
 * it. Moves are parted by spaces and take their details after colons, as in "summon:semilo:2",
 * which holds the id of an enemy that must exist. Bosses that `dash` or `roll` have a `dashSpeed`;
 * the other three do without.
 */
export const MOUNTAIN_BOSSES: Record<string, BossRow> = {
  mp_zappet: { elem: "electric", hp: 380, speed: 2.9, dmg: 1, r: 20, shotSpeed: 6, dashSpeed: 12, bounceDash: true,
    title: "El compañero de Cierzo", sig: "Chispa de Siempre",
    moves: "dash chain:3 spread:5 cage",
    phase2: "cage chain:4 dash ring:14 burst" },
  mp_solalume: { elem: "psychic", hp: 380, speed: 2.4, dmg: 1, r: 20, shotSpeed: 5.5,
    title: "La sombra del sol", sig: "Mediodía Interior",
    moves: "psywave teleport homing:4 premonition",
    phase2: "psywave:2 clones:2 teleport ring:14 barrier" },
  mp_siestak: { elem: "normal", hp: 560, speed: 1.3, dmg: 2, r: 32, shotSpeed: 4.5, dashSpeed: 9,
    title: "El muro dormido", sig: "Siesta Interrumpida",
    moves: "quake roll spread:5 burst",
    phase2: "quake roll hyper ring:14 rockfall:8" },
  mp_lirondel: { elem: "grass", hp: 480, speed: 1.5, dmg: 2, r: 28, shotSpeed: 5,
    title: "La flor de la cima", sig: "Campanas de Polen",
    moves: "needles zone:spore:3 spread:7 beam",
    phase2: "beam zone:spore:4 needles ring:14 summon:semilo:2" },
  mp_brasgard: { elem: "fire", hp: 500, speed: 2.3, dmg: 2, r: 28, shotSpeed: 5.5, dashSpeed: 11, flying: true,
    title: "Las llamas de Cierzo", sig: "Incendio de Altura",
    moves: "flame dash firering spread:5",
    phase2: "flareback flame ring:14 meteor:3 burst" },
  mp_burbomar: { elem: "water", hp: 540, speed: 1.6, dmg: 2, r: 28, shotSpeed: 5.5,
    title: "El último de Cierzo", sig: "Deshielo",
    moves: "hydro spiral:2 ring:12 zone:water:3",
    phase2: "hydro beam spiral:3 cross:6 ring:16" },
};

/** In the order in which the summit fight counts them. */
export const SUMMIT_TEAM = Object.keys(MOUNTAIN_BOSSES);

/**
 * Refers to creatures by id, both the mountain's own with `mp_` and ones that are defined
 * elsewhere, such as "trufin". The type accepts a misspelt id.
 */
export interface StretchCreatures {
  /**
   * One number for each enemy id, in the same form as the weights of a gym. The totals differ
   * between stretches, so numbers compare only within one list: `zankarra` has 2 of 25 on the
   * slope and 3 of 26 in the cave.
   */
  enemies: Record<string, number>;
  /**
   * Holds at least one id on each stretch. The summit has only `mp_zappet`, which is also the
   * first of SUMMIT_TEAM, while the bosses of the slope and the cave are not in MOUNTAIN_BOSSES.
   */
  bosses: string[];
}

/** The slope, the cave, the summit. */
export const STRETCH_CREATURES: StretchCreatures[] = [
  {
    enemies: {
      mp_osherpin: 3, mp_osherpa: 2, mp_vikorno: 2, mp_ankiloma: 2, trufin: 2, linzarpa: 2,
      ermivel: 3, mp_nivolo: 3, mp_friolero: 2, zankarra: 2, mp_morsabio: 1, cizalba: 1,
    },
    bosses: ["olmekolos", "kadenisk", "gargoloft"],
  },
  {
    enemies: {
      zankarra: 3, kobi: 2, mp_kobal: 2, molarok: 2, pangong: 2, aratoro: 2, almatrin: 2,
      mp_copelia: 2, mp_karambi: 1, mp_karakielo: 1, mp_linzarkor: 2, mp_karambruma: 2, barrondina: 2, penduloro: 1,
    },
    bosses: ["ketzalion", "barkaleon", "esturionte", "sirokrag"],
  },
  {
    enemies: {
      mp_mamutalud: 2, mp_linzarkor: 2, mp_osherpa: 2, mp_karambi: 1, mp_karakielo: 1,
      mp_karambruma: 2, linzarpa: 2, mp_friolero: 2, vivernak: 1, mp_copelia: 2,
    },
    bosses: ["mp_zappet"],
  },
];
