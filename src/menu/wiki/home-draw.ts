/** The encyclopedia's first screen: a card for each category, with one of its subjects on a pedestal. */
import { unfold, unfoldEach } from "../../core/unfolding";
import type { Game, Rect } from "../../game/game";
import { box, rim, roundRect } from "../../hud/kit/paths";
import { lineFor } from "../../hud/text/fitted";
import { extend, G } from "../../namespace";
import { CATEGORIES, type Category } from "./categories";
import { type Ctx, NEW_COLOUR, type WikiEntry } from "./entry";
import { entriesOf } from "./filters";
import { CARD, cardRect } from "./layout";
import { askForThumb } from "./pictures";
import { search, viewOf } from "./screen";

export interface WikiHomeDrawing {
  drawWikiHome(ctx: Ctx): void;
}

/**
 * This only tells the type checker about the method; it exists on Game once setupWikiHomeDrawing
 * has run.
 */
declare module "../../game/game" {
  interface Game extends WikiHomeDrawing {}
}

const RADIUS = 12;
const FEATURED = 120;
const STANDING = { still: true, maxH: 78, maxW: 120, maxS: 3 };

/** Someone else takes the pedestal every two seconds. */
function featured(entries: WikiEntry[], card: number, frame: number): WikiEntry | undefined {
  // The card's number shifts both the moment of the change and the page it starts with. With 10
  // pages, card 0 shows page 0 and, from frame 120, 37 % 10 = 7; card 1 starts at 11 % 10 = 1 and
  // changes at frame 83, to 48 % 10 = 8. An empty list gives the index NaN, and so undefined.
  return entries[(37 * Math.floor((frame + 37 * card) / FEATURED) + 11 * card) % entries.length];
}

function drawFeatured(ctx: Ctx, { code, col }: Category, entry: WikiEntry | undefined, { x, y }: Rect, frame: number) {
  const { UI } = G;
  const { w, band } = CARD;
  const light = { col, fx: 0.5, fy: 1.1, rays: 0.1, fadeB: 50 };
  ctx.drawImage(UI.stage(`wikihome${col}`, w, band, light), x, y);
  const middle = x + w / 2;
  const { podY } = UI.altar(ctx, middle, y + band - 6, 2.4);
  // A category without pages keeps its bare altar. Below, enemies and bosses with a creature are
  // placed at podY itself, while other pages draw their own picture 30 above it.
  if (!entry) return;
  if (entry.dex && (code === "e" || code === "b")) {
    askForThumb(entry.dex);
    UI.standOn(ctx, entry.dex, middle, podY, frame, STANDING);
  } else entry.draw(ctx, middle, podY - 30, 58, frame);
}

function drawWords(ctx: Ctx, { name, col, sub, icon }: Category, entries: WikiEntry[], { x, y }: Rect): void {
  const { HUD, UI } = G;
  const news = entries.filter(({ isNew }) => isNew).length;
  if (news) UI.chip(ctx, x + 8, y + 8, `${news} NUEVOS`, { size: 5, h: 13, pad: 6, bg: NEW_COLOUR, fg: "#06280f" });
  icon(ctx, x + 22, y + 150, 22);
  HUD.text(ctx, name, x + 40, y + 146, 11);
  HUD.plain(ctx, `${entries.length} entradas`, x + 40, y + 161, 5, col, "left");
  const lines = HUD.wrap(ctx, sub, 6, CARD.w - 28).slice(0, 3);
  lines.forEach((line, i) => {
    HUD.plain(ctx, line, x + 14, y + 182 + lineFor(6, 11) * i, 6, UI.SOFT, "left");
  });
}

function drawCard(ctx: Ctx, game: Game, category: Category, card: number): void {
  const { HUD, UI } = G;
  const { w, h } = CARD;
  const place = cardRect(card);
  const focused = viewOf(game).home === card;
  const { x } = place;
  // A focused card is lifted by 3, but the mouse is tested against the unlifted place, so the card
  // does not slip from under the pointer as it rises.
  const y = place.y - (focused ? 3 : 0);
  const entries = entriesOf(category.code);
  // The shadow is confined to this box; without the restore, whatever is drawn next would glow as
  // well.
  ctx.save();
  if (focused) {
    ctx.shadowColor = category.col;
    ctx.shadowBlur = 22;
  }
  box(ctx, x, y, w, h, RADIUS, UI.BG);
  ctx.restore();
  // The clip keeps the stage within the rounded corners and ends before the border, which would
  // otherwise lose the part outside the outline.
  ctx.save();
  roundRect(ctx, x, y, w, h, RADIUS);
  ctx.clip();
  drawFeatured(ctx, category, featured(entries, card, game.frame), { ...place, y }, game.frame);
  ctx.restore();
  const hovered = game.mouseIn(place);
  const line = focused ? UI.GOLD : hovered ? "#f0ecff" : HUD.rgba(category.col, 0.5);
  rim(ctx, x, y, w, h, RADIUS, line, focused ? 3 : 2);
  unfold([() => drawWords(ctx, category, entries, { ...place, y })]);
}

export function setupWikiHomeDrawing(): void {
  extend<Game, WikiHomeDrawing>(G.Game.prototype, {
    drawWikiHome(ctx) {
      const { HUD, UI } = G;
      // The open category places the search field while drawing; this screen has no spot for it
      // and hides it in each draw.
      search.hide();
      HUD.backdrop(ctx, this.frame, "dark");
      HUD.title(ctx, "Wiki", 24, 30, 20, HUD.GOLD, "left");
      HUD.plain(ctx, "Elige una sección", 130, 31, 7, UI.SOFT, "left");
      unfoldEach(CATEGORIES, (category, card) => drawCard(ctx, this, category, card));
      UI.backButton(ctx, this);
    },
  });
}
