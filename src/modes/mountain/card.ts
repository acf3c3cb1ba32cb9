/** The mountain on the mode screen: a night over the peak, painted once, and the trainer waiting on it. */
import { type Picture, painted } from "../../core/painting";
import { extend, G } from "../../namespace";
import type { MountainModule } from "./mountain";
import { drawTrainer } from "./trainer";

type Ctx = CanvasRenderingContext2D;

export interface MountainCard {
  /** Into the rectangle of a card, given by its upper left corner. */
  cardScene(ctx: Ctx, x: number, y: number, w: number, h: number, frame: number): void;
}

declare module "./mountain" {
  interface MountainModule extends MountainCard {}
}

interface Backdrop {
  picture: Picture;
  /** The summit's highest point, in pixels of the card. */
  summitX: number;
  summitY: number;
}

/** A picture at half the card's size. */
interface Canvas {
  sw: number;
  sh: number;
  /** A row of pixels of one colour. */
  line(x: number, y: number, length: number, colour: string): void;
}

const SKY = ["#060a1c", "#0a1230", "#101c44", "#172a5a", "#20386e", "#2c4a84", "#3c5e98"];
const RIDGES = [
  { base: 0.56, amp: 0.12, seed: 1.3, fill: "#26386a", cap: "#8aa4d8", depth: 2 },
  { base: 0.68, amp: 0.1, seed: 4.1, fill: "#1a2850", cap: "#c8d6f0", depth: 3 },
];

const ridge = (x: number, seed: number): number =>
  0.5 * Math.sin(0.11 * x + seed) + 0.3 * Math.sin(0.27 * x + 2.1 * seed) + 0.2 * Math.sin(0.63 * x + 0.7 * seed);

function paintSky({ sw, sh, line }: Canvas): void {
  for (let row = 0; row < sh; row++) {
    const band = Math.floor((row / (0.75 * sh)) * SKY.length);
    line(0, row, sw, SKY[Math.min(SKY.length - 1, band)]);
  }
  for (let e = 0; e < 46; e++) {
    line(Math.floor((53.7 * e) % sw), Math.floor((29.3 * e) % (0.55 * sh)), 1, e % 5 ? "#9ab0e0" : "#ffffff");
  }
}

function moonColour(dx: number, dy: number): string | null {
  const away = Math.hypot(dx, dy);
  if (away > 9) return null;
  if (away > 6) return (dx + dy) % 2 ? null : "rgba(200,220,255,.18)";
  const shaded = dx + dy > 3 || Math.hypot(dx - 2, dy + 1) < 1.6;
  return shaded ? "#c8d4f0" : "#f4f8ff";
}

function paintMoon({ sw, sh, line }: Canvas): void {
  const [mx, my] = [Math.round(0.82 * sw), Math.round(0.2 * sh)];
  for (let dy = -9; dy <= 9; dy++) {
    for (let dx = -9; dx <= 9; dx++) {
      const colour = moonColour(dx, dy);
      if (colour) line(mx + dx, my + dy, 1, colour);
    }
  }
}

function paintRidges({ sw, sh, line }: Canvas): void {
  for (const { base, amp, seed, fill, cap, depth } of RIDGES) {
    for (let column = 0; column < sw; column++) {
      const height = ridge(column, seed);
      const top = Math.round(base * sh + height * amp * sh);
      const snow = height < 0.15 ? depth : 0;
      const white = column % 7 < 3 ? cap : "#ffffff";
      for (let row = top; row < sh; row++) line(column, row, 1, row < top + snow ? white : fill);
    }
  }
}

/** Lit from the left; the snow ends in a ragged line. */
function paintPeak({ sw, sh, line }: Canvas, p: number, t0: number): void {
  for (let row = t0; row < sh; row++) {
    const a = (row - t0) / (sh - t0);
    const half = 5 + 0.42 * sw * a + 3 * ridge(row, 7.7) * a;
    const [left, right] = [Math.round(p - half), Math.round(p + half)];
    const snowLine = t0 + (sh - t0) * (0.32 + 0.05 * ridge(0.5 * row, 2.2));
    for (let x = left; x <= right; x++) {
      const lit = x < p - 0.05 * (row - t0);
      const snowy = row < snowLine + 3 * ridge(x, 3.3);
      const rock = x === left || x === right ? "#151c34" : lit ? "#4a5a80" : "#2c3658";
      line(x, row, 1, snowy ? (lit ? "#f4f8ff" : "#b8c8e4") : rock);
    }
  }
  line(p - 5, t0 - 1, 11, "#ffffff");
}

