/**
 * The ten characters of enemies. Each mind looks at the scene and either asks for a movement or does something that
 * ends the enemy's step. Numbers are pixels and steps.
 */
import type { AiKind } from "../../data/enemy-def";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import type { Entity } from "../entity";
import type { Player } from "../player/player";
import { type AttackKind, depth, type Enemy } from "./enemy";

/** What an enemy sees when it decides. One record serves all of them, refilled for each. */
export interface Scene {
  room: Room;
  game: Game;
  target: Entity;
  dist: number;
  /** Unit vector to the target. */
  ux: number;
  uy: number;
  /** .35 to 1, by depth. */
  skill: number;
  /** The movement asked for, in shares of the enemy's speed. */
  moveX: number;
  moveY: number;
}

/** Answers whether the enemy's step is over. */
type Mind = (enemy: Enemy, scene: Scene) => boolean;

/**
 * For rows whose cooldown is missing or 0.
 */
const COOLDOWN = 90;
const CHASE = { lungeAt: 110, lungeCd: 110, flankFrom: 120, flankAt: 70 };
const WANDER = { turnEvery: 50, lungeAt: 90, lungeCd: 140, lungeSkill: 0.5, drawnWithin: 140 };
const FLYER = { wobble: 0.8, backOff: 70, sight: 420 };
/**
 * Below weakAt of its life a shooter keeps 220 to 320 away instead of 150 to 270.
 */
const SHOOTER = { near: 150, far: 270, weakNear: 220, weakFar: 320, weakAt: 0.35 };
const CHARGER = { speed: 6, lane: 24, reach: 420, diagReach: 320, charge: 45, cd: 70, dazed: 32, tired: 18 };
const BURROW = { first: 70, under: 80, up: 190, cd: 85, chooseAt: 26, soil: "#b08050" };
const GHOST = { cycle: 240, fadeAt: 170, fade: 40, harmlessBelow: 0.35, sight: 400, circleWithin: 90 };
const TELEPORTER = { cycle: 170, lastShot: 140, fadeAt: 150, goneAt: 160, spark: "#f27bd0" };
const COPY = { keeps: 170 };

/** Walks to a point, round whatever stands in the way. */
function steer(enemy: Enemy, scene: Scene, x: number, y: number, share = 1): void {
  const way = scene.room.pathDir(enemy, x, y);
  // Adds to what is already asked for, so a mind can mix this with a drift or a push; the movement
  // has to be cleared before each mind runs.
  scene.moveX += way.x * share;
  scene.moveY += way.y * share;
}

/**
 * Always answers true, so a mind can return it directly and end the step. The cooldown is set as
 * the attack begins, not when it lands.
 */
function strike(enemy: Enemy, kind: AttackKind, cooldown: number): true {
  enemy.cd = cooldown;
  enemy.beginAttack(kind);
  return true;
}

const chase: Mind = (enemy, scene) => {
  const { room, target, dist } = scene;
  if (dist < CHASE.lungeAt && enemy.cd <= 0 && enemy.canAttack(room)) {
    return strike(enemy, "lunge", enemy.def.cooldown || CHASE.lungeCd);
  }
  let { x, y } = target;
  if (dist > CHASE.flankFrom) {
    // The bearing from the target back to the enemy, turned by its own flank. A flank of 1.2 turns
    // it by 0.42 at skill 0.35 and by the full 1.2 at skill 1, so deeper packs come from more
    // sides. Within 120 pixels it heads straight in.
    const side = Math.atan2(-scene.uy, -scene.ux) + enemy.flank * scene.skill;
    x += Math.cos(side) * CHASE.flankAt;
    y += Math.sin(side) * CHASE.flankAt;
  }
  steer(enemy, scene, x, y);
  // Keeps chasers from melting into one another on the way.
  const push = room.separation(enemy);
  scene.moveX += push.x;
  scene.moveY += push.y;
  return false;
};

