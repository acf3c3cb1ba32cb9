/** The pages about the kinds of rooms, and about what lies and stands in them. */
import { BOMB_FORM } from "../../combat/things/bomb-form";
import type { FormKey } from "../../data/creature";
import { bossWith } from "../../game/role-names";
import { G } from "../../namespace";
import { PEOPLE } from "../../world/people";
import type { Chip, MovingPicture, WikiEntry } from "./entry";
import { creature, thing } from "./pictures";
import { painted, roomThing } from "./room-things";

/**
 * What rooms and worldThings list, before pageOf turns it into a page: where becomes the single
 * row, and draw or else dex becomes the picture.
 */
interface Place {
  /**
   * Also matched elsewhere by its exact text: CHOSEN in news.ts marks pages by it, and for world
   * things it goes to G.propIcon and to the two sets of sortOf. Renaming an id here means renaming
   * it there, or the page loses its mark or its tag without an error.
   */
  id: string;
  name: string;
  col: string;
  desc: string;
  where: string;
  dex?: FormKey;
  /** Without one, its creature. */
  draw?: MovingPicture;
}

const LILAC = "#c8b0ff";

/**
 * A function, so that the bosses are asked for when pages are built and not on import.
 */
const dealer = (): FormKey => bossWith("devil")?.dex ?? "";

/**
 * The arrow puts off reading the class from G until roomThing calls it. This picture serves two
 * pages: the secret room and the fainted Coinpaw itself.
 */
const faintedCat = roomThing(() => new G.FaintedCoinpaw(0, 0), 64, 0.1);
/**
 * The third argument alone tells the two rifts apart: "devil" for the violet one and "angel" for
 * the golden one, the same words that serve as ids of the rooms their pages say they lead to.
 */
const violetRift = roomThing(() => new G.Rift(0, 0, "devil"), 70);
const goldenRift = roomThing(() => new G.Rift(0, 0, "angel"), 70);
const bloodMachine = roomThing(() => new G.BloodMachine(0, 0), 90, 0.12);
const slotMachine = roomThing(() => new G.SlotMachine(0, 0), 90, 0.12);

/**
 * The drawing is made around 0, 0; the place and size on the screen come with each call of the
 * picture that painted returns.
 */
const pedestal = painted(56, (ctx, frame) => G.FX.drawPedestal(ctx, 0, 0, frame, "#ffd23c", true), 0.18);
const prize = thing("key-item/wishing-stone");

/**
 * The pedestal goes first so that the prize lies over it. At size 50 the prize is 30 in size and
 * 12 above the middle.
 */
const treasure: MovingPicture = (ctx, x, y, size, frame) => {
  pedestal(ctx, x, y, size, frame);
  prize(ctx, x, y - 0.24 * size, 0.6 * size, frame);
};

/**
 * The last argument swings between −0.3 and 0.3, once in about 188 frames.
 */
const emblem: MovingPicture = (ctx, x, y, size, frame) =>
  G.HUD.mirlorb(ctx, x, y, 0.3 * size, 0.3 * Math.sin(frame / 30));

/**
 * One maker for three pages: the half heart has the red of the full one and differs in state,
 * while the soul heart differs from the full one only in colour.
 */
const heart =
  (colour: string, state: "full" | "half" = "full"): MovingPicture =>
  (ctx, x, y, size) =>
    G.HUD.heart(ctx, x, y, 0.3 * size, colour, state);

const chest = (golden: boolean): MovingPicture => painted(44, (ctx, frame) => G.FX.drawChest(ctx, 0, 0, frame, golden));

/**
 * where is taken out so that it does not reach the page as a field; id, name, col and desc pass
 * through unchanged. dex is put back even when draw wins: the secret room shows the fainted
 * Coinpaw but keeps the shopkeeper as its creature.
 */
function pageOf({ where, draw, dex, ...place }: Place, tag: Chip): WikiEntry {
  const own = draw ?? creature(dex ?? "");
  return { ...place, dex, tags: [tag], rows: [["Dónde", where]], draw: own };
}

