/**
 * The mega bosses: one for each mega form there is. Its element gives it a way to fight, its creature (or else its
 * element) an attack of its own. It enters as the creature that it was, and grows before everybody's eyes.
 */
import { G } from "../namespace";
import { HITOS } from "./boss-balance";
import type { BossDef } from "./boss-def";
import type { ElementKey, FormKey } from "./creature";
import { FLYING_ELEMENTS } from "./creatures";
import { megaName } from "./mega-characters";

/**
 * Whatever stands beside `moves` and `phase2` is copied onto the boss as it is, so a field added
 * here ends up in its `BossDef`. The order of the lists counts: the first two phases take three
 * moves from the front.
 */
interface Style {
  moves: string[];
  phase2: string[];
  shotSpeed: number;
  dashSpeed?: number;
}

/**
 * After its own attack, phase 2 brings "dash", "burst" and "ring:14"; "spread:7" and the closing
 * "dash" wait for phase 3, which takes the whole list.
 */
const BLITZ: Style = {
  moves: ["dash", "spread:5", "burst", "dash"],
  phase2: ["dash", "burst", "ring:14", "spread:7", "dash"],
  shotSpeed: 5.5, dashSpeed: 11,
};
/**
 * No `dashSpeed`, and none in the list dashes; the boss then simply lacks that field.
 */
const CASTER: Style = {
  moves: ["teleport", "homing:4", "ring:12", "spread:5"],
  phase2: ["teleport", "laser", "ring:16", "homing:6", "burst"],
  shotSpeed: 5,
};
/**
 * Only "burst" is held back for phase 3, as the other three already fill phase 2.
 */
const TANK: Style = {
  moves: ["dash", "rockfall:8", "spread:5", "ring:10"],
  phase2: ["dash", "rockfall:12", "ring:14", "burst"],
  shotSpeed: 4.5, dashSpeed: 10,
};

/**
 * Many elements point to the same object, so a list changed in place would change for all of them;
 * `megaBossOf` copies the moves instead.
 */
const STYLES: Record<ElementKey, Style> = {
  fire: BLITZ, fighting: BLITZ, dark: BLITZ, normal: BLITZ, electric: BLITZ, bug: BLITZ, dragon: BLITZ,
  psychic: CASTER, ghost: CASTER, ice: CASTER, poison: CASTER, grass: CASTER, water: CASTER, flying: CASTER, fairy: CASTER,
  rock: TANK, ground: TANK, steel: TANK,
};

/** The words under its name, what its own attack is called, and the moves that it is made of. */
type Kit = [title: string, sig: string, moves: string];

/**
 * Used for a creature without an entry in `BY_CREATURE`. The moves are split at single spaces, so
 * a doubled space would yield an empty move.
 */
const BY_ELEMENT: Record<ElementKey, Kit> = {
  fire: ["Llama desatada", "Lengua de Fuego", "chain:3:f flame:2"],
  water: ["Marea furiosa", "Golpe de Mar", "hydro cross:4:w"],
  electric: ["Tormenta viva", "Cielo Roto", "columns:6 cross:8"],
  grass: ["Selva despierta", "Primavera Salvaje", "spiral:3 zone:spore:4"],
  ice: ["Invierno eterno", "Ventisca sin Fin", "rain:8:ice psywave:3"],
  fighting: ["Puño imparable", "Último Asalto", "chain:4 quake:2"],
  poison: ["Veneno ancestral", "Tablero Tóxico", "checker:acid zone:acid:5"],
  ground: ["Señor del subsuelo", "Suelo Traidor", "quake:4 burrow:2"],
  flying: ["Dueño del cielo", "Picado Gemelo", "dive:2 spiral:2"],
  psychic: ["Mente suprema", "Idea Fija", "psywave:4 barrier"],
  bug: ["Enjambre mega", "Enjambre Afilado", "needles:9 chain:3:b"],
  rock: ["Coloso de piedra", "Muralla Viviente", "wall:2:rock meteor:2"],
  ghost: ["Pesadilla mega", "Manos sin Dueño", "clones:3 hands:6"],
  dragon: ["Furia dracónica", "Aliento Ancestral", "chain:4:sf hyper"],
  dark: ["Sombra mega", "Noche Cerrada", "fog:night:300 chain:3:x"],
  normal: ["Fuerza mega", "A Todo Rodar", "roll:5 chain:3"],
  steel: ["Coloso de acero", "Peso Muerto", "sweep:2 meteor:2"],
  fairy: ["Luz mega", "Vals de Luces", "psywave:3 spiral:3"],
};

/**
 * Keyed by the four digits alone, as text to keep the leading zeros; two mega forms of one
 * creature share an entry. An entry replaces the element's kit whole, title and name included,
 * while the style still comes from the element.
 */
