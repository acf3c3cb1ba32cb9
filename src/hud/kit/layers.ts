/** Layers over the whole window: the starry backdrop, confetti, glows, and the red edges of danger. */
import { RNG } from "../../core/random";
import { faded } from "../../fx/brush/faded";
import type { Rect } from "../../game/game";
import { extend, G } from "../../namespace";
import { type Ctx, GOLD, type Hud } from "../hud";
import { ellipse } from "./paths";
import { kept, keptSurface, paintSoft, sweepSurfaces } from "./surfaces";

export type BackdropKind = "menu" | "warm" | "dark";

export interface HudLayers {
  /** Fills the window, beyond the stage too, with the current fill. */
  fullRect(ctx: Ctx): void;
  backdrop(ctx: Ctx, frame: number, kind?: BackdropKind): void;
  /**
   * Covers the stage of 1024 by 576, not the whole window as the backdrop does.
   */
  confetti(ctx: Ctx, frame: number): void;
  /** Every radius and colour keeps a picture for good: animate by `alpha` or by the context's transform. */
  glow(ctx: Ctx, x: number, y: number, radius: number, colour: string, alpha?: number): void;
  /** `hurt` is the strength of the flash after a hit, 0 to 1. */
  dangerVignette(ctx: Ctx, frame: number, lowHp: boolean, hurt: number): void;
}

declare module "../hud" {
  interface Hud extends HudLayers {}
}

const W = 1024;
const H = 576;

/** One generator fills all three fields, so that they lie the same on every start. */
const seeded = new RNG(45258);
const many = <Piece>(count: number, make: () => Piece): Piece[] => Array.from({ length: count }, make);

/**
 * Stars, motes and confetti take their numbers from the generator in this order. Another count or
 * one more property here shifts every field that comes after.
 */
const twinkles = many(48, () => ({
  x: seeded.float(0, W),
  y: seeded.float(0, 0.8 * H),
  r: seeded.float(0.6, 1.8),
  phase: seeded.float(0, 6.28),
  speed: seeded.float(0.02, 0.06),
}));

const motes = many(28, () => ({
  x: seeded.float(0, W),
  y: seeded.float(0, H),
  r: seeded.float(1, 2.6),
  speed: seeded.float(0.15, 0.5),
  sway: seeded.float(0, 6.28),
  colour: `rgba(200,180,255,${seeded.float(0.15, 0.45)})`,
}));

const pieces = many(60, () => ({
  x: seeded.float(0, W),
  y: seeded.float(0, H),
  speed: seeded.float(0.8, 2.2),
  w: seeded.float(4, 8),
  h: seeded.float(6, 12),
  angle: seeded.float(0, 6.28),
  spin: seeded.float(-0.08, 0.08),
  colour: seeded.pick([GOLD, "#ff5c7a", "#4fb3ff", "#6fdc5a", "#f27bd0", "#ffffff"]),
}));

/**
 * "dark" has no entry and takes the fallback colour in paintAir.
 */
const SKY: Record<string, string> = { menu: "#1c1238", warm: "#2a1420" };

/** The window in stage units; before its first fit, the stage. */
export function visible(): Rect {
  const x = G.view?.x0 ?? 0;
  const y = G.view?.y0 ?? 0;
  return { x, y, w: (G.view?.x1 ?? W) - x, h: (G.view?.y1 ?? H) - y };
}

function paintAir(ctx: Ctx, w: number, h: number, kind: string): void {
  const sky = ctx.createLinearGradient(0, 0, 0, h);
  sky.addColorStop(0, SKY[kind] ?? "#120d20");
  sky.addColorStop(0.6, "#0b0814");
  sky.addColorStop(1, "#05040a");
  const tint = kind === "warm" ? "255,120,80" : "120,80,255";
  const light = ctx.createRadialGradient(w / 2, 0.2 * h, 0.01 * w, w / 2, 0.2 * h, 0.55 * w);
  light.addColorStop(0, `rgba(${tint},${kind === "warm" ? 0.16 : 0.18})`);
  light.addColorStop(1, `rgba(${tint},0)`);
  const edge = ctx.createRadialGradient(w / 2, h / 2, 0.45 * h, w / 2, h / 2, 0.95 * h);
  edge.addColorStop(0, "rgba(0,0,0,0)");
  edge.addColorStop(1, "rgba(0,0,0,.55)");
  // The order counts: the opaque sky first, then the light from above, and the darkened edge over
  // both.
  for (const layer of [sky, light, edge]) {
    ctx.fillStyle = layer;
    ctx.fillRect(0, 0, w, h);
  }
}

