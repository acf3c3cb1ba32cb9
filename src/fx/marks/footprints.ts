/** Prints of creatures' feet: masks of 16 × 16 bits, and the pictures painted from them. */
import type { Picture } from "../../core/painting";
import type { FormKey } from "../../data/creature";
import { CREATURES, type Creature, hovers } from "../../data/creatures";
import { KITS } from "../../data/creatures/kits";
import { extend, G } from "../../namespace";
import { copyPixels, paintPixels } from "../brush/pixels";
import type { FX } from "../fx";
import { FOOT_SHAPES, type FootShape, feetOf } from "./foot-shapes";

type Ctx = CanvasRenderingContext2D;

export interface FxFootprints {
  /** A print beside a creature's number. False when it leaves none. */
  drawFootprint(ctx: Ctx, form: FormKey | number, x: number, y: number, scale: number, color: string): boolean;
}

declare module "../fx" {
  interface FX extends FxFootprints {}
}

declare module "../../namespace" {
  interface Namespace {
    /** By a creature's number: 32 bytes in Base64, two a row from the top, the highest bit to the left. */
    FOOTPRINTS: Record<number, string>;
  }
}

export const PRINT_SIZE = 16;
const MASK_BYTES = (PRINT_SIZE * PRINT_SIZE) / 8;

const pictures = new Map<string, Picture>();

/** Lays the shape in the middle of the mask. */
function packMask(shape: FootShape): string {
  const rows = FOOT_SHAPES[shape].trim().split(/\s+/);
  const left = Math.floor((PRINT_SIZE - rows[0].length) / 2);
  const top = Math.floor((PRINT_SIZE - rows.length) / 2);
  const bytes = new Uint8Array(MASK_BYTES);
  rows.forEach((row, y) => {
    [...row].forEach((cell, x) => {
      const bit = (top + y) * PRINT_SIZE + left + x;
      if (cell === "#") bytes[bit >> 3] |= 128 >> (bit & 7);
    });
  });
  return btoa(String.fromCharCode(...bytes));
}

function shapeOf({ number, look }: Creature): FootShape | undefined {
  return look && !hovers(number, look.kit) ? feetOf(look.kit, KITS[look.kit].plan) : undefined;
}

function paintPrint(mask: string, color: string): Picture {
  const bytes = atob(mask);
  return paintPixels(PRINT_SIZE, PRINT_SIZE, (column, row) => {
    const bit = row * PRINT_SIZE + column;
    return bytes.charCodeAt(bit >> 3) & (128 >> (bit & 7)) ? color : null;
  });
}

/** Nothing for a creature without feet to speak of. */
export function printPicture(number: number, color: string): Picture | null {
  const mask = G.FOOTPRINTS[number];
  if (!mask) return null;
  const key = `${number}|${color}`;
  let picture = pictures.get(key);
  if (!picture) {
    picture = paintPrint(mask, color);
    pictures.set(key, picture);
  }
  return picture;
}

/** A form's creature is named by its first four digits. */
export const numberOf = (form: FormKey | number): number => Number.parseInt(String(form).slice(0, 4), 10);

export function setupFootprints(): void {
  const masks: Partial<Record<FootShape, string>> = {};
  G.FOOTPRINTS = {};
  for (const creature of CREATURES) {
    const feet = shapeOf(creature);
    if (feet) G.FOOTPRINTS[Number(creature.number)] = masks[feet] ??= packMask(feet);
  }

  extend<FX, FxFootprints>(G.FX, {
    drawFootprint(ctx, form, x, y, scale, color) {
      const tint = /^#[0-9a-f]{6}$/i.test(color) ? color : "#ffffff";
      const picture = printPicture(numberOf(form), tint);
      if (!picture) return false;
      const half = (PRINT_SIZE / 2) * scale;
      copyPixels(ctx, picture, x - half, y - half, scale);
      return true;
    },
  });
}
