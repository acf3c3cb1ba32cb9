/** Companions that go for enemies themselves: they ram, bite, suck, or blow up. */
import type { Enemy } from "../../combat/enemy/enemy";
import type { Familiar } from "../../combat/player/familiar";
import type { Player } from "../../combat/player/player";
import type { Vector } from "../../core/math";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { simulates } from "../flags";
import { burst } from "../looks";
import { blast } from "../weapons/attacks/blasts";
import { gapTo, nearestTarget } from "../weapons/targets";
import { type Behaviour, follow, hitBy, pose, touched, walkTo } from "./basics";

/**
 * Every field is optional: it stays unset until the behaviour that needs it writes it, so whoever
 * reads one must cope with undefined.
 */
declare module "../../combat/player/familiar" {
  interface Familiar {
    /** A ram's roll: steps left, its way, and whom it has hit. */
    roll?: number;
    rv?: Vector;
    rHit?: Set<Enemy>;
    /** The room in which a bomb went off, and how long it has had somebody in sight. */
    used?: Room | null;
    armT?: number;
    kills?: number;
    /** Steps left, and bites so far. */
    life?: number;
    hits?: number;
  }
}

/**
 * `damage` multiplies the player's own and `least` is the floor beneath it: with 2 a ram deals 5,
 * with 1 it deals 3 instead of 2.5.
 */
const RAM = { steps: 34, rest: 150, pace: 7, margin: 10, reach: 12, damage: 2.5, least: 3, knock: 6 };
const BOMB = { sees: 700, waits: 50, pace: 4.2, reach: 10, radius: 70, damage: 4, least: 10, shake: 8 };
const AWAY = -999;
const LEECH = { sees: 700, pace: 3, stop: 6, every: 20, reach: 10, damage: 0.45, least: 1.2, meal: 8 };
const SPIDER = { life: 600, sees: 600, pace: 3.4, idle: 2, stop: 4, reach: 8, damage: 2, least: 2, bites: 2, hop: 18 };

/**
 * One step of the roll, with `left` steps to come after it. At 0 `charger` finds nothing to roll
 * and follows again.
 */
function rollOn(familiar: Familiar, left: number, owner: Player, room: Room, game: Game): void {
  const way = familiar.rv ?? { x: 0, y: 1 };
  const x = familiar.x + way.x * RAM.pace;
  const y = familiar.y + way.y * RAM.pace;
  familiar.roll = left;
  // The next place is tested before it is taken, so the ram ends its roll in front of a wall and
  // never stands inside it.
  if (!room.inside(x, y, RAM.margin) || room.solidAt(x, y)) {
    familiar.roll = 0;
    return;
  }
  familiar.x = x;
  familiar.y = y;
  familiar.setAnim("Walk");
  if (left % 4 === 0) G.FX.dust(room, x, y + 6);
  // Guests see the movement and the dust, but only the simulating page deals damage.
  if (!simulates()) return;
  // One roll hits an enemy once, though both may touch for many steps.
  const hit = (familiar.rHit ??= new Set());
  for (const enemy of touched(familiar, room, RAM.reach)) {
    if (hit.has(enemy)) continue;
    hit.add(enemy);
    hitBy(familiar, owner, enemy, Math.max(RAM.least, RAM.damage * owner.dmg), "ground", room, game, { way });
    // Bosses take the damage but are not pushed.
    if (enemy.boss) continue;
    enemy.knockX = way.x * RAM.knock;
    enemy.knockY = way.y * RAM.knock;
  }
}

/** Rolls the way its player shoots, and trots back. */
export const charger: Behaviour = (familiar, owner, room, game, index) => {
  // A roll takes the whole step: there is no following, and `cd` is not lowered here until it has
  // ended.
  if (familiar.roll) {
    rollOn(familiar, familiar.roll - 1, owner, room, game);
    return;
  }
  follow(familiar, owner, index);
  if (familiar.cd > 0) familiar.cd--;
  const { x, y } = owner.lastShotDir;
  familiar.face(x, y);
  if (!owner._shooting || familiar.cd > 0 || !room.hasEnemies) return;
  // The direction is copied, so turning the aim later doesn't bend the roll. A zero direction
  // would leave the ram rolling on the spot, so it takes a fixed one.
  familiar.rv = x || y ? { x, y } : { x: 0, y: 1 };
  familiar.roll = RAM.steps;
  familiar.rHit = new Set();
  familiar.cd = RAM.rest;
};

