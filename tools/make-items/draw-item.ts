/** Draws an item's picture: its recipe on a fresh painter, a little smaller where it wouldn't fit. */
import { pictures } from "../../src/data/item-pictures";
import { orderFor } from "./orders";
import { finish, type Picture, SIZE } from "./paint/finish";
import { Painter } from "./paint/painter";
import type { Order } from "./recipes/recipe";
import { recipeFor } from "./recipes/recipes";

const byPath = new Map(pictures().map((picture) => [picture.path, picture]));

/** Null where no picture has that path, as "hold-item/leek". */
export function drawPicture(path: string): Picture | null {
  const picture = byPath.get(path);
  return picture ? draw(orderFor(picture)) : null;
}

export function draw({ recipe, form, size = 1, look }: Order): Picture {
  const drawThing = recipeFor(recipe, form);
  for (let scale = size; ; ) {
    const painter = new Painter();
    painter.at({ size: scale }, () => drawThing(painter, look));
    const picture = finish(painter);
    if (picture.excess <= 0) return picture;
    scale *= Math.min(0.97, SIZE / (SIZE + picture.excess));
  }
}
