/** Says which key leads through a door, where doors ask for one. In the room's space, as the scene is drawn. */
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Ctx, Hud } from "../hud";
import { box } from "../kit/paths";
import { drawPrompt, promptWidth } from "./prompt";

export interface DoorHint {
  doorHint(ctx: Ctx, game: Game): void;
}

declare module "../hud" {
  interface Hud extends DoorHint {}
}

const LABEL = "Pasar";

export function setupDoorHint(): void {
  extend<Hud, DoorHint>(G.HUD, {
    doorHint(ctx, game) {
      const { player, frame } = game;
      if (!player || player.dead || !player._doorKey || (player._doorF ?? -1) < frame - 1) return;
      const y = Math.round(player.y - player.r - 30 - 4 * player.stage);
      const w = Math.round(promptWidth(ctx, LABEL)) + 13;
      const x = Math.round(player.x - w / 2);
      ctx.save();
      box(ctx, x, y - 10, w, 20, 5, "rgba(8,6,14,.8)", "rgba(255,214,90,.75)");
      drawPrompt(ctx, LABEL, x + 5, y, frame, "#ffd65a");
      ctx.restore();
    },
  });
}
