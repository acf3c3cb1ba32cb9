/**
 * The numbers that make bosses fair: which mega bosses wait where, how life grows with the floors, and what single bosses
 * need beside it. A boss out of reach for half of its fight needs less life than one that stands still.
 */
import type { AffixKey } from "../combat/boss/types";
import { G } from "../namespace";

/** The mega bosses that always wait on the same deep floors, by floor number. Two keys joined by "+" fight together. */
export const HITOS: Record<number, string> = { 50: "mega_0373", 80: "mega_0380+mega_0381", 100: "mega_0150" };

/** What the copying move may become. */
const COPYABLE = [
  ...["needles:5", "zone:spore:3", "chain:3", "checker:acid", "spiral:2", "burrow:1", "roll:4", "cross:4:w", "sweep:1"],
  ...["dive:1", "clones:2", "boomerang:2", "hands:4", "wisps:6", "wall:1:soul", "zone:acid:4", "chain:3:x", "flame:1"],
  ...["columns:4", "firering", "hydro", "quake:3", "meteor:1"],
];

type Curve = [floorIndex: number, factor: number][];

/** Factors on life by kind of boss. Two bosses are a kind of their own. */
const BOSS_CURVE: Record<string, Curve> = {
  normal: [[0, 1.1], [1, 0.85], [2, 0.9], [3, 1.3], [6, 1.7], [11, 3.2], [14, 3.3], [16, 4.8], [21, 9], [23, 11], [26, 15], [29, 18]],
  umbralux: [[4, 0.85], [14, 2.5], [24, 4.7]],
  mirl: [[14, 2.2], [24, 6.2]],
  mega: [[9, 0.92], [19, 1.9], [29, 3]],
  aco: [[29, 1.8]],
  final: [[14, 1.6], [15, 2.2], [16, 2.6], [17, 3.3]],
};

/** Factors for one boss, whatever the mode of the run. */
interface Tuning {
  hp?: number;
  cd?: number;
  speed?: number;
  shot?: number;
  /** The most that its touch may take. */
  contactMax?: number;
  /** Affixes that it never gets. */
  noAff?: AffixKey[];
}

const BOSS_TUNE: Record<string, Tuning> = {
  muralisk: { hp: 0.72, cd: 1.2, speed: 0.85, contactMax: 1 },
  kadenisk: { speed: 0.9, contactMax: 3, noAff: ["veloz"] },
  umbralux: { hp: 0.7, cd: 1.3, speed: 0.85, shot: 0.85, contactMax: 2, noAff: ["veloz", "furioso"] },
};

interface Balance {
  hp?: number;
  /** In place of `hp` from the sixth floor on, where bosses of all floors meet. */
  abyss?: number;
  /** Above 1 it rests longer between its moves. */
  cd?: number;
  speed?: number;
  /** Added to what its touch takes. */
  dmg?: number;
}

const BOSS_BALANCE: Record<string, Balance> = {
  // Somebody's first boss: time to read each move before the next one comes, and none much harder than the others
  papiluna: { hp: 0.64, abyss: 1.83, cd: 2 },
  dardoble: { hp: 0.64, abyss: 1.82, cd: 2 },
  zarzarey: { hp: 0.64, abyss: 1.71, cd: 2 },
  avispachin: { hp: 0.64, abyss: 1.56, cd: 2 },
  telarinda: { hp: 0.64, abyss: 1.63, cd: 2 },
  potingrol: { hp: 0.64, abyss: 1.71, cd: 2 },

  molondron: { hp: 1.09, abyss: 1.17, cd: 0.5, speed: 1.1, dmg: 2 },
  lombrilord: { hp: 0.64, abyss: 1.52 },
  kadenisk: { hp: 0.66, abyss: 0.8, cd: 1.3, dmg: -1 },
  zankadera: { hp: 0.7, abyss: 1.3, cd: 1.5 },
  fumarolo: { hp: 0.84, abyss: 0.85, cd: 0.45, dmg: 1 },
  olmekolos: { hp: 0.64, abyss: 1.38, cd: 2 },

  talanima: { hp: 1.05, abyss: 1.25, cd: 0.7 },
  gargoloft: { hp: 1.04, abyss: 1.16 },
  miasmago: { hp: 1.04, abyss: 0.8 },
  serenoche: { hp: 1.02, abyss: 1.3, cd: 0.75 },
  templarak: { hp: 0.94, abyss: 1.1, cd: 0.7 },

  chimenor: { hp: 0.94, abyss: 0.85, cd: 1.15 },
  mapakapo: { hp: 0.98, abyss: 0.7, cd: 1.2 },
  lakrimonia: { hp: 1.08, abyss: 1 },
  kalaverina: { hp: 1.05, abyss: 0.85 },
  libelacer: { hp: 0.96, abyss: 0.6, cd: 1.6 },
  muralisk: { hp: 1.19, abyss: 1.08 },

  ketzalion: { abyss: 0.38 },
  barkaleon: { abyss: 0.62 },
  girokosmo: { abyss: 0.62 },
  sirokrag: { abyss: 0.54, cd: 1.5 },
  esturionte: { abyss: 0.61, cd: 0.85 },

  mirl: { hp: 1.2, cd: 1.15 },

  // They come as guests to the endless floors
  lg_kalamarkes: { abyss: 1.34 },
  lg_zapperion: { abyss: 1.22 },
  lg_mentakor: { abyss: 1.02 },
  lg_minotopo: { abyss: 0.88 },
  lg_tempanor: { abyss: 0.86 },
  lg_molingante: { abyss: 0.8 },
  lg_ansarrow: { abyss: 0.76 },
  lg_guakamagma: { abyss: 0.67 },

  mega_0006: { hp: 0.6 },
  mega_0009: { hp: 0.71 },
  mega_0015: { hp: 0.62 },
  mega_0018: { hp: 0.26 },
  mega_0080: { hp: 0.7 },
  mega_0094: { hp: 0.63 },
  mega_0115: { hp: 0.66 },
  mega_0127: { hp: 0.62 },
  mega_0130: { hp: 0.65 },
  mega_0142: { hp: 0.7 },
  mega_0150: { hp: 0.82 },
  mega_0181: { hp: 0.66 },
  mega_0212: { hp: 0.52 },
  mega_0260: { hp: 0.63 },
  mega_0282: { hp: 0.82 },
  mega_0303: { hp: 0.82 },
  mega_0306: { hp: 0.41 },
  mega_0310: { hp: 0.56 },
  mega_0319: { hp: 0.62 },
  mega_0323: { hp: 0.68 },
  mega_0354: { hp: 0.77 },
  mega_0373: { hp: 0.8 },
  mega_0380: { hp: 0.74 },
  mega_0381: { hp: 0.8 },
  mega_0445: { hp: 0.58 },
  mega_0448: { hp: 0.36 },
  mega_0460: { hp: 1.39 },
  mega_0589: { hp: 0.65 },

  brumario: { hp: 1.3 },
  ferradrak: { hp: 1.3 },
  fiordrak: { hp: 1.3 },
  rubrikor_final: { hp: 1.3 },
  pavoreal: { hp: 1.2 },
  vorazul: { hp: 1.05 },
};

/** What the data give to `BossKit`. */
export const BOSS_TABLES = { HITOS, COPYABLE, BOSS_CURVE, BOSS_TUNE, BOSS_BALANCE };

export type BossTables = typeof BOSS_TABLES;

/** After `BossKit`, whose members they are. */
export function setupBossBalance(): void {
  Object.assign(G.BossKit!, BOSS_TABLES); // set up just before
}
