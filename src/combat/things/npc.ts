/** Somebody who stands there and looks at the players: keepers and nurses. */
import type { FormKey } from "../../data/creature";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { Entity } from "../entity";

/**
 * An entity that turns towards the target the game picks for it in each update and otherwise
 * idles. It has no state of its own beyond what `Entity` keeps, and its update leaves the room
 * alone.
 */
declare module "../../namespace" {
  interface Namespace {
    NPC: typeof NPC;
  }
}

export class NPC extends Entity {
  constructor(dex: FormKey, x: number, y: number) {
    super(x, y);
    this.kind = "npc";
    this.dex = dex;
    this.r = 18;
  }

  update(_room: Room, game: Game): void {
    this.tick();
    const target = game.targetFor(this);
    // Without a target it keeps looking the way it last did.
    if (target) this.face(target.x - this.x, target.y - this.y);
    this.setAnim("Idle");
  }

  draw(ctx: CanvasRenderingContext2D): void {
    this.drawSprite(ctx);
  }
}

export function setupNpc(): void {
  G.NPC = NPC;
}
