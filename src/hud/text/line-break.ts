/** Breaks a text into lines, whatever measures them. */

const CJK = "\\u2E80-\\u9FFF\\uAC00-\\uD7AF\\uF900-\\uFAFF\\uFF00-\\uFFEF";
export const HAS_CJK = new RegExp(`[${CJK}]`);
/** They close what stands before them, and never begin a line. */
const CLOSING = "、。，．！？：；）」』】》〉・ー";
const CJK_TOKENS = new RegExp(`(?:[${CJK}]|[^${CJK}]+)[${CLOSING}]*`, "g");

interface Token {
  text: string;
  /** What stands between it and the token before it. */
  joiner: " " | "";
}

/** Words, which may break after a hyphen; in Chinese, Japanese and Korean every character may begin a line. */
function tokens(text: string, blank: string | RegExp): Token[] {
  if (!HAS_CJK.test(text)) {
    return text
      .split(blank)
      .flatMap((word) =>
        word.split(/(?<=\p{L}-)(?=\p{L})/u).map((part, i): Token => ({ text: part, joiner: i ? "" : " " })),
      );
  }
  return text
    .split(/\s+/)
    .flatMap((word) => (word.match(CJK_TOKENS) ?? []).map((run, i) => ({ text: run, joiner: i ? "" : " " }) as const));
}

/** A token wider than `maxW` stands alone and overflows. */
export function breakLines(
  text: string,
  blank: string | RegExp,
  maxW: number,
  width: (line: string) => number,
): string[] {
  const lines: string[] = [];
  let line = "";
  for (const token of tokens(text, blank)) {
    const longer = line ? line + token.joiner + token.text : token.text;
    if (line && width(longer) > maxW) {
      lines.push(line);
      line = token.text;
    } else {
      line = longer;
    }
  }
  if (line) lines.push(line);
  return lines;
}

/** The longest beginning of a text that fits together with an ellipsis. */
export function shorten(text: string, maxW: number, width: (line: string) => number): string {
  let end = text.length;
  while (end > 1 && width(`${text.slice(0, end)}…`) > maxW) end--;
  return `${text.slice(0, end).trimEnd()}…`;
}
