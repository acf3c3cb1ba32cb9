/** After a mega boss: what the run would pay if it ended now. Makes way for whoever walks behind it. */
import type { Game } from "../../game/game";
import type { MegaSummary } from "../../game/run/progression";
import { extend, G } from "../../namespace";
import { type Ctx, GOLD, type Hud } from "../hud";
import { box, ellipse } from "../kit/paths";
import { writeLines } from "../text/fitted";
import { makeWay } from "./making-way";
import { unlockCardShown } from "./unlock-card";

/**
 * Shows a panel with the boss's head and three rewards for a limited time, driven by the summary's
 * own counter t, which is read here but not advanced. The age after the wait gives an opacity, and
 * that opacity also drives the slide into place. The final position is then tested against the
 * players, and the resulting faintness is stored back on the summary for the next frame. Head,
 * rewards and note are drawn under both opacities.
 */
export interface MegaSummaryDisplay {
  megaSummary(ctx: Ctx, game: Game): void;
}

declare module "../hud" {
  interface Hud extends MegaSummaryDisplay {}
}

const W = 480;
const H = 136;
/** Steps before it shows, and those it shows for. */
const WAIT = 150;
const SHOWN = 550;
/** The new items' card needs the lowest part of its place. */
const ABOVE_CARD = 30;
/**
 * Three cells fill the width exactly: 3 × 149.33, two gaps of 4 and two margins of 12 make 480.
 */
const CELL = { w: (W - 32) / 3, h: 60 };

interface Reward {
  value: string;
  label: string;
  sub: string;
  colour: string;
  icon(ctx: Ctx, x: number, y: number, frame: number): void;
}

/**
 * Built anew at each drawing, so the values follow the summary. Outside classic runs the tickets
 * are a dash, not +0.
 */
const rewardsOf = ({ classic, tickets, ticketsTotal, fichas, coins }: MegaSummary): Reward[] => [
  {
    value: classic ? `+${tickets}` : "—",
    label: "TICKETS MEGA",
    sub: classic ? `${ticketsTotal} en la partida` : "Solo en Clásico",
    colour: "#ff9ae0",
    icon: (ctx, x, y) => G.GachaIcons.ticket(ctx, x - 9, y, 6),
  },
  {
    value: String(fichas),
    label: "FICHAS",
    sub: "si acabas ahora",
    colour: GOLD,
    icon: (ctx, x, y) => G.GachaIcons.ficha(ctx, x, y, 11),
  },
  {
    value: String(coins),
    label: "MIRLCOINS",
    sub: "recogidos",
    colour: "#ffe9a0",
    icon: (ctx, x, y, frame) => G.FX.drawCoin(ctx, x, y, frame, false),
  },
];

function drawReward(ctx: Ctx, reward: Reward, x: number, y: number, frame: number, pops: boolean): void {
  const { HUD } = G;
  const { value, label, sub, colour, icon } = reward;
  box(ctx, x, y, CELL.w, CELL.h, 8, "rgba(255,255,255,.05)", "rgba(255,255,255,.12)");
  HUD.glow(ctx, x + 24, y + 24, 20, colour, 0.35);
  icon(ctx, x + 24, y + 24, frame);
  const scale = pops ? 1.25 : 1;
  ctx.save();
  ctx.translate(x + 46, y + 22);
  // Scaled about the left end of the number, so that a popping value grows to the right and stays
  // clear of its icon.
  ctx.scale(scale, scale);
  HUD.asIs.title(ctx, value, 0, 0, 13, colour, "left", "#1a0a20", 3);
  ctx.restore();
  HUD.text(ctx, label, x + 46, y + 38, 6, "#e8e8f0");
  HUD.text(ctx, sub, x + CELL.w / 2, y + 52, 6, "#8a8aa0", "center");
}

function drawHead(ctx: Ctx, { dex, floor, name }: MegaSummary, x: number, y: number, frame: number): void {
  const { HUD, Sprites } = G;
  ctx.save();
  ellipse(ctx, x + 30, y + 26, 17, 17);
  ctx.fillStyle = "rgba(255,190,235,.55)";
  ctx.fill();
  // The ellipse's path serves both the fill and the clip. The restore after the sprite lifts the
  // clip; without it the two lines of text would be cut away.
  ctx.clip();
  Sprites.draw(ctx, dex, "Idle", 0, Sprites.frameAt(dex, "Idle", frame), x + 30, y + 34, 1);
  ctx.restore();
  HUD.text(ctx, `RESUMEN · PLANTA ${floor}`, x + 56, y + 20, 10, GOLD);
  HUD.plain(ctx, `¡${name} derrotado!`, x + 56, y + 35, 7, "#c8c8d4", "left");
}

function alphaAt(age: number): number {
  if (age < 0) return 0;
  if (age < 20) return G.HUD.easeOut(age / 20);
  // Full until age 520, then down to 0 at 550: age 535 gives 0.5.
  return age > SHOWN - 30 ? Math.max(0, (SHOWN - age) / 30) : 1;
}

export function setupMegaSummary(): void {
  extend<Hud, MegaSummaryDisplay>(G.HUD, {
    megaSummary(ctx, game) {
      const summary = game.megaSum;
      if (!summary) return;
      const age = summary.t - WAIT;
      const alpha = alphaAt(age);
      // Leaves before makeWay, so the stored fade does not move while the panel is out of sight.
      if (alpha <= 0) return;
      const { HUD, C } = G;
      const x = C.W / 2 - W / 2;
      // Slides up 18 units while appearing and sinks again while fading: at alpha 0.5 it lies 9
      // lower. unlockCardShown lifts it by 30 for each unit it returns.
      const y = Math.round(C.H - 210 + 18 * (1 - alpha) - ABOVE_CARD * unlockCardShown(game));
      // makeWay goes one step on from the value it is given, so the result has to be kept between
      // frames. Before the first one it is undefined and counts as 1.
      summary.fade = makeWay(game, { x, y, w: W, h: H }, summary.fade);
      ctx.save();
      ctx.globalAlpha *= alpha * summary.fade;
      HUD.panel(ctx, x, y, W, H, { border: "rgba(255,92,200,.8)", fill: "rgba(12,9,20,.94)" });
      drawHead(ctx, summary, x, y, game.frame);
      rewardsOf(summary).forEach((reward, k) => {
        // The values pop one after another: the first between ages 20 and 34, the second between
        // 30 and 44, the third between 40 and 54.
        const pops = age > 20 + 10 * k && age < 34 + 10 * k;
        drawReward(ctx, reward, x + 12 + k * (CELL.w + 4), y + 48, game.frame, pops);
      });
      const note = G.Account.user
        ? "Los Tickets Mega y las fichas se suman a tu cuenta al terminar la partida"
        : "Con una cuenta, esto se sumaría a tu saldo al terminar la partida";
      writeLines(ctx, note, x + W / 2, y + 123, 6, W - 16, 1, "#9a9ab0", "center");
      ctx.restore();
    },
  });
}