function paintFoot({ sw, sh, line }: Canvas): void {
  const mist = 0.78 * sh;
  for (let row = Math.ceil(mist); row < sh; row++) {
    line(0, row, sw, `rgba(210,226,250,${0.08 + (0.22 * (row - mist)) / (sh - mist)})`);
  }
  for (let column = 0; column < sw; column++) {
    const top = Math.round(sh - 5 - 5 * Math.max(0, ridge(column, 9.1)));
    for (let row = top; row < sh; row++) line(column, row, 1, row === top ? "#ffffff" : "#d8e4f6");
  }
}

function paintBackdrop(w: number, h: number): Backdrop {
  const [sw, sh] = [Math.ceil(w / 2), Math.ceil(h / 2)];
  const [p, t0] = [Math.round(sw / 2), Math.round(0.42 * sh)];
  const picture = painted(sw, sh, (ctx) => {
    const line = (x: number, y: number, length: number, colour: string): void => {
      ctx.fillStyle = colour;
      ctx.fillRect(x, y, length, 1);
    };
    const canvas = { sw, sh, line };
    paintSky(canvas);
    paintMoon(canvas);
    paintRidges(canvas);
    paintPeak(canvas, p, t0);
    paintFoot(canvas);
  });
  return { picture, summitX: 2 * p, summitY: 2 * (t0 - 1) };
}

/** By the card's size. */
const backdrops = new Map<string, Backdrop>();

function backdropFor(w: number, h: number): Backdrop {
  const key = `${w}x${h}`;
  let backdrop = backdrops.get(key);
  if (!backdrop) backdrops.set(key, (backdrop = paintBackdrop(w, h)));
  return backdrop;
}

function drawTwinkles(ctx: Ctx, x: number, y: number, w: number, h: number, frame: number): void {
  for (let r = 0; r < 8; r++) {
    if ((frame / 20 + 1.7 * r) % 4 > 1) continue;
    const [tx, ty] = [Math.round(x + ((97.3 * r) % w)), Math.round(y + ((41.1 * r) % (0.5 * h)))];
    ctx.fillRect(tx - 2, ty, 5, 1);
    ctx.fillRect(tx, ty - 2, 1, 5);
  }
}

function drawFlurry(ctx: Ctx, x: number, y: number, w: number, h: number, frame: number): void {
  for (let r = 0; r < 36; r++) {
    ctx.globalAlpha = 0.35 + 0.2 * (r % 3);
    const dx = (71.3 * r + frame * (0.8 + 0.3 * (r % 4))) % w;
    const dy = (37.9 * r + frame * (0.5 + 0.25 * (r % 3))) % h;
    ctx.fillRect(Math.round(x + dx), Math.round(y + dy), 2, 2);
  }
  for (let r = 0; r < 4; r++) {
    const phase = (frame / 90 + 0.27 * r) % 1;
    const left = x + phase * (w + 80) - 40;
    const top = Math.round(y + h * (0.25 + 0.16 * r));
    ctx.globalAlpha = 0.35 * Math.sin(phase * Math.PI);
    ctx.fillRect(left, top, 26, 1);
    ctx.fillRect(left + 8, top + 3, 14, 1);
  }
}

export function setupMountainCard(): void {
  extend<MountainModule, MountainCard>(G.Plateado, {
    cardScene(ctx, x, y, w, h, frame) {
      ctx.save();
      ctx.imageSmoothingEnabled = false;
      const { picture, summitX, summitY } = backdropFor(w, h);
      ctx.drawImage(picture, x, y, 2 * picture.width, 2 * picture.height);
      ctx.fillStyle = "#ffffff";
      drawTwinkles(ctx, x, y, w, h, frame);
      const lift = Math.round(Math.sin(frame / 40));
      drawTrainer(ctx, "idle", { x: x + summitX, y: y + summitY + 2, lift, scale: 1.5, shadow: 13 });
      ctx.fillStyle = "#ffffff";
      drawFlurry(ctx, x, y, w, h, frame);
      ctx.restore();
    },
  });
}
