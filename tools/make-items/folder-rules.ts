/** What is drawn for the pictures whose rows don't say it, since their whole folder follows one rule. */
import { BY_NUMBER } from "../../src/data/creatures";
import { COLOURS } from "../../src/data/creatures/colours";
import { PAINTS, type Picture } from "../../src/data/item-pictures";
import { MEGA_STONES } from "../../src/data/items/mega-stones";
import { MARKS } from "./paint/signs";
import { elementColours } from "./recipes/elements";
import { BODY_NAMES, SKIN_NAMES, TOP_NAMES } from "./recipes/fruit";
import type { Look, Order } from "./recipes/recipe";

/**
 * Signs are picked from here by number, so another order in MARKS gives mega stones and quarnels
 * other signs.
 */
const SIGNS = Object.keys(MARKS);

/** Colours that look good together; mixed freely they turn muddy. */
const PAIRS =
  `red gold, sky cream, lime rust, violet pink, orange cream, teal lemon, pink white, blue gold, lemon orange,
  wine peach, green lemon, plum mint, cream red, orchid lemon, frost blue, mint violet, gold wine, peach teal, navy sky,
  rose white, white orchid`
    .split(",")
    .map((pair) => pair.trim().split(" "));

export const paints = (main: string, second = "white"): Look => ({ main: PAINTS[main], second: PAINTS[second] });
/**
 * Any place from 0 up will do, since the 21 pairs repeat: 8 gives lemon and orange, and 21 is red
 * and gold again.
 */
export const pairAt = (place: number): Look => paints(...(PAIRS[place % PAIRS.length] as [string, string])); // two words each

/** "red gold star": the colours and the sign. */
function lookOf(words: string): Look {
  // Two words are enough, as for the balls; the sign is then undefined.
  const [main, second, sign] = words.split(" ");
  return { ...paints(main, second), sign };
}

/**
 * Commas part the entries and a colon parts name from words, so neither may occur inside them.
 * Trimming lets a list run over several lines, and the map keeps the written order.
 */
const table = (text: string): Map<string, string> =>
  new Map(text.split(",").map((entry) => entry.trim().split(/:\s*/) as [string, string])); // "name: words" each

const HUES: Record<string, string> = { black: "ink", gray: "iron", purple: "violet", yellow: "lemon" };
/**
 * Names that HUES doesn't translate pass unchanged and must be paints themselves: "black" becomes
 * ink, "red" stays red.
 */
const inColour = (name: string, second?: string): Look => paints(HUES[name] ?? name, second);

const CANDIES: Record<string, readonly [recipe: string, form: number, colours: string]> = {
  health: ["candy", 3, "red white"],
  mighty: ["toffee", 0, "orange lemon"],
  nimble: ["candy", 0, "sky white"],
  plucky: ["flame-lolly", 0, "orange lemon"],
  smart: ["candy", 1, "violet white"],
  sturdy: ["candy", 5, "brown cream"],
};
/**
 * The key without letters is for names that have no size at the end.
 */
const SIZES: Record<string, number> = { "": 0.72, l: 0.86, xl: 1.02 };

/** Who lives in the balls of the companions, and the colours of the others. */
const BALLS = table(`chispa: lemon orange, arrullo: pink sky, vigia: sky blue, candela: red lemon, augur: violet gold,
  ambar: orange brown, hucha: pink rose, mimo: rose red, cerrojo: gold brown, calco: teal mint, mecha: orange cream,
  ventosa: wine cream, abanico: white red, penumbra: plum lemon, prisma: sky white, hurto: lime lemon, carillon: gold red,
  rosa-vientos: blue gold, fuego-fatuo: teal white, panal: gold brown, trueque: green sky, ariete: brown cream`);
/**
 * Balls that BALLS doesn't know, looked up second. "chispa-old" is a name of its own, so it lands
 * here although "chispa" has a lodger.
 */
