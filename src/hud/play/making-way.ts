/** Panels that lie over the room's floor grow faint while a player stands behind them. */
import type { Game, Rect } from "../../game/game";
import { G } from "../../namespace";

/** How far around a panel a player's body still reaches under it. */
const AROUND = { side: 20, above: 30, below: 40 };
const FAINT = 0.22;
const STEP = 0.08;

function someoneBehind({ players, player, camY }: Game, { x, y, w, h }: Rect): boolean {
  return (players.length || !player ? players : [player]).some((one) => {
    const oneY = one.y - camY;
    const across = one.x > x - AROUND.side && one.x < x + w + AROUND.side;
    return across && oneY > y - AROUND.above && oneY < y + h + AROUND.below;
  });
}

/** The panel's next opacity after this one. */
export const makeWay = (game: Game, panel: Rect, opacity = 1): number =>
  G.M.approach(opacity, someoneBehind(game, panel) ? FAINT : 1, STEP);
