/**
 * How the shots of weapons fly, step by step: they roll, orbit, hang in the air, spiral, skip, come back. All that a
 * shot was given works at once, in the order of `shotTick`; a motion that moves the shot itself ends the step.
 */
import type { Player } from "../../../combat/player/player";
import type { Shot } from "../../../combat/shot/shot";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import { canBeStruck, simulates } from "../../flags";
import type { Spiral } from "../../marks";
import { headingOf, wrapAngle } from "../aim";
import { spill } from "../effects/ground";
import { fake, plainHit, strike } from "../strikes";
import { drag, gapTo, nearestTarget } from "../targets";
import { landShot } from "./ends";

/** Steps after which a shot that goes through everybody may strike the same ones again. */
const AGAIN = { ball: 12, snow: 14, bomb: 12, hole: 10, moon: 30 };
/**
 * At its start a ball deals 0.68 of its first damage and at full growth 0.68 * 2.1, about 1.43 of
 * it. Full growth comes at 0.85 of the range, but not before 60 pixels.
 */
const SNOW = { grow: 24, damage: 0.68, gain: 1.1, full: 0.85, shortest: 60 };
const ROLL = { damage: 1.2, speed: 1.12 };
const BOOMERANG = { speed: 9, out: 260, caught: 18, carries: 22 };
const HOLE = { life: 200, drag: 0.94, r: 18, pull: 2.2, near: 6, far: 200, swallows: 90 };
const HOVER = { from: 6, until: 240, slow: 0.75, still: 0.2 };
const ATTRACT = { pull: 1.3, near: 8, far: 100 };
const AURA = { every: 5, damage: 0.15, reach: 40 };
const DRIP = { every: 7, at: 3, life: 120, r: 18 };
const CROWDED = 300;
/**
 * An ordinary orbit lasts 28 steps of 0.13 radians, 3.64 in all, a little more than half a circle,
 * before the shot flies off.
 */
const ORBIT = { turn: 0.13, grow: 1.4, most: 60, steps: 28, wears: 2, aim: 260, speed: 6 };
const MOON = { turn: 0.085, grow: 1.2, most: 64, wears: 4 };
const ORBIT_RANGE = 1.6;
const SPIRAL = { r: 22, turn: 0.2, speed: 0.8, seek: 420, bend: 0.07 };
const SNAP = { reach: 95, from: 0.7 };
const SKIP = { length: 70, height: 14, reach: 32, damage: 0.5 };

/**
 * Relies on life going up step by step. The same set keeps snap and bendToEnemy from picking those
 * already struck, so clearing it also opens them as targets again.
 */
function forget(shot: Shot, every: number): void {
  if (shot.life % every === 0) shot.hit.clear();
}

/**
 * Reckoned anew from r0 and d0 at each step, so growth does not pile up, and whatever else changed
 * r or dmg in between is overwritten. With a range of 400, full growth lies at 340 pixels; at 170
 * the radius is r0 + 12 and the damage 0.68 * 1.55, about 1.05 times d0.
 */
function growSnow(shot: Shot, { r0, d0 }: NonNullable<Shot["snow"]>): void {
  const grown = Math.min(1, shot.traveled / Math.max(SNOW.shortest, SNOW.full * shot.range));
  shot.r = r0 + SNOW.grow * grown;
  shot.dmg = SNOW.damage * d0 * (1 + SNOW.gain * grown);
  forget(shot, AGAIN.snow);
}

/** Every wall makes it faster and heavier. */
function rollOn(shot: Shot, roll: NonNullable<Shot["roll"]>, room: Room): void {
  forget(shot, AGAIN.bomb);
  // roll.b is the count of bounces already paid for. It is copied rather than stepped, so two
  // bounces within one step give the bonus once.
  if (shot.bounces <= roll.b) return;
  roll.b = shot.bounces;
  shot.dmg *= ROLL.damage;
  shot.vx *= ROLL.speed;
  shot.vy *= ROLL.speed;
  G.FX.dust(room, shot.x, shot.y + 6);
}

/** It comes back with what lay on its way. Answers whether it was caught. */
function flyBack(shot: Shot, flight: NonNullable<Shot["boomr"]>, player: Player, room: Room): boolean {
  // Counts 9 a step whatever the shot's real speed is, so it turns at the 29th step, when 261
  // passes 260. Steering towards the player begins one step later.
  if (!flight.back) {
    flight.out += BOOMERANG.speed;
    flight.back = flight.out > BOOMERANG.out;
  } else {
    const dx = player.x - shot.x;
    const dy = player.y - 6 - shot.y;
    const distance = Math.hypot(dx, dy);
    // This check also guards the division below: whoever gets past it is at least 18 pixels away.
    if (distance < BOOMERANG.caught) {
      shot.dead = true;
      return true;
    }
    shot.vx = (dx / distance) * BOOMERANG.speed;
    shot.vy = (dy / distance) * BOOMERANG.speed;
  }
  if (!simulates()) return false;
  for (const pickup of room.pickups) {
    // Wares stay where they are. Everything else near the shot is set onto it again at each step,
    // and stays where it was last set once the shot is caught.
    if (pickup.dead || pickup.shop || pickup.price) continue;
    if (G.M.dist(shot.x, shot.y, pickup.x, pickup.y) >= BOOMERANG.carries) continue;
    pickup.x = shot.x;
    pickup.y = shot.y + 6;
  }
  return false;
}

