/** What each element's passive does, in one sentence. */
import type { ElementKey } from "../../data/creature";
import { extend, G } from "../../namespace";
import type { Player } from "../player/player";
import type { TypeScale } from "./passives";

/**
 * Kept apart from the formulas in `passives.ts`: a change to what a passive does needs its
 * sentence here changed by hand.
 */
export interface RankTexts {
  readonly LINES: Readonly<Record<ElementKey, string>>;
  /** For both of a creature's elements. */
  line(player: Player): string;
}

declare module "./passives" {
  interface TypeScale extends RankTexts {}
}

/**
 * Shared by rock and ground, so that a creature of both gets two equal strings, which `line` folds
 * into one.
 */
const HEAVY = "Tus disparos son más grandes, pegan más fuerte y aturden.";

/**
 * A full Record, not a Partial one: an element added to ElementKey without a sentence fails the
 * type check.
 */
const LINES: Record<ElementKey, string> = {
  normal: "La suerte te sonríe más a menudo.",
  fire: "Quemas más a menudo y el fuego salta a los vecinos.",
  water: "Empujas con más fuerza, frenas y salpicas a los de al lado.",
  grass: "Tus disparos atraviesan a más enemigos y los enraízan.",
  electric: "Tus rayos saltan a más enemigos y pierden menos fuerza.",
  ice: "Congelas a quien ya estaba ralentizado.",
  fighting: "Aciertas más golpes críticos, y más duros.",
  poison: "Tu veneno dura más y pasa a otros cuando cae su portador.",
  ground: HEAVY,
  flying: "Eres más veloz y algunos golpes no te alcanzan.",
  psychic: "Tus disparos buscan al enemigo y lo confunden.",
  bug: "Disparas y corres más deprisa.",
  rock: HEAVY,
  ghost: "Tus disparos asustan a los enemigos.",
  dragon: "Pegas más fuerte y tus llamas se extienden.",
  dark: "Golpeas a traición: más críticos, y más crueles.",
  steel: "Aturdes más y los golpes fuertes te hacen menos daño.",
  fairy: "Encantas a los enemigos, que llegan a luchar por ti.",
};

/**
 * Extends the object that setupTypeScale puts in G.TypeScale, so it has to run after that.
 */
export function setupTypeScaleLines(): void {
  extend<TypeScale, RankTexts>(G.TypeScale, {
    LINES,
    // The Set drops a repeated sentence and keeps the order, first element first. Fire with water
    // gives two sentences joined by a space, rock with ground just one, and a missing elem2 adds
    // nothing.
    line: ({ elem, elem2 }) => [...new Set([LINES[elem], ...(elem2 ? [LINES[elem2]] : [])])].join(" "),
  });
}
