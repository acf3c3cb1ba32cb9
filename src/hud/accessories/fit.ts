/**
 * Finds the place for what a creature wears: its head, eyes and neck in the frame that was just drawn, kept within what
 * its resting pose allows, and eased from frame to frame so that a hat does not hop.
 */
import type { SpriteOptions } from "../../combat/entity-draw";
import type { FormKey } from "../../data/creature";
import { G } from "../../namespace";
import type { StagePoints } from "../../sprites/measures";
import type { View } from "./cells";

/** How the creature was drawn. */
export interface Wearer {
  form: FormKey;
  anim: string;
  dir: number;
  frame: number;
  x: number;
  y: number;
  scale: number;
  options: SpriteOptions;
}

/** On the stage; lengths too. */
export interface Fit {
  /** A pixel of the creature. */
  unit: number;
  view: View;
  /** Whether it faces left. */
  flip: boolean;
  /** How far it faces to the right, −1 to 1. */
  aside: number;
  chinX: number;
  chinY: number;
  top: number;
  /** Null where no eye shows. */
  eyeX: number | null;
  eyeY: number;
  /** How far each eye lies from the point between them. */
  eyeSep: number;
  headHalf: number;
  neckHalf: number;
}

type Points = StagePoints & { chinX: number; chinY: number };

const PLACES = ["chinX", "chinY", "top", "eyeX", "eyeY"] as const;
const LENGTHS = ["eyeSep", "headHalf", "neckHalf"] as const;
const EASE = 0.35;

interface Remembered {
  form: FormKey;
  dir: number;
  points: StagePoints;
}

const lastSeen = new WeakMap<object, Remembered>();

function guessPoints({ form, anim, dir, frame, x, y, scale, options }: Wearer): Points | null {
  const body = G.Sprites.bodyShape(form, anim, dir, frame);
  if (!body) return null;
  const { kx = 1, ky = 1, ox = 0, oy = 0 } = options;
  const middle = x + ox + body.ox * scale * kx;
  const top = y + oy + (body.oy - body.ry) * scale * ky;
  const h = 2 * body.ry * scale * ky;
  const across = body.rx * scale * kx;
  return {
    ...{ chinX: middle, chinY: top + 0.42 * h, top: null, eyeX: middle, eyeY: top + 0.22 * h },
    ...{ eyeSep: 0.22 * across, headHalf: 0.5 * across, neckHalf: 0.4 * across, u: scale, size: 0 },
  };
}

function pointsOf(wearer: Wearer): Points | null {
  const { form, anim, dir, frame, x, y, scale, options } = wearer;
  const points = G.Sprites.points(form, anim, dir, frame, x, y, scale, options);
  return points && points.chinX !== null && points.chinY !== null ? (points as Points) : guessPoints(wearer);
}

/** Eases only what moves within the sprite: where the sprite itself goes, its hat goes at once. */
function ease(points: Points, { form, dir, x, y, options }: Wearer): void {
  if (!options.who) return;
  const [left, top] = [x + (options.ox ?? 0), y + (options.oy ?? 0)];
  const before = lastSeen.get(options.who);
  const known = before?.form === form && before.dir === dir ? before.points : null;
  const now = { ...points };
  for (const key of PLACES) {
    const value = points[key];
    if (value === null) continue;
    const origin = key.endsWith("X") ? left : top;
    const past = known?.[key] ?? value - origin;
    now[key] = past + (value - origin - past) * EASE;
    points[key] = now[key] + origin;
  }
  for (const key of LENGTHS) {
    const value = points[key];
    if (value === null) continue;
    const past = known?.[key] ?? value;
    points[key] = now[key] = past + (value - past) * EASE;
  }
  lastSeen.set(options.who, { form, dir, points: now });
}

function viewOf(aside: number, down: number): View {
  const turned = Math.abs(aside);
  if (down < -0.3) return turned > 0.3 ? "db" : "b";
  if (turned > 0.5 && Math.abs(down) < 0.5) return "s";
  return turned > 0.3 ? "df" : "f";
}

/** Null while nothing is known of the frame. */
export function fitOf(wearer: Wearer): Fit | null {
  const points = pointsOf(wearer);
  if (!points) return null;
  ease(points, wearer);
  const { clamp } = G.M;
  const { chinX, chinY } = points;
  const unit = Math.max(0.5, points.u);
  const facing = G.M.dirVec(wearer.dir);
  const view = viewOf(facing.x, facing.y);

  const rest = G.Sprites.points(wearer.form, "Walk", 0, 0, 0, 0, unit) ?? points;
  const restHalf = rest.headHalf ?? points.headHalf ?? 4 * unit;
  const restTall = rest.chinY !== null && rest.top !== null ? Math.max(4 * unit, rest.chinY - rest.top) : null;
  const widest = Math.max(5, 0.2 * (points.size || 40)) * unit;
  const half = clamp(points.headHalf ?? restHalf, 0.6 * restHalf, 1.2 * restHalf);
  const headHalf = Math.min(widest, Math.max(2.5 * unit, half));
  const neckHalf = Math.max(2 * unit, Math.min(headHalf, points.neckHalf ?? 0.7 * headHalf));

  let top = points.top ?? chinY - 8 * unit;
  if (restTall !== null) top = Math.max(top, chinY - 1.2 * restTall);
  const eyeY = points.eyeY ?? (top + chinY) / 2;
  if (points.eyeY !== null) top = Math.max(top, eyeY - 1.15 * headHalf);

  let eyeSep = points.eyeSep ?? (view === "s" ? 0 : 0.42 * headHalf);
  if (rest.eyeSep && eyeSep > 1.2 * rest.eyeSep) eyeSep = rest.eyeSep;
  return {
    ...{ unit, view, flip: facing.x < -0.3, aside: facing.x, chinX, chinY, top, eyeX: points.eyeX, eyeY },
    ...{ eyeSep: Math.min(eyeSep, 0.45 * headHalf), headHalf, neckHalf },
  };
}
