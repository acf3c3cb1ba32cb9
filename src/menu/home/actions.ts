/** What the home menu's controls do. */
import { openAddress } from "../../core/browser/address";
import type { Game } from "../../game/game";
import { extend, G, set } from "../../namespace";
import { SLOTS, type Slot } from "./layout";
import { savedRun } from "./saved-run";

export interface HomeActions {
  /** By its place in `SLOTS`. */
  menuActivate(slot: number): void;
  /** A slot's name, an entry of the MENU list, or what a news slide asks for. */
  menuAct(action: string, slide?: { url?: string }): void;
}

declare module "../../game/game" {
  interface Game extends HomeActions {}
}

export interface MenuEntry {
  action: "options" | "news" | "wiki" | "patches" | "help" | "credits" | "legal";
  label: string;
}

/** As many as a phone has room for. Further pages open from others, as the type chart does from the team. */
export const MENU_ENTRIES: readonly MenuEntry[] = [
  { action: "options", label: "OPCIONES" },
  { action: "news", label: "NOTICIAS" },
  { action: "wiki", label: "WIKI" },
  { action: "patches", label: "PARCHES" },
  { action: "help", label: "CÓMO SE JUEGA" },
  { action: "credits", label: "CRÉDITOS" },
  { action: "legal", label: "AVISO LEGAL" },
];

const isSlot = (action: string): action is Slot => (SLOTS as readonly string[]).includes(action);

/** What the great button stands for. */
export type PlayMeaning = "room" | "continue" | "single";

export function playMeaning(game: Game): PlayMeaning {
  if (G.Coop.inRoom()) return "room";
  return savedRun(game) ? "continue" : "single";
}

function play(game: Game): void {
  const meaning = playMeaning(game);
  if (meaning === "room") G.Coop.openLobby();
  else if (meaning === "single") G.Liga.openModes?.(game);
  else void game.continueRun();
}

/** What controls, entries of the list and news slides can ask for. */
export type MenuAction = Slot | MenuEntry["action"] | "discord" | "kofi" | "coop" | "url";

const ACTIONS: Record<MenuAction, (game: Game, slide?: { url?: string }) => void> = {
  main: play,
  team: (game) => game.openTeam(),
  gacha: (game) => game.openGacha(),
  shop: () => G.Shop?.open(),
  collection: (game) => game.openCollection(),
  board: (game) => game.openLeaderboard(),
  missions: (game) => game.openMissions(),
  friends: () => G.Friends?.open(),
  clan: () => G.Clan?.open(),
  chat: () => G.Chat?.open(),
  fs: () => void G.toggleFullscreen(),
  profile: (game) => game.openProfile(),
  menu: (game) => set(game, { dropOpen: true, dropIdx: 0 }),

  options: (game) => game.openOptions("menu"),
  news: (game) => set(game, { newsOpen: true }),
  wiki: (game) => game.openWiki(),
  patches: (game) => game.openPatches(),
  help: (game) => set(game, { state: "help" }),
  credits: (game) => set(game, { state: "credits", creditsScroll: 0, creditsDone: false, creditsMsg: null }),
  legal: () => G.Legal?.open(),

  discord: () => G.UI.openDiscord(),
  kofi: () => G.UI.openKofi(),
  coop: (game) => game.openCoopFlow(),
  url: (_game, { url = "" } = {}) => url.startsWith("https://") && openAddress(url),
};

const isAction = (name: string): name is MenuAction => Object.hasOwn(ACTIONS, name);

export function setupHomeActions(): void {
  extend<Game, HomeActions>(G.Game.prototype, {
    menuActivate(index) {
      G.Input.mouse.clicked = false;
      G.Audio.confirm();
      this.teamPick = null; // whoever opens the catalogue here fills no place
      ACTIONS[SLOTS[index]](this);
    },

    menuAct(action, slide) {
      if (isSlot(action)) {
        this.menuActivate(SLOTS.indexOf(action));
        return;
      }
      if (action !== "options") G.Audio.confirm();
      if (isAction(action)) ACTIONS[action](this, slide);
    },
  });
}
