/**
 * What the creature table says about its art before anything is drawn: which forms exist, how large their frames are and
 * how long each one shows. The generator draws exactly these frames; the game reads its timings here when there is no
 * page to load pictures into.
 */
import type { PageGlobals } from "../core/page";
import type { FormKey } from "../data/creature";
import { CREATURES, type Creature, type Look, MEGA_FORMS, stageOf } from "../data/creatures";
import { type AttackStyle, BODY_PLANS, KITS } from "../data/creatures/kits";
import { type AnimChunk, type AnimRow, CHUNKS, type ManifestRow, PORTRAIT_KINDS, SYNTH_SHINY } from "./rows";

export const ANIMS = ["Walk", "Idle", "Attack", "Shoot", "Hurt", "Charge", "Sleep", "Faint"] as const;
export type AnimName = (typeof ANIMS)[number];
/** By animation; of the elements of a row, only those that need no drawing. */
export type FormAnims = Record<AnimName, AnimRow>;

type FrameSize = [w: number, h: number];
type Timing = [durations: number[], hit?: number, ret?: number];

const SIZES: Record<AnimName, FrameSize> = {
  Walk: [40, 48],
  Idle: [40, 48],
  Attack: [72, 72],
  Shoot: [48, 56],
  Hurt: [48, 56],
  Charge: [40, 48],
  Sleep: [40, 48],
  Faint: [48, 48],
};

/** Room for horns, necks and wings. */
const GRAND_SIZES: Record<AnimName, FrameSize> = {
  ...SIZES,
  Walk: [56, 64],
  Idle: [56, 64],
  Attack: [80, 88],
  Shoot: [64, 72],
  Hurt: [64, 72],
  Charge: [64, 64],
  Faint: [72, 64],
};
const GRAND_TOTAL = 500;

/** A mega form is a third larger than its creature ever was. */
const MEGA_SIZES: Record<AnimName, FrameSize> = {
  Walk: [64, 80],
  Idle: [64, 80],
  Attack: [88, 104],
  Shoot: [72, 80],
  Hurt: [72, 80],
  Charge: [64, 80],
  Sleep: [56, 72],
  Faint: [72, 80],
};

/** The young fidget, the old take their time. */
const BREATHS: Timing[] = [[[12, 8, 8, 8, 4, 8]], [[14, 9, 10, 9, 4, 8]], [[16, 10, 12, 10, 4, 10]]];

const BLOWS: Record<AttackStyle, Timing> = {
  bite: [[2, 4, 1, 1, 1, 2, 2, 2, 2, 4], 3, 6],
  slam: [[4, 3, 4, 1, 1, 2, 2, 2, 2, 2, 2], 3, 7],
  spin: [[4, 5, 1, 1, 2, 2, 2, 2, 2], 2, 5],
  swoop: [[3, 4, 2, 1, 1, 2, 2, 2, 2, 3], 3, 7],
};

/** Whoever strikes with its weight also takes longer to spit. */
const SHOTS: Record<AttackStyle, Timing> = {
  bite: [[2, 2, 2, 4, 2, 2, 2, 2, 2, 2, 2], 3, 6],
  slam: [[3, 3, 4, 2, 2, 2, 2, 2, 2, 2, 2, 2], 3, 7],
  spin: [[2, 3, 3, 2, 2, 2, 2, 2, 2, 2, 2, 2], 4, 8],
  swoop: [[2, 2, 4, 2, 2, 2, 2, 2, 2, 2, 2], 3, 7],
};

const SHARED = {
  Walk: [[8, 10, 8, 10]],
  Hurt: [[2, 8]],
  Charge: [[2, 2, 2, 2, 2, 2, 2, 2, 2, 2], 5, 9],
  Sleep: [[30, 35]],
  Faint: [[8, 12, 4, 10]],
} satisfies Partial<Record<AnimName, Timing>>;

