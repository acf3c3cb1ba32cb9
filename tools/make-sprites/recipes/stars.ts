/** Creatures with a part to play, designed by hand beyond what their row can say. */
import type { Colour } from "../../../src/data/creatures/colours";
import type { Traits } from "../../../src/data/creatures/kits";
import { BOTH, type Making } from "../look";
import type { Hex } from "../render/colour";
import { Ink } from "../render/model";
import { CRAWLERS } from "./crawlers";
import type { Recipe } from "./recipe";

export interface Star extends Partial<Recipe> {
  traits?: Traits;
  colours?: Colour[];
  /** Colours of single inks, beside those that the creature's own three give. */
  inks?: Partial<Record<keyof typeof Ink, Hex>>;
}

/** A coal that glows through its wool. */
const emberFleece: Star = { colours: ["charcoal", "ember", "butter"] };
const desertCat: Star = { colours: ["sand", "snow", "rust"] };
const bareCollar: Star = { traits: { neck: undefined } };
const motherGoose: Star = { colours: ["tan", "cream", "teal"] };

export const STARS: Partial<Record<string, Star>> = {
  // The hero: a pale muzzle reads better than marks on the cheeks.
  "0025": { traits: { face: "mask" } },
  "0004": { traits: { face: "mask" } },
  "0005": { traits: { face: "mask" } },
  "0006": { traits: { face: "mask" } },
  "0133": { traits: { face: "pale" }, colours: ["grey", "cream", "amber"] },
  // Nothing but their own fur round these faces
  "0012": bareCollar,
  "0193": bareCollar,
  "0267": bareCollar,
  // The worker of the maintenance page swings its mallet, standing as low as that page expects.
  "0066": {
    attack: "slam",
    strikesLower: 5,
    onBody: ({ model: m, pose }, [wide, deep, high]) => {
      m.ball(Ink.dark, [Math.sin(pose.tail) * 0.8 + 1.6, -deep * 1.6, -high * 0.55], [2.1, 3.4, 0.9], { pitch: -14 });
      m.part([0, 0, 0], { line: "hard" });
      m.within(() => {
        m.move(wide + 1.2, deep + 0.6, -high * 0.1 + pose.arms * 2.5).pitch(-35 + pose.arms * 75);
        m.tube(Ink.horn, [
          [0, 0, -1.5, 0.8],
          [0, 0, 6.5, 0.8],
        ]);
        m.solid(Ink.dark, "block", [0, 0.3, 7.4], [1.8, 3, 1.9]);
      });
    },
  },
  "0143": { dozes: true },
  "0169": { traits: { neck: "bib" } },
  "0208": { traits: { coat: "bands" } },
  // Heads that fell from the sky, on hardly any body
  "0524": { headSize: 1.35, girth: 0.8 },
  "0525": { headSize: 1.5, girth: 0.8, traits: { crest: undefined, face: "cap" } },
  "0526": { headSize: 1.7, girth: 0.8, mouth: "frown", traits: { horns: undefined, face: "cap", neck: undefined } },
  "0753": desertCat,
  "0754": desertCat,
  "0876": motherGoose,
  // A snow globe on its stand
  "0351": {
    traits: { crest: undefined },
    faceMarks: (_x, y, z) => (z < -0.3 ? Ink.pale : y < 0.2 && (z * 3 + 9) % 1 < 0.2 ? Ink.core : undefined),
    onHead: ({ model: m, pose }, r) => {
      m.ball(Ink.accent, [0, 0, -r * 0.86], [r * 0.78, r * 0.74, r * 0.16]);
      m.ball(Ink.dark, [0, 0, -r * 1.06], [r * 0.94, r * 0.9, r * 0.2]);
      for (const side of BOTH)
        m.ball(Ink.core, [side * r * 0.5, r * 0.62, r * (0.45 + Math.sin(pose.drift + side) * 0.12)], 0.7, {
          bias: r,
          lit: 0.6,
        });
    },
  },
  "0270": { onHead: mossy },
  "0271": { onHead: mossy },
  // Named after their spectacles
  "0613": { faceMarks: spectacles },
  "0614": { faceMarks: spectacles },
  // A conjurer: his frames have no room for a pointed hat
  "0094": { headSize: 1.1, traits: { crest: "cap", neck: "scarf" } },

  // Told apart from others of their kind, or from what they were
  "0035": { legs: 0.6, neck: 0.8 },
  "0053": { traits: { crest: "hat", neck: "scarf", tail: "brush" } },
  "0058": emberFleece,
  "0059": emberFleece,
  // The rarest bird of the first region: a bright face in a dusky hood
  "0151": { faceMarks: openFace, headSize: 1.14, traits: { face: undefined }, inks: { horn: "#f8a830" } },
  // Any larger, and glasses would hang in the air between its eyes
  "0073": { headSize: 0.96 },
  "0157": { girth: 1.2, headSize: 1.12 },
  "0179": { onBody: CRAWLERS.lighthouse.onBody },
  "0189": { headSize: 1.1, traits: { tail: "twin" } },
  "0201": { colours: ["indigo", "ice", "cyan"] },
  "0228": { traits: { crest: "mohawk" } },
  "0258": { traits: { crest: "sprout" } },
  "0322": { traits: { horns: "pair", ears: "round" } },
  "0389": { traits: { horns: "pair" } },
  "0422": { traits: { back: "crystals" } },
  "0424": { girth: 1.2, traits: { neck: "mane" } },
  "0453": { traits: { crest: "band" } },
  "0472": { traits: { horns: "swept" } },
  "0532": { traits: { crest: "band" } },
  "0536": { traits: { crest: "bow" } },
  "0559": { onHead: chilli },
  "0660": { traits: { crest: "quiff" } },
  "0674": { traits: { crest: "plume" } },
  "0727": { headSize: 1.15, girth: 1.25 },
  "0783": { girth: 1.2, traits: { neck: "cape" } },
  "0825": { traits: { neck: "cape" } },
  "0872": { traits: { crest: "drop" } },
  "0932": { traits: { back: "reeds" } },
  "0942": { traits: { neck: "ruff" } },
  // A bunch of grapes
  "0710": { onHead: grapes },
  "0711": { onHead: grapes },
};

