/** How the menu screens read keys and pointer. A click belongs to the one control that takes it. */
import type { Game, Rect } from "../game/game";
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

export function clicked(game: Game, rect: Rect): boolean {
  if (!game.mouseIn(rect)) return false;
  game.hoverUI = true;
  const { mouse } = G.Input;
  if (!mouse.clicked) return false;
  mouse.clicked = false;
  return true;
}
