/** The card of a single draw: who it is, how rare, how strong, and how near the next sure one has come. */
import type { GachaResult } from "../../../account/records";
import { inkOn } from "../../../core/colours";
import type { CharacterDef } from "../../../data/creature";
import { G } from "../../../namespace";
import { drawStatBars } from "../../char-stats";
import { drawTwinkle, easeOutBack } from "../lights";
import { drawAssurances } from "../pull-panel";
import { colourOf, nameOf } from "../results";
import { REVEAL_ONE } from "./timeline";

/**
 * Paints a framed panel that slides leftwards into place while it fades in, then fills it from top
 * to bottom. `drawOpenFicha` owns the layout and hands each helper its place; `drawNews` answers
 * where its text ended, and the divider, bars and perks hang from that. Nothing is kept between
 * frames, as all movement follows from `t`, which must have reached CARD.
 */
type Ctx = CanvasRenderingContext2D;

const { CARD, STARS, STAR } = REVEAL_ONE;
const PLACE = { x: 690, y: 78, w: 300, h: 420 };
const SLIDE = 340;
const TEXT_W = 264;

function drawChips(ctx: Ctx, result: GachaResult, char: CharacterDef | null, x: number, y: number): void {
  const { HUD, UI, RARITY, REGIONS, ELEM } = G;
  const look = { size: 6, h: 16, pad: 7, r: 4 };
  // Draws one chip and answers where the next may start: its own width and a gap of 5 further
  // right.
  const chip = (at: number, text: string, bg: string, fg = inkOn(bg)) =>
    at + UI.chip(ctx, at, y, text, { ...look, bg, fg }) + 5;
  const second = chip(x, G.T(RARITY[result.rarity].name).toUpperCase(), colourOf(result));
  if (!char) return;
  const third = chip(second, HUD.elemName(char.elem).toUpperCase(), ELEM[char.elem].color);
  chip(third, (char.mega ? "Mega" : REGIONS[char.region]).toUpperCase(), UI.CHIP, UI.CHIP_FG);
}

function drawName(ctx: Ctx, name: string, x: number, y: number): void {
  const { HUD } = G;
  let size = 20;
  // Shrinks by 2 from 20 and stops at 10, so a very long name may still be wider than TEXT_W.
  while (size > 10 && HUD.measure(ctx, name, size) > TEXT_W) size -= 2;
  HUD.text(ctx, name, x, y, size);
}

function drawStars(ctx: Ctx, { rarity }: GachaResult, x: number, y: number, t: number, colour: string): void {
  for (let k = 0; k < G.RARITY[rarity].stars; k++) {
    // Star k starts at step 172 + 8k and takes 8 steps to grow. The third one (k = 2) starts at
    // 188, is at half its time at 192 and done at 196; before its start the value is not positive
    // and nothing is drawn.
    const shown = Math.min(1, (t - STARS - STAR * k) / STAR);
    if (shown > 0) drawTwinkle(ctx, x + 9 + 22 * k, y, 11 * easeOutBack(shown), colour);
  }
}

/** Answers the line below the text. */
function drawNews(ctx: Ctx, result: GachaResult, x: number, y: number): number {
  const { HUD, UI } = G;
  const text = result.new ? "¡Nuevo! Ya puedes usarlo en tus partidas." : `Ya lo tenías: +${result.refund} fichas.`;
  const lines = HUD.wrap(ctx, text, 8, TEXT_W);
  lines.forEach((line, i) => {
    HUD.plain(ctx, line, x, y + 15 * i, 8, result.new ? UI.GREEN : HUD.GOLD, "left");
  });
  return y + 15 * lines.length;
}

function drawPerks(ctx: Ctx, { variant }: GachaResult, char: CharacterDef, x: number, y: number): void {
  const { HUD } = G;
  const perks = G.megaPerks(char, variant);
  const lines = G.megaPerkLines(perks).flatMap((line) => HUD.wrap(ctx, line, 6, TEXT_W));
  lines.forEach((line, i) => {
    HUD.plain(ctx, line, x, y + 13 * i, 6, perks?.color, "left");
  });
}

export function drawOpenFicha(ctx: Ctx, result: GachaResult, t: number): void {
  const { HUD, UI, Account } = G;
  const shown = Math.min(1, (t - CARD) / 20);
  const colour = colourOf(result);
  const char = G.charById(result.id);
  const { x: rest, y, w, h } = PLACE;
  const left = rest + Math.round(SLIDE * (1 - HUD.easeOut(shown)));
  const x = left + 18;
  ctx.save();
  // Multiplied, not set, so that a fade of the caller's still counts.
  ctx.globalAlpha *= shown;
  UI.panel(ctx, { x: left, y, w, h }, 14, { bg: "rgba(20,15,32,.93)", line: colour, lw: 2, glow: colour });
  drawChips(ctx, result, char, x, y + 20);
  drawName(ctx, nameOf(result), x, y + 70);
  drawStars(ctx, result, x, y + 106, t, colour);
  const below = drawNews(ctx, result, x, y + 146);
  if (char) {
    HUD.divider(ctx, x, below + 8, TEXT_W);
    drawStatBars(ctx, char, x, below + 34, colour);
    drawPerks(ctx, result, char, x, below + 34 + 5 * 17 + 8);
  }
  // Measured from the panel's lower edge, so this block stays put however many lines the news
  // takes.
  if (Account.profile) {
    HUD.plain(ctx, "ASEGURADO", x, y + h - 56, 6, HUD.GOLD, "left");
    drawAssurances(ctx, result.id.startsWith("mega"), x, y + h - 38, TEXT_W, 17);
  }
  ctx.restore();
}
