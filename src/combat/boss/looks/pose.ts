/** How a boss carries itself: what it is about to do shows in its body. The layers around it stand in `layers.ts`. */
import type { Vector } from "../../../core/math";
import { extend, G } from "../../../namespace";
import { BURN_TINT } from "../../enemy/draw";
import type { SpriteOptions } from "../../entity-draw";
import type { Boss } from "../boss";
import { RAINBOW } from "../moves/kit";
import { DYING } from "../step";
import { rimOf } from "./layers";

/**
 * Gives bosses their `draw`, which turns state into a stretched, shifted and tinted sprite. A
 * dying boss takes a short path of its own. Otherwise the order makes the layers: the glow of its
 * entrance, `drawUnder`, the pose, mega rings, the sprite, `drawOver` and last the marks of
 * poison, slowness and stun. The pose functions do two things at once: they fill the options for
 * `drawSprite` and paint glows, rings or trails directly, so they must run before the sprite to
 * stay beneath it.
 */
type Ctx = CanvasRenderingContext2D;

const DYING_TINT = "sepia(1) saturate(4) hue-rotate(-50deg) brightness(1.3)";
const TRAIL_TINT = "brightness(1.6) saturate(0.4)";
const RED = "#ff4d4d";
/** Steps of a blow after its hit. */
const RECOIL = 9;

/** It trembles, glows red and shrinks away at last. */
function drawDying(boss: Boss, ctx: Ctx): void {
  const { animT, dying } = boss;
  const left = dying / DYING;
  // Shrinks in the last quarter alone and without a jump: 1 at a quarter left, 0.85 at an eighth,
  // 0.7 at the end.
  const size = left < 0.25 ? 0.7 + 1.2 * left : 1;
  // White for two steps out of six; the tint is left out then, as it would colour the flash.
  const white = animT % 6 < 2;
  boss.drawSprite(ctx, {
    ox: 4 * Math.sin(7.1 * animT) * (1 - 0.5 * left),
    oy: 2 * Math.cos(5.3 * animT),
    kx: size,
    ky: size,
    flash: white,
    tint: white ? undefined : DYING_TINT,
    edge: rimOf(boss),
  });
}

function groundRing(ctx: Ctx, x: number, y: number, r: number, colour: string, width: number, alpha: number): void {
  const before = ctx.globalAlpha;
  ctx.globalAlpha = before * alpha;
  ctx.strokeStyle = colour;
  ctx.lineWidth = width;
  ctx.beginPath();
  ctx.ellipse(x, y, r, 0.6 * r, 0, 0, 2 * Math.PI);
  ctx.stroke();
  ctx.globalAlpha = before;
}

function poseBlow(boss: Boss, ctx: Ctx, u: Vector, pose: SpriteOptions): void {
  const { x, y, r, animT, shotColor } = boss;
  const windup = boss.windup();
  // With a windup of 0 this branch is skipped from the first step, so the division below never
  // meets a zero.
  if (animT < windup) {
    // The body squats and trembles more as the hit comes near: at half the windup it is 5 % wider
    // and 6 % lower.
    const share = animT / windup;
    pose.kx = 1 + 0.1 * share;
    pose.ky = 1 - 0.12 * share;
    pose.ox = 2.2 * Math.sin(2.1 * animT) * share;
    G.FX.glow(ctx, x, y - 0.3 * r, r * (0.8 + 1.4 * share), shotColor, 0.2 + 0.4 * share);
  } else if (animT < windup + RECOIL) {
    // Runs from 1 at the hit to 0: three steps later it is two thirds, and the body is still
    // thrown 4 pixels forward if it faces sideways.
    const back = 1 - (animT - windup) / RECOIL;
    pose.kx = 1 - 0.08 * back;
    pose.ky = 1 + 0.14 * back;
    pose.ox = 6 * u.x * back;
    pose.oy = 4 * u.y * back;
    // The ring runs the other way, from 1.2 radii out to 2.8, while it thins and fades.
    const reach = r * (1.2 + 1.6 * (1 - back));
    groundRing(ctx, x, y + 0.4 * r, reach, G.FX.light(shotColor), 3 + 3 * back, 0.55 * back);
  }
}

function poseCharge(boss: Boss, ctx: Ctx, u: Vector, pose: SpriteOptions): void {
  const { x, y, r, animT, shotColor } = boss;
  const share = Math.min(1, animT / 30);
  pose.kx = 1 + 0.12 * share;
  pose.ky = 1 - 0.15 * share;
  pose.ox = 3 * Math.sin(2.7 * animT) * share;
  // Tightens from 1.6 to 1.2 radii in 30 steps and grows stronger, then holds until the charge
  // ends.
  groundRing(ctx, x, y + 0.85 * r, r * (1.6 - 0.4 * share), RED, 3, 0.25 + 0.35 * share);
  const front = { x: x + 0.6 * r * u.x, y: y - 0.3 * r + 0.4 * r * u.y };
  G.FX.glow(ctx, front.x, front.y, r * (0.5 + share), shotColor, 0.15 + 0.45 * share);
}

