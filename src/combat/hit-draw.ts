/** Draws every hit shape over the room, for whoever asks why that shot hit. */
import type { Game } from "../game/game";
import { extend, G } from "../namespace";
import type { Room } from "../world/room/room";
import type { HitShape, HitTests } from "./hit";

type Ctx = CanvasRenderingContext2D;

export interface HitOverlay {
  draw(ctx: Ctx, room: Room, game: Game): void;
}

/**
 * Merging draw into HitTests is why setupHit builds its object as everything but draw. The method
 * exists once setupHitDraw has run, and that needs G.Hit to be set first.
 */
declare module "./hit" {
  interface HitTests extends HitOverlay {}
}

function outline(ctx: Ctx, { x, y, rx, ry }: HitShape, colour: string, dash: number[] = []): void {
  ctx.setLineDash(dash);
  ctx.strokeStyle = colour;
  ctx.beginPath();
  // ellipse() throws on a negative radius, and one near zero would leave nothing to see, so both
  // are held at 1 or more.
  ctx.ellipse(x, y, Math.max(1, rx), Math.max(1, ry), 0, 0, 2 * Math.PI);
  ctx.stroke();
}

const circle = (x: number, y: number, r: number): HitShape => ({ x, y, rx: r, ry: r });

export function setupHitDraw(): void {
  extend<HitTests, HitOverlay>(G.Hit, {
    draw(ctx, room, game) {
      ctx.save();
      ctx.lineWidth = 1.5;
      for (const enemy of room.enemies) {
        if (enemy.dead) continue;
        // scaled() answers the one shared record, so each outline must be stroked before the next
        // scaled() call overwrites it. A common body with rx 24 is drawn at 22.08, a boss's at
        // 22.8.
        outline(ctx, this.scaled(enemy.bodyShape(), enemy.boss ? 0.95 : 0.92), "#4dff6a");
        outline(ctx, this.scaled(enemy.touchShape(), 0.78), "#ff5a5a", [4, 3]);
        outline(ctx, circle(enemy.x, enemy.y, 0.8 * enemy.r), "rgba(255,255,255,.5)", [2, 3]);
      }
      for (const player of game.players) {
        if (player.dead) continue;
        outline(ctx, player.hurtShape(), "#40e8ff");
        outline(ctx, circle(player.x, player.y, 0.8 * player.r), "rgba(255,255,255,.5)", [2, 3]);
      }
      for (const shot of room.shots) {
        const own = shot.owner === "player";
        outline(ctx, circle(shot.x, shot.y, shot.r * (own ? 1 : 0.85)), own ? "#ffe44d" : "#ff9a3c");
        // The segment relies on the colour and the solid line that outline() has just set for this
        // shot.
        if (shot.px === undefined || shot.py === undefined) continue;
        ctx.beginPath();
        ctx.moveTo(shot.px, shot.py);
        ctx.lineTo(shot.x, shot.y);
        ctx.stroke();
      }
      // The boxes are stroked without outline(). In a room without shots the players' [2, 3]
      // dashes would still be set here.
      ctx.setLineDash([]);
      ctx.strokeStyle = "#c878ff";
      for (const prop of room.liveProps()) {
        const box = room.propBox(prop.r, prop.c);
        ctx.strokeRect(box.x0, box.y0, box.x1 - box.x0, box.y1 - box.y0);
      }
      for (const pickup of room.pickups) outline(ctx, circle(pickup.x, pickup.y, pickup.r), "#ffd23c");
      ctx.restore();
    },
  });
}
