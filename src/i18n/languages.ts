/** The eleven languages, and how each writes its numbers. */

export type Lang = "es" | "en" | "fr" | "pt" | "de" | "it" | "ja" | "zh" | "zt" | "ko" | "ru";

export interface LanguageInfo {
  /** As its speakers call it. */
  name: string;
  /** For the page's language attribute. */
  html: string;
  /** Decimal mark. */
  dec: "," | ".";
  /** Locale of its numbers. */
  loc: string;
  cjk: boolean;
}

const info = (name: string, html: string, dec: "," | ".", loc: string, cjk = false): LanguageInfo => ({
  name,
  html,
  dec,
  loc,
  cjk,
});

export const INFO: Record<Lang, LanguageInfo> = {
  es: info("Español", "es", ",", "es-ES"),
  en: info("English", "en", ".", "en-GB"),
  fr: info("Français", "fr", ",", "fr-FR"),
  pt: info("Português", "pt-BR", ",", "pt-BR"),
  de: info("Deutsch", "de", ",", "de-DE"),
  it: info("Italiano", "it", ",", "it-IT"),
  ja: info("日本語", "ja", ".", "ja-JP", true),
  zh: info("简体中文", "zh-Hans", ".", "zh-CN", true),
  zt: info("繁體中文", "zh-Hant", ".", "zh-TW", true),
  ko: info("한국어", "ko", ".", "ko-KR", true),
  ru: info("Русский", "ru", ",", "ru-RU"),
};

export const ORDER: readonly Lang[] = ["en", "es", "pt", "de", "fr", "it", "ja", "zh", "zt", "ko", "ru"];

export const isLang = (code: unknown): code is Lang => typeof code === "string" && Object.hasOwn(INFO, code);

/**
 * The letters of a language that has many come from one file; its own figures and Latin letters are lighter than the
 * pixel font's. Texts that mix both ask for them by the name of this second family.
 */
export const SCRIPT_FONT = "Gloomwell Script";
