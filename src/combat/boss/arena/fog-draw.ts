/** What lies over everybody in a boss's room: leaves, the cage, and a fog in which only those near by are seen. */
import { page } from "../../../core/page";
import { GRAIN } from "../../../fx/room/pixels";
import type { Game } from "../../../game/game";
import { extend, G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import type { Boss } from "../boss";
import type { BossKit } from "../kit";
import { livingPlayers } from "../moves/kit";

type Ctx = CanvasRenderingContext2D;

export interface BossFogPicture {
  drawFog(ctx: Ctx, room: Room, game: Game): void;
}

declare module "../kit" {
  interface BossKit extends BossFogPicture {}
}

interface FogLook {
  colour: string;
  strength: number;
  /** Radius of what is seen of the boss itself. */
  boss?: number;
}

/**
 * Looked up by the first entry of `boss.vis.fog`. Looks without `boss` leave the boss hidden until
 * the hole around a living player reaches it.
 */
const LOOKS: Record<string, FogLook> = {
  sand: { colour: "#6a5430", strength: 0.8 },
  smoke: { colour: "#3a3a44", strength: 0.8 },
  night: { colour: "#0a0418", strength: 0.9, boss: 46 },
  dark: { colour: "#05030a", strength: 0.9, boss: 30 },
};
const OTHER: FogLook = { colour: "#05030a", strength: 0.8 };

/** In pixels of the picture, which is as coarse as the room. */
const SIGHT = 62;
/**
 * The fog thins over its last 40 steps: with 10 left, 10 / 40 gives a quarter of its strength.
 */
const FADES = 40;

/**
 * One canvas for every call of `paintFog`, so its result has to be drawn before the next call
 * repaints it.
 */
let picture: HTMLCanvasElement | null = null;

/**
 * `x` and `y` are in room units, `r` in pixels of the picture. Out to 0.35 of `r` the fog goes
 * entirely, then less and less up to the rim.
 */
function clear(ctx: Ctx, x: number, y: number, r: number): void {
  const { OX, OY } = G.C;
  const [cx, cy] = [(x - OX) / GRAIN, (y - OY) / GRAIN];
  const hole = ctx.createRadialGradient(cx, cy, 0.35 * r, cx, cy, r);
  hole.addColorStop(0, "rgba(0,0,0,1)");
  hole.addColorStop(1, "rgba(0,0,0,0)");
  ctx.fillStyle = hole;
  ctx.fillRect(cx - r, cy - r, 2 * r, 2 * r);
}

function paintFog(boss: Boss, look: FogLook, game: Game): HTMLCanvasElement {
  const { RW, RH } = G.C;
  picture ??= page.surface(RW / GRAIN, RH / GRAIN);
  if (picture.height !== RH / GRAIN) picture.height = RH / GRAIN;
  const ctx = picture.getContext("2d");
  if (!ctx) return picture;
  ctx.globalCompositeOperation = "copy";
  ctx.fillStyle = look.colour;
  ctx.fillRect(0, 0, picture.width, picture.height);
  // From here on painting erases: only the alpha of the gradient counts, not its black. The fill
  // has to come first, or it would close the holes again.
  ctx.globalCompositeOperation = "destination-out";
  for (const { x, y } of livingPlayers(game)) clear(ctx, x, y, SIGHT);
  if (look.boss) clear(ctx, boss.x, boss.y, look.boss);
  return picture;
}

export function setupBossFogDraw(): void {
  extend<BossKit, BossFogPicture>(G.BossKit, {
    drawFog(ctx, room, game) {
      this.drawArenaTop(ctx, room);
      const { boss } = room;
      if (!boss || boss.dead) return;
      // Drawn before the fog, so that the fog covers the cage too.
      this.drawCage(ctx, boss, game);
      const { fog } = boss.vis;
      if (!fog || (game.player && G.StoneFX.noFog(game.player))) return;
      const [kind, steps] = fog;
      const look = LOOKS[kind] ?? OTHER;
      const { OX, OY, RW, RH } = G.C;
      ctx.save();
      ctx.globalAlpha *= look.strength * G.M.clamp(steps / FADES, 0, 1);
      ctx.drawImage(paintFog(boss, look, game), OX, OY, RW, RH);
      ctx.restore();
    },
  });
}
