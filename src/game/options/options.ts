/**
 * The options: tabs of rows, where every change counts at once. What the rows are stands in `tabs.ts`, how they
 * answer to keys and clicks in `rows.ts`.
 */
import { extend, G } from "../../namespace";
import { clickedOn, consumeClick, type Game } from "../game";
import { moveAmongBindings } from "./bindings";
import { actOnBinding, stepCapture, stopCapture } from "./capture";
import { currentTab, isRow, itemsOf, type OptionItem, say } from "./items";
import { RESET, tabRect } from "./layout";
import { actOnRow, dragSlider, readWish } from "./rows";
import { leaveOutMissing, OPTION_TABS, type OptionTab, offerRegions, placeTouchTab } from "./tabs";

export interface GameOptions {
  openOptions(from: "menu" | "pause"): void;
  updateOptions(): void;
  /** Shows the tab that belongs to the device: touch controls may come and go. */
  optSyncTabs(): void;
}

declare module "../game" {
  interface Game extends GameOptions {}
}

const FADE_IN = 10;

/** Another page of the program has the player's attention. */
const isCovered = (): boolean => Boolean(G.Confirm?.open || G.Report?.blocks());

/** A new start of the page must not end a run that cannot be saved, nor a shared one. */
function canRestart(game: Game): boolean {
  if (G.Coop.active) return false;
  const inRun = game.optFrom === "pause" && Boolean(game.room);
  return !inRun || game.saveRun();
}

/** Whatever was put together in the old language is made anew. */
async function restart(game: Game): Promise<void> {
  await G.RunStore.flush(false).catch(() => false);
  G.I18n.set(G.Settings.lang);
  game.langChanged = false;
}

function leave(game: Game): void {
  if (game.langChanged && G.Settings.lang && canRestart(game)) {
    restart(game);
    return;
  }
  stopCapture(game);
  game.langChanged = false;
  game.state = game.optFrom === "pause" && game.player ? "pause" : "menu";
  game.optDrag = null;
  consumeClick();
  G.Audio.select();
}

function turnTabs(game: Game): void {
  const { Input } = G;
  const count = OPTION_TABS.length;
  const now = game.optTab ?? 0;
  let next = now;
  if (Input.hit("q")) next = (now + count - 1) % count;
  if (Input.hit("e") || Input.hit("Tab")) next = (now + 1) % count;
  for (let i = 0; i < count; i++) if (clickedOn(game, tabRect(i))) next = i;
  if (next === now) return;
  game.optTab = next;
  game.optIdx = 0;
  game.optDrag = null;
  G.Audio.select();
}

function resetTab(game: Game, tab: OptionTab): void {
  const keys = tab.keys ?? tab.rows.flatMap((row) => ("key" in row ? [row.key] : []));
  G.Settings.reset(keys);
  placeTouchTab();
  game.pauseSnap = null;
  say(game, `${tab.name}: valores de serie`);
  G.Audio.confirm();
}

function moveSelection(game: Game, items: OptionItem[]): void {
  const { Input } = G;
  const up = Input.hit("ArrowUp") || Input.hit("w");
  const down = Input.hit("ArrowDown") || Input.hit("s");
  if (up === down) return;
  const step = up ? -1 : 1;
  const next = items[0].kind === "key" ? moveAmongBindings(game.optIdx, step) : game.optIdx + step;
  game.optIdx = (next + items.length) % items.length;
  G.Audio.select();
}

/** Answers the entry under the pointer. */
function followPointer(game: Game, items: OptionItem[]): number {
  const over = items.findLastIndex(({ rect }) => game.mouseIn(rect));
  if (over < 0) return over;
  game.hoverUI = true;
  if ((game.mouseMoved || G.Input.mouse.clicked) && !game.optDrag) game.optIdx = over;
  return over;
}

export function setupOptions(): void {
  extend<Game, GameOptions>(G.Game.prototype, {
    openOptions(from) {
      offerRegions();
      leaveOutMissing();
      placeTouchTab();
      this.optFrom = from;
      this.state = "options";
      for (const code of ["en", "fr"]) G.I18n.load(code); // so that whoever tries them reads each at once
      this.optTab ??= 0;
      this.optIdx = 0;
      this.optT = 0;
      this.optDrag = this.optCap = this.optMsg = null;
      G.Audio.confirm();
    },

    optSyncTabs() {
      placeTouchTab();
      this.optIdx = 0;
    },

    updateOptions() {
      if (isCovered()) return;
      this.optT = Math.min(FADE_IN, this.optT + 1);
      if (this.optCap) {
        stepCapture(this);
        return;
      }
      if (G.Input.hit("Escape") || clickedOn(this, G.UI.BACK)) {
        leave(this);
        return;
      }
      turnTabs(this);
      const tab = currentTab(this);
      if (tab.kind !== "data" && clickedOn(this, RESET)) resetTab(this, tab);

      const items = itemsOf(tab);
      if (this.optIdx >= items.length) this.optIdx = 0;
      moveSelection(this, items);
      const over = followPointer(this, items);
      const clicked = over === this.optIdx && G.Input.mouse.clicked;
      if (clicked) G.Input.mouse.clicked = false; // the button stays down, for a slider to follow
      const item = items[this.optIdx];
      const wish = readWish(clicked);
      if (isRow(item)) actOnRow(this, item, wish);
      else actOnBinding(this, item, wish);
      if (this.optDrag) dragSlider(this);
    },
  });
}
