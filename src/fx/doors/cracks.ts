/** The room's own sign of a hidden door: cracks in the wall, and grit that trickles out of them. */
import type { Picture } from "../../core/painting";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Palette } from "../../world/floors/floor";
import type { FloorNode, Side } from "../../world/floors/plan";
import type { Room } from "../../world/room/room";
import { any, both, hair, moved, oval, Pixels, type Points, poly, rod, type Shape, where } from "../room/pixels";
import { drawGlow } from "../room/shapes";

type Ctx = CanvasRenderingContext2D;

export interface SecretCracks {
  drawSecretCracks(ctx: Ctx, side: Side, palette: Palette, game: Game): void;
}

declare module "../../world/room/room" {
  interface Room extends SecretCracks {}
}

/** From the wall band's outer line, where the cracks begin, to the room. */
const BAND = 22;
const HALF = 72;
const GRIT_T = 180;
const GRIT_FALLS = 40;
const GLEAM_T = 420;

/** The hash of one door's details. */
type Chance = (a: number, b: number) => number;

const seedOf = ({ node }: Room, side: Side): number => (31 * node.gx + 17 * node.gy + side.charCodeAt(0)) % 97;

const chanceOf =
  (seed: number): Chance =>
  (a, b) => {
    const v = 43758.5453 * Math.sin(12.9898 * (seed + 1) + 78.233 * a + 37.719 * b);
    return v - Math.floor(v);
  };

interface Crack {
  from: readonly number[];
  angle: number;
  length: number;
  steps: number;
  /** How far each step may stray to the side, in all. */
  jitter: number;
  /** How many steps are wide before it thins out. */
  wide: number;
  chance(step: number): number;
}

/** A piece of a crack and how dark it is. */
type Piece = readonly [shape: Shape, depth: number];

/** Adds a crack's pieces, and answers where it bends. */
function addCrack(pieces: Piece[], { from, angle, length, steps, jitter, wide, chance }: Crack): Points {
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
  const bends = Array.from({ length: steps + 1 }, (_, i) => {
    const on = (length * i) / steps;
    const aside = i ? jitter * (chance(i) - 0.5) : 0;
    return [from[0] + on * cos - aside * sin, from[1] + on * sin + aside * cos];
  });
  bends.slice(1).forEach(([x, y], i) => {
    const [x0, y0] = bends[i];
    pieces.push([i < wide ? rod(x0, y0, x, y, 3) : hair(x0, y0, x, y), 0.74 - (0.3 * i) / steps]);
  });
  return bends;
}

/** Some three cracks fan out from the middle, most of them fork, and one more reaches for the room. */
function cracksOf(out: number, l: Chance): Piece[] {
  const pieces: Piece[] = [];
  const count = l(1, 1) > 0.5 ? 4 : 3;
  for (let j = 0; j < count; j++) {
    const angle = out + 1.9 * (j / (count - 1) - 0.5) + 0.3 * (l(j, 2) - 0.5);
    const length = 26 + 28 * l(j, 3);
    const chance = (i: number): number => l(20 * j + i, 7);
    const bends = addCrack(pieces, { from: [0, 0], angle, length, steps: 8, jitter: 6, wide: 1, chance });
    if (l(j, 4) <= 0.4) continue;
    addCrack(pieces, {
      from: bends[3 + Math.floor(3 * l(j, 5))],
      angle: angle + (l(j, 6) > 0.5 ? 0.7 : -0.7),
      length: 16,
      steps: 4,
      jitter: 2,
      wide: 0,
      chance: (i) => l(9 * j + i, 11),
    });
  }
  const inward = { from: [0, 0], angle: out + Math.PI, length: 0.85 * BAND, steps: 4, jitter: 6, wide: 1 };
  addCrack(pieces, { ...inward, chance: (i) => l(i, 60) });
  return pieces;
}

/** An uneven hole with so many corners, about a point. */
function dent(x: number, y: number, corners: number, reach: (corner: number) => number): Shape {
  return poly(
    Array.from({ length: corners }, (_, i) => {
      const angle = (2 * Math.PI * i) / corners;
      return [x + 1.2 * reach(i) * Math.cos(angle), y + reach(i) * Math.sin(angle)];
    }),
  );
}

