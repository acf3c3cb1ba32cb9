/** The name of a floor when the party arrives, between two bars of black. */
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import { type Ctx, GOLD, type Hud } from "../hud";
import { visible } from "../kit/layers";
import { poly } from "../kit/paths";

/**
 * Draws the arrival title from one countdown, game.floorTitleT, which is read here but not
 * advanced: 90 is the start, and at 0 or without a floor nothing is drawn. The bars are painted
 * first at their own opacity; then the fade is set and the origin moved to the middle, so band,
 * rule, label, name and sheen share both. titleBarBottom uses the same barsAway as the drawing,
 * which keeps the notices in step with the sliding bar.
 */
export interface FloorTitle {
  floorTitle(ctx: Ctx, game: Game): void;
  /** Lower edge of the upper bar; notices stand below it. */
  titleBarBottom(game: Game): number;
}

declare module "../hud" {
  interface Hud extends FloorTitle {}
}

const STEPS = 90;
const BAR = 40;
const Y = 150;

/** 0 while the bars are in, 1 once they are out of sight. */
function barsAway(left: number): number {
  // The entry takes the first 16 steps, the exit the last 20. Between them the easeOut argument
  // passes 1 (at left 50 it is 2.5), so bars that stand still depend on easeOut holding its end
  // value.
  const { HUD } = G;
  const leaving = left < 20 ? HUD.easeInOut(1 - left / 20) : 0;
  return 1 - HUD.easeOut((STEPS - left) / 16) + leaving;
}

function drawBars(ctx: Ctx, away: number, accent: string): void {
  const { x, y, w, h } = visible();
  const top = y - BAR * away;
  const bottom = y + h - BAR + BAR * away;
  ctx.fillStyle = "rgba(0,0,0,.85)";
  ctx.fillRect(x, top, w, BAR);
  ctx.fillRect(x, bottom, w, BAR);
  ctx.save();
  // The floor of 0 matters because a canvas ignores a negative globalAlpha and would keep the
  // former opacity.
  ctx.globalAlpha *= 0.5 * Math.max(0, 1 - away);
  ctx.fillStyle = accent;
  ctx.fillRect(x, top + BAR - 1, w, 1);
  ctx.fillRect(x, bottom, w, 1);
  ctx.restore();
}

function drawBand(ctx: Ctx, half: number): void {
  if (half <= 0) return;
  const dark = ctx.createLinearGradient(-half, 0, half, 0);
  dark.addColorStop(0, "rgba(0,0,0,0)");
  dark.addColorStop(0.2, "rgba(0,0,0,.62)");
  dark.addColorStop(0.8, "rgba(0,0,0,.62)");
  dark.addColorStop(1, "rgba(0,0,0,0)");
  ctx.fillStyle = dark;
  ctx.fillRect(-half, -48, 2 * half, 96);
}

function drawRule(ctx: Ctx, half: number, accent: string): void {
  // The fade already set by the caller is remembered, since both lines set an absolute opacity.
  // Multiplying by it keeps them fading with the rest, and the diamonds are filled at the plain
  // fade again.
  const veil = ctx.globalAlpha;
  ctx.fillStyle = accent;
  ctx.globalAlpha = 0.85 * veil;
  ctx.fillRect(-half, 36, 2 * half, 1);
  ctx.globalAlpha = 0.35 * veil;
  ctx.fillRect(-half, 37, 2 * half, 1);
  ctx.globalAlpha = veil;
  for (const x of [-half, half]) {
    poly(ctx, [x, 33], [x + 3, 36.5], [x, 40], [x - 3, 36.5]);
    ctx.fill();
  }
}

function drawName(ctx: Ctx, name: string, arrived: number): void {
  const scale = 1.08 - 0.08 * arrived;
  ctx.save();
  ctx.translate(0, 8 + 10 * (1 - arrived));
  ctx.scale(scale, scale);
  G.HUD.title(ctx, name, 0, 0, 26, "#fff", "center", "#2a1030", 6);
  ctx.restore();
}

/** `way`: from 0 at the left end of the name to 1 at the right. */
function drawSheen(ctx: Ctx, way: number): void {
  if (way <= 0 || way >= 1) return;
  const x = 520 * way - 260;
  // The opacity is changed without being put back, so the sheen has to stay the last thing drawn
  // before the caller's restore. It peaks at 0.5 when the sheen crosses the middle.
  ctx.globalAlpha *= 0.5 * Math.sin(Math.PI * way);
  poly(ctx, [x, -8], [x + 18, -8], [x + 6, 26], [x - 12, 26]);
  ctx.fillStyle = "#fff";
  ctx.fill();
}

export function setupFloorTitle(): void {
  extend<Hud, FloorTitle>(G.HUD, {
    titleBarBottom: ({ floorTitleT: left }) => (left > 0 ? visible().y + BAR * (1 - barsAway(left)) : 0),

    floorTitle(ctx, game) {
      const { floorDef, floorTitleT: left } = game;
      if (!floorDef || left <= 0) return;
      const { HUD } = G;
      const age = STEPS - left;
      const accent = floorDef.pal.accent || GOLD;
      const arrived = HUD.easeOut(age / 18);
      ctx.save();
      drawBars(ctx, barsAway(left), accent);
      // Fades in over the first 10 steps and out over the last 18: at left 9 the text is at half
      // strength. Set after drawBars, so that the bars slide without fading.
      ctx.globalAlpha *= Math.min(1, age / 10, left / 18);
      ctx.translate(G.C.W / 2, Y);
      drawBand(ctx, 440 * arrived);
      drawRule(ctx, 230 * HUD.easeOut((age - 6) / 20), accent);
      HUD.asIs.text(ctx, `— ${G.T(G.floorLabel(game))} —`, 0, -24 - 10 * (1 - arrived), 10, GOLD, "center");
      drawName(ctx, floorDef.name, arrived);
      drawSheen(ctx, (age - 14) / 24);
      ctx.restore();
    },
  });
}
