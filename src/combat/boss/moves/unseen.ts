/**
 * Moves for which the boss leaves sight and comes back elsewhere, each under its name. While it is away nobody can touch
 * it, nor be touched by it; where it will come back shows on the ground.
 */
import type { Vector } from "../../../core/math";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import type { Player } from "../../player/player";
import type { Boss } from "../boss";
import { ARRIVES } from "../clock";
import type { Tell, TellSpec } from "../types";
import {
  beside,
  callOff,
  countOf,
  dustBehind,
  eitherWay,
  fireCircle,
  hold,
  livingPlayers,
  preyOf,
  ram,
  ramAround,
  SHOCK,
  shake,
  shootSound,
  stateOf,
  TURN,
} from "./kit";
import type { BossMove, BossShotOptions } from "./moves";

const RED = "#ff5050";
const DEBRIS = ["#b89a6a", "#8a7a5a", "#d8c8a0"];
const CLOD: BossShotOptions = { r: 9, color: "#b89a6a", elem: "rock", spectral: true };

/** A move in stages: `k` counts the steps of the present one. */
interface Staged {
  stage: string;
  k: number;
}

/**
 * The moves raise `k` before they read it, so the first step of a new stage sees 1 and not 0.
 */
function enter(data: Staged, stage: string): void {
  data.stage = stage;
  data.k = 0;
}

/**
 * The counterpart of `appear`. A stage that hides the boss with this must lead to `appear` in the
 * end, or the boss stays untouchable and unseen.
 */
function vanish(boss: Boss): void {
  boss.intangible = true;
  boss.contact = false;
  boss.vis.hide = 1;
}

/**
 * Also resets height and opacity, which the stages before have changed. Anything that should
 * differ, such as a fade-in, has to be set after this call.
 */
function appear(boss: Boss): void {
  boss.intangible = false;
  boss.contact = true;
  boss.alpha = 1;
  boss.z = 0;
  boss.vis.hide = 0;
  boss.cameT = ARRIVES;
}

/** A warning that goes after the target for a while. */
function mark(boss: Boss, room: Room, game: Game, until: number, more: Partial<Tell>): Tell {
  const prey = preyOf(boss, game);
  // Just a player is followed. Any other target gets a circle that stays where the target stood
  // when the warning was made.
  const follow = prey.kind === "player" ? { p: prey as Player, until } : undefined; // its kind says so
  const spec: TellSpec = { k: "circle", x: prey.x, y: prey.y, b: boss, ...more };
  return G.BossKit.tell(room, follow ? { ...spec, follow } : spec);
}

interface Dive extends Staged {
  tell: Tell;
  /**
   * True for a lane that runs down the room, false for one across it.
   */
  upright: boolean;
  /**
   * 1 flies right or down, -1 left or up.
   */
  way: 1 | -1;
  passes: number;
  /**
   * Whom this pass has struck already. It is emptied when the next pass begins.
   */
  hit: Player[];
  dashing?: boolean;
}

/**
 * A pass starts `from` outside one edge of the room and is over `beyond` outside the opposite one.
 * `warned` is how long the strip shows before the flight, `steps` how long it is held for the
 * flight itself.
 */
const PASS = { speed: 24, beyond: 60, from: 40, warned: 38, steps: 40 };

/** A strip over the whole room, through the target. */
function showLane(boss: Boss, data: Dive, room: Room, game: Game): void {
  const { OX, OY, RW, RH } = G.C;
  const { clamp } = G.M;
  const prey = preyOf(boss, game);
  const width = 2.4 * boss.r;
  // The strip is centred on the target but pushed back to lie wholly inside the room. With a boss
  // of radius 30 it is 72 wide. For a target 10 from the left wall it would start 26 outside, so
  // it starts at the wall instead.
  const lane = data.upright
    ? { x: clamp(prey.x - width / 2, OX, OX + RW - width), y: OY, w: width, h: RH }
    : { x: OX, y: clamp(prey.y - width / 2, OY, OY + RH - width), w: RW, h: width };
  data.tell = G.BossKit.tell(room, { k: "rect", ...lane, T: PASS.warned, col: RED, b: boss });
}

function beginPass(boss: Boss, data: Dive): void {
  const { OX, OY, RW, RH } = G.C;
  // The course comes from the strip that was shown and not from the target, which may have walked
  // on since. The boss flies exactly where it warned.
  const { x, y, w = 0, h = 0 } = data.tell;
  data.way = eitherWay();
  data.hit = [];
  data.dashing = true;
  // Outside the room on the side it comes from: 40 before the left or upper edge, or 40 past the
  // right or lower one.
  const start = data.way > 0 ? -PASS.from : PASS.from;
  boss.x = data.upright ? x + w / 2 : (data.way > 0 ? OX : OX + RW) + start;
  boss.y = data.upright ? (data.way > 0 ? OY : OY + RH) + start : y + h / 2;
  boss.z = 0;
  boss.alpha = 1;
  boss.vis.hide = 0;
  G.Audio.bossRoar();
}

