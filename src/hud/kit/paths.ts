/** Shapes as paths, for the caller to fill, stroke or clip. */

type Ctx = CanvasRenderingContext2D;

type Point = readonly [x: number, y: number];

/** From point to point, and left open. */
export function line(ctx: Ctx, ...points: Point[]): void {
  ctx.beginPath();
  for (const [x, y] of points) ctx.lineTo(x, y);
}

export function poly(ctx: Ctx, ...points: Point[]): void {
  line(ctx, ...points);
  ctx.closePath();
}

export function ellipse(ctx: Ctx, x: number, y: number, rx: number, ry: number, tilt = 0): void {
  ctx.beginPath();
  ctx.ellipse(x, y, rx, ry, tilt, 0, 2 * Math.PI);
}

/** A four-pointed star, one point up. */
export function star(ctx: Ctx, x: number, y: number, point: number, notch: number): void {
  const diagonal = notch * Math.SQRT1_2;
  ctx.beginPath();
  for (const [dx, dy] of [
    [0, -1],
    [1, 0],
    [0, 1],
    [-1, 0],
  ]) {
    ctx.lineTo(x + dx * point, y + dy * point);
    ctx.lineTo(x + (dx - dy) * diagonal, y + (dy + dx) * diagonal);
  }
  ctx.closePath();
}

/** Corners are quadratic curves about the rectangle's own; a great radius gives a pill. */
export function roundRect(ctx: Ctx, x: number, y: number, w: number, h: number, radius: number): void {
  const r = Math.min(radius, w / 2, h / 2);
  ctx.beginPath();
  ctx.moveTo(x + r, y);
  ctx.lineTo(x + w - r, y);
  ctx.quadraticCurveTo(x + w, y, x + w, y + r);
  ctx.lineTo(x + w, y + h - r);
  ctx.quadraticCurveTo(x + w, y + h, x + w - r, y + h);
  ctx.lineTo(x + r, y + h);
  ctx.quadraticCurveTo(x, y + h, x, y + h - r);
  ctx.lineTo(x, y + r);
  ctx.quadraticCurveTo(x, y, x + r, y);
  ctx.closePath();
}

/** A line along the inside of a rounded rectangle: there it fills whole pixels, on the edge it would smear over two. */
export function rim(
  ctx: Ctx,
  x: number,
  y: number,
  w: number,
  h: number,
  radius: number,
  colour: string,
  width = 1,
): void {
  const inset = width / 2;
  roundRect(ctx, x + inset, y + inset, w - width, h - width, Math.max(0, radius - inset));
  ctx.lineWidth = width;
  ctx.strokeStyle = colour;
  ctx.stroke();
}

/** A filled rounded rectangle, with a rim when `line` names its colour. */
export function box(
  ctx: Ctx,
  x: number,
  y: number,
  w: number,
  h: number,
  radius: number,
  fill: string,
  line?: string | null,
  width = 1,
): void {
  roundRect(ctx, x, y, w, h, radius);
  ctx.fillStyle = fill;
  ctx.fill();
  if (line) rim(ctx, x, y, w, h, radius, line, width);
}
