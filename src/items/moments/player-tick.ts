/** What items do for a player in every step, before it moves and shoots. */
import type { Player } from "../../combat/player/player";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { push, stun } from "../bodies";
import { canBeStruck } from "../flags";
import { ring } from "../looks";
import { releaseEchoes } from "./shots";

/**
 * Counters in `fx` that go down by one each step. One that is zero or unset is skipped, so none
 * falls below zero.
 */
const TIMERS = ["rageT", "spdT", "rateT", "furyT", "dmaxT", "bikeT", "sprayT", "mirrorT", "bellT"] as const;

const WARD = 900;
const WAVE = { every: 600, reach: 220, push: 14, stun: 30 };
const LIGHTNING = 300;
const SIZE = { seta_grande: 1.2, mini_seta: 0.8, dmax: 1.5 };

export function tickPlayer(player: Player, room: Room, game: Game): void {
  const { flags, fx } = player;
  for (const timer of TIMERS) if (fx[timer]) fx[timer]--;
  // This comes after the countdown, so the flag goes in the same step in which `mirrorT` runs out.
  // A flag set without that timer would be gone at the next step.
  if (flags.espejo && !fx.mirrorT) delete flags.espejo;
  releaseEchoes(player, room, game);
  // Steps spent standing still in a row; a single step of moving starts it over.
  fx.stillT = player.moving ? 0 : (fx.stillT ?? 0) + 1;
  fx.calmT = (fx.calmT ?? 0) + 1;
  if (flags.pluma_plata && !fx.wing) growWard(player, room);
  if (flags.marea && !room.cleared) gatherWave(player, room);
  resize(player);
}

function growWard(player: Player, room: Room): void {
  const { fx } = player;
  fx.wingT = (fx.wingT ?? 0) + 1;
  // After 900 steps the ward is there. `tickPlayer` stops calling once `wing` is set, so the ring
  // shows once.
  if (fx.wingT < WARD) return;
  fx.wing = true;
  ring(room, player.x, player.y, 34, "#e8f0ff");
}

/** It waits until somebody is near enough to be washed away. */
function gatherWave(player: Player, room: Room): void {
  const { fx } = player;
  // The count goes on past 600 while nobody is near, so the wave leaves in the first step in which
  // an enemy other than a boss is within 220. Only then does it start over. In a cleared room it
  // stands still.
  fx.waveT = (fx.waveT ?? 0) + 1;
  if (fx.waveT < WAVE.every) return;
  const { x, y } = player;
  const near = room.enemies.filter(
    (enemy) => !enemy.dead && !enemy.boss && G.M.dist(x, y, enemy.x, enemy.y) < WAVE.reach,
  );
  if (!near.length) return;
  fx.waveT = 0;
  ring(room, x, y, WAVE.reach, "#5ab0ff");
  for (const enemy of near) {
    push(enemy, player, WAVE.push);
    stun(enemy, WAVE.stun);
  }
}

/** Whatever else changes the body's scale, an evolution say, is what items then start from. */
function resize(player: Player): void {
  const { flags, fx } = player;
  const factor =
    (flags.seta_grande ? SIZE.seta_grande : 1) * (flags.mini_seta ? SIZE.mini_seta : 1) * (fx.dmaxT ? SIZE.dmax : 1);
  // A scale that differs from the one left here was set elsewhere and becomes the new base. From
  // base 1 a factor of 1.2 gives 1.2; the next step finds 1.2 unchanged, keeps base 1 and doesn't
  // grow it again. If something sets 1.5, the body goes to 1.8.
  if (player.scale !== player._scaleSet) player._scaleBase = player.scale;
  const target = (player._scaleBase ?? player.scale) * factor;
  if (Math.abs(player.scale - target) > 0.001) player.scale = target;
  // The real scale is stored, not `target`: if the tiny difference above was left alone, storing
  // `target` would look like a change from outside.
  player._scaleSet = player.scale;
}

export function strikeLightning(player: Player, room: Room, game: Game): void {
  const { flags, fx } = player;
  if (!flags.electrizador || room.cleared) return;
  fx.zap = (fx.zap ?? 0) + 1;
  // Once 300 is reached, the charge is kept until there is someone to strike, and it is spent only
  // then.
  if (fx.zap < LIGHTNING) return;
  const targets = room.enemies.filter(canBeStruck);
  if (!targets.length) return;
  fx.zap = 0;
  const target = targets[Math.floor(Math.random() * targets.length)];
  game.lightning(player.x, player.y - 10, target.x, target.y);
  target.takeDamage(Math.max(3, 2 * player.dmg), null, room, game);
  G.Audio.chain();
}
