/** Who waits in a room: the pack of an ordinary one, the boss of the last, and how strong they are there. */
import type { Boss } from "../../combat/boss/boss";
import type { Enemy } from "../../combat/enemy/enemy";
import type { Vector } from "../../core/math";
import { stream } from "../../core/random";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { FloorDef } from "../floors/floor";
import type { Room } from "./room";

/**
 * Lowest scaled floor on which placePack may mark a classic room for an ambush.
 */
const AMBUSH_FROM = 15;
const AMBUSH_P = 0.2;
const BLOOD_MACHINE_P = 0.025;
/** Two bosses share the room with less health each. */
const PAIR_K = 0.62;
/**
 * Cap on a hit's whole addition, the floor's own base included, not just on the endless part.
 */
const MOST_ADDED = 4;
const MOST_BOSS_HASTE = 1.25;

/** A floor's own definition; rooms in play always have one. */
export const floorOf = (game: Game): FloorDef => game.floorDef!;

/**
 * Takes its draw from the game's shared rng, so an extra or missing call shifts everything drawn
 * after it.
 */
export function drawEnemyKey(game: Game): string {
  const { enemies } = floorOf(game);
  return game.rng.weighted(Object.keys(enemies), (key) => enemies[key]);
}

/** Half hearts that the endless road adds to every hit. */
function addedDamage(game: Game, base: number): number {
  // Every two tiers add one, up to two: base 1 at tier 3 gives 1 + 1 = 2, while base 3 at tier 6
  // would give 5 and is held at 4.
  return Math.min(MOST_ADDED, base + Math.min(2, Math.floor(game.infTier(game.scaleFloor()) / 2)));
}

/**
 * infDmg keeps the added share apart from dmg, which already contains it. With nothing to add,
 * neither field is touched.
 */
function strengthen(enemy: Enemy, added: number): void {
  if (added <= 0) return;
  enemy.infDmg = added;
  enemy.dmg += added;
}

/**
 * Health is scaled through the constructor, speed and damage afterwards on the finished enemy. The
 * enemy is in room.enemies by the time it is returned, so callers must not push it again.
 */
export function addEnemy(room: Room, key: string, { x, y }: Vector, hpMul: number, added: number): Enemy {
  const { game } = room;
  const enemy = new G.Enemy(key, x, y, game, hpMul);
  enemy.speed *= floorOf(game).speedMult ?? 1;
  strengthen(enemy, added);
  room.enemies.push(enemy);
  return enemy;
}

function healthFactor(game: Game, isBoss: boolean): number {
  const f = game.scaleFloor();
  // Classic has its own curve and leaves out infMult; the other modes multiply the floor's factor
  // by it. The co-op factor goes on top of both.
  const grown = game.runMode === "classic" ? G.classicHp(f, isBoss) : G.floorHpMult(f, isBoss) * game.infMult(f);
  return grown * game.coopHp(isBoss);
}

export function placePack(room: Room): void {
  const { game } = room;
  const { rng } = game;
  const def = floorOf(game);
  const f = game.scaleFloor();
  const classic = game.runMode === "classic";
  // The size is drawn before the loop, then a key and a spot for each enemy. These share one rng,
  // so changing the order changes the rooms a seed gives.
  const size = rng.int(def.packMin, def.packMax);
  const adapted = classic ? G.RunEval.enemyK(game, f) : 1;
  const hpMul = healthFactor(game, false) * adapted * (def.hpK ?? 1);
  const added = addedDamage(game, G.floorDmgAdd(f));
  for (let i = 0; i < size; i++) {
    const key = drawEnemyKey(game);
    addEnemy(room, key, room.spawnSpot(rng, { minDist: 170 }), hpMul, added);
  }

  // A separate stream, keyed by floor and room, gives the same room the same roll and takes no
  // draw from the game's rng.
  const roll = stream("emboscada", game.floorSeed, game.floorIndex, room.node.key);
  if (classic && f >= AMBUSH_FROM && room.node.key !== game.floor?.start && roll.chance(AMBUSH_P)) {
    room.ambush = 1;
    // Six tenths of the pack, rounded up and at least two: a pack of 4 gives ceil(2.4) = 3, a pack
    // of 1 still gives 2.
    room.ambushN = Math.max(2, Math.ceil(0.6 * size));
    room.ambushHp = hpMul;
    room.ambushUp = added;
  }
  // The chance is drawn before the other tests, so the rng moves on by the same amount on every
  // floor. bloodFloor holds the index of the last floor that got a machine, which limits it to one
  // per floor.
  if (rng.chance(BLOOD_MACHINE_P) && game.floorIndex > 0 && game.bloodFloor !== game.floorIndex) {
    game.bloodFloor = game.floorIndex;
    const { x, y } = room.freeSpot(rng, { near: game.player, minDist: 140, maxDist: 900 });
    room.others.push(new G.BloodMachine(x, y, rng));
  }
}

export function placeBoss(room: Room): void {
  const { game } = room;
  if (room.summit) {
    G.Plateado.populateSummit(room, game);
    return;
  }
  const { rng, floorIndex } = game;
  const { CX, OY } = G.C;
  const def = floorOf(game);
  const f = game.scaleFloor();
  // A choice already on the room is kept and then costs no draw. Two bosses are written as one
  // string with "+" between their keys.
  room.bossKeys ??= G.BossKit.pickBoss(game, def, floorIndex, rng);
  const keys = room.bossKeys.split("+");
  const hpMul = healthFactor(game, true) * (keys.length > 1 ? PAIR_K : 1) * (def.bossHpK ?? 1);
  const bosses = keys.map((key, i): Boss => {
    const x = keys.length > 1 ? CX + (i ? 170 : -170) : CX;
    const boss = new G.Boss(key, x, OY + 120, game, hpMul);
    // Only haste is capped: a floor multiplier of 1.4 becomes 1.25, while 0.9 passes unchanged.
    boss.speed *= Math.min(MOST_BOSS_HASTE, def.speedMult ?? 1);
    strengthen(boss, addedDamage(game, G.bossDmgAdd(f, Boolean(boss.def.mega))));
    G.BossKit.onSpawn(boss, game, f, rng);
    room.enemies.push(boss);
    return boss;
  });
  const [first, second = null] = bosses;
  room.boss = first;
  room.boss2 = second;
  if (!second) return;
  // The partners can be linked only now, when both bosses exist.
  first.partner = second;
  second.partner = first;
}
