/**
 * The league's creatures: the enemies and bosses that only it has, and who fights for whom. The league itself adds its
 * places, medals and rules.
 */
import type { BossRow } from "./boss-row";
import type { EnemyDef } from "./enemy-def";

/**
 * A row is not a full EnemyDef, since the type leaves `dex` out. Which fields a row needs goes
 * with its `ai`: every shooter and the turret carry `cooldown` and `shotSpeed`, and those that
 * only run, charge or wander have neither. The turret has speed 0. Only `lg_kalami` and
 * `lg_kardit` set `spread`. All of them hit for 1, with life between 14 and 28. Each id appears
 * again in the `enemies` of GYM_CREATURES as a plain string, so a rename here must be repeated
 * there by hand; the compiler will not notice a leftover.
 */
export const LEAGUE_ENEMIES: Record<string, Omit<EnemyDef, "dex">> = {
  lg_bufi: { elem: "water", ai: "charger", hp: 18, speed: 2.4, dmg: 1, r: 15 },
  lg_patopi: { elem: "water", ai: "shooter", hp: 14, speed: 1, dmg: 1, r: 14, cooldown: 95, shotSpeed: 4.2 },
  lg_nutri: { elem: "water", ai: "chase", hp: 18, speed: 1.9, dmg: 1, r: 15 },
  lg_kuaki: { elem: "water", ai: "wander", hp: 14, speed: 1.6, dmg: 1, r: 14 },
  lg_kalami: { elem: "water", ai: "shooter", hp: 16, speed: 1.2, dmg: 1, r: 15, cooldown: 100, shotSpeed: 3.6, spread: 3 },
  lg_algali: { elem: "water", ai: "charger", hp: 20, speed: 2.2, dmg: 1, r: 15 },
  lg_fontet: { elem: "water", ai: "turret", hp: 22, speed: 0, dmg: 1, r: 15, cooldown: 80, shotSpeed: 4 },
  lg_perezomo: { elem: "grass", ai: "wander", hp: 26, speed: 1.1, dmg: 1, r: 17 },
  lg_kardit: { elem: "grass", ai: "shooter", hp: 16, speed: 1, dmg: 1, r: 15, cooldown: 100, shotSpeed: 3.6, spread: 3 },
  lg_girasoldado: { elem: "grass", ai: "shooter", hp: 22, speed: 1.3, dmg: 1, r: 16, cooldown: 90, shotSpeed: 4 },
  lg_autochin: { elem: "electric", ai: "chase", hp: 14, speed: 2.4, dmg: 1, r: 14 },
  lg_kobrascua: { elem: "fire", ai: "shooter", hp: 28, speed: 1.4, dmg: 1, r: 17, cooldown: 85, shotSpeed: 4.4 },
};

/** Where the league fights, it sets their life itself. */
export const LEAGUE_BOSSES: Record<string, BossRow> = {
  lg_kalamarkes: { elem: "water", hp: 260, speed: 2.4, dmg: 1, r: 22, shotSpeed: 5, dashSpeed: 11,
    title: "La tinta de Ría", sig: "Remolino de Tinta",
    moves: "spiral:2 ring:10 dash hydro",
    phase2: "hydro spiral:3 ring:14 teleport burst" },
  lg_zapperion: { elem: "electric", hp: 280, speed: 2.6, dmg: 1, r: 22, shotSpeed: 5.5, dashSpeed: 11,
    title: "El chispazo de Bobina", sig: "Cortocircuito",
    moves: "chain:3 spread:5 cage dash",
    phase2: "cage chain:4 ring:14 burst summon:petarin:2" },
  lg_mentakor: { elem: "psychic", hp: 300, speed: 2, dmg: 1, r: 22, shotSpeed: 5, flying: true,
    title: "El insomnio de Duermevela", sig: "Sueño Prestado",
    moves: "teleport psywave homing:4 barrier",
    phase2: "teleport psywave premonition ring:14 clones:2" },
  lg_minotopo: { elem: "ground", hp: 380, speed: 1.6, dmg: 2, r: 28, shotSpeed: 4.5, dashSpeed: 10,
    title: "El último túnel de Greda", sig: "Techo Abajo",
    moves: "quake dash rockfall:8 spread:5",
    phase2: "burrow:2:q quake rockfall:12 ring:12" },
  lg_tempanor: { elem: "ice", hp: 420, speed: 1.5, dmg: 2, r: 28, shotSpeed: 5,
    title: "La deriva de Aguanieve", sig: "Nueve Décimos",
    moves: "spiral:2 ring:12 hydro zone:water:3",
    phase2: "beam spiral:3 ring:16 hydro zone:water:4" },
  lg_molingante: { elem: "fighting", hp: 440, speed: 2.2, dmg: 2, r: 26, shotSpeed: 5, dashSpeed: 12,
    title: "El gigante de Nudillo", sig: "Aspas de Hierro",
    moves: "chain:3 dash spread:5 quake",
    phase2: "chain:4 cross:6 burst quake dash" },
  lg_ansarrow: { elem: "flying", hp: 380, speed: 2.8, dmg: 2, r: 24, shotSpeed: 5.5, dashSpeed: 12, flying: true,
    title: "Las alas del Campeón", sig: "Viento del Este",
    moves: "dive:1 spread:5 dash homing:3",
    phase2: "dive:2 tornado ring:14 burst" },
  lg_guakamagma: { elem: "fire", hp: 520, speed: 2.2, dmg: 2, r: 30, shotSpeed: 5.5, dashSpeed: 11, flying: true,
    title: "El as del Campeón", sig: "Mediodía en Llamas",
    moves: "flame dash firering spread:5",
    phase2: "flareback flame ring:14 meteor:3 burst" },
};

