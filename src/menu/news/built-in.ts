/** The news that the game brings along: what the carousel shows, and what the built-in backend starts with. */
import type { FormKey } from "../../data/creature";

export interface BuiltInNews {
  id: string;
  tag: string;
  col: string;
  title: string;
  text: string;
  /** `v`: the creature that poses. */
  art: { k: "flag" | "dex"; v?: FormKey };
  /** The menu action behind the slide. */
  act: "options" | "shop" | "team" | "wiki";
}

export const NEWS: readonly BuiltInNews[] = [
  {
    id: "frances",
    tag: "IDIOMAS",
    col: "#4a7bff",
    title: "¡Ya en francés!",
    text: "Todo el juego, con todos los nombres de Mirlkin y objetos. Cámbialo en Opciones > Juego.",
    art: { k: "flag" },
    act: "options",
  },
  {
    id: "noche",
    tag: "MERCADO",
    col: "#ff8a2a",
    title: "La Banda Brigand abre de noche",
    text: "De 21:00 a 07:00 vende fotos, títulos y estelas que no hay en otro sitio. Se pagan con medallas de jefe.",
    art: { k: "dex", v: "0052" },
    act: "shop",
  },
  {
    id: "zonas",
    tag: "MODO INFINITO",
    col: "#a070ff",
    title: "Zonas del modo infinito",
    text: "Desde la planta 31: ocho zonas con sus reglas y un guardián cada diez plantas.",
    art: { k: "dex", v: "0181m" },
    act: "wiki",
  },
  {
    id: "equipo",
    tag: "TU EQUIPO",
    col: "#3cc8a0",
    title: "Baja con tres Mirlkin",
    text: "Cámbialos en plena pelea y pega con el tipo que más duele. Se eligen en Mi equipo.",
    art: { k: "dex", v: "0026" },
    act: "team",
  },
];
