/** What a player's shot leaves behind in an enemy: fire, poison, ice, sleep, a push, a spark that leaps on. */
import type { ElementKey } from "../../data/creature";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import type { Shot } from "../shot/shot";
import { CROWDED } from "./damage";
import type { Enemy } from "./enemy";

/**
 * Turns one hit into timers, a push and sparks on the enemy struck. The call runs items first,
 * then the element's own chances, then the push, then the leap to others, and at the end compares
 * the timers with those it saved at the start. That comparison decides whose damage a burn or
 * poison carries, so the saving must come first. The enemy's own step later counts the timers down
 * and deals the burn and poison damage.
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
const BURN = { steps: 120, chance: 0.15 };
const POISON = { steps: 150, chance: 0.2 };
const SLOW = { steps: 90, chance: 0.25 };
const STUN = { steps: 35, chance: 0.15 };
/**
 * The slow also runs down during the stun, so a charmed enemy that wakes after 50 steps is slow
 * for only about ten more.
 */
const CHARM = { stun: 50, slow: 60, chance: 0.18 };
const CHAIN = { reach: 180, chance: 0.12, share: 0.6 };

type Timer = "burnT" | "poisonT" | "slowT" | "stun" | "confT" | "fearT" | "charmT";

/** A state lasts at least so many steps from now on. */
export function prolong(enemy: Enemy, timer: Timer, steps: number): void {
  // Durations never add up: 120 steps asked with 40 left gives 120, with 150 left it stays 150. An
  // unset timer counts as 0.
  enemy[timer] = Math.max(enemy[timer] ?? 0, steps);
}

/** Whether the shot's element does by itself what it may do. */
function byElement({ elem, pk = 1, ts = 0, luck }: Shot, proc: Proc, chance: number, { rng }: Game): boolean {
  // Another element stops before the draw. The shot's factor scales only the base chance: 0.15 at
  // pk 0.5 with luck 3 gives 0.075 + 0.06, plus the rank's share.
  return PROC[elem] === proc && rng.chance(chance * pk + (G.TypeScale.add(elem, ts) + 0.02 * luck));
}

/** What only items can do. */
function applyItems(enemy: Enemy, { mods, crit, luck: given }: Shot, burnSteps: number, { rng }: Game): void {
  const luck = 0.02 * given;
  if (mods.ember) {
    enemy.ember = true;
    enemy.emberK = burnSteps / BURN.steps;
    if (rng.chance(0.25 + luck)) prolong(enemy, "burnT", burnSteps);
  }
  if (mods.venom && rng.chance(0.33 + luck)) prolong(enemy, "poisonT", POISON.steps);
  // Bosses can burn and be poisoned by items, but the freezing, slowing and stunning below pass
  // them by.
  if (enemy.boss) return;
  if (mods.freeze) {
    // Only an enemy already slowed can freeze. If that draw fails, the second one may still renew
    // the slow.
    if (enemy.slowT > 0 && rng.chance(0.25 + luck)) {
      prolong(enemy, "stun", 110);
      enemy.frozenT = 110;
    } else if (rng.chance(0.3 + luck)) prolong(enemy, "slowT", SLOW.steps);
  }
  if ((mods.flinch && rng.chance(0.1 + luck)) || (crit && mods.critStun)) prolong(enemy, "stun", 45);
}

/** What elements do by chance, and some items with every shot. */
function applyElement(enemy: Enemy, shot: Shot, burnSteps: number, room: Room, game: Game): void {
  const { mods, ts: rank = 0 } = shot;
  // An item's burn is certain and skips the draw; otherwise the element has to win its chance.
  if (mods.burn || byElement(shot, "burn", BURN.chance, game)) {
    prolong(enemy, "burnT", Math.round(burnSteps * G.TypeScale.burnDur(rank)));
  }
  if (mods.poison || byElement(shot, "poison", POISON.chance, game)) {
    prolong(enemy, "poisonT", Math.round(POISON.steps * G.TypeScale.poisonDur(rank)));
  }
  if (mods.slow || byElement(shot, "slow", SLOW.chance, game)) prolong(enemy, "slowT", SLOW.steps);
  if (!enemy.boss && byElement(shot, "stun", STUN.chance, game)) prolong(enemy, "stun", STUN.steps);
  if (byElement(shot, "charm", CHARM.chance, game)) {
    if (!enemy.boss) prolong(enemy, "stun", CHARM.stun);
    prolong(enemy, "slowT", CHARM.slow);
    charmSparks(enemy, room);
  }
}

