/**
 * Hearts, money, keys, bombs and items as vector figures. `pix.ts` puts pixel art in the place of most, and images in
 * front of the items; what stands here is the last resort.
 */
import { shade } from "../../core/colours";
import type { ItemIcon } from "../../data/item-def";
import { extend, G } from "../../namespace";
import { type Ctx, FONT, GOLD, type Hud } from "../hud";
import { ellipse } from "../kit/paths";
import { keptSurface } from "../kit/surfaces";
import { drawShape } from "./item-shapes";

/**
 * Paints hearts, coins, spark orbs and keys from canvas paths and hangs them on `G.HUD`. A heart
 * is painted once for each size, colour and state onto a kept surface and copied from there; the
 * other three are painted anew at each call, about the origin, inside `enlarged`. That wrapper
 * moves the canvas and afterwards undoes the styles and turns which the painters leave behind, so
 * they must not be called bare. Items go straight to `drawShape`.
 */
export type HeartState = "full" | "half" | "empty";

export interface HudIcons {
  /** Builds the path of a heart; `s` is half its width. */
  heartPath(ctx: Ctx, x: number, y: number, s: number): void;
  /** Blue colours give the soul heart. */
  heart(ctx: Ctx, x: number, y: number, size: number, colour: string, state?: HeartState): void;
  itemIcon(ctx: Ctx, icon: ItemIcon, x: number, y: number, scale?: number): void;
  /**
   * `size` is the radius here and for the spark orb, so the default 8 gives a body 16 across
   * before its outline.
   */
  coinIcon(ctx: Ctx, x: number, y: number, size?: number): void;
  sparkorbIcon(ctx: Ctx, x: number, y: number, size?: number): void;
  /**
   * Takes a scale, not a size, because the key is drawn with fixed measures.
   */
  keyIcon(ctx: Ctx, x: number, y: number, scale?: number): void;
}

declare module "../hud" {
  interface Hud extends HudIcons {}
}

/** Hats grow by whole factors alone. At these scales they are drawn twice as large; at a tile's own they are specks. */
const HAT_SCALES: Partial<Record<string, number>> = { cap: 1.2, tophat: 1.75 };

/** The scale of an item's picture in a tile that shows others at `usual`. */
export const scaleInTile = ({ art = "" }: ItemIcon, usual: number): number => HAT_SCALES[art] ?? usual;

/**
 * Runs from the lower tip up the left side to the notch, then mirrored down the right. The sides
 * stand 1.15 `s` from the middle, so s = 10 spans 23. It leaves a path alone; filling, clipping or
 * stroking is up to the caller.
 */
function heartPath(ctx: Ctx, x: number, y: number, s: number): void {
  ctx.beginPath();
  ctx.moveTo(x, y + 0.95 * s);
  ctx.bezierCurveTo(x - 0.5 * s, y + 0.45 * s, x - 1.15 * s, y + 0.05 * s, x - 1.15 * s, y - 0.4 * s);
  ctx.bezierCurveTo(x - 1.15 * s, y - 0.95 * s, x - 0.45 * s, y - 1.15 * s, x, y - 0.55 * s);
  ctx.bezierCurveTo(x + 0.45 * s, y - 1.15 * s, x + 1.15 * s, y - 0.95 * s, x + 1.15 * s, y - 0.4 * s);
  ctx.bezierCurveTo(x + 1.15 * s, y + 0.05 * s, x + 0.5 * s, y + 0.45 * s, x, y + 0.95 * s);
  ctx.closePath();
}

function paintHeart(ctx: Ctx, side: number, size: number, colour: string, state: HeartState): void {
  const middle = side / 2;
  heartPath(ctx, middle, middle, size);
  // The dark ground comes first: in a half heart it is what shows on the right.
  ctx.fillStyle = state === "empty" ? "#1c0a12" : "#3a0c18";
  ctx.fill();
  ctx.save();
  // Inside the clip plain rectangles take the heart's shape. It must be lifted before the outline,
  // or the outer half of that line would be cut away.
  ctx.clip();
  if (state === "empty") {
    ctx.fillStyle = "rgba(255,255,255,.06)";
    ctx.fillRect(0, 0, side, middle - 0.3 * size);
  } else {
    const light = ctx.createLinearGradient(0, middle - size, 0, middle + size);
    light.addColorStop(0, shade(colour, 0.35));
    light.addColorStop(0.45, colour);
    light.addColorStop(1, shade(colour, -0.35));
    ctx.fillStyle = light;
    // Half a heart fills the left side alone; with a side of 34 that is 0 to 17. A thin dark line
    // then marks the cut.
    ctx.fillRect(0, 0, state === "half" ? middle : side, side);
    ellipse(ctx, middle - 0.5 * size, middle - 0.5 * size, 0.26 * size, 0.16 * size, -0.7);
    ctx.fillStyle = "rgba(255,255,255,.75)";
    ctx.fill();
    ctx.fillStyle = "rgba(0,0,0,.35)";
    if (state === "half") ctx.fillRect(middle - 0.5, 0, 1, side);
  }
  ctx.restore();
  // Built again because the shine's ellipse has taken the place of the path, and `restore` does
  // not bring a path back.
  heartPath(ctx, middle, middle, size);
  ctx.lineWidth = 2;
  ctx.strokeStyle = state === "empty" ? "rgba(0,0,0,.7)" : "#1a0408";
  ctx.stroke();
}

