/** How large letters are drawn, whatever size a text asks for: on every screen they can be read. */
import { G } from "../../namespace";

/** Rows of the pixel font: with fewer pixels a letter loses some, and looks like another. */
const FONT_ROWS = 8;

/** For Latin letters, which stand between Chinese, Japanese and Korean ones too. */
export function latinPx(size: number): number {
  const legible = Math.min(FONT_ROWS, FONT_ROWS / (G.view?.sc ?? FONT_ROWS));
  if (G.Settings?.bigText && size < 13) return Math.max(legible, size + 2);
  const wished = G.Mobile?.is && size < 8 ? Math.min(8, size + 2) : size; // a phone shows the stage at two thirds of its size
  return Math.max(legible, wished);
}

/** For the present language's letters. */
export function letterPx(size: number): number {
  const { I18n, Settings } = G;
  if (!I18n.cjk()) return latinPx(size);
  return size < 15 && Settings?.bigText && size > 5 ? 12 : I18n.px(size);
}

/** How small a text may ask to be where it must not be cut: a phone's small letters are drawn larger by as much. */
export const smallest = (): number => (G.Mobile?.is ? 3 : 5);
