/**
 * A kit of pictures that can stand in for painted rocks and props. Nothing loads them: until somebody fills `imgs`
 * and sets `ready`, rooms look as they are painted.
 */
import { canRead } from "../../core/canvas";
import type { Vector } from "../../core/math";
import { type Picture, painted, silhouette } from "../../core/painting";
import { G } from "../../namespace";
import type { RockLook } from "../floors/floor";
import type { PropPicture } from "./draw";
import { OBST_ART, type ObstacleName, type ObstaclePicture } from "./obstacles-art";
import type { PropType } from "./props";

/** The picture of a rock's tile: where it goes, seen from the tile's corner, and where it glints. */
export interface RockSpec {
  key: ObstacleName;
  w: number;
  h: number;
  dx: number;
  dy: number;
  flip: boolean;
  /**
   * Null for pictures that TIPS doesn't name; otherwise already mirrored along with `flip` and
   * measured from the tile's corner like `dx` and `dy`.
   */
  tip: Vector | null;
}

export interface ObstacleKit {
  ready: boolean;
  /** Another one repaints the rooms. */
  ver: number;
  imgs: Partial<Record<ObstacleName, HTMLImageElement>>;
  A: typeof OBST_ART;
  spec(style: RockLook, column: number, row: number, variant: number, seed: number): RockSpec;
  /** False when the picture isn't there. */
  draw(ctx: CanvasRenderingContext2D, spec: RockSpec, x: number, y: number): boolean;
  /** A picture for crates and barrels; nothing while the kit has none. */
  prop(type: PropType, variant: number, damaged: boolean): PropPicture | null;
}

declare module "../../namespace" {
  interface Namespace {
    OBST_ART: Record<ObstacleName, ObstaclePicture>;
    Obst: ObstacleKit;
  }
}

/**
 * A name that stands twice comes twice as often: in stone, `crate2` has two chances in five. The
 * hash picks by index, so reordering a list or changing its length gives the same tiles other
 * rocks.
 */
const ROCKS: Record<RockLook, readonly ObstacleName[]> = {
  stone: ["crate2", "crate", "barrel", "stack", "crate2"],
  stump: ["barrel", "crate2", "barrel", "crate", "stack"],
  grave: ["crate", "stack", "crate2", "barrel"],
  crate: ["crate", "crate2", "stack", "barrel", "crate"],
  crystal: ["ice1", "ice2", "ice1"],
};
const SCALE: Partial<Record<ObstacleName, number>> = {
  stack: 1,
  crate: 1.5,
  crate2: 1.5,
  ice1: 1,
  ice2: 0.75,
  barrel: 1.5,
};
/** Shares of a picture's size. */
const TIPS: Partial<Record<ObstacleName, Vector>> = { ice1: { x: 0.74, y: 0.04 }, ice2: { x: 0.24, y: 0.04 } };
/** The line in a tile on which things stand. */
const FOOT = 61;
const PROP_SCALE = 1.5;

/**
 * Kinds without an entry get null from `prop`. The seed belongs to the kind, so damaged crates of
 * the same mirroring share one set of holes.
 */
const PROPS: Partial<Record<PropType, { key: ObstacleName; seed: number }>> = {
  crate: { key: "crateX", seed: 17 },
  barrel: { key: "barrelX", seed: 29 },
};

function hash(a: number, b: number, c: number): number {
  let h = Math.imul(a, 0x165667b1) ^ Math.imul(b, 0x27d4eb2f) ^ Math.imul(c, 0x9e3779b1);
  h = Math.imul(h ^ (h >>> 15), 0x85ebca77);
  // The unsigned shift keeps the result from 0 up; a negative hash would give `spec` a negative
  // index into its list.
  return (h ^ (h >>> 13)) >>> 0;
}

