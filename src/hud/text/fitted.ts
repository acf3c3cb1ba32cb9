/** Texts in places that may be too small for them: cut, made smaller, or on several lines. */
import type { Rect } from "../../game/game";
import { G } from "../../namespace";
import type { Ctx } from "../hud";
import { latinPx, letterPx, smallest } from "./letters";
import { HAS_CJK, shorten } from "./line-break";
import type { Align } from "./text";

type Place = [x: number, y: number, size: number, width: number, colour: string, align?: Align, shadow?: boolean];

/** From one line to the next where `usual` is enough for most languages: letters of many strokes are taller. */
export const lineFor = (size: number, usual: number): number => Math.max(usual, letterPx(size) + 1);

/** Of several ways to say it, the first that fits; the last one in any case. */
export const firstThatFits = (ctx: Ctx, texts: readonly string[], size: number, width: number): string =>
  texts.find((text) => G.HUD.measure(ctx, text, size) <= width) ?? texts[texts.length - 1];

/** On one line, cut with "…" where it does not fit. */
export function writeWithin(ctx: Ctx, text: string, ...place: Place): void {
  writeSaid(ctx, G.T(text), ...place);
}

/** The same for a text that is translated already. */
export function writeSaid(ctx: Ctx, text: string, ...[x, y, size, width, ...look]: Place): void {
  const { asIs } = G.HUD;
  const widthOf = (line: string): number => asIs.measure(ctx, line, size);
  const line = widthOf(text) > width ? shorten(text, width, widthOf) : text;
  asIs.text(ctx, line, x, y, size, ...look);
}

/** Of two lines about a height, the first stands off a little more: names stand at the foot of their cells. */
const LIFT = 0.6;

/** The same for a name that a phone must not cut: there it takes two small lines if need be. Answers its width. */
export function writeName(ctx: Ctx, name: string, ...[x, y, size, width, ...look]: Place): number {
  const { asIs } = G.HUD;
  const least = smallest();
  const line = asIs.fitLines(ctx, name, size, width, 1, least);
  const isCut = G.Mobile.is && line.lines[0] !== name;
  const fitted = isCut ? asIs.fitLines(ctx, name, least, width, 2, least) : line;
  const apart = (HAS_CJK.test(name) ? letterPx(least) : latinPx(least)) + 2;
  const first = y - LIFT * apart * (fitted.lines.length - 1);
  fitted.lines.forEach((part, i) => {
    asIs.text(ctx, part, x, first + i * apart, fitted.size, ...look);
  });
  return Math.max(...fitted.lines.map((part) => asIs.measure(ctx, part, fitted.size)));
}

type Paragraph = [
  text: string,
  x: number,
  y: number,
  size: number,
  width: number,
  most: number,
  colour: string,
  align?: Align,
  shadow?: boolean,
];

/** `at`: how far down the paragraph `y` lies, from the middle of its first line to that of its last. Answers the y after it. */
function writeParagraph(ctx: Ctx, at: number, ...[text, x, y, size, width, most, colour, ...look]: Paragraph): number {
  const fitted = G.HUD.fitLines(ctx, text, size, width, most, smallest());
  const first = y - at * (fitted.lines.length - 1) * fitted.lh;
  fitted.lines.forEach((line, i) => {
    G.HUD.asIs.text(ctx, line, x, first + i * fitted.lh, fitted.size, colour, ...look);
  });
  return first + fitted.lines.length * fitted.lh;
}

/** On so many lines at the most, smaller if need be; answers the y after them. `y` is the middle of the first one. */
export const writeLines = (ctx: Ctx, ...paragraph: Paragraph): number => writeParagraph(ctx, 0, ...paragraph);

/** The same with their middle at `y`, as stands on buttons and panels: without a shadow. */
export function writeAbout(ctx: Ctx, ...paragraph: Paragraph): number {
  const [text, x, y, size, width, most, colour, align = "left", shadow = false] = paragraph;
  return writeParagraph(ctx, 0.5, text, x, y, size, width, most, colour, align, shadow);
}

/** The same with the last one at `y`. */
export const writeAbove = (ctx: Ctx, ...paragraph: Paragraph): number => writeParagraph(ctx, 1, ...paragraph);

/** In a box, on as many lines as it holds. */
export function writeInside(ctx: Ctx, text: string, { x, y, w, h }: Rect, size: number, colour: string, pad = 6): void {
  const most = Math.max(1, Math.floor((h - 4) / (size + 5)));
  writeAbout(ctx, text, x + w / 2, y + h / 2 + 1, size, w - 2 * pad, most, colour, "center");
}

/** The left edges of columns that are as wide as their texts, with the same air between them. */
export function spread(widths: readonly number[], from: number, to: number): number[] {
  const taken = widths.reduce((sum, width) => sum + width, 0);
  const gap = (to - from - taken) / Math.max(1, widths.length - 1);
  let x = from;
  return widths.map((width) => {
    const left = x;
    x += width + gap;
    return left;
  });
}
