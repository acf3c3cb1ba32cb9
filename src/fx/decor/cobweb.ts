/** Spiders' work: a quarter of a wheel, spun from a corner. */
import type { Picture } from "../../core/painting";
import { any, hair, Pixels, type Points, type Shape, snap, thread } from "../room/pixels";

type Ctx = CanvasRenderingContext2D;

/** Small webs have fewer threads, or they would fill up. */
const SMALL = 26;

/** `sway` shears it, as a draught would. */
function cobweb(angle: number, radius: number, sway: number): Shape {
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

/** How many leanings a web is painted for, a unit of sway. */
const LEANINGS = 40;
const MOST_PICTURES = 60;
const HALF = 52;
const pictures = new Map<string, Picture>();

export function paintCobweb(ctx: Ctx, x: number, y: number, angle: number, radius: number, sway: number): void {
  const lean = Math.round(LEANINGS * sway);
  const key = `${angle}|${radius}|${lean}`;
  let picture = pictures.get(key);
  if (!picture) {
    const web = new Pixels(-HALF, -HALF, 2 * HALF, 2 * HALF);
    picture = web.fill(cobweb(angle, radius, lean / LEANINGS), "#ffffff", 0.28).surface();
    if (pictures.size > MOST_PICTURES) pictures.clear();
    pictures.set(key, picture);
  }
  ctx.drawImage(picture, snap(x) - HALF, snap(y) - HALF, 2 * HALF, 2 * HALF);
}