/** Once a room. Until the next one it is gone. */
export const kami: Behaviour = (familiar, owner, room, game, index) => {
  if (familiar.used) {
    // Only the last room of use is remembered. Any other room clears it and brings the companion
    // back beside its player, so an earlier room can see it go off again.
    if (familiar.used === room) {
      familiar.x = familiar.y = AWAY;
      return;
    }
    familiar.used = null;
    familiar.armT = 0;
    familiar.x = owner.x;
    familiar.y = owner.y;
  }
  const target = room.cleared ? null : nearestTarget(room, familiar.x, familiar.y, BOMB.sees);
  // Steps without a target don't reset the count. For 49 steps with one in sight it still follows,
  // and on the 50th it sets out.
  const armed = (familiar.armT ?? 0) + (target ? 1 : 0);
  familiar.armT = armed;
  if (!target || armed < BOMB.waits) {
    follow(familiar, owner, index);
    return;
  }
  walkTo(familiar, target, BOMB.pace);
  familiar.setAnim("Walk");
  // Copied before the companion is sent away, so the blast stays where it stood.
  const { x, y } = familiar;
  if (!simulates() || gapTo(target, x, y) >= BOMB.reach) return;
  const damage = Math.max(BOMB.least, BOMB.damage * owner.dmg);
  blast(room, game, x, y, BOMB.radius, damage, owner, { shake: BOMB.shake });
  familiar.used = room;
  familiar.x = familiar.y = AWAY;
};

function suck(familiar: Familiar, owner: Player, enemy: Enemy, room: Room, game: Game): void {
  hitBy(familiar, owner, enemy, Math.max(LEECH.least, LEECH.damage * owner.dmg), "poison", room, game);
  // Only a victim whose hp is gone right after this bite counts towards the meal.
  if (enemy.hp > 0) return;
  familiar.kills = (familiar.kills ?? 0) + 1;
  // The count is never reset, so the 8th, 16th and 24th kill each heal 1.
  if (familiar.kills % LEECH.meal !== 0) return;
  owner.heal(1);
  burst(room, owner.x, owner.y - 8, 6, ["#ff4d6d", "#ffb0c0"]);
}

/** Every few victims feed its player. */
export const leech: Behaviour = (familiar, owner, room, game, index) => {
  const target = nearestTarget(room, familiar.x, familiar.y, LEECH.sees);
  if (!target) {
    follow(familiar, owner, index);
    return;
  }
  walkTo(familiar, target, LEECH.pace, LEECH.stop);
  familiar.setAnim("Walk");
  // Bites fall on frames divisible by 20, not 20 steps after contact, so a leech that has just
  // arrived may wait up to 19 frames.
  if (!simulates() || game.frame % LEECH.every !== 0) return;
  if (gapTo(target, familiar.x, familiar.y) < LEECH.reach) suck(familiar, owner, target, room, game);
};

function bite(familiar: Familiar, owner: Player, enemy: Enemy, room: Room, game: Game): void {
  const { x, y } = familiar;
  // A player's damage of 0 is taken as 3 and gives 6; one of 0.8 would give 1.6 and is raised to
  // 2.
  hitBy(familiar, owner, enemy, Math.max(SPIDER.least, SPIDER.damage * (owner.dmg || 3)), "bug", room, game);
  familiar.hits = (familiar.hits ?? 0) + 1;
  if (familiar.hits >= SPIDER.bites) {
    familiar.dead = true;
    G.FX.poof(room, x, y, (G.ELEM[familiar.elem] ?? G.ELEM.normal).color, 5);
    return;
  }
  // The 1 avoids a division by zero when both stand on the same spot; the hop is then 0.
  const distance = Math.hypot(x - enemy.x, y - enemy.y) || 1;
  // The first bite throws it 18 away from the enemy. From an offset of 3 and 4, distance 5, it
  // moves 10.8 and 14.4.
  familiar.x += ((x - enemy.x) / distance) * SPIDER.hop;
  familiar.y += ((y - enemy.y) / distance) * SPIDER.hop;
}

/** Small, quick and soon gone: two bites are all it has. */
export const spider: Behaviour = (familiar, owner, room, game, index) => {
  // Counted down on every page, target or not: 599 after the first step, dead on the 600th.
  familiar.life = (familiar.life ?? SPIDER.life) - 1;
  if (familiar.life <= 0) {
    familiar.dead = true;
    return;
  }
  const target = nearestTarget(room, familiar.x, familiar.y, SPIDER.sees);
  // Without a target it circles its player on an ellipse, once in about 126 frames. The 1.7
  // radians per index keep several of them apart.
  const angle = 1.7 * index + game.frame / 20;
  const goal = target ?? { x: owner.x + 40 * Math.cos(angle), y: owner.y + 30 * Math.sin(angle) };
  const distance = walkTo(familiar, goal, target ? SPIDER.pace : SPIDER.idle, SPIDER.stop);
  pose(familiar, distance > SPIDER.stop);
  if (target && simulates() && gapTo(target, familiar.x, familiar.y) < SPIDER.reach) {
    bite(familiar, owner, target, room, game);
  }
};
