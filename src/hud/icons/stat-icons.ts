/** The round signs of the stats column, drawn cell by cell: a lit disc in the stat's colour, and a mark on it. */
import type { Picture } from "../../core/painting";
import { hasTime } from "../../core/unfolding";
import { paintOutlined } from "./pixel-grid";

/**
 * Paints a sign for each stat on a grid of 16 by 16 cells and keeps the finished picture.
 * `statIcon` lays down a dark disc, a smaller one in the main colour, a light patch and then the
 * mark from `MARKS`; later cells replace earlier ones, so that order matters. `paintOutlined`
 * turns the cells into a picture 18 wide. `hasStatIcon` lets a caller wait: it paints a missing
 * sign only when the frame has time, whereas `statIcon` paints at once.
 */
export type StatSign = "dmg" | "rate" | "speed" | "shotSpeed" | "range" | "luck" | "devil" | "angel";

type Point = readonly [x: number, y: number];

const SIDE = 16;
/**
 * Cells count from 0 to 15, so the middle falls between 7 and 8. Marks that should look even cover
 * both.
 */
const MIDDLE = 7.5;
const OUTLINE = "#140c1c";
const WHITE = "#ffffff";

const COLOURS: Record<StatSign, readonly [dark: string, mid: string, light: string]> = {
  dmg: ["#8a1a14", "#e8453c", "#ff9a8a"],
  rate: ["#8a5a00", "#f0b020", "#ffe488"],
  speed: ["#18408a", "#3a86ff", "#94c0ff"],
  shotSpeed: ["#0a5a70", "#20b8d8", "#8aecff"],
  range: ["#8a3a00", "#f07a28", "#ffb880"],
  luck: ["#145a28", "#3fb85a", "#98eca8"],
  devil: ["#3a1060", "#7a30c8", "#b888f4"],
  angel: ["#8a6a10", "#e8b830", "#ffea90"],
};

/** The picture in the making. */
class Cells {
  /**
   * Each row is made by its own call; one shared array would repeat every change in all rows. Null
   * means clear.
   */
  readonly rows = Array.from({ length: SIDE }, () => new Array<string | null>(SIDE).fill(null));

  where(test: (x: number, y: number) => boolean, colour: string): void {
    for (const [y, row] of this.rows.entries()) for (let x = 0; x < SIDE; x++) if (test(x, y)) row[x] = colour;
  }

  /**
   * Expects whole numbers from 0 to 15; there is no check, and a row outside the grid throws.
   */
  dot(x: number, y: number, colour = WHITE): void {
    this.rows[y][x] = colour;
  }

  /**
   * Measures to the cell's own numbers. With the middle at 7.5, cell (0, 7) is 7.52 away, so a
   * radius of 7.6 reaches the grid's edge and 7.5 would not.
   */
  disc(cx: number, cy: number, r: number, colour = WHITE): void {
    this.where((x, y) => Math.hypot(x - cx, y - cy) <= r, colour);
  }

  line([x0, y0]: Point, [x1, y1]: Point, colour = WHITE): void {
    // One step for each cell along the longer direction leaves no gaps: from (8, 9) to (11, 13) it
    // takes 4 steps and sets 5 cells. The ends must differ, or `way` becomes 0 / 0.
    const steps = Math.max(Math.abs(x1 - x0), Math.abs(y1 - y0));
    for (let i = 0; i <= steps; i++) {
      const way = i / steps;
      this.dot(Math.round(x0 + (x1 - x0) * way), Math.round(y0 + (y1 - y0) * way), colour);
    }
  }

  polygon(points: readonly Point[], colour = WHITE): void {
    // Tests the centre of each cell, so cell 3 belongs to the figure if 3.5 lies inside. `where`
    // and `disc` work with the bare 3.
    this.where((x, y) => isInside(points, x + 0.5, y + 0.5), colour);
  }
}

/** Whether a ray to the right crosses the outline an odd number of times. */
function isInside(points: readonly Point[], x: number, y: number): boolean {
  let inside = false;
  for (let i = 0; i < points.length; i++) {
    const [x0, y0] = points[i];
    // The remainder joins the last corner to the first, so callers need not repeat it.
    const [x1, y1] = points[(i + 1) % points.length];
    // The first test holds only for an edge with one end above the ray and one not. That leaves
    // out level edges, so the division cannot be by zero, and a corner lying on the ray is not
    // counted twice where the outline passes through it.
    if (y0 > y !== y1 > y && x < x0 + ((y - y0) * (x1 - x0)) / (y1 - y0)) inside = !inside;
  }
  return inside;
}

/**
 * Outer and inner corners take turns: 5 points give 10 corners, 36 degrees apart. As y grows
 * downwards, a turn of -π/2 sets the first point upright.
 */
