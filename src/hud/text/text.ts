/** Text in the pixel font: drawn, measured, wrapped and fitted. */
import { SCRIPT_FONT } from "../../i18n/languages";
import { extend, G } from "../../namespace";
import { type Ctx, FONT, GOLD, type Hud } from "../hud";
import { type InkedText, inked } from "./accents";
import { extentOf } from "./extents";
import { latinPx, letterPx } from "./letters";
import { breakLines, HAS_CJK, shorten } from "./line-break";

export type Align = "left" | "center" | "right";

export interface FittedText {
  lines: string[];
  /** As asked for, to be handed to `text`. */
  size: number;
  /** From one line to the next. */
  lh: number;
}

export interface TextTools {
  text(
    ctx: Ctx,
    text: string,
    x: number,
    y: number,
    size?: number,
    colour?: string,
    align?: Align,
    shadow?: boolean,
  ): void;
  /** Text without a shadow, for panels and signs. */
  plain(ctx: Ctx, text: string, x: number, y: number, size?: number, colour?: string, align?: Align): void;
  /** Large text with an outline. */
  title(
    ctx: Ctx,
    text: string,
    x: number,
    y: number,
    size: number,
    colour?: string,
    align?: Align,
    outline?: string,
    outlineWidth?: number,
  ): void;
  measure(ctx: Ctx, text: string, size: number): number;
  /** Lines broken at single spaces. */
  wrap(ctx: Ctx, text: string, size: number, maxW: number): string[];
  /** Lines broken at any run of white space. */
  wrapText(ctx: Ctx, text: string, size: number, maxW: number): string[];
  /** Shrinks the text until it fits in so many lines; at the least size the last line ends in "…". */
  fitLines(ctx: Ctx, text: string, size: number, maxW: number, maxLines: number, minSize?: number): FittedText;
}

export interface HudText extends TextTools {
  /** The same tools for a text that is already in the player's language, or holds a player's name. */
  readonly asIs: TextTools;
  /** Translates a template and only then puts the players' names in: `named("Elige {0}", name)`. For `asIs`. */
  named(template: string, ...names: (string | number)[]): string;
}

declare module "../hud" {
  interface Hud extends HudText {}
}

/** How a text is written. */
interface Hand {
  px: number;
  font: string;
}

/** By size in pixels: the pixel font, and the one in which Chinese, Japanese and Korean write their figures too. */
const hands = { latin: new Map<number, Hand>(), script: new Map<number, Hand>() };
const FONTS = { latin: FONT, script: `"${SCRIPT_FONT}", ${FONT}` };

function handAt(px: number, kind: keyof typeof hands): Hand {
  let hand = hands[kind].get(px);
  if (!hand) hands[kind].set(px, (hand = { px, font: `${px}px ${FONTS[kind]}` }));
  return hand;
}

function handOf(said: string, size: number): Hand {
  return G.I18n.cjk() && HAS_CJK.test(said) ? handAt(letterPx(size), "script") : handAt(latinPx(size), "latin");
}

/** Sets the context up for a text and answers what is to be drawn. */
function lay(ctx: Ctx, text: string, x: number, y: number, { px, font }: Hand, align: Align): InkedText {
  ctx.font = font;
  ctx.textAlign = align;
  ctx.textBaseline = "middle";
  return inked(ctx, text, x, y, px, font);
}

function write(ctx: Ctx, { base, marks }: InkedText, x: number, y: number, offset = 0): void {
  ctx.fillText(base, x + offset, y + offset);
  for (const mark of marks) ctx.fillRect(mark.x + offset, mark.y + offset, mark.w, mark.h);
}

function outline(ctx: Ctx, { base, marks }: InkedText, x: number, y: number, dx = 0, dy = 0): void {
  ctx.strokeText(base, x + dx, y + dy);
  for (const mark of marks) ctx.strokeRect(mark.x + dx, mark.y + dy, mark.w, mark.h);
}

/** Lines cut from a translated text. Callers hand them back to be drawn, and nobody translates them twice. */
const translatedLines = new Set<string>();
const MOST_LINES = 2000;

function translate(text: string): string {
  return translatedLines.has(text) ? text : G.T(text);
}

