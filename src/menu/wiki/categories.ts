/** The seven parts of the encyclopedia, in the order of their cards, and the pages of each. */
import { bossWith } from "../../game/role-names";
import { G } from "../../namespace";
import { mechanicsPages } from "./articles/articles";
import { bossPages, enemyPages } from "./creatures";
import { elementPages } from "./elements";
import type { CategoryCode, Picture, WikiEntry } from "./entry";
import { itemPages } from "./items";
import { faceSign, itemSign } from "./pictures";
import { roomPages, worldPages } from "./places";

/**
 * One card and the way to its pages. drawWikiDetail also takes the whole object: it needs the
 * colour when no page is chosen, and the code to decide how the subject is drawn.
 */
export interface Category {
  /**
   * Goes before the page id in the key that tells drawWikiDetail the page has changed, so two
   * categories must not share a code.
   */
  code: CategoryCode;
  name: string;
  /**
   * Colours the empty panel; once a page is chosen, the page's own colour wins.
   */
  col: string;
  sub: string;
  icon: Picture;
  /** Works them out anew. */
  pages(): WikiEntry[];
}

/**
 * Each pages field holds the function itself, not its result, so loading this module builds no
 * page. The two faces are likewise given as functions, which keeps this list from reading
 * G.ENEMIES or the bosses while it is being made.
 */
export const CATEGORIES: readonly Category[] = [
  {
    code: "i",
    name: "Objetos",
    col: "#ffd23c",
    icon: itemSign("greedy-sphere"),
    pages: itemPages,
    sub: "Pasivos y activos: qué hacen, dónde salen y sus cifras",
  },
  {
    code: "e",
    name: "Enemigos",
    col: "#ff7a33",
    icon: faceSign(() => G.ENEMIES.lobrin.dex),
    pages: enemyPages,
    sub: "Los Mirlkin salvajes de cada planta y cómo atacan",
  },
  {
    code: "b",
    name: "Jefes",
    col: "#ff5a5a",
    icon: faceSign(() => bossWith("final")?.dex ?? ""),
    pages: bossPages,
    sub: "Jefes de planta, mega jefes y el Acorazado del final",
  },
  {
    code: "t",
    name: "Tipos",
    col: "#6fdc5a",
    icon: itemSign("power-leaf"),
    pages: elementPages,
    sub: "Qué hace el disparo de cada tipo",
  },
  {
    code: "r",
    name: "Salas",
    col: "#4fb3ff",
    icon: itemSign("key-item/treasure-pass"),
    pages: roomPages,
    sub: "Tesoro, tienda, secreta, Veduzidizo, Celestial...",
  },
  {
    code: "w",
    name: "Mundo",
    col: "#c878ff",
    icon: itemSign("key-item/globe"),
    pages: worldPages,
    sub: "Corazones, llaves, cofres, rompibles y más",
  },
  {
    code: "m",
    name: "Mecánicas",
    col: "#ff9ae0",
    icon: itemSign("key-item/mill-gear"),
    pages: mechanicsPages,
    sub: "Pactos, críticos, dificultad, recompensas...",
  },
];
