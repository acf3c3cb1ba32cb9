/** What lies around the circle in a boss's room, and tells who lives there: torn chains, bones, a burst of fire. */
import { mixRgb } from "../room/kit";
import { any, box, moved, oval, points, poly, rod, type Shape, turned, without } from "../room/pixels";
import { once, onDisc, rim, sink } from "./inlay";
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
    links.push(oval(x, y, 19, 15));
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
  art.fill(moved(iron, 2, 6), "#000000", 0.4).fill(iron, mixRgb(rock, floorDark, 0.15));
  art.fill(without(iron, moved(iron, 0, 2)), rockLight, 0.6).fill(without(iron, moved(iron, 0, -2)), rockDark, 0.9);
};

const BONE = any(rod(-10, 0, 10, 0, 4), ...points("-10,-2 -10,2 10,-2 10,2").map(([x, y]) => oval(x, y, 3, 3)));
const SKULL = without(any(oval(0, -2, 12, 11), box(-7, 5, 14, 8)), any(oval(-5, -1, 3, 3), oval(5, -1, 3, 3)));

/** It has eaten well. */
export const leftovers: Landmark = function* (art, { decor1, floor, floorDark }, h) {
  const bones: Shape[] = [];
  for (let i = 0; i < 46; i++) {
    const [x, y] = onDisc(i / 46 + 0.03 * h(i, 1), CIRCLE + 24 + 96 * h(i, 2));
    if (Math.abs(y) < 160)
      bones.push(moved(turned(i % 6 ? BONE : SKULL, i % 6 ? TURN * h(i, 3) : h(i, 3) - 0.5), x, y));
  }
  const pile = once(...bones);
  yield;
  art.fill(moved(pile, 2, 4), "#000000", 0.35);
  sink(art, pile, mixRgb(mixRgb(decor1, "#e8dcc0", 0.5), floor, 0.35), 0.9, 0.2);
  art.fill(rim(pile, 2), floorDark, 0.5);
};

/** Where it woke, the ground burst. */
export const burst: Landmark = function* (art, { accent, floorDark, floorLight }, h) {
  const rays = Array.from({ length: 26 }, (_, i) => {
    const turn = (i + 0.6 * h(i, 1)) / 26;
    const half = 0.008 + 0.009 * h(i, 2);
    const long = CIRCLE + 30 + 110 * h(i, 3);
    return poly([onDisc(turn - half, CIRCLE), onDisc(turn + 0.3 * half, long), onDisc(turn + half, CIRCLE)]);
  });
  const soot = once(...rays);
  yield;
  art.fill(rim(soot, 4), floorLight, 0.3).fill(soot, mixRgb(floorDark, "#000000", 0.55), 0.85);
  const embers = rays.map((_, i) => oval(...onDisc((i + 0.3) / 26, CIRCLE + 14 + 60 * h(i, 4)), 2.5, 2.5));
  art.fill(once(...embers), accent, 0.7).fill(moved(once(...embers), 0, 2), "#000000", 0.4);
};