function flyPass(boss: Boss, data: Dive, letters: string, room: Room, game: Game): void {
  const { upright, way, k } = data;
  if (upright) boss.y += PASS.speed * way;
  else boss.x += PASS.speed * way;
  boss.setAnim("Walk");
  boss.face(upright ? 0 : way, upright ? way : 0);
  for (const player of livingPlayers(game)) {
    // At 24 a step the boss overlaps a player for several steps, so without the list one pass
    // would ram the same player repeatedly.
    if (data.hit.includes(player) || G.M.dist(player.x, player.y, boss.x, boss.y) >= boss.r + 14) continue;
    data.hit.push(player);
    ram(boss, player, room, game);
  }
  if (letters.includes("r") && k % 5 === 0) {
    // Rocks fly off sideways, one for every 120 of flight. On a lane across they alternate, down
    // at k = 5 and up at k = 10. On a lane down the room they all go right.
    const angle = upright ? 0 : k % 10 === 0 ? -TURN / 4 : TURN / 4;
    G.BossKit.shot(boss, room, boss.x, boss.y, angle, 2.4, { ...CLOD, range: 260 });
  }
  if (letters.includes("f") && k % 4 === 0) G.BossKit.zone(room, "fire", boss.x, boss.y, 28, 180);
}

function pastRoom(boss: Boss, { upright, way }: Dive): boolean {
  const { OX, OY, RW, RH } = G.C;
  const [at, start, end] = upright ? [boss.y, OY, OY + RH] : [boss.x, OX, OX + RW];
  // Looks at the edge ahead alone, as the pass begins outside the one behind.
  return way > 0 ? at > end + PASS.beyond : at < start - PASS.beyond;
}

/** Up into the air and down a lane. r: drops rocks, f: leaves fire. */
export const dive: BossMove = (boss, action, room, game) => {
  const data = stateOf(action, () => ({ stage: "rise", k: 0, passes: 0 }) as Dive); // the rest comes with the first lane
  // The stages below test this copy. `enter` resets the stored counter without changing it.
  const k = ++data.k;
  switch (data.stage) {
    case "rise":
      boss.intangible = true;
      boss.contact = false;
      boss.z = 14 * k;
      boss.alpha = Math.max(0, 1 - k / 14);
      if (k < 14) break;
      // The first lane is always across. From the second phase on, every other one runs down the
      // room, so three passes go across, down, across.
      data.upright = data.passes % 2 === 1 && boss.phase > 1;
      vanish(boss);
      showLane(boss, data, room, game);
      enter(data, "wait");
      break;
    case "wait":
      if (k < data.tell.T) break;
      beginPass(boss, data);
      hold(data.tell, PASS.steps);
      enter(data, "pass");
      break;
    case "pass": {
      flyPass(boss, data, String(action.a2), room, game);
      if (!pastRoom(boss, data)) break;
      data.dashing = false;
      callOff(data.tell);
      data.passes++;
      if (data.passes < countOf(action.a1, 1)) {
        enter(data, "rise");
        // The next step counts this to 14, the one at which the rise is done and a new lane is
        // shown. It has to stay one below the limit in "rise".
        data.k = 13; // it is up already
        break;
      }
      const { x, y } = room.freeSpot(game.rng, { near: preyOf(boss, game), minDist: 160, maxDist: 280 });
      boss.x = x;
      boss.y = y;
      appear(boss);
      // Must follow `appear`, which makes the boss fully opaque. The landing fades it in over 12
      // steps.
      boss.alpha = 0;
      enter(data, "land");
      break;
    }
    case "land":
      boss.alpha = Math.min(1, k / 12);
      if (k >= 12) boss.endAction();
  }
};

interface Tracking extends Staged {
  tell: Tell;
  /**
   * How often it has struck so far, compared with the count that the move asks for.
   */
  times: number;
}

const beginTracking = (stage: string) => () => ({ stage, k: 0, times: 0 }) as Tracking; // the warning comes when it is gone

function comeUp(boss: Boss, data: Tracking, quakes: boolean, room: Room, game: Game): void {
  appear(boss);
  ramAround(boss, 70, room, game);
  // The quake leaves a gap at a random angle. Without it ten clods fly in a full circle, which is
  // turned by 0.3 more at each further strike. They stand about 0.63 apart, so the second circle
  // goes nearly through the spaces of the first.
  if (quakes) fireCircle(boss, room, boss, 18, { ...SHOCK, speed: 3.2, gap: Math.random() * TURN, half: 0.4 });
  else fireCircle(boss, room, boss, 10, { ...CLOD, speed: 3.6, turn: 0.3 * data.times });
  shake(game, 12);
  G.Audio.rock();
  G.FX.burst(room, boss.x, boss.y, 16, DEBRIS, { speed: 5, size: 3.5, life: 30, grav: 0.2, floor: boss.y + boss.r });
  boss.attackAnim(true);
  boss.settle(room);
  // Raised after the shots, so that the first circle is not turned, and before the caller decides
  // whether to dig again.
  data.times++;
}

