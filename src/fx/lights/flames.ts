/** What burns and glimmers in a room, frame by frame: the flames of its lamps and of the candles on its floor. */
import type { Picture } from "../../core/painting";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { FixtureKind } from "../../world/floors/floor";
import type { Room } from "../../world/room/room";
import type { Fixture } from "../../world/room/types";
import { decorShows, decorX, decorY } from "../decor/decor";
import { flicker } from "../room/kit";
import { oval, Pixels, type Points, points, poly, snap } from "../room/pixels";
import { drawGlow, turnTo } from "../room/shapes";

/**
 * Draws the moving part of a room's lamps over their fixed picture, and the flames of candles
 * among its decor. `drawFlames` derives a pose and a flicker from the frame number and a seed,
 * moves the origin to the fixture and hands over to the painter for its kind in `FLAMES`. Painters
 * combine glows, coals and flame sprites; a sprite is made on first use and kept in `flames` by
 * scale, pose and height. No state is carried from frame to frame, so the same frame and room ask
 * for the same flames.
 */
type Ctx = CanvasRenderingContext2D;

export interface RoomFlames {
  drawFlames(ctx: Ctx, game: Game): void;
}

declare module "../../world/room/room" {
  interface Room extends RoomFlames {}
}

/** Flames are kept for so many heights a unit of flicker. */
const HEIGHTS = 8;
/**
 * Begins after 0, because `tongue` adds the two feet itself.
 */
const CURVE = [0.2, 0.4, 0.6, 0.8, 1];

const flames = new Map<number, Picture>();

/** A tongue of fire from its foot to a tip that leans by `lean`. */
function tongue(halfWidth: number, belly: number, height: number, lean: number): Points {
  // A quadratic curve from the foot over a control point at 0.55 of the height to the tip. From -5
  // with bend -6 and no lean, t = 0.2 gives x = -5.12: the flame bulges slightly beyond its foot
  // before it narrows. The right side is reversed so that the outline runs up one side and down
  // the other.
  const curve = (from: number, bend: number): [number, number][] =>
    CURVE.map((t) => [
      (1 - t) ** 2 * from + 2 * t * (1 - t) * bend + t * t * lean,
      -2 * t * (1 - t) * 0.55 * height - t * t * height,
    ]);
  return [[-halfWidth, 0], ...curve(-halfWidth, -belly), ...curve(halfWidth, belly).reverse(), [halfWidth, 0]];
}

/** `pose` 0, 1 and 2 lean to the left, up and to the right. */
function flameSprite(scale: number, pose: number, height: number): Picture {
  // Scale 0.45, pose 2 and height 9 give 45209. Keys stay distinct while the height is below 100
  // and scales differ by a hundredth or more.
  const key = 1000 * Math.round(100 * scale) + 100 * pose + height;
  let sprite = flames.get(key);
  if (!sprite) {
    const lean = 2.2 * (pose - 1) * scale;
    // At scale 1 and height 8 the poses rise 14, 15.5 and 17 units. The picture has 26 units above
    // the foot, enough for pose 2 up to height 12, which is 25.5.
    const high = (14 + 1.5 * pose) * scale * (height / HEIGHTS);
    sprite = new Pixels(-12, -26, 24, 28)
      .fill(poly(tongue(5 * scale, 6 * scale, high, lean)), "#ff781e", 0.9)
      .fill(poly(tongue(2.5 * scale, 3 * scale, 0.55 * high, lean / 2)), "#ffdc5a", 0.95)
      .fill(oval(0, -2 * scale, 1.4 * scale, 2.2 * scale), "#ffffe6", 0.9)
      .surface();
    flames.set(key, sprite);
  }
  return sprite;
}

/** `flick` stretches the flame. */
function paintFlame(ctx: Ctx, x: number, y: number, scale: number, pose: number, flick: number): void {
  // Rounding to eighths is what keeps the number of sprites small: a flick of 1.1 gives 9. The
  // offsets and size repeat those of the `Pixels` in `flameSprite`, so the foot lands on x, y.
  ctx.drawImage(flameSprite(scale, pose, Math.round(flick * HEIGHTS)), snap(x) - 12, snap(y) - 26, 24, 28);
}

interface Burning {
  ctx: Ctx;
  fixture: Fixture;
  pose: number;
  flick: number;
  frame: number;
}

type FlamePainter = (burning: Burning) => void;

/** The glare around a naked flame. */
function halo({ ctx, fixture, flick }: Burning, y: number, r: number): void {
  // Strength and size swell together around the point 0, y: with r 30 and flick 1.1 the square has
  // a side of 66.
  drawGlow(ctx, fixture.col, 32, 0.34 * flick, -r * flick, y - r * flick, 2 * r * flick);
}

/**
 * Swings between 0 and 1; the seed shifts the phase, so that lamps of one kind don't pulse in
 * step.
 */
const breath = (frame: number, speed: number, seed: number): number => 0.5 + 0.5 * Math.sin(speed * frame + seed);

