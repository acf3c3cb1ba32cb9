/** The news carousel's picture. */
import { unfold } from "../../core/unfolding";
import { linear } from "../../fx/room/shapes";
import type { Game } from "../../game/game";
import { box, rim, roundRect } from "../../hud/kit/paths";
import { extend, G } from "../../namespace";
import { arrowRect, cardRect, carousel, closeRect, corner, dotRect, onStage, SCALE } from "./carousel";
import { type NewsSlide, newsSlides } from "./slides";

type Ctx = CanvasRenderingContext2D;

export interface NewsDrawing {
  drawNewsModal(ctx: Ctx, frame: number): void;
}

declare module "../../game/game" {
  interface Game extends NewsDrawing {}
}

const RADIUS = 14;
/** Four bars that get shorter make an arrow's head. */
const BARS = [8, 6, 4, 2];

/**
 * `turning` runs from 1 to 0, so `came` is the eased share of the way done. Both pages move
 * together: with `way` 1 and `came` 0.5 the old one lies half a card to the left and the new one
 * half a card to the right, edge to edge. The old page is skipped if the list no longer has it.
 */
function drawPages(ctx: Ctx, slides: NewsSlide[], slide: NewsSlide, frame: number): void {
  const { before, way, turning, chosen } = carousel;
  const card = cardRect();
  const came = G.HUD.easeOut(1 - turning);
  if (turning && slides[before]) G.newsDraw(ctx, card, slides[before], frame, { shift: -way * card.w * came });
  G.newsDraw(ctx, card, slide, frame, { hover: chosen, shift: way * card.w * (1 - came) });
}

function drawDots(ctx: Ctx, count: number): void {
  for (let place = 0; place < count; place++) {
    const { x, y, w, h } = dotRect(place, count);
    const chosen = place === carousel.index;
    const wide = chosen ? 10 : 6;
    box(ctx, x + (w - wide) / 2, y + h / 2 - 2, wide, 4, 2, chosen ? G.UI.GOLD : "rgba(255,255,255,.28)");
  }
}

function drawArrow(ctx: Ctx, game: Game, way: 1 | -1, slide: NewsSlide): void {
  const rect = arrowRect(way, slide);
  const { x, y, w, h } = rect;
  // The pointer is in stage units and the rectangle in the card's, so it is converted first.
  const hovered = game.mouseIn(onStage(rect));
  box(ctx, x, y, w, h, 7, hovered ? "rgba(255,210,60,.9)" : "rgba(10,7,18,.7)");
  ctx.fillStyle = hovered ? "#2a1a06" : "#fff";
  BARS.forEach((tall, i) => {
    // For `way` 1 the bars start at -4, -2, 0 and 2 from the middle, the tallest leftmost, so the
    // tip points right; -1 mirrors them.
    ctx.fillRect(x + w / 2 + way * (2 * i - 3) - 1, y + h / 2 - tall, 2, 2 * tall);
  });
}

function drawClose(ctx: Ctx, game: Game): void {
  const rect = closeRect();
  const hovered = game.mouseIn(onStage(rect));
  box(ctx, rect.x, rect.y, rect.w, rect.h, 7, hovered ? G.UI.GOLD : G.UI.CHIP);
  const ink = hovered ? G.UI.GOLD_FG : "#fff";
  G.HUD.asIs.plain(ctx, "X", rect.x + rect.w / 2 + 1, rect.y + rect.h / 2 + 1, 9, ink, "center");
}

function drawNewsModal(this: Game, ctx: Ctx, frame: number): void {
  const { HUD, UI } = G;
  const slides = newsSlides();
  const { w, h } = cardRect();
  const { x, y } = corner();
  ctx.save();
  ctx.fillStyle = "rgba(6,4,12,.72)";
  HUD.fullRect(ctx);
  ctx.translate(x, y);
  ctx.scale(SCALE, SCALE);
  HUD.title(ctx, "NOTICIAS", 0, -14, 14, HUD.GOLD, "left", "#1a0a20", 3);
  // Drawn before the clip, since the button lies above the card's edge and would be cut away.
  drawClose(ctx, this);
  ctx.save();
  roundRect(ctx, 0, 0, w, h, RADIUS);
  ctx.fillStyle = linear(ctx, 0, 0, 0, h, [0, "#231a3c"], [1, "#140f24"]);
  ctx.fill();
  ctx.clip();
  // The list may have become shorter since the last step; the index itself is left to
  // `updateNews`.
  const slide = slides[carousel.index] ?? slides[0];
  if (slide) unfold([() => drawPages(ctx, slides, slide, frame)]);
  drawDots(ctx, slides.length);
  for (const way of slides.length > 1 ? ([-1, 1] as const) : []) drawArrow(ctx, this, way, slide);
  ctx.restore();
  // On a poll `chosen` is an answer, so the card as a whole gets no gold. The rim waits for
  // `restore`, as the clip would cut off its outer half.
  const chosen = carousel.chosen >= 0 && slide?.kind !== "poll";
  rim(ctx, 0, 0, w, h, RADIUS, chosen ? UI.GOLD : UI.LINE, 1.5);
  ctx.restore();
}

export function setupNewsDrawing(): void {
  extend<Game, NewsDrawing>(G.Game.prototype, { drawNewsModal });
}
