/**
 * Who is in the room: every page's record, in an order on which all pages agree, and what the host arranges when it
 * changes. The first four who play have a seat.
 */
import { page } from "../../../core/page";
import { extend, G } from "../../../namespace";
import type { Coop } from "../coop";
import type { PresenceState } from "../lines/channel";
import { type Peer, type PeerMeta, readPeer } from "../messages";

export interface CoopSeats {
  /** Those who play, in order. */
  seats(): Peer[];
  /** Who may start the room's run. */
  owner(): Peer | null;
  /** A dedicated server hosts. */
  hasServer(): boolean;
  /** The room's list, as it stands in the channel. */
  readPresence(): Peer[];
  onPresence(): void;
  /** Host: a run a while after the last change of the seats, so that nobody is left behind. */
  startAfterSettle(): void;
}

declare module "../coop" {
  interface Coop extends CoopSeats {}
}

const SETTLE = 800;
/** Development switch `autostart`: how long the seats must be quiet, and how long they are watched after that. */
const AUTOSTART = { quiet: 1500, delay: 600 };

/** Of several who claim to host, each page keeps itself, and all others the one who came last. */
function chooseHost(metas: PeerMeta[], ownId: string): PeerMeta | undefined {
  const hosts = metas.filter(({ host }) => host);
  return hosts.find(({ id }) => id === ownId) ?? hosts.sort((a, b) => b.t - a.t)[0];
}

function orderPeers(state: PresenceState, ownId: string): Peer[] {
  const metas = Object.entries(state)
    .map(([key, records]) => readPeer(key, Array.isArray(records) ? records[0] : null))
    .filter((meta) => meta !== null);
  const host = chooseHost(metas, ownId);
  let seat = 0;
  return metas
    .filter((meta) => !meta.host || meta === host)
    .sort((a, b) => Number(b.host) - Number(a.host) || a.t - b.t || (a.id < b.id ? -1 : 1))
    .map((meta) => ({ ...meta, slot: meta.dedicated ? -1 : seat++ }));
}

const placeOf = (peers: Peer[], peerId: string): number => peers.find(({ id }) => id === peerId)?.slot ?? -1;

/** False when this page must not stay with that host. */
function suits(coop: Coop, host: Peer): boolean {
  const { watch } = coop;
  watch.cameLate = Boolean(host.started) && (watch.cameLate ?? true);
  const waits = host.started && !coop.start;
  watch.startDueSince = waits ? (watch.startDueSince ?? page.now()) : null;
  if (!host.ver || !coop.meta?.ver || host.ver === coop.meta.ver) return true;
  G.Update?.check();
  coop.failToMessage(
    "Tienes otra versión del juego que el anfitrión. Recargad los dos la página (Ctrl+F5) y volved a entrar.",
  );
  return false;
}

/** Lines to everybody who plays, and to nobody else. During a run those are its players, whoever else comes. */
function keepLines(coop: Coop): void {
  const players = coop.start ? coop.start.pm.map(({ id }) => id) : coop.seats().map(({ id }) => id);
  const guests = coop.peers.filter(({ id }) => id !== coop.peerId && players.includes(id));
  const isGuest = (peerId: string) => guests.some(({ id }) => id === peerId);
  for (const { id } of guests) coop.openInput(id);
  for (const id of [...coop.inputs.keys()]) if (!isGuest(id)) coop.closeInput(id);
  if (G.Direct.enabled()) for (const { id, rtc } of guests) if (rtc) G.Direct.connect(id);
  for (const id of [...G.Direct.peers.keys()]) if (!isGuest(id)) G.Direct.close(id);
}

function noteSeating(coop: Coop): void {
  const seating = coop.peers.map(({ id, ready }) => id + (ready ? "+" : "-")).join(",");
  if (seating === coop.watch.seating) return;
  coop.watch.seating = seating;
  coop.watch.seatingChangedAt = page.now();
}

/** Development switch: the run starts by itself when enough players are ready. */
export function checkAutostart(coop: Coop): void {
  const { watch } = coop;
  if (G.query.autostart !== "1" || !coop.isHost || coop.inRun || watch.starting) return;
  const seats = coop.seats();
  const wanted = G.M.clamp(Math.trunc(Number(G.query.n)) || 2, 2, coop.MAX);
  const isReady = seats.length >= wanted && seats.every(({ host, ready }) => host || ready);
  if (!isReady || page.now() - watch.seatingChangedAt < AUTOSTART.quiet) return;
  const { seating } = watch;
  watch.starting = true;
  page.after(AUTOSTART.delay, () => {
    watch.starting = false;
    if (coop.watch === watch && watch.seating === seating && !coop.inRun) coop.startCoopRun();
  });
}

export function setupCoopSeats(): void {
  extend<Coop, CoopSeats>(G.Coop, {
    seats() {
      return this.peers.filter(({ slot }) => slot >= 0 && slot < this.MAX);
    },

    owner() {
      return this.seats()[0] ?? null;
    },

    hasServer() {
      return this.peers.some(({ dedicated }) => dedicated);
    },

    readPresence() {
      return orderPeers(this.room?.presenceState() ?? {}, this.peerId);
    },

    onPresence() {
      const peers = this.readPresence();
      const host = peers.find((peer) => peer.host);
      const waitsForRun = this.isClient && !this.inRun;
      if (host && !this.inRun) this.watch.hostSeenAt = page.now(); // in a run only its snapshots say that it plays
      if (waitsForRun && (!host || !suits(this, host))) return;
      this.peers = peers;
      if (host && !(this.start && this.watch.hostId)) this.watch.hostId = host.id; // a run keeps its own
      this.note("presencia:", peers.map(({ name, slot }) => `${slot} ${name}`).join(", "));
      const place = placeOf(peers, this.peerId);
      if (waitsForRun && place >= this.MAX) {
        this.failToMessage("Sala llena (máximo 4 jugadores).");
        return;
      }
      if (waitsForRun && place >= 0 && this.uiView() === "wait") G.CoopLobby?.show("room");
      if (this.isHost) {
        noteSeating(this);
        this.resendStart();
        this.resendEnd();
        keepLines(this);
        this.watchPlayers();
      }
      if (this.inRun) return;
      this.uiRender();
      checkAutostart(this);
    },

    startAfterSettle() {
      const { watch } = this;
      if (watch.starting) return;
      watch.starting = true;
      const tryNow = () => {
        if (this.watch !== watch) return; // another room by now
        const left = watch.seatingChangedAt + SETTLE - page.now();
        if (left > 0) {
          page.after(left, tryNow);
          return;
        }
        watch.starting = false;
        if (!this.inRun) this.startCoopRun();
      };
      tryNow();
    },
  });
}
