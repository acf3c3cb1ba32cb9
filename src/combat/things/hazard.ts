/** A patch of ground that hurts or slows whoever stands in it. The zones of bosses and floors are theirs to run. */
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { Entity } from "../entity";

export type ZoneKind =
  | ("fire" | "lava" | "energy" | "acid" | "bluefire" | "brush" | "spore" | "web" | "sleep" | "water")
  | ("sand" | "scrap");

declare module "../../namespace" {
  interface Namespace {
    Hazard: typeof Hazard;
  }
}

/** Steps in which gas spreads. */
const SPREAD = 20;

export class Hazard extends Entity {
  type: ZoneKind | "gas" | "puddle";
  life: number;
  maxLife: number;
  fromBoss?: boolean;

  constructor(x: number, y: number, type: Hazard["type"], radius: number, life: number) {
    super(x, y);
    this.kind = "hazard";
    this.type = type;
    this.r = radius;
    this.life = this.maxLife = life;
  }

  /** How far it reaches now. */
  reach(): number {
    return this.type === "gas" ? this.r * Math.min(1, (this.maxLife - this.life) / SPREAD) : this.r;
  }

  update(room: Room, game: Game): void {
    this.tick();
    this.life--;
    if (this.life <= 0) this.dead = true;
    if (G.BossKit.zoneTick(this, room, game)) return;
    this.hurtWithin(this.reach(), 1, room, game);
  }

  /** Everybody who touches the ground there. */
  hurtWithin(reach: number, halfHearts: number, room: Room, game: Game): void {
    for (const player of game.players) {
      if (player.dead || G.Hit.gap(this.x, this.y, player.hurtShape()) >= reach) continue;
      if (!G.ItemFX.overGround(player, this)) player.hurt(halfHearts, room, game, this);
    }
  }
}

export function setupHazard(): void {
  G.Hazard = Hazard;
}
