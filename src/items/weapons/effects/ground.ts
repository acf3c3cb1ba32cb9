/**
 * Ground that hurts whoever stands on it, four times a second: fields of ice, and puddles of many kinds. A room holds
 * only so many of them.
 */
import type { Enemy } from "../../../combat/enemy/enemy";
import type { Player } from "../../../combat/player/player";
import type { ElementKey } from "../../../data/creature";
import type { Effect } from "../../../fx/effect";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import { burn, poison, slow } from "../../bodies";
import { canBeStruck, simulates, since } from "../../flags";
import { modifier } from "../aim";
import { isType } from "../kinds";
import { fake, hitShot, pushFrom, strike } from "../strikes";
import { gapTo } from "../targets";
import { drawCreep, drawZone } from "./ground-draw";

type Ctx = CanvasRenderingContext2D;

declare module "../../../combat/enemy/enemy" {
  interface Enemy {
    /** The step in which a field of ice last hurt it: two of them do no more than one. */
    _zoneF?: number;
  }
}

const PULSE = 15;
const MOST_CREEPS = 24;
export const MOST_ZONES = 6;
/**
 * The pause has to stay below PULSE: a field's own next pulse, 15 steps on, then gets through,
 * while that of a second field within 12 steps does not.
 */
const ZONE = { share: 0.9, pause: 12, slow: 50, freezes: 3 };

export class WZone implements Effect {
  x: number;
  y: number;
  r: number;
  life: number;
  max: number;
  p: Player | null;
  dmg: number;
  sec: boolean;
  /** Pulses so far. */
  n = 0;
  /** Where its motes begin to drift. */
  ph: number;
  dead = false;
  declare acts: boolean;
  declare flat: boolean;

  constructor(x: number, y: number, r: number, life: number, player: Player | null, dmg: number, sec: boolean) {
    this.x = x;
    this.y = y;
    this.r = r;
    this.life = this.max = life;
    this.p = player;
    this.dmg = dmg;
    this.sec = sec;
    this.ph = 6 * Math.random();
  }

  update(): void {
    if (--this.life <= 0) this.dead = true;
    const { game } = G;
    // Pulses are timed by what is left, not by age. A life of 60 gives four, at 45, 30, 15 and 0,
    // the last in the very step in which the field dies. Fields with different lives need not
    // pulse together.
    const pulses = this.life % PULSE === 0 && simulates();
    // Without a player it lies there and fades, but hurts nobody.
    if (pulses && this.p && game?.room) this.pulse(this.p, game.room, game);
  }

  pulse(player: Player, room: Room, game: Game): void {
    const { x, y, r, dmg, sec } = this;
    const isIcy = isType(player, "ice");
    // One shot serves the whole pulse. Its own dmg is what strikes below, as hitShot may have made
    // something else of the number passed in.
    const cold = hitShot(player, x, y, 0, dmg, room, game, { r, wpn: "zone", sec });
    // For an icy player the first pulse and every third after it freeze harder. The spread gives
    // this shot a mods object of its own, so the one that hitShot put there is left as it was.
    if (isIcy && this.n % ZONE.freezes === 0) cold.mods = { ...cold.mods, freeze: modifier(cold.mods.freeze) + 1 };
    // Counted even when nobody stands on the ice, so the freezing pulses keep their rhythm.
    this.n++;
    for (const enemy of room.enemies) {
      // A little less than is drawn: with a radius of 60, a gap of 54 is already outside.
      if (!canBeStruck(enemy) || gapTo(enemy, x, y) >= ZONE.share * r) continue;
      if (since(enemy._zoneF, game.frame) < ZONE.pause) continue;
      // The mark is on the enemy, not on the field, which is how other fields come to see it. It
      // is set before the strike.
      enemy._zoneF = game.frame;
      // The shot is shared, so it has to be set anew for each enemy before it strikes.
      pushFrom(cold, x, y, enemy);
      strike(enemy, cold.dmg, cold, room, game, true);
      // The strike may have killed it.
      if (isIcy && !enemy.dead) slow(enemy, ZONE.slow);
    }
  }

