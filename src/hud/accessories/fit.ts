/**
 * Finds the place for what a creature wears: its head, eyes and neck in the frame that was just drawn, kept within what
 * its resting pose allows. The faces' places are exact for every frame, so nothing is eased: glasses stay on the eyes
 * in the fastest attack.
 */
import type { FormKey } from "../../data/creature";
import { G } from "../../namespace";
import type { DrawOptions } from "../../sprites/drawing";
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
  options: DrawOptions;
}

/** On the stage; lengths too. */
export interface Fit {
  /** A pixel of the creature. */
  unit: number;
  view: View;
  /** Whether it faces left. */
  flip: boolean;
  /** The chin lies below the middle of the head. */
  chinX: number;
  chinY: number;
  top: number;
  /** Null where no eye shows. */
  eyeX: number | null;
  eyeY: number;
  /** How far each eye lies from the point between them. */
  eyeSep: number;
  headHalf: number;
}

type Points = StagePoints & { chinX: number; chinY: number };

/** From the body's shape, for frames without a known face. */
function guessPoints({ form, anim, dir, frame, x, y, scale, options }: Wearer): Points | null {
  const body = G.Sprites.bodyShape(form, anim, dir, frame);
  if (!body) return null;
  const { kx = 1, ky = 1, ox = 0, oy = 0 } = options;
  const middle = x + ox + body.ox * scale * kx;
  const top = y + oy + (body.oy - body.ry) * scale * ky;
  const tall = 2 * body.ry * scale * ky;
  const across = body.rx * scale * kx;
  return {
    chinX: middle,
    chinY: top + 0.42 * tall,
    top: null,
    eyeX: middle,
    eyeY: top + 0.22 * tall,
    eyeSep: 0.22 * across,
    headHalf: 0.5 * across,
    neckHalf: 0.4 * across,
    u: scale,
    size: 0,
  };
}

function pointsOf(wearer: Wearer): Points | null {
  const { form, anim, dir, frame, x, y, scale, options } = wearer;
  const points = G.Sprites.points(form, anim, dir, frame, x, y, scale, options);
  return points && points.chinX !== null && points.chinY !== null ? (points as Points) : guessPoints(wearer);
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
  const { clamp, dirVec } = G.M;
  const { chinX, chinY, eyeX } = points;
  const unit = Math.max(0.5, points.u);
  const facing = dirVec(wearer.dir);
  const view = viewOf(facing.x, facing.y);

  const rest = G.Sprites.points(wearer.form, "Walk", 0, 0, 0, 0, unit) ?? points;
  const restHalf = rest.headHalf ?? points.headHalf ?? 4 * unit;
  const restTall = rest.chinY !== null && rest.top !== null ? Math.max(4 * unit, rest.chinY - rest.top) : null;
  const widest = Math.max(5, 0.2 * (points.size || 40)) * unit;
  const half = clamp(points.headHalf ?? restHalf, 0.6 * restHalf, 1.2 * restHalf);
  const headHalf = Math.min(widest, Math.max(2.5 * unit, half));

  let top = points.top ?? chinY - 8 * unit;
  if (restTall !== null) top = Math.max(top, chinY - 1.2 * restTall);
  const eyeY = points.eyeY ?? (top + chinY) / 2;
  if (points.eyeY !== null) top = Math.max(top, eyeY - 1.15 * headHalf);

  let eyeSep = points.eyeSep ?? (view === "s" ? 0 : 0.42 * headHalf);
  if (rest.eyeSep && eyeSep > 1.2 * rest.eyeSep) eyeSep = rest.eyeSep;
  eyeSep = Math.min(eyeSep, 0.45 * headHalf);
  return { unit, view, flip: facing.x < -0.3, chinX, chinY, top, eyeX, eyeY, eyeSep, headHalf };
}
