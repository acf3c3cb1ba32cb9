/** What items do in a room in every step, after its creatures have moved and before its shots do. */
import type { Player } from "../../combat/player/player";
import type { Shot } from "../../combat/shot/shot";
import type { Vector } from "../../core/math";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { enemiesNear, livingEnemies, stun } from "../bodies";
import { fireChild } from "../child-shot";
import { anyHolds, canBeStruck, since } from "../flags";
import { burst, ring } from "../looks";
import { headingOf } from "../weapons/aim";

/**
 * Damage is a share of maxHp with a floor. An ordinary enemy with 40 maxHp loses 10; one with 8
 * would lose 2 and takes the least, 3; a boss with 100 loses 8.
 */
const COMET = { boss: 0.08, others: 0.25, least: 3, patience: 300 };
const NAIL = { look: 46, reach: 60 };
const PUMICE = { speed: 1.8, lastSteps: 15 };
const DIAMOND = { rx: 46, ry: 32, speed: 0.075, apart: 1.6, reach: 12, every: 20 };
/** Radians a step. */
const STEERING = 0.07;
/**
 * All distances run from the player to the edge of the shot, not to its middle. A shot has to come
 * between touch and near first, and then get farther off than past.
 */
const GRAZE = { touch: 18, near: 42, past: 46, every: 12 };
/** What is left of a hazard that was watered. */
const WATERED = 14;

/**
 * Comet, nails and bombs go on whether or not a living player is there, while the diamond, the
 * steering and the answers need their player alive.
 */
export function tickRoom(room: Room, game: Game): void {
  if (room._cometAt && game.frame >= room._cometAt && targetsReady(room, game)) dropComet(room, game);
  if (room._nails?.length) blowNails(room, game);
  for (const enemy of room.enemies) {
    // The stun is set again in every step while sleepT runs, so it ends soon after the counter
    // does.
    if (!enemy.sleepT) continue;
    enemy.sleepT--;
    stun(enemy, 2);
  }
  for (const bomb of room.bombs) {
    // In its last 15 steps the bomb stays where it is.
    if (bomb.owner?.flags.pomez && bomb.timer > PUMICE.lastSteps) driftToEnemy(bomb, room);
  }
  for (const player of game.players) {
    if (player.dead) continue;
    if (player.flags.diamante) cutWithDiamond(player, room, game);
    if (player.flags.psiquico) steerShots(player, room);
    if (player.flags.contra) answerNearMisses(player, room, game);
  }
  // The test for the whole party only saves the loop; clearTheWay still asks the owner of each
  // shot.
  if (anyHolds(game, "anula") || anyHolds(game, "regadera")) for (const shot of room.shots) clearTheWay(shot, room);
}

/** A comet falls when it can hit everybody, or when that takes too long. */
function targetsReady(room: Room, game: Game): boolean {
  if (game.frame >= (room._cometAt ?? 0) + COMET.patience) return true;
  // In an empty room this holds at once: the comet then hurts nobody, but still uses up its date.
  return room.enemies.every((enemy) => enemy.dead || enemy.vulnerable);
}

function dropComet(room: Room, game: Game): void {
  // Zero means that no comet is due, so tickRoom doesn't drop it again in the next step.
  room._cometAt = 0;
  for (const enemy of livingEnemies(room)) {
    const share = enemy.boss ? COMET.boss : COMET.others;
    enemy.takeDamage(Math.max(COMET.least, share * enemy.maxHp), null, room, game, true);
    burst(room, enemy.x, enemy.y, 8, ["#8fd8ff", "#ffffff"]);
  }
  game.shake = Math.max(game.shake, 8);
  G.Audio.explode();
}

/** Nails go off where they stick, or where their enemy fell. */
function blowNails(room: Room, game: Game): void {
  // The filter does the work as well: true keeps a nail that still waits, false drops one that has
  // just gone off.
  room._nails = room._nails?.filter((nail) => {
    // While its enemy lives the nail follows it. After that dx and dy keep the last place, and the
    // blast happens there.
    if (!nail.e.dead) {
      nail.dx = nail.e.x;
      nail.dy = nail.e.y;
    }
    if (game.frame < nail.t) return true;
    G.FX.explosion(room, nail.dx, nail.dy, NAIL.look, { light: true });
    for (const enemy of enemiesNear(room, { x: nail.dx, y: nail.dy }, NAIL.reach)) {
      enemy.takeDamage(nail.dmg, null, room, game, true);
    }
    return false;
  });
}

function driftToEnemy(bomb: Vector, room: Room): void {
  const enemy = room.nearestEnemy(bomb.x, bomb.y);
  if (!enemy) return;
  const distance = G.M.dist(bomb.x, bomb.y, enemy.x, enemy.y);
  // Stopping short of the enemy also keeps the distance above zero for the divisions below.
  if (distance <= enemy.r + 6) return;
  // The way to the enemy is cut to a length of 1.8. With the enemy 30 to the right and 40 below,
  // the distance is 50 and the bomb moves by 1.08 and 1.44.
  bomb.x += (PUMICE.speed * (enemy.x - bomb.x)) / distance;
  bomb.y += (PUMICE.speed * (enemy.y - bomb.y)) / distance;
}

/** Where the diamond is on its way around the player. */
export function diamondOf(player: Player, frame: number): Vector & { a: number } {
  // The angle follows from frame and slot alone, so nothing is stored and each caller gets the
  // same place for the same frame. One round takes about 84 frames, and neighbouring slots are 1.6
  // radians apart.
  const a = DIAMOND.speed * frame + DIAMOND.apart * (player.slot || 0);
  return { x: player.x + DIAMOND.rx * Math.cos(a), y: player.y - 10 + DIAMOND.ry * Math.sin(a), a };
}