function paintCoin(ctx: Ctx, size: number): void {
  const metal = ctx.createLinearGradient(-size, -size, size, size);
  metal.addColorStop(0, "#fff0a0");
  metal.addColorStop(0.5, GOLD);
  metal.addColorStop(1, "#c08a10");
  ellipse(ctx, 0, 0, size, size);
  ctx.fillStyle = metal;
  ctx.fill();
  ctx.lineWidth = 2;
  ctx.strokeStyle = "#6a4a08";
  ctx.stroke();
  ellipse(ctx, 0, 0, 0.68 * size, 0.68 * size);
  ctx.lineWidth = 1;
  ctx.strokeStyle = "rgba(120,80,10,.6)";
  ctx.stroke();
  ctx.font = `${Math.round(size)}px ${FONT}`;
  ctx.textAlign = "center";
  ctx.textBaseline = "middle";
  ctx.fillStyle = "#7a5208";
  ctx.fillText("M", 0, 1);
  ellipse(ctx, -0.45 * size, -0.5 * size, 0.25 * size, 0.15 * size, -0.6);
  ctx.fillStyle = "rgba(255,255,255,.7)";
  ctx.fill();
}

function paintSparkorb(ctx: Ctx, size: number): void {
  // Place and radius are parts of `size`: at size 8, 0.4 means 3.2. The circle stays behind as the
  // current path.
  const spot = (x: number, y: number, r: number, colour: string): void => {
    ellipse(ctx, x * size, y * size, r * size, r * size);
    ctx.fillStyle = colour;
    ctx.fill();
  };
  ctx.lineWidth = 2;
  ctx.strokeStyle = "#1a1a22";
  ctx.beginPath();
  ctx.moveTo(0, -size);
  ctx.lineTo(0.2 * size, -1.4 * size);
  ctx.stroke();
  spot(0, 0, 1, "#e87a2c");
  ctx.save();
  // Clips to the circle the body's `spot` has just left, so nothing may build a path in between.
  // The pale band below is a plain rectangle cut round by this.
  ctx.clip();
  ctx.fillStyle = "#ffcf7a";
  ctx.fillRect(-size, size / 3, 2 * size, size);
  ctx.restore();
  ellipse(ctx, 0, 0, size, size);
  // Uses the width and colour set before the fuse; they were set ahead of `save`, so `restore`
  // kept them.
  ctx.stroke();
  spot(-0.4, -0.4, 0.22, "#fff");
  spot(0.4, -0.4, 0.22, "#fff");
  spot(-0.36, -0.38, 0.1, "#1a1a22");
  spot(0.44, -0.38, 0.1, "#1a1a22");
  spot(-0.55, -0.72, 0.1, "rgba(255,255,255,.6)");
}

function paintKey(ctx: Ctx): void {
  ctx.rotate(-0.6);
  ctx.lineCap = "round";
  // The same path twice, wide and dark, then narrow and light, leaves a dark edge of 1.5 on each
  // side. Ring, shaft and teeth share one path, so no dark line crosses where they meet.
  for (const [width, colour] of [
    [5.5, "#1a1a22"],
    [2.5, "#e8e8f0"],
  ] as const) {
    ctx.lineWidth = width;
    ctx.strokeStyle = colour;
    ellipse(ctx, -5, 0, 4, 4);
    ctx.moveTo(-1, 0);
    ctx.lineTo(10, 0);
    ctx.lineTo(10, 4);
    ctx.moveTo(6, 0);
    ctx.lineTo(6, 4);
    ctx.stroke();
  }
  ctx.beginPath();
  ctx.arc(-5, 0, 4, Math.PI, 1.5 * Math.PI);
  ctx.lineWidth = 1;
  ctx.strokeStyle = "#fff";
  ctx.stroke();
}

/** Runs `paint` about the origin, enlarged. */
export function enlarged(ctx: Ctx, x: number, y: number, scale: number, paint: () => void): void {
  ctx.save();
  ctx.translate(x, y);
  ctx.scale(scale, scale);
  paint();
  ctx.restore();
}

/**
 * Belongs before `setupPix`, which wraps the `itemIcon` set here and falls back on it while an
 * image is missing.
 */
export function setupHudIcons(): void {
  extend<Hud, HudIcons>(G.HUD, {
    heartPath,

    heart(ctx, x, y, size, colour, state = "full") {
      // Room for the heart and its outline: size 10 gives 34 for a figure about 25 wide.
      const side = Math.ceil(2.6 * size) + 8;
      // The name holds all that changes the picture. A further input to `paintHeart` must join it,
      // or an old picture would be shown in its place.
      const picture = keptSurface(`heart.${size}.${colour}.${state}`, side, side, (surface) =>
        paintHeart(surface, side, size, colour, state),
      );
      ctx.drawImage(picture, x - side / 2, y - side / 2, side, side);
    },

    itemIcon: (ctx, icon, x, y, scale = 1) => drawShape(ctx, icon.shape, icon.color, x, y, scale),
    coinIcon: (ctx, x, y, size = 8) => enlarged(ctx, x, y, 1, () => paintCoin(ctx, size)),
    sparkorbIcon: (ctx, x, y, size = 8) => enlarged(ctx, x, y, 1, () => paintSparkorb(ctx, size)),
    keyIcon: (ctx, x, y, scale = 1) => enlarged(ctx, x, y, scale, () => paintKey(ctx)),
  });
}
