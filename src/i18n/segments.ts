/** How a text without an entry of its own is cut: sentences, clauses, brackets, numbers. */

const W = "\\s*";
const NUMBER = "\\d+(?:[.,]\\d+)*";

/**
 * Four levels, each tried on what the one before left untranslated. Within a level the first kind that matches at a
 * place is taken.
 */
export const LEVELS: readonly RegExp[] = [
  [`${W}[;·|•—–]${W}`, `${W}\\n${W}`, `${W}[«»"“”]${W}`, ":\\s+", "(?<!\\.)\\.\\s+", `${W}[¡!¿?]+${W}`, "\\s+/\\s+"],
  [`${W},\\s+`],
  [`${W}[()]${W}`],
  [`\\s+[x×]?${NUMBER}${W}%?${W}`, `[+\\-−×x]?${NUMBER}${W}%?`, `${W}[:=]${W}`, `${W}/${W}`, `${W},\\s+`],
].map((kinds) => new RegExp(kinds.join("|"), "g"));

export interface Piece {
  text: string;
  separator: boolean;
}

export function cut(text: string, level: RegExp): Piece[] {
  const pieces: Piece[] = [];
  let from = 0;
  for (const match of text.matchAll(level)) {
    if (match.index > from) pieces.push({ text: text.slice(from, match.index), separator: false });
    pieces.push({ text: match[0], separator: true });
    from = match.index + match[0].length;
  }
  if (from < text.length) pieces.push({ text: text.slice(from), separator: false });
  return pieces;
}

/** Sentences at even places, the blanks between them at odd ones. An ellipsis ends nothing. */
export const sentences = (text: string): string[] => text.split(/((?<=(?:[^.]\.)|[!?])\s+)/);