  draw(ctx: Ctx): void {
    drawZone(ctx, this);
  }
}

export type CreepKind = "fire" | "lemon" | "water" | "gas" | "honey";

/** What each does: its element, share of the player's damage, least damage, and what stays. */
const CREEPS: Record<
  CreepKind,
  [ElementKey, share: number, least: number, leave: (enemy: Enemy, owner: Player) => void]
> = {
  lemon: ["fire", 0.5, 1.5, scorch],
  fire: ["fire", 0.35, 1, scorch],
  water: ["water", 0.25, 0.5, (enemy) => slow(enemy, 70)],
  honey: ["bug", 0.25, 0.5, (enemy) => slow(enemy, 40)],
  gas: ["poison", 0.25, 0.5, (enemy) => poison(enemy, 120)],
};

/**
 * A function declaration, because CREEPS above already names it while the module loads; a const
 * would not be ready by then.
 */
function scorch(enemy: Enemy, { flags }: Player): void {
  burn(enemy, flags.calor ? 120 : 60);
}

export class WCreep implements Effect {
  x: number;
  y: number;
  kind: CreepKind;
  life: number;
  max: number;
  r: number;
  p: Player | null;
  dead = false;
  declare acts: boolean;
  declare flat: boolean;

  constructor(x: number, y: number, kind: CreepKind, life: number, r: number, player: Player | null) {
    this.x = x;
    this.y = y;
    this.kind = kind;
    this.life = this.max = life;
    this.r = r;
    this.p = player;
  }

  update(): void {
    if (--this.life <= 0) this.dead = true;
    const { game } = G;
    // As with the ice, life 0 still counts as a pulse, so a puddle hurts once more as it goes.
    const pulses = this.life % PULSE === 0 && simulates();
    if (pulses && this.p && game?.room) this.pulse(this.p, game.room, game);
  }

  /** Those who fly are above it, but not above gas. */
  pulse(player: Player, room: Room, game: Game): void {
    const { x, y, r, kind } = this;
    const [elem, share, least, leave] = CREEPS[kind];
    // The least damage helps weak players. Lemon takes half: 5 gives 2.5, but 2 would give 1 and
    // is raised to 1.5.
    const damage = Math.max(least, share * player.dmg);
    // The made-up shot carries the element of the puddle, with noProc set.
    const ooze = fake(player, x, y, 0, 0, damage, { noProc: true, elem });
    for (const enemy of room.enemies) {
      if (!canBeStruck(enemy) || (enemy.flying && kind !== "gas") || gapTo(enemy, x, y) >= r) continue;
      strike(enemy, damage, ooze, room, game, true);
      leave(enemy, player);
    }
  }

  draw(ctx: Ctx): void {
    drawCreep(ctx, this);
  }
}

/**
 * The class is looked up on G.FX at the call, so setupWeaponEffects must have run before anything
 * is counted.
 */
const countOf = (room: Room, kind: typeof WZone | typeof WCreep): number =>
  room.effects.reduce((count, effect) => count + (effect instanceof kind ? 1 : 0), 0);

export const zoneCount = (room: Room): number => countOf(room, G.FX.WZone);
export const creepCount = (room: Room): number => countOf(room, G.FX.WCreep);

/** Nothing where enough of them lie already. */
export function spill(
  room: Room,
  kind: CreepKind,
  x: number,
  y: number,
  life: number,
  radius: number,
  player: Player | null,
  most = MOST_CREEPS,
): void {
  // Puddles of every kind count together. With 24 lying there the new one is dropped, and no old
  // one makes way; a caller can pass a lower limit for its own.
  if (creepCount(room) < most) G.FX.push(room, new G.FX.WCreep(x, y, kind, life, radius, player), true);
}
