/** The experience bar along the top of the window, and the level beside the hearts. */
import type { Game } from "../../game/game";
import { visible } from "../../hud/kit/layers";
import { extend, G } from "../../namespace";
import type { Level } from "./level";

export interface LevelPicture {
  drawChip(ctx: CanvasRenderingContext2D, game: Game): void;
}

declare module "./level" {
  interface Level extends LevelPicture {}
}

const GOLD = "#ffd23c";
const BAR_HEIGHT = 3;
/** The hearts' first row. */
const HEARTS = { x: 26, apart: 25, y: 23, row: 10 };

export function setupLevelChip(): void {
  extend<Level, LevelPicture>(G.Level, {
    drawChip(ctx, game) {
      const { player } = game;
      // Written as a negation so that a level that is missing or NaN is turned away too; `lv < 1`
      // would let both through.
      if (!player || !(player.lv >= 1) || !G.Level.on(game)) return;
      const { lv, xp, maxHp, soul } = player;
      const isTop = lv >= G.LEVEL.max;

      const window = visible();
      const left = Math.floor(window.x);
      // Rounds outwards on both sides so that no sliver stays uncovered: x -10.5 and w 200 give
      // left -11 and width 201.
      const width = Math.ceil(window.x + window.w) - left;
      ctx.fillStyle = "rgba(0,0,0,.35)";
      ctx.fillRect(left, 0, width, BAR_HEIGHT);
      ctx.fillStyle = isTop ? GOLD : "#5ab8f0";
      ctx.fillRect(left, 0, isTop ? width : width * Math.min(1, xp / G.LEVEL.need(lv)), BAR_HEIGHT);

      // Two points make one heart and an odd one still takes a place: maxHp 7 and soul 3 give 4 +
      // 2 = 6 hearts, so x is 170. Beyond a full row the label stays put.
      const hearts = Math.min(HEARTS.row, Math.ceil(maxHp / 2) + Math.ceil(soul / 2));
      const x = HEARTS.x + HEARTS.apart * hearts - 6;
      G.HUD.text(ctx, isTop ? "NV.MAX" : `NV.${lv}`, x, HEARTS.y, 7, GOLD);
    },
  });
}
