/**
 * Looks at a model from above its floor, as the game does. Groups can be seen from a lower angle than the rest and
 * kept on whole pixels; both are cheats that make faces read.
 */
import type { Group, Model } from "./model";
import { add, apply, type Matrix, subtract, type Vec } from "./space";

export interface Shot {
  width: number;
  height: number;
  /** Degrees that the creature has turned away from the viewer, to the right. */
  turn: number;
  /** Degrees above the floor. */
  above?: number;
  /** Where the floor under the creature lies, in pixels below the picture's middle. */
  floor?: number;
  /** Puts the middle of the head at this point instead. */
  head?: readonly [x: number, y: number];
}

export const ABOVE = 38;
const DEGREE = Math.PI / 180;

/** To the right, down and towards the viewer. */
function viewing(turn: number, above: number): Matrix {
  const c = Math.cos(turn * DEGREE);
  const s = Math.sin(turn * DEGREE);
  const up = Math.cos(above * DEGREE);
  const near = Math.sin(above * DEGREE);
  return [c, s, 0, -s * near, c * near, -up, -s * up, c * up, near];
}

/** How a group's points reach the picture. */
interface Sight {
  matrix: Matrix;
  shift: Vec;
  /** What moved the group onto whole pixels. */
  nudge: Vec;
}
const NONE: Vec = [0, 0, 0];
const toWhole = ([x, y]: Vec): Vec => [Math.round(x) - x, Math.round(y) - y, 0];

export class View {
  readonly width: number;
  readonly height: number;
  readonly sights: Sight[];

  constructor(model: Model, shot: Shot) {
    this.width = shot.width;
    this.height = shot.height;
    const above = shot.above ?? ABOVE;
    const matrix = viewing(shot.turn, above);
    let middle: Vec = [shot.width / 2, shot.height / 2 + (shot.floor ?? 4), 0];
    if (shot.head && model.face) {
      const [x, y] = apply(matrix, model.face.centre);
      middle = [Math.round(shot.head[0] - x), Math.round(shot.head[1] - y), 0];
    }
    this.sights = [];
    for (const group of model.groups) this.sights.push(this.sightOf(group, matrix, middle, shot.turn, above));
  }

  /** Where a point lands in the picture: right, down, near. */
  see(point: Vec, group: number): Vec {
    const { matrix, shift } = this.sights[group];
    return add(apply(matrix, point), shift);
  }

  private sightOf(group: Group, straight: Matrix, middle: Vec, turn: number, above: number): Sight {
    const matrix = group.tilt ? viewing(turn, above - group.tilt) : straight;
    const seen = add(middle, apply(straight, group.origin));
    const nudge = group.leader === null ? (group.snap ? toWhole(seen) : NONE) : this.sights[group.leader].nudge;
    return { matrix, nudge, shift: add(subtract(seen, apply(matrix, group.origin)), nudge) };
  }
}
