/** The news that the game brings along: what the carousel shows, and what the built-in backend starts with. */
import type { FormKey } from "../../data/creature";

export interface BuiltInNews {
  id: string;
  tag: string;
  col: string;
  title: string;
  text: string;
  /** `v`: the creature that poses. */
  art: { k: "flag" | "discord" | "dex"; v?: FormKey };
  /** The menu action behind the slide. */
  act: "options" | "shop" | "wiki" | "discord";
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
    id: "halloween",
    tag: "MERCADO",
    col: "#ff8a2a",
    title: "Aspectos de Halloween",
    text: "Fantasma, calabaza, momia y brujo: viste a Zappet y a Miasmago para la noche más larga.",
    art: { k: "dex", v: "0025kcalabaza" },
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
    id: "discord",
    tag: "COMUNIDAD",
    col: "#5865f2",
    title: "Únete al Discord",
    text: "Noticias, ideas y avisos de fallos: habla con el equipo y con otros jugadores.",
    art: { k: "discord" },
    act: "discord",
  },
];
