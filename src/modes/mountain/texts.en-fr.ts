/** What the mountain and its trainer say. */
export const MOUNTAIN_TEXTS: [spanish: string, english: string, french: string][] = [
  ["Falda del Pico Albar", "Slopes of Pico Albar", "Pentes du Pico Albar"],
  ["Cueva del Pico Albar", "Cave of Pico Albar", "Grotte du Pico Albar"],
  ["Cima del Pico Albar", "Summit of Pico Albar", "Sommet du Pico Albar"],
  ["PICO ALBAR · FALDA {0}/3", "PICO ALBAR · SLOPES {0}/3", "PICO ALBAR · PENTES {0}/3"],
  ["PICO ALBAR · CUEVA {0}/3", "PICO ALBAR · CAVE {0}/3", "PICO ALBAR · GROTTE {0}/3"],
  ["PICO ALBAR · CIMA {0}/3", "PICO ALBAR · SUMMIT {0}/3", "PICO ALBAR · SOMMET {0}/3"],

  ["Preparación {0} de {1}", "Preparation {0} of {1}", "Préparatifs {0} sur {1}"],
  ["Elige un objeto para la subida", "Choose an item for the climb", "Choisis un objet pour l'ascension"],
  ["Último: un objeto de jefe", "Last one: a boss item", "Dernier : un objet de boss"],
  ["¡Listo para subir!", "Ready to climb!", "Prêt à grimper !"],
  ["Cierzo te espera en la cima", "Cierzo awaits you at the summit", "Cierzo t'attend au sommet"],

  ["¡Ventisca!", "Blizzard!", "Blizzard !"],
  ["El viento sopla hacia la derecha", "The wind blows to the right", "Le vent souffle vers la droite"],
  ["El viento sopla hacia la izquierda", "The wind blows to the left", "Le vent souffle vers la gauche"],

  ["Sigue subiendo por el Pico Albar", "Keep climbing Pico Albar", "Continue l'ascension du Pico Albar"],
  [
    "Arriba, en la cima, te espera Cierzo",
    "Up at the summit, Cierzo is waiting for you",
    "Là-haut, au sommet, Cierzo t'attend",
  ],

  ["CIERZO", "CIERZO", "CIERZO"],
  ["En la cima te espera alguien...", "Someone awaits you at the summit...", "Quelqu'un t'attend au sommet..."],
  ["Cierzo sigue esperando", "Cierzo is still waiting", "Cierzo attend toujours"],
  ["¡Cierzo saca a {0}!", "Cierzo sends out {0}!", "Cierzo envoie {0} !"],
  ["Le quedan {0} Mirlkin", "{0} Mirlkin left", "Il lui reste {0} Mirlkin"],
  [
    "¡Cierzo saca a sus dos últimos Mirlkin!",
    "Cierzo sends out his last two Mirlkin!",
    "Cierzo envoie ses deux derniers Mirlkin !",
  ],
  ["contra tu", "against your", "contre ton"],
  ["¡Cierzo retira a {0}!", "Cierzo calls {0} back!", "Cierzo rappelle {0} !"],
  ["Tu tipo le venía mal", "Your type had the upper hand", "Ton type lui posait problème"],
  ["¡Cierzo usa Tónico Total!", "Cierzo uses a Total Tonic!", "Cierzo utilise un Tonique Total !"],
  ["¡Golpea a {0} para impedirlo!", "Hit {0} to stop it!", "Frappe {0} pour l'en empêcher !"],
  ["¡Tónico Total interrumpido!", "Total Tonic interrupted!", "Tonique Total interrompu !"],
  ["Cierzo se ha quedado sin él", "His tonic is gone", "Son tonique est perdu"],
  ["Tónico Total", "Total Tonic", "Tonique Total"],
  ["{0} se ha curado", "{0} is healed", "{0} est soigné"],
  ["¡Has vencido a Cierzo!", "You defeated Cierzo!", "Tu as vaincu Cierzo !"],
  ["Modo Maestro: la cima es tuya", "Master Mode: the summit is yours", "Mode Maître : le sommet est à toi"],
  ["La cima del Pico Albar es tuya", "The summit of Pico Albar is yours", "Le sommet du Pico Albar est à toi"],
];
