/** The flat furniture of every screen: rounded frames, rules, progress bars, arrows, the house emblem and the menu cursor. */
import { rgba, shade } from "../../core/colours";
import { extend, G } from "../../namespace";
import { type Ctx, GOLD, type Hud } from "../hud";
import { ellipse, poly, roundRect, star } from "./paths";

export interface PanelLook {
  radius?: number;
  fill?: string;
  inner?: string;
  border?: string;
  /**
   * Centred on the panel's edge, so half of it lies outside the rectangle: the usual 2 reaches one
   * pixel beyond.
   */
  lineWidth?: number;
  glow?: string;
  glowBlur?: number;
  /** Colour of a stripe along the top. */
  band?: string;
  bandH?: number;
}

export interface HudPanels {
  /** Builds a rounded rectangle's path, for the caller to fill, stroke or clip. */
  rr(ctx: Ctx, x: number, y: number, w: number, h: number, radius: number): void;
  panel(ctx: Ctx, x: number, y: number, w: number, h: number, look?: PanelLook): void;
  divider(ctx: Ctx, x: number, y: number, w: number, colour?: string): void;
  bar(
    ctx: Ctx,
    x: number,
    y: number,
    w: number,
    h: number,
    frac: number,
    colour: string,
    look?: { radius?: number; bg?: string; ticks?: number },
  ): void;
  arrow(ctx: Ctx, x: number, y: number, dir: "up" | "down" | "left" | "right", size?: number, colour?: string): void;
  /** The house emblem. */
  mirlorb(ctx: Ctx, x: number, y: number, r: number, spin?: number): void;
  /** The emblem that marks the chosen row of a menu. */
  cursor(ctx: Ctx, x: number, y: number, frame: number): void;
}

/**
 * Merges the methods into the `Hud` type only; at run time they are there once `setupHudPanels`
 * has run.
 */
declare module "../hud" {
  interface Hud extends HudPanels {}
}

/**
 * Unit steps on the canvas, where y grows downwards: up is therefore -1.
 */
const DIRECTIONS = { right: [1, 0], down: [0, 1], left: [-1, 0], up: [0, -1] } as const;

