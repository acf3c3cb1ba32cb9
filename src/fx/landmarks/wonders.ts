/** What nobody can explain: a beast under the ice, claws as long as the room, stars in the floor, a mirror, an eye. */
import { mixRgb } from "../room/kit";
import { any, both, box, moved, oval, points, poly, type Shape, thread, without } from "../room/pixels";
import { disc, hoop, once, onDisc, rim, sink } from "./inlay";
import type { Landmark } from "./landmarks";

const TURN = 2 * Math.PI;

/** A fish with a neck, or a bird with fins. */
const BEAST: readonly Shape[] = [
  oval(10, 10, 128, 48),
  oval(-92, 0, 62, 38),
  poly(points("100,-20 176,-10 236,-62 216,4 246,54 176,26 100,40")),
  poly(points("-30,44 10,50 -10,112 -58,104")),
  poly(points("60,40 92,36 96,84 62,88")),
  poly(points("20,-30 62,-32 70,-74")),
  poly(points("-140,-8 -184,-22 -150,22")),
];

/** It sleeps, one hopes. */
export const frozenBeast: Landmark = function* (art, { floor, floorLight, decor1 }, h) {
  const sheet = once({
    ...box(-284, -166, 568, 332),
    has(x, y) {
      const angle = Math.atan2(1.7 * y, x);
      return Math.hypot(x, 1.7 * y) < 250 + 16 * Math.sin(3 * angle + 1) + 12 * Math.sin(7 * angle);
    },
  });
  yield;
  art.fill(sheet, mixRgb(floorLight, "#ffffff", 0.2), 0.42);
  art
    .fill(without(sheet, moved(sheet, 0, 4)), "#ffffff", 0.3)
    .fill(without(sheet, moved(sheet, 0, -4)), "#0a1c30", 0.3);
  yield;
  const body = once(...BEAST);
  const deep = mixRgb(floor, "#04101e", 0.68);
  art
    .fill(rim(body, 4), deep, 0.3)
    .fill(body, deep, 0.64)
    .fill(both(body, moved(body, 0, 26)), "#04101e", 0.18);
  art.fill(oval(-116, -8, 8, 6), decor1, 0.8).fill(oval(-116, -8, 3, 5), "#04101e", 0.9);
  yield;
  const cracks = Array.from({ length: 7 }, (_, i) => {
    let [x, y, angle] = [160 * (h(i, 1) - 0.5) - 40, 40 * (h(i, 2) - 0.5), (TURN * i) / 7];
    const way = [[x, y]];
    for (let step = 0; step < 6; step++) {
      angle += 0.9 * (h(i, step + 5) - 0.5);
      way.push([(x += 34 * Math.cos(angle)), (y += 21 * Math.sin(angle))]);
    }
    return thread(way);
  });
  const white = both(once(...cracks), sheet);
  art.fill(moved(white, 0, 2), "#0a1c30", 0.25).fill(white, "#ffffff", 0.6);
};

/** Half as wide as given, in the middle of its way. */
function gash(shift: number, width: number, h: (a: number, b: number) => number): Shape {
  const edges = Array.from({ length: 58 }, (_, i) => {
    const t = i / 57;
    const middle = shift + 120 * (0.5 - t) + 34 * Math.sin(3.4 * t);
    const half = width * Math.sin(Math.PI * t ** 0.7) * (0.75 + 0.5 * h(i, shift));
    return { x: 460 * t - 230 + 0.3 * shift, top: middle - half, bottom: middle + half };
  });
  return poly([...edges.map(({ x, top }) => [x, top]), ...edges.reverse().map(({ x, bottom }) => [x, bottom])]);
}

/** Three strokes of one paw. */
export const claws: Landmark = function* (art, { floor, floorDark, floorLight }, h) {
  const strokes: Shape[] = [];
  for (const [shift, width] of points("-62,9 -8,13 50,10")) {
    strokes.push(once(gash(shift, width, h)));
    yield;
  }
  const torn = once(...strokes);
  art.fill(rim(torn, 4), mixRgb(floorLight, floor, 0.3), 0.6).fill(torn, mixRgb(floorDark, "#000000", 0.5), 0.92);
  yield;
  art.fill(without(torn, moved(torn, 0, 4)), "#000000", 0.5).fill(without(torn, moved(torn, 0, -2)), floorLight, 0.4);
};

/** Stars of a figure, and which of them belong together. */
const STARS = points("-190,36 -128,-22 -66,-6 -20,-58 44,-74 92,-40 62,2 130,30 196,-8 224,58 10,34 -44,70 -96,92");
const LINES = points("0,1 1,2 2,3 3,4 4,5 5,6 6,7 7,8 8,9 6,10 10,11 11,12 2,11");

