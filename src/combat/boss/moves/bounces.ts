/**
 * Runs that go on off the walls. A scout goes ahead, and the boss does as it did: where the scout turns, the next line
 * begins, and lies there for longer than the first one did before the boss comes along it.
 */
import type { Vector } from "../../../core/math";
import type { Room } from "../../../world/room/room";
import type { Boss } from "../boss";
import type { Tell } from "../types";
import { type Body, blocked, callOff, hold, showWay } from "./kit";

export interface Run {
  /** The move's steps in which it starts, and in which it is over at the latest. */
  from: number;
  until: number;
  speed: number;
  /** The factor on its speed at each wall. */
  faster: number;
  /** The wall after so many ends the run. */
  turns: number;
  /** Whether a corner sends it back the way it came: others leave one wall after the other. */
  returns: boolean;
}

/** A step that leads nowhere is a turn, and then `way` leads on. */
interface Step extends Vector {
  way?: Vector;
  ends?: boolean;
}

export interface Course extends Run {
  scout: Body;
  /** The scout's. */
  way: Vector;
  /** Those that the boss has yet to make. */
  ahead: Step[];
  /** The line that the boss runs along, and the next ones. */
  lines: Tell[];
  /** Steps that the scout has left. */
  left: number;
}

/** Steps by which the scout is farther ahead than it takes the boss to start. */
const HEAD_START = 14;
/** Longer than any room. */
const LINE = 960;

function show(boss: Boss, room: Room, course: Course, T: number): void {
  const { scout, way, speed, left, lines } = course;
  const { x, y } = scout;
  lines.push(showWay(boss, room, way, Math.min(LINE, speed * left), T, { x, y }));
}

function turnOff(course: Course, room: Room): void {
  const { scout, way, speed } = course;
  const stopsX = blocked(scout, room, scout.x + way.x * speed, scout.y);
  const stopsY = blocked(scout, room, scout.x, scout.y + way.y * speed);
  const turnsX = stopsX || !stopsY; // a corner stops neither way alone
  const turnsY = course.returns ? stopsY || !stopsX : !turnsX;
  course.way = { x: turnsX ? -way.x : way.x, y: turnsY ? -way.y : way.y };
  course.speed *= course.faster;
}

/** The scout's next step, while it has any. */
function explore(boss: Boss, room: Room, course: Course): void {
  if (course.left <= 0) return;
  course.left--;
  const { scout, way, speed, ahead } = course;
  const [x, y] = [way.x * speed, way.y * speed];
  if (!blocked(scout, room, scout.x + x, scout.y + y)) {
    scout.x += x;
    scout.y += y;
    ahead.push({ x, y });
    return;
  }
  const ends = course.turns-- <= 0;
  if (ends) course.left = 0;
  else turnOff(course, room);
  ahead.push({ x: 0, y: 0, way: course.way, ends });
  if (!ends) show(boss, room, course, course.from + HEAD_START);
}

/** Shows the first line, and sends the scout along it. */
export function setCourse(boss: Boss, room: Room, way: Vector, run: Run): Course {
  const { x, y, r, flying } = boss;
  const left = run.until - run.from + 1;
  const course: Course = { ...run, scout: { x, y, r, flying }, way, ahead: [], lines: [], left };
  show(boss, room, course, run.from);
  for (let i = 0; i < HEAD_START; i++) explore(boss, room, course);
  return course;
}

/** To be called in each step of the move, up to the one that ends it. Answers what the boss did, once it runs. */
export function follow(boss: Boss, room: Room, course: Course, t: number): Step | null {
  const { from, until, ahead, lines } = course;
  explore(boss, room, course);
  if (t < from) return null;
  const step = ahead.shift()!; // the scout has been here
  boss.x += step.x;
  boss.y += step.y;
  if (step.way) callOff(lines.shift());
  if (lines[0] && (step.way || t === from)) hold(lines[0], until - t + 1);
  return step;
}
