/**
 * A creature as a small solid model: balls, tubes, cut solids and flat sheets, gathered in groups. The camera draws
 * lines between groups and keeps some of them on whole pixels.
 */
import {
  add,
  apply,
  determinant,
  IDENTITY,
  type Matrix,
  multiply,
  pitching,
  rolling,
  scaling,
  turning,
  type Vec,
} from "./space";

/** What a surface is made of. Every ink has six tones of its own in the palette. */
export const Ink = {
  main: 1,
  pale: 2,
  accent: 3,
  dark: 4,
  element: 5,
  core: 6,
  horn: 7,
  cloth: 8,
  mark: 9,
  leaf: 10,
} as const;
export type Ink = (typeof Ink)[keyof typeof Ink];
export const INKS = 10;

/** Colours a point of a unit ball: an ink, nothing for the ball's own, or a hole. */
export type Pattern = (x: number, y: number, z: number) => Ink | 0 | undefined;
/** Whether a point lies on one of these spots; `size` is the square of their radius. */
export const isNear = (spots: readonly (readonly number[])[], size: number, x: number, y: number, z: number): boolean =>
  spots.some(([a, b, c]) => (x - a) ** 2 + (y - b) ** 2 + (z - c) ** 2 < size);
/** Colours a tube from its start (0) to its end (1). */
type Banding = (along: number) => Ink | undefined;
/** A point of a tube and how thick it is there. */
export type Bead = readonly [x: number, y: number, z: number, r: number];

interface Surface {
  /** Added to the light that falls on it. */
  lit?: number;
  /** Draws it before or behind what lies at the same depth. */
  bias?: number;
  /** Counts more when a pixel decides what it shows: antennae would vanish. */
  thin?: boolean;
}

interface Shape {
  ink: Ink;
  group: number;
  surface: Surface;
}
export interface Ball extends Shape {
  kind: "ball";
  matrix: Matrix;
  centre: Vec;
  pattern?: Pattern;
}
export interface Solid extends Shape {
  kind: "solid";
  matrix: Matrix;
  centre: Vec;
  cut: Cut;
  pattern?: Pattern;
}
export interface Tube extends Shape {
  kind: "tube";
  beads: Bead[];
  banding?: Banding;
}
export interface Sheet extends Shape {
  kind: "sheet";
  corners: Vec[];
}
export type AnyShape = Ball | Solid | Tube | Sheet;

/** Planes around a unit solid: the normal and how far out it lies. */
export type Cut = readonly (readonly [x: number, y: number, z: number, out: number])[];

const SIGNS = [1, -1] as const;
const corners = (out: number): Cut =>
  SIGNS.flatMap((x) => SIGNS.flatMap((y) => SIGNS.map((z) => [x, y, z, out] as const)));
const SIDES: Cut = [
  [1, 0, 0, 1],
  [-1, 0, 0, 1],
  [0, 1, 0, 1],
  [0, -1, 0, 1],
  [0, 0, 1, 1],
  [0, 0, -1, 1],
];
const hexagon = (build: (x: number, y: number) => Cut): Cut =>
  [0, 1, 2, 3, 4, 5].flatMap((side) => build(Math.cos((side * Math.PI) / 3), Math.sin((side * Math.PI) / 3)));

export const CUTS = {
  box: SIDES,
  /** A box without its hard edges. */
  block: [
    ...SIDES,
    ...SIGNS.flatMap(
      (a): Cut => [
        [a, 0, 1, 1.45],
        [0, a, 1, 1.45],
        [a, 1, 0, 1.5],
        [a, -1, 0, 1.5],
      ],
    ),
  ],
  jewel: corners(1),
  crystal: hexagon((x, y) => [
    [x, y, 0, 0.8],
    [x, y, 0.62, 1],
    [x, y, -0.62, 1],
  ]),
  stone: [
    [0.9, 0.3, 0.1, 0.86],
    [-0.85, 0.2, 0.3, 0.84],
    [0.1, 0.95, 0.2, 0.88],
    [-0.1, -0.9, 0.3, 0.85],
    [0.15, 0.1, 0.95, 0.85],
    [0, 0, -1, 0.85],
    [0.6, 0.5, 0.6, 0.93],
    [-0.6, 0.55, 0.55, 0.9],
    [0.55, -0.6, 0.55, 0.92],
    [-0.6, -0.6, 0.4, 0.92],
    [0.7, 0.1, -0.7, 0.95],
    [-0.7, 0.1, -0.7, 0.95],
  ],
} satisfies Record<string, Cut>;

export interface Group {
  /** What the group turns about and is measured from. */
  origin: Vec;
  /** Moves by whole pixels only, so that its shading and its face stand still. */
  snap: boolean;
  /** Where it covers another group: no line, a line from some depth on, or always one. */
  line: "none" | "soft" | "hard";
  /** Degrees that the camera sees it lower than the rest: a face seen from above is a forehead. */
  tilt: number;
  /** The group that it moves with. */
  leader: number | null;
  /** Shaded where it meets its leader, however near both lie. */
  apart: boolean;
}

