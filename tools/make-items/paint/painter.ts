/**
 * The shapes that things are put together from. Each knows which way its surface looks, so light and shadow come by
 * themselves; what a shape can't say is set afterwards, pixel by pixel.
 */
import { boundsOf, edgesOf, facing, isInside, leanOut } from "./edges";
import { BASE, DEEP, LIGHT, type Material, SHADOW, SHINE, SPARKLE } from "./materials";
import { mirrored, type Path, type Point, pointsOf, trace } from "./outline";
import { type Part, Samples, SIDE } from "./samples";

/** A pixel set by hand, counted from the corner of the grid. */
export interface Dot {
  x: number;
  y: number;
  /** Null changes the tone of what is there. */
  material: Material | null;
  tone: number;
  /** Only where something is drawn. */
  within: boolean;
}

/** One tone, or one for each place. */
export type Tones = number | ((x: number, y: number) => number);

interface Loop extends Part {
  closed?: boolean;
}

interface Turned extends Part {
  /** What one sees at the top: another material, or a hole. */
  top?: Material;
  open?: Material;
  /** How far one looks down on it. */
  tilt?: number;
}

interface Cut extends Part {
  /** The flat face in front: its share of the stone, its middle and its tone. */
  face?: number;
  faceX?: number;
  faceY?: number;
  faceTone?: number;
  /** No band of light across the face. */
  dull?: boolean;
}

export class Painter extends Samples {
  readonly dots: Dot[] = [];
  /** Pixels over everything, outlines too. */
  readonly sparks: Dot[] = [];

  ball(material: Material, x: number, y: number, rx: number, ry = rx, part: Part = {}): void {
    this.lay([x - rx, y - ry, x + rx, y + ry], material, part, (px, py, spot) => {
      spot.u = (px - x) / rx;
      spot.v = (py - y) / ry;
      facing(spot, spot.u, spot.v);
      return spot.u * spot.u + spot.v * spot.v <= 1;
    });
  }

  /** A flat round; its tones may depend on the place, −1 to 1 both ways. */
  disc(material: Material, x: number, y: number, rx: number, ry = rx, tones: Tones = BASE, part: Part = {}): void {
    this.ring(material, x, y, rx, ry, 0, tones, part);
  }

  /** A flat round with a hole of that share. */
  ring(
    material: Material,
    x: number,
    y: number,
    rx: number,
    ry: number,
    hole: number,
    tones: Tones = (u, v) => (u + v < -0.5 ? LIGHT : u + v < 0.6 ? BASE : SHADOW),
    part: Part = {},
  ): void {
    this.lay([x - rx, y - ry, x + rx, y + ry], material, part, (px, py, spot) => {
      spot.u = (px - x) / rx;
      spot.v = (py - y) / ry;
      const far = spot.u * spot.u + spot.v * spot.v;
      if (far > 1 || far < hole * hole) return false;
      spot.tone = typeof tones === "number" ? tones : tones(spot.u, spot.v);
      return true;
    });
  }

  /** A flat shape. */
  flat(material: Material, path: Path, tones: Tones = BASE, part: Part = {}): void {
    const outline = trace(pointsOf(path), true);
    const edges = edgesOf(outline);
    this.lay(boundsOf(outline), material, part, (x, y, spot) => {
      if (!isInside(edges, x, y)) return false;
      spot.u = x;
      spot.v = y;
      spot.tone = typeof tones === "number" ? tones : tones(x, y);
      return true;
    });
  }

  /** A shape that rises from its edge: a little is a bevel, a lot is a cushion. */
  raised(material: Material, path: Path, height: number, part: Part = {}): void {
    const outline = trace(pointsOf(path), true);
    const edges = edgesOf(outline);
    this.lay(boundsOf(outline), material, part, (x, y, spot) => {
      if (!isInside(edges, x, y)) return false;
      spot.u = x;
      spot.v = y;
      leanOut(edges, x, y, height, spot);
      return true;
    });
  }

