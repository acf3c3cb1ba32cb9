/** The controls on the screen: what each is, and where it stands unless the player moved it. */

export type TouchControlId = "move" | "aim" | "active" | "bomb" | "team" | "inv" | "pause" | "stats";

export interface TouchControlDef {
  id: TouchControlId;
  kind: "stick" | "aim" | "btn";
  name: string;
  /** The centre, as fractions of the control area. */
  x: number;
  y: number;
  /** Window pixels, so that a thumb finds the same size on every screen. */
  r: number;
  /** The player may hide it. */
  opt: boolean;
  /** What a touch hits. */
  key?: string;
}

/** What the player changed of a control; whatever is missing stays as in the table. */
export interface TouchLayoutEntry {
  x?: number;
  y?: number;
  /** Factors of size and of opacity. */
  s?: number;
  a?: number;
  h?: boolean;
}

export type ControlLayout = Required<TouchLayoutEntry>;

/** A control as it stands on the stage. */
export interface TouchGeo {
  x: number;
  y: number;
  r: number;
  k: number;
  a: number;
  h: boolean;
}

/** Enough to draw one: the help screen does so where none stands. */
export type TouchPlace = Pick<TouchGeo, "x" | "y" | "r">;

export interface TouchArea {
  x0: number;
  y0: number;
  x1: number;
  y1: number;
}

export const CTRL: readonly TouchControlDef[] = [
  { id: "move", kind: "stick", name: "Moverse", x: 0.12, y: 0.74, r: 64, opt: false },
  { id: "aim", kind: "aim", name: "Disparar", x: 0.885, y: 0.74, r: 64, opt: false },
  { id: "active", kind: "btn", name: "Objeto activo", x: 0.725, y: 0.865, r: 32, opt: false, key: "e" },
  { id: "bomb", kind: "btn", name: "Sparkorb", x: 0.635, y: 0.915, r: 27, opt: false, key: "q" },
  { id: "team", kind: "btn", name: "Cambiar de Mirlkin", x: 0.745, y: 0.625, r: 29, opt: true },
  { id: "inv", kind: "btn", name: "Inventario", x: 0.37, y: 0.07, r: 21, opt: true, key: "i" },
  { id: "pause", kind: "btn", name: "Pausa", x: 0.43, y: 0.07, r: 21, opt: false, key: "Escape" },
  { id: "stats", kind: "btn", name: "Estadísticas", x: 0.57, y: 0.07, r: 21, opt: true },
];

export const controlOf = (id: TouchControlId): TouchControlDef =>
  CTRL.find((control) => control.id === id) as TouchControlDef; // the table has every id
