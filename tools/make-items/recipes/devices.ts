/** Machines, vehicles and measuring things: brass, glass and a coloured face. */
import {
  BARK,
  BASE,
  CREAM,
  DEEP,
  GOLD,
  glossy,
  glow,
  INK,
  IRON,
  LIGHT,
  matte,
  metal,
  SHADOW,
  SHINE,
  STEEL,
  WHITE,
  WOOD,
} from "../paint/materials";
import { mirrored, oblong, pointsOf, regular, tuples } from "../paint/outline";
import type { Painter } from "../paint/painter";
import { MARKS } from "../paint/signs";
import type { Recipe } from "./recipe";

/**
 * Shared by handheld, finder, slotMachine and radio, so a change here recolours all four. The
 * scanner and nightVisor write the same hex straight into glow and would have to be changed
 * separately.
 */
const SCREEN = matte("#a8f0c8");
const SCREEN_INK = matte("#3c8c70");

/**
 * The wave is only a default: it stands in when the look has no sign, and a given sign must be a
 * key of MARKS.
 */
const handheld: Recipe = (art, { main, second, sign = "wave" }) => {
  art.raised(matte(main), oblong(-7, -10, 7, 10), 2.4);
  art.flat(SCREEN, oblong(-5, -7, 5, 1), LIGHT);
  art.stamp(MARKS[sign], -3, -6, SCREEN_INK, SHADOW);
  art.dot(matte(second), "-4,4 0,4 3,4 -4,7 0,7 3,7", LIGHT);
};

const fairShare: Recipe = (art, { main, second }) => {
  // The sign of x picks the colour as well as the side: -6 gives a panel in main from -11 to -1,
  // and 6 gives one in second from 1 to 11, with a gap of 2 between them.
  for (const x of [-6, 6]) {
    art.raised(matte(x < 0 ? main : second), oblong(x - 5, -6, x + 5, 9), 2);
    art.disc(WHITE, x, 3.4, 2.6, 2.6, LIGHT);
  }
  art.tube(GOLD, "-6,-6 ~0,-12 6,-6", 1.1);
  // The rows read the same after a half turn (the last is the first reversed), which keeps the two
  // arrows equal. Change one row and its partner needs the same change, reversed.
  art.stamp(["..#...", ".##...", "######", "######", "...##.", "...#.."], -3, -3, WHITE, SHINE);
};

const finder: Recipe = (art, { main, second }) => {
  art.tube(IRON, "6,-5 9,-11", 0.8);
  art.ball(glossy("#f85048"), 9, -11, 1.4);
  art.raised(matte(main), oblong(-10, -5, 8, 8), 2.4);
  art.ball(SCREEN, -3.4, 1.4, 5);
  art.stroke("-4,1 -1,-2");
  art.dot(SCREEN_INK, "-5,3", DEEP);
  art.dot(matte(second), "5,-1 5,2 5,5", LIGHT);
};

const slotMachine: Recipe = (art, { main, second }) => {
  art.raised(matte(main), "-9,-8 9,-8 ~10,0 9,8 -9,8 ~-10,0", 3);
  art.flat(INK, oblong(-6, -5, 6, 3), SHADOW);
  art.stamp(["#....#...", "#.#..#.#.", "..##...##"], -5, -2, SCREEN, LIGHT);
  art.dot(matte(second), "-4,5 -2,5", LIGHT);
  art.dot(matte("#f85048"), "0,5", LIGHT);
};

/**
 * Everything is laid out upright and turned by 45 as one piece, so edit these coordinates as if
 * the handle ran straight down from the head. The two balls share a centre, and radii 6.4 and 4
 * leave a metal rim of 2.4.
 */
const scanner: Recipe = (art, { main, second }) =>
  art.at({ turn: 45 }, () => {
    art.tube(matte(main), "0,0,2.6 0,11,2.8");
    art.ball(metal(second), 0, -5.6, 6.4);
    art.ball(glow("#a8f0c8"), 0, -5.6, 4);
    art.dot(matte("#f85048"), "-1,4 0,4", LIGHT);
  });

const nightVisor: Recipe = (art, { main, second }) => {
  art.raised(matte(main), oblong(-10, -2, 10, 7), 2);
  art.twice(() => {
    art.ball(matte(second), 5, -3.4, 4.6);
    art.ball(glow("#a8f0c8"), 5, -3.4, 2.8);
  });
  art.dot(GOLD, "-1,4 0,4", LIGHT);
};

