/** The numbers that float up from whoever is struck. Hits in quick succession add up in one. */
import { extend, G } from "../../namespace";
import { faded } from "../brush/faded";
import { around } from "../brush/random";
import type { Effect } from "../effect";
import type { FX, FxRoom } from "../fx";

export interface FxNumbers {
  dmgNum(room: FxRoom, x: number, y: number, n: number, crit: boolean): void;
}

declare module "../fx" {
  interface FX extends FxNumbers {}
}

const LIFE = 34;
/** A number takes further hits for its first steps, and each keeps it fresh. */
const JOINS_ABOVE = 22;
const REFRESHED = 24;
const NEAR_X = 26;
const NEAR_Y = 20;
/** One that would cover another starts above it. */
const COVERS_X = 40;
const LINE = 12;
/** So many of the newest numbers are asked whether they take a hit. */
const ASKED = 60;
/** From here on only critical hits show new ones. */
const CROWD = 40;

class DamageNumber implements Effect {
  x: number;
  y: number;
  vy = -1.4;
  n: number;
  crit: boolean;
  life = LIFE;
  dead = false;
  noFade = true;
  declare fine: Effect["fine"];

  constructor(x: number, y: number, n: number, crit: boolean) {
    this.x = x + around(6);
    this.y = y;
    this.n = n;
    this.crit = crit;
  }

  takes(x: number, y: number, crit: boolean): boolean {
    if (this.life <= JOINS_ABOVE || this.crit !== crit) return false;
    return Math.abs(this.x - x) < NEAR_X && Math.abs(this.y - y) < NEAR_Y;
  }

  update(): void {
    this.y += this.vy;
    this.vy *= 0.92;
    if (--this.life <= 0) this.dead = true;
  }

  draw(ctx: CanvasRenderingContext2D): void {
    const { x, y, n, crit, life } = this;
    const text = String(n >= 10 ? Math.round(n) : Math.round(10 * n) / 10);
    faded(ctx, (2 * life) / LIFE, () =>
      G.HUD.text(ctx, text, x, y, crit ? 11 : 8, crit ? "#ffd23c" : "#ffffff", "center", true),
    );
  }
}

export function setupDamageNumbers(): void {
  DamageNumber.prototype.fine = "writing";
  extend<FX, FxNumbers>(G.FX, {
    dmgNum(room, x, y, n, crit) {
      const { effects } = room;
      if (!G.Settings.dmgNumbers || !effects) return;
      let asked = 0;
      let free = y;
      for (let i = effects.length - 1; i >= 0 && asked < ASKED; i--) {
        const other = effects[i];
        if (!(other instanceof DamageNumber)) continue;
        asked++;
        if (!other.takes(x, y, crit)) {
          if (Math.abs(other.x - x) < COVERS_X && Math.abs(other.y - free) < LINE) free = other.y - LINE;
          continue;
        }
        other.n += n;
        other.life = Math.max(other.life, REFRESHED);
        return;
      }
      if (crit || asked < CROWD) G.FX.push(room, new DamageNumber(x, free, n, crit), true);
    },
  });
}
