/** The elements' colours, and the hash that keeps their details in place from frame to frame. */
import { dark, light, mix, type Rgb, rgb, rgba } from "../../core/colours";
import type { ElementKey } from "../../data/creature";
import { extend, G } from "../../namespace";
import type { FX } from "../fx";

export interface FxColours {
  /** Reads "#rgb", "#rrggbb" and "rgb(…)"; anything else is white. */
  rgb(color: string): Rgb;
  rgba(color: string, alpha: number): string;
  /** "#rrggbb", the same for every t of one twentieth. */
  mix(a: string, b: string, t: number): string;
  light(color: string, k?: number): string;
  dark(color: string, k?: number): string;
  elemColor(elem: string | null | undefined): string;
  elemGlow(elem: string | null | undefined): string;
  /** How a shot of the element leaves its shooter. */
  elemWeight(elem: string | null | undefined): ElementWeight;
  /** From 0 up to 1, fixed by x and y. */
  hash(x: number, y?: number): number;
}

type ElementWeight = "heavy" | "normal" | "fast";

declare module "../fx" {
  interface FX extends FxColours {}
}

const WEIGHTS: Partial<Record<ElementKey, ElementWeight>> = {
  rock: "heavy",
  ground: "heavy",
  dragon: "heavy",
  steel: "heavy",
  electric: "fast",
  bug: "fast",
  flying: "fast",
};

export function hash(x: number, y = 0): number {
  const v = 43758.5453 * Math.sin(12.9898 * x + 78.233 * y);
  return v - Math.floor(v);
}

const coloursOf = (elem: string | null | undefined) => G.ELEM[elem as ElementKey] ?? G.ELEM.normal; // other keys are welcome

export function setupFxColours(): void {
  extend<FX, FxColours>(G.FX, {
    rgb,
    rgba,
    mix,
    light,
    dark,
    hash,
    elemColor: (elem) => coloursOf(elem).color,
    elemGlow: (elem) => coloursOf(elem).glow,
    elemWeight: (elem) => WEIGHTS[elem as ElementKey] ?? "normal", // other keys are welcome
  });
}
