/**
 * The shape of every element's shot, as a rule for one cell: u runs along the flight, v to its right, both 0 at the
 * centre and about 1 at the rim; f is one of four frames. A rule answers a tone of the palette, 0 the lightest, or CLEAR.
 */
import type { ElementKey } from "../../data/creature";
import { hash } from "../brush/colours";

/**
 * Rules name just the parameters they use: a shape without f, such as steel or rock, looks the
 * same in its four frames.
 */
export type ShapeRule = (u: number, v: number, f: number) => number;

/**
 * Compare with this by value and not by truth: tone 0 is falsy, while -1 is truthy.
 */
export const CLEAR = -1;
/** Beyond the four tones of a palette. */
export const PUPIL = 4;

const TURN = 2 * Math.PI;
const { abs, atan2, cos, floor, hypot, max, min, sin, sqrt } = Math;

/**
 * The rim itself counts as outside.
 */
const inOval = (x: number, y: number, rx: number, ry: number): boolean => (x / rx) ** 2 + (y / ry) ** 2 < 1;

/** A plus sign around the origin. */
const inPlus = (x: number, y: number, arm: number, half: number): boolean =>
  (abs(x) < arm && abs(y) < half) || (abs(x) < half && abs(y) < arm);

/**
 * Distance from a cell to the nearest point of a segment. t is the place along it, held within 0
 * and 1 so that cells past an end measure to that end: from (0.2, -0.6) to (0.5, 0), the cell
 * (0.5, 0.3) gets t = 1.4, cut to 1, and a distance of 0.3. The two ends must differ, or t becomes
 * NaN.
 */
function toSegment(u: number, v: number, x0: number, y0: number, x1: number, y1: number): number {
  const [dx, dy] = [x1 - x0, y1 - y0];
  const t = min(1, max(0, ((u - x0) * dx + (v - y0) * dy) / (dx * dx + dy * dy)));
  return hypot(u - x0 - t * dx, v - y0 - t * dy);
}

/** The ice shard's corners, in order. */
const SHARD = [
  [1.7, 0],
  [0.6, -0.7],
  [-0.9, -0.55],
  [-1.4, 0],
  [-0.9, 0.55],
  [0.6, 0.7],
];

/**
 * A cell is inside when it lies on the same side of the six edges, which the sign of the cross
 * product tells. This works because SHARD is convex and runs one way round: listed backwards, the
 * signs would flip and the centre would fall outside.
 */
const inShard = (u: number, v: number): boolean =>
  SHARD.every(([x, y], i) => {
    // The remainder joins the last corner to the first, which closes the outline.
    const [nextX, nextY] = SHARD[(i + 1) % SHARD.length];
    return (nextX - x) * (v - y) - (nextY - y) * (u - x) <= 0;
  });

/**
 * In each rule the first test that holds decides the tone, so the order of tests is the order of
 * layers: what lies in front is asked first. The Record type demands a rule for each element.
 */
