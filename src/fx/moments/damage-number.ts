/** The numbers that float up from whoever is struck. Hits in quick succession add up in one. */
import { extend, G } from "../../namespace";
import { faded } from "../brush/faded";
import { wordPlaces } from "../brush/places";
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
const SPEED = -1.4;
const SLOWS = 0.92;
/** How much further a number goes for each pixel of its speed. */
const GLIDE = 1 / (1 - SLOWS);
/** A number takes further hits for its first steps, and each keeps it fresh. */
const JOINS_ABOVE = 22;
const REFRESHED = 24;
const NEAR_X = 26;
const NEAR_Y = 20;
/** One that would cross another, or come to rest on it, starts and ends above it. */
const COVERS_X = 40;
const LINE = 12;
/** So many of the newest numbers are asked whether they take a hit. */
const ASKED = 60;
/** From here on only critical hits show new ones. */
const CROWD = 40;

/** Where a number starts, and where it comes to rest. */
interface Way {
  from: number;
  to: number;
}

class DamageNumber implements Effect {
  x: number;
  y: number;
  vy: number;
  n: number;
  crit: boolean;
  life = LIFE;
  dead = false;
  noFade = true;
  weight: Effect["weight"];
  declare fine: Effect["fine"];

  constructor(x: number, { from, to }: Way, n: number, crit: boolean) {
    this.x = x + around(6);
    this.y = from;
    this.vy = (to - from) / GLIDE;
    this.n = n;
    this.crit = crit;
    this.weight = crit ? 1 : 0;
  }

  restsAt(): number {
    return this.y + GLIDE * this.vy;
  }

  takes(x: number, y: number, crit: boolean): boolean {
    if (this.life <= JOINS_ABOVE || this.crit !== crit) return false;
    return Math.abs(this.x - x) < NEAR_X && Math.abs(this.y - y) < NEAR_Y;
  }

  update(): void {
    this.y += this.vy;
    this.vy *= SLOWS;
    if (--this.life <= 0) this.dead = true;
  }

  draw(ctx: CanvasRenderingContext2D): void {
    const { x, y, n, crit, life } = this;
    const text = String(n >= 10 ? Math.round(n) : Math.round(10 * n) / 10);
    const size = crit ? 11 : 8;
    if (!wordPlaces.take(x, y, size * (text.length + 1), size)) this.dead = true;
    else faded(ctx, (2 * life) / LIFE, () => G.HUD.text(ctx, text, x, y, size, crit ? "#ffd23c" : "#ffffff", "center"));
  }
}

/** All slow down alike: two that are apart at both ends of their ways never meet. */
function keepAbove(way: Way, other: DamageNumber): void {
  const [first, last] = [other.y - way.from, other.restsAt() - way.to];
  if (Math.min(first, last) >= LINE || Math.max(first, last) <= -LINE) return;
  way.from = Math.min(way.from, other.y - LINE);
  way.to = Math.min(way.to, other.restsAt() - LINE);
}

export function setupDamageNumbers(): void {
  DamageNumber.prototype.fine = "writing";
  extend<FX, FxNumbers>(G.FX, {
    dmgNum(room, x, y, n, crit) {
      const { effects } = room;
      if (!G.Settings.dmgNumbers || !effects) return;
      let asked = 0;
      const way = { from: y, to: y + GLIDE * SPEED };
      for (let i = effects.length - 1; i >= 0 && asked < ASKED; i--) {
        const other = effects[i];
        if (!(other instanceof DamageNumber) || other.dead) continue;
        asked++;
        if (other.takes(x, y, crit)) {
          other.n += n;
          other.life = Math.max(other.life, REFRESHED);
          return;
        }
        if (Math.abs(other.x - x) < COVERS_X) keepAbove(way, other);
      }
      if (crit || asked < CROWD) G.FX.push(room, new DamageNumber(x, way, n, crit), true);
    },
  });
}
