/**
 * Finds the translation of a Spanish text: as it stands, whatever its case, as a list of known things, by pattern, by
 * sentences, and at last piece by piece. Called for most texts of every frame, so an answer is kept.
 */
import { G } from "../namespace";
import { INFO, type Lang } from "./languages";
import { commaDecimals, frenchSpaces, pointDecimals, withoutOpeningMarks } from "./number-marks";
import { cut, LEVELS, sentences } from "./segments";
import { CompiledTables, hasLetter, LETTER, type Pattern, type SourceTable } from "./tables";

export type { SourceTable };

interface Capture {
  miss: string[];
  out: string;
  at: string;
}

/** All that a translation can come from: a look at it from the browser's console tells where a strange one does. */
interface LookupState {
  /** By language, in the order in which they count. */
  readonly srcs: ReadonlyMap<string, readonly SourceTable[]>;
  readonly dict: ReadonlyMap<string, string>;
  readonly lower: ReadonlyMap<string, string> | null;
  readonly pats: readonly Pattern[];
  readonly patKey: ReadonlyMap<string, Pattern>;
  readonly cache: ReadonlyMap<string, string>;
  /** Texts that are never translated. */
  readonly raw: ReadonlySet<string>;
  /** Whether English stands in for what the language itself doesn't say. */
  readonly fb: boolean;
}

export interface Lookup extends LookupState {
  t(text: string): string;
  /** A word whose translation depends on where it stands: "Planta·piso" is the key of "Planta" before a number. */
  tc(text: string, context: string): string;
  /** Adds a table; English when no language is given. */
  add(table: SourceTable, code?: string): void;
  /** Keeps tables for a later `rebuild`, below those that modules added. */
  store(code: string, ...tables: SourceTable[]): void;
  rebuild(): void;
  use(code: Lang, withEnglish: boolean): void;
  /** A name that somebody chose is never translated. */
  keep(text: string): void;
  num(value: unknown): string;
  /** A font size for this language's letters. */
  px(size: number): number;
  findEntry(text: string): string | undefined;
  /** With `markupOnly`, patterns whose translation holds markup. */
  matchPattern(text: string, depth: number, markupOnly?: boolean): string | undefined;
  /** What stayed untranslated while the switch `i18ncap` is on. */
  capd?: Map<string, Capture>;
  capDump(code?: string): Promise<string>;
}

const MOST_CACHED = 20_000;
const MOST_KEPT = 5_000;
/** Parts of parts of parts are looked up as they stand. */
const DEEPEST = 3;

/** A loose pattern takes numbers with their signs, or a plural's ending. */
const NUMBERS_ONLY = /^[\s\d.,+\-−×x%/:]*$/;
const ENDING = /^(?:e?s|E?S|[nNaA])$/;

/** By locale. Menus write their numbers anew in every frame, and making a format takes far longer than using it. */
const numberFormats = new Map<string, Intl.NumberFormat>();

function numberFormat(locale: string): Intl.NumberFormat {
  let format = numberFormats.get(locale);
  if (!format) numberFormats.set(locale, (format = new Intl.NumberFormat(locale)));
  return format;
}

const upperFirst = (text: string): string => text.charAt(0).toUpperCase() + text.slice(1);
const lowerFirst = (text: string): string => text.charAt(0).toLowerCase() + text.slice(1);

/** Gives a translation found without regard to case the case of the text. German nouns are capital wherever they stand. */
function caseOf(text: string, out: string, lang: Lang): string {
  if (text === text.toUpperCase() && text !== text.toLowerCase()) return out.toUpperCase();
  if (lang === "de") {
    if (/^\p{Lu}{2,}$/u.test(out)) return upperFirst(out.toLowerCase()); // a name from a heading
    return /^[a-záéíóúñ]/.test(text) ? out : upperFirst(out);
  }
  if (out === out.toUpperCase() && out !== out.toLowerCase()) {
    const small = out.toLowerCase();
    const first = text.match(new RegExp(`[${LETTER}]`))?.[0] ?? "";
    return first && first !== first.toLowerCase() ? small.replace(/\p{Ll}/u, (c) => c.toUpperCase()) : small;
  }
  if (/^[A-ZÁÉÍÓÚÑ¿¡]/.test(text)) return upperFirst(out);
  const properName = /^[A-Z][a-z]+ [A-Z]/.test(out);
  return /^[a-záéíóúñ]/.test(text) && /^[A-Z][a-z]/.test(out) && !properName ? lowerFirst(out) : out;
}