const PLAIN_BALLS = table(`coral: rose cream, marea: blue frost, musgo: moss lime, nacar: white pink, nube: frost white,
  rocio: mint sky, tinta: ink violet, chispa-old: lemon orange, coral-old: rose cream, marea-old: blue frost,
  nube-old: frost white`);

/**
 * The position is the form and also picks the colour, so the order matters.
 */
const DROPS = ["xs", "s", "m", "l", "xl"];

const LETTERS =
  table(`autumn: orange brown leaf, birthday: pink lemon heart, bridge: stone cream cross, brook: sky white wave,
  castle: iron wine crown, checkered: red white cube, cliff: sand rust up, comet: navy lemon star, dawn: rose gold sun,
  desert: sand orange sun, farewell: plum white wing, feast: red gold note, fern: green lime leaf, fog: steel white wave,
  frost: frost white snow, garden: lime pink luck, glade: moss cream paw, harbour: blue cream ring, harvest: gold brown leaf,
  ink: ink white drop, island: teal sand sun, lagoon: teal white drop, lantern: orange lemon flame, lullaby: violet cream moon,
  market: gold red gem, midnight: navy violet moon, orchard: lime red heart, peak: white blue up, rain: sky navy drop,
  ribbon: orchid white heart, sail: cream blue wing, spring: mint pink luck, striped: blue white arrow, summer: lemon sky sun,
  thunder: lemon ink bolt, winter: white sky snow`);

const MINTS = table(
  `attack: red, defense: blue, neutral: lime, special-attack: orchid, special-defense: teal, speed: gold`,
);

const POWERS = table(`bargain: gold red gem, boost: red lemon up, catch: teal gold ring, encounter: lime white eye,
  exp-points: sky white star, friendship: pink white heart, hatch: cream orange spark, hp-restore: green white plus,
  pp-restore: violet lemon bolt, prize-money: orange gold crown, stealth: plum frost moon`);

/**
 * The position in this list is the form of the box: bell 0, confetti 1, up to surprise 12. A new
 * entry in the middle would shift all that follow.
 */
const TOSSED =
  table(`bell: gold red note, confetti: orchid lemon spark, feather: sky white wing, flour: cream brown snow,
  glue: lime white drop, marble: teal orange ring, pepper: red ink flame, smoke: plum steel wave, soap: pink frost pearl,
  spring: iron red swirl, whistle: blue gold bars, empty: steel iron x, surprise: violet gold ask`);

/**
 * The place counts from 0 among the folder's pictures without a drawing of their own. Where a rule
 * uses it, a picture added in between changes the looks of those after it.
 */
type Rule = (picture: Picture, place: number) => Order;

/**
 * For folders whose pictures are named after elements. White is only the ground: whatever colours
 * the element brings replace it.
 */
const ofElement =
  (recipe: string, form = 0): Rule =>
  ({ name }) => ({ recipe, form, look: { ...paints("white"), ...elementColours(name) } });

/**
 * The keys are folder names. A folder that is missing here is taken for a numbered one, so it
 * needs an entry in NUMBERED instead.
 */
