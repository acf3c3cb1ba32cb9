/**
 * Markup for whatever lies over the game. Whatever is put into an `html` text is escaped, unless it is markup itself: so
 * nothing that players or the backend wrote can become any.
 *
 *   html`<b>${theirs(player.trainer_name)}</b> ${isOnline(player) && chip("EN LÍNEA", "green")}`
 */

const MARKS: Record<string, string> = { "&": "&amp;", "<": "&lt;", ">": "&gt;", '"': "&quot;", "'": "&#39;" };

export const escaped = (text: string): string => text.replace(/[&<>"']/g, (mark) => MARKS[mark]);

export class Markup {
  constructor(readonly text: string) {}
}

/** Lists are joined; false, null and undefined leave nothing, but for `aria-pressed="${isOn}"` and its like. */
export type Piece = Markup | string | number | boolean | null | undefined | readonly Piece[];

function textOf(piece: Piece): string {
  if (piece instanceof Markup) return piece.text;
  if (Array.isArray(piece)) return piece.map(textOf).join("");
  return piece === null || piece === undefined || typeof piece === "boolean" ? "" : escaped(String(piece));
}

const SPOKEN = /aria-\w+="$/;

export function html(texts: TemplateStringsArray, ...pieces: Piece[]): Markup {
  const said = pieces.map((piece, at) => textOf(SPOKEN.test(texts[at]) ? String(piece) : piece));
  return new Markup(texts.reduce((before, text, at) => before + said[at - 1] + text));
}

/** Left out when false or undefined, without a value when true. */
export const attributes = (values: Record<string, string | number | boolean | undefined>): Markup[] =>
  Object.entries(values)
    .filter(([, value]) => value !== undefined && value !== false)
    .map(([name, value]) => (value === true ? html` ${name}` : html` ${name}="${value}"`));

/** A name or text of a player's own: it is never translated. */
export const theirs = (text: string): Markup => html`<span data-noi18n>${text}</span>`;
