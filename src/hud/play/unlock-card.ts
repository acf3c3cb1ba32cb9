/** Shows the items that a fallen boss let into the run. Its clock begins with its first drawing, and it ends itself. */
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Ctx, Hud } from "../hud";
import { box } from "../kit/paths";

export interface UnlockCard {
  unlockCard(ctx: Ctx, game: Game): void;
}

declare module "../hud" {
  interface Hud extends UnlockCard {}
}

/** Game frames. */
const FROM = 60;
const UNTIL = 380;
const APART = 44;
const GREEN = "#7fe07f";

/** How much of the card shows; whatever stands where it comes up makes room by that. */
export function unlockCardShown({ unlockCard, frame }: Game): number {
  const age = frame - (unlockCard?.f0 ?? frame);
  return G.M.clamp(Math.min((age - FROM) / 15, (UNTIL - age) / 25), 0, 1);
}

export function setupUnlockCard(): void {
  extend<Hud, UnlockCard>(G.HUD, {
    unlockCard(ctx, game) {
      const card = game.unlockCard;
      if (!card) return;
      card.f0 ??= game.frame;
      const age = game.frame - card.f0;
      if (age > UNTIL) game.unlockCard = null;
      const alpha = unlockCardShown(game);
      if (alpha <= 0) return;
      const { HUD, C } = G;
      const w = Math.max(300, APART * card.ids.length + 40);
      const x = C.W / 2;
      const top = Math.round(C.H - 96 + 20 * (1 - alpha));
      ctx.save();
      ctx.globalAlpha *= alpha;
      box(ctx, x - w / 2, top, w, 74, 12, "rgba(14,10,24,.9)", GREEN, 2);
      HUD.plain(ctx, "¡NUEVOS OBJETOS EN ESTA PARTIDA!", x, top + 15, 8, GREEN, "center");
      card.ids.forEach((id, k) => {
        const item = G.itemById(id);
        const y = top + 46 + 1.5 * Math.sin((game.frame + 9 * k) / 14);
        if (item) HUD.itemIcon(ctx, item.icon, x + APART * (k - (card.ids.length - 1) / 2), y);
      });
      ctx.restore();
    },
  });
}
