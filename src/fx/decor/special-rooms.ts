/** What tells a special room at once, painted on its floor: a shop's shelves, a treasure's halo, the marks of a fight. */
import { extend, G } from "../../namespace";
import type { Palette } from "../../world/floors/floor";
import type { RoomType } from "../../world/floors/plan";
import type { Room } from "../../world/room/room";
import { lozenges } from "../room/carpet";
import { cellHash, mixRgb } from "../room/kit";
import { any, box, oval, Pixels, type Points, snap, thread, turned, without } from "../room/pixels";
import { fillRect, radial, type Stop } from "../room/shapes";

type Ctx = CanvasRenderingContext2D;

export interface RoomTypeDecor {
  drawTypeDecor(ctx: Ctx, palette: Palette): void;
}

declare module "../../world/room/room" {
  interface Room extends RoomTypeDecor {}
}

/**
 * The item's number and the number of one of its details; the same pair gives the same answer in a
 * given room, so nothing shifts from one drawing to the next. Callers count on a result from 0 up
 * to, but not including, 1: `Math.floor(5 * h(i, 3))` has to stay within the five colours of
 * `GLASS`.
 */
type Chance = (i: number, detail: number) => number;
type Painter = (ctx: Ctx, palette: Palette, h: Chance) => void;

const TURN = 2 * Math.PI;
const GLASS = ["#3a7a4a", "#7a3a3a", "#4a6a9a", "#a07a30", "#6a4a8a"];

/** A disc of light that lies on the floor. */
function pool(ctx: Ctx, x: number, y: number, r: number, squash: number, ...stops: Stop[]): void {
  ctx.save();
  // Moving before scaling squashes the disc about its own centre. The treasure's pool with r 150
  // and squash 0.6 comes out 300 wide and 180 high.
  ctx.translate(x, y);
  ctx.scale(1, squash);
  fillRect(ctx, radial(ctx, 0, 0, 10, r, ...stops), -r, -r, 2 * r, 2 * r);
  ctx.restore();
}

/**
 * An elliptical ring: both radii shrink by the same width, so `hoop(75, 41, 2)` keeps what lies
 * between 75 by 41 and 73 by 39.
 */
const hoop = (rx: number, ry: number, width: number) => without(oval(0, 0, rx, ry), oval(0, 0, rx - width, ry - width));

/** Dots around an ellipse. */
const beads = (count: number, rx: number, ry: number, r: number) =>
  any(
    ...Array.from({ length: count }, (_, i) => {
      // Even steps of the ellipse's parameter, not of its length, so on a wide ellipse the dots
      // stand closer together at the left and right ends.
      const angle = (TURN * i) / count;
      return oval(rx * Math.cos(angle), ry * Math.sin(angle), r, r);
    }),
  );

/**
 * Offsets from `OX`. Each span is 256 wide, with its middle at 224 and 608, which is where the
 * shop hangs its two pools of light; move them together.
 */
const SHELVES: readonly (readonly [from: number, to: number])[] = [
  [96, 352],
  [480, 736],
];

/** A market's awning on the wall behind the wares. */
function drawAwning(ctx: Ctx, x: number, width: number): void {
  const [stripe, height] = [16, 30];
  const art = new Pixels(-6, 0, width + 12, height + 12);
  // One stripe and its scallop at a time: a width of 256 gives sixteen, red on even numbers and
  // cream on odd ones.
  for (let i = 0; i * stripe < width; i++) {
    const cloth = any(box(i * stripe, 0, stripe, height), oval((i + 0.5) * stripe, height, stripe / 2, 7));
    art.solid(cloth, i % 2 ? "#f0dcb0" : "#b8443c", 0.14).shade(box(i * stripe, 0, stripe, 8), -0.3);
  }
  art.shade(box(0, height - 6, width, 14), 0.12).outline("#2a1210", 0.8);
  // The rod goes on last, over the stripes' upper edge and the finished outline. It is 6 wider
  // than the cloth on either side, hence the wider picture.
  art.fill(box(-6, 0, width + 12, 4), "#5a3a22").stamp(ctx, x, G.C.OY - 46);
}

