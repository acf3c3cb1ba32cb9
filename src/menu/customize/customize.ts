/** Where players put on what they have. It lies over the profile; what is put on shows at once, here and everywhere. */
import { clickedOn, type Game } from "../../game/game";
import { extend, G, set } from "../../namespace";
import { confirmed, hit, pressedWay } from "../controls";
import { CLOSE, cellRect, columnsOf, MARKET, pageSize, tabRect } from "./layout";
import { type Choice, choiceName, choicesOf, TABS, type WornKind, wornNow } from "./options";

export interface CustomizeScreen {
  openCustomize(): void;
  updateCustomize(): void;
}

declare module "../../game/game" {
  interface Game extends CustomizeScreen {
    custOpen?: boolean;
    custTab?: number;
    /** A place in the tab's list. */
    custIdx?: number;
    /** What became of the last change, in the player's language, and the frame in which it did. */
    custMsg?: { text: string; t: number; err: boolean } | null;
    /**
     * True while a change is on its way to the account; `wear` takes no other until then.
     */
    custBusy?: boolean;
  }
}

export const tabOf = (game: Game): WornKind => TABS[game.custTab ?? 0];

export interface Page {
  /** The place of its first choice, and what is on it. */
  first: number;
  choices: Choice[];
  no: number;
  count: number;
}

/** The one on which the focus is. */
export function pageOf(game: Game, choices: Choice[]): Page {
  const size = pageSize(tabOf(game));
  const no = Math.floor((game.custIdx ?? 0) / size);
  const first = no * size;
  return { first, choices: choices.slice(first, first + size), no, count: Math.ceil(choices.length / size) };
}

async function putOn(kind: WornKind, choice: Choice): Promise<void> {
  // The account takes an empty string for "no picture", while the other kinds are given the null
  // itself.
  if (kind === "avatar") await G.Account.setAvatar(choice ?? "");
  else await G.Account.shopEquip(kind, choice);
}

async function wear(game: Game, kind: WornKind, choice: Choice): Promise<void> {
  const { Audio, I18n, T } = G;
  if (game.custBusy) return;
  Audio.select();
  // Asked before `custBusy` is set, so choosing what is worn already makes a sound but sends
  // nothing.
  if (choice === wornNow(kind)) return;
  game.custBusy = true;
  // The frame is read when the answer comes, not when the change was asked for, so a slow save
  // doesn't shorten the message's time on the screen.
  const tell = (text: string, err: boolean) => {
    game.custMsg = { text, err, t: game.frame };
  };
  try {
    await putOn(kind, choice);
    const done = `${I18n.tc("Puesto", "Puesto·equipado")}: ${choiceName(kind, choice)}`;
    tell(choice === null ? T("Quitado") : done, false);
    Audio.confirm();
  } catch {
    tell(T("No se pudo cambiar (¿sin conexión?)"), true);
    Audio.error();
  } finally {
    // Runs after success and failure alike. If it stayed true, nothing could be put on any more.
    game.custBusy = false;
  }
}

function close(game: Game): void {
  game.custOpen = false;
}

function openTab(game: Game, tab: number): void {
  // Adding the length first lets a step back from the first tab wrap round: with four tabs, -1
  // becomes 3.
  game.custTab = (tab + TABS.length) % TABS.length;
  game.custIdx = 0;
  G.Audio.select();
}

function focusOn(game: Game, place: number, choices: Choice[]): void {
  // Keys at either end of the list stay on the last place they can reach, and as the focus doesn't
  // change there, no sound is made.
  const next = G.M.clamp(place, 0, choices.length - 1);
  if (next !== game.custIdx) G.Audio.select();
  game.custIdx = next;
}

function stepKeys(game: Game, choices: Choice[]): void {
  const kind = tabOf(game);
  const columns = columnsOf(kind);
  const way = pressedWay();
  const place = game.custIdx ?? 0;
  // Up and down move by a whole row, left and right by one place, so they run on into the next row
  // or page.
  if (way) focusOn(game, place + { up: -columns, down: columns, left: -1, right: 1 }[way], choices);
  const { wheel } = G.Input.mouse;
  const { no, count } = pageOf(game, choices);
  // Turning the wheel puts the focus on the first place of the page, and the page follows: from
  // place 5 of a list with 12 to a page, one turn down leads to 12. The page is worked out after
  // the arrow keys have had their say.
  if (wheel && count > 1) focusOn(game, pageSize(kind) * G.M.clamp(no + Math.sign(wheel), 0, count - 1), choices);
  if (confirmed()) void wear(game, kind, choices[game.custIdx ?? 0]);
}

function stepCells(game: Game, all: Choice[]): void {
  const kind = tabOf(game);
  const { first, choices } = pageOf(game, all);
  choices.forEach((choice, i) => {
    const cell = cellRect(kind, i);
    if (!game.mouseIn(cell)) return;
    const click = clickedOn(game, cell);
    // A pointer at rest doesn't claim the focus, or the arrow keys could never lead it away from
    // the cell under the pointer.
    if (game.mouseMoved || click) game.custIdx = first + i;
    if (click) void wear(game, kind, choice);
  });
}

function updateCustomize(this: Game): void {
  const { Audio, Input, Shop } = G;
  if (hit("Escape") || clickedOn(this, CLOSE)) {
    Audio.select();
    close(this);
    return;
  }
  if (clickedOn(this, MARKET)) {
    Audio.confirm();
    close(this);
    Shop?.open();
    return;
  }
  const tab = TABS.findIndex((_, place) => clickedOn(this, tabRect(place)));
  if (tab >= 0) openTab(this, tab);
  else if (hit("q")) openTab(this, (this.custTab ?? 0) - 1);
  else if (hit("e")) openTab(this, (this.custTab ?? 0) + 1);
  // Read after the tabs were dealt with, so that keys and clicks in this step already go to the
  // list of the new tab.
  const choices = choicesOf(tabOf(this));
  stepKeys(this, choices);
  stepCells(this, choices);
  // The click is used up here even if it hit nothing, so whatever reads the mouse later in this
  // step doesn't find it.
  Input.mouse.clicked = false;
}

export function setupCustomize(): void {
  extend<Game, CustomizeScreen>(G.Game.prototype, {
    openCustomize() {
      // The tab is kept from the last time, while focus and message start afresh. `custBusy` is
      // left alone, as a change from before may still be on its way.
      set(this, { custOpen: true, custTab: this.custTab ?? 0, custIdx: 0, custMsg: null });
      G.Audio.confirm();
    },

    updateCustomize,
  });
}
