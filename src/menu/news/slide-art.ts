/** What poses on a slide: a creature, an item, a sign or a flag. */
import type { Vector } from "../../core/math";
import { G } from "../../namespace";
import type { NewsSlide, SlideArt } from "./slides";

type Ctx = CanvasRenderingContext2D;

/** Where it stands, and at which scale. */
export interface ArtSpot extends Vector {
  /**
   * Creatures, items and the flag's place scale with it; the logos and the flag's cells only
   * compare it with 1 to pick a whole pixel size.
   */
  k: number;
  /**
   * Drives all movement through sines, so the same frame number gives the same pose.
   */
  frame: number;
}

/**
 * `??` passes over null and undefined only: an empty `v` is kept and does not fall back to `dex`.
 */
const pictureOf = ({ v, dex, sprite }: SlideArt): string => v ?? dex ?? sprite ?? "";

function drawCreature(ctx: Ctx, { art }: NewsSlide, { x, y, k, frame }: ArtSpot): void {
  const form = pictureOf(art);
  if (!(form in G.Sprites.manifest)) return;
  // The result is not awaited, so the rest is drawn in this same frame.
  void G.Sprites.needIdle(form);
  const { podY } = G.UI.altar(ctx, x, y + 8 * k, 2.4 * k);
  G.UI.standOn(ctx, form, x, podY, frame, { maxH: 78 * k, maxW: 110 * k, maxS: 3 * k });
}

function drawItem(ctx: Ctx, name: string, { col }: NewsSlide, { x, y, k, frame }: ArtSpot): void {
  // At scale 1 the item's centre hangs 34 above the ground and bobs 2 up and down.
  const middle = y - 34 * k + 2 * Math.sin(frame / 20);
  G.HUD.glow(ctx, x, middle, 50 * k, col, 0.35);
  G.UI.item(ctx, name, x, middle, Math.round(64 * k));
}

function drawDiscord(ctx: Ctx, _slide: NewsSlide, { x, y, k, frame }: ArtSpot): void {
  const scale = k < 1 ? 2 : 3;
  const left = x - 8 * scale;
  const top = y - 12 * scale - 22 * k + Math.round(2 * Math.sin(frame / 18));
  // The dark copy goes first, 2 right and 3 down, so that the white one covers all but its shadow.
  G.UI.discordLogo(ctx, left + 2, top + 3, "#1c2260", scale);
  G.UI.discordLogo(ctx, left, top, "#ffffff", scale);
}

function drawCup(ctx: Ctx, _slide: NewsSlide, { x, y, k, frame }: ArtSpot): void {
  const scale = k < 1 ? 2 : 3;
  G.UI.kofiLogo(ctx, x - 8 * scale, y - 13 * scale - 22 * k + Math.round(2 * Math.sin(frame / 18)), scale);
}

const BANDS = ["#2f55c8", "#f4f4fa", "#e0323e"];
const FLAG = { columns: 15, rows: 10 };

function drawFlag(ctx: Ctx, _slide: NewsSlide, { x, y, k, frame }: ArtSpot): void {
  const cell = k < 1 ? 2 : 4;
  const left = Math.round(x - (FLAG.columns * cell) / 2);
  const top = Math.round(y - 70 * k);
  const h = FLAG.rows * cell;
  ctx.fillStyle = "#7a4a24";
  // At scale 1 the pole runs from y - 72 to y: 40 of cloth, 30 below it and 2 above.
  ctx.fillRect(left - 3, top - 2, 3, h + 30 * k + 2);
  for (let column = 0; column < FLAG.columns; column++) {
    // Each column lags 0.55 radians behind the one to its left, so the wave runs away from the
    // pole.
    const wave = Math.sin(frame / 10 - 0.55 * column);
    const shift = Math.round(1.6 * wave * k);
    const at = left + column * cell;
    ctx.fillStyle = "#120c1c";
    // One pixel taller at both ends and painted before the band, which leaves a dark edge above
    // and below.
    ctx.fillRect(at, top + shift - 1, cell, h + 2);
    // Fifteen columns over three bands: 0 to 4 take the first colour, 5 to 9 the second, 10 to 14
    // the third. More columns would need more bands.
    ctx.fillStyle = BANDS[Math.floor(column / 5)];
    ctx.fillRect(at, top + shift, cell, h);
    ctx.fillStyle = "rgba(0,0,0,.18)";
    if (wave < -0.3) ctx.fillRect(at, top + shift, cell, h);
  }
}

const PAINTERS: Partial<Record<string, (ctx: Ctx, slide: NewsSlide, spot: ArtSpot) => void>> = {
  dex: drawCreature,
  item: (ctx, slide, spot) => drawItem(ctx, pictureOf(slide.art), slide, spot),
  // The picture is fixed here, so `v`, `dex` and `sprite` of a patch slide have no effect.
  patch: (ctx, slide, spot) => drawItem(ctx, "key-item/journal", slide, spot),
  discord: drawDiscord,
  kofi: drawCup,
  flag: drawFlag,
};

export const drawArt = (ctx: Ctx, slide: NewsSlide, spot: ArtSpot): void =>
  PAINTERS[slide.art.k ?? ""]?.(ctx, slide, spot);
