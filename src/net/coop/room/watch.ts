/** How a room notices that somebody is gone: the relay, the host, a player. A short outage of the relay costs nobody. */
import type { Player } from "../../../combat/player/player";
import { page } from "../../../core/page";
import type { Game } from "../../../game/game";
import { extend, G, set } from "../../../namespace";
import { type Coop, overRun } from "../coop";
import type { NetInput } from "../host/remote-input";
import { UNDER_WAY } from "./runs";
import { checkAutostart } from "./seats";

export interface CoopWatch {
  /** Twice a second. */
  watchRoom(game: Game): void;
  /** Host: a run's player whose page has been gone for long leaves the run. */
  watchPlayers(): void;
}

declare module "../coop" {
  interface Coop extends CoopWatch {}
}

/** Milliseconds. */
const LIMITS = {
  period: 500,
  relayDown: 60_000,
  playerGone: 8000,
  startDue: 4000,
  /** The host left the room's list. */
  hostGone: { inRun: 20_000, inRoom: 2500 },
  /** The host was never there, or says nothing. */
  hostSilent: { inRun: 20_000, inRoom: 6000 },
  otherTransport: 3500,
};

function loseRelay(coop: Coop, game: Game): void {
  const leavesRun = coop.inRun || overRun(game);
  coop.failToMessage(
    "Se ha perdido la conexión con el servidor del cooperativo. Vuelve a crear la sala o a unirte.",
    "Sin conexión",
  );
  if (leavesRun) game.state = "menu";
}

/** The relay is down or just came back: whoever seems gone may only be silent. */
function inGrace(coop: Coop): boolean {
  const { Relay } = G;
  return coop.relayInUse() && Relay.everUp && Relay.graceActive();
}

/** True when the room was lost to it. */
function startNeverCame(coop: Coop, now: number): boolean {
  const { watch } = coop;
  if (watch.startDueSince === null || coop.inRun) return false;
  if (!coop.peers.some(({ host, started }) => host && started)) watch.startDueSince = null;
  else if (now - watch.startDueSince > LIMITS.startDue) {
    coop.failToMessage(UNDER_WAY);
    return true;
  }
  return false;
}

function watchHost(coop: Coop, now: number): void {
  const { watch } = coop;
  const when = coop.inRun ? "inRun" : "inRoom";
  if (coop.readPresence().some(({ host }) => host)) {
    watch.hostSeenAt = now;
    watch.hostMissingSince = null;
    return;
  }
  if (watch.hostId !== null) {
    watch.hostMissingSince ??= now;
    if (now - watch.hostMissingSince > LIMITS.hostGone[when]) {
      coop.onHostClosed();
      return;
    }
  } else if (!coop.inRun && now - watch.hostSeenAt > LIMITS.otherTransport && coop.retryOtherTransport()) return;
  if (now - watch.hostSeenAt <= LIMITS.hostSilent[when]) return;
  if (watch.hostId !== null) coop.onHostClosed();
  else coop.failToMessage("No existe ninguna sala con ese código.");
}

function dropPlayer(player: Player, game: Game): void {
  set(player, { gone: true, dead: true, downed: true, familiars: [], holdT: 0, holdItem: null });
  (player.input as Partial<NetInput>).rest?.(); // other pages' players have no other kind
  game.bannerShow(`${player.name} se ha desconectado`, "");
}

export function setupCoopWatch(): void {
  extend<Coop, CoopWatch>(G.Coop, {
    watchRoom(game) {
      const now = page.now();
      const { watch } = this;
      if (this.left || now - watch.checkedAt < LIMITS.period) return;
      watch.checkedAt = now;
      if (inGrace(this)) {
        watch.hostSeenAt = now;
        watch.hostMissingSince = null;
        if (G.Relay.downFor() > LIMITS.relayDown) loseRelay(this, game);
        return;
      }
      if (this.isHost) {
        this.watchPlayers();
        this.resendStart();
        checkAutostart(this);
      } else if (!startNeverCame(this, now)) watchHost(this, now);
    },

    watchPlayers() {
      const { game } = G;
      const { lostSince } = this.watch;
      if (!this.inRun) return;
      if (inGrace(this)) {
        lostSince.clear();
        return;
      }
      for (const player of game.players) {
        const { peerId, gone } = player;
        if (!peerId || peerId === this.peerId || gone) continue;
        const since = lostSince.get(peerId) ?? page.now();
        if (this.peers.some(({ id }) => id === peerId)) lostSince.delete(peerId);
        else if (page.now() - since >= LIMITS.playerGone) dropPlayer(player, game);
        else lostSince.set(peerId, since);
      }
    },
  });
}
