/** Feathers. They lie on the diagonal, the shaft at the lower left. */
import { BASE, BONE, DEEP, GOLD, INK, LIGHT, matte, metal, SHADOW, VIAL } from "../paint/materials";
import { mirrored, type Path } from "../paint/outline";
import type { Painter } from "../paint/painter";
import type { Part } from "../paint/samples";
import type { Look, Recipe } from "./recipe";

/**
 * Lets a feather be drawn upright, tip at negative y and shaft down the middle, and then turned as
 * a whole.
 */
const lying = (art: Painter, draw: () => void, turn = 42): void => art.at({ turn }, draw);

/** A vane, lit on its left half, with a shaft from a height down. */
function vane(art: Painter, { main }: Look, outline: Path, shaftFrom = -7, part: Part = {}): void {
  art.flat(matte(main), outline, (x) => (x < 0 ? LIGHT : BASE), part);
  // Drawn over the vane and on down to 12.5, past its foot, so a bare quill shows. The start is a
  // parameter because eyed needs the shaft to begin below its eye.
  art.tube(BONE, `0,${shaftFrom},.65 0,12.5,.85`, 1);
}

const broad: Recipe = (art, look) =>
  lying(art, () => {
    const tip = matte(look.second);
    // Since y grows downwards and the point is at -12.6, y > 1 colours the foot of the vane, from
    // 1 to 7. The slim feather does the reverse with y < -7 and colours the pointed end.
    vane(art, look, mirrored("0,-12.6 ~4.8,-6 ~4.6,1 1,7"), -7, { pattern: (_, y) => y > 1 && tip });
  });

const slim: Recipe = (art, look) =>
  lying(art, () => {
    const tip = matte(look.second);
    vane(art, look, mirrored("0,-12.6 ~3.2,-6 ~3,1 1,7"), -7, { pattern: (_, y) => y < -7 && tip });
  });

const plume: Recipe = (art, { main, second }) => {
  const edge = matte(second);
  art.tube(BONE, "-9,10,.9 ~-3,3,.8 1,-4,.7");
  const outline = "-5,6 ~-9,-1 ~-7,-8 ~0,-11 ~7,-9 ~10,-3 ~8,1 4,0 ~6,-4 ~3,-6 ~0,-3 ~-1,3";
  art.raised(matte(main), outline, 4, { pattern: (x) => x > 4 && edge });
  art.stroke("-4,4 -1,-5", LIGHT);
};

const eyed: Recipe = (art, look) =>
  lying(art, () => {
    vane(art, look, mirrored("~0,-13 ~6.4,-8 ~4,0 1,7"), -1);
    art.disc(matte(look.second), 0, -6.6, 3.6, 3.8, LIGHT, { inlaid: true });
    art.disc(matte("#3c6cc8"), 0, -6, 2, 2.1, SHADOW, { inlaid: true });
  });

const pair: Recipe = (art, { main, second }) => {
  // Both feathers turn about the same point, -7,9, close to the foot of each shaft, so they fan
  // out from one place. The one in main is drawn second and lies on top.
  for (const [turn, colour] of [
    [14, second],
    [62, main],
  ] as const)
    art.at({ x: -7, y: 9, turn }, () => {
      art.flat(matte(colour), mirrored("0,-17 ~3.4,-11 ~2.8,-5 .6,-1"), (x) => (x < 0 ? LIGHT : BASE));
      art.tube(BONE, "0,-12,.5 0,1,.7");
    });
};

const ragged: Recipe = (art, look) =>
  lying(art, () => {
    const tip = matte(look.second);
    const outline = "0,-12.6 4.4,-7 2.4,-6.6 5.2,-1 2.6,-1 4.6,4 1,7 -1,7 -5,2 -2.8,1 -5,-5 -2.4,-5";
    vane(art, look, outline, -7, { pattern: (_, y) => y < -5 && tip });
  });

const moonFeather: Recipe = (art, { main, second }) => {
  const edge = matte(second);
  // The sum x + y falls towards the upper left, so only the outer bulge of the crescent takes the
  // second colour: -5,-8 gives -13 and is edge, while the tip at 6,-11 gives -5 and stays main.
  art.raised(matte(main), "6,-11 ~-2,-10 ~-8.6,-4 ~-8,4 -3,9 ~0,4 ~-2,-1 ~0,-6", 4, {
    pattern: (x, y) => x + y < -10 && edge,
  });
  art.tube(BONE, "2,-9,.6 ~-4,-5,.7 ~-5,2,.8 0,10,.9");
  art.spark("5,-2 8,3 4,6", matte(second), LIGHT);
  art.twinkle(7, -5, matte(second));
};

