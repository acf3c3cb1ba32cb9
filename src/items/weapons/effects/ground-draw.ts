/** Puddles in coarse pixels, painted once for every kind and size. */
import { type Picture, painted } from "../../../core/painting";
import { G } from "../../../namespace";
import type { CreepKind, WCreep, WZone } from "./ground";

type Ctx = CanvasRenderingContext2D;
type Puddle = CreepKind | "ice";
type Tones = readonly [edge: string, middle: string, core: string];

const TURN = 2 * Math.PI;
const TONES: Record<Puddle, Tones> = {
  gas: ["#4a7a2a", "#8ad23c", "#d8ff8a"],
  lemon: ["#a08a10", "#ffe44d", "#fff8b0"],
  fire: ["#a02a10", "#ff6a20", "#ffd23c"],
  water: ["#1a4a8a", "#3a8ad8", "#9ad0ff"],
  ice: ["#3a78b8", "#8ad0f0", "#e8f8ff"],
  honey: ["#a06a10", "#e8a020", "#ffe08a"],
};

/**
 * A limit on memory, since a new radius means a new picture.
 */
const MOST_PICTURES = 60;
const puddles = new Map<string, Picture>();

function paintPuddle(kind: Puddle, radius: number): Picture {
  // Always even, so that the 2 by 2 blocks fill the picture exactly. A radius of 30 gives 32, and
  // a picture 64 wide and 32 high.
  const n = 2 * Math.ceil(radius / 2) + 2;
  const [edge, middle, core] = TONES[kind] ?? TONES.honey; // another page may name any kind
  return painted(2 * n, n, (ctx) => {
    for (let j = 0; j < n; j += 2) {
      for (let i = 0; i < 2 * n; i += 2) {
        const u = (i - n) / n;
        const v = (j - n / 2) / (n / 2);
        // Squared distance from the middle, 1 at the rim, with a ripple of up to 0.18 that frays
        // the outline. It depends on the pixel alone, so a puddle painted again looks the same.
        const d = u * u + v * v + 0.18 * Math.sin(0.9 * i + 1.3 * j);
        if (d > 1) continue;
        ctx.fillStyle = d > 0.72 ? edge : d > 0.25 ? middle : core;
        ctx.fillRect(i, j, 2, 2);
      }
    }
  });
}

function drawPuddle(ctx: Ctx, kind: Puddle, x: number, y: number, radius: number, alpha: number): void {
  // Whole radii keep the pictures few: 29.6 and 30.2 share one.
  const size = Math.round(radius);
  const key = `${kind}${size}`;
  let puddle = puddles.get(key);
  if (!puddle) {
    // Everything goes at once, and what is still in use is painted again at its next draw.
    if (puddles.size >= MOST_PICTURES) puddles.clear();
    puddle = paintPuddle(kind, size);
    puddles.set(key, puddle);
  }
  const before = ctx.globalAlpha;
  const smoothing = ctx.imageSmoothingEnabled;
  ctx.globalAlpha = alpha * before;
  // Smoothing would blur the coarse blocks; the position is rounded for the same reason.
  ctx.imageSmoothingEnabled = false;
  ctx.drawImage(puddle, Math.round(x - puddle.width / 2), Math.round(y - puddle.height / 2));
  ctx.imageSmoothingEnabled = smoothing;
  ctx.globalAlpha = before;
}

export function drawZone(ctx: Ctx, { x, y, r, life, max, ph }: WZone): void {
  const age = max - life;
  // It comes in from a quarter to full strength within 9 steps, and fades over the last 30: at
  // life 15 it is half gone.
  const fade = Math.min(1, life / 30, age / 12 + 0.25);
  drawPuddle(ctx, "ice", x, y, r, 0.55 * fade);
  const alpha = ctx.globalAlpha;
  ctx.globalAlpha = 0.8 * fade * alpha;
  ctx.strokeStyle = "#e8f8ff";
  ctx.lineWidth = 2;
  ctx.setLineDash([8, 6]);
  ctx.beginPath();
  ctx.ellipse(x, y, r, 0.5 * r, 0, 0, TURN);
  ctx.stroke();
  // There is no save and restore here, so the dashes have to be taken off by hand.
  ctx.setLineDash([]);

  ctx.globalAlpha = 0.9 * fade * alpha;
  ctx.fillStyle = "#ffffff";
  // Seven motes circle slowly between 0.2 and 0.9 of the radius, and bob 12 up and down. At age
  // 100 the first is at 0.48 of the radius, 4 above its path. Position follows from age and ph, so
  // nothing is stored for them.
  for (let k = 0; k < 7; k++) {
    const angle = ph + 0.9 * k + 0.02 * age;
    const away = r * (0.2 + 0.7 * ((0.37 * k + 0.004 * age) % 1));
    const bob = ((0.8 * age + 13 * k) % 24) - 12;
    ctx.fillRect(x + Math.cos(angle) * away - 1, y + 0.5 * Math.sin(angle) * away + bob - 1, 2, 2);
  }
  ctx.globalAlpha = alpha;
}

export function drawCreep(ctx: Ctx, { x, y, kind, r, life, max }: WCreep): void {
  // Quicker to appear than a field of ice: from 0.3 to full in 5 steps.
  const fade = Math.min(1, life / 30, (max - life) / 6 + 0.3);
  drawPuddle(ctx, kind, x, y, r, 0.78 * fade);
  // Lit for three steps out of six, which makes it flicker.
  if (kind === "fire" && life % 6 < 3) G.FX.glow(ctx, x, y - 4, r, "#ff8a3c", 0.25 * fade);
}
