/** Records that teach an attack, chips that remember one, and the tablets of the elements. */
import type { ElementKey } from "../../../src/data/creature";
import {
  BASE,
  DEEP,
  GOLD,
  glossy,
  type Hex,
  INK,
  LIGHT,
  type Material,
  matte,
  SHADOW,
  SHINE,
  WHITE,
} from "../paint/materials";
import { mirrored, oblong, regular, star } from "../paint/outline";
import type { Painter, Tones } from "../paint/painter";
import { EMBLEMS, MARKS } from "../paint/signs";
import { elementColours, glowOf } from "./elements";
import type { Look, Recipe } from "./recipe";

/**
 * Draws discs, chips and tablets from a few shared parts. The helpers record and chip build the
 * bodies out of nested shapes, the tone functions turn a point of a disc into a brightness, and
 * emblem stamps the sign of an element. Recipes first draw the body, usually inside a half-pixel
 * shift, and then stamp signs outside that shift. The colours come from the look or from the
 * element's own table, and RECORDS at the end gives the recipes their public names.
 */
const VINYL = matte("#5c5480");
const PRINT = matte("#3c3250");

/** Light falls on a record in two fans. */
const fan = (u: number, v: number): number => Math.cos(2 * (Math.atan2(v, u) + 2.3));
/**
 * The fans win over the rings; elsewhere the tone alternates with the distance from the middle. At
 * 0.5, 0.5 * 9.6 is 4.8, floored to an even 4, so DEEP; at 0.6 it is 5.76, floored to an odd 5, so
 * SHADOW.
 */
const groove: Tones = (u, v) =>
  fan(u, v) > 0.8 ? LIGHT : fan(u, v) > 0.55 ? BASE : Math.floor(Math.hypot(u, v) * 9.6) % 2 ? SHADOW : DEEP;
/**
 * For smooth discs without rings: fan peaks at the angles -2.3 and about 0.84, half a turn apart,
 * and the dark parts lie a quarter turn from these.
 */
const gleam: Tones = (u, v) => (fan(u, v) > 0.8 ? LIGHT : fan(u, v) < -0.62 ? SHADOW : BASE);
/**
 * Light comes from the corner where u and v are both negative: (-0.5, -0.5) sums to -1 and is
 * LIGHT, the middle is BASE, and (0.5, 0.5) is SHADOW.
 */
const round: Tones = (u, v) => (u + v < -0.3 ? LIGHT : u + v < 0.6 ? BASE : SHADOW);

/** Rounds of an odd width have their middle on a pixel, as the emblems do. */
const onPixel = (art: Painter, draw: () => void): void => art.at({ x: 0.5, y: 0.5 }, draw);

/**
 * Without an element the sun is stamped.
 */
const emblem = (art: Painter, element: string | undefined, material: Material, tone = LIGHT, x = -4, y = -4): void =>
  art.stamp(EMBLEMS[element ?? "sun"], x, y, material, tone);

/**
 * Draws around 0,0, so callers place it with art.at or onPixel. The rings scale with the radius:
 * 10.5 gives vinyl of 9.45 and a label of 6.51, which leaves a thin rim in the record's colour.
 */
function record(art: Painter, colour: Hex, radius: number): void {
  art.disc(matte(colour), 0, 0, radius, radius, round);
  art.disc(VINYL, 0, 0, radius * 0.9, radius * 0.9, groove, { inlaid: true });
  art.disc(matte(colour), 0, 0, radius * 0.62, radius * 0.62, (u, v) => (u + v < -0.7 ? LIGHT : BASE), {
    inlaid: true,
  });
}

const vinyl: Recipe = (art, { main, element }) => {
  onPixel(art, () => record(art, main, 10.5));
  // Stamped outside onPixel, because the emblem's whole-number corner already puts its middle at
  // 0.5, where the shifted disc has its own.
  emblem(art, element, PRINT, DEEP);
};

/** Pressed in the element's colour, with a dark label. */
const colouredVinyl: Recipe = (art, { main, element }) => {
  onPixel(art, () => {
    art.disc(VINYL, 0, 0, 10.5, 10.5, round);
    art.disc(
      matte(main),
      0,
      0,
      9.5,
      9.5,
      (u, v) => (fan(u, v) > 0.7 ? SHINE : Math.floor(Math.hypot(u, v) * 9) % 2 ? BASE : LIGHT),
      { inlaid: true },
    );
    art.disc(PRINT, 0, 0, 6.5, 6.5, BASE, { inlaid: true });
  });
  // On the dark label the emblem glows in the element's colour, or in the main colour if there is
  // no element.
  emblem(art, element, matte(element ? glowOf(element) : main));
};

