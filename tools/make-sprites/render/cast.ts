/**
 * Casts a model into sixteen samples a pixel. Each sample knows the ink, the group, the light and the depth of the
 * nearest surface; the shading makes pixels of them.
 */
import type { View } from "./camera";
import type { AnyShape, Ball, Cut, Model, Sheet, Solid, Tube } from "./model";
import { inverse, multiply, type Vec } from "./space";

/** Samples along a pixel's side. */
export const FINE = 4;
/**
 * Lower than the depth of real surfaces, so the first one to reach a sample wins it. Negated, it
 * is the starting value for a search for the smallest depth.
 */
const BEHIND = -1e9;

/**
 * The arrays run in parallel, indexed by row * width + column. Light, group and thin mean
 * something only where ink isn't 0, since they keep old values between frames.
 */
export interface Samples {
  /**
   * Counted in samples, so FINE times the picture's width in pixels.
   */
  width: number;
  height: number;
  /**
   * Larger is nearer to the viewer, in pixels, with the surface's bias included.
   */
  depth: Float32Array;
  /**
   * The cosine between normal and light, plus the surface's lit. It can be negative or pass 1,
   * except on sheets, which have a floor of 0.1.
   */
  light: Float32Array;
  /**
   * 0 marks a sample that no shape has covered.
   */
  ink: Uint8Array;
  group: Uint8Array;
  thin: Uint8Array;
  /** The part that shapes have reached; nothing lies outside. */
  left: number;
  top: number;
  /**
   * The last column reached, itself included. After a cast that reached nothing, left is greater
   * than right.
   */
  right: number;
  bottom: number;
}

/**
 * A vector of length zero would give NaN, so callers must rule it out.
 */
const normalised = ([x, y, z]: Vec): Vec => {
  const length = Math.hypot(x, y, z);
  return [x / length, y / length, z / length];
};
/**
 * In picture space, where y runs down: the light comes from the left, from above and from the
 * viewer's side.
 */
const [LIGHT_X, LIGHT_Y, LIGHT_Z] = normalised([-0.42, -0.74, 0.52]);

/** One set of buffers serves all frames of the same size. */
const kept = new Map<number, Samples>();

/**
 * The key is the number of samples, so 64 by 32 and 32 by 64 share buffers, and width and height
 * must be set anew each time. A later cast with the same count overwrites the samples returned
 * earlier, so use them up first.
 */
function cleared(width: number, height: number): Samples {
  const count = width * height;
  let samples = kept.get(count);
  if (!samples) {
    samples = {
      width,
      height,
      depth: new Float32Array(count),
      light: new Float32Array(count),
      ink: new Uint8Array(count),
      group: new Uint8Array(count),
      thin: new Uint8Array(count),
      left: 0,
      top: 0,
      right: width,
      bottom: height,
    };
    kept.set(count, samples);
  }
  // Depth and ink are enough to clear: a sample's other values are written together with its ink.
  samples.depth.fill(BEHIND);
  samples.ink.fill(0);
  // The box starts inside out, so the first shape's edges replace all four sides.
  return Object.assign(samples, { width, height, left: width, top: height, right: 0, bottom: 0 });
}

export function cast(model: Model, view: View): Samples {
  const samples = cleared(view.width * FINE, view.height * FINE);
  // Order matters only for ties: a surface at exactly the same depth doesn't replace the earlier
  // one.
  for (const shape of model.shapes) castShape(shape, view, samples);
  return samples;
}

function castShape(shape: AnyShape, view: View, samples: Samples): void {
  if (shape.kind === "ball") castBall(shape, view, samples);
  else if (shape.kind === "tube") castTube(shape, view, samples);
  else if (shape.kind === "solid") castSolid(shape, view, samples);
  else castSheet(shape, view, samples);
}

/**
 * Writes without looking, so the caller must have compared the depth first.
 */
function put(samples: Samples, at: number, depth: number, light: number, ink: number, shape: AnyShape): void {
  samples.depth[at] = depth;
  samples.light[at] = light;
  samples.ink[at] = ink;
  samples.group[at] = shape.group;
  samples.thin[at] = shape.surface.thin ? 1 : 0;
}

type Reach = readonly [left: number, top: number, right: number, bottom: number];

