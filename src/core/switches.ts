/** The switches that steer the game from the page's address while it is being developed. A release has none. */
import { G } from "../namespace";
import { page } from "./page";

/** Every switch; "on" means exactly "1". Their readers say what each does. */
export type SwitchName =
  | ("seed" | "fast" | "debug" | "bot" | "char" | "coop" | "mobile" | "packs" | "nopacks" | "lang" | "langs")
  | ("i18ncap" | "skin" | "all" | "caps" | "floor" | "inf" | "god" | "hitbox" | "noAdv" | "plateado" | "coopsrv")
  | ("coopregs" | "regsim" | "netsim" | "nodirect" | "nodedicated" | "legacyNet" | "snapHz" | "inHz" | "netmode")
  | ("noGhost" | "name" | "room" | "autostart" | "n" | "mockauth" | "offline" | "tester" | "iris" | "admin" | "mod")
  | ("mockanon" | "mockconfirm" | "mocknet" | "mockdelay" | "mockresend" | "mockmail" | "mockdelete" | "mocknew")
  | ("mockinvite" | "warn" | "ban" | "banperm" | "sanc" | "mant" | "night" | "discord" | "shiny" | "especial")
  | "arena";

export type Switches = Partial<Record<SwitchName, string>>;

declare module "../namespace" {
  interface Namespace {
    query: Switches;
  }
}

export function setupSwitches(): void {
  G.query = page.globals.GLW_BUILD ? {} : Object.fromEntries(new URLSearchParams(page.search));
}

/** The switch read as a number; the stand-in when it is absent or no number. */
export function switchNumber(name: SwitchName, standIn: number): number {
  const text = G.query[name];
  const value = text ? Number(text) : Number.NaN;
  return Number.isNaN(value) ? standIn : value;
}