/** Two faces that change places. */
const swapVisor: Recipe = (art, { main, second }) => {
  art.tube(matte("#4a4668"), "-11,-2 ~-9,-7 9,-7 11,-2", 1.6);
  art.raised(matte(main), mirrored("9,-6 ~11,0 ~9,6 4,7 0,4"), 3);
  art.raised(glow(second), mirrored("8,-3.6 ~8.6,0 ~7,3.6 4,4 0,1.6"), 2, { inlaid: true });
  // Drawn in the frame's own colour on the glowing pane. The five rows also survive a half turn,
  // so both arrows keep one shape.
  art.stamp(["..#.......", ".####.....", "..#....#..", ".....####.", ".......#.."], -5, -3, matte(main), DEEP);
};

const gauge: Recipe = (art, { main, second }) => {
  art.raised(matte(main), mirrored("6,-9 9,9"), 3);
  art.disc(WHITE, 0, -1, 4.8, 4.8, LIGHT);
  art.stroke("0,-1 2,-4", DEEP, matte("#e04848"));
  art.dot(matte(second), "-5,6 0,6 4,6", LIGHT);
};

const radio: Recipe = (art, { main, second }) => {
  art.tube(IRON, "5,-5 9.6,-12", 0.7);
  art.raised(matte(main), oblong(-10.6, -6, 10.6, 8.6), 2.6);
  // Rings come from the distance to the centre: it is scaled by 3.4 and floored, and odd steps get
  // BASE, even ones SHADOW. A distance of 0.2 gives 0.68, step 0, SHADOW; 0.5 gives 1.7, step 1,
  // BASE. A larger factor makes more and thinner rings.
  art.disc(matte(second), -4, 1.4, 4.8, 4.8, (u, v) => (Math.floor(Math.hypot(u, v) * 3.4) % 2 ? BASE : SHADOW));
  art.flat(SCREEN, oblong(2.6, -3.6, 8.6, -0.6), LIGHT);
  art.dot(GOLD, "4,3 7,3 4,6 7,6", LIGHT);
};

const camera: Recipe = (art, { main, second }) => {
  art.raised(matte(main), mirrored("3,-8 4,-5 10,-5 10,8"), 2.4);
  art.flat(matte(second), oblong(-10, -1, 10, 2), BASE, { inlaid: true });
  art.ball(STEEL, 0, 1.6, 5.4);
  // The tests run from the brightest tone down and their order matters, since a sum below -0.5 is
  // also below 0.4. At u -0.4 and v -0.3 the sum is -0.7, so SHINE; the centre gives 0, so BASE;
  // 0.3 and 0.2 give 0.5, so SHADOW.
  art.disc(matte("#4c8cdc"), 0, 1.6, 3.8, 3.8, (u, v) => (u + v < -0.5 ? SHINE : u + v < 0.4 ? BASE : SHADOW), {
    inlaid: true,
  });
  art.dot(matte("#f85048"), "7,-4", LIGHT);
};

const radar: Recipe = (art, { main }) => {
  art.ball(matte(main), 0, 0, 10);
  art.disc(matte("#2c6048"), 0, 0, 7.6, 7.6, SHADOW);
  // One material for the ring and both strokes, so they stay the same green and differ only in
  // tone. The look's main colour reaches just the casing.
  const sweep = matte("#58d890");
  art.ring(sweep, 0, 0, 5.2, 5.2, 0.82, SHADOW, { inlaid: true });
  art.stroke("0,0 4,-5", SHINE, sweep);
  art.stroke("1,0 5,-4", BASE, sweep);
  art.dot(matte("#f8f060"), "-3,2 2,4", SHINE);
};

const compass: Recipe = (art, { main }) => {
  art.ball(GOLD, 0, 1, 9.4);
  art.tube(GOLD, "-1.6,-9 ~0,-10.8 1.6,-9", 0.9);
  art.disc(CREAM, 0, 1, 7, 7, LIGHT);
  // The tips of the two needle halves, 3.4,-4.4 here and -3.4,6.4 below, lie opposite each other
  // through 0,1, the centre of the face. Each is about 6.4 from it, inside the radius of 7. If the
  // face moves, both halves must move with it.
  art.flat(matte(main), "-1.8,1.6 3.4,-4.4 1.6,3", BASE, { inlaid: true });
  art.flat(INK, "-1.8,1 -3.4,6.4 1.6,2", SHADOW, { inlaid: true });
};

