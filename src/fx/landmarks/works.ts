/** What people left in a place: a square under the grass, the tower's bell and its clock, names, a lock. */
import { mixRgb } from "../room/kit";
import { any, both, box, moved, oval, path, points, poly, rod, type Shape, turned, without } from "../room/pixels";
import { disc, hoop, mirrored, once, onDisc, sink } from "./inlay";
import type { Landmark } from "./landmarks";

const TURN = 2 * Math.PI;

/** Where the rings of stones begin and end, and how many stones they have. */
const RINGS = points("40,72,10 76,110,14 114,154,18");

/** One stone of a ring, a little apart from its neighbours. */
function ringStone(from: number, to: number, turn: number, width: number): Shape {
  const gap = 2.5 / (TURN * from);
  const corners = [0, 0.5, 1].map((share) => turn + gap + share * (width - 2 * gap));
  return poly([...corners.map((at) => onDisc(at, to)), ...corners.reverse().map((at) => onDisc(at, from))]);
}

/** A round square of flat stones, of which the ground has taken back a part. */
export const square: Landmark = function* (art, { rock, rockLight, floor, floorDark, accent }, h) {
  art.fill(disc(158), floorDark, 0.5);
  const tones: Shape[][] = [[], [], []];
  for (const [ring, [from, to, count]] of RINGS.entries()) {
    for (let i = 0; i < count; i++) {
      const turn = (i + 0.5 * ring) / count;
      const [x, y] = onDisc(turn, to);
      if (h(ring, i) + 0.0018 * (x + y) < 0.92)
        tones[Math.floor(3 * h(i, ring + 9))].push(ringStone(from, to, turn, 1 / count));
    }
  }
  yield;
  for (const [i, tone] of tones.entries()) {
    sink(art, once(...tone), mixRgb(floor, rock, 0.5 + 0.12 * i), 0.85, 0.16);
    yield;
  }
  const rays = Array.from({ length: 8 }, (_, i) => rod(...onDisc(i / 8, 15), ...onDisc(i / 8, 27), 4));
  art.fill(disc(35), mixRgb(rock, floor, 0.2), 0.9);
  art.fill(any(oval(0, 0, 9, 6), ...rays), mixRgb(rockLight, accent, 0.5), 0.75);
  art.grit(disc(154), 0.05, (column, row) => h(column >> 1, row >> 1));
};

const BELL_SIDE = poly(points("0,-98 22,-94 44,-78 56,-50 60,-8 66,30 80,56 104,74 104,90 0,90"));

/** It fell through the whole tower, and the boards keep its shape. */
export const bell: Landmark = function* (art, { floor, floorDark }, h) {
  const lean = (shape: Shape): Shape => turned(shape, 0.5);
  const loop = without(oval(0, -106, 22, 18), oval(0, -106, 11, 8));
  const crack = path(points("38,96 26,62 42,36 20,8 32,-18 16,-40"), 8);
  const whole = once(lean(without(once(BELL_SIDE, mirrored(BELL_SIDE), loop), crack)));
  const bronze = mixRgb("#b48a44", floor, 0.32);
  yield;
  art.fill(moved(whole, 0, 6), "#000000", 0.3);
  sink(art, whole, bronze, 0.92, 0.3);
  yield;
  const bands = points("-58,5 -48,3 30,4 70,5").map(([y, height]) => box(-110, y, 220, height));
  art.fill(both(whole, lean(any(...bands))), floorDark, 0.6);
  art.fill(both(whole, lean(any(...[-36, -12, 12, 36].map((x) => oval(x, -12, 7, 9))))), floorDark, 0.45);
  yield;
  art.fill(both(whole, lean(box(20, -100, 90, 200))), "#000000", 0.16);
  art.fill(both(whole, lean(any(rod(-34, -66, -42, 24, 10), rod(-50, 40, -76, 72, 8)))), "#ffffff", 0.2);
  art.fill(lean(any(rod(0, 92, -4, 112, 7), oval(-6, 122, 13, 13))), mixRgb(bronze, floorDark, 0.35));
  art.grit(whole, 0.1, (column, row) => h(column >> 1, row >> 1));
  for (let i = 0; i < 16; i++) {
    const [x, y] = [142 * Math.cos(TURN * h(i, 1)), 124 * Math.sin(TURN * h(i, 1))];
    art.fill(rod(x, y, 1.2 * x, 1.2 * y, 4), floorDark, 0.8); // splinters point away from the blow
  }
};

/** Its hands stopped long ago. */
export const clock: Landmark = function* (art, { decor1, floor, floorDark }, h) {
  const brass = mixRgb(mixRgb("#c89a4a", decor1, 0.2), floor, 0.35);
  const spoke = (turn: number, from: number, to: number, width: number): Shape =>
    rod(...onDisc(turn, from), ...onDisc(turn, to), width);
  art.fill(disc(158), floorDark, 0.5);
  sink(art, once(hoop(158, 12), hoop(104, 5)), brass, 0.75, 0.22);
  yield;
  const hours = Array.from({ length: 12 }, (_, i) => spoke(i / 12, i % 3 ? 122 : 114, 138, i % 3 ? 5 : 9));
  const hands = [spoke(h(1, 1), -16, 66, 10), spoke(h(2, 2), -20, 98, 7), oval(0, 0, 12, 9)];
  sink(art, once(...hours, ...hands), brass, 0.9, 0.25);
  yield;
  art.grit(disc(158), 0.1, (column, row) => h(column >> 1, row >> 1));
};

