/** What players do to a room's enemies by being there, and what their shots do between them. Once a step. */
import type { Enemy } from "../../../combat/enemy/enemy";
import type { Player } from "../../../combat/player/player";
import type { Game } from "../../../game/game";
import type { Room } from "../../../world/room/room";
import { stun } from "../../bodies";
import { anyHolds, canBeStruck, simulates } from "../../flags";
import { burst } from "../../looks";
import { vinePairs } from "../shots/vines";
import { fake, plainHit, strike } from "../strikes";
import { crosses, gapTo } from "../targets";
import { loseContact, restoreContact } from "./enemy-states";

/**
 * Applies what nearness, touch and vines do to a room's enemies, provided simulates() holds.
 * roomTick wears old gold off before players turn anyone new to gold, so fresh gold is not
 * shortened in the step that grants it. Charm and gold take an enemy's contact away, and the end
 * of gold gives it back. Trampling and vines strike on spaced frames rather than each step.
 */
const CHARM = { reach: 70, chance: 0.012, steps: 240 };
const GOLD = { reach: 4, steps: 180 };
const RUSH = { every: 8, reach: 8, damage: 0.8, least: 2 };
const VINE = { every: 4, damage: 0.15, radius: 4, share: 0.9 };

/** One of several enemies is worth more when it falls first. */
function chooseMarked(room: Room, game: Game): void {
  // _list stays set after the mark is settled, so no second one is chosen while it is there. With
  // fewer than two candidates it stays unset, and the next step tries again.
  if (room._list || !anyHolds(game, "lista")) return;
  const enemies = room.enemies.filter((enemy) => canBeStruck(enemy) && !enemy.boss);
  if (enemies.length < 2) return;
  const e = game.rng.pick(enemies);
  e.listMark = true;
  room._list = { e, open: true };
}

function wearGoldOff(enemy: Enemy): void {
  if (!enemy.goldT) return;
  enemy.goldT--;
  if (enemy.goldT) return;
  // Reached on the step from 1 to 0 alone, so contact comes back once for each spell of gold.
  restoreContact(enemy);
  enemy.stun = 0;
}

function charmAround(player: Player, room: Room): void {
  for (const enemy of room.enemies) {
    if (enemy.boss || (enemy.charmT ?? 0) > 0 || !canBeStruck(enemy)) continue;
    // The chance is per step: over 60 steps in reach it comes to about 52 in 100.
    if (gapTo(enemy, player.x, player.y) > CHARM.reach || Math.random() >= CHARM.chance) continue;
    enemy.charmT = CHARM.steps;
    loseContact(enemy);
    burst(room, enemy.x, enemy.y - enemy.r, 8, ["#ff5aa8", "#ffc8e0"]);
  }
}

function turnToGold(player: Player, room: Room): void {
  for (const enemy of room.enemies) {
    if (enemy.boss || enemy.goldT || !canBeStruck(enemy)) continue;
    if (gapTo(enemy, player.x, player.y) > player.r + GOLD.reach) continue;
    enemy.goldT = GOLD.steps;
    stun(enemy, GOLD.steps);
    loseContact(enemy);
    burst(room, enemy.x, enemy.y, 12, ["#ffd23c", "#fff6b0"]);
  }
}

function runOver(player: Player, room: Room, game: Game): void {
  // A player damage of 2 gives 1.6, raised to 2; 5 gives 4.
  const damage = Math.max(RUSH.least, RUSH.damage * player.dmg);
  for (const enemy of room.enemies) {
    if (!canBeStruck(enemy) || gapTo(enemy, player.x, player.y) >= player.r + RUSH.reach) continue;
    const dx = enemy.x - player.x;
    const dy = enemy.y - player.y;
    strike(enemy, damage, fake(player, player.x, player.y, dx, dy, damage, { wpn: "uni" }), room, game);
  }
}

function hurtBetweenShots(room: Room, game: Game): void {
  for (const [from, to, player] of vinePairs(room, game)) {
    // One hit per vine serves for whoever touches it. At one round in four steps, 60 steps bring
    // up to 15 strikes of 0.15 times the player's damage.
    const thorns = plainHit(player, from.x, from.y, to.x - from.x, to.y - from.y, VINE.damage * player.dmg);
    for (const enemy of room.enemies) {
      if (!canBeStruck(enemy) || !crosses(enemy, from.x, from.y, to.x, to.y, VINE.radius, VINE.share)) continue;
      strike(enemy, thorns.dmg, thorns, room, game, true);
    }
  }
}

export function roomTick(room: Room, game: Game): void {
  if (!simulates()) return;
  chooseMarked(room, game);
  for (const enemy of room.enemies) wearGoldOff(enemy);
  const living = game.players.filter((player) => !player.dead);
  for (const player of living) if (player.flags.venus) charmAround(player, room);
  for (const player of living) if (player.flags.midas) turnToGold(player, room);
  for (const player of living) {
    if (player.fx.uniT && game.frame % RUSH.every === 0) runOver(player, room, game);
    // The list is replaced, not edited, and just when someone in it is dead; code still holding
    // the old array will not see the change.
    if (player.familiars.some(({ dead }) => dead)) player.familiars = player.familiars.filter(({ dead }) => !dead);
  }
  if (game.frame % VINE.every === 0) hurtBetweenShots(room, game);
}
