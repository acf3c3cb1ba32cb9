/** An ellipse along the axes, in stage pixels: what every hit test works with. */
export interface HitShape {
  x: number;
  y: number;
  rx: number;
  ry: number;
}