/**
 * Built anew at each call, so G.ENEMIES and the bosses are read then and not on import. roomPages
 * keeps this order, while itemPages sorts by name. The figures in the texts, such as one ambush in
 * five rooms, are plain words, so a changed rule needs its text changed by hand.
 */
const rooms = (): Place[] => [
  {
    id: "normal",
    name: "Sala de combate",
    col: "#9a9aa8",
    dex: G.ENEMIES.wombi.dex,
    desc: "Aquí viven los Mirlkin salvajes de la planta, y no esperaban visita. Cuando no queda ninguno en pie se abren las puertas y, a veces, aparece un premio. Desde el final del capítulo 5, una de cada cinco esconde una emboscada: llega otra oleada a puerta cerrada y, al vencerla, cobras el doble de Mirlcoins.",
    where: "En todas las plantas",
  },
  {
    id: "start",
    name: "Sala inicial",
    col: "#c8c8d4",
    draw: emblem,
    desc: "Donde empieza cada planta. Nadie te atacará aquí: respira, mira el mapa y elige puerta.",
    where: "Una por planta",
  },
  {
    id: "treasure",
    name: "Sala del tesoro",
    col: "#ffd23c",
    desc: "Un pedestal y un objeto gratis; en cooperativo, uno para cada jugador. Más abajo, si vas a solas, eliges entre dos. La puerta pide una llave, y casi siempre la vale.",
    where: "Capítulos 1 a 3, tras una puerta cerrada",
    draw: treasure,
  },
  {
    id: "shop",
    name: "Tienda",
    col: "#7fe07f",
    dex: PEOPLE.shopkeeper,
    desc: "Seis huecos con lo que haya traído hoy el tendero: objetos, activos, corazones, Sparkorbs, llaves y cofres, todo por Mirlcoins. La primera tienda de cada partida invita la casa.",
    where: "Capítulos 1 a 3, tras una puerta cerrada",
  },
  {
    id: "heal",
    name: "Sala de curación",
    col: "#ff90c0",
    dex: PEOPLE.nurse,
    desc: "Alguien amable deja dos corazones para quien los necesite y, la mitad de las veces, también uno de alma. No pregunta nada.",
    where: "En algunas plantas",
  },
  {
    id: "secret",
    name: "Sala secreta",
    col: "#b080ff",
    dex: PEOPLE.shopkeeper,
    draw: faintedCat,
    desc: "Detrás de una pared que suena a hueco. Puede haber un mercader con tesoros raros, un altar con una reliquia, un almacén de cofres, Coinpaws debilitados, tragaperras o botín que nadie reclamó.",
    where: "Pegada a varias salas: vuela la pared con un Sparkorb",
  },
  {
    id: "boss",
    name: "Sala del jefe",
    col: "#ff5a5a",
    dex: bossWith("final")?.dex,
    desc: "El dueño de la planta. Véncelo y te llevarás un objeto de jefe, se abrirá la trampilla que baja y, con suerte, también una grieta.",
    where: "Al final de cada planta",
  },
  {
    id: "angel",
    name: "Sala Celestial",
    col: "#ffd23c",
    dex: PEOPLE.wishKeeper,
    desc: "La guardiana concede objetos sagrados sin pedir nada a cambio y, a veces, un corazón de alma. Ocupa el lugar de la sala Veduzidizo, pero solo para quien no ha firmado ningún pacto.",
    where: "Tras una grieta dorada, al vencer a un jefe",
  },
  {
    id: "devil",
    name: "Sala Veduzidizo",
    col: "#d01848",
    dex: dealer(),
    desc: "Objetos muy fuertes que se pagan con contenedores de corazón o con tres corazones de alma. El tratante siempre sonríe. A veces porque es una trampa.",
    where: "Tras una grieta violeta, al vencer a un jefe",
  },
];

/**
 * A function because G.Sprites.name and dealer are called while the list is built. crate, barrel,
 * bush and vase have neither draw nor dex: their picture is left to G.propIcon in worldPages, so a
 * new entry whose id has no icon there needs one of the two.
 */
