/** "Press this to do that": the interact key's glyph with a blinking word beside it. */
import { G } from "../../namespace";
import type { Ctx } from "../hud";

const GAP = 5;
/** What the glyph took the last time: a pad's button is wider than a letter. */
let glyphW = 14;

export const promptWidth = (ctx: Ctx, label: string): number => glyphW + GAP + G.HUD.measure(ctx, label, 8);

/** `blink`: the word's colour for 12 of every 40 frames; else it is white. */
export function drawPrompt(ctx: Ctx, label: string, x: number, y: number, frame: number, blink: string): void {
  glyphW = G.HUD.inputGlyph(ctx, "e", x, y, 14);
  G.HUD.text(ctx, label, x + glyphW + GAP, y + 1, 8, frame % 40 < 28 ? "#fff" : blink);
}
