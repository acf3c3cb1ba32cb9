/** What lies and grows on a room's floor. Some pieces also shine or move: that is drawn live, not here. */
import { shade } from "../../core/colours";
import { extend, G } from "../../namespace";
import type { DecorKind, Palette } from "../../world/floors/floor";
import type { Room } from "../../world/room/room";
import type { DecorItem } from "../../world/room/types";
import { cellHash, mixRgb } from "../room/kit";
import {
  any,
  both,
  box,
  moved,
  oval,
  Pixels,
  points,
  poly,
  rod,
  type Shape,
  snap,
  turned,
  where,
  without,
} from "../room/pixels";
import { fillLight } from "../room/shapes";
import { paintCobweb } from "./cobweb";

type Ctx = CanvasRenderingContext2D;

export interface RoomDecorArt {
  drawDecor(ctx: Ctx, palette: Palette): void;
}

/**
 * Tells the type checker of the method that setupDecor puts on the prototype at run time.
 */
declare module "../../world/room/room" {
  interface Room extends RoomDecorArt {}
}

/** A piece's variant, its angle and the room's colours. */
interface Piece {
  /**
   * Picks a colour, size or number of parts. Flowers, bottles and runes use it as an index into
   * lists of three, so it has to be a whole number from 0 to 2.
   */
  v: number;
  /**
   * In radians; the shard's painter divides it by a full circle to get turns.
   */
  a: number;
  palette: Palette;
}

type DecorPainter = (art: Pixels, piece: Piece) => void;

const WHITE = "#ffffff";
const SHADOW = "#000000";

const grain = (column: number, row: number): number => cellHash(column, row, 9);

/**
 * The middle of the item's cell plus its own offset: c = 2 and dx = 3 give 2.5 tiles and 3 units
 * right of the room's origin.
 */
export const decorX = ({ c, dx }: DecorItem): number => G.C.OX + (c + 0.5) * G.C.TILE + dx;
export const decorY = ({ r, dy }: DecorItem): number => G.C.OY + (r + 0.5) * G.C.TILE + dy;

/** Whether nothing stands on the piece; along a shop's upper wall stand its shelves. */
export const decorShows = (room: Room, { c, r }: DecorItem): boolean =>
  !room.tiles[r]?.[c] && !(r === 0 && room.type === "shop");

/**
 * Petal centres lie `size` from the heart, about 1.18 `size` from one another. With radii of 0.7
 * `size` they overlap and close the ring. At size 4 a petal reaches 6.8 from the middle.
 */
function addFlower(art: Pixels, x: number, y: number, size: number, turn: number, petal: string): void {
  const petals = Array.from({ length: 5 }, (_, i) => {
    const angle = turn + (2 * Math.PI * i) / 5;
    return oval(x + size * Math.cos(angle), y + size * Math.sin(angle), 0.7 * size, 0.7 * size);
  });
  // The shadow goes down first, so the petals cover all of it but the lower edge.
  art.fill(moved(any(...petals), 0, 2), SHADOW, 0.28).solid(any(...petals), petal, 0.16);
  art.fill(oval(x, y, size / 2, size / 2), "#ffd23c");
}

function addMushroom(art: Pixels, x: number, y: number, k: number, cap: string): void {
  art.fill(oval(x + 2, y + 5 * k, 10 * k, 4 * k), SHADOW, 0.28);
  art.solid(box(x - 3 * k, y - 3 * k, 6 * k, 9 * k), "#e8dcc0", 0.14);
  // The cap is the part of an oval above y - k. The box does not grow with k: its 12 to each side
  // and upwards hold the oval's 10 * k only up to k = 1.2, beyond which the cap would be cut.
  art.solid(both(oval(x, y - 2 * k, 10 * k, 8 * k), box(x - 12, y - 12, 24, 12 - k)), cap, 0.26);
  for (const [dx, dy] of points("-4,-6 3,-4")) art.fill(oval(x + dx * k, y + dy * k, 1.8 * k, 1.5 * k), WHITE, 0.9);
}

/** A shaft with two knobs at each end. */
function bone(x: number, y: number, turn: number): Shape {
  // Laid out around the origin, then turned, then moved, so that the bone spins about its own
  // middle and not about the piece's.
  const knobs = [-9, 9].flatMap((end) => [oval(end, -2, 2.6, 2.6), oval(end, 2, 2.6, 2.6)]);
  return moved(turned(any(rod(-9, 0, 9, 0, 3.5), ...knobs), turn), x, y);
}

/**
 * One for each variant of the rune, centred on the origin and small enough to stay within the
 * ring's inner radius of 12.
 */
