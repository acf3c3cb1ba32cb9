/** Puts each piece on its place: hats on the head's top, glasses on the eyes, bands between, scarves below the chin. */
import { G, set } from "../../namespace";
import type { Ctx } from "../hud";
import { type AccessoryPiece, isBack } from "./cells";
import { type Fit, fitOf, type Wearer } from "./fit";
import type { Look } from "./looks";
import { bandPiece, glassesPiece, hatPiece, pendantPiece, scarfPiece, swayAt } from "./pieces";

/**
 * A piece and the point on the screen that it hangs from. `drawWorn` rounds the point to the
 * sprite's pixels, so the functions that make spots need not.
 */
interface Spot {
  piece: AccessoryPiece;
  /** Where its anchor goes. */
  x: number;
  y: number;
}

/** The top of what is drawn over the head's middle, as far as it can be the head's and not a horn's. */
function headTop({ form, anim, dir, frame, x, y, scale, options }: Wearer, fit: Fit): number {
  // What is found counts only if it lies more than a unit above the eyes, and even then it may
  // move the top by no more than 1.5 units up or 3 down. With a unit of 2 and a top of 40 the
  // result stays within 37 and 46.
  const { unit, chinX, top, eyeY, headHalf } = fit;
  const around = Math.max(1.5 * unit, 0.6 * headHalf);
  const found = G.Sprites.topY(form, anim, dir, frame, x, y, scale, options, chinX, around);
  return found !== null && found < eyeY - unit ? G.M.clamp(found, top - 1.5 * unit, top + 3 * unit) : top;
}

function headSpot(look: Look & { slot: "head" }, wearer: Wearer, fit: Fit): Spot {
  const { unit, view, chinX, eyeY, headHalf } = fit;
  const piece = hatPiece(look.kind, Math.round((2 * headHalf) / unit), view, look.style);
  const top = headTop(wearer, fit);
  const y = top + piece.sink * unit;
  if (look.kind !== "cap") return { piece, x: chinX, y };
  // A cap's brim must end 1.5 units above the eyes, so a low forehead pushes the cap up. The outer
  // `max` wins over that: the cap is never placed higher than one unit below the head's top.
  return { piece, x: chinX, y: Math.max(top + unit, Math.min(y, eyeY - (piece.brim + 1.5) * unit)) };
}

function bandSpot(look: Look & { slot: "band" }, wearer: Wearer, fit: Fit, sway: number): Spot {
  const { unit, view, chinX, eyeY, top, headHalf } = fit;
  // A quarter of the forehead, from 2 to 4 sprite pixels: 10 pixels between top and eyes give 2.5,
  // rounded to 3.
  const thickness = Math.round(G.M.clamp(((eyeY - top) / unit) * 0.25, 2, 4));
  const piece = bandPiece(Math.round((2 * headHalf) / unit) - 2, thickness, view, look.pal, sway);
  const above = headTop(wearer, fit);
  const overEyes = eyeY - (thickness / 2 + 2.5) * unit;
  // A little over half way down from the top to the eyes, unless the band's lower edge would come
  // too near the eyes; then it moves up.
  return { piece, x: chinX, y: Math.min(above + 0.55 * (eyeY - above), overEyes) };
}

/** A chin that hangs low leaves the scarf on the body, above the feet. */
function lowestNeck({ form, anim, dir, frame, y, scale, options }: Wearer): number {
  // Without a body shape there is no limit: infinity lets the `Math.min` in `neckSpot` keep the
  // chin's own height.
  const body = G.Sprites.bodyShape(form, anim, dir, frame);
  return body ? y + (options.oy ?? 0) + (body.oy + body.ry - 3) * scale : Number.POSITIVE_INFINITY;
}

function neckSpot(look: Look & { slot: "neck" }, wearer: Wearer, fit: Fit, sway: number): Spot | null {
  const { unit, view, chinX, chinY, eyeY, headHalf } = fit;
  if (isBack(view)) return null;
  const width = Math.round((1.5 * headHalf) / unit);
  const piece = look.kind === "scarf" ? scarfPiece(width, view, look.pal, sway) : pendantPiece(look.kind, view, width);
  // Measured from the chin, but at least 2.5 units under the eyes, for faces whose chin is close
  // to them.
  const y = Math.max(chinY + 1.5 * unit, eyeY + 2.5 * unit);
  return { piece, x: chinX, y: Math.min(y, lowestNeck(wearer)) };
}

function eyesSpot(look: Look & { slot: "eyes" }, { unit, view, eyeX, eyeY, eyeSep, headHalf }: Fit): Spot | null {
  if (isBack(view) || eyeX === null) return null;
  const piece = glassesPiece(look.kind, view, Math.round(eyeSep / unit), Math.round(headHalf / unit));
  return { piece, x: eyeX, y: eyeY };
}

/**
 * Null means that this look does not show in this view, and `drawWorn` goes on to the next.
 */
function spotOf(look: Look, wearer: Wearer, fit: Fit, sway: number): Spot | null {
  switch (look.slot) {
    case "neck":
      return neckSpot(look, wearer, fit, sway);
    case "band":
      return bandSpot(look, wearer, fit, sway);
    case "head":
      return headSpot(look, wearer, fit);
    case "eyes":
      return eyesSpot(look, fit);
  }
}

/** Where the creature's own pixels begin, so that the piece's lie exactly among them. */
function spriteCorner({ form, anim, x, y, scale, options }: Wearer): [left: number, top: number] {
  // Stretching by `ky` keeps the feet in place. With h 32, scale 2, ky 0.5 and y 100 the foot
  // stays at 132 and the top comes down from 68 to 100.
  const { kx = 1, ky = 1, ox = 0, oy = 0 } = options;
  const { w, h } = G.Sprites.anim(form, anim) ?? { w: 0, h: 0 };
  return [Math.round(x - (w * scale * kx) / 2 + ox), Math.round(y + (h * scale) / 2 - h * scale * ky + oy)];
}

/**
 * Looks are painted in the order given, so a later one covers an earlier one. The context's alpha
 * and smoothing are put back at the end.
 */
export function drawWorn(ctx: Ctx, looks: readonly Look[], wearer: Wearer): void {
  const fit = fitOf(wearer);
  if (!fit) return;
  const { unit, flip } = fit;
  const { globalAlpha, imageSmoothingEnabled } = ctx;
  const { alpha = globalAlpha } = wearer.options;
  const sway = swayAt(G.game?.frame ?? 0);
  const [left, top] = spriteCorner(wearer);
  set(ctx, { globalAlpha: alpha, imageSmoothingEnabled: false });
  for (const look of looks) {
    const spot = spotOf(look, wearer, fit, sway);
    if (!spot) continue;
    const { cv, ax, ay } = spot.piece;
    const w = cv.width * unit;
    const anchor = flip ? cv.width - ax : ax;
    // Rounds in whole units from the sprite's corner, not from the screen's. With left 10, unit 2,
    // a spot at 33 and an anchor of 4, 7.5 becomes 8 and the piece starts at 26.
    const x = left + Math.round((spot.x - left) / unit - anchor) * unit;
    const y = top + Math.round((spot.y - top) / unit - ay) * unit;
    // In the mirrored context, -x - w lands the picture on x to x + w again. The second `scale`
    // undoes the first, so both must stay paired around the drawing.
    if (flip) ctx.scale(-1, 1);
    ctx.drawImage(cv, flip ? -x - w : x, y, w, cv.height * unit);
    if (flip) ctx.scale(-1, 1);
  }
  set(ctx, { globalAlpha, imageSmoothingEnabled });
}
