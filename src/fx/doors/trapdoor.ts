/** The way down through its whole life: it rumbles, its leaves swing open, light and motes rise, and it shuts again. */
import type { TrapRoute } from "../../combat/things/trapdoor";
import { light } from "../../core/colours";
import { extend, G } from "../../namespace";
import { fillOval } from "../brush/brush";
import { copyPixels } from "../brush/pixels";
import type { FX } from "../fx";
import { drawLightShaft, drawRisingMotes, floorPalette } from "./trapdoor-air";
import { crackedHatch, crackGlow, type TrapArt, type TrapLook, trapArt } from "./trapdoor-art";

type Ctx = CanvasRenderingContext2D;

/**
 * Only "rumble" and "open" depend on k. "ready" and "cracked" move with the clock alone.
 */
export type TrapPhase = "rumble" | "open" | "ready" | "cracked";

export interface FxTrapdoor {
  TRAP_ROUTES: Record<TrapRoute, TrapLook>;
  /** `t` is its clock, `k` the share of the phase that has passed. A closed one stands at the beginning of its rumble. */
  drawTrapdoor(ctx: Ctx, x: number, y: number, t: number, phase?: TrapPhase, k?: number, style?: TrapLook): void;
  drawTrapdoorHole(ctx: Ctx, x: number, y: number, t: number): void;
}

declare module "../fx" {
  interface FX extends FxTrapdoor {}
}

/**
 * No accent in the classic look, so there the floor's own accent is used.
 */
const MODES = {
  classic: { frame: "stone", hatch: "wood", emblem: "arrow" },
  liga: { frame: "metal", hatch: "ball", emblem: "ball", accent: "#ffd23c", trim: "#ffd23c" },
} satisfies Record<string, TrapLook>;

const ROUTES: Record<TrapRoute, TrapLook> = {
  alt: { frame: "stone", hatch: "wood", emblem: "arrow", accent: "#7ae8d6", trim: "#2a9a8a" },
  dark: { frame: "stone", hatch: "wood", emblem: "arrow", accent: "#b06aff", trim: "#7a3ad0" },
  light: { frame: "metal", hatch: "wood", emblem: "arrow", accent: "#ffe27a", trim: "#ffd23c" },
};

/** Splinters around a cracked hatch; some lie the other way round. */
const CHIPS = [
  { x: -44, y: 18, mirrored: false },
  { x: 40, y: 22, mirrored: true },
  { x: -30, y: -30, mirrored: true },
  { x: 46, y: -10, mirrored: true },
  { x: -8, y: 30, mirrored: false },
];

/**
 * A leaf is 14 cells wide and drawn at twice its size, so two of them cover the pit's 56.
 */
const LEAF_WIDTH = 28;
/** Seen from the edge, a leaf is nothing. */
const EDGE_ON = 0.04;

/**
 * What the helpers share during one call of drawTrapdoor, with the accent and the art already
 * settled.
 */
interface Hatch {
  ctx: Ctx;
  x: number;
  y: number;
  t: number;
  accent: string;
  art: TrapArt;
}

/**
 * The frame goes first and the pit into its opening. The offsets are half the doubled sizes: 38 by
 * 28 cells for the frame, 28 by 18 for the pit.
 */
function drawBase({ ctx, x, y, art }: Hatch): void {
  fillOval(ctx, x, y + 28, 40, 7, "#000000", 0.28);
  copyPixels(ctx, art.frame, x - 38, y - 26, 2);
  copyPixels(ctx, art.pit, x - 28, y - 18, 2);
}

/** Both leaves, from 0 closed to 1 lying open on the floor beside the pit. */
function drawLeaves({ ctx, x, y, art }: Hatch, open: number): void {
  // Half a turn around the hinge. The cosine gives the visible width: 1 closed, 0 upright, and
  // negative once the leaf lies on the outer side. At open = 0.75 it is about -0.71, so the leaf
  // reaches some 20 beyond its hinge.
  const angle = Math.PI * G.M.clamp(open, 0, 1);
  const width = Math.cos(angle);
  const lift = 10 * Math.sin(angle);
  for (const side of [1, -1]) {
    // Side 1 is the left leaf, hinged at x - 28; side -1 is the right one, hinged at x + 28.
    const hinge = x - LEAF_WIDTH * side;
    const reach = LEAF_WIDTH * width * side;
    if (lift > 1) {
      ctx.fillStyle = `rgba(0,0,0,${0.18 * Math.sin(angle)})`;
      ctx.fillRect(Math.min(hinge, hinge + reach), y - 14, Math.abs(reach), 36);
    }
    // Skipped after the shadow, which is drawn even when the leaf itself is too thin to see.
    if (Math.abs(width) <= EDGE_ON) continue;
    ctx.save();
    ctx.translate(hinge, 0);
    // A negative scale mirrors the picture, so one drawing serves both leaves and both ways of
    // lying.
    ctx.scale(width * side, 1);
    copyPixels(ctx, width >= 0 ? art.leafFront : art.leafBack, 0, y - 18 - lift, 2);
    ctx.restore();
  }
}

