/** The way into co-op, past a word of warning: it is still being tried out. */
import { page } from "../../core/page";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import { areFaultsRead } from "../../net/report/faults";

export interface CoopEntry {
  openCoopFlow(): void;
}

declare module "../../game/game" {
  interface Game extends CoopEntry {}
}

const WARNED = "gloomwell.coopwarn";
/** Seconds in which the warning can only be read. */
const READING = { first: 8, again: 5 };

const WARNING = {
  title: "Antes de jugar en cooperativo",
  yes: "Entendido",
  no: "Volver",
  body: () => [
    "El cooperativo está en pruebas: puede haber retraso (ping), tirones o desconexiones, sobre todo si estáis lejos o jugáis con wifi o datos móviles.",
    "Para que vaya mejor: conexión por cable o buen wifi, compañeros de tu misma zona y nada descargando a la vez.",
    ...(areFaultsRead()
      ? [
          "Si algo falla, avísanos en Opciones > Datos > «Reportar un fallo». Tu partida en solitario no se ve afectada.",
        ]
      : []),
  ],
};

/** Banners show in play alone: one that the lobby raises over the menu becomes a message there. */
function openLobby(game: Game): void {
  const before = game.banner;
  try {
    G.Coop.openLobby();
  } catch (error) {
    console.warn("openLobby:", error);
  }
  if (game.state !== "menu" || !game.banner || game.banner === before) return;
  G.Account.toast(game.banner.title);
  game.banner = null;
  game.bannerT = 0;
}

/** Remembers the day, by which the next warning is shorter. */
function firstToday(): boolean {
  const today = new Date(page.time()).toISOString().slice(0, 10);
  if (page.stored(WARNED) === today) return false;
  page.store(WARNED, today);
  return true;
}

export function setupCoopEntry(): void {
  extend<Game, CoopEntry>(G.Game.prototype, {
    openCoopFlow() {
      const { Coop, Confirm } = G;
      if (Coop.inRoom()) {
        Coop.openLobby();
        return;
      }
      if (!Confirm || Coop.active || !Coop.allowed()) {
        openLobby(this);
        return;
      }
      const wait = firstToday() ? READING.first : READING.again;
      Confirm.ask({ ...WARNING, body: WARNING.body(), wait }).then((agreed) => agreed && openLobby(this));
    },
  });
}
