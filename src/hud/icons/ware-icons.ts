/** Large pictures of what shops sell beside items. */
import { BOMB_FORM } from "../../combat/things/bomb-form";
import type { PickupType } from "../../combat/things/pickup";
import { extend, G } from "../../namespace";
import type { Ctx, Hud } from "../hud";
import { enlarged } from "./icons";

export interface WareIcons {
  wareIcon(ctx: Ctx, type: PickupType, x: number, y: number, frame: number): void;
}

declare module "../hud" {
  interface Hud extends WareIcons {}
}

/**
 * Until this has run, the merged `Hud` type promises a `wareIcon` that `G.HUD` does not have yet.
 */
export function setupWareIcons(): void {
  extend<Hud, WareIcons>(G.HUD, {
    // A type without a case of its own draws nothing and raises no error.
    wareIcon(ctx, type, x, y, frame) {
      const { HUD, FX, Sprites } = G;
      switch (type) {
        case "heart":
        case "halfheart":
          HUD.heart(ctx, x, y, 20, "#ff4d6d", type === "heart" ? "full" : "half");
          break;
        case "soul":
          HUD.heart(ctx, x, y, 20, "#6ab0ff", "full");
          break;
        case "coin":
        case "nugget":
          // The picture is drawn at 0, 0 because `enlarged` is given the place and the scale; coin
          // and nugget differ just in the last flag.
          enlarged(ctx, x, y, 1.7, () => FX.drawCoin(ctx, 0, 0, frame, type === "nugget"));
          break;
        case "key":
          enlarged(ctx, x, y, 1.7, () => FX.drawKey(ctx, 0, 0, frame));
          break;
        case "bomb":
          // `frameAt` turns the running `frame` into a step of the idle animation.
          Sprites.draw(ctx, BOMB_FORM, "Idle", 0, Sprites.frameAt(BOMB_FORM, "Idle", frame), x, y - 4, 2.2);
          break;
        case "chest":
        case "goldchest":
          enlarged(ctx, x, y - 2, 1.3, () => FX.drawChest(ctx, 0, 0, frame, type === "goldchest"));
          break;
      }
    },
  });
}
