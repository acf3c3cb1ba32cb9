/** What players get for how they shoot: in one direction, not at all for a while, or by sheer chance. */
import type { Player } from "../../../combat/player/player";
import type { Vector } from "../../../core/math";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import { canBeStruck, simulates } from "../../flags";
import type { EchoHit } from "../../marks";
import { angleOf, modifier, muzzlePoint } from "../aim";
import { laserHit } from "../attacks/blasts";
import { LINK_COLOUR } from "../attacks/links";
import { firesVolleys, kindOf, weaponOf } from "../kinds";
import { bouncePath } from "../paths";
import { fake, strike } from "../strikes";

/** Steps of one unbroken direction that count, and steps of rest that break it. */
const STREAK = { most: 240, rest: 30, same: 0.9 };
const BURST = { steps: 120, least: 0.15, shots: 10, spread: 0.4 };
const STRAY = { chance: 1 / 60, spread: 0.35, damage: 0.75, width: 6 };
/** Rooms with more effects than this see no ring. */
const CROWDED = 250;

function keepDirection(player: Player, aim: Vector | null): void {
  const { fx } = player;
  const weapon = weaponOf(player);
  if (!aim) {
    weapon.epiIdle = (weapon.epiIdle ?? 0) + 1;
    // A pause of 30 steps keeps the streak, and the 31st clears it.
    if (weapon.epiIdle > STREAK.rest) fx.epi = 0;
    return;
  }
  const { epiD } = weapon;
  // For directions of length 1, 0.9 allows a turn of about 25 degrees. It is measured against the
  // step before, not the start of the streak, so a slow turn keeps it.
  const kept = epiD && epiD.x * aim.x + epiD.y * aim.y > STREAK.same;
  // `rateMul` reads this: 120 steps cut the delay to two thirds, the full 240 to a half.
  fx.epi = kept ? Math.min(STREAK.most, (fx.epi ?? 0) + 1) : 0;
  weapon.epiD = aim;
  weapon.epiIdle = 0;
}

/** Whoever rests before shooting begins with a burst. */
function burstAfterRest(player: Player, aim: Vector | null, aimedBefore: boolean, room: Room, game: Game): void {
  const { fx } = player;
  const { rng } = game;
  if (!aim) {
    // Each step of rest adds 1/120, so the store is full after 120 steps.
    fx.nep = Math.min(1, (fx.nep ?? 0) + 1 / BURST.steps);
    return;
  }
  const stored = fx.nep ?? 0;
  // Spent as soon as the player aims, even if no burst follows, and on pages that don't simulate
  // too.
  fx.nep = 0;
  if (aimedBefore || stored <= BURST.least || !simulates()) return;
  const { x, y } = muzzlePoint(player, aim);
  // After 60 steps of rest the store is 0.5, which gives 5 shots; a full one gives 10.
  for (let left = Math.round(BURST.shots * stored); left > 0; left--) {
    const angle = angleOf(aim) + rng.float(-BURST.spread, BURST.spread);
    const shot = player.makeShot(angle, x, y, room, game, 1, { extra: true });
    // Both parts of the velocity get the same factor, so the heading stays and the shots string
    // out along it.
    const pace = rng.float(0.75, 1.2);
    shot.vx *= pace;
    shot.vy *= pace;
  }
}

function strayLaser(player: Player, aim: Vector, room: Room, game: Game): void {
  const { rng } = game;
  // Rolled in every step of aiming, so a laser comes about once in 60 of them.
  if (!rng.chance(STRAY.chance)) return;
  const { x, y } = muzzlePoint(player, aim);
  const angle = angleOf(aim) + rng.float(-STRAY.spread, STRAY.spread);
  const path = bouncePath(x, y, angle, G.M.clamp(modifier(player.mods.bounce), 0, 4));
  // This does the damage. The effect pushed below follows the same path, but just shows it.
  laserHit(player, path, STRAY.damage * player.dmg, room, game, STRAY.width);
  G.FX.push(room, new G.FX.WLaser(path, LINK_COLOUR, 4, 10), true);
}

export function rewardHabits(player: Player, aim: Vector | null, aimedBefore: boolean, room: Room, game: Game): void {
  const { flags } = player;
  // Needs the steps without aim as well, since they measure the rest; so does the burst below. A
  // stray laser needs an aim.
  if (flags.epifora) keepDirection(player, aim);
  if (flags.neptuno && firesVolleys(kindOf(player))) burstAfterRest(player, aim, aimedBefore, room, game);
  if (flags.laser_suelto && aim && simulates()) strayLaser(player, aim, room, game);
}

function echo({ enemy, dmg }: EchoHit, player: Player, room: Room, game: Game): void {
  // `noProc` makes `onHit` stop after the bites, so an echo sets off nothing further.
  const shot = fake(player, enemy.x, enemy.y, 0, 0, dmg, { color: "#ffd23c", mods: {}, noProc: true });
  strike(enemy, dmg, shot, room, game, true);
  // Comes after the strike: a crowded room loses the ring, not the damage.
  if (room.effects.length >= CROWDED) return;
  G.FX.push(room, new G.FX.Ring(enemy.x, enemy.y - 6, 4, 18, 10, "#ffe9a0", 2), true);
}

/** Hits that are felt once more, half a second later. */
export function releaseEchoHits(player: Player, room: Room, game: Game): void {
  const waiting = player._echoHit;
  if (!waiting) return;
  // Goes backwards, because `splice` moves the later hits down and a forward loop would skip one.
  for (let i = waiting.length - 1; i >= 0; i--) {
    const hit = waiting[i];
    if (hit.at > game.frame) continue;
    // Taken out before the checks below, so a hit from another room, or on an enemy that can't be
    // struck any more, is dropped and not kept waiting.
    waiting.splice(i, 1);
    if (hit.room === room && canBeStruck(hit.enemy)) echo(hit, player, room, game);
  }
}
