/** The elements' names as items write them; English stands in the elements' own keys. */
import type { ElementKey } from "../creature";

/**
 * Pairs each element's key with its Spanish and French word for item texts. The keys also serve as
 * a test: pruning cuts a flag at its last underscore and looks the ending up here, so "res_fire"
 * and "res_ice" both become "res_*".
 */
export const ELEMENT_WORDS: Record<ElementKey, { es: string; fr: string }> = {
  electric: { es: "Eléctrico", fr: "Électrique" },
  fire: { es: "Fuego", fr: "Feu" },
  water: { es: "Agua", fr: "Eau" },
  grass: { es: "Planta", fr: "Plante" },
  normal: { es: "Normal", fr: "Normal" },
  psychic: { es: "Psíquico", fr: "Psychique" },
  ghost: { es: "Fantasma", fr: "Fantôme" },
  poison: { es: "Veneno", fr: "Poison" },
  bug: { es: "Bicho", fr: "Insecte" },
  rock: { es: "Roca", fr: "Roche" },
  ground: { es: "Tierra", fr: "Terre" },
  flying: { es: "Volador", fr: "Volant" },
  fighting: { es: "Lucha", fr: "Combat" },
  dark: { es: "Siniestro", fr: "Obscur" },
  dragon: { es: "Dragón", fr: "Dragon" },
  ice: { es: "Hielo", fr: "Glace" },
  steel: { es: "Acero", fr: "Acier" },
  fairy: { es: "Hada", fr: "Fée" },
};
