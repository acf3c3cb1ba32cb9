/** Runs a painter at a share of the present opacity. */
export function faded(ctx: CanvasRenderingContext2D, share: number, paint: () => void): void {
  const before = ctx.globalAlpha;
  ctx.globalAlpha = before * Math.max(0, Math.min(1, share));
  paint();
  ctx.globalAlpha = before;
}