function paintSky(ctx: Ctx, w: number, h: number, kind: string): void {
  paintSoft(ctx, w, h, (own, width, height) => paintAir(own, width, height, kind));
  // A generator of its own with a fixed seed, so a repaint at the same size puts the stars in the
  // same places.
  const rng = new RNG(24301);
  ctx.fillStyle = "#fff";
  // Keeps the density equal: 140 stars for an area of 1024 by 576, 280 for twice that area.
  for (let i = Math.round((140 * w * h) / (W * H)); i > 0; i--) {
    dot(ctx, rng.float(0, w), rng.float(0, h), rng.float(0.4, 1.4), rng.float(0.15, 0.6));
  }
}

function paintGlow(ctx: Ctx, radius: number, colour: string): void {
  const light = ctx.createRadialGradient(radius, radius, 0, radius, radius, radius);
  const { HUD } = G;
  light.addColorStop(0, HUD.rgba(colour, 0.55));
  light.addColorStop(0.5, HUD.rgba(colour, 0.18));
  light.addColorStop(1, HUD.rgba(colour, 0));
  ctx.fillStyle = light;
  ctx.fillRect(0, 0, 2 * radius, 2 * radius);
}

function paintDanger(ctx: Ctx, w: number, h: number): void {
  const edge = ctx.createRadialGradient(w / 2, h / 2, 0.28 * h, w / 2, h / 2, 0.62 * w);
  edge.addColorStop(0, "rgba(220,0,20,0)");
  edge.addColorStop(0.55, "rgba(220,0,20,.3)");
  edge.addColorStop(1, "rgba(150,0,10,.92)");
  ctx.fillStyle = edge;
  ctx.fillRect(0, 0, w, h);
}

/**
 * Leaves globalAlpha changed; callers have to put it back where it matters.
 */
function dot(ctx: Ctx, x: number, y: number, r: number, alpha: number): void {
  ctx.globalAlpha = alpha;
  ellipse(ctx, x, y, r, r);
  ctx.fill();
}

/** Painted at the window's own size: stretched over it in every frame, a sky would take as long as all in front of it. */
function drawSky(ctx: Ctx, kind: string, { x, y, w, h }: Rect): void {
  // The horizontal scale serves for both axes, so the context must be scaled evenly and not
  // rotated.
  const { a: scale, e, f } = ctx.getTransform();
  // The size is in the canvas's own pixels: a window of 1024 by 576 units at scale 1.5 needs a
  // picture of 1536 by 864.
  const sky = kept(`sky.${kind}`, Math.round(w * scale), Math.round(h * scale), (own) => {
    own.scale(scale, scale);
    paintSky(own, Math.ceil(w), Math.ceil(h), kind);
  });
  ctx.save();
  // Without the transform the picture is copied pixel for pixel. The window's corner therefore has
  // to be worked out by hand from e, f and the scale.
  ctx.setTransform(1, 0, 0, 1, 0, 0);
  ctx.drawImage(sky, Math.round(e + x * scale), Math.round(f + y * scale));
  ctx.restore();
}

function drawTwinkles(ctx: Ctx, frame: number, x0: number, y0: number, kx: number, ky: number): void {
  // dot overwrites globalAlpha, so the caller's value is kept here, multiplied into each star and
  // set again at the end.
  const veil = ctx.globalAlpha;
  ctx.fillStyle = "#fff";
  for (const { x, y, r, phase, speed } of twinkles) {
    const alpha = 0.35 + 0.65 * (0.5 + 0.5 * Math.sin(frame * speed + phase));
    dot(ctx, x0 + x * kx, y0 + y * ky, r, veil * alpha);
    // Only stars larger than 1.4 get a cross of rays, and only near their brightest. It fades in
    // from 0 at alpha 0.8 to 0.4 at alpha 1, so it doesn't pop up.
    if (r <= 1.4 || alpha <= 0.8) continue;
    ctx.globalAlpha = veil * 2 * (alpha - 0.8);
    ctx.fillRect(x0 + x * kx - 4, y0 + y * ky - 0.5, 8, 1);
    ctx.fillRect(x0 + x * kx - 0.5, y0 + y * ky - 4, 1, 8);
  }
  ctx.globalAlpha = veil;
}