export interface Face {
  group: number;
  centre: Vec;
  /** Where the creature looks. */
  forward: Vec;
  /** Half width and half height of the head. */
  half: number;
  rise: number;
  /** Rows that the eyes lie below the head's centre. */
  eyes: number;
  /** Rows that the mouth lies below the centre; null: right below the eyes. */
  mouth: number | null;
  /** "snout" lifts the eyes, "beak" and "none" take the mouth's place. */
  muzzle: "none" | "snout" | "beak";
  nose: Vec | null;
  neck: number;
}

interface GroupOptions {
  snap?: boolean;
  line?: Group["line"];
  tilt?: number;
  follow?: number;
  apart?: boolean;
}
interface BallOptions extends Surface {
  pitch?: number;
  roll?: number;
  turn?: number;
  pattern?: Pattern;
}
interface TubeOptions extends Surface {
  banding?: Banding;
}

export class Model {
  readonly shapes: AnyShape[] = [];
  readonly groups: Group[] = [{ origin: [0, 0, 0], snap: false, line: "none", tilt: 0, leader: null, apart: false }];
  face: Face | null = null;
  group = 0;
  private matrix: Matrix = IDENTITY;
  private place: Vec = [0, 0, 0];
  private readonly kept: [Matrix, Vec][] = [];

  /** Everything that `build` does to the frame of reference is undone after it. */
  within(build: () => void): void {
    this.kept.push([this.matrix, this.place]);
    build();
    [this.matrix, this.place] = this.kept.pop()!;
  }

  move(x: number, y: number, z: number): this {
    this.place = add(this.place, apply(this.matrix, [x, y, z]));
    return this;
  }
  pitch(degrees: number): this {
    this.matrix = multiply(this.matrix, pitching(degrees));
    return this;
  }
  roll(degrees: number): this {
    this.matrix = multiply(this.matrix, rolling(degrees));
    return this;
  }
  turn(degrees: number): this {
    this.matrix = multiply(this.matrix, turning(degrees));
    return this;
  }
  scale(x: number, y = x, z = x): this {
    this.matrix = multiply(this.matrix, scaling(x, y, z));
    return this;
  }
  /** Turns upwards into this direction of length 1. */
  aim([x, y, z]: Vec): this {
    return this.pitch((Math.atan2(-y, z) * 180) / Math.PI).roll(
      (Math.asin(Math.max(-1, Math.min(1, x))) * 180) / Math.PI,
    );
  }
  at(point: Vec): Vec {
    return add(this.place, apply(this.matrix, point));
  }
  direction(vector: Vec): Vec {
    return apply(this.matrix, vector);
  }
  /** How much longer things get here. */
  get size(): number {
    return Math.cbrt(Math.abs(determinant(this.matrix)));
  }

  /** Starts a group; shapes belong to the latest one. */
  part(
    origin: Vec = [0, 0, 0],
    { snap = false, line = "soft", tilt, follow, apart = false }: GroupOptions = {},
  ): number {
    const leader = follow === undefined ? null : this.groups[follow];
    this.groups.push({
      origin: leader ? leader.origin : this.at(origin),
      snap,
      line,
      tilt: tilt ?? leader?.tilt ?? 0,
      leader: follow ?? null,
      apart,
    });
    this.group = this.groups.length - 1;
    return this.group;
  }

  ball(ink: Ink, centre: Vec, radius: number | Vec, options: BallOptions = {}): this {
    this.shapes.push({
      kind: "ball",
      ink,
      group: this.group,
      surface: options,
      pattern: options.pattern,
      centre: this.at(centre),
      matrix: this.stretched(radius, options),
    });
    return this;
  }

  solid(ink: Ink, cut: keyof typeof CUTS, centre: Vec, radius: number | Vec, options: BallOptions = {}): this {
    this.shapes.push({
      kind: "solid",
      ink,
      group: this.group,
      surface: options,
      pattern: options.pattern,
      centre: this.at(centre),
      matrix: this.stretched(radius, options),
      cut: CUTS[cut],
    });
    return this;
  }

  tube(ink: Ink, beads: readonly Bead[], options: TubeOptions = {}): this {
    const size = this.size;
    this.shapes.push({
      kind: "tube",
      ink,
      group: this.group,
      surface: options,
      banding: options.banding,
      beads: beads.map(([x, y, z, r]) => [...this.at([x, y, z]), r * size] as const),
    });
    return this;
  }

  sheet(ink: Ink, outline: readonly Vec[], options: Surface = {}): this {
    this.shapes.push({
      kind: "sheet",
      ink,
      group: this.group,
      surface: options,
      corners: outline.map((corner) => this.at(corner)),
    });
    return this;
  }

  private stretched(radius: number | Vec, { pitch = 0, roll = 0, turn = 0 }: BallOptions): Matrix {
    const [x, y, z] = typeof radius === "number" ? [radius, radius, radius] : radius;
    let matrix = this.matrix;
    if (pitch) matrix = multiply(matrix, pitching(pitch));
    if (roll) matrix = multiply(matrix, rolling(roll));
    if (turn) matrix = multiply(matrix, turning(turn));
    return multiply(matrix, scaling(x, y, z));
  }
}
