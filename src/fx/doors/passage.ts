/** The way into and out of a secret room: a hole broken in the wall, with rubble that falls away as it opens. */
import { shade } from "../../core/colours";
import type { Picture } from "../../core/painting";
import type { Palette } from "../../world/floors/floor";
import { cellHash } from "../room/kit";
import { any, moved, oval, Pixels, type Points, path, points, poly, without } from "../room/pixels";
import { drawGlow, linear } from "../room/shapes";

type Ctx = CanvasRenderingContext2D;

const VIOLET = "#b080ff";

/**
 * The outline in the door's own frame, with the sill at y = 0 and the wall going up into negative
 * y. paintWall fills this shape and clipHole cuts to it, so the dark hole and what shows through
 * it stay in line.
 */
const HOLE: Points = points("-22,3 -27,-10 -19,-22 -25,-36 -10,-44 4,-40 18,-46 26,-32 19,-18 28,-6 22,3");
const CRACKS: readonly Points[] = [
  points("-25,-36 -40,-48 -46,-58"),
  points("26,-32 40,-42 54,-44"),
  points("-27,-10 -44,-6 -52,-12"),
  points("28,-6 46,-2 56,6"),
  points("-10,-44 -14,-58"),
];

/** What plugs the hole, and when each stone begins to fall. */
const PLUG: readonly (readonly [x: number, y: number, r: number, start: number])[] = [
  [-12, -4, 11, 0],
  [10, -8, 12, 0.05],
  [0, -20, 9, 0.15],
  [-18, -22, 8, 0.2],
  [16, -26, 7, 0.3],
  [-4, -34, 7, 0.4],
  [8, -36, 6, 0.45],
];
/** What lies on the sill, once the hole is open so far. */
const HEAPS: readonly (readonly [x: number, y: number, rx: number, ry: number, from: number])[] = [
  [-30, 5, 7, 4, 0],
  [27, 7, 8, 4, 0],
  [-4, 8, 6, 3, 0.3],
  [12, 10, 5, 3, 0.5],
  [-16, 11, 6, 3, 0.7],
  [4, 12, 4, 2.5, 0.9],
];

interface Pictures {
  wall: Picture;
  stones: Picture[];
  heaps: Picture[];
}

/**
 * Keyed by the palette object itself, so colours changed inside a palette after its first drawing
 * do not reach its pictures.
 */
const pictures = new WeakMap<Palette, Pictures>();

/**
 * Later fills lie over earlier ones: the pale cracks, shifted by 2, peep out beside the dark ones,
 * and the shifted copies of the hole leave a pale rim on its left, right and top.
 */
function paintWall(): Picture {
  const cracks = any(...CRACKS.map((points) => path(points, 2)));
  const hole = poly(HOLE);
  return new Pixels(-60, -64, 120, 80)
    .fill(moved(cracks, 2, 2), "#ffffff", 0.14)
    .fill(cracks, "#000000", 0.6)
    .fill(any(moved(hole, 2, 0), moved(hole, -2, 0), moved(hole, 0, -2)), "#ffffff", 0.16)
    .fill(hole, "#07050a")
    .surface();
}

function picturesFor(palette: Palette): Pictures {
  let found = pictures.get(palette);
  if (!found) {
    const { rock, rockDark, rockLight } = palette;
    const rubble = (rx: number, ry: number, color: string): Picture =>
      new Pixels(-16, -16, 32, 32)
        .solid(oval(0, 0, rx, ry), color, 0.2)
        .fill(oval(-0.3 * rx, -0.35 * ry, 0.45 * rx, 0.35 * ry), rockLight || "#aaaaaa", 0.4)
        .grit(without(oval(0, 0, rx, ry), oval(0, 0, 1, 1)), 0.1, (column, row) => cellHash(column, row, 13))
        .outline(shade(rockDark, -0.5))
        .surface();
    // Stones and heaps keep the order of PLUG and HEAPS, since the drawing code finds them by the
    // same index.
    found = {
      wall: paintWall(),
      stones: PLUG.map(([, , r]) => rubble(r, r, rock)),
      heaps: HEAPS.map(([, , rx, ry]) => rubble(rx, ry, rockDark)),
    };
    pictures.set(palette, found);
  }
  return found;
}

