/** What weapons and their items do for a player in every step: shields come and go, wounds close, dashes carry on. */
import type { Player } from "../../../combat/player/player";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import { canBeStruck, simulates } from "../../flags";
import { burst } from "../../looks";
import { spill } from "../effects/ground";
import { endState, weaponOf } from "../kinds";
import { fake, strike } from "../strikes";
import { gapTo } from "../targets";

/**
 * Moves a player's timed effects on by one step. Timers live in player.fx, while the flags ending
 * in _on show which protection holds at the moment; endState takes such a flag away. tick runs the
 * parts in a fixed order, with the dash after the shields. Gas and dash damage need simulates(),
 * but timers, flags and the dash's movement go on without it.
 */
const GAS = { every: 30, life: 150, r: 30 };
const HEAL_EVERY = 1500;
/** The shell closes for the last part of each round. */
const SHELL = { round: 480, from: 420 };
const STONE = { still: 60 };
const DASH = { moves: 3, pixels: 3.2, reach: 6, damage: 2.5, knock: 8 };
const RAINBOW = ["#ff5a5a", "#ffd23c", "#7ad25a", "#5ab4ff", "#c88aff"];

function dropSpentActive(player: Player): void {
  if (!player.fx.consume) return;
  player.fx.consume = false;
  player.active = null;
  player.charge = 0;
}

function keepShield(player: Player): void {
  const { fx, flags } = player;
  // A timer already at zero leaves here, so endState runs once, on the step from 1 to 0.
  if (!fx.shieldT) return;
  fx.shieldT--;
  if (fx.shieldT > 0) flags.escudo_on = true;
  else endState(player, "escudo_on");
}

function leaveGas(player: Player, room: Room, game: Game): void {
  if (player.moving || !room.hasEnemies || !simulates() || game.frame % GAS.every !== 0) return;
  spill(room, "gas", player.x, player.y + 6, GAS.life, GAS.r, player);
}

function regenerate(player: Player, room: Room): void {
  const { fx } = player;
  if (!room.hasEnemies) return;
  fx.reg = (fx.reg ?? 0) + 1;
  if (fx.reg < HEAL_EVERY) return;
  // Full health also costs the round: the count starts again and no heal is saved up.
  fx.reg = 0;
  if (player.hp >= player.maxHp && !player.flags.exceso_alma) return;
  player.heal(1, true);
  burst(room, player.x, player.y - 10, 6, ["#ff9ac0", "#ffe2f0"]);
}

/** Turns to stone after a moment of rest. */
function rest(player: Player, room: Room): void {
  const { fx, flags } = player;
  // Runs down while the player moves, too. Sixty steps of rest are not enough as long as it is
  // above zero.
  if (fx.stoneCd) fx.stoneCd--;
  if (player.moving || player._shooting) {
    fx.still = 0;
    endState(player, "fosil_on");
    return;
  }
  fx.still = (fx.still ?? 0) + 1;
  if (fx.still < STONE.still || flags.fosil_on || fx.stoneCd) return;
  flags.fosil_on = true;
  G.FX.dust(room, player.x, player.y + 8);
  G.Audio.rock();
}

function rush(player: Player, left: number, room: Room): void {
  if (left % 3 !== 0) return;
  // With 27 steps left, 27 / 3 = 9 and 9 % 5 = 4 picks the last colour; the test above keeps the
  // index whole.
  const colour = RAINBOW[(left / 3) % RAINBOW.length];
  G.FX.burst(room, player.x, player.y - 6, 1, colour, { speed: 1.5, size: 3.5, life: 20, force: true });
}

/** Through everybody in the way, once each. */
function dash(player: Player, left: number, room: Room, game: Game): void {
  const { x: dx, y: dy } = player.fx.dashV ?? { x: 0, y: 1 };
  // The 9.6 pixels of a step are split in three, so walls are checked after each 3.2 pixels
  // instead of once at the end.
  for (let i = 0; i < DASH.moves; i++) {
    player.x += dx * DASH.pixels;
    player.y += dy * DASH.pixels;
    room.collide(player);
  }
  player.tp++;
  if (left % 2 === 0) G.FX.dust(room, player.x, player.y + 8);
  if (!simulates()) return;
  // Kept on the weapon from step to step, as a dash can overlap the same enemy in several of them.
  const struck = (weaponOf(player).dashHit ??= new Set());
  for (const enemy of room.enemies) {
    if (!canBeStruck(enemy) || struck.has(enemy) || gapTo(enemy, player.x, player.y) >= player.r + DASH.reach) continue;
    struck.add(enemy);
    const shot = fake(player, player.x, player.y, dx, dy, DASH.damage * player.dmg, { wpn: "dash" });
    strike(enemy, shot.dmg, shot, room, game);
    if (enemy.boss) continue;
    enemy.knockX = dx * DASH.knock;
    enemy.knockY = dy * DASH.knock;
  }
}

export function tick(player: Player, room: Room, game: Game): void {
  const { flags, fx } = player;
  dropSpentActive(player);
  if (fx.auraT) fx.auraT--;
  keepShield(player);
  if (flags.jupiter) leaveGas(player, room, game);
  if (flags.placenta) regenerate(player, room);
  if (flags.coraza && game.frame % SHELL.round >= SHELL.from) flags.coraza_on = true;
  else endState(player, "coraza_on");
  if (flags.fosil) rest(player, room);
  else endState(player, "fosil_on");
  if (fx.uniT) rush(player, --fx.uniT, room);
  // The step is taken off first, so the last call gets 0 and beforeHurt no longer sees a dash
  // afterwards.
  if (fx.dashT) dash(player, --fx.dashT, room, game);
}
