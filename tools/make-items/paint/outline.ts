/**
 * Outlines and lines are written as text: "0,-9 ~6,2 0,9" goes straight from point to point, and a "~" in front of a
 * point rounds the corner there. The picture's middle is 0,0, one step is a pixel, y grows downwards. Points of a line
 * may have a third number, its radius there.
 */
export interface Point {
  x: number;
  y: number;
  radius: number;
  round?: boolean;
}

export type Path = string | readonly Point[];

/** Legs between two given points where a line bends. */
const STEPS = 4;

export function pointsOf(path: Path, radius = 1): readonly Point[] {
  if (typeof path !== "string") return path;
  return path
    .trim()
    .split(/\s+/)
    .map((word) => {
      const round = word.startsWith("~");
      const [x, y, own = radius] = word
        .slice(round ? 1 : 0)
        .split(",")
        .map(Number);
      return { x, y, radius: own, round };
    });
}

/** Numbers in groups, "x,y,turn x,y,turn", for what a recipe repeats. */
export const tuples = (text: string): number[][] => text.split(" ").map((group) => group.split(",").map(Number));

/** The right half from top to bottom makes the whole: its twin is added on the left. */
export function mirrored(half: string): Point[] {
  const right = pointsOf(half);
  const left = right.filter(({ x }) => x !== 0).map((point) => ({ ...point, x: -point.x }));
  return [...right, ...left.reverse()];
}

export const moved = (path: Path, x: number, y: number, size = 1): Point[] =>
  pointsOf(path).map((point) => ({ ...point, x: x + point.x * size, y: y + point.y * size }));

export const oblong = (left: number, top: number, right: number, bottom: number): string =>
  `${left},${top} ${right},${top} ${right},${bottom} ${left},${bottom}`;

const onCircle = (degrees: number, rx: number, ry: number): Point => {
  const angle = (degrees * Math.PI) / 180;
  return { x: Math.cos(angle) * rx, y: Math.sin(angle) * ry, radius: 1 };
};

/** A polygon of equal sides; its first corner looks up unless it is turned. */
export const regular = (corners: number, rx: number, ry = rx, turn = 0): Point[] =>
  Array.from({ length: corners }, (_, i) => onCircle((i * 360) / corners - 90 + turn, rx, ry));

export const star = (rays: number, outer: number, inner: number, turn = 0): Point[] =>
  Array.from({ length: 2 * rays }, (_, i) => {
    const radius = i % 2 ? inner : outer;
    return onCircle((i * 180) / rays - 90 + turn, radius, radius);
  });

export const rounded = (path: Path): Point[] => pointsOf(path).map((point) => ({ ...point, round: true }));

/** Bends the way through rounded points, by Catmull and Rom; a corner ends the bend. */
export function trace(path: readonly Point[], closed: boolean): Point[] {
  const { length } = path;
  const at = (i: number): Point => path[closed ? (i + length) % length : Math.max(0, Math.min(length - 1, i))];
  const traced: Point[] = [];
  for (let i = 0; i < (closed ? length : length - 1); i++) {
    const from = at(i);
    const to = at(i + 1);
    traced.push(from);
    if (!from.round && !to.round) continue;
    const before = from.round ? at(i - 1) : from;
    const behind = to.round ? at(i + 2) : to;
    for (let step = 1; step < STEPS; step++) {
      const between = (key: "x" | "y" | "radius") => bend(before[key], from[key], to[key], behind[key], step / STEPS);
      traced.push({ x: between("x"), y: between("y"), radius: between("radius") });
    }
  }
  if (!closed) traced.push(path[length - 1]);
  return traced;
}

const bend = (a: number, b: number, c: number, d: number, t: number): number =>
  0.5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
