/** English and French of shared runs: why a room closed, and how the connection is doing. */
export const COOP_TEXTS: [spanish: string, english: string, french: string][] = [
  ["Cooperativo", "Co-op", "Coopération"],
  ["Sala cerrada", "Room closed", "Salon fermé"],
  ["Buscando la sala {0}…", "Looking for room {0}…", "Recherche du salon {0}…"],
  ["¡Empieza la partida!", "The run begins!", "La partie commence !"],
  ["No se pudo invitar", "Couldn't send the invitation", "L'invitation n'est pas partie"],
  ["{0} se ha desconectado", "{0} has disconnected", "{0} s'est déconnecté"],
  ["¡{0} ha vuelto!", "{0} is back!", "{0} est de retour !"],

  [
    "Sin conexión con el servidor: el cooperativo necesita internet.",
    "No connection to the server: co-op needs the internet.",
    "Pas de connexion au serveur : le mode coopératif a besoin d'internet.",
  ],
  [
    "Tienes otra versión del juego que el anfitrión. Recargad los dos la página (Ctrl+F5) y volved a entrar.",
    "You and the host have different versions of the game. You both need to reload the page (Ctrl+F5) and join again.",
    "Toi et l'hôte n'avez pas la même version du jeu. Rechargez tous les deux la page (Ctrl+F5), puis reviens.",
  ],
  [
    "Sala llena (máximo 4 jugadores).",
    "The room is full (4 players at most).",
    "Le salon est plein (4 joueurs au plus).",
  ],
  [
    "Sala llena (máximo 12 conexiones).",
    "The room is full (12 connections at most).",
    "Le salon est plein (12 connexions au plus).",
  ],
  [
    "No se pudo conectar con el servidor. Inténtalo de nuevo.",
    "Couldn't reach the server. Try again.",
    "Impossible de joindre le serveur. Réessaie.",
  ],
  ["Esa partida ya ha empezado.", "That run has already begun.", "Cette partie a déjà commencé."],
  ["No existe ninguna sala con ese código.", "There is no room with that code.", "Aucun salon n'a ce code."],
  [
    "La partida ha empezado justo cuando entrabas. Vuelve a entrar en la sala.",
    "The run began just as you came in. Join the room again.",
    "La partie a commencé au moment où tu entrais. Reviens dans le salon.",
  ],
  [
    "La partida ha empezado sin ti (sala llena).",
    "The run began without you (the room was full).",
    "La partie a commencé sans toi (salon plein).",
  ],
  ["El anfitrión ha cerrado la sala.", "The host has closed the room.", "L'hôte a fermé le salon."],
  [
    "Se ha perdido la conexión con el servidor del cooperativo. Vuelve a crear la sala o a unirte.",
    "The connection to the co-op server was lost. Create the room or join it again.",
    "La connexion au serveur de coop est perdue. Recrée le salon ou rejoins-le.",
  ],

  [
    "Sin conexión con el servidor… reconectando",
    "No connection to the server… reconnecting",
    "Pas de connexion au serveur… reconnexion",
  ],
  ["Conexión recuperada · sincronizando…", "Reconnected · catching up…", "Connexion rétablie · synchronisation…"],
  ["Conexión recuperada", "Reconnected", "Connexion rétablie"],
  ["El anfitrión no responde… esperando", "The host isn't responding… waiting", "L'hôte ne répond pas… en attente"],

  ["Europa", "Europe", "Europe"],
  ["América (Este)", "America (East)", "Amérique (Est)"],
  ["América (Oeste)", "America (West)", "Amérique (Ouest)"],
  ["Asia", "Asia", "Asie"],
];
