/**
 * A rift, painted anew in every frame in cells of two stage units: a ring of broken stone, and in it a whirl that looks
 * back now and then.
 */
import { type Picture, painted } from "../../core/painting";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Rift } from "./rift";

type Ctx = CanvasRenderingContext2D;

export interface RiftPicture {
  draw(ctx: Ctx, game?: Game): void;
}

declare module "./rift" {
  // Merging only tells the compiler about draw; the method itself exists on rifts once
  // setupRiftDraw has run.
  interface Rift extends RiftPicture {}
}

interface RiftPalette {
  /** From the depth to the edge of the whirl. */
  whirl: readonly string[];
  /** What lies between a shrunken whirl and its ring. */
  lid: string;
  rim: string;
  rimBright: string;
  spikes: readonly string[];
  /**
   * Read by position in stoneAt: base, light, lightest, dark.
   */
  stones: readonly string[];
  crack: string;
  glow: string;
  glowK: number;
  smoke: readonly string[];
  sparks: readonly string[];
  glint: string;
}

const DARK: RiftPalette = {
  whirl: ["#05020a", "#12061e", "#24093a", "#3e1258", "#6a2290"],
  lid: "#05020a",
  rim: "#c0306a",
  rimBright: "#ff6a9a",
  spikes: ["#8a1028", "#d02040", "#ff5a78"],
  stones: ["#2a2430", "#3c3446", "#55495f", "#1a1420"],
  crack: "#0c0812",
  glow: "#ff2050",
  glowK: 0.28,
  smoke: ["#0a0410", "#2a1040"],
  sparks: ["#ff5a9a", "#c07aff"],
  glint: "#7af0ff",
};

const HOLY: RiftPalette = {
  whirl: ["#f0a820", "#ffcc40", "#ffe27a", "#fff2b8", "#fffdf0"],
  lid: "#ffcc40",
  rim: "#ffd23c",
  rimBright: "#ffffff",
  spikes: ["#b07a10", "#ffd23c", "#fff6c0"],
  stones: ["#c8bca8", "#ddd2bc", "#f0e8d6", "#8a806e"],
  crack: "#6a604e",
  glow: "#ffd23c",
  glowK: 0.35,
  smoke: ["#fff6c8", "#ffe27a"],
  sparks: ["#ffffff", "#ffd23c"],
  glint: "#ffffff",
};

/** Stage units of a cell; half the opening in cells; half the picture of the ring. */
const CELL = 2;
const OPENING = { rx: 13, ry: 6.5 };
/**
 * The stone reaches at most 1.16 + 0.44 + 0.08 = 1.68 times the half opening, which is 21.8 cells
 * across and 10.9 down, so it fits. A larger opening or a thicker ring needs a larger picture.
 */
const RING = { w: 22, h: 14 };
/** A closed rift is small and dim. */
const SHUT = 0.45;
const SPIKES = 7;

interface Cell {
  x: number;
  y: number;
  /** Direction from the centre, and distance as a share of the way to the edge. */
  a: number;
  n: number;
}

/** A wave round the circle that never looks regular. */
const wobble = (a: number, phase: number): number =>
  0.5 * Math.sin(3 * a + phase) + 0.3 * Math.sin(7 * a + 2.3 * phase) + 0.2 * Math.sin(13 * a + 1.7 * phase);

/** How far the opening reaches in a direction. */
const edge = (a: number): number => 1 + 0.16 * wobble(a, 1.3);

/**
 * Dividing by the half axes turns the ellipse into a circle, so this is not the angle seen on the
 * screen. As y grows downwards, positive angles lie in the lower half.
 */
const angleOf = (x: number, y: number): number => Math.atan2(y / OPENING.ry, x / OPENING.rx);
const reachOf = (x: number, y: number): number => Math.hypot(x / OPENING.rx, y / OPENING.ry);

/**
 * Cells come row by row and from left to right, and drawWhirl relies on that order to join
 * neighbours. The rows must stay whole numbers, which needs an even RING.h, because whirlColour
 * tells odd rows from even ones.
 */
function cellsOfOpening(): Cell[] {
  const cells: Cell[] = [];
  for (let y = -RING.h / 2 - 2; y <= RING.h / 2 + 2; y++) {
    for (let x = -RING.w; x < RING.w; x++) {
      const a = angleOf(x, y);
      const n = reachOf(x, y) / edge(a);
      if (n <= 1) cells.push({ x, y, a, n });
    }
  }
  return cells;
}

/**
 * The outline never changes with time, so the cells are worked out once and a frame only picks
 * their colours.
 */
const opening = cellsOfOpening();
const rings = new Map<RiftPalette, Picture>();

