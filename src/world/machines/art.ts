/** The bodies of the two machines, painted in code: whole, and as a wreck. Everything that moves is drawn over them. */
import { hexOf, rgb, shade } from "../../core/colours";
import type { Picture } from "../../core/painting";
import { Art, toSurface } from "../pixel-art";

export interface MachineBody {
  /** The picture's corner, in its own pixels, seen from the machine's place. */
  left: number;
  top: number;
  paint(): Art;
}

const OUTLINE = "#1c0c14";

const RED = { base: "#c8283a", light: "#ee5c5c", dark: "#8a1628", deep: "#5a0c1c" };
const GOLD = { base: "#f0b83c", light: "#ffe890", dark: "#a06a14" };
const HOLLOW = "#170a14";

/** Columns of the arch on top, from its first row down. */
const ARCH = [
  [8, 19],
  [5, 22],
  [3, 24],
  [2, 25],
];

function paintSlot(): Art {
  const art = new Art(30, 37);
  ARCH.forEach(([from, to], i) => {
    art.row(from, to, 1 + i, i ? RED.base : GOLD.base);
    art.dot(from, 1 + i, GOLD.light);
    art.dot(to, 1 + i, GOLD.dark);
  });
  art.rect(2, 5, 25, 33, RED.base);
  art.column(2, 5, 33, RED.light);
  art.column(25, 5, 33, RED.dark);
  art.rect(24, 11, 24, 33, RED.dark);

  // The sign: the orb with its star, between two chevrons.
  art.rect(5, 5, 22, 9, RED.deep);
  art.row(5, 22, 4, GOLD.dark);
  art.ellipse(13.5, 7, 2.6, 2.4, "#2aa8a0");
  art.rect(13, 6, 14, 7, "#ffd23c");
  for (const side of [-1, 1]) {
    for (const away of [5, 7]) {
      const x = (far: number): number => Math.round(13.5 + side * far);
      art.dot(x(away), 6, GOLD.base);
      art.dot(x(away + 1), 7, GOLD.light);
      art.dot(x(away), 8, GOLD.base);
    }
  }

  // The reels' frame.
  art.rect(4, 10, 23, 20, GOLD.base);
  art.row(4, 23, 10, GOLD.light);
  art.row(4, 23, 20, GOLD.dark);
  art.rect(5, 11, 22, 19, HOLLOW);

  // The buttons' shelf and the tray.
  art.rect(4, 21, 23, 24, shade(RED.deep, -0.2));
  art.row(3, 24, 25, RED.light);
  art.rect(6, 27, 21, 30, HOLLOW);
  art.row(5, 22, 31, "#c8c8d8");
  art.row(6, 21, 32, "#8a8a9c");
  art.column(5, 27, 30, RED.deep);
  art.rect(1, 34, 26, 35, RED.deep);
  art.row(1, 26, 34, GOLD.dark);

  // Where the lever sits.
  art.rect(26, 13, 27, 18, "#6a6a7c");
  art.column(26, 13, 18, "#a8a8ba");
  art.outline(OUTLINE);
  return art;
}

const WHITE = { base: "#dcd8e4", light: "#f8f6fc", dark: "#a89fb4", deep: "#74697f" };

function paintBlood(): Art {
  const art = new Art(31, 44);
  art.row(6, 19, 8, WHITE.light);
  art.rect(3, 9, 22, 10, WHITE.light);
  art.rect(1, 11, 24, 40, WHITE.base);
  art.column(1, 11, 40, WHITE.light);
  art.column(2, 11, 40, WHITE.light);
  art.rect(23, 11, 24, 40, WHITE.dark);
  art.row(1, 24, 26, WHITE.dark);
  art.row(1, 24, 34, WHITE.dark);

  // The tank's fittings; its glass is alive.
  art.rect(7, 11, 18, 25, WHITE.deep);
  art.rect(8, 12, 17, 24, HOLLOW);
  art.row(8, 17, 12, "#c8c8d8");
  art.row(8, 17, 24, "#8a8a9c");

  // The screen.
  art.rect(3, 27, 22, 33, WHITE.deep);
  art.rect(4, 28, 21, 32, "#06140e");

  // The chute, and what ran down below it.
  art.rect(8, 36, 17, 39, HOLLOW);
  art.row(7, 18, 35, "#c8c8d8");
  art.row(8, 17, 40, "#8a8a9c");
  for (const [x, to] of [
    [5, 40],
    [6, 38],
    [20, 39],
  ]) {
    art.column(x, 36, to, "#a01830");
  }
  art.rect(1, 41, 24, 42, WHITE.deep);
  art.column(8, 41, 42, WHITE.dark);
  art.column(17, 41, 42, WHITE.dark);

  // The tube that leaves its side and bends down to the needle.
  art.row(25, 27, 17, "#d8a8b4");
  art.column(27, 18, 30, "#d8a8b4");
  art.column(28, 17, 30, "#8a5866");
  art.outline(OUTLINE);
  return art;
}

/** The same without its colours, and with a few holes where the case burst, each with cracks. */
function wreck(art: Art): Art {
  art.pixels.forEach((colour, i) => {
    if (!colour) return;
    const channels = rgb(colour);
    const grey = 0.3 * channels[0] + 0.59 * channels[1] + 0.11 * channels[2];
    art.pixels[i] = hexOf(channels.map((value) => 0.72 * (0.22 * value + 0.78 * grey)));
  });
  const { w, h } = art;
  for (const [x, y, r] of [
    [0.26, 0.3, 2.4],
    [0.66, 0.56, 3],
    [0.3, 0.8, 2],
  ]) {
    const [cx, cy] = [Math.round(x * w), Math.round(y * h)];
    art.ellipse(cx, cy, r, r * 0.8, HOLLOW);
    art.line(cx, cy, cx - r - 3, cy - r - 2, HOLLOW);
    art.line(cx, cy, cx + r + 2, cy + r + 3, HOLLOW);
    art.line(cx, cy, cx + r + 3, cy - r, HOLLOW);
  }
  return art;
}

export const SLOT_BODY: MachineBody = { left: -14, top: -22, paint: paintSlot };
export const BLOOD_BODY: MachineBody = { left: -13, top: -28, paint: paintBlood };

const pictures = new Map<MachineBody, [whole: Picture, wreck: Picture]>();

export function bodyPicture(body: MachineBody, broken: boolean): Picture {
  let pair = pictures.get(body);
  if (!pair) pictures.set(body, (pair = [toSurface(body.paint()), toSurface(wreck(body.paint()))]));
  return pair[broken ? 1 : 0];
}
