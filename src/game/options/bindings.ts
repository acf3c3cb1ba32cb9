/** The tab of the controls: which key and which button does what, and how the mouse and the gamepad behave. */
import { G } from "../../namespace";
import type { Rect } from "../game";
import type { KeyItem, OptionItem, RowItem } from "./items";
import { choice, slider } from "./tabs";

export const KEYBOARD: Rect = { x: 206, y: 56, w: 400, h: 460 };
export const MOUSE: Rect = { x: 618, y: 56, w: 390, h: 132 };
export const GAMEPAD: Rect = { x: 618, y: 198, w: 390, h: 318 };
/** The middles of the two columns of keys. */
export const KEY_X = [488, 560] as const;

/**
 * Key lines start at y 114; keyLine picks their height between least and tallest.
 */
const KEY = { top: 114, w: 68, tallest: 27, least: 18 };
const MOUSE_LINE = { x: 626, y: 92, w: 374, h: 28, step: 30 };
const PAD_LINE = { x: 626, y: 232, w: 374, h: 25, step: 28.5 };

const DOES: [value: string, name: string][] = [
  ["none", "NADA"],
  ["active", "OBJETO ACTIVO"],
  ["bomb", "SPARKORB"],
];
const YES_NO: [value: boolean, name: string][] = [
  [true, "SÍ"],
  [false, "NO"],
];

const MOUSE_ROWS = [
  choice("mouseShoot", "Disparar con el botón izquierdo", undefined, ...YES_NO),
  choice("mouseRight", "Botón derecho", undefined, ...DOES),
  choice("mouseWheel", "Rueda del ratón", undefined, ...DOES),
];
/**
 * Kept apart from STICK_ROWS because it stands above the lines of the gamepad's buttons, while
 * those follow below them.
 */
const FACE_ROW = choice("padFaceShoot", "Disparar con A B X Y", undefined, ...YES_NO);
const STICK_ROWS = [
  choice("padAim", "Apuntar con el stick", undefined, ["free", "LIBRE 360°"], ["4", "4 DIRECCIONES"]),
  slider("padDead", "Zona muerta de los sticks", undefined, { min: 0.05, max: 0.5, step: 0.01, kstep: 0.05, w: 170 }),
  choice("rumble", "Vibración", undefined, ...YES_NO),
];

/** Height of a line of keys. */
function keyLine(): number {
  // The 396 units left for lines are shared among the actions, rounded down and held between 18
  // and 27. With 14 actions the share is 28, so 27 is used; with 20 it is 19; from 22 on it stays
  // at 18.
  return Math.max(KEY.least, Math.min(KEY.tallest, Math.floor((KEYBOARD.h - 64) / G.Input.ACTIONS.length)));
}

function keyItems(): KeyItem[] {
  const h = keyLine();
  return G.Input.ACTIONS.flatMap(({ id }, kr) => {
    const y = KEY.top + kr * h;
    const rowRect = { x: KEYBOARD.x + 8, y, w: KEYBOARD.w - 16, h: h - 1 };
    // Both slots of an action come out side by side, so a key's index in the list is 2 * kr +
    // slot. moveAmongBindings and actOnBinding reckon with that order.
    return KEY_X.map((middle, slot) => ({
      kind: "key" as const,
      act: id,
      slot: slot as 0 | 1,
      kr,
      rowRect, // there are two columns
      rect: { x: middle - KEY.w / 2, y, w: KEY.w, h: h - 1 },
    }));
  });
}

const lineRect = ({ x, y, w, h, step }: typeof PAD_LINE, i: number): Rect => ({ x, y: y + step * i, w, h });

export function bindingItems(): OptionItem[] {
  const asLine = (row: RowItem["row"], rect: Rect): RowItem => ({ kind: row.kind, row, rect, line: true });
  const mouse = MOUSE_ROWS.map((row, i) => asLine(row, lineRect(MOUSE_LINE, i)));
  const actions = G.Input.PAD_ACTS.map(
    ({ id }, i): OptionItem => ({
      kind: "pad",
      act: id,
      rect: lineRect(PAD_LINE, i + 1),
    }),
  );
  const sticks = STICK_ROWS.map((row, i) => asLine(row, lineRect(PAD_LINE, actions.length + 1 + i)));
  // The keys must come first, for moveAmongBindings takes an index below twice the number of
  // actions for a key.
  return [...keyItems(), ...mouse, asLine(FACE_ROW, lineRect(PAD_LINE, 0)), ...actions, ...sticks];
}

/** Up and down keep to their column of keys; below the keys follow the lines of mouse and gamepad. */
export function moveAmongBindings(from: number, step: 1 | -1): number {
  const keys = 2 * G.Input.ACTIONS.length;
  // From the first line under the keys, up leads to the last action's first key. Down may give an
  // index past the last entry, as the length of the list isn't known here.
  if (from >= keys) return step < 0 && from === keys ? keys - 2 : from + step;
  // Two entries make one line of keys. Down from 3 gives 5, and from either key of the last action
  // it gives the first mouse line; up from 3 gives 1, where the remainder then holds it.
  return step > 0 ? Math.min(keys, from + 2) : Math.max(from % 2, from - 2);
}
