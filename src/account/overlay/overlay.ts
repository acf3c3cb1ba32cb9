/** What the page's overlays share: nothing that players wrote becomes markup, and nothing held acts on under them. */
import { G } from "../../namespace";

const MARKS: Record<string, string> = { "&": "&amp;", "<": "&lt;", ">": "&gt;", '"': "&quot;", "'": "&#39;" };

export const escaped = (text: string): string => text.replace(/[&<>"']/g, (mark) => MARKS[mark]);

/** A name or text of a player's own, for markup: it is never translated. */
export const theirs = (text: string): string => `<span data-noi18n>${escaped(text)}</span>`;

/** So that the key or button that opened an overlay does not go on acting in the game. */
export function letGo(): void {
  const { keys, mouse } = G.Input;
  for (const key in keys) keys[key] = false;
  mouse.down = false;
}
