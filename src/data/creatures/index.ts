/** All creatures, read from the regions' tables: what catalogue, roster, manifest and art generator start from. */
import type { ElementKey } from "../creature";
import { ARDEL } from "./ardel";
import { BRENN } from "./brenn";
import { CALDER } from "./calder";
import type { Colour } from "./colours";
import type { CreatureRow } from "./creature-row";
import { DRAVIK } from "./dravik";
import { ESMER } from "./esmer";
import { FARO } from "./faro";
import { GYRE } from "./gyre";
import { HARROW } from "./harrow";
import { IVEL } from "./ivel";
import { BODY_PLANS, KITS, type Kit, type KitKey, type Traits } from "./kits";
import { MEGAS } from "./megas";
import { RUMOURS } from "./rumours";

export interface Creature {
  number: string;
  name: string;
  slug: string;
  elem: ElementKey;
  elem2: ElementKey | null;
  /** 0 to 8. */
  region: number;
  from: string;
  total: number;
  flags: number;
  /** Null for a creature that nobody has drawn yet. */
  look: Look | null;
}

export interface Look {
  kit: KitKey;
  traits: Traits;
  /** Main, second, accent, and the limbs if they differ. */
  colours: Colour[];
}

export const REGION_NAMES = ["Ardel", "Brenn", "Calder", "Dravik", "Esmer", "Faro", "Gyre", "Harrow", "Ivel"];

const REGIONS: CreatureRow[][] = [ARDEL, BRENN, CALDER, DRAVIK, ESMER, FARO, GYRE, HARROW, IVEL];

/** Ids are kept in saves for ever: give a creature that gets a new name its old slug here. */
const KEPT_SLUGS: Record<string, string> = { "0314": "siniestro" };

/** A number that seems to lie between two regions belongs to the one that begins before it. */
function regionOf(number: string): number {
  return REGIONS.findLastIndex((rows) => number >= rows[0][0]);
}

function slugOf(name: string): string {
  return name.toLowerCase().replace(/[^a-z0-9]/g, "");
}

function readLook(kit: KitKey, traits: string, colours: string): Look {
  const pairs = traits ? traits.split(" ").map((trait) => trait.split(":")) : [];
  // The table's test compares every slot and word with their lists.
  return { kit, traits: Object.fromEntries(pairs) as Traits, colours: colours.split(" ") as Colour[] };
}

function read([number, name, elements, from, total, kit, traits, colours, flags]: CreatureRow): Creature {
  const [elem, elem2 = null] = elements.split(" ") as [ElementKey, ElementKey?]; // the row's type allows nothing else
  const look = kit && readLook(kit, traits, colours);
  return { number, name, slug: KEPT_SLUGS[number] ?? slugOf(name), elem, elem2, region: regionOf(number), from, total, flags: flags ?? 0, look };
}

/** In ascending order of their numbers. */
export const CREATURES: Creature[] = [...REGIONS.flat(), ...RUMOURS].map(read).sort((a, b) => (a.number < b.number ? -1 : 1));

export const BY_NUMBER = new Map(CREATURES.map((creature) => [creature.number, creature]));

export interface MegaForm {
  creature: Creature;
  letter: "" | "X" | "Y";
  look: Look;
}

/** By the number of its creature, in ascending order. */
export const MEGA_FORMS = new Map<string, MegaForm>(
  MEGAS.map(([number, letter, traits, colours]) => {
    const creature = BY_NUMBER.get(number)!; // the table's test knows that each has been drawn
    const { kit, traits: own } = creature.look!;
    const over = readLook(kit, traits, colours);
    return [number, { creature, letter, look: { ...over, traits: { ...own, ...over.traits } } }];
  }),
);

/** The first of its family; everything a family shares is drawn from this number. */
export function familyOf(creature: Creature): Creature {
  const parent = BY_NUMBER.get(creature.from);
  return parent ? familyOf(parent) : creature;
}

const PARENTS = new Set(CREATURES.map(({ from }) => from));

/** 0 for a first stage, 1 and 2 for what it becomes. A creature that stands alone is grown up: 1, or 2 if it is strong. */
export function stageOf(creature: Creature): 0 | 1 | 2 {
  const parent = BY_NUMBER.get(creature.from);
  if (parent) return stageOf(parent) === 0 ? 1 : 2;
  if (PARENTS.has(creature.number)) return 0;
  return creature.total >= 500 ? 2 : 1;
}

/** Creatures that fly or hover whatever their body: their sprites keep off the floor and they leave no footprints. */
export const FLYERS = new Set([
  6, 12, 16, 17, 18, 21, 22, 41, 42, 123, 130, 142, 144, 145, 146, 149, 163, 164, 165, 166, 169, 176, 177, 178, 187, 188, 189, 193, 198, 207,
  225, 226, 227, 249, 250, 267, 276, 277, 278, 279, 284, 291, 333, 334, 357, 373, 384, 396, 397, 398, 414, 415, 416, 425, 426, 430, 441, 458,
  468, 469, 472, 519, 520, 521, 527, 528, 561, 566, 567, 580, 581, 587, 627, 628, 629, 630, 641, 642, 645, 661, 662, 663, 666, 701, 714, 715,
  717, 722, 723, 731, 732, 733, 741, 774, 797, 821, 822, 823, 845, 905, 931, 940, 941, 962, 973, 993,
]);

const bodyHovers = ({ plan, hovers }: Kit): boolean => hovers ?? "hovers" in BODY_PLANS[plan];

export const hovers = (number: string, kit: KitKey): boolean => FLYERS.has(Number(number)) || bodyHovers(KITS[kit]);

/** Mega forms with one of these fly, whatever their creature did before. */
export const FLYING_ELEMENTS = new Set<ElementKey>(["ghost", "psychic", "flying", "dragon"]);

/** Those without feet float even where they can't fly. */
export const megaHovers = ({ creature, look }: MegaForm): boolean => FLYING_ELEMENTS.has(creature.elem) || bodyHovers(KITS[look.kit]);
