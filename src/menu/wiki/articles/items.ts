/** Articles about items: when they turn up, how they add up, and the weapons among them. */
import { G } from "../../../namespace";
import { type Article, percent } from "../entry";

/**
 * Turns flags into item names, in the order of the flags. For each flag the first item in G.ITEMS
 * that carries it and belongs to at least one pool gives its name, so items in no pool are passed
 * over. A flag without a match yields an empty array, which flatMap drops: of three flags with the
 * second unmatched, the result is "A, C" with no gap or doubled comma. An undefined list counts as
 * empty.
 */
const weaponNames = (flags: readonly string[] = []): string =>
  flags.flatMap((flag) => G.ITEMS.find((item) => item.flag === flag && item.pools.length)?.name ?? []).join(", ");

/** Tier 0 is none. */
const tierRows = (): Article["rows"] =>
  G.TIER_FLOOR.slice(1).map((floor, i) => [
    `Nivel ${i + 1}`,
    floor > 1 ? `Desde la planta ${floor}` : "Desde el principio",
  ]);

/**
 * Most figures about stacking come from G, so those sentences follow the balance values, while the
 * seconds of the shot effects and the critical percentages are literals to be kept in step by
 * hand. In tierRows the slice drops index 0, which is why i + 1 is the tier again: floors [0, 1,
 * 4] would give "Nivel 1" from the start and "Nivel 2" from floor 4.
 */
export function itemArticles(): Article[] {
  // NERF holds values in the game's own units, converted where they are shown. maxHp counts half
  // hearts, so 24 would read as 12 hearts; healWin counts ticks at 60 a second, so 300 would read
  // as 5 seconds; healFrac is a share from 0 to 1, which percent multiplies by 100. The A and B
  // limits are totals: B is where the half rate ends, not how many points it lasts.
  const { NERF, Weapons, ITEM_CAP, Unlocks } = G;
  return [
    {
      id: "niveles_objetos",
      name: "Niveles de los objetos",
      sprite: "key-item/lift-key",
      desc: "Los objetos más fuertes esperan más abajo. La suerte los adelanta: cada punto cuenta como dos plantas. En las salas secretas y al otro lado de las grietas no hay niveles: puede salir cualquiera.",
      rows: tierRows(),
    },
    {
      id: "rendimientos",
      name: "Acumular objetos",
      sprite: "greedy-sphere",
      desc: "Todo se suma, pero no siempre entero: lo primero que consigues de cada cosa es lo que más se nota. Por eso dos objetos distintos suelen valer más que dos iguales.",
      rows: [
        ["Daño", `Los primeros ${NERF.dmgA} puntos, enteros; hasta ${NERF.dmgB}, la mitad; después, un cuarto o menos`],
        ["Cadencia", `Los primeros ${NERF.rateA} puntos, enteros; hasta ${NERF.rateB}, la mitad; después, un cuarto`],
        ["Vida máxima", `${NERF.maxHp / 2} corazones`],
        ["Curas muy seguidas", `Como mucho el ${percent(NERF.healFrac)} de tu vida cada ${NERF.healWin / 60} segundos`],
        ["En la mochila", `Hasta ${ITEM_CAP} objetos`],
      ],
    },
    {
      id: "armas",
      name: "Armas",
      sprite: "key-item/snowfield-staff",
      desc: "Un arma cambia tu manera de disparar. Puedes llevar varias: manda la última que cogiste, o la que elijas en la mochila, y las demás dan un golpe por su cuenta de vez en cuando.",
      rows: [
        ["Armas", weaponNames(Weapons.ORDER)],
        ["Complementos: van con cualquiera", weaponNames(Weapons.MODULES)],
      ],
    },
    {
      id: "efectos_disparo",
      name: "Efectos de los disparos",
      sprite: "key-item/target",
      desc: "Cada tipo trae un efecto de serie, y muchos objetos añaden otros. Todos se combinan entre sí y con casi todas las armas.",
      rows: [
        ["Cadena", "Un rayo salta a los enemigos cercanos"],
        ["Quemar", "Hiere durante 2 segundos"],
        ["Envenenar", "Hiere durante 2 segundos y medio"],
        ["Ralentizar", "El enemigo va más despacio un rato"],
        ["Aturdir", "El enemigo se queda quieto"],
        ["Perforar", "El disparo sigue tras acertar"],
        ["Rebotar", "El disparo vuelve de las paredes"],
        ["Perseguir", "El disparo gira hacia el enemigo"],
        ["Espectral", "El disparo pasa por encima de las rocas"],
      ],
    },
    {
      id: "criticos",
      name: "Golpes críticos",
      sprite: "key-item/clear-bell",
      desc: "Un crítico hace el doble de daño, y hasta el triple con los objetos adecuados. La suerte ayuda, pero solo a quien ya tiene algo que los provoque.",
      rows: [
        ["Tipos Lucha y Siniestro", "15 % de serie; 10 % si comparten con otro tipo"],
        ["Cada objeto de críticos", "+8 %"],
        ["Cada punto de suerte", "+1 %"],
      ],
    },
    {
      id: "logros",
      name: "Logros",
      sprite: "key-item/captain-log",
      desc: "Cada logro abre objetos nuevos para todas tus partidas. Además, cada partida empieza con parte de tus objetos guardados, y los jefes los van soltando.",
      rows: Unlocks.ACH.map(({ name, desc }) => [name, desc]),
    },
  ];
}
