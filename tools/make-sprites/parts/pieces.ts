/**
 * What a creature wears of its element: a flame, a leaf, a crystal ... Ruffs, tail tips and crests are all made of
 * these, so that a family carries the same sign from head to tail.
 */
import type { ElementKey } from "../../../src/data/creature";
import type { Making } from "../look";
import { type Bead, Ink } from "../render/model";
import type { Vec } from "../render/space";

/** Grows from `from` along a direction of length 1. */
type Piece = (making: Making, from: Vec, along: Vec, long: number, wide: number) => void;

/**
 * The point `far` along the way. It doesn't normalise `along`: a direction longer than 1 would
 * stretch each piece built on it.
 */
const on = (from: Vec, along: Vec, far: number): Vec => [
  from[0] + along[0] * far,
  from[1] + along[1] * far,
  from[2] + along[2] * far,
];

export const flame: Piece = ({ model: m, pose }, from, along, long, wide) => {
  // The root's place shifts the phase, so flames side by side don't flicker in step. Runs from
  // −0.35 to 0.35.
  const lick = Math.sin(pose.drift + from[0] * 2 + from[1]) * 0.35;
  const bead = (far: number, r: number, sway = 0): Bead => {
    const [x, y, z] = on(from, along, long * far);
    // `sway` is 0 at the root, which stays fixed, and 2 at the tip, which moves up to 0.7
    // sideways. The added height grows with `far`, so even a level flame bends upwards.
    return [x + lick * sway, y, z + far * long * 0.1 * (1 + lick), r];
  };
  m.tube(Ink.element, [bead(0, wide * 0.8), bead(0.38, wide, 0.6), bead(1, 0.35, 2)], { lit: 0.25 });
  // The core uses the same `lick` and sway as the flame around it, so the two move together; it
  // stops at about a third of the length.
  m.tube(Ink.core, [bead(0, wide * 0.5), bead(0.36, wide * 0.45, 0.6)], { lit: 0.5, bias: wide * 0.8 });
};

/**
 * Thickest at 0.4 of its length, with a fine tip.
 */
const blade =
  (ink: Ink): Piece =>
  ({ model: m }, from, along, long, wide) => {
    const bead = (far: number, r: number): Bead => [...on(from, along, long * far), r];
    m.tube(ink, [bead(0, wide * 0.45), bead(0.4, wide), bead(0.75, wide * 0.72), bead(1, 0.35)]);
  };
export const leaf = blade(Ink.leaf);

const petal: Piece = ({ model: m }, from, along, long, wide) => {
  // The thick end is the outer one. Its bead adds its own radius, so the petal ends at 0.7 ×
  // `long` + `wide`.
  const bead = (far: number, r: number): Bead => [...on(from, along, long * far), r];
  m.tube(Ink.element, [bead(0, wide * 0.5), bead(0.7, wide)], { lit: 0.1 });
};

/**
 * The reverse of a petal: thickest at the root, narrowing to a point.
 */
const drop: Piece = ({ model: m }, from, along, long, wide) => {
  const bead = (far: number, r: number): Bead => [...on(from, along, long * far), r];
  m.tube(Ink.element, [bead(0, wide), bead(0.45, wide * 0.75), bead(1, 0.35)], { lit: 0.15 });
};

const spike: Piece = ({ model: m }, from, along, long, wide) => {
  m.tube(Ink.element, [
    [...from, wide],
    [...on(from, along, long), 0.35],
  ]);
};

export const crystal: Piece = ({ model: m }, from, along, long, wide) => {
  // `within` keeps the move and the turn from reaching whatever is drawn next. After `aim`, the
  // third axis runs along the piece.
  m.within(() => {
    m.move(...from).aim(along);
    // With a half length of 0.7 about a middle at 0.4, it runs from −0.3 to 1.1 of `long`, so its
    // foot is sunk into what it grows from.
    m.solid(Ink.element, "crystal", [0, 0, long * 0.4], [wide, wide, long * 0.7]);
  });
};

const stone: Piece = ({ model: m }, from, along, long, wide) => {
  // The same size on all three axes; `long` just sets how far out it sits.
  m.solid(Ink.element, "stone", on(from, along, long * 0.35), [wide * 1.15, wide * 1.15, wide * 1.15]);
};

const bubble: Piece = ({ model: m }, from, along, long, wide) => {
  m.ball(Ink.element, on(from, along, long * 0.4), wide, { lit: 0.1 });
  m.ball(Ink.core, on(from, along, long * 0.95), wide * 0.55, { lit: 0.2 });
};

const jewel: Piece = ({ model: m }, from, along, long, wide) => {
  m.within(() => {
    // Moves to the jewel's middle first, so the solid itself is placed at zero and turns about its
    // own centre.
    m.move(...on(from, along, long * 0.45)).aim(along);
    m.solid(Ink.element, "jewel", [0, 0, 0], [wide * 1.1, wide * 1.1, long * 0.55], { lit: 0.2 });
  });
};

const bolt: Piece = ({ model: m }, from, along, long, wide) => {
  const [x, y, z] = on(from, along, long * 0.5);
  // The zigzag has to run across the bolt: sideways if it points mostly up or down, otherwise up
  // and down. For `along` = [0, 0, 1] the two middle beads shift by +0.9 and −0.54 of `wide` in x.
  const [aside, up] = Math.abs(along[2]) > 0.5 ? [wide * 0.9, 0] : [0, wide * 0.9];
  m.tube(
    Ink.element,
    [
      [...from, wide * 0.8],
      [x + aside, y, z + up, wide * 0.75],
      [x - aside * 0.6, y, z - up * 0.6, wide * 0.7],
      [...on(from, along, long), 0.35],
    ],
    { lit: 0.3 },
  );
};

/**
 * Each element needs an entry, or this won't compile. Several share a shape and differ by the ink
 * their element gives.
 */
const PIECES: Record<ElementKey, Piece> = {
  fire: flame,
  ghost: flame,
  water: drop,
  poison: bubble,
  grass: leaf,
  bug: blade(Ink.element),
  flying: petal,
  fairy: petal,
  normal: petal,
  fighting: spike,
  dragon: spike,
  dark: spike,
  electric: bolt,
  ice: crystal,
  steel: crystal,
  psychic: jewel,
  rock: stone,
  ground: stone,
};

/**
 * Callers such as the ruff give place and size and leave the shape to the creature's element.
 */
export const piece: Piece = (making, ...rest) => PIECES[making.look.element](making, ...rest);

/** How much an element shows at each age. */
export const grown = ({ look }: Making): number => [0.85, 1, 1.2][look.stage];
