/** Spiders' work: a quarter of a wheel, spun from a corner. */
import { any, hair, type Points, type Shape, thread } from "./room-pixels";

/** Small webs have fewer threads, or they would fill up. */
const SMALL = 26;

/** `sway` shears it, as a draught would. */
export function cobweb(angle: number, radius: number, sway = 0): Shape {
  const point = (turn: number, reach: number): readonly [number, number] => {
    const [x, y] = [reach * Math.cos(turn), reach * Math.sin(turn)];
    const [sx, sy] = [x + sway * y, y + 0.6 * sway * x];
    return [sx * Math.cos(angle) - sy * Math.sin(angle), sx * Math.sin(angle) + sy * Math.cos(angle)];
  };
  const [count, rings] = radius < SMALL ? [2, 2] : [4, 4];
  const step = Math.PI / 2 / count;
  const threads = Array.from({ length: count + 1 }, (_, i) => {
    const [x, y] = point(i * step, radius);
    return hair(0, 0, x, y);
  });
  const weft = Array.from({ length: rings }, (_, ring) => {
    const reach = (radius * (ring + 1)) / (rings + 0.5);
    // Between two threads the ring sags towards the corner.
    const points: Points = Array.from({ length: 2 * count + 1 }, (_, i) =>
      point((i * step) / 2, i % 2 ? 0.88 * reach : reach),
    );
    return thread(points);
  });
  return any(...threads, ...weft);
}
