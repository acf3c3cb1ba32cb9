/** The notes of every version: a list on the left, the chosen note on the right. Opening it counts as having read the newest. */
import { clickedOn, type Game, type Rect } from "../../game/game";
import { extend, G, set } from "../../namespace";
import { hit } from "../controls";
import { installScreens } from "../screens";
import { bodyOf } from "./note-rows";
import { PATCH_NOTES, patchNotes } from "./patch-notes";

export interface PatchView {
  /** The chosen note's place. */
  sel: number;
  /** How far note and list are scrolled, in stage units. */
  scroll: number;
  lscroll: number;
  /** The newest note that was read before this visit. */
  prevSeen: string;
}

export interface PatchScreen {
  openPatches(): void;
  updatePatches(): void;
}

declare module "../../game/game" {
  interface Game extends PatchScreen {
    patchV?: PatchView;
  }
}

declare module "../../namespace" {
  interface Namespace {
    /** The newest note was not opened yet. */
    patchUnseen(): boolean;
  }
}

export const LIST: Rect = { x: 16, y: 56, w: 300, h: 460 };
export const DETAIL: Rect = { x: 328, y: 56, w: 680, h: 460 };
/**
 * Starts 62 below the panel's top, under the fixed header, and ends at 502, 14 above the panel's
 * end.
 */
export const BODY = { y: 118, h: 384 };
const CARD = { w: 290, h: 62, stride: 70 };
const NOTCH = 40;

/**
 * The 8 is the gap after the last card, which needs no room. Six notes take 412 of 460 and do not
 * scroll; seven take 482 and scroll by 22.
 */
export const lastListScroll = (): number => Math.max(0, CARD.stride * patchNotes().length - 8 - LIST.h);
export const cardRect = (place: number, { lscroll }: PatchView): Rect => ({
  x: LIST.x,
  y: LIST.y + CARD.stride * place - lscroll,
  w: CARD.w,
  h: CARD.h,
});

function choose(view: PatchView, place: number): void {
  // A place before the first or after the last has no note, so the arrow keys stop at either end.
  if (place !== view.sel && patchNotes()[place]) {
    set(view, { sel: place, scroll: 0 });
    G.Audio.select();
  }
  const top = CARD.stride * view.sel;
  // Moves the list just far enough to show the whole chosen card. For place 7 the top is 490, so
  // the scroll must lie between 92 and 490: from 0 it goes to 92, from 200 it stays.
  view.lscroll = G.M.clamp(view.lscroll, top + CARD.h - LIST.h, top);
}

function scroll(game: Game, view: PatchView): void {
  const { M, Input } = G;
  const { wheel } = Input.mouse;
  const note = patchNotes()[view.sel];
  // The same rows that are drawn give the limit, which is why measuring needs the game's context
  // here.
  const last = note ? Math.max(0, bodyOf(game.ctx, note).h - BODY.h) : 0;
  const pages = Number(hit("PageDown")) - Number(hit("PageUp"));
  const notches = game.mouseIn(DETAIL) ? wheel : 0;
  // A page is 0.8 of 384, about 307, so a fifth of the text stays in view. Both page keys together
  // cancel out.
  view.scroll = M.clamp(view.scroll + NOTCH * notches + 0.8 * BODY.h * pages, 0, last);
  if (game.mouseIn(LIST)) view.lscroll = M.clamp(view.lscroll + NOTCH * wheel, 0, lastListScroll());
}

function updatePatches(this: Game): void {
  const view = this.patchV;
  if (!view) return;
  if (hit("ArrowUp", "w")) choose(view, view.sel - 1);
  if (hit("ArrowDown", "s")) choose(view, view.sel + 1);
  scroll(this, view);
  // The pointer must be inside the list as well, or the hidden part of a scrolled card could be
  // clicked.
  const pointed = this.mouseIn(LIST)
    ? patchNotes().findIndex((_, place) => clickedOn(this, cardRect(place, view)))
    : -1;
  if (pointed >= 0) choose(view, pointed);
  if (!hit("Escape", "Enter") && !clickedOn(this, G.UI.BACK)) return;
  this.state = "menu";
  G.Audio.select();
}

export function setupPatches(): void {
  G.PATCH_NOTES = PATCH_NOTES;
  // With no notes the first half is false, so the second never reads the id of a missing note.
  G.patchUnseen = () => Boolean(patchNotes()[0]?.id) && G.Settings.patchSeen !== patchNotes()[0].id;

  extend<Game, PatchScreen>(G.Game.prototype, {
    openPatches() {
      const { Settings } = G;
      // Taken before `patchSeen` is overwritten below; otherwise no card would be marked as new on
      // this visit.
      this.patchV = { sel: 0, scroll: 0, lscroll: 0, prevSeen: Settings.patchSeen };
      if (G.patchUnseen()) {
        Settings.patchSeen = patchNotes()[0].id;
        Settings.save();
      }
      this.state = "patches";
    },

    updatePatches,
  });

  installScreens({
    patches: { step: (game) => game.updatePatches(), draw: (game, ctx) => game.drawPatches(ctx), music: "calm" },
  });
}
