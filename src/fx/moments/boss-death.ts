/** What a fallen boss goes through: blasts all over its body, faster towards the end. */
import { extend, G } from "../../namespace";
import { anyAngle, around, between } from "../brush/random";
import type { Effect } from "../effect";
import type { FX } from "../fx";

declare module "../fx" {
  interface FX {
    BossDeath: typeof BossDeath;
  }
}

interface DyingBoss {
  x: number;
  y: number;
  r: number;
  shotColor: string;
}

const SLOW_EVERY = 8;
const FAST_EVERY = 4;
/** The share of its time after which the blasts quicken. */
const QUICKENS = 0.6;
const STAR_EVERY = 6;

/**
 * The constructor is reachable as G.FX.BossDeath only once setupBossDeath has run; the declaration
 * above merely tells the compiler about it.
 */
class BossDeath implements Effect {
  /** Read afresh at every step: the body still moves. */
  boss: DyingBoss;
  life: number;
  max: number;
  t = 0;
  dead = false;

  constructor(boss: DyingBoss, life: number) {
    this.boss = boss;
    this.life = this.max = life;
  }

  update(): void {
    this.t++;
    // The clock runs before the room is looked up, so the effect still ends on time when there is
    // no room.
    if (--this.life <= 0) this.dead = true;
    const room = G.FX.room();
    if (!room) return;
    const { t, max } = this;
    const { x, y, r, shotColor } = this.boss;
    // With a max of 120, blasts come at every 8th step up to 72, then at every 4th: 76, 80 and so
    // on.
    if (t % (t > QUICKENS * max ? FAST_EVERY : SLOW_EVERY) === 0) {
      const angle = anyAngle();
      // The distance is drawn evenly along the radius, not over the area, so blasts crowd towards
      // the middle. They may land slightly outside the body.
      const away = between(0, 1.1 * r);
      const blastY = y + Math.sin(angle) * away - between(0, 20);
      G.FX.explosion(room, x + Math.cos(angle) * away, blastY, between(26, 46), { light: true, color: shotColor });
    }
    if (t % STAR_EVERY === 0) {
      const star = { shape: "star", spin: 0.2 } as const;
      const [vx, vy] = [around(1), between(-3, -1)];
      G.FX.push(room, new G.FX.Spark(x + around(r), y + around(r), vx, vy, "#fff", 26, between(2, 4), star), true);
    }
  }

  draw(ctx: CanvasRenderingContext2D): void {
    const { x, y, r, shotColor } = this.boss;
    G.FX.glow(ctx, x, y, 2.2 * r, shotColor, 0.3 + 0.2 * Math.sin(this.t / 2));
  }
}

export function setupBossDeath(): void {
  extend<FX, Pick<FX, "BossDeath">>(G.FX, { BossDeath });
}
