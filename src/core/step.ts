/** One simulation step of the whole program. The order is relied upon by every module. */
import { G } from "../namespace";
import { passStep } from "./clock";

export const STEP_MS = 1000 / 60;

export function runStep(): void {
  const { game } = G;
  G.Input.pollPad(game);
  G.Bot.update(game);
  G.Touch.update(game);
  G.Coop.update(game);
  game.update();
  G.Coop.afterUpdate(game);
  G.Music.update();
  G.Ambient.update(game);
  G.Input.endFrame();
  passStep();
}
