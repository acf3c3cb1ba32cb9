/** How a shot flies: it steers, falls, grows, tires, and meets walls, rocks and props. Creatures are struck elsewhere. */
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import type { Shot } from "./shot";

export interface ShotFlight {
  update(room: Room, game: Game): void;
  /** Three children thrown back from a wall. */
  splash(room: Room): void;
}

declare module "./shot" {
  interface Shot extends ShotFlight {}
}

const TRAIL = 7;
/** Radians that a homing shot turns in a step. */
const TURN = { player: 0.09, enemy: 0.035 };
/** What a growing shot gains over its whole range. */
const GROWTH = { r: 0.7, dmg: 0.6 };
const SPLASH = { angles: [-0.55, 0, 0.55], range: 120 };

/** A latecomer from another page flies the steps it missed; hits are then tested along all of them. */
function catchUp(shot: Shot, room: Room, game: Game): void {
  // The start is kept before anything moves. With `adv` cleared first, the calls below fly
  // ordinary steps instead of coming back here. The loop runs `adv` + 1 times, for the missed
  // steps and the present one: with `adv` 3 and 5 pixels a step, a shot at 500 ends at 520, and
  // `px` goes back to 500.
  const { x, y, adv = 0 } = shot;
  shot.adv = 0;
  for (let i = 0; i <= adv && !shot.dead; i++) shot.update(room, game);
  if (shot.dead) return;
  shot.px = x;
  shot.py = y;
}

/** Only ghosts' shots, arcs and familiars' shots go through rocks. */
function checkSpectral(shot: Shot): void {
  // Marked at once, so that `update` does not ask again at the next step. An enemy's shot keeps
  // the `spectral` it had.
  shot._gk = true;
  if (!shot.spectral || shot.owner !== "player") return;
  const owner = shot.ownerP;
  const ghostly = shot.elem === "ghost" || owner?.elem === "ghost" || owner?.elem2 === "ghost";
  shot.spectral = Boolean(ghostly || shot.arc || shot.fam);
}

function leaveTrail(shot: Shot, room: Room): void {
  shot.px = shot.x;
  shot.py = shot.y;
  const trail = (shot.trail ??= []);
  const place = trail.length < TRAIL ? { x: 0, y: 0 } : trail.shift()!; // the oldest record serves again
  place.x = shot.x;
  place.y = shot.y;
  trail.push(place);
  G.FX.shotTrailEmit(room, shot);
}

function steer(shot: Shot, room: Room, game: Game): void {
  const target = shot.owner === "player" ? room.nearestEnemy(shot.x, shot.y) : game.targetFor(shot);
  if (!target) return;
  const speed = Math.hypot(shot.vx, shot.vy);
  const heading = Math.atan2(shot.vy, shot.vx);
  // Two angles from `atan2` can lie nearly a full turn apart, and one correction gives the shorter
  // way round: from heading 3 to a target at -3 the difference is -6, which becomes about 0.28 and
  // is then held to 0.09 for a player's shot.
  let off = Math.atan2(target.y - shot.y, target.x - shot.x) - heading;
  if (off > Math.PI) off -= 2 * Math.PI;
  else if (off < -Math.PI) off += 2 * Math.PI;
  const most = TURN[shot.owner];
  const angle = heading + G.M.clamp(off, -most, most);
  shot.vx = Math.cos(angle) * speed;
  shot.vy = Math.sin(angle) * speed;
}

/** Takes out what it had grown by before and puts in what it has grown by now. */
function grow(shot: Shot): void {
  if (!shot.grow || shot.range <= 0) return;
  const share = Math.min(1, shot.traveled / shot.range);
  const fr = 1 + GROWTH.r * share;
  const fd = 1 + GROWTH.dmg * share;
  // Dividing by the old factor leaves alone what other code did to `r` or `dmg` meanwhile. Half
  // way through its range a shot of radius 6 has 6 × 1.35 = 8.1, and at the end 10.2.
  shot.r *= fr / shot.grow.fr;
  shot.dmg *= fd / shot.grow.fd;
  shot.grow.fr = fr;
  shot.grow.fd = fd;
}

function tire(shot: Shot): void {
  if (shot.traveled <= shot.range) return;
  G.ItemFX.shotRange(shot);
  // Asked a second time, because the call before gets the shot itself and can leave it with range
  // to spare.
  if (shot.traveled <= shot.range) return;
  // Past its range a lingering shot slows by a tenth a step and lives by its age: with range 260
  // and `linger` 120 it dies at `life` 250, which is 130 + 120.
  if (shot.linger && shot.life < shot.range / 2 + shot.linger) {
    shot.vx *= 0.9;
    shot.vy *= 0.9;
  } else shot.dead = true;
}

/** Whether it died there. */
function meetWalls(shot: Shot): boolean {
  const { OX, OY, RW, RH } = G.C;
  const margin = Math.min(shot.r, 4);
  const x0 = OX + margin;
  const x1 = OX + RW - margin;
  const y0 = OY + margin;
  const y1 = OY + RH - margin;
  const outX = shot.x < x0 || shot.x > x1;
  const outY = shot.y < y0 || shot.y > y1;
  if (!outX && !outY) return false;
  if (shot.bounce > shot.bounces) {
    shot.bounces++;
    if (outX) shot.vx = -shot.vx;
    if (outY) shot.vy = -shot.vy;
    // Back within the bounds, or the next step could find it still outside and turn it round
    // again.
    shot.x = G.M.clamp(shot.x, x0, x1);
    shot.y = G.M.clamp(shot.y, y0, y1);
    return false;
  }
  if (shot.owner === "player" && G.StoneFX.wrap(shot)) return false;
  if (shot.gravity && !outX && shot.y < y0) return false; // an arc falls back into the room
  shot.dead = true;
  return true;
}

