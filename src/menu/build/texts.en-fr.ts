/** What the view of a run's build says. */
export const BUILD_TEXTS: [spanish: string, english: string, french: string][] = [
  ["BUILD · {0}", "BUILD · {0}", "BUILD · {0}"],
  ["REPORTAR", "REPORT", "SIGNALER"],
  ["Modo", "Mode", "Mode"],
  ["Planta·piso", "Floor", "Étage"],
  ["Mega jefes", "Mega bosses", "Méga boss"],
  ["Fecha", "Date", "Date"],
  ["Buscar objeto", "Search items", "Chercher un objet"],
  ["Buscar un objeto en esta build", "Search for an item in this build", "Chercher un objet dans ce build"],
  ["{0} OBJETO", "{0} ITEM", "{0} OBJET"],
  ["{0} OBJETOS", "{0} ITEMS", "{0} OBJETS"],
  ["{0} DISTINTO", "{0} UNIQUE", "{0} DIFFÉRENT"],
  ["{0} DISTINTOS", "{0} UNIQUE", "{0} DIFFÉRENTS"],
  ["COINCIDEN {0} DE {1}", "{0} OF {1} MATCH", "{0} SUR {1} CORRESPONDENT"],
  [
    "Ningún objeto de esta build se llama «{0}»",
    "No item in this build matches “{0}”",
    "Aucun objet de ce build ne s'appelle « {0} »",
  ],
  [
    "Sus objetos ya no existen en esta versión",
    "Its items no longer exist in this version",
    "Ses objets n'existent plus dans cette version",
  ],
  ["Esta partida no tenía objetos", "This run had no items", "Cette partie n'avait aucun objet"],
  [
    "Pasa el ratón por un objeto para ver qué hace",
    "Hover over an item to see what it does",
    "Passe la souris sur un objet pour voir son effet",
  ],
  ["Toca un objeto para ver qué hace", "Tap an item to see what it does", "Touche un objet pour voir son effet"],
  [
    "Aún no tiene ninguna partida del clásico",
    "They have no Classic run yet",
    "Pas encore de partie en mode classique",
  ],
];
