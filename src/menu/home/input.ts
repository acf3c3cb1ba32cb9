/** The home menu's step: keys, pointer and pad move one focus, and whatever has it can be opened. */
import type { Game, Rect } from "../../game/game";
import { extend, G } from "../../namespace";
import { confirmed, hit, pressedWay, type Way } from "../controls";
import { MENU_ENTRIES, type PlayMeaning, playMeaning } from "./actions";
import { currencyChips, entryRects, isOffered, neighbour, SLOTS, slotRect, stageRect } from "./layout";

export interface HomeInput {
  /** Where the focus can be, in the order of `menuIdx`. */
  mainMenuRects(): Rect[];
}

declare module "../../game/game" {
  interface Game extends HomeInput {
    dropOpen?: boolean;
    dropIdx?: number;
    /** What the great button stood for in the last step. */
    menuPlay?: PlayMeaning;
  }
}

declare module "../../namespace" {
  interface Namespace {
    /** The band between MENU button and tiles, free for notices. */
    menuAnchor(): { top: number; bottom: number };
  }
}

const MAIN = SLOTS.indexOf("main");
const NOWHERE: Rect = { x: 0, y: 0, w: 0, h: 0 };

/** The great button calls for attention whenever it begins to mean something else. */
function watchPlayButton(game: Game): void {
  const meaning = playMeaning(game);
  if (game.menuPlay !== meaning || !SLOTS[game.menuIdx]) game.menuIdx = MAIN;
  game.menuPlay = meaning;
}

function stepDropdown(game: Game, direction: Way | null): void {
  const { Audio, Input } = G;
  let chosen = game.dropIdx ?? 0;
  if (chosen >= MENU_ENTRIES.length) chosen = 0;
  if (direction === "up" || direction === "down") {
    chosen = (chosen + (direction === "up" ? MENU_ENTRIES.length - 1 : 1)) % MENU_ENTRIES.length;
    Audio.select();
  }
  const { clicked } = Input.mouse;
  const over = game.hoverIdx(entryRects(MENU_ENTRIES.length));
  if (over >= 0) {
    game.hoverUI = true;
    if (game.mouseMoved || clicked) chosen = over;
  }
  game.dropIdx = chosen;

  if (!clicked && !confirmed() && !hit("Escape")) return;
  Input.mouse.clicked = false;
  game.dropOpen = false;
  const takes = clicked ? over >= 0 : confirmed();
  if (takes) game.menuAct(MENU_ENTRIES[chosen].action);
  else Audio.select();
}

function moveFocus(game: Game, direction: Way): void {
  const next = neighbour(SLOTS[game.menuIdx], direction);
  if (!next) return;
  game.menuIdx = SLOTS.indexOf(next);
  G.Audio.select();
}

/** The currencies and the stage open screens without being places of the focus. Answers whether the click is used up. */
function pointBeside(game: Game, onSlot: boolean): boolean {
  const { mouse } = G.Input;
  const chip = currencyChips(game.ctx).find((rect) => game.mouseIn(rect));
  if (!chip && (onSlot || !game.mouseIn(stageRect()))) return false;
  game.hoverUI = true;
  if (!mouse.clicked) return false;
  if (chip) game.menuAct(chip.kind === "gold" ? "shop" : "gacha");
  else game.menuAct("team");
  return true;
}

function updateMenu(this: Game): void {
  watchPlayButton(this);
  if (G.Account.ui?.visible || G.Legal?.blocks() || G.Report?.blocks()) return;
  G.Account.newsTick();
  const direction = pressedWay();
  if (this.newsOpen) {
    this.updateNews(direction);
    return;
  }
  if (this.dropOpen) {
    stepDropdown(this, direction);
    return;
  }
  if (direction) moveFocus(this, direction);
  const places = this.mainMenuRects();
  const clicked = this.mouseMenu(places, "menuIdx") >= 0;
  if (pointBeside(this, this.hoverIdx(places) >= 0)) return;
  if (clicked || confirmed()) this.menuActivate(this.menuIdx);
}

export function setupHomeInput(): void {
  extend<Game, HomeInput>(G.Game.prototype, {
    mainMenuRects() {
      return SLOTS.map((slot) => (isOffered(slot) ? slotRect(slot) : NOWHERE));
    },
  });
  G.Game.prototype.updateMenu = updateMenu;

  G.menuAnchor = () => {
    const button = slotRect("menu");
    return { top: button.y + button.h + 8, bottom: slotRect("missions").y - 6 };
  };
}