function cutWithDiamond(player: Player, room: Room, game: Game): void {
  const { x, y } = diamondOf(player, game.frame);
  const touches = (body: Vector & { r: number }) => G.M.dist(x, y, body.x, body.y) < body.r + DIAMOND.reach;
  for (const shot of room.shots) {
    if (shot.dead || shot.owner !== "enemy" || !touches(shot)) continue;
    shot.dead = true;
    burst(room, shot.x, shot.y, 4, "#d8f4ff");
  }
  for (const enemy of room.enemies) {
    if (!canBeStruck(enemy) || !touches(enemy)) continue;
    // The frame is kept on the enemy, so the diamonds of two players share one pause of 20 frames.
    if (since(enemy._dmF, game.frame) < DIAMOND.every) continue;
    enemy._dmF = game.frame;
    enemy.takeDamage(Math.max(1.5, 0.6 * player.dmg), null, room, game);
  }
}

/** Shots that go their own way can't be led. */
const isFree = (shot: Shot): boolean =>
  !(shot.child || shot.dead || shot.homing || shot.ludo || shot.boomed || shot.orbit || shot.spiral || shot.fam);

/** The player's shots turn to where it aims now. */
function steerShots(player: Player, room: Room): void {
  const { x, y } = player.lastShotDir;
  const wanted = Math.atan2(y, x);
  for (const shot of room.shots) {
    if (shot.ownerP !== player || !isFree(shot)) continue;
    const heading = headingOf(shot);
    // Sine and cosine bring the difference into -π to π, so a shot turns the shorter way. From
    // heading 3 to -3 the plain difference is -6, but off becomes about 0.28, and the shot turns
    // by 0.07 to 3.07.
    const off = Math.atan2(Math.sin(wanted - heading), Math.cos(wanted - heading));
    const angle = heading + G.M.clamp(off, -STEERING, STEERING);
    const speed = Math.hypot(shot.vx, shot.vy);
    shot.vx = Math.cos(angle) * speed;
    shot.vy = Math.sin(angle) * speed;
  }
}

/** A shot that came near and went past is answered, by one player and once. */
function answerNearMisses(player: Player, room: Room, game: Game): void {
  const { x, fx } = player;
  const y = player.y - 6;
  const { shots } = room;
  // The count is taken before the loop, so shots added by an answer are not looked at in this
  // step.
  for (let i = 0, count = shots.length; i < count; i++) {
    const shot = shots[i];
    if (shot.dead || shot.owner !== "enemy" || shot._gz === 2) continue;
    const distance = G.M.dist(x, y, shot.x, shot.y) - shot.r;
    if (!shot._gz) {
      // _gz goes from unset to 1 when the shot is near, and to 2 when it has gone past.
      if (distance > GRAZE.touch && distance < GRAZE.near) shot._gz = 1;
      continue;
    }
    if (distance <= GRAZE.past) continue;
    // Marked before the pause and invuln are looked at: a shot that passes at such a time is used
    // up without an answer.
    shot._gz = 2;
    if (since(fx.gzF, game.frame) >= GRAZE.every && player.invuln <= 0) counter(player, x, y, room, game);
  }
}

function counter(player: Player, x: number, y: number, room: Room, game: Game): void {
  // The pause starts even when there is no enemy to shoot at.
  player.fx.gzF = game.frame;
  const target = room.nearestEnemy(x, y);
  if (target) {
    const angle = Math.atan2(target.y - y, target.x - x);
    const { mods } = player;
    fireChild(player, { x, y, angle, speed: 11, dmg: 2 * player.dmg, r: 8, range: 520, mods }, room);
  }
  ring(room, x, y, 26, "#ffffff");
}

/** A player's shot takes enemy shots with it, and puts out what burns on the ground. */
function clearTheWay(shot: Shot, room: Room): void {
  const flags = shot.owner === "player" && !shot.dead ? shot.ownerP?.flags : null;
  // The flags were read before, so a shot that is spent on an enemy shot here can still water a
  // hazard in the same step.
  if (flags?.anula) cancelShots(shot, room);
  if (flags?.regadera) water(shot, room);
}

function cancelShots(shot: Shot, room: Room): void {
  for (const other of room.shots) {
    if (other.dead || other.owner !== "enemy") continue;
    if (G.M.dist(shot.x, shot.y, other.x, other.y) >= shot.r + other.r) continue;
    other.dead = true;
    burst(room, other.x, other.y, 5, other.color);
    // Spectral and ludo shots go on and take every enemy shot they touch; others are spent on the
    // first.
    if (shot.spectral || shot.ludo) continue;
    shot.dead = true;
    return;
  }
}

function water(shot: Shot, room: Room): void {
  for (const hazard of room.hazards) {
    // Hazards with 14 steps or fewer are left alone, so water never lengthens a life and doesn't
    // splash again on what it has already put out.
    if (hazard.dead || hazard.type === "scrap" || hazard.type === "brush" || hazard.life <= WATERED) continue;
    // Height counts 1.4 times, which makes the area a flat ellipse: a hazard with r 28 is reached
    // from 28 at the side, but only from 20 above or below.
    if (Math.hypot(shot.x - hazard.x, 1.4 * (shot.y - hazard.y)) >= hazard.r) continue;
    hazard.life = WATERED;
    burst(room, hazard.x, hazard.y, 8, "#8fd8ff");
  }
}

export function slowShots(room: Room, game: Game): void {
  if (!anyHolds(game, "lento")) return;
  for (const shot of room.shots) {
    // The mark makes repeated calls harmless. A speed of 4 becomes 3 and stays there, where three
    // cuts would leave about 1.7.
    if (shot.owner !== "enemy" || shot._lento) continue;
    shot._lento = true;
    shot.vx *= 0.75;
    shot.vy *= 0.75;
  }
}