const wander: Mind = (enemy, scene) => {
  const { room, target, dist } = scene;
  // Skill passes 0.5 at floor index 2 (0.53); above that floor wanderers only walk.
  if (dist < WANDER.lungeAt && enemy.cd <= 0 && scene.skill > WANDER.lungeSkill && enemy.canAttack(room)) {
    return strike(enemy, "lunge", WANDER.lungeCd);
  }
  const ahead = enemy.r + 8;
  // A new enemy has no direction yet, and one with none would stand still until its clock came
  // round.
  const lost = !enemy.wx && !enemy.wy;
  if (
    lost ||
    enemy.t % WANDER.turnEvery === 0 ||
    room.solidAt(enemy.x + enemy.wx * ahead, enemy.y + enemy.wy * ahead)
  ) {
    const heading = scene.game.rng.float(0, 2 * Math.PI);
    enemy.wx = Math.cos(heading);
    enemy.wy = Math.sin(heading);
  }
  // Near the target it keeps 30 percent of its own way and adds 70 percent of the way there, so it
  // drifts closer without truly hunting.
  const drawn = dist < WANDER.drawnWithin;
  scene.moveX = enemy.wx * (drawn ? 0.3 : 1);
  scene.moveY = enemy.wy * (drawn ? 0.3 : 1);
  if (drawn) steer(enemy, scene, target.x, target.y, 0.7);
  return false;
};

const flyer: Mind = (enemy, scene) => {
  const { def } = enemy;
  const ready = def.shoots && enemy.cd <= 0 && scene.dist < FLYER.sight;
  if (ready && enemy.sees(scene.room, scene.target) && enemy.canAttack(scene.room)) {
    return strike(enemy, "shoot", def.cooldown || COOLDOWN);
  }
  // Skill steadies the flight: the usual 0.8 becomes about 0.81 at skill 0.35 and 0.6 at skill 1.
  // The sum is brought to length 1 below, so the wobble bends the path but does not change the
  // speed.
  const wobble = (def.erratic || FLYER.wobble) * (1.15 - 0.4 * scene.skill);
  const pull = def.shoots && scene.dist < FLYER.backOff ? 1 - 1.4 : 1; // the others have nothing but their touch
  const x = scene.ux * pull + Math.cos(enemy.t / 11) * wobble;
  const y = scene.uy * pull + Math.sin(enemy.t / 7) * wobble;
  const length = Math.hypot(x, y) || 1;
  scene.moveX = x / length;
  scene.moveY = y / length;
  return false;
};

const shooter: Mind = (enemy, scene) => {
  const { room, target, game, dist } = scene;
  // Runs before any return, so the change of side goes on even while the target is out of sight.
  if (--enemy.strafeT <= 0) {
    enemy.strafe = -enemy.strafe;
    enemy.strafeT = game.rng.int(60, 140);
  }
  if (!enemy.sees(room, target)) {
    // Keeps a short wait in hand, so that it does not fire in the very step in which the target
    // comes into view.
    if (enemy.cd <= 0) enemy.cd = 10;
    steer(enemy, scene, target.x, target.y);
    return false;
  }
  if (enemy.cd <= 0) {
    if (enemy.canAttack(room)) return strike(enemy, "shoot", enemy.def.cooldown || COOLDOWN);
    // Too many are attacking: ask again in 15 steps instead of at once.
    enemy.cd = 15;
  }
  const weak = enemy.hp < SHOOTER.weakAt * enemy.maxHp;
  if (dist > (weak ? SHOOTER.weakFar : SHOOTER.far)) {
    steer(enemy, scene, target.x, target.y);
    return false;
  }
  const backing = dist < (weak ? SHOOTER.weakNear : SHOOTER.near);
  // Too close, it goes straight back; otherwise sideways, at a right angle to the target, with
  // strafe choosing the side.
  let x = backing ? -scene.ux : -scene.uy * enemy.strafe;
  let y = backing ? -scene.uy : scene.ux * enemy.strafe;
  const ahead = enemy.r + 10;
  // Blocked, it turns right round. One that was backing off therefore steps toward the target for
  // now.
  if (room.solidAt(enemy.x + x * ahead, enemy.y + y * ahead)) {
    enemy.strafe = -enemy.strafe;
    x = -x;
    y = -y;
  }
  scene.moveX = backing ? x : 0.7 * x;
  scene.moveY = backing ? y : 0.7 * y;
  return false;
};

/**
 * Asks neither for sight nor for canAttack, and while it waits it answers false without a
 * movement.
 */
const turret: Mind = (enemy) => enemy.cd <= 0 && strike(enemy, "turret", enemy.def.cooldown || COOLDOWN);

/**
 * Moves the enemy itself instead of asking for a movement, as the charge ends the step. At speed 6
 * the 45 steps make 44 moves, 264 pixels, since the last only stops it.
 */
