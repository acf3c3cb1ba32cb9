/** From a row of the creature table to the look that the plans draw, for each of a creature's forms. */
import type { FormKey } from "../../src/data/creature";
import {
  BY_NUMBER,
  CREATURES,
  type Creature,
  type Look as Drawn,
  familyOf,
  hovers,
  MEGA_FORMS,
  megaHovers,
  stageOf,
} from "../../src/data/creatures";
import { type BodyPlanKey, KITS, type TRAITS, type Traits } from "../../src/data/creatures/kits";
import type { Look, Stage } from "./look";
import { type Colours, coloursOf, lightnessOf, shinyOf } from "./palette";
import { facePattern } from "./parts/coats";
import { HEADS, type HeadShape } from "./parts/head-shapes";
import { COSTUMES, type Costume } from "./recipes/costumes";
import type { Recipe } from "./recipes/recipe";
import { RECIPES } from "./recipes/recipes";
import { STARS } from "./recipes/stars";
import { Ink } from "./render/model";

export interface Design {
  plan: BodyPlanKey;
  colours: Colours;
  look: Look;
  /** A mega form or a boss. */
  mighty: boolean;
}

const STAGE_SIZE = [1.04, 1.1, 1.24];
/** Half grown, against somebody of that age who stays so: it leaves room for what it becomes. */
const GROWING = 0.93;
type Build = Partial<Record<"size" | "girth" | "legs" | "neck" | "length", number>>;
const BUILDS: Record<keyof typeof TRAITS.build, Build> = {
  tiny: { size: 0.92 },
  slim: { girth: 0.86 },
  plump: { girth: 1.14 },
  tall: { legs: 1.2, neck: 1.12 },
  long: { length: 1.2 },
  huge: { size: 1.08, girth: 1.04 },
};
/** Mega forms and bosses have the pixels that a larger drawing needs. */
const MIGHTY = 1.32;

/** Black eyes vanish on skin darker than this, lit ones on skin lighter than that. */
const DARK_SKIN = 0.49;
const LIGHT_SKIN = 0.76;

/** A number, then nothing, "s" for a shiny, "m" for a mega form, "a" for the boss in armour, or a costume's own mark. */
export function designFor(form: FormKey): Design {
  const number = form.slice(0, 4);
  const kind = form.slice(4);
  const creature = BY_NUMBER.get(number);
  if (!creature?.look) throw new Error(`Nobody has drawn ${form}`);
  const mega = MEGA_FORMS.get(number);
  if (kind === "m" && mega) {
    const design = designOf(creature, mega.look, 2, MIGHTY);
    return { ...design, look: { ...design.look, hovers: megaHovers(mega) } };
  }
  if (kind === "a") return designOf(creature, armoured(creature.look), 2, MIGHTY);
  const stage = stageOf(creature);
  const costume = COSTUMES[form];
  const growing = stage === 1 && CREATURES.some(({ from }) => from === number);
  const size = STAGE_SIZE[stage] * (growing ? GROWING : 1);
  const design = designOf(creature, creature.look, stage, size, costume);
  return kind === "s" ? { ...design, colours: shinyOf(design.colours, familyOf(creature).number) } : design;
}

/** The same creature in plates of gold. */
const armoured = (look: Drawn): Drawn => ({
  ...look,
  colours: ["ink", "snow", "gold"],
  traits: { ...look.traits, neck: "frill", back: "plates", hands: "claws" },
});

/** A costume's shapes come over those of its wearer. */
function dressed(recipe: Recipe, costume: Costume | undefined): Recipe {
  if (!costume) return recipe;
  const { traits, colours, inks, ...changes } = costume;
  return {
    ...recipe,
    ...changes,
    onHead(making, r) {
      recipe.onHead?.(making, r);
      costume.onHead?.(making, r);
    },
    onBody(making, radii) {
      recipe.onBody?.(making, radii);
      costume.onBody?.(making, radii);
    },
  };
}

/** "none" takes off what the kit would wear. */
function worn(layers: (Traits | undefined)[]): Traits {
  const all: Record<string, string> = Object.assign({}, ...layers);
  return Object.fromEntries(Object.entries(all).filter(([, word]) => word && word !== "none"));
}

function designOf(
  { number, elem, elem2 }: Creature,
  { kit, traits, colours: names }: Drawn,
  stage: Stage,
  size: number,
  costume?: Costume,
): Design {
  const { traits: changed, colours: recoloured, inks, ...star } = STARS[number] ?? {};
  const recipe = dressed({ ...RECIPES[kit], ...star }, costume);
  const { plan } = KITS[kit];
  const colours = { ...coloursOf(costume?.colours ?? recoloured ?? names), inks: { ...inks, ...costume?.inks } };
  const shown = worn([
    recipe.wears,
    stage > 0 ? recipe.later : undefined,
    stage > 1 ? recipe.last : undefined,
    traits,
    changed,
    costume?.traits,
  ]);
  const build: Build = traits.build ? BUILDS[traits.build] : {};
  const differ = differences(number);
  const look: Look = {
    recipe,
    stage,
    size: size * (build.size ?? 1),
    traits: shown,
    element: elem2 ?? elem,
    eyes: shown.eyes ?? recipe.eyes ?? "soft",
    skin: "middle",
    mouth: recipe.mouth ?? "smile",
    blush: (elem === "fairy" && stage < 2) || (stage === 0 && (shown.eyes ?? recipe.eyes ?? "soft") === "soft"),
    hovers: hovers(number, kit),
    headSize: (recipe.headSize ?? 1) * differ(0, 0.03),
    girth: (recipe.girth ?? 1) * (build.girth ?? 1) * differ(1, 0.05),
    length: (recipe.length ?? 1) * (build.length ?? 1) * differ(2, 0.05),
    legs: (recipe.legs ?? 1) * (build.legs ?? 1) * differ(3, 0.07),
    neck: (recipe.neck ?? 1) * (build.neck ?? 1),
  };
  return { plan, colours, look: { ...look, skin: skinOf(look, colours) }, mighty: size === MIGHTY };
}

/** How light the face is where the eyes lie. */
function skinOf(look: Look, colours: Colours): Look["skin"] {
  const { ground }: HeadShape = HEADS[look.recipe.head];
  const ink = ground ?? (facePattern(look)?.(0.42, 0.86, -0.1) || Ink.main);
  const lightness = lightnessOf(ink, colours, look.element);
  if (lightness < DARK_SKIN) return "dark";
  return lightness > LIGHT_SKIN ? "light" : "middle";
}

/** Two creatures of one kit differ a little; the same number always in the same way. */
function differences(number: string): (trait: number, most: number) => number {
  return (trait, most) => {
    const mixed = Math.imul(Number(number) * 8 + trait + 1, 0x9e3779b1) >>> 0;
    return 1 + ((mixed / 2 ** 32) * 2 - 1) * most;
  };
}
