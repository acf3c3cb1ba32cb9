/** What happens when a creature of the catalogue is chosen: it leads the next run, joins the team, or is still to be found. */
import { escaped } from "../../account/overlay/html";
import type { CharacterDef } from "../../data/creature";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import { savedRun } from "../home/saved-run";

export interface CatalogueChoice {
  collectionPick(char: CharacterDef): void;
  /** Asks before a new leader would end the saved run; `done` runs on a yes, and where there is nothing to ask. */
  confirmCharChange(char: CharacterDef, done: () => void): void;
}

declare module "../../game/game" {
  interface Game extends CatalogueChoice {
    /** The place in the team that the catalogue is to fill. */
    teamPick?: number | null;
    /** The region whose banner the gacha opens on. */
    gachaRegion?: number;
  }
}

/** Back to where the catalogue was opened. */
export function leaveCatalogue(game: Game): void {
  game.state = typeof game.teamPick === "number" ? "team" : "menu";
  game.teamPick = null;
}

/** The slot in which it stands already, if it would stay there; else -1. Nobody moves to an empty one. */
export function staysIn(game: Game, slot: number, char: CharacterDef): number {
  const team = G.Team.chars(game);
  const own = team.indexOf(char);
  return own === slot || !team[slot] ? own : -1;
}

function fillSlot(game: Game, slot: number, char: CharacterDef): void {
  if (staysIn(game, slot, char) >= 0) {
    G.Audio.select();
    leaveCatalogue(game);
    return;
  }
  G.Team.setSlot(game, slot, char, () => {
    G.Audio.confirm();
    G.Account.toast(`¡${char.name} entra en tu equipo!`);
    leaveCatalogue(game);
  });
}

/** The great button under a creature, and a double click on it. */
export function actOn(game: Game, char: CharacterDef): void {
  const held = game.unlocked(char);
  if (held && typeof game.teamPick === "number") {
    fillSlot(game, game.teamPick, char);
  } else if (held && char === game.selectedChar()) {
    G.Audio.select();
    leaveCatalogue(game);
  } else {
    game.collectionPick(char);
  }
}

function refuse(game: Game, char: CharacterDef): void {
  if (!char.gacha) {
    G.Audio.error();
    G.Account.toast(char.unlockText ?? "Bloqueado");
    return;
  }
  G.Audio.confirm();
  game.teamPick = null; // the gacha leads back to the home menu, not to the team
  game.gachaRegion = char.region || 0;
  game.openGacha();
}

function lead(game: Game, char: CharacterDef): void {
  const { Settings, Audio } = G;
  if (Settings.selectedChar !== char.id) {
    Settings.selectedChar = char.id;
    Settings.save();
  }
  G.Coop.syncChar();
  Audio.confirm();
  Audio.cry(game.showDex(char), { vol: 0.65 });
  G.Account.toast(`¡${char.name} irá a la próxima partida!`);
  game.state = "menu";
}

export function setupCatalogueChoice(): void {
  extend<Game, CatalogueChoice>(G.Game.prototype, {
    collectionPick(char) {
      if (this.unlocked(char)) this.confirmCharChange(char, () => lead(this, char));
      else refuse(this, char);
    },

    confirmCharChange(char, done) {
      const saved = savedRun(this);
      const comesAlong = saved?.char === char.id || saved?.team?.m.some(({ c }) => c === char.id);
      if (!saved || comesAlong || !G.Confirm) {
        done();
        return;
      }
      G.Audio.select();
      const question = {
        title: "¿Cambiar de Mirlkin?",
        body: [
          `Tienes una partida guardada con <b>${escaped(saved.name)}</b> (planta ${saved.floor}).`,
          `Si eliges a <b>${escaped(char.name)}</b>, esa partida <b>se dará por terminada</b> donde está: su récord y sus recompensas (fichas y Tickets Mega) se guardan en tu cuenta.`,
        ],
        yes: `Elegir a ${char.name}`,
        no: "Cancelar",
        danger: true,
      };
      G.Confirm.ask(question).then((agreed) => {
        if (!agreed) return;
        this.settleSavedRun();
        done();
      });
    },
  });
}
