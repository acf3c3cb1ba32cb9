/** What the game's own trainers say in everybody's channel, in the language of whoever plays here. */
import { G } from "../namespace";

const nameOf = (creature: string): string => G.DEX[creature][0];

const spoken = (): string[] => [
  "¿Alguien para cooperativo?",
  `¡Por fin he pasado la planta 12 con ${nameOf("0025")}!`,
  "¿Qué objeto va mejor con la Flauta Amarilla?",
  "GG a todos",
  `${nameOf("0150")} Acorazado me acaba de aplastar. Otra vez.`,
  "Buscando clan activo",
];

export const chatter = (): string[] => spoken().map(G.T);
