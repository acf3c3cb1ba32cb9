/** The hand-made frames, drawn around a square portrait; `t` is the screen's own frame count. */
import { G } from "../../namespace";
import { type Border, type Ctx, disc, flames, hsl, icicles, lookHash, patchwork, ring } from "./look-shapes";

/**
 * Rings go from the widest to the narrowest, since each is painted over the one before: dark edge,
 * gold band, thin shine.
 */
function gold(ctx: Ctx, border: Border): void {
  const { x, y, size, band } = border;
  ring(ctx, border, "#6a4a0a", band + 2);
  ring(ctx, border, "#ffd23c");
  ring(ctx, border, "#fff0a0", 1, band - 0.5);
  ctx.fillStyle = "#fff6c8";
  // Studs sit on the middle of the band at the four corners. With x 10, size 40 and band 4 their
  // centres are at 8 and 52.
  for (const right of [x - band / 2, x + size + band / 2]) {
    for (const low of [y - band / 2, y + size + band / 2]) disc(ctx, right, low, 0.7 * band);
  }
}

function fire(ctx: Ctx, border: Border, t: number): void {
  ring(ctx, border, "#5a1400", border.band + 2);
  ring(ctx, border, "#ff6a1a");
  // The colours take turns by the flame's number, so neighbours differ.
  flames(ctx, border, t, { count: 7, half: 0.1, tall: 1.6, colourOf: (i) => (i % 2 ? "#ffb030" : "#ff5a10") });
}

function ice(ctx: Ctx, border: Border): void {
  ring(ctx, border, "#1a4a6a", border.band + 2);
  ring(ctx, border, "#9fe2ff");
  ring(ctx, border, "#ffffff", 1, border.band - 0.5);
  icicles(ctx, border, "#e6faff");
}

/** Smoke that leaves the band on all four sides. */
function shadow(ctx: Ctx, border: Border, t: number): void {
  const { x, y, size, band } = border;
  ring(ctx, border, "#120820", band + 2);
  ring(ctx, border, "#5a2a90");
  ctx.fillStyle = "#8a50d0";
  const alpha = ctx.globalAlpha;
  // Ten puffs, each a tenth of a 90-frame life after the last, so that the smoke never starts all
  // at once. A puff keeps its side and its place along it; with age it moves out by up to two
  // bands, grows and fades. At t = 45, puff 2 has age 0.7: 1.4 bands out, with a radius of 1.3
  // bands.
  for (let i = 0; i < 10; i++) {
    const way = lookHash(i) * size;
    const age = (t / 90 + i / 10) % 1;
    const out = 2 * band * age;
    const [puffX, puffY] = [
      [x + way, y - out],
      [x + size + out, y + way],
      [x + size - way, y + size + out],
      [x - out, y + size - way],
    ][i % 4];
    ctx.globalAlpha = alpha * 0.55 * (1 - age);
    disc(ctx, puffX, puffY, band * (0.6 + age));
  }
  // Each puff has set its own alpha, so the caller's must come back.
  ctx.globalAlpha = alpha;
}

function crystal(ctx: Ctx, border: Border, t: number): void {
  const { x, y, size, band } = border;
  const facets = ctx.createLinearGradient(x, y, x + size, y + size);
  facets.addColorStop(0, "#d8fbff");
  facets.addColorStop(0.5, "#5ad6ff");
  facets.addColorStop(1, "#c0f0ff");
  ring(ctx, border, "#0a3a4a", band + 2);
  ring(ctx, border, facets);

  const [top, foot] = [y - band, y + size + band];
  // The streak crosses from the left edge to the right in 120 frames. With x 0, size 40 and band 4
  // it is at 20 when t is 60.
  const from = x - band + ((t % 120) / 120) * (size + 2 * band);
  const slant = 0.3 * size;
  ctx.save();
  ctx.beginPath();
  ctx.rect(x - band, top, size + 2 * band, size + 2 * band);
  // The inner square makes a hole under the even-odd rule, so the streak shines on the band and
  // not over the portrait. A clip only goes away with `restore`, hence the `save` before it.
  ctx.rect(x, y, size, size);
  ctx.clip("evenodd");
  ctx.fillStyle = "rgba(255,255,255,.75)";
  ctx.beginPath();
  ctx.moveTo(from, top);
  ctx.lineTo(from + band, top);
  ctx.lineTo(from + band - slant, foot);
  ctx.lineTo(from - slant, foot);
  ctx.fill();
  ctx.restore();

  // The glint shows for 20 frames of every 60. Because of this return it has to stay the last
  // thing drawn.
  if (Math.floor(t / 20) % 3) return;
  ctx.fillStyle = "#ffffff";
  ctx.fillRect(x + size - 2, y + 1 - band, 2, 2 * band);
  ctx.fillRect(x + size - 1 - band, y, 2 * band, 2);
}

function crew(ctx: Ctx, border: Border): void {
  const { x, y, size, band } = border;
  ring(ctx, border, "#120408", band + 2);
  ring(ctx, border, "#e8323e");
  ring(ctx, border, "#1a0a0e", 1, band - 0.5);
  if (!G.Brigand) return; // a page can do without the crew
  // The emblem grows with the band but is at least 7 wide: a band of 3 gives 7, one of 5 gives 11.
  // It is centred on the portrait's corners.
  const side = Math.max(7, 2.2 * band);
  for (const right of [x, x + size]) {
    for (const low of [y, y + size]) {
      G.Brigand.rLogo(ctx, right - side / 2, low - side / 2, side, "#e8323e", "#ffffff");
    }
  }
}

/**
 * 24 patches of 15 degrees make the full 360, so the last colour meets the first without a seam.
 * The colours go round once in 120 frames.
 */
const rainbow = (ctx: Ctx, border: Border, t: number): void =>
  patchwork(ctx, border, 24, (i) => hsl(3 * t + 15 * i, 90, 60));

/** In the order in which players find them. */
export const FIXED_FRAMES: ReadonlyMap<string, (ctx: Ctx, border: Border, t: number) => void> = new Map([
  ["oro", gold],
  ["fuego", fire],
  ["hielo", ice],
  ["sombra", shadow],
  ["cristal", crystal],
  ["arcoiris", rainbow],
  ["brigand", crew],
]);
