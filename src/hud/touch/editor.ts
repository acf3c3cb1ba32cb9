/**
 * The screen on which players put the controls where their thumbs are: drag one to move it, choose one to change its
 * size and opacity, or hide it. All it changes is the setting `touchLayout`.
 */
import type { Vector } from "../../core/math";
import { controlOf, type TouchControlDef, type TouchControlId } from "../../core/touch/layout";
import { consumeClick, type Game, type Rect } from "../../game/game";
import { extend, G, set, wrap } from "../../namespace";

/**
 * Declares what the editor adds to Game. setupTouchEditor supplies the two methods, and
 * openTouchEdit fills touchFrom.
 */
export interface TouchEditing {
  /** Where the editor was opened. */
  touchFrom?: Game["state"];
  openTouchEdit(): void;
  updateTouchEdit(): void;
}

/**
 * Declaration merging tells the compiler about these members. They exist at run time only once
 * setupTouchEditor has run.
 */
declare module "../../game/game" {
  interface Game extends TouchEditing {}
}

/**
 * State shared by all functions here. While drag is set, updateTouchEdit handles nothing but the
 * drag and Escape; sel outlives the drag, so the panel stays after the finger lifts.
 */
export const edit = {
  sel: null as TouchControlId | null,
  /** The control under the finger, and where the finger grabbed it. */
  drag: null as { id: TouchControlId; dx: number; dy: number } | null,
  /** Steps since the editor opened. */
  t: 0,
  msg: null as { text: string; t: number } | null,
};

type Factor = "s" | "a";

/**
 * The index is the row's number on the panel, for rowY and pressPanel alike. hideRect takes row 2,
 * the one right after these two, so a third entry would land on it.
 */
export const ROWS: readonly { factor: Factor; label: string; lo: number; hi: number }[] = [
  { factor: "s", label: "Tamaño", lo: 0.6, hi: 1.6 },
  { factor: "a", label: "Opacidad", lo: 0.3, hi: 1 },
];
const PRESS = 0.1;
const GRID = 0.05;
/**
 * Pixels beyond a control's rim at which a touch still grabs it.
 */
const MISS = 10;

export interface EditPanel extends Rect {
  control: TouchControlDef;
}

/** Where everything stands that the player can press. */
export const resetRect = (): Rect => ({ ...G.UI.BACK, x: G.UI.BACK.x - 168, w: 156 });

const inLowerHalf = (control: TouchControlDef): boolean => G.Touch.geo(control).y > G.C.H / 2;

/** The panel keeps out of its control's way. */
export function panelOf(id: TouchControlId): EditPanel {
  const control = controlOf(id);
  // A control in the lower half gets its panel near the top, and the other way round.
  const y = inLowerHalf(control) ? 152 : G.C.H - 240;
  return { control, x: G.C.W / 2 - 165, y, w: 330, h: control.opt ? 132 : 92 };
}

/**
 * With a control chosen, the title stands 60 above its panel: 152 - 60 = 92, and H - 240 - 60 = H
 * - 300. Change these numbers together with those in panelOf.
 */
export function titleTop(): number {
  if (!edit.sel) return G.C.H / 2 - 60;
  return inLowerHalf(controlOf(edit.sel)) ? 92 : G.C.H - 300;
}

/**
 * The middle line of a row, not its top: stepperRects goes up 12 from here for a button 24 high.
 */
export const rowY = (panel: Rect, row: number): number => panel.y + 44 + 30 * row;

export function stepperRects(panel: Rect, row: number): { less: Rect; more: Rect } {
  const button = { y: rowY(panel, row) - 12, w: 28, h: 24 };
  return { less: { x: panel.x + 150, ...button }, more: { x: panel.x + panel.w - 44, ...button } };
}

/**
 * Begins at panel.y + 44 + 60 - 4 = panel.y + 100 and ends at 124, which fits only the panel of
 * 132 that optional controls get.
 */
export const hideRect = (panel: Rect): Rect => ({ x: panel.x + 16, y: rowY(panel, 2) - 4, w: panel.w - 32, h: 24 });

function leave(game: Game): void {
  // Escape can come in the middle of a drag, whose moves are in the settings but are saved only on
  // release.
  if (edit.drag) G.Settings.save();
  edit.drag = null;
  G.Touch.setRaw(false);
  game.state = "options";
  consumeClick();
  G.Audio.select();
}