/**
 * The remainder in JavaScript keeps the sign of the value, so the length is added once more: -10
 * in 576 gives 566, not -10.
 */
const wrapped = (value: number, length: number): number => ((value % length) + length) % length;

export function setupHudLayers(): void {
  sweepSurfaces();
  extend<Hud, HudLayers>(G.HUD, {
    fullRect(ctx) {
      const { x, y, w, h } = visible();
      ctx.fillRect(x, y, w, h);
    },

    backdrop(ctx, frame, kind = "menu") {
      const area = visible();
      const { x: x0, y: y0 } = area;
      const height = Math.ceil(area.h);
      // The fields are laid out for the stage; these factors spread them over the window, while
      // radii keep their size.
      const kx = Math.ceil(area.w) / W;
      const ky = height / H;
      ctx.save();
      drawSky(ctx, kind, area);
      drawTwinkles(ctx, frame, x0, y0, kx, ky);
      for (const { x, y, r, speed, sway, colour } of motes) {
        ctx.fillStyle = colour;
        // Motes rise, since the frame's share is subtracted, and come in again at the bottom after
        // leaving at the top.
        ellipse(
          ctx,
          x0 + x * kx + 12 * Math.sin(frame / 60 + sway),
          y0 + wrapped(y * ky - frame * speed, height),
          r,
          r,
        );
        ctx.fill();
      }
      ctx.restore();
    },

    confetti(ctx, frame) {
      for (const { x, y, speed, w, h, angle, spin, colour } of pieces) {
        ctx.save();
        // Pieces fall from -10 to 586, 10 beyond the stage at both ends. Even a tilted piece of 8
        // by 12 reaches only about 7.2 from its middle, so the jump back to the top isn't seen.
        ctx.translate(x + 14 * Math.sin(frame / 25 + angle), wrapped(y + frame * speed, H + 20) - 10);
        ctx.rotate(angle + frame * spin);
        ctx.fillStyle = colour;
        ctx.fillRect(-w / 2, -h / 2, w, h);
        ctx.restore();
      }
    },

    glow(ctx, x, y, radius, colour, alpha = 1) {
      const side = 2 * radius;
      // Colour and radius are both part of the key, while alpha is applied when copying, so fading
      // a glow needs no new picture.
      const light = keptSurface(`glow.${colour}.${radius}`, side, side, (surface) =>
        paintGlow(surface, radius, colour),
      );
      const smoothing = ctx.imageSmoothingEnabled;
      ctx.imageSmoothingEnabled = true;
      faded(ctx, alpha, () => ctx.drawImage(light, x - radius, y - radius, side, side));
      ctx.imageSmoothingEnabled = smoothing;
    },

    // Low health beats between 0.38 and 0.65, resting at 0.38 for half of each wave. A fresh hit
    // adds up to 0.5, unless the player has turned flashes off. Their sum can reach 1.15, hence
    // the limit of 1.
    dangerVignette(ctx, frame, lowHp, hurt) {
      const pulse = lowHp ? 0.38 + 0.27 * Math.max(0, Math.sin(frame / 6)) : 0;
      const flash = hurt > 0 && G.Settings.on("flashes") ? 0.5 * hurt : 0;
      if (pulse + flash <= 0) return;
      const { x, y, w, h } = visible();
      ctx.save();
      ctx.globalAlpha *= Math.min(1, pulse + flash);
      ctx.imageSmoothingEnabled = false; // smoothed, a picture of this size takes five times as long
      // Painted once at 512 by 288 and stretched over the window.
      ctx.drawImage(keptSurface("vignette.red", W / 2, H / 2, paintDanger), x, y, w, h);
      ctx.restore();
    },
  });
}
