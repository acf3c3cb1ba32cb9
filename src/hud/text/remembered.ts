/** Layouts of text cost a lot of measuring, and hold for as long as their texts and the language do. */
import { G } from "../../namespace";
import type { Ctx } from "../hud";

/** `make`, which works again only when one of its words, the language or the letters' size is another than before. */
export function remembered<Words extends readonly unknown[], Made>(
  make: (ctx: Ctx, ...words: Words) => Made,
): (ctx: Ctx, ...words: Words) => Made {
  let last: { words: Words; lang: string; px: number; made: Made } | null = null;
  return (ctx, ...words) => {
    const { lang } = G.I18n;
    const px = G.I18n.px(7);
    if (last?.lang !== lang || last.px !== px || words.some((word, i) => word !== last?.words[i])) {
      last = { words, lang, px, made: make(ctx, ...words) };
    }
    return last.made;
  };
}