/**
 * Ties a leader to creatures by id alone. The ids are plain strings, so nothing in the types
 * checks that a creature exists.
 */
export interface GymCreatures {
  /**
   * The name as it is written out, accent included, and not an id. Some titles in LEAGUE_BOSSES
   * repeat it, such as "La tinta de Ría", so renaming a leader means changing those as well.
   */
  leader: string;
  /**
   * An id with the `lg_` prefix has its row in LEAGUE_BOSSES. One without it, such as "molondron"
   * or "zarzarey", is not defined there.
   */
  boss: string;
  /** By the order of the floors; the weights of its waves. */
  enemies: Record<string, number>;
  /** One of these may join the leader's. */
  extra: string[];
}

/**
 * Position matters, since entries go by floor: inserting one in the middle moves all that follow.
 * The numbers count only against the others of the same gym. Ría's add up to 20, so `lg_fontet`
 * with 1 has a twentieth of the weight and `lg_bufi` with 3 has three twentieths; one more
 * creature there thins out the rest. No gym lists its own `boss` under `extra`, so the companion
 * is never a second copy of the leader's, and no `extra` is empty, so there is always one to pick.
 */
export const GYM_CREATURES: GymCreatures[] = [
  {
    leader: "Berrueco", boss: "molondron", extra: ["templarak", "gargoloft", "olmekolos"],
    enemies: { kobi: 4, geodi: 2, trenkadiz: 3, molarok: 2, runek: 2, kairni: 2, zepin: 3 },
  },
  {
    leader: "Ría", boss: "lg_kalamarkes", extra: ["barkaleon"],
    enemies: { lg_bufi: 3, lg_patopi: 3, lg_nutri: 3, lg_kuaki: 3, lg_kalami: 2, lg_algali: 2, lg_fontet: 1, yelmit: 2, pulpin: 1 },
  },
  {
    leader: "Bobina", boss: "lg_zapperion", extra: ["girokosmo"],
    enemies: { petarin: 3, petardon: 3, kalkin: 2, bafli: 1, charkumulo: 2, lg_autochin: 3, quilvolt: 1 },
  },
  {
    leader: "Tila", boss: "zarzarey", extra: ["papiluna", "avispachin"],
    enemies: { semilo: 3, petipod: 3, lg_perezomo: 2, lg_kardit: 2, lg_girasoldado: 2, likenar: 2, droserel: 2, zarzamor: 2 },
  },
  {
    leader: "Cicuto", boss: "zankadera", extra: ["potingrol"],
    enemies: { zanki: 3, zankarra: 3, skolin: 3, karabelin: 2, mambi: 3, komodrulo: 1, alakrin: 1, cerbatin: 2 },
  },
  {
    leader: "Duermevela", boss: "lg_mentakor", extra: ["talanima", "mirl"],
    enemies: { dudi: 3, orakin: 2, arkanin: 2, kalidosko: 3, lemurmur: 3, diestro: 2, penduloro: 1 },
  },
  {
    leader: "Yesca", boss: "chimenor", extra: ["fumarolo", "mapakapo"],
    enemies: { chispin: 3, fosforin: 3, sapin: 3, lg_kobrascua: 2, ramascua: 2, frikalor: 2, yunkelor: 1, kastanela: 2 },
  },
  {
    leader: "Greda", boss: "lg_minotopo", extra: ["lombrilord", "kadenisk"],
    enemies: { lombi: 3, trufin: 3, embudin: 3, barrin: 2, korribandi: 2, bazamel: 2, kokin: 2, barrondina: 2 },
  },
];

/**
 * Slimmer than GymCreatures: a single boss, with no waves and no companions to choose from.
 */
export interface EliteCreature {
  /**
   * Also part of the titles "La deriva de Aguanieve" and "El gigante de Nudillo" in LEAGUE_BOSSES,
   * which must change along with it.
   */
  name: string;
  /**
   * Follows the same rule as a gym's boss: the `lg_` prefix marks those with a row in
   * LEAGUE_BOSSES.
   */
  boss: string;
}

/**
 * Half of them use the league's own bosses, `lg_tempanor` and `lg_molingante`; "serenoche" and
 * "ketzalion" have no row in LEAGUE_BOSSES, so a change to that table does not touch them.
 */
export const ELITE_CREATURES: EliteCreature[] = [
  { name: "Aguanieve", boss: "lg_tempanor" },
  { name: "Nudillo", boss: "lg_molingante" },
  { name: "Velorio", boss: "serenoche" },
  { name: "Escama", boss: "ketzalion" },
];

/** The champion's, one after another. */
export const CHAMPION_TEAM = ["lg_ansarrow", "barkaleon", "lg_guakamagma"];