/**
 * Draws the face and hands for the three round clocks, centred on x 0. Call it after the case is
 * drawn, or the case would cover it. The hands don't scale with the radius: the longer one is 4,
 * which fits the smallest face in use, mantelClock's 5.
 */
const dial = (art: Painter, y: number, radius: number): void => {
  art.disc(WHITE, 0, y, radius, radius, SHINE);
  art.stroke(`0,${y} 0,${y - 4}`, DEEP, INK);
  art.stroke(`0,${y} 3,${y + 1}`, DEEP, INK);
};

/** A charge that holds for a while, in a collar of brass. */
const power: Recipe = (art, { main, second, sign = "star" }) => {
  // Adding 45 puts the four points on the diagonals. They go first because the ball of radius 9.4
  // has to hide their bases: a base corner at -3,-8 is about 8.5 from the centre, while the tip at
  // 12 stands out by 2.6.
  for (const turn of [0, 90, 180, 270]) art.at({ turn: turn + 45 }, () => art.raised(GOLD, "-3,-8 0,-12 3,-8", 1.6));
  art.ball(GOLD, 0, 0, 9.4);
  art.ball(glossy(main), 0, 0, 7.4);
  art.stamp(MARKS[sign], -3, -3, matte(second), SHINE);
  art.glint(-4, -6, 2);
};

const alarmClock: Recipe = (art, { main }) => {
  // The feet come before the body so that it covers their upper ends: 5,8 is about 8.6 from the
  // body's centre at 0,1, within its radius of 9.2.
  art.twice(() => art.tube(matte(main), "5,8 7,11", 1.3));
  art.ball(matte(main), 0, 1, 9.2);
  dial(art, 1, 6.6);
  art.twice(() => art.ball(GOLD, 5.4, -8, 2.8));
};

const hourglass: Recipe = (art, { main }) => {
  const sand = matte(main);
  for (const y of [-9.6, 9.6]) art.tube(GOLD, `-6,${y} 6,${y}`, 1.6);
  art.turned(glossy("#d4e8f4"), "5.6,-7.6 ~5,-4 ~1,0 ~5,4 5.6,8", {
    tilt: 0.1,
    // Yields the sand or false, and false means no sand at that height. The upper heap lies
    // between -4.6 and -1 and the lower one beyond 4.4, so -3 is sand, 0 is not and 6 is sand
    // again. The stroke drawn afterwards, from -1 to 4, is the trickle between the heaps; move it
    // along with these limits.
    pattern: (_, v) => ((v > -4.6 && v < -1) || v > 4.4) && sand,
  });
  art.stroke("0,-1 0,4", BASE, sand);
  art.tone("-4,-5 -4,5");
};

const mantelClock: Recipe = (art, { main }) => {
  art.raised(matte(main), mirrored("0,-11.4 ~5,-8 6.4,-2 7.4,8 10,10.6"), 3);
  dial(art, -1, 5);
  art.ball(GOLD, 0, 7, 1.8);
};

const wallClock: Recipe = (art, { main, second }) => {
  art.raised(metal(main), regular(8, 10.8, 10.8, 22.5), 2.6);
  dial(art, 0, 7.4);
  art.dot(matte(second), "0,-7 6,0 0,6 -7,0", DEEP);
};

const plug: Recipe = (art, { main }) => {
  art.tube(INK, "-10,9,1.1 ~-4,10,1.1 ~-2,5,1.2 0,2,1.4");
  art.at({ x: 2, y: -2, turn: 40 }, () => {
    art.raised(matte(main), "-5,3 -5,-4 5,-4 5,3 ~0,6", 3);
    art.twice(() => art.tube(STEEL, "2.6,-5 2.6,-9", 1));
  });
};

const doublePlug: Recipe = (art, { main, second }) => {
  art.tube(INK, "-6,4 ~-3,10 ~3,9 ~3,0 ~6,-2 7,2", 1.1);
  // The as const keeps each row a tuple, so that x, y and turn are typed as numbers and colour as
  // a colour. Without it the mixed rows widen to arrays of a union type. The 180 turns the second
  // plug upside down.
  for (const [x, y, turn, colour] of [
    [-6, -1, 0, main],
    [6, 5, 180, second],
  ] as const)
    art.at({ x, y, turn }, () => {
      art.raised(matte(colour), "-4.4,4 -4.4,-3 4.4,-3 4.4,4 ~0,6", 3);
      art.twice(() => art.tube(STEEL, "2.2,-4 2.2,-8", 1));
    });
};

