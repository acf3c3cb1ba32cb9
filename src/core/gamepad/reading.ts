/** One look at the gamepad: which buttons are held and which went down since the last look, and where the sticks stand. */
import { G } from "../../namespace";
import { BUTTON } from "./buttons";

export interface PadReading {
  held: boolean[];
  /** As they were at the last look. */
  before: boolean[];
  /** The sticks, free of their dead zone: x to the right, y down. */
  leftX: number;
  leftY: number;
  rightX: number;
  rightY: number;
}

/** A stick this far over counts as an arrow key. */
export const ARROW_TILT = 0.6;
/** Fewer have remote controls and pedals. */
const FEWEST_BUTTONS = 10;
const DEAD_ZONE = { standard: 0.22, least: 0.02, most: 0.6 };

/** Asked sixty times a second, and refused where the page stands in a frame without the right. */
export function findPad(): Gamepad | null {
  if (typeof navigator === "undefined" || !navigator.getGamepads) return null;
  try {
    for (const pad of navigator.getGamepads()) {
      if (pad?.connected && pad.buttons.length >= FEWEST_BUTTONS) return pad;
    }
  } catch {}
  return null;
}

function deadZone(): number {
  const wish = Number(G.Settings.padDead);
  return wish >= DEAD_ZONE.least && wish <= DEAD_ZONE.most ? wish : DEAD_ZONE.standard;
}

/** What is left of the way still reaches from 0 to 1. */
function free(value: number | undefined, dead: number): number {
  if (!value || Math.abs(value) < dead) return 0;
  return (value - Math.sign(value) * dead) / (1 - dead);
}

export const freshReading = (): PadReading => ({
  held: [],
  before: [],
  leftX: 0,
  leftY: 0,
  rightX: 0,
  rightY: 0,
});

export function readPad(reading: PadReading, { buttons, axes }: Gamepad): void {
  const { held } = reading;
  held.length = buttons.length;
  for (let i = 0; i < buttons.length; i++) held[i] = buttons[i].pressed || buttons[i].value > 0.5;
  const dead = deadZone();
  reading.leftX = free(axes[0], dead);
  reading.leftY = free(axes[1], dead);
  reading.rightX = free(axes[2], dead);
  reading.rightY = free(axes[3], dead);
}

export function rememberButtons(reading: PadReading): void {
  const { held } = reading;
  reading.held = reading.before;
  reading.before = held;
}

export const wentDown = ({ held, before }: PadReading, button: number): boolean => held[button] && !before[button];

export const actionWentDown = (reading: PadReading, action: string): boolean =>
  G.Input.padOf(action).some((button) => wentDown(reading, button));

export const rightLength = ({ rightX, rightY }: PadReading): number => Math.hypot(rightX, rightY);

export const dpadHeld = ({ held }: PadReading): boolean =>
  held[BUTTON.padUp] || held[BUTTON.padDown] || held[BUTTON.padLeft] || held[BUTTON.padRight];

/** The four ways of d-pad and left stick, as arrow keys. */
export const arrows = {
  ArrowUp: ({ held, leftY }: PadReading) => held[BUTTON.padUp] || leftY < -ARROW_TILT,
  ArrowDown: ({ held, leftY }: PadReading) => held[BUTTON.padDown] || leftY > ARROW_TILT,
  ArrowLeft: ({ held, leftX }: PadReading) => held[BUTTON.padLeft] || leftX < -ARROW_TILT,
  ArrowRight: ({ held, leftX }: PadReading) => held[BUTTON.padRight] || leftX > ARROW_TILT,
};
