/**
 * Packs the places of faces into text: eight values a frame, a character each, in pixels from the frame's centre. A space
 * stands for no value; a first "~" doubles them all, for frames too large for single characters.
 */

/** The order of the eight values. */
export const ANCHORS = ["chinX", "chinY", "top", "eyeX", "eyeY", "eyeSep", "headHalf", "neckHalf"] as const;

const ZERO = 79;
const LEAST = -46;
const MOST = 47;

export function packAnchors(values: readonly (number | null)[]): string {
  const rounded = values.map((value) => (value === null ? null : Math.round(value)));
  // A text that begins with the largest value would read as doubled.
  const double = rounded[0] === MOST || rounded.some((value) => value !== null && (value < LEAST || value > MOST));
  const unit = double ? 2 : 1;
  const characters = rounded.map((value) =>
    value === null ? " " : String.fromCharCode(ZERO + Math.min(MOST, Math.max(LEAST, Math.round(value / unit)))),
  );
  return (double ? "~" : "") + characters.join("");
}

export function unpackAnchors(text: string): (number | null)[] {
  const double = text[0] === "~";
  const unit = double ? 2 : 1;
  return [...text.slice(double ? 1 : 0)].map((character) =>
    character === " " ? null : (character.charCodeAt(0) - ZERO) * unit,
  );
}
