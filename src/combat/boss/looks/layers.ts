/**
 * The layers under and over a boss's sprite. All of them are drawn from what the boss shows, so every page of a shared run
 * sees the same. Its aura, its fog and what is drawn on its body stand in files of their own.
 */
import { dotRing, drawDisc } from "../../../fx/brush/coarse-shapes";
import { edgeHere } from "../../../fx/brush/floor-contrast";
import { extend, G } from "../../../namespace";
import type { DrawnPose } from "../../entity-draw";
import type { Boss } from "../boss";
import type { BossKit } from "../kit";
import { RAINBOW } from "../moves/kit";
import { drawOnBody, isArmorPainted } from "./face";
import { lightColumn } from "./light-column";

/**
 * Draws what lies beneath and above a boss's sprite. `drawUnder` runs before the sprite and
 * `drawOver` after it, and both read the boss's state and its `vis` to see which layers are due.
 * Layers that change `globalAlpha` scale the value they find and restore it, so the next one
 * starts from the caller's strength. `tintOf` picks the sprite's filter and also tells the face
 * drawing whether rage shows. `leaveTracks` is the exception among them: it adds marks to the
 * room's ground.
 */
type Ctx = CanvasRenderingContext2D;

export interface BossPictures {
  /** The filter in which later phases show; null for none. */
  tintOf(boss: Boss): string | null;
  /** Whether it shows a mega form. */
  isEvolved(boss: Boss): boolean;
  drawUnder(ctx: Ctx, boss: Boss): void;
  /** `sprite`: null when nothing was drawn. */
  drawOver(ctx: Ctx, boss: Boss, sprite: DrawnPose | null): void;
}

declare module "../kit" {
  interface BossKit extends BossPictures {}
}

/**
 * Four digits and then an m at the start: "0123m" passes, "0123" does not.
 */
const MEGA_FORM = /^\d{4}m/;

/**
 * Serves twice: as the second phase of a bare boss and as the third of a mega boss without armour.
 */
const STRONG = "sepia(.75) saturate(3.4) hue-rotate(-32deg) brightness(.9)";
/** By phase; painted armour would drown in the full tints. */
const TINTS = {
  bare: [STRONG, "sepia(1) saturate(5) hue-rotate(-40deg) brightness(.85)"],
  armoured: [
    "sepia(.3) saturate(2) hue-rotate(-30deg) brightness(.95)",
    "sepia(.5) saturate(2.6) hue-rotate(-35deg) brightness(.9)",
  ],
};

/** A rim of light in its element's colour parts a boss from any floor. */
export const rimOf = ({ shotColor }: Boss): string | undefined => edgeHere(G.FX.light(shotColor, 0.4), "bright");

/** They look as it does: nobody shall tell them apart. */
function drawClones(ctx: Ctx, boss: Boss, lift: number): void {
  const { vis, dex, dir, scale, animT } = boss;
  if (!dex || !vis.cl) return;
  const frame = G.Sprites.frameAt(dex, "Idle", animT);
  const alpha = 0.82 * ctx.globalAlpha;
  for (const [cx, cy] of vis.cl) {
    // The shadow stays on the ground while the body is raised by `lift`, so a clone floats as high
    // as the boss.
    G.Sprites.drawShadow(ctx, cx, cy + 0.85 * boss.r, 0.9 * boss.r, 0.3);
    G.Sprites.draw(ctx, dex, "Idle", dir, frame, cx, cy - lift, scale, { alpha, edge: rimOf(boss) });
  }
}

/** It comes and goes in a beam of light. */
function drawVanishing(ctx: Ctx, { x, y, alpha, intangible, vis }: Boss): void {
  // Shows during the change alone: neither when the boss is fully there nor when it is all but
  // gone. An evolving boss has its own effect.
  if (!intangible || vis.ev || alpha <= 0.02 || alpha >= 1) return;
  const before = ctx.globalAlpha;
  // The fainter the boss, the brighter the beam: at alpha 0.5 it has 0.275 of the present
  // strength.
  ctx.globalAlpha = before * 0.55 * (1 - alpha);
  ctx.drawImage(lightColumn(), x - 36, y - 220, 72, 240);
  ctx.globalAlpha = before;
}

function drawEvolving(ctx: Ctx, { x, y, r, vis }: Boss): void {
  const { ev } = vis;
  if (!ev) return;
  // Grows from 1.2 to 2.6 radii within 60 steps and then stays.
  const reach = r * (1.2 + 1.4 * Math.min(1, ev / 60));
  const before = ctx.globalAlpha;
  ctx.globalAlpha = before * 0.8;
  for (let i = 0; i < 10; i++) {
    // Ten arcs start about 0.63 apart and are 0.5 long, which leaves small gaps between the
    // colours.
    const from = ev / 8 + (i * Math.PI) / 5;
    ctx.fillStyle = RAINBOW[i % RAINBOW.length];
    dotRing(ctx, x, y + 0.8 * r, reach, 0.4 * reach, { side: 6, gap: 0, from, to: from + 0.5 });
  }
  ctx.globalAlpha = before;

  const stone = { x: x + 1.5 * r * Math.cos(ev / 6), y: y - 0.6 * r + 0.5 * r * Math.sin(ev / 6) };
  G.FX.glowFast(ctx, stone.x, stone.y, 22, "#ff9ae0", 0.8);
  drawDisc(ctx, stone.x, stone.y, 6, "#ffffff");
  drawDisc(ctx, stone.x + 1.5, stone.y + 1.5, 3, "#ff9ae0");
}

