/** Forms without art of their own, made in the page by recolouring another's; and the tinted copies of single frames. */
import { canFilter } from "../core/canvas";
import { type Picture as Painted, painted } from "../core/painting";
import type { FormKey } from "../data/creature";
import { extend, G } from "../namespace";
import { dominantHue, recolour } from "./colours";
import { decoded, isDecoded, type Pixels } from "./decoding";
import { dropPixels } from "./edges";
import { finish, follow, newPicture, type Picture } from "./queue";
import { readBack } from "./read-back";
import { type AtlasEntry, plainKind } from "./rows";
import type { Sprites, VariantInfo } from "./sprites";
import { tint } from "./tints";

export interface SpriteLooks {
  /** The main hues of forms whose art is recoloured: measured, or known from an atlas. */
  hues: Map<FormKey, number>;
  /** Rewrites RGBA bytes in place. */
  recolour: typeof recolour;
  /** A recoloured picture, filled as soon as the base's has come. */
  variantImage(form: FormKey, base: Picture): Picture;
  /** Hands over the main hue. May call again with a better answer, when the picture that tells it came late. */
  referenceHue(base: FormKey, receive: (hue: number) => void): void;
  /** A kept copy of a region, drawn through a colour filter; null where neither filters nor pixels are to be had. */
  tinted(image: CanvasImageSource, x: number, y: number, w: number, h: number, filter: string): Painted | null;
  /** A form's region of an atlas in its own colours, made once for each key. */
  atlasCrop(key: string, image: CanvasImageSource, entry: AtlasEntry, variant: VariantInfo): Painted;
}

declare module "./sprites" {
  interface Sprites extends SpriteLooks {}
}

interface TintedCopy {
  w: number;
  h: number;
  surface: Painted;
}

const MOST_COPIES = { phone: 250, desk: 700 };
/** Larger than any sheet's width: a place in a picture becomes one number. */
const STRIDE = 8192;

type Region = readonly [x: number, y: number, w: number, h: number, ...rest: unknown[]];

/** The region in another look, on a surface of its own; in its own colours where the browser keeps the pixels to itself. */
function recoloured(
  form: FormKey,
  image: CanvasImageSource,
  [x, y, w, h]: Region,
  look: VariantInfo["look"],
  hue?: number,
): Painted {
  return painted(w, h, (ctx) => {
    try {
      const pixels = readBack(image, x, y, w, h);
      recolour(pixels.data, look, hue ?? dominantHue(pixels.data));
      ctx.putImageData(pixels, 0, 0);
    } catch (error) {
      console.warn("variante", form, error);
      ctx.drawImage(image, x, y, w, h, 0, 0, w, h);
    }
  });
}

export function setupSpriteLooks(): void {
  const crops = new Map<string, Painted>();
  const copies = new Map<CanvasImageSource, Map<string, Map<number, TintedCopy>>>();
  const mostCopies = G.Mobile.is ? MOST_COPIES.phone : MOST_COPIES.desk;
  let copyCount = 0;
  let filtersWork = true;

  /** The picture whose colours stand for the form. */
  function referencePicture(base: FormKey): Picture | null {
    const entry = G.Sprites.manifest[base];
    if (!entry) return null;
    if (entry.portraits.length) return G.Sprites.portraitImage(base, plainKind(entry.portraits));
    const anim = entry.anims.Idle ?? entry.anims.Walk;
    return anim ? G.Sprites.sheetImage(base, anim.file) : null;
  }

  function measureHue(base: FormKey, { image }: Picture): number {
    try {
      const hue = image ? dominantHue(readBack(image, 0, 0, image.width, image.height).data) : 0;
      G.Sprites.hues.set(base, hue);
    } catch {
      G.Sprites.hues.set(base, 0);
    }
    return G.Sprites.hues.get(base) ?? 0;
  }

  function drawTinted(
    image: CanvasImageSource,
    x: number,
    y: number,
    w: number,
    h: number,
    filter: string,
  ): Painted | null {
    try {
      return painted(w, h, (ctx) => {
        if (canFilter()) {
          ctx.filter = filter;
          ctx.drawImage(image, x, y, w, h, 0, 0, w, h);
          return;
        }
        const pixels = readBack(image, x, y, w, h);
        tint(pixels.data, filter);
        ctx.putImageData(pixels, 0, 0);
      });
    } catch {
      return null;
    }
  }

  extend<Sprites, SpriteLooks>(G.Sprites, {
    hues: new Map(),
    recolour,

    variantImage(form, base) {
      const result = { ...newPicture(), def: base.def };
      const variant = G.Sprites.variantOf(form);
      const make = (hue: number) => {
        const { image } = base;
        if (!image || !variant) return;
        const dye = (pixels: Pixels) =>
          recoloured(form, pixels, [0, 0, pixels.width, pixels.height], variant.look, hue);
        if (base.def && !isDecoded(image)) {
          result.dye = dye;
          dropPixels(result);
          finish(result, image);
          void decoded(result); // it takes a while, and its player is about to appear
        } else finish(result, dye(image));
      };
      follow(base, () => {
        if (!base.done) return;
        if (base.image && variant) G.Sprites.referenceHue(variant.base, make);
        else finish(result, null); // whoever waits for it waits no longer
      });
      return result;
    },

    referenceHue(base, receive) {
      const known = G.Sprites.hues.get(base);
      const picture = known === undefined ? referencePicture(base) : null;
      if (!picture) {
        receive(known ?? 0);
        return;
      }
      let told = false;
      follow(picture, () => {
        if (picture.done) receive(G.Sprites.hues.get(base) ?? measureHue(base, picture));
        else if (!told) receive(0);
        told = true;
      });
    },

    tinted(image, x, y, w, h, filter) {
      if (!filtersWork) return null;
      const place = y * STRIDE + x;
      const copy = copies.get(image)?.get(filter)?.get(place);
      if (copy && copy.w === w && copy.h === h) return copy.surface;

      const surface = drawTinted(image, x, y, w, h, filter);
      if (!surface) {
        filtersWork = false;
        return null;
      }
      if (copyCount >= mostCopies) {
        copies.clear();
        copyCount = 0;
      }
      let ofImage = copies.get(image);
      if (!ofImage) copies.set(image, (ofImage = new Map()));
      let ofFilter = ofImage.get(filter);
      if (!ofFilter) ofImage.set(filter, (ofFilter = new Map()));
      if (!ofFilter.has(place)) copyCount++;
      ofFilter.set(place, { w, h, surface });
      return surface;
    },

    atlasCrop(key, image, entry, variant) {
      let crop = crops.get(key);
      if (!crop) {
        crop = recoloured(key, image, entry, variant.look, G.Sprites.hues.get(variant.base));
        crops.set(key, crop);
      }
      return crop;
    },
  });
}
