/** Moves that are patterns of shots from the boss's own place, each exported under its name. */
import { G } from "../../../namespace";
import type { Shot } from "../../shot/shot";
import type { MoveData } from "../types";
import {
  aimOf,
  around,
  countOf,
  eitherWay,
  facePrey,
  fireCircle,
  PINK,
  preyOf,
  RELEASE,
  shootSound,
  stateOf,
  TURN,
  turnToward,
} from "./kit";
import type { BossMove, BossShotOptions } from "./moves";

const NEEDLE: BossShotOptions = { r: 6, range: 2000, color: "#ffe070" };
const SPLINTER = { speed: 3.8, r: 6, range: 240, color: "#ffe070" };
const WISP: BossShotOptions = { r: 10, range: 3000, color: "#c890ff", elem: "ghost" };
const BONE: BossShotOptions = { r: 11, range: 3000, color: "#e8dcc0", elem: "ground", spectral: true };
const GUST: BossShotOptions = { r: 7, color: "#e8d0ff" };

/** Shots that the move still steers. */
const inFlight = (data: MoveData): Shot[] => data.l?.filter((shot) => !shot.dead) ?? [];

/**
 * Replaces the whole velocity of the shot, so whatever speed it had before is lost. A steered shot
 * therefore needs its full speed given anew each time.
 */
function send(shot: Shot, angle: number, speed: number): void {
  shot.vx = speed * Math.cos(angle);
  shot.vy = speed * Math.sin(angle);
}

/** They fly out, hang in the air, and burst. */
export const needles: BossMove = (boss, action, room, game) => {
  const { t, data } = action;
  if (t === 1) boss.attackAnim();
  if (t < RELEASE) facePrey(boss, game);
  if (t === RELEASE) {
    const count = countOf(action.a1, 5);
    // The fan is centred on the target. With five needles it starts 0.4 radians to one side and
    // goes on in steps of 0.2, so that the third flies straight at the target.
    const first = aimOf(boss, game) - 0.1 * (count - 1);
    const fire = (_: unknown, i: number) => G.BossKit.shot(boss, room, boss.x, boss.y, first + 0.2 * i, 6.5, NEEDLE);
    // Kept with the action, because steps 38 and 60 must find the same needles again.
    data.l = Array.from({ length: count }, fire);
    shootSound(action);
  }
  if (t === 38) {
    for (const needle of inFlight(data)) {
      // Slowed to a fiftieth, from 6.5 to 0.13 a step, which looks like hanging still.
      needle.vx *= 0.02;
      needle.vy *= 0.02;
    }
  }
  if (t === 60) {
    // From the second phase on, the four splinters are turned by an eighth of a turn, into the
    // diagonals.
    const turn = boss.phase > 1 ? TURN / 8 : 0;
    for (const needle of inFlight(data)) {
      fireCircle(boss, room, needle, 4, { ...SPLINTER, turn });
      // The needle serves as the centre of its own circle first and is taken away after that.
      needle.dead = true;
    }
    shootSound(action);
  }
  if (t > 74) boss.endAction();
};

export const spiral: BossMove = (boss, action, room) => {
  const { t } = action;
  // Angle and sense of rotation belong to the move as a whole, since each volley turns on from the
  // one before.
  const data = stateOf(action, () => ({ turn: Math.random() * TURN, way: eitherWay() }));
  const length = countOf(action.a2, 64);
  // Counts from the end of the wind-up. With a length of 64 the volleys come at j = 4, 8 and so on
  // to 64, which makes 16 of them, the first at step 18.
  const j = t - 14;
  if (t === 1) boss.attackAnim();
  if (j > 0 && j <= length && j % 4 === 0) {
    fireCircle(boss, room, boss, countOf(action.a1, 2), { speed: 3.6, turn: data.turn });
    data.turn += 0.3 * data.way;
    shootSound(action, 8);
  }
  if (j > length + 8) boss.endAction();
};

/** Arms that turn slowly. `p`: pink ones; `w`: they leave pools behind. */
export const cross: BossMove = (boss, action, room) => {
  const { t, a2 } = action;
  const arms = countOf(action.a1, 4);
  const data = stateOf(action, () => ({ turn: Math.random() * TURN }));
  const { x, y } = boss;
  if (t === 1) {
    boss.attackAnim();
    for (let i = 0; i < arms; i++) {
      // The same angles as the first volley at step 17 will use, as `turn` does not change before
      // it. The lines thus show where the arms begin.
      const a = data.turn + (i * TURN) / arms;
      G.BossKit.tell(room, { k: "line", x, y, a, len: 260, w: 10, T: 18, col: "#ffd23c", b: boss });
    }
  }
  const j = t - 14;
  if (j > 0 && j <= 60 && j % 3 === 0) {
    fireCircle(boss, room, boss, arms, { speed: 5, r: 7, turn: data.turn, ...(a2 === "p" && { color: PINK }) });
    // Twenty volleys turn the arms by 1.045 radians from first to last. Four arms stand 1.57
    // apart, so a part of each space between them is never swept.
    data.turn += 0.055;
    shootSound(action, 9);
  }
  if (j === 62 && a2 === "w") {
    for (let i = 0; i < 2; i++) G.BossKit.zone(room, "water", x + around(160), y + around(90), 46, 300);
  }
  if (j > 68) boss.endAction();
};

