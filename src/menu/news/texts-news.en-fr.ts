/** What the game's own news say. */
export const NEWS_TEXTS: [spanish: string, english: string, french: string][] = [
  ["IDIOMAS", "LANGUAGES", "LANGUES"],
  ["¡Ya en francés!", "Now in French!", "Maintenant en français !"],
  [
    "Todo el juego, con todos los nombres de Mirlkin y objetos. Cámbialo en Opciones > Juego.",
    "The whole game, with every Mirlkin and item name. Change it in Options > Game.",
    "Tout le jeu, avec tous les noms de Mirlkin et d'objets. À changer dans Options > Jeu.",
  ],
  ["La Banda Brigand abre de noche", "The Banda Brigand opens at night", "La Banda Brigand ouvre la nuit"],
  [
    "De 21:00 a 07:00 vende fotos, títulos y estelas que no hay en otro sitio. Se pagan con medallas de jefe.",
    "From 21:00 to 07:00 it sells pictures, titles and trails found nowhere else. Pay with boss medals.",
    "De 21 h à 7 h, elle vend des photos, titres et traînées introuvables ailleurs. Paie en médailles de boss.",
  ],
  ["MODO INFINITO", "ENDLESS MODE", "MODE INFINI"],
  ["Zonas del modo infinito", "Zones of the endless mode", "Les zones du mode infini"],
  [
    "Desde la planta 31: ocho zonas con sus reglas y un guardián cada diez plantas.",
    "From floor 31 on: eight zones with rules of their own, and a guardian every ten floors.",
    "Dès l'étage 31 : huit zones avec leurs règles, et un gardien tous les dix étages.",
  ],
  ["Baja con tres Mirlkin", "Go down with three Mirlkin", "Descends avec trois Mirlkin"],
  [
    "Cámbialos en plena pelea y pega con el tipo que más duele. Se eligen en Mi equipo.",
    "Swap them mid-fight and strike with the type that hurts most. Choose them in My team.",
    "Échange-les en plein combat et frappe avec le type qui fait le plus mal. À choisir dans Mon équipe.",
  ],

  ["NOVEDADES v{0}", "NEW IN v{0}", "NOUVEAU EN v{0}"],
  [
    "Pulsa para leer todas las novedades de esta versión.",
    "Click to read all that is new in this version.",
    "Clique pour lire toutes les nouveautés de cette version.",
  ],
  ["Pulsa una opción para votar", "Click an option to vote", "Clique sur une option pour voter"],
  ["¡Gracias por votar!", "Thanks for voting!", "Merci d'avoir voté !"],
  ["ENCUESTA CERRADA", "POLL CLOSED", "SONDAGE TERMINÉ"],
  ["{0} voto", "{0} vote", "{0} vote"],
  ["{0} votos", "{0} votes", "{0} votes"],
  ["Termina en {0} días", "Ends in {0} days", "Se termine dans {0} jours"],
  ["Termina en {0} h", "Ends in {0} h", "Se termine dans {0} h"],
  ["Termina en {0} min", "Ends in {0} min", "Se termine dans {0} min"],
  ["Inicia sesión para votar", "Sign in to vote", "Connecte-toi pour voter"],
  ["Esta encuesta ya está cerrada", "This poll is closed already", "Ce sondage est déjà terminé"],
  ["Tu cuenta no puede votar ahora", "Your account cannot vote now", "Ton compte ne peut pas voter maintenant"],
  ["No se pudo votar", "The vote was not counted", "Le vote n'a pas été compté"],
];
