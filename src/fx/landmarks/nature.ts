/** What grew, lived and died in a place: roots, the steps of something huge, bones and shells in the stone. */
import { mixRgb } from "../room/kit";
import { any, both, box, moved, oval, points, poly, rod, type Shape, turned, where, without } from "../room/pixels";
import { mirrored, once, onDisc, rim, sink } from "./inlay";
import type { Landmark } from "./landmarks";

const TURN = 2 * Math.PI;

/** A paw: its pad, and four toes with their claws, which point up. */
function footprint(): Shape {
  const toe = any(oval(0, -50, 15, 23), poly(points("-7,-78 7,-78 0,-98")));
  const toes = [-1.05, -0.36, 0.36, 1.05].map((lean) => turned(toe, lean, 0, 22));
  return once(oval(0, 36, 34, 24), oval(-22, 48, 20, 17), oval(22, 48, 20, 17), ...toes);
}

/** Something huge has walked through here. */
export const prints: Landmark = function* (art, { floorDark, floorLight, decor2 }, h) {
  const foot = footprint();
  yield;
  const steps = once(moved(turned(foot, 1.15), -150, 40), moved(turned(foot, 1.5), 120, -30));
  yield;
  art.fill(rim(steps, 4), mixRgb(floorLight, "#ffffff", 0.1), 0.4);
  yield;
  sink(art, steps, mixRgb(floorDark, "#000000", 0.3), 0.75, 0.3);
  for (let i = 0; i < 14; i++) {
    const [x, y] = [460 * (h(i, 1) - 0.5), 180 * (h(i, 2) - 0.5)];
    if (steps.has(x, y)) art.fill(oval(x, y, 4, 4), decor2, 0.85).fill(box(x - 1, y - 1, 2, 2), "#ffd23c");
  }
};

interface Shoot {
  x: number;
  y: number;
  angle: number;
  width: number;
}

/** How far roots get from the picture's middle: half as far down. */
const REACH = 276;

/** Winds on, thinner and thinner, and parts now and then. Furrows run along its bark. */
function grow(into: Shape[], furrows: Shape[], from: Shoot, h: (a: number, b: number) => number, name: number): void {
  let { x, y, angle, width } = from;
  for (let i = 0; width > 6 && Math.abs(x) < REACH && y < REACH / 2; i++) {
    angle += 0.7 * (h(name, i) - 0.5);
    const [nx, ny] = [x + 22 * Math.cos(angle), y + 16 * Math.sin(angle)];
    into.push(rod(x, y, nx, ny, width));
    for (const side of width > 12 ? [-1, 1] : []) {
      const [dx, dy] = [-0.2 * side * width * Math.sin(angle), 0.2 * side * width * Math.cos(angle)];
      if (h(name + i, side) < 0.75) furrows.push(rod(x + dx, y + dy, nx + dx, ny + dy, 2));
    }
    if (i % 4 === 2 && width > 13) {
      const way = i % 8 === 2 ? 1 : -1;
      grow(into, furrows, { x, y, angle: angle + 0.8 * way, width: 0.62 * width }, h, 7 * name + i);
    }
    [x, y, width] = [nx, ny, (Math.abs(nx) > 0.6 * REACH ? 0.8 : 0.94) * width]; // none ends in a cut
  }
}

/** Of a tree that nobody sees: they come in under the far wall. */
export const roots: Landmark = function* (art, { rock, rockDark, floorDark }, h) {
  const rods: Shape[] = [];
  const furrows: Shape[] = [];
  for (const [i, [x, angle, width]] of points("-60,2.7,46 0,1.7,56 60,0.4,48").entries()) {
    grow(rods, furrows, { x, y: -176, angle, width }, h, i + 1);
  }
  const wood = once(...rods);
  yield;
  art.fill(moved(wood, 2, 6), "#000000", 0.22).fill(wood, mixRgb(rockDark, floorDark, 0.25));
  yield;
  art.fill(both(wood, moved(wood, 0, -6)), mixRgb(rock, floorDark, 0.5));
  art.fill(without(wood, moved(wood, 2, 2)), "#ffffff", 0.12);
  yield;
  art.fill(once(...furrows), rockDark, 0.6);
};

