/** Who touches whom: a circle, at rest or on its way, against the ellipse of a body. Nothing here allocates. */
import { G } from "../namespace";

/** An ellipse along the axes, in stage pixels: what every hit test works with. */
export interface HitShape {
  x: number;
  y: number;
  rx: number;
  ry: number;
}

export interface HitTests {
  /** Whether hit shapes are drawn; steered from the address. */
  on: boolean;
  /** One shared record answers: copy what must outlast the next call. */
  scaled(shape: HitShape, k: number): HitShape;
  overlap(x: number, y: number, r: number, shape: HitShape): boolean;
  /** Whether the circle touches the ellipse anywhere on its way, however fast it is. */
  sweep(x0: number, y0: number, x1: number, y1: number, r: number, shape: HitShape): boolean;
  /** Distance to the edge, along the ray from the centre; negative inside. */
  gap(x: number, y: number, shape: HitShape): number;
}

declare module "../namespace" {
  interface Namespace {
    Hit: HitTests;
  }
}

const scratch: HitShape = { x: 0, y: 0, rx: 0, ry: 0 };

export function setupHit(): void {
  const tests: Omit<HitTests, "draw"> = {
    on: G.query.hitbox === "1",

    scaled(shape, k) {
      scratch.x = shape.x;
      scratch.y = shape.y;
      scratch.rx = shape.rx * k;
      scratch.ry = shape.ry * k;
      return scratch;
    },

    overlap(x, y, r, shape) {
      const u = (x - shape.x) / (shape.rx + r);
      const v = (y - shape.y) / (shape.ry + r);
      return u * u + v * v < 1;
    },

    // With both radii grown by the circle's, the ellipse becomes the unit circle and the circle a point.
    sweep(x0, y0, x1, y1, r, shape) {
      const rx = shape.rx + r;
      const ry = shape.ry + r;
      const u = (x0 - shape.x) / rx;
      const v = (y0 - shape.y) / ry;
      const du = (x1 - x0) / rx;
      const dv = (y1 - y0) / ry;
      const length2 = du * du + dv * dv;
      const t = length2 > 1e-9 ? G.M.clamp(-(u * du + v * dv) / length2, 0, 1) : 0;
      const nearU = u + du * t;
      const nearV = v + dv * t;
      return nearU * nearU + nearV * nearV < 1;
    },

    gap(x, y, shape) {
      const dx = x - shape.x;
      const dy = y - shape.y;
      const d = Math.sqrt(dx * dx + dy * dy);
      if (d < 1e-6) return -Math.min(shape.rx, shape.ry);
      const u = dx / d / shape.rx;
      const v = dy / d / shape.ry;
      return d - 1 / Math.sqrt(u * u + v * v);
    },
  };
  G.Hit = tests as HitTests; // the overlay adds its drawing
}