const sleeved: Recipe = (art, { main, second, element }) => {
  // The disc reaches to 3.6 + 8.4 = 12 while the sleeve ends at 6, so half of that side stays in
  // view.
  art.disc(VINYL, 3.6, 0.5, 8.4, 8.4, groove);
  art.raised(matte(main), oblong(-11, -9, 6, 10), 2);
  art.flat(matte(second), oblong(-8, -5, 3, 6), LIGHT, { inlaid: true });
  // The label's middle is at -2.5, three to the left of the usual 0.5, hence -7 instead of -4.
  emblem(art, element, PRINT, DEEP, -7);
};

const goldFramed: Recipe = (art, { main, second, element }) => {
  onPixel(art, () => {
    // 22.5 is half of the 45 degrees between two corners, which turns flat sides up and down.
    art.raised(GOLD, regular(8, 11.2, 11.2, 22.5), 2.4);
    art.disc(matte(main), 0, 0, 8.5, 8.5, gleam);
    art.disc(matte(second), 0, 0, 6.5, 6.5, LIGHT, { inlaid: true });
  });
  emblem(art, element, PRINT, DEEP);
};

const doubleRecord: Recipe = (art, { main, second }) => {
  // The centres are about 9.9 apart and the radii add up to 15.2, so the two overlap; the main one
  // is drawn last.
  art.at({ x: 3.5, y: -3.5 }, () => record(art, second, 7.6));
  art.at({ x: -3.5, y: 3.5 }, () => {
    record(art, main, 7.6);
    art.disc(PRINT, 0, 0, 1.4, 1.4, DEEP, { inlaid: true });
  });
};

/** It rolls off with the wind behind it. */
const dashingRecord: Recipe = (art, { main }) => {
  art.at({ x: 2.5, y: 0.5 }, () => record(art, main, 8.6));
  art.stamp(MARKS.wing, 0, -2, PRINT, DEEP);
  for (const line of ["-12,-5 -7,-5", "-11,-1 -8,-1", "-12,3 -8,3", "-10,7 -6,7"]) art.tube(WHITE, line, 0.6);
};

/**
 * An element without colours of its own falls back to white.
 */
const ofElement = (element: ElementKey): Hex => elementColours(element)?.main ?? "#ffffff";

/** Fire, lightning and ice. */
const trio: Recipe = (art) => {
  // The look is ignored: this disc has its three elements fixed. "as const" keeps their names
  // narrow enough for ofElement.
  for (const [element, x, y] of [
    ["fire", -5, 4.6],
    ["ice", 5.4, 4.6],
    ["electric", 0.2, -4.8],
  ] as const)
    art.at({ x, y }, () => {
      record(art, ofElement(element), 6);
      art.disc(PRINT, 0, 0, 1, 1, DEEP, { inlaid: true });
    });
};

const burstingRecord: Recipe = (art, { main, second }) => {
  art.raised(glossy(main), star(9, 12, 8.4), 3);
  // Nine points stand 40 degrees apart, so a turn of 20 puts the inner points into the gaps of the
  // outer star.
  art.raised(glossy(second), star(9, 9.6, 7, 20), 3, { inlaid: true });
  onPixel(art, () => record(art, "#ecdcc0", 6.5));
  art.disc(PRINT, 0.5, 0.5, 1.5, 1.5, DEEP, { inlaid: true });
  art.stroke("2,-5 0,-2 3,0 1,5", SHINE, matte(second));
};

const pinwheel: Recipe = (art, { main, second }) => {
  const ray = matte(second);
  // The remainder keeps the sign of the angle, so Math.abs makes both halves mirror each other. An
  // angle of 1.2 leaves 0.15 and gets the ray's colour; 0.6 stays 0.6 and yields false, which puts
  // no ray there.
  art.disc(matte(main), 0, 0, 10, 10, gleam, { pattern: (u, v) => Math.abs(Math.atan2(v, u) % 1.05) < 0.3 && ray });
  art.disc(INK, 0, 0, 3, 3, SHADOW);
  art.dot(WHITE, "-1,-1", SHINE);
  art.dot(WHITE, "0,0", LIGHT);
};

