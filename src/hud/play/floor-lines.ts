/** Where the run is: the floor's label, its name, and the curse or zone that holds there. In the lower right corner. */
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { FloorDef } from "../../world/floors/floor";
import { type Ctx, GOLD } from "../hud";
import { KeptPanel } from "./kept-panel";

/**
 * Stacks up to four right-aligned lines upwards from the floor's name: label, curse, then endless
 * level. The level is worked out first, and a KeptPanel repaints the stack when the label, floor,
 * curse or level differs from last time. Without a floor nothing is drawn.
 */
const ENDLESS = "#ff6aa8";
const LINE = 16;
const RIGHT = 1008;
const AREA = { x: RIGHT - 400, y: 490, w: 404, h: 70 };

/** How deep into the endless floors; 0 before them. */
function endlessLevel(game: Game, { post, zone, oldIdx = 30 }: FloorDef): number {
  // A tier other than 0 wins. Otherwise tens are counted from index 30: oldIdx 39 gives 1, 40
  // gives 2, a missing one gives 1.
  return game.infTier() || (post && zone ? Math.max(1, Math.floor((oldIdx - 30) / 10 + 1)) : 0);
}

function write(ctx: Ctx, label: string, floor: FloorDef, level: number): void {
  const { HUD } = G;
  const x = RIGHT;
  let y = 532;
  HUD.text(ctx, label, x, y, 8, GOLD, "right");
  HUD.text(ctx, floor.name, x, 550, 10, "#e8e8f0", "right");
  const curse = floor.curse ? G.CURSES[floor.curse] : null;
  if (curse) {
    y -= LINE;
    HUD.asIs.text(ctx, G.T(curse.name).toUpperCase(), x, y, 7, curse.col, "right");
  }
  if (!level) return;
  y -= LINE;
  if (floor.zone) {
    const text = `ZONA ${floor.zoneNo} · NIVEL ${level} · ${floor.zoneFloor}/10`;
    HUD.text(ctx, text, x, y, 7, floor.zoneCol ?? ENDLESS, "right");
  } else HUD.text(ctx, `INFINITO · NIVEL ${level}`, x, y, 7, ENDLESS, "right");
}

const lines = new KeptPanel();

export function drawFloorLines(ctx: Ctx, game: Game): void {
  const { floorDef: floor } = game;
  if (!floor) return;
  const label = G.floorLabel(game);
  const level = endlessLevel(game, floor);
  // The curse is listed beside the floor because words are compared by identity: a curse changed
  // on the same floor object would otherwise go unnoticed.
  lines.draw(ctx, AREA, [label, floor, floor.curse, level], (own) => write(own, label, floor, level));
}