/**
 * The lower bound keeps drag from dividing by zero. It is also larger than either pull, so nobody
 * is drawn past the centre and back again.
 */
function pullAround(shot: Shot, { pull, near, far }: typeof ATTRACT, room: Room): void {
  for (const enemy of room.enemies) {
    if (enemy.boss || !canBeStruck(enemy)) continue;
    const dx = enemy.x - shot.x;
    const dy = enemy.y - shot.y;
    const distance2 = dx * dx + dy * dy;
    // Squares are compared first, so the root is taken only for those who are really dragged.
    if (distance2 > near * near && distance2 < far * far) drag(enemy, shot, Math.sqrt(distance2), pull, room);
  }
}

/** It draws everything in, slows down and closes. Answers whether it is gone. */
function swallow(shot: Shot, room: Room): boolean {
  shot.vx *= HOLE.drag;
  shot.vy *= HOLE.drag;
  // The radius goes from 18 to 28 over the first 100 steps, then stays.
  shot.r = HOLE.r + Math.min(10, 0.1 * shot.life);
  if (shot.life > HOLE.life) {
    shot.dead = true;
    G.FX.push(room, new G.FX.Ring(shot.x, shot.y, 40, 6, 16, "#5a7aff", 4), true);
    return true;
  }
  forget(shot, AGAIN.hole);
  if (!simulates()) return false;
  pullAround(shot, HOLE, room);
  // Enemy shots are only marked as dead here, not taken out of the list while it is being walked.
  for (const other of room.shots) {
    if (other.owner === "enemy" && G.M.dist(shot.x, shot.y, other.x, other.y) < HOLE.swallows) other.dead = true;
  }
  return false;
}

/** In the air for as long as its player keeps aiming, then on at its first speed. */
function hover(shot: Shot, player: Player): void {
  if (shot.life > HOVER.from && shot.life < HOVER.until && player._shooting) {
    // The first speed is kept once, before any slowing; without it there would be nothing to go
    // back to. At speed 8 along one axis the shot stands still after 13 steps.
    shot._v ??= { x: shot.vx, y: shot.vy };
    shot.vx *= HOVER.slow;
    shot.vy *= HOVER.slow;
    if (Math.abs(shot.vx) + Math.abs(shot.vy) >= HOVER.still) return;
    shot.vx = shot.vy = 0;
    // Runs at each step in which the shot stands, so that at least half of its range is left when
    // it is let go.
    shot.traveled = Math.min(shot.traveled, shot.range / 2);
  } else if (shot._v) {
    // Reached when the player stops shooting or life comes to 240. The _rel mark then keeps
    // shotTick from calling this again, so a shot hangs only once. One that never began to slow
    // has no _v and is left as it is.
    shot.vx = shot._v.x;
    shot.vy = shot._v.y;
    shot._rel = true;
  }
}

function shineAround(shot: Shot, player: Player, room: Room, game: Game): void {
  let light: Shot | null = null;
  for (const enemy of room.enemies) {
    if (!canBeStruck(enemy) || gapTo(enemy, shot.x, shot.y) >= AURA.reach + shot.r) continue;
    // Made only when somebody is in reach, then shared by all who are struck in this step.
    light ??= plainHit(player, shot.x, shot.y, shot.vx, shot.vy, AURA.damage * player.dmg);
    strike(enemy, light.dmg, light, room, game, true);
  }
}

function drip(shot: Shot, room: Room): void {
  // Falls at life 3, 10, 17 and so on, and is left out while the room already holds 300 effects.
  if (shot.life % DRIP.every !== DRIP.at || room.effects.length >= CROWDED) return;
  spill(room, "honey", shot.x, shot.y + 4, DRIP.life, DRIP.r, shot.ownerP);
}

/** Only ghosts' shots and arcs go on through rocks. */
function breakOnRock(shot: Shot, room: Room): void {
  // circle and spiral place the shot themselves and so ask for this after each move. The check for
  // dead spares a shot that has just ended a second end with a wall hit.
  if (shot.dead || shot.spectral || !room.rockAt(shot.x, shot.y)) return;
  shot.dead = true;
  G.FX.wallHit(room, shot.x, shot.y, shot.elem);
}