function drag({ id, dx, dy }: { id: TouchControlId; dx: number; dy: number }): void {
  const { Input, Settings, Touch } = G;
  if (!Input.mouse.down) {
    edit.drag = null;
    Settings.save();
    return;
  }
  // Taking off the grab offset keeps the grabbed spot under the finger, so the control doesn't
  // jump to centre itself there.
  const to = Touch.toFrac(Input.mouse.x - dx, Input.mouse.y - dy);
  const round = (fraction: number) => Math.round(fraction * 10_000) / 10_000;
  // The spread keeps the size, opacity and hidden mark that the entry may already have; a control
  // without an entry starts with its place alone.
  const entry = { ...Settings.touchLayout[id], x: round(to.x), y: round(to.y) };
  Settings.touchLayout = { ...Settings.touchLayout, [id]: entry };
}

function reset(): void {
  G.Settings.touchLayout = {};
  G.Settings.save();
  edit.sel = null;
  edit.msg = { text: "Botones en su sitio de serie", t: edit.t };
  G.Audio.confirm();
}

function change({ id }: TouchControlDef, row: number, by: number): void {
  const { factor, lo, hi } = ROWS[row];
  const value = G.Touch.lay(controlOf(id))[factor] + by;
  // Snaps to multiples of 0.05, then keeps to the row's range: opacity 0.97 + 0.1 = 1.07 goes to
  // 1.05 and ends at 1.
  const onGrid = G.M.clamp(Math.round(value / GRID) * GRID, lo, hi);
  // Removes the tail that multiplying leaves: 14 * 0.05 is 0.7000000000000001 and is stored as
  // 0.7.
  G.Touch.setLay(id, { [factor]: Math.round(onGrid * 100) / 100 });
  G.Audio.select();
}

/** Whether the click was on the chosen control's panel. */
function pressPanel(game: Game, panel: EditPanel): boolean {
  const { control } = panel;
  for (const row of ROWS.keys()) {
    const { less, more } = stepperRects(panel, row);
    if (game.mouseIn(less)) change(control, row, -PRESS);
    else if (game.mouseIn(more)) change(control, row, PRESS);
  }
  if (control.opt && game.mouseIn(hideRect(panel))) {
    G.Touch.setLay(control.id, { h: !G.Touch.lay(control).h });
    G.Audio.select();
  }
  // A click between the buttons counts too; otherwise it would go on to grab, which drops the
  // selection.
  return game.mouseIn(panel);
}

function grab({ x, y }: Vector): void {
  // Cleared first, so that a touch on empty ground closes the panel.
  edit.sel = null;
  let least = Number.POSITIVE_INFINITY;
  for (const control of G.Touch.CTRL) {
    const place = G.Touch.geo(control);
    const far = Math.hypot(place.x - x, place.y - y);
    // Of overlapping controls the one with the nearest centre wins, and at equal distance the
    // earlier in CTRL. With a radius of 30, a touch reaches 40 from the centre.
    if (far > place.r + MISS || far >= least) continue;
    least = far;
    edit.sel = control.id;
    edit.drag = { id: control.id, dx: x - place.x, dy: y - place.y };
  }
  if (edit.sel) G.Audio.select();
}

export function setupTouchEditor(): void {
  extend<Game, TouchEditing>(G.Game.prototype, {
    openTouchEdit() {
      set(edit, { sel: null, drag: null, t: 0, msg: null });
      // Has to be noted before the next line overwrites the state.
      this.touchFrom = this.state;
      this.state = "touchedit";
      G.Touch.setRaw(true);
      G.Audio.confirm();
    },

    updateTouchEdit() {
      edit.t++;
      // Stands before the drag so that Escape also works with a finger down.
      if (G.Input.hit("Escape")) return leave(this);
      if (edit.drag) return drag(edit.drag);
      const { mouse } = G.Input;
      if (!mouse.clicked) return;
      mouse.clicked = false;
      // The order decides who gets a click where things overlap: back, reset, the panel, and last
      // the controls beneath them.
      if (this.mouseIn(G.UI.BACK)) leave(this);
      else if (this.mouseIn(resetRect())) reset();
      else if (!edit.sel || !pressPanel(this, panelOf(edit.sel))) grab(mouse);
    },
  });

  wrap(
    G.Game.prototype,
    "update",
    (former) =>
      function (this: Game) {
        former.call(this);
        if (this.state === "touchedit") this.updateTouchEdit();
      },
  );
  // The former musicKey is asked while the state reads "options", and the editor's state is put
  // back before anyone else looks.
  wrap(
    G.Game.prototype,
    "musicKey",
    (former) =>
      function (this: Game) {
        if (this.state !== "touchedit") return former.call(this);
        this.state = "options"; // whose music goes on
        const key = former.call(this);
        this.state = "touchedit";
        return key;
      },
  );
}
