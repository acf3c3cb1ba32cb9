/** Vectors and 3 × 3 matrices of creature space: x to the side, y forward, z up, one unit a pixel. */

export type Vec = readonly [x: number, y: number, z: number];
/** Row by row. */
export type Matrix = readonly number[];

export const IDENTITY: Matrix = [1, 0, 0, 0, 1, 0, 0, 0, 1];
const DEGREE = Math.PI / 180;

/**
 * The product applies `b` first and then `a`. Because `Model` multiplies each new turn on the
 * right, that turn happens inside the frame already built up; swapping the arguments would turn
 * things about the outer axes instead.
 */
export function multiply(a: Matrix, b: Matrix): Matrix {
  const product: number[] = [];
  for (let row = 0; row < 9; row += 3) {
    for (let column = 0; column < 3; column++) {
      product.push(a[row] * b[column] + a[row + 1] * b[column + 3] + a[row + 2] * b[column + 6]);
    }
  }
  return product;
}

export const apply = (m: Matrix, [x, y, z]: Vec): Vec => [
  m[0] * x + m[1] * y + m[2] * z,
  m[3] * x + m[4] * y + m[5] * z,
  m[6] * x + m[7] * y + m[8] * z,
];

export const add = (a: Vec, b: Vec): Vec => [a[0] + b[0], a[1] + b[1], a[2] + b[2]];
export const subtract = (a: Vec, b: Vec): Vec => [a[0] - b[0], a[1] - b[1], a[2] - b[2]];

/** Nose up. */
export function pitching(degrees: number): Matrix {
  // At 90 degrees forward (0, 1, 0) becomes up (0, 0, 1), while x stays as it is.
  const c = Math.cos(degrees * DEGREE);
  const s = Math.sin(degrees * DEGREE);
  return [1, 0, 0, 0, c, -s, 0, s, c];
}

/** Over to one side. */
export function rolling(degrees: number): Matrix {
  // At 90 degrees up (0, 0, 1) tips over to (1, 0, 0), while y stays as it is.
  const c = Math.cos(degrees * DEGREE);
  const s = Math.sin(degrees * DEGREE);
  return [c, 0, s, 0, 1, 0, -s, 0, c];
}

/** Turning on the spot. */
export function turning(degrees: number): Matrix {
  // At 90 degrees forward (0, 1, 0) becomes (-1, 0, 0), while z stays as it is.
  const c = Math.cos(degrees * DEGREE);
  const s = Math.sin(degrees * DEGREE);
  return [c, -s, 0, s, c, 0, 0, 0, 1];
}

export const scaling = (x: number, y: number, z: number): Matrix => [x, 0, 0, 0, y, 0, 0, 0, z];

/**
 * The factor by which volumes grow, negative for a mirrored frame. `Model.size` takes the cube
 * root of its absolute value: scaling by 2 on each axis gives 8, hence a size of 2.
 */
export function determinant(m: Matrix): number {
  return m[0] * (m[4] * m[8] - m[5] * m[7]) - m[1] * (m[3] * m[8] - m[5] * m[6]) + m[2] * (m[3] * m[7] - m[4] * m[6]);
}

/**
 * Divides the transposed cofactors by the determinant, so the matrix must not flatten space: a
 * determinant of 0 makes `k` infinite and the result useless.
 */
export function inverse(m: Matrix): Matrix {
  const [a, b, c, d, e, f, g, h, i] = m;
  const k = 1 / determinant(m);
  return [
    (e * i - f * h) * k,
    (c * h - b * i) * k,
    (b * f - c * e) * k,
    (f * g - d * i) * k,
    (a * i - c * g) * k,
    (c * d - a * f) * k,
    (d * h - e * g) * k,
    (b * g - a * h) * k,
    (a * e - b * d) * k,
  ];
}
