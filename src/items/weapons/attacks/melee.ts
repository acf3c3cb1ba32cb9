/** Weapons of arm's length: jaws that wear armour down, and a blade that cuts faster with every hit. */
import type { Enemy } from "../../../combat/enemy/enemy";
import type { Player } from "../../../combat/player/player";
import type { Vector } from "../../../core/math";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import { canBeStruck, simulates } from "../../flags";
import { angleOf, angleTo, modifier, volleyAngles, volleyCount, wrapAngle } from "../aim";
import { critFactor, hitShot, sizeOf, stingFactor, strike, weaponShotHooks } from "../strikes";
import { gapTo } from "../targets";

/**
 * Reach is in pixels; `half` is the angle in radians to either side of a jaw's direction.
 */
const BITE = { reach: 60, perSize: 7, fan: 0.7, half: 0.85, damage: 1.1 };
/** A bitten enemy takes more from every hit, for so many frames since the last bite. */
const MARK = { most: 3, frames: 240 };

/**
 * 1.1 radians to either side make a cut of about 126 degrees.
 */
const CUT = { reach: 75, half: 1.1, damage: 0.5 };
/**
 * Half a turn to either side leaves no enemy out by its angle, only by its distance.
 */
const SPIN = { reach: 88, half: Math.PI, damage: 1 };
const SWORD_PER_SIZE = 6;
const WAVE_GAP = 0.35;
const WAVE_PER_SIZE = 3;
const CUT_WAVE = { r: 12, damage: 0.4, range: 0.6 };
const SPIN_WAVE = { r: 16, damage: 2, range: 1.1, pierce: 99 };

/**
 * Without wrapping, directions on both sides of the seam at half a turn would seem far apart: 3.1
 * and -3.1 differ by 6.2 but lie only about 0.08 from each other.
 */
const offFrom = (angle: number, x: number, y: number, target: Vector): number =>
  Math.abs(wrapAngle(Math.atan2(target.y - y, target.x - x) - angle));

/**
 * Bites at frames 0, 100 and 200 count 1, 2 and 3, and the mark then runs until 440. A bite at 440
 * or later starts again at 1.
 */
function markBite(enemy: Enemy, frame: number): void {
  enemy.biteN = (enemy.biteT ?? 0) > frame ? Math.min(MARK.most, (enemy.biteN ?? 0) + 1) : 1;
  enemy.biteT = frame + MARK.frames;
}

/** Several jaws at once still bite each enemy once. */
export function biteStrike(player: Player, dir: Vector, room: Room, game: Game, { sec = false } = {}): void {
  const reach = BITE.reach + BITE.perSize * sizeOf(player);
  const aim = angleOf(dir);
  const { x } = player;
  const y = player.y - 6;
  // Shared by all jaws of this strike, as their angles overlap.
  const struck = new Set<Enemy>();
  for (const angle of volleyAngles(player, aim, 3, BITE.fan, game, sec)) {
    G.FX.push(room, new G.FX.WJaws(x, y - 2, angle, reach), true);
    // The jaws are still shown where nothing is simulated, but damage and broken props are left
    // out.
    if (!simulates()) continue;
    for (const enemy of room.enemies) {
      if (!canBeStruck(enemy) || struck.has(enemy) || gapTo(enemy, x, y) > reach) continue;
      const distance = Math.hypot(enemy.x - x, enemy.y - y);
      // The enemy's own width widens the angle, so a bite that only grazes its side counts. With a
      // radius of 20 at a distance of 40 that adds about 0.46 radians.
      if (offFrom(angle, x, y, enemy) > BITE.half + Math.atan2(enemy.r, distance)) continue;
      const damage = BITE.damage * player.dmg * (player._wK || 1);
      const shot = hitShot(player, enemy.x, enemy.y, angle, damage, room, game, { wpn: "bite", sec });
      // The size of the set is the number of enemies struck before this one, so the enemy is added
      // only afterwards.
      strike(enemy, shot.dmg * stingFactor(player, struck.size), shot, room, game);
      struck.add(enemy);
      // Marked after the strike, so a bite gains nothing from the mark that it leaves itself.
      if (!enemy.dead) markBite(enemy, game.frame);
    }
    const middle = 0.6 * reach;
    // The circle spans from 0.1 to 1.1 of the reach along the jaw's direction.
    room.breakPropsNear(x + Math.cos(angle) * middle, y + Math.sin(angle) * middle, 0.5 * reach, game);
  }
  G.Audio.shoot(player.elem);
}

/** A cut through the air that flies on for a while. */
interface Wave {
  r: number;
  damage: number;
  /** The share of the player's range. */
  range: number;
  pierce: number;
}

