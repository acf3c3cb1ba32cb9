/** The faces of a team's members, as their player wants them to look. */
import type { CharacterDef, FormKey } from "../data/creature";
import type { Game } from "../game/game";
import { ellipse } from "../hud/paths";
import { G } from "../namespace";

type Ctx = CanvasRenderingContext2D;

export const ownForm = (game: Game, char: CharacterDef): FormKey =>
  game.wantsShiny(char) ? G.shinyDexOf(char.dex) : char.dex;

/** With a ring around it when it has a colour. */
export function roundPortrait(ctx: Ctx, form: FormKey, x: number, y: number, side: number, ring?: string): void {
  ctx.save();
  ellipse(ctx, x, y, side / 2, side / 2);
  ctx.fillStyle = "#17121f";
  ctx.fill();
  ctx.save();
  ctx.clip();
  G.Sprites.drawPortrait(ctx, form, "Normal", x - side / 2, y - side / 2, side);
  ctx.restore();
  if (ring) {
    ctx.lineWidth = 2;
    ctx.strokeStyle = ring;
    ctx.stroke();
  }
  ctx.restore();
}
