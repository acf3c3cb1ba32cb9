/** What a player's shot leaves behind in an enemy: fire, poison, ice, sleep, a push, a spark that leaps on. */
import type { ElementKey } from "../data/creature";
import type { Game } from "../game/game";
import { extend, G } from "../namespace";
import type { Room } from "../world/room";
import type { Enemy } from "./enemy";
import { CROWDED } from "./enemy-damage";
import type { Shot } from "./shot";

/**
 * Merged into Enemy below, so the method runs with `this` as the enemy that was hit.
 */
export interface EnemyStatus {
  /** All chances draw from the run's generator, each only where it applies. */
  applyShotMods(shot: Shot, room: Room, game: Game): void;
}

declare module "./enemy" {
  interface Enemy extends EnemyStatus {}
}

type Proc = "chain" | "burn" | "knock" | "poison" | "slow" | "knock50" | "stun" | "charm";

/** What shots of an element may do without any item. */
const PROC: Partial<Record<ElementKey, Proc>> = {
  electric: "chain",
  fire: "burn",
  dragon: "burn",
  water: "knock",
  poison: "poison",
  ice: "slow",
  rock: "knock50",
  ground: "knock50",
  steel: "stun",
  fairy: "charm",
};

/** Steps of each state, and the element's own chance of it. */
const BURN = { steps: 120, chance: 0.15, k: 0.1 };
const POISON = { steps: 150, chance: 0.2, k: 0.12 };
const SLOW = { steps: 90, chance: 0.25 };
const STUN = { steps: 35, chance: 0.15 };
const CHARM = { stun: 50, slow: 60, chance: 0.18 };
/**
 * `share` is the part of the shot's damage that each leap carries before any rank bonus.
 */
const CHAIN = { reach: 180, chance: 0.12, share: 0.6 };

/** Strikes the nearest few others by lightning that leaps no further. */
function leapOn(from: Enemy, shot: Shot, count: number, share: number, room: Room, game: Game): void {
  // The filter keeps the order of room.enemies, so the first `count` in reach are struck. Exactly
  // 180 away is already too far.
  const near = room.enemies.filter(
    (other) =>
      other !== from && !other.dead && other.vulnerable && G.M.dist(from.x, from.y, other.x, other.y) < CHAIN.reach,
  );
  for (const other of near.slice(0, count)) {
    game.lightning(from.x, from.y, other.x, other.y);
    G.Audio.chain();
    if (shot.ownerP) other.lastHit = shot.ownerP;
    // Not put into room.shots: it serves to carry damage and element into takeDamage. It has no
    // ownerP, so the player is credited on the line before.
    const spark = new G.Shot(from.x, from.y, other.x - from.x, other.y - from.y, {
      owner: "player",
      dmg: shot.dmg * share,
      elem: "electric",
      color: shot.color,
    });
    // noChain shuts the lightning branch of applyShotMods for this spark; without it two enemies
    // could throw lightning back and forth.
    spark.noChain = spark.fake = true;
    other.takeDamage(spark.dmg, spark, room, game, true);
  }
}

/**
 * Uses Math.random, so these ornaments leave the sequence of the run's generator untouched.
 */
function charmSparks(enemy: Enemy, room: Room): void {
  if (room.effects.length >= CROWDED) return;
  for (let i = 0; i < 4; i++) {
    const x = enemy.x + (Math.random() - 0.5) * 2 * enemy.r;
    const vx = (Math.random() - 0.5) * 1.2;
    const colour = i % 2 ? "#ffe2f4" : "#ff9ad8";
    G.FX.push(room, new G.FX.Spark(x, enemy.y - enemy.r, vx, -1.2, colour, 22, 2.5, { drag: 0.95 }));
  }
}

