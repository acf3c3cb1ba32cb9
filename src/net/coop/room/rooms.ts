/**
 * One room at a time: opening and closing its channel, on the game's own relay or on the hosted backend, and sending to
 * the others. Who sits in it stands in `seats.ts`, and how it is lost in `watch.ts`.
 */
import { page } from "../../../core/page";
import { fieldsOf } from "../../../core/reading";
import { extend, G, set } from "../../../namespace";
import { type Coop, freshWatch } from "../coop";
import type { ChannelOptions, RealtimeChannel, Transport } from "../lines/channel";
import type { RoomEvent, RtcMessage } from "../messages";
import { newRoomCode } from "./codes";

export interface CoopRooms {
  /** The relay is configured, but this room runs on the hosted backend. */
  relayRefused: boolean;
  /** The other transport had its one try. */
  retried: boolean;
  /** Takes the last room's channel away, which may still wait for the farewell to leave. */
  removeOld: () => void;

  relayInUse(): boolean;
  /** Null without any: shared runs need the net. */
  pickCarrier(): Transport | null;
  transport(): "servidor" | "supabase";
  /** Before a room is created, or the one with that code joined: finds out who can carry it. Never fails. */
  chooseTransport(code?: string): Promise<void>;
  /** Begins with the letter of the region that will hold the room. */
  makeRoomCode(): string;

  /** This page's `meta` must be there. False without a transport. */
  openRoomChannel(code: string, asHost: boolean): boolean;
  closeRoom(): void;
  leave(): void;
  retryOtherTransport(): boolean;
  /** Closes the room and says why. */
  failToMessage(text: string, title?: string): void;

  sendRoom(event: RoomEvent, payload: object): void;
  /** Again after 700 and 2000 ms, as long as it holds. */
  sendRoomThrice(event: RoomEvent, payload: object, holds: () => boolean): void;
  /** Shows the others this page's record as it is now. */
  trackMeta(): void;
  /** To every guest, on every line there is. */
  sendSnapshot(snapshot: object): void;
  /** To the host, on every line there is. False when there is none. */
  sendToHost(input: object): boolean;
  /** The host listens to a guest, or a guest opens its own line. */
  openInput(peerId: string): void;
  closeInput(peerId: string): void;
  /** Nothing of the last run stays. */
  resetRun(): void;
}

declare module "../coop" {
  interface Coop extends CoopRooms {}
}

const PROBE = 2500;
/** A farewell is on its way before the line is cut. */
const FAREWELL = 150;
const REPEATS = [700, 2000];
const QUIET = { self: false, ack: false } as const;

const ignore = () => {};

const topicOf = (code: string): string => `gloomwell:room:${code}`;

function hostedChannels(): Transport | null {
  const client = G.Supa?.client;
  return client?.channel && client.removeChannel ? (client as Transport) : null;
}

/** Messages and changes of one room. A channel that was replaced or closed is heard no more. */
function listen(coop: Coop, room: RealtimeChannel): void {
  const hear = (event: RoomEvent, run: (payload: unknown) => void) =>
    room.on("broadcast", { event }, ({ payload }) => {
      if (coop.room === room) run(payload);
    });
  room.on("presence", { event: "sync" }, () => {
    if (coop.room === room) coop.onPresence();
  });
  hear("snap", (snapshot) => coop.receiveSnapshot(snapshot, false));
  hear("ev", (message) => coop.onToast(message));
  hear("start", (message) => coop.onStartMessage(message));
  hear("end", (message) => coop.onEndMessage(message));
  hear("bye", (message) => coop.onBye(message));
  hear("startreq", (message) => coop.onStartRequest(message));
  hear("rtc", (message) => {
    const { to, from, ...signal } = fieldsOf(message) as Partial<RtcMessage>;
    const isKnown = coop.isHost ? coop.peers.some(({ id }) => id === from) : from === coop.watch.hostId;
    if (to === coop.peerId && from && isKnown) G.Direct.signal(from, signal);
  });
}

function openDirectLines(coop: Coop): void {
  G.Direct.init({
    host: coop.isHost,
    signal: (to, signal) => coop.sendRoom("rtc", { ...signal, to, from: coop.peerId }),
    onMsg(from, kind, payload) {
      if (coop.isHost && kind === "inp") coop.applyGuestInput(from, payload);
      if (coop.isClient && kind === "snap" && from === coop.watch.hostId) coop.receiveSnapshot(payload, true);
    },
  });
}

function refuse(coop: Coop, reason = ""): void {
  if (coop.inRun) return; // whether the room is lost, the watch decides
  if (reason.includes("lleno")) coop.failToMessage("Sala llena (máximo 12 conexiones).");
  else if (!coop.retryOtherTransport()) coop.failToMessage("No se pudo conectar con el servidor. Inténtalo de nuevo.");
}

