/** How the rows of the options answer to keys, clicks and a pointer that drags. */
import type { SettingKey } from "../../core/settings";
import { G } from "../../namespace";
import type { Game, Rect } from "../game";
import { runAction } from "./data";
import type { RowItem } from "./items";
import { chipRects, dotRect, EDGE, pickerOf, trackRect } from "./layout";
import type { SliderRow, SwitchRow } from "./tabs";

/**
 * What the player asks of the selected entry in one frame, read once and handed on to rows and key
 * bindings alike.
 */
export interface Wish {
  /** Of the left and right keys: -1, 0 or 1. */
  way: number;
  /** Enter or space. */
  pressed: boolean;
  /**
   * True only for a click on the selected entry. `updateOptions` has used up the mouse's own click
   * by then, so this field is the one to ask.
   */
  clicked: boolean;
}

const storedIn = (key: SettingKey): unknown => G.Settings[key];

/**
 * A stored value that is no finite number counts as the minimum, which keeps NaN out of the sums
 * below.
 */
export function numberOf({ key, min }: SliderRow): number {
  const value = storedIn(key);
  return typeof value === "number" && Number.isFinite(value) ? value : min;
}

/**
 * Three decimals cut off the residue of floating point: 3 * 0.1 is stored as 0.3 and not as
 * 0.30000000000000004.
 */
const inRange = ({ min, max }: SliderRow, value: number): number => Number(G.M.clamp(value, min, max).toFixed(3));

export function readWish(clicked: boolean): Wish {
  const { Input } = G;
  const right = Input.hit("ArrowRight") || Input.hit("d");
  const left = Input.hit("ArrowLeft") || Input.hit("a");
  // Both directions at once cancel out to 0.
  return { way: Number(right) - Number(left), pressed: Input.hit("Enter") || Input.hit(" "), clicked };
}

export function actOnRow(game: Game, item: RowItem, wish: Wish): void {
  const { row, rect } = item;
  const acts = wish.pressed || wish.clicked;
  if (row.kind === "sl") {
    if (wish.way) stepSlider(game, row, wish.way);
    // `updateOptions` calls `dragSlider` later in the same frame, so the value jumps to the
    // pointer with the click itself.
    if (wish.clicked) game.optDrag = item;
  } else if (row.kind === "sw") {
    turnSwitch(game, row, rect, wish, item.line ? EDGE.line : EDGE.row);
  } else if (row.kind === "lang") {
    turnLanguage(game, rect, wish);
  } else if (row.kind === "fs") {
    if (!wish.way && !acts) return;
    G.toggleFullscreen();
    G.Audio.select();
  } else if (row.kind === "btn" && acts) runAction(game, row);
}

function stepSlider(game: Game, row: SliderRow, way: number): void {
  const { key, step, kstep } = row;
  // Keys snap to multiples of `step` counted from zero, a drag counts from `min`. Both meet the
  // same values only while `min` is itself a multiple of `step`.
  game.setSetting(key, inRange(row, Math.round((numberOf(row) + way * kstep) / step) * step));
}

/** The value follows the pointer, and is saved when it is let go. */
export function dragSlider(game: Game): void {
  const item = game.optDrag;
  if (item?.row.kind !== "sl") return;
  const { row } = item;
  const { key, min, max, step } = row;
  const { x, w } = trackRect(item.rect, row, item.line ? EDGE.line : EDGE.row);
  const { mouse } = G.Input;
  // On a track 130 wide from 0 to 1 in steps of 0.1, a pointer 50 along gives 3.85, so 4 steps and
  // 0.4. Beyond the ends, `inRange` holds the value.
  const steps = Math.round((((mouse.x - x) / w) * (max - min)) / step);
  const value = inRange(row, min + steps * step);
  if (value !== storedIn(key)) {
    Object.assign(G.Settings, { [key]: value });
    G.onSettingsChanged?.();
  }
  if (mouse.down) return;
  game.optDrag = null;
  G.Settings.save();
  if (key !== "music") G.Audio.select(); // it is heard as it is
}

function turnSwitch(game: Game, row: SwitchRow, rect: Rect, { way, pressed, clicked }: Wish, edge: number): void {
  const { key, values } = row;
  const chip = clicked && row.names ? game.hoverIdx(chipRects(game.ctx, rect, row, edge)) : -1;
  let next = chip;
  if (chip < 0) {
    const step = way || Number(pressed || clicked);
    if (!step) return;
    // An unknown stored value counts as the first. From there, one step back among three gives (0
    // - 1 + 3) % 3 = 2, the last.
    const now = Math.max(0, values.indexOf(storedIn(key)));
    next = (now + step + values.length) % values.length;
  }
  game.setSetting(key, values[next]);
  G.Audio.select();
}

function turnLanguage(game: Game, rect: Rect, { way, pressed, clicked }: Wish): void {
  const { ORDER, lang } = G.I18n;
  const picker = pickerOf(rect);
  const dot = clicked ? game.hoverIdx(picker.dots.map(dotRect)) : -1;
  if (dot >= 0) {
    speak(game, ORDER[dot]);
    return;
  }
  // A click beside the dots and both arrows leaves the step at 0, and the language stays.
  let step = way;
  if (clicked && game.mouseIn(picker.previous)) step = -1;
  else if (pressed || (clicked && game.mouseIn(picker.next))) step = 1;
  if (step) speak(game, ORDER[(Math.max(0, ORDER.indexOf(lang)) + step + ORDER.length) % ORDER.length]);
}

/** The texts on the screen follow at once. */
function speak(game: Game, language: string): void {
  if (language === G.I18n.lang) return;
  G.I18n.switch(language);
  game.langChanged = true;
  G.Audio.select();
}
