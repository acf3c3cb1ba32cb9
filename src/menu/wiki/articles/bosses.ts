/** Articles about bosses: how they warn, what they carry, and what there is for beating them. */
import type { AffixKey } from "../../../combat/boss/types";
import { armoredBossName, bossWith } from "../../../game/role-names";
import { G } from "../../../namespace";
import type { Article } from "../entry";

/**
 * Typing the table as a Record over AffixKey makes the compiler ask for a text whenever the union
 * gains a key. The order of the keys here is also the order of the rows in the "afijos" article.
 * Figures such as the 15 % shield are written into the sentences and read from nowhere, so a
 * change to the affix itself has to be repeated here by hand.
 */
const AFFIXES: Record<AffixKey, string> = {
  blindado: "Un escudo extra del 15 % de su vida",
  veloz: "Se mueve una cuarta parte más rápido y ataca más seguido",
  invocador: "Llama a los suyos al cambiar de fase",
  espejo: "Devuelve uno de cada diez disparos",
  vampiro: "Se cura un poco cada vez que te hiere",
  furioso: "Empieza directamente en la segunda fase",
};

/**
 * Headings for the kinds found in G.BossKit.ARENAS. The key type is plain string, so the compiler
 * does not notice a missing kind; the lookup then falls back to the kind itself. "cueva" is shown
 * as "Cuevas", while a kind without an entry appears under its raw key.
 */
const ARENA_NAMES: Record<string, string> = {
  bosque: "Bosques",
  cueva: "Cuevas",
  torre: "Torres",
  mansion: "Mansiones",
  celeste: "Bóvedas",
  cielo: "La gran tormenta",
};

/**
 * Reads G when called and not on import, so G.BossKit, G.BOSSES and G.MEGA_BOSSES must be filled
 * in before the first call. Articles with a form are drawn as a creature by pagesOf, the others by
 * their sprite. The two forms found by lookup use optional chaining: with no matching boss the
 * form stays undefined instead of throwing.
 */
export function bossArticles(): Article[] {
  // ARENAS and PIECE are objects, so their rows follow key order; TROPHIES is a list and keeps its
  // own. A trophy with floor 30 reads "Vencido en la planta 30", and one whose floor is 0 or
  // absent counts as won in a mode of its own.
  const { AFFIX_TXT, ARENAS, PIECE, TROPHIES } = G.BossKit;
  // Object.keys is typed as string[], and the cast is what lets each key index both AFFIX_TXT, for
  // the heading, and AFFIXES, for the explanation.
  const affixes = Object.keys(AFFIXES) as AffixKey[]; // the table names them all
  return [
    {
      id: "avisos_jefes",
      name: "Los jefes avisan",
      sprite: "key-item/alarm-clock",
      desc: "Ningún jefe pega sin avisar. Antes de cada ataque grande se dibuja en el suelo dónde va a caer, y el dibujo se llena hasta el golpe. Fuera de la marca estás a salvo: siempre hay un sitio.",
      rows: [
        ["Línea", "Por ahí pasará una embestida o un rayo"],
        ["Círculo", "Ahí caerá algo"],
        ["Anillo o muro", "Busca el hueco: lo hay"],
      ],
    },
    {
      id: "arenas_jefes",
      name: "Las arenas de los jefes",
      sprite: "key-item/opera-glasses",
      desc: "La sala del jefe también juega. Cada clase de planta tiene su propio peligro, y conviene mirar a los lados tanto como al frente.",
      rows: Object.entries(ARENAS).map(([kind, text]) => [ARENA_NAMES[kind] ?? kind, text]),
    },
    {
      id: "afijos",
      name: "Afijos",
      sprite: "key-item/carved-mask",
      desc: "Un jefe puede traer un don que no es suyo. Lo verás junto a su barra de vida. Aparecen muy abajo, o antes si juegas demasiado bien.",
      rows: affixes.map((affix) => [AFFIX_TXT[affix], AFFIXES[affix]]),
    },
    {
      id: "armadura_acorazado",
      name: `La armadura de ${armoredBossName()}`,
      form: bossWith("armored")?.dex,
      desc: "Cinco piezas, y cada una se rompe si le aciertas donde toca. Decide qué ataque te molesta más y empieza por ahí.",
      rows: Object.values(PIECE).map(({ name, loss }) => [name, loss]),
    },
    {
      id: "mega_jefes",
      name: "Cómo pelea un mega jefe",
      form: G.BOSSES[G.MEGA_BOSSES[0]]?.dex,
      desc: "Tres fases en una sola pelea. Guarda algo para el final: lo que viene después del 35 % es lo que cuenta.",
      rows: [
        ["Hasta el 70 % de vida", "Pelea con su forma de siempre"],
        ["Al 70 %", "Megaevoluciona y estrena su ataque propio"],
        ["Al 35 %", "Fase final: todo lo que sabe, más deprisa"],
        ["Recompensa", "Dos tandas de objetos y Tickets Mega"],
      ],
    },
    {
      id: "jefes_adaptativos",
      name: "Los jefes te miden",
      sprite: "key-item/honest-mirror",
      desc: "El juego mira cuánto daño haces de verdad y cuánto te golpean, y los jefes se ajustan: más vida y más ritmo si vas sobrado, menos si lo estás pasando mal. Los enemigos de las salas no cambian.",
      rows: [
        ["Tu nivel", "De 1 a 10: lo ves al presentarse el jefe"],
        ["Desde el nivel 8", "Los golpes del jefe quitan medio corazón más"],
        ["Desde el nivel 9", "Trae un afijo"],
      ],
    },
    {
      id: "trofeos_hitos",
      name: "Trofeos",
      sprite: "key-item/crown-pass",
      desc: "Las grandes victorias dejan un trofeo en tu perfil, para siempre y para que lo vean los demás.",
      rows: TROPHIES.map(({ name, floor }) => [name, floor ? `Vencido en la planta ${floor}` : "En su propio modo"]),
    },
  ];
}
