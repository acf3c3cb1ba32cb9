/**
 * Whoever lends a drawing context to many painters keeps it whole, and painters hand it back as it was: they save and
 * restore. A saved state leaves a kilobyte of garbage, so what a frame paints dozens of times puts back by hand what it
 * set, and only that: loops over shots, effects and a room's tiles, doors and lamps, and the drawing of texts.
 */

type Ctx = CanvasRenderingContext2D;

const DEEPEST_SAVE = 64;

/**
 * Puts back what such loops set in passing, but for colours and opacity. Who clips or turns still puts that back himself.
 */
export function tidy(ctx: Ctx): void {
  ctx.globalCompositeOperation = "source-over";
  ctx.lineWidth = 1;
  ctx.lineCap = "butt";
  ctx.lineJoin = "miter";
  ctx.setLineDash([]);
}

/**
 * After a painter that failed half-way: it has left states saved that nobody can count. A restore with nothing saved does
 * nothing, so all are given up.
 */
export function recover(ctx: Ctx): void {
  for (let i = 0; i < DEEPEST_SAVE; i++) ctx.restore();
  ctx.globalAlpha = 1;
  tidy(ctx);
}
