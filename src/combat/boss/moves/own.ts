/** The nine moves that every boss knows by itself. Their shots are aimed and hit as other enemies' do. */
import type { Vector } from "../../../core/math";
import type { Game } from "../../../game/game";
import { G, set } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import type { BulletOptions } from "../../enemy/attack";
import type { Boss } from "../boss";
import { follow, setCourse } from "./bounces";
import { countOf, dustBehind, facePrey, fadeTo, preyOf, shake, sight, stateOf } from "./kit";
import type { BossMove } from "./moves";

/**
 * Steps and strengths of the dash. The whole set is also handed to setCourse, so a change here can
 * alter the course as well as the timing in `dash`.
 */
const DASH = { from: 28, until: 84, faster: 1, returns: true, bounces: 3, stun: 22, breaks: 50 };
const LASER = { from: 32, until: 45, w: 22, speed: 13, r: 8, range: 1200 };
const BURST = [15, 22, 29, 36, 43, 50];

/**
 * Four also stands in for a speed of 0 in the row.
 */
const shotSpeed = (boss: Boss): number => boss.def.shotSpeed || 4;

function fireAt(boss: Boss, angle: number, room: Room, game: Game, options: BulletOptions): void {
  boss.fire(Math.cos(angle), Math.sin(angle), room, game, options);
}

function fireAllRound(boss: Boss, count: number, turn: number, room: Room, game: Game, options: BulletOptions): void {
  for (let i = 0; i < count; i++) fireAt(boss, turn + (i * 2 * Math.PI) / count, room, game, options);
}

/** What its row says of its plain shots. */
const plainShot = ({ def }: Boss): BulletOptions => ({ bounce: def.bounceShots, poison: def.poison });

/**
 * Rocks break around the point one radius ahead of the centre, where the body's front edge meets
 * the obstacle, and not around the boss's middle.
 */
function crash(boss: Boss, way: Vector, room: Room, game: Game): void {
  const { x, y, r } = boss;
  shake(game, 10);
  room.breakRocksNear(x + way.x * r, y + way.y * r, DASH.breaks, game);
  G.FX.burst(room, x + way.x * r, y + way.y * r, 12, ["#c8c0b0", "#8a8478"], { speed: 4, size: 3, life: 24 });
  G.Audio.rock();
  boss.stun = DASH.stun;
  boss.endAction();
}

/**
 * The direction is fixed at the first step, so the target can step aside while the boss charges
 * up. After that `follow` says how the run goes: no step yet means charging, a new way means a
 * bounce, and an end means a crash with a stun. A run that meets no end stops at step 84 without
 * one.
 */
const dash: BossMove = (boss, action, room, game, dx, dy, dist) => {
  const { t } = action;
  const data = stateOf(action, () => {
    const way = { x: dx / dist, y: dy / dist };
    const speed = boss.def.dashSpeed || 3.6 * boss.speed;
    const turns = boss.def.bounceDash ? DASH.bounces : 0;
    return { way, bounces: 0, course: setCourse(boss, room, way, { ...DASH, speed, turns }) };
  });
  const step = follow(boss, room, data.course, t);
  boss.setAnim(step ? "Walk" : "Charge");
  boss.face(data.way.x, data.way.y);
  if (t === DASH.from - 1) {
    shake(game, 4);
    dustBehind(boss, room);
  }
  if (!step) return;
  data.dashing = true;
  if (t % 3 === 0) dustBehind(boss, room);
  if (step.ends) {
    crash(boss, data.way, room, game);
    // The crash has already ended the move; going on could end it a second time.
    return;
  }
  if (step.way) {
    data.way = step.way;
    data.bounces++;
    shake(game, 5);
  }
  if (t >= DASH.until) boss.endAction();
};

const ring: BossMove = (boss, { t, a1 }, room, game) => {
  const count = countOf(a1, 8);
  const again = boss.phase > 1;
  if (t === 1 || (again && t === 30)) boss.attackAnim();
  if (t === 15 || (again && t === 44)) {
    // The second ring is turned by half the space between shots, so it fills the gaps of the
    // first: with 8 shots they lie 45 degrees apart and the turn is 22.5. Step 44 gets here only
    // in a later phase.
    fireAllRound(boss, count, t === 44 ? Math.PI / count : 0, room, game, plainShot(boss));
    shake(game, 4);
  }
  if (t > (again ? 60 : 34)) boss.endAction();
};

const spread: BossMove = (boss, { t, a1 }, room, game) => {
  if (t === 1) boss.attackAnim();
  if (t <= 15) facePrey(boss, game);
  if (t === 15) {
    const count = countOf(a1, 3);
    const aim = boss.aimAngle(preyOf(boss, game), shotSpeed(boss));
    // The fan is centred on the aim: 3 shots leave at -0.22, 0 and 0.22 radians. An even count
    // sends none straight along it; 4 leave at -0.33, -0.11, 0.11 and 0.33.
    for (let i = 0; i < count; i++) fireAt(boss, aim + 0.22 * (i - (count - 1) / 2), room, game, plainShot(boss));
  }
  if (t > 32) boss.endAction();
};

