/** The strokes that all controls share. Shadows are discs of their own: blurred ones cost a phone its frame. */
import type { ElementKey } from "../../data/creature";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import { ellipse } from "../kit/paths";

export type Ctx = CanvasRenderingContext2D;

export const GOLD = "#ffd23c";
export const RED = "#ff8a8a";
export const DIM = "#8a8298";
export const DARK_RIM = "rgba(10,8,18,.75)";
export const FAINT = "rgba(255,255,255,.45)";

export function disc(ctx: Ctx, x: number, y: number, r: number, fill: string | CanvasGradient): void {
  ellipse(ctx, x, y, r, r);
  ctx.fillStyle = fill;
  ctx.fill();
}

export function ring(ctx: Ctx, x: number, y: number, r: number, width: number, colour: string): void {
  ellipse(ctx, x, y, r, r);
  ctx.lineWidth = width;
  ctx.strokeStyle = colour;
  ctx.stroke();
}

export const dropShadow = (ctx: Ctx, x: number, y: number, r: number): void =>
  disc(ctx, x, y + 0.09 * r, 1.03 * r, "rgba(0,0,0,.35)");

export const elementColour = (elem: ElementKey): string => (G.ELEM[elem] ?? G.ELEM.normal).color;

/** What is alive on the controls has the colour of the creature that is out. */
export const accentOf = ({ player }: Game): string => elementColour(player?.elem ?? "normal");