/** The picture's origin lies on the band's outer line; `out` is the angle that leads away from the room. */
function paintCracks(seed: number, out: number): Picture {
  const l = chanceOf(seed);
  const [ox, oy] = [Math.cos(out), Math.sin(out)];
  const outside = where((x, y) => x * ox + y * oy > -BAND);
  const art = new Pixels(-HALF, -HALF, 2 * HALF, 2 * HALF);
  for (const r of [40, 28, 16]) art.fill(both(oval(0, 0, r, r), outside), "#000000", 0.08);
  for (const k of [0, 1]) {
    const along = (k ? 1 : -1) * (8 + 10 * l(k, 30));
    const away = 6 + 12 * l(k, 31);
    const size = 3 + 3 * l(k, 32);
    const chip = dent(away * ox - along * oy, away * oy + along * ox, 5, (c) => size * (0.6 + 0.6 * l(k, 40 + c)));
    art.fill(moved(chip, 0, 2), "#ffffff", 0.12).fill(chip, "#000000", 0.45);
  }
  const pit = dent(7 * ox, 7 * oy, 7, (c) => 3.5 + 2.5 * l(c, 70));
  const cracks = cracksOf(out, l);
  // Lit edges first, below and to the right of all that is dark.
  const all = any(pit, ...cracks.map(([shape]) => shape));
  art.fill(both(moved(all, 2, 2), outside), "#ffffff", 0.14).fill(pit, "#08060c", 0.82);
  for (const [shape, depth] of cracks) art.fill(both(shape, outside), "#000000", depth);
  return art.surface();
}

/** Let go with their floor. */
const pictures = new WeakMap<FloorNode, Partial<Record<Side, Picture>>>();

function pictureOf({ node }: Room, side: Side, seed: number, out: number): Picture {
  let own = pictures.get(node);
  if (!own) pictures.set(node, (own = {}));
  return (own[side] ??= paintCracks(seed, out));
}

function drawGrit(ctx: Ctx, x: number, y: number, a: number, color: string): void {
  ctx.globalAlpha = 0.8 * (1 - a);
  ctx.fillStyle = color;
  ctx.fillRect(x, y, 3, 3);
  ctx.fillRect(x + 4, y - 3 + 4 * a, 2, 2);
  ctx.globalAlpha = 1;
}

export function setupDoorCracks(): void {
  extend<Room, SecretCracks>(G.Room.prototype, {
    drawSecretCracks(ctx, side, palette, { frame }) {
      const seed = seedOf(this, side);
      const l = chanceOf(seed);
      const { x: outX, y: outY } = G.DELTA[side];
      const door = this.doorPos(side);
      const along = 12 * (l(0, 1) - 0.5);
      const x = door.x + BAND * outX + along * Math.abs(outY);
      const y = door.y + BAND * outY + along * Math.abs(outX);
      ctx.drawImage(pictureOf(this, side, seed, Math.atan2(outY, outX)), x - HALF, y - HALF, 2 * HALF, 2 * HALF);

      // Now and then something gleams behind the wall.
      const gleam = ((frame + 11 * seed) % GLEAM_T) / 70;
      if (gleam < 1) {
        drawGlow(ctx, "#b080ff", 14, 0.3 * Math.sin(Math.PI * gleam), x + 7 * outX - 14, y + 7 * outY - 14, 28);
      }

      const clock = frame + 7 * seed;
      const a = (clock % GRIT_T) / GRIT_FALLS;
      if (a >= 1) return;
      const place = 30 * (l(Math.floor(clock / GRIT_T), 30) - 0.5);
      const depth = 6 - 16 * a;
      const gx = door.x + depth * outX + place * Math.abs(outY);
      const gy = door.y + depth * outY + place * Math.abs(outX);
      drawGrit(ctx, gx, gy, a, palette.rock || "#888");
    },
  });
}
