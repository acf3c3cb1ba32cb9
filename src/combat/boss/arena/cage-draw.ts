/** The crackling bars of the cage, and the runes on the armoured boss's floor. */
import type { Game } from "../../../game/game";
import { extend, G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import type { Boss } from "../boss";
import type { BossKit } from "../kit";
import { GAP, RISES, type Side, sidesOf } from "./cage";

type Ctx = CanvasRenderingContext2D;

export interface BossCagePictures {
  drawCage(ctx: Ctx, boss: Boss, game: Game): void;
  drawRunes(ctx: Ctx, room: Room, game: Game): void;
}

declare module "../kit" {
  interface BossKit extends BossCagePictures {}
}

/** What the runes spell. */
const WORD = "UMBRAL";
const VIOLET = "#c890ff";
const ZIGZAG = { every: 14, out: 2.2 };
const SHORTEST = 4;

/** Traces a crackling bar between two distances along a side. */
function traceBar(ctx: Ctx, [x0, y0, x1, y1]: Side, length: number, from: number, to: number, beat: number): void {
  // A gap close to a corner leaves a stub, or even a negative stretch, on one side of it; such a
  // piece is left out.
  if (to - from < SHORTEST) return;
  const [ux, uy] = [(x1 - x0) / length, (y1 - y0) / length];
  // The last point is held to the end of the bar, whatever its length: one of 30 pixels has points
  // at 0, 14, 28 and 30.
  for (let j = 0, at = from; ; j++, at = Math.min(to, at + ZIGZAG.every)) {
    // Gives -2 to 2 times 2.2 pixels, so up to 4.4 to either side. At beat 0 the first points get
    // factors -2, 0, 2 and -1; each new beat shifts them, which makes the bar crackle.
    const out = ZIGZAG.out * (((7 * j + beat) % 5) - 2);
    // Moves along the side by at and square to it by out; (-uy, ux) is the side's direction turned
    // by a right angle.
    const [x, y] = [x0 + at * ux - out * uy, y0 + at * uy + out * ux];
    if (j) ctx.lineTo(x, y);
    else ctx.moveTo(x, y);
    if (at >= to) return;
  }
}

function drawPost(ctx: Ctx, x: number, y: number): void {
  G.FX.glowFast(ctx, x, y, 22, "#ffd23c", 0.6);
  ctx.fillStyle = "#3a3450";
  ctx.fillRect(x - 5, y - 14, 10, 20);
  ctx.fillStyle = "#ffd23c";
  ctx.fillRect(x - 4, y - 16, 8, 5);
}

export function setupBossCageDraw(): void {
  extend<BossKit, BossCagePictures>(G.BossKit, {
    drawCage(ctx, { vis }, game) {
      if (!vis.cage) return;
      const sides = sidesOf(vis.cage);
      const gaps = this.cageGaps(vis.cage[4]);
      // Until step RISES the cage is drawn at 0.4 of its strength, as a sign that it is not fully
      // charged.
      const charged = vis.cage[4] < RISES ? 0.4 : 1;
      // The zigzag changes every third frame, and stands still when the game's frame does.
      const beat = Math.floor(game.frame / 3);
      ctx.save();
      const { globalAlpha } = ctx;
      ctx.lineCap = "round";
      // All bars are gathered in one path and stroked twice, first wide and faint, then thin and
      // bright, so the halo follows the same zigzag as the core. Nothing in between may begin a
      // new path.
      ctx.beginPath();
      sides.forEach((side, i) => {
        const length = Math.hypot(side[2] - side[0], side[3] - side[1]);
        traceBar(ctx, side, length, 0, gaps[i] * length - GAP, beat);
        traceBar(ctx, side, length, gaps[i] * length + GAP, length, beat);
      });
      for (const [width, colour, alpha] of [
        [7, "#ffd23c", 0.25],
        [2.5, "#fff6b0", 0.95],
      ] as const) {
        ctx.lineWidth = width;
        ctx.strokeStyle = colour;
        ctx.globalAlpha = globalAlpha * alpha * charged;
        ctx.stroke();
      }
      // The posts are drawn at the caller's own alpha, also while the bars are still pale.
      ctx.globalAlpha = globalAlpha;
      for (const [x, y] of sides) drawPost(ctx, x, y);
      ctx.restore();
    },

    drawRunes(ctx, room, game) {
      const { boss, tells = [] } = room;
      if (!boss || boss.dead || !boss.def.armored) return;
      // The index picks the letter, so there can be no more runes than WORD has letters.
      this.RUNES().forEach(({ x, y }, k) => {
        // A rune lights up while a mark warning lies within 3 pixels of it.
        const lit = tells.some((tell) => tell.k === "mark" && G.M.dist(tell.x, tell.y, x, y) <= 3);
        ctx.save();
        // An unlit rune pulses between 0.2 and 0.5 of the caller's alpha; adding x keeps runes in
        // different columns out of step.
        ctx.globalAlpha *= lit ? 0.9 : 0.35 + 0.15 * Math.sin(game.frame / 20 + x);
        ctx.strokeStyle = VIOLET;
        ctx.lineWidth = 2;
        ctx.beginPath();
        ctx.ellipse(x, y, 30, 18, 0, 0, 2 * Math.PI);
        ctx.stroke();
        ctx.translate(x, y);
        // Squashes the letter so that it seems to lie on the floor like its oval. It needs the
        // translate before it, or its place would be squashed too.
        ctx.scale(1, 0.7);
        G.Glyphling.draw(ctx, WORD[k], 26, VIOLET, "#f2e9ff");
        ctx.restore();
        // Drawn after the restore, as it takes room coordinates and the rune's own alpha should
        // not dim it.
        G.FX.glowFast(ctx, x, y, lit ? 60 : 36, "#b06aff", lit ? 0.5 : 0.18);
      });
    },
  });
}
