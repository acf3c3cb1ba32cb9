/** How pickups lie on the floor, floating and beating, or stand for sale with their price below them. */
import { dotRing } from "../../fx/brush/coarse-shapes";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import { BOMB_FORM } from "./bomb-form";
import type { Pickup } from "./pickup";

type Ctx = CanvasRenderingContext2D;

export interface PickupPicture {
  draw(ctx: Ctx, game: Game): void;
}

/**
 * Merging only tells the type checker that a Pickup can draw; the method exists once
 * setupPickupDraw has put it on the prototype, so nothing may be drawn before that ran.
 */
declare module "./pickup" {
  interface Pickup extends PickupPicture {}
}

/**
 * Length of one cycle, in the units of the phase.
 */
const HEARTBEAT = 54;

/** Two beats, a full one and a weaker one, then rest. */
function beat(phase: number): number {
  // As a share of the cycle: phase 3.24 gives 0.06, the peak of the first beat (1), and phase
  // 14.04 gives 0.26, the peak of the second (0.6). From phase 17.28 up to 54 it rests at 0.
  const part = (phase % HEARTBEAT) / HEARTBEAT;
  if (part < 0.12) return Math.sin((part / 0.12) * Math.PI);
  return part > 0.2 && part < 0.32 ? 0.6 * Math.sin(((part - 0.2) / 0.12) * Math.PI) : 0;
}

function drawHeart(ctx: Ctx, { type }: Pickup, x: number, y: number, phase: number): void {
  const pulse = beat(phase);
  const soul = type === "soul";
  const colour = soul ? "#6ab0ff" : "#ff4d6d";
  G.FX.glow(ctx, x, y, 22 + 6 * pulse, colour, 0.35);
  if (soul) {
    ctx.fillStyle = G.FX.rgba(colour, 0.8);
    const turn = phase / 12;
    // Both ends move by the same turn, so the ring stays whole while it rotates, once in about 75
    // units of phase.
    dotRing(ctx, x, y, 18, 7, { gap: 4, from: turn, to: turn + 2 * Math.PI });
  }
  // A full heart swells from 12 to 13.92 at the stronger beat, a half one from 9 to 10.44.
  const size = (type === "halfheart" ? 9 : 12) * (1 + 0.16 * pulse);
  G.HUD.heart(ctx, x, y, size, colour, type === "halfheart" ? "half" : "full");
}

function drawBombCreature(ctx: Ctx, pickup: Pickup, x: number, y: number): void {
  G.FX.glow(ctx, x, y, 20, "#ff4040", 0.2);
  const frame = G.Sprites.frameAt(BOMB_FORM, "Idle", pickup.animT);
  G.Sprites.draw(ctx, BOMB_FORM, "Idle", 0, frame, x, y, 1.8);
}

function drawThing(ctx: Ctx, pickup: Pickup, x: number, y: number, phase: number): void {
  // There is no default: a type without a case here would show only its shadow or stand, and its
  // tag.
  switch (pickup.type) {
    case "heart":
    case "halfheart":
    case "soul":
      drawHeart(ctx, pickup, x, y, phase);
      break;
    case "coin":
    case "nugget":
      G.FX.drawCoin(ctx, x, y, phase, pickup.type === "nugget");
      break;
    case "key":
      G.FX.drawKey(ctx, x, y, phase);
      break;
    case "chest":
    case "goldchest":
      G.FX.drawChest(ctx, x, y, phase, pickup.type === "goldchest");
      break;
    case "bomb":
      drawBombCreature(ctx, pickup, x, y);
  }
}

export function setupPickupDraw(): void {
  extend<Pickup, PickupPicture>(G.Pickup.prototype, {
    draw(ctx, game) {
      const { x, y, price, shop, type, animT } = this;
      const phase = animT + this.bob;
      const chest = type === "chest" || type === "goldchest";
      const bob = chest ? 0 : Math.sin(phase / 12);
      // Wares are raised onto the stand. With y at 200, a heart for sale floats between 179.5 and
      // 184.5, while a chest rests at 188.
      const lift = shop ? (chest ? 12 : 18) : 0;
      if (shop) {
        G.FX.drawPedestal(ctx, x, y, animT, G.WARES[type].color, true);
        G.Sprites.drawShadow(ctx, x, y - 4, 8, 0.25);
      } else if (chest) G.Sprites.drawShadow(ctx, x, y + 10, 14, 0.3);
      else G.Sprites.drawShadow(ctx, x, y + 10, 10 - 1.5 * bob, 0.25 - 0.06 * bob);
      drawThing(ctx, this, x, y - lift + 2.5 * bob, phase);
      const tagY = y + (shop ? 30 : 22);
      // Without a player the purse counts as 0, so a price shows as too high. Stock whose price is
      // 0 gets the free tag, but a loose coin gets none even where the shop is free.
      if (price > 0) G.HUD.priceTag(ctx, x, tagY, price, (game.player?.coins ?? 0) >= price);
      else if (shop || (type !== "coin" && game.freeShop(game.room))) G.HUD.freeTag(ctx, x, tagY);
    },
  });
}