const worldThings = (): Place[] => [
  {
    id: "crate",
    name: "Caja",
    col: LILAC,
    desc: "Aguanta dos golpes flojos o uno fuerte. Guarda Mirlcoins más que otra cosa.",
    where: "En las salas de combate",
  },
  {
    id: "barrel",
    name: "Barril",
    col: LILAC,
    desc: "Dos golpes, como la caja. De todos los rompibles es el que más Sparkorbs esconde.",
    where: "En las salas de combate",
  },
  {
    id: "bush",
    name: "Arbusto",
    col: LILAC,
    desc: "Cae de un golpe. Entre sus hojas hay más corazones que en ningún otro sitio.",
    where: "Sobre todo en los bosques",
  },
  {
    id: "vase",
    name: "Jarrón",
    col: LILAC,
    desc: "Un golpe y añicos. El que más Mirlcoins y llaves suelta. Nadie te lo va a cobrar.",
    where: "Sobre todo en torres y mansiones",
  },
  {
    id: "blood",
    name: "Máquina de donación",
    col: "#d0203a",
    draw: bloodMachine,
    desc: "Acércate y te cambia medio corazón, más abajo uno entero, por unos Mirlcoins. Si donas mucho puede reventar, y entonces a veces deja algo dentro. Nunca se lleva tu última vida.",
    where: "En salas de combate y salas secretas",
  },
  {
    id: "slot",
    name: "Tragaperras",
    col: "#c8283a",
    draw: slotMachine,
    desc: "Un Mirlcoin por tirada y, casi siempre, nada. También da monedas, corazones, Sparkorbs y llaves; una vez de cada cien, un objeto. La suerte ayuda un poco.",
    where: "En las salas secretas",
  },
  {
    id: "fainted",
    name: "Coinpaw debilitado",
    col: "#e8dcc0",
    dex: PEOPLE.shopkeeper,
    draw: faintedCat,
    desc: "Se desmayó con los bolsillos llenos. Solo un Sparkorb lo espabila: salta, sale corriendo y se le caen de dos a cuatro monedas y, a veces, una llave.",
    where: "En las salas secretas",
  },
  {
    id: "trapdoor",
    name: "Trampilla",
    col: "#8a8aa8",
    desc: "Baja a la planta siguiente. No hay vuelta atrás: lo que dejes arriba, arriba se queda.",
    where: "En la sala del jefe, al vencerlo",
    draw: painted(116, (ctx, frame) => G.FX.drawTrapdoor(ctx, 0, 0, frame, "ready", 1)),
  },
  {
    id: "rift",
    name: "Grieta violeta",
    col: "#d01848",
    draw: violetRift,
    desc: "Lleva a la sala Veduzidizo. Quien vence al jefe sin recibir golpes la ve mucho más a menudo.",
    where: "En la sala del jefe, al vencerlo",
  },
  {
    id: "deseyra",
    name: G.Sprites.name(PEOPLE.wishKeeper),
    col: LILAC,
    dex: PEOPLE.wishKeeper,
    desc: "Guarda la sala Celestial y cumple deseos. Solo recibe a quien no debe nada a nadie.",
    where: "En la sala Celestial",
  },
  {
    id: "grieta_dorada",
    name: "Grieta dorada",
    col: LILAC,
    draw: goldenRift,
    desc: "Lleva a la sala Celestial. Nunca se abre para quien ya ha hecho un pacto en esa partida.",
    where: "En la sala del jefe, al vencerlo",
  },
  {
    id: "regatto",
    name: G.Sprites.name(PEOPLE.shopkeeper),
    col: LILAC,
    dex: PEOPLE.shopkeeper,
    desc: "Atiende las tiendas y, cuando nadie mira, vende rarezas tras una pared. Regatea, pero solo a su favor.",
    where: "En las tiendas y algunas salas secretas",
  },
  {
    id: "rubrikor",
    name: G.Sprites.name(dealer()),
    col: "#8e6cff",
    dex: dealer(),
    desc: "Tiene un contrato para cada debilidad. Paga con vida y te dará algo que no encontrarás en ninguna tienda.",
    where: "En la sala Veduzidizo",
  },
  {
    id: "heart",
    name: "Corazón",
    col: "#ff4d6d",
    draw: heart("#ff4d6d"),
    desc: "Cura un corazón. Si estás a tope de vida se queda en el suelo, por si vuelves.",
    where: "Al limpiar salas, en rompibles y en tiendas",
  },
  {
    id: "halfheart",
    name: "Medio corazón",
    col: "#ff90a8",
    draw: heart("#ff4d6d", "half"),
    desc: "Cura medio corazón. Más de una partida se ha salvado por uno de estos.",
    where: "Al limpiar salas y en rompibles",
  },
  {
    id: "soul",
    name: "Corazón de alma",
    col: "#6ab0ff",
    draw: heart("#6ab0ff"),
    desc: "Vida extra que se gasta antes que la roja y no se cura. Caben seis. Tres de ellos también pagan un pacto.",
    where: "En tiendas, salas de curación y, rara vez, al limpiar salas",
  },
  {
    id: "coin",
    name: "Mirlcoin",
    col: "#ffd23c",
    desc: "La moneda de aquí abajo. Tu monedero crece según bajas, y lo que no gastes se queda en la partida.",
    where: "En todas partes, si buscas bien",
    // The size goes unused: drawCoin gets only the place and the frame.
    draw: (ctx, x, y, _size, frame) => G.FX.drawCoin(ctx, x, y, frame, false),
  },
  {
    id: "bomb",
    name: "Sparkorb (bomba)",
    col: "#ff5050",
    dex: BOMB_FORM,
    desc: "Rompe rocas, abre paredes huecas y trampillas agrietadas, y duele a todo el mundo, también a ti. Puedes empujarlo con tus disparos.",
    where: "Al limpiar salas, en barriles y en tiendas",
  },
  {
    id: "key",
    name: "Llave",
    col: "#d8c060",
    desc: "Abre una sala del tesoro, una tienda o un cofre dorado. Siempre falta una.",
    where: "Al limpiar salas, en jarrones y en tiendas",
    draw: painted(40, (ctx, frame) => G.FX.drawKey(ctx, 0, 0, frame)),
  },
  {
    id: "chest",
    name: "Cofre",
    col: "#b07a44",
    draw: chest(false),
    desc: "Se abre solo: unas monedas, corazones, Sparkorbs o llaves. Uno de cada ocho guarda un objeto.",
    where: "Al limpiar salas, en tiendas y salas secretas",
  },
  {
    id: "goldchest",
    name: "Cofre dorado",
    col: "#ffd23c",
    draw: chest(true),
    desc: "Pide una llave y siempre da un objeto del tesoro.",
    where: "En las salas secretas",
  },
];

