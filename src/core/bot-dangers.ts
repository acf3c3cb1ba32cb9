/**
 * What the auto-player keeps out of: shots that come its way, bad ground, warnings, and whatever hurts by touch. It
 * weighs a way by what would happen on it within half a second, and it notices things no sooner than a person does.
 */
import type { Tell } from "../combat/boss-types";
import type { Enemy } from "../combat/enemy";
import type { Hazard, ZoneKind } from "../combat/hazard";
import type { Player } from "../combat/player";
import type { Shot } from "../combat/shot";
import { G } from "../namespace";
import type { Room } from "../world/room";
import type { Vector } from "./math";

/** A body that hurts, and its last movement. */
interface Moving extends Vector {
  r: number;
  vx: number;
  vy: number;
}

/** A round place that one keeps off. */
interface Ground extends Vector {
  r: number;
  type?: Hazard["type"];
}

/** What threatens in this step. */
export interface Threats {
  shots: Shot[];
  /** Shots that hang in the air, which are up to something. */
  hanging: Shot[];
  grounds: Ground[];
  tells: Tell[];
  bodies: Moving[];
  /** A boss raises its arm: it will strike where one stands. */
  raised: boolean;
}

/** Where everybody was a step ago: a person sees movements, not places. */
export type Memory = Map<Enemy, Vector>;

/** Pixels within which things count. */
const SIGHT = 300;
/** Steps that are looked ahead. */
const AHEAD = 30;
/** Steps after which a way has led somewhere else. */
const STRIDE = 10;
/** Kept free around each thing, in pixels. */
const MARGIN = { shot: 9, hanging: 100, ground: 16, touch: 16, circle: 24, column: 20, rectangle: 20, line: 24 };
const RISK = { shot: 3, ground: 1.5, slow: 0.4, touch: 2.5, hanging: 0.8, still: 0.6, tell: 2.5 };
/** Steps before its end from which a warning is heeded in full. */
const SOON = 60;

const hangs = ({ vx, vy }: Shot): boolean => Math.abs(vx) + Math.abs(vy) < 0.5;

export function threatsOf(player: Player, room: Room, memory: Memory): Threats {
  const isNear = ({ x, y, r }: { x: number; y: number; r: number }, reach: number): boolean =>
    Math.abs(x - player.x) < reach + r && Math.abs(y - player.y) < reach + r;
  const bodies: Moving[] = [];
  for (const enemy of room.enemies) {
    if (enemy.dead || !enemy.contact || !isNear(enemy, SIGHT)) continue;
    const { x, y, r } = enemy;
    const before = memory.get(enemy) ?? enemy;
    bodies.push({ x, y, r, vx: x - before.x, vy: y - before.y });
  }
  memory.clear();
  for (const enemy of room.enemies) memory.set(enemy, { x: enemy.x, y: enemy.y });
  const shots = room.shots.filter(
    (shot) => shot.owner !== "player" && shot.life > G.Bot.reaction && isNear(shot, SIGHT),
  );
  const grounds: Ground[] = room.hazards.filter((hazard) => hazard.type !== "scrap");
  const button = G.Liga.busy(room.game) && room.others.find(({ kind }) => kind === "greed"); // it would stop the waves
  if (button) grounds.push(button);
  return {
    shots: shots.filter((shot) => !hangs(shot)),
    hanging: shots.filter(hangs),
    grounds,
    tells: room.tells ?? [],
    bodies,
    raised: Boolean(room.boss?.striking && room.boss.animT < room.boss.windup()),
  };
}

export const isCalm = ({ shots, hanging, grounds, tells, bodies, raised }: Threats): boolean =>
  !raised && !shots.length && !hanging.length && !grounds.length && !tells.length && !bodies.length;

/** How near two things come that move on as they do, and after how many steps: at the earliest after so many. */
const meeting = { distance: 0, steps: 0 };

function meet(dx: number, dy: number, vx: number, vy: number, earliest: number): typeof meeting {
  const speed2 = vx * vx + vy * vy;
  const t = speed2 > 0.01 ? G.M.clamp(-(dx * vx + dy * vy) / speed2, earliest, AHEAD) : earliest;
  meeting.steps = t;
  meeting.distance = Math.hypot(dx + vx * t, dy + vy * t);
  return meeting;
}

/** Pixels from a point to the edge of a warning's shape; 0 outside. */
function depthIn(tell: Tell, px: number, py: number): number {
  const { k, x, y, r = 0, w = 0, h = 0, a = 0, len = 0 } = tell;
  if (k === "circle") return Math.max(0, r + MARGIN.circle - G.M.dist(x, y, px, py));
  if (k === "col") return Math.max(0, w / 2 + MARGIN.column - Math.abs(px - x));
  if (k === "rect") {
    const margin = MARGIN.rectangle;
    return Math.max(0, Math.min(px - x, x + w - px, py - y, y + h - py) + margin);
  }
  if (k !== "line") return 0;
  const along = (px - x) * Math.cos(a) + (py - y) * Math.sin(a);
  const across = Math.abs((py - y) * Math.cos(a) - (px - x) * Math.sin(a));
  return along > 0 && along < len ? Math.max(0, w / 2 + MARGIN.line - across) : 0;
}

/** What it costs to stand there. */
export function groundRisk({ grounds, hanging }: Threats, x: number, y: number): number {
  let risk = 0;
  for (const shot of hanging) {
    const distance = G.M.dist(x, y, shot.x, shot.y);
    if (distance < MARGIN.hanging) risk += RISK.hanging * (1 - distance / MARGIN.hanging);
  }
  for (const ground of grounds) {
    const distance = G.M.dist(x, y, ground.x, ground.y);
    const reach = ground.r + MARGIN.ground;
    if (distance >= reach) continue;
    const slows = G.BossKit.ZONES[ground.type as ZoneKind]?.slow; // gas and puddles are not in the table
    risk += (slows ? RISK.slow : RISK.ground) * (1.4 - distance / reach);
  }
  return risk;
}

/** What it costs to go that way: 0 where nothing happens, some 3 for a certain hit. */
export function riskOf(threats: Threats, player: Player, vx: number, vy: number): number {
  const x = player.x + STRIDE * vx;
  const y = player.y + STRIDE * vy;
  let risk = groundRisk(threats, x, y);
  if (threats.raised && !vx && !vy) risk += RISK.still;
  for (const shot of threats.shots) {
    const { distance, steps } = meet(shot.x - player.x, shot.y - player.y, shot.vx - vx, shot.vy - vy, 0);
    const reach = shot.r + player.hurtShape().rx + MARGIN.shot;
    if (distance < reach) risk += RISK.shot * (1 - (0.6 * steps) / AHEAD) * (1.4 - distance / reach);
  }
  for (const body of threats.bodies) {
    const { distance, steps } = meet(body.x - player.x, body.y - player.y, body.vx - vx, body.vy - vy, STRIDE);
    const reach = body.r + player.r + MARGIN.touch;
    if (distance < reach) risk += RISK.touch * (1 - (0.6 * steps) / AHEAD) * (1.4 - distance / reach);
  }
  for (const tell of threats.tells) {
    const left = tell.T - tell.t;
    const walked = Math.min(left, 2 * STRIDE);
    const depth = depthIn(tell, player.x + walked * vx, player.y + walked * vy);
    if (depth) risk += RISK.tell * Math.max(0.2, 1 - left / SOON) * (0.5 + depth / 60);
  }
  return risk;
}
