/** What a hit that landed on a player sets off. */
import { type DamageSource, isEnemy } from "../../combat/damage-source";
import type { Player } from "../../combat/player/player";
import type { Vector } from "../../core/math";
import type { ItemFlag } from "../../data/item-names";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { burn, enemiesNear, jump, livingEnemies, push, stun } from "../bodies";
import { nameOfItemWith } from "../flags";
import { burst, ring } from "../looks";

/**
 * The source is null when nobody dealt the hit, so an answer has to check it before use.
 */
type Answer = (player: Player, source: DamageSource | null, room: Room, game: Game) => void;

const SAFE = { revived: 150, longest: 150 };
const RAGE = 300;
/**
 * At 0.3 damage for each, ten reach exactly the ceiling of 3 that the damage share for musgo has.
 */
const MOST_MOSS = 10;
/** How far most answers reach. */
const REACH = 120;

/** In this order. Some of it also helps the dead. */
const ANSWERS: [flag: ItemFlag, answer: Answer][] = [
  ["tuberculo", chargeUp],
  ["seguro_deb", rage],
  ["musgo", gatherMoss],
  ["enigma", healNowAndThen],
  ["cura_apuro", healInNeed],
  ["casco", spikes],
  ["hierba_mental", scatter],
  ["magma", eruption],
  ["tarjeta", throwBack],
  ["eject", fleeToSafety],
];

/** The first thing after a hit: whoever carries a life in reserve stands up again, and all that follows finds it alive. */
export function rescue(player: Player, room: Room, game: Game): void {
  // Comes before the way out, so a hit ends the calm of players without revivir too, and the speed
  // that grows with calmT starts again from 0.
  player.fx.calmT = 0;
  if (!player.flags.revivir || !player.dead || player.gone) return;
  player.dead = false;
  // Four at most, or full health for a player whose maxHp is lower.
  player.hp = Math.min(player.maxHp, 4);
  player.invuln = SAFE.revived;
  // The flag is spent, so the next death finds no reserve.
  player.flags.revivir = false;
  ring(room, player.x, player.y, 90, "#ffe9a0");
  burst(room, player.x, player.y - 6, 16, ["#ffe9a0", "#ffffff"]);
  game.notify(player, "¡Revivir te ha salvado!");
}

export function prolongSafety(player: Player): void {
  // An invuln of 60 becomes 96; one of 100 would become 160 and stops at 150. The 150 steps after
  // a revival already stand at this limit and stay as they are.
  if (player.flags.arcilla) player.invuln = Math.min(SAFE.longest, Math.round(1.6 * player.invuln));
}

export function retaliate(player: Player, source: DamageSource | null, room: Room, game: Game): void {
  // Whether the player lives is left to each answer: charging, healing and fleeing refuse the
  // dead, while spikes, scatter and eruption still strike. Fleeing is last, so the others start
  // from the place of the hit.
  for (const [flag, answer] of ANSWERS) if (player.flags[flag]) answer(player, source, room, game);
}

function chargeUp(player: Player, _source: DamageSource | null, room: Room): void {
  // A full charge gets no ring either.
  if (player.dead || !player.active || player.charge >= player.chargeCap()) return;
  player.charge++;
  ring(room, player.x, player.y, 34, "#9adf6a");
}

function rage({ fx }: Player): void {
  // Set, not added: another hit starts the 300 steps again. While they run, the damage share for
  // seguro_deb is 2.
  fx.rageT = RAGE;
}

function gatherMoss({ fx }: Player): void {
  fx.moss = Math.min(MOST_MOSS, (fx.moss ?? 0) + 1);
}

function healNowAndThen(player: Player): void {
  if (Math.random() < 0.2 && !player.dead) player.heal(1);
}

/** Once a floor. */
function healInNeed(player: Player, _source: DamageSource | null, room: Room, game: Game): void {
  if (player.dead || player.hp > 2 || player.fx.apuro) return;
  // Stays set until beginFloor clears it.
  player.fx.apuro = true;
  player.heal(2, true);
  burst(room, player.x, player.y - 6, 10, "#ff80a0");
  game.notify(player, `¡La ${nameOfItemWith("cura_apuro")} te cura!`);
}

function spikes(player: Player, _source: DamageSource | null, room: Room, game: Game): void {
  ring(room, player.x, player.y, REACH, "#d8d0c0");
  // Weak players still deal 3: with dmg 1 the double would be 2, with dmg 4 it is 8.
  const damage = Math.max(3, 2 * player.dmg);
  for (const enemy of enemiesNear(room, player, REACH)) enemy.takeDamage(damage, null, room, game, true);
}

function scatter(player: Player, _source: DamageSource | null, room: Room): void {
  ring(room, player.x, player.y, 140, "#b8f0a0");
  // Reaches farther than the other rings, and the push leaves bosses where they are.
  for (const enemy of enemiesNear(room, player, 140)) if (!enemy.boss) push(enemy, player, 14, true);
}

/** Creatures of fire burn those around them; others only hurt them. */
function eruption(player: Player, _source: DamageSource | null, room: Room, game: Game): void {
  ring(room, player.x, player.y, REACH, "#ff7a33");
  burst(room, player.x, player.y, 14, ["#ff7a33", "#ffd060"]);
  // Either of the two elements is enough.
  const fiery = player.elem === "fire" || player.elem2 === "fire";
  const damage = Math.max(2, 1.5 * player.dmg);
  for (const enemy of enemiesNear(room, player, REACH)) {
    if (fiery) burn(enemy, 180);
    else enemy.takeDamage(damage, null, room, game, true);
  }
}

function throwBack(player: Player, source: DamageSource | null): void {
  // Only the body of an enemy is thrown back. A hit by a shot or by nobody ends here, and so does
  // one by a boss.
  if (!isEnemy(source) || source.boss) return;
  push(source, player, 16);
  stun(source, 30);
}

/** To the free tile from which the nearest enemy is farthest. */
function fleeToSafety(player: Player, _source: DamageSource | null, room: Room): void {
  const enemies = livingEnemies(room);
  // Without living enemies there is nothing to flee from, and Math.min over an empty list would
  // give Infinity for every tile.
  if (player.dead || !enemies.length) return;
  const hazards = room.hazards.filter((hazard) => !hazard.dead);
  const { OX, OY, TILE } = G.C;
  let best: Vector | null = null;
  // Below any real distance, so the first tile that qualifies is taken even if an enemy stands
  // right on it.
  let most = -1;
  room.tiles.forEach((tiles, row) => {
    tiles.forEach((tile, column) => {
      if (tile !== 0) return;
      // The half tile leads to the middle: column 3 lies at OX + 3.5 * TILE.
      const x = OX + (column + 0.5) * TILE;
      const y = OY + (row + 0.5) * TILE;
      // Keeps 20 away from the edge of a hazard, so one with r 30 rules out tiles up to 50 from
      // its middle. A missing or zero r counts as 20.
      if (hazards.some((hazard) => G.M.dist(x, y, hazard.x, hazard.y) <= (hazard.r || 20) + 20)) return;
      // A tile is worth its distance to the closest enemy. One with enemies at 80 and 200 counts
      // 80 and loses to one with 120 and 130.
      const distance = Math.min(...enemies.map((enemy) => G.M.dist(x, y, enemy.x, enemy.y)));
      // Among equals the first tile stays, by row and then by column.
      if (distance <= most) return;
      most = distance;
      best = { x, y };
    });
  });
  // When hazards or walls leave no tile, the player stays where it is.
  if (best) jump(player, best, room);
}
