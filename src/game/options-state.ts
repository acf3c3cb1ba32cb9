/** What the options screen remembers. */

import type { Game } from "./game";
import type { RowItem } from "./options-items";

declare module "./game" {
  interface Game {
    /** The tab, which stays between visits, and the entry selected on it. */
    optTab?: number;
    optIdx: number;
    /** The slider that follows the pointer. */
    optDrag?: RowItem | null;
    /** The key or button that is being chosen. */
    optCap?: Capture | null;
    /** Steps of fading in, up to 10. */
    optT: number;
    /** A short answer, and the frame at which it was given. */
    optMsg?: { text: string; t: number } | null;
    /** A new language was chosen here. */
    langChanged?: boolean;
  }
}

export interface Capture {
  kind: "key" | "pad";
  act: string;
  slot: 0 | 1;
  /** The frame at which it began. */
  t0: number;
}

const MESSAGE = 200;

export function say(game: Game, text: string): void {
  game.optMsg = { text, t: game.frame };
}

/** The answer, as long as it is fresh. */
export const messageOf = ({ optMsg, frame }: Game): string | null =>
  optMsg && frame - optMsg.t < MESSAGE ? optMsg.text : null;
