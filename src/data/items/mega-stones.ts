/**
 * The mega stones. Each has the gift of one creature's mega form, and that creature hits harder with it. None is drawn in
 * a run for now; a patch can give one its pools back.
 */
import { G } from "../../namespace";
import type { DetailRow, ItemDef } from "../item-def";
import type { ItemFlag } from "../item-names";

/**
 * What the table knows of a stone. `stoneOf` finds the entry by `picture` and carries flag,
 * creature, description and details over to the item. It does not read `es` and `fr`, so a
 * finished record keeps the name that the item came with.
 */
export interface MegaStone {
  /** The file's name among the pictures. Two stones of one creature end in "-x" and "-y". */
  picture: string;
  /**
   * The full Spanish name. `stone` puts the first words before it, so a table line gives the last
   * part alone: "Granizo" becomes "Piedra Mayor Granizo".
   */
  es: string;
  /**
   * The full French name, put together in the same way: "Grêle" becomes "Grande Pierre Grêle".
   */
  fr: string;
  /**
   * Replaces whatever flag the item had. The table holds no rule for the effect itself, just this
   * name and the texts about it, so a different text leaves the effect as it is. No two stones
   * share a flag.
   */
  flag: ItemFlag;
  /**
   * Key into `G.DEX`, kept as text because of its leading zeros: as a number, "0006" would turn
   * into 6 and miss its entry. It does not identify a stone, since "blaze-x" and "blaze-y" both
   * have "0006" and "mind-x" and "mind-y" both have "0150". In the record it becomes `megaDex`.
   */
  creature: string;
  /**
   * In Spanish, and it takes the place of the item's own description. `itemCat` goes by words of
   * that text among other things, so a new wording can move the stone to another category.
   */
  desc: string;
  /**
   * Pairs of label and value. They often repeat a number of the description in another form:
   * "kinship" says a quarter of the damage there and "25 %" here, so both have to change together.
   * The line about the creature's bonus does not belong here, because `stoneOf` adds it behind the
   * last pair.
   */
  details: DetailRow[];
}

/**
 * Lets a table line stay short: whatever follows the description is gathered into `details`, one
 * pair for "hail" and two for "blaze-x". The order of the arguments matters more than the types
 * can show. `picture`, `es` and `fr` are all plain strings, as are `creature` and `desc`, so two
 * swapped ones still compile; with a wrong `picture`, `stoneOf` would no longer find the stone.
 */
const stone = (
  picture: string, es: string, fr: string, flag: ItemFlag, creature: string, desc: string, ...details: DetailRow[]
): MegaStone => ({ picture, es: `Piedra Mayor ${es}`, fr: `Grande Pierre ${fr}`, flag, creature, desc, details });

