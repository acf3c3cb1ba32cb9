/** Moves in which the boss runs through the room, each under its name. A line on the ground shows the way before. */
import type { Vector } from "../../../core/math";
import type { Game } from "../../../game/game";
import { G, set } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import type { Boss } from "../boss";
import type { Tell } from "../types";
import { aimOf, blocked, countOf, dustBehind, livingPlayers, ram, shake, shootSound, stateOf } from "./kit";
import type { BossMove } from "./moves";

const wayOf = (angle: number): Vector => ({ x: Math.cos(angle), y: Math.sin(angle) });

function showWay(boss: Boss, room: Room, angle: number, len: number, T: number, col?: string): Tell {
  const { x, y } = boss;
  return G.BossKit.tell(room, { k: "line", x, y, a: angle, len, w: 1.5 * boss.r, T, b: boss, ...(col && { col }) });
}

/** Whether the boss could go on. */
function run(boss: Boss, room: Room, way: Vector, speed: number): boolean {
  const x = boss.x + way.x * speed;
  const y = boss.y + way.y * speed;
  boss.setAnim("Walk");
  boss.face(way.x, way.y);
  if (blocked(boss, room, x, y)) return false;
  boss.x = x;
  boss.y = y;
  return true;
}

interface Chain {
  way: Vector;
  /** The line on the ground; none while the boss runs. */
  tell: Tell | null;
  /** Steps of the present run or warning, and how far it went. */
  k: number;
  far: number;
  runs: number;
  grabbed: boolean;
  dashing?: boolean;
}

const RUN = { length: 520, speed: 11, fast: 17 };
const VENOM = { speed: 4.5, color: "#9aff80" };

function grab(boss: Boss, data: Chain, room: Room, game: Game): void {
  const prey = livingPlayers(game).find(({ x, y }) => G.M.dist(x, y, boss.x, boss.y) < boss.r + 16);
  if (!prey) return;
  data.grabbed = true;
  ram(boss, prey, room, game);
  G.BossKit.throwPlayer(boss, prey, data.way.x, data.way.y);
  shake(game, 10);
}

function stopRun(boss: Boss, data: Chain, wasBlocked: boolean, letters: string, room: Room, game: Game): void {
  const { x, y, r } = boss;
  data.dashing = false;
  data.runs++;
  data.k = 0;
  shake(game, wasBlocked ? 8 : 3);
  if (wasBlocked) room.breakRocksNear(x + data.way.x * r, y + data.way.y * r, 50, game);
  if (!letters.includes("b")) return;
  const aim = aimOf(boss, game);
  for (const off of [-0.3, 0, 0.3]) G.BossKit.shot(boss, room, x, y, aim + off, VENOM.speed, VENOM);
}

/** One run after another. x: fast, f: leaves fire, g: grabs, b: fires at each stop, s: dizzy at the end. */
export const chain: BossMove = (boss, action, room, game) => {
  const letters = String(action.a2);
  const fast = letters.includes("x");
  const data = stateOf<Chain>(action, () => ({
    way: { x: 0, y: 0 },
    tell: null,
    k: 0,
    far: 0,
    runs: 0,
    grabbed: false,
  }));
  if (!data.dashing && data.runs >= countOf(action.a1, 3)) {
    if (letters.includes("s")) boss.stun = 70;
    boss.endAction();
    return;
  }
  data.k++;
  if (!data.dashing) {
    if (data.k === 1) {
      const aim = aimOf(boss, game);
      data.way = wayOf(aim);
      data.tell = showWay(boss, room, aim, RUN.length, fast ? 16 : 22);
      boss.face(data.way.x, data.way.y);
    }
    boss.setAnim("Charge");
    if (data.k < data.tell!.T) return; // there since its first step
    data.dashing = true;
    data.k = data.far = 0;
    shootSound(action);
    return;
  }
  const speed = fast ? RUN.fast : boss.def.dashSpeed || RUN.speed;
  const ran = run(boss, room, data.way, speed);
  if (ran) data.far += speed;
  if (data.k % 3 === 0) dustBehind(boss, room);
  if (letters.includes("f") && data.k % 4 === 0) G.BossKit.zone(room, "fire", boss.x, boss.y + boss.r / 2, 30, 200);
  if (letters.includes("g") && !data.grabbed) grab(boss, data, room, game);
  if (!ran || data.far > RUN.length) stopRun(boss, data, !ran, letters, room, game);
};

/** Off the walls and faster with each. */
export const roll: BossMove = (boss, action, room, game) => {
  const { t } = action;
  const data = stateOf(action, () => ({ way: wayOf(aimOf(boss, game)), speed: 7, bounces: 0 }));
  const { way } = data;
  if (t === 1) showWay(boss, room, Math.atan2(way.y, way.x), 420, 24);
  if (t < 24) {
    boss.setAnim("Charge");
    boss.face(way.x, way.y);
    return;
  }
  data.dashing = true;
  if (t % 3 === 0) dustBehind(boss, room);
  if (!run(boss, room, way, data.speed)) {
    const stopsX = blocked(boss, room, boss.x + way.x * data.speed, boss.y);
    const stopsY = blocked(boss, room, boss.x, boss.y + way.y * data.speed);
    if (stopsX || !stopsY) way.x = -way.x;
    else way.y = -way.y;
    data.bounces++;
    data.speed *= 1.15;
    shake(game, 6);
    G.Audio.rock();
  }
  if (data.bounces <= countOf(action.a1, 4) && t <= 220) return;
  data.dashing = false;
  boss.stun = 30;
  boss.endAction();
};

interface FlareBack {
  way: Vector;
  stage: "tell" | "go" | "turn" | "back";
  k: number;
  far: number;
  /** How long the way back is. */
  back: number;
}

const FLARE = { speed: 15, length: 460, windup: 22, turn: 14, col: "#5ab0ff" };

/** Out and back again, over its own blue fire. */
export const flareback: BossMove = (boss, action, room, game) => {
  const data = stateOf<FlareBack>(action, () => ({
    way: wayOf(aimOf(boss, game)),
    stage: "tell",
    k: 0,
    far: 0,
    back: 0,
  }));
  const { way, stage } = data;
  if (action.t === 1) showWay(boss, room, Math.atan2(way.y, way.x), FLARE.length, FLARE.windup, FLARE.col);
  data.k++;
  if (stage === "tell" || stage === "turn") {
    boss.setAnim("Charge");
    if (data.k < (stage === "tell" ? FLARE.windup : FLARE.turn)) return;
    set(data, { stage: stage === "tell" ? "go" : "back", k: 0, far: 0, dashing: true });
    return;
  }
  const ran = run(boss, room, way, FLARE.speed);
  if (ran) data.far += FLARE.speed;
  if (data.k % 3 === 0) G.BossKit.zone(room, "bluefire", boss.x, boss.y + 0.4 * boss.r, 30, 220);
  const arrived = stage === "go" ? data.far > FLARE.length : data.far >= data.back;
  if (ran && !arrived) return;
  data.dashing = false;
  if (stage === "back") {
    boss.endAction();
    return;
  }
  way.x = -way.x;
  way.y = -way.y;
  showWay(boss, room, Math.atan2(way.y, way.x), data.far, FLARE.turn, FLARE.col);
  set(data, { stage: "turn", k: 0, back: data.far });
};
