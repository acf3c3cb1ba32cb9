/** A doll that enemies take for a player. Nothing can hurt it; it stands for a few seconds. */
import { Entity } from "../../combat/entity";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";

declare module "../../namespace" {
  interface Namespace {
    Decoy: typeof Decoy;
  }
}

const LIFE = 300;
const LAST_STEPS = 60;

export class Decoy extends Entity {
  life = LIFE;
  /** Some enemies fire as fast as whom they aim at. */
  shotSpeed = 8;

  constructor(x: number, y: number) {
    super(x, y);
    this.kind = "decoy";
    this.r = 14;
  }

  update(room: Room): void {
    this.tick();
    if (--this.life <= 0) this.dead = true;
    room.clampInside(this);
  }

  draw(ctx: CanvasRenderingContext2D): void {
    if (this.dead) return; // rooms keep it among their other things
    const { x, y, animT, life } = this;
    const blinks = life < LAST_STEPS && Math.floor(life / 4) % 2 === 0;
    G.Sprites.drawShadow(ctx, x, y + 12, 12, 0.3);
    ctx.save();
    if (blinks) ctx.globalAlpha *= 0.4;
    const sprite = G.itemById("muneco")?.icon.sprite;
    G.HUD.itemIcon(ctx, { shape: "charm", color: "#ffb0d0", sprite }, x, y + 2 * Math.sin(animT / 8), 1.4);
    ctx.restore();
  }
}

/** The one that draws attention in the room. */
export function decoyIn(room: Room): Entity | null {
  for (const object of room.others) if (object.kind === "decoy" && !object.dead) return object;
  return null;
}
