/** The panel's small signs, drawn pixel by pixel: "#" in the colour of the text, "o" carved out of it. */
import { html, type Markup } from "../account/overlay/html";

/**
 * Rows run from top to bottom. An icon may have its own size, but its rows must be equally long,
 * since `icon` takes the width from the first. Characters other than "#" and "o" draw nothing.
 * `satisfies` checks the rows and still keeps the exact names for `IconName`.
 */
const ICONS = {
  chart: ["......##", "......##", "...##.##", "...##.##", "...##.##", "##.##.##", "##.##.##", "##.##.##"],
  user: ["..####..", "..####..", "..####..", "...##...", ".######.", "########", "########", "########"],
  warn: ["...##...", "...##...", "..#oo#..", "..#oo#..", ".##oo##.", ".######.", "###oo###", "########"],
  log: [".######.", ".#oooo#.", ".######.", ".#oooo#.", ".######.", ".#ooo##.", ".######.", ".######."],
  gear: ["...##...", ".######.", ".######.", "###oo###", "###oo###", ".######.", ".######.", "...##..."],
  dot: ["........", "..####..", ".######.", ".######.", ".######.", ".######.", "..####..", "........"],
  stairs: ["......##", "......##", "....####", "....####", "..######", "..######", "########", "########"],
  pips: ["........", "##.##.##", "##.##.##", "##.##.##", "##.##.##", "##.##.##", "##.##.##", "........"],
  ban: ["..####..", ".#....#.", "#....#.#", "#...#..#", "#..#...#", "#.#....#", ".#....#.", "..####.."],
  refresh: ["..###..#", ".#...###", "#....###", "#.......", "#......#", "#......#", ".#....#.", "..####.."],
  search: [".####...", "#....#..", "#....#..", "#....#..", "#....#..", ".#####..", "......#.", ".......#"],
  next: ["#..", ".#.", "..#", ".#.", "#.."],
  close: ["#....#", ".#..#.", "..##..", "..##..", ".#..#.", "#....#"],
  zed: ["#####", "...#.", "..#..", ".#...", "#####"],
  crown: ["#...#...#", "##.###.##", "#########", "#########", "#########", "#########"],
} satisfies Record<string, string[]>;

export type IconName = keyof typeof ICONS;

/** The runs of a letter, each a rectangle of one row. */
const pathOf = (rows: string[], letter: string): string =>
  rows
    .flatMap((row, y) => [...row.matchAll(new RegExp(`${letter}+`, "g"))].map((run) => ({ x: run.index, y, run })))
    .map(({ x, y, run }) => `M${x} ${y}h${run[0].length}v1h-${run[0].length}z`)
    .join("");

/**
 * Each icon is turned into paths once, at its first use. Size and colour belong to the svg around
 * them, so one drawing serves them all.
 */
const paths = new Map<IconName, Markup>();

function drawn(name: IconName): Markup {
  let markup = paths.get(name);
  if (!markup) {
    const rows: string[] = ICONS[name];
    const cut = pathOf(rows, "o");
    // The row "###oo###" gives the first path two runs, 3 wide at x 0 and at x 5, and the second
    // one run, 2 wide at x 3. The second has a class of its own because it would otherwise inherit
    // the svg's fill. Icons without "o" get no second path.
    markup = html`<path d="${pathOf(rows, "#")}"/>${cut && html`<path class="ad-cut" d="${cut}"/>`}`;
    paths.set(name, markup);
  }
  return markup;
}

/** `size` is its width in pixels. */
export function icon(name: IconName, size = 12, colour = "currentColor"): Markup {
  // The height follows from the grid, so pixels stay square: "next" is 3 by 5, and at a size of 12
  // it becomes 20 high.
  const [wide, high] = [ICONS[name][0].length, ICONS[name].length];
  return html`<svg class="ad-icon" viewBox="0 0 ${wide} ${high}" width="${size}" height="${(size * high) / wide}"
    fill="${colour}" shape-rendering="crispEdges" aria-hidden="true">${drawn(name)}</svg>`;
}
