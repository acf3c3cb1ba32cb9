/** Articles about the player's creatures: their types, how they grow, and their rare looks. */
import { nameOfItemWith } from "../../../items/flags";
import { G } from "../../../namespace";
import { type Article, percent } from "../entry";

/**
 * One row for each type in Types.list(), in that order: the type's name, then the names of those
 * it is strong against.
 */
function typeRows(): Article["rows"] {
  const { Types, HUD } = G;
  return Types.list().map((elem) => {
    // strongVs returns type keys, which elemName turns into the names that players see.
    const beaten = Types.strongVs(elem).map((other) => HUD.elemName(other));
    // A type that beats no other joins to an empty string, and since that is falsy, || puts the
    // word for "none" in its place; ?? would let the blank through.
    return [HUD.elemName(elem), beaten.join(", ") || G.T("Ninguno")];
  });
}

/**
 * Describes the special colours of G.MEGA_VARIANTS, each with its name and the gifts it brings.
 */
function variantRows(): Article["rows"] {
  return G.MEGA_VARIANTS.flatMap((variant) => {
    // The list may hold empty slots. Returning an empty array removes them, and the check has to
    // come before the destructuring below, which would throw on null or undefined.
    if (!variant) return [];
    const { name, elem2, item } = variant;
    // Holds no, one or two sentences, depending on which of elem2 and item are set, with the type
    // always ahead of the item. An item id that itemById does not know is shown as the id itself.
    const perks = [
      ...(elem2 ? [`Disparos de doble tipo: ${G.HUD.elemName(elem2)}`] : []),
      ...(item ? [`Empieza con: ${G.itemById(item)?.name ?? item}`] : []),
    ];
    // Each perk goes through G.T on its own before joining, so a translation has to cover one
    // sentence and not every combination of the two. The outer brackets are for flatMap, which
    // removes them and leaves the pair as a row.
    return [[name, perks.map((perk) => G.T(perk)).join(" · ")]];
  });
}

/**
 * Shares and multipliers need different handling before percent. LEVEL.dmg is already the added
 * share, but SHINY.dmg and SHINY.speed are factors above 1, so 1.1 - 1 gives "+10 %". SHINY.rate
 * improves by shrinking, hence the reversed 1 - 0.9, also "+10 %". The rounding in percent hides
 * the floating-point residue of these subtractions. Team.CD is in ticks, 60 to the second.
 */
export function teamArticles(): Article[] {
  const { LEVEL, SHINY, FAM_CAP, FAM_MAX, Iris, Team } = G;
  // Each rate is a pair, without the amulet at index 0 and with it at index 1. The values are
  // percentages already, so they are printed as they are; passing them through percent would
  // multiply them by 100 again.
  const { shiny, special } = Iris.RATE;
  return [
    {
      id: "tabla_tipos",
      name: "Tabla de tipos",
      sprite: "master-belt",
      desc: "Contra quién es súper eficaz cada tipo. Un golpe súper eficaz hace ×1,5 de daño; uno poco eficaz, ×0,67. Vale para tus disparos y también para los golpes que recibes. Nadie es inmune a nada.",
      rows: typeRows(),
    },
    {
      id: "equipo",
      name: "Tu equipo",
      sprite: "key-item/club-card",
      desc: `Bajas con hasta ${Team.MAX} Mirlkin y peleas con uno. Comparten la vida, los objetos y las mejoras, pero cada cual dispara a su manera. Cambiar a tiempo es media victoria.`,
      rows: [
        ["Fuera del combate", "Cambias cuando quieras"],
        ["En combate", `El que se retira descansa ${Team.CD / 60} segundos`],
        ["El que entra", "Un instante sin que nada te hiera"],
      ],
    },
    {
      id: "niveles_mirlkin",
      name: "Niveles de tus Mirlkin",
      sprite: "changing-candy",
      desc: "Tus Mirlkin suben de nivel con cada baja y evolucionan por el camino. Los del banquillo también aprenden mirando. Los niveles duran lo que dura la partida.",
      rows: [
        ["Nivel máximo", String(LEVEL.max)],
        ["Cada nivel", `+${percent(LEVEL.dmg)} de daño, algo más de cadencia y de velocidad, y cura medio corazón`],
        ["Primera evolución", `Nivel ${LEVEL.evo1}, o ${LEVEL.evo1Short} si solo evoluciona una vez`],
        ["Segunda evolución", `Nivel ${LEVEL.evo2}`],
        ["En el banquillo", `${percent(LEVEL.bench)} de la experiencia`],
      ],
    },
    {
      id: "shinys_ventaja",
      name: "Ventajas de los shinys",
      form: "0025s",
      desc: "Un Mirlkin shiny no solo brilla: es un poco mejor en todo, y el doble de mejor en lo que mejor se le da.",
      rows: [
        ["Daño", `+${percent(SHINY.dmg - 1)}`],
        ["Cadencia", `+${percent(1 - SHINY.rate)}`],
        ["Velocidad", `+${percent(SHINY.speed - 1)}`],
        ["Suerte", "+1"],
      ],
    },
    {
      id: "shinys_especiales",
      name: "Shinys especiales",
      form: "0006m",
      desc: "Los Mega del Gacha pueden salir con un color que no existe en la naturaleza. Cada color trae su regalo: un segundo tipo para los disparos, un objeto de salida, o las dos cosas.",
      rows: variantRows(),
    },
    {
      id: "amuleto_iris",
      name: "Amuleto Iris",
      sprite: "key-item/bright-orb",
      desc: "Se gana al completar la Mirlbook entera, sin contar shinys ni Mega. Dobla para siempre la probabilidad de que salga algo que brille.",
      rows: [
        ["Shiny en el Gacha", `${shiny[0]} % > ${shiny[1]} %`],
        ["Shiny especial del banner Mega", `${special[0]} % > ${special[1]} %`],
      ],
    },
    {
      id: "companeros",
      name: "Compañeros",
      sprite: "ball/chispa",
      desc: "Salen de algunas Ball y luchan a tu lado sin pedir nada. Unos disparan, otros giran a tu alrededor, otros traen monedas. No se pueden herir.",
      rows: [
        ["A la vez", `Hasta ${FAM_CAP}`],
        [nameOfItemWith("famcap"), `Hasta ${FAM_MAX}`],
        ["Si no caben", "Esperan en la mochila a que quede sitio"],
      ],
    },
    {
      id: "evolucion",
      name: "Evolución",
      sprite: "fury-candy",
      desc: "Al evolucionar, tu Mirlkin gana vida, daño y tamaño. Llega solo al subir de nivel, pero un caramelo o una piedra lo adelantan. Si ya no puede evolucionar más, el caramelo le sienta bien igualmente.",
    },
  ];
}
