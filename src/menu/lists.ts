/** What the screens that fetch and list things share: the wait, the failure, and the bar that tells how far one has scrolled. */
import type { Rect } from "../game/game";
import { box } from "../hud/kit/paths";
import { G } from "../namespace";

type Ctx = CanvasRenderingContext2D;

const STEPS_PER_DOT = 20;

/** A word with one to three dots behind it. It stays in its place while they come and go. */
export function drawWaiting(ctx: Ctx, x: number, y: number, frame: number, word = "Cargando", size = 8): void {
  const { HUD, UI } = G;
  const dots = ".".repeat(1 + (Math.floor(frame / STEPS_PER_DOT) % 3));
  const said = G.T(word);
  HUD.asIs.plain(ctx, said + dots, x - HUD.asIs.measure(ctx, said, size) / 2, y, size, UI.SOFT, "left");
}

/** `shown` of `total` are in sight, and `at` of the way down is done. */
export function drawScrollbar(
  ctx: Ctx,
  { x, y, w, h }: Rect,
  shown: number,
  total: number,
  at: number,
  least = 24,
  colour = G.UI.GOLD,
): void {
  if (total <= shown) return;
  const thumb = Math.max(least, (h * shown) / total);
  box(ctx, x, y, w, h, w / 2, "rgba(8,6,14,.8)");
  box(ctx, x, y + at * (h - thumb), w, thumb, w / 2, colour);
}
