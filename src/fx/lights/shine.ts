/**
 * What a fight throws on the floor. Whatever flies at the player lights it red, on every floor alike; the player's own
 * shots, blasts and bosses light it in their colour, dark ground most.
 */
import type { Boss } from "../../combat/boss/boss";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { lightOf } from "../brush/floor-contrast";
import { glowPicture } from "../brush/glows";
import type { Effect } from "../effect";
import { Flash } from "../moments/particles";

type Ctx = CanvasRenderingContext2D;

/** The ground is seen at a slant. */
const SQUASH = 0.7;
/** In a frame: the first shots of a hail light the floor for all, and so does one of those that fly side by side. */
const MOST_SHOTS = 16;
const SIDE_BY_SIDE = 56;
/** The tone of an element's shots that they throw on the floor: their own colour, but bright. */
const LIT_TONE = 1;
/** Shots fly above the ground that they light. */
const BELOW = 8;
/** Steps of a blow during which a boss glares, from its start. */
const GLARE = 30;

/** Smaller flashes are hits, and too many. */
const BLAST = 30;

export const isBlast = (effect: Effect): effect is Flash => effect instanceof Flash && effect.r >= BLAST;

function shine(ctx: Ctx, color: string, x: number, y: number, r: number): void {
  const picture = glowPicture(color);
  if (picture) ctx.drawImage(picture, x - r, y - SQUASH * r, 2 * r, 2 * SQUASH * r);
}

/** The light of every shot that hurts. */
const DANGER = { color: "#ff2020", alpha: 0.9, rim: 18 };

export function drawDanger(ctx: Ctx, { shots }: Room): void {
  const before = ctx.globalAlpha;
  ctx.globalAlpha = DANGER.alpha * before;
  for (const { dead, owner, x, y, r } of shots) {
    if (!dead && owner !== "player") shine(ctx, DANGER.color, x, y + BELOW, DANGER.rim + 2 * r);
  }
  ctx.globalAlpha = before;
}

function shineOfOwnShots(ctx: Ctx, { shots }: Room): void {
  let left = MOST_SHOTS;
  let [lastX, lastY] = [0, 0];
  const reach = 26 + 30 * G.FX.vis; // in a crowd they step back, as the shots do
  for (const { dead, owner, elem, color, x, y, r } of shots) {
    if (dead || owner !== "player" || Math.abs(x - lastX) + Math.abs(y - lastY) < SIDE_BY_SIDE) continue;
    lastX = x;
    lastY = y;
    shine(ctx, (elem && G.ShotPix.PAL[elem]?.[LIT_TONE]) ?? color, x, y + BELOW, reach + 4 * r);
    if (--left === 0) return;
  }
}

const strikes = ({ anim, animT, dashing }: Boss): boolean =>
  dashing || ((anim === "Attack" || anim === "Charge") && animT < GLARE);

/** A boss glows always, and glares when it strikes. */
function shineOfBoss(ctx: Ctx, boss: Boss | null): void {
  if (!boss || boss.dead || boss.vis.hide) return;
  const { x, y, r, shotColor } = boss;
  const before = ctx.globalAlpha;
  const glares = strikes(boss);
  if (!glares) ctx.globalAlpha = 0.5 * before;
  shine(ctx, shotColor, x, y + 0.6 * r, (glares ? 5 : 3.5) * r);
  ctx.globalAlpha = before;
}

/** Pale enough for the warnings that lie on it. */
const HALL = 0.3;

/** Halls are red, whoever lives there: each boss lights its own. */
function lightHall(ctx: Ctx, { boss }: Room): void {
  if (!boss || boss.dead) return;
  const { OX, OY, RW, RH } = G.C;
  const before = ctx.globalAlpha;
  ctx.globalAlpha = HALL * before;
  ctx.drawImage(glowPicture(boss.shotColor), OX - RW / 4, OY - RH / 4, 1.5 * RW, 1.5 * RH);
  ctx.globalAlpha = before;
}

/** How much of a light shows on the floor: all of it where it is dark. */
function dimnessOf({ look }: Room): number {
  const dark = 1 - 7 * lightOf(look.pal.floor);
  return Math.max(0.25, dark);
}

export function drawShine(ctx: Ctx, room: Room): void {
  const dim = dimnessOf(room);
  const before = ctx.globalAlpha;
  lightHall(ctx, room);
  ctx.globalAlpha = 0.62 * dim * before;
  shineOfOwnShots(ctx, room);
  shineOfBoss(ctx, room.boss);
  shineOfBoss(ctx, room.boss2);
  for (const effect of room.effects) {
    if (!isBlast(effect)) continue;
    const { x, y, r, color, life, max } = effect;
    ctx.globalAlpha = dim * before * Math.max(0, life / max);
    shine(ctx, color, x, y + BELOW, 80 + 2 * r);
  }
  ctx.globalAlpha = before;
}