/** Pointed, and bent at its end. */
function chilli({ model: m }: Making, r: number): void {
  m.tube(Ink.main, [
    [0, 0, r * 0.2, r * 0.9],
    [0, -r * 0.1, r * 0.8, r * 0.62],
  ]);
}

function grapes({ model: m, look }: Making, r: number): void {
  for (const [x, y, z] of [
    [-0.72, 0.1, 0.5],
    [0.72, 0.1, 0.5],
    [-0.95, -0.1, -0.1],
    [0.95, -0.1, -0.1],
    [0, 0.1, 0.82],
    [-0.6, 0.2, -0.62],
    [0.6, 0.2, -0.62],
    [0, -0.7, 0.3],
  ]) {
    m.ball(look.stage ? Ink.mark : Ink.main, [x * r, y * r, z * r], r * 0.4);
  }
}

function mossy({ model: m, look }: Making, r: number): void {
  for (const [x, y, z, size] of [
    [0, 0, 0.95, 0.5],
    [-0.66, 0.1, 0.7, 0.4],
    [0.66, 0.1, 0.7, 0.4],
    [-1, -0.1, 0.15, 0.32],
    [1, -0.1, 0.05, 0.3],
  ]) {
    m.ball(look.stage && x ? Ink.element : Ink.accent, [x * r, y * r, z * r], size * r);
  }
}

function openFace(x: number, y: number, z: number): Ink | undefined {
  return y > 0 && x * x * 0.9 + (z + 0.12) ** 2 < 0.62 ? Ink.pale : undefined;
}

function spectacles(x: number, y: number, z: number): Ink | undefined {
  return y > 0 && (Math.abs(x) - 0.44) ** 2 + (z + 0.04) ** 2 < 0.15 ? Ink.pale : undefined;
}
