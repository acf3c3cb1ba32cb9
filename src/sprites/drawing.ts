/** Draws a frame of a creature at once: the best that has arrived, and it says what that was. */
import type { FormKey } from "../data/creature";
import { extend, G } from "../namespace";
import { type Pixels, pixelsOf } from "./decoding";
import { edgedPixels } from "./edges";
import { layoutOf } from "./packing";
import { rowOf } from "./pixels";
import type { Picture } from "./queue";
import type { AnimDef } from "./rows";
import type { Sprites } from "./sprites";

export interface DrawOptions {
  /** Stretch; the lower edge stays where it is. */
  kx?: number;
  ky?: number;
  /** Offset in stage pixels. */
  ox?: number;
  oy?: number;
  alpha?: number;
  /** A white silhouette; goes before `tint`. */
  flash?: boolean;
  /** A filter text, as "brightness(0)". */
  tint?: string;
  /** The colour of a thin line around the creature. */
  edge?: string;
  /** Only that line is drawn. */
  hollow?: boolean;
  /** The facing of the thumbnail, when one stands in. */
  dir?: number;
}

export interface SpriteDrawing {
  /**
   * Draws a frame with its centre at (x, y). Answers the name of the animation drawn, "thumb" for a thumbnail, null when
   * there was nothing to draw yet.
   */
  draw(
    ctx: CanvasRenderingContext2D,
    form: FormKey,
    anim: string,
    dir: number,
    frame: number,
    x: number,
    y: number,
    scale?: number,
    options?: DrawOptions,
  ): string | null;
  /** Whether there was a thumbnail to draw. */
  drawThumb(
    ctx: CanvasRenderingContext2D,
    form: FormKey,
    x: number,
    y: number,
    scale?: number,
    options?: DrawOptions,
  ): boolean;
  /** "Walk" or "Idle", whichever of the form's has come, for an animation that has not. Asks for nothing. */
  standIn(form: FormKey, anim: string): string | null;
  /** Whether `draw` would find anything of the form. Asks for nothing. */
  drawable(form: FormKey, anim: string): boolean;
  drawShadow(ctx: CanvasRenderingContext2D, x: number, y: number, rx: number, alpha?: number): void;
}

declare module "./sprites" {
  interface Sprites extends SpriteDrawing {}
}

const FLASH = "brightness(4) saturate(0)";
const NO_OPTIONS: DrawOptions = {};
const STAND_INS = ["Walk", "Idle"];

interface Region {
  x: number;
  y: number;
  w: number;
  h: number;
}

/** What `paint` takes out of a picture, and where on the stage it goes. Filled anew for every creature of every frame. */
const part: Region = { x: 0, y: 0, w: 0, h: 0 };
const spot: Region = { x: 0, y: 0, w: 0, h: 0 };

function fill(region: Region, x: number, y: number, w: number, h: number): void {
  region.x = x;
  region.y = y;
  region.w = w;
  region.h = h;
}

const pixelsFor = (sheet: Picture, def: AnimDef, { edge, hollow }: DrawOptions): Pixels | null =>
  edge ? edgedPixels(sheet, def, edge, hollow) : pixelsOf(sheet);

/** Through the options' filter, if any, and with their alpha in place of the present one. */
function paint(ctx: CanvasRenderingContext2D, image: Pixels, { flash, tint, alpha }: DrawOptions): void {
  const filter = flash ? FLASH : tint;
  const copy = filter ? G.Sprites.tinted(image, part.x, part.y, part.w, part.h, filter) : null;
  const before = ctx.globalAlpha;
  if (alpha !== undefined) ctx.globalAlpha = alpha;
  if (copy) ctx.drawImage(copy, spot.x, spot.y, spot.w, spot.h);
  else ctx.drawImage(image, part.x, part.y, part.w, part.h, spot.x, spot.y, spot.w, spot.h);
  ctx.globalAlpha = before;
}

