/** What each language does to numbers, exclamations and punctuation after a text was translated. */
import type { Lang } from "./languages";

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

type TimeUnit = "d" | "h" | "m" | "s";

/** Where these letters say nothing. */
const TIME_UNITS: Partial<Record<Lang, Partial<Record<TimeUnit, string>>>> = {
  it: { d: "g" },
  ru: { d: " д", h: " ч", m: " мин", s: "с" },
  ja: { d: "日", h: "時間", m: "分", s: "秒" },
  ko: { d: "일", h: "시간", m: "분", s: "초" },
  zh: { d: "天", h: "小时", m: "分", s: "秒" },
  zt: { d: "天", h: "小時", m: "分", s: "秒" },
};

/** "2d 9h" or "2 d 9 h" as the language's readers know it. */
export function timeUnits(text: string, lang: Lang): string {
  const units = TIME_UNITS[lang];
  return units ? text.replace(/(?<=\d) ?([dhm])\b/g, (known, unit: TimeUnit) => units[unit] ?? known) : text;
}

/** "4.3/s" in the same way. */
export const perSecond = (count: string, lang: Lang): string => `${count}/${TIME_UNITS[lang]?.s ?? "s"}`;
