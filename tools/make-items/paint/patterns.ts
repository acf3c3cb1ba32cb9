/** Patterns that many things wear. */
import type { Material } from "./materials";
import type { Pattern } from "./samples";

/** From a height down: what a bottle holds, a dipped end. */
export const below =
  (height: number, material: Material): Pattern =>
  (_, v) =>
    v >= height && material;

/** Rings round a body, each from a height to another. */
export const bands =
  (material: Material, ...heights: readonly (readonly [from: number, to: number])[]): Pattern =>
  (_, v) =>
    heights.some(([from, to]) => v >= from && v < to) && material;

export interface Spot {
  x: number;
  y: number;
  radius: number;
}

export const spots =
  (material: Material, places: readonly Spot[]): Pattern =>
  (u, v) =>
    places.some(({ x, y, radius }) => (u - x) ** 2 + (v - y) ** 2 < radius * radius) && material;

/** How far a value lies from the middle of its stretch, when stretches of a length follow each other. */
export const fromMiddle = (value: number, length: number): number =>
  Math.abs((((value % length) + length) % length) - length / 2);
