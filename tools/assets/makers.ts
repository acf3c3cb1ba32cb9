/** Every generator, in the order in which they are asked. */
import { itemMaker } from "../make-items/maker";
import { regionMaker } from "../make-regions/maker";
import { soundMakers } from "../make-sounds/makers";
import { drawForm } from "../make-sprites/draw-form";
import { emblemMaker } from "../make-sprites/emblems";
import { createSpriteMaker } from "../make-sprites/files/maker";
import { spriteTable } from "../make-sprites/files/table";
import type { AssetMaker } from "./maker";

/**
 * The first generator whose makes() accepts a path gets it, so the order matters where two would.
 * A new generator has to stand here before its files are served or released.
 */
export const makers: AssetMaker[] = [
  createSpriteMaker(drawForm, spriteTable()),
  emblemMaker,
  regionMaker,
  itemMaker,
  ...soundMakers,
];
