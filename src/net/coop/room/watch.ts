/**
 * How a room notices that somebody is gone: the relay, the host, a player. Whose line breaks has a minute to come back;
 * after that the run is recorded for that page as it stands.
 */
import type { Player } from "../../../combat/player/player";
import { page } from "../../../core/page";
import type { Game } from "../../../game/game";
import { extend, G, set } from "../../../namespace";
import type { Coop } from "../coop";
import type { NetInput } from "../host/remote-input";
import { UNDER_WAY } from "./runs";
import { checkAutostart } from "./seats";

export interface CoopWatch {
  /** Twice a second. */
  watchRoom(game: Game): void;
  /** Host: a run's player whose page has been gone for long is out of the run, until that page is back. */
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
  /** Their own page gives up after a minute, and may have noticed the break a little later. */
  playerLost: 70_000,
  /** Guest: the host has not taken its player back. */
  out: 5000,
  startDue: 4000,
  /** The host left the room's list. */
  hostGone: { inRun: 20_000, inRoom: 2500 },
  /** It did so because its line broke. */
  hostLost: 60_000,
  /** The host was never there. */
  hostDue: { inRun: 20_000, inRoom: 6000 },
  otherTransport: 3500,
};

export const ALONE = "Te desconectaste · la partida sigue sin ti";
export const NO_LINE = "Sin conexión";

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
  const { watch, inRun, room } = coop;
  const when = inRun ? "inRun" : "inRoom";
  if (coop.readPresence().some(({ host }) => host)) {
    if (!inRun) watch.hostSeenAt = now;
    watch.hostMissingSince = null;
    return;
  }
  if (watch.hostId === null) {
    if (!inRun && now - watch.hostSeenAt > LIMITS.otherTransport && coop.retryOtherTransport()) return;
    if (now - watch.hostSeenAt > LIMITS.hostDue[when]) coop.failToMessage("No existe ninguna sala con ese código.");
    return;
  }
  watch.hostMissingSince ??= now;
  const patience = inRun && room?.lost?.includes(watch.hostId) ? LIMITS.hostLost : LIMITS.hostGone[when];
  const lastSign = inRun ? Math.max(watch.hostMissingSince, watch.hostSeenAt) : watch.hostMissingSince; // a direct line may be left
  if (now - lastSign > patience) coop.onHostClosed();
}

/** Whoever was away for too long sees the run go on, and has no part in it. */
function watchOwnPlace(coop: Coop, game: Game, now: number): void {
  const { watch, inRun, started } = coop;
  if (started) watch.outSince = game.player?.gone ? (watch.outSince ?? now) : null;
  if (inRun && watch.outSince !== null && now - watch.outSince > LIMITS.out) coop.loseRoom(ALONE, NO_LINE);
}

function dropPlayer(player: Player, game: Game): void {
  set(player, { gone: true, dead: true, downed: true, familiars: [], holdT: 0, holdItem: null });
  (player.input as Partial<NetInput>).rest?.(); // other pages' players have no other kind
  game.bannerShow(`${player.name} se ha desconectado`, "");
}

/** As one who fell: the next floor revives everybody. */
function takeBack(player: Player, game: Game): void {
  player.gone = false;
  game.bannerShow(`¡${player.name} ha vuelto!`, "Revivirá al bajar de planta");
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
        if (G.Relay.downFor() <= LIMITS.relayDown) return;
        this.loseRoom(
          "Se ha perdido la conexión con el servidor del cooperativo. Vuelve a crear la sala o a unirte.",
          NO_LINE,
        );
        return;
      }
      if (this.isHost) {
        this.watchPlayers();
        this.resendStart();
        this.resendEnd();
        checkAutostart(this);
      } else if (!startNeverCame(this, now)) {
        watchHost(this, now);
        watchOwnPlace(this, game, now);
      }
    },

    watchPlayers() {
      const { game } = G;
      const { lostSince } = this.watch;
      const now = page.now();
      if (!this.inRun) return;
      const knowsLittle = inGrace(this);
      for (const player of game.players) {
        const { peerId, gone } = player;
        if (!peerId || peerId === this.peerId) continue;
        const peer = this.peers.find(({ id }) => id === peerId);
        const away = now - (lostSince.get(peerId) ?? now);
        if (gone) {
          if (peer?.started && away <= LIMITS.playerLost) takeBack(player, game);
        } else if (peer || knowsLittle) lostSince.delete(peerId);
        else if (away >= LIMITS.playerGone) dropPlayer(player, game);
        else lostSince.set(peerId, now - away);
      }
    },
  });
}
