/** What the home menu's controls do. */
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

/** The game's own method that opens each screen. */
const SCREENS = {
  team: "openTeam",
  gacha: "openGacha",
  collection: "openCollection",
  board: "openLeaderboard",
  missions: "openMissions",
  profile: "openProfile",
  wiki: "openWiki",
  patches: "openPatches",
} as const;
const OVERLAYS = { shop: "Shop", friends: "Friends", clan: "Clan", chat: "Chat", legal: "Legal" } as const;

export interface MenuEntry {
  action: "options" | "news" | "wiki" | "patches" | "help" | "credits" | "legal";
  label: string;
}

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

function openAddress(address = ""): void {
  if (!address.startsWith("https://")) return;
  try {
    window.open(address, "_blank", "noopener");
  } catch {} // some web views open no windows
}

const ACTIONS: Record<string, (game: Game, slide?: { url?: string }) => void> = {
  news(game) {
    game.newsOpen = true;
  },
  options: (game) => game.openOptions("menu"),
  help(game) {
    game.state = "help";
  },
  credits(game) {
    set(game, { state: "credits", creditsScroll: 0, creditsDone: false, creditsMsg: null });
  },
  discord: () => G.UI.openDiscord(),
  kofi: () => G.UI.openKofi(),
  coop: (game) => game.openCoopFlow(),
  url: (_game, slide) => openAddress(slide?.url),
};

const has = <Table extends object>(table: Table, name: string): name is Extract<keyof Table, string> =>
  Object.hasOwn(table, name);

function open(game: Game, to: string): void {
  game.teamPick = null; // whoever opens the catalogue here fills no place
  if (has(SCREENS, to)) game[SCREENS[to]]();
  else if (has(OVERLAYS, to)) G[OVERLAYS[to]]?.open();
}

export function setupHomeActions(): void {
  extend<Game, HomeActions>(G.Game.prototype, {
    menuActivate(index) {
      const slot = SLOTS[index];
      G.Input.mouse.clicked = false;
      G.Audio.confirm();
      if (slot === "main") play(this);
      else if (slot === "fs") G.toggleFullscreen();
      else if (slot === "menu") set(this, { dropOpen: true, dropIdx: 0 });
      else open(this, slot);
    },

    menuAct(action, slide) {
      if (isSlot(action)) {
        this.menuActivate(SLOTS.indexOf(action));
        return;
      }
      if (action !== "options") G.Audio.confirm();
      if (has(ACTIONS, action)) ACTIONS[action](this, slide);
      else open(this, action);
    },
  });
}
