/**
 * A shared run's beginning and end. The host says who plays and from which seed; every page builds its own party, ends
 * its own run and records it on its own account.
 */
import type { Player } from "../../../combat/player/player";
import { lowerAll } from "../../../core/browser/layers";
import { page } from "../../../core/page";
import { clockSeed, hashStr } from "../../../core/random";
import { fieldsOf, text } from "../../../core/reading";
import type { Game } from "../../../game/game";
import { extend, G } from "../../../namespace";
import { type Coop, overRun } from "../coop";
import {
  type CoopEnd,
  type CoopStart,
  type Peer,
  type RosterEntry,
  readEvents,
  readPeer,
  readStart,
} from "../messages";
import { some } from "../snapshot/write";
import { makeCoopPlayer } from "./party";

export interface CoopRuns {
  /** Host: when the run's start was first sent and last repeated. */
  startSent: { first: number; last: number };
  /** Host: how the last run ended, and when that was last told. */
  endSent: { end: CoopEnd; first: number; last: number } | null;
  /** Guest: the run that ended last, of which late messages may still be on their way. */
  endedRun: { seed: number; at: number } | null;
  /** Guest: the seeds of the runs that this page left. */
  leftRuns: Set<number>;

  /** Host: everybody who sits here plays. */
  startCoopRun(): void;
  /** Host: for those who are in the run and have not begun it. */
  resendStart(): void;
  /** Host: the run is over for everybody. */
  sendEnd(won: boolean): void;
  /** Host: for those whose line was broken when the run ended. */
  resendEnd(): void;
  /** Host: a message for one player's page. */
  evTo(player: Player, kind: string, args: unknown[]): void;

  /** Guest: a start, alone or in a snapshot. */
  onStartMessage(message: unknown): void;
  /** Guest: builds the party at the first snapshot. False when this page has no part in the run. */
  beginGuestRun(game: Game): boolean;
  onEndMessage(message: unknown): void;
  onBye(message: unknown): void;
  onHostClosed(): void;
  /** This page has no part in its run any more: the run is recorded as it stands. */
  leaveRun(): void;
  /** The room is over for this page, and the run with it. An end screen stays, and the reason is told after it. */
  loseRoom(why: string, title: string): void;
  onToast(message: unknown): void;
  /** A dedicated server is asked to start. */
  onStartRequest(message: unknown): void;
  /** After a run's end screen. False without a room, and then it says why there is none any more. */
  backToRoom(): boolean;
}

declare module "../coop" {
  interface Coop extends CoopRuns {}
}

/** Milliseconds: how long late players get the start again, or the end, and how often. */
const RESEND = { during: 25_000, every: 1500, endAfter: 3000, endDuring: 75_000 };
/** How long a message of the last run may be late. */
const LATE = 3000;
/** No floor has this seed: the host's first one is built whatever it is. */
const NO_FLOOR = -1;
const toast = text(200);
export const UNDER_WAY = "Esa partida ya ha empezado.";

const entryOf = ({ id, name, char, bot, shiny, variant, skins, team }: Peer, s: number): RosterEntry => ({
  s,
  id,
  n: name,
  c: char ?? "",
  b: bot ? 1 : 0,
  sh: shiny ? 1 : 0,
  v: variant,
  sk: skins,
  tm: team,
});

const isOver = ({ state }: Game): boolean => state === "dead" || state === "win";

function markStarted(coop: Coop, started: boolean): void {
  if (!coop.meta) return;
  coop.meta.started = started;
  coop.trackMeta();
}

/** The party, and the one of it who is played here; on a dedicated server the first stands in. */
function partyOf(coop: Coop, { pm }: CoopStart): [players: Player[], local: Player] {
  const players = pm.map((entry) => makeCoopPlayer(coop, entry));
  return [players, players.find(({ peerId }) => peerId === coop.peerId) ?? players[0]];
}