/**
 * Both sets hold ids of worldThings. An id in neither, such as trapdoor or slot, is tagged
 * "MUNDO", so a new breakable or pick-up has to be added here as well.
 */
const BREAKABLE = new Set(["crate", "barrel", "bush", "vase"]);
const COLLECTED = new Set(["heart", "halfheart", "soul", "coin", "bomb", "key", "chest", "goldchest"]);

function sortOf(id: string): string {
  if (BREAKABLE.has(id)) return "OBJETO ROMPIBLE";
  return COLLECTED.has(id) ? "RECOGIBLE" : "MUNDO";
}

/** French has one word for these rooms and another for those of shared runs. */
export const roomPages = (): WikiEntry[] =>
  rooms().map((room) => pageOf(room, [G.I18n.tc("SALA", "SALA·mazmorra"), room.col]));

export const worldPages = (): WikiEntry[] =>
  worldThings().map((place) => {
    // Chosen once for the page, from the place as it was given: the copy made below has its draw
    // replaced by the wrapper, which needs this one to fall back on.
    const own = place.draw ?? creature(place.dex ?? "");
    const draw: MovingPicture = (ctx, x, y, size, frame) => {
      // G.propIcon is tried first in each draw, and a falsy answer hands the picture over to own.
      // Where it answers otherwise, the place's own draw or dex does not show in the picture.
      if (!G.propIcon(ctx, place.id, x, y, size)) own(ctx, x, y, size, frame);
    };
    // Since draw is set here for each place, pageOf does not reach its own fallback to the
    // creature. The tag is lilac whatever the page's colour, while roomPages colours it like the
    // room.
    return pageOf({ ...place, draw }, [sortOf(place.id), LILAC]);
  });
