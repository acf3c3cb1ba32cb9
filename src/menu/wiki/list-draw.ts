/** A category as it looks when it is open: its filters, the grid of its pages, and the chosen page. */
import { unfold, unfoldEach } from "../../core/unfolding";
import { radial } from "../../fx/room/shapes";
import type { Game } from "../../game/game";
import { box, poly, rim, roundRect } from "../../hud/kit/paths";
import { keptSurface } from "../../hud/kit/surfaces";
import { extend, G } from "../../namespace";
import { drawScrollbar } from "../lists";
import { fitText } from "../menu-kit";
import type { Category } from "./categories";
import { type Ctx, NEW_COLOUR, type WikiEntry } from "./entry";
import { entriesOf, filtersOf } from "./filters";
import {
  COLUMNS,
  filterRect,
  GRID,
  GRID_BAR,
  gridHeight,
  inPairs,
  LIST,
  lastScroll,
  PITCH,
  SEARCH,
  TILE,
  tileRect,
} from "./layout";
import { openCategory, search, shownEntries, viewOf, type WikiView } from "./screen";

export interface WikiDrawing {
  drawWiki(ctx: Ctx): void;
}

declare module "../../game/game" {
  interface Game extends WikiDrawing {}
}

const RADIUS = 7;
const PICTURE = 38;
/** Tiles move out of step. */
const PHASE = 7;
const CORNER = 12;

function drawHead(ctx: Ctx, { name, icon, code }: Category, shown: number): void {
  const { HUD, UI } = G;
  icon(ctx, 30, 29, 26);
  HUD.title(ctx, name, 50, 29, 13, HUD.GOLD, "left");
  HUD.plain(ctx, `${shown} de ${entriesOf(code).length}`, 51, 46, 5, UI.SOFT, "left");
}

function drawFilters(ctx: Ctx, game: Game, view: WikiView, category: Category): void {
  const { HUD, UI } = G;
  const filters = filtersOf(category);
  const chosenId = view.filt[category.code] ?? "all";
  // The rectangles stay on the view beside their filters, renewed at each draw, so whoever reads
  // them finds the layout as last drawn.
  view.fRects = filters.map((filter, i) => ({ ...filterRect(i, filters.length), filter }));
  view.fRects.forEach((rect) => {
    const { id, name, icon, count } = rect.filter;
    const { x, y, w, h } = rect;
    const chosen = id === chosenId;
    const middle = y + h / 2;
    const fill = chosen ? "#3a2c12" : game.mouseIn(rect) ? UI.CHIP_HV : UI.PANEL;
    const look = chosen ? { line: UI.GOLD, glow: "rgba(255,210,60,.45)", glowBlur: 9 } : { line: UI.LINE };
    UI.panel(ctx, rect, RADIUS, { bg: fill, ...look });
    const ink = chosen ? "#fff" : UI.CHIP_FG;
    // In pairs the sign stands above the name and the count is left out; the return skips the row
    // layout below.
    if (inPairs(filters.length)) {
      icon(ctx, x + w / 2, y + h / 2 - 6, Math.min(20, h - 18));
      HUD.asIs.plain(ctx, fitText(ctx, name, 4, w - 4), x + w / 2, y + h - 8, 4, ink, "center");
      return;
    }
    if (chosen) box(ctx, x + 3, y + 5, 3, h - 10, 1.5, UI.GOLD);
    icon(ctx, x + 15, middle, Math.min(18, h - 6));
    const amount = String(count);
    // What is left for the name: 30 before it, 6 after the amount and 3 between them make the 39,
    // so a long name is fitted instead of running into its count.
    const room = w - 39 - HUD.measure(ctx, amount, 5);
    HUD.asIs.plain(ctx, fitText(ctx, name, 6, room), x + 30, middle + 1, 6, ink, "left");
    HUD.plain(ctx, amount, x + w - 6, middle + 1, 5, chosen ? UI.GOLD : UI.DIM, "right");
  });
}

function drawNothing(ctx: Ctx, view: WikiView, { code }: Category): void {
  const filtered = (view.filt[code] ?? "all") !== "all";
  // With both a search and a filter active, the search is named as the cause.
  const why = view.q ? "Nada coincide con la búsqueda" : filtered ? "Nada con este filtro" : "Nada por aquí";
  G.HUD.plain(ctx, why, GRID.x + GRID.w / 2, GRID.y + 90, 8, G.UI.DIM, "center");
}

type TileState = "plain" | "hovered" | "chosen";

