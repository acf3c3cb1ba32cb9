/** How enemies look: what they are about to do shows in their bodies before it happens. */
import type { AiKind } from "../../data/enemy-def";
import { dotLine, dotRing, drawDisc } from "../../fx/brush/coarse-shapes";
import { edgeHere } from "../../fx/brush/floor-contrast";
import { extend, G } from "../../namespace";
import type { SpriteOptions } from "../entity-draw";
import type { Enemy } from "./enemy";

type Ctx = CanvasRenderingContext2D;

export interface EnemyPicture {
  draw(ctx: Ctx): void;
  /** Fire, poison, slowness and stars, over the sprite. Bosses show theirs behind it. */
  drawStates(ctx: Ctx): void;
}

declare module "./enemy" {
  interface Enemy extends EnemyPicture {}
}

export const BURN_TINT = "sepia(.65) saturate(2.6) hue-rotate(-22deg) brightness(1.1)";
const FROZEN_TINT = "grayscale(.6) sepia(.4) hue-rotate(170deg) saturate(2.2) brightness(1.25)";
const CHARGE_TINT = "sepia(1) saturate(5) hue-rotate(-50deg) brightness(1.2)";
/**
 * Stands in for windup(), which answers 0 for chargers.
 */
const CHARGE_WINDUP = 22;
const RECOIL = 7;

/** Whose muzzle lights up before the blow; the others come themselves. */
const SHOOTS: Record<AiKind, boolean> = {
  shooter: true,
  flyer: true,
  ghost: true,
  teleporter: true,
  burrow: true,
  copy: true,
  turret: true,
  charger: false,
  chase: false,
  wander: false,
};

/**
 * The first match wins: a white enemy gets no tint, a burn tick hides frost, and frost hides the
 * charge. The charge blinks, three steps on and three off.
 */
function tintOf(enemy: Enemy): string | undefined {
  if (enemy.white) return;
  // Asks for burnHit, the short look of a tick, and not burnT, so a burning enemy flares up
  // instead of staying tinted.
  if (enemy.burnHit > 0) return BURN_TINT;
  if (enemy.frozenT > 0) return FROZEN_TINT;
  return enemy.state === "windup" && enemy.stateT % 6 < 3 ? CHARGE_TINT : undefined;
}

/** Where a charger is going to run. */
function drawPath(enemy: Enemy, ctx: Ctx): void {
  const y = enemy.y + 6;
  // Both passes multiply this value instead of replacing it, so a canvas that is already faded
  // stays so; it is put back at the end.
  const before = ctx.globalAlpha;
  const end = [enemy.x + 120 * enemy.wx, y + 120 * enemy.wy] as const;
  for (const [side, colour, alpha] of [
    [6, "#2a0a10", 0.45],
    [4, "#ff6060", 0.85],
  ] as const) {
    ctx.globalAlpha = alpha * before;
    ctx.fillStyle = colour;
    // Side and gap add up to 14 in both passes, 6 + 8 and 4 + 10, and the offset is the same, so
    // the light dots keep step with the dark ones beneath.
    dotLine(ctx, enemy.x, y, ...end, { side, gap: 14 - side, offset: enemy.animT });
  }
  ctx.globalAlpha = before;
}

function drawMuzzle(enemy: Enemy, ctx: Ctx, share: number): void {
  const dir = G.M.dirVec(enemy.dir);
  const x = enemy.x + 0.9 * enemy.r * dir.x;
  const y = enemy.visY() - 0.4 * enemy.r + 0.5 * enemy.r * dir.y;
  // Grows with the wind-up: halfway the size is 12 and the strength 0.475.
  G.FX.glow(ctx, x, y, 6 + 12 * share, enemy.shotColor, 0.25 + 0.45 * share);
  drawDisc(ctx, x, y, 1 + 2.5 * share, "#ffffff");
}

function drawWarning({ x, y, r }: Enemy, ctx: Ctx, share: number): void {
  // The ring closes in on the body as the blow nears, from 1.3 r down to r.
  const k = r * (1.3 - 0.3 * share);
  const before = ctx.globalAlpha;
  ctx.globalAlpha = 0.7 * share * before;
  ctx.fillStyle = "#ff5050";
  dotRing(ctx, x, y + 0.85 * r, k, 0.55 * k);
  ctx.globalAlpha = before;
}

