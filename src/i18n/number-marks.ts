/** What each language does to numbers, exclamations and punctuation after a text was translated. */

/** "1,5" becomes "1.5"; "1,500" groups thousands and stays. */
export function pointDecimals(text: string): string {
  if (!/\d,\d/.test(text)) return text;
  return text.replace(/\d+(?:,\d+)+/g, (run) => (/^\d{1,3}(?:,\d{3})+$/.test(run) ? run : run.replaceAll(",", ".")));
}

/** "1.5" becomes "1,5"; three digits after the point read as thousands and stay. */
export function commaDecimals(text: string): string {
  if (!/\d\.\d/.test(text)) return text;
  return text.replace(/(^|[^A-Za-z0-9_.])(\d+)\.(\d{1,2}|\d{4,})(?![.\d])/g, "$1$2,$3");
}

/** French sets double marks apart from the words beside them, on the same line. */
export function frenchSpaces(text: string): string {
  const marked = text.replace(/([^\s(@#$%&*]) ?([;:!?])(?=\s|$)/g, "$1\u00a0$2");
  return marked.replaceAll("« ", "«\u00a0").replaceAll(" »", "\u00a0»");
}

export const withoutOpeningMarks = (text: string): string => text.replace(/[¡¿]/g, "");