function rush(enemy: Enemy, { room, game }: Scene): void {
  const speed = enemy.def.chargeSpeed || CHARGER.speed;
  const x = enemy.x + enemy.wx * speed;
  const y = enemy.y + enemy.wy * speed;
  const tired = --enemy.stateT <= 0;
  if (!tired && !room.solidAt(x, y) && room.inside(x, y, enemy.r)) {
    enemy.x = x;
    enemy.y = y;
  } else {
    enemy.state = "idle";
    enemy.cd = CHARGER.cd;
    // Running out of steps costs 18, a wall 32. If both happen in one step, it counts as tired.
    enemy.stun = tired ? CHARGER.tired : CHARGER.dazed;
    if (!tired) {
      game.shake = Math.max(game.shake, 5);
      G.FX.dust(room, x, y);
      G.Audio.rock();
    }
  }
  enemy.face(enemy.wx, enemy.wy);
  enemy.setAnim("Walk");
}

/**
 * Goes from idle to windup to charge, and rush sets it back to idle.
 */
const charger: Mind = (enemy, scene) => {
  const { room, target } = scene;
  if (enemy.state === "charge") {
    rush(enemy, scene);
    return true;
  }
  if (enemy.state === "windup") {
    enemy.setAnim("Charge");
    if (--enemy.stateT <= 0) {
      enemy.state = "charge";
      enemy.stateT = CHARGER.charge;
    }
    return true;
  }
  const diag = Boolean(enemy.def.diag);
  // Aims where the target will be, up to 18 steps ahead: a speed of 4 at skill 0.5 gives 36
  // pixels.
  const aimX = target.x + target.vx * 18 * scene.skill;
  const aimY = target.y + target.vy * 18 * scene.skill;
  const dx = aimX - enemy.x;
  const dy = aimY - enemy.y;
  const dist = Math.hypot(dx, dy) || 1;
  const column = Math.abs(dx) < CHARGER.lane;
  // Without diag the target has to stand within 24 pixels of the enemy's row or column, because it
  // then runs only along one of them.
  const lined = diag ? dist < CHARGER.diagReach : dist < CHARGER.reach && (column || Math.abs(dy) < CHARGER.lane);
  if (enemy.cd <= 0 && lined && room.clearLine(enemy.x, enemy.y, aimX, aimY, 0.6 * enemy.r)) {
    // The direction is fixed here and not corrected during the run, so stepping aside during the
    // wind-up helps.
    enemy.wx = diag ? dx / dist : column ? 0 : Math.sign(dx);
    enemy.wy = diag ? dy / dist : column ? Math.sign(dy) : 0;
    enemy.state = "windup";
    enemy.stateT = Math.max(14, 22 - depth());
    enemy.face(enemy.wx, enemy.wy);
    return true;
  }
  // Not lined up yet: the straight runners close the smaller of the two gaps first, which is the
  // shortest way into a shared row or column.
  if (diag) steer(enemy, scene, target.x, target.y, 0.75);
  else if (Math.abs(dx) < Math.abs(dy)) steer(enemy, scene, aimX, enemy.y, 0.75);
  else steer(enemy, scene, enemy.x, aimY, 0.75);
  return false;
};

function bury(enemy: Enemy, steps: number): void {
  enemy.state = "hidden";
  enemy.stateT = steps;
  enemy.intangible = enemy.invisible = true;
  enemy.contact = false;
}

function surface(enemy: Enemy, { room, game, target }: Scene): void {
  // The spot announced by the dust, or a new one if none was chosen.
  const exit = enemy.emerge ?? room.freeSpot(game.rng, { near: target, minDist: 90, maxDist: 200 });
  enemy.x = exit.x;
  enemy.y = exit.y;
  enemy.emerge = null;
  enemy.state = "up";
  enemy.stateT = BURROW.up;
  enemy.cd = BURROW.cd;
  enemy.intangible = enemy.invisible = false;
  enemy.contact = true;
  game.particles(enemy.x, enemy.y, 8, BURROW.soil);
}