/** Its wheels were as large as this room. */
export const cogs: Landmark = function* (art, { accent, rock, floor, floorDark }, h) {
  const brass = mixRgb(mixRgb("#b8903c", accent, 0.25), floor, 0.6);
  for (const [x, y, r, teeth] of points("-96,20,122,16 74,-44,66,9 152,34,76,10")) {
    const spread = Array.from({ length: teeth }, (_, i) => {
      const turn = (i + h(r, 1)) / teeth;
      return rod(...onDisc(turn, r - 6), ...onDisc(turn, r + 8), 14);
    });
    const spokes = Array.from({ length: 5 }, (_, i) => rod(0, 0, ...onDisc(i / 5 + h(r, 2), r - 12), 11));
    const wheel = once(hoop(r, 0.24 * r), ...spread, ...spokes, disc(0.26 * r));
    yield;
    art.fill(moved(wheel, x, y + 4), "#000000", 0.3);
    sink(art, moved(wheel, x, y), r > 100 ? brass : mixRgb(rock, floor, 0.3), 0.85, 0.24);
    art.fill(moved(disc(0.1 * r), x, y), floorDark, 0.9);
    yield;
  }
};

/** The light of a window that one doesn't see. */
export const moonlight: Landmark = function* (art, { decor1, accent }) {
  const color = mixRgb(decor1, accent, 0.25);
  const arch = any(box(-54, -70, 108, 220), both(oval(-22, -70, 76, 86), oval(22, -70, 76, 86)));
  const rose = without(oval(0, -100, 26, 26), oval(0, -100, 20, 20));
  const bars = any(box(-4, -170, 8, 340), ...[-74, -6, 62].map((y) => box(-60, y, 120, 6)), rose);
  const panes = without(arch, bars);
  const window = once({ ...box(-130, -160, 260, 312), has: (x, y) => panes.has(x + 0.3 * y, y) });
  yield;
  for (const x of [-160, 0, 160]) {
    const light = moved(window, x, 0);
    for (const bottom of [152, 90, 20, -50]) art.fill(both(light, box(-300, -176, 600, 176 + bottom)), color, 0.1);
    yield;
  }
};

/** A rose of the winds. */
export const windRose: Landmark = function* (art, { accent, decor1, floor, floorDark, floorLight }, h) {
  const gold = mixRgb(accent, floor, 0.4);
  art.fill(disc(164), floorDark, 0.35);
  sink(art, once(hoop(164, 6), hoop(120, 4)), gold, 0.6, 0.18);
  yield;
  const rays = (side: number): Shape =>
    once(
      ...Array.from({ length: 8 }, (_, i) => {
        const long = i % 2 ? 114 : 156;
        return poly([[0, 0], onDisc(i / 8, long), onDisc((i + 0.5 * side) / 8, 34)]);
      }),
    );
  art.fill(rays(1), mixRgb(gold, floorDark, 0.45), 0.85).fill(rays(-1), mixRgb(gold, decor1, 0.35), 0.75);
  yield;
  art.fill(oval(0, 0, 12, 8), floorLight).grit(disc(164), 0.12, (column, row) => h(column >> 1, row >> 1));
};

/** Whoever lies here has a line each. */
export const names: Landmark = function* (art, { rock, floor, floorDark, accent }, h) {
  const slabs: Shape[] = [];
  const lines: Shape[] = [];
  const lit: Shape[] = [];
  for (let row = 0; row < 3; row++) {
    for (let column = 0; column < 6; column++) {
      if (h(column, row) < 0.12) continue;
      const [x, y] = [-240 + 96 * column + 8 * (h(column, row + 5) - 0.5), -108 + 108 * row];
      const lean = (shape: Shape): Shape => turned(shape, 0.1 * (h(row, column + 9) - 0.5), x, y);
      slabs.push(lean(any(box(x - 32, y - 26, 64, 72), oval(x, y - 26, 32, 20))));
      const written = [-14, 0, 14, 28].map((dy, i) => box(x - 20, y + dy, 18 + 22 * h(column + i, row), 4));
      (h(column, row + 20) < 0.2 ? lit : lines).push(lean(any(...written)), lean(oval(x, y - 28, 5, 5)));
    }
  }
  const stone = once(...slabs);
  yield;
  art.fill(moved(stone, 0, 4), "#000000", 0.3);
  sink(art, stone, mixRgb(rock, floor, 0.5), 0.8, 0.22);
  yield;
  art.fill(once(...lines), floorDark, 0.75).fill(once(...lit), accent, 0.6);
  art.grit(stone, 0.12, (column, row) => h(column >> 1, row >> 1));
};

/** What it keeps stands on it. */
export const lock: Landmark = function* (art, { rock, rockLight, floor, floorDark }, h) {
  const iron = mixRgb(rock, floor, 0.35);
  const gold = mixRgb("#d8a83c", floor, 0.3);
  art.fill(disc(170), floorDark, 0.55);
  sink(art, once(hoop(170, 16), hoop(112, 8)), iron, 0.9, 0.22);
  yield;
  const bars = Array.from({ length: 8 }, (_, i) =>
    rod(...onDisc((i + 0.5) / 8, 116), ...onDisc((i + 0.5) / 8, 150), 16),
  );
  sink(art, once(...bars), mixRgb(iron, rockLight, 0.25), 0.95, 0.26);
  yield;
  const studs = Array.from({ length: 16 }, (_, i) => oval(...onDisc(i / 16, 162), 4, 4));
  const teeth = Array.from({ length: 24 }, (_, i) =>
    rod(...onDisc(i / 24, 88), ...onDisc(i / 24, h(i, 1) < 0.5 ? 96 : 101), 4),
  );
  sink(art, once(...studs, ...teeth, hoop(86, 5)), gold, 0.9, 0.24);
};