/** The sky has come down, and somebody drew lines in it. */
export const constellation: Landmark = function* (art, { accent, decor1, floorDark }, h) {
  const sky = once(disc(266));
  art.fill(sky, mixRgb(floorDark, "#04061a", 0.5), 0.42);
  yield;
  art.fill(once(hoop(256, 2.4)), accent, 0.3);
  art.fill(any(moved(hoop(170, 2.4), 30, 8), moved(hoop(96, 2.4), 30, 8)), accent, 0.26);
  yield;
  art.fill(once(...LINES.map(([from, to]) => thread([STARS[from], STARS[to]]))), decor1, 0.42);
  for (const [i, [x, y]] of STARS.entries()) {
    const r = i % 3 ? 6 : 10;
    const star = any(box(x - r, y - 1, 2 * r, 2), box(x - 1, y - r, 2, 2 * r), oval(x, y, 4, 4));
    art.fill(oval(x, y, 2 * r, 2 * r), accent, 0.16).fill(star, decor1, 0.8);
  }
  for (let i = 0; i < 60; i++) {
    const [x, y] = onDisc(h(i, 1), 250 * Math.sqrt(h(i, 2)));
    art.fill(box(x, y, 2, 2), decor1, 0.25 + 0.4 * h(i, 3));
  }
};

/** It broke, and each piece shows another room. */
export const mirror: Landmark = function* (art, { accent, decor1, floor, floorDark }, h) {
  const glass = once(disc(190));
  art.fill(moved(glass, 0, 6), "#000000", 0.3).fill(glass, mixRgb(floor, decor1, 0.3), 0.8);
  yield;
  const tones = [
    mixRgb(floorDark, accent, 0.34),
    mixRgb(floor, accent, 0.2),
    mixRgb(floorDark, "#000000", 0.25),
    mixRgb(floor, mixRgb(accent, decor1, 0.5), 0.42),
  ];
  const blow: [number, number] = [-34, 10];
  const rays = Array.from({ length: 13 }, (_, i) => (i + 0.7 * h(i, 1)) / 13);
  const seams: Shape[] = [];
  for (const [i, turn] of rays.entries()) {
    const next = rays[(i + 1) % 13] + (i === 12 ? 1 : 0);
    const inner = 0.3 + 0.3 * h(i, 2);
    const between = (at: number): [number, number] => {
      const [x, y] = onDisc(at, 196);
      return [blow[0] + inner * (x - blow[0]), blow[1] + inner * (y - blow[1])];
    };
    const outer = [between(turn), onDisc(turn, 196), onDisc((turn + next) / 2, 200), onDisc(next, 196), between(next)];
    for (const [k, corners] of [[blow, between(turn), between(next)], outer].entries()) {
      art.fill(both(poly(corners), glass), tones[(i + 2 * k + Math.floor(2 * h(i, 3 + k))) % 4], 0.8);
    }
    seams.push(thread([blow, onDisc(turn, 190)]), thread([between(turn), between(next)]));
    if (i % 4 === 3) yield;
  }
  yield;
  art.fill(both(once(...seams), glass), "#ffffff", 0.35);
  sink(art, once(hoop(198, 10)), mixRgb(decor1, floorDark, 0.6), 0.8, 0.25);
};

/** It is shut whenever one looks. */
export const eye: Landmark = function* (art, { accent, floor, floorDark }, h) {
  const lens = once(both(oval(0, 112, 268, 220), oval(0, -112, 268, 220)));
  art.fill(rim(lens, 6), accent, 0.22).fill(lens, mixRgb(floorDark, "#000000", 0.25), 0.75);
  yield;
  const iris = both(lens, oval(0, 0, 92, 92));
  art.fill(iris, mixRgb(floorDark, accent, 0.33), 0.85);
  const rays = Array.from({ length: 28 }, (_, i) => {
    const [cos, sin] = [Math.cos((TURN * i) / 28), Math.sin((TURN * i) / 28)];
    return thread([
      [40 * cos, 40 * sin],
      [(66 + 24 * h(i, 1)) * cos, (66 + 24 * h(i, 1)) * sin],
    ]);
  });
  art.fill(both(once(...rays), lens), accent, 0.6);
  yield;
  art.fill(both(lens, oval(0, 0, 20, 78)), mixRgb(floorDark, "#000000", 0.7), 0.95);
  art.fill(without(lens, moved(lens, 0, 6)), "#000000", 0.35).fill(without(lens, moved(lens, 0, -4)), floor, 0.5);
  const lashes = Array.from({ length: 9 }, (_, i) => {
    const x = 56 * (i - 4);
    const y = -108 + 0.0018 * x * x;
    return thread([
      [x, y],
      [1.12 * x, y - 26 - 10 * h(i, 2)],
    ]);
  });
  art.fill(once(...lashes.map((lash) => any(lash, moved(lash, 2, 0)))), accent, 0.4);
};
