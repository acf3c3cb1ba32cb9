/**
 * What props look like: every look is painted in code on a small grid, from the tones of the floor's style. Light comes
 * from the upper left; an outline darker than the darkest tone holds each shape together.
 */
import { shade } from "../../core/colours";
import { points } from "../../fx/room/pixels";
import { ART_H, Art } from "../pixel-art";
import type { PropStyle, PropType } from "./props";

interface PropLook {
  type: PropType;
  variant: number;
  style: PropStyle;
  damaged: boolean;
}

const IRON = "#6c7482";
const GOLD = "#f0c040";
/** A hole into something closed. */
const HOLLOW = "#120c10";

function paintCrate(art: Art, { variant, style, damaged }: PropLook): void {
  const [base, light, dark] = style.wood;
  const seam = shade(dark, -0.25);
  // The lid, seen from above.
  art.rect(5, 4, 26, 9, light);
  for (const x of [10, 15, 16, 21]) art.column(x, 5, 8, shade(base, 0.05));
  art.row(5, 26, 4, shade(light, 0.3));
  art.row(5, 26, 9, dark);
  // The front: planks in a frame, held by a cross.
  art.rect(5, 10, 26, 26, base);
  for (const y of [14, 18, 22]) art.row(8, 23, y, seam);
  for (const [from, to] of [
    [23, 8],
    [8, 23],
  ]) {
    art.line(from, 14, to, 26, seam);
    art.line(from, 13, to, 25, light);
    art.line(from, 12, to, 24, shade(light, 0.18));
    art.line(from, 11, to, 23, seam);
  }
  art.rect(5, 10, 7, 26, light);
  art.rect(24, 10, 26, 26, shade(base, -0.1));
  art.rect(5, 10, 26, 11, shade(light, 0.08));
  art.rect(5, 25, 26, 26, dark);
  art.column(5, 10, 26, shade(light, 0.25));
  art.column(26, 10, 26, dark);
  if (variant === 1) {
    art.rect(14, 4, 17, 26, IRON);
    art.column(14, 4, 26, shade(IRON, 0.35));
    art.column(17, 4, 26, shade(IRON, -0.35));
    art.rect(13, 15, 18, 20, GOLD);
    art.row(13, 18, 15, shade(GOLD, 0.5));
    art.row(13, 18, 20, shade(GOLD, -0.35));
    art.rect(15, 17, 16, 18, HOLLOW);
  }
  for (const x of [6, 25]) for (const y of [11, 25]) art.dot(x, y, variant ? shade(IRON, 0.5) : shade(IRON, 0.2));
  if (!damaged) return;
  art.rect(8, 17, 12, 21, HOLLOW);
  art.dot(8, 17, seam);
  art.dot(12, 21, seam);
  art.row(9, 11, 16, shade(light, 0.2));
  art.line(13, 19, 19, 13, HOLLOW);
  art.line(19, 13, 21, 10, HOLLOW);
}

const MIDDLE = 15.5;

/** Light falls on a round body left of its middle, in bands; −1 and 1 are its edges. */
const BANDS: readonly (readonly [until: number, tone: number])[] = [
  [-0.8, -0.05],
  [-0.55, 0.14],
  [-0.2, 0.26],
  [0.1, 0.08],
  [0.42, -0.1],
  [0.74, -0.26],
  [9, -0.42],
];
const roundness = (u: number): number => BANDS.find(([until]) => u <= until)![1]; // the last band has no end

/** A round body, row by row, from its half widths. */
function turn(art: Art, top: number, halfWidths: readonly number[], colour: string): void {
  halfWidths.forEach((half, i) => {
    for (let x = Math.ceil(MIDDLE - half); x <= MIDDLE + half; x++) {
      art.dot(x, top + i, shade(colour, roundness((x - MIDDLE) / half)));
    }
  });
}