/** Digs in and comes up under the target. q: with a quake. */
export const burrow: BossMove = (boss, action, room, game) => {
  const data = stateOf<Tracking>(action, beginTracking("dig"));
  const k = ++data.k;
  switch (data.stage) {
    case "dig":
      boss.intangible = true;
      // It sinks from sight over 18 steps and cannot be hit from the first of them, while its own
      // contact is switched off at the end by `vanish`.
      boss.alpha = Math.max(0, 1 - k / 18);
      if (k % 4 === 0) dustBehind(boss, room);
      if (k < 18) break;
      vanish(boss);
      // The circle follows a player for 24 of its 46 steps. The 22 that are left are the time to
      // get out of it.
      data.tell = mark(boss, room, game, 24, { r: 64, T: 46 });
      enter(data, "track");
      break;
    case "track":
      // The boss travels unseen with its warning, so it comes up exactly where the circle came to
      // rest.
      boss.x = data.tell.x;
      boss.y = data.tell.y;
      if (k % 6 === 0) dustBehind(boss, room);
      if (k < data.tell.T) break;
      comeUp(boss, data, String(action.a2).includes("q"), room, game);
      enter(data, data.times < countOf(action.a1, 1) ? "dig" : "rest");
      break;
    case "rest":
      if (k >= 20) boss.endAction();
  }
};

/**
 * The fall takes 400 / 40 = 10 steps, and "aim" counts on that.
 */
const FALL = { height: 400, speed: 40 };
/** `follows`: for how many steps its shadow goes after the target; then there is time to get out from under it. */
const IMPACT = {
  small: { r: 84, shots: 12, blast: 70, T: 42, follows: 12 },
  big: { r: 112, shots: 18, blast: 110, T: 52, follows: 4 },
};

function strikeDown(boss: Boss, isBig: boolean, room: Room, game: Game): void {
  const { r, shots, blast } = isBig ? IMPACT.big : IMPACT.small;
  appear(boss);
  ramAround(boss, r, room, game);
  fireCircle(boss, room, boss, shots, { speed: 3.8, r: 9 });
  G.FX.explosion(room, boss.x, boss.y, blast);
  // Just the big one leaves pools. There are three, about a third of a turn apart, on an ellipse
  // that is flatter than wide.
  for (let i = 0; isBig && i < 3; i++) {
    const [x, y] = [boss.x + 70 * Math.cos(2.1 * i), boss.y + 45 * Math.sin(2.1 * i)];
    G.BossKit.zone(room, "energy", x, y, 36, 240);
  }
  room.breakRocksNear(boss.x, boss.y, 80, game);
  boss.settle(room);
  shake(game, 16);
  G.Audio.rock();
}

/** Out of sight above, and down on the target. b: a big one. */
export const meteor: BossMove = (boss, action, room, game) => {
  const data = stateOf<Tracking>(action, beginTracking("rise"));
  const isBig = String(action.a2).includes("b");
  const impact = isBig ? IMPACT.big : IMPACT.small;
  const k = ++data.k;
  switch (data.stage) {
    case "rise":
      boss.intangible = true;
      boss.contact = false;
      boss.z = 22 * k;
      if (k < 18) break;
      vanish(boss);
      data.tell = mark(boss, room, game, impact.follows, { r: impact.r, T: impact.T });
      enter(data, "aim");
      break;
    case "aim":
      boss.x = data.tell.x;
      boss.y = data.tell.y;
      // Breaks off early by the length of the fall, so that the impact meets the end of the
      // warning. For the small one that is 42 - 10 = 32 steps of aiming and then 10 of falling.
      if (k < data.tell.T - FALL.height / FALL.speed) break;
      // It can be seen while it falls, but stays untouchable until `strikeDown` calls `appear`.
      boss.vis.hide = 0;
      boss.z = FALL.height;
      enter(data, "fall");
      break;
    case "fall":
      boss.z = Math.max(0, FALL.height - FALL.speed * k);
      if (boss.z > 0) break;
      strikeDown(boss, isBig, room, game);
      data.times++;
      enter(data, data.times < countOf(action.a1, 1) ? "rise" : "rest");
      break;
    case "rest":
      if (k >= 22) boss.endAction();
  }
};

/** Gone, and behind the target. */
export const ambush: BossMove = (boss, action, room, game, dx, dy, dist) => {
  const { t, data } = action;
  if (t < 16) {
    boss.alpha = 1 - t / 16;
    boss.intangible = true;
  }
  if (t === 16) {
    const place = beside(preyOf(boss, game), (80 * dx) / dist, (60 * dy) / dist, 40);
    // Settled here and kept. The mark shows for 22 steps, up to the return at step 38, and whoever
    // moves on in that time is no longer next to it.
    data.place = place;
    vanish(boss);
    G.BossKit.tell(room, { k: "mark", ...place, T: 22, col: "#b06aff", b: boss });
  }
  if (t === 38) {
    const { x, y } = data.place as Vector; // set at step 16
    boss.x = x;
    boss.y = y;
    appear(boss);
    boss.attackAnim(true);
    fireCircle(boss, room, boss, 8, { speed: 3.8 });
    shootSound(action);
  }
  if (t > 52) boss.endAction();
};
