/**
 * Makes the fonts in `fonts/`; the files are kept, so this runs only when a font changes or texts bring rare characters.
 * What it needs is fetched then. Without names it makes all of them:
 *
 *   node tools/run.mjs tools/make-fonts.ts accents pixel-ja
 *
 * `accents.woff2` has the accented letters of our European languages, which Press Start 2P squeezes into the height of
 * its plain ones. `pixel-<code>.woff2` are the letters of Japanese, Korean and Chinese, each with the common characters
 * of its language's classic character set and the rare ones that our texts use. Galmuri9 is drawn on ten dots, the size
 * at which the game writes these languages; Unifont has both kinds of Chinese.
 */
import { execFileSync } from "node:child_process";
import { mkdirSync, readFileSync, writeFileSync } from "node:fs";
import { createRequire } from "node:module";
import { join } from "node:path";
import { accentedLetters, type FontEditor, type Subset } from "./accented-letters";
import { root } from "./bundle.mjs";
import { readLanguage } from "./translations/files";

const PACKAGES = ["subset-font@2.9.0", "fonteditor-core@2.6.3", "galmuri@2.40.3", "@fontsource/unifont@5.3.0"];
const GALMURI = "galmuri/dist/Galmuri9.ttf";
const UNIFONT = "@fontsource/unifont/files/unifont-latin-400-normal.woff2";

/** A character set's two-byte part: rare characters lie past the last first byte. */
interface CharacterSet {
  font: string;
  encoding: string;
  first: [from: number, to: number];
  second: [from: number, to: number];
}

const SETS: Record<string, CharacterSet> = {
  ja: { font: GALMURI, encoding: "shift_jis", first: [0x81, 0x9f], second: [0x40, 0xfc] },
  ko: { font: GALMURI, encoding: "euc-kr", first: [0xa1, 0xc8], second: [0xa1, 0xfe] },
  zh: { font: UNIFONT, encoding: "gbk", first: [0xa1, 0xf7], second: [0xa1, 0xfe] },
  zt: { font: UNIFONT, encoding: "big5", first: [0xa1, 0xc6], second: [0x40, 0xfe] },
};

function characters({ encoding, first, second }: CharacterSet): string {
  const decoder = new TextDecoder(encoding);
  let text = "";
  for (let a = first[0]; a <= first[1]; a++)
    for (let b = second[0]; b <= second[1]; b++) text += decoder.decode(Uint8Array.of(a, b));
  return text;
}

/** A sentence's figures and foreign words are written in the same hand as the rest of it. */
const LATIN = String.fromCharCode(...Array.from({ length: 95 }, (_, i) => 32 + i));

const workplace = join(root, ".cache/fonts");
mkdirSync(workplace, { recursive: true });
writeFileSync(join(workplace, "package.json"), "{}");
execFileSync("npm", ["install", "--no-audit", "--no-fund", ...PACKAGES], { cwd: workplace, stdio: "inherit" });
const require = createRequire(join(workplace, "package.json"));
const subset: Subset = require("subset-font");
const { createFont }: FontEditor = require("fonteditor-core");

const makers: Record<string, () => Promise<Buffer>> = { accents: () => accentedLetters(subset, createFont) };
for (const [code, set] of Object.entries(SETS)) {
  makers[`pixel-${code}`] = () => {
    const whole = readFileSync(join(workplace, "node_modules", set.font));
    const ours = Object.values(readLanguage(code)).join("");
    return subset(whole, LATIN + characters(set) + ours, { targetFormat: "woff2" });
  };
}

const wanted = process.argv.slice(2);
for (const [name, make] of Object.entries(makers)) {
  if (wanted.length && !wanted.includes(name)) continue;
  const font = await make();
  writeFileSync(join(root, `fonts/${name}.woff2`), font);
  console.log(`${name}: ${(font.length / 1024).toFixed(0)} kB`);
}
