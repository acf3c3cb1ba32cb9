/** Articles about how a run goes: its road, what lies on it, and what is left when it ends. */
import {
  armoredBossName,
  DEAL_ROOM,
  dealBossName,
  finalBossName,
  finalNames,
  finalsOf,
  HOLY_ROOM,
  LEAGUE,
  lastPlace,
  MOUNTAIN,
} from "../../../game/role-names";
import { G } from "../../../namespace";
import { PEOPLE } from "../../../world/people";
import { type Article, percent } from "../entry";

/** The number of the first floor that is so hard. */
function floorFrom(difficulty: number): number {
  // Counts floors from zero, as chapterEff expects them, so the search begins at the first floor
  // of a run.
  let index = 0;
  // Walks down floor by floor and stops at the first one whose value reaches the target, equality
  // included. There is no upper bound: the loop ends only because chapterEff gets to the requested
  // difficulty sooner or later, so a curve that levels off below 20 would hang the building of the
  // "dificultad" article.
  while (G.chapterEff(index) < difficulty) index++;
  // Players count floors from 1. If chapterEff first reaches 10 at index 9, the article says
  // "Desde la planta 10".
  return index + 1;
}

/**
 * One row for each chapter that has an alternative side; the others return an empty array and
 * vanish. The double brackets matter, because flatMap removes one level: [["Capítulo 2", name]]
 * leaves a whole row, whereas a single pair would be split into two loose strings.
 */
const alternatives = (): Article["rows"] =>
  G.CHAPTERS.flatMap(({ no, alt }) => (alt ? [[`Capítulo ${no}`, alt.name]] : []));

/** Sanctuaries of every rule have none of their own. */
const zoneText = ({ blurb, rule }: (typeof G.ZONES)[number]): string =>
  rule === "mezcla" ? blurb : `${blurb}. ${G.ZoneRules.RULES[rule].hint}`;

/**
 * The keys do double duty: they limit what propRow accepts and they index G.PROP_KINDS, so each
 * must exist there under the same spelling. Adding a prop here does not add a row by itself, since
 * the "botin_rompibles" article calls propRow once for each kind, in the order it wants them
 * shown.
 */
const PROPS = { crate: "Caja", barrel: "Barril", bush: "Arbusto", vase: "Jarrón" } as const;

/**
 * Builds one row of the breakables table, the prop's label and then its four chances. The declared
 * tuple keeps the pair from widening to string[], which would lose the fixed length of two.
 */
function propRow(kind: keyof typeof PROPS): [string, string] {
  // The four chances are shares of 1, not percentages, and come straight from the drop table, so
  // the article changes along with it.
  const { coin, heart, key, bomb } = G.PROP_KINDS[kind];
  // percent rounds to one decimal and drops a trailing zero: 0.125 becomes "12,5 %" and 0.2
  // becomes "20 %". A chance of 0 is still listed, as "0 %", so the rows of all props keep the
  // same four columns.
  const chances = `Mirlcoin ${percent(coin)} · corazón ${percent(heart)} · llave ${percent(key)} · Sparkorb ${percent(bomb)}`;
  return [PROPS[kind], chances];
}

/**
 * A function and not a constant, because G and the role names are read while the list is built.
 * The list is a single expression, so a direct read such as G.BOSSES.rubrikor.dex throws if the
 * entry is gone and takes all the pages of mechanicsPages with it; the "carbon" lookup tolerates a
 * missing item. The Spanish sentences reappear as the first column of WIKI_ARTICLE_TEXTS, with {0}
 * and {1} for the inserted values in order of appearance, so rewording one here means rewording it
 * there. An article may leave out its rows, as "pico" does: pagesOf supplies an empty list.
 */
