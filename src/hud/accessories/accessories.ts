/** `G.Cosmetics`: what the held items look like on the creature that holds them, and on bosses their armour. */
import { page } from "../../core/page";
import type { Picture } from "../../core/painting";
import type { FormKey } from "../../data/creature";
import { G, wrap } from "../../namespace";
import type { DrawOptions } from "../../sprites/drawing";
import type { Ctx } from "../hud";
import { type ArmourPainter, drawArmor } from "./armour";
import type { View } from "./cells";
import type { GlassesKind } from "./glasses";
import { type HatKind, LOOKS, type Look, looksFor, PINK_SCARF, RED_BAND } from "./looks";
import { bandPiece, glassesPiece, hatPiece, pendantPiece, scarfPiece } from "./pieces";
import { drawWorn } from "./wear";

export interface Accessories {
  readonly LOOKS: Readonly<Record<string, Look>>;
  /** Whether creatures can wear anything at all; the player's own wish is a setting. */
  enabled(): boolean;
  /** At most one a place, in the order in which they are drawn. */
  looksFor(items: readonly string[]): Look[];
  /** Over a creature that was just drawn in this pose. */
  drawOn(
    ctx: Ctx,
    items: readonly string[],
    form: FormKey,
    anim: string,
    dir: number,
    frame: number,
    x: number,
    y: number,
    scale: number,
    options?: DrawOptions,
  ): void;
  /** The plates that `mask` names, over a boss that was just drawn in this pose. */
  drawArmor: ArmourPainter;
  /** The picture of one piece, as for a head of that width. */
  piece(kind: string, view?: View, size?: number, sep?: number): Picture;
}

declare module "../../namespace" {
  interface Namespace {
    Cosmetics: Accessories;
  }
}

/** The head widths that hats are made for when they are an item's picture, and the room that they enlarge into. */
const ICONS = { cap: 12, tophat: 14, crown: 16, witch: 14, santa: 14 } satisfies Record<HatKind, number>;
const ICON_ROOM = { w: 24, h: 22 };
const BAND_THICKNESS = 3;

const isHat = (kind = ""): kind is HatKind => Object.hasOwn(ICONS, kind);

function pieceOf(kind: string, view: View, size: number, sep: number) {
  if (isHat(kind)) return hatPiece(kind, size, view);
  if (kind === "bell" || kind === "coin") return pendantPiece(kind, view, size);
  if (kind === "scarf") return scarfPiece(size, view, PINK_SCARF, 0);
  if (kind === "band") return bandPiece(size, BAND_THICKNESS, view, RED_BAND, 0);
  return glassesPiece(kind as GlassesKind, view, sep, Math.round(size / 2)); // only they are left
}

/** Their pixels stay square: only whole factors enlarge them. */
function drawHatIcon(ctx: Ctx, kind: HatKind, x: number, y: number, scale: number): void {
  const { cv } = hatPiece(kind, ICONS[kind], "f");
  const factor = Math.floor(Math.min((ICON_ROOM.w * scale) / cv.width, (ICON_ROOM.h * scale) / cv.height));
  G.Pix.blit(ctx, cv, x, y, Math.max(1, factor));
}

export function setupAccessories(): void {
  G.Cosmetics = {
    LOOKS,
    enabled: () => true,
    looksFor,
    drawArmor,

    drawOn(ctx, items, form, anim, dir, frame, x, y, scale, options = {}) {
      if (!page.live || G.Settings.cosmetics === false) return;
      const looks = looksFor(items);
      // Alone, a hat would float until the creature's picture has come.
      if (looks.length && G.Sprites.drawable(form, anim))
        drawWorn(ctx, looks, { form, anim, dir, frame, x, y, scale, options });
    },

    piece: (kind, view = "f", size = 16, sep = 4) => pieceOf(kind, view, size, sep).cv,
  };

  wrap(G.HUD, "itemIcon", (former) => (ctx, icon, x, y, scale = 1) => {
    if (!page.live || icon.shape !== "cosmetic") former(ctx, icon, x, y, scale);
    else if (isHat(icon.art)) drawHatIcon(ctx, icon.art, x, y, scale);
    else former(ctx, { ...icon, shape: "charm" }, x, y, scale);
  });
}
