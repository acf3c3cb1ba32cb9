/** The pictures of what an account can spend: tokens, mega tickets and gold tickets. */
import { type Picture, painted } from "../core/painting";
import { faded } from "../fx/brush/faded";
import { linear } from "../fx/room/shapes";
import { G } from "../namespace";
import { readBack } from "../sprites/read-back";

type Ctx = CanvasRenderingContext2D;

/** Centred on x, y; the context stays as it was. */
export interface CurrencyIcons {
  /** `r` is the coin's radius. */
  ficha(ctx: Ctx, x: number, y: number, r: number): void;
  /** `t` is a unit: the picture is 4.4 of them wide and high. */
  ticket(ctx: Ctx, x: number, y: number, t: number, alpha?: number): void;
  goldTicket(ctx: Ctx, x: number, y: number, t: number, alpha?: number): void;
}

declare module "../namespace" {
  interface Namespace {
    GachaIcons: CurrencyIcons;
  }
}

const PICTURE = "key-item/raffle-ticket--mega";

/** From the darkest to the brightest pixel. */
const GOLD_RAMP = [
  [58, 32, 6],
  [150, 92, 16],
  [232, 170, 40],
  [255, 222, 110],
  [255, 248, 210],
];

/** Recolours by brightness, in place. */
function gild(pixels: Uint8ClampedArray): void {
  for (let i = 0; i < pixels.length; i += 4) {
    if (!pixels[i + 3]) continue;
    const light = (0.3 * pixels[i] + 0.59 * pixels[i + 1] + 0.11 * pixels[i + 2]) / 255;
    const place = Math.min(0.999, 1.15 * light) * (GOLD_RAMP.length - 1);
    const stop = Math.floor(place);
    for (let channel = 0; channel < 3; channel++) {
      const from = GOLD_RAMP[stop][channel];
      pixels[i + channel] = Math.round(from + (GOLD_RAMP[stop + 1][channel] - from) * (place - stop));
    }
  }
}

let golden: Picture | null = null;

/** Null until the picture has come, and as long as the browser keeps its pixels to itself. */
function goldenTicket(): Picture | null {
  const picture = golden ? null : G.Pix.itemImg(PICTURE);
  if (!picture) return golden;
  const { width, height } = picture;
  try {
    const image = readBack(picture, 0, 0, width, height);
    gild(image.data);
    golden = painted(width, height, (ctx) => ctx.putImageData(image, 0, 0));
  } catch {} // asked again at the next drawing
  return golden;
}

function withAlpha(ctx: Ctx, alpha = 1, paint: () => void): void {
  ctx.save();
  faded(ctx, alpha, paint);
  ctx.restore();
}

function drawPicture(ctx: Ctx, picture: CanvasImageSource, x: number, y: number, t: number): void {
  const side = Math.round(4.4 * t);
  ctx.imageSmoothingEnabled = false;
  ctx.drawImage(picture, Math.round(x) - side / 2, Math.round(y) - side / 2, side, side);
}

function ticketPath(ctx: Ctx, w: number, h: number, notch: number): void {
  ctx.beginPath();
  ctx.moveTo(-w / 2, -h / 2);
  ctx.lineTo(w / 2, -h / 2);
  ctx.arc(w / 2, 0, notch, -Math.PI / 2, Math.PI / 2, true);
  ctx.lineTo(w / 2, h / 2);
  ctx.lineTo(-w / 2, h / 2);
  ctx.arc(-w / 2, 0, notch, Math.PI / 2, -Math.PI / 2, true);
  ctx.closePath();
}

/** Stands in while the picture is on its way. */
function drawPlainTicket(ctx: Ctx, x: number, y: number, t: number): void {
  const w = 2.7 * t;
  const h = 1.8 * t;
  ctx.translate(x, y);
  ticketPath(ctx, w, h, 0.42 * t);
  ctx.fillStyle = linear(ctx, -w / 2, -h / 2, w / 2, h / 2, [0, "#ff9ad8"], [1, "#8a4bff"]);
  ctx.fill();
  ctx.lineWidth = Math.max(1, 0.2 * t);
  ctx.strokeStyle = "#3a1460";
  ctx.stroke();

  ctx.setLineDash([0.3 * t, 0.3 * t]);
  ctx.lineWidth = Math.max(0.5, 0.12 * t);
  ctx.strokeStyle = "rgba(255,255,255,.55)";
  ctx.beginPath();
  ctx.moveTo(0.2 * w, 0.2 * t - h / 2);
  ctx.lineTo(0.2 * w, h / 2 - 0.2 * t);
  ctx.stroke();

  ctx.fillStyle = "#fff";
  ctx.beginPath();
  ctx.moveTo(-0.2 * w, -0.28 * h);
  ctx.lineTo(-0.2 * w + 0.42 * t, 0);
  ctx.lineTo(-0.2 * w, 0.28 * h);
  ctx.lineTo(-0.2 * w - 0.42 * t, 0);
  ctx.fill();
}

export function setupCurrencyIcons(): void {
  G.GachaIcons = {
    ficha: (ctx, x, y, r) => G.HUD.fichaIcon(ctx, x, y, r),

    ticket: (ctx, x, y, t, alpha) =>
      withAlpha(ctx, alpha, () => {
        const picture = G.Pix.itemImg(PICTURE);
        if (picture) drawPicture(ctx, picture, x, y, t);
        else drawPlainTicket(ctx, x, y, t);
      }),

    goldTicket: (ctx, x, y, t, alpha) =>
      withAlpha(ctx, alpha, () => {
        const picture = goldenTicket();
        if (picture) {
          drawPicture(ctx, picture, x, y, t);
          return;
        }
        ctx.fillStyle = "#e8aa28";
        ctx.fillRect(Math.round(x - 1.4 * t), Math.round(y - t), Math.round(2.8 * t), Math.round(2 * t));
      }),
  };
}
