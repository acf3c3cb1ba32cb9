/**
 * The Banda Brigand's people, who guard its night market: highwaymen in masks. Each picture is the right half of somebody
 * who faces us, from the middle outwards; the left half is the same, and gets the light.
 */

interface Person {
  /** Half the picture's width. */
  half: number;
  rows: readonly string[];
}

export const CREW_COLOURS: Record<string, string> = {
  K: "#1a1424",
  H: "#3a2c4c",
  h: "#54406c",
  G: "#ffd23c",
  S: "#f0b890",
  s: "#c88462",
  M: "#241c30",
  W: "#ffffff",
  R: "#e8323e",
  r: "#a81e34",
  C: "#5c2440",
  c: "#3e162e",
  l: "#8a3a5a",
  T: "#e8dcc8",
  t: "#b8a68e",
  B: "#4a2e24",
  b: "#6e4636",
  O: "#8a4a22",
};

// biome-ignore format: a picture is read row under row
const HAT_MAN: Person = { half: 20,
  rows: [
    "",
    "KKKKK",
    "hhHHHKK",
    "hHHHHHHK",
    "HHHHHHHHK......KKK",
    "HHHHHHHHHK...KKGGK",
    "GGHHHHHHHHKKKHGHK",
    "HGGHHHHHHHHHHGHHK",
    "HHGGGHHHHHHGGHHK",
    "HHHHGGGGGGGGHHHK",
    "HHHHHHHHHHHHHHK",
    "KKKKKKKKKKKKKK",
    "SSSSSSSSSSSK",
    "SSSSSSSSSSSK",
    "MMMMMMMMMMMMK",
    "MMMWWWWWMMMMK",
    "MMWWKKWWMMMMK",
    "MMWWKKWWMMMK",
    "sMMMWWWMMMSKK",
    "ssSMMMMMSSSSK",
    "SSSSSSSSSSSK",
    "KKKSSSSSSSKK",
    "SSSKSSSSSKRRK",
    "SSSSSSSSKRRRRK",
    "RRKKKKKKRRRRRK",
    "RRRRRRRRRRRRRKK",
    "rRRRRRRRRRRrKCCKK",
    "rrrrrrrrrrrKCCCCCK",
    "TTKKCCCCCCCCCCClCCK",
    "TTTKlCCCCCCCKCClCCK",
    "TTTKlCCCCCCCKCCCCCCK",
    "GTTKlCCCCCCCKCCCCCCK",
    "TTTKlCCCCCCCKCCCCCCK",
    "TTTKlCCCCCCCKCCCCCCK",
    "TTTKlCCCCCCcKCCCCCcK",
    "GTTKlCCCCCCcKCCCCCcK",
    "TTTKlCCCCCcKKGGGGGGK",
    "TTTKlCCCCCcKTTTTTTK",
    "OOOOOOOOOOOKSSSSSSK",
    "GGOOOOOOOOOKSSSSSsK",
    "GKOOOOOOOOOKKSSSsK",
    "GGOOOOOOOOOKcKKKK",
    "KCCCCCCCCCcccK",
    "KCCCCCCCCCcccK",
    "KlCCCCCCCCcccK",
    "KlCCCCCCCCccccK",
    "KlCCCCCCCCccccK",
    "KlCCCCCCCCccccK",
    "KKKKKKKKKKKKKKK",
    ".KHHHHHHHHK",
    ".KhHHHHHHHK",
    ".KhHHHHHHHK",
    "KbbbbbbbbbbK",
    "KbBBBBBBBBBK",
    "KbBBBBBBBBBK",
    "KbBBBBBBBBBBKK",
    "KbBBBBBBBBBBBBK",
    "KBBBBBBBBBBBBBK",
    "KKKKKKKKKKKKKKK",
  ],
};

// biome-ignore format: a picture is read row under row
const HOOD_WOMAN: Person = { half: 17,
  rows: [
    "",
    "KKKK",
    "RRRRKK",
    "RRRRRRKK",
    "RRRRRRRRK",
    "rRRRRRRRRK",
    "RRRRRRRRRRK",
    "KKKRRRRRRRRK",
    "OOOKKKRRRRRK",
    "OOOOOOKRRRRRK",
    "OOSOOOOKRRRRK",
    "SSSSOOOOKRRRRK",
    "SSSSSSOOKRRRRK",
    "MMMMMMMMMKRRRK",
    "MMMWWWWMMKRRRK",
    "MMWWKKWWMKRRRK",
    "MMWWKKWWMKRRRK",
    "sMMWWWWMMKRRRK",
    "ssSMMMMSOKRRRK",
    "SSSSSSSSOKRRRK",
    "RRSSSSSOOKRRrK",
    "SSSSSSSOKRRRrK",
    "SSSSSKKKRRRrK",
    "KKKKKRRRRRRrK",
    "GGKRRRRRRRRRKK",
    "GGKRRRRRRRRRRRK",
    "KKRRRRRRRRRRRRRK",
    "HHKRRRRRRRRRRRRK",
    "HHHKRRRRRRRRRRRrK",
    "HHHHKRRRRRRRRRRrK",
    "HHhHHKRRRRRRRRRrK",
    "HHhHHHKRRRRRRRrrK",
    "HHhHHHKKRRRRRRrrK",
    "HHhHHHHKKRRRRRrrK",
    "HHhHHHHKHKRRRRrK",
    "OOOOOOOKHKKRRRrK",
    "GGOOOOOKHHKRRRrK",
    "GKOOOOOKMMKRRrK",
    "GGOOOOOKMMKRRrK",
    "HHHHHHHHKKRRRrK",
    "HHhHHHHHHKRRRrK",
    "HHhHHHHHHKRRrrK",
    "KHhHHHHHHKRRrK",
    "KHhHHHHHKRRRrK",
    "KHhHHHHHKRRrrK",
    "KHhHHHHHKRrrK",
    "KHhHHHHHKrrrK",
    "KHhHHHHHKKKK",
    ".KhHHHHHK",
    ".KhHHHHHK",
    ".KbbbbbbbK",
    ".KbBBBBBBK",
    ".KbBBBBBBK",
    ".KbBBBBBBK",
    ".KbBBBBBBK",
    ".KbBBBBBBBKK",
    ".KbBBBBBBBBBK",
    ".KBBBBBBBBBBK",
    ".KKKKKKKKKKKK",
    "",
  ],
};

/** Where the light falls on the left half. */
const LIT: Record<string, string> = { C: "l", c: "C", B: "b", H: "h", s: "S", r: "R" };
const EDGE = new Set(["K", undefined]);

function whole({ half, rows }: Person): string[] {
  return rows.map((row) => {
    const right = row.padEnd(half, ".");
    // One column of light along the outline, where the moon stands.
    const left = [...right].map((letter, at) => (EDGE.has(right[at + 1]) ? (LIT[letter] ?? letter) : letter));
    return left.reverse().join("") + right;
  });
}

export const CREW_PEOPLE: Record<string, string[]> = {
  "brigand/grunt_m.png": whole(HAT_MAN),
  "brigand/grunt_f.png": whole(HOOD_WOMAN),
};