function paintBarrel(art: Art, { variant, style, damaged }: PropLook): void {
  const [base, light, dark] = style.wood;
  const halves = Array.from({ length: 20 }, (_, i) => 8.5 + 2.4 * Math.sin((Math.PI * (i + 1)) / 21));
  turn(art, 7, halves, base);
  for (const stave of [-0.62, -0.2, 0.24, 0.66]) {
    halves.forEach((half, i) => {
      art.tint(Math.round(MIDDLE + stave * half), 7 + i, -0.32);
    });
  }
  for (const y of [11, 12, 21, 22]) {
    const half = halves[y - 7];
    for (let x = Math.ceil(MIDDLE - half); x <= MIDDLE + half; x++) {
      art.dot(x, y, shade(IRON, roundness((x - MIDDLE) / half) * 1.6 - (y % 2 ? 0 : 0.22)));
    }
  }
  art.ellipse(MIDDLE, 6.5, 9.5, 3.4, shade(light, 0.15));
  art.ellipse(MIDDLE, 6.8, 8.2, 2.6, variant === 1 ? HOLLOW : base);
  if (variant === 1) art.row(11, 20, 8, shade(dark, -0.3));
  else for (const x of [11, 15, 19]) art.column(x, 5, 8, dark);
  if (!damaged) return;
  art.rect(17, 14, 20, 18, HOLLOW);
  art.dot(17, 14, dark);
  art.dot(20, 18, dark);
  art.line(18, 13, 14, 8, HOLLOW);
  art.line(19, 18, 16, 25, HOLLOW);
}

const BLOSSOM = "#ffe066";
const BERRY = "#e8324a";
const BLOOMS = points("8,17 15,10 22,15 13,20 24,22");

/** The bush's tufts, back to front: place, radius, and how much light they get. */
const TUFTS: readonly (readonly [x: number, y: number, r: number, tone: 0 | 1 | 2])[] = [
  [15.5, 11, 6, 0],
  [9, 15, 5, 0],
  [22.5, 15, 5, 0],
  [12, 10.5, 3.8, 2],
  [18.5, 9.5, 4, 2],
  [6.5, 19, 4.6, 1],
  [25, 19, 4.2, 0],
  [14, 15.5, 4.4, 2],
  [21.5, 15, 3.8, 1],
  [10, 20.5, 4.4, 1],
  [17.5, 20.5, 4.8, 1],
  [23.5, 21.5, 3.6, 0],
];
/** Single leaves of a tuft that catch the light or lie in the shade, as shares of its radius. */
const LEAVES = points("-0.6,0.35 -0.1,0.6 0.45,0.3 0.5,-0.35 -0.7,-0.2");

function paintBush(art: Art, { variant, style }: PropLook): void {
  const [dark, middle, light] = style.bush;
  // Tufts from back to front, each with a lit crown and the shade that it throws on those behind.
  for (const [x, y, r, tone] of TUFTS) {
    art.ellipse(x, y, r + 0.8, r + 0.4, shade(dark, -0.28));
    art.ellipse(x, y, r, r * 0.85, tone ? middle : dark);
    art.ellipse(x - 0.6, y - r * 0.3, r * 0.6, r * 0.42, tone ? shade(middle, 0.12) : shade(dark, 0.12));
    if (tone > 1) art.ellipse(x - 0.8, y - r * 0.42, r * 0.42, r * 0.26, light);
    for (const [dx, dy] of LEAVES) art.tint(Math.round(x + dx * r), Math.round(y + dy * r), dy > 0 ? -0.22 : 0.2);
  }
  if (variant === 0) return;
  for (const [x, y] of BLOOMS) {
    if (variant === 1) {
      art.row(x - 1, x + 1, y, BLOSSOM);
      art.column(x, y - 1, y + 1, BLOSSOM);
      art.dot(x, y, "#e08a20");
    } else {
      art.rect(x, y, x + 1, y + 1, BERRY);
      art.dot(x, y, shade(BERRY, 0.6));
      art.dot(x + 1, y + 1, shade(BERRY, -0.35));
    }
  }
}

/** Half widths from the rim to the foot. */
const SLIM = [5, 5, 3.5, 3, 3, 3.5, 5, 6.5, 7.5, 8, 8.5, 8.5, 8.5, 8, 7.5, 7, 6.5, 6, 5.5, 5, 4.5, 4.5, 5, 5];
const ROUND = [6.5, 6.5, 5, 5, 6, 8, 9.5, 10.5, 11, 11, 11, 11, 10.5, 10, 9, 8, 7, 6, 6.5, 6.5];

