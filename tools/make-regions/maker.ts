/** Makes the regions' pictures. Ardel's is a JPEG, as the game has asked for since its first region. */
import { encode } from "jpeg-js";
import type { AssetMaker } from "../assets/maker";
import { writeRgba } from "../make-sprites/files/png";
import type { Picture } from "./picture";
import { paintRegion } from "./regions";

const NAMES = ["ardel", "brenn", "calder", "dravik", "esmer", "faro", "gyre", "harrow", "ivel"];
const PATHS = NAMES.map((name, region) => `regions/${name}-thumb.${region ? "png" : "jpg"}`);
/** High enough that the few colours stay clean. */
const JPEG_QUALITY = 95;

function rgba({ w, h, pixels }: Picture): Uint8Array {
  const bytes = new Uint8Array(4 * w * h);
  pixels.forEach((colour, i) => {
    bytes.set([colour >> 16, (colour >> 8) & 255, colour & 255, 255], 4 * i);
  });
  return bytes;
}

export const regionMaker: AssetMaker = {
  name: "regions",
  sources: ["tools/make-regions", "tools/make-sprites/files/png.ts", "src/core/random.ts"],
  makes: (path) => PATHS.includes(path),
  paths: () => PATHS,
  make(path) {
    const picture = paintRegion(PATHS.indexOf(path));
    const { w: width, h: height } = picture;
    const data = rgba(picture);
    return path.endsWith(".jpg") ? encode({ data, width, height }, JPEG_QUALITY).data : writeRgba(width, height, data);
  },
};