function poseRun(boss: Boss, ctx: Ctx, u: Vector, pose: SpriteOptions): void {
  const { dex, anim, dir, scale, alpha, def } = boss;
  const [across, along] = [Math.abs(u.x), Math.abs(u.y)];
  // Stretches along the way it runs: sideways 1.1 wide and 0.95 high, up or down the reverse.
  pose.kx = 1 + 0.1 * across - 0.05 * along;
  pose.ky = 1 + 0.1 * along - 0.05 * across;
  if (!dex) return;
  // A `dashSpeed` of 0 or none falls back to 3.6 times the walking speed.
  const step = def.dashSpeed || 3.6 * boss.speed;
  for (const [steps, strength] of [
    [4.4, 0.18],
    [2.2, 0.36],
  ]) {
    // With a step of 5 the ghosts trail 22 and 11 pixels behind; the farther, fainter one is drawn
    // first and lies beneath.
    const x = boss.x - u.x * step * steps;
    const y = boss.visY() - u.y * step * steps;
    G.Sprites.draw(ctx, dex, anim, dir, boss.frame(), x, y, scale, { alpha: strength * alpha, tint: TRAIL_TINT });
  }
}

function poseOf(boss: Boss, ctx: Ctx): SpriteOptions {
  const pose: SpriteOptions = {};
  const u = G.M.dirVec(boss.dir);
  // Running comes first: a dash during an attack shows the run, not the blow.
  if (boss.dashing || boss.vis.dash) poseRun(boss, ctx, u, pose);
  else if (boss.anim === "Attack") poseBlow(boss, ctx, u, pose);
  else if (boss.anim === "Charge") poseCharge(boss, ctx, u, pose);
  return pose;
}

/** Coloured arcs turn around the feet of a creature in its mega form. */
function drawMegaRings(boss: Boss, ctx: Ctx): void {
  const { x, y, r, animT, alpha, phase } = boss;
  const before = ctx.globalAlpha;
  ctx.globalAlpha = before * 0.55 * alpha;
  ctx.lineWidth = 3;
  for (let i = 0; i < 10; i++) {
    // Arcs start about 0.63 apart and last 0.42, so a third of the ring stays open; a full turn
    // takes about 188 steps.
    const from = animT / 30 + (i * Math.PI) / 5;
    ctx.strokeStyle = RAINBOW[i % RAINBOW.length];
    ctx.beginPath();
    ctx.ellipse(x, y + 0.8 * r, 1.5 * r, 0.6 * r, 0, from, from + 0.42);
    ctx.stroke();
  }
  ctx.globalAlpha = before;
  const colour = phase >= 3 ? "#ff5ca8" : "#b06aff";
  G.FX.glow(ctx, x, y - 0.2 * r, 2.4 * r, colour, 0.16 + 0.06 * Math.sin(animT / 10));
}

/** So much wider than its body are the flames around a boss: they lick up its sides. */
const FLAMES = 1.3;

/** It burns at its feet and behind it: flames may not hide its face and what it is about to do. */
function drawFlamesBehind(boss: Boss, ctx: Ctx): void {
  const { burnT, animT } = boss;
  // Written as a negation so that an undefined or NaN `burnT` also ends here.
  if (!(burnT > 0)) return;
  const { x, y, rx, ry } = boss.bodyShape();
  const around = { x, y: y + 0.1 * ry, rx: FLAMES * rx, ry };
  G.FX.drawBurnBack(ctx, around, animT);
  G.FX.drawBurn(ctx, x, y, Math.max(rx, ry), animT, around);
}

export function setupBossPose(): void {
  extend<Boss, Pick<Boss, "draw">>(G.Boss.prototype, {
    draw(ctx) {
      if (this.dying > 0) {
        drawDying(this, ctx);
        return;
      }
      const { x, y, r, animT, intro, def, vis } = this;
      // `intro` counts down: 100 gives 0, 85 gives a half, 70 and less give 1. Once it is over,
      // the glow is gone.
      const rising = intro > 0 ? Math.min(1, (100 - intro) / 30) : 0;
      if (rising > 0) G.FX.glow(ctx, x, y, 2 * r + 6 * Math.sin(animT / 4), this.shotColor, 0.25 * rising);
      G.BossKit.drawUnder(ctx, this);
      // Must follow `drawUnder`, which still has clones to draw for a hidden boss.
      if (vis.hide) return;
      const pose = poseOf(this, ctx);
      // Rings wait until the change is over and the boss no longer shows the form it evolves from.
      if (def.mega && !vis.ev && this.dex !== def.evolveFrom) drawMegaRings(this, ctx);
      pose.behind = () => drawFlamesBehind(this, ctx);
      pose.edge = rimOf(this);
      // The phase tint wins over the burn tint, which shows when `tintOf` has none to give.
      pose.tint = G.BossKit.tintOf(this) ?? (this.burnHit > 0 ? BURN_TINT : undefined);
      // The inner call runs first, so the sprite is on the canvas before `drawOver` paints on it
      // and learns its pose.
      G.BossKit.drawOver(ctx, this, this.drawSprite(ctx, pose) ?? null);
      if (this.poisonT > 0) G.FX.drawPoison(ctx, x, y - 0.2 * r, r, animT);
      if (this.slowT > 0) G.FX.drawSlow(ctx, x, y, r, animT);
      if (this.stun > 0) G.FX.drawStun(ctx, x, y - r - 8, animT);
    },
  });
}
