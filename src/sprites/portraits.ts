/** The square face pictures: painted on a surface, as an address for the page's elements, or cropped from a sprite. */
import { canRead } from "../core/canvas";
import { versioned } from "../core/packs/asset-hosts";
import { page } from "../core/page";
import { addressOf, type Picture as Painted, painted } from "../core/painting";
import type { FormKey } from "../data/creature";
import { extend, G } from "../namespace";
import type { AtlasPlace } from "./atlases";
import { pixelsOf } from "./decoding";
import { plainKind } from "./rows";
import type { Sprites } from "./sprites";

export interface SpritePortraits {
  /** Whether it was drawn; callers try again on a later frame. */
  drawPortrait(
    ctx: CanvasRenderingContext2D,
    form: FormKey,
    kind: string,
    x: number,
    y: number,
    size?: number,
  ): boolean;
  /** The address of the Normal portrait; null while there is none yet. */
  portraitSrc(form: FormKey): string | null;
  /** A 40 × 40 picture of the sprite, for forms without portraits. */
  spritePortrait(form: FormKey): Painted | null;
}

declare module "./sprites" {
  interface Sprites extends SpritePortraits {}
}

const CROP = 40;
const BADGED = 80;
/** Frames taller than this are cropped from the front: turned, their heads would leave the square. */
const TALL = 100;

type Rgb = [r: number, g: number, b: number];

interface Body {
  x0: number;
  y0: number;
  x1: number;
  y1: number;
  /** The mean of its colours, without outlines and glints. */
  colour: Rgb;
}

const GREY: Rgb = [160, 170, 190];

/**
 * The bounds take in each pixel with an alpha of 128 or more, the mean colour only those whose
 * channels add up to between 91 and 689. A white glint, 765, thus widens the box without paling
 * the colour; with no pixel left to average, the grey stays.
 */
function findBody({ data, width, height }: ImageData): Body | null {
  const body: Body = { x0: width, y0: height, x1: -1, y1: -1, colour: GREY };
  const sums = [0, 0, 0];
  let counted = 0;
  for (let i = 0; i < width * height; i++) {
    const [r, g, b, alpha] = [data[4 * i], data[4 * i + 1], data[4 * i + 2], data[4 * i + 3]];
    if (alpha < 128) continue;
    const x = i % width;
    const y = Math.floor(i / width);
    body.x0 = Math.min(body.x0, x);
    body.x1 = Math.max(body.x1, x);
    body.y0 = Math.min(body.y0, y);
    body.y1 = Math.max(body.y1, y);
    if (r + g + b <= 90 || r + g + b >= 690) continue;
    sums[0] += r;
    sums[1] += g;
    sums[2] += b;
    counted++;
  }
  if (counted) body.colour = [sums[0] / counted, sums[1] / counted, sums[2] / counted];
  return body.x1 < 0 ? null : body;
}

/** The head and upper body, with a little air above. */
function portraitSquare({ x0, y0, x1, y1 }: Omit<Body, "colour">): { x: number; y: number; side: number } {
  const w = x1 - x0 + 1;
  const h = y1 - y0 + 1;
  // For a body 40 wide and 60 high, the larger of 38 and 42, plus 4, gives a side of 46. It starts
  // 4 rows above the body's top, so the lowest 18 rows are left out.
  const side = Math.max(16, Math.round(Math.min(Math.max(0.95 * w, 0.7 * h), Math.max(w, h)) + 4));
  return { x: Math.round((x0 + x1 + 1) / 2 - side / 2), y: y0 - Math.round(0.08 * side), side };
}

/**
 * A share of 0 keeps the colour and 1 gives the target: the grey's red, 160, taken 0.55 of the way
 * to 255 becomes 212.
 */
function towards(colour: Rgb, [r, g, b]: Rgb, share: number): string {
  const mixed = [r, g, b].map((target, i) => Math.round(colour[i] + (target - colour[i]) * share));
  return `rgb(${mixed.join(",")})`;
}

const isCrew = (form: FormKey): boolean => G.Brigand.isAvatar(form);