function drawCracked(hatch: Hatch): void {
  const { ctx, x, y, t, accent } = hatch;
  const pulse = 0.5 + 0.5 * Math.sin(t / 22);
  const cracked = crackedHatch();
  const glow = crackGlow(light(accent, 0.3));
  drawBase(hatch);
  // The cracks are drawn for closed leaves and must come after them.
  drawLeaves(hatch, 0);
  copyPixels(ctx, cracked.cracks, x - 28, y - 18, 2);
  // The glow's opacity is a share of what the caller set, which comes back before the chips are
  // drawn.
  const alpha = ctx.globalAlpha;
  ctx.globalAlpha = alpha * (0.25 + 0.4 * pulse);
  copyPixels(ctx, glow, x - 28, y - 18, 2);
  ctx.globalAlpha = alpha;
  for (const chip of CHIPS) {
    ctx.save();
    ctx.translate(Math.round(x + chip.x), Math.round(y + chip.y));
    if (chip.mirrored) ctx.scale(-1, 1);
    // Half the chip's doubled size, 8 by 6, so that mirroring turns it about its own middle.
    copyPixels(ctx, cracked.chip, -4, -3, 2);
    ctx.restore();
  }
  G.FX.glowFast(ctx, x - 8, y - 4, 16 + 4 * pulse, accent, 0.14 + 0.1 * pulse);
}

/** With k at 0 it lies still, and only a seam of light tells that something is below. */
function drawRumbling(hatch: Hatch, k: number): void {
  const { ctx, x, y, t, accent } = hatch;
  const force = Math.min(1, k);
  if (force > 0) G.FX.glowFast(ctx, x, y, 24 + 26 * force, accent, force * (0.18 + 0.08 * Math.sin(t / 3)));
  ctx.save();
  // Whole steps, so the pixels of the art do not blur while it shakes.
  ctx.translate(Math.round(2 * Math.sin(1.7 * t) * force), Math.round(1.5 * Math.cos(2.3 * t) * force));
  drawBase(hatch);
  // At most 0.02 open, a lift of about 0.6. That is under the limit for a shadow in drawLeaves, so
  // the rattling leaves cast none.
  drawLeaves(hatch, 0.02 * force * Math.abs(Math.sin(t / 2)));
  ctx.globalAlpha *= 0.35 + 0.5 * force;
  ctx.fillStyle = light(accent, 0.5);
  // Lies over the line where the leaves meet, and inside the shaken transform so that it moves
  // with them.
  ctx.fillRect(Math.round(x) - 1, Math.round(y) - 16, 2, 32);
  ctx.restore();
}

function drawOpen(hatch: Hatch, k: number, ready: boolean): void {
  const { FX } = G;
  const { ctx, x, y, t, accent } = hatch;
  // Quick at first, then gentle: at k = 0.5 the leaves have already covered 0.875 of their swing.
  const open = ready ? 1 : 1 - (1 - Math.min(1, k)) ** 3;
  // Drawn before the base, so the frame and the pit cover the foot of the shaft.
  if (ready) drawLightShaft(ctx, x, y, light(accent, 0.45), 0.55 + 0.1 * Math.sin(t / 14));
  const around = 56 + 4 * Math.sin(t / 12);
  FX.glowFast(ctx, x, y + 4, around, light(accent, 0.35), (0.32 + 0.06 * Math.sin(t / 9)) * open);
  drawBase(hatch);
  // Between base and leaves: it lights the pit, and the leaves still hide it as far as they cover
  // it.
  FX.glowFast(ctx, x, y + 6, 28, accent, (0.28 + 0.08 * Math.sin(t / 10)) * open);
  drawLeaves(hatch, open);
  if (ready) drawRisingMotes(ctx, x, y, t, accent);
  else FX.glowFast(ctx, x, y, 60, accent, 0.5 * (1 - open));
}

export function setupFxTrapdoor(): void {
  extend<FX, FxTrapdoor>(G.FX, {
    TRAP_ROUTES: ROUTES,

    drawTrapdoor(ctx, x, y, t, phase = "ready", k = 1, style) {
      // A given style wins over the mode of the run.
      const look: TrapLook = style ?? (G.game?.runMode === "liga" ? MODES.liga : MODES.classic);
      const floor = floorPalette();
      const accent = look.accent ?? floor?.accent ?? "#9ad0ff";
      const hatch: Hatch = { ctx, x, y, t, accent, art: trapArt(look, floor, accent) };
      // The helpers change opacity and transform; this pair keeps such changes from the caller.
      ctx.save();
      if (phase === "cracked") drawCracked(hatch);
      else if (phase === "rumble") drawRumbling(hatch, k);
      else drawOpen(hatch, k, phase === "ready");
      ctx.restore();
    },

    drawTrapdoorHole: (ctx, x, y, t) => G.FX.drawTrapdoor(ctx, x, y, t, "ready", 1),
  });
}