function drawShelf(ctx: Ctx, x: number, width: number, h: Chance): void {
  const top = G.C.OY + 6;
  // The shadow goes straight to the canvas, before the picture is stamped, so the shelf covers all
  // but its right and lower edge.
  fillRect(ctx, "rgba(0,0,0,.35)", x + 4, top + 8, width, 34);
  const art = new Pixels(0, -22, width, 58);
  art
    .fill(box(0, 0, width, 34), "#4a2e1a")
    .fill(box(0, 0, width, 8), "#7a5232")
    .fill(box(0, 30, width, 4), "#3e2816");
  art.shade(box(0, 0, width, 2), 0.18).shade(box(0, 8, width, 2), -0.3);
  for (let seam = 32; seam < width; seam += 32) art.shade(box(seam, 8, 2, 22), -0.22);
  // Dropping the column's two lowest bits gives four neighbours one hash, which draws the grit out
  // into short streaks along the wood.
  art.grit(box(0, 8, width, 22), 0.06, (column, row) => cellHash(column >> 2, row, 3));
  for (let i = 0; i < 5; i++) {
    // Five even places, each shifted by up to 5 either way, less 4 to centre a bottle 8 wide. With
    // a width of 256 the places are 20, 74, 128, 182 and 236. Both shelves share `h` and width, so
    // they carry the same bottles.
    const left = snap(20 + (i * (width - 40)) / 4 + 10 * (h(i, 1) - 0.5)) - 4;
    // Hides the shelf's own `top` inside the loop. This one counts within the picture, where the
    // board begins at 0 and the bottles rise into negative rows; the body always ends at 5, so
    // only its height varies.
    const top = -10 - 5 * h(i, 2);
    const glass = GLASS[Math.floor(5 * h(i, 3))];
    art.fill(box(left + 6, 4, 8, 2), "#000", 0.35);
    art.solid(any(box(left, top, 8, 5 - top), box(left + 2, top - 6, 4, 6)), glass, 0.22);
    art.fill(box(left + 2, top + 2, 2, 4), "#ffffff", 0.75).fill(box(left + 2, top - 8, 4, 2), "#c89a60");
  }
  art.outline("#1c1008", 0.8);
  art.stamp(ctx, x, top);
}