export function setupHudPanels(): void {
  extend<Hud, HudPanels>(G.HUD, {
    rr: roundRect,

    panel(ctx, x, y, w, h, look = {}) {
      const { radius = 6, fill = "rgba(12,9,20,.86)", glow, glowBlur = 18, band, bandH = 30 } = look;
      ctx.save();
      roundRect(ctx, x, y, w, h, radius);
      if (glow) {
        ctx.shadowColor = glow;
        ctx.shadowBlur = glowBlur;
      }
      ctx.fillStyle = fill;
      ctx.fill();
      // The glow belongs to the fill alone; left on, the band and both outlines would cast it
      // again.
      ctx.shadowColor = "transparent";
      if (band) {
        ctx.save();
        // Filling has not used up the path, so the band is cut to the rounded corners. The inner
        // save and restore keep this clip off the outlines, whose outer half it would cut away.
        ctx.clip();
        ctx.fillStyle = band;
        ctx.fillRect(x, y, w, bandH);
        ctx.restore();
      }
      roundRect(ctx, x + 1, y + 1, w - 2, h - 2, Math.max(0, radius - 1));
      ctx.lineWidth = 1;
      ctx.strokeStyle = look.inner ?? "rgba(255,255,255,.07)";
      ctx.stroke();
      // The inner line replaced the path, so the outer one is built again; drawn last, the border
      // lies over the inner line where they overlap.
      roundRect(ctx, x, y, w, h, radius);
      ctx.lineWidth = look.lineWidth ?? 2;
      ctx.strokeStyle = look.border ?? "rgba(255,255,255,.22)";
      ctx.stroke();
      ctx.restore();
    },

    divider(ctx, x, y, w, colour = "rgba(255,255,255,.25)") {
      const fade = ctx.createLinearGradient(x, 0, x + w, 0);
      fade.addColorStop(0, "transparent");
      fade.addColorStop(0.2, colour);
      // Full colour holds for the middle three fifths: with x = 10 and w = 100, from 30 to 90.
      fade.addColorStop(0.8, colour);
      fade.addColorStop(1, "transparent");
      ctx.save();
      ctx.fillStyle = fade;
      ctx.fillRect(x, y, w, 1);
      const middle = x + w / 2;
      // A small diamond about y + 0.5, the middle of the one-pixel rule.
      poly(ctx, [middle, y - 2.5], [middle + 3, y + 0.5], [middle, y + 3.5], [middle - 3, y + 0.5]);
      ctx.fillStyle = colour;
      ctx.fill();
      ctx.restore();
    },

    bar(ctx, x, y, w, h, frac, colour, { radius = h / 2, bg = "rgba(0,0,0,.55)", ticks = 0 } = {}) {
      ctx.save();
      roundRect(ctx, x, y, w, h, radius);
      ctx.fillStyle = bg;
      ctx.fill();
      ctx.lineWidth = 1;
      ctx.strokeStyle = "rgba(0,0,0,.6)";
      ctx.stroke();
      // The track lies two pixels inside the frame, and shares outside 0 to 1 are clamped. With w
      // = 104, a share of 0.5 fills 50 pixels, while 0.004 rounds to 0 and paints nothing.
      const filled = Math.round((w - 4) * Math.min(1, Math.max(0, frac)));
      if (filled > 0) {
        ctx.save();
        // The clip is the whole track, not the filled part: the left end follows the rounding,
        // while a partial fill ends in a straight edge.
        roundRect(ctx, x + 2, y + 2, w - 4, h - 4, Math.max(0, radius - 2));
        ctx.clip();
        ctx.fillStyle = shade(colour, -0.25);
        ctx.fillRect(x + 2, y + 2, filled, h - 4);
        ctx.fillStyle = colour;
        // Lighter upper part over the darker base: with h = 14 it takes 6 of the 10 rows.
        ctx.fillRect(x + 2, y + 2, filled, Math.ceil((h - 4) * 0.55));
        ctx.fillStyle = "rgba(255,255,255,.35)";
        ctx.fillRect(x + 2, y + 2, filled, 1);
        ctx.restore();
      }
      ctx.fillStyle = "rgba(0,0,0,.35)";
      // `ticks` counts sections, not marks: 4 gives three marks, and 0 or 1 gives none.
      for (let i = 1; i < ticks; i++) ctx.fillRect(Math.round(x + 2 + ((w - 4) * i) / ticks), y + 2, 1, h - 4);
      ctx.restore();
    },

    arrow(ctx, x, y, dir, size = 4, colour = "#fff") {
      const tail = -1.4 * size;
      const neck = -0.4 * size;
      const half = 0.4 * size;
      const [dx, dy] = DIRECTIONS[dir] ?? DIRECTIONS.right;
      // Turns steps along the arrow and to its side into canvas points: for "up", `at(4, 0)` is
      // (x, y - 4).
      const at = (on: number, aside: number) => [x + on * dx - aside * dy, y + on * dy + aside * dx] as const;
      const shaft = [at(neck, half), at(tail, half), at(tail, -half), at(neck, -half)];
      ctx.save();
      // The points run round the outline in order, from the tip by one barb and the shaft to the
      // other barb. At size 4 the arrow reaches 4 ahead of (x, y) and 5.6 behind.
      poly(ctx, at(size, 0), at(neck, size), ...shaft, at(neck, -size));
      ctx.fillStyle = colour;
      ctx.fill();
      ctx.restore();
    },

    mirlorb(ctx, x, y, r, spin = 0) {
      ctx.save();
      ctx.translate(x, y);
      ctx.rotate(spin);
      ellipse(ctx, 0, 0, r, r);
      ctx.fillStyle = "#2aa8a0";
      ctx.fill();
      ctx.lineWidth = Math.max(1.5, r / 4);
      ctx.strokeStyle = "#1a1a22";
      ctx.stroke();
      star(ctx, 0, 0, 0.62 * r, 0.24 * r);
      ctx.fillStyle = GOLD;
      ctx.fill();
      // The highlight is drawn in the turned frame too, so it circles with the spin.
      ellipse(ctx, -0.4 * r, -0.5 * r, 0.22 * r, 0.14 * r, -0.6);
      ctx.fillStyle = rgba("#fff", 0.55);
      ctx.fill();
      ctx.restore();
    },

    // Sways three pixels to either side about every 44 frames and turns once in about 63.
    cursor: (ctx, x, y, frame) => G.HUD.mirlorb(ctx, x + 3 * Math.sin(frame / 7), y, 7, frame / 10),
  });
}