/** `isRepeated`: the run may have begun long ago. Whoever is not in the list yet will be told again. */
function refuseStart(coop: Coop, isRepeated: boolean): void {
  const own = coop.readPresence().find(({ id }) => id === coop.peerId);
  if (!own) return;
  const seated = own.slot >= 0 && own.slot < coop.MAX;
  const cameLater = isRepeated && (coop.watch.startDueSince !== null || coop.watch.cameLate);
  if (!seated) coop.failToMessage("La partida ha empezado sin ti (sala llena).");
  else if (cameLater) coop.failToMessage(UNDER_WAY);
  else coop.failToMessage("La partida ha empezado justo cuando entrabas. Vuelve a entrar en la sala.");
}

/** Everybody who was there has won, though one page alone saw the boss fall. */
function countWin(game: Game): void {
  game.winRun();
  game.unlock("win", G.CHARACTERS.find(({ unlock }) => unlock === "win")?.name ?? "win");
  G.Audio.win();
}

export function setupCoopRuns(): void {
  extend<Coop, CoopRuns>(G.Coop, {
    startSent: { first: 0, last: 0 },
    endSent: null,
    endedRun: null,
    leftRuns: new Set(),

    startCoopRun() {
      const { game } = G;
      const seats = this.seats();
      if (!this.isHost || this.inRun || !game || seats.length < 2) return;
      this.endSent = null;
      const seed = game.seed ? hashStr(String(game.seed)) : clockSeed();
      const start: CoopStart = { seed, pm: seats.map(entryOf), mode: "classic" };
      this.resetRun();
      this.start = start;
      this.startSent = { first: page.now(), last: 0 };
      this.watch.lostSince.clear();
      this.note("start enviado:", seats.map(({ name }) => name).join(", "));
      this.sendRoomThrice("start", start, () => this.start === start && !isOver(game));
      markStarted(this, true);
      const [players, local] = partyOf(this, start);
      this.installRecorders();
      this.inRun = true;
      this.recording = true;
      game.startRun(local.char, { players, local, seed, mode: "classic" });
      G.Account.claimRun(game.runId, seed);
      G.CoopLobby?.close();
    },

    resendStart() {
      const { start, startSent } = this;
      const now = page.now();
      if (!this.isHost || !this.inRun || !start || isOver(G.game)) return;
      if (now - startSent.first > RESEND.during || now - startSent.last < RESEND.every) return;
      const plays = (peer: Peer) => start.pm.some(({ id }) => id === peer.id);
      if (!this.peers.some((peer) => !peer.host && !peer.started && plays(peer))) return;
      startSent.last = now;
      this.note("start reenviado");
      this.sendRoom("start", start);
    },

    sendEnd(won) {
      if (!this.isHost || !this.inRun) return;
      const { start, facts } = this;
      const end: CoopEnd = { won, E: some(facts) };
      this.buildSnapshot(G.game, true);
      this.endSent = { end, first: page.now(), last: page.now() };
      this.sendRoomThrice("end", end, () => this.start === start || this.start === null);
      markStarted(this, false);
    },

    resendEnd() {
      const { endSent } = this;
      const now = page.now();
      if (!this.isHost || !endSent || now - endSent.first < RESEND.endAfter || now - endSent.last < RESEND.every)
        return;
      if (now - endSent.first > RESEND.endDuring || !this.peers.some(({ host, started }) => started && !host)) return;
      endSent.last = now;
      this.note("end reenviado");
      this.sendRoom("end", endSent.end);
    },

    evTo(player, kind, args) {
      if (!this.isHost || !player) return;
      this.sendRoom("ev", { to: player.slot, c: kind, a: args });
      this.net.evOut++;
    },

    onStartMessage(message) {
      const start = readStart(message);
      if (!this.isClient || this.inRun || this.left || !this.meta || !start) return;
      const { endedRun, watch } = this;
      if (endedRun?.seed === start.seed && page.now() - endedRun.at < LATE) return;
      const wasLeft = this.leftRuns.has(start.seed) && watch.cameLate !== false; // while developing, seeds may repeat
      if (wasLeft && watch.cameLate === null) return;
      if (wasLeft || !start.pm.some(({ id }) => id === this.peerId)) {
        refuseStart(this, wasLeft || "f" in fieldsOf(message)); // snapshots tell it again and again
        return;
      }
      this.note("start recibido");
      this.resetRun();
      this.start = start;
      watch.startDueSince = null;
      const [{ id }] = start.pm; // hosts the run, except on a dedicated server
      if (readPeer(id, this.room?.presenceState()[id]?.[0])?.host) watch.hostId = id;
      this.inRun = true;
      markStarted(this, true);
      G.CoopLobby?.show("wait", { msg: "¡Empieza la partida!" });
    },

    beginGuestRun(game) {
      const { start } = this;
      if (!start?.pm.some(({ id }) => id === this.peerId)) return false;
      const [players, local] = partyOf(this, start);
      game.startRun(local.char, { players, local, seed: start.seed, client: true, mode: "classic" });
      G.Account.claimRun(game.runId, start.seed);
      game.floorSeed = NO_FLOOR;
      game.room = null;
      this.started = true;
      G.CoopLobby?.close();
      G.Confirm?.close();
      lowerAll(); // whatever else was being read would take the keys
      return true;
    },

    onEndMessage(message) {
      const { game } = G;
      const { won, E } = fieldsOf(message);
      if (!this.isClient || !this.inRun || !this.started || typeof won !== "boolean") return;
      this.hearEvents(readEvents(E));
      game.state = won ? "win" : "dead";
      game.endT = 0;
      game.transition = null;
      if (won) countWin(game);
      else game.deathT ??= 0;
      game.endRun(won);
      this.inRun = false;
      this.endedRun = this.start && { seed: this.start.seed, at: page.now() };
      if (this.meta) this.meta.ready = false;
      markStarted(this, false);
    },

    onBye(message) {
      const { id, host } = fieldsOf(message);
      if (this.isClient && host === true && id === this.watch.hostId) this.onHostClosed();
    },

    onHostClosed() {
      if (isOver(G.game)) this.closeRoom();
      else this.loseRoom("El anfitrión ha cerrado la sala.", "Sala cerrada");
    },

    leaveRun() {
      const { game } = G;
      const plays = this.inRun && (this.isHost || this.started);
      if (!plays && !overRun(game)) return;
      game.settleRun();
      game.state = "menu";
    },

    loseRoom(why, title) {
      if (isOver(G.game)) {
        this.closeRoom();
        this.watch.lostBy = [why, title];
        return;
      }
      this.leaveRun();
      this.failToMessage(why, title);
    },

    onToast(message) {
      const { to, c, a } = fieldsOf(message);
      const { game } = G;
      if (!this.isClient || !this.started || c !== "toast" || game.player?.slot !== to) return;
      game.toast(toast(Array.isArray(a) ? a[0] : ""));
    },

    onStartRequest(message) {
      if (!this.dedicatedServer() || !this.isHost || this.inRun) return;
      const [owner, ...others] = this.seats();
      if (!owner || owner.id !== fieldsOf(message).id) this.note("startreq rechazado");
      else if (!others.length) this.note("startreq: hace falta al menos otro jugador");
      else if (!others.every(({ ready }) => ready)) this.note("startreq: no están todos listos");
      else this.startAfterSettle();
    },

    backToRoom() {
      const { lostBy } = this.watch;
      if (lostBy) this.failToMessage(...lostBy);
      if (!this.active || !this.room) return false;
      this.resetRun();
      if (this.meta) this.meta.ready = this.isHost;
      markStarted(this, false);
      G.game.state = "menu";
      G.CoopLobby?.show("room");
      return true;
    },
  });
}