export const FOLDER_RULES: Record<string, Rule> = {
  burrnut: ({ name }) => ({ recipe: "burrnut", form: 0, look: inColour(name) }),
  "av-candy": ({ name }) => {
    // "health-xl" is health in size 1.02; plain "health" has no second part and is drawn at 0.72.
    const [kind, size = ""] = name.split("-");
    const [recipe, form, colours] = CANDIES[kind];
    return { recipe, form, size: SIZES[size], look: lookOf(colours) };
  },
  ball: ({ name }, place) => {
    const colours = BALLS.get(name);
    if (colours) return { recipe: "lodger", form: name, look: lookOf(colours) };
    // The form follows the place, which counts the balls with lodgers as well, so the forms of
    // these needn't be consecutive.
    return {
      recipe: "orb",
      form: 1 + place,
      look: { ...lookOf(PLAIN_BALLS.get(name) ?? "blue white"), cradle: String(place) },
    };
  },
  berry: (_, place) => {
    // One full pass through the bodies. After it the same bodies return in the same order, so the
    // round shifts skin, top and colours to keep a berry from repeating an earlier one.
    const round = Math.floor(place / BODY_NAMES.length);
    const [body, skin, top] = [
      BODY_NAMES[(place * 5) % BODY_NAMES.length],
      SKIN_NAMES[(place + 2 * round) % SKIN_NAMES.length],
      TOP_NAMES[(place * 3 + round) % TOP_NAMES.length],
    ];
    // Steps of 8 through 21 pairs meet every pair before one returns: the first three berries take
    // pairs 0, 8 and 16.
    return { recipe: "berry", form: 0, look: { ...pairAt(place * 8 + 5 * round), body, skin, top } };
  },
  "exp-candy": ({ name }) => {
    const size = DROPS.indexOf(name);
    return { recipe: "expcandy", form: size, look: paints(["sky", "teal", "gold", "orange", "violet"][size]) };
  },
  gem: ofElement("gem"),
  hm: ofElement("framed"),
  mail: ({ name }, place) => ({ recipe: "letter", form: place, look: lookOf(LETTERS.get(name) ?? "cream red heart") }),
  "mega-stone": ({ name }, place) => {
    // From the picture's name to its stone, and from there to the creature, whose colours the
    // stone wears. A creature without colours of its own gets teal and gold.
    const creature = BY_NUMBER.get(MEGA_STONES.find(({ picture }) => picture === name)?.creature ?? "");
    // These names are looked up among the creatures' colours, not in PAINTS, so paints() can't be
    // used.
    const [main, second] = (creature?.look?.colours ?? ["teal", "gold"]).map((colour) => COLOURS[colour]);
    return { recipe: "keystone", form: place, look: { main, second, sign: SIGNS[(place * 7) % SIGNS.length] } };
  },
  memory: ofElement("memory"),
  mint: ({ name }) => ({ recipe: "mint", form: 0, look: paints(MINTS.get(name) ?? "green", "rust") }),
  petal: ({ name }) => ({ recipe: "petal", form: 0, look: inColour(name) }),
  plate: ofElement("plate"),
  "mirl-candy": ({ name }) => ({ recipe: "candy", form: 0, look: inColour(name, name === "white" ? "pink" : "white") }),
  "zappet-power": ({ name }) => ({ recipe: "power", form: 0, look: lookOf(POWERS.get(name) ?? "gold red star") }),
  scarf: ({ name }) => ({ recipe: "scarf", form: 0, look: inColour(name) }),
  shard: ({ name }, place) => ({ recipe: "shard", form: place, look: inColour(name) }),
  tm: ofElement("disc", 1),
  tr: ofElement("sleeve"),
  tossbox: ({ name }) => {
    // "bell-3" holds three charges, plain "bell" one.
    const [thing, charges = "1"] = name.split("-");
    const look = { ...lookOf(TOSSED.get(thing) ?? "red gold star"), count: Number(charges) };
    return { recipe: "tossbox", form: [...TOSSED.keys()].indexOf(thing), look };
  },
  quarnels: ({ name }, place) => {
    // Two pictures belong to each stone, so places 0 and 1 are stone 0. Both share form, colours
    // and sign, which needs them to be neighbours in the list.
    const stone = Math.floor(place / 2);
    const look = { ...pairAt(stone * 8 + 1), sign: SIGNS[(stone * 5) % SIGNS.length] };
    // Two forms are left out after every nine stones: stone 8 has form 8, stone 9 has form 11,
    // stone 18 has form 22.
    return {
      recipe: name.endsWith("held") ? "held-quarnel" : "quarnel",
      form: stone + 2 * Math.floor(stone / 9),
      look,
    };
  },
};
