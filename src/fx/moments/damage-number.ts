/** The numbers that float up from whoever is struck. Hits in quick succession add up in one. */
import { latinPx } from "../../hud/text/letters";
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
const SIZE = 8;
const CRIT_SIZE = 11;
/** Between two of them, one above the other. */
const GAP = 4;
/** Room for so many letters is kept beside a number. */
const LETTERS = 5;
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
  vy = SPEED;
  /** Others may push what is drawn of it higher: it takes hits where it was struck all the same. */
  drawn: Way;
  n: number;
  crit: boolean;
  life = LIFE;
  dead = false;
  noFade = true;
  weight: Effect["weight"];
  declare fine: Effect["fine"];

  constructor(x: number, y: number, drawn: Way, n: number, crit: boolean) {
    this.x = x + around(6);
    this.y = y;
    this.drawn = drawn;
    this.n = n;
    this.crit = crit;
    this.weight = crit ? 2 : 1;
  }

  drawnAt(): number {
    const { from, to } = this.drawn;
    return to + (from - to) * (this.vy / SPEED);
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
    const { x, n, crit, life } = this;
    const y = this.drawnAt();
    const text = String(n >= 10 ? Math.round(n) : Math.round(10 * n) / 10);
    const size = crit ? CRIT_SIZE : SIZE;
    const letter = latinPx(size);
    wordPlaces.take(x, y, letter * (text.length + 1), letter);
    faded(ctx, (2 * life) / LIFE, () => G.HUD.text(ctx, text, x, y, size, crit ? "#ffd23c" : "#ffffff", "center"));
  }
}

/**
 * A number that would cross another, or come to rest on it, starts and ends above it. All slow down alike: two that are
 * apart at both ends of their ways never meet.
 */
function keepAbove(way: Way, other: DamageNumber, line: number): void {
  const [now, end] = [other.drawnAt(), other.drawn.to];
  const [first, last] = [now - way.from, end - way.to];
  if (Math.min(first, last) >= line || Math.max(first, last) <= -line) return;
  way.from = Math.min(way.from, now - line);
  way.to = Math.min(way.to, end - line);
}

export function setupDamageNumbers(): void {
  DamageNumber.prototype.fine = "writing";
  extend<FX, FxNumbers>(G.FX, {
    dmgNum(room, x, y, n, crit) {
      const { effects } = room;
      if (!G.Settings.dmgNumbers || !effects) return;
      const letter = latinPx(SIZE);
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
        if (Math.abs(other.x - x) < LETTERS * letter) keepAbove(way, other, letter + GAP);
      }
      if (crit || asked < CROWD) G.FX.push(room, new DamageNumber(x, y, way, n, crit), true);
    },
  });
}