/** From where it circles towards a point ahead of its player. */
function leaveOrbit(shot: Shot, player: Player): void {
  // Without any known direction the aim is straight down.
  const aim = player._sd ?? player.lastShotDir ?? { x: 0, y: 1 };
  // A range of 300 gives a point 180 pixels ahead; from about 433 on it stays at 260. Shots
  // leaving from different places on the circle therefore meet there instead of flying side by
  // side.
  const ahead = Math.min(ORBIT.aim, 0.6 * shot.range);
  const angle = Math.atan2(player.y + aim.y * ahead - shot.y, player.x + aim.x * ahead - shot.x);
  const speed = Math.max(ORBIT.speed, player.shotSpeed || 8);
  shot.vx = Math.cos(angle) * speed;
  shot.vy = Math.sin(angle) * speed;
  shot.orbit = null;
  // Arms the single snap, unless the shot already has a value for it, such as the 2 of one that is
  // used up.
  shot.snap ??= 1;
}

/**
 * Follows the player, as the centre is read anew at each step. The path is flattened to 0.85 in
 * height and held 6 pixels inside the room.
 */
function circle(shot: Shot, orbit: NonNullable<Shot["orbit"]>, player: Player, room: Room): void {
  const { OX, OY, RW, RH } = G.C;
  const pace = shot.saturn ? MOON : ORBIT;
  orbit.R = Math.min(pace.most, orbit.R + pace.grow);
  orbit.a += pace.turn * orbit.dir;
  const x = G.M.clamp(player.x + Math.cos(orbit.a) * orbit.R, OX + 6, OX + RW - 6);
  const y = G.M.clamp(player.y - 8 + 0.85 * Math.sin(orbit.a) * orbit.R, OY + 6, OY + RH - 6);
  // The speed is the way covered in this step, so it has to be taken before the position changes.
  shot.vx = x - shot.x;
  shot.vy = y - shot.y;
  shot.x = x;
  shot.y = y;
  // A saturn shot never leaves its orbit; it ends by wear alone. With a range of 400 it may wear
  // 640, at 4 a step about 160 steps.
  if (!shot.saturn) {
    orbit.t = (orbit.t ?? 0) + 1;
    if (orbit.t >= ORBIT.steps) {
      leaveOrbit(shot, player);
      return;
    }
  }
  shot.traveled += pace.wears;
  if (shot.traveled > ORBIT_RANGE * shot.range) shot.dead = true;
  breakOnRock(shot, room);
}

/** The centre lies ahead of where the shot left, and flies on in its place. */
function windUp(shot: Shot, start: Pick<Spiral, "d">): Spiral {
  // A shot that stands still would otherwise divide by zero.
  const speed = Math.hypot(shot.vx, shot.vy) || 1;
  const ux = shot.vx / speed;
  const uy = shot.vy / speed;
  const cx = shot.x + SPIRAL.r * ux;
  const cy = shot.y + SPIRAL.r * uy;
  // At phase pi the point on the circle lies one radius behind the centre, which is just where the
  // shot is, so winding up makes no jump. The values are written into the shot's own record, and
  // ph in it tells spiral that this was done.
  return Object.assign(start, { ux, uy, sp: SPIRAL.speed * speed, cx, cy, ph: Math.PI });
}

/**
 * Looks from the centre and bends the centre's course, not the shot's own. An enemy 0.5 radians
 * off takes 8 steps of at most 0.07.
 */
function bendToEnemy(shot: Shot, turn: Spiral, room: Room): void {
  const { cx, cy } = turn;
  const enemy = nearestTarget(room, cx, cy, SPIRAL.seek, (each) => !shot.hit.has(each));
  if (!enemy) return;
  const heading = Math.atan2(turn.uy, turn.ux);
  const off = wrapAngle(Math.atan2(enemy.y - cy, enemy.x - cx) - heading);
  const bent = heading + G.M.clamp(off, -SPIRAL.bend, SPIRAL.bend);
  turn.ux = Math.cos(bent);
  turn.uy = Math.sin(bent);
}

function spiral(shot: Shot, given: NonNullable<Shot["spiral"]>, room: Room): void {
  const turn = "ph" in given ? given : windUp(shot, given);
  if (shot.homing) bendToEnemy(shot, turn, room);
  const { ux, uy, sp } = turn;
  turn.cx += ux * sp;
  turn.cy += uy * sp;
  turn.ph += SPIRAL.turn * turn.d;
  const cos = Math.cos(turn.ph);
  const sin = Math.sin(turn.ph);
  // The circle is turned into the frame of the course: ux, uy points ahead and -uy, ux to the
  // side. The sign of d decides which way round it goes.
  const x = turn.cx + SPIRAL.r * (cos * ux - sin * uy);
  const y = turn.cy + SPIRAL.r * (cos * uy + sin * ux);
  shot.vx = x - shot.x;
  shot.vy = y - shot.y;
  shot.x = x;
  shot.y = y;
  // Only the centre's way counts against the range, not the longer curl around it.
  shot.traveled += sp;
  if (shot.traveled > shot.range || !room.inside(x, y, 2)) shot.dead = true;
  breakOnRock(shot, room);
}