/** A light of the page's colour that rises from below, the mark of a new page, and the border. */
function paintTile(ctx: Ctx, { col, isNew }: WikiEntry, state: TileState): void {
  const { UI, HUD } = G;
  const edges: Record<TileState, string> = { plain: HUD.rgba(col, 0.55), hovered: "#fff", chosen: UI.GOLD };
  // Painted at the origin, since this goes on a surface of its own that drawTile then puts in
  // place.
  ctx.save();
  roundRect(ctx, 0, 0, TILE, TILE, RADIUS);
  ctx.clip();
  ctx.fillStyle = UI.PANEL;
  ctx.fillRect(0, 0, TILE, TILE);
  const light = HUD.rgba(col, state === "plain" ? 0.4 : 0.7);
  // The light's centre lies at 1.1 × 54 = 59.4, just below the tile, so only its upper part shows.
  ctx.fillStyle = radial(ctx, TILE / 2, 1.1 * TILE, 2, TILE, [0, light], [1, HUD.rgba(col, 0)]);
  ctx.fillRect(0, 0, TILE, TILE);
  if (isNew) {
    // The mark needs the clip still in force to follow the rounded corner; the border waits for
    // the restore, so that it is not cut.
    poly(ctx, [TILE - CORNER, 0], [TILE, 0], [TILE, CORNER]);
    ctx.fillStyle = NEW_COLOUR;
    ctx.fill();
  }
  ctx.restore();
  rim(ctx, 0, 0, TILE, TILE, RADIUS, edges[state], 2);
}

function drawTile(ctx: Ctx, view: WikiView, entry: WikiEntry, index: number, frame: number): void {
  // index counts within the whole list, not the visible part, because view.sel and view.hover are
  // compared with it and it sets the tile's place and phase.
  const { x, y, w } = tileRect(index, view.drawn);
  const state: TileState = index === view.sel ? "chosen" : index === view.hover ? "hovered" : "plain";
  if (state === "chosen") box(ctx, x - 2, y - 2, w + 4, w + 4, RADIUS + 2, "rgba(255,210,60,.4)");
  // The name carries what paintTile goes by: col, isNew and state. Should its look come to depend
  // on something else, that belongs in the name too, or tiles that differ would share one name.
  const name = `wiki.${entry.col}.${entry.isNew}.${state}`;
  const tile = keptSurface(name, w, w, (surface) => paintTile(surface, entry, state));
  ctx.drawImage(tile, x, y, w, w);
  entry.draw(ctx, x + w / 2, y + w / 2, PICTURE, frame + PHASE * index);
}

function drawTiles(ctx: Ctx, view: WikiView, entries: WikiEntry[], frame: number): void {
  const { x, y, w, h } = GRID;
  // Only rows that touch the window are drawn. Scrolled by 90: floor(90 / 60) = 1 and ceil(525 /
  // 60) = 9, so the slice takes pages 8 to 71, which are rows 1 to 8.
  const firstRow = Math.floor(view.drawn / PITCH);
  const lastRow = Math.ceil((view.drawn + h) / PITCH);
  ctx.save();
  ctx.beginPath();
  // The 4 extra on each side leave room for the glow of a chosen tile at the edge, which reaches 2
  // beyond it.
  ctx.rect(x - 4, y - 4, w + 8, h + 8);
  ctx.clip();
  unfoldEach(entries.slice(COLUMNS * firstRow, COLUMNS * lastRow), (entry, i) =>
    drawTile(ctx, view, entry, COLUMNS * firstRow + i, frame),
  );
  ctx.restore();
  const last = lastScroll(entries.length);
  // last is 0 when everything fits: then there is no bar, nor a division by 0.
  if (last) drawScrollbar(ctx, GRID_BAR, h, gridHeight(entries.length), view.drawn / last);
}

function drawList(ctx: Ctx, view: WikiView, category: Category, entries: WikiEntry[], frame: number): void {
  G.UI.panel(ctx, LIST, 12, { bg: "rgba(18,14,30,.9)" });
  if (entries.length) drawTiles(ctx, view, entries, frame);
  else drawNothing(ctx, view, category);
}

export function setupWikiDrawing(): void {
  extend<Game, WikiDrawing>(G.Game.prototype, {
    drawWiki(ctx) {
      const view = viewOf(this);
      // The home screen leaves before a category is asked for or the search field is placed.
      if (view.view === "home") {
        this.drawWikiHome(ctx);
        return;
      }
      const { HUD, UI } = G;
      const { frame } = this;
      const category = openCategory(view);
      // One list serves the grid and the detail, so view.sel means the same page in both; with
      // nothing to show, entries[view.sel] is undefined.
      const entries = shownEntries(view);
      HUD.backdrop(ctx, frame, "dark");
      drawHead(ctx, category, entries.length);
      unfold([
        () => drawFilters(ctx, this, view, category),
        () => drawList(ctx, view, category, entries, frame),
        () => this.drawWikiDetail(ctx, entries[view.sel], category, frame),
        () => UI.backButton(ctx, this),
        () => search.place(SEARCH),
      ]);
    },
  });
}