/** The samples between these edges, in pixels. */
function reach(samples: Samples, x0: number, y0: number, x1: number, y1: number): Reach {
  // Rounds outwards, then clamps: edges at 2.3 and 3.1 pixels give samples 9 to 13. A shape beyond
  // the picture ends up with its last index below its first, and its loops don't run.
  const left = Math.max(0, Math.floor(x0 * FINE));
  const top = Math.max(0, Math.floor(y0 * FINE));
  const right = Math.min(samples.width - 1, Math.ceil(x1 * FINE));
  const bottom = Math.min(samples.height - 1, Math.ceil(y1 * FINE));
  if (left < samples.left) samples.left = left;
  if (top < samples.top) samples.top = top;
  if (right > samples.right) samples.right = right;
  if (bottom > samples.bottom) samples.bottom = bottom;
  return [left, top, right, bottom];
}

/**
 * With N taking the picture into the ball's unit space, the surface is where |N p| = 1. Its depth and its normal, NᵀN p,
 * follow from the products of N's columns, so the loop holds hardly more than a square root.
 */
function castBall(shape: Ball, view: View, samples: Samples): void {
  const { width, depth: nearest } = samples;
  const { bias = 0, lit = 0 } = shape.surface;
  // From the ball's unit space to the picture. Its inverse n exists only if no radius is zero.
  const matrix = multiply(view.sights[shape.group].matrix, shape.matrix);
  const n = inverse(matrix);
  const [cx, cy, cz] = view.see(shape.centre, shape.group);
  // The length of a row is how far the stretched ball reaches along that axis of the picture,
  // whatever its rotation.
  const rx = Math.hypot(matrix[0], matrix[1], matrix[2]);
  const ry = Math.hypot(matrix[3], matrix[4], matrix[5]);
  const [left, top, end, bottom] = reach(samples, cx - rx, cy - ry, cx + rx, cy + ry);
  // The six different entries of NᵀN, which is symmetric.
  const xx = n[0] * n[0] + n[3] * n[3] + n[6] * n[6];
  const yy = n[1] * n[1] + n[4] * n[4] + n[7] * n[7];
  const zz = n[2] * n[2] + n[5] * n[5] + n[8] * n[8];
  const xy = n[0] * n[1] + n[3] * n[4] + n[6] * n[7];
  const xz = n[0] * n[2] + n[3] * n[5] + n[6] * n[8];
  const yz = n[1] * n[2] + n[4] * n[5] + n[7] * n[8];
  const square = xz * xz - zz * xx;
  for (let row = top; row <= bottom; row++) {
    // The middle of the sample, in pixels from the ball's centre.
    const py = (row + 0.5) / FINE - cy;
    const linear = 2 * py * (xz * yz - zz * xy);
    const constant = zz + py * py * (yz * yz - zz * yy);
    for (let column = left; column <= end; column++) {
      const px = (column + 0.5) / FINE - cx;
      const root = constant + px * (linear + px * square);
      // No real root: the ray misses the ball.
      if (root < 0) continue;
      // The positive root is the crossing nearer to the viewer. For a sphere of radius 2 seen at
      // its middle, zz and root are both 0.25, so pz is 0.5 / 0.25 = 2.
      const pz = (Math.sqrt(root) - px * xz - py * yz) / zz;
      const at = row * width + column;
      // The bias shifts only the comparison between shapes; pattern and light go on using the true
      // pz.
      const depth = cz + bias + pz;
      if (depth <= nearest[at]) continue;
      let ink: number = shape.ink;
      if (shape.pattern) {
        const found = shape.pattern(
          n[0] * px + n[1] * py + n[2] * pz,
          n[3] * px + n[4] * py + n[5] * pz,
          n[6] * px + n[7] * py + n[8] * pz,
        );
        // 0 cuts a hole, through which other shapes show but not the ball's own far side.
        // Undefined keeps the shape's ink.
        if (found === 0) continue;
        ink = found ?? ink;
      }
      const vx = xx * px + xy * py + xz * pz;
      const vy = xy * px + yy * py + yz * pz;
      const vz = xz * px + yz * py + zz * pz;
      const light = (vx * LIGHT_X + vy * LIGHT_Y + vz * LIGHT_Z) / Math.sqrt(vx * vx + vy * vy + vz * vz);
      put(samples, at, depth, light + lit, ink, shape);
    }
  }
}

