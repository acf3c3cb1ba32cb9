/**
 * What creatures' feet look like from below, toes first: one picture for each kind of foot, and who walks on which.
 * A print is smaller than the body that leaves it; players' creatures see it at two or three times this size.
 */
import type { BodyPlanKey, KitKey } from "../../data/creatures/kits";

/**
 * packMask in footprints.ts splits each picture at white space, so indents and line breaks only
 * part the rows, and an empty row has to be written in dots. A "#" is a set cell, a dot a bare
 * one. The width is read from the first row alone, so rows must be equally long, and neither side
 * may pass 16. Seven columns leave floor((16 - 7) / 2) = 4 free on the left; the first "#" of
 * `paw`, with 4 rows free above it, becomes bit 4 * 16 + 4 + 2 = 70, in byte 8.
 */
export const FOOT_SHAPES = {
  paw: `
    ..#.#..
    #.#.#.#
    #.....#
    ..###..
    .#####.
    .#####.
    ..#.#..`,
  velvet: `
    .##.##.
    .##.##.
    #.....#
    #.###.#
    .#####.
    .##.##.`,
  cloven: `
    .#...#.
    ##...##
    ##...##
    ##...##
    ##...##
    .#...#.`,
  horseshoe: `
    .#####.
    ##...##
    ##...##
    ##...##
    ##...##
    .#...#.`,
  bear: `
    #.#.#.#
    .......
    #.#.#.#
    .......
    .#####.
    #######
    .######
    ...##..`,
  pillar: `
    .#.#.#.
    #.....#
    .#####.
    #######
    #######
    #######
    .#####.`,
  fingers: `
    #..#..#
    .#.#.#.
    .#.#.#.
    ..###..
    ..###..
    ...##..`,
  barefoot: `
    #.#.#..
    ##...#.
    .####.#
    .#####.
    ..###..
    ...##..
    ..###..
    ..###..`,
  shoe: `
    ..###..
    .#####.
    .#####.
    .#####.
    ..###..
    .......
    ..###..
    ..###..`,
  hopper: `
    .#.#.#.
    .#.#.#.
    .#####.
    ..###..
    ..###..
    ..###..
    ..###..
    ...#...`,
  flipper: `
    #.....#
    ##...##
    .##.##.
    ..#.#..
    .......
    ...#...
    ...#...`,
  bird: `
    ...#...
    #..#..#
    .#.#.#.
    ..###..
    ...#...
    ...#...
    ...#...`,
  webbed: `
    #..#..#
    ##.#.##
    #######
    .#####.
    ..###..
    ...#...`,
  talon: `
    ...#...
    #.###.#
    ##.#.##
    .##.##.
    ..###..
    ..###..
    ...#...`,
  trail: `
    ...##..
    .....#.
    .....#.
    ...##..
    ..#....
    .#.....
    .#.....
    ..##...`,
  suckers: `
    ##...##
    ##...##
    ...#...
    .#...#.
    ...#...
    ##...##
    ##...##`,
  star: `
    ...#...
    ...#...
    #######
    .#####.
    ..###..
    .##.##.
    .#...#.`,
  pricks: `
    .#...#.
    #.....#
    .......
    #.....#
    .......
    #.....#
    .#...#.`,
  rows: `
    #.....#
    .#...#.
    .......
    #.....#
    .#...#.
    .......
    #.....#
    .#...#.`,
  stump: `
    .#.#.#.
    .......
    .#####.
    #######
    #######
    .#####.`,
  slime: `
    ..##...
    .####..
    ..####.
    ...####
    ..####.
    .####..
    .###...
    ..#....`,
  root: `
    #..#..#
    .#.#.#.
    ..###..
    .#####.
    ..###..
    .#.#.#.
    #..#...`,
  ring: `
    ..###..
    .#...#.
    #.....#
    #.....#
    #.....#
    .#...#.
    ..###..`,
  block: `
    #######
    #######
    .......
    #######
    #######
    #######
    .......
    #######`,
  cinders: `
    ...#...
    .#...#.
    ...##..
    #.###.#
    .#.##..
    .....#.
    ..#....`,
  rocker: `
    .#...#.
    .#...#.
    .#...#.
    .......
    .#...#.
    .#...#.
    .#...#.`,
} satisfies Record<string, string>;