function sendWave(
  player: Player,
  angle: number,
  { r, damage, range, pierce }: Wave,
  sec: boolean,
  room: Room,
  game: Game,
): void {
  // The shot is made without its hooks, because nearly everything about it is set anew below; they
  // follow at the end for the main weapon.
  const wave = player.makeShot(angle, player.x, player.y - 6, room, game, 1, { noHooks: true });
  wave.wk = "wave";
  wave.w = true;
  wave.grow = null;
  wave.spectral = true;
  wave.r = r + WAVE_PER_SIZE * sizeOf(player);
  wave.pierce = pierce;
  wave.range = range * player.range;
  // Damage is worked out afresh from the player's, and only the critical roll of the made shot is
  // kept.
  wave.dmg = player.dmg * damage * (wave.crit ? critFactor(player) : 1);
  // A wave of a second weapon is flagged and gets no hooks. For the main weapon they run last, so
  // they find the final radius, range and damage.
  if (sec) wave.sec = true;
  else weaponShotHooks(player, wave, room, game);
}

interface Swing {
  /** All around, with waves that go through everybody. */
  big: boolean;
  /** The sword is not the main weapon. */
  sec: boolean;
  /** On the damage. */
  factor: number;
  /** Pixels more. */
  further: number;
}

/** A whole turn sends several strong ones. */
function sendWaves(player: Player, angle: number, count: number, swing: Swing, room: Room, game: Game): void {
  const { big, sec, factor } = swing;
  if (!big) {
    // A copy, so that the combo's factor never changes the shared CUT_WAVE. A plain cut sends this
    // one wave whatever the count.
    const wave = { ...CUT_WAVE, damage: CUT_WAVE.damage * factor, pierce: 1 + modifier(player.mods.pierce) };
    sendWave(player, angle, wave, sec, room, game);
    return;
  }
  for (let i = 0; i < count; i++) {
    // Centred on the angle: three waves leave at -0.35, 0 and 0.35 from it, two at -0.175 and
    // 0.175. The factor does not touch these.
    sendWave(player, angle + (i - (count - 1) / 2) * WAVE_GAP, SPIN_WAVE, sec, room, game);
  }
}

/** Answers how many enemies it struck in front. */
export function swordSwing(
  player: Player,
  angle: number,
  big: boolean,
  room: Room,
  game: Game,
  sec = false,
  factor = 1,
  further = 0,
): number {
  const swing: Swing = { big, sec, factor, further };
  // The cut behind has its own waves and strikes, but its number is not part of the answer. A
  // whole turn needs none, as it reaches behind anyway.
  if (player.flags.rear && !big && !sec) cut(player, angle + Math.PI, room, game, swing);
  return cut(player, angle, room, game, swing);
}

function cut(player: Player, angle: number, room: Room, game: Game, swing: Swing): number {
  const { big, sec, factor, further } = swing;
  const { x, y } = player;
  const { half, ...blade } = big ? SPIN : CUT;
  const reach = blade.reach + SWORD_PER_SIZE * sizeOf(player) + further;
  const damage = player.dmg * blade.damage * factor * (player._wK || 1);
  G.FX.push(room, new G.FX.WSwing(player, angle, big, reach), true);
  G.Audio.shoot(player.elem);
  // The swing is seen and heard before this point. The 0 says nothing about a miss here, so a
  // caller has to ask simulates() as well.
  if (!simulates()) return 0;

  const count = volleyCount(player, 3);
  // Each further blade widens the cut by 0.25 radians to either side, so three give 1.1 + 0.5 =
  // 1.6.
  const width = half + 0.25 * (count - 1);
  let struck = 0;
  for (const enemy of room.enemies) {
    if (!canBeStruck(enemy) || offFrom(angle, x, y, enemy) > width || gapTo(enemy, x, y) > reach) continue;
    const shot = hitShot(player, enemy.x, enemy.y, angleTo(player, enemy), damage, room, game, { wpn: "sword", sec });
    // Passed before it is counted, so the first enemy gets 0.
    strike(enemy, shot.dmg * stingFactor(player, struck), shot, room, game);
    struck++;
  }
  for (const shot of room.shots) {
    if (shot.owner !== "enemy" || shot.dead || G.M.dist(x, y, shot.x, shot.y) > reach) continue;
    // Enemy shots are wiped out within the plain half angle; further blades do not widen this.
    if (offFrom(angle, x, y, shot) <= half) shot.dead = true;
  }
  const middle = 0.6 * reach;
  room.breakPropsNear(x + Math.cos(angle) * middle, y + Math.sin(angle) * middle, 0.45 * reach, game);

  // Sent after the blade has struck, and what they hit later is not in the answer.
  sendWaves(player, angle, count, swing, room, game);
  return struck;
}