/**
 * Narrows the context until the caller restores it. With an empty path the first lineTo acts as a
 * moveTo, and clip closes the outline.
 */
function clipHole(ctx: Ctx): void {
  ctx.beginPath();
  for (const [x, y] of HOLE) ctx.lineTo(x, y);
  ctx.clip();
}

/** A light from the other side. */
function drawBeyond(ctx: Ctx, open: number, frame: number): void {
  ctx.fillStyle = linear(ctx, 0, -44, 0, 3, [0, "rgba(140,90,230,0)"], [1, `rgba(140,90,230,${0.45 * open})`]);
  ctx.fillRect(-30, -50, 60, 56);
  drawGlow(ctx, VIOLET, 24, (0.18 + 0.1 * Math.sin(0.04 * frame)) * open, -24, -30, 48, 40);
}

function drawPlug(ctx: Ctx, stones: readonly Picture[], open: number): void {
  PLUG.forEach(([x, y, , start], i) => {
    // A stone's own progress, over 0.6 of the opening. With start 0.15 and open 0.45, q is 0.5:
    // the stone has dropped 17.5, shrunk to 27.2 and kept an opacity of 0.75.
    const q = Math.min(1, Math.max(0, (open - start) / 0.6));
    if (q === 1) return;
    const size = 32 * (1 - 0.3 * q);
    ctx.globalAlpha = 1 - q * q;
    ctx.drawImage(stones[i], x + 3 * Math.sin(9 * q) * q - size / 2, y + 70 * q * q - size / 2, size, size);
  });
  ctx.globalAlpha = 1 - open;
  ctx.fillStyle = "rgba(0,0,0,.35)";
  ctx.fillRect(-30, -50, 60, 24);
  ctx.globalAlpha = 1;
}

function drawDust(ctx: Ctx, color: string, open: number): void {
  ctx.fillStyle = color;
  for (let i = 0; i < 8; i++) {
    // The hashes depend on the index alone, so a puff keeps its path from frame to frame.
    const a = cellHash(i, 3, 11);
    const b = cellHash(i, 4, 11);
    // b delays the start: with b at 0.5 and open at 0.5, r is 0.5. At 0 or below the puff has not
    // begun.
    const r = Math.min(1, (open - 0.3 * b) / 0.7);
    if (r <= 0) continue;
    ctx.globalAlpha = 0.5 * (1 - r);
    ctx.beginPath();
    ctx.arc(
      70 * (a - 0.5) * (0.2 + r),
      2 + 26 * r - 10 * Math.sin(Math.PI * r) * a,
      (3 + 4 * a) * (1 - 0.4 * r),
      0,
      2 * Math.PI,
    );
    ctx.fill();
  }
  ctx.globalAlpha = 1;
}

/** Drawn in the door's own frame: its sill at the origin, the wall above. */
export function drawPassage(ctx: Ctx, open: number, palette: Palette, frame: number): void {
  const { wall, stones, heaps } = picturesFor(palette);
  // Starts near 0.8 and is gone at half open. It comes before the wall, which is painted over it.
  if (open > 0 && open < 0.5) drawGlow(ctx, VIOLET, 48, 1.6 * (0.5 - open), -60, -80, 120, 110);
  ctx.drawImage(wall, -60, -64, 120, 80);
  // The clip must end before the dust and the heaps, which spill out past the edge of the hole.
  ctx.save();
  clipHole(ctx);
  if (open > 0) drawBeyond(ctx, open, frame);
  if (open < 1) drawPlug(ctx, stones, open);
  ctx.restore();
  if (open > 0 && open < 1) drawDust(ctx, palette.rock || "#888", open);
  HEAPS.forEach(([x, y, , , from], i) => {
    if (open >= from) ctx.drawImage(heaps[i], x - 16, y - 16, 32, 32);
  });
}