/** The bones of something long, half in the stone. */
export const fossil: Landmark = function* (art, { decor1, floor, floorDark }, h) {
  const spine = (t: number): [x: number, y: number] => [470 * (t - 0.5), 46 * Math.sin(5.4 * t + 0.6)];
  const bones: Shape[] = [];
  for (let i = 0; i < 30; i++) {
    const t = i / 30;
    const [x, y] = spine(t);
    const size = 4 + 7 * Math.sin(Math.PI * Math.min(1, t + 0.12));
    bones.push(oval(x, y, 0.8 * size, size));
    if (i % 2 || t < 0.22 || t > 0.82 || h(i, 3) < 0.12) continue;
    const reach = 78 * Math.sin((Math.PI * (t - 0.16)) / 0.74);
    for (const way of [-1, 1]) {
      const [bendX, bendY] = [x - 0.16 * reach, y + 0.6 * way * reach];
      bones.push(rod(x, y + way * size, bendX, bendY, 6), rod(bendX, bendY, x - 0.5 * reach, y + way * reach, 4));
    }
  }
  const [x, y] = spine(1);
  const head = any(oval(8, 0, 34, 25), poly(points("20,-22 70,-4 68,12 18,24")));
  const skull = moved(without(head, any(oval(16, -6, 9, 7), rod(34, 8, 66, 5, 3))), x, y);
  const all = once(...bones, skull);
  yield;
  art.fill(moved(all, 0, 4), floorDark, 0.4);
  sink(art, all, mixRgb(decor1, floor, 0.42), 0.78, 0.28);
  art.grit(all, 0.12, (column, row) => h(column >> 1, row >> 1));
};

const SHELL_R = 150;

/** How many whorls lie further out. */
function whorlsAt(x: number, y: number): number {
  return Math.log(Math.hypot(x, y / 0.8) / SHELL_R) / Math.log(1.9) - Math.atan2(y, x) / TURN;
}

/** As large as a cart. */
export const shell: Landmark = function* (art, { decor1, floor, floorDark, accent }, h) {
  const body = once({ ...oval(0, 0, SHELL_R, SHELL_R), has: (x, y) => Math.hypot(x, y) > 4 && whorlsAt(x, y) < -0.5 });
  yield;
  sink(art, body, mixRgb(decor1, floor, 0.55), 0.7, 0.3);
  yield;
  const part = (x: number, y: number): number => whorlsAt(x, y) - Math.floor(whorlsAt(x, y));
  const seams = where((x, y) => part(x, y) < 0.09);
  art.fill(both(body, seams), floorDark, 0.75);
  yield;
  const ribs = where((x, y) => ((30 * Math.atan2(y, x)) / TURN + 1.6 * part(x, y) + 30) % 1 < 0.26);
  art.fill(both(body, ribs), floorDark, 0.34);
  yield;
  art.fill(both(body, moved(body, 30, 20)), accent, 0.08).grit(body, 0.1, (column, row) => h(column >> 1, row >> 1));
};

/** Its bands from the crust inwards: how far out they reach, and how much of the accent is in them. */
const BANDS = points("160,0 144,0.5 132,0.18 122,0.6 108,0.3 96,0.7 82,0.42 72,0.85");

/** Cut open by whoever laid the floor, and too beautiful to be covered. */
export const geode: Landmark = function* (art, { rock, rockDark, accent, floorDark }, h) {
  const ring = (r: number): Shape =>
    once({
      ...oval(0, 0, 1.2 * r, 0.82 * r),
      has(x, y) {
        const angle = Math.atan2(1.45 * y, x);
        return Math.hypot(x, 1.45 * y) < r * (1 + 0.09 * Math.sin(3 * angle + 1) + 0.05 * Math.sin(7 * angle));
      },
    });
  for (const [i, [r, share]] of BANDS.entries()) {
    const band = ring(r);
    if (i) art.fill(band, mixRgb(floorDark, accent, 0.5 * share), 0.7);
    else sink(art, band, mixRgb(rock, rockDark, 0.6), 0.7, 0.3);
    yield;
  }
  const heart = ring(62);
  art.fill(heart, mixRgb(accent, floorDark, 0.6));
  yield;
  for (let i = 0; i < 18; i++) {
    const [turn, next] = [(i + 0.6 * h(i, 1)) / 18, (i + 1 + 0.6 * h((i + 1) % 18, 1)) / 18];
    const facet = poly([[0, 0], onDisc(turn, 90), onDisc(next, 90)]);
    art.fill(both(heart, facet), mixRgb(floorDark, accent, (i % 2 ? 0.5 : 0.25) + 0.25 * h(i, 2)), 0.9);
  }
  art.fill(without(heart, moved(heart, 0, 4)), "#000000", 0.25);
};

