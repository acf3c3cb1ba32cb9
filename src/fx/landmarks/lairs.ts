/** What lies around the circle in a boss's room, and tells who lives there: torn chains, bones, burnt ground. */
import { mixRgb } from "../room/kit";
import { any, both, box, moved, oval, points, rod, type Shape, thread, turned, without } from "../room/pixels";
import { disc, once, onDisc, rim, SQUASH, sink } from "./inlay";
import type { Landmark } from "./landmarks";

const TURN = 2 * Math.PI;
/** Nothing reaches further in: there the circle glows. */
const CIRCLE = 168;

/** From a pin in a corner to where they were torn. */
const CHAINS = points("-280,-164,-176,-84 280,-164,172,-90 -280,164,-168,92 280,164,180,82");

/** Whoever lives here was once held fast. */
export const chains: Landmark = function* (art, { rock, rockLight, rockDark, floorDark }, h) {
  const links: Shape[] = [];
  for (const [i, [x, y, toX, toY]] of CHAINS.entries()) {
    const [length, turn] = [Math.hypot(toX - x, toY - y), Math.atan2(toY - y, toX - x)];
    links.push(without(oval(x, y, 20, 15), oval(x, y, 9, 6)));
    for (let at = 20; at < length + 26 * h(i, 1); at += 17) {
      const sag = 10 * Math.sin((3 * at) / length + i);
      const flat = Math.round(at / 17) % 2 > 0;
      const link = turned(flat ? without(oval(0, 0, 14, 9), oval(0, 0, 8, 3.4)) : rod(-8, 0, 8, 0, 6), turn);
      const [cos, sin] = [Math.cos(turn), Math.sin(turn)];
      links.push(moved(link, x + at * cos - sag * sin, y + at * sin + sag * cos));
    }
  }
  const iron = once(...links);
  yield;
  art.fill(moved(iron, 2, 6), "#000000", 0.4).fill(iron, mixRgb(rock, floorDark, 0.4));
  art.fill(without(iron, moved(iron, 0, 2)), rockLight, 0.4).fill(without(iron, moved(iron, 0, -2)), rockDark, 0.9);
};

const BONE = any(rod(-10, 0, 10, 0, 4), ...points("-10,-2 -10,2 10,-2 10,2").map(([x, y]) => oval(x, y, 3, 3)));
const SKULL = without(any(oval(0, -2, 12, 11), box(-7, 5, 14, 8)), any(oval(-5, -1, 3, 3), oval(5, -1, 3, 3)));

/** It has eaten well. */
export const leftovers: Landmark = function* (art, { decor1, floor, floorDark }, h) {
  const bones: Shape[] = [];
  for (let i = 0; i < 36; i++) {
    const [x, y] = onDisc(i / 36 + 0.03 * h(i, 1), CIRCLE + 24 + 96 * h(i, 2));
    if (Math.abs(y) < 160)
      bones.push(moved(turned(i % 6 ? BONE : SKULL, i % 6 ? TURN * h(i, 3) : h(i, 3) - 0.5), x, y));
  }
  const pile = once(...bones);
  yield;
  art.fill(moved(pile, 2, 4), "#000000", 0.35);
  sink(art, pile, mixRgb(mixRgb(decor1, "#e8dcc0", 0.5), floor, 0.6), 0.9, 0.2);
  art.fill(rim(pile, 2), floorDark, 0.5);
};

/** Where it woke, the ground burnt. */
export const scorch: Landmark = function* (art, { accent, floorDark, floorLight }, h) {
  const reach = (turn: number): number =>
    CIRCLE + 58 + 26 * Math.sin(TURN * 5 * turn + 6 * h(1, 1)) + 16 * Math.sin(TURN * 13 * turn);
  const soot = once({
    ...disc(CIRCLE + 100),
    has(x, y) {
      const r = Math.hypot(x, y / SQUASH);
      const share = (r - CIRCLE) / (reach(Math.atan2(y, x) / TURN) - CIRCLE);
      return share > 0 && share < 1 && h(x, y) > 0.9 * share ** 2;
    },
  });
  yield;
  art.fill(soot, mixRgb(floorDark, "#000000", 0.6), 0.5);
  yield;
  const cracks = Array.from({ length: 14 }, (_, i) => {
    const way = [0, 1, 2, 3, 4].map((step) =>
      onDisc((i + 0.7 * h(i, 1) + 0.22 * h(i, step + 2)) / 14, CIRCLE + (10 + 8 * h(i, 9)) * step),
    );
    return thread(way);
  });
  const torn = once(...cracks);
  art.fill(moved(torn, 0, 2), floorLight, 0.35).fill(any(torn, moved(torn, 2, 0)), "#000000", 0.45);
  art.fill(both(torn, { ...torn, has: (x, y) => h(x >> 3, y >> 3) < 0.2 }), accent, 0.6);
};
