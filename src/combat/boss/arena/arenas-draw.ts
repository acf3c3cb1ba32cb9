/** What boss rooms add to their floor and lay over everything: grates, and bushes that hide shots. */
import type { Picture } from "../../../core/painting";
import { Pixels, poly, snap } from "../../../fx/room/pixels";
import type { Game } from "../../../game/game";
import { extend, G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import type { Hazard } from "../../things/hazard";
import type { BossKit } from "../kit";
import { GRATE, grates } from "./arenas";

type Ctx = CanvasRenderingContext2D;

export interface BossArenaPictures {
  drawArenaFloor(ctx: Ctx, room: Room, game: Game): void;
  /** The leaves of all bushes, over everybody. */
  drawArenaTop(ctx: Ctx, room: Room): void;
}

declare module "../kit" {
  interface BossKit extends BossArenaPictures {}
}

const COLD = "#4a3a3a";
const HOT = "#ff7a33";
const BARS = [-50, -30, -10, 10, 30, 50];

/** How near the grate at a place is to spitting fire, 0 to 1. */
function heatAt(room: Room, x: number, y: number): number {
  const warning = room.tells?.find(
    ({ fx, x: left, y: top }) =>
      fx === "grate" && Math.abs(left + GRATE.w / 2 - x) <= 2 && Math.abs(top + GRATE.h / 2 - y) <= 2,
  );
  return warning ? warning.t / Math.max(1, warning.T) : 0;
}

function drawGrate(ctx: Ctx, x: number, y: number, heat: number): void {
  ctx.fillStyle = "#1a1010";
  ctx.fillRect(x - 60, y - 28, 120, 56);
  ctx.strokeStyle = heat > 0 ? G.FX.mix(COLD, HOT, heat) : COLD;
  ctx.lineWidth = 3;
  ctx.beginPath();
  for (const bar of BARS) {
    ctx.moveTo(x + bar, y - 26);
    ctx.lineTo(x + bar, y + 26);
  }
  ctx.rect(x - 60, y - 28, 120, 56);
  ctx.stroke();
  if (heat > 0) G.FX.glow(ctx, x, y, 70, HOT, 0.15 + 0.35 * heat);
}

/** A tuft of tall grass, as it stands and as it leans to either side; every third is lighter. */
const TUFT = { w: 32, h: 44, foot: 34 };
/** Foot, bend and tip of its leaves, from the back to the front, and their widths. */
const LEAVES = [
  [4, -6, 9, -14, 13, -20, 8],
  [-4, -6, -9, -15, -13, -22, 8],
  [0, -12, 0, -22, 1, -30, 10],
] as const;
const tufts = new Map<string, Picture>();

function tuftPicture(light: boolean, lean: number): Picture {
  const key = `${light}${lean}`;
  let picture = tufts.get(key);
  if (!picture) {
    const art = new Pixels(-TUFT.w / 2, -TUFT.foot, TUFT.w, TUFT.h);
    LEAVES.forEach(([x0, y0, x1, y1, tipX, tipY, width], i) => {
      const edge = (side: -1 | 1): number[][] => [
        [x0 / 2 + (side * width) / 2, 6],
        [x0 + (side * width) / 2, y0],
        [x1 + lean / 2 + (side * width) / 3, y1],
      ];
      const leaf = poly([...edge(-1), [tipX + lean, tipY], ...edge(1).reverse()]);
      art.solid(leaf, light ? "#6ab856" : "#44904a", 0.2).shade(leaf, i < 2 ? -0.2 : 0.04);
    });
    picture = art.outline("#16331c").surface();
    tufts.set(key, picture);
  }
  return picture;
}

/** Where they stand in a bush of radius 1, the farthest first. */
const PLACES = Array.from({ length: 14 }, (_, k) => {
  const reach = 0.25 + ((37 * k) % 10) * 0.07;
  return { k, x: reach * Math.cos(2.4 * k), y: 0.55 * reach * Math.sin(2.4 * k) };
}).sort((a, b) => a.y - b.y);

function drawLeaves(ctx: Ctx, { x, y, r, animT }: Hazard): void {
  const { w, h, foot } = TUFT;
  for (const place of PLACES) {
    const lean = 2 * Math.round(1.2 * Math.sin(animT / 20 + place.k));
    const tuft = tuftPicture(place.k % 3 === 0, lean);
    ctx.drawImage(tuft, snap(x + r * place.x) - w / 2, snap(y + r * place.y) - foot, w, h);
  }
}

export function setupBossArenasDraw(): void {
  extend<BossKit, BossArenaPictures>(G.BossKit, {
    drawArenaFloor(ctx, room, game) {
      if (this.arenaOf(game, room) !== "mansion") return;
      for (const { x, y } of grates()) drawGrate(ctx, x, y, heatAt(room, x, y));
    },

    drawArenaTop(ctx, room) {
      const before = ctx.globalAlpha;
      for (const hazard of room.hazards) {
        if (hazard.type !== "brush") continue;
        ctx.globalAlpha = before * 0.92 * Math.min(1, hazard.life / 30);
        drawLeaves(ctx, hazard);
      }
      ctx.globalAlpha = before;
    },
  });
}
