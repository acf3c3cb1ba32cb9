/** An enemy's end: who gets the credit, what it leaves, and what it takes with it. */
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import type { Player } from "../player/player";
import type { Enemy } from "./enemy";

export interface EnemyDeath {
  /** The normal death, also of creatures that nobody struck. */
  die(room: Room, game: Game): void;
}

declare module "./enemy" {
  interface Enemy extends EnemyDeath {}
}

/**
 * The radii here and the reach of EMBER are compared with x and y distances in the room; steps are
 * the unit of burnT.
 */
const BLAST = { radius: 70, damage: 8 };
const GAS = { radius: 55, steps: 90 };
const EMBER = { reach: 120, steps: 120 };

/**
 * The dead and the fully healed are turned away before the draw. Luck adds a point to the 12
 * percent: luck 5 gives 0.17. It draws from Math.random, so the run's own generator does not move.
 */
function suckBlood(killer: Player, room: Room): void {
  if (!killer.flags.vampiro || killer.dead || killer.hp >= killer.maxHp) return;
  if (Math.random() >= 0.12 + 0.01 * killer.luck) return;
  killer.heal(1);
  G.FX.burst(room, killer.x, killer.y - 6, 6, ["#ff4d6d", "#ffb0b0"], { speed: 2.5, size: 2.4, life: 20 });
}

/** Thrown the way of the last hit, else away from the killer. */
function showDeath(enemy: Enemy, killer: Player | null, room: Room): void {
  const { x, y, z, r, dir, scale, shotColor, lastHitV } = enemy;
  // A shot without a usable speed leaves lastHitV at 0, 0, and a missing killer makes the
  // difference 0 as well.
  const awayX = lastHitV ? lastHitV.x : x - (killer?.x ?? x);
  const awayY = lastHitV ? lastHitV.y : y - (killer?.y ?? y);
  // The 1 keeps a zero direction from becoming 0 / 0, which would hand NaN to the effect.
  const length = Math.hypot(awayX, awayY) || 1;
  // A copy wears the dex that its mind took from the player, so none is passed on for it.
  const form = enemy.ai === "copy" ? null : enemy.dex;
  const way = enemy.ai === "ghost" ? "ghost" : enemy.flying ? "flyer" : "";
  G.FX.death(room, x, y - z, shotColor, r, form, dir, awayX / length, awayY / length, scale, way);
}

function drop(enemy: Enemy, killer: Player | null, room: Room, game: Game): void {
  const { rng } = game;
  // While the room has such foes to count off, a death uses one up and leaves nothing, souls
  // included. No number is drawn from the run's generator either.
  if (room.paidFoes > 0) {
    room.paidFoes--;
    return;
  }
  const { x, y } = G.Liga.lootSpot(game, room) ?? enemy;
  const luck = killer?.luck ?? 0;
  const more = killer?.flags.huevo ? 2 : 1;
  // The key is only rolled for when the first roll fails, so one death never gives both. With luck
  // 5 its chance is 0.03, or 0.06 with huevo. The soul below has its own roll and can come on top.
  if (rng.chance(G.ECON.killP(luck) * more)) room.spawnPickup(rng.chance(0.75) ? "coin" : "halfheart", x, y);
  else if (rng.chance((0.015 + 0.003 * luck) * more)) room.spawnPickup("key", x, y);
  if (killer?.flags.hechizo && rng.chance(0.05 + 0.005 * luck)) room.spawnPickup("soul", x, y);
}

function spreadEmbers(enemy: Enemy, room: Room): void {
  if (!enemy.ember || enemy.burnT <= 0) return;
  // A missing or zero emberK counts as 1; 1.5 makes 180 steps.
  const steps = Math.round(EMBER.steps * (enemy.emberK || 1));
  for (const other of room.enemies) {
    if (other === enemy || other.dead || G.M.dist(enemy.x, enemy.y, other.x, other.y) >= EMBER.reach) continue;
    // Whoever burns already keeps the strength of that fire. Only its time may grow, and the
    // maximum below never shortens it.
    if (other.burnT <= 0) {
      other.burnDmg = enemy.burnDmg;
      other.burnK = enemy.burnK;
    }
    other.burnT = Math.max(other.burnT, steps);
  }
  G.FX.burst(room, enemy.x, enemy.y, 14, ["#ff5a1a", "#ffb040", "#fff4c0"], { speed: 4, size: 3, life: 26 });
}

/** Who falls together with a boss does so quietly. */
function lastWord(enemy: Enemy, room: Room, game: Game): void {
  // The boss is dead but the room is not yet cleared: no blast, gas or puddle then.
  if (room.boss?.dead && !room.cleared) return;
  const { x, y } = enemy;
  switch (enemy.def.onDeath) {
    case "explode":
      G.FX.explosion(room, x, y, BLAST.radius);
      room.explode(x, y, BLAST.radius, BLAST.damage, game, enemy);
      break;
    case "gas":
      G.FX.poof(room, x, y, "#b45cf0", 8);
      room.hazards.push(new G.Hazard(x, y, "gas", GAS.radius, GAS.steps));
      break;
    case "puddle":
      G.FX.burst(room, x, y, 10, ["#b45cf0", "#d8a8ff"], { speed: 3, size: 3, life: 24, grav: 0.2, floor: y + 10 });
      G.FX.ground(room, enemy.elem || "poison", x, y, { size: 1.6 });
  }
}

/**
 * Reads G.Enemy at once, so setupEnemy has to run first.
 */
export function setupEnemyDeath(): void {
  extend<Enemy, EnemyDeath>(G.Enemy.prototype, {
    die(room, game) {
      if (this.dead) return;
      // Set before all else, because the steps below may hurt others and lead back here. Both this
      // method and takeDamage turn away the dead, so a kill is counted and paid once.
      this.dead = true;
      // lastHit is set only by shots with an ownerP. Deaths without one go to the game's player,
      // who may be missing.
      const killer = this.lastHit ?? game.player;
      if (killer) killer.stats.kills++;
      G.Level.onKill(game, this, killer);
      if (killer?.kind === "player") {
        G.ItemFX.onKill(killer, this, room, game);
        suckBlood(killer, room);
      }
      G.Audio.die();
      // This enemy is already marked dead, so the pause and the shake come with the last one
      // standing.
      if (!room.enemies.some((other) => !other.dead)) {
        game.freeze(4);
        game.shake = Math.max(game.shake, 4);
      }
      showDeath(this, killer, room);
      drop(this, killer, room, game);
      G.TypeScale.onDie(this, room);
      spreadEmbers(this, room);
      // Comes last, so that credit and loot are settled before a blast can reach anyone else.
      lastWord(this, room, game);
    },
  });
}