/**
 * Keyed by the array itself, so a cut changed in place would keep its old reach.
 */
const corners = new Map<Cut, number>();

/** How far a solid's corners stand out of its unit ball, found by looking round. */
function farthest(cut: Cut): number {
  const known = corners.get(cut);
  if (known) return known;
  let most = 1;
  for (let up = -90; up <= 90; up += 5) {
    for (let around = 0; around < 360; around += 5) {
      const [a, e] = [(around * Math.PI) / 180, (up * Math.PI) / 180];
      const [x, y, z] = [Math.cos(a) * Math.cos(e), Math.sin(a) * Math.cos(e), Math.sin(e)];
      // How far a ray from the centre gets before it meets each plane. Planes facing away are
      // divided by a tiny number, so they come out huge and drop out of the minimum.
      const far = cut.map(([nx, ny, nz, out]) => out / Math.max(1e-6, nx * x + ny * y + nz * z));
      most = Math.max(most, Math.min(...far));
    }
  }
  // The margin makes up for corners that fall between the steps of five degrees. A cube with
  // planes at 1 has corners at 1.732; the search finds about 1.727, and the margin makes it 1.778.
  corners.set(cut, most * 1.03);
  return most * 1.03;
}

interface Plane {
  /** Its normal in the picture. */
  x: number;
  y: number;
  /**
   * Positive when the plane faces the viewer.
   */
  z: number;
  /**
   * A point p, measured from the solid's centre, is inside while the normal times p is at most
   * this.
   */
  out: number;
  /**
   * One value for the whole facet, lit included.
   */
  light: number;
}

/** The ray leaves a solid through the nearest of the planes that face the viewer, unless it hasn't entered by then. */
function castSolid(shape: Solid, view: View, samples: Samples): void {
  const { width, depth: nearest } = samples;
  const { bias = 0, lit = 0 } = shape.surface;
  const matrix = multiply(view.sights[shape.group].matrix, shape.matrix);
  const n = inverse(matrix);
  const [cx, cy, cz] = view.see(shape.centre, shape.group);
  const out = farthest(shape.cut);
  const rx = Math.hypot(matrix[0], matrix[1], matrix[2]) * out;
  const ry = Math.hypot(matrix[3], matrix[4], matrix[5]) * out;
  const [left, top, end, bottom] = reach(samples, cx - rx, cy - ry, cx + rx, cy + ry);
  // Normals go through the transposed inverse, or stretched solids would get slanted facets wrong.
  // That changes their length, which the light divides out again and out relies on.
  const planes = shape.cut.map(([px, py, pz, out]): Plane => {
    const [x, y, z] = [
      n[0] * px + n[3] * py + n[6] * pz,
      n[1] * px + n[4] * py + n[7] * pz,
      n[2] * px + n[5] * py + n[8] * pz,
    ];
    return { x, y, z, out, light: (x * LIGHT_X + y * LIGHT_Y + z * LIGHT_Z) / Math.hypot(x, y, z) + lit };
  });
  // Divided by their depth, front planes say directly how near they are.
  const front = planes
    .filter(({ z }) => z > 1e-9)
    .map(({ x, y, z, out, light }) => ({ x: x / z, y: y / z, out: out / z, here: 0, light }));
  // Planes seen edge-on belong here too, as they can't be divided by their z.
  const behind = planes.filter(({ z }) => z <= 1e-9);
  for (let row = top; row <= bottom; row++) {
    const py = (row + 0.5) / FINE - cy;
    // The part that depends on the row alone, worked out once for all its columns.
    for (const plane of front) plane.here = plane.out - plane.y * py;
    for (let column = left; column <= end; column++) {
      const px = (column + 0.5) / FINE - cx;
      let pz = -BEHIND;
      let light = 0;
      for (const plane of front) {
        const leaves = plane.here - plane.x * px;
        // The smallest depth wins: with planes crossed at 3 and at 2, the ray has already left the
        // solid at 2.
        if (leaves >= pz) continue;
        pz = leaves;
        light = plane.light;
      }
      const at = row * width + column;
      const depth = cz + bias + pz;
      if (depth <= nearest[at]) continue;
      // A point beyond a back plane means that the ray passes the solid by. This comes after the
      // depth test, so hidden samples skip the search.
      if (behind.some((plane) => plane.x * px + plane.y * py + plane.z * pz > plane.out)) continue;
      const found = shape.pattern?.(
        n[0] * px + n[1] * py + n[2] * pz,
        n[3] * px + n[4] * py + n[5] * pz,
        n[6] * px + n[7] * py + n[8] * pz,
      );
      if (found !== 0) put(samples, at, depth, light, found ?? shape.ink, shape);
    }
  }
}

