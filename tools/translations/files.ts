/**
 * The eight languages that load on demand, as `src/i18n/lang` keeps them: a folder a language, a file a topic, each
 * Spanish text beside its translation. The page gets one file a language, joined from these.
 */
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { IN_MENUS } from "../../src/i18n/topics.ts";
import { ZONES } from "../../src/world/zones/zones.ts";
import { root } from "../bundle.mjs";
import type { Text } from "./texts";

export type Translations = Record<string, string>;

export const CODES = ["de", "it", "ja", "ko", "pt", "ru", "zh", "zt"];
const folder = join(root, "src/i18n/lang");

export function readTopics(code: string): Map<string, Translations> {
  if (!existsSync(join(folder, code))) return new Map();
  const files = readdirSync(join(folder, code)).filter((file) => file.endsWith(".json"));
  return new Map(
    files.map((file) => [file.slice(0, -".json".length), JSON.parse(readFileSync(join(folder, code, file), "utf8"))]),
  );
}

export const readLanguage = (code: string): Translations => Object.assign({}, ...readTopics(code).values());

export function writeTopic(code: string, topic: string, translations: Translations): void {
  mkdirSync(join(folder, code), { recursive: true });
  writeFileSync(join(folder, code, `${topic}.json`), `${JSON.stringify(translations, null, 2)}\n`);
}

/** What is there keeps its place. A new translation comes behind the text that the game says before it. */
export function takeIn(topics: Map<string, Translations>, texts: Iterable<Text>, found: Translations): void {
  const latest: Translations = {};
  for (const { spanish, topic } of texts) {
    if (spanish in found) {
      const homes = [...topics.values()].filter((translations) => spanish in translations);
      for (const home of homes) home[spanish] = found[spanish];
      if (!homes.length) {
        const rows = Object.entries(topics.get(topic) ?? {});
        rows.splice(rows.findIndex(([text]) => text === latest[topic]) + 1, 0, [spanish, found[spanish]]);
        topics.set(topic, Object.fromEntries(rows));
      }
    }
    if (spanish in (topics.get(topic) ?? {})) latest[topic] = spanish;
  }
}

/** The endless road comes back to its zones, and then numbers them. */
const ROUNDS = ["II", "III", "IV", "V", "VI", "VII", "VIII", "IX", "X"];

function wholeFile(code: string): string {
  const { names = {}, ...topics } = Object.fromEntries(readTopics(code));
  const dict: Translations = Object.assign({}, ...Object.values(topics));
  for (const { name } of ZONES)
    if (dict[name]) for (const round of ROUNDS) names[`${name} ${round}`] = `${dict[name]} ${round}`;
  return JSON.stringify({ dict, names });
}

function menuFile(code: string): string {
  const topics = [...readTopics(code)].filter(([topic]) => IN_MENUS.has(topic));
  return JSON.stringify({ dict: Object.assign({}, ...topics.map(([, translations]) => translations)) });
}

/** By name, what the page loads out of `lang/`: everything, and before that what its menus say. */
export const LANGUAGE_FILES: ReadonlyMap<string, () => string> = new Map(
  CODES.flatMap((code) => [
    [`${code}.json`, () => wholeFile(code)] as const,
    [`${code}-menus.json`, () => menuFile(code)] as const,
  ]),
);
