/** Between PLAY and the run: a card for each way to play. Pointing or keys choose one, and the chosen one starts. */
import type { Vector } from "../core/math";
import { clickedOn, type Game, type Rect } from "../game/game";
import type { RunOptions } from "../game/run/run";
import { confirmed, hit } from "../menu/controls";
import { installScreens } from "../menu/screens";
import { extend, G } from "../namespace";
import { capOffered, chosenKind, KINDS, type ModeKey, type MountainKind, masterOpen, offeredModes } from "./cards";
import { drawModes } from "./draw";
import { cardPart, cardScale, PARTS } from "./layout";

export interface ModeScreen {
  openModes(): void;
}

declare module "../game/game" {
  interface Game extends ModeScreen {
    /** The chosen card, from the left. */
    modeIdx?: number;
    /** How large each card is drawn now. */
    modeK?: Partial<Record<ModeKey, number>>;
    /** The mountain's kind that was chosen last. */
    mpKind?: MountainKind;
    /** Where the pointer was in the last step; null when the screen opens, so that it counts as moved. */
    modeMouse?: Vector | null;
    /** Where it was when the screen opened, and in which step that was. */
    modeFrom?: Vector & { at: number };
  }
}

const EASE = 0.25;
/** Steps within which a second click belongs to the one that opened the screen. */
const DOUBLE_CLICK = 30;
const BACKWARD = ["ArrowLeft", "ArrowUp", "a", "w", "q"];
const FORWARD = ["ArrowRight", "ArrowDown", "d", "s", "e"];

function mountainOptions(game: Game): RunOptions {
  const kind = chosenKind(game);
  const week = kind === "semana" ? G.Account.plateadoWeek() : null;
  const options: RunOptions = { mode: "plateado", master: kind === "maestro", week };
  return week ? { ...options, seed: G.M.hashStr(week) } : options;
}

function start(game: Game, mode: ModeKey): void {
  G.Audio.confirm();
  if (mode === "coop") game.openCoopFlow();
  else game.startRun(game.selectedChar(), mode === "plateado" ? mountainOptions(game) : { mode });
}

function choose(game: Game, index: number): void {
  if (game.modeIdx === index) return;
  game.modeIdx = index;
  G.Audio.select();
}

function pointerMoved(game: Game): boolean {
  const { x, y } = G.Input.mouse;
  const last = game.modeMouse;
  game.modeMouse = { x, y };
  return !last || last.x !== x || last.y !== y;
}

function chooseKind(game: Game, kind: MountainKind): void {
  if (kind === "maestro" && !masterOpen()) {
    G.Audio.error();
    G.Account.toast("El Modo Maestro se abre al vencer a Cierzo");
    return;
  }
  game.mpKind = kind;
  G.Audio.select();
}

/** The switches on the mountain's card. Answers whether one took the click. */
function stepMountain(game: Game, place: (part: Rect) => Rect): boolean {
  const { Settings, Audio } = G;
  if (capOffered(game) && clickedOn(game, place(PARTS.cap))) {
    Settings.rojoCap = Settings.rojoCap === false;
    Settings.save();
    Audio.select();
    return true;
  }
  const chip = KINDS.find((_kind, i) => clickedOn(game, place(PARTS.kind(i))));
  if (chip) chooseKind(game, chip.kind);
  return Boolean(chip);
}

function easeCards(game: Game, modes: ModeKey[]): void {
  game.modeK ??= {};
  for (const [i, mode] of modes.entries()) {
    const target = cardScale(i === game.modeIdx);
    const now = game.modeK[mode] ?? target;
    game.modeK[mode] = now + (target - now) * EASE;
  }
}

function stepModes(game: Game): void {
  const { Input, Audio, UI } = G;
  const modes = offeredModes();
  const last = modes.length - 1;
  game.modeIdx = Math.min(game.modeIdx ?? 0, last);
  easeCards(game, modes);
  if (hit(...BACKWARD)) choose(game, Math.max(0, game.modeIdx - 1));
  if (hit(...FORWARD)) choose(game, Math.min(last, game.modeIdx + 1));
  if (hit("Escape")) {
    game.state = "menu";
    return;
  }
  // PLAY lies where Back does now: the second half of a double click must not lead back.
  const { x, y } = Input.mouse;
  const from = game.modeFrom;
  const isSecond = from?.x === x && from.y === y && game.frame - from.at < DOUBLE_CLICK;
  if (!isSecond && clickedOn(game, UI.BACK)) {
    Audio.confirm();
    game.state = "menu";
    return;
  }

  // A tap moves the pointer and clicks at once: it chooses a card, and only the next one starts it.
  const chosen = game.modeIdx;
  const place = (i: number, part: Rect) => cardPart(i, modes.length, game.modeK?.[modes[i]] ?? 1, part);
  if (pointerMoved(game)) {
    const over = modes.findIndex((_mode, i) => i !== chosen && game.mouseIn(place(i, PARTS.card)));
    if (over >= 0) choose(game, over);
  }
  if (modes[chosen] === "plateado" && stepMountain(game, (part) => place(chosen, part))) return;
  const card = modes.findIndex((_mode, i) => clickedOn(game, place(i, PARTS.card)));
  if (card >= 0 && card !== chosen) choose(game, card);
  else if (card >= 0 || confirmed()) start(game, modes[game.modeIdx]);
}

export function setupModeScreen(): void {
  extend<Game, ModeScreen>(G.Game.prototype, {
    openModes() {
      this.state = "modes";
      this.modeIdx = Math.max(0, offeredModes().indexOf("classic"));
      this.modeK = {};
      this.modeMouse = null;
      this.modeFrom = { x: G.Input.mouse.x, y: G.Input.mouse.y, at: this.frame };
    },
  });
  G.Liga.openModes = (game) => game.openModes();
  installScreens({ modes: { step: stepModes, draw: drawModes, music: "team" } });
}
