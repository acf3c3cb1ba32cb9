/** Which picture a shot gets: an enemy's, its shooter's own skin, or its element's. */
import { extend, G } from "../../namespace";
import { fillDisc, strokeCircle } from "../brush/brush";
import { starPath } from "../brush/glows";
import type { FX } from "../fx";

type Ctx = CanvasRenderingContext2D;

/** What painters read of a shot: previews make such records up. */
export interface ShotLook {
  owner?: string;
  x: number;
  y: number;
  vx?: number;
  vy?: number;
  r: number;
  color: string;
  elem?: string | null;
  crit?: boolean;
  /** Steps since it was fired. */
  life: number;
  /** Its last places, oldest first. */
  trail?: { x: number; y: number }[];
  /** The trail that its shooter bought. */
  cos?: string | null;
  skin?: string | null;
  linger?: number;
  poison?: boolean;
  homing?: boolean;
}

export interface FxShots {
  drawShot(ctx: Ctx, shot: ShotLook): void;
  drawEnemyShot(ctx: Ctx, shot: ShotLook): void;
}

declare module "../fx" {
  interface FX extends FxShots {}
}

/** For the rare page that can make no surfaces for pixel art: a drop of the element's colour, or an enemy's dark eye. */
function drawPlain(ctx: Ctx, shot: ShotLook): void {
  const { FX } = G;
  const { x, y, vx = 0, vy = 0, r, color, elem, crit, life } = shot;
  ctx.save();
  FX.glowFast(ctx, x, y, 2.2 * r, color, 0.4);
  if (shot.owner === "player") {
    FX.drop(ctx, x, y, r, -1.8 * r, Math.atan2(vy, vx));
    ctx.fillStyle = color;
    ctx.fill();
    fillDisc(ctx, x, y, 0.45 * r, FX.elemGlow(elem));
    if (r > 9) strokeCircle(ctx, x, y, 1.15 * r, "#ffffff", 0.35, 2);
  } else {
    fillDisc(ctx, x, y, r + 2, "#120a16");
    fillDisc(ctx, x, y, r, color);
    fillDisc(ctx, x, y, 0.35 * r, "#120a16");
  }
  if (crit) {
    starPath(ctx, x, y, 1.9 * r, 4, 0.12, 0.3 * life);
    ctx.fillStyle = "rgba(255,255,255,.6)";
    ctx.fill();
  }
  ctx.restore();
}

/** Seen on any floor, also by those who tell colours apart badly. */
function drawContrastRing(ctx: Ctx, { x, y, r }: ShotLook): void {
  ctx.beginPath();
  ctx.arc(x, y, 1.55 * r + 3, 0, 2 * Math.PI);
  ctx.strokeStyle = "rgba(0,0,0,.85)";
  ctx.lineWidth = 5;
  ctx.stroke();
  ctx.strokeStyle = "#fff";
  ctx.lineWidth = 2.5;
  ctx.stroke();
}

export function setupFxShots(): void {
  extend<FX, FxShots>(G.FX, {
    drawShot(ctx, shot) {
      if (shot.owner !== "player") {
        G.FX.drawEnemyShot(ctx, shot);
        return;
      }
      if (shot.cos) G.ShopLook.trail(ctx, shot.cos, shot, shot.life);
      if (shot.skin && G.Skins.drawShot(ctx, shot)) return;
      if (!G.ShotPix.draw(ctx, shot)) drawPlain(ctx, shot);
    },

    drawEnemyShot(ctx, shot) {
      if (G.Settings.enemyShotsHi) drawContrastRing(ctx, shot);
      if (!G.ShotPix.drawEnemy(ctx, shot)) drawPlain(ctx, shot);
    },
  });
}