export function setupEnemyStatus(): void {
  extend<Enemy, EnemyStatus>(G.Enemy.prototype, {
    applyShotMods(shot, room, game) {
      const { rng } = game;
      const { mods } = shot;
      const luck = 0.02 * shot.luck;
      // Scales the element's own chance, not luck or rank: fire at rank 5 with `pk` 0.5 and no
      // luck has 0.15 × 0.5 + 0.1 = 0.175.
      const pure = shot.pk ?? 1;
      const rank = shot.ts ?? 0;
      // Undefined at rank 0, so each `scale?.` below falls back to the plain value and onHit is
      // skipped.
      const scale = rank > 0 ? G.TypeScale : undefined;
      const ranked = scale?.add(shot.elem, rank) ?? 0;
      const added = ranked + luck;
      const proc = PROC[shot.elem];
      const burnSteps = G.ItemFX.burnFrames(shot, BURN.steps);
      // Must be taken before the first change, because the end of the method compares against it
      // to tell what this shot started or lengthened.
      const before = { burn: this.burnT, poison: this.poisonT, slow: this.slowT };

      if (mods.ember) {
        this.ember = true;
        // The ember mark stays even if the chance below fails. Its factor is relative to the plain
        // length: 180 steps give 1.5.
        this.emberK = burnSteps / BURN.steps;
        if (rng.chance(0.25 + luck)) this.burnT = Math.max(this.burnT, burnSteps);
      }
      if (mods.venom && rng.chance(0.33 + luck)) this.poisonT = Math.max(this.poisonT, POISON.steps);
      if (mods.freeze && !this.boss) {
        // An enemy already slow may freeze; if that draw fails, a second one may still renew its
        // slowness.
        if (this.slowT > 0 && rng.chance(0.25 + luck)) {
          this.stun = Math.max(this.stun, 110);
          this.frozenT = 110;
        } else if (rng.chance(0.3 + luck)) this.slowT = Math.max(this.slowT, SLOW.steps);
      }
      // A critical hit with critStun is sure to stun; the chance is drawn just for the flinch mod.
      const flinched = !this.boss && ((mods.flinch && rng.chance(0.1 + luck)) || (shot.crit && mods.critStun));
      if (flinched) this.stun = Math.max(this.stun, 45);

      // The item's mod burns without a draw. At rank 5, fire alone has 0.15 + 0.1 = 0.25, and 120
      // steps become 180.
      if (mods.burn || (proc === "burn" && rng.chance(BURN.chance * pure + added))) {
        this.burnT = Math.max(this.burnT, Math.round(burnSteps * (scale?.burnDur(rank) ?? 1)));
      }
      if (mods.poison || (proc === "poison" && rng.chance(POISON.chance * pure + added))) {
        this.poisonT = Math.max(this.poisonT, Math.round(POISON.steps * (scale?.poisonDur(rank) ?? 1)));
      }
      // Rank raises the chance of slowness, not its length.
      if (mods.slow || (proc === "slow" && rng.chance(SLOW.chance * pure + added))) {
        this.slowT = Math.max(this.slowT, SLOW.steps);
      }
      if (proc === "stun" && !this.boss && rng.chance(STUN.chance * pure + added)) {
        this.stun = Math.max(this.stun, STUN.steps);
      }
      if (proc === "charm" && rng.chance(CHARM.chance * pure + added)) {
        // Bosses are spared the stun but still slowed.
        if (!this.boss) this.stun = Math.max(this.stun, CHARM.stun);
        this.slowT = Math.max(this.slowT, CHARM.slow);
        charmSparks(this, room);
      }
      // With this flag on the owner there is no push, and rock and ground draw no chance for one.
      // A shot without an owner does push.
      if (!shot.ownerP?.flags.garfio) {
        // Luck is left out here. Rank 5 gives 0.5 + 0.25 = 0.75, and from rank 8 the chance stays
        // at 0.9.
        const knocked =
          mods.knock || proc === "knock" || (proc === "knock50" && rng.chance(Math.min(0.9, 0.5 + ranked)));
        const speed = Math.hypot(shot.vx, shot.vy);
        // A shot that stands still has no direction, and its zero speed would be a divisor below.
        if (knocked && !this.boss && speed > 0) {
          // Dividing by speed leaves the direction, so fast shots push no harder: 3 plain, 6 with
          // one knock mod, 4.5 for water at rank 5.
          const force = ((3 + 3 * (mods.knock || 0)) * (scale?.knockK(shot.elem, rank) ?? 1)) / speed;
          this.knockX = shot.vx * force;
          this.knockY = shot.vy * force;
        }
      }
      if (!shot.noChain && (mods.chain || (proc === "chain" && rng.chance(CHAIN.chance * pure + added)))) {
        // Rank helps just electric shots; a chain from an item on another element keeps the plain
        // count and share. Electric at rank 6 leaps to 1 + 2 enemies for 0.6 + 0.24 = 0.84 of the
        // damage.
        const own = proc === "chain" ? scale : undefined;
        const count = 1 + (mods.chain || 0) + (own?.chainN(rank) ?? 0);
        leapOn(this, shot, count, CHAIN.share + (own?.chainDmg(rank) ?? 0), room, game);
      }

      // A weaker shot lengthens a running burn; a stronger one replaces it.
      const burnK = scale?.burnK(rank) ?? BURN.k;
      // What counts is damage times share. Over a burn of 10 × 0.1 = 1, a shot of 3 × 0.1 adds
      // time but keeps the old strength. If the time did not grow, strength stays as it was.
      if (this.burnT > before.burn && (!before.burn || shot.dmg * burnK >= this.burnDmg * this.burnK)) {
        this.burnDmg = shot.dmg;
        this.burnK = burnK;
      }
      const poisonK = scale?.poisonK(rank) ?? POISON.k;
      if (this.poisonT > before.poison && (!before.poison || shot.dmg * poisonK >= this.poisonDmg * this.poisonK)) {
        this.poisonDmg = shot.dmg;
        this.poisonK = poisonK;
      }
      // Comes last, since the flags need the final timers. Ice relies on `slow` being false to
      // know that the slowness is older than this shot.
      scale?.onHit(shot, this, room, game, {
        burn: this.burnT > before.burn,
        poison: this.poisonT > before.poison,
        slow: this.slowT > before.slow,
      });
    },
  });
}
