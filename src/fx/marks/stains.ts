/**
 * How every kind of ground mark looks. A mark lies flat on the floor, and some of it may stand upright: flames, blades
 * of grass, bubbles. All follows from its age and seed.
 */
import { tidy } from "../../core/lent-context";
import { set } from "../../namespace";
import { STAINS_OF_MATTER } from "./stains-of-matter";
import { STAINS_OF_SPIRIT } from "./stains-of-spirit";
import { TRACES } from "./traces";

type Ctx = CanvasRenderingContext2D;

/** A mark at one moment, drawn around the origin. */
export interface Stain {
  scale: number;
  /** The share of its life that has passed. */
  p: number;
  /** Steps since it was laid. */
  age: number;
  /** Its own fixed random numbers, from 0 up to 1. */
  rnd(i: number): number;
  /** A quake's radius. */
  R: number;
  /** The direction of a bloody step. */
  rot: number;
}

export interface StainArt {
  /** Squashed onto the floor. */
  flat?(ctx: Ctx, stain: Stain): void;
  upright?(ctx: Ctx, stain: Stain): void;
}

/** The floor is seen at a slant. */
const SLANT = 0.55;

const { fire, water, ice, grass, bug, poison, rock, quake, ground, steel } = STAINS_OF_MATTER;
const { electric, psychic, ghost, dark, fighting, flying, dragon, fairy, normal } = STAINS_OF_SPIRIT;
const { blood, bloodstep, scorch } = TRACES;

/** Previews show them in this order. */
export const STAINS: Record<string, StainArt> = set(Object.create(null), {
  fire,
  water,
  ice,
  grass,
  electric,
  bug,
  poison,
  psychic,
  ghost,
  dark,
  rock,
  quake,
  ground,
  fighting,
  flying,
  dragon,
  steel,
  fairy,
  normal,
  blood,
  bloodstep,
  scorch,
});

export function paintStain(ctx: Ctx, { flat, upright }: StainArt, stain: Stain): void {
  if (flat) {
    ctx.scale(1, SLANT);
    flat(ctx, stain);
    ctx.scale(1, 1 / SLANT);
    tidy(ctx);
  }
  upright?.(ctx, stain);
}
