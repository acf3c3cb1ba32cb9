/**
 * What stands out from the floor that is being played on, and what gets lost: colours of its own hue are drawn paler,
 * and whoever fights has an edge that is lighter than a dark floor, or darker than a light one.
 */
import { blend, rgb } from "../../core/colours";
import { G } from "../../namespace";
import type { Palette } from "../../world/floors/floor";

/** In degrees. */
const SAME_HUE = 42;
/** Greys, of either, have no hue to speak of. */
const LEAST_CHROMA = 24;

function hueOf(color: string): number | null {
  const [r, g, b] = rgb(color);
  const most = Math.max(r, g, b);
  const chroma = most - Math.min(r, g, b);
  if (chroma < LEAST_CHROMA) return null;
  const sector = most === r ? (g - b) / chroma : most === g ? 2 + (b - r) / chroma : 4 + (r - g) / chroma;
  return (60 * sector + 360) % 360;
}

function isLike(color: string, floor: string): boolean {
  const [one, other] = [hueOf(color), hueOf(floor)];
  if (one === null || other === null) return false;
  const apart = Math.abs(one - other);
  return Math.min(apart, 360 - apart) < SAME_HUE;
}

/** What was asked before about the floor. */
const known = { floor: "", colors: new Map<string, boolean>() };

export function drowns(color: string): boolean {
  const floor = G.game?.room?.look.pal.floor;
  if (!floor) return false;
  if (known.floor !== floor) {
    known.floor = floor;
    known.colors.clear();
  }
  let like = known.colors.get(color);
  if (like === undefined) known.colors.set(color, (like = isLike(color, floor)));
  return like;
}

const linear = (channel: number): number => (channel <= 10 ? channel / 3294 : ((channel / 255 + 0.055) / 1.055) ** 2.4);

/** The light that a colour gives off, 0 to 1: what eyes go by when they tell shapes from their ground. */
export function lightOf(color: string): number {
  const [r, g, b] = rgb(color);
  return 0.2126 * linear(r) + 0.7152 * linear(g) + 0.0722 * linear(b);
}

/** From 1, the same, to 21, black on white. */
export function contrast(one: string, other: string): number {
  const [a, b] = [lightOf(one) + 0.05, lightOf(other) + 0.05];
  return Math.max(a, b) / Math.min(a, b);
}

/** The colour, made lighter or darker until it gives off that much light. */
function litTo(color: string, light: number): string {
  const end = lightOf(color) < light ? "#ffffff" : "#000000";
  let [from, to] = [0, 1];
  for (let i = 0; i < 8; i++) {
    const middle = (from + to) / 2;
    if (lightOf(blend(color, end, middle)) < light === (end === "#ffffff")) from = middle;
    else to = middle;
  }
  return blend(color, end, to);
}

/** How strongly something stands out: whoever threatens, and whoever the fight is about. */
export type EdgeStrength = "clear" | "bright";

/** Light of edges on dark floors, and of those on light ones. */
const EDGES: Record<EdgeStrength, readonly [onDark: number, onLight: number]> = {
  clear: [0.26, 0.002],
  bright: [0.5, 0.002],
};
/** Floors that give off more are light. */
const LIGHT_FLOOR: Record<EdgeStrength, number> = { clear: 0.058, bright: 0.2 };

/** An edge in that colour, or as near to it as the floor allows. */
export function edgeOn({ floor2 }: Pick<Palette, "floor2">, color: string, strength: EdgeStrength): string {
  const onLight = lightOf(floor2) > LIGHT_FLOOR[strength];
  return litTo(color, EDGES[strength][onLight ? 1 : 0]);
}

/** What is laid into a floor keeps to the light that edges there stand out from. */
const GROUND_LIGHT = { dark: [0, 0.1], light: [0.058, 0.2] } as const;

export function groundOn({ floor2 }: Pick<Palette, "floor2">, color: string): string {
  const [least, most] = GROUND_LIGHT[lightOf(floor2) > LIGHT_FLOOR.clear ? "light" : "dark"];
  const light = lightOf(color);
  return light < least || light > most ? litTo(color, light < least ? least : most) : color;
}

/** Edges on the floor that is being played on. */
const made = { floor2: "", clear: new Map<string, string>(), bright: new Map<string, string>() };

/**
 * The edge of something in that colour on the present floor, or in the light that lies there; undefined where nobody
 * plays.
 */
export function edgeHere(color?: string, strength: EdgeStrength = "clear"): string | undefined {
  const pal = G.game?.room?.look.pal;
  if (!pal) return;
  color ??= pal.floorLight;
  if (made.floor2 !== pal.floor2) {
    made.floor2 = pal.floor2;
    made.clear.clear();
    made.bright.clear();
  }
  let edge = made[strength].get(color);
  if (!edge) made[strength].set(color, (edge = edgeOn(pal, color, strength)));
  return edge;
}
