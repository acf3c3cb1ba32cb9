/** An item floats over its stand, with what it costs below it. */
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Pedestal } from "./pedestal";

/**
 * Paints the stand first, and stops there once the item is taken. Otherwise the item or a question
 * mark bobs above it, and a tag may follow below. The sign of the price picks the tag: coins above
 * 0, the devil's below 0, and at 0 a free tag only in a free shop.
 */
type Ctx = CanvasRenderingContext2D;

export interface PedestalPicture {
  draw(ctx: Ctx, game: Game): void;
}

declare module "./pedestal" {
  interface Pedestal extends PedestalPicture {}
}

const FLOAT = 16;
const TAG = 30;

function drawItem(ctx: Ctx, pedestal: Pedestal, game: Game): void {
  const { x, y, def, animT } = pedestal;
  // Bobs 3 pixels up and down, once in about 88 ticks of `animT`.
  const top = y - FLOAT + 3 * Math.sin(animT / 14);
  G.Sprites.drawShadow(ctx, x, y - 4, 8, 0.25);
  if (!G.Pedestal.hidden(pedestal, game)) {
    G.HUD.itemIcon(ctx, def.icon, x, top, 1.2);
    return;
  }
  ctx.save();
  ctx.translate(x, top);
  G.Glyphling.draw(ctx, "?", 32, "#e6d4ff", "#ffffff", "#9a6aff");
  ctx.restore();
}

export function setupPedestalDraw(): void {
  extend<Pedestal, PedestalPicture>(G.Pedestal.prototype, {
    draw(ctx, game) {
      const { x, y, price, def, taken, spent } = this;
      G.FX.drawPedestal(ctx, x, y, this.animT, def.icon?.color || "#ffffff", !taken);
      if (taken) return;
      drawItem(ctx, this, game);
      const { player } = game;
      // Without a player the purse counts as 0, so a price in coins shows as out of reach.
      if (price > 0) G.HUD.priceTag(ctx, x, y + TAG, price, (player?.coins ?? 0) >= price);
      else if (price < 0) G.HUD.devilTag(ctx, x, y + TAG, price, player !== null && G.Devil.canPay(player, price));
      else if (!spent && game.freeShop(game.room)) G.HUD.freeTag(ctx, x, y + TAG);
    },
  });
}
