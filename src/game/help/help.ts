/** The help screen: its pages, and the way back. */
import { extend, G } from "../../namespace";
import { clickedOn, type Game, type Rect } from "../game";
import { HELP_TABS } from "./tips";

export interface GameHelp {
  updateHelp(): void;
}

declare module "../game" {
  interface Game extends GameHelp {
    /** The page, which stays between visits. */
    helpPage?: number;
  }
}

export const CONTROLS: Rect = { x: 36, y: 72, w: 352, h: 440 };
export const TIPS: Rect = { x: 404, y: 72, w: 584, h: 440 };

const GAP = 6;
/**
 * The margins of 14 and the gaps come off first: with five tabs (584 - 28 - 24) / 5 = 106.4.
 */
const TAB_W = (TIPS.w - 28 - (HELP_TABS.length - 1) * GAP) / HELP_TABS.length;

/**
 * HELP_TABS is indexed with this, so an unset page reads as the first and one out of range as the
 * nearest.
 */
export const pageOf = ({ helpPage = 0 }: Game): number => G.M.clamp(helpPage, 0, HELP_TABS.length - 1);
export const helpTabRect = (i: number): Rect => ({ x: TIPS.x + 14 + i * (TAB_W + GAP), y: 84, w: TAB_W, h: 26 });

export function setupHelp(): void {
  extend<Game, GameHelp>(G.Game.prototype, {
    updateHelp() {
      const { Input, Audio } = G;
      const count = HELP_TABS.length;
      const now = pageOf(this);
      let next = now;
      // Adding `count - 1` steps back without going below zero. Each check starts from `now` and a
      // later one wins: `e` over `q`, a clicked tab over both.
      if (Input.hit("q") || Input.hit("ArrowLeft") || Input.hit("a")) next = (now + count - 1) % count;
      if (Input.hit("e") || Input.hit("ArrowRight") || Input.hit("d")) next = (now + 1) % count;
      for (let i = 0; i < count; i++) if (clickedOn(this, helpTabRect(i))) next = i;
      // Stored before the way back is checked, so leaving keeps the page.
      this.helpPage = next;
      if (next !== now) Audio.select();
      if (clickedOn(this, G.UI.BACK) || Input.hit("Escape") || Input.hit("Enter")) this.state = "menu";
    },
  });
}
