/** The pause: its list, and what each entry does. What ends or throws away a run asks for a second activation. */
import type { CharacterDef } from "../../data/creature";
import { extend, G } from "../../namespace";
import { consumeClick, type Game, type Rect } from "../game";
import { openInventory } from "../inventory";

export type PauseItem =
  ("Continuar" | "Opciones" | "Inventario" | "Reiniciar" | "Terminar partida" | "Guardar y salir") | "Salir al menú";

export interface GamePause {
  pauseItems(): PauseItem[];
  pauseRects(): Rect[];
  updatePause(): void;
}

declare module "../game" {
  interface Game extends GamePause {
    /** The entry that waits for its second activation. */
    pauseConfirm?: PauseItem | null;
    /** Why an entry did nothing, for as many steps. */
    pauseMsg?: { text: string; t: number } | null;
  }
}

const ALONE: PauseItem[] = ["Continuar", "Opciones", "Inventario", "Reiniciar", "Terminar partida", "Guardar y salir"];
const SHARED: PauseItem[] = ["Continuar", "Opciones", "Inventario", "Salir al menú"];
export const CONFIRMED = new Set<PauseItem>(["Reiniciar", "Terminar partida", "Salir al menú"]);

/** The list's heights: the first entry's and the others'. On a phone each is as high as a fingertip. */
const HEIGHTS = { pointer: [42, 34], finger: [68, 64] };

/** The fullscreen button, at the right end of the top bar. */
export const FULLSCREEN: Rect = { x: 962, y: 18, w: 34, h: 26 };
const NOT_SAVED = "No se pudo guardar la partida";
const ONLY_TRIED = "Las partidas con objetos de prueba no se guardan";

function restart(game: Game): void {
  // While a saved run is on its way `startRun` refuses: the present run must then go on.
  if (!G.RunStore.blocking()) game.settleRun();
  game.startRun(game.runChar as CharacterDef, { mode: game.runMode }); // a paused run has one
}

function saveAndLeave(game: Game): void {
  if (game.winT !== null) {
    game.quitRun(); // too late to be saved: it ends as won
  } else if (!game.saveAndLeave()) {
    game.pauseMsg = { text: game.testsItems ? ONLY_TRIED : NOT_SAVED, t: 150 };
    G.Audio.error();
  }
}

function leaveParty(game: Game): void {
  game.settleRun();
  if (G.Coop.active) G.Coop.leave();
  game.state = "menu";
}

const ACTIONS: Record<PauseItem, (game: Game) => void> = {
  Continuar(game) {
    game.state = "play";
  },
  Opciones: (game) => game.openOptions("pause"),
  Inventario: openInventory,
  Reiniciar: restart,
  "Terminar partida": (game) => game.quitRun(),
  "Guardar y salir": saveAndLeave,
  "Salir al menú": leaveParty,
};

function moveSelection(game: Game, count: number): void {
  const { Input } = G;
  const up = Input.hit("ArrowUp") || Input.hit("w");
  const down = Input.hit("ArrowDown") || Input.hit("s");
  if (up === down) return;
  game.pauseIdx = (game.pauseIdx + (up ? count - 1 : 1)) % count;
  G.Audio.select();
}

function fullscreenControls(game: Game): void {
  if (!G.canFullscreen()) return;
  const over = game.mouseIn(FULLSCREEN);
  const clicked = over && G.Input.mouse.clicked;
  if (over) game.hoverUI = true;
  if (clicked) consumeClick();
  if (!clicked && !G.Input.hit("f")) return;
  G.toggleFullscreen();
  G.Audio.select();
}

function activate(game: Game, item: PauseItem): void {
  if (CONFIRMED.has(item) && game.pauseConfirm !== item) {
    game.pauseConfirm = item;
    G.Audio.error();
    return;
  }
  game.pauseConfirm = null;
  G.Audio.confirm();
  ACTIONS[item](game);
}

export function setupPause(): void {
  extend<Game, GamePause>(G.Game.prototype, {
    pauseItems() {
      return G.Coop.active ? SHARED : ALONE;
    },

    pauseRects() {
      const byFinger = G.Mobile.touchUi();
      const [first, others] = byFinger ? HEIGHTS.finger : HEIGHTS.pointer;
      const w = byFinger ? 320 : 250;
      let y = byFinger ? 62 : 74;
      return this.pauseItems().map((_item, i) => {
        const rect = { x: (G.C.W - w) / 2, y, w, h: i === 0 ? first : others };
        y += rect.h + 9;
        return rect;
      });
    },

    updatePause() {
      const { Input } = G;
      this.pauseT = Math.min(10, this.pauseT + 1);
      if (this.pauseMsg && --this.pauseMsg.t <= 0) this.pauseMsg = null;
      if (Input.hit("Escape") || Input.actHit("pause")) {
        this.state = "play";
        this.pauseConfirm = null;
      }
      const items = this.pauseItems();
      moveSelection(this, items.length);
      fullscreenControls(this);
      const clicked = this.mouseMenu(this.pauseRects(), "pauseIdx") >= 0;
      const item = items[this.pauseIdx];
      if (this.pauseConfirm !== item) this.pauseConfirm = null;
      if (clicked || Input.hit("Enter") || Input.hit(" ")) activate(this, item);
      if (this.state !== "pause") consumeClick();
    },
  });
}