export const runArticles = (): Article[] => [
  {
    id: "capitulos",
    name: "Capítulos",
    sprite: "key-item/folding-map",
    desc: "El modo Clásico se baja por capítulos. Cada uno tiene sus lugares, su gente y alguien al fondo que no piensa dejarte pasar. Qué lugar te toca cambia en cada partida.",
    rows: [
      ["Capítulo 1", "3 plantas para calentar"],
      ["Capítulo 2", "3 plantas. Al fondo, un mega jefe"],
      ["Capítulo 3", `3 plantas. Al fondo, ${finalBossName()}`],
      ["Capítulo 4", `3 plantas sin tiendas ni tesoros. Al fondo, ${armoredBossName()}: ganarle es la victoria`],
      ["Capítulo 5", `2 plantas. Se abre con ${G.CAP5_WINS} victorias`],
      ["Capítulo 6", "1 planta. Se abre al vencer a un jefe final del capítulo 5"],
      ["El Vacío", "1 planta enorme. Se abre al vencer a los dos jefes finales del capítulo 6"],
    ],
  },
  {
    id: "maldiciones",
    name: "Maldiciones",
    form: G.ENEMIES.glyphling.dex,
    desc: "Más o menos una de cada cinco plantas está maldita, y te lo dice al llegar. La primera planta y todo lo que hay más allá del capítulo 4 se libran: allí ya tienes bastante.",
    rows: Object.values(G.CURSES).map(({ name, desc }) => [name, desc]),
  },
  {
    id: "ruta_alternativa",
    name: "Ruta alternativa",
    sprite: "key-item/cave-lamp",
    desc: "En las dos primeras plantas de los capítulos 1 a 3, al caer el jefe, fíjate bien en el suelo: hay una trampilla agrietada. Un Sparkorb la abre. Lleva a la cara oculta del capítulo, más dura y con reglas propias; si bajas a solas, su jefe da un objeto más.",
    rows: alternatives(),
  },
  {
    id: "dificultad",
    name: "Dificultad",
    sprite: "key-item/hand-dynamo",
    desc: "Con cada planta los enemigos aguantan más. Cada cierto trecho llegan en grupos mayores y corren más. Y a partir de cierto punto también pegan más fuerte: conviene no discutirlo a cuerpo descubierto.",
    rows: [
      [`Desde la planta ${floorFrom(10)}`, "Medio corazón más en cada golpe"],
      [`Desde la planta ${floorFrom(20)}`, "Un corazón más en cada golpe"],
      ["Capítulos 4 y siguientes", "Ningún golpe quita menos de un corazón"],
      ["En cooperativo", "Enemigos y jefes aguantan más por cada jugador"],
    ],
  },
  {
    id: "terminar_partida",
    name: "Terminar la partida",
    sprite: "key-item/journal",
    desc: "Guardar y salir deja la partida esperando, también en tus otros dispositivos. Terminar partida, en la pausa, la cierra y cobra lo ganado. Las misiones y las recompensas se suman entonces, no antes.",
    rows: [
      ["Guardar y salir", "Sigues otro día donde estabas"],
      ["Terminar partida", "Cobras fichas, Tickets y misiones"],
      ["Si caes", "Se cobra igual: nada se pierde"],
    ],
  },
  {
    id: "modo_infinito",
    name: "Modo infinito",
    form: "0181m",
    desc: `Quien vence a ${finalNames(finalsOf(7))[0]} puede quedarse con la victoria o seguir bajando por el ${lastPlace()}. No tiene fondo: se acaba cuando te acabas tú, y la victoria ya no te la quita nadie.`,
    rows: [
      ["Cada 10 plantas", "Un guardián, y un nivel más de dificultad"],
      ["Cada nivel", "Jefes con un afijo más y enemigos más rápidos"],
      ["Cada dos niveles", "Medio corazón más de daño"],
      ["Premio", "Cada mega jefe da más Tickets Mega que el anterior"],
    ],
  },
  {
    id: "zonas_infinito",
    name: "Zonas del infinito",
    form: "0362m",
    desc: "El modo infinito se reparte en ocho zonas de 10 plantas, cada una con su gente y su regla. Su guardián deja tres piezas de la zona: te llevas una. Después vuelven a empezar, más duras.",
    rows: G.ZONES.map((zone) => [zone.name, zoneText(zone)]),
  },
  {
    id: "sala_celestial",
    name: `Cómo llegar a la sala ${HOLY_ROOM}`,
    form: PEOPLE.wishKeeper,
    desc: "La grieta que se abre tras un jefe puede ser violeta o dorada. La dorada es para las manos limpias: basta un pacto de cualquiera del grupo para que no vuelva a abrirse en toda la partida.",
    rows: [
      ["Sin haber visto una sala de pactos", "Una de cada cuatro grietas es dorada"],
      ["Tras verla y marcharte sin firmar", "Una de cada dos"],
      ["Tras un pacto", "Ninguna"],
    ],
  },
  {
    id: "pactos",
    name: "Pactos",
    sprite: "key-item/puzzling-note",
    desc: `En la sala ${DEAL_ROOM} se paga con vida, así que lo mejor es llegar con vida de sobra. La grieta se fija en cómo peleas: cuanto menos te toquen, más probable es que se abra.`,
    rows: [
      ["Siempre", "5 %"],
      ["Sin golpes del jefe", "+35 %"],
      ["Sin golpes en toda la planta", "+99 %"],
      ["Con un objeto oscuro encima", "+20 %"],
      ["Justo después de otra grieta", "Cuatro veces menos probable"],
      ["Primera planta, y del capítulo 5 en adelante", "Nunca"],
    ],
  },
  {
    id: "furia_rubrikor",
    name: `La furia de ${dealBossName()}`,
    form: G.BOSSES.rubrikor.dex,
    desc: `Una de cada diez visitas a la sala ${DEAL_ROOM} no es una visita: es una trampa. ${dealBossName()} cierra el libro de cuentas y ataca. Pasa como mucho una vez por partida.`,
    rows: [
      ["Si lo vences", `Huye y deja caer ${G.itemById("carbon")?.name ?? ""}`],
      ["Si ya lo llevas", "Deja un objeto de jefe"],
    ],
  },
  {
    id: "efectos_suelo",
    name: "Lo que hay en el suelo",
    sprite: "key-item/watering-can",
    desc: "Los disparos de cada tipo dejan su marca donde caen: llamas, escarcha, telarañas... Esas son de adorno. Otras hieren o frenan: las ponen los jefes, algunas plantas y algún enemigo al morir.",
    rows: [
      ["Gas, ácido, fuego y lava", "Hieren mientras los pisas"],
      ["Telarañas, matas y arena", "Te frenan"],
      ["Polvo de sueño", "Es lo que más frena"],
      ["Marcas de adorno", "Se quitan en Opciones"],
    ],
  },
  {
    id: "botin_rompibles",
    name: "Qué sueltan los rompibles",
    sprite: "key-item/coin-purse",
    desc: "Romper cosas es gratis y a veces sale a cuenta. Cada sala da como mucho dos Mirlcoins así. Con un Sparkorb hay una oportunidad más cuando no sale nada.",
    rows: [propRow("crate"), propRow("barrel"), propRow("bush"), propRow("vase")],
  },
  {
    id: "recompensas",
    name: "Recompensas",
    sprite: "ball/mirl",
    desc: "Cada partida que acaba, bien o mal, paga a tu cuenta. Cuanto más hondo llegues, más.",
    rows: [
      ["Fichas", "30 por jugar, 15 por planta y 3 por cada 10 bajas"],
      ["Victoria", "300 fichas más"],
      ["Mega jefes", "2 Tickets Mega los primeros; después, más"],
      [armoredBossName(), "5 Tickets Mega y el banner MEGA"],
    ],
  },
  {
    id: "cooperativo",
    name: "Cooperativo",
    sprite: "key-item/crossfire-sparkorb",
    desc: "Hasta cuatro jugadores en la misma mazmorra. Los Mirlcoins, los Sparkorbs y las llaves llegan a todos, y los objetos de los jefes se eligen por turnos.",
    rows: [
      ["Si caes", "Vuelves en la planta siguiente con un corazón"],
      ["Botín de los jefes", "Un objeto para cada uno, 15 segundos por turno"],
      ["Para invitar", "Con el código de la sala o desde Amigos"],
    ],
  },
  {
    id: "liga",
    name: LEAGUE.name,
    form: "0149",
    desc: `Ocho gimnasios, cada uno de un tipo, con ${G.LIGA.WAVES} oleadas y un líder. Después, el ${LEAGUE.elite} y el campeón, ${LEAGUE.champion}. Aquí no hay mapa que explorar: solo la siguiente pelea.`,
    rows: G.LIGA.GYMS.map(({ city, t }) => [city, G.HUD.elemName(t)]),
  },
  {
    id: "pico",
    name: MOUNTAIN.name,
    form: G.BOSSES.mp_lirondel.dex,
    desc: `Tres tramos de nieve, viento y hielo que resbala. En la cima espera ${MOUNTAIN.trainer} con seis Mirlkin: retira al que tu tipo gana y cura a uno, una sola vez. Es lo más alto que se puede llegar.`,
  },
];
