/** Texts in places that may be too small for them: cut, made smaller, or on several lines. */
import { G } from "../../namespace";
import type { Ctx } from "../hud";
import { shorten } from "./line-break";
import type { Align } from "./text";

type Place = [x: number, y: number, size: number, width: number, colour: string, align?: Align, shadow?: boolean];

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

/** On so many lines at the most, smaller if need be; answers the y after them. `y` is the middle of the first one. */
export function writeLines(
  ctx: Ctx,
  text: string,
  x: number,
  y: number,
  size: number,
  width: number,
  most: number,
  colour: string,
  align: Align = "left",
  shadow = true,
): number {
  const fitted = G.HUD.fitLines(ctx, text, size, width, most);
  fitted.lines.forEach((line, i) => {
    G.HUD.asIs.text(ctx, line, x, y + i * fitted.lh, fitted.size, colour, align, shadow);
  });
  return y + fitted.lines.length * fitted.lh;
}
