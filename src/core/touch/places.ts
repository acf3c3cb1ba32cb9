/** Where each control stands: in its place of the table, or where the player put it. */
import { extend, G } from "../../namespace";
import type { Vector } from "../math";
import {
  type ControlLayout,
  CTRL,
  type TouchArea,
  type TouchControlDef,
  type TouchControlId,
  type TouchGeo,
  type TouchLayoutEntry,
} from "./layout";
import type { TouchModule } from "./touch";

export interface TouchPlaces {
  /** In the order of hit tests and of drawing. */
  readonly CTRL: readonly TouchControlDef[];
  lay(control: TouchControlDef): ControlLayout;
  geo(control: TouchControlDef, layout?: ControlLayout): TouchGeo;
  /** What no display cut-out covers, the margins beside the stage included. */
  area(): TouchArea;
  /** A point of the stage as fractions of the area. */
  toFrac(x: number, y: number): Vector;
  setLay(id: TouchControlId, patch: TouchLayoutEntry): void;
}

declare module "./touch" {
  interface TouchModule extends TouchPlaces {}
}

/** How near to the area's edge a centre may come, in radii: a stick may reach past it a little. */
const EDGE = { button: 0.95, stick: 0.75 };

export function setupTouchPlaces(): void {
  const { clamp } = G.M;
  extend<TouchModule, TouchPlaces>(G.Touch, {
    CTRL,

    lay(control) {
      const own: TouchLayoutEntry = G.Settings.touchLayout[control.id] ?? {};
      return { x: own.x ?? control.x, y: own.y ?? control.y, s: own.s || 1, a: own.a ?? 1, h: own.h === true };
    },

    geo(control, layout = G.Touch.lay(control)) {
      const k = (Number(G.Settings.touchSize) || 1) * layout.s;
      const r = G.Mobile.css2l(control.r * k);
      const floats = control.kind === "stick" || (control.kind === "aim" && G.Settings.touchAim !== "dir4");
      const margin = r * (floats ? EDGE.stick : EDGE.button);
      const { x0, y0, x1, y1 } = G.Touch.area();
      const x = clamp(x0 + layout.x * (x1 - x0), x0 + margin, x1 - margin);
      const y = clamp(y0 + layout.y * (y1 - y0), y0 + margin, y1 - margin);
      return { x, y, r, k, a: layout.a, h: layout.h };
    },

    area() {
      const { view } = G;
      if (!view) return { x0: 0, y0: 0, x1: G.C.W, y1: G.C.H };
      return { x0: view.sx0, y0: view.sy0, x1: view.sx1, y1: view.sy1 };
    },

    toFrac(x, y) {
      const { x0, y0, x1, y1 } = G.Touch.area();
      return { x: clamp((x - x0) / (x1 - x0), 0, 1), y: clamp((y - y0) / (y1 - y0), 0, 1) };
    },

    setLay(id, patch) {
      const { Settings } = G;
      Settings.touchLayout = { ...Settings.touchLayout, [id]: { ...Settings.touchLayout[id], ...patch } };
      Settings.save();
    },
  });
}
