/** What the player can spend, along the upper edge; and the amulet, for whoever has found everybody. */
import type { Game } from "../../game/game";
import { box } from "../../hud/kit/paths";
import { G } from "../../namespace";
import { currencyRow, drawCurrencyRow } from "../currency-chips";

const ROW = { right: 990, y: 30, gap: 18 };

export function drawCurrencyChips(ctx: CanvasRenderingContext2D, game: Game): void {
  const { Iris, HUD } = G;
  const chips = currencyRow(ctx, ROW.right, ROW.y);
  drawCurrencyRow(ctx, game, chips, true);
  if (!Iris.owned()) return;
  const w = 34 + HUD.measure(ctx, "IRIS", 9);
  const x = Math.min(...chips.map((chip) => chip.x)) - ROW.gap - w;
  box(ctx, x, ROW.y, w, 30, 15, "#241c38", `hsl(${(2 * game.frame) % 360},80%,70%)`, 2);
  Iris.draw(ctx, x + 6, ROW.y + 15, 28, 1, game.frame);
  HUD.text(ctx, "IRIS", x + 26, ROW.y + 16, 9);
}