/** Shots leave holes in the upper part, and cracks that run down. */
function damage(picture: ImageData, seed: number): void {
  const { width, height, data } = picture;
  let state = Math.imul(seed, 2654435761) >>> 0;
  const random = (): number => {
    // A generator of its own, stepped modulo 2^32: the same seed damages the same picture in the
    // same way, and the quotient stays below 1.
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0;
    return state / 2 ** 32;
  };
  // Points outside count as empty. Without the bounds, x = -1 would read the last pixel of the row
  // above.
  const solid = (x: number, y: number): boolean =>
    x >= 0 && y >= 0 && x < width && y < height && data[4 * (y * width + x) + 3] > 0;
  const paint = (x: number, y: number, colour: [number, number, number, number]): void => {
    if (solid(x, y)) data.set(colour, 4 * (y * width + x));
  };
  // Reads the pixels as they are now, so a pixel cleared a moment ago makes its neighbours edges
  // too.
  const isEdge = (x: number, y: number): boolean =>
    !solid(x - 1, y) || !solid(x + 1, y) || !solid(x, y - 1) || !solid(x, y + 1);

  for (let hole = 0; hole < 7; hole++) {
    let [cx, cy] = [-1, -1];
    // The start at -1 counts as empty, so at least one point is drawn. After 40 misses the last
    // one stands, and `paint` still leaves empty pixels alone.
    for (let i = 0; i < 40 && !solid(cx, cy); i++) {
      cx = Math.floor(random() * width);
      cy = Math.floor(random() * 0.8 * height);
    }
    const r = 1 + Math.floor(random() * 2);
    for (let y = cy - r; y <= cy + r; y++) {
      for (let x = cx - r; x <= cx + r; x++) {
        if ((x - cx) ** 2 + (y - cy) ** 2 > r * r) continue;
        // In the upper two fifths a hole goes right through; lower down it is a dark dent, except
        // at the outline, which gets bitten away.
        paint(x, y, y < 0.4 * height || isEdge(x, y) ? [0, 0, 0, 0] : [36, 22, 14, 255]);
      }
    }
  }
  for (let crack = 0; crack < 3; crack++) {
    let x = Math.floor(random() * width);
    const top = Math.floor(random() * 0.7 * height);
    for (let i = 0; i < 7; i++) {
      paint(x, top + i, [30, 18, 12, 255]);
      const drift = random();
      // In each row the crack steps left or right with a chance of three in ten each, and else
      // runs straight down.
      if (drift < 0.3) x--;
      else if (drift > 0.7) x++;
    }
  }
}

function propPicture(image: HTMLImageElement, seed: number, mirrored: boolean, damaged: boolean): PropPicture {
  const { width, height } = image;
  const surface = painted(width, height, (ctx) => {
    if (mirrored) ctx.setTransform(-1, 0, 0, 1, width, 0);
    ctx.drawImage(image, 0, 0);
    if (!damaged || !canRead()) return;
    // These calls ignore the transform, so the damage falls on the finished, possibly mirrored
    // picture and isn't mirrored itself.
    const picture = ctx.getImageData(0, 0, width, height);
    damage(picture, seed);
    ctx.putImageData(picture, 0, 0);
  });
  const w = PROP_SCALE * width;
  const h = PROP_SCALE * height;
  let white: Picture | undefined;
  return {
    surface,
    w,
    h,
    dx: (G.C.TILE - w) / 2,
    dy: FOOT - h,
    get white() {
      return (white ??= silhouette(surface, "#fff"));
    },
  };
}

const props = new Map<string, PropPicture | null>();

export function setupObstacles(): void {
  G.OBST_ART = OBST_ART;
  G.Obst = {
    ready: false,
    ver: 0,
    imgs: {},
    A: OBST_ART,

    spec(style, column, row, variant, seed) {
      const h = hash(column + 3, row + 11, seed + 7919 * variant);
      const names = ROCKS[style] ?? ROCKS.stone;
      const key = names[h % names.length];
      const scale = SCALE[key] ?? 1.9;
      // A name without measurements counts as 34 by 34: a `crate` would then be 51 wide and high,
      // and its `dy` 61 - 51 = 10.
      const picture = this.A[key] ?? { w: 34, h: 34 };
      const width = picture.w * scale;
      const height = picture.h * scale;
      const flip = Boolean((h >> 8) & 1);
      const dx = (G.C.TILE - width) / 2;
      const dy = FOOT - height;
      // With `flip`, the 0.74 of `ice1` becomes 1 - 0.74 = 0.26 of the width, as `draw` mirrors
      // the picture within the same box.
      const tip = TIPS[key];
      return {
        key,
        w: width,
        h: height,
        dx,
        dy,
        flip,
        tip: tip ? { x: (flip ? 1 - tip.x : tip.x) * width + dx, y: tip.y * height + dy } : null,
      };
    },

    draw(ctx, { key, w, h, dx, dy, flip }, x, y) {
      const image = this.imgs[key];
      if (!image) return false;
      ctx.save();
      ctx.imageSmoothingEnabled = false;
      ctx.translate(x + dx, y + dy);
      if (flip) ctx.transform(-1, 0, 0, 1, w, 0);
      ctx.drawImage(image, 0, 0, w, h);
      ctx.restore();
      return true;
    },

    prop(type, variant, damaged) {
      const kind = PROPS[type];
      const image = kind && this.imgs[kind.key];
      // Comes before the cache, so a null isn't stored and the picture shows up once it is there.
      if (!this.ready || !kind || !image) return null;
      const name = `${type}|${variant % 2}|${damaged}`;
      let picture = props.get(name);
      if (picture === undefined) {
        picture = propPicture(image, kind.seed, variant % 2 === 1, damaged);
        props.set(name, picture);
      }
      return picture;
    },
  };
}
