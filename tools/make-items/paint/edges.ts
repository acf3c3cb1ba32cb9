/** What lies inside an outline, and which way a surface looks that rises from it. */
import type { Point } from "./outline";
import type { Spot } from "./samples";

export const facing = (spot: Spot, nx: number, ny: number): void => {
  spot.nx = nx;
  spot.ny = ny;
  spot.nz = Math.sqrt(Math.max(0, 1 - nx * nx - ny * ny)) + 0.001;
};

export const boundsOf = (path: readonly Point[], margin = 0): [number, number, number, number] => {
  const xs = path.map(({ x }) => x);
  const ys = path.map(({ y }) => y);
  return [Math.min(...xs) - margin, Math.min(...ys) - margin, Math.max(...xs) + margin, Math.max(...ys) + margin];
};

/** An outline's side with what every sample would have to work out again. */
export interface Edge {
  x: number;
  y: number;
  ex: number;
  ey: number;
  length: number;
}

export const edgesOf = (outline: readonly Point[]): Edge[] =>
  outline.map(({ x, y }, i) => {
    const to = outline[(i + 1) % outline.length];
    return { x, y, ex: to.x - x, ey: to.y - y, length: Math.hypot(to.x - x, to.y - y) || 1e-4 };
  });

export function isInside(edges: readonly Edge[], x: number, y: number): boolean {
  let inside = false;
  for (const edge of edges) {
    const below = edge.y > y;
    if (below !== edge.y + edge.ey > y && x < (edge.ex * (y - edge.y)) / edge.ey + edge.x) inside = !inside;
  }
  return inside;
}

/** The surface looks towards the edges around, the near ones most, and the less the further it is from them all. */
export function leanOut(edges: readonly Edge[], x: number, y: number, height: number, spot: Spot): void {
  let towardsX = 0;
  let towardsY = 0;
  let weights = 0;
  let nearest = Number.POSITIVE_INFINITY;
  for (const edge of edges) {
    const { ex, ey, length } = edge;
    const along = ((x - edge.x) * ex + (y - edge.y) * ey) / (length * length);
    const share = along < 0 ? 0 : Math.min(along, 1);
    const dx = edge.x + ex * share - x;
    const dy = edge.y + ey * share - y;
    const far = Math.sqrt(dx * dx + dy * dy) + 1e-4;
    const weight = length / (far * far * far);
    towardsX += (dx / far) * weight;
    towardsY += (dy / far) * weight;
    weights += weight;
    if (far < nearest) nearest = far;
  }
  const pull = Math.sqrt(towardsX * towardsX + towardsY * towardsY) / weights || 1e-9;
  const inner = Math.min(1, nearest / height);
  const steep = (Math.min(1, pull * 1.2) * Math.sqrt(1 - inner * inner)) / pull / weights;
  facing(spot, towardsX * steep, towardsY * steep);
}