const burst: BossMove = (boss, { t }, room, game) => {
  if (t === 1) boss.attackAnim();
  facePrey(boss, game);
  if (BURST.includes(t)) {
    const speed = 1.3 * shotSpeed(boss);
    if (t > BURST[0]) boss.attackAnim(true);
    // Each shot is aimed anew. The aim is worked out for a speed, so it must be the same one that
    // the shot is given.
    fireAt(boss, boss.aimAngle(preyOf(boss, game), speed), room, game, { speed });
  }
  if (t > 55) boss.endAction();
};

function callMinion(boss: Boss, key: string, room: Room, game: Game): void {
  // The place is drawn from the run's own generator, not from Math.random, because a saved run
  // must find it again.
  const { x, y } = room.freeSpot(game.rng, { near: boss, minDist: 50, maxDist: 140 });
  const minion = new G.Enemy(key, x, y, game, G.BossKit.minionHp(game));
  minion.spawnT = 40;
  minion.minion = true;
  if (boss.infDmg) {
    // At most 2 of the boss's extra damage passes on: a boss with 3 gives its minion 2, added to
    // the minion's own damage.
    minion.infDmg = Math.min(2, boss.infDmg);
    minion.dmg += minion.infDmg;
  }
  room.enemies.push(minion);
  game.particles(x, y, 10, boss.shotColor);
}

const summon: BossMove = (boss, { t, a1 = "", a2 }, room, game) => {
  if (t === 6) boss.attackAnim();
  // With an unknown key nobody comes, but the move still takes its full time. A missing count was
  // read as 0, which countOf turns into 2.
  if (t === 20 && a1 in G.ENEMIES) {
    for (let i = countOf(a2, 2); i > 0; i--) callMinion(boss, a1, room, game);
  }
  if (t > 40) boss.endAction();
};

const teleport: BossMove = (boss, { t }, room, game) => {
  // Called once, when the boss has faded out at step 18, so the spot is measured from where the
  // prey is then and not from where it was at the start.
  const arrive = (): Vector => {
    const spot = room.freeSpot(game.rng, { near: preyOf(boss, game), minDist: 130, maxDist: 260 });
    game.particles(spot.x, spot.y, 14, boss.shotColor);
    return spot;
  };
  if (fadeTo(boss, t, room, boss.shotColor, arrive)) boss.endAction(10);
};

const homing: BossMove = (boss, { t, a1 }, room, game) => {
  const count = countOf(a1, 3);
  if (t === 1) boss.attackAnim();
  // A whole number on every twelfth step from 15 on: 3 shots leave at steps 15, 27 and 39, and the
  // move ends at step 68.
  const shots = (t - 15) / 12;
  if (shots >= 0 && shots < count && Number.isInteger(shots)) {
    if (shots > 0) boss.attackAnim(true);
    const speed = 0.6 * shotSpeed(boss);
    fireAt(boss, game.rng.float(0, 2 * Math.PI), room, game, { speed, homing: true, r: 9, range: 900 });
  }
  if (t > 15 + 12 * count + 16) boss.endAction();
};

const gasring: BossMove = (boss, { t, a1 }, room, game) => {
  if (t === 1) boss.attackAnim();
  const cloud = { speed: 1.6, r: 12, range: 260, linger: 120, poison: true };
  if (t === 15) fireAllRound(boss, countOf(a1, 12), 0, room, game, cloud);
  if (t > 45) boss.endAction();
};

const laser: BossMove = (boss, action, room, game, dx, dy) => {
  const { t } = action;
  const data = stateOf<{ aim: number }>(action, () => ({ aim: Math.atan2(dy, dx) }));
  if (t < LASER.from) {
    boss.setAnim("Charge");
    facePrey(boss, game);
    // The aim changes for the last time at step 28, which leaves four steps to get out of the line
    // before the first shot at 32.
    if (t % 4 === 0) data.aim = Math.atan2(dy, dx);
    // Each line lasts 5 steps and the next comes within 4, so the warning has no breaks. The one
    // laid at step 28 gets 32 - 28 + 1 = 5 as well.
    if (t === 1 || t % 4 === 0) sight(boss, room, boss, data.aim, LASER.w, Math.min(5, LASER.from - t + 1));
    game.telegraph = { x: boss.x, y: boss.y, a: data.aim, t: 2, color: boss.shotColor };
    return;
  }
  if (t === LASER.from) {
    boss.attackAnim(true);
    shake(game, 6);
  }
  // One shot at each step from 32 to 45, 14 in all, along the same locked angle, so that together
  // they make the beam.
  if (t <= LASER.until) fireAt(boss, data.aim, room, game, LASER);
  else boss.endAction(30);
};

const ALL = { dash, ring, spread, burst, summon, teleport, homing, gasring, laser };

/**
 * Taken from the table, so a move added there becomes part of MoveName and then needs a name in
 * MOVE_NAMES.
 */
export type OwnMove = keyof typeof ALL;

/**
 * Without a prototype, a lookup finds only these moves and nothing that objects inherit.
 */
export const OWN_MOVES: Record<string, BossMove> = set(Object.create(null), ALL);
