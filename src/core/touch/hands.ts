/** What the fingers on the screen are doing, from their landing to their leaving. */
import { G } from "../../namespace";
import type { Vector } from "../math";
import { page } from "../page";
import type { TouchControlId } from "./layout";

export interface Stick {
  /** The finger's touch. */
  id: number;
  /** Where the stick rests, and where the finger is. */
  ox: number;
  oy: number;
  x: number;
  y: number;
  R: number;
}

export type Half = "move" | "aim";

/** What a finger is for, from its landing on. */
export type Role =
  | { kind: "btn" | "hud" }
  | { kind: "team"; sx: number; sy: number }
  | { kind: Half; sx: number; sy: number; t0: number; moved: boolean };

/** A finger on the button that changes creatures. */
export interface SwitchPress {
  id: number;
  t0: number;
  /** The others are laid out around the button. */
  open: boolean;
  /** The one under the finger; -1 is none. */
  pick: number;
  x: number;
  y: number;
}

/** A touch that drives the menus' pointer. */
export interface PointerTouch {
  id: number;
  sx: number;
  sy: number;
  x: number;
  y: number;
  t0: number;
  mode: "drag" | "scroll" | "hold" | "raw" | null;
  /** Upright way that has not turned the wheel yet. */
  acc: number;
}

export const hands = {
  /** The layout editor wants plain presses and drags. */
  raw: false,
  roles: new Map<number, Role>(),
  sticks: { move: null, aim: null } as Record<Half, Stick | null>,
  /** The touch that holds each button. */
  held: new Map<TouchControlId, number>(),
  /** By key name, since the last step. */
  hits: {} as Record<string, boolean>,
  /** The touch that keeps automatic fire going. */
  autoFire: null as number | null,
  lastAim: { x: 0, y: -1 } as Vector,
  switching: null as SwitchPress | null,
  pointer: null as PointerTouch | null,
};

export function letGo(): void {
  hands.roles.clear();
  hands.held.clear();
  hands.pointer = null;
  dropSticks();
}

export function dropSticks(): void {
  hands.sticks.move = hands.sticks.aim = null;
  hands.autoFire = null;
  hands.switching = null;
}

/** A short pulse under the finger. Browsers allow none before the first gesture is over. */
export function pulse(ms = 8): void {
  if (G.Settings.touchHaptics === false || !page.live || !navigator.vibrate) return;
  if (navigator.userActivation?.hasBeenActive === false) return;
  try {
    navigator.vibrate(ms);
  } catch {}
}
