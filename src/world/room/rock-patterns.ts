/** The shapes that rocks are laid in: patterns of the first generator, and maps of whole rooms. */
import type { RNG } from "../../core/random";

/**
 * Takes a tile's column and row. A pattern only names tiles: applyLayout passes placeRock, which
 * drops those outside the room, on the middle column or row, or in the block around the centre.
 * Shapes may therefore run straight across the door lanes.
 */
type Rock = (c: number, r: number) => void;

/** Four ways about the room's centre. */
const mirrored =
  (rock: Rock): Rock =>
  (c, r) => {
    // Columns turn about 6 and rows about 3, so (2, 1) also gives (10, 1), (2, 5) and (10, 5).
    // Naming a tile twice does no harm, since a rock is set, not counted.
    rock(c, r);
    rock(12 - c, r);
    rock(c, 6 - r);
    rock(12 - c, 6 - r);
  };

function bars(rock: Rock, columns: readonly number[], rows: readonly number[]): void {
  for (const r of rows) for (const c of columns) rock(c, r);
}

/**
 * Both ends count, hence the + 1: span(4, 8) is 4, 5, 6, 7, 8.
 */
const span = (from: number, to: number): number[] => Array.from({ length: to - from + 1 }, (_, i) => from + i);

/**
 * The generator handed in goes on to serve the steps after the pattern, so one draw more, less or
 * in another place here changes what follows for the same seed.
 */
export const PATTERNS: Record<string, (rock: Rock, rng: RNG) => void> = {
  pillars(rock, rng) {
    const k = rng.pick([2, 3]);
    // With k = 2 this fills columns 2 and 3 on rows 1 and 2, then the mirrored blocks: sixteen
    // rocks.
    bars(mirrored(rock), [k, k + 1], [1, 2]);
  },
  corners(rock, rng) {
    const four = mirrored(rock);
    four(1, 1);
    four(2, 1);
    four(1, 2);
    if (rng.chance(0.5)) four(3, 1);
  },
  ring(rock) {
    // Column 6 and row 3 are dropped by placeRock, which opens the ring on all four sides and
    // leaves twelve rocks.
    bars(rock, span(4, 8), [1, 5]);
    bars(rock, [4, 8], span(1, 5));
  },
  checker(rock, rng) {
    // These columns mirror onto themselves (1 and 11, 3 and 9, 5 and 7), so no mirroring is
    // needed.
    bars(rock, [1, 3, 5, 7, 9, 11], [1, 5]);
    if (rng.chance(0.5)) bars(rock, [3, 9], [2, 4]);
  },
  corridors: (rock) => bars(rock, span(2, 10), [1, 5]),
  columns(rock, rng) {
    const k = rng.pick([3, 4]);
    bars(rock, [k, 12 - k], span(1, 5));
  },
  diagonal(rock) {
    const four = mirrored(rock);
    four(2, 1);
    four(3, 2);
  },
  islands(rock, rng) {
    const four = mirrored(rock);
    for (let n = rng.int(2, 3); n > 0; n--) {
      const c = rng.int(1, 4);
      const r = rng.int(1, 2);
      four(c, r);
      // From c = 4, r = 2 the neighbour (5, 2) lies in the block round the centre and is dropped;
      // islands may also overlap, so the number of rocks varies.
      if (rng.chance(0.6)) four(c + 1, r);
    }
  },
  // Must stay although it does nothing: without an entry, applyLayout would fall back to scatter
  // and fill the room.
  open() {},
  scatter(rock, rng) {
    const count = rng.int(2, 8);
    const twice = rng.chance(0.5);
    // Each turn draws two numbers even if the rock is dropped or lands on another, so count is an
    // upper bound: at most 8 rocks, or 16 when mirrored.
    for (let n = 0; n < count; n++) {
      const c = rng.int(1, 11);
      const r = rng.int(1, 5);
      rock(c, r);
      if (twice) rock(12 - c, r);
    }
  },
};

/** "#" is a rock, "?" one that may be missing. */
export const TEMPLATES: Record<string, readonly string[]> = {
  frame: [
    ".##.##.##.##.",
    "#...........#",
    "#...........#",
    ".............",
    "#...........#",
    "#...........#",
    ".##.##.##.##.",
  ],
  quads: [
    ".............",
    "..##.....##..",
    "..##.....##..",
    ".............",
    "..##.....##..",
    "..##.....##..",
    ".............",
  ],
  brackets: [
    ".............",
    ".####...####.",
    ".#.........#.",
    ".............",
    ".#.........#.",
    ".####...####.",
    ".............",
  ],
  river: [
    ".............",
    ".............",
    "##?##...##?##",
    ".............",
    "##?##...##?##",
    ".............",
    ".............",
  ],
  zigzag: [
    ".............",
    ".#.....?...#.",
    "..#.......#..",
    ".............",
    "..#.......#..",
    ".#...?.....#.",
    ".............",
  ],
  maze: [
    ".............",
    ".###.#.#.###.",
    "...#.....#...",
    ".............",
    "...#.....#...",
    ".###.#.#.###.",
    ".............",
  ],
  half: [
    ".............",
    ".##?.........",
    ".###.........",
    ".............",
    ".###.........",
    ".##?.........",
    ".............",
  ],
  diamond: [
    ".............",
    "....#...#....",
    "...#.....#...",
    ".............",
    "...#.....#...",
    "....#...#....",
    ".............",
  ],
  posts: [
    ".............",
    ".#..#...#..#.",
    ".............",
    ".............",
    ".............",
    ".#..#...#..#.",
    ".............",
  ],
  garden: [
    ".............",
    ".?#?#?.?#?#?.",
    ".............",
    ".............",
    ".............",
    ".?#?#?.?#?#?.",
    ".............",
  ],
  boulders: [
    ".............",
    ".###.........",
    ".###.........",
    ".............",
    ".........###.",
    ".........###.",
    ".............",
  ],
  cup: [
    ".............",
    ".#.........#.",
    ".#.........#.",
    ".............",
    ".#.........#.",
    ".#####.#####.",
    ".............",
  ],
  chambers: [
    ".............",
    "....#...#....",
    "....#...#....",
    ".............",
    "....#...#....",
    "....#...#....",
    ".............",
  ],
  teeth: [
    ".#.#.#.#.#.#.",
    ".............",
    ".............",
    ".............",
    ".............",
    ".............",
    ".#.#.#.#.#.#.",
  ],
  hook: [
    ".............",
    ".#####.......",
    ".....#.......",
    ".............",
    ".......#.....",
    ".......#####.",
    ".............",
  ],
  plaza: [
    "##.........##",
    "#...........#",
    ".............",
    ".............",
    ".............",
    "#...........#",
    "##.........##",
  ],
};
