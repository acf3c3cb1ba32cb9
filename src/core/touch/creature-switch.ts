/**
 * The button that changes creatures: a tap calls the next one that is ready; held or pulled, it lays the others out
 * around itself, and the finger chooses.
 */
import type { TeamView } from "../../combat/team/records";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Vector } from "../math";
import { page } from "../page";
import { hands, pulse, type SwitchPress } from "./hands";
import { controlOf, type TouchGeo } from "./layout";

/** A creature's place in the fan. */
export interface SwitchSlot {
  x: number;
  y: number;
  r: number;
  /** Its place in the team. */
  i: number;
}

/** Window pixels, and milliseconds. */
const PULL = 14;
const HOLD = 300;
/** In radii of the button; angles in radians. */
const FAN = { apart: 1.2, far: 2.3, r: 0.86, reach: 1.3 };

/** Nothing without somebody to change with. */
export function teamOf({ player }: Game): TeamView | null {
  const view = player && G.Team.view(player);
  return view && view.list.length > 1 ? view : null;
}

export function nextReady({ idx, list }: TeamView): number {
  for (let steps = 1; steps < list.length; steps++) {
    const next = (idx + steps) % list.length;
    if (!list[next].cd) return next;
  }
  return (idx + 1) % list.length;
}

/** The fan opens towards the middle of the screen. */
export function slotsOf({ idx, list }: TeamView, button: TouchGeo): SwitchSlot[] {
  const { x0, y0, x1, y1 } = G.Touch.area();
  const side = button.x > (x0 + x1) / 2 ? -1 : 1;
  const up = button.y > 0.42 * (y0 + y1) ? -1 : 1;
  const middle = Math.atan2(1.5 * up, side);
  const r = FAN.r * button.r;
  const others = [...list.keys()].filter((i) => i !== idx);
  return others.map((i, place) => {
    const angle = middle + FAN.apart * (place - (others.length - 1) / 2);
    return {
      x: G.M.clamp(button.x + FAN.far * button.r * Math.cos(angle), x0 + r, x1 - r),
      y: G.M.clamp(button.y + FAN.far * button.r * Math.sin(angle), y0 + r, y1 - r),
      r,
      i,
    };
  });
}

function slotAt({ x, y }: Vector, team: TeamView): number {
  let pick = -1;
  let least = Number.POSITIVE_INFINITY;
  for (const slot of slotsOf(team, G.Touch.geo(controlOf("team")))) {
    const far = Math.hypot(slot.x - x, slot.y - y);
    if (far > FAN.reach * slot.r || far >= least) continue;
    least = far;
    pick = slot.i;
  }
  return pick;
}

function pickUnderFinger(press: SwitchPress, game: Game): void {
  const team = teamOf(game);
  const pick = team ? slotAt(press, team) : -1;
  if (pick !== press.pick && pick >= 0) pulse(5);
  press.pick = pick;
}

function open(press: SwitchPress): void {
  press.open = true;
  pulse(6);
}

export function startSwitch(id: number, { x, y }: Vector, t0: number): void {
  hands.switching = { id, t0, open: false, pick: -1, x, y };
}

export function moveSwitch(press: SwitchPress, start: Vector, { x, y }: Vector, game: Game): void {
  press.x = x;
  press.y = y;
  if (!press.open && Math.hypot(x - start.x, y - start.y) > G.Mobile.css2l(PULL)) open(press);
  if (press.open) pickUnderFinger(press, game);
}

/** A finger that rests on the button opens the fan as well. */
export function holdSwitch(game: Game): void {
  const press = hands.switching;
  if (!press || press.open || page.now() - press.t0 <= HOLD) return;
  open(press);
  pickUnderFinger(press, game);
}

export function endSwitch(press: SwitchPress, { x, y }: Vector, game: Game): void {
  hands.switching = null;
  const team = teamOf(game);
  if (!team || game.state !== "play") return;
  const member = press.open ? slotAt({ x, y }, team) : nextReady(team);
  if (member < 0) return;
  G.Team.pend = G.Team.KEYS[member];
  pulse(12);
}
