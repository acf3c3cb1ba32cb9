/** Items as vector figures in their own colour: what shows until an item's image is there. Drawn about the origin. */
import { shade } from "../../core/colours";
import type { IconShape } from "../../data/item-def";
import type { Ctx } from "../hud";
import { ellipse, line, poly, roundRect, star } from "../kit/paths";

/**
 * Draws an item as a simple figure tinted with one colour. `drawShape` is the way in: it moves and
 * scales the canvas, then picks the painter from `SHAPES`. Painters work in fixed units, reaching
 * about 16 from the origin, and lay body, outline, shadows and lights over one another in that
 * order of need. `fill` and `stroke` act on the path built last and leave it standing, so one path
 * can be filled and then outlined, while a new path ends the use of the old.
 */
const EDGE = "#1a1a22";
const shine = (alpha: number): string => `rgba(255,255,255,${alpha})`;
const dusk = (alpha: number): string => `rgba(0,0,0,${alpha})`;

function fill(ctx: Ctx, style: string | CanvasGradient): void {
  ctx.fillStyle = style;
  ctx.fill();
}

function stroke(ctx: Ctx, style: string, width: number): void {
  ctx.strokeStyle = style;
  ctx.lineWidth = width;
  ctx.stroke();
}

/**
 * The width is in the figure's own units, so it grows and shrinks with the scale.
 */
const outline = (ctx: Ctx): void => stroke(ctx, EDGE, 2);

/**
 * Spreads the colours evenly: three stand at 0, 0.5 and 1. It needs two or more, since a single
 * one would divide 0 by 0 and `addColorStop` throws on that.
 */
function blend(gradient: CanvasGradient, ...colours: string[]): CanvasGradient {
  colours.forEach((colour, i) => {
    gradient.addColorStop(i / (colours.length - 1), colour);
  });
  return gradient;
}

function disc(ctx: Ctx, c: string): void {
  ellipse(ctx, 0, 0, 13, 13);
  fill(ctx, blend(ctx.createLinearGradient(-13, -13, 13, 13), shade(c, 0.35), c, shade(c, -0.35)));
  outline(ctx);
  ellipse(ctx, 0, 0, 9, 9);
  stroke(ctx, shine(0.45), 1.5);
  ellipse(ctx, 0, 0, 6, 6);
  stroke(ctx, dusk(0.25), 1.5);
  ellipse(ctx, 0, 0, 3.5, 3.5);
  fill(ctx, EDGE);
  ellipse(ctx, -5, -6, 2, 2);
  fill(ctx, shine(0.7));
}

function bottle(ctx: Ctx, c: string): void {
  roundRect(ctx, -8, -6, 16, 20, 3);
  fill(ctx, c);
  outline(ctx);
  roundRect(ctx, 2, -4, 4, 16, 2);
  fill(ctx, dusk(0.18));
  roundRect(ctx, -5, 1, 10, 7, 1.5);
  fill(ctx, shine(0.85));
  ctx.fillStyle = shade(c, -0.45);
  ctx.fillRect(-3, 3, 6, 1.5);
  // The neck comes after the body because it reaches one unit into it, from -12 to -5 where the
  // body starts at -6, and so covers the body's upper edge.
  roundRect(ctx, -4, -12, 8, 7, 1.5);
  fill(ctx, "#e8e8ee");
  outline(ctx);
  ctx.fillStyle = shine(0.55);
  ctx.fillRect(-6, -4, 2, 12);
}

function stone(ctx: Ctx, c: string): void {
  poly(ctx, [-12, 6], [-7, -10], [6, -12], [13, -2], [8, 11], [-5, 12]);
  fill(ctx, blend(ctx.createLinearGradient(-12, -12, 13, 12), shade(c, 0.3), shade(c, -0.4)));
  outline(ctx);
  poly(ctx, [-6, -7], [3, -9], [-1, -1]);
  fill(ctx, shine(0.55));
  poly(ctx, [2, 2], [11, -1], [7, 10]);
  fill(ctx, dusk(0.2));
  // The crease runs from an outer corner through the light facet's tip to the opposite corner;
  // moving one of those points means moving it here too.
  line(ctx, [-7, -10], [-1, -1], [8, 11]);
  stroke(ctx, shine(0.35), 1);
}