/** Beads are balls, and the cones that touch them fill the way between. */
function castTube(shape: Tube, view: View, samples: Samples): void {
  // Only the centre is transformed. The view turns without stretching, so a bead keeps its radius
  // and stays round.
  const beads = shape.beads.map((bead) => [...view.see([bead[0], bead[1], bead[2]], shape.group), bead[3]] as const);
  // At least 1, so that a single bead doesn't divide by zero. Three beads lie at 0, 0.5 and 1.
  const links = Math.max(1, beads.length - 1);
  for (let link = 0; link < beads.length; link++) {
    castBead(shape, beads[link], link / links, samples);
    if (link + 1 < beads.length) castCone(shape, beads[link], beads[link + 1], link / links, 1 / links, samples);
  }
}

type SeenBead = readonly [x: number, y: number, z: number, r: number];

function castBead(shape: Tube, [cx, cy, cz, r]: SeenBead, along: number, samples: Samples): void {
  const { width, depth: nearest } = samples;
  const { bias = 0, lit = 0 } = shape.surface;
  // A bead has one colour throughout, taken at its own place, while a cone asks the banding at
  // each sample.
  const ink = shape.banding?.(along) ?? shape.ink;
  const [left, top, end, bottom] = reach(samples, cx - r, cy - r, cx + r, cy + r);
  for (let row = top; row <= bottom; row++) {
    const py = (row + 0.5) / FINE - cy;
    for (let column = left; column <= end; column++) {
      const px = (column + 0.5) / FINE - cx;
      const square = r * r - px * px - py * py;
      if (square < 0) continue;
      const out = Math.sqrt(square);
      const at = row * width + column;
      const depth = cz + bias + out;
      if (depth <= nearest[at]) continue;
      put(samples, at, depth, (px * LIGHT_X + py * LIGHT_Y + out * LIGHT_Z) / r + lit, ink, shape);
    }
  }
}

function castCone(shape: Tube, a: SeenBead, b: SeenBead, from: number, share: number, samples: Samples): void {
  const { width, depth: nearest } = samples;
  const { bias = 0, lit = 0 } = shape.surface;
  const [ax, ay, az, ar] = a;
  const [lx, ly, lz] = [b[0] - ax, b[1] - ay, b[2] - az];
  const narrowing = ar - b[3];
  const long = lx * lx + ly * ly + lz * lz;
  const side = long - narrowing * narrowing;
  // One bead lies inside the other, so no cone touches both: radii 3 and 1 at a distance of 1.5
  // give 2.25 - 4.
  if (side <= 0) return;
  const k2 = side - lz * lz;
  // k2 is a divisor further down. It isn't positive when, in the picture, one bead's circle lies
  // within the other's; then the beads stand alone.
  if (k2 <= 1e-9) return;
  const [left, top, end, bottom] = reach(
    samples,
    Math.min(ax - ar, b[0] - b[3]),
    Math.min(ay - ar, b[1] - b[3]),
    Math.max(ax + ar, b[0] + b[3]),
    Math.max(ay + ar, b[1] + b[3]),
  );
  // A slanting cone fills little of its rectangle: each row looks no farther from the axis than the cone is thick.
  const aside = Math.abs(ly) > 0.1 ? (Math.max(ar, b[3]) * Math.hypot(lx, ly)) / Math.abs(ly) : end;
  for (let row = top; row <= bottom; row++) {
    const py = (row + 0.5) / FINE - ay;
    // Where the axis crosses this row. For a link that is almost level the division would blow up,
    // so the search starts from ax and covers the rectangle's width.
    const axis = Math.abs(ly) > 0.1 ? ax + (lx * py) / ly : ax;
    const first = Math.max(left, Math.floor((axis - aside) * FINE));
    const last = Math.min(end, Math.ceil((axis + aside) * FINE));
    for (let column = first; column <= last; column++) {
      const px = (column + 0.5) / FINE - ax;
      const m1 = lx * px + ly * py;
      const k1 = lz * (narrowing * ar - m1);
      const k0 = side * (px * px + py * py) - m1 * m1 + 2 * m1 * narrowing * ar - long * ar * ar;
      const root = k1 * k1 - k0 * k2;
      if (root < 0) continue;
      const out = (Math.sqrt(root) - k1) / k2;
      const y = m1 - ar * narrowing + out * lz;
      // y measures the way along the axis, from 0 to side between the circles where the cone
      // touches its beads. Beyond them the beads are the surface.
      if (y <= 0 || y >= side) continue;
      const at = row * width + column;
      const depth = az + bias + out;
      if (depth <= nearest[at]) continue;
      // The normal, scaled by side. It agrees with the beads' own normals where they touch, so no
      // seam shows in the light.
      const nx = side * px - lx * y;
      const ny = side * py - ly * y;
      const nz = side * out - lz * y;
      const light = (nx * LIGHT_X + ny * LIGHT_Y + nz * LIGHT_Z) / Math.sqrt(nx * nx + ny * ny + nz * nz);
      // Halfway along the second of two links, this asks the banding at 0.5 + 0.5 * 0.5 = 0.75.
      put(samples, at, depth, light + lit, shape.banding?.(from + (share * y) / side) ?? shape.ink, shape);
    }
  }
}