const magmaEngine: Recipe = (art, { main }) => {
  for (const x of [-5, 5]) {
    // The chimneys reach down to -3 and the body starts at -4, so the body must be drawn after
    // them to cover their feet.
    art.at({ x }, () => art.turned(IRON, "2,-9 2.6,-3", { tilt: 0.3, open: INK }));
    art.spark(`${x},-11 ${x + 1},-12 ${x - 1},-12`, matte("#c4c0d4"), LIGHT);
  }
  art.raised(matte(main), mirrored("8,-4 9.6,2 8.6,10"), 3);
  art.disc(matte("#f86c30"), 0, 3, 5.4, 5.4, LIGHT);
  art.disc(matte("#ffe070"), 0, 4, 3.2, 3.4, LIGHT, { inlaid: true });
  // The bars come last so that they stand in front of the fire. They run from -2 to 8, nearly the
  // full height of the disc behind them, which spans -2.4 to 8.4.
  for (const x of [-3, 0, 2]) art.stroke(`${x},-2 ${x},8`, DEEP, IRON);
};

const sparkEngine: Recipe = (art, { main, second }) => {
  art.turned(metal(second), "3,-3 3.4,4", { tilt: 0.2 });
  // Three windings 2.4 apart, each sagging by 0.8 in the middle: y -2 gives the path "-3.4,-2
  // ~0,-1.2 3.4,-2".
  for (const y of [-2, 0.4, 2.8]) art.tube(metal("#d8804c"), `-3.4,${y} ~0,${y + 0.8} 3.4,${y}`, 1);
  art.ball(metal(second), 0, -6.4, 4.6, 3.8);
  art.raised(matte(main), mirrored("6,4 8.6,10.6"), 3);
  const spark = matte("#ffe44d");
  art.spark("5,-8 6,-9 7,-8 8,-9 9,-8 10,-9 -6,-6 -7,-5 -8,-6 -9,-5 -10,-6 4,-3 5,-2 6,-3 7,-2", spark, SHINE);
  art.dot(spark, "-3,7 0,7 2,7", SHINE);
};

const piston: Recipe = (art, { main }) => {
  art.raised(matte(main), oblong(-8, -3, 8, 9), 2.4);
  for (const x of [-5, 0, 5]) art.at({ x }, () => art.turned(STEEL, "2,-8.6 2,-3", { tilt: 0.3 }));
  art.ball(glow("#ffe44d"), 0, 3, 4);
  art.stamp(MARKS.bolt, -3, 1, WHITE, SHINE);
};

const bicycle: Recipe = (art, { main }) => {
  art.twice(() => {
    // The wheel's centre 6.4,4.4 and its mirror image -6.4,4.4 are written out again in the
    // frame's tubes. Moving the wheels means editing those too, or the frame no longer ends at the
    // hubs.
    art.ring(matte("#d8deec"), 6.4, 4.4, 5.2, 5.2, 0.68, (u, v) => (u + v < 0 ? LIGHT : SHADOW));
    art.dot(IRON, "6,4", SHADOW);
  });
  const frame = glossy(main);
  art.tube(frame, "-6.4,4.4 -2.6,-2.6 4.4,-2.6 0,4.4 -6.4,4.4", 1.1);
  art.tube(frame, "6.4,4.4 3.8,-6", 1.1, { joined: true });
  art.tube(frame, "0,4.4 -3,-5", 1, { joined: true });
  art.tube(BARK, "-5.4,-5.6 -1,-5.6", 1.4);
  art.tube(BARK, "3,-7.4 7.4,-7.6", 1.1);
};

const basketBicycle: Recipe = (art, look) => {
  // The whole look is handed on, though bicycle reads only main; second is left free for the
  // basket, which goes on afterwards to lie in front.
  bicycle(art, look);
  art.raised(matte(look.second), "5,-4 11,-4 10,1 6,1", 1.4);
};

const cart: Recipe = (art, { main, second }) => {
  art.raised(matte(main), mirrored("10,-5 7,4"), 3);
  art.twice(() => {
    art.ball(INK, 5, 7, 3.4);
    art.ball(STEEL, 5, 7, 1.4);
  });
  art.tube(matte(second), "-10,-5 10,-5", 1.2);
  for (const [x, y] of tuples("-4,-7 1,-8 5,-7")) art.ball(GOLD, x, y, 2.3);
};

