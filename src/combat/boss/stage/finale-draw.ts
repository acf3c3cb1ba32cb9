/** The ending of a completed run, over everything: the last boss falls once more, and how long it all took. */
import type { Game } from "../../../game/game";
import { visible } from "../../../hud/kit/layers";
import { extend, G } from "../../../namespace";
import type { BossKit } from "../kit";
import { lightColumn } from "../looks/light-column";
import type { FinaleState } from "../types";

type Ctx = CanvasRenderingContext2D;

export interface BossFinalePicture {
  /** Ends the overlay when its time is over. */
  drawFinale(ctx: Ctx, game: Game): void;
}

declare module "../kit" {
  interface BossKit extends BossFinalePicture {}
}

/**
 * Steps of the overlay's fade at either end, and of a line's appearance.
 */
const FADE = 30;
const BAR = 60;

function drawCurtain(ctx: Ctx, shown: number): void {
  const { H } = G.C;
  const { x, y, w, h } = visible();
  ctx.globalAlpha = 0.86 * shown;
  ctx.fillStyle = "#06040c";
  ctx.fillRect(x, y, w, h);
  ctx.globalAlpha = shown;
  ctx.fillStyle = "#000";
  ctx.fillRect(x, 0, w, BAR);
  // The lower bar grows by whatever the visible area shows below the stage; `max` keeps it at 60
  // when nothing shows there.
  ctx.fillRect(x, H - BAR, w, BAR + Math.max(0, y + h - H));
}

function drawFallen(ctx: Ctx, { dex }: FinaleState, steps: number, shown: number): void {
  const { Sprites, FX, C } = G;
  ctx.globalAlpha = 0.5 * shown;
  ctx.drawImage(lightColumn(), C.W / 2 - 90, 40, 180, 300);
  ctx.globalAlpha = shown;
  FX.glow(ctx, C.W / 2, 300, 150, "#c8a8ff", 0.45);
  // The count handed over grows by one in three steps and stays at 40 from step 120 on.
  const frame = Sprites.frameAt(dex, "Faint", Math.min(40, Math.floor(steps / 3)), false);
  Sprites.draw(ctx, dex, "Faint", 0, frame, C.W / 2, 300, 4, { alpha: shown });
}

function drawMotes(ctx: Ctx, steps: number, shown: number): void {
  for (let i = 0; i < 18; i++) {
    // A mote's way takes 200 steps and starts over; its offset and side follow from `i` alone, so
    // nothing is kept between frames. At step 100 mote 0 has p = 0.5: it stands at y 230 with half
    // its brightness.
    const p = ((0.6 * steps + 23 * i) % 120) / 120;
    ctx.globalAlpha = 0.9 * shown * (1 - p);
    ctx.fillStyle = i % 3 ? "#fff" : "#ffd23c";
    ctx.fillRect(G.C.W / 2 + Math.cos(2.1 * i) * (60 + 6 * i), 340 - 220 * p, 2, 2);
  }
}

/** Play time in words. */
function durationText(steps: number): string {
  // Sixty steps make a second. 3725 seconds give 1 hour, 62 % 60 = 2 minutes and 5 seconds, padded
  // to 05; zero hours are left out.
  const seconds = Math.floor(steps / 60);
  const hours = Math.floor(seconds / 3600);
  const minutes = Math.floor(seconds / 60) % 60;
  return `${hours ? `${hours} h ` : ""}${minutes} min ${String(seconds % 60).padStart(2, "0")} s`;
}

/** `struct`: how the run's floors are ordered; the later ones are chapters. */
export function finaleLine(struct: number, steps: number): string {
  return `${struct >= 2 ? "Capítulo 4" : "Planta 30"} · ${durationText(steps)} · banner MEGA abierto`;
}

function drawWords(ctx: Ctx, game: Game, { t0 }: FinaleState, steps: number, shown: number): void {
  const { HUD, M, C, BOSSES } = G;
  // Grows from 0 to 1 in the 30 steps after `from`: at step 115 the title is at 1, the second line
  // at 0.5 and the facts still at 0.
  const share = (from: number): number => M.clamp((steps - from) / FADE, 0, 1);
  const [title, done, facts] = [40, 100, 150].map(share);
  const name = Object.values(BOSSES).find((boss) => boss.armored)?.name ?? "";
  if (title > 0) {
    ctx.globalAlpha = shown * title;
    const words = `${name.toUpperCase()} HA CAÍDO`;
    HUD.title(ctx, words, C.W / 2, 112 - 10 * (1 - title), 20, "#ffd23c", "center", "#2a1030", 6);
  }
  if (done > 0) {
    ctx.globalAlpha = shown * done;
    HUD.plain(ctx, "Has completado el modo Clásico", C.W / 2, 400, 11, "#fff", "center");
  }
  if (facts > 0) {
    ctx.globalAlpha = shown * facts;
    HUD.plain(ctx, finaleLine(game.struct, t0), C.W / 2, 426, 7, "#c8b8e8", "center");
  }
}

export function setupBossFinaleDraw(): void {
  extend<BossKit, BossFinalePicture>(G.BossKit, {
    drawFinale(ctx, game) {
      const finale = game.finale as FinaleState; // drawn only while there is one
      const steps = game.frame - finale.f0;
      // At step 330 `shown` is already 0, so dropping the state one step later cuts nothing off.
      if (steps > this.FINALE_T) {
        game.finale = null;
        return;
      }
      const { clamp } = G.M;
      // The smaller ramp wins: 0.5 at step 15, 1 from 30 to 300, 0.5 again at 315.
      const shown = Math.min(clamp(steps / FADE, 0, 1), clamp((this.FINALE_T - steps) / FADE, 0, 1));
      ctx.save();
      // The curtain comes first, as it would darken whatever lay under it. These four set
      // `globalAlpha` outright instead of scaling it, so only the restore gives the caller its own
      // value back.
      drawCurtain(ctx, shown);
      drawFallen(ctx, finale, steps, shown);
      drawMotes(ctx, steps, shown);
      drawWords(ctx, game, finale, steps, shown);
      ctx.restore();
    },
  });
}