/** These two have costumes, whose frames were cut to this measure. */
const TAILORED: Record<string, FormAnims> = {
  "0025": {
    Walk: [32, 40, [8, 10, 8, 10]],
    Idle: [40, 56, [40, 2, 3, 3, 3, 2]],
    Attack: [80, 80, [2, 4, 1, 1, 1, 2, 2, 2, 2, 4], 3, 6],
    Shoot: [40, 56, [1, 2, 6, 2, 2, 2, 2, 2, 2, 2, 2], 2, 4],
    Hurt: [48, 64, [2, 8]],
    Charge: [40, 40, [2, 2, 2, 2, 2, 2, 2, 2, 2, 2], 5, 9],
    Sleep: [32, 40, [30, 35]],
    Faint: [40, 40, [8, 12, 4, 10]],
  },
  "0094": {
    Walk: [32, 40, [8, 10, 8, 10]],
    Idle: [32, 40, [40, 4, 3, 3, 3, 3, 3, 4]],
    Attack: [72, 80, [4, 2, 4, 1, 1, 1, 2, 2, 2, 2, 4], 4, 7],
    Shoot: [56, 64, [2, 4, 1, 1, 10, 2, 2, 2, 2, 2, 2, 2], 6, 10],
    Hurt: [48, 56, [2, 8]],
    Charge: [32, 40, [2, 2, 2, 2, 2, 2, 2, 2, 2, 2], 5, 9],
    Sleep: [32, 40, [30, 35]],
    Faint: [32, 40, [8, 12, 4, 10]],
  },
};

/** Its mega form lies in a folder of its own. */
const OWN_MEGA = "0257";

const SHADOWS: Partial<Record<string, number>> = { tiny: 0, huge: 2 };
const ALL_PORTRAITS = 2 ** PORTRAIT_KINDS.length - 1;

/** Creatures that move alike share one record. */
const alike = new Map<string, FormAnims>();

function sizesOf({ total }: Creature, { traits }: Look, mega: boolean): Record<AnimName, FrameSize> {
  if (mega) return MEGA_SIZES;
  return traits.build === "huge" || total >= GRAND_TOTAL ? GRAND_SIZES : SIZES;
}

function timed(sizes: Record<AnimName, FrameSize>, stage: 0 | 1 | 2, style: AttackStyle): FormAnims {
  const timings: Record<AnimName, Timing> = {
    ...SHARED,
    Idle: BREATHS[stage],
    Attack: BLOWS[style],
    Shoot: SHOTS[style],
  };
  const rows = ANIMS.map((name): [AnimName, AnimRow] => [name, [...sizes[name], ...timings[name]]]);
  return Object.fromEntries(rows) as FormAnims; // one for each name
}

function animsOf(creature: Creature, look: Look, mega: boolean): FormAnims {
  if (!mega && TAILORED[creature.number]) return TAILORED[creature.number];
  const sizes = sizesOf(creature, look, mega);
  const stage = mega ? 2 : stageOf(creature);
  const { attack } = BODY_PLANS[KITS[look.kit].plan];
  const key = `${attack} ${stage} ${sizes.Walk}`;
  const anims = alike.get(key) ?? timed(sizes, stage, attack);
  alike.set(key, anims);
  return anims;
}

export interface SpriteForm {
  row: ManifestRow;
  anims: FormAnims;
}

/** Every form that has files in the common folders, in the order of the table. */
export function spriteForms(): Record<FormKey, SpriteForm> {
  const forms: Record<FormKey, SpriteForm> = {};
  for (const creature of CREATURES) {
    const { number, name, region, look } = creature;
    if (!look) continue;
    const row = (title: string, { traits }: Look): ManifestRow => {
      return [title, SHADOWS[traits.build ?? ""] ?? 1, ALL_PORTRAITS, "", region];
    };
    const plain = { row: row(name, look), anims: animsOf(creature, look, false) };
    forms[number] = plain;
    if (!(number in SYNTH_SHINY)) forms[`${number}s`] = plain;
    const mega = number !== OWN_MEGA && MEGA_FORMS.get(number);
    if (!mega) continue;
    const title = [name, "Mega", mega.letter].filter(Boolean).join("_");
    forms[`${number}m`] = { row: row(title, mega.look), anims: animsOf(creature, mega.look, true) };
  }
  return forms;
}

type SpriteGlobals = Required<
  Pick<PageGlobals, "SPRITE_PORTRAITS" | "SPRITE_CHUNKS" | "SPRITE_MANIFEST" | "SPRITE_ANIMS">
>;

/** What the page's scripts leave behind, for a program without them. The places of faces are known to drawings alone. */
export function spriteGlobals(): SpriteGlobals {
  const forms = Object.entries(spriteForms());
  const rows = forms.map(([form, { row }]) => [form, row]);
  const chunks = CHUNKS.map((chunk, number): AnimChunk => {
    const own = forms.filter(([, { row }]) => row[4] === number);
    return [chunk, Object.fromEntries(own.map(([form, { anims }]) => [form, anims]))];
  });
  return {
    SPRITE_PORTRAITS: PORTRAIT_KINDS,
    SPRITE_CHUNKS: CHUNKS,
    SPRITE_MANIFEST: Object.fromEntries(rows),
    SPRITE_ANIMS: chunks,
  };
}