const ship: Recipe = (art, { main, second }) => {
  art.tube(WOOD, "0,-11 0,5", 0.9);
  art.raised(matte(main), "1,-10 ~8,-4 9,3 1,3", 5);
  art.raised(matte(second), "-1,-7 ~-6,-1 -6,3 -1,3", 4);
  // The hull comes last because the mast runs down to 5, past the hull's upper edge at 4.
  art.raised(WOOD, "-10,4 11,4 ~7,10 ~-6,10", 3);
};

const helm: Recipe = (art, { main }) => {
  // Four turns are enough for eight handles, since each bar runs through the centre from -11 to 11
  // and a turn of 180 would only repeat the first. The rim's radius of 8.4 leaves 2.6 of each
  // handle sticking out.
  for (const turn of [0, 45, 90, 135]) art.at({ turn }, () => art.tube(WOOD, "0,-11 0,11", 1));
  art.ring(matte(main), 0, 0, 8.4, 8.4, 0.66);
  art.ball(GOLD, 0, 0, 2.7);
};

const gear: Recipe = (art, { main, second }) => {
  // The points are polar: the first number is an offset in degrees from the tooth's middle, the
  // second a distance from the centre. A tooth ends at +15 and the next begins at 45 - 15 = 30,
  // which leaves a valley of 15 degrees. Offsets must stay within 22.5 either way, or neighbouring
  // teeth overlap and the outline crosses itself.
  const teeth = Array.from({ length: 8 }, (_, i) => i * 45).flatMap((turn) =>
    pointsOf("-15,7.6 -11,10.6 11,10.6 15,7.6").map(({ x, y }) => {
      // Math.cos and Math.sin want radians. For turn 45 and the point -15,7.6 the angle is 30
      // degrees, which lands at about 6.58,3.8.
      const angle = ((turn + x) * Math.PI) / 180;
      return { x: Math.cos(angle) * y, y: Math.sin(angle) * y, radius: 1 };
    }),
  );
  art.raised(metal(main), teeth, 2.6);
  art.disc(matte(main), 0, 0, 5, 5, SHADOW, { inlaid: true });
  art.ball(glossy(second), 0, 0, 3);
};

const globe: Recipe = (art, { main, second }) => {
  const land = matte(second);
  art.ball(glossy(main), 0, -2, 8.4, 8.4, {
    // Land is the union of two circles around -0.3,-0.1 and 0.45,0.3; elsewhere the result is
    // false and no land is painted. The middle of the ball is about 0.316 from the first centre,
    // just inside its 0.34.
    pattern: (u, v) => (Math.hypot(u + 0.3, v + 0.1) < 0.34 || Math.hypot(u - 0.45, v - 0.3) < 0.3) && land,
  });
  art.tube(GOLD, "8,-8 ~10,0 ~6,7 0,8", 0.9);
  art.turned(WOOD, "3,8 5,10");
  art.glint(-5, -6);
};

const weathervane: Recipe = (art, { main, second }) => {
  art.tube(IRON, "0,-2 0,11", 1);
  art.tube(IRON, "-7,6 7,6", 0.8);
  art.ball(GOLD, 0, 10, 2.2);
  art.raised(matte(main), "-10,1 -7,-4 ~-4,-5 ~-2,-9 2,-11 3.4,-8 6,-7 3.4,-5.6 ~4,-1 9,-2 11,-4 10,2 -6,2", 3);
  art.dot(matte(second), "0,-10 1,-9 0,-11", BASE);
  art.dot(INK, "1,-8", DEEP);
};

/**
 * A value is one recipe or a list of forms, and within a list only the position tells the forms
 * apart, so reordering changes which one an index gives. Some keys differ from the recipe's name:
 * sail leads to ship and wheel to helm.
 */
export const DEVICES = {
  device: [handheld, finder, slotMachine, scanner, nightVisor, gauge],
  "fair-share": fairShare,
  "swap-visor": swapVisor,
  radio,
  camera,
  radar,
  power,
  compass,
  clock: [alarmClock, hourglass, mantelClock, wallClock],
  plug,
  "double-plug": doublePlug,
  engine: [piston, piston], // twice, since the numbered folders count all forms
  "magma-engine": magmaEngine,
  "spark-engine": sparkEngine,
  bike: [bicycle, basketBicycle],
  cart,
  sail: ship,
  wheel: helm,
  gear,
  globe,
  weathervane,
};