const PAINTERS: Partial<Record<RoomType, Painter>> = {
  shop(ctx, { floorDark, decor1, decor2 }, h) {
    const { OX, OY, CX, CY } = G.C;
    for (const x of [OX + 224, OX + 608]) {
      pool(ctx, x, OY + 20, 150, 1, [0, "rgba(255,184,96,.28)"], [1, "rgba(255,184,96,0)"]);
    }
    for (const [from, to] of SHELVES) {
      drawAwning(ctx, OX + from, to - from);
      drawShelf(ctx, OX + from, to - from, h);
    }
    const [halfX, halfY] = [290, 46];
    fillRect(ctx, "rgba(0,0,0,.28)", CX - halfX + 4, CY - 26 + 6, 2 * halfX, 2 * halfY);
    const field = box(-halfX, -halfY, 2 * halfX, 2 * halfY);
    const art = new Pixels(-halfX, -halfY, 2 * halfX, 2 * halfY).fill(field, mixRgb(decor2, floorDark, 0.35));
    art.fill(without(box(6 - halfX, 6 - halfY, 568, 80), box(8 - halfX, 8 - halfY, 564, 76)), decor1, 0.5);
    const row = (y: number) => lozenges(16 - halfX, y, halfX - 16, y, 14);
    art.fill(any(row(15 - halfY), row(halfY - 15)), decor1, 0.32);
    art.grit(field, 0.08, (column, line) => cellHash(column, line, 21));
    art.shade(box(-halfX, -halfY, 580, 2), 0.2).shade(box(-halfX, halfY - 2, 580, 2), -0.35);
    art.stamp(ctx, CX, CY - 26 + halfY);
  },

  treasure(ctx) {
    const { CX, CY } = G.C;
    const gold = (alpha: number): string => `rgba(255,215,110,${alpha})`;
    pool(ctx, CX, CY + 10, 150, 0.6, [0, gold(0.34)], [0.5, gold(0.12)], [1, gold(0)]);
    const art = new Pixels(-100, -56, 200, 112);
    art.fill(hoop(75, 41, 2), "#ffdc78", 0.35).fill(hoop(97, 53, 1.6), "#ffdc78", 0.2);
    art.fill(beads(8, 85, 46, 2.2), "#ffe68c", 0.5).stamp(ctx, CX, CY + 12);
  },

  boss(ctx, _, h) {
    const { OX, OY, RW, RH, CX, CY } = G.C;
    for (let i = 0; i < 5; i++) {
      // The margins keep a blot's centre at least 80 from the sides and 60 from the top and
      // bottom.
      const [x, y] = [OX + 80 + h(i, 10) * (RW - 160), OY + 60 + h(i, 11) * (RH - 120)];
      const [rx, ry, turn] = [18 + 16 * h(i, 13), 9 + 8 * h(i, 14), 3 * h(i, 15)];
      const art = new Pixels(-48, -48, 96, 96);
      // `k - 1 || 0.4` replaces the middle drop's zero. The three land at -1.1, 0.52 and 1.5 times
      // rx, and at 1.2, 0.2 and -0.8 times ry.
      const drops = [0, 1, 2].map((k) => oval(rx * (1.1 + 0.2 * k) * (k - 1 || 0.4), ry * (1.2 - k), 2.5, 2));
      art.fill(turned(any(oval(0, 0, rx, ry), ...drops), turn), "#3c0000", 0.18 + 0.14 * h(i, 12));
      art.fill(turned(oval(-2, -1, 0.6 * rx, 0.6 * ry), turn), "#3c0000", 0.14).stamp(ctx, x, y);
    }
    const cracks = Array.from({ length: 6 }, (_, i): Points => {
      const angle = (i * Math.PI) / 3 + 0.5 * h(i, 16);
      let [x, y] = [150 * Math.cos(angle), 90 * Math.sin(angle)];
      const points: [number, number][] = [[x, y]];
      // Each step leads outward and strays by up to 7 across and 5 down. At worst a crack ends at
      // 150 + 4 * 29 = 266 and 90 + 4 * 19 = 166, just inside the picture's 270 by 170.
      for (let step = 0; step < 4; step++) {
        x += 22 * Math.cos(angle) + 14 * (h(i, 20 + step) - 0.5);
        y += 14 * Math.sin(angle) + 10 * (h(i, 30 + step) - 0.5);
        points.push([x, y]);
      }
      return points;
    });
    const art = new Pixels(-270, -170, 540, 340);
    art.fill(any(...cracks.map((points) => thread(points))), "#780a0a", 0.4).stamp(ctx, CX, CY);
  },

  heal(ctx, _, h) {
    const { CX, CY } = G.C;
    pool(ctx, CX, CY - 20, 170, 0.65, [0, "rgba(255,150,200,.3)"], [1, "rgba(255,150,200,0)"]);
    const art = new Pixels(-150, -90, 300, 180);
    for (let i = 0; i < 14; i++) {
      // Petals stand about 0.45 radians apart and stray by less than 0.3, so they look scattered
      // but never change places.
      const angle = (TURN * i) / 14 + 0.3 * h(i, 40);
      const reach = 120 + 20 * h(i, 41);
      const [x, y] = [reach * Math.cos(angle), 0.55 * reach * Math.sin(angle)];
      const petal = turned(oval(x, y, 4.5, 2.5), 6 * h(i, 42), x, y);
      art.fill(turned(oval(x + 1, y + 2, 4.5, 2.5), 6 * h(i, 42), x + 1, y + 2), "#000", 0.2);
      art.solid(petal, h(i, 43) < 0.5 ? "#ffb8d8" : "#fff0f6", 0.2);
    }
    art.stamp(ctx, CX, CY - 10);
  },

  secret(ctx) {
    const { CX, CY } = G.C;
    const art = new Pixels(-124, -70, 248, 140).fill(hoop(121, 67, 2), "#b482ff", 0.2);
    art.fill(beads(10, 120, 66, 2.4), "#b482ff", 0.34).stamp(ctx, CX, CY);
  },
};

export function setupTypeDecor(): void {
  extend<Room, RoomTypeDecor>(G.Room.prototype, {
    drawTypeDecor(ctx, palette) {
      // A summit room gets none of this, and a type without a painter draws nothing. The room's
      // salt makes its details its own and keeps them the same on each call.
      if (!this.summit) PAINTERS[this.type]?.(ctx, palette, (i, detail) => cellHash(i, detail, this.salt));
    },
  });
}
