/** The pages about the element types: what a shot of each does, and what it leaves on the floor. */
import type { ElementKey } from "../../data/creature";
import { G } from "../../namespace";
import { elementColour } from "../menu-kit";
import { byName, type WikiEntry } from "./entry";
import { shotOf } from "./room-things";

/**
 * Typed by ElementKey, so a new element does not compile until it has its line here.
 */
const MARKS: Record<ElementKey, string> = {
  normal: "Un aro de polvo que se abre",
  fire: "Unas llamas que se van apagando",
  water: "Un charco con ondas",
  grass: "Un mechón de hierba que brota",
  electric: "Chispas que saltan del suelo",
  ice: "Una flor de escarcha",
  fighting: "La onda de un buen golpe",
  poison: "Un charco morado que burbujea",
  ground: "Un hoyo con la tierra removida",
  flying: "Un remolino con plumas",
  psychic: "Un sello que gira",
  bug: "Una telaraña con inquilinos",
  rock: "Grietas y piedrecillas",
  ghost: "Tres fuegos fatuos que suben",
  dragon: "Escamas que brillan y una llama violeta",
  dark: "Una sombra que estira los brazos",
  steel: "Tajos que aún echan chispas",
  fairy: "Destellos y algún corazón",
};

/**
 * Text and picture come from different places: the description from the element's passive in
 * G.TYPE_MOD, the floor mark from the table above, and the drawing from shotOf. An element without
 * a passive still gets a page, with a plain sentence in its place.
 */
function pageOf(elem: ElementKey): WikiEntry {
  const col = elementColour(elem);
  return {
    id: elem,
    name: G.HUD.elemName(elem),
    col,
    tags: [["TIPO", col]],
    desc: G.TYPE_MOD[elem]?.passive ?? "Sin efecto especial.",
    rows: [
      ["Disparos", "Con su color y sus partículas"],
      ["Efecto en el suelo", MARKS[elem] ?? "—"],
    ],
    draw: shotOf(elem),
  };
}

/**
 * G.Types.list() decides which elements have a page, not the table of marks. The list is read
 * again on each call.
 */
export const elementPages = (): WikiEntry[] => byName(G.Types.list().map(pageOf));