/** Stretches and trembles up to the blow, then springs back. */
function bodyLanguage(enemy: Enemy, ctx: Ctx, options: SpriteOptions): void {
  const { anim, animT, ai } = enemy;
  const windup = anim === "Attack" ? enemy.windup() : anim === "Charge" && ai === "charger" ? CHARGE_WINDUP : 0;
  // Leaving bosses out here also makes sure that SHOOTS is asked only for kinds it knows.
  if (!windup || ai === "boss") return;
  if (animT < windup) {
    // With a wind-up of 16, step 8 gives 0.5: 6 percent wider, 7 percent lower, and trembling at
    // half strength.
    const share = animT / windup;
    options.kx = 1 + 0.12 * share;
    options.ky = 1 - 0.14 * share;
    options.ox = 1.4 * Math.sin(2.3 * animT) * share;
    if (SHOOTS[ai]) drawMuzzle(enemy, ctx, share);
    else if (share > 0.3) drawWarning(enemy, ctx, share);
  } else if (animT < windup + RECOIL) {
    // Runs from 1 at the blow to 0 after RECOIL steps, so the body ends in its normal shape
    // without a jump.
    const back = 1 - (animT - windup) / RECOIL;
    const dir = G.M.dirVec(enemy.dir);
    options.kx = 1 - 0.1 * back;
    options.ky = 1 + 0.16 * back;
    options.ox = 4 * dir.x * back;
    options.oy = 3 * dir.y * back;
  }
}

/** Above the place of the element badge. */
function drawLife(enemy: Enemy, ctx: Ctx): void {
  const { x, y, ry } = enemy.bodyShape();
  // Small enemies still get a readable bar: r 10 would make 18 and gets 22, r 20 gets 36.
  const width = Math.max(22, 1.8 * enemy.r);
  const top = y - ry - 22;
  const share = enemy.hp / enemy.maxHp;
  ctx.fillStyle = "rgba(0,0,0,.65)";
  ctx.fillRect(x - width / 2 - 1, top - 1, width + 2, 5);
  ctx.fillStyle = share > 0.5 ? "#5fe08a" : share > 0.25 ? "#ffd23c" : "#ff4d4d";
  ctx.fillRect(x - width / 2, top, width * share, 3);
}

export function setupEnemyDraw(): void {
  extend<Enemy, EnemyPicture>(G.Enemy.prototype, {
    draw(ctx) {
      // Covers a buried burrower: neither its body nor its flames give its place away.
      if (this.invisible) return;
      const { spawnT } = this;
      // A newcomer fades in: spawnT 20 gives 0.25, 10 gives 0.5, and the end comes close to 0.75.
      // A longer spawnT is held at 0.2. After that its own alpha counts.
      const options: SpriteOptions = {
        alpha: spawnT > 0 ? G.M.clamp(0.25 + 0.5 * (1 - spawnT / 20), 0.2, 0.75) : this.alpha,
        tint: tintOf(this),
        edge: edgeHere(),
      };
      // From here on the order is the order of layers: path and muzzle light under the sprite, the
      // back of the flames behind it, life bar and states over it.
      if (this.ai === "charger" && this.state === "windup") drawPath(this, ctx);
      bodyLanguage(this, ctx, options);
      if (this.burnT > 0) G.FX.drawBurnBack(ctx, this.bodyShape(), this.animT);
      this.drawSprite(ctx, options);
      if (G.Settings.hpBars && !this.boss && !this.dead && spawnT <= 0 && this.hp < this.maxHp) drawLife(this, ctx);
      this.drawStates(ctx);
    },

    drawStates(ctx) {
      const { x, r, animT } = this;
      const y = this.visY();
      if (this.burnT > 0) G.FX.drawBurn(ctx, x, y, r, animT, this.bodyShape());
      if (this.poisonT > 0) G.FX.drawPoison(ctx, x, y - 0.2 * r, r, animT);
      if (this.slowT > 0) G.FX.drawSlow(ctx, x, y, r, animT);
      if (this.stun > 0) G.FX.drawStun(ctx, x, y - 0.9 * r - 8, animT);
    },
  });
}
