/** A control under the pointer. */
import { G } from "../namespace";
import { consumeClick, type Game, type Rect } from "./game";

/** Whether the control was clicked; the click then reaches nobody else. */
export function clickedOn(game: Game, rect: Rect): boolean {
  if (!game.mouseIn(rect)) return false;
  game.hoverUI = true;
  if (!G.Input.mouse.clicked) return false;
  consumeClick();
  return true;
}