/**
 * Taken from the record itself, which works because `satisfies` keeps its keys, where a plain
 * annotation would widen them to string. A new picture joins the type by itself, and a misspelt
 * shape in PLANS or KITS fails to compile. Both tables are partial: `velvet` has no build,
 * `hopper` no kinds of its own.
 */
export type FootShape = keyof typeof FOOT_SHAPES;

/** Who walks on them, by build. */
const PLANS: Partial<Record<FootShape, BodyPlanKey[]>> = {
  paw: ["quad"],
  bear: ["heavy"],
  fingers: ["biped", "urchin"],
  barefoot: ["ape"],
  shoe: ["humanoid"],
  hopper: ["hopper"],
  flipper: ["seal"],
  bird: ["bird"],
  talon: ["raptor", "dragon"],
  trail: ["serpent"],
  suckers: ["octo"],
  star: ["star"],
  pricks: ["crab", "spider"],
  rows: ["beetle", "worm"],
  stump: ["turtle"],
  slime: ["snail", "blob"],
  root: ["plant"],
  ring: ["cocoon", "shroom", "cactus", "relic"],
  block: ["golem"],
  cinders: ["spirit"],
};

/** Kinds that stand on other feet than their build suggests. */
const KITS: Partial<Record<FootShape, KitKey[]>> = {
  paw: ["koala", "armadillo"],
  velvet: ["cat", "lynx", "panther", "griffin", "plush"],
  cloven: [
    "fawn",
    "gazelle",
    "lamb",
    "goat",
    "llama",
    "camel",
    "okapi",
    "boar",
    "bison",
    "yak",
    "faun",
    "imp",
    "origami",
  ],
  horseshoe: ["pony", "kirin"],
  bear: ["panda"],
  pillar: ["tusker", "rhino", "hippo", "frillhorn", "ankylo", "longneck"],
  fingers: ["lemur", "capybara", "newt", "axolotl", "gecko", "raccoon", "glove", "heart"],
  barefoot: ["troll", "yeti", "monk"],
  shoe: ["boot", "diver", "nutcrack"],
  webbed: ["otter", "beaver", "platypus", "terrapin", "frog", "toad", "duck", "swan", "penguin", "pelican", "puffin"],
  talon: ["komodo", "basilisk", "nestcroc", "saurian", "snapjaw"],
  star: ["sunwheel"],
  pricks: ["cricket", "mantis"],
  rows: ["tardigrade"],
  stump: ["tapir", "cauldron"],
  slime: ["clam"],
  root: ["treant", "stump", "bamboo"],
  ring: ["mage", "match", "inflated", "tumbler", "chainsnake"],
  block: ["crag", "gargoyle"],
  rocker: ["horse", "bumper", "waterwheel", "broom"],
};

/**
 * Object.keys is typed as string[], hence the cast. These keys come in the order in which they are
 * written, so both searches in feetOf run from `paw` to `rocker`, and the first match wins.
 */
const SHAPES = Object.keys(FOOT_SHAPES) as FootShape[]; // the record's own keys

/**
 * The kind is looked up through all shapes before the build is tried at all. With both tests in
 * one search, feetOf("cat", "quad") would stop at `paw` because of the build and never get to
 * `velvet`. A shape that a table lacks counts as no match. When neither table knows the creature
 * the result is undefined, and setupFootprints stores no mask for its number.
 */
export const feetOf = (kit: KitKey, plan: BodyPlanKey): FootShape | undefined =>
  SHAPES.find((shape) => KITS[shape]?.includes(kit)) ?? SHAPES.find((shape) => PLANS[shape]?.includes(plan));
