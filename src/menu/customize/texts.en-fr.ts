/** What is said where players dress up. */
export const CUSTOMIZE_TEXTS: [spanish: string, english: string, french: string][] = [
  ["PERSONALIZAR", "CUSTOMISE", "PERSONNALISER"],
  [
    "Lo que ya tienes · un clic para ponerlo",
    "What you own · one click to equip it",
    "Ce que tu as · un clic pour l'équiper",
  ],
  ["FOTOS", "PICTURES", "PHOTOS"],
  [
    "Tu foto sale en el menú, el Perfil, el Ranking y Amigos",
    "Your picture shows in the menu, Profile, Rankings and Friends",
    "Ta photo apparaît dans le menu, le Profil, le Classement et les Amis",
  ],
  ["PÁGINA {0} DE {1} · RUEDA O FLECHAS", "PAGE {0} OF {1} · WHEEL OR ARROWS", "PAGE {0} SUR {1} · MOLETTE OU FLÈCHES"],
  ["Ninguno", "None", "Aucun"],
  ["Marco B", "B Frame", "Cadre B"],
  ["Humo Brigand", "Brigand Smoke", "Fumée Brigand"],
  ["SIN TÍTULO", "NO TITLE", "SANS TITRE"],
  ["{0} (especial)", "{0} (special)", "{0} (spécial)"],
  [
    "Las fotos de la Banda Brigand se consiguen en el Mercado Nocturno.",
    "The Banda Brigand's pictures are sold at the Night Market.",
    "Les photos de la Banda Brigand s'achètent au Marché Nocturne.",
  ],
  [
    "Aún no tienes ninguno: consíguelos en el Mercado.",
    "You have none yet: get them at the Market.",
    "Tu n'en as pas encore : trouve-les au Marché.",
  ],
  ["No se pudo cambiar (¿sin conexión?)", "Couldn't change it (offline?)", "Changement impossible (hors ligne ?)"],
  ["Guardando", "Saving", "Enregistrement"],
  ["Ir al Mercado", "To the Market", "Aller au Marché"],
];
