/**
 * Markup for the panel. Whatever is put into an `html` text is escaped, unless it is markup itself: so nothing that players
 * or the backend wrote can become any.
 *
 *   html`<b>${player.trainer_name}</b> ${isOnline(player) && chip("EN LÍNEA", "green")}`
 */
import { escaped } from "../account/overlay/overlay";

export class Markup {
  constructor(readonly text: string) {}
}

/** Lists are joined; false, null and undefined leave nothing. */
export type Piece = Markup | string | number | boolean | null | undefined | readonly Piece[];

function textOf(piece: Piece): string {
  if (piece instanceof Markup) return piece.text;
  if (Array.isArray(piece)) return piece.map(textOf).join("");
  return piece === null || piece === undefined || typeof piece === "boolean" ? "" : escaped(String(piece));
}

export const html = (texts: TemplateStringsArray, ...pieces: Piece[]): Markup =>
  new Markup(texts.reduce((before, text, at) => before + textOf(pieces[at - 1]) + text));
