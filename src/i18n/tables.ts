/** Source tables compiled for looking up: plain keys in maps, keys with places for other texts as patterns. */

/** Spanish text → translation. `{0}` to `{9}` stand for what the code inserts. */
export type SourceTable = Record<string, string>;

export interface Pattern {
  key: string;
  re: RegExp;
  out: string;
  /** The placeholders' digits in the order of the key. */
  order: string[];
  /** Length of the key's own words. */
  len: number;
  /** What a text must begin with. */
  first: string;
  /** So little text of its own that it may take nothing but numbers and short endings. */
  loose: boolean;
}

/** The letters of Spanish words; nothing else counts as one. */
export const LETTER = "A-Za-zÁÉÍÓÚáéíóúÑñ";
export const hasLetter = (text: string): boolean => /[A-Za-zÁÉÍÓÚáéíóúÑñ]/.test(text);

const PLACE = /\{(\d)\}/g;

/** Capitals everywhere but in the placeholders. */
const capitals = (text: string): string => text.replace(/[^{}]+(?=\{|$)/g, (piece) => piece.toUpperCase());

function matcher(key: string): RegExp {
  const pieces = key.split(/\{\d\}/);
  const source = pieces.map((piece, i) => {
    const literal = piece.replace(/[.*+?^${}()|[\]\\]/g, "\\$&");
    if (i === pieces.length - 1) return literal;
    // Right after a letter stands a word's ending, elsewhere any text.
    return literal + (new RegExp(`[${LETTER}]$`).test(piece) ? `([${LETTER}]{0,3})` : "([\\s\\S]+?)");
  });
  return new RegExp(`^${source.join("")}$`);
}

function patternOf(key: string, out: string, own: string): Pattern {
  const order = [...key.matchAll(PLACE)].map((match) => match[1]);
  return {
    key,
    out,
    order,
    re: matcher(key),
    len: own.length,
    first: key.slice(0, key.indexOf(`{${order[0]}}`)),
    loose: /^\{\d\}/.test(key) && /\{\d\}$/.test(key) && own.split(/\s+/).length <= 2,
  };
}

export class CompiledTables {
  readonly dict = new Map<string, string>();
  /** Longest first; of equal lengths the one that came first. */
  readonly pats: Pattern[] = [];
  readonly patKey = new Map<string, Pattern>();
  /** By key in small letters, made when somebody asks. */
  lower: Map<string, string> | null = null;

  clear(): void {
    this.dict.clear();
    this.patKey.clear();
    this.pats.length = 0;
    this.lower = null;
  }

  add(table: SourceTable): void {
    for (const [key, out] of Object.entries(table)) {
      if (!out) continue;
      if (/\{\d\}/.test(key)) this.addPattern(table, key, out);
      else this.dict.set(key, out);
    }
    this.pats.sort((a, b) => b.len - a.len);
    this.lower = null;
  }

  /** By the text in small letters; the first key of several that differ in case alone. */
  caseless(text: string): string | undefined {
    if (!this.lower) {
      this.lower = new Map();
      for (const [key, out] of this.dict) {
        const small = key.toLowerCase();
        if (!this.lower.has(small)) this.lower.set(small, out);
      }
    }
    return this.lower.get(text.toLowerCase());
  }

  private addPattern(table: SourceTable, key: string, out: string): void {
    const own = key.replace(PLACE, "").trim();
    if ((own.match(new RegExp(`[${LETTER}]`, "g")) ?? []).length < 2) return;
    this.register(patternOf(key, out, own));
    const loud = capitals(key);
    if (loud !== key && !Object.hasOwn(table, loud)) this.register(patternOf(loud, capitals(out), own));
  }

  /** A key that comes again changes its pattern and keeps its place. */
  private register(pattern: Pattern): void {
    const known = this.patKey.get(pattern.key);
    if (known) {
      Object.assign(known, pattern);
      return;
    }
    this.patKey.set(pattern.key, pattern);
    this.pats.push(pattern);
  }
}
