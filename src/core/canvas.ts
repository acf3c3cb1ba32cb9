/** What this browser's canvases can do. None of them says so when asked. */
import { page } from "./page";

/** A context without filters takes one all the same, as a plain property: only the prototype tells. */
export const canFilter = (): boolean => "filter" in CanvasRenderingContext2D.prototype;

const WRITTEN = [200, 40, 90, 255, 20, 160, 230, 255];
/** Some browsers blur what is read a little, which does no harm. */
const FAINT = 24;

let readable: boolean | undefined;

/** False where noise is read in place of the pixels, lest a site know the device by them. */
export function canRead(): boolean {
  readable ??= readsWhatIsWritten();
  return readable;
}

function readsWhatIsWritten(): boolean {
  const ctx = page.surface(2, 1).getContext("2d", { willReadFrequently: true });
  if (!ctx) return false;
  for (const x of [0, 1]) {
    ctx.fillStyle = `rgb(${WRITTEN.slice(4 * x, 4 * x + 3).join()})`;
    ctx.fillRect(x, 0, 1, 1);
  }
  const { data } = ctx.getImageData(0, 0, 2, 1);
  return WRITTEN.every((value, i) => Math.abs(value - data[i]) <= FAINT);
}
