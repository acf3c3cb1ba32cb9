/** What newcomers are called until they choose a name: a word of their language and four digits. */
import { G } from "../../namespace";
import { isTrainerName } from "../profile";

/** For languages whose letters may not stand in a name. */
const ANYWHERE = "Trainer";

export function givenName(): string {
  const digits = String(Math.floor(Math.random() * 10_000)).padStart(4, "0");
  const name = G.T("Entrenador") + digits;
  return isTrainerName(name) ? name : ANYWHERE + digits;
}

export const isGivenName = (name: string): boolean =>
  /\d{4}$/.test(name) && ["Entrenador", ANYWHERE, G.T("Entrenador")].includes(name.slice(0, -4));