/** Eleven stones of different widths, lit from above, with a joint between any two. */
function stoneAt(palette: RiftPalette, a: number, depth: number, up: number): string {
  // Runs from 0 to 11 round the circle, and the whole part numbers the stone. The sine shifts the
  // joints to make widths uneven, yet is too weak to make the count run backwards. At a = 0 the
  // turn is 5.5, the middle of stone 5.
  const turn = ((a + Math.PI) / (2 * Math.PI)) * 11 + 0.35 * Math.sin(3 * a);
  if (turn % 1 < 0.13) return palette.crack;
  const [base, light, lightest, dark] = palette.stones;
  if (depth > 0.82) return dark;
  // Light from above misses the inner face of the upper half and strikes that of the lower half.
  if (depth < 0.25) return up > 0 ? dark : light;
  const tone = (Math.floor(turn) * 7) % 3;
  if (up > 0.25) return tone === 1 ? lightest : light;
  return tone === 0 ? light : base;
}

function paintRing(palette: RiftPalette): Picture {
  return painted(2 * RING.w, 2 * RING.h, (ctx) => {
    for (let y = -RING.h; y < RING.h; y++) {
      for (let x = -RING.w; x < RING.w; x++) {
        const a = angleOf(x, y);
        const from = edge(a);
        // Between 0.2 and 0.44 of the half opening, and a little more in the lower half, so that
        // the near side looks thicker.
        const width = 0.32 + 0.12 * wobble(a, 4.1) + (y > 0 ? 0.08 : 0);
        const depth = (reachOf(x, y) - from) / width;
        if (depth <= 0 || depth > 1) continue;
        ctx.fillStyle = stoneAt(palette, a, depth, -Math.sin(a));
        ctx.fillRect(x + RING.w, y + RING.h, 1, 1);
      }
    }
    ctx.fillStyle = palette.crack;
    // Nine cracks of 3 to 5 cells go over the finished stones; k = 1 gets 3 + 5 % 3 = 5. The sines
    // keep them from being evenly spaced or straight.
    for (let k = 0; k < 9; k++) {
      const a = (2 * Math.PI * (k + 0.3 * Math.sin(5 * k))) / 9;
      const from = edge(a) + 0.3;
      const length = 3 + ((k * 5) % 3);
      for (let i = 0; i < length; i++) {
        const reach = from + 0.09 * i;
        const bent = a + 0.05 * Math.sin(2.4 * i + k);
        const x = Math.round(reach * OPENING.rx * Math.cos(bent));
        ctx.fillRect(x + RING.w, Math.round(reach * OPENING.ry * Math.sin(bent)) + RING.h, 1, 1);
      }
    }
  });
}

function ringOf(palette: RiftPalette): Picture {
  let ring = rings.get(palette);
  if (!ring) rings.set(palette, (ring = paintRing(palette)));
  return ring;
}

/** One cell, or a few of them in a row. */
function dot(ctx: Ctx, colour: string, x: number, y: number, w = 1, h = 1): void {
  ctx.fillStyle = colour;
  ctx.fillRect(CELL * x, CELL * y, CELL * w, CELL * h);
}

/**
 * Dividing by f shrinks the whirl while the cells stay the same. At f = 0.45 a cell at n = 0.5 has
 * depth 1.11 and shows the lid, and one at 0.4 has depth 0.89 and belongs to the rim; at f = 1
 * both lie inside the whirl.
 */
function whirlColour(palette: RiftPalette, { a, n, y }: Cell, f: number, t: number, open: boolean): string {
  const depth = n / f;
  if (depth > 1) return palette.lid;
  if (depth > 0.86) return Math.sin(6 * a + t / 8) > 0.3 ? palette.rimBright : palette.rim;
  if (depth < 0.18) return palette.whirl[0];
  const turn = t * (open ? 0.07 : 0.025);
  // The first sine gives two arms, wound up by the depth; the second roughens them, and odd rows
  // are raised slightly.
  const swirl = Math.sin(2 * a - 7 * depth + 2 * turn) + 0.35 * Math.sin(5 * a + 3 * turn) + (y & 1 ? 0.04 : 0);
  if (swirl > 0.95) return palette.whirl[4];
  if (swirl > 0.4) return palette.whirl[3];
  return palette.whirl[swirl > -0.2 ? 2 : 1];
}

/** Neighbours of one colour are filled at once. */
function drawWhirl(ctx: Ctx, palette: RiftPalette, f: number, t: number, open: boolean): void {
  let colour = "";
  // No row equals NaN, so the first cell always begins a new run.
  let [left, right, row] = [0, 0, Number.NaN];
  for (const cell of opening) {
    const next = whirlColour(palette, cell, f, t, open);
    if (next === colour && cell.y === row && cell.x === right) {
      right++;
      continue;
    }
    if (colour) dot(ctx, colour, left, row, right - left);
    colour = next;
    row = cell.y;
    left = cell.x;
    right = left + 1;
  }
  // The loop paints a run only when the next one begins, so the last is still waiting here.
  dot(ctx, colour, left, row, right - left);
}