const SIGNS: readonly Shape[] = [
  any(rod(0, -8, 7, 5, 2), rod(7, 5, -7, 5, 2), rod(-7, 5, 0, -8, 2)),
  any(rod(-6, -6, 6, 6, 2), rod(6, -6, -6, 6, 2)),
  any(rod(0, -9, 0, 9, 2), rod(-6, -4, 6, -4, 2)),
];

const BOTTLES = ["#3a7a4a", "#7a3a3a", "#4a6a9a"];

/** Three crystals lean apart; the floor is seen from above and aslant. */
function addShard(art: Pixels, s: number, turn: number, { accent, decor1 }: Palette): void {
  const lit = mixRgb(accent, WHITE, 0.3);
  // The blades stand a third of a turn apart and are 8, 11 and 14 long at s = 1. The lean is
  // flattened to 0.35 in height and then raised by 0.9 of the length, so y lies between -1.25 and
  // -0.55 lengths and is never 0, which the division by y below relies on.
  const blades = [0, 1, 2].map((i) => {
    const angle = 2 * Math.PI * (turn + i / 3);
    const length = (8 + 3 * i) * s;
    return { i, x: 0.8 * length * Math.cos(angle), y: 0.35 * length * Math.sin(angle) - 0.9 * length };
  });
  art.fill(oval(2 * s, 2 * s, 9 * s, 4 * s), SHADOW, 0.28);
  // The highest tip is painted first and so lies behind the others. Sorting changes the order,
  // which is why each blade carries its `i` for the choice of colour.
  for (const { i, x, y } of blades.sort((one, other) => one.y - other.y)) {
    const foot = 0.3 * x;
    const blade = poly([
      [x, y],
      [foot + 3 * s, 0],
      [foot, 3 * s],
      [foot - 3 * s, 0],
    ]);
    // The line from the foot to the tip parts the lit side from the dark one. With x = 6.4, y =
    // -7.2 and foot = 1.92, halfway up at py = -3.6 it stands at 4.16, and what is right of that
    // is shaded.
    const right = where((px, py) => px > foot + ((x - foot) * py) / y);
    art.fill(blade, i === 1 ? decor1 : lit).shade(both(blade, right), -0.3);
  }
  art.outline(shade(accent, -0.75), 0.7);
}

/** Also grows out of crystal floors. `turn` counts whole turns. */
export function paintShard(ctx: Ctx, x: number, y: number, s: number, palette: Palette, turn: number): void {
  fillLight(ctx, palette.accent, 0.35, x, y, 2, 22 * s);
  // At s = 1 the longest blade can rise 17.5 above the origin, just within the 18 of this grid. A
  // larger s needs a larger grid.
  const art = new Pixels(-18, -18, 36, 36);
  addShard(art, s, turn, palette);
  art.stamp(ctx, x, y);
}

/**
 * Each paints around the origin of a grid that reaches 32 to every side, and paintDecor stamps the
 * result in its place. The cobweb is left out because it keeps its own pictures.
 */
