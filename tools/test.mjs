/**
 * Types, lint, unit tests, translations and the page in a real browser. With a folder or file, only what concerns it:
 * `npm test -- src/world` fails for that folder's errors alone, since others may be at work elsewhere in the tree, and
 * for missing translations. Type errors elsewhere are told at the end: a change often lacks something in another folder.
 */
import { spawnSync } from "node:child_process";
import { fileURLToPath } from "node:url";
import { ensureBrowser, ensurePackages } from "./packages.mjs";

const root = fileURLToPath(new URL("..", import.meta.url));
const places = process.argv.slice(2);
/** Whether all languages have every text, those in tables too. */
const TRANSLATIONS = ["src/i18n/dictionaries.test.ts", "tools/translations/texts.test.ts"];
const onlyPage = places.length > 0 && places.every((place) => place.startsWith("tests/page"));
ensurePackages();
if (!places.length || onlyPage) ensureBrowser();

let failed = false;
let elsewhere = [];

function run(title, command, words, keep) {
  const started = Date.now();
  const options = { cwd: root, encoding: "utf8", maxBuffer: 1 << 28, stdio: keep ? "pipe" : "inherit" };
  const { status, signal, stdout } = spawnSync(command, words, options);
  let bad = status !== 0;
  if (keep) {
    const lines = keep(stdout);
    bad &&= lines.length > 0;
    if (lines.length) console.log(lines.join("\n"));
  }
  failed ||= bad;
  const end = signal ? `, ended from outside by ${signal}` : "";
  console.log(`${bad ? "✗" : "✓"} ${title} (${((Date.now() - started) / 1000).toFixed(1)} s${end})`);
}

/** The type checker reads everything; of its findings only those below the named places count. */
function typeErrors(output) {
  const errors = output.split(/\n(?=\S)/).filter((text) => /^\S+\(\d+,\d+\): error/.test(text));
  const isHere = (text) => !places.length || places.some((place) => text.startsWith(place));
  elsewhere = errors.filter((text) => !isHere(text));
  return errors.filter(isHere);
}

run("types", "node_modules/.bin/tsc", ["--noEmit", "--pretty", "false"], typeErrors);
run("lint and format", "node_modules/.bin/biome", [
  "check",
  "--error-on-warnings",
  ...(places.length ? places : ["."]),
]);
run("tests", "node_modules/.bin/vitest", [
  "run",
  "--silent=passed-only",
  ...places,
  ...(places.length && !onlyPage ? [...TRANSLATIONS, "--project", "unit"] : []),
]);
if (!onlyPage) run("texts", process.execPath, ["tools/run.mjs", "tools/missing-texts.ts", ...places]);
if (elsewhere.length) {
  const first = elsewhere.slice(0, 3).map((text) => `  ${text.split("\n")[0].slice(0, 200)}`);
  console.log([`Type errors elsewhere: ${elsewhere.length}`, ...first].join("\n"));
}
process.exit(failed ? 1 : 0);