/** Its tip rolls up in thought. */
const curlFeather: Recipe = (art, { main, second }) => {
  art.raised(matte(main), "-7,7 ~-9,0 ~-6,-6 ~0,-10 ~7,-9.6 ~10,-5 ~8,-.4 ~4,-1 ~4.4,-4.6 ~1,-3 ~1,3 ~-3,6", 3);
  art.tube(matte(second), "-4,2 ~-3,-5 ~2,-7.4 ~6.4,-6 6,-3", 0.9, { inlaid: true });
  art.tube(BONE, "-10,11,.9 ~-7,6,.8 -5,2,.7");
};

const barredFeather: Recipe = (art, look) =>
  lying(art, () => {
    const bar = matte(look.second);
    // Bars repeat every 5 units of height and are 1.7 thick; the Math.abs term makes them rise
    // towards both sides in a V. Adding 40 keeps the sum positive, because % keeps the sign of a
    // negative number and any such remainder would pass as a bar. As a multiple of 5 it shifts
    // nothing: 0,0 gives 0, a bar; 0,2 gives 2, none.
    const pattern = (x: number, y: number) => (y + Math.abs(x) * 0.7 + 40) % 5 < 1.7 && bar;
    vane(art, look, mirrored("~0,-13 ~5,-11 ~6,-2 ~5.4,4 1,8"), -10, { pattern });
  });

const inkpotQuill: Recipe = (art, { main, second }) => {
  // The quill goes first so that the pot, drawn next, covers its lower end and it seems to stand
  // inside.
  art.at({ x: 1.6, y: 1, turn: 24 }, () => {
    art.flat(matte(main), mirrored("0,-14 ~4,-8 ~3.4,-3 .8,0"), (x) => (x < 0 ? LIGHT : BASE));
    art.tube(BONE, "0,-10,.6 0,4,.8");
  });
  art.turned(VIAL, "2.6,2 3,3.4 ~6.6,5 6.6,9.6", { open: INK, pattern: (_, v) => v > 5 && matte("#39407c") });
  art.tube(matte(second), "-3,3.4 3,3.4", 0.9);
  art.tone("-5,7 -5,8");
};

/** Three, bound for the long way. */
const boundFeathers: Recipe = (art, { main, second }) => {
  // The upright feather is last in the list so that it lies over the two slanted ones. All three
  // turn about 0,9, and the band at 5.6 is drawn after them to cover the crossing shafts.
  for (const turn of [-34, 34, 0])
    art.at({ y: 9, turn }, () => {
      art.flat(matte(main), mirrored("0,-19 ~3.6,-13 ~3.2,-7 .8,-2"), (x) => (x < 0 ? LIGHT : BASE));
      art.tube(BONE, "0,-14,.5 0,2,.8");
    });
  art.tube(matte(second), "-3,5.6 3,5.6", 1.7);
  art.ball(GOLD, 0, 5.6, 1.5);
};

const silverQuill: Recipe = (art, look) =>
  lying(art, () => {
    // Doesn't go through vane, because here the shaft takes the second colour instead of BONE and
    // the right half is darker, SHADOW in place of BASE.
    art.flat(metal(look.main), mirrored("0,-13 ~4,-8 ~3.4,0 1,5"), (x) => (x < 0 ? LIGHT : SHADOW));
    art.tube(matte(look.second), "0,-10,.6 0,6,.8");
    art.flat(GOLD, mirrored("1.4,6 1.8,9 0,14"), (x) => (x < 0 ? LIGHT : SHADOW));
    art.stroke("0,9 0,12", DEEP);
  });

export const FEATHERS = {
  feather: [broad, slim, plume, eyed, pair, ragged],
  "moon-feather": moonFeather,
  "curl-feather": curlFeather,
  "barred-feather": barredFeather,
  "inkpot-quill": inkpotQuill,
  "bound-feathers": boundFeathers,
  "silver-quill": silverQuill,
};
