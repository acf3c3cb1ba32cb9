/** What floors and rooms say. The names of places, zones and curses stand in their own tables, with their translations. */
export const WORLD_TEXTS: [spanish: string, english: string, french: string][] = [
  ["CAPÍTULO {0} · {1}/{2}", "CHAPTER {0} · {1}/{2}", "CHAPITRE {0} · {1}/{2}"],
  ["CAPÍTULO {0}", "CHAPTER {0}", "CHAPITRE {0}"],
  ["EL VACÍO", "THE VOID", "LE NÉANT"],
  ["PLANTA {0}", "FLOOR {0}", "ÉTAGE {0}"],
  ["la ruta alternativa", "the alternative route", "la route alternative"],
  ["¡EMBOSCADA!", "AMBUSH!", "EMBUSCADE !"],
  [
    "Una segunda oleada: las puertas siguen cerradas",
    "A second wave: the doors stay shut",
    "Une seconde vague : les portes restent fermées",
  ],
  ["¡Un camino oculto!", "A hidden path!", "Un chemin caché !"],
  [
    "La trampilla agrietada baja a {0}",
    "The cracked trapdoor leads down to {0}",
    "La trappe fissurée descend vers {0}",
  ],
  ["¡Has descubierto una sala secreta!", "You have found a secret room!", "Vous avez découvert une salle secrète !"],
  ["¡Hoy todo es gratis!", "Everything is free today!", "Aujourd'hui, tout est gratuit !"],
  [
    "Llévate lo que quieras de la tienda",
    "Take whatever you like from the shop",
    "Prenez ce que vous voulez dans la boutique",
  ],
];
