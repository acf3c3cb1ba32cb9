/** What comes down on enemies from above. Each strikes once. */
import type { Player } from "../../../combat/player/player";
import type { Effect } from "../../../fx/effect";
import { G } from "../../../namespace";
import { stun } from "../../bodies";
import { canBeStruck, simulates } from "../../flags";
import { blast } from "../attacks/blasts";
import { fake, strike } from "../strikes";
import { gapTo } from "../targets";
import { drawHoly, drawMeteor, drawRock } from "./falling-draw";

type Ctx = CanvasRenderingContext2D;

/**
 * The blow falls on the sixth update, and the pillar then fades for 14 more steps. drawHoly has
 * the same 20 and 14 written out.
 */
const HOLY = { life: 20, strikesAt: 14, reach: 30 };
const METEOR_SHAKE = 14;
const ROCK = { shake: 3, stun: 24 };

/** A pillar of light. */
export class WHoly implements Effect {
  x: number;
  y: number;
  dmg: number;
  p: Player | null;
  life = HOLY.life;
  dead = false;
  /**
   * It must stay a bare declaration: a real field would be set on the instance and hide the true
   * that setupWeaponEffects puts on the prototype.
   */
  declare acts: boolean;

  constructor(x: number, y: number, dmg: number, player: Player | null) {
    this.x = x;
    this.y = y;
    this.dmg = dmg;
    this.p = player;
  }

  update(): void {
    if (--this.life <= 0) this.dead = true;
    // Life falls by one a step, so it equals this number in a single update, and the light strikes
    // once.
    if (this.life === HOLY.strikesAt) this.strike();
  }

  strike(): void {
    const { x, y, p, dmg } = this;
    const { game } = G;
    const room = game?.room;
    // The pillar is still drawn where simulates() says no; just the damage is left out.
    if (!room || !simulates()) return;
    const light = fake(p, x, y, 0, 1, dmg, { noProc: true });
    for (const enemy of room.enemies) {
      // A gap of exactly 30 is already out of reach.
      if (canBeStruck(enemy) && gapTo(enemy, x, y) < HOLY.reach) strike(enemy, dmg, light, room, game);
    }
  }

  draw(ctx: Ctx): void {
    drawHoly(ctx, this);
  }
}

export class WMeteor implements Effect {
  x: number;
  y: number;
  R: number;
  dmg: number;
  p: Player | null;
  life: number;
  max: number;
  dead = false;
  declare acts: boolean;

  constructor(x: number, y: number, radius: number, dmg: number, player: Player | null, life: number) {
    this.x = x;
    this.y = y;
    this.R = radius;
    this.dmg = dmg;
    this.p = player;
    // max keeps the starting value, from which drawMeteor works out how far the fall has come.
    this.life = this.max = life;
  }

  update(): void {
    // With a life of 40 it lands on the 40th update; a life of 0 or 1 lands on the first.
    if (--this.life > 0) return;
    this.dead = true;
    this.land();
  }

  land(): void {
    const { x, y, R, dmg, p } = this;
    const { game, FX } = G;
    const room = game?.room;
    if (!room) return;
    FX.explosion(room, x, y, R);
    FX.push(room, new FX.Ring(x, y, 10, 1.2 * R, 22, "#ffb040", 5, { squash: 0.6 }), true);
    // The larger of the two, not the sum, so several landings at once shake no harder than the
    // strongest.
    game.shake = Math.max(game.shake, METEOR_SHAKE);
    // The explosion and the ring were pushed just above, hence noFx.
    blast(room, game, x, y, R, dmg, p, { attack: true, mods: p?.mods, shake: METEOR_SHAKE, noFx: true });
  }

  draw(ctx: Ctx): void {
    drawMeteor(ctx, this);
  }
}

export class WRock implements Effect {
  x: number;
  y: number;
  R: number;
  dmg: number;
  p: Player | null;
  life: number;
  max: number;
  sec: boolean;
  dead = false;
  declare acts: boolean;

  constructor(x: number, y: number, radius: number, dmg: number, player: Player | null, life: number, sec: boolean) {
    this.x = x;
    this.y = y;
    this.R = radius;
    this.dmg = dmg;
    this.p = player;
    this.life = this.max = life;
    this.sec = sec;
  }

  update(): void {
    if (--this.life > 0) return;
    this.dead = true;
    this.land();
  }

  /** It breaks nothing, and of a whole row of rocks only some are heard. */
  land(): void {
    const { x, y, R, dmg, p, sec, max } = this;
    const { game, FX } = G;
    const room = game?.room;
    if (!room) return;
    FX.dust(room, x, y + 4, "#b0a090");
    FX.dust(room, x - 8, y + 8, "#c8c0b0");
    FX.push(room, new FX.Ring(x, y, 6, R, 14, "#c8a070", 3, { squash: 0.55 }), true);
    game.shake = Math.max(game.shake, ROCK.shake);
    // The starting life picks who is heard: 20 gives 4, which is even, and sounds; 25 gives 5 and
    // is silent. Rocks thrown with staggered lives thus take turns.
    if (Math.floor(max / 5) % 2 === 0) G.Audio.rock();
    // Dust, ring, shake and sound come before this, so they show even for a rock without a player
    // or where nothing is simulated.
    if (!p || !simulates()) return;
    const mild = { quiet: true, noFx: true, rocks: false, doors: false, shake: ROCK.shake };
    blast(room, game, x, y, R, dmg, p, { attack: true, mods: p.mods, sec, ...mild });
    // The stun is a second pass after the blast, so canBeStruck is asked about enemies as the
    // blast left them. Bosses are passed over here.
    for (const enemy of room.enemies) {
      if (enemy.boss || !canBeStruck(enemy) || gapTo(enemy, x, y) >= R) continue;
      stun(enemy, ROCK.stun);
    }
  }

  draw(ctx: Ctx): void {
    drawRock(ctx, this);
  }
}