/** In the order in which they were cut. */
export const MEGA_STONES: MegaStone[] = [
  stone("hail", "Granizo", "Grêle", "mg_granizo", "0460", "Granizo: la mitad de los disparos enemigos que chocan contra una pared rebotan como granizo contra los enemigos",
    ["Granizo", "50 % de tu daño, hacia el enemigo más cercano"]),
  stone("sapping", "Drenaje", "Drain", "mg_drenadoras", "0003", "Drenadoras: los enemigos que golpeas pierden vida poco a poco; el primero que cae así en cada sala te cura medio corazón",
    ["Pérdida", "2 % de su vida por segundo (jefes: 0,3 %)"]),
  stone("blaze-x", "Fogata X", "Brasier X", "mg_estela", "0006", "Dejas una estela de llamas azules al andar que quema a los enemigos que la pisan",
    ["Daño", "35 % del tuyo cada 1/4 de segundo"], ["Duración", "Algo más de 1 segundo"]),
  stone("blaze-y", "Fogata Y", "Brasier Y", "mg_pira", "0006", "Sequía: cada tercer enemigo que derrotas deja una hoguera que hiere a los demás",
    ["Hoguera", "4 segundos, 50 % de tu daño cada 1/3 de segundo"]),
  stone("cannon", "Cañón", "Canon", "mg_canones", "0009", "Salva: cada 4 segundos, dos cañones de agua disparan solos a tus lados",
    ["Daño", "80 % del tuyo"], ["Dirección", "Perpendicular a donde apuntas"]),
  stone("foresight", "Previsión", "Prévoyance", "mg_prevision", "0065", "Previsión: los disparos enemigos que se te acercan van a la mitad de velocidad",
    ["Distancia", "A menos de 70 px de ti"]),
  stone("loop", "Vuelta", "Boucle", "mg_vuelta", "0094", "Atajo: tus disparos que llegan al borde de la sala salen por el lado contrario",
    ["Veces", "Una por disparo"]),
  stone("kinship", "Familia", "Famille", "mg_filial", "0115", "Cría: cada golpe se repite un instante después, a un cuarto del daño",
    ["Retardo", "0,2 segundos"], ["Segundo golpe", "25 %"]),
  stone("charge", "Embate", "Charge", "mg_carga", "0127", "Tus disparos empujan a los enemigos; si chocan contra una pared o una roca, reciben un golpe doble",
    ["Choque", "×2 de tu daño"], ["Jefes", "No se mueven"]),
  stone("scowl", "Ceño", "Regard Noir", "mg_intimida", "0130", "Intimidación: al entrar en una sala, los enemigos huyen de ti durante 2 segundos",
    ["Jefes", "No se asustan"]),
  stone("sprint", "Carrerilla", "Élan", "mg_acelera", "0142", "Carrerilla: tus disparos aceleran en el aire hasta ir al doble de rápido",
    ["Aceleración", "+3 % por fotograma"]),
  stone("mind-x", "Mente X", "Esprit X", "mg_punos", "0150", "Cada 8 segundos, tus 3 disparos siguientes son puños psíquicos enormes que atraviesan",
    ["Puños", "Tamaño ×2, daño ×1,5, atraviesan 3 enemigos"]),
  stone("mind-y", "Mente Y", "Esprit Y", "mg_presion", "0150", "Presión: los enemigos que golpeas tardan más en volver a atacar",
    ["Retraso", "Hasta 1,5 segundos"], ["Jefes", "No les afecta"]),
  stone("beacon", "Faro", "Phare", "mg_faro", "0181", "Faro: la niebla y los apagones de los jefes no te tapan la vista",
    ["Solo en tu pantalla", "Tus compañeros siguen a oscuras"]),
  stone("craft", "Oficio", "Métier", "mg_tecnico", "0212", "Experto: si tu daño es bajo (4 o menos), tus golpes pegan ×1,4",
    ["Umbral", "Daño 4"]),
  stone("medley", "Popurrí", "Pot-pourri", "mg_variado", "0214", "Encadenado: cada golpe a un enemigo distinto del anterior pega un 10 % más (hasta +50 %); repetir enemigo lo reinicia",
    ["Tope", "+50 % (5 enemigos seguidos)"]),
  stone("howl", "Aullido", "Hurlement", "mg_aullido", "0229", "Al derrotar a un enemigo quemado, su aullido aturde a los que tiene cerca",
    ["Radio", "110 px"], ["Aturdidos", "1 segundo (no jefes)"]),
  stone("sandstorm", "Arenal", "Tempête", "mg_arena", "0248", "Arenal: en las salas con enemigos, una tormenta de arena les quita vida cada segundo",
    ["Pérdida", "1,5 % de su vida por segundo (jefes: 0,3 %)"]),
  stone("impetus", "Impulso", "Impulsion", "mg_impulso", "0257", "Impulso: cuanto más rápido eres, más daño haces",
    ["Daño", "+20 % por cada punto de velocidad sobre 3,8 (hasta +40 %)"]),
  stone("payback", "Revancha", "Revanche", "mg_venganza", "0282", "Tras recibir un golpe, tus 5 disparos siguientes persiguen a quien te hirió",
    ["Disparos", "5"]),
  stone("jaws", "Fauces", "Mâchoires", "mg_fauces", "0303", "Fauces: los disparos que dan a un enemigo por la espalda pegan ×1,8",
    ["Espalda", "Según hacia dónde mira el enemigo"]),
  stone("heft", "Mole", "Masse", "mg_pesado", "0306", "Pesado: los tornados y los tirones no te mueven, y rompes cajas, barriles y jarrones al pasar",
    ["Inmune a", "Tornado, Guillotina y atracciones"]),
  stone("keen", "Tino", "Justesse", "mg_critcura", "0308", "Tino: un golpe crítico te cura medio corazón (uno cada 10 segundos)",
    ["Espera", "10 segundos"]),
  stone("lightning-rod", "Pararrayos", "Paratonnerre", "mg_pararrayos", "0310", "Pararrayos: los disparos eléctricos enemigos no te hacen daño; cada tres cargan tu activo",
    ["Carga", "+1 cada 3 disparos absorbidos"]),
  stone("grudge", "Rencor", "Rancune", "mg_rencor", "0354", "Rencor: los enemigos que derrotas a veces vuelven como fantasmas que se lanzan contra los demás",
    ["Probabilidad", "30 %"], ["Daño", "×1,5 el tuyo"]),
  stone("omen", "Presagio", "Présage", "mg_presagio", "0359", "Presagio: los avisos de los ataques de los jefes duran un 30 % más",
    ["Avisos", "Líneas, círculos, conos, columnas..."]),
  stone("burrow", "Madriguera", "Terrier", "mg_excavar", "0445", "Excavar: cada 7 segundos te hundes en el suelo (invulnerable) y sales golpeando alrededor",
    ["Bajo tierra", "Casi 1 segundo"], ["Al salir", "×2 tu daño en 90 px"]),
  stone("aura", "Aura", "Aura", "mg_aura", "0448", "Aura: ves al enemigo con menos vida de la sala y le haces ×1,4",
    ["Marca", "Aro azul a sus pies"]),
  stone("rime", "Escarcha", "Givre", "mg_escarcha", "0362", "Los enemigos ralentizados que golpeas sueltan cuatro esquirlas de hielo",
    ["Esquirlas", "40 % de tu daño cada una"]),
  stone("gale", "Vendaval", "Rafale", "mg_vendaval", "0018", "Vendaval: cada 6 segundos, una ráfaga aparta de ti todos los disparos enemigos de la sala",
    ["Frecuencia", "6 segundos"]),
  stone("twin-sting", "Aguijón", "Dard", "mg_doble", "0015", "Doble aguijón: tus disparos atraviesan al primer enemigo y al segundo le hacen ×2",
    ["Segundo enemigo", "×2"]),
  stone("pilfer", "Hurto", "Larcin", "mg_ladron", "0302", "Ladrón: tus golpes a veces le arrancan una moneda al enemigo",
    ["Probabilidad", "6 % por golpe"], ["Tope", "3 monedas por sala"]),
  stone("dance", "Danza", "Danse", "mg_danza", "0334", "Cada enemigo que derrotas en una sala te hace disparar un 3 % más rápido hasta que sales",
    ["Tope", "+30 % (10 enemigos)"]),
  stone("brute", "Bruto", "Brute", "mg_bruta", "0323", "A lo bruto: tus disparos pierden sus efectos (quemar, congelar, rayos...) pero pegan ×1,3",
    ["Conservan", "Atravesar, rebotar y teledirigido"]),
  stone("turbo", "Turbo", "Turbo", "mg_turbo", "0319", "Turbo: corres más mientras disparas y menos cuando no",
    ["Disparando", "Velocidad +0,6"], ["Sin disparar", "Velocidad -0,3"]),
  stone("carapace", "Coraza", "Carapace", "mg_coraza", "0080", "Coraza: los disparos que te llegan por la espalda no te hieren la mitad de las veces",
    ["Espalda", "El lado contrario a donde apuntas"]),
  stone("digger", "Cantera", "Carrière", "mg_excavadora", "0208", "Cada roca que rompes te da medio corazón de alma (dos por sala)",
    ["Tope", "2 por sala"]),
  stone("mire", "Fango", "Vase", "mg_charco", "0260", "Tus bombas dejan un charco que frena a los enemigos 5 segundos",
    ["Charco", "70 px, 5 segundos"]),
  stone("sprout", "Brote", "Pousse", "mg_brotes", "0254", "Al entrar en una sala con enemigos, brotan a tu lado dos plantas que disparan hojas",
    ["Hojas", "50 % de tu daño, cada 3/4 de segundo"]),
  stone("zigzag", "Zigzag", "Zigzag", "mg_espiral", "0380", "Tus disparos vuelan en zigzag y pegan un 15 % más",
    ["Daño", "×1,15"]),
  stone("whirl", "Remolino", "Tourbillon", "mg_remolino", "0381", "Tus disparos que chocan contra una pared dejan un remolino que atrae a los enemigos",
    ["Remolino", "2 segundos, 130 px"], ["Jefes", "No se mueven"]),
  stone("leap", "Brinco", "Bond", "mg_salto", "0428", "Al dar media vuelta, das un salto rápido en la nueva dirección",
    ["Salto", "44 px, uno por segundo"]),
  stone("edge", "Filo", "Tranchant", "mg_filo", "0589", "Filo: tus golpes críticos cortan también a los enemigos que hay detrás",
    ["Corte", "160 px, 60 % del golpe"]),
  stone("reckoning", "Cálculo", "Calcul", "mg_calculo", "0376", "Cálculo: tus disparos apuntan a donde estará el enemigo más cercano a tu línea de tiro",
    ["Ángulo", "Hasta 28°"]),
  stone("wings", "Alas", "Ailes", "mg_alas", "0373", "Tus disparos pegan ×1,6 a los enemigos voladores y fantasma, y la primera vez los derriban (aturdidos 1 s)",
    ["Voladores", "×1,6"]),
  stone("diamond", "Diamante", "Diamant", "mg_diamantes", "0557", "Al derrotar a un jefe, suelta seis monedas",
    ["Monedas", "6"]),
  stone("balm", "Bálsamo", "Baume", "mg_cura", "0407", "Los corazones que coges del suelo te curan medio corazón más",
    ["Extra", "+½ corazón"]),
];

/** Makes a collector's item the stone that its picture shows. */
export function stoneOf(item: ItemDef): ItemDef {
  // The picture is the link between item and stone: the sprite "mega-stone/blaze-y" leads to the
  // entry "blaze-y" and so to creature "0006". The item must show a picture from this table; for
  // any other, `find` gives undefined and taking it apart throws. `G.DEX` has to be filled by
  // then, as the first field of the creature's entry goes into the last detail line. The result is
  // a new record, in which the fields after `...item` win over the item's own. `fxRows` is a new
  // list too, so the added line does not end up in the table, but the pairs inside are shared with
  // it.
  const { flag, creature, desc, details } = MEGA_STONES.find(({ picture }) => `mega-stone/${picture}` === item.icon.sprite)!;
  return {
    ...item,
    flag, desc, megaDex: creature, pools: ["treasure", "boss"], w: 1, tier: 3, rare: 0.2,
    fxRows: [...details, [`Si eres ${G.DEX[creature][0]}`, "Daño ×1,2"]],
  };
}