function coals(ctx: Ctx, places: Points, red: string): void {
  ctx.fillStyle = red;
  for (const [x, y] of places) ctx.fillRect(snap(x) - 2, snap(y) - 2, 4, 4);
}

const EMBER_COALS: Points = points("-6,-5 0,-4 6,-6");
const HEARTH_COALS: Points = points("-14,10.4 -4,9.4 6,9.6 14,10.4");
const GLINTS: Points = points("-9,-8 2,-18 11,-4");

const FLAMES: Record<FixtureKind, FlamePainter> = {
  torch(burning) {
    halo(burning, -10, 30);
    paintFlame(burning.ctx, 0, -4, 1, burning.pose, burning.flick);
  },

  lantern({ ctx, fixture, pose, flick, frame }) {
    const strength = 0.28 + 0.2 * (flick - 1) + 0.08 * Math.sin(0.05 * frame + fixture.seed);
    drawGlow(ctx, fixture.col, 26, strength, -26, -24, 52);
    paintFlame(ctx, 0, 7, 0.55, pose, flick);
  },

  ember(burning) {
    const { ctx, pose, flick } = burning;
    halo(burning, -10, 34);
    paintFlame(ctx, -4, -5, 0.6, pose, flick);
    // `2 - pose` mirrors the lean: while one flame bends left the other bends right, and both
    // stand up together.
    paintFlame(ctx, 4, -5, 0.7, 2 - pose, flick);
    coals(ctx, EMBER_COALS, `rgba(255,${Math.round(120 + 60 * flick)},40,.8)`);
  },

  candle(burning) {
    const { ctx, pose, flick } = burning;
    halo(burning, -12, 30);
    paintFlame(ctx, -11, -4, 0.45, pose, flick);
    // Shifted by one and by two, so the three flames show three different poses in each frame.
    paintFlame(ctx, 0, -8, 0.45, (pose + 1) % 3, flick);
    paintFlame(ctx, 11, -5, 0.45, (pose + 2) % 3, flick);
  },

  hearth(burning) {
    const { ctx, pose, flick } = burning;
    halo(burning, 2, 48);
    paintFlame(ctx, -10, 10, 0.8, pose, flick);
    paintFlame(ctx, 8, 10, 1, (pose + 1) % 3, flick);
    paintFlame(ctx, 0, 12, 0.7, (pose + 2) % 3, flick);
    coals(ctx, HEARTH_COALS, `rgba(255,${Math.round(110 + 50 * flick)},40,.7)`);
  },

  crystal({ ctx, fixture, frame }) {
    const strength = 0.35 + 0.45 * breath(frame, 0.08, fixture.seed);
    // The opacities below are set outright, not multiplied, so the one found here has to be put
    // back for whoever draws next.
    const before = ctx.globalAlpha;
    turnTo(ctx, fixture.side);
    ctx.fillStyle = "#ffffff";
    ctx.globalAlpha = strength;
    for (const [x, y] of GLINTS) ctx.fillRect(x - 1, y - 1, 2, 2);
    ctx.globalAlpha = 0.6 * strength;
    // Two bars that cross at 2,-18, the glint of the tallest prism.
    ctx.fillRect(-4, -19, 12, 2);
    ctx.fillRect(1, -24, 2, 12);
    ctx.globalAlpha = before;
    // Undoes the turn above; `paintFixtureFlames` can take its translation back only once the axes
    // are straight again.
    turnTo(ctx, fixture.side, true);
  },

  mushroom({ ctx, fixture, frame }) {
    drawGlow(ctx, fixture.col, 22, 0.25 + 0.2 * breath(frame, 0.05, fixture.seed), -22, -24, 44);
  },
};

function paintFixtureFlames(ctx: Ctx, fixture: Fixture, pose: number, flick: number, frame: number): void {
  ctx.translate(fixture.x, fixture.y);
  FLAMES[fixture.kind]?.({ ctx, fixture, pose, flick, frame });
  ctx.translate(-fixture.x, -fixture.y);
}

export function setupFlames(): void {
  extend<Room, RoomFlames>(G.Room.prototype, {
    drawFlames(ctx, { frame }) {
      for (const fixture of this.fixtures) {
        // A new pose every 6 frames: frame 13 with seed 2 gives 4.17, so pose 1. The seed must not
        // be negative, or the remainder could be a pose below 0.
        const pose = Math.floor(frame / 6 + fixture.seed) % 3;
        paintFixtureFlames(ctx, fixture, pose, flicker(frame, fixture.seed, 0.25), frame);
      }
      for (const item of this.decor) {
        if (item.kind !== "candle" || !decorShows(this, item)) continue;
        const pose = Math.floor(frame / 7 + 10 * item.a) % 3;
        // The wick rises with the candle's `v`: at 0.5 the flame stands 12 units above the item's
        // place.
        const top = decorY(item) - 10 - 4 * item.v;
        paintFlame(ctx, decorX(item), top, 0.5, pose, flicker(frame, 100 * item.a, 0.3));
      }
    },
  });
}
