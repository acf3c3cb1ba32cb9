/**
 * Lists the Spanish texts in the code that English or French does not know yet. It reads what stands as a literal in a
 * call that translates, with each inserted value as {0}, {1} …, just as the dictionaries write it, and what overlays
 * write between two tags or into an attribute that players read. With folders or files, only their texts.
 * Texts in tables and the other languages are for `dictionaries.test.ts` and `tools/translations`.
 */
import { readdirSync, readFileSync } from "node:fs";
import { join, relative } from "node:path";
import { TEXTS } from "../src/i18n/dictionaries";
import { cut, LEVELS } from "../src/i18n/segments";
import { CompiledTables, hasLetter } from "../src/i18n/tables";
import { root } from "./bundle.mjs";

/** Calls that translate one of their arguments. */
const CALL =
  /\b(?:HUD\.(?:text|plain|title|measure|wrap|fitLines|named|tag\w*)|UI\.\w+|write(?:Within|Lines|Inside|About|Above)|bannerShow|toast|notify|G\.T|I18n\.tc)\(/g;
/** The Spanish word of a call that looks up its second argument. */
const BESIDE_ITS_KEY = /(?<=I18n\.tc\()"[^"\n]*", (?=")/g;
/** A tag of an overlay with its attributes, and all that it holds if that is one text. */
const TAG = /<(?!br>)[a-z]((?:\$\{[^{}]*\}|[^<>`])*)>(?:([^<>{}`$]{2,})<\/)?/g;
const ATTRIBUTE = /(?:placeholder|title|aria-label)="([^"$]+)"/g;
const LITERAL = /"((?:[^"\\\n]|\\.)*)"|`((?:[^`\\]|\\.)*)`/g;

interface Found {
  text: string;
  place: string;
}

function sources(folder: string): string[] {
  return readdirSync(folder, { withFileTypes: true }).flatMap((entry) => {
    const path = join(folder, entry.name);
    if (entry.isDirectory()) return sources(path);
    return /\.ts$/.test(entry.name) && !/\.(test|fixture|en-fr)\.ts$/.test(entry.name) ? [path] : [];
  });
}

/** From an opening bracket to its closing one. */
function argumentsAt(code: string, from: number): string {
  let depth = 1;
  let at = from;
  for (; at < code.length && depth > 0; at++) {
    if ("([{".includes(code[at])) depth++;
    else if (")]}".includes(code[at])) depth--;
  }
  return code.slice(from, at - 1);
}

function keyOf(template: string): string {
  let place = 0;
  return template.replace(/\$\{(?:[^{}]|\{[^{}]*\})*\}/g, () => `{${place++}}`).replace(/\\n/g, "\n");
}

/** Colours, sizes and names of things are no texts: those have a capital, a blank or an accent, or a word beside a value. */
const reads = (text: string): boolean => {
  if (/\{\d\} [a-záéíóúñ]{3}|[a-záéíóúñ]{3} \{\d\}/.test(text)) return true;
  const words = text.replace(/\{\d\}/g, "");
  return (
    hasLetter(words) &&
    /[A-ZÁÉÍÓÚÑ]{2}|^¡|^¿|^[A-ZÁÉÍÓÚÑ]|[a-zñ] [a-zñ]/.test(words) &&
    !/^[#.]|^[\w-]+\/[\w-]+$|^rgba?\(/.test(text)
  );
};

/** The staff's own speak Spanish alone. */
const isOverlay = (path: string, code: string): boolean => code.includes("html`") && !path.includes("staff");

function textsOf(path: string): Found[] {
  const code = readFileSync(path, "utf8").replace(BESIDE_ITS_KEY, "");
  const found: Found[] = [];
  const placeOf = (at: number) => `${relative(root, path)}:${code.slice(0, at).split("\n").length}`;
  for (const { 0: tag, 1: attributes, 2: text, index } of isOverlay(path, code) ? code.matchAll(TAG) : []) {
    if (attributes.includes("data-noi18n")) continue;
    const read = [text ?? "", ...[...tag.matchAll(ATTRIBUTE)].map(([, value]) => value)];
    found.push(
      ...read.filter(reads).map((text) => ({ text: text.replace(/\s+/g, " ").trim(), place: placeOf(index) })),
    );
  }
  for (const call of code.matchAll(CALL)) {
    for (const [, plain, template] of argumentsAt(code, call.index + call[0].length).matchAll(LITERAL)) {
      const text = keyOf(plain ?? template);
      if (reads(text)) found.push({ text, place: placeOf(call.index) });
    }
  }
  return found;
}

function tables(column: 1 | 2): CompiledTables {
  const compiled = new CompiledTables();
  compiled.add(Object.fromEntries(TEXTS.map((row) => [row[0], row[column]])));
  return compiled;
}

const languages = { English: tables(1), French: tables(2) };

function hasEntry(compiled: CompiledTables, text: string): boolean {
  const bare = text.replace(/^[¡¿]|[!?.]$/g, "");
  if ([text, bare, `${bare}.`].some((form) => compiled.caseless(form) !== undefined)) return true;
  const sample = text.replace(/\{\d\}/g, "7");
  return compiled.pats.some((pattern) => pattern.key === text || pattern.re.test(sample));
}

/** As in play: a text without an entry of its own is put together from its parts. */
const isKnown = (compiled: CompiledTables, text: string): boolean =>
  hasEntry(compiled, text) ||
  cut(text, LEVELS[0]).every((part) => part.separator || !hasLetter(part.text) || hasEntry(compiled, part.text));

const places = process.argv.slice(2).filter((word) => !word.startsWith("--"));
const all = new Map(
  sources(join(root, "src"))
    .filter((path) => !places.length || places.some((place) => relative(root, path).startsWith(place)))
    .flatMap(textsOf)
    .map((found) => [found.text, found.place]),
);
let missing = 0;
for (const [text, place] of all) {
  const lacking = Object.entries(languages).flatMap(([name, compiled]) => (isKnown(compiled, text) ? [] : [name]));
  if (!lacking.length) continue;
  missing++;
  if (missing <= 25 || process.argv.includes("--all"))
    console.log(`  ${place}  ${lacking.join(", ")}: ${JSON.stringify(text)}`);
}
console.log(
  missing
    ? `${missing} of ${all.size} texts in calls and overlays wait for English or French.`
    : `All ${all.size} texts in calls and overlays are there in English and French.`,
);
process.exitCode = missing ? 1 : 0;
