/**
 * For translators. A changed Spanish text is a new text: its old translations no longer count, and players read English
 * until somebody fills the gap.
 *
 *   node tools/run.mjs tools/translations.ts             how complete each language is
 *   node tools/run.mjs tools/translations.ts sheets de   writes what German lacks to .cache/translations/de/sheets
 *   node tools/run.mjs tools/translations.ts take de     takes in .cache/translations/de/answers, and says what to mend
 *   node tools/run.mjs tools/translations.ts check de    looks through everything that German has
 *   node tools/run.mjs tools/translations.ts tidy de     drops what the game no longer says, and sorts the rest
 *
 * A sheet shows each text with its number and, below it, the English. An answer is a line with the number, a blank and
 * the translation: `17 Noch {0} Schlüssel`. Files of answers may have any name and order, and may answer a text again.
 */
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { root } from "./bundle.mjs";
import { doubtsAbout, faultOf, inCapitalsOf } from "./translations/checks";
import { CODES, readLanguage, readTopics, type Translations, takeIn, writeTopic } from "./translations/files";
import { everyText, type Text } from "./translations/texts";

/** A sheet ends at so many texts, or so many signs of English. */
const SHEET_TEXTS = 350;
const SHEET_SIGNS = 12_000;

const [task, code] = process.argv.slice(2);
const texts = everyText(code);
const desk = join(root, ".cache/translations", code ?? "");

const onOneLine = (text: string): string => text.replaceAll("\n", "\\n");
const asWritten = (text: string): string => text.replaceAll("\\n", "\n");
const folderOf = (name: string): string => {
  mkdirSync(join(desk, name), { recursive: true });
  return join(desk, name);
};

/** A text keeps its number for as long as the desk stands, so that an answer never goes to another text. */
function numbers(): string[] {
  const file = join(desk, "numbers.json");
  return existsSync(file) ? JSON.parse(readFileSync(file, "utf8")) : [""];
}

function cutIntoSheets(missing: Text[]): Text[][] {
  const sheets: Text[][] = [];
  let signs = 0;
  for (const text of missing) {
    const sheet = sheets.at(-1);
    if (!sheet || sheet.length === SHEET_TEXTS || signs > SHEET_SIGNS) {
      sheets.push([text]);
      signs = 0;
    } else sheet.push(text);
    signs += text.english.length;
  }
  return sheets;
}

function writeSheets(): void {
  const known = readLanguage(code);
  const missing = [...texts.values()].filter(({ spanish }) => !(spanish in known));
  const numbered = numbers();
  const numberOf = new Map(numbered.map((spanish, number) => [spanish, number]));
  for (const { spanish } of missing) if (!numberOf.has(spanish)) numberOf.set(spanish, numbered.push(spanish) - 1);
  rmSync(folderOf("sheets"), { recursive: true });
  folderOf("answers");
  writeFileSync(join(desk, "numbers.json"), JSON.stringify(numbered));
  const sheets = cutIntoSheets(missing);
  sheets.forEach((sheet, i) => {
    const lines = sheet.flatMap(({ topic, spanish, english }, row) => [
      ...(topic === sheet[row - 1]?.topic ? [] : [`# ${topic}`]),
      `${numberOf.get(spanish)} ${onOneLine(spanish)}`,
      `  ${onOneLine(english)}`,
    ]);
    writeFileSync(join(folderOf("sheets"), `${String(i + 1).padStart(2, "0")}.txt`), `${lines.join("\n")}\n`);
  });
  console.log(`${missing.length} texts on ${sheets.length} sheets: ${join(desk, "sheets")}`);
}

const report = (number: number | string, text: Text, translation: string, remarks: string[]): void =>
  console.log(`  ${number} ${JSON.stringify(text.spanish)} → ${JSON.stringify(translation)}: ${remarks.join(", ")}`);

/** In the order of the game's own tables. */
function tidy(): void {
  const known = readLanguage(code);
  const topics = new Map<string, Translations>([...readTopics(code).keys()].map((topic) => [topic, {}]));
  for (const { spanish, topic } of texts.values()) {
    if (!(spanish in known)) continue;
    if (!topics.has(topic)) topics.set(topic, {});
    topics.get(topic)![spanish] = known[spanish];
  }
  for (const [topic, translations] of topics) writeTopic(code, topic, translations);
}

/** Answers whether the line gave a translation that can be used. */
function takeLine(line: string, numbered: string[], found: Translations): boolean {
  const [, number, answer] = /^\s*(\d+)\s+(.+?)\s*$/.exec(line) ?? [];
  const text = texts.get(numbered[Number(number)] ?? "");
  if (!text) {
    console.log(`  REFUSED ${JSON.stringify(line)}: no text of the game has this number`);
    return false;
  }
  const translation = inCapitalsOf(text, asWritten(answer));
  const fault = faultOf(text, translation);
  if (fault) {
    report(`REFUSED ${number}`, text, translation, [fault]);
    return false;
  }
  found[text.spanish] = translation;
  const doubts = doubtsAbout(text, translation, code);
  if (doubts.length) report(number, text, translation, doubts);
  return true;
}

function takeAnswers(): void {
  const numbered = numbers();
  const found: Translations = {};
  const files = readdirSync(folderOf("answers")).sort();
  const lines = files
    .flatMap((file) => readFileSync(join(desk, "answers", file), "utf8").split(/\r?\n/))
    .filter((line) => line.trim() && !line.startsWith("#"));
  const refused = lines.filter((line) => !takeLine(line, numbered, found)).length;
  const topics = readTopics(code);
  takeIn(topics, texts.values(), found);
  for (const [topic, translations] of topics) writeTopic(code, topic, translations);
  for (const file of files) renameSync(join(desk, "answers", file), join(folderOf("taken"), file));
  console.log(`${Object.keys(found).length} translations taken, ${refused} refused.`);
  sayHowComplete(code);
}

function checkAll(): void {
  for (const [spanish, translation] of Object.entries(readLanguage(code))) {
    const text = texts.get(spanish);
    if (!text) continue;
    const fault = faultOf(text, translation);
    const remarks = [...(fault ? [`WRONG, ${fault}`] : []), ...doubtsAbout(text, translation, code)];
    if (remarks.length) report("·", text, translation, remarks);
  }
  sayHowComplete(code);
}

function sayHowComplete(language: string): void {
  const known = readLanguage(language);
  const texts = everyText(language);
  const missing = [...texts.keys()].filter((spanish) => !(spanish in known)).length;
  const old = Object.keys(known).filter((spanish) => !texts.has(spanish)).length;
  const left = old ? `; ${old} translate what the game no longer says` : "";
  console.log(`${language}: ${texts.size - missing} of ${texts.size} texts, ${missing} missing${left}`);
}

const tasks: Record<string, () => void> = {
  sheets: writeSheets,
  take: takeAnswers,
  check: checkAll,
  tidy,
};
if (!task) CODES.forEach(sayHowComplete);
else if (tasks[task] && CODES.includes(code)) tasks[task]();
else {
  console.error(`Say one of ${Object.keys(tasks).join(", ")}, and one of ${CODES.join(", ")}.`);
  process.exitCode = 1;
}