/** Draws everybody in and throws shots to all sides. */
export const tornado: BossMove = (boss, action, room) => {
  const { t } = action;
  const data = stateOf(action, () => ({ turn: Math.random() * TURN }));
  if (t === 1) boss.attackAnim();
  const blows = t >= 15 && t <= 143;
  // Written on each step and not just at the start, so that step 144 sets it back to 0 before the
  // move ends.
  boss.vis.pull = blows ? 1 : 0;
  if (blows && t % 5 === 0) {
    fireCircle(boss, room, boss, 3, { ...GUST, speed: 2.6, turn: data.turn });
    data.turn += 0.35;
    shootSound(action, 10);
  }
  if (t > 143) boss.endAction();
};

/** Will-o'-the-wisps that circle the boss until it lets them go. */
export const wisps: BossMove = (boss, action, room, game) => {
  const { t, data } = action;
  const count = countOf(action.a1, 6);
  const middle = boss.y - 0.3 * boss.r;
  const place = (i: number, step: number): [x: number, y: number] => {
    // Depends on nothing but index, step and the boss's place, so the next place can be worked out
    // in advance. At 0.08 radians a step a full round takes about 79 steps.
    const angle = (i * TURN) / count + 0.08 * step;
    return [boss.x + 78 * Math.cos(angle), middle + 62.4 * Math.sin(angle)];
  };
  if (t === 1) boss.attackAnim();
  if (t === RELEASE) {
    // The speed hardly matters, since the block below sets place and velocity in this same step.
    const light = (_: unknown, i: number) => G.BossKit.shot(boss, room, boss.x, middle, (i * TURN) / count, 0.01, WISP);
    data.l = Array.from({ length: count }, light);
  }
  if (t >= RELEASE && t < 85) {
    data.l?.forEach((wisp, i) => {
      // Dead wisps are skipped here and not filtered out, because the index decides the place in
      // the circle and the others would jump.
      if (wisp.dead) return;
      const [x, y] = place(i, t);
      const [nextX, nextY] = place(i, t + 1);
      wisp.x = x;
      wisp.y = y;
      // The velocity is the way to the next place, so that the shot's own motion agrees with the
      // circle.
      wisp.vx = nextX - x;
      wisp.vy = nextY - y;
      // Circling must not use up the range. The 700 given at the release then count from there.
      wisp.traveled = 0;
    });
  }
  if (t === 85) {
    const prey = preyOf(boss, game);
    for (const wisp of inFlight(data)) {
      // In the first phase they scatter outward from the boss. Later each one aims at the target
      // from its own place, so that they close in from several sides.
      const aimed = boss.phase > 1;
      const angle = aimed ? Math.atan2(prey.y - wisp.y, prey.x - wisp.x) : Math.atan2(wisp.y - boss.y, wisp.x - boss.x);
      send(wisp, angle, 4.4);
      wisp.range = 700;
    }
    shootSound(action);
  }
  if (t > 98) boss.endAction();
};

/** Bones that come back to the hand that threw them. */
export const boomerang: BossMove = (boss, action, room, game) => {
  const { t, data } = action;
  if (t === 1) boss.attackAnim();
  if (t < RELEASE) {
    facePrey(boss, game);
    // Without this the empty list of bones would end the move on its first step.
    return;
  }
  if (t === RELEASE) {
    const aim = aimOf(boss, game);
    // Just two layouts exist: a count of 3 still gives two bones, and 5 gives four.
    const angles = countOf(action.a1, 2) >= 4 ? [-0.9, -0.3, 0.3, 0.9] : [-0.35, 0.35];
    data.l = angles.map((off) => G.BossKit.shot(boss, room, boss.x, boss.y, aim + off, 6, BONE));
    shootSound(action);
  }
  const bones = inFlight(data);
  for (const bone of bones) {
    // For 34 steps they fly straight, about 204 away from the hand.
    if (t - RELEASE < 34) continue;
    // Worked out anew on each step, so that the bones also find a boss that has moved.
    const home = Math.atan2(boss.y - bone.y, boss.x - bone.x);
    send(bone, turnToward(Math.atan2(bone.vy, bone.vx), home, 0.2), 6.5);
    if (G.M.dist(bone.x, bone.y, boss.x, boss.y) < boss.r || t > 184) bone.dead = true;
  }
  // The list was taken before this step's catches, so the move ends one step after the last bone
  // is caught. Past step 184 it ends in any case.
  if (!bones.length || t > 184) boss.endAction();
};