const burrow: Mind = (enemy, scene) => {
  const { room, game, target } = scene;
  enemy.stateT--;
  if (enemy.state === "idle") bury(enemy, BURROW.first);
  if (enemy.state === "hidden") {
    // Met once on the way down. The place is settled 26 steps before it rises, and dust marks it
    // every fifth step, so the player can get away even if the target has moved since.
    if (enemy.stateT === BURROW.chooseAt) {
      enemy.emerge = room.freeSpot(game.rng, { near: target, minDist: 90, maxDist: 200 });
    } else if (enemy.emerge && enemy.stateT % 5 === 0) {
      G.FX.dust(room, enemy.emerge.x, enemy.emerge.y + 10, BURROW.soil);
    }
    if (enemy.stateT <= 0) surface(enemy, scene);
    return true;
  }
  enemy.face(scene.ux, scene.uy);
  if (enemy.cd <= 0 && enemy.canAttack(room)) return strike(enemy, "shoot", enemy.def.cooldown || COOLDOWN);
  enemy.setAnim("Idle");
  // After 190 steps above ground it goes under again, for 80.
  if (enemy.stateT <= 0) {
    bury(enemy, BURROW.under);
    game.particles(enemy.x, enemy.y, 6, BURROW.soil);
  }
  return true;
};

const ghost: Mind = (enemy, scene) => {
  // In the cycle of 240 it is fully visible from phase 28 to 170 and then fades. At phase 200
  // alpha is 0.25, below 0.35, so it can neither be hit nor hurt by touch.
  const phase = enemy.t % GHOST.cycle;
  const fading = phase > GHOST.fadeAt;
  enemy.alpha = fading
    ? Math.max(0.08, 1 - (phase - GHOST.fadeAt) / GHOST.fade)
    : Math.min(1, 0.3 + phase / GHOST.fade);
  enemy.intangible = enemy.alpha < GHOST.harmlessBelow;
  enemy.contact = !enemy.intangible;
  const ready = enemy.def.shoots && enemy.cd <= 0 && !enemy.intangible && scene.dist < GHOST.sight;
  if (ready && enemy.canAttack(scene.room)) return strike(enemy, "shoot", enemy.def.cooldown || COOLDOWN);
  // Solid and close, it circles; fading, it heads for the target at 1.6 times its speed.
  if (!fading && scene.dist < GHOST.circleWithin) {
    scene.moveX = -scene.uy * enemy.strafe;
    scene.moveY = scene.ux * enemy.strafe;
  } else {
    scene.moveX = scene.ux * (fading ? 1.6 : 1);
    scene.moveY = scene.uy * (fading ? 1.6 : 1);
  }
  return false;
};

function reappear(enemy: Enemy, { room, game, target }: Scene): void {
  game.particles(enemy.x, enemy.y, 10, TELEPORTER.spark);
  const spot = room.freeSpot(game.rng, { near: target, minDist: 150, maxDist: 360 });
  enemy.x = spot.x;
  enemy.y = spot.y;
  game.particles(enemy.x, enemy.y, 10, TELEPORTER.spark);
  // Shields it for ten steps, as vulnerable needs spawnT to run out, and cd holds back its first
  // shot.
  enemy.spawnT = 10;
  enemy.cd = 30;
  enemy.alpha = 0.3;
  enemy.intangible = false;
}

const teleporter: Mind = (enemy, scene) => {
  // Relies on t moving by one per step: phase 0 must be met exactly for the jump to happen.
  const phase = enemy.t % TELEPORTER.cycle;
  if (phase === 0) {
    reappear(enemy, scene);
    return false;
  }
  // Loses 0.05 a step, but can still be hit up to phase 160.
  if (phase >= TELEPORTER.fadeAt) {
    enemy.alpha = Math.max(0.15, enemy.alpha - 1 / 20);
    enemy.intangible = phase > TELEPORTER.goneAt;
    return false;
  }
  enemy.alpha = Math.min(1, enemy.alpha + 0.08);
  enemy.intangible = false;
  const ready = phase < TELEPORTER.lastShot && enemy.cd <= 0 && enemy.canAttack(scene.room);
  return ready && strike(enemy, "shoot", enemy.def.cooldown || COOLDOWN);
};

const copy: Mind = (enemy, scene) => {
  const model = scene.target as Player; // decoys do not fool it
  // Taken anew whenever this mind runs, so a change in the player's looks carries over.
  enemy.dex = model.dex;
  enemy.shotColor = model.color;
  if (enemy.cd <= 0) return strike(enemy, "copy", enemy.def.cooldown || COOLDOWN);
  const way = scene.dist < COPY.keeps ? -0.8 : 0.8;
  scene.moveX = scene.ux * way;
  scene.moveY = scene.uy * way;
  return false;
};

/**
 * The type demands a mind for every AiKind. Bosses have the ai "boss", which is no key here.
 */
export const MINDS: Record<AiKind, Mind> = {
  chase,
  wander,
  flyer,
  shooter,
  turret,
  charger,
  burrow,
  ghost,
  teleporter,
  copy,
};