const PAINTERS: Record<Exclude<DecorKind, "cobweb">, DecorPainter> = {
  leaf(art, { a, palette: { decor1, floorDark } }) {
    // Two ovals, 3 above and 3 below the middle, share a lens about 18 long and 9 high.
    const lens = both(oval(0, 3, 10, 7.5), oval(0, -3, 10, 7.5));
    const leaf = (x: number, y: number): Shape => turned(moved(turned(lens, 0.4), x, y), a);
    // Goes through the same turns and moves as the leaf, or it would slip off the leaf's middle.
    const vein = (x: number, y: number): Shape => turned(moved(turned(rod(-7, 0, 7, 0, 1.6), 0.4), x, y), a);
    art.fill(moved(any(leaf(0, 0), leaf(9, 5)), 1, 2), SHADOW, 0.25);
    art.solid(leaf(9, 5), mixRgb(decor1, floorDark, 0.4)).shade(vein(9, 5), -0.28);
    art.solid(leaf(0, 0), mixRgb(decor1, floorDark, 0.1)).shade(vein(0, 0), -0.28);
  },

  mushroom(art, { v, palette: { decor1, decor2 } }) {
    if (v === 2) addMushroom(art, 12, 4, 0.6, decor2);
    addMushroom(art, 0, 0, 1, v === 1 ? decor1 : decor2);
    art.outline("#1a1410", 0.55);
  },

  flower(art, { v, a, palette: { decor2 } }) {
    const petal = [decor2, "#f4f0e0", "#f0b0d0"][v];
    // The angle turns each flower about its own heart; the places of the three stay as they are.
    for (const [x, y, size] of points("0,0,4 12,6,3 -10,7,3")) addFlower(art, x, y, size, a, petal);
  },

  pebble(art, { a, palette: { rock, rockDark, rockLight } }) {
    for (const [x, y, rx, ry] of points("0,-1,5.4,4 11,5,3.6,2.6 -10,5,4.4,3")) {
      // Turned after it is placed, so the whole group swings round the piece's middle.
      const stone = turned(oval(x, y, rx, ry), a);
      art.fill(moved(stone, 1, 2), rockDark).solid(stone, rock, 0.2);
      // What a stone shares with its copy up and to the left is lightened, which leaves a darker
      // rim at the lower right.
      art.fill(both(stone, moved(stone, -2, -2)), rockLight, 0.35);
    }
    art.outline(shade(rockDark, -0.5), 0.55);
  },

  puddle(art, { v, palette: { water, decor2, floorDark } }) {
    const mud = v === 2;
    const pool = any(oval(0, 0, 20 + 2 * v, 10), oval(14, 6, 8, 4));
    art.fill(any(oval(0, 0, 23 + 2 * v, 12), oval(14, 6, 11, 6)), floorDark, 0.55);
    // A palette without water lends its second decor colour instead.
    art.fill(pool, mud ? mixRgb(floorDark, "#3a2a18", 0.5) : (water ?? decor2), mud ? 0.8 : 0.6);
    art.shade(without(pool, moved(pool, 0, 2)), -0.3); // the near bank throws a shade on it
    if (mud) {
      art.fill(oval(-6, -3, 6, 1.6), WHITE, 0.12);
      return;
    }
    // Without its copy 2 higher, the pool leaves a thin strip along its lower edge. Mud has
    // returned by now and gets no such gleam.
    art.fill(without(pool, moved(pool, 0, -2)), WHITE, 0.14);
    art.fill(oval(-7, -4, 7, 1.6), WHITE, 0.28).fill(oval(8, 4, 5, 1.1), WHITE, 0.14);
  },

  moss(art, { a, palette: { accent, floorDark } }) {
    const bed = turned(oval(0, 0, 18, 10), a);
    art.fill(bed, accent, 0.3).grit(bed, 0.16, grain);
    for (const [x, y] of points("-8,-3 3,-5 9,3 -3,4")) {
      const blob = turned(oval(x, y, 4, 3), a);
      art.fill(moved(blob, 0, 2), floorDark, 0.4).solid(blob, mixRgb(accent, floorDark, 0.5), 0.16);
    }
  },

  bones(art, { v, a, palette: { decor1 } }) {
    // Variant 1 keeps the first two bones, variant 2 all three.
    const pile = [bone(0, 0, a), bone(4, 6, a + 1.1), bone(-8, -6, a - 0.6)].slice(0, v + 1);
    art.fill(moved(any(...pile), 1, 2), SHADOW, 0.3);
    // Reversed so that the first bone, the one in the middle, is painted last and lies on top.
    for (const one of pile.reverse()) art.solid(one, mixRgb(decor1, "#8a8070", 0.15), 0.2);
    art.outline("#1a1410", 0.5);
  },

  skull(art, { v, palette: { decor1 } }) {
    const tone = mixRgb(decor1, "#8a8070", 0.1);
    if (v >= 1) art.solid(bone(16, 7, 0.4), tone);
    art.fill(oval(1, 8, 11, 4), SHADOW, 0.3);
    art.solid(any(oval(0, -2, 8, 8), box(-5, 3, 10, 6)), tone, 0.2);
    for (const x of [-3, 3]) art.fill(oval(x, -1, 2.2, 2.2), "#1a1014");
    art.fill(box(-1, 2, 2, 2), "#1a1014");
    // Two notches up from the jaw's lower edge at y = 9 part the teeth.
    for (const x of [-3, 1]) art.fill(box(x, 6, 2, 3), "#1a1014", 0.7);
    art.outline("#1a1410", 0.6);
  },

  candle(art, { v, palette: { decor1 } }) {
    // Negative, as up is: the variants stand 10, 14 and 18 high. The wax box is -top high and so
    // ends at the floor.
    const top = -(10 + 4 * v);
    art.fill(oval(2, 1, 9, 4), SHADOW, 0.32).solid(oval(0, 0, 8, 3.2), "#5a4a3a", 0.25);
    const wax = any(box(-4, top, 8, -top), oval(0, 0, 4, 2));
    art
      .fill(wax, decor1)
      .shade(both(wax, box(1, top, 3, 30)), -0.26)
      .shade(box(-4, top, 8, 2), 0.4);
    art.fill(box(-4, top + 2, 2, 5), WHITE, 0.4).fill(box(-1, top - 3, 2, 3), "#2a1c14");
    art.outline("#1a1410", 0.6);
  },

  stain(art, { v, a }) {
    art.fill(turned(any(oval(0, 0, 16 + 3 * v, 9), oval(10, 5, 8, 5)), a), SHADOW, 0.18 + 0.05 * v);
    art.fill(turned(oval(-3, -1, 9, 4), a), SHADOW, 0.1);
    for (const [x, y] of points("-20,4 15,-9")) art.fill(turned(oval(x, y, 2, 2), a), SHADOW, 0.2);
  },

  grate(art, { palette: { rockDark } }) {
    art.fill(box(-16, -8, 34, 22), SHADOW, 0.25).solid(box(-18, -12, 36, 26), rockDark, 0.3);
    art.fill(box(-16, -10, 32, 22), "#0c0c12");
    // A light and a dark strip of 2 make a bar, and a step of 6 leaves 2 of the hole open between
    // bars. The shadow of the upper edge comes after them, since it falls on the bars too.
    for (const x of [-14, -8, -2, 4, 10])
      art.fill(box(x, -10, 2, 22), "#7a7a88").fill(box(x + 2, -10, 2, 22), "#44444f");
    art.fill(box(-16, -10, 32, 4), SHADOW, 0.4).fill(box(-16, 0, 32, 2), "#5a5a68");
  },

  bottle(art, { v, a }) {
    const bottle = turned(any(box(-8, -4, 13, 8), oval(5, 0, 3, 4), box(5, -2, 7, 4)), a);
    // Moved after the turn, so the shadow falls the same way whatever the bottle's angle.
    art.fill(moved(bottle, 1, 3), SHADOW, 0.28).solid(bottle, BOTTLES[v], 0.3);
    art.fill(turned(rod(-5, -2, 3, -2, 1.8), a), WHITE, 0.55).fill(turned(box(11, -2, 3, 4), a), "#b08a5a");
    art.outline("#14100c", 0.6);
  },

  rune(art, { v, palette: { accent } }) {
    const ring = without(oval(0, 0, 14.5, 14.5), oval(0, 0, 12, 12));
    art
      .fill(oval(0, 0, 13, 13), accent, 0.08)
      .fill(ring, accent, 0.4)
      .fill(SIGNS[v], accent, 0.5);
  },

  shard(art, { a, palette }) {
    addShard(art, 1, a / (2 * Math.PI), palette);
  },

  glow(art, { palette: { decor1 } }) {
    for (const [x, y] of points("-7,-3 4,-7 8,4 -3,6")) art.fill(oval(x, y, 1.5, 1.5), decor1, 0.8);
  },
};

