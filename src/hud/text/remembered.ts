/** Layouts of text cost a lot of measuring, and hold for as long as their texts and the language do. */
import { G } from "../../namespace";
import type { Ctx } from "../hud";
import { latinPx } from "./letters";

/** Another number when letters get another size: small ones follow the window, larger ones the player's wish. */
export const letterSizes = (): number => 100 * latinPx(4) + latinPx(7);

/** `make`, which works again only when one of its words, the language or the letters' size is another than before. */
export function remembered<Words extends readonly unknown[], Made>(
  make: (ctx: Ctx, ...words: Words) => Made,
): (ctx: Ctx, ...words: Words) => Made {
  let last: { words: Words; edition: number; sizes: number; made: Made } | null = null;
  return (ctx, ...words) => {
    const { edition } = G.I18n;
    const sizes = letterSizes();
    if (last?.edition !== edition || last.sizes !== sizes || words.some((word, i) => word !== last?.words[i])) {
      last = { words, edition, sizes, made: make(ctx, ...words) };
    }
    return last.made;
  };
}
