/** What the buttons of the options do, and what they say about saved runs and the cloud. */
import { keptHere } from "../../account/lasting";
import { servesPlayers } from "../../backend/choice";
import { extend, G } from "../../namespace";
import { reportFault } from "../../net/report/faults";
import type { Game } from "../game";
import { say } from "./items";
import type { ButtonRow, OptionAction, OptionRow } from "./tabs";

export interface GameOptionData {
  /** The text of a row that says how things stand; empty for any other. */
  optDataDesc(row: OptionRow): string;
  /** Whether a row's button does anything now. */
  optDataEnabled(row: OptionRow): boolean;
}

declare module "../game" {
  interface Game extends GameOptionData {}
}

interface Question {
  title: string;
  body: string;
  yes: string;
}

/**
 * The actions below don't wait for the answer, so whatever depends on a yes has to be inside then.
 * Without G.Confirm the await gives undefined and nothing is carried out.
 */
async function ask({ title, body, yes }: Question, then: () => void): Promise<void> {
  if (await G.Confirm?.ask({ title, body: [body], yes, danger: true })) then();
}

/**
 * Rows without an id answer null, which matches no action: they get no text from optDataDesc and
 * count as enabled.
 */
const idOf = (row: OptionRow): OptionAction | null => ("id" in row ? row.id : null);

/**
 * Coming from the pause isn't enough: there must also be a room, and the run mustn't have ended.
 */
const inRun = (game: Game): boolean => game.optFrom === "pause" && Boolean(game.room) && !game.runEnded;

/**
 * An id may lack an entry, as cloud does; runAction then does nothing.
 */
const ACTIONS: Partial<Record<OptionAction, (game: Game) => void>> = {
  save(game) {
    const question = {
      title: "Borrar la partida guardada",
      body: "Se apunta como terminada (no pierdes lo ganado), pero ya no podrás continuarla.",
      yes: "Borrar",
    };
    ask(question, () => {
      game.settleSavedRun();
      say(game, "Partida guardada borrada");
    });
  },

  redeem: () => G.Redeem?.open(),
  report: () => reportFault("options"),
  touchEdit: (game) => game.openTouchEdit(),

  touchReset(game) {
    const question = {
      title: "Colocación de serie",
      body: "Todos los joysticks y botones vuelven a su sitio, su tamaño y su opacidad de serie.",
      yes: "Restablecer",
    };
    ask(question, () => {
      G.Settings.touchLayout = {};
      // The layout is replaced by hand rather than through G.Settings.reset, so it is saved here
      // and the other settings keep their values.
      G.Settings.save();
      say(game, "Botones en su sitio de serie");
      G.Audio.confirm();
    });
  },

  reset(game) {
    const question = {
      title: "Restablecer todos los ajustes",
      body: "Sonido, gráficos, juego, controles y accesibilidad vuelven a los de serie.",
      yes: "Restablecer",
    };
    ask(question, () => {
      G.Settings.reset();
      game.pauseSnap = null;
      say(game, "Ajustes restablecidos");
      G.Audio.confirm();
    });
  },
};

export function runAction(game: Game, row: ButtonRow): void {
  // Asked again at the moment of acting, so a greyed button does nothing however it was chosen.
  if (game.optDataEnabled(row)) ACTIONS[row.id]?.(game);
}

export function setupOptionData(): void {
  // The methods go onto Game's prototype, so this must have run before rows are drawn: drawRow and
  // drawButton call them.
  extend<Game, GameOptionData>(G.Game.prototype, {
    optDataDesc(row) {
      if (idOf(row) === "cloud") {
        // Stands before the question about the account, so this text wins even for someone signed
        // in.
        if (servesPlayers()) return keptHere();
        return G.Account.status === "signedIn"
          ? "Tus ajustes y controles viajan con tu cuenta a cualquier dispositivo."
          : "Inicia sesión para llevar tus ajustes a cualquier dispositivo.";
      }
      if (idOf(row) !== "save") return "";
      if (inRun(this)) return "Estás en la partida: termínala desde la pausa.";
      const saved = this.savedRunInfo();
      if (!saved) return "No tienes ninguna partida guardada.";
      // Whole minutes, rounded down: a time of 754 gives 12.
      const minutes = Math.floor(saved.time / 60);
      return `${saved.name} · planta ${saved.floor} · ${minutes} min. Borrarla la apunta como terminada.`;
    },

    optDataEnabled(row) {
      // Rows other than save are enabled at once; save needs a stored run and no run under way.
      // Those are the cases in which optDataDesc describes the run, so button and text agree.
      return idOf(row) !== "save" || Boolean(this.savedRunInfo() && !inRun(this));
    },
  });
}