export function setupPortraits(): void {
  // Both maps keep only finished pictures, so a form that wasn't ready is tried again at the next
  // call.
  const crops = new Map<FormKey, Painted>();
  const badged = new Map<FormKey, Painted>();

  /** "wait" while the form's atlas may still bring it; null where no atlas will. */
  function placeInAtlas(form: FormKey): AtlasPlace | "wait" | null {
    const group = G.Sprites.atlasGroup(`p-${G.Sprites.thumbGroup(form)}`);
    if (!group || group.failed) return null;
    const place = group.places?.get(G.Sprites.baseKey(form)) ?? null;
    // Before the atlas is ready, a form known to be in it waits, and so does any form while the
    // list of places is missing. One that the list lacks gets null at once and is drawn from its
    // separate image.
    if (!group.ok) return place || !group.places ? "wait" : null;
    return place;
  }

  function drawPlace(
    ctx: CanvasRenderingContext2D,
    form: FormKey,
    place: AtlasPlace,
    x: number,
    y: number,
    size: number,
  ): boolean {
    const { picture } = place.group;
    const atlas = picture?.pixels ?? picture?.image;
    if (!atlas) return false;
    const variant = G.Sprites.variantOf(form);
    const [cropX, cropY, w, h] = place.entry;
    // The variant's picture holds this face alone, so it is drawn whole; the plain atlas needs the
    // entry's rectangle.
    if (variant) ctx.drawImage(G.Sprites.atlasCrop(`p:${form}`, atlas, place.entry, variant), x, y, size, size);
    else ctx.drawImage(atlas, cropX, cropY, w, h, x, y, size, size);
    return true;
  }

  function drawCrop(ctx: CanvasRenderingContext2D, form: FormKey, x: number, y: number, size: number): boolean {
    const crop = G.Sprites.spritePortrait(form);
    if (!crop) return false;
    // The context is the caller's, so its smoothing is put back once the crop is drawn in hard
    // pixels.
    const smooth = ctx.imageSmoothingEnabled;
    ctx.imageSmoothingEnabled = false;
    ctx.drawImage(crop, x, y, size, size);
    ctx.imageSmoothingEnabled = smooth;
    return true;
  }

  function crewSrc(form: FormKey): string {
    const base = form.slice(0, 4);
    const { image } = G.Sprites.portraitImage(base, "Normal");
    // Until both the face and the logo are there, the plain file's address is given and nothing is
    // stored, so a later call can still make the badged one.
    if (!image || !G.Brigand.logoReady()) return G.asset(`portrait/${base}/Normal.png`);
    let face = badged.get(form);
    if (!face) {
      face = painted(BADGED, BADGED, (ctx) => {
        ctx.drawImage(image, 0, 0, BADGED, BADGED);
        G.Brigand.badge(ctx, 0, 0, BADGED);
      });
      badged.set(form, face);
    }
    return addressOf(face);
  }

  extend<Sprites, SpritePortraits>(G.Sprites, {
    drawPortrait(ctx, form, kind, x, y, size = 80) {
      if (isCrew(form)) {
        const base = form.slice(0, 4);
        if (!G.Sprites.manifest[base]) return false;
        const drawn = G.Sprites.drawPortrait(ctx, base, kind, x, y, size);
        G.Brigand.badge(ctx, x, y, size);
        return drawn;
      }
      const entry = G.Sprites.manifest[form];
      if (!entry) return false;
      const kinds = entry.portraits;
      if (!kinds.length) return drawCrop(ctx, form, x, y, size);

      const shown = kinds.includes(kind) ? kind : plainKind(kinds);
      const place = shown === "Normal" ? placeInAtlas(form) : null;
      // Returns before the separate image is asked for, which would be needless if the atlas
      // brings the face.
      if (place === "wait") return false;
      if (place) return drawPlace(ctx, form, place, x, y, size);
      const { image } = G.Sprites.portraitImage(form, shown);
      if (image) ctx.drawImage(image, x, y, size, size);
      return image !== null;
    },

    portraitSrc(form) {
      const base = G.Sprites.baseKey(form);
      if (base !== form && !canRead()) return G.Sprites.portraitSrc(base); // whose file needs no painting
      if (isCrew(form)) return crewSrc(form);
      const entry = G.Sprites.manifest[form];
      const variant = G.Sprites.variantOf(form);
      if (variant && entry?.portraits.length) {
        const { image } = G.Sprites.portraitImage(form, plainKind(entry.portraits));
        // Only a canvas has getContext, and only a canvas is turned into an address here; anything
        // else gives null.
        return image && "getContext" in image ? addressOf(image) : null;
      }
      if (entry?.dir) return versioned(`${entry.dir}/portrait/Normal.png`, entry.ver);
      if (!entry || entry.portraits.length) return G.asset(`portrait/${form}/Normal.png`);
      const crop = G.Sprites.spritePortrait(form);
      // Without a crop the form is asked for now and the caller gets null, so that a later call
      // can find one.
      if (!crop) G.Sprites.preload([form]);
      return crop && addressOf(crop);
    },

    spritePortrait(form) {
      const known = crops.get(form);
      if (known) return known;
      const def = G.Sprites.anim(form, "Idle");
      if (!def || !pixelsOf(G.Sprites.sheetImage(form, def.file))) return null;

      const frame = page.surface(def.w, def.h).getContext("2d", { willReadFrequently: true });
      if (!frame) return null;
      // Paints one frame at scale 1 about the centre of a surface of just its size, so that
      // surface pixels are frame pixels and the bounds found below fit the crop.
      G.Sprites.draw(frame, form, "Idle", def.h > TALL ? 0 : 1, 0, def.w / 2, def.h / 2, 1);
      // Where pixels can't be read, the whole frame counts as the body, with grey behind it: a
      // frame of 64 × 72 then gives a square of 65.
      const body = canRead()
        ? findBody(frame.getImageData(0, 0, def.w, def.h))
        : { x0: 0, y0: 0, x1: def.w - 1, y1: def.h - 1, colour: GREY };
      if (!body) return null;

      const { x, y, side } = portraitSquare(body);
      const face = painted(CROP, CROP, (ctx) => {
        const back = ctx.createLinearGradient(0, 0, 0, CROP);
        back.addColorStop(0, towards(body.colour, [255, 255, 255], 0.55));
        back.addColorStop(1, towards(body.colour, [40, 40, 60], 0.2));
        ctx.fillStyle = back;
        ctx.fillRect(0, 0, CROP, CROP);
        // Without smoothing, a square of more than 48 pixels would lose over a sixth of its rows
        // and columns on the way to 40.
        ctx.imageSmoothingEnabled = side > 48;
        // The square may reach past the frame, as when a head touches the top edge; drawImage
        // paints nothing there, and the gradient shows.
        ctx.drawImage(frame.canvas, x, y, side, side, 0, 0, CROP, CROP);
      });
      crops.set(form, face);
      return face;
    },
  });
}
