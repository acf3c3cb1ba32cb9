/** The skies that some bosses bring along, over the whole floor: open air by day, and stars at night. */
import { type Picture, painted } from "../../../core/painting";
import { hash } from "../../../fx/brush/colours";
import { GRAIN, snap } from "../../../fx/room/pixels";
import type { Game } from "../../../game/game";
import { extend, G } from "../../../namespace";
import type { BossKit } from "../kit";

type Ctx = CanvasRenderingContext2D;

export interface BossSkies {
  drawSky(ctx: Ctx, game: Game): void;
  /** `night`: 1 to 60. */
  drawNight(ctx: Ctx, game: Game, night: number): void;
}

declare module "../kit" {
  interface BossKit extends BossSkies {}
}

/** Painted once, in the rooms' coarse pixels, and again for a room of another height. */
function skyOf(paint: (ctx: Ctx, width: number, height: number) => void): () => Picture {
  // Each call of `skyOf` keeps a picture of its own. It is painted when first asked for, because
  // the room's size is read from `G.C` only then.
  let sky: Picture | null = null;
  return () => {
    const { RW, RH } = G.C;
    if (sky?.height === RH / GRAIN) return sky;
    sky = painted(RW / GRAIN, RH / GRAIN, (ctx) => {
      // Lets the painters work in room units while the canvas is smaller by `GRAIN`.
      ctx.scale(1 / GRAIN, 1 / GRAIN);
      paint(ctx, RW, RH);
    });
    return sky;
  };
}

/**
 * Four ellipses, a quarter of `size` apart, overlap into one shape. They share one path and one
 * fill, so the translucent white doesn't add up where they overlap.
 */
function drawCloud(ctx: Ctx, x: number, y: number, size: number): void {
  ctx.beginPath();
  for (let j = 0; j < 4; j++) {
    const [cx, cy] = [x + 0.25 * j * size, y + 6 * Math.sin(j)];
    // Goes to the point where the ellipse starts; without it a line would join each puff to the
    // one before.
    ctx.moveTo(cx + 0.3 * size, cy);
    ctx.ellipse(cx, cy, 0.3 * size, 0.14 * size, 0, 0, 2 * Math.PI);
  }
  ctx.fill();
}

const openAir = skyOf((ctx, width, height) => {
  const air = ctx.createLinearGradient(0, 0, 0, height);
  air.addColorStop(0, "#3a6ab8");
  air.addColorStop(0.6, "#6aa0e0");
  air.addColorStop(1, "#a8d0f0");
  ctx.fillStyle = air;
  ctx.fillRect(0, 0, width, height);
  for (let i = 0; i < 26; i++) {
    const [x, y] = [hash(i, 1) * width, hash(i, 2) * height];
    const size = 40 + 90 * hash(i, 3);
    ctx.fillStyle = `rgba(255,255,255,${(0.25 + 0.35 * hash(i, 4)).toFixed(2)})`;
    for (const left of [x, x - width]) drawCloud(ctx, left, y, size); // what leaves on one side enters on the other
  }
});

const stars = skyOf((ctx, width, height) => {
  const dusk = ctx.createRadialGradient(width / 2, height / 2, 40, width / 2, height / 2, 0.7 * width);
  dusk.addColorStop(0, "#2a1650");
  dusk.addColorStop(1, "#06040f");
  ctx.fillStyle = dusk;
  ctx.fillRect(0, 0, width, height);
  for (let i = 0; i < 160; i++) {
    // One or two `GRAIN` in room units come out as one or two whole pixels after the scaling.
    const size = hash(i, 5) < 0.15 ? 2 * GRAIN : GRAIN;
    ctx.globalAlpha = 0.3 + 0.7 * hash(i, 3);
    ctx.fillStyle = hash(i, 4) < 0.2 ? "#ffd8f0" : "#fff";
    ctx.fillRect(snap(hash(i, 1) * width), snap(hash(i, 2) * height), size, size);
  }
});

export function setupBossSkiesDraw(): void {
  extend<BossKit, BossSkies>(G.BossKit, {
    drawSky(ctx, game) {
      const { OX, OY, RW, RH } = G.C;
      // The drift wraps at the room's width. With an `RW` of 600 and a drift of 150, the copies
      // start at -150 and 450 from the room's left edge and cover it without a gap.
      const drift = snap((0.3 * game.frame) % RW);
      ctx.save();
      ctx.beginPath();
      ctx.rect(OX, OY, RW, RH);
      // Both copies together are twice as wide as the room, so what sticks out has to be cut off.
      ctx.clip();
      ctx.globalAlpha *= 0.88;
      for (const left of [OX - drift, OX - drift + RW]) ctx.drawImage(openAir(), left, OY, RW, RH);
      ctx.restore();
    },

    drawNight(ctx, _game, night) {
      const { OX, OY, RW, RH } = G.C;
      const alpha = ctx.globalAlpha;
      // Night 30 gives half the opacity; from about 55 on it stays at 0.92, so the floor still
      // shimmers through.
      ctx.globalAlpha = alpha * G.M.clamp(night / 60, 0, 0.92);
      ctx.drawImage(stars(), OX, OY, RW, RH);
      // Only the alpha was changed, so putting it back by hand does the work of save and restore.
      ctx.globalAlpha = alpha;
    },
  });
}
