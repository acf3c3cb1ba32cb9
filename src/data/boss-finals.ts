/** Who ends a chapter: the armoured final boss, and the six beyond it with what beating them pays. */
import { G } from "../namespace";
import type { BossDef } from "./boss-def";
import { type BossRow, bossesOf, type Fight, fightOf } from "./boss-row";

/**
 * Each phase is one text with its moves parted by spaces. `armouredBoss` spreads what `fightOf`
 * makes of this over the ordinary boss, so these moves, title and signature win over the boss's
 * own.
 */
const ARMOURED: Fight = {
  title: "Penumbra con coraza",
  sig: "Última Luz",
  moves: "cannon missiles:5 barrier teleport spread:7 cannon",
  phase2: "psywave:3 cross:4:p overflow teleport laser homing:6",
  phase3: "psywave:4 premonition:6 finale teleport spiral:3 homing:7 finale",
};

/** What is announced when a boss grows into its mega form. Others show their own name above the line. */
export const EVOLUTION_BANNERS = {
  armoured: ["MEGA-UMBRALUX", "Ya no hay luz que lo contenga"],
  others: "¡Ha megaevolucionado!",
} as const;

/** The final boss once more, in five pieces of armour. */
export function armouredBoss(boss: BossDef): BossDef {
  // Built from the plain `dex`, not from the armoured one: a boss "0150" would become "0150a" and
  // look for "0150m". Without that picture in the manifest this adds no `megaDex` at all. The
  // order of the spreads matters: the boss first, then the fight, then the fixed numbers, so that
  // `final: false` overrides what the boss brought along. The boss passed in stays unchanged.
  const megaDex = `${boss.dex}m`;
  return {
    ...boss, ...fightOf(ARMOURED), name: `${boss.name} Acorazado`, dex: `${boss.dex}a`,
    hp: 1650, dmg: 2, shotSpeed: 5.5, phaseAt: [0.6, 0.3], armored: true, mega: true, final: false,
    megaAt: 0.15, ...(megaDex in G.Sprites.manifest ? { megaDex } : {}),
  };
}

/**
 * The keys tie three tables together: `FINAL_REWARD` pays by them and `BOSS_BALANCE` scales life
 * by them, so a renamed or added boss needs the same key there. What all six share, such as the
 * shares of life for the phases, is left out here and given in `chapterFinals`.
 */
const FINALS: Record<string, BossRow> = {
  brumario: { elem: "ghost", hp: 1100, speed: 2.2, dmg: 2, r: 34, flying: true,
    title: "La niebla que se tragó el mar", sig: "Canto del Fondo",
    moves: "teleport hands:5 wisps:6 homing:4 ring:12",
    phase2: "fog:night:300 clones:2 hands:7 laser ring:16 ambush",
    phase3: "fog:night:330 curse hands:8 spiral:3 teleport laser homing:7" },
  ferradrak: { elem: "steel", hp: 1050, speed: 1.9, dmg: 2, r: 34,
    title: "Forjó todas las puertas", sig: "Juicio de Acero",
    moves: "columns:4 laser ring:12 spread:7",
    phase2: "premonition:6 beam cross:8 columns:6 ring:16",
    phase3: "hyper premonition:8 columns:8 cross:8 ring:18 meteor:3" },
  fiordrak: { elem: "water", hp: 1050, speed: 2.1, dmg: 2, r: 34,
    title: "Donde acaban todos los ríos", sig: "Marea sin Orilla",
    moves: "cross:4:w hydro spiral:2 teleport ring:12",
    phase2: "cross:8:w hydro zone:water:4 spiral:3 teleport ring:16",
    phase3: "cross:8:w hyper zone:water:6 spiral:4 teleport ring:18 hydro" },
  rubrikor_final: { elem: "dark", hp: 1150, speed: 2.6, dmg: 2, r: 26, flying: true,
    title: "El contrato ha vencido", sig: "Cláusula Final",
    moves: "zone:sleep:3 teleport homing:4 ring:10 clones:2",
    phase2: "fog:night:330 zone:sleep:5 teleport hands:6 burst homing:6",
    phase3: "fog:night:360 curse zone:sleep:6 teleport hands:8 ring:18 homing:8" },
  pavoreal: { elem: "normal", hp: 1300, speed: 2.2, dmg: 2, r: 32,
    title: "Mil ojos, una sola corona", sig: "Abanico del Mediodía",
    moves: "rain:6 ring:14 laser teleport spread:7",
    phase2: "meteor:3 psywave:3 columns:6 ring:18 beam",
    phase3: "meteor:4 premonition:8 columns:8 hyperx ring:20 psywave:4 teleport" },
  vorazul: { elem: "psychic", hp: 1400, speed: 2.3, dmg: 2, r: 30, flying: true,
    title: "El hueco que mira", sig: "Se Acabó el Cielo",
    moves: "laser spiral:3 teleport homing:5 cross:8",
    phase2: "beam hyper spiral:4 premonition:6 ring:18 homing:7",
    phase3: "finale hyperx spiral:5 premonition:8 teleport beam ring:20 homing:8" },
};

/** Tokens and tickets for the first time that each falls in a run. */
export const FINAL_REWARD: Record<string, [tokens: number, tickets: number]> = {
  brumario: [200, 3], ferradrak: [200, 3], fiordrak: [200, 3], rubrikor_final: [250, 4], pavoreal: [250, 4], vorazul: [400, 6],
};

/** Only those that have been drawn. */
export function chapterFinals(): Record<string, BossDef> {
  // Phase 2 begins at 60 percent of life and phase 3 at 30. The manifest is looked up on each
  // call, so it has to be filled before. The result may hold fewer than six bosses, or none: a key
  // in `FINAL_REWARD` is no proof that its boss is here.
  const finals = bossesOf(FINALS, { phaseAt: [0.6, 0.3], shotSpeed: 5, dashSpeed: 10, chapterFinal: true });
  return Object.fromEntries(Object.entries(finals).filter(([, { dex }]) => dex in G.Sprites.manifest));
}