function remember(lines: string[]): void {
  if (translatedLines.size > MOST_LINES) translatedLines.clear();
  for (const line of lines) translatedLines.add(line);
}

/** Measures lines that were translated before. */
function measuring<Answer>(ctx: Ctx, { font }: Hand, run: (width: (line: string) => number) => Answer): Answer {
  return run((line) => extentOf(ctx, font, line).width);
}

/** One long word can be more than a line holds. */
function broken(ctx: Ctx, said: string, size: number, maxW: number): { lines: string[]; tooWide: boolean } {
  return measuring(ctx, handOf(said, size), (width) => {
    const lines = breakLines(said, " ", maxW, width);
    return { lines, tooWide: lines.some((line) => width(line) > maxW) };
  });
}

/** One kit for Spanish texts and one for those that are to stay as they are. */
function textTools(say: (text: string) => string): TextTools {
  function lined(text: string, cut: (said: string) => string[]): string[] {
    const said = say(text);
    const lines = cut(said);
    if (said !== text) remember(lines);
    return lines;
  }

  const brokenAt =
    (blank: string | RegExp): TextTools["wrap"] =>
    (ctx, text, size, maxW) =>
      lined(text, (said) => measuring(ctx, handOf(said, size), (width) => breakLines(said, blank, maxW, width)));

  return {
    text(ctx, text, x, y, size = 12, colour = "#fff", align = "left", shadow = true) {
      const said = say(text);
      const hand = handOf(said, size);
      const { fillStyle, font, textAlign, textBaseline } = ctx; // a whole `save` for each text would leave a megabyte a second behind
      const ink = lay(ctx, said, x, y, hand, align);
      if (shadow) {
        ctx.fillStyle = "rgba(0,0,0,.75)";
        write(ctx, ink, x, y, hand.px >= 14 ? 2 : 1);
      }
      ctx.fillStyle = colour;
      write(ctx, ink, x, y);
      ctx.fillStyle = fillStyle;
      ctx.font = font;
      ctx.textAlign = textAlign;
      ctx.textBaseline = textBaseline;
    },

    plain(ctx, text, x, y, size, colour, align) {
      this.text(ctx, text, x, y, size, colour, align, false);
    },

    title(ctx, text, x, y, size, colour = GOLD, align = "center", edge = "#1a0a20", edgeWidth = Math.max(3, size / 5)) {
      const said = say(text);
      ctx.save();
      const ink = lay(ctx, said, x, y, handOf(said, size), align);
      ctx.lineJoin = "round";
      ctx.lineWidth = edgeWidth;
      ctx.strokeStyle = "rgba(0,0,0,.6)";
      outline(ctx, ink, x, y, 3, 4);
      ctx.strokeStyle = edge;
      outline(ctx, ink, x, y);
      ctx.fillStyle = colour;
      write(ctx, ink, x, y);
      ctx.restore();
    },

    measure(ctx, text, size) {
      const said = say(text);
      return measuring(ctx, handOf(said, size), (width) => width(said));
    },
    wrap: brokenAt(" "),
    wrapText: brokenAt(/\s+/),

    fitLines(ctx, text, size, maxW, maxLines, minSize = 5) {
      let fit = size;
      const lines = lined(text, (said) => {
        let found = broken(ctx, said, fit, maxW);
        while ((found.lines.length > maxLines || found.tooWide) && fit > minSize)
          found = broken(ctx, said, --fit, maxW);
        const { lines } = found;
        if (lines.length > maxLines) lines.splice(maxLines - 1, lines.length, lines.slice(maxLines - 1).join(" "));
        return measuring(ctx, handOf(said, fit), (width) =>
          lines.map((line) => (width(line) > maxW ? shorten(line, maxW, width) : line)),
        );
      });
      return { lines, size: fit, lh: Math.max(fit + 5, letterPx(fit) + 2) };
    },
  };
}

export function setupHudText(): void {
  extend<Hud, HudText>(G.HUD, {
    ...textTools(translate),
    asIs: textTools((text) => text),
    named: (template, ...names) => G.T(template).replace(/\{(\d)\}/g, (_, place) => String(names[Number(place)] ?? "")),
  });
  G.I18n.onChange(() => translatedLines.clear()); // what one language says may be Spanish too
}
