/** How a player's creature is drawn: blinking while it is safe, thrown back by its shots, pale when it is gone. */
import { dotRing } from "../../fx/brush/coarse-shapes";
import { extend, G } from "../../namespace";
import type { DrawnPose, SpriteOptions } from "../entity-draw";
import type { Player } from "./player";

export interface PlayerPicture {
  draw(ctx: CanvasRenderingContext2D): void;
  /** Above everything but writing: the white edge that only one's own creature has in a fight. */
  drawEdge(ctx: CanvasRenderingContext2D): void;
}

declare module "./player" {
  interface Player extends PlayerPicture {}
}

/**
 * Spread into a new object at each use, so that whatever is done to the options of one drawing
 * cannot reach the next.
 */
const GHOST: SpriteOptions = { alpha: 0.38, tint: "grayscale(1) brightness(1.5)" };
const PETRIFIED = "grayscale(1) brightness(0.8) contrast(1.2)";
const HURT = "sepia(1) saturate(5) hue-rotate(-50deg) brightness(1.15)";

/**
 * Draws the sprite first, because the pose it answers tells where the worn items go. For this
 * page's player the pose is also kept for drawEdge; a drawing without a pose clears it, so no
 * stale edge remains.
 */
function drawDressed(player: Player, ctx: CanvasRenderingContext2D, options: SpriteOptions): void {
  const pose = player.drawSprite(ctx, options);
  if (player === G.game.player) own = pose ?? null;
  if (!pose || !player.dex) return;
  const { anim, dir, frame, x, y, scale, o } = pose;
  G.Cosmetics.drawOn(ctx, player.wornItems(), player.dex, anim, dir, frame, x, y, scale, o);
}

/** A ring at the feet says that nothing can hurt for a moment. */
function drawSafety(player: Player, ctx: CanvasRenderingContext2D): void {
  const { x, y, r, animT, hurtT } = player;
  const before = ctx.globalAlpha;
  // The ring pulses between 0.3 and 0.8 of the alpha that was set before.
  ctx.globalAlpha = before * (0.55 + 0.25 * Math.sin(animT / 2));
  ctx.fillStyle = hurtT > 0 ? "#ff8080" : "#ffffff";
  dotRing(ctx, x, y + 0.85 * r, 1.1 * r, 0.5 * r);
  ctx.globalAlpha = before;
}

const EDGE: SpriteOptions = { edge: "#fff8e0", hollow: true };
/** How one's own creature was drawn last. */
let own: DrawnPose | null = null;

/**
 * Writes into the given options, so it must run before the sprite is drawn.
 */
function recoil(player: Player, options: SpriteOptions): void {
  if (!player.shooting) return;
  const { squash, kick, recoilT } = player.feel;
  // Falls from 1 to 0 as animT reaches recoilT. Halfway it is 0.5: the shift is then half of kick,
  // but the squash, being squared, only a quarter.
  const back = Math.max(0, 1 - player.animT / recoilT);
  if (!back) return;
  const dir = G.M.dirVec(player.dir);
  options.kx = 1 + squash * back * back;
  options.ky = 1 - squash * back * back;
  options.ox = -dir.x * kick * back;
  options.oy = -dir.y * kick * back * 0.6;
}

export function setupPlayerDraw(): void {
  extend<Player, PlayerPicture>(G.Player.prototype, {
    draw(ctx) {
      if (this.dead) {
        drawDressed(this, ctx, { ...GHOST });
        return;
      }
      const options: SpriteOptions = {};
      if (this.invuln > 0) {
        // Blinks in blocks of three steps: invuln 68 to 66 gives 22, even and faint; 65 to 63
        // gives 21, odd and solid.
        if (Math.floor(this.invuln / 3) % 2 === 0) options.alpha = 0.3;
        drawSafety(this, ctx);
      }
      // Petrification outranks the hurt tint, which also waits until flash has run out.
      if (this.flags.fosil_on) options.tint = PETRIFIED;
      else if (this.hurtT > 0 && !(this.flash > 0)) options.tint = HURT;
      recoil(this, options);
      drawDressed(this, ctx, options);
      const { x, y, r, animT } = this;
      if (this.dex?.endsWith("s")) G.FX.shinySparkle(ctx, x, y - 0.6 * r, 1.3 * r, animT);
      const smoke = Number(this.flags.smoke) || 0;
      if (smoke > 0) G.FX.drawSmokeCloak(ctx, x, y, r, animT, smoke);
    },

    drawEdge(ctx) {
      // The pose comes from the last draw(), so the edge fits only when draw() ran first in the
      // same frame.
      if (!own || !this.dex || this.dead || !G.game.room?.hasEnemies) return;
      const { anim, dir, frame, x, y, scale, o } = own;
      const { kx, ky, ox, oy } = o;
      // Stretch and shift are taken over so that the edge follows the recoil. Alpha and tint are
      // left behind, so it does not blink with the body.
      G.Sprites.draw(ctx, this.dex, anim, dir, frame, x, y, scale, { ...EDGE, kx, ky, ox, oy });
    },
  });
}
