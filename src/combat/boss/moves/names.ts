/** What the moves of bosses are called. */
import { extend, G } from "../../../namespace";
import type { BossKit } from "../kit";
import type { MoveName } from "./moves";

export interface BossMoveNames {
  /** `count`: the move's first argument. Null for the plainest moves, which `moveText` names too. */
  moveName(name: string, count?: string): string | null;
  /** The name of any move as it stands in a boss's row: "summon:sporo:2". */
  moveText(move: string): string;
}

declare module "../kit" {
  interface BossKit extends BossMoveNames {}
}

/**
 * A fixed name, or one built from the move's arguments. The first argument comes as a number in
 * front and once more as raw text at the end, because summon has a creature's key there and not a
 * count.
 */
type Name = string | ((count?: number, second?: string, first?: string) => string);

/**
 * A key that is not among the enemies is shown as it stands.
 */
const creature = (key: string): string => (key in G.ENEMIES ? G.Sprites.name(G.ENEMIES[key].dex) : key);

/** The plainest ones. */
const PLAIN = {
  dash: "Embestida",
  spread: (shots = 3) => `Abanico de ${shots} disparos`,
  ring: (shots = 8) => `Anillo de ${shots} disparos`,
  burst: "Ráfaga",
  homing: (shots = 3) => `${shots} disparos teledirigidos`,
  gasring: (clouds = 10) => `Anillo de gas venenoso (${clouds})`,
  rockfall: (rocks = 8) => `Lluvia de ${rocks} rocas`,
  laser: "Láser",
  // For "summon:sporo:2" the count is undefined, since "sporo" is no number; the 2 comes from the
  // second argument and the creature from the raw first one.
  summon: (_, count = "2", key = "") => `Invoca ${count} ${creature(key)}`,
} satisfies Partial<Record<MoveName, Name>>;

/**
 * The type demands an entry for every MoveName, so a move added without a name here fails the type
 * check.
 */
export const MOVE_NAMES: Record<MoveName, Name> = {
  ...PLAIN,
  needles: "Agujas que estallan",
  spiral: (n = 2) => `Espiral de ${n} brazos`,
  cross: (n = 4) => `Cruz giratoria de ${n}`,
  // Only whether there is more than one wall matters here; the number itself is not shown.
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

function nameOf(name: string, first?: string, second?: string): string | null {
  // Own keys only: a text such as "toString" must not find what objects inherit.
  if (!Object.hasOwn(MOVE_NAMES, name)) return null;
  const said = MOVE_NAMES[name as MoveName]; // one of its keys
  // A missing, zero or non-numeric count becomes undefined, which lets the function's default step
  // in: "chain" gives 3 charges, "chain:2" gives 2. An empty second argument counts as missing
  // too.
  return typeof said === "string" ? said : said(Number(first) || undefined, second || undefined, first);
}

export function setupBossMoveNames(): void {
  extend<BossKit, BossMoveNames>(G.BossKit, {
    // Null has two causes: the move is one of the plainest, or its name is unknown.
    moveName: (name, count) => (Object.hasOwn(PLAIN, name) ? null : nameOf(name, count)),

    moveText(move) {
      const [name, first, second] = move.split(":");
      // An unknown move gives its bare name, without the arguments: "abc:3" becomes "abc".
      return nameOf(name, first, second) ?? name;
    },
  });
}
