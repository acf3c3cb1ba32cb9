/** Small pictures by hand, pixel by pixel: the night market's emblem and people, and a feather that flies like an arrow. */
import type { AssetMaker } from "../assets/maker";
import { CREW_COLOURS, CREW_PEOPLE } from "./crew-people";
import { writeIndexed } from "./files/png";

interface Emblem {
  colours: Record<string, string>;
  rows: readonly string[];
  /** Pixels of the file for each of these. */
  scale: number;
}

/** A B that went out with a mask on: its two ends are tied behind its back. */
// biome-ignore format: a picture is read row under row
const CREW_LETTER = [
  ".KKKKKKKKKKKKK........",
  ".KRRRRRRRRRRRRKK......",
  ".KRLLLLLLLLLRRRRK.....",
  ".KRLRRRRRRRRRRRRDK....",
  ".KRLRRRKKKKKRRRRDK....",
  ".KRLRRRK...KKRRRDK....",
  "KKKKKKKKKKKKKKKKKKKK..",
  "KMMMMMMMMMMMMMMMMMMMKK",
  "KMMWWWWMMMMWWWWMMMMNNK",
  "KMMWWKWWMMWWKWWMMMKKNK",
  "KMMMWWWMMMMWWWMMMMKKNK",
  "KKMMMMMMMMMMMMMMMKKNNK",
  ".KKKKKKKKKKKKKKKKRKNK.",
  ".KRLRRRKKKKKKRRRRDKK..",
  ".KRLRRRK....KKRRRRDK..",
  ".KRLRRRK.....KRRRRDK..",
  ".KRLRRRKKKKKKKRRRRDK..",
  ".KRLRRRRRRRRRRRRRRDK..",
  ".KRRRRRRRRRRRRRRRDK...",
  ".KDDDDDDDDDDDDDDDK....",
  ".KKKKKKKKKKKKKKKK.....",
];

// biome-ignore format: a picture is read row under row
const FEATHER = [
  "..KKKKKKK.......",
  ".KPPBBBBBKKK....",
  "KPPBBBBBBBBBKK..",
  ".KQQQQQQQQQQQRRK",
  "KBBBPBBPBBBBKK..",
  ".KBBPBBPBKKK....",
  "..KKKKKKK.......",
];

const people = Object.entries(CREW_PEOPLE).map(([path, rows]) => [path, { colours: CREW_COLOURS, rows, scale: 2 }]);

const EMBLEMS: Record<string, Emblem> = {
  ...Object.fromEntries(people),
  "brigand/logo.png": {
    colours: { K: "#1a1424", R: "#e8323e", L: "#ff8a80", D: "#a81e34", M: "#2c2438", N: "#4a3e5c", W: "#ffffff" },
    rows: CREW_LETTER,
    scale: 12,
  },
  "skins/0122cv/shot.png": {
    colours: { K: "#17142a", B: "#34304e", P: "#5a5e94", Q: "#c8cbe8", R: "#d8324a" },
    rows: FEATHER,
    scale: 1,
  },
};

function draw({ colours, rows, scale }: Emblem): Uint8Array {
  const letters = Object.keys(colours);
  const [w, h] = [rows[0].length * scale, rows.length * scale];
  const pixels = Uint8Array.from({ length: w * h }, (_, at) => {
    const row = rows[Math.floor(at / w / scale)];
    return letters.indexOf(row[Math.floor((at % w) / scale)]) + 1;
  });
  return writeIndexed({ w, h, pixels }, Object.values(colours));
}

export const emblemMaker: AssetMaker = {
  name: "emblems",
  sources: ["tools/make-sprites/emblems.ts", "tools/make-sprites/crew-people.ts", "tools/make-sprites/files/png.ts"],
  makes: (path) => path in EMBLEMS,
  paths: () => Object.keys(EMBLEMS),
  make: (path) => draw(EMBLEMS[path]),
};