export function setupCoopRooms(): void {
  extend<Coop, CoopRooms>(G.Coop, {
    relayRefused: false,
    retried: false,
    removeOld: ignore,

    relayInUse() {
      return G.Relay.configured() && !this.relayRefused;
    },

    pickCarrier() {
      return this.relayInUse() ? G.Relay : hostedChannels();
    },

    transport() {
      return this.relayInUse() ? "servidor" : "supabase";
    },

    async chooseTransport(code) {
      this.relayRefused = false;
      this.retried = false;
      const { Relay } = G;
      if (!Relay.configured()) return;
      const answers = !code && Relay.multi() ? (await Relay.pick()) !== null : await Relay.probe(PROBE, code);
      this.relayRefused = !answers && hostedChannels() !== null;
      this.note("transporte:", this.transport());
    },

    makeRoomCode() {
      const { Relay } = G;
      return newRoomCode(this.relayInUse() && Relay.region ? Relay.codeLetter(Relay.region) : "");
    },

    openRoomChannel(code, asHost) {
      const carrier = this.pickCarrier();
      if (!carrier) return false;
      this.removeOld(); // it may be the same room's, and a topic has one channel
      set(this, { code, carrier, active: true, isHost: asHost, isClient: !asHost, left: false });
      this.watch = freshWatch();
      const options: ChannelOptions = { config: { broadcast: QUIET, presence: { key: this.peerId } } };
      const room = carrier.channel(topicOf(code), options);
      this.room = room;
      listen(this, room);
      openDirectLines(this);
      this.note("sala", code, asHost ? "anfitrión" : "invitado", this.transport());
      room.subscribe((status, error) => {
        if (this.room !== room) return;
        this.note(status, error?.message ?? "");
        if (status === "SUBSCRIBED") this.trackMeta();
        else if (status === "CHANNEL_ERROR" || status === "TIMED_OUT") refuse(this, error?.message);
      });
      if (this.room === room && !asHost) this.openInput(this.peerId);
      return true;
    },

    closeRoom() {
      const { room, carrier } = this;
      if (room && carrier) {
        this.sendRoom("bye", { id: this.peerId, host: this.isHost });
        room.untrack().catch(ignore);
        let isThere = true;
        this.removeOld = () => {
          if (isThere) carrier.removeChannel(room);
          isThere = false;
        };
        page.after(FAREWELL, this.removeOld);
      }
      if (this.isClient && this.start) this.leftRuns.add(this.start.seed);
      for (const id of [...this.inputs.keys()]) this.closeInput(id);
      G.Direct.closeAll();
      set(this, { active: false, isHost: false, isClient: false, code: null, meta: null });
      set(this, { room: null, carrier: null, peers: [], watch: freshWatch() });
      this.resetRun();
    },

    leave() {
      this.left = true;
      this.attempt++;
      if (G.CoopLobby) G.CoopLobby.busy = false;
      this.closeRoom();
    },

    retryOtherTransport() {
      const { room, carrier, code, isHost } = this;
      const possible = !this.retried && !this.inRun && code && this.meta && G.Relay.configured() && hostedChannels();
      if (!possible) return false;
      this.retried = true;
      if (room && carrier) {
        room.untrack().catch(ignore);
        carrier.removeChannel(room);
      }
      for (const id of [...this.inputs.keys()]) this.closeInput(id);
      this.relayRefused = this.relayInUse();
      this.note("otro transporte:", this.transport());
      this.openRoomChannel(code, isHost);
      if (!isHost) G.CoopLobby?.show("wait", { msg: `Buscando la sala ${code}…` });
      return true;
    },

    failToMessage(text, title = "Cooperativo") {
      this.note("fin:", text);
      this.closeRoom();
      G.CoopLobby?.show("msg", { msg: text, msgTitle: title });
    },

    sendRoom(event, payload) {
      try {
        this.room?.send({ type: "broadcast", event, payload }).catch(ignore);
      } catch (error) {
        console.warn("[coop] send", error);
      }
    },

    sendRoomThrice(event, payload, holds) {
      const { room } = this;
      this.sendRoom(event, payload);
      for (const delay of REPEATS) {
        page.after(delay, () => {
          if (this.room === room && this.isHost && holds()) this.sendRoom(event, payload);
        });
      }
    },

    trackMeta() {
      if (this.meta) this.room?.track({ ...this.meta }).catch(ignore);
    },

    sendSnapshot(snapshot) {
      G.Direct.broadcast("snap", snapshot);
      this.sendRoom("snap", snapshot);
    },

    sendToHost(input) {
      const line = this.inputs.get(this.peerId);
      if (!line) return false;
      if (this.watch.hostId) G.Direct.send(this.watch.hostId, "inp", input);
      line.send({ type: "broadcast", event: "inp", payload: input }).catch(ignore);
      return true;
    },

    openInput(peerId) {
      const { carrier, code } = this;
      if (!carrier || !code || this.inputs.has(peerId)) return;
      const line = carrier.channel(`${topicOf(code)}:in:${peerId}`, { config: { broadcast: QUIET } });
      if (this.isHost) {
        line.on("broadcast", { event: "inp" }, ({ payload }) => {
          if (this.inputs.get(peerId) === line) this.applyGuestInput(peerId, payload);
        });
      }
      this.inputs.set(peerId, line);
      line.subscribe();
    },

    closeInput(peerId) {
      const line = this.inputs.get(peerId);
      this.inputs.delete(peerId);
      if (line) this.carrier?.removeChannel(line);
    },

    resetRun() {
      set(this, { inRun: false, recording: false, start: null, started: false, clock: null });
      this.takeEvents();
      this.facts = [];
      this.resetSnapshots();
      this.resetGuest();
    },
  });
  page.listen("pagehide", () => {
    const { Coop } = G;
    if (!Coop.active) return;
    Coop.leaveRun();
    Coop.closeRoom();
    G.CoopLobby?.close(); // a step back in the browser may bring this page back, but not its room
  });
}