  /** A thick line. A pattern runs along it, 0 to 1, and across, −1 to 1. */
  tube(material: Material, path: Path, radius = 1, part: Loop = {}): void {
    const line = trace(pointsOf(path, radius), Boolean(part.closed));
    if (part.closed) line.push(line[0]);
    const thickest = Math.max(...line.map((point) => point.radius));
    const legs = Math.max(1, line.length - 1);
    this.lay(boundsOf(line, thickest), material, { thin: thickest < 1.2, ...part }, (x, y, spot) => {
      let best = 1;
      for (let i = 0; i < legs; i++) {
        const a = line[i];
        const b = line[Math.min(i + 1, line.length - 1)];
        const ex = b.x - a.x;
        const ey = b.y - a.y;
        const along = Math.max(0, Math.min(1, ((x - a.x) * ex + (y - a.y) * ey) / (ex * ex + ey * ey || 1e-9)));
        const thick = a.radius + (b.radius - a.radius) * along;
        const dx = (x - a.x - ex * along) / thick;
        const dy = (y - a.y - ey * along) / thick;
        const far = dx * dx + dy * dy;
        if (far >= best) continue;
        best = far;
        spot.u = (i + along) / legs;
        spot.v = (dy * ex - dx * ey) / (Math.sqrt(ex * ex + ey * ey) || 1);
        facing(spot, dx, dy);
      }
      return best < 1;
    });
  }

  /**
   * What a potter's wheel makes, from the right edge's points downwards. A pattern gets −1 to 1 across, and the height
   * on the body, not in the picture: bands run round it.
   */
  turned(material: Material, edge: Path, { top, open, tilt = 0.2, ...part }: Turned = {}): void {
    const line = trace(pointsOf(edge), false);
    const [first, last] = [line[0], line[line.length - 1]];
    const widest = Math.max(...line.map(({ x }) => x));
    const radiusAt = (y: number): number => {
      if (y <= first.y) return first.x;
      if (y >= last.y) return last.x;
      const next = line.findIndex((point) => point.y >= y);
      const [a, b] = [line[next - 1], line[next]];
      return a.x + ((b.x - a.x) * (y - a.y)) / (b.y - a.y || 1e-9);
    };
    const inRim = (x: number, y: number, rim: Point): boolean =>
      (x / rim.x) ** 2 + ((y - rim.y) / (tilt * rim.x)) ** 2 <= 1;
    const bounds = [-widest, first.y - tilt * first.x, widest, last.y + tilt * last.x] as const;
    this.lay(bounds, material, part, (x, y, spot) => {
      const radius = radiusAt(y);
      const depth = Math.sqrt(Math.max(0, radius * radius - x * x));
      if (inRim(x, y, first) || y < first.y || !depth || (y > last.y && !inRim(x, y, last))) return false;
      const height = y - tilt * depth;
      const slope = (radiusAt(height + 0.4) - radiusAt(height - 0.4)) / 0.8;
      spot.u = x / radius;
      spot.v = height;
      spot.nx = x / radius;
      spot.ny = -0.8 * slope;
      spot.nz = depth / radius;
      return true;
    });
    const rim = open ?? top ?? material;
    this.disc(rim, 0, first.y, first.x, first.x * tilt, open ? SHADOW : LIGHT, { joined: true });
  }

  /** A cut stone: one tone a facet, and a flat face in front. */
  gem(material: Material, path: Path, cut: Cut = {}): void {
    const { face = 0.54, faceX = 0, faceY = -0.6, faceTone = BASE, dull, ...part } = cut;
    const outline = trace(pointsOf(path), true);
    const middle = { x: mean(outline.map(({ x }) => x)), y: mean(outline.map(({ y }) => y)) };
    const inner = outline.map((point) => ({
      ...point,
      x: faceX + (point.x - faceX) * face,
      y: faceY + (point.y - faceY) * face,
    }));
    outline.forEach((a, i) => {
      const next = (i + 1) % outline.length;
      const b = outline[next];
      const out = outwards(a, b, middle);
      const facet = [a, b, inner[next], inner[i]].map((point) => ({ ...point, round: false }));
      this.flat(material, facet, this.facetTone(out), { ...part, joined: i > 0 || part.joined });
    });
    const shine: Tones = (x, y) => {
      const across = x - faceX + (y - faceY) * 0.9;
      return across > -0.6 && across < 1.5 ? Math.min(SHINE, faceTone + 1) : faceTone;
    };
    const flat = inner.map((point) => ({ ...point, round: false }));
    this.flat(material, flat, dull ? faceTone : shine, { joined: true });
  }

  private facetTone([outX, outY]: readonly [number, number]): number {
    const [a, b, c, d] = this.matrix;
    const size = Math.sqrt(Math.abs(a * d - b * c));
    const light = -((a * outX + c * outY) * 0.6 + (b * outX + d * outY) * 0.8) / size;
    return light > 0.62 ? SHINE : light > 0.1 ? LIGHT : light > -0.45 ? BASE : light > -0.85 ? SHADOW : DEEP;
  }