export const SHAPES: Record<ElementKey, ShapeRule> = {
  /** A nut. */
  steel(u, v) {
    // The greatest distance along three axes, 60 degrees apart, makes a hexagon: abs lets one axis
    // serve two opposite sides, so h is 1.25 on the six outer faces.
    const h = max(...[0, 1, 2].map((side) => abs(u * cos((side * Math.PI) / 3) + v * sin((side * Math.PI) / 3))));
    if (h > 1.25 || hypot(u, v) < 0.42) return CLEAR;
    if (h > 1.05) return 3;
    if (u - v < -0.6 && h > 0.7) return 0;
    return u + v > 0.5 ? 2 : 1;
  },

  /** A heart among twinkles. */
  fairy(u, v, f) {
    const a = u / 0.95;
    const b = -v / 0.95 + 0.15;
    // The heart's curve is q = 0, negative inside: at the centre a = 0 and b = 0.15, so q is about
    // -0.93. Its lobes lie towards positive b, which is why b turns v round. Close to the curve q
    // is just under 0, and that gives the dark outline.
    const q = (a * a + b * b - 1) ** 3 - a * a * b ** 3;
    if (q <= 0) {
      if (hypot(a + 0.42, b - 0.45) < 0.22) return 0;
      if (q > -0.02) return 3;
      return b < -0.2 ? 2 : 1;
    }
    for (let k = 0; k < 3; k++) {
      const angle = 2.1 * k + 0.5 * f;
      // The twinkles take turns: even frames show the first and third, odd frames the second.
      if ((f + k) % 2 === 0 && inPlus(u - 1.55 * cos(angle), v - 1.55 * sin(angle), 0.4, 0.12)) return 0;
    }
    return CLEAR;
  },

  /** A star that throws sparks. */
  electric(u, v, f) {
    const away = hypot(u, v);
    // The doubled angle under abs gives four points and the sixth power makes them thin. Reach
    // runs from 0.55 between points to 1.35 at a tip, so the core of 0.42 stays within it.
    const reach = 0.55 + 0.8 * abs(cos(2 * (atan2(v, u) + 0.4 * f))) ** 6;
    if (away < 0.42) return 0;
    if (away < 0.62 * reach) return 1;
    if (away < reach) return 2;
    for (let k = 0; k < 3; k++) {
      // A spark's place hangs on f and k, not on the cell, so the cells of one frame agree on
      // where it is. That needs a hash that repeats itself for the same arguments.
      const angle = TURN * hash(f, k);
      const out = 1.5 + 0.2 * hash(k, f);
      if (hypot(u - out * cos(angle), v - out * sin(angle)) < 0.2) return 1;
    }
    return CLEAR;
  },

  /** A head with a waving tail of flame, hottest inside. */
  fire(u, v, f) {
    const head = hypot(u - 0.15, v);
    // 2 stands for outside the head; if the tail does not lower it, the cell ends up CLEAR.
    let depth = head < 0.95 ? head / 0.95 : 2;
    if (u > -2.45 && u < 0.15) {
      // Half the tail's width, from 0.95 where it meets the head down to 0 at u = -2.45. The
      // strict bound above keeps it over 0 for the division below.
      const half = 0.95 * (1 + (u - 0.15) / 2.6);
      // The sway is 0 at u = 0 and grows backwards, so the tail stays fixed to the head.
      const aside = abs(v - 0.28 * sin(2.2 * u + 1.6 * f) * (-u / 2.4));
      // Heat falls off towards the sides and the tip, whichever is nearer. On the tail's midline
      // at u = -1.15 depth is 1.3 / 2.6 = 0.5, which is tone 1.
      if (aside < half) depth = min(depth, max(aside / half, (0.15 - u) / 2.6));
    }
    if (depth > 1) return CLEAR;
    return depth < 0.35 ? 0 : depth < 0.6 ? 1 : depth < 0.85 ? 2 : 3;
  },

  // A drop: a disc of radius 1 with a tail that narrows to a point at u = -1.9. Its highlight
  // shifts by 0.05 on odd frames.
  water(u, v, f) {
    const away = hypot(u, v);
    const tail = u > -1.9 && u < 0 && abs(v) < 0.98 * (1 + u / 1.9);
    if (away >= 1 && !tail) return CLEAR;
    if (hypot(u - 0.25, v + 0.38 + 0.05 * (f % 2)) < 0.27) return 0;
    if (v > 0.42) return 3;
    return away > 0.78 && u > 0.1 ? 1 : 2;
  },

  /** A leaf. */
  grass(u, v) {
    // A parabola: 0.72 at the middle, 0 at both tips. The dark margin below is a share of it, so
    // it narrows along with the leaf.
    const half = 0.72 * (1 - (u / 1.65) ** 2);
    if (abs(u) >= 1.65 || abs(v) > half) return CLEAR;
    if (abs(v) < 0.12) return 0;
    if (abs(v) > 0.78 * half) return 3;
    return v < 0 ? 1 : 2;
  },

  /** A ball inside two rings, with a satellite. */
  psychic(u, v, f) {
    const away = hypot(u, v);
    // The band is measured in the ellipse's own equation, so it is broad at the long ends, about
    // 0.35, and thin at the short ones, about 0.12.
    const ringA = abs((u / 1.75) ** 2 + (v / 0.6) ** 2 - 1) < 0.2;
    const ringB = abs((v / 1.75) ** 2 + (u / 0.6) ** 2 - 1) < 0.2;
    // A quarter turn per frame, so four frames close the satellite's orbit along ring A.
    const angle = (f * Math.PI) / 2;
    if (hypot(u - 1.75 * cos(angle), v - 0.6 * sin(angle)) < 0.24) return 0;
    if (away >= 0.85) return ringA || ringB ? 1 : CLEAR;
    // Over the ball just one half of either ring shows, so the other half seems to pass behind it.
    if ((ringA && v > 0) || (ringB && u > 0)) return 1;
    if (hypot(u + 0.25, v + 0.25) < 0.26) return 0;
    return away > 0.68 ? 3 : 2;
  },

  /** A wisp with one eye. */
  ghost(u, v, f) {
    const core = hypot(u, v) < 0.9;
    const wave = 0.38 * sin(1.8 * u + 1.57 * f) * (-u / 2.3);
    const tail = u > -2.3 && u < 0 && abs(v - wave) < 0.9 * (1 + u / 2.3);
    if (!core && !tail) return CLEAR;
    // The eye overlaps the pale face tested next, so it has to come first.
    if (core && hypot(u - 0.22, v + 0.1) < 0.22) return 0;
    if (core && hypot(u - 0.1, v) < 0.52) return 1;
    return u < -1.2 && !core ? 3 : 2;
  },

  /** A wobbling blob that drips. */
  poison(u, v, f) {
    const away = hypot(u, v);
    // Three bulges, between 0.88 and 1.12. The whole factor 3 lets the edge meet itself where
    // atan2 jumps from pi to -pi.
    const edge = 1 + 0.12 * sin(3 * atan2(v, u) + 1.57 * f);
    // The falling drop lies mostly beyond the edge, so it must be asked before the blob's CLEAR.
    if (hypot(u - 0.15, v - 1.12 - 0.06 * f) < 0.2) return 2;
    if (away >= edge) return CLEAR;
    if (hypot(u + 0.35, v + 0.4) < 0.24) return 0;
    const bubble = hypot(u - 0.32, v - 0.05);
    if (bubble > 0.13 && bubble < 0.27) return 1;
    return away > edge - 0.2 || v > 0.42 ? 3 : 2;
  },

  /** A pearl with a turning star in it. */
  normal(u, v, f) {
    const away = hypot(u, v);
    if (away >= 1) return CLEAR;
    // Four points again, reaching from 0.22 to 0.7. A frame turns them about 22 degrees, so four
    // frames make nearly a quarter turn, after which the star looks the same.
    if (away < 0.22 + 0.48 * abs(cos(2 * (atan2(v, u) + 0.39 * f))) ** 8) return 0;
    if (away > 0.82) return 3;
    return v > 0.35 ? 2 : 1;
  },

  /** A striped insect with beating wings. */
  bug(u, v, f) {
    const body = inOval(u, v, 1.45, 0.58);
    const head = u > 0.95 && u < 1.9 && abs(v) < (0.4 * (1.9 - u)) / 0.95;
    if (head && !body) return 3;
    if (body) {
      if (hypot(u - 0.85, v + 0.18) < 0.16) return 0;
      if (abs(u + 0.75) < 0.12 || abs(u + 0.25) < 0.12 || abs(u - 0.25) < 0.12) return 3;
      return v < 0 ? 1 : 2;
    }
    // The wings beat by moving nearer and farther; the body, tested before them, covers what they
    // share.
    const spread = f % 2 ? 0.95 : 0.62;
    const wings = inOval(u + 0.35, v + spread, 0.85, 0.32) || inOval(u + 0.35, v - spread, 0.85, 0.32);
    return wings ? 0 : CLEAR;
  },

  /** A rolling stone with a crack, lit from above. */
  rock(u, v) {
    // Seven sectors, each with its own radius. An angle of exactly pi would give 7, and the
    // remainder brings it back to 0.
    const side = floor(((atan2(v, u) + Math.PI) / TURN) * 7) % 7;
    if (hypot(u, v) >= 1.12 * (0.84 + 0.16 * hash(side, 3))) return CLEAR;
    if (hypot(u + 0.35, v + 0.35) < 0.26) return 0;
    if (min(toSegment(u, v, 0.2, -0.6, 0.5, 0), toSegment(u, v, 0.5, 0, 0.3, 0.6)) < 0.09) return 3;
    // How far the cell lies towards negative u and v: (-0.5, -0.5) gives 0.7 and tone 1, the
    // centre 0 and tone 2, (0.5, 0.5) gives -0.7 and tone 3.
    const lit = -0.7 * u - 0.7 * v;
    return lit > 0.35 ? 1 : lit < -0.3 ? 3 : 2;
  },

  /** Three clods of earth. */
  ground(u, v) {
    let inside = false;
    let lit = false;
    // The loop runs through the three clods before anything is decided, because a cell outside one
    // clod's light may be in another's.
    for (const angle of [0, 2.1, 4.2]) {
      const [x, y] = [0.4 * cos(angle), 0.4 * sin(angle)];
      inside ||= hypot(u - x, v - y) < 0.72;
      lit ||= hypot(u - x + 0.15, v - y + 0.15) < 0.5;
    }
    if (!inside) return CLEAR;
    // Rounding to steps of 0.2 gives neighbouring cells the same grain, so specks come in patches.
    const grain = hash(Math.round(5 * u), Math.round(5 * v));
    if (grain > 0.9) return 0;
    if (grain < 0.08) return 3;
    return lit ? 1 : 2;
  },

  /** A crescent of air, with two streaks behind. */
  flying(u, v, f) {
    const away = hypot(u + 0.6, v);
    // The widest angle at which the crescent still shows: 1.12 radians in the middle of the band,
    // about 0.62 at its inner and outer rim.
    const reach = 1.12 * (1 - (abs(away - 1.48) / 0.3) * 0.45);
    if (away > 1.18 && away < 1.78 && abs(atan2(v, u + 0.6)) < reach) return away < 1.36 ? 0 : away > 1.62 ? 2 : 1;
    for (const k of [0, 1]) {
      const x = -1.15 - 0.12 * ((f + k) % 4);
      const y = k ? 0.5 + 0.08 * ((f + 2) % 4) : -(0.5 + 0.08 * (f % 4));
      if (inOval(u - x, v - y, 0.42, 0.16)) return k ? 2 : 1;
    }
    return CLEAR;
  },

  /** A fist with lines of speed. */
  fighting(u, v, f) {
    for (let k = 0; k < 4; k++) {
      // Knuckles at -0.72, -0.24, 0.24 and 0.72. They overlap the fist's disc and are asked before
      // it.
      const y = 0.48 * (k - 1.5);
      if (hypot(u - 0.6, v - y) < 0.27) return hypot(u - 0.66, v - y + 0.08) < 0.12 ? 0 : 1;
    }
    const away = hypot(u, v);
    if (away < 0.95) {
      if (hypot(u + 0.25, v + 0.35) < 0.22) return 0;
      return away > 0.8 ? 3 : 2;
    }
    for (const j of [-1, 0, 1]) {
      const begin = -1.1 - 0.15 * abs(j);
      const onLine = abs(v - 0.62 * j) < 0.1 && u < begin && u > begin - (1 - 0.3 * abs(j));
      // One stretch in three is a gap, and f moves the gaps along. Left of the centre the
      // remainder may be negative, which a comparison with 0 does not mind.
      if (onLine && floor(4 * u + f) % 3 !== 0) return 1;
    }
    return CLEAR;
  },

  /** A black sun with a slit that turns. */
  dark(u, v, f) {
    const away = hypot(u, v);
    if (away < 1) {
      // Turning the cell back by 0.3 per frame turns the slit forward.
      const [c, s] = [cos(0.3 * f), sin(0.3 * f)];
      if (inOval(u * c + v * s, -u * s + v * c, 0.55, 0.18)) return 0;
      if (away > 0.8) return f % 2 ? 1 : 2;
      return 3;
    }
    const flare = floor(((atan2(v, u) + Math.PI) / TURN) * 10);
    return away < 1.3 && hash(flare, f) > 0.62 ? 2 : CLEAR;
  },

  /** An eye in a scaled body with a tail. */
  dragon(u, v, f) {
    if (hypot(u, v) < 1) {
      if (hypot(u - 0.3, v + 0.1) < 0.15) return 0;
      if (hypot(u - 0.25, v) < 0.38) return 1;
      // A scale is the front part of a ring of radius 0.7 around c.
      const onScale = (c: number): boolean => abs(hypot(u - c, v) - 0.7) < 0.1 && u - c > 0.25;
      return onScale(0.1) || onScale(-0.45) ? 2 : 3;
    }
    // Tapers to 0 at u = -2.3, while the ripple takes away up to 36 percent of the width.
    const half = 0.85 * (1 + u / 2.3) * (0.82 + 0.18 * sin(3 * u + 1.57 * f));
    if (u <= -2.3 || u >= 0 || abs(v) >= half) return CLEAR;
    return u < -1.3 ? 3 : 2;
  },

  // A shard split by a dark ridge, with two glints whose places change with the frame.
  ice(u, v, f) {
    if (inShard(u, v)) {
      if (abs(v) < 0.08) return 3;
      if (v >= 0) return 2;
      return u > 0.3 ? 0 : 1;
    }
    for (const k of [0, 1]) {
      const angle = TURN * hash(k, f);
      if (inPlus(u - 1.5 * cos(angle), v - 1.5 * sin(angle), 0.3, 0.1)) return 0;
    }
    return CLEAR;
  },
};

/** An enemy's usual shot: an eye in a ball of six spikes. */
export function spike(u: number, v: number): number {
  const away = sqrt(u * u + v * v);
  // Six spikes that reach 1.5. Without max, the negative half of the cosine would cut dents into
  // the ball between them.
  if (away >= 1 + 0.5 * max(0, cos(6 * atan2(v, u))) ** 3) return CLEAR;
  if (away >= 0.78) return 1;
  if (hypot(u + 0.35, v + 0.35) < 0.15) return 0;
  if (away < 0.22) return PUPIL;
  return away < 0.45 ? 1 : 3;
}

/**
 * Four overlapping puffs that turn together by 0.4 radians a frame. Where they overlap, the one
 * with the lowest k sets the tone.
 */
export function gas(u: number, v: number, f: number): number {
  for (let k = 0; k < 4; k++) {
    const angle = (k * Math.PI) / 2 + 0.4 * f;
    if (hypot(u - 0.45 * cos(angle), v - 0.45 * sin(angle)) < 0.72) return k % 2 ? 1 : 2;
  }
  return CLEAR;
}
