/** How landmarks lie in a floor: sunk into it, so that nobody takes them for something that stands there. */
import { any, GRAIN, moved, oval, type Pixels, type Points, points, type Shape, without } from "../room/pixels";

/** The same shapes as one, each of their pixels tried only once: for large ones that are painted several times. */
export function once(...shapes: readonly Shape[]): Shape {
  const { x0, y0, x1, y1 } = any(...shapes);
  const [left, top] = [Math.floor(x0 / GRAIN), Math.floor(y0 / GRAIN)];
  const columns = Math.floor(x1 / GRAIN) - left + 1;
  const rows = Math.floor(y1 / GRAIN) - top + 1;
  const held = new Uint8Array(columns * rows);
  for (const shape of shapes) {
    const [first, last] = [Math.floor(shape.x0 / GRAIN), Math.floor(shape.x1 / GRAIN)];
    for (let row = Math.floor(shape.y0 / GRAIN); row <= Math.floor(shape.y1 / GRAIN); row++) {
      for (let column = first; column <= last; column++) {
        const at = (row - top) * columns + column - left;
        if (!held[at] && shape.has(GRAIN * (column + 0.5), GRAIN * (row + 0.5))) held[at] = 1;
      }
    }
  }
  return {
    x0,
    y0,
    x1,
    y1,
    has(x, y) {
      const column = Math.floor(x / GRAIN) - left;
      const row = Math.floor(y / GRAIN) - top;
      return column >= 0 && column < columns && row >= 0 && row < rows && held[row * columns + column] > 0;
    },
  };
}

/** Its upper and left rims lie in the shade, the others catch the light: the other way round than on what stands. */
export function sink(art: Pixels, shape: Shape, color: string, alpha: number, relief = 0.24): Pixels {
  art.fill(shape, color, alpha);
  art.fill(without(shape, moved(shape, GRAIN, GRAIN)), "#000000", relief);
  return art.fill(without(shape, moved(shape, -GRAIN, -GRAIN)), "#ffffff", relief / 2);
}

const AROUND: Points = points("1,0 -1,0 0,1 0,-1");

/** What lies around a shape, so far out. */
export const rim = (shape: Shape, width: number): Shape =>
  without(once(...AROUND.map(([dx, dy]) => moved(shape, dx * width, dy * width))), shape);

export const mirrored = (shape: Shape): Shape => ({
  ...shape,
  x0: -shape.x1,
  x1: -shape.x0,
  has: (x, y) => shape.has(-x, y),
});

/** Circles on the floor are seen aslant, like everything there. */
export const SQUASH = 0.64;
export const disc = (r: number): Shape => oval(0, 0, r, SQUASH * r);
export const hoop = (r: number, width: number): Shape => without(disc(r), disc(r - width));

/** A point on such a circle; `turn` counts whole turns. */
export const onDisc = (turn: number, r: number): [x: number, y: number] => [
  r * Math.cos(2 * Math.PI * turn),
  SQUASH * r * Math.sin(2 * Math.PI * turn),
];