/** The crop lies where it lay in its frame, and the frame where a frame would be drawn. */
function paintThumb(
  ctx: CanvasRenderingContext2D,
  form: FormKey,
  dir: number,
  x: number,
  y: number,
  scale: number,
  options: DrawOptions,
): boolean {
  const place = G.Sprites.atlasFind(form, true, dir);
  const picture = place?.group.picture;
  const atlas = picture?.pixels ?? picture?.image;
  if (!place || !atlas) return false;
  const { kx = 1, ky = 1, ox = 0, oy = 0 } = options;
  const [cropX, cropY, w, h, cropLeft, cropTop, frameW, frameH] = place.entry;
  const frameLeft = x - (frameW * scale * kx) / 2;
  const frameTop = y + (frameH * scale) / 2 - frameH * scale * ky;
  const left = Math.round(frameLeft + (cropLeft + frameW / 2) * scale * kx + ox);
  const top = Math.round(frameTop + (cropTop + frameH / 2) * scale * ky + oy);
  const variant = G.Sprites.variantOf(form);
  const crop = variant && G.Sprites.atlasCrop(`${form}@${place.key}`, atlas, place.entry, variant);
  fill(part, crop ? 0 : cropX, crop ? 0 : cropY, w, h);
  fill(spot, left, top, w * scale * kx, h * scale * ky);
  paint(ctx, crop || atlas, options);
  return true;
}

export function setupSpriteDrawing(): void {
  extend<Sprites, SpriteDrawing>(G.Sprites, {
    draw(ctx, form, anim, dir, frame, x, y, scale = 2, options = NO_OPTIONS) {
      const { Sprites } = G;
      const entry = Sprites.manifest[form];
      if (!entry) return null;
      let name = Sprites.loaded(form) && !entry.anims[anim] ? "Walk" : anim;
      let def = entry.anims[name];
      let sheet = def ? Sprites.sheetImage(form, def.file) : null;
      let image = sheet && pixelsFor(sheet, def, options);
      if (sheet && !image) {
        name = Sprites.standIn(form, name) ?? "";
        def = entry.anims[name];
        sheet = def ? Sprites.sheetImage(form, def.file) : null;
        image = sheet && pixelsFor(sheet, def, options);
        frame = 0;
      }
      if (!image && options.hollow) return null;
      if (!sheet || !image) return paintThumb(ctx, form, options.dir ?? dir, x, y, scale, options) ? "thumb" : null;

      const { scale: sheetK, cuts } = layoutOf(sheet, def, image);
      const cut = cuts[rowOf(cuts.length, dir)];
      const column = Math.min(frame, def.frames - 1);
      const scaleX = scale * (options.kx ?? 1);
      const scaleY = scale * (options.ky ?? 1);
      const left = Math.round(x - (def.w * scaleX) / 2 + (options.ox ?? 0));
      const top = Math.round(y + (def.h * scale) / 2 - def.h * scaleY + (options.oy ?? 0));
      fill(part, column * cut.w * sheetK, cut.top * sheetK, cut.w * sheetK, cut.h * sheetK);
      fill(spot, left + cut.x * scaleX, top + cut.y * scaleY, cut.w * scaleX, cut.h * scaleY);
      paint(ctx, image, options);
      return name;
    },

    drawThumb: (ctx, form, x, y, scale = 2, options = NO_OPTIONS) =>
      paintThumb(ctx, form, options.dir ?? 0, x, y, scale, options),

    standIn(form, anim) {
      const { anims } = G.Sprites.manifest[form];
      const come = (name: string) => name !== anim && anims[name] && G.Sprites.sheetThere(form, anims[name].file, true);
      return STAND_INS.find(come) ?? null;
    },

    drawable(form, anim) {
      const { Sprites } = G;
      const anims = Sprites.manifest[form]?.anims;
      if (!anims) return false;
      const own = anims[anim];
      if (own && Sprites.sheetThere(form, own.file)) return true;
      return Sprites.standIn(form, anim) !== null || Sprites.thumbReady(form);
    },

    drawShadow(ctx, x, y, rx, alpha = 0.35) {
      const { globalAlpha, fillStyle } = ctx;
      ctx.globalAlpha = alpha;
      ctx.fillStyle = "#000";
      ctx.beginPath();
      ctx.ellipse(x, y, rx, 0.45 * rx, 0, 0, 2 * Math.PI);
      ctx.fill();
      ctx.globalAlpha = globalAlpha;
      ctx.fillStyle = fillStyle;
    },
  });
}
