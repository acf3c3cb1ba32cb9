/** What the devices say: the layout editor, the gamepad, and the screen that asks to turn a phone. */
export const CORE_TEXTS: [spanish: string, english: string, french: string][] = [
  [
    "Arrastra para mover · toca uno para cambiar su tamaño",
    "Drag to move · tap one to change its size",
    "Glisse pour déplacer · touche pour changer la taille",
  ],
  ["Tamaño", "Size", "Taille"],
  ["Mostrar en la partida", "Show during the run", "Afficher pendant la partie"],
  ["Ocultar en la partida", "Hide during the run", "Masquer pendant la partie"],

  [
    "El mando se desconectó al vibrar: vibración desactivada (Opciones > Controles)",
    "The gamepad disconnected while vibrating: vibration is now off (Options > Controls)",
    "La manette s'est déconnectée en vibrant : vibration désactivée (Options > Contrôles)",
  ],

  ["Gira el dispositivo", "Rotate your device", "Tourne ton appareil"],
  ["Gloomwell se juega en horizontal.", "Gloomwell is played in landscape.", "Gloomwell se joue en mode paysage."],
];
