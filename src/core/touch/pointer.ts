/**
 * One finger as the menus' mouse: a tap clicks, a sideways drag presses and drags, an upright one turns the wheel. A tap
 * waits for the next drawn frame, in which the screen names what can be clicked there, and lands on what it just missed.
 */
import type { Rect } from "../../game/game";
import { G, set } from "../../namespace";
import type { Vector } from "../math";
import { page } from "../page";
import { hands, type PointerTouch } from "./hands";

interface PendingTap extends Vector {
  targets: Rect[];
  /** A frame was drawn since. */
  drawn: boolean;
}

/** Window pixels. */
const START = 11;
const WHEEL_NOTCH = 26;
const MISS = 16;
const LONG_PRESS = 450;
/** Steps that a tap keeps the pointer pressed. */
const PRESSED = 2;
/** Square stage units; what is larger is a panel or a list, and swallows no tap. */
const LARGEST_TARGET = 60_000;

let tap: PendingTap | null = null;
let releaseIn = 0;

function press(point: Vector): void {
  const { mouse } = G.Input;
  mouse.x = point.x;
  mouse.y = point.y;
  mouse.clicked = mouse.down = true;
}

export function tapAt({ x, y }: Vector): void {
  set(G.Input.mouse, { x, y });
  tap = { x, y, targets: [], drawn: false };
}

/** A screen tests whether the pointer is there: so a tap may mean it. */
export function noteTarget(rect: Rect): void {
  if (tap && rect.w > 0 && rect.h > 0) tap.targets.push({ ...rect });
}

export function frameDrawn(): void {
  if (tap) tap.drawn = true;
}

export function startPointer(id: number, { x, y }: Vector, t0: number): void {
  if (hands.pointer) return;
  hands.pointer = { id, sx: x, sy: y, x, y, t0, mode: hands.raw ? "raw" : null, acc: 0 };
  if (hands.raw) press({ x, y });
  else set(G.Input.mouse, { x, y });
}

/** Which way the finger set out decides what it does until it leaves. */
function chooseMode(finger: PointerTouch, { x, y }: Vector): void {
  const dx = x - finger.sx;
  const dy = y - finger.sy;
  if (Math.hypot(dx, dy) <= G.Mobile.css2l(START)) return;
  finger.mode = Math.abs(dx) > Math.abs(dy) ? "drag" : "scroll";
  if (finger.mode === "scroll") return;
  press({ x: finger.sx, y: finger.sy });
  releaseIn = 0;
}

function scroll(finger: PointerTouch, y: number): void {
  const notch = G.Mobile.css2l(WHEEL_NOTCH);
  finger.acc += finger.y - y;
  const notches = Math.trunc(finger.acc / notch);
  G.Input.mouse.wheel += notches;
  finger.acc -= notches * notch;
}

export function movePointer(finger: PointerTouch, point: Vector): void {
  if (finger.mode === "raw" || finger.mode === "drag") Object.assign(G.Input.mouse, point);
  else if (!finger.mode) chooseMode(finger, point);
  if (finger.mode === "scroll") scroll(finger, point.y);
  finger.x = point.x;
  finger.y = point.y;
}

/** `time` is when the finger left: on a page that hung, a short tap may have been taken for a long press meanwhile. */
export function endPointer(finger: PointerTouch, point: Vector, time: number): void {
  hands.pointer = null;
  if (finger.mode === "drag" || finger.mode === "raw") G.Input.mouse.down = false;
  else if (finger.mode !== "scroll" && time - finger.t0 <= LONG_PRESS) tapAt(point);
}

export function cancelPointer(): void {
  hands.pointer = null;
  G.Input.mouse.down = false;
}

/** How far the point lies outside the rectangle. */
function distance({ x, y }: Vector, rect: Rect): number {
  const dx = Math.max(rect.x - x, 0, x - rect.x - rect.w);
  const dy = Math.max(rect.y - y, 0, y - rect.y - rect.h);
  return Math.hypot(dx, dy);
}

function aimed(point: PendingTap): Vector {
  let nearest: Rect | null = null;
  let least = G.Mobile.css2l(MISS);
  for (const target of point.targets) {
    if (target.w * target.h >= LARGEST_TARGET) continue;
    const far = distance(point, target);
    if (far === 0) return point;
    if (far > least || (far === least && nearest)) continue;
    nearest = target;
    least = far;
  }
  if (!nearest) return point;
  const { x, y, w, h } = nearest;
  return { x: G.M.clamp(point.x, x + 1, x + w - 1), y: G.M.clamp(point.y, y + 1, y + h - 1) };
}

/** Once a step, before anybody asks for the pointer. */
export function stepPointer(): void {
  if (releaseIn > 0 && --releaseIn === 0 && !hands.pointer) G.Input.mouse.down = false;
  if (tap?.drawn) {
    press(aimed(tap));
    releaseIn = PRESSED;
    tap = null;
  }
  const finger = hands.pointer;
  if (finger && !finger.mode && page.now() - finger.t0 > LONG_PRESS) finger.mode = "hold";
}
