/** What is said of saved runs, and of a party's turns at its loot. */
export const SAVED_RUN_TEXTS: [spanish: string, english: string, french: string][] = [
  ["Dos partidas guardadas", "Two saved runs", "Deux parties sauvegardées"],
  [
    "En tu cuenta hay una partida guardada (planta {0}) y estás jugando otra, empezada sin conexión.",
    "Your account has a saved run (floor {0}), and you're playing another one that began offline.",
    "Ton compte contient une partie sauvegardée (étage {0}), et tu en joues une autre, commencée hors ligne.",
  ],
  [
    "En tu cuenta hay una partida guardada (planta {0}) y estás jugando otra.",
    "Your account has a saved run (floor {0}), and you're playing another one.",
    "Ton compte contient une partie sauvegardée (étage {0}), et tu en joues une autre.",
  ],
  [
    "Solo puede quedar una guardada. ¿Cuál conservas?",
    "Only one can be saved. Which one do you want to keep?",
    "Une seule peut rester sauvegardée. Laquelle gardes-tu ?",
  ],
  ["Guardar la actual", "Save this one", "Sauvegarder celle-ci"],
  ["Conservar la de la cuenta", "Keep the account's", "Garder celle du compte"],
  [
    "Partida anterior terminada en la planta {0}: récord y recompensas guardados",
    "Your last run ended on floor {0}: record and rewards saved",
    "Ta partie précédente s'est terminée à l'étage {0} : record et récompenses sauvegardés",
  ],
  [
    "Dispositivo sin espacio: la partida no está guardada. No cierres el juego",
    "This device is out of space: your run isn't saved. Don't close the game",
    "Plus de place sur cet appareil : partie non sauvegardée. Ne ferme pas le jeu",
  ],
  ["Esta partida ya terminó", "This run is over", "Cette partie est finie"],
  [
    "Acabó en otra pestaña o dispositivo: aquí ya no cuenta",
    "It ended in another tab or device: it no longer counts here",
    "Elle s'est finie dans un autre onglet ou appareil : ici, elle ne compte plus",
  ],
  [
    "Esta partida ya terminó en otra pestaña o dispositivo",
    "This run already ended in another tab or device",
    "Cette partie s'est déjà finie dans un autre onglet ou appareil",
  ],
  [
    "Esta partida siguió en otra pestaña o dispositivo: continúala desde el menú",
    "This run went on in another tab or device: continue it from the menu",
    "Cette partie a continué dans un autre onglet ou appareil : reprends-la depuis le menu",
  ],
  [
    "Las recompensas llegarán cuando vuelva la conexión",
    "Your rewards will arrive once you're back online",
    "Les récompenses arriveront quand la connexion reviendra",
  ],
  [
    "Las recompensas te esperan en la cuenta con la que empezaste",
    "Your rewards are waiting in the account you started with",
    "Tes récompenses t'attendent sur le compte avec lequel tu as commencé",
  ],
  [
    "Este dispositivo no tiene espacio: tus recompensas esperan. No cierres el juego",
    "This device is out of space: your rewards are waiting. Don't close the game",
    "Plus de place sur cet appareil : tes récompenses attendent. Ne ferme pas le jeu",
  ],
  ["¡Elegid vuestro objeto!", "Choose your item!", "Choisissez votre objet !"],
  ["Cada uno en su turno, 15 segundos", "In turns, 15 seconds each", "Chacun son tour, 15 secondes"],
  [
    "¡Se acabó el tiempo! Te llevas uno al azar",
    "Time's up! You get a random one",
    "Temps écoulé ! Tu en reçois un au hasard",
  ],
];
