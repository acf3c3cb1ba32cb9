/** How the menu screens read keys. Clicks are tested with `clickedOn`. */
import { G } from "../namespace";

export type Way = "up" | "down" | "left" | "right";

const WAYS: [way: Way, ...keys: string[]][] = [
  ["up", "ArrowUp", "w"],
  ["down", "ArrowDown", "s"],
  ["left", "ArrowLeft", "a"],
  ["right", "ArrowRight", "d"],
];

export const hit = (...keys: string[]): boolean => keys.some((key) => G.Input.hit(key));

export const pressedWay = (): Way | null => WAYS.find(([, ...keys]) => hit(...keys))?.[0] ?? null;

export const confirmed = (): boolean => hit("Enter", " ");
