/** What is announced while a boss fights. */
export const BOSS_FIGHT_TEXTS: [spanish: string, english: string, french: string][] = [
  ["¡{0} se enfurece!", "{0} flies into a rage!", "{0} devient fou de rage !"],
  ["¡Mega-{0}!", "Mega-{0}!", "Mega-{0} !"],
  ["¡Golpe final!", "Final blow!", "Coup final !"],
  ["Interrúmpelo o busca el hueco", "Interrupt it or find the gap", "Interromps-le ou trouve la faille"],
  ["¡Interrumpido!", "Interrupted!", "Interrompu !"],
  ["{0} queda aturdido", "{0} is stunned", "{0} est étourdi"],
];