function berry(ctx: Ctx, c: string): void {
  ellipse(ctx, 0, 2, 11, 11);
  // The gradient starts up and left of the middle. Its radius of 12 does not reach the far side,
  // which keeps the darkest colour.
  fill(ctx, blend(ctx.createRadialGradient(-4, -2, 0, -4, -2, 12), shade(c, 0.35), shade(c, -0.3)));
  outline(ctx);
  line(ctx, [0, -8], [1, -13]);
  stroke(ctx, "#4a3a20", 2);
  ellipse(ctx, 4, -9, 6.5, 3.2, -0.6);
  fill(ctx, "#5ab04a");
  stroke(ctx, "#2a5a24", 1.5);
  ellipse(ctx, -4, -2, 2.5, 1.6);
  fill(ctx, shine(0.7));
}

function ball(ctx: Ctx, c: string): void {
  ellipse(ctx, 0, 0, 12, 12);
  fill(ctx, c);
  ctx.beginPath();
  // Angles grow clockwise on a canvas, so this is the lower arc. Closing it draws a straight chord
  // about 3.5 below the middle, and the shadow fills what lies under it.
  ctx.arc(0, 0, 12, 0.3, Math.PI - 0.3);
  ctx.closePath();
  fill(ctx, dusk(0.12));
  // The shadow replaced the circle's path, so it is built again for the outline.
  ellipse(ctx, 0, 0, 12, 12);
  outline(ctx);
  star(ctx, 0, 0, 7, 3);
  fill(ctx, "#f2f2f2");
  outline(ctx);
  ellipse(ctx, -5, -6, 3, 1.8, -0.7);
  fill(ctx, shine(0.7));
}

function charm(ctx: Ctx, c: string): void {
  poly(ctx, [0, -13], [12, 0], [0, 13], [-12, 0]);
  fill(ctx, blend(ctx.createLinearGradient(0, -13, 0, 13), shade(c, 0.3), shade(c, -0.35)));
  outline(ctx);
  poly(ctx, [0, -9], [6, -2], [-2, -2]);
  fill(ctx, shine(0.5));
  poly(ctx, [0, 10], [9, 0], [2, 2]);
  fill(ctx, dusk(0.2));
  line(ctx, [0, -13], [0, 13]);
  stroke(ctx, shine(0.3), 1);
  line(ctx, [-12, 0], [12, 0]);
  stroke(ctx, shine(0.3), 1);
}

function candy(ctx: Ctx, c: string): void {
  // Factor 1 and -1 mirror the wrapper's ends. They are drawn first: their inner tips at 9 vanish
  // under the disc of radius 10.
  for (const side of [1, -1]) {
    poly(ctx, [-9 * side, 0], [-16 * side, -7], [-14 * side, 0], [-16 * side, 7]);
    fill(ctx, "#fff");
    outline(ctx);
  }
  ellipse(ctx, 0, 0, 10, 10);
  fill(ctx, blend(ctx.createRadialGradient(-3, -3, 0, -3, -3, 11), shade(c, 0.4), shade(c, -0.2)));
  // One wedge to the right and one to the left, each 1.1 radians wide. They cover the rim, so the
  // outline follows afterwards.
  for (const middle of [0, Math.PI]) {
    ctx.beginPath();
    ctx.moveTo(0, 0);
    ctx.arc(0, 0, 10, middle - 0.55, middle + 0.55);
    ctx.closePath();
    fill(ctx, "#ff80c0");
  }
  ellipse(ctx, 0, 0, 10, 10);
  outline(ctx);
  ellipse(ctx, -4, -5, 3, 1.8, -0.7);
  fill(ctx, shine(0.7));
}

/**
 * A shape without an entry here draws nothing and raises no error.
 */
const SHAPES: Partial<Record<IconShape, (ctx: Ctx, colour: string) => void>> = {
  disc,
  bottle,
  stone,
  berry,
  ball,
  charm,
  candy,
};

export function drawShape(ctx: Ctx, shape: IconShape, colour: string, x: number, y: number, scale: number): void {
  ctx.save();
  ctx.translate(x, y);
  ctx.scale(scale, scale);
  // Set once for all painters, so that pointed corners do not stick out; `restore` takes it back.
  ctx.lineJoin = "round";
  SHAPES[shape]?.(ctx, colour);
  ctx.restore();
}
