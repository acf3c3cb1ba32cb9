/** What the moves of bosses are called. */
import { extend, G } from "../../../namespace";
import type { BossKit } from "../kit";

export interface BossMoveNames {
  /** `count`: the move's first argument. Null for a move that has no name here. */
  moveName(name: string, count?: string): string | null;
}

declare module "../kit" {
  interface BossKit extends BossMoveNames {}
}

type Name = string | ((count: number | undefined) => string);

const NAMES: Record<string, Name> = {
  needles: "Agujas que estallan",
  spiral: (n = 2) => `Espiral de ${n} brazos`,
  cross: (n = 4) => `Cruz giratoria de ${n}`,
  wall: (n = 1) => (n > 1 ? "Muros con hueco" : "Muro con hueco"),
  rain: "Lluvia marcada",
  hands: "Manos desde el suelo",
  premonition: "Premonición",
  zone: "Zonas en el suelo",
  checker: "Tablero de charcos",
  chain: (n = 3) => `${n} embestidas encadenadas`,
  burrow: "Excavar",
  roll: "Rodada",
  sweep: (n = 1) => (n > 1 ? "Barrido doble" : "Barrido de media sala"),
  dive: "Picado",
  fog: "Niebla",
  sandstorm: "Tormenta de arena",
  clones: (n = 2) => `${n} clones`,
  ambush: "Emboscada",
  boomerang: "Huesos bumerán",
  wisps: "Fuegos fatuos",
  boom: "Autodestrucción",
  flame: "Bocanada de Brasas",
  columns: "Columnas de rayos",
  firering: "Anillo de fuego",
  psywave: "Onda con hueco",
  barrier: "Barrera",
  beam: "Haz",
  hyper: "Gran Destello",
  hydro: "Chorro Abisal",
  quake: "Terremoto",
  meteor: "Caída desde el cielo",
  copy: "Copia un ataque",
  cannon: "Cañón Doble",
  missiles: "Misiles Psi",
  overflow: "Desbordamiento",
  finale: "Golpe final",
  megaevo: "Megaevolución",
  tornado: "Tornado",
  curse: "Maldición",
  cage: "Jaula Eléctrica",
  flareback: "Embestida Azul",
  copy2: "Copia dos ataques",
  dragondance: "Baile de Escamas",
  hyperx: "Grandes Destellos cruzados",
  teleport: "Teletransporte",
};

export function setupBossMoveNames(): void {
  extend<BossKit, BossMoveNames>(G.BossKit, {
    moveName(name, count) {
      if (!Object.hasOwn(NAMES, name)) return null;
      const said = NAMES[name];
      return typeof said === "string" ? said : said(Number(count) || undefined);
    },
  });
}
