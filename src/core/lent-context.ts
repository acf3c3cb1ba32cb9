/** Whoever lends a drawing context to many painters keeps it whole. */

type Ctx = CanvasRenderingContext2D;

const DEEPEST_SAVE = 64;

/**
 * Puts back what painters set in passing, but for colours and opacity. A saved state would do that too, and leave a
 * kilobyte of garbage each time. Who clips or turns still puts that back himself.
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
