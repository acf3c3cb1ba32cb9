/** What can be said about a translation without knowing its language. */
import type { Text } from "./texts";

/**
 * Sorted, so that word order may move the matches about, while their number still counts: two {1}
 * differ from one.
 */
const all = (text: string, what: RegExp): string => (text.match(what) ?? []).sort().join(" ");
const isLoud = (text: string): boolean => {
  const letters = text.replace(/<[^>]*>|\{\d\}/g, "");
  // Text without upper and lower case, such as digits or Japanese, equals both its forms; the
  // second half keeps it from counting as loud.
  return letters === letters.toUpperCase() && letters !== letters.toLowerCase();
};

const SCRIPTS: Record<string, RegExp> = {
  ja: /[\p{Script=Hiragana}\p{Script=Katakana}\p{Script=Han}]/u,
  zh: /\p{Script=Han}/u,
  zt: /\p{Script=Han}/u,
  ko: /\p{Script=Hangul}/u,
  ru: /\p{Script=Cyrillic}/u,
};

export const hasOwnScript = (code: string): boolean => code in SCRIPTS;

/** Longer texts wrap, shorter ones stand on buttons and in labels. */
const LABEL = 24;

/** Faults that would show in play; such a translation is not taken. */
export function faultOf({ spanish, english }: Text, translation: string): string | null {
  // Strangers are measured against the Spanish, losses against the English. For "Queda{0} {1}
  // llaves" and "{1} keys left", {2} is refused, {0} may go and {1} may not.
  const places = new Set(spanish.match(/\{\d\}/g));
  const strangers = (translation.match(/\{\d\}/g) ?? []).filter((place) => !places.has(place));
  if (strangers.length) return `${strangers.join(" ")} stands for nothing here`;
  const lost = (english.match(/\{\d\}/g) ?? []).filter((place) => !translation.includes(place));
  if (lost.length) return `${lost.join(" ")} is lost`;
  if (all(spanish, /<[^>]*>/g) !== all(translation, /<[^>]*>/g)) return "its markup differs";
  if (/[¡¿]/.test(translation)) return "only Spanish opens with ¡ and ¿";
  return null;
}

/** What somebody should look at again. */
export function doubtsAbout({ spanish, english }: Text, translation: string, code: string): string[] {
  const doubts: string[] = [];
  const words = /\p{L}{3}/u;
  // Asks for a blank within the text, since a single word can rightly be the same in two
  // languages.
  if (translation === spanish && translation !== english && /\s/.test(spanish)) doubts.push("still Spanish");
  const script = SCRIPTS[code];
  // Wants three letters in a row, so signs and short units pass, and skips what English leaves as
  // it is in Spanish.
  if (script && words.test(spanish) && spanish !== english && !script.test(translation))
    doubts.push("not in its own script");
  const numbers = /\d+/g;
  // Agreeing with either text is enough. The digit in {0} counts too, so a translation that drops
  // a plural ending matches the English though not the Spanish.
  if (all(spanish, numbers) !== all(translation, numbers) && all(english, numbers) !== all(translation, numbers))
    doubts.push("other numbers");
  if (english.split("\n").length !== translation.split("\n").length) doubts.push("other line breaks");
  const room = Math.max(english.length, spanish.length);
  // "Volver" has 6 signs, which allows 6 × 1.3 + 3 = 10.8: "Zurück" with 6 fits, "Zurück zum
  // Hauptmenü" with 20 is doubted.
  if (room <= LABEL && translation.length > room * 1.3 + 3)
    doubts.push(`${translation.length} signs in place of ${room}: is there room?`);
  return doubts;
}

/** Capital texts stay capital in every language that has capitals. */
export const inCapitalsOf = ({ spanish, english }: Text, translation: string): string =>
  isLoud(spanish) && isLoud(english)
    ? translation.replace(/(<[^>]*>|\{\d\})|[^<{]+/g, (piece, kept) => (kept ? piece : piece.toUpperCase()))
    : translation;