/** A single flower that fills half a room. */
export const bloom: Landmark = function* (art, { decor2, floor, floorDark }, h) {
  const flesh = mixRgb(decor2, floorDark, 0.5);
  const upright = any(oval(0, -84, 52, 64), oval(0, -40, 30, 40));
  const petals: Shape[] = [];
  for (let i = 0; i < 5; i++) {
    const petal = turned(upright, (TURN * i) / 5 + 0.2);
    const lying = once({ ...petal, y0: 0.7 * petal.y0, y1: 0.7 * petal.y1, has: (x, y) => petal.has(x, y / 0.7) });
    petals.push(lying);
    art.fill(moved(lying, 0, 4), "#000000", 0.2).fill(lying, flesh, 0.9);
    art.fill(without(lying, moved(lying, 0, -4)), "#000000", 0.22);
    art.fill(without(lying, moved(lying, 0, 4)), "#ffffff", 0.12);
    yield;
  }
  const spots = Array.from({ length: 34 }, (_, i) => {
    const [angle, r] = [TURN * h(i, 1), 50 + 88 * h(i, 2)];
    return oval(r * Math.cos(angle), 0.7 * r * Math.sin(angle), 4 + 5 * h(i, 3), 3 + 3 * h(i, 4));
  });
  art.fill(both(once(...spots), any(...petals)), mixRgb(decor2, "#ffffff", 0.45), 0.45);
  art.fill(oval(0, 0, 46, 32), mixRgb(decor2, floorDark, 0.6)).fill(oval(0, -2, 41, 26), mixRgb("#d8b04a", floor, 0.4));
  const seeds = Array.from({ length: 40 }, (_, i) => {
    const [angle, r] = [2.4 * i, 6 * Math.sqrt(i)]; // as sunflowers have theirs
    return oval(r * Math.cos(angle), 0.64 * r * Math.sin(angle) - 2, 2, 2);
  });
  art.fill(once(...seeds), floorDark, 0.6);
};

/** Whoever lost it doesn't fit through any door. */
export const feather: Landmark = function* (art, { decor1, accent, floor, floorDark }, h) {
  const bend = (x: number): number => 34 * Math.cos(x / 150);
  const vane = once({
    ...box(-250, -90, 470, 180),
    has(x, y) {
      const t = (x + 250) / 470;
      const off = y - bend(x);
      const edge = 60 * Math.sin(Math.PI * t ** 0.7) ** 0.6;
      const torn = h(Math.floor((x + 0.7 * Math.abs(off)) / 12), off > 0 ? 1 : 2) < 0.16 ? 0.5 : 1;
      return Math.abs(off) < edge * torn;
    },
  });
  yield;
  art.fill(moved(vane, 0, 6), "#000000", 0.22);
  sink(art, vane, mixRgb(decor1, floor, 0.4), 0.82, 0.2);
  yield;
  const barb = (x: number, y: number): number => x + 0.7 * Math.abs(y - bend(x));
  art.fill(
    both(
      vane,
      where((x, y) => (barb(x, y) + 400) % 12 < 2),
    ),
    floorDark,
    0.32,
  );
  const bands = where((x, y) => (barb(x, y) > 90 && barb(x, y) < 140) || barb(x, y) > 180);
  art.fill(both(vane, bands), accent, 0.3);
  yield;
  const quill = once({ ...box(-290, -90, 500, 180), has: (x, y) => Math.abs(y - bend(x)) < 3 + (90 - x) / 150 });
  art.fill(moved(quill, 0, 2), floorDark, 0.6).fill(quill, mixRgb(decor1, floor, 0.1), 0.9);
};

const CHEST: readonly Shape[] = [oval(0, -82, 22, 24), rod(0, -70, 0, -30, 30), oval(0, -2, 30, 58)];
const TAIL: readonly Shape[] = [
  rod(0, 44, 20, 96, 20),
  rod(20, 96, 70, 130, 11),
  poly(points("58,116 112,122 74,160")),
];

/** Wings were spread here when the fire came. */
export const burntShadow: Landmark = function* (art, { floorDark, floorLight }, h) {
  const wing = once(poly(points("8,-34 50,-96 132,-150 272,-132 222,-88 252,-30 186,-46 180,26 122,-10 96,48 34,14")));
  const horn = poly(points("20,-92 30,-134 2,-102"));
  const shadow = once(wing, mirrored(wing), horn, mirrored(horn), ...CHEST, ...TAIL);
  yield;
  const glow = rim(shadow, 8);
  art.fill({ ...glow, has: (x, y) => h(x >> 3, y >> 3) < 0.75 && glow.has(x, y) }, floorLight, 0.42);
  yield;
  art.fill(shadow, mixRgb(floorDark, "#000000", 0.5), 0.8);
  const fingers = any(rod(10, -34, 140, -146, 3), rod(140, -146, 122, -10, 3), rod(140, -146, 186, -46, 3));
  art.fill(both(shadow, any(fingers, mirrored(fingers))), floorLight, 0.25);
  yield;
  art.grit(shadow, 0.12, (column, row) => h(column >> 1, row >> 1));
};
