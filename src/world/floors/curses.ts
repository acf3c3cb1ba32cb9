/** The four curses that may lie on a floor. The seeded pick goes by their order. */
import type { CurseKey } from "./floor";

/**
 * The Spanish name and desc double as translation keys, so two curses with the same text would
 * share one entry per language.
 */
export interface Curse {
  name: string;
  en: string;
  fr: string;
  desc: string;
  descEn: string;
  descFr: string;
  col: string;
}

/**
 * The record type demands an entry for each CurseKey. Only niebla and laberinto change how
 * buildFloor makes a floor, through its light and its room count; the other two are just carried
 * in the floor's curse field.
 */
export const CURSES: Record<CurseKey, Curse> = {
  niebla: {
    name: "Maldición de la Niebla",
    en: "Curse of the Fog",
    fr: "Malédiction du Brouillard",
    desc: "La planta está a oscuras: solo ves lo que tienes cerca",
    descEn: "The floor is dark: you only see what is close",
    descFr: "L'étage est plongé dans le noir : vous ne voyez que ce qui est proche",
    col: "#8a9aff",
  },
  laberinto: {
    name: "Maldición del Laberinto",
    en: "Curse of the Labyrinth",
    fr: "Malédiction du Labyrinthe",
    desc: "Planta doble: más salas, botín de jefe doble y te saltas la siguiente",
    descEn: "Double floor: more rooms, double boss loot and you skip the next floor",
    descFr: "Étage double : plus de salles, butin de boss doublé et vous sautez l'étage suivant",
    col: "#ffb84a",
  },
  perdido: {
    name: "Maldición del Extraviado",
    en: "Curse of the Lost",
    fr: "Malédiction de l'Égaré",
    desc: "No hay mapa: solo recuerdas las salas que pisas",
    descEn: "No map: you only remember the rooms you walk into",
    descFr: "Pas de carte : vous ne vous souvenez que des salles visitées",
    col: "#7ad8ff",
  },
  glyphling: {
    name: "Maldición de Glyphling",
    en: "Curse of Glyphling",
    fr: "Malédiction de Glyphling",
    desc: "Los objetos salen ocultos hasta que los coges",
    descEn: "Items stay hidden until you pick them up",
    descFr: "Les objets restent cachés jusqu'à ce que vous les preniez",
    col: "#d0a0ff",
  },
};

/**
 * The cast is needed because Object.keys returns plain strings. Where drawCurse bars laberinto,
 * the pick falls among niebla, perdido and glyphling, still in this order.
 */
export const CURSE_KEYS = Object.keys(CURSES) as CurseKey[]; // the record's own keys