function leaveTracks({ x, y, r, elem, vis, dashing }: Boss): void {
  // One mark in four frames is enough for a trail; a draw on each frame would crowd the ground.
  if (!(dashing || vis.dash) || G.game.frame % 4) return;
  G.FX.ground(G.FX.room(), elem, x, y + 0.7 * r, { size: 0.8, step: true });
}

function drawDance(ctx: Ctx, { x, y, r, vis }: Boss): void {
  const { dk = 1 } = vis;
  // 1 is the resting value. At 2 the red glow reaches 3.6 radii with a strength of 0.24.
  if (dk <= 1) return;
  G.FX.glow(ctx, x, y - 0.3 * r, r * (1.6 + dk), "#ff6b6b", 0.12 * dk);
  G.FX.glow(ctx, x, y - 0.3 * r, r * (1.2 + dk), "#5ab0ff", 0.1 * dk);
}

function drawBarrier(ctx: Ctx, { x, y, r, vis, animT }: Boss): void {
  const { sh } = vis;
  // `sh` is an angle, and 0 is a valid one, so a test for truth would drop the barrier in that
  // direction.
  if (sh === undefined) return;
  const before = ctx.globalAlpha;
  ctx.fillStyle = "#8ad0ff";
  for (const [side, alpha] of [
    [12, 0.25],
    [6, 0.6 + 0.2 * Math.sin(animT / 5)],
  ] as const) {
    ctx.globalAlpha = before * alpha;
    // The arc spans 2.2 radians, about 126 degrees, around that angle. The broad faint pass goes
    // first, and the narrow pulsing one lies on it.
    dotRing(ctx, x, y - 0.3 * r, 1.6 * r, 1.6 * r, { side, gap: 0, from: sh - 1.1, to: sh + 1.1 });
  }
  ctx.globalAlpha = before;
}

function drawAffixShield(ctx: Ctx, { x, y, r, vis, animT }: Boss): void {
  if (!vis.as) return;
  const before = ctx.globalAlpha;
  ctx.globalAlpha = before * (0.35 + 0.12 * Math.sin(animT / 8));
  ctx.fillStyle = "#d4d8e8";
  dotRing(ctx, x, y - 0.3 * r, 1.5 * r, 1.7 * r, { side: 4, gap: 4 });
  ctx.globalAlpha = before;
}

function drawSteam(ctx: Ctx, { x, y, r, animT, phase, def }: Boss): void {
  if (phase < 2 || def.mega) return;
  const before = ctx.globalAlpha;
  for (let i = 0; i < 3; i++) {
    // The three puffs are 23 steps apart in a round of 60; each swells from 5 to 12 while it
    // fades.
    const p = ((animT + 23 * i) % 60) / 60;
    ctx.globalAlpha = before * 0.35 * (1 - p);
    drawDisc(ctx, x + (i - 1) * 0.5 * r, y - 1.4 * r - 26 * p, 5 + 7 * p, "#ff9a9a");
  }
  ctx.globalAlpha = before;
}

export function setupBossDraw(): void {
  extend<BossKit, BossPictures>(G.BossKit, {
    tintOf(boss) {
      const { white, dying, phase, def } = boss;
      // A white flash or the death colours must not be mixed with a phase tint.
      if (white || dying > 0 || phase < 2) return null;
      // Without armour, a mega boss waits for phase 3. An armoured one goes on to the tests below.
      if (def.mega && !def.armored) return phase >= 3 ? STRONG : null;
      if (this.isEvolved(boss)) return null;
      const tints = isArmorPainted(boss) ? TINTS.armoured : TINTS.bare;
      // Phase 2 takes the first tint, phase 3 and later the second.
      return tints[phase >= 3 ? 1 : 0];
    },

    isEvolved: ({ dex }) => MEGA_FORM.test(dex ?? ""),

    drawUnder(ctx, boss) {
      // Stands before the test for `hide`, so the clones remain visible while the boss itself is
      // hidden.
      drawClones(ctx, boss, boss.y - boss.visY());
      if (boss.vis.hide) return;
      drawVanishing(ctx, boss);
      drawEvolving(ctx, boss);
      this.drawAura(ctx, boss);
      leaveTracks(boss);
      drawDance(ctx, boss);
    },

    drawOver(ctx, boss, sprite) {
      const { x, y, r, vis, animT, def } = boss;
      if (vis.hide) return;
      // Needs the pose of a drawn sprite; the layers below go by the boss's place and show without
      // one.
      if (sprite) drawOnBody(ctx, boss, sprite);
      drawBarrier(ctx, boss);
      drawAffixShield(ctx, boss);
      drawSteam(ctx, boss);
      if (def.mega && this.isEvolved(boss)) G.FX.shinySparkle(ctx, x, y - 0.6 * r, 1.4 * r, animT);
      if (vis.boom) G.FX.glow(ctx, x, y - 0.3 * r, 2.4 * r, "#ff4040", 0.25 + 0.25 * Math.sin(animT / 2));
    },
  });
}
