/** What newcomers are called until they choose a name: a word of their language and four digits. */
import { G } from "../../namespace";

/** For languages whose letters may not stand in a name. */
const ANYWHERE = "Trainer";

export const isGivenName = (name: string): boolean =>
  /\d{4}$/.test(name) && ["Entrenador", ANYWHERE, G.T("Entrenador")].includes(name.slice(0, -4));