function chip(art: Painter, { main }: Look, board: Material): void {
  onPixel(art, () => {
    art.raised(board, oblong(-8.5, -8.5, 8.5, 8.5), 2);
    art.raised(matte(main), oblong(-6.5, -6.5, 6.5, 6.5), 1.5);
  });
  // After the shift the board reaches from -8 to 9, so the pins in rows -9 and 9 stand just
  // outside its edges.
  for (const x of [-6, -3, 0, 3, 6]) {
    art.dot(GOLD, `${x},-9`, LIGHT);
    art.dot(GOLD, `${x},9`, SHADOW);
  }
}
const BOARD = matte("#4a4a68");

const upgradeChip: Recipe = (art, look) => {
  chip(art, look, BOARD);
  art.stamp(MARKS[look.sign ?? "cube"], -2, -2, matte(look.second), SHINE);
};

const memory: Recipe = (art, look) => {
  chip(art, look, BOARD);
  // Covers the chip's face with a darker field whose middle is 0.5, matching the emblem without a
  // shift.
  art.flat(matte(look.main), oblong(-5, -5, 6, 6), SHADOW, { inlaid: true });
  emblem(art, look.element, matte(look.element ? glowOf(look.element) : look.second));
};

/** The right half of a tablet's upper edge: each element has carved its own. */
const CRESTS: Record<string, string> = {
  fire: "0,-12 2.4,-8.6 5.4,-11.4 7,-7.6 9.6,-8",
  water: "~0,-8 ~3,-8.6 ~6.4,-11.6 ~9.4,-8",
  grass: "0,-12 ~4,-11 ~7.4,-8 9.4,-9",
  electric: "2,-11.6 4,-8 9.6,-12 8,-6",
  psychic: "~0,-12 ~6.6,-10 ~9.6,-4",
  ghost: "~0,-12 ~7,-10.6 ~9.4,-5",
  poison: "~0,-9 ~3.4,-12 ~6,-9 ~9,-9.6 ~10,-6",
  bug: "0,-8.4 3.4,-8.4 6.4,-12.4 7.6,-8 9.4,-6",
  rock: "3,-10.4 8,-9 10.4,-4",
  ground: "4,-11 4,-8.8 7,-8.8 7,-6.4 9.6,-6.4",
  flying: "0,-9.6 5,-8 11,-12.4 11.4,-6 9,-2",
  fighting: "5,-8.4 6,-11 9,-11 9.4,-7 11.6,-5",
  dark: "0,-7 ~6,-8 10.6,-12.4 9.4,-5",
  dragon: "0,-11 2.4,-8 5.4,-8 9,-12.4 9.4,-6",
  ice: "0,-12.4 3,-8 6,-10.6 9.6,-10 8.6,-6",
  steel: "9.4,-10.4",
  fairy: "~0,-8.4 ~4.6,-12 ~9.6,-8",
};
/**
 * The lower right half, which continues a crest downwards. Elements that are not listed get plain
 * feet.
 */
const FEET: Record<string, string> = {
  fighting: "11.6,7 9,10",
  ghost: "9.4,11 6,8.6 3,11.4 0,8.6",
  rock: "10.4,4 6,10.6 2,9.6",
  flying: "8,9 0,11.4",
  psychic: "~9.6,4 ~6.6,10 ~0,11.4",
};

const tablet: Recipe = (art, { main, element = "normal" }) => {
  const field = mirrored("5.5,-6 7,-4.5 7,6.5 5.5,8");
  // Crest and feet form one path from top to bottom, so their order matters. Water has a crest but
  // no feet of its own and ends in "9.4,8 7,10.6"; "normal" has neither and takes both defaults.
  art.raised(matte(main), mirrored(`${CRESTS[element] ?? "6,-11 9.6,-7"} ${FEET[element] ?? "9.4,8 7,10.6"}`), 2.4);
  art.flat(matte(main), field, DEEP, { inlaid: true });
  emblem(art, element, matte(glowOf(element)), LIGHT, -5, -4);
};

/**
 * A place in a list is the form's number, so swapping the two under disc would change what
 * existing orders draw.
 */
export const RECORDS = {
  disc: [vinyl, colouredVinyl],
  "double-disc": doubleRecord,
  "dashing-disc": dashingRecord,
  "trio-disc": trio,
  "bursting-disc": burstingRecord,
  sleeve: sleeved,
  framed: goldFramed,
  odddisc: pinwheel,
  chip: upgradeChip,
  memory,
  plate: tablet,
};