/** Once, and only for somebody whom it would miss. */
function snap(shot: Shot, room: Room): void {
  const enemy = nearestTarget(room, shot.x, shot.y, SNAP.reach, (each) => !shot.hit.has(each));
  if (!enemy) return;
  const towards = Math.atan2(enemy.y - shot.y, enemy.x - shot.x);
  // Within 0.7 radians, about 40 degrees, nothing happens and snap stays 1, so the shot looks
  // again in the next step.
  if (Math.abs(wrapAngle(towards - headingOf(shot))) <= SNAP.from) return;
  const speed = Math.hypot(shot.vx, shot.vy);
  shot.vx = Math.cos(towards) * speed;
  shot.vy = Math.sin(towards) * speed;
  shot.snap = 2;
}

/** Answers whether it came down. */
function fall(shot: Shot, arc: number, room: Room, game: Game): boolean {
  shot.z = Math.sin(Math.PI * Math.min(1, shot.traveled / shot.range)) * arc;
  const speed = Math.hypot(shot.vx, shot.vy);
  // Looks one step ahead, so the shot comes down at its range and not beyond it. With range 200
  // and speed 8 it lands from 192, taking the last 8 pixels here before landShot reads its
  // position.
  if (shot.traveled + speed < shot.range) return false;
  shot.x += shot.vx;
  shot.y += shot.vy;
  shot.z = 0;
  landShot(shot, room, game);
  shot.dead = true;
  return true;
}

/** Over the floor like a flat stone. */
function skip(shot: Shot, player: Player, room: Room, game: Game): void {
  const length = shot.traveled / SKIP.length;
  const skips = Math.floor(length);
  shot.z = SKIP.height * Math.abs(Math.sin(Math.PI * length));
  // Strikes once for each 70 pixels, when the count rises: at 145 pixels the count is 2, and
  // nothing more happens until 210.
  if (skips <= (shot.skip ?? 0)) return;
  shot.skip = skips;
  G.FX.dust(room, shot.x, shot.y + 4);
  if (!simulates()) return;
  const { mods } = player;
  const splash = fake(player, shot.x, shot.y, shot.vx, shot.vy, SKIP.damage * shot.dmg, { mods, noProc: true });
  for (const enemy of room.enemies) {
    if (canBeStruck(enemy) && gapTo(enemy, shot.x, shot.y) < SKIP.reach) {
      strike(enemy, splash.dmg, splash, room, game, true);
    }
  }
}

/** Answers whether the shot was moved, or ended, here. */
export function shotTick(shot: Shot, room: Room, game: Game): boolean {
  const player = shot.ownerP;
  // Such a shot takes part in nothing below; only its memory of whom it struck is cleared.
  if (shot.ludo) {
    forget(shot, AGAIN.ball);
    return false;
  }
  if (shot.snow) growSnow(shot, shot.snow);
  if (shot.roll) rollOn(shot, shot.roll, room);
  if (shot.boomr && player) return flyBack(shot, shot.boomr, player, room);
  if (shot.hole && player) return swallow(shot, room);
  // A bomb without a fuse goes off at its first step here.
  if (shot.wk === "bomb" && shot.life >= (shot.fuse ?? 0)) {
    landShot(shot, room, game);
    shot.dead = true;
    return true;
  }
  if (shot.hover && player && !shot._rel) hover(shot, player);
  if (shot.saturn) forget(shot, AGAIN.moon);
  // On every other frame, so 1.3 pixels come to 0.65 a frame on average.
  if (shot.attract && game.frame % 2 === 0 && simulates()) pullAround(shot, ATTRACT, room);
  if (shot.aura && player && shot.life % AURA.every === 0 && simulates()) shineAround(shot, player, room, game);
  if (shot.creep) drip(shot, room);
  // Orbit comes before spiral, and both before snap, arc and skip: those wait until the shot flies
  // by its own speed again.
  if (shot.orbit && player) {
    circle(shot, shot.orbit, player, room);
    return true;
  }
  if (shot.spiral) {
    spiral(shot, shot.spiral, room);
    return true;
  }
  if (shot.snap === 1) snap(shot, room);
  if (shot.arc && fall(shot, shot.arc, room, game)) return true;
  // Compared with undefined because 0 is a valid count, that of a shot that has not touched the
  // floor yet.
  if (shot.skip !== undefined && player) skip(shot, player, room, game);
  return false;
}
