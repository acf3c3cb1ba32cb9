/** The signs beside the pause's entries, each in a box of 16 about its centre. */
import { line, poly } from "../../hud/kit/paths";
import type { PauseItem } from "./pause";

type Ctx = CanvasRenderingContext2D;
type Sign = (ctx: Ctx, turn: number) => void;

const TURN = 2 * Math.PI;

const play: Sign = (ctx) => {
  poly(ctx, [-4, -7], [7, 0], [-4, 7]);
  ctx.fill();
};

const gear: Sign = (ctx, turn) => {
  ctx.rotate(turn);
  for (let tooth = 0; tooth < 8; tooth++) {
    ctx.rotate(TURN / 8);
    ctx.fillRect(-1.6, -8, 3.2, 4);
  }
  ctx.beginPath();
  ctx.arc(0, 0, 5.6, 0, TURN);
  ctx.arc(0, 0, 2.2, 0, TURN, true);
  ctx.fill();
};

const bag: Sign = (ctx) => {
  ctx.beginPath();
  ctx.arc(0, -3, 3.4, Math.PI, 0);
  ctx.stroke();
  ctx.beginPath();
  ctx.roundRect(-7, -3, 14, 10.5, 3);
  ctx.fill();
  ctx.fillStyle = "rgba(0,0,0,.45)";
  ctx.fillRect(-2.5, 0.5, 5, 2.5);
};

/** Three quarters of a circle with an arrowhead; it turns against the clock, as what it does turns time back. */
const again: Sign = (ctx, turn) => {
  ctx.rotate(-turn);
  ctx.beginPath();
  ctx.arc(0, 0, 5.6, -0.3 * Math.PI, 1.25 * Math.PI);
  ctx.stroke();
  poly(ctx, [0, -8.6], [7, -6.4], [1.8, -1.6]);
  ctx.fill();
};

const flag: Sign = (ctx) => {
  ctx.fillRect(-6.5, -8, 2, 16);
  poly(ctx, [-4.5, -7], [7, -6], [3.5, -2.5], [7, 1], [-4.5, 1.5]);
  ctx.fill();
};

const disk: Sign = (ctx) => {
  poly(ctx, [-7, -7], [4, -7], [7, -4], [7, 7], [-7, 7]);
  ctx.stroke();
  ctx.fillRect(-3.5, -7, 6, 4.5);
  ctx.fillRect(-4, 1, 8, 6);
};

const door: Sign = (ctx) => {
  line(ctx, [1, -7], [-7, -7], [-7, 7], [1, 7]);
  ctx.stroke();
  ctx.fillRect(-3, -1, 6, 2);
  poly(ctx, [3, -4], [8, 0], [3, 4]);
  ctx.fill();
};

const SIGNS: Record<PauseItem, Sign> = {
  Continuar: play,
  Opciones: gear,
  Inventario: bag,
  Reiniciar: again,
  "Terminar partida": flag,
  "Guardar y salir": disk,
  "Salir al menú": door,
};

/** `turn` in radians moves those that can turn. */
export function drawPauseSign(ctx: Ctx, item: PauseItem, x: number, y: number, colour: string, turn: number): void {
  ctx.save();
  ctx.translate(x, y);
  ctx.fillStyle = colour;
  ctx.strokeStyle = colour;
  ctx.lineWidth = 2;
  SIGNS[item](ctx, turn);
  ctx.restore();
}
