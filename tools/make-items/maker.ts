/** Makes the items' pictures: "items/iron.png" and, where a folder holds them, "items-px/hold-item/leek.png". */
import { pictures } from "../../src/data/item-pictures";
import type { AssetMaker } from "../assets/maker";
import { writeIndexed } from "../make-sprites/files/png";
import { drawPicture } from "./draw-item";

const fileOf = (path: string): string => (path.includes("/") ? `items-px/${path}.png` : `items/${path}.png`);
/**
 * From file to picture path. All three functions below go by this map, so what is listed,
 * recognised and drawn can't drift apart.
 */
const files = new Map(pictures().map(({ path }) => [fileOf(path), path]));

export const itemMaker: AssetMaker = {
  name: "items",
  sources: [
    "tools/make-items",
    "tools/make-sprites/files/png.ts",
    "tools/make-sprites/render/colour.ts",
    "src/data/item-pictures.ts",
    "src/hud/icons/element-signs.ts",
    ...["element-words.ts", "mega-stones.ts", "pictures"].map((name) => `src/data/items/${name}`),
    "src/data/creatures",
  ],
  makes: (file) => files.has(file),
  paths: () => [...files.keys()],
  make(file) {
    const picture = drawPicture(files.get(file) ?? "");
    // Null, for a path without a picture, is handed on as it is; otherwise the picture's pixels
    // are written along with its own palette.
    return picture && writeIndexed(picture, picture.palette);
  },
};