  /** A box's front from its upper left corner, with a lid and a side that go back to the upper right. */
  box(front: Material, x: number, y: number, w: number, h: number, depth = 4, lid = front): void {
    const rise = depth * 0.8;
    const [right, bottom, back] = [x + w, y + h, x + depth];
    this.flat(lid, `${x},${y} ${back},${y - rise} ${right + depth},${y - rise} ${right},${y}`, LIGHT);
    const side = `${right},${y} ${right + depth},${y - rise} ${right + depth},${bottom - rise} ${right},${bottom}`;
    this.flat(front, side, SHADOW, { joined: true });
    this.flat(front, `${x},${y} ${right},${y} ${right},${bottom} ${x},${bottom}`, BASE, { joined: true });
  }

  leaf(material: Material, x: number, y: number, length: number, turn: number, width = 0.42): void {
    const outline = mirrored(`0,${-length} ~${length * width},${-length * 0.5} 0,0`);
    this.at({ x, y, turn }, () => this.flat(material, outline, (side) => (side < -0.1 ? LIGHT : BASE)));
  }

  /** Pixels of their own; they get an outline like the rest. */
  dot(material: Material, places: string, tone = BASE): void {
    for (const { x, y } of pointsOf(places)) this.dots.push(this.dotAt(x, y, material, tone));
  }

  /** Other tones for pixels that are there. */
  tone(places: string, tone = SHINE): void {
    for (const { x, y } of pointsOf(places)) this.dots.push(this.dotAt(x, y, null, tone));
  }

  /** A highlight that grows from one pixel to five. */
  glint(x: number, y: number, size = 3): void {
    const steps = [`${x},${y}`, `${x + 1},${y}`, `${x},${y + 1}`, `${x + 1},${y - 1}`, `${x - 1},${y + 1}`];
    this.tone(steps.slice(0, size).join(" "));
  }

  /** Lines a pixel thick on what is drawn, "x,y x,y", each from its first point on to the others. */
  stroke(line: string, tone = DEEP, material: Material | null = null): void {
    const path = pointsOf(line);
    for (let i = 1; i < path.length; i++) {
      const [x0, y0] = this.placed(path[i - 1].x + 0.5, path[i - 1].y + 0.5);
      const [x1, y1] = this.placed(path[i].x + 0.5, path[i].y + 0.5);
      const count = Math.max(1, Math.ceil(Math.max(Math.abs(x1 - x0), Math.abs(y1 - y0))));
      for (let step = 0; step <= count; step++) {
        const x = Math.floor(x0 + ((x1 - x0) * step) / count + SIDE / 2);
        const y = Math.floor(y0 + ((y1 - y0) * step) / count + SIDE / 2);
        this.dots.push({ x, y, material, tone, within: true });
      }
    }
  }

  /** A drawing of pixel rows from its upper left corner: "#" is the given tone, a digit its own. */
  stamp(rows: readonly string[], x: number, y: number, material: Material, tone = LIGHT): void {
    rows.forEach((row, j) => {
      [...row].forEach((sign, i) => {
        if (sign !== ".") this.dots.push(this.dotAt(x + i, y + j, material, sign === "#" ? tone : Number(sign)));
      });
    });
  }

  /** Dust, drops and smoke beside the thing: no outline. */
  spark(places: string, material = SPARKLE, tone = SHINE): void {
    for (const { x, y } of pointsOf(places)) this.sparks.push(this.dotAt(x, y, material, tone));
  }

  twinkle(x: number, y: number, material = SPARKLE): void {
    this.spark(`${x - 1},${y} ${x + 1},${y} ${x},${y - 1} ${x},${y + 1}`, material, BASE);
    this.spark(`${x},${y}`, material);
  }

  private dotAt(x: number, y: number, material: Material | null, tone: number): Dot {
    const [px, py] = this.placed(x + 0.5, y + 0.5);
    return { x: Math.floor(px + SIDE / 2), y: Math.floor(py + SIDE / 2), material, tone, within: !material };
  }
}

const mean = (values: readonly number[]): number => values.reduce((sum, value) => sum + value, 0) / values.length;

/** The direction in which an edge looks away from the middle. */
function outwards(a: Point, b: Point, middle: { x: number; y: number }): [x: number, y: number] {
  const length = Math.hypot(b.x - a.x, b.y - a.y) || 1;
  const [x, y] = [(b.y - a.y) / length, (a.x - b.x) / length];
  const away = x * ((a.x + b.x) / 2 - middle.x) + y * ((a.y + b.y) / 2 - middle.y);
  return away < 0 ? [-x, -y] : [x, y];
}