export const BY_CREATURE: Record<string, Kit> = {
  "0003": ["Primavera desbordada", "Carillón de Polen", "zone:spore:5 spiral:3"],
  "0006": ["Fuego que siempre vuelve", "Vuelo de Ida y Vuelta", "flareback flame:2"],
  "0009": ["El río hecho muralla", "Doble Crecida", "hydro cross:6:w"],
  "0015": ["Cuenta los aguijones otra vez", "Alfiletero", "needles:9 chain:3:x"],
  "0065": ["Ocho brazos, mil futuros", "Ya Lo Sabía", "premonition:8 psywave:3"],
  "0080": ["Santuario en marcha", "Procesión de Piedra", "wall:2:rock barrier"],
  "0094": ["El truco que no acaba", "Maldición de Salón", "curse hands:6"],
  "0115": ["Nadie toca al pequeño", "Instinto de Madre", "chain:3:g hydro"],
  "0127": ["Empuja el sol cada mañana", "Sol a Cuestas", "roll:6 meteor:1"],
  "0130": ["Toda una flota en un casco", "Todo a Babor", "tornado hydro cross:6:w"],
  "0142": ["La catedral se defiende", "Vuelo Rasante", "dive:2:r rockfall:10"],
  "0150": ["El eclipse en persona", "Corona de Eclipse", "psywave:4 premonition:6 spiral:3 barrier"],
  "0181": ["Alumbra a quien no vuelve", "Haz del Faro", "sweep:2 beam"],
  "0208": ["Nadie guarda la llave", "Doble Vuelta de Llave", "chain:4:g sweep:2"],
  "0212": ["Corta antes de que mires", "Estocada sin Eco", "chain:4:x clones:2"],
  "0229": ["Aúlla y arde la noche", "Aullido de Brasa", "fog:night:300 firering"],
  "0248": ["El desierto puesto en pie", "Tormenta de Colmillos", "dragondance sandstorm quake:3"],
  "0257": ["Campeón de todas las justas", "Salto de Caballo", "meteor:1 chain:4"],
  "0282": ["Caja de música sin tapa", "Último Vals", "spiral:4 barrier"],
  "0302": ["Si brilla, ya es suyo", "Botín de Urraca", "chain:3:g hands:6"],
  "0303": ["Casca lo que le echen", "Mandíbula de Roble", "quake:3 boomerang:4"],
  "0306": ["Montaña con memoria", "Derrumbe Paciente", "meteor:2 rockfall:10 quake:2"],
  "0308": ["Sabe dónde te duele", "Punto Exacto", "needles:9 premonition:6"],
  "0310": ["Cima, cuernos y corriente", "Jaula de Rayos", "cage columns:6"],
  "0334": ["Solo florece en pleno vuelo", "Lluvia de Pétalos", "tornado spiral:3 dive:1"],
  "0354": ["Perdió a su pareja y la paciencia", "Derechazo de Lana", "boomerang:4 ambush"],
  "0359": ["Si calla, corre", "Aviso de Grisú", "premonition:8 boom"],
  "0362": ["El invierno que no cede", "Témpano en Pie", "rain:8:ice wall:2"],
  "0373": ["La tormenta con corona", "Caída del Relámpago", "meteor:2:b dive:2 hyper"],
  "0376": ["Siempre le sale la cuenta", "Cuenta Atrás", "columns:7 checker:energy spiral:3"],
  "0380": ["La mitad que refleja", "Marea de Luna", "dive:2 psywave:3"],
  "0381": ["La mitad que arde", "Marea de Sol", "dive:2 hyper"],
  "0445": ["Agujerea hasta el silencio", "Túnel sin Salida", "burrow:3:q quake:3 chain:3"],
  "0448": ["Elige quién sigue en pie", "Juicio de la Lanza", "dive:2 barrier psywave:3"],
  "0460": ["El alud ya tiene nombre", "Alud de Medianoche", "rockfall:12 rain:8:ice quake:2"],
  "0557": ["Guarda un verano muy antiguo", "Gota Eterna", "zone:web:5 columns:6 barrier"],
  "0589": ["Desbroza lo que se mueva", "Doble Filo", "chain:5:x spiral:3 sweep:1"],
};

/**
 * Splitting at "+" turns the pair of floor 80 into two keys, so each of them counts as a
 * milestone: four keys from three floors.
 */
const MILESTONES = new Set(Object.values(HITOS).flatMap((keys) => keys.split("+")));
/** The pair shares its floor, and has life enough together. */
const HARDENED = new Set([HITOS[50], HITOS[100]]);

/** `opening`: the move with which an ordinary boss of the same creature begins its list. */
export function megaBossOf(form: FormKey, opening?: string): BossDef {
  const { manifest } = G.Sprites;
  // Drops any suffix of the form, since the tables go by the bare number.
  const number = form.slice(0, 4);
  const key = `mega_${number}`;
  const elem = G.elemOfDex(number) ?? "normal";
  const { moves, phase2, ...speeds } = STYLES[elem];
  const [title, sig, text] = BY_CREATURE[number] ?? BY_ELEMENT[elem];
  const own = text.split(" ");
  const first = opening ? [opening] : [];
  // A creature without a row counts as 480, which makes 580 with the mega's extra 100.
  const total = (G.DEX[number]?.[5] ?? 480) + 100;
  // For a total of 580 that is 420 + 551 = 971, or 1214 if hardened. The speed below comes to
  // 2.36, and never falls under 2.1 however small the total.
  const hp = Math.round(420 + 0.95 * total);
  // The look with "s" is preferred to the plain one. If neither is drawn, `evolveFrom` stays away.
  const earlier = [`${number}s`, number].find((look) => look in manifest);
  // Its own moves stand twice in phase 2 and once in phase 3: with two of them and a style of
  // five, they fill four of seven places, then two of seven, or of eight with an opening. The
  // opening leads phase 1 and returns in phase 3, but is not added to phase 2.
  return {
    dex: form, name: megaName(form), elem, mega: true, hito: MILESTONES.has(key),
    hp: HARDENED.has(key) ? Math.round(1.25 * hp) : hp,
    speed: Math.round(100 * (2.1 + Math.max(0, total - 480) / 380)) / 100,
    dmg: 2, r: 28, ...speeds, ...(FLYING_ELEMENTS.has(elem) ? { flying: true } : {}), ...(earlier ? { evolveFrom: earlier } : {}),
    title, sig, phaseAt: [0.7, 0.35],
    moves: [...first, ...moves.slice(0, 3)],
    phase2: [...own, ...own, ...phase2.slice(0, 3)],
    phase3: [...own, ...first, ...phase2],
  };
}
