/**
 * Small letter grids become crisp pictures, and items get their images. From here on the kit's hearts, coins, keys and
 * bombs are pixel art, and an item shows its image as soon as it is there.
 */
import { page } from "../../core/page";
import { type Picture, painted } from "../../core/painting";
import { copySharp } from "../../fx/brush/pixels";
import { extend, G, wrap } from "../../namespace";
import type { Ctx, Hud } from "../hud";
import { ART, PAL, type Palette } from "./pix-art";
import { paintGrid } from "./pixel-grid";

export interface PixelArt {
  /** Rows of letters; "." is clear, every other letter a colour of the palette. */
  readonly ART: Readonly<Record<string, readonly string[]>>;
  readonly PAL: Readonly<Record<string, Palette>>;
  /**
   * The picture of a grid in a palette, made once. With `colourOf`, which names the palette of each pixel, the
   * palette's own name only says under which name the picture is kept.
   */
  bitmap(grid: string, palette: string, colourOf?: (column: number, row: number) => string): Picture;
  /** Centred on x, y. `flipX` −1 mirrors, a fraction squeezes. */
  blit(ctx: Ctx, picture: Picture, x: number, y: number, scale: number, flipX?: number): void;
  /** An item's picture once it is there; the first call asks for it. */
  itemImg(name: string): Picture | null;
}

declare module "../../namespace" {
  interface Namespace {
    Pix: PixelArt;
  }
}

export interface HudPixelIcons {
  /** The token of the draws, always at a whole scale. */
  fichaIcon(ctx: Ctx, x: number, y: number, size?: number): void;
  /** The counters' icons in play. */
  hudIcon(ctx: Ctx, kind: "coin" | "bomb" | "key", x: number, y: number): void;
}

declare module "../hud" {
  interface Hud extends HudPixelIcons {}
}

/** Makes a grid's missing letters impossible to overlook. */
const MISSING = "#f0f";
/** Item pictures are 24 pixels wide, and drawn a little larger. */
const ITEM_SCALE = 1.3;

const bitmaps = new Map<string, Picture>();
const itemPictures = new Map<string, Picture>();
/** Still on their way: an image element weighs a hundred times its pixels. */
const images = new Map<string, HTMLImageElement>();

function requestImage(name: string): HTMLImageElement {
  const image = page.image();
  const path = name.includes("/") ? `items-px/${name}.png` : `items/${name}.png`;
  image.crossOrigin = "anonymous";
  image.onload = () => G.Pix.itemImg(name); // painted at once, so that the element can go
  G.imgFallback(image);
  return G.Packs.setSrc(image, path);
}

/** Much blue and some green, as in "#6ab0ff"; full red makes it pink or white. */
const isSoul = (colour: string): boolean => /^#(?!ff)..[89a-f].[c-f].$/i.test(colour);

function heartPicture(colour: string, state: "full" | "half" | "empty"): Picture {
  if (state === "empty") return G.Pix.bitmap("heart", "heartEmpty");
  const palette = isSoul(colour) ? "heartSoul" : "heartRed";
  if (state === "full") return G.Pix.bitmap("heart", palette);
  return G.Pix.bitmap("heart", `${palette}.half`, (column) => (column < 7 ? palette : "heartEmpty"));
}

/** Hundreds of small pictures: menu and first room need the line more. */
const MENU_FIRST = 1500;
const AT_ONCE = 6;

function loadAhead(names: string[]): void {
  for (const name of names.slice(0, AT_ONCE)) G.Pix.itemImg(name);
  if (names.length > AT_ONCE) page.after(80, () => loadAhead(names.slice(AT_ONCE)));
}

export function setupPix(): void {
  const Pix: PixelArt = {
    ART,
    PAL,

    bitmap(grid, palette, colourOf = () => palette) {
      const key = `${grid}|${palette}`;
      let surface = bitmaps.get(key);
      if (!surface) {
        surface = paintGrid(ART[grid], (letter, column, row) => PAL[colourOf(column, row)][letter] ?? MISSING);
        bitmaps.set(key, surface);
      }
      return surface;
    },

    blit(ctx, picture, x, y, scale, flipX = 1) {
      if (flipX > 0) {
        const [w, h] = [scale * flipX * picture.width, scale * picture.height];
        copySharp(ctx, picture, x - w / 2, y - h / 2, w, h);
        return;
      }
      ctx.save();
      ctx.imageSmoothingEnabled = false;
      ctx.translate(x, y);
      ctx.scale(scale * flipX, scale);
      ctx.drawImage(picture, -picture.width / 2, -picture.height / 2);
      ctx.restore();
    },

    itemImg(name) {
      const known = itemPictures.get(name);
      if (known || !page.live) return known ?? null;
      const image = images.get(name) ?? requestImage(name);
      images.set(name, image);
      if (!image.complete || !image.naturalWidth) return null;
      const picture = painted(image.naturalWidth, image.naturalHeight, (ctx) => ctx.drawImage(image, 0, 0));
      images.delete(name);
      itemPictures.set(name, picture);
      return picture;
    },
  };
  G.Pix = Pix;
  page.after(MENU_FIRST, () => {
    const items = [...G.ITEMS, ...G.ACTIVES];
    loadAhead(["nugget", ...items.flatMap(({ icon, lazy }) => (icon.sprite && !lazy ? [icon.sprite] : []))]);
  });

  const { HUD } = G;
  const { bitmap, blit } = Pix;
  wrap(HUD, "itemIcon", (vector) => (ctx, icon, x, y, scale = 1) => {
    const image = icon.sprite ? Pix.itemImg(icon.sprite) : null;
    if (image) blit(ctx, image, x, y, ITEM_SCALE * scale);
    else vector(ctx, icon, x, y, scale);
  });
  extend<Hud, HudPixelIcons & Pick<Hud, "heart" | "coinIcon" | "keyIcon" | "sparkorbIcon">>(HUD, {
    heart: (ctx, x, y, size, colour, state = "full") =>
      blit(ctx, heartPicture(colour, state), x, y, (2.25 * size) / 13),
    coinIcon: (ctx, x, y, size = 8) => blit(ctx, bitmap("coin", "coin"), x, y, size / 8),
    keyIcon: (ctx, x, y, scale = 1) => blit(ctx, bitmap("key", "key"), x, y, 1.15 * scale),
    sparkorbIcon: (ctx, x, y, size = 8) => blit(ctx, bitmap("sparkorb", "sparkorb"), x, y, size / 6),
    fichaIcon: (ctx, x, y, size = 8) =>
      blit(ctx, bitmap("ficha", "coin"), x, y, Math.max(1, Math.round((2 * size) / 16))),
    hudIcon(ctx, kind, x, y) {
      if (kind === "coin") blit(ctx, bitmap("coin", "coin"), x, y, 1.25);
      else if (kind === "bomb") blit(ctx, bitmap("sparkorb", "sparkorb"), x, y, 1.65);
      else blit(ctx, bitmap("keyHud", "keyHud"), x, y, 1.5);
    },
  });
}
