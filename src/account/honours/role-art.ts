/** The badges as cells: a gear with a red heart, a gavel, and a bug. */
import type { StaffRole } from "../profile";

interface BadgeArt {
  colours: Record<string, string>;
  /**
   * Eleven strings of eleven letters each, matching SIDE in roles.ts. The badge is drawn into a
   * square of SIDE times the scale, so a grid of another shape would come out distorted.
   */
  rows: string[];
}

/**
 * The badges share the dark k and the white w, and the four arguments are their own. pictureOf in
 * roles.ts falls back to b for a letter without an entry here.
 */
const coloured = (b: string, l: string, d: string, g: string) => ({ k: "#1b1030", w: "#ffffff", b, l, d, g });

/**
 * The Record type demands an entry for each StaffRole, so a new role does not compile until it has
 * a badge.
 */
export const ROLE_ART: Record<StaffRole, BadgeArt> = {
  admin: {
    colours: coloured("#f0b429", "#ffe58a", "#b8780f", "#ff4a5a"),
    rows: [
      "....kkk....",
      ".kk.kbk.kk.",
      ".kbkkbkkbk.",
      "..kbbbbbk..",
      "kkbbkkkbbkk",
      "kbbbkgkbbbk",
      "kkbbkkkbbkk",
      "..kbbbbbk..",
      ".kbkkbkkbk.",
      ".kk.kbk.kk.",
      "....kkk....",
    ],
  },
  mod: {
    colours: coloured("#4a8cff", "#9cc4ff", "#2a56b8", "#ffffff"),
    rows: [
      "...........",
      ".kkkkkk....",
      ".kllbbbk...",
      ".kbbbbbbk..",
      ".kddbbbbk..",
      ".kkkkkkbk..",
      "......kbbk.",
      ".......kbbk",
      "........kbk",
      ".........k.",
      "...........",
    ],
  },
  tester: {
    colours: coloured("#4ad06a", "#a8f0b0", "#1f8a3c", "#ffffff"),
    rows: [
      "...k...k...",
      "....k.k....",
      "...kkkkk...",
      "..kbbbbbk..",
      ".kkbbdbbkk.",
      "k.kbbdbbk.k",
      "..kbbdbbk..",
      ".kkbbdbbkk.",
      "k.kbbbbbk.k",
      "...kkkkk...",
      "...........",
    ],
  },
};
