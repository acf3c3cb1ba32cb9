/**
 * The encyclopedia's screen: a card for each category, and behind it the list of its pages with the chosen one beside.
 * Here stands what keys and pointer do; pictures are in the files named after them.
 */
import { beginAnew } from "../../core/unfolding";
import { clickedOn, type Game, type Rect } from "../../game/game";
import { extend, G, set } from "../../namespace";
import { confirmed, hit, pressedWay, type Way } from "../controls";
import { installScreens } from "../screens";
import { textField } from "../text-field";
import { CATEGORIES, type Category } from "./categories";
import type { CategoryCode, WikiEntry } from "./entry";
import { filtersOf, narrowed, type WikiFilter } from "./filters";
import { COLUMNS, cardRect, DETAIL_TEXT, GRID, LIST, lastScroll, PITCH, TILE, tileRect, UPPER_CARDS } from "./layout";

/**
 * A button as it was last painted. Only its filter's id is used after a click: stepFilters looks
 * that id up again in the filters of the open category.
 */
export interface FilterButton extends Rect {
  filter: WikiFilter;
}

export interface WikiView {
  /** The open category's place, and the focused card's. */
  cat: number;
  home: number;
  view: "home" | "list";
  /** The chosen page's place in the list as it is shown. */
  sel: number;
  /** The tile that the pointer is on, or -1. */
  hover: number;
  /**
   * Where the list should stand, between 0 and lastScroll. Clicks are tested against this value,
   * not against the gliding `drawn`.
   */
  scroll: number;
  /** The same as it is drawn: it follows in a few steps. */
  drawn: number;
  /** The filters' buttons as they were last drawn. */
  fRects: FilterButton[];
  /** Set once it has been opened. */
  init: boolean;
  /** What is searched for, in all categories. */
  q: string;
  /**
   * Kept per category while others are open. A category without an entry counts as showing its
   * first filter.
   */
  filt: Partial<Record<CategoryCode, string>>;
  /** The page whose text is shown, how far it is scrolled, and how far it can be. */
  detKey: string;
  detScroll: number;
  /**
   * Starts at 0, and until it is raised the wheel cannot move the text.
   */
  detMax: number;
}

export interface WikiScreen {
  openWiki(): void;
  updateWiki(): void;
  updateWikiHome(): void;
}

declare module "../../game/game" {
  interface Game extends WikiScreen {
    wikiV?: WikiView;
  }
}

const TEXT_NOTCH = 24;
/**
 * Share of the remaining way covered in one step: from 0 towards 60, `drawn` goes to 24, then
 * 38.4, then 47.04.
 */
const GLIDE = 0.4;

const newView = (): WikiView => ({
  cat: 0,
  home: 0,
  view: "home",
  sel: 0,
  hover: -1,
  scroll: 0,
  drawn: 0,
  fRects: [],
  init: false,
  q: "",
  filt: {},
  detKey: "",
  detScroll: 0,
  detMax: 0,
});

/** Lasts as long as the page. */
export const viewOf = (game: Game): WikiView => (game.wikiV ??= newView());

export const openCategory = (view: WikiView): Category => CATEGORIES[view.cat];

/**
 * Worked out anew at each call. `sel` and `hover` are places in this result, so whatever changes
 * the filter or the search must also call toTop.
 */
export function shownEntries(view: WikiView): WikiEntry[] {
  const category = openCategory(view);
  return narrowed(category, view.filt[category.code], view.q);
}

/**
 * `drawn` is set together with `scroll`, so a new list stands at its top at once instead of
 * gliding there.
 */
function toTop(view: WikiView): void {
  set(view, { sel: 0, scroll: 0, drawn: 0, hover: -1 });
}

export const search = textField({
  id: "wiki-search",
  hint: "Buscar objetos, Mirlkin, salas...",
  label: "Buscar en la Wiki",
  maxLength: 24,
  font: 7,
  corner: 8,
  // The field is made when the module loads, so it fetches the view of the current game at each
  // edit rather than holding one.
  edited(text) {
    const view = viewOf(G.game);
    view.q = text;
    toTop(view);
  },
});

/**
 * With four cards above and three below, Down from 3 aims at 7 and is cut to 6, and Up from 4
 * leads to 1. Left and Right stop at the ends of their own row.
 */
function nextCard(home: number, way: Way): number {
  const upper = home < UPPER_CARDS;
  const [first, last] = upper ? [0, UPPER_CARDS - 1] : [UPPER_CARDS, CATEGORIES.length - 1];
  if (way === "left") return Math.max(first, home - 1);
  if (way === "right") return Math.min(last, home + 1);
  if (way === "down") return upper ? Math.min(CATEGORIES.length - 1, home + UPPER_CARDS) : home;
  return upper ? home : home - UPPER_CARDS + 1;
}

/**
 * The search and each category's filter survive this. The old buttons are dropped, so a click
 * cannot hit those of the category shown before until new ones have been drawn.
 */
function openCard(view: WikiView, card: number): void {
  toTop(view);
  set(view, { cat: card, home: card, view: "list", fRects: [] });
  beginAnew();
  G.Audio.select();
}

function updateWikiHome(this: Game): void {
  const view = viewOf(this);
  const way = pressedWay();
  const next = way ? nextCard(view.home, way) : view.home;
  if (next !== view.home) G.Audio.select();
  view.home = next;
  for (const card of CATEGORIES.keys()) {
    const rect = cardRect(card);
    // Focus follows the pointer only while it moves; a resting one would undo each step made with
    // the keys.
    if (this.mouseMoved && this.mouseIn(rect)) view.home = card;
    if (!clickedOn(this, rect)) continue;
    openCard(view, card);
    return;
  }
  if (confirmed()) {
    openCard(view, view.home);
    return;
  }
  if (!hit("Escape") && !clickedOn(this, G.UI.BACK)) return;
  G.Audio.select();
  this.state = "menu";
}