/** Off a rock or prop, back the way it came, or dead. */
function bounceOrDie(shot: Shot): boolean {
  if (shot.bounce > shot.bounces) {
    shot.bounces++;
    shot.vx = -shot.vx;
    shot.vy = -shot.vy;
    // The first of these two steps undoes the move into the obstacle, the second gets it further
    // off. Which side was struck is not known here, so both parts of the speed turn.
    shot.x += 2 * shot.vx;
    shot.y += 2 * shot.vy;
    return false;
  }
  shot.dead = true;
  return true;
}

function breakRock(shot: Shot, room: Room, game: Game): void {
  const { OX, OY, TILE, COLS } = G.C;
  const column = Math.floor((shot.x - OX) / TILE);
  const row = Math.floor((shot.y - OY) / TILE);
  shot.dead = true;
  if (room.tiles[row]?.[column] !== 1) return;
  const x = OX + (column + 0.5) * TILE;
  const y = OY + (row + 0.5) * TILE;
  room.tiles[row][column] = 0;
  room.broken.push(row * COLS + column);
  game.particles(x, y, 8, game.floorDef?.pal.rock ?? "#8a8a8a", 3);
  G.Audio.rock();
  G.ItemFX.rockBroken(room, game, x, y);
}

/** Whether it died on a rock. */
function meetRocks(shot: Shot, room: Room, game: Game): boolean {
  if (shot.dead || shot.spectral || !room.rockAt(shot.x, shot.y)) return false;
  if (shot.owner !== "player" || !G.ItemFX.shotBreaksRock(shot)) return bounceOrDie(shot);
  breakRock(shot, room, game);
  return true;
}

/** Whether it died on a prop. */
function meetProps(shot: Shot, room: Room, game: Game): boolean {
  return !shot.dead && room.shotHitsProp(shot, game) && bounceOrDie(shot);
}

function markWall(shot: Shot, room: Room, game: Game): void {
  if (shot.owner === "enemy") {
    G.StoneFX.enemyWall(shot, room, game);
    return;
  }
  G.FX.wallHit(room, shot.x, shot.y, (shot.skin && G.Skins.SKINS[shot.skin]?.wallFx) || shot.elem);
  G.ItemFX.onShotWall(shot, room, game);
  // `child` ends the splitting after one generation.
  if (shot.mods.split && !shot.child) shot.splash(room);
}

export function setupShotFlight(): void {
  extend<Shot, ShotFlight>(G.Shot.prototype, {
    update(room, game) {
      if ((this.adv || 0) > 0) {
        catchUp(this, room, game);
        return;
      }
      this.life++;
      // One sum tests four numbers, as NaN or an infinity in any of them spoils it. Such a shot
      // ends before the trail, the walls or `shotDied` see it.
      if (!Number.isFinite(this.x + this.y + this.vx + this.vy)) {
        this.dead = true;
        return;
      }
      if (!this._gk) checkSpectral(this);
      // Must come before the move, as `px` and `py` are where the step began.
      leaveTrail(this, room);
      if (this.w && G.Weapons.shotTick(this, room, game)) {
        if (!this.dead) room.shotHitsProp(this, game);
        if (this.dead) G.Weapons.shotDied(this, room, game, false);
        return;
      }
      if (this.homing) steer(this, room, game);
      // Speed changes before place: an arc fired at -12 with gravity 0.3 rises 11.7 in its first
      // step.
      this.vy += this.gravity;
      this.x += this.vx;
      this.y += this.vy;
      this.traveled += Math.sqrt(this.vx * this.vx + this.vy * this.vy);
      grow(this);
      tire(this);
      // The order counts. A shot spent by `tire` skips these tests and leaves no mark; one turned
      // by a wall still goes on to rocks and props in the same step, where it may use up another
      // bounce.
      const wallHit = (!this.dead && meetWalls(this)) || meetRocks(this, room, game) || meetProps(this, room, game);
      if (wallHit) markWall(this, room, game);
      if (this.dead && this.w) G.Weapons.shotDied(this, room, game, wallHit);
    },

    splash(room) {
      // The children start two steps back from the wall and spread around the way the shot came.
      // From speed 8, radius 6 and damage 10 they get speed 6.4, damage 5 and radius 4, since 3.6
      // is below the least.
      const back = Math.atan2(-this.vy, -this.vx);
      const speed = Math.max(4, 0.8 * Math.hypot(this.vx, this.vy));
      const x = this.x - 2 * this.vx;
      const y = this.y - 2 * this.vy;
      const { ownerP, color, elem, luck } = this;
      for (const off of SPLASH.angles) {
        const child = new G.Shot(x, y, Math.cos(back + off) * speed, Math.sin(back + off) * speed, {
          owner: "player",
          ownerP,
          color,
          elem,
          luck,
          range: SPLASH.range,
          dmg: this.dmg / 2,
          r: Math.max(4, 0.6 * this.r),
        });
        child.child = true;
        room.shots.push(child);
      }
    },
  });
}