/** Light under a piece that shines: reach, strength and height. */
const GLOWS: Partial<Record<DecorKind, readonly [reach: number, strength: number, up: number]>> = {
  candle: [30, 0.35, 10],
  shard: [22, 0.35, 0],
  glow: [28, 0.3, 0],
};

/**
 * Light first, then the piece on top of it. A web leaves early, as paintCobweb snaps its own
 * place; at v = 2 its radius is 22, which is still a small web with few threads.
 */
function paintDecor(ctx: Ctx, kind: DecorKind, x: number, y: number, v: number, a: number, palette: Palette): void {
  if (kind === "cobweb") {
    paintCobweb(ctx, x, y, a, 16 + 3 * v, 0);
    return;
  }
  // Light and picture share the snapped place, so they cannot drift apart by a part of a pixel.
  const [at, down] = [snap(x), snap(y)];
  const glow = GLOWS[kind];
  if (glow) {
    const [reach, strength, up] = glow;
    fillLight(ctx, kind === "candle" ? palette.decor2 : palette.accent, strength, at, down - up, 2, reach);
  }
  const art = new Pixels(-32, -32, 64, 64);
  PAINTERS[kind]?.(art, { v, a, palette });
  art.stamp(ctx, at, down);
}

/**
 * Has to run once G.Room is there and before a room draws its decor.
 */
export function setupDecor(): void {
  extend<Room, RoomDecorArt>(G.Room.prototype, {
    drawDecor(ctx, palette) {
      for (const item of this.decor) {
        // Asked anew at every drawing, so a piece comes to light when its tile has been emptied
        // and the decor is drawn again.
        if (decorShows(this, item)) paintDecor(ctx, item.kind, decorX(item), decorY(item), item.v, item.a, palette);
      }
    },
  });
}
