/** A coin cat that lies fainted in a secret room. Only a blast wakes what it has in its pockets. */
import { Entity } from "../../combat/entity";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import { inRow } from "../layout";
import { PEOPLE } from "../people";
import type { Room } from "../room/room";

/**
 * Puts a fainted figure in a room that does nothing but count time until an explosion hits it,
 * then drops coins, nuggets and perhaps a key, and is marked dead. The counter feeds only the
 * stars circling its head. The setup function must run before anybody builds one through G.
 */
declare module "../../namespace" {
  interface Namespace {
    FaintedCoinpaw: typeof FaintedCoinpaw;
  }
}

const FACING = { left: 6, right: 2 };
const TINT = "grayscale(0.55) brightness(0.8)";

class FaintedCoinpaw extends Entity {
  t = 0;

  constructor(x: number, y: number, facesLeft = false) {
    super(x, y);
    this.kind = "fainted";
    this.r = 18;
    this.dex = PEOPLE.shopkeeper;
    this.dir = facesLeft ? FACING.left : FACING.right;
  }

  update(): void {
    this.t++;
  }

  onExplode(room: Room, game: Game): void {
    // A second blast in the same step finds it dead already and pays nothing.
    if (this.dead) return;
    this.dead = true;
    const { x, y } = this;
    const { rng } = game;
    const count = rng.int(2, 4);
    for (let i = 0; i < count; i++) {
      const type = rng.chance(0.2) ? "nugget" : "coin";
      room.spawnPickup(type, inRow(x, 26, i, count), y + rng.int(-8, 12));
    }
    // The key is rolled apart from the coins, so it comes on top of them.
    if (rng.chance(0.35)) room.spawnPickup("key", x, y - 26);
    game.particles(x, y, 16, "#ffd23c", 3);
    game.particles(x, y, 8, "#e8dcc0", 4);
    G.Audio.coin();
  }

  draw(ctx: CanvasRenderingContext2D): void {
    const { x, y, t, dir, scale } = this;
    const form = PEOPLE.shopkeeper;
    const pose = G.Sprites.has(form, "Faint") ? "Faint" : "Sleep";
    // The time passed is the same huge number in every draw, so the body holds one frame while the
    // stars move.
    const last = G.Sprites.frameAt(form, pose, Number.MAX_SAFE_INTEGER, false);
    G.Sprites.drawShadow(ctx, x, y + 14, 18, 0.3);
    G.Sprites.draw(ctx, form, pose, dir, last, x, y, scale, { tint: TINT });
    ctx.save();
    // Multiplying keeps a fade that the caller has already set.
    ctx.globalAlpha *= 0.7;
    ctx.fillStyle = "#ffe9a0";
    for (let i = 0; i < 3; i++) {
      // Offsets of 2.1 radians are about a third of a circle, spreading the three stars evenly. A
      // full turn takes about 151 updates (24 * 2π), on an ellipse 16 wide and 4 high to each
      // side.
      const a = t / 24 + 2.1 * i;
      G.FX.star(ctx, x + 16 * Math.cos(a), y - 22 + 4 * Math.sin(a), 3, 4, 0.4);
      ctx.fill();
    }
    ctx.restore();
  }
}

export function setupFaintedCoinpaw(): void {
  G.FaintedCoinpaw = FaintedCoinpaw;
}