function star(cx: number, cy: number, points: number, outer: number, inner: number, turn: number): Point[] {
  return Array.from({ length: 2 * points }, (_, i) => {
    const radius = i % 2 ? inner : outer;
    const angle = turn + (i * Math.PI) / points;
    return [cx + radius * Math.cos(angle), cy + radius * Math.sin(angle)];
  });
}

const MARKS: Record<StatSign, (cells: Cells) => void> = {
  dmg(cells) {
    cells.polygon(star(MIDDLE, MIDDLE, 8, 5.6, 2.4, -Math.PI / 8));
    // A dot in the disc's main colour looks like a hole through the star.
    cells.disc(MIDDLE, MIDDLE, 1.3, COLOURS.dmg[1]);
  },

  rate(cells) {
    // biome-ignore format: corner after corner of the bolt
    cells.polygon([[9.4, 2], [4.4, 8.6], [7.2, 8.6], [5.8, 13.6], [11.2, 6.6], [8.4, 6.6], [10.4, 2]]);
  },

  speed(cells) {
    // The same arrow twice, 3.8 apart.
    for (const a of [3.4, 7.2]) {
      // biome-ignore format: corner after corner of the arrow
      cells.polygon([[a, 4.4], [a + 2, 4.4], [a + 5, 7.5], [a + 2, 10.6], [a, 10.6], [a + 3, 7.5]]);
    }
  },

  shotSpeed(cells) {
    cells.disc(10.2, MIDDLE, 2.4);
    cells.line([3, 5.5], [7, 5.5], "#c8f6ff");
    cells.line([3, 9.5], [7, 9.5], "#c8f6ff");
    cells.line([2, 7.5], [6, 7.5]);
  },

  range(cells) {
    // A ring: cells nearer than 3.1 or farther than 4.4 keep the disc's colour.
    cells.where((x, y) => {
      const distance = Math.hypot(x - MIDDLE, y - MIDDLE);
      return distance >= 3.1 && distance <= 4.4;
    }, WHITE);
    cells.disc(MIDDLE, MIDDLE, 1.2);
    cells.where((x, y) => (x === 7 || x === 8) && (y === 2 || y === 3 || y === 12 || y === 13), WHITE);
    cells.where((x, y) => (y === 7 || y === 8) && (x === 2 || x === 3 || x === 12 || x === 13), WHITE);
  },

  luck(cells) {
    for (const x of [5.8, 9.2]) for (const y of [5.8, 9.2]) cells.disc(x, y, 2.3);
    // Lines in the disc's main colour part the four leaves, which overlap in the middle. The white
    // dot comes after them to fill the crossing at (7, 7).
    cells.line([7, 3], [7, 12], COLOURS.luck[1]);
    cells.line([3, 7], [12, 7], COLOURS.luck[1]);
    cells.dot(7, 7);
    cells.line([8, 9], [11, 13], "#e8ffe8");
  },

  devil(cells) {
    // A flat ellipse, 5.8 to the side and 3.5 up and down, is the white of the eye; iris, pupil
    // and gleam follow from large to small.
    cells.where((x, y) => ((x - MIDDLE) / 5.8) ** 2 + ((y - MIDDLE) / 3.5) ** 2 <= 1, WHITE);
    cells.disc(MIDDLE, MIDDLE, 2.3, "#ff3060");
    cells.disc(MIDDLE, MIDDLE, 1.1, "#2a0a30");
    cells.dot(6, 6);
  },

  angel(cells) {
    cells.polygon(star(MIDDLE, 8, 5, 6, 2.6, -Math.PI / 2), "#fff6c8");
    cells.dot(7, 5);
    cells.dot(6, 7);
  },
};

const pictures = new Map<StatSign, Picture>();

/** Whether it is painted: a slow frame has no time for all of them. */
export const hasStatIcon = (sign: StatSign): boolean => pictures.has(sign) || (hasTime() && Boolean(statIcon(sign)));

export function statIcon(sign: StatSign): Picture {
  let picture = pictures.get(sign);
  if (!picture) {
    const [dark, mid, light] = COLOURS[sign];
    const cells = new Cells();
    cells.disc(MIDDLE, MIDDLE, 7.6, dark);
    cells.disc(MIDDLE, MIDDLE, 6.5, mid);
    // Touches only cells that still have the main colour, so the dark rim stays whole. It has to
    // come before the mark, which it would otherwise not see as something to spare by place, only
    // by colour.
    cells.where((x, y) => (x - 4.6) ** 2 + (y - 4.4) ** 2 < 6.5 && cells.rows[y][x] === mid, light);
    MARKS[sign](cells);
    picture = paintOutlined(cells.rows, OUTLINE);
    pictures.set(sign, picture);
  }
  return picture;
}