export function createLookup(): Lookup {
  const sources = new Map<string, SourceTable[]>();
  const tables = new CompiledTables();
  const cache = new Map<string, string>();
  const kept = new Set<string>();
  let lang: Lang = "es";
  let englishBelow = false;
  let missed: string[] | null = null;
  let warned = false;

  const sourcesOf = (code: string): SourceTable[] => {
    let list = sources.get(code);
    if (!list) sources.set(code, (list = []));
    return list;
  };

  const miss = (text: string): void => {
    if (missed && hasLetter(text)) missed.push(text);
  };

  function findEntry(text: string): string | undefined {
    const exact = tables.dict.get(text);
    if (exact !== undefined) return exact;
    const found = tables.caseless(text);
    return found === undefined ? undefined : caseOf(text, found, lang);
  }

  /** "Fuego, Agua": whole or not at all. */
  function translateList(text: string): string | undefined {
    if (!/,\s/.test(text)) return undefined;
    const parts = text.split(/(,\s+)/);
    for (let i = 0; i < parts.length; i += 2) {
      const stop = parts[i].endsWith(".") ? "." : "";
      const found = findEntry(stop ? parts[i].slice(0, -1) : parts[i]);
      if (found === undefined) return undefined;
      parts[i] = found + stop;
    }
    return parts.join("");
  }

  function fill(pattern: Pattern, captures: string[], depth: number): string {
    return pattern.out.replace(/\{(\d)\}/g, (_, digit: string) => {
      const place = pattern.order.indexOf(digit);
      const part = captures[place] ?? "";
      return kept.has(part) ? part : lookupCore(part, depth + 1); // a player may be called like a thing
    });
  }

  function matchPattern(text: string, depth: number, markupOnly = false): string | undefined {
    for (const pattern of tables.pats) {
      if (pattern.first && !text.startsWith(pattern.first)) continue;
      if (markupOnly && !pattern.out.includes("<")) continue;
      const match = pattern.re.exec(text);
      if (!match) continue;
      const captures = match.slice(1);
      if (pattern.loose && !captures.every((part) => NUMBERS_ONLY.test(part) || ENDING.test(part))) continue;
      return fill(pattern, captures, depth);
    }
    return undefined;
  }

  /** As many parts as possible that are known together; the odd ones are the blanks between sentences. */
  function longestRun(parts: string[], from: number): { found: string; end: number } | null {
    for (let end = parts.length; end > from + 2; end -= 2) {
      const found = findEntry(parts.slice(from, end).join(""));
      if (found !== undefined) return { found, end };
    }
    return null;
  }

  function translateRuns(text: string, depth: number): string | undefined {
    const parts = sentences(text);
    if (parts.length < 3) return undefined;
    let changed = false;
    let out = "";
    for (let i = 0; i < parts.length; ) {
      const run = longestRun(parts, i) ?? { found: lookupCore(parts[i], depth + 1), end: i + 1 };
      changed ||= run.end > i + 1 || run.found !== parts[i];
      out += run.found + (parts[run.end] ?? "");
      i = run.end + 1;
    }
    return changed ? out : undefined;
  }

  function translateSegment(text: string, depth: number): string | undefined {
    const found = findEntry(text) ?? translateList(text) ?? matchPattern(text, depth + 1);
    if (found !== undefined) return found;
    const withStop = findEntry(`${text}.`);
    if (withStop !== undefined) return withStop.replace(/\.$/, "");
    const bare = text.endsWith(".") ? findEntry(text.slice(0, -1)) : undefined;
    return bare === undefined ? undefined : `${bare}.`;
  }

  function translatePiece(piece: string, level: number, depth: number): string | undefined {
    const trimmed = piece.trim();
    if (!hasLetter(trimmed)) return undefined;
    const whole = translateSegment(trimmed, depth);
    if (whole !== undefined) return piece.replace(trimmed, () => whole);
    const words = trimmed.replace(new RegExp(`^[^${LETTER}¿¡]+|[^${LETTER}.!?)]+$`, "g"), "");
    if (words && words !== trimmed && hasLetter(words)) {
      const inner = translateSegment(words, depth);
      if (inner !== undefined) return piece.replace(words, () => inner);
    }
    if (level + 1 < LEVELS.length) return splitTranslate(piece, level + 1, depth);
    miss(trimmed);
    return undefined;
  }

  function splitTranslate(text: string, level: number, depth: number): string | undefined {
    let any = false;
    const parts = cut(text, LEVELS[level]).map(({ text: part, separator }) => {
      const found = separator ? undefined : translatePiece(part, level, depth);
      any ||= found !== undefined;
      return found ?? part;
    });
    return any ? parts.join("") : undefined;
  }

  function lookupCore(text: string, depth: number): string {
    const core = text.trim();
    if (!core) return text;
    let found = findEntry(core) ?? translateList(core);
    if (found === undefined && depth < DEEPEST) {
      found = matchPattern(core, depth) ?? translateRuns(core, depth) ?? splitTranslate(core, 0, depth);
    }
    if (found === undefined) {
      miss(core);
      return text;
    }
    const start = text.indexOf(core);
    return text.slice(0, start) + found + text.slice(start + core.length);
  }

  function lookUpSafely(text: string): string {
    try {
      const out = lookupCore(text, 0);
      return INFO[lang].dec === "." ? pointDecimals(out) : out;
    } catch (error) {
      if (!warned) {
        warned = true;
        const message = error instanceof Error ? error.message : error;
        console.warn(`i18n: ${message} con el texto «${text.slice(0, 80)}» (${text.length} letras)`);
      }
      return text;
    }
  }

  function recordMisses(text: string, out: string): void {
    const miss = [...new Set(missed)].filter((piece) => new RegExp(`[${LETTER}]{2}`).test(piece));
    missed = null;
    if (!miss.length) return;
    lookup.capd ??= new Map();
    if (lookup.capd.size < MOST_CACHED) lookup.capd.set(text, { miss, out, at: G.game?.state ?? "?" });
  }

  function translate(text: string): string {
    if (G.query.i18ncap === "1") missed = [];
    let out = lookUpSafely(text);
    if (missed) recordMisses(text, out);
    if (out !== text) out = withoutOpeningMarks(out);
    if (out !== text && lang === "fr") out = frenchSpaces(out);
    return INFO[lang].dec === "," ? commaDecimals(out) : out;
  }

  function compile(table: SourceTable): void {
    tables.add(table);
    cache.clear();
  }

  const lookup: Lookup = {
    srcs: sources,
    dict: tables.dict,
    pats: tables.pats,
    patKey: tables.patKey,
    cache,
    raw: kept,
    get lower() {
      return tables.lower;
    },
    get fb() {
      return englishBelow;
    },

    t(text) {
      if (lang === "es" || typeof text !== "string" || !text || kept.has(text)) return text;
      const known = cache.get(text);
      if (known !== undefined) return known;
      const out = translate(text);
      if (cache.size > MOST_CACHED) cache.clear();
      cache.set(text, out);
      return out;
    },

    tc: (text, context) => (lang === "es" ? text : (tables.dict.get(context) ?? lookup.t(text))),

    add(table, code = "en") {
      const target = code || "en";
      sourcesOf(target).push(table);
      if (target === lang) compile(table);
      else if (target === "en" && englishBelow) compile(withoutOwn(table));
    },

    store: (code, ...added) => void sourcesOf(code).unshift(...added),

    rebuild() {
      tables.clear();
      cache.clear();
      if (englishBelow) for (const table of sourcesOf("en")) tables.add(table);
      if (lang !== "es") for (const table of sourcesOf(lang)) tables.add(table);
    },

    use(code, withEnglish) {
      lang = code;
      englishBelow = withEnglish;
      lookup.rebuild();
    },

    keep(text) {
      const name = text.trim();
      if (!name || kept.has(name) || kept.size >= MOST_KEPT) return;
      kept.add(name);
      cache.delete(name);
    },

    num(value) {
      const number = Number(value);
      if (!Number.isFinite(number)) return String(value);
      try {
        return numberFormat(INFO[lang].loc)
          .format(number)
          .replace(/[\u202f\u00a0]/g, " ");
      } catch {
        return String(number);
      }
    },

    px(size) {
      if (INFO[lang].cjk) return size < 15 ? 10 : Math.round(size / 10) * 10; // their font is drawn on ten dots
      return G.Settings?.bigText && size < 13 ? size + 2 : size;
    },

    findEntry,
    matchPattern,

    async capDump(code = lang) {
      const rows = [...(lookup.capd ?? [])].map(([s, record]) => ({ s, ...record }));
      const name = `i18n-cap-${code.replace(/[^\w-]/g, "")}`;
      const response = await fetch(`/save-json?name=${name}`, { method: "POST", body: JSON.stringify(rows, null, 1) });
      return response.text();
    },
  };

  /** English names made during play stand below what the language itself says. */
  function withoutOwn(table: SourceTable): SourceTable {
    const own = sourcesOf(lang);
    return Object.fromEntries(
      Object.entries(table).filter(([key]) => !own.some((source) => Object.hasOwn(source, key))),
    );
  }

  return lookup;
}