/** Chooses a page, and lets whoever is on it speak. */
function lookAt(view: WikiView, entries: WikiEntry[], index: number): void {
  // Choosing the same page again, or a place outside the list, changes nothing and makes no sound.
  if (index === view.sel || !entries[index]) return;
  view.sel = index;
  G.Audio.select();
  const { dex } = entries[index];
  const { code } = openCategory(view);
  if (dex && (code === "e" || code === "b")) G.Audio.cryLater(dex);
}

/** Scrolls no further than needed. */
function showTile(view: WikiView, count: number): void {
  // The row's upper edge. The first clamp brings the whole row into the grid with the least
  // movement, and the second keeps the list from passing its ends.
  const top = PITCH * Math.floor(view.sel / COLUMNS);
  view.scroll = G.M.clamp(view.scroll, top + TILE - GRID.h, top);
  view.scroll = G.M.clamp(view.scroll, 0, lastScroll(count));
}

function stepKeys(view: WikiView, entries: WikiEntry[]): void {
  const way = pressedWay();
  if (!way) return;
  const steps = { up: -COLUMNS, down: COLUMNS, left: -1, right: 1 }[way];
  // No page lies there, so the choice stays. This covers both ends and an empty list, while Right
  // at the end of a row goes on to the next row.
  if (!entries[view.sel + steps]) return;
  lookAt(view, entries, view.sel + steps);
  showTile(view, entries.length);
}

function stepFilters(game: Game, view: WikiView): void {
  const category = openCategory(view);
  const filters = filtersOf(category);
  // An unset or unknown filter gives -1, which is raised to 0, the first filter.
  const chosen = Math.max(
    0,
    filters.findIndex(({ id }) => id === view.filt[category.code]),
  );
  let next = chosen;
  // Adding the length less one steps back without going negative: with five filters, 0 becomes 4.
  if (hit("q", "PageUp")) next = (chosen + filters.length - 1) % filters.length;
  if (hit("e", "PageDown", "Tab")) next = (chosen + 1) % filters.length;
  const pressed = view.fRects.find((button) => clickedOn(game, button));
  if (pressed) next = filters.findIndex(({ id }) => id === pressed.filter.id);
  if (next === chosen) return;
  view.filt[category.code] = filters[next].id;
  toTop(view);
  G.Audio.select();
}

function stepWheel(game: Game, view: WikiView, count: number): void {
  // Only the direction counts, so a turn of 3 moves as far as a turn of 1.
  const notch = Math.sign(G.Input.mouse.wheel);
  if (notch && game.mouseIn(LIST)) view.scroll = G.M.clamp(view.scroll + notch * PITCH, 0, lastScroll(count));
  if (notch && game.mouseIn(DETAIL_TEXT)) {
    view.detScroll = G.M.clamp(view.detScroll + notch * TEXT_NOTCH, 0, view.detMax);
  }
  const way = view.scroll - view.drawn;
  // Less than one away, it lands exactly; the glide alone would only come ever closer.
  view.drawn = G.Settings.reduceMotion || Math.abs(way) < 1 ? view.scroll : view.drawn + GLIDE * way;
}

function stepTiles(game: Game, view: WikiView, entries: WikiEntry[]): void {
  view.hover = -1;
  if (!game.mouseIn(GRID)) return;
  // Tests just the rows that can touch the grid, with one more than its height holds, since a
  // scrolled list may show a part of a row at either edge.
  const first = COLUMNS * Math.floor(view.scroll / PITCH);
  const last = Math.min(entries.length, first + COLUMNS * Math.ceil(1 + GRID.h / PITCH));
  for (let i = first; i < last; i++) {
    const rect = tileRect(i, view.scroll);
    const click = clickedOn(game, rect);
    if (game.mouseIn(rect)) view.hover = i;
    if (click) lookAt(view, entries, i);
  }
}

function updateWiki(this: Game): void {
  const view = viewOf(this);
  if (view.view === "home") {
    this.updateWikiHome();
    return;
  }
  stepFilters(this, view);
  // Read after the filters have been stepped, so everything below works on the list as it now is.
  const entries = shownEntries(view);
  // The list may have become shorter since the last step. An empty one leaves the choice at 0.
  view.sel = G.M.clamp(view.sel, 0, Math.max(0, entries.length - 1));
  stepKeys(view, entries);
  stepWheel(this, view, entries.length);
  stepTiles(this, view, entries);
  if (!hit("Escape") && !clickedOn(this, G.UI.BACK)) return;
  // The category just left becomes the focused card.
  set(view, { view: "home", home: view.cat });
  search.hide();
  G.Audio.select();
}

export function setupWikiScreen(): void {
  extend<Game, WikiScreen>(G.Game.prototype, {
    // Leads to the cards even if a list was open before; the search, the filters and the focused
    // card are kept.
    openWiki() {
      set(viewOf(this), { view: "home", init: true });
      const { Settings } = G;
      // Replaced by a copy rather than changed in place, and only when there is something to
      // reset.
      if (Settings.wiki.n !== 0) Settings.wiki = { ...Settings.wiki, n: 0 }; // whatever was discovered is seen now
      this.state = "wiki";
    },

    updateWiki,
    updateWikiHome,
  });

  // The second function hides the search field in every state but the wiki's, which covers ways
  // out that do not pass through updateWiki.
  installScreens(
    { wiki: { step: (game) => game.updateWiki(), draw: (game, ctx) => game.drawWiki(ctx), music: "calm" } },
    (game) => game.state !== "wiki" && search.hide(),
  );
}