function paintVase(art: Art, { variant, style, damaged }: PropLook): void {
  const [base, light, dark] = style.clay;
  const halves = variant === 2 ? ROUND : SLIM;
  const top = ART_H - 1 - halves.length;
  if (variant === 1) {
    for (const side of [-1, 1]) {
      const x = (away: number): number => Math.round(MIDDLE + side * away);
      art.line(x(4), top + 3, x(8), top + 3, side < 0 ? light : base);
      art.line(x(9), top + 4, x(9), top + 7, side < 0 ? light : dark);
      art.line(x(8), top + 8, x(7), top + 9, dark);
    }
  }
  turn(art, top, halves, base);
  art.row(Math.ceil(MIDDLE - halves[0]), Math.floor(MIDDLE + halves[0]), top, shade(light, 0.25));
  art.row(Math.ceil(MIDDLE - halves[0]) + 1, Math.floor(MIDDLE + halves[0]) - 1, top + 1, HOLLOW);
  // The band: a zigzag between two lines.
  const band = top + (variant === 2 ? 8 : 10);
  for (let i = 0; i < 5; i++) {
    const half = halves[band - top + i];
    for (let x = Math.ceil(MIDDLE - half); x <= MIDDLE + half; x++) {
      const zigzag = i === 2 + (Math.abs((x % 4) - 2) - 1);
      if (i === 0 || i === 4 || zigzag) art.dot(x, band + i, shade(dark, roundness((x - MIDDLE) / half)));
    }
  }
  const shine = Math.round(MIDDLE - halves[9] * 0.55);
  art.column(shine, top + 7, top + 9, shade(light, 0.5));
  if (!damaged) return;
  art.rect(17, top, 19, top + 2, HOLLOW);
  art.line(17, top + 2, 14, top + 8, HOLLOW);
  art.line(14, top + 8, 18, top + 13, HOLLOW);
}

const PAINTERS: Record<PropType, (art: Art, look: PropLook) => void> = {
  crate: paintCrate,
  barrel: paintBarrel,
  bush: paintBush,
  vase: paintVase,
};

const OUTLINE = -0.62;

/** The tone from which the outline is made: the darkest of what the prop is made of. */
function darkest(type: PropType, style: PropStyle): string {
  if (type === "bush") return style.bush[0];
  return type === "vase" ? style.clay[2] : style.wood[2];
}

export function paintProp(look: PropLook): Art {
  const art = new Art();
  PAINTERS[look.type](art, look);
  art.outline(shade(darkest(look.type, look.style), OUTLINE));
  return art;
}

/** Boards that lie about: x and y of both ends. */
const SPLINTERS = points("13,18,19,20 5,22,13,20 9,20,16,25 17,22,26,20 15,25,23,22 4,25,9,25");
/** Corners of clay: place and size. */
const SHARDS = points("4,23,3 9,20,2 22,20,3 25,24,2 6,18,1 20,25,2");
/** Place and height. */
const STUBBLE = points("6,2 8,4 11,6 14,4 17,6 20,5 23,3 25,2");

const RUBBLE: Record<PropType, (art: Art, style: PropStyle) => void> = {
  crate(art, { wood: [base, light, dark] }) {
    for (const [x0, y0, x1, y1] of SPLINTERS) {
      art.line(x0, y0, x1, y1, light);
      art.line(x0, y0 + 1, x1, y1 + 1, base);
      art.dot(x1, y1 + 1, dark);
    }
  },
  barrel(art, style) {
    RUBBLE.crate(art, style);
    art.ellipse(MIDDLE, 22, 9, 3.4, IRON);
    art.ellipse(MIDDLE, 21.6, 9, 3, shade(IRON, 0.3));
    art.ellipse(MIDDLE, 22, 7.4, 2.1, shade(style.wood[2], -0.4));
  },
  bush(art, { bush: [dark, middle, light] }) {
    for (const [x, height] of STUBBLE) {
      art.column(x, 25 - height, 25, middle);
      art.column(x + 1, 26 - height, 25, dark);
      art.dot(x, 25 - height, light);
    }
  },
  vase(art, { clay: [base, light, dark] }) {
    // Its foot still stands, with a jagged rim.
    art.rect(12, 21, 19, 25, base);
    art.rect(13, 21, 18, 21, HOLLOW);
    art.column(12, 19, 24, light);
    art.column(15, 22, 24, light);
    art.column(19, 20, 25, dark);
    art.row(13, 18, 25, dark);
    for (const [x, y, size] of SHARDS) {
      for (let i = 0; i < size; i++) art.row(x, x + size - 1 - i, y + i, i ? base : light);
      art.dot(x, y + size - 1, dark);
    }
  },
};

/** What lies there once it is broken. */
export function paintRubble(type: PropType, style: PropStyle): Art {
  const art = new Art();
  RUBBLE[type](art, style);
  art.outline(shade(darkest(type, style), OUTLINE));
  return art;
}
