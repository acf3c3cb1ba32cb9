/**
 * What creatures' feet look like from below, toes first: one picture for each kind of foot, and who walks on which.
 * A print is smaller than the body that leaves it; players' creatures see it at two or three times this size.
 */
import type { BodyPlanKey, KitKey } from "../data/creatures/kits";

/**
 * Each picture is a template string of 6 to 8 rows, 7 characters wide, with # for a pixel of the
 * print and a dot for bare ground. The string opens with a line break and every row carries the
 * indentation of the source, so a reader has to strip both before it counts columns. Rows must
 * keep their equal width, dots at the end included, or the right side of a print turns ragged.
 * Several shapes, such as barefoot, bear and trail, differ between left and right, so mirroring
 * them gives another print.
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
 * The names come from the table itself, so a new picture extends the type at once. This works
 * because satisfies checks the values and still keeps the exact keys; annotating the table as
 * Record<string, string> would turn this type into string, and a misspelt shape in the two tables
 * below would then compile.
 */
export type FootShape = keyof typeof FOOT_SHAPES;

/**
 * Keys name a body plan and values a picture, even where the words agree: hopper and star lead to
 * shapes of the same name, while octo leads to suckers. Being partial, the table lets a plan go
 * without an entry, and a lookup then gives undefined, which the caller has to handle. Several
 * plans may share one picture, as crab and spider do, so redrawing pricks changes both. Velvet,
 * cloven, horseshoe, pillar, webbed and rocker do not occur here and are reached only through the
 * kits below. There the words cross over too: the kit stump stands on root, and tapir on stump.
 */
export const FEET_OF_PLAN: Partial<Record<BodyPlanKey, FootShape>> = {
  quad: "paw",
  heavy: "bear",
  biped: "fingers",
  ape: "barefoot",
  humanoid: "shoe",
  hopper: "hopper",
  seal: "flipper",
  bird: "bird",
  raptor: "talon",
  dragon: "talon",
  serpent: "trail",
  octo: "suckers",
  star: "star",
  crab: "pricks",
  spider: "pricks",
  beetle: "rows",
  worm: "rows",
  cocoon: "ring",
  turtle: "stump",
  snail: "slime",
  urchin: "fingers",
  blob: "slime",
  plant: "root",
  shroom: "ring",
  cactus: "ring",
  golem: "block",
  spirit: "cinders",
  relic: "ring",
};

/** Where a kind stands on other feet than its build suggests. */
export const FEET_OF_KIT: Partial<Record<KitKey, FootShape>> = {
  cat: "velvet",
  lynx: "velvet",
  panther: "velvet",
  griffin: "velvet",
  lemur: "fingers",
  fawn: "cloven",
  gazelle: "cloven",
  lamb: "cloven",
  goat: "cloven",
  llama: "cloven",
  camel: "cloven",
  okapi: "cloven",
  boar: "cloven",
  bison: "cloven",
  yak: "cloven",
  faun: "cloven",
  pony: "horseshoe",
  kirin: "horseshoe",
  tapir: "stump",
  capybara: "fingers",
  tusker: "pillar",
  rhino: "pillar",
  hippo: "pillar",
  frillhorn: "pillar",
  ankylo: "pillar",
  longneck: "pillar",
  newt: "fingers",
  axolotl: "fingers",
  gecko: "fingers",
  komodo: "talon",
  basilisk: "talon",
  nestcroc: "talon",
  crag: "block",
  tardigrade: "rows",
  otter: "webbed",
  beaver: "webbed",
  platypus: "webbed",
  terrapin: "webbed",
  frog: "webbed",
  toad: "webbed",
  cricket: "pricks",
  duck: "webbed",
  swan: "webbed",
  penguin: "webbed",
  pelican: "webbed",
  puffin: "webbed",
  panda: "bear",
  koala: "paw",
  raccoon: "fingers",
  plush: "velvet",
  imp: "cloven",
  troll: "barefoot",
  saurian: "talon",
  snapjaw: "talon",
  yeti: "barefoot",
  monk: "barefoot",
  mantis: "pricks",
  mage: "ring",
  match: "ring",
  gargoyle: "block",
  inflated: "ring",
  origami: "cloven",
  tumbler: "ring",
  horse: "rocker",
  boot: "shoe",
  glove: "fingers",
  diver: "shoe",
  nutcrack: "shoe",
  bumper: "rocker",
  treant: "root",
  stump: "root",
  bamboo: "root",
  waterwheel: "rocker",
  sunwheel: "star",
  chainsnake: "ring",
  cauldron: "stump",
  heart: "fingers",
  clam: "slime",
  broom: "rocker",
  armadillo: "paw",
};
