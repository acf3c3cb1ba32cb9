/**
 * The catalogue of all creatures: players look around in it, dress what they have, and choose who goes down next. It
 * also fills a place of the team. Here stands what keys and pointer do; its pictures are in the files named after it.
 */
import type { CharacterDef } from "../../data/creature";
import { clickedOn, type Game, type Rect } from "../../game/game";
import { extend, G, set } from "../../namespace";
import { confirmed, hit, pressedWay } from "../controls";
import { installScreens } from "../screens";
import { textField } from "../text-field";
import { actOn, leaveCatalogue } from "./choice";
import { COLUMNS, cellRect, cellsFrom, grid, showCell, startAt, stepScrolling } from "./grid";
import { ownershipRect, PARTS, regionRect, VARIANTS, variantRect } from "./layout";
import { type CatalogueFilter, OWNERSHIP, regionEntries } from "./list";
import { chooseShiny, chooseVariant, costumeOf, LOOK_KEY, nextCostume, nextLook } from "./looks";

export interface CatalogueScreen {
  openCollection(): void;
  collSetFilter<Key extends keyof CatalogueFilter>(key: Key, value: CatalogueFilter[Key]): void;
  placeDexSearch(rect: Rect): void;
  hideDexSearch(): void;
  updateCollection(): void;
}

declare module "../../game/game" {
  /** The places are there from the first opening on. */
  interface Game extends CatalogueScreen {
    /** The chosen creature's place in the list. */
    collIdx: number;
    /** What the pointer is on: a place in the list, or -1; and a mega form's look, or 0. */
    collHov: number;
    varHov: number;
    /** The step of the last click on a cell. */
    collClickT: number;
  }
}

const DOUBLE_CLICK = 22;
const MOVES = { up: -COLUMNS, down: COLUMNS, left: -1, right: 1 };

const search = textField({
  id: "dex-search",
  hint: "Buscar por nombre o número",
  label: "Buscar Mirlkin por nombre",
  maxLength: 20,
  edited: (text) => G.game.collSetFilter("q", text),
});

/** Finds the creature in the present list. The first one stands in for who is not there. */
function highlight(game: Game, char: CharacterDef | undefined): void {
  game.collIdx = Math.max(0, char ? game.collList().indexOf(char) : 0);
  startAt(game.collIdx);
}

function keepInList(game: Game): void {
  game.collIdx = G.M.clamp(game.collIdx, 0, Math.max(0, game.collList().length - 1));
}

/** The next value, round and round. */
function turn<Value>(values: Value[], now: Value, steps: number): Value {
  return values[(values.indexOf(now) + steps + values.length) % values.length];
}

function stepFilters(game: Game): void {
  const regions = regionEntries().map(({ value }) => value);
  const kinds = OWNERSHIP.map(({ value }) => value);
  const region = regions.find((_, i) => clickedOn(game, regionRect(i, regions.length)));
  const kind = kinds.find((_, i) => clickedOn(game, ownershipRect(i, kinds.length)));
  if (region) game.collSetFilter("reg", region);
  if (kind) game.collSetFilter("own", kind);
  if (hit("q")) game.collSetFilter("reg", turn(regions, game.collFilters().reg, -1));
  if (hit("e")) game.collSetFilter("reg", turn(regions, game.collFilters().reg, 1));
  if (hit("Tab")) game.collSetFilter("own", turn(kinds, game.collFilters().own, 1));
}

/** Moves the highlight, and lets whoever is there speak. */
function lookAt(game: Game, list: CharacterDef[], index: number): void {
  if (index === game.collIdx) return;
  game.collIdx = index;
  G.Audio.select();
  if (game.unlocked(list[index])) G.Audio.cryLater(game.showDex(list[index]));
}

function stepKeys(game: Game, list: CharacterDef[]): void {
  const way = pressedWay();
  if (!way || !list.length) return;
  lookAt(game, list, G.M.clamp(game.collIdx + MOVES[way], 0, list.length - 1));
  showCell(game.collIdx);
}

/** Answers whether a creature was chosen. */
function stepCells(game: Game, list: CharacterDef[]): boolean {
  game.collHov = -1;
  for (const i of cellsFrom(grid.first, list.length)) {
    const click = clickedOn(game, cellRect(i));
    if (game.mouseIn(cellRect(i))) game.collHov = i;
    if (!click) continue;
    const again = i === game.collIdx && game.frame - game.collClickT < DOUBLE_CLICK;
    game.collClickT = game.frame;
    if (!again) {
      lookAt(game, list, i);
      continue;
    }
    if (typeof game.teamPick === "number") actOn(game, list[i]);
    else game.collectionPick(list[i]);
    return true;
  }
  return false;
}

/** Answers whether the list may have changed. */
function stepHeart(game: Game, char: CharacterDef): boolean {
  if (!game.unlocked(char) || !(clickedOn(game, PARTS.heart) || hit("f"))) return false;
  game.toggleFav(char);
  keepInList(game);
  return true;
}

function stepLooks(game: Game, char: CharacterDef): void {
  game.varHov = 0;
  for (const variant of char.mega ? VARIANTS : []) {
    const click = clickedOn(game, variantRect(variant));
    if (game.mouseIn(variantRect(variant))) game.varHov = variant;
    if (click) chooseVariant(game, char, variant);
  }
  const costume = costumeOf(game, char);
  const shiny = game.hasShiny(char);
  if (costume && clickedOn(game, PARTS.costume)) nextCostume(char, costume);
  if ((costume || shiny) && clickedOn(game, PARTS.plain)) chooseShiny(game, char, false);
  if (shiny && clickedOn(game, PARTS.shiny)) chooseShiny(game, char, true);
  if (hit(LOOK_KEY) && game.unlocked(char)) nextLook(game, char);
}

function updateCollection(this: Game): void {
  stepFilters(this);
  keepInList(this);
  const list = this.collList();
  stepKeys(this, list);
  stepScrolling(this, list.length);
  if (stepCells(this, list)) return;

  const char = list[this.collIdx];
  if (char) {
    if (stepHeart(this, char)) return;
    stepLooks(this, char);
    if (clickedOn(this, PARTS.action) || confirmed()) {
      actOn(this, char);
      return;
    }
  }
  if (!clickedOn(this, G.UI.BACK) && !hit("Escape")) return;
  G.Audio.select();
  leaveCatalogue(this);
}

export function setupCatalogue(): void {
  extend<Game, CatalogueScreen>(G.Game.prototype, {
    openCollection() {
      const filters = this.collFilters();
      const leader = this.selectedChar();
      search.clear();
      filters.q = "";
      if (filters.reg !== "all") filters.reg = String(leader.region);
      set(this, { collHov: -1, varHov: 0, collClickT: -DOUBLE_CLICK });
      highlight(this, leader);
      this.state = "collection";
    },

    collSetFilter(key, value) {
      const filters = this.collFilters();
      if (filters[key] === value) return;
      const char = this.collList()[this.collIdx];
      filters[key] = value;
      this.collListed = null;
      if (key !== "q") G.Audio.select();
      highlight(this, char);
    },

    placeDexSearch: search.place,
    hideDexSearch: search.hide,
    updateCollection,
  });

  installScreens(
    {
      collection: {
        step: (game) => game.updateCollection(),
        draw: (game, ctx) => game.drawCollection(ctx),
        music: "dex",
      },
    },
    (game) => game.state !== "collection" && game.hideDexSearch(),
  );
}