/** Teeth round the lower lip. */
function drawSpikes(ctx: Ctx, { spikes }: RiftPalette, f: number, t: number): void {
  for (let k = 0; k < SPIKES; k++) {
    // These angles lie in the half where the sine is negative, and y is negated below, which puts
    // the teeth on the lower lip. For the same reason the edge is asked at −a.
    const a = Math.PI + ((k + 0.5) * Math.PI) / SPIKES;
    const x = Math.round(OPENING.rx * f * edge(-a) * Math.cos(a));
    const y = Math.round(-OPENING.ry * f * edge(-a) * Math.sin(a));
    // From 1 to 5 cells when fully open and 1 or 2 when shut, so a tooth never vanishes.
    const height = Math.round((3 + 1.6 * Math.sin(t / 16 + 1.9 * k)) * f);
    dot(ctx, spikes[0], x - 1, y, 3);
    dot(ctx, spikes[1], x, y - height + 1, 1, height);
    dot(ctx, spikes[2], x, y - height);
  }
}

/** Something in there opens its eye, blinks twice, and shuts it again. */
function drawGlint(ctx: Ctx, { glint }: RiftPalette, holy: boolean, t: number): void {
  // In a cycle of 300 steps the eye is open from 151 to 249, apart from the two blinks.
  const now = t % 300;
  const shuts = (now >= 191 && now <= 195) || (now >= 231 && now <= 234);
  if (now < 151 || now > 249 || shuts) return;
  if (holy) {
    dot(ctx, glint, -2, 0, 5);
    dot(ctx, glint, 0, -2, 1, 5);
    return;
  }
  dot(ctx, glint, -3, 0, 7);
  dot(ctx, "#ffffff", -1, 0, 3);
}

function drawRising(ctx: Ctx, { smoke, sparks }: RiftPalette, t: number): void {
  // Fading multiplies the transparency that was set before, which is put back at the end.
  const alpha = ctx.globalAlpha;
  for (let k = 0; k < 7; k++) {
    // The puffs share a cycle of 80 steps and start 23 apart, so they don't rise together.
    const age = ((t + 23 * k) % 80) / 80;
    const x = Math.round(9 * Math.sin(2.4 * k) + 2 * Math.sin(t / 20 + k));
    ctx.globalAlpha = alpha * 0.7 * (1 - age);
    dot(ctx, smoke[k % 2], x, Math.round(-2 - 15 * age), 2, 2);
  }
  for (let k = 0; k < 4; k++) {
    const age = ((t + 17 * k) % 56) / 56;
    ctx.globalAlpha = alpha * (1 - age);
    dot(ctx, sparks[k % 2], Math.round(8 * Math.sin(1.7 * k + 0.8) + Math.sin(t / 9 + k)), Math.round(-20 * age));
  }
  ctx.globalAlpha = alpha;
}

export function setupRiftDraw(): void {
  // The prototype is taken from G.Rift, so setupRift has to run first.
  extend<Rift, RiftPicture>(G.Rift.prototype, {
    draw(ctx, game) {
      const { x, y, holy, animT: t } = this;
      const palette = holy ? HOLY : DARK;
      // Without a game or a room the rift is drawn as open.
      const open = game?.room?.cleared ?? true;
      // Grows from 0.45 to 1 over the first 30 steps; halfway it is 0.45 + 0.55 × 0.5 = 0.725. In
      // a room that isn't cleared it stays at 0.45 whatever its age.
      const f = open ? SHUT + (1 - SHUT) * this.grown : SHUT;
      G.FX.glow(ctx, x, y + 6, 56 * f + 4 * Math.sin(t / 20), palette.glow, palette.glowK * f);
      ctx.save();
      // Whole coordinates and no smoothing keep the cells sharp. From here on, dot counts from the
      // centre of the rift.
      ctx.translate(Math.round(x), Math.round(y + 6));
      ctx.imageSmoothingEnabled = false;
      ctx.drawImage(ringOf(palette), -CELL * RING.w, -CELL * RING.h, 2 * CELL * RING.w, 2 * CELL * RING.h);
      drawWhirl(ctx, palette, f, t, open);
      drawSpikes(ctx, palette, f, t);
      if (open) {
        drawGlint(ctx, palette, holy, t);
        drawRising(ctx, palette, t);
      }
      ctx.restore();
    },
  });
}
