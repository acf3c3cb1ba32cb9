/** Who has which voice: read from the table of creatures, so that a new row brings its cry along. */
import { stream } from "../../../src/core/random";
import type { ElementKey } from "../../../src/data/creature";
import {
  BY_NUMBER,
  CREATURES,
  type Creature,
  familyOf,
  type Look,
  MEGA_FORMS,
  stageOf,
} from "../../../src/data/creatures";
import { type BodyPlanKey, KITS, type Traits } from "../../../src/data/creatures/kits";
import { clamp } from "../dsp/numbers";
import { TEMPERS, type Temper } from "./throats";

export interface Speaker {
  /** Its own number, with what tells its mega forms apart. */
  name: string;
  /** The number of its family's first: they all say the same word. */
  family: string;
  /** Its place among its relatives, whom nobody should take it for. */
  place: number;
  stage: 0 | 1 | 2;
  mega: boolean;
  /** 0 is tiny, 1 is huge. */
  size: number;
  plan: BodyPlanKey;
  temper: Temper;
  elements: ElementKey[];
}

/** Family members by the number of the first, in ascending order. */
const FAMILIES = new Map<string, string[]>();
for (const creature of CREATURES) {
  const first = familyOf(creature).number;
  FAMILIES.set(first, [...(FAMILIES.get(first) ?? []), creature.number]);
}

/** The eyes tell the temper. */
const BY_EYES: Record<NonNullable<Traits["eyes"]>, Temper> = {
  soft: "gentle",
  fierce: "fierce",
  glow: "proud",
  sleepy: "gloomy",
  one: "shy",
  slit: "gloomy",
  bright: "playful",
};

const BY_PLAN: Partial<Record<BodyPlanKey, number>> = {
  heavy: 0.14,
  golem: 0.16,
  dragon: 0.12,
  ape: 0.08,
  bird: -0.06,
  moth: -0.08,
  beetle: -0.04,
  spider: -0.04,
  worm: -0.04,
};
const BY_BUILD: Record<NonNullable<Traits["build"]>, number> = {
  tiny: -0.1,
  slim: -0.03,
  plump: 0.04,
  tall: 0.04,
  long: 0.04,
  huge: 0.12,
};
const MEGA = 0.18;

/** Overall strengths of the weakest and the strongest. */
const WEAKEST = 180;
const STRONGEST = 680;

function sizeOf({ total }: Creature, look: Look | null, mega: boolean): number {
  const strength = (total - WEAKEST) / (STRONGEST - WEAKEST);
  const plan = look ? (BY_PLAN[KITS[look.kit].plan] ?? 0) : 0;
  const build = look?.traits.build ? BY_BUILD[look.traits.build] : 0;
  return clamp(0.08 + 0.66 * strength + plan + build + (mega ? MEGA : 0), 0.03, 1);
}

function temperOf(creature: Creature, look: Look | null): Temper {
  if (look?.traits.eyes) return BY_EYES[look.traits.eyes];
  const tempers = Object.keys(TEMPERS) as Temper[];
  return stream("temper", familyOf(creature).number).pick(tempers);
}

/** Some numbers are nobody's yet. The game may ask for their cries all the same, and hears a stranger. */
function strangerOf(number: string): Creature {
  const nobody = { name: "", slug: "", region: 0, from: "", flags: 0, look: null };
  return { number, ...nobody, elem: "normal", elem2: null, total: stream("stranger", number).int(240, 560) };
}

/** `file` is a cry's name: the number, and "-mega" with "-x" or "-y" for a mega form's. */
export function speakerOf(file: string): Speaker {
  const [digits, mega, letter] = file.split("-");
  const number = digits.padStart(4, "0");
  const creature = BY_NUMBER.get(number) ?? strangerOf(number);
  const form = mega ? MEGA_FORMS.get(creature.number) : undefined;
  const look = form?.look ?? creature.look;
  const { elem, elem2 } = creature;
  const family = familyOf(creature).number;
  const relatives = FAMILIES.get(family) ?? [number];
  return {
    name: file,
    family,
    place: mega ? relatives.length + (letter === "y" ? 1 : 0) : relatives.indexOf(number),
    stage: stageOf(creature),
    mega: Boolean(mega),
    // Of two mega forms, the second is the lighter one.
    size: sizeOf(creature, look, Boolean(mega)) - (letter === "y" ? 0.12 : 0),
    plan: look ? KITS[look.kit].plan : "spirit",
    temper: letter === "y" ? "proud" : temperOf(creature, look),
    elements: elem2 ? [elem, elem2] : [elem],
  };
}
