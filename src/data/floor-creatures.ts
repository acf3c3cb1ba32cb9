/**
 * Who lives where: the enemies of each kind of floor with their weights, and the bosses that may guard it. What the
 * campaign's variants add lies below. The order of the keys decides what a seed draws.
 */
import type { KindId } from "../world/floors/floor";

/** Weights by enemy key. */
type Population = Record<string, number>;

interface KindCreatures {
  enemies: Population;
  bosses: string[];
  /** Guard the floors below the last kind. */
  abyssBosses?: string[];
}

/** The little bird that copies everybody: it may wait on any deep floor. */
export const SECRET_BOSS = "mirl";

export const KIND_CREATURES: Record<KindId, KindCreatures> = {
  bosque: {
    enemies: {
      papilin: 3, ormi: 3, ansil: 3, tokit: 3, avelin: 3, zanki: 2, petipod: 1, semilo: 2, regatto: 1, skolin: 2, sporo: 1,
      telin: 1, droserel: 1, zarzamor: 1, vitralia: 2, likenar: 1, trufin: 1, cerbatin: 1, wombi: 3, gotin: 3, libelan: 1, sedalia: 3,
    },
    bosses: ["papiluna", "dardoble", "zarzarey", "avispachin", "telarinda", "potingrol"],
  },
  cueva: {
    enemies: {
      zankarra: 3, kobi: 3, trenkadiz: 2, lombi: 2, geodi: 2, molarok: 2, runek: 1, kairni: 1, embudin: 2, topik: 2,
      barrin: 1, verdi: 2, alakrin: 2, petarin: 1, yelmit: 1, nudi: 1, sapin: 1, zepin: 2, copelin: 1, ermivel: 1,
    },
    bosses: ["molondron", "lombrilord", "kadenisk", "zankadera", "fumarolo", "olmekolos"],
  },
  torre: {
    enemies: {
      miasmi: 3, retalin: 3, serenin: 2, almatrin: 2, mantomur: 2, memokor: 2, sombrolla: 1, fatalin: 1, kalavin: 1, bafli: 1,
      lemurmur: 2, tintolo: 2, lobrin: 2, arkanin: 2, orakin: 1, kalkin: 1, dudi: 2, charkumulo: 1, garrapi: 2, kometi: 1,
    },
    bosses: ["talanima", "gargoloft", "miasmago", "serenoche", "templarak"],
  },
  mansion: {
    enemies: {
      balanzi: 2, diestro: 2, spekula: 1, potingo: 2, ekolira: 1, kastanela: 1, fosforin: 2, chispin: 3, ramascua: 2, yunkelor: 1, nabolumbra: 2,
      naufrasko: 2, mambi: 2, kesin: 2, petardon: 1, mazorkin: 2, botiko: 1, risela: 2, chispavol: 2, kapoi: 1, regatto: 2, kalavin: 1,
    },
    bosses: ["chimenor", "mapakapo", "lakrimonia", "kalaverina", "libelacer", "muralisk"],
  },
  celeste: {
    enemies: {
      glyphling: 2, kalidosko: 2, vivernak: 2, cizalba: 2, buhielo: 2, avionin: 2, medusomna: 1, kanterok: 1, siroki: 2, iguanselva: 2, kamaleonte: 2, penduloro: 1,
      aratoro: 1, rinol: 1, linzarpa: 1, turbalon: 1, barrondina: 1, avestruk: 1, grilfu: 1, pangong: 1, pterin: 2, quilvolt: 1, frikalor: 1,
    },
    bosses: ["umbralux"],
    abyssBosses: ["ketzalion", "barkaleon", "girokosmo", "sirokrag", "esturionte"],
  },
};

interface VariantCreatures {
  /** On top of the kind's own weights. */
  add?: Population;
  /** In place of the kind's own. */
  bosses?: string[];
  /** One of these ends the chapter. */
  final?: string[];
}

/** By the variant's id. */
export const CHAPTER_CREATURES = {
  murmullo: {},
  esmeralda: { add: { muerdi: 2, libelan: 2, droserel: 2, cerbatin: 1 } },
  mustia: { add: { sporo: 2, sedalia: 2, miasmi: 2, retalin: 1 } },
  esporal: { add: { nudi: 2, verdi: 2, karabelin: 2 }, bosses: ["potingrol", "papiluna", "zarzarey", "zankadera"] },

  resonante: {},
  cantera: { add: { dunet: 3, tragarena: 2, bazamel: 1, korribandi: 2 } },
  escarcha: { add: { copelin: 2, pulpin: 2 } },
  fragua: { add: { sapin: 2, chispin: 2, yunkelor: 1 }, bosses: ["fumarolo", "chimenor", "molondron", "kadenisk"] },

  campanaria: {},
  calcinada: {
    add: { chispin: 2, fosforin: 2, nabolumbra: 2, chispavol: 1, ramascua: 1 },
    bosses: ["chimenor", "fumarolo", "miasmago", "talanima"],
  },
  velada: {},
  sinluna: { add: { kalavin: 2, serenin: 2, lobrin: 2 }, bosses: ["serenoche", "miasmago", "kalaverina", "lakrimonia"] },

  boveda: {},
  abisal: {},
  aurora: {},

  penumbra: {
    bosses: ["miasmago", "serenoche", "lakrimonia", "kalaverina", "mapakapo", "ketzalion", "esturionte", "sirokrag"],
    final: ["brumario"],
  },
  alba: {
    bosses: ["ketzalion", "esturionte", "girokosmo", "barkaleon", "talanima", "gargoloft"],
    final: ["ferradrak", "fiordrak"],
  },

  ultimosueno: { final: ["rubrikor_final"] },
  mediodia: { final: ["pavoreal"] },

  corazon: { final: ["vorazul"] },
} satisfies Record<string, VariantCreatures>;
