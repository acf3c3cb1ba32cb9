/** How the encyclopedia draws its subjects: creatures from their atlases, items, element balls and the new ones' star. */
import type { FormKey } from "../../data/creature";
import type { ItemIcon } from "../../data/item-def";
import { fillEllipse } from "../../fx/room/shapes";
import { ellipse } from "../../hud/kit/paths";
import { G } from "../../namespace";
import type { ContentBox } from "../../sprites/pixels";
import { framedPortrait } from "../menu-kit";
import { type Ctx, type MovingPicture, NEW_COLOUR, type Picture } from "./entry";

/** A creature's square, beside the size that was asked for. */
const ROOM = { share: 0.95, more: 12 };
const SCALE = { least: 0.4, most: 3 };
const USUAL_FRAME = 48;

/** Grown pixels keep to half steps, or they would differ in width. */
function scaleFor({ w, h }: Readonly<ContentBox>, room: number): number {
  const scale = G.M.clamp(room / Math.max(w, h), SCALE.least, SCALE.most);
  return scale < 1 ? scale : Math.floor(2 * scale) / 2;
}

/** Asks for the creature's atlas: a grid of hundreds of creatures costs a few pictures. */
export function askForThumb(form: FormKey): void {
  const { Sprites } = G;
  const group = Sprites.thumbReady(form) ? null : Sprites.thumbGroup(form);
  if (group) void Sprites.thumbs(group);
}

/** For those without a thumbnail: the creature itself. */
function drawAlive(ctx: Ctx, form: FormKey, x: number, y: number, size: number, frame: number): void {
  const { Sprites } = G;
  const index = Sprites.frameAt(form, "Idle", frame);
  const box = Sprites.contentBox(form);
  if (box) {
    const scale = scaleFor(box, ROOM.share * size + ROOM.more);
    Sprites.draw(ctx, form, "Idle", 0, index, x - box.cx * scale, y - box.cy * scale, scale);
    return;
  }
  const scale = G.M.clamp((1.1 * size) / (Sprites.anim(form, "Idle")?.h ?? USUAL_FRAME), 0.9, 4);
  Sprites.draw(ctx, form, "Idle", 0, index, x, y + 0.1 * size, scale);
}

export const creature =
  (form: FormKey): MovingPicture =>
  (ctx, x, y, size, frame) => {
    const { Sprites } = G;
    askForThumb(form);
    const box = Sprites.thumbBox(form);
    if (!box) {
      if (!Sprites.thumbWait(form)) drawAlive(ctx, form, x, y, size, frame);
      return;
    }
    const room = ROOM.share * size + ROOM.more;
    const scale = scaleFor(box, room);
    const [w, h] = [box.w * scale, box.h * scale];
    Sprites.drawShadow(ctx, x, y + h / 2, Math.min(0.36 * room, 0.4 * w), 0.3);
    Sprites.drawThumb(ctx, form, x - box.cx * scale, y - box.cy * scale, scale);
  };

export const item =
  (icon: ItemIcon): MovingPicture =>
  (ctx, x, y, size, frame) =>
    G.HUD.itemIcon(ctx, icon, x, y + 1.5 * Math.sin(frame / 16), size / 30);

/** By its picture alone. */
export const thing = (sprite: string, color = "#ffffff"): MovingPicture => item({ shape: "charm", color, sprite });

export const itemSign =
  (sprite: string): Picture =>
  (ctx, x, y, size) => {
    G.UI.item(ctx, sprite, x, y, size + 6);
  };

export const faceSign =
  (form: () => FormKey): Picture =>
  (ctx, x, y, size) =>
    framedPortrait(ctx, form(), x - size / 2, y - size / 2, size);

export const ball =
  (colour: string): Picture =>
  (ctx, x, y, size) => {
    const r = 0.36 * size;
    ellipse(ctx, x, y, r, r);
    ctx.fillStyle = colour;
    ctx.fill();
    ctx.lineWidth = 1.5;
    ctx.strokeStyle = "rgba(0,0,0,.5)";
    ctx.stroke();
    fillEllipse(ctx, "rgba(255,255,255,.6)", x - 0.35 * r, y - 0.4 * r, 0.3 * r, 0.2 * r, -0.6);
  };

export const newSign: Picture = (ctx, x, y, size) => {
  G.FX.star(ctx, x, y, 0.45 * size, 5, 0.45, -Math.PI / 2);
  ctx.fillStyle = NEW_COLOUR;
  ctx.fill();
};