/** Flat, so its light is a guess kept near the middle tones. */
function castSheet(shape: Sheet, view: View, samples: Samples): void {
  const { width, depth: nearest } = samples;
  const { bias = 0, lit = 0 } = shape.surface;
  const corners = shape.corners.map((corner) => view.see(corner, shape.group));
  const count = corners.length;
  // Three corners spread round the outline, 0, 2 and 4 of six, fix the plane. A sheet needs at
  // least three.
  const first = corners[0];
  const second = corners[Math.max(1, Math.floor(count / 3))];
  const third = corners[Math.max(2, Math.floor((count * 2) / 3))];
  const [ux, uy, uz] = [second[0] - first[0], second[1] - first[1], second[2] - first[2]];
  const [vx, vy, vz] = [third[0] - first[0], third[1] - first[1], third[2] - first[2]];
  let [nx, ny, nz] = normalised([uy * vz - uz * vy || 1e-9, uz * vx - ux * vz, ux * vy - uy * vx]);
  // Corners may run either way round, so the normal is turned to face the viewer.
  if (nz < 0) [nx, ny, nz] = [-nx, -ny, -nz];
  const light = Math.max(0.1, (nx * LIGHT_X + ny * LIGHT_Y + nz * LIGHT_Z) * 0.45 + 0.42 + lit);
  // Depth is divided by this. The floor stops a sheet seen almost edge-on from gaining huge depths
  // across a few samples.
  const steep = Math.max(0.12, nz);
  const xs = corners.map(([x]) => x * FINE);
  const ys = corners.map(([, y]) => y * FINE);
  const [left, top, end, bottom] = reach(
    samples,
    Math.min(...xs) / FINE,
    Math.min(...ys) / FINE,
    Math.max(...xs) / FINE,
    Math.max(...ys) / FINE,
  );
  for (let row = top; row <= bottom; row++) {
    const y = row + 0.5;
    for (let column = left; column <= end; column++) {
      const x = column + 0.5;
      let inside = false;
      for (let i = 0, j = count - 1; i < count; j = i++) {
        // Each edge crossed to the right of the sample flips inside, so an odd count means within.
        // Level edges fail the first test, which also keeps the division from meeting zero.
        if (ys[i] > y !== ys[j] > y && x < ((xs[j] - xs[i]) * (y - ys[i])) / (ys[j] - ys[i]) + xs[i]) inside = !inside;
      }
      if (!inside) continue;
      const at = row * width + column;
      // Follows the plane from the first corner, whose depth is known.
      const depth = first[2] + bias - (nx * (x / FINE - first[0]) + ny * (y / FINE - first[1])) / steep;
      if (depth <= nearest[at]) continue;
      put(samples, at, depth, light, shape.ink, shape);
    }
  }
}
