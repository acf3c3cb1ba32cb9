/** Loaded pictures on the menu screens: the nine regions with their emblem creatures, and items. */
import { versioned } from "../../core/packs/asset-hosts";
import { page } from "../../core/page";
import type { Picture } from "../../core/painting";
import { hasTime } from "../../core/unfolding";
import type { FormKey } from "../../data/creature";
import { faded } from "../../fx/brush/faded";
import { copySharp } from "../../fx/brush/pixels";
import { extend, G } from "../../namespace";
import type { Ctx } from "../hud";
import type { Widgets } from "./ui";

export interface RegionPicture {
  img: HTMLImageElement;
  ok: boolean;
  /** It was handed out: its first drawing takes time. */
  isSeen: boolean;
  /** The half-grey copy, made when first asked for. */
  grey: Picture | null;
  /** Free for the screens' use. */
  bg: unknown;
}

export interface PictureWidgets {
  /** An emblem creature for each region. */
  readonly REG_LEG: readonly FormKey[];
  readonly MEGA_LEG: FormKey;
  /** A region's picture once it is there. */
  regImg(region: number): RegionPicture | null;
  regGrey(picture: RegionPicture): CanvasImageSource;
  /** Fills the rectangle and crops what is left over. */
  drawCover(
    ctx: Ctx,
    img: CanvasImageSource,
    x: number,
    y: number,
    w: number,
    h: number,
    iw?: number,
    ih?: number,
  ): void;
  /** False while the picture is not loaded. */
  item(ctx: Ctx, name: string, x: number, y: number, size: number, alpha?: number): boolean;
}

declare module "./ui" {
  interface Widgets extends PictureWidgets {}
}

const regions = new Map<number, RegionPicture>();

/** The mightiest legendary creature of each region. */
function emblems(): FormKey[] {
  const best: { form: FormKey; total: number }[] = [];
  for (const [form, [, , region, , flags, total]] of Object.entries(G.DEX)) {
    if (flags !== 1 || !(form in G.Sprites.manifest)) continue;
    if (total > (best[region]?.total ?? 0)) best[region] = { form, total };
  }
  return best.map(({ form }) => form);
}

function requestRegion(index: number): RegionPicture {
  const picture: RegionPicture = { img: page.image(), ok: false, isSeen: false, grey: null, bg: null };
  const name = G.REGIONS[index]
    ?.toLowerCase()
    .normalize("NFD")
    .replace(/[\u0300-\u036f]/g, "");
  if (!name || !page.live) return picture;
  const file = `${name}-thumb.${index === 0 ? "jpg" : "png"}`;
  const { GLW_FILEV, GLW_BUILD } = page.globals;
  const version = GLW_FILEV?.[`regions/${file}`] ?? GLW_BUILD;
  picture.img.onload = () => {
    picture.ok = true;
  };
  picture.img.src = versioned(`assets/regions/${file}`, version);
  return picture;
}

export function setupUiPictures(): void {
  extend<Widgets, PictureWidgets>(G.UI, {
    REG_LEG: emblems(),
    MEGA_LEG: "0006m",

    regImg(index) {
      let picture = regions.get(index);
      if (!picture) {
        picture = requestRegion(index);
        regions.set(index, picture);
      }
      picture.isSeen ||= picture.ok && hasTime(); // all of them come at once
      return picture.isSeen ? picture : null;
    },

    regGrey(picture) {
      const { img } = picture;
      picture.grey ??= G.Sprites.tinted(img, 0, 0, img.naturalWidth, img.naturalHeight, "grayscale(50%)");
      return picture.grey ?? img;
    },

    drawCover(ctx, img, x, y, w, h, iw, ih) {
      const size = img as { naturalWidth?: number; naturalHeight?: number; width: number; height: number }; // pictures and surfaces alike
      const width = iw ?? size.naturalWidth ?? size.width;
      const height = ih ?? size.naturalHeight ?? size.height;
      const scale = Math.max(w / width, h / height);
      // Rounding must not take them past the edge: Safari would draw nothing at all.
      const sw = Math.min(width, w / scale);
      const sh = Math.min(height, h / scale);
      ctx.save();
      // Pixels stay pixels when they grow, but would flicker in and out when they shrink.
      ctx.imageSmoothingEnabled = scale < 1;
      ctx.drawImage(img, (width - sw) / 2, (height - sh) / 2, sw, sh, x, y, w, h);
      ctx.restore();
    },

    item(ctx, name, x, y, size, alpha = 1) {
      const image = G.Pix.itemImg(name);
      if (!image) return false;
      const [left, top] = [Math.round(x - size / 2), Math.round(y - size / 2)];
      faded(ctx, alpha, () => copySharp(ctx, image, left, top, size, size));
      return true;
    },
  });
}
