/**
 * Parts are laid over each other on a grid finer than the picture's pixels. Each sample knows what it is made of, which
 * part it belongs to and how bright it is; `finish.ts` makes pixels of them.
 */
import type { Material } from "./materials";

/** Room around the picture: what sticks out is moved back in later. */
export const SIDE = 32;
/** Samples along a pixel's side. */
export const FINE = 4;
export const GRID = SIDE * FINE;

/** Tones that a part names itself lie above all brightness. */
export const NAMED = 10;

type Matrix = readonly [a: number, b: number, c: number, d: number, x: number, y: number];

/** Where a sample lies on a part, which material it wears there and which way its surface looks. */
export interface Spot {
  u: number;
  v: number;
  nx: number;
  ny: number;
  nz: number;
  /** Instead of light and shadow. */
  tone: number | null;
}

/** Another material in some places of a part; each shape says what its `u` and `v` are. */
export type Pattern = (u: number, v: number) => Material | undefined | false;

export interface Part {
  pattern?: Pattern;
  /** Belongs to the part before: no line parts the two. */
  joined?: boolean;
  /** Lies in what is below it and draws no line around itself. */
  inlaid?: boolean;
  /** Fills a pixel sooner, or threads would tear. */
  thin?: boolean;
}

export interface Place {
  x?: number;
  y?: number;
  /** Degrees, clockwise. */
  turn?: number;
  size?: number;
  /** Moves a place to the right for each pixel that it lies lower. Flat things are leant, not turned: edges stay clean. */
  lean?: number;
  /** Lowers a place for each pixel that it lies further right. */
  slope?: number;
  /** Left for right. */
  flip?: boolean;
}

const LIGHT_FROM = [-0.5, -0.66, 0.56].map((value, _, all) => value / Math.hypot(...all));

export class Samples {
  readonly material = new Uint8Array(GRID * GRID);
  readonly part = new Uint8Array(GRID * GRID);
  readonly light = new Float32Array(GRID * GRID);
  readonly materials: (Material | null)[] = [null];
  readonly parts: Part[] = [{}];
  protected matrix: Matrix = [1, 0, 0, 1, 0, 0];
  private readonly numbers = new Map<Material, number>();
  private readonly spot: Spot = { u: 0, v: 0, nx: 0, ny: 0, nz: 1, tone: null };

  numberOf(material: Material): number {
    let number = this.numbers.get(material);
    if (!number) {
      number = this.materials.push(material) - 1;
      this.numbers.set(material, number);
    }
    return number;
  }

  /** Draws something elsewhere, turned, leant or at another size. */
  at({ x = 0, y = 0, turn = 0, size = 1, lean = 0, slope = 0, flip }: Place, draw: () => void): void {
    const outer = this.matrix;
    const cos = Math.cos((turn * Math.PI) / 180) * size;
    const sin = Math.sin((turn * Math.PI) / 180) * size;
    const side = flip ? -1 : 1;
    this.matrix = times(times(outer, [cos, sin, -sin, cos, x, y]), [side, slope * side, lean, 1, 0, 0]);
    draw();
    this.matrix = outer;
  }

  /** Draws something on the right and its twin on the left. */
  twice(draw: () => void): void {
    draw();
    this.at({ flip: true }, draw);
  }

  /** Where a point of the drawing lies in the picture, from its middle. */
  protected placed(x: number, y: number): [x: number, y: number] {
    const [a, b, c, d, left, top] = this.matrix;
    return [a * x + c * y + left, b * x + d * y + top];
  }

  /** Lays a part inside a box; `find` tells whether a place is on it and describes the spot. */
  protected lay(
    [left, top, right, bottom]: readonly [number, number, number, number],
    material: Material,
    part: Part,
    find: (x: number, y: number, spot: Spot) => boolean,
  ): void {
    if (!part.joined) this.parts.push(part);
    const number = this.parts.length - 1;
    const [a, b, c, d, offX, offY] = this.matrix;
    const area = a * d - b * c;
    const corners = [
      this.placed(left, top),
      this.placed(right, top),
      this.placed(left, bottom),
      this.placed(right, bottom),
    ];
    const from = (axis: 0 | 1) =>
      Math.max(0, Math.floor((Math.min(...corners.map((corner) => corner[axis])) + SIDE / 2) * FINE));
    const to = (axis: 0 | 1) =>
      Math.min(GRID, Math.ceil((Math.max(...corners.map((corner) => corner[axis])) + SIDE / 2) * FINE));
    const [x0, x1, y0, y1] = [from(0), to(0), from(1), to(1)];
    const { spot } = this;
    const own = this.numberOf(material);
    for (let row = y0; row < y1; row++) {
      const dy = (row + 0.5) / FINE - SIDE / 2 - offY;
      for (let column = x0; column < x1; column++) {
        const dx = (column + 0.5) / FINE - SIDE / 2 - offX;
        spot.tone = null;
        if (!find((d * dx - c * dy) / area, (a * dy - b * dx) / area, spot)) continue;
        const at = row * GRID + column;
        const other = part.pattern?.(spot.u, spot.v);
        this.material[at] = other ? this.numberOf(other) : own;
        this.part[at] = number;
        this.light[at] = spot.tone === null ? this.lit(spot) : NAMED + spot.tone;
      }
    }
  }

  /** 1 where a surface faces the light, −1 where it faces away. */
  private lit({ nx, ny, nz }: Spot): number {
    const [a, b, c, d] = this.matrix;
    const x = a * nx + c * ny;
    const y = b * nx + d * ny;
    const z = nz * Math.sqrt(Math.abs(a * d - b * c));
    const length = Math.sqrt(x * x + y * y + z * z) || 1;
    return (x * LIGHT_FROM[0] + y * LIGHT_FROM[1] + z * LIGHT_FROM[2]) / length;
  }
}

const times = ([a, b, c, d, x, y]: Matrix, [e, f, g, h, u, v]: Matrix): Matrix => [
  a * e + c * f,
  b * e + d * f,
  a * g + c * h,
  b * g + d * h,
  a * u + c * v + x,
  b * u + d * v + y,
];
