/** The small signs of the catalogue: the heart of a favourite, the star of a shiny creature, and the key for its looks. */
import type { Picture } from "../../core/painting";
import type { Rect } from "../../game/game";
import { paintGrid } from "../../hud/icons/pixel-grid";
import { G } from "../../namespace";
import { LOOK_KEY } from "./looks";

type Ctx = CanvasRenderingContext2D;

/** O is the outline, L where the light falls, D the shade. */
// biome-ignore format: a picture is read row under row
const HEART = [
  "..OOO.OOO..",
  ".OLLRORRRO.",
  "OLLRRRRRRRO",
  "OLRRRRRRRDO",
  "ORRRRRRRRDO",
  ".ORRRRRRDO.",
  "..ORRRRDO..",
  "...ORRDO...",
  "....ODO....",
  ".....O.....",
];

const HEARTS = {
  favourite: { O: "#3a0614", R: "#f03c50", L: "#ffa8b0", D: "#b01c38" },
  idle: { O: "#17121f", R: "#5c566e", L: "#8a849c", D: "#413c52" },
  hover: { O: "#3a0614", R: "#d8ccdc", L: "#ffffff", D: "#a898b4" },
  shadow: { O: "#000000", R: "#000000", L: "#000000", D: "#000000" },
};

export type HeartLook = keyof typeof HEARTS;
type Letter = keyof (typeof HEARTS)["idle"];

const HEART_W = HEART[0].length;
const HEART_H = HEART.length;
const hearts = new Map<HeartLook, Picture>();

/** Centred. */
export function drawHeart(ctx: Ctx, x: number, y: number, scale: number, look: HeartLook): void {
  let heart = hearts.get(look);
  if (!heart) hearts.set(look, (heart = paintGrid(HEART, (letter) => HEARTS[look][letter as Letter]))); // the rows hold no others
  ctx.save();
  ctx.imageSmoothingEnabled = false;
  const left = Math.round(x - (HEART_W * scale) / 2);
  const top = Math.round(y - (HEART_H * scale) / 2);
  ctx.drawImage(heart, left, top, HEART_W * scale, HEART_H * scale);
  ctx.restore();
}

export function drawHeartShadow(ctx: Ctx, x: number, y: number, scale: number): void {
  ctx.save();
  ctx.globalAlpha *= 0.45;
  drawHeart(ctx, x, y + 2, scale, "shadow");
  ctx.restore();
}

export function drawShinyStar(ctx: Ctx, x: number, y: number, radius: number, frame: number): void {
  ctx.save();
  G.FX.star(ctx, x, y, radius * (1 + 0.15 * Math.sin(frame / 8)), 4, 0.35);
  ctx.lineWidth = 2;
  ctx.lineJoin = "round";
  ctx.strokeStyle = "#3a2404";
  ctx.stroke();
  ctx.fillStyle = G.HUD.GOLD;
  ctx.fill();
  ctx.restore();
}

/** Beside the first look, for whoever plays by keys. */
export function drawLookKey(ctx: Ctx, { x, y, h }: Rect): void {
  if (G.Input.lastDevice === "kb") G.HUD.inputGlyph(ctx, LOOK_KEY, x - 18, y + h / 2, 13, LOOK_KEY.toUpperCase());
}
