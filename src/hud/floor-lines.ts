/** Where the run is: the floor's label, its name, and the curse or zone that holds there. In the lower right corner. */
import type { Game } from "../game/game";
import { floorLabelOf } from "../game/run-texts";
import { G } from "../namespace";
import type { FloorDef } from "../world/floor-def";
import { type Ctx, GOLD } from "./hud";

const ENDLESS = "#ff6aa8";
const LINE = 16;

/** How deep into the endless floors; 0 before them. */
function endlessLevel(game: Game, { post, zone, oldIdx = 30 }: FloorDef): number {
  return game.infTier() || (post && zone ? Math.max(1, Math.floor((oldIdx - 30) / 10 + 1)) : 0);
}

export function drawFloorLines(ctx: Ctx, game: Game): void {
  const { HUD, C } = G;
  const floor = game.floorDef;
  if (!floor) return;
  const x = C.W - 16;
  let y = 532;
  HUD.text(ctx, floorLabelOf(game), x, y, 8, GOLD, "right");
  HUD.text(ctx, floor.name, x, 550, 10, "#e8e8f0", "right");
  const curse = floor.curse ? G.CURSES[floor.curse] : null;
  if (curse) {
    y -= LINE;
    HUD.asIs.text(ctx, G.T(curse.name).toUpperCase(), x, y, 7, curse.col, "right");
  }
  const level = endlessLevel(game, floor);
  if (!level) return;
  y -= LINE;
  if (floor.zone) {
    const text = `ZONA ${floor.zoneNo} · NIVEL ${level} · ${floor.zoneFloor}/10`;
    HUD.text(ctx, text, x, y, 7, floor.zoneCol ?? ENDLESS, "right");
  } else HUD.text(ctx, `INFINITO · NIVEL ${level}`, x, y, 7, ENDLESS, "right");
}