function pushBack(enemy: Enemy, { vx, vy, elem, mods, ownerP, ts: rank = 0 }: Shot, { rng }: Game): void {
  if (ownerP?.flags.garfio) return;
  const proc = PROC[elem];
  const pushes =
    mods.knock ||
    proc === "knock" ||
    (proc === "knock50" && rng.chance(Math.min(0.9, 0.5 + G.TypeScale.add(elem, rank))));
  const speed = Math.hypot(vx, vy);
  if (!pushes || enemy.boss || !(speed > 0)) return;
  // Dividing by the speed leaves only the shot's direction. With no knock item and a factor of 1,
  // a shot of (6, 8) has speed 10, force 0.3 and a push of (1.8, 2.4), 3 pixels long.
  const force = ((3 + 3 * (mods.knock || 0)) * G.TypeScale.knockK(elem, rank)) / speed;
  enemy.knockX = vx * force;
  enemy.knockY = vy * force;
}

/** Lightning strikes the first few others near by, and leaps no further. */
function leapOn(from: Enemy, shot: Shot, room: Room, game: Game): void {
  const { mods, elem, ownerP, color, ts = 0 } = shot;
  if (shot.noChain || !(mods.chain || byElement(shot, "chain", CHAIN.chance, game))) return;
  // A spark owed to an item on a shot of another element gains nothing from that shot's rank.
  const rank = PROC[elem] === "chain" ? ts : 0;
  const count = 1 + (mods.chain || 0) + G.TypeScale.chainN(rank);
  const dmg = shot.dmg * (CHAIN.share + G.TypeScale.chainDmg(rank));
  // Those struck come in the room's order, not by nearness. The filter builds a new list, so
  // changes to the room's enemies cannot upset the loop.
  const near = room.enemies.filter(
    (other) =>
      other !== from && !other.dead && other.vulnerable && G.M.dist(from.x, from.y, other.x, other.y) < CHAIN.reach,
  );
  for (const other of near.slice(0, count)) {
    game.lightning(from.x, from.y, other.x, other.y);
    G.Audio.chain();
    if (ownerP) other.lastHit = ownerP;
    const options = { owner: "player", dmg, elem: "electric", color } as const;
    const spark = new G.Shot(from.x, from.y, other.x - from.x, other.y - from.y, options);
    // Without this mark the spark could pass the check above and leap again.
    spark.noChain = spark.fake = true;
    other.takeDamage(spark.dmg, spark, room, game, true);
  }
}

function charmSparks(enemy: Enemy, room: Room): void {
  // Purely for show, so it draws from Math.random and leaves the run's generator untouched.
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
      const { burnT, poisonT, slowT } = this;
      const burnSteps = G.ItemFX.burnFrames(shot, BURN.steps);
      applyItems(this, shot, burnSteps, game);
      applyElement(this, shot, burnSteps, room, game);
      pushBack(this, shot, game);
      leapOn(this, shot, room, game);

      // A weaker shot lengthens a running burn; a stronger one replaces it.
      const { dmg, ts: rank = 0 } = shot;
      // True only where this hit made the timer longer than it was before.
      const procs = { burn: this.burnT > burnT, poison: this.poisonT > poisonT, slow: this.slowT > slowT };
      const burnK = G.TypeScale.burnK(rank);
      // With no burn running, old values are stale and get replaced. Otherwise strengths are
      // compared: 6 × 0.25 = 1.5 does not displace 4 × 0.5 = 2, though the time gained stays.
      if (procs.burn && (!burnT || dmg * burnK >= this.burnDmg * this.burnK)) {
        this.burnDmg = dmg;
        this.burnK = burnK;
      }
      const poisonK = G.TypeScale.poisonK(rank);
      if (procs.poison && (!poisonT || dmg * poisonK >= this.poisonDmg * this.poisonK)) {
        this.poisonDmg = dmg;
        this.poisonK = poisonK;
      }
      G.TypeScale.onHit(shot, this, room, game, procs);
    },
  });
}
