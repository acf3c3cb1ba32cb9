/**
 * Lines from the host's page straight to each guest's, beside the room's channels. They carry what is worthless a moment
 * later, so nothing is sent twice or kept in order; where none comes about, the room does without.
 */
import { page } from "../../../core/page";
import { fieldsOf } from "../../../core/reading";
import { G } from "../../../namespace";
import type { RtcSignal } from "../messages";

/**
 * The role decides who acts: a host makes offers and tries again, a guest answers offers.
 */
export interface DirectHooks {
  host: boolean;
  /** Brings an arrangement to the other page. */
  signal(peerId: string, signal: RtcSignal): void;
  onMsg(peerId: string, kind: string, payload: unknown): void;
  /**
   * Told of an opening, and of the end of a line that had been open; an attempt that never opened
   * ends without a word here.
   */
  onState?(peerId: string, open: boolean): void;
}

export interface DirectLink {
  id: string;
  /** The attempt, by which late arrangements of an earlier one are known. */
  sid: string;
  /**
   * Once closed or failed, a link stays so, and a new attempt gets a new link. The old one may
   * remain in `peers`, where its tries still count.
   */
  state: "connecting" | "open" | "closed" | "failed";
  /** In this series. */
  tries: number;
  pc: RTCPeerConnection | null;
  dc: RTCDataChannel | null;
  /** Shut for good: it reacts to nothing. */
  closed: boolean;
  /** Ways to the other page that came too early. */
  pend: RTCIceCandidateInit[];
  /**
   * `timer` ends an attempt that does not open; `retry` is the pause before the next, and while it
   * is not 0 `connect` takes the peer for busy.
   */
  timer: number;
  retry: number;
}

export interface Direct {
  readonly peers: Map<string, DirectLink>;
  readonly stats: { open: number; failed: number; out: number; in: number; tries: number };
  supported(): boolean;
  enabled(): boolean;
  init(hooks: DirectHooks): void;
  /** Host: begins an attempt, unless one is under way. */
  connect(peerId: string, tries?: number): void;
  signal(peerId: string, signal: unknown): void;
  /** False when it did not go out. `text`: the message, ready made. */
  send(peerId: string, kind: string, payload: unknown, text?: string): boolean;
  /** To everybody with an open line; answers how many got it. */
  broadcast(kind: string, payload: unknown): number;
  isOpen(peerId: string): boolean;
  anyOpen(): boolean;
  state(peerId: string): DirectLink["state"] | "none";
  close(peerId: string): void;
  closeAll(): void;
}

declare module "../../../namespace" {
  interface Namespace {
    Direct: Direct;
  }
}

const STUN: RTCIceServer[] = [
  { urls: ["stun:stun.l.google.com:19302", "stun:stun1.l.google.com:19302", "stun:stun.cloudflare.com:3478"] },
];
/** Milliseconds. */
const CONNECT = { host: 9000, guest: 12_000 };
const RETRY = 4000;
/**
 * Counted since the line last opened. With a host's 9 seconds of waiting and the pause above, a
 * silent guest is given up after 9 + 4 + 9 + 4 + 9 = 35 seconds.
 */
const MOST_TRIES = 3;
/** Characters of a message, and bytes that may wait in a line. */
const LARGEST = 60_000;
const FULL = 262_144;
/** Ways to the other page that can wait for its description. */
const MOST_WAYS = 40;

const newLink = (id: string, sid: string, tries: number): DirectLink => ({
  id,
  sid,
  state: "connecting",
  tries,
  pc: null,
  dc: null,
  closed: false,
  pend: [],
  timer: 0,
  retry: 0,
});

let hooks: DirectHooks | null = null;
const peers: Direct["peers"] = new Map();
const stats: Direct["stats"] = { open: 0, failed: 0, out: 0, in: 0, tries: 0 };

/** Once; the pending retry goes on. */
function shut(link: DirectLink, reason: "closed" | "failed"): void {
  if (link.closed) return;
  // Read before the state is overwritten: only a line that was open lowers the counter and is
  // reported.
  const wasOpen = link.state === "open";
  link.closed = true;
  link.state = reason;
  page.stop(link.timer);
  if (wasOpen) stats.open = Math.max(0, stats.open - 1);
  if (reason === "failed") stats.failed++;
  const { dc, pc } = link;
  // The handlers go before the closing, or it would come back through them as a loss.
  if (dc) dc.onopen = dc.onclose = dc.onmessage = null;
  if (pc) pc.onicecandidate = pc.onconnectionstatechange = pc.ondatachannel = null;
  dc?.close();
  pc?.close();
  if (wasOpen) hooks?.onState?.(link.id, false);
}

const mayRetry = (link: DirectLink): boolean =>
  Boolean(hooks?.host) && peers.get(link.id) === link && link.tries < MOST_TRIES;

function retryLater(link: DirectLink): void {
  // A link that was replaced or removed is no longer the one in `peers`, so it can't start
  // anything. A guest never gets past this.
  if (!mayRetry(link)) return;
  page.stop(link.retry);
  link.retry = page.after(RETRY, () => {
    // Asked again, since the link may have been closed or replaced during the pause.
    if (!mayRetry(link) || link.state === "open") return;
    // `connect` would find this link with its `retry` set and turn back as busy, so it goes first.
    // Its tries are handed over instead: after the first failure 1 goes in, and the new link has
    // 2.
    peers.delete(link.id);
    G.Direct.connect(link.id, link.tries);
  });
}

function fail(link: DirectLink): void {
  if (link.closed) return;
  shut(link, "failed");
  retryLater(link);
}

function hear(link: DirectLink, data: unknown): void {
  // The length is checked before parsing, so an oversized text costs no work.
  if (link.closed || !hooks || typeof data !== "string" || data.length > LARGEST) return;
  let message: unknown;
  try {
    message = JSON.parse(data);
  } catch {
    return;
  }
  const { k, p } = fieldsOf(message);
  if (typeof k !== "string") return;
  stats.in++;
  // An error in the receiver is written down here and costs one message, not the line.
  try {
    hooks.onMsg(link.id, k, p);
  } catch (error) {
    console.warn("[direct] mensaje", error);
  }
}

/**
 * The host calls this for the channel it makes, the guest for the one that arrives with the
 * connection.
 */
function attach(link: DirectLink, dc: RTCDataChannel): void {
  link.dc = dc;
  dc.onopen = () => {
    if (link.closed) return;
    page.stop(link.timer);
    link.state = "open";
    // Whoever got through has a full series again: should this line break, the next attempt is
    // number 1.
    link.tries = 0;
    stats.open++;
    hooks?.onState?.(link.id, true);
  };
  dc.onclose = () => {
    if (link.closed) return;
    shut(link, "closed");
    retryLater(link);
  };
  dc.onmessage = ({ data }) => hear(link, data);
}

function openConnection(link: DirectLink): RTCPeerConnection {
  const iceServers = (page.globals.GLW_ICE as RTCIceServer[] | undefined) ?? STUN; // whoever hosts the page wrote it
  const pc = new RTCPeerConnection({ iceServers });
  link.pc = pc;
  pc.onicecandidate = ({ candidate }) => {
    // The browser ends its search with an empty candidate, which is not passed on.
    if (candidate) hooks?.signal(link.id, { k: "ice", sid: link.sid, d: candidate.toJSON() });
  };
  pc.onconnectionstatechange = () => {
    // "disconnected" is left out, since WebRTC may recover from it by itself.
    if (pc.connectionState === "failed" || pc.connectionState === "closed") fail(link);
  };
  return pc;
}

/** The other page's description is known: now its ways can be tried. */
async function describe(link: DirectLink, pc: RTCPeerConnection, description: object): Promise<void> {
  await pc.setRemoteDescription(description as RTCSessionDescriptionInit); // refused when it is none
  // A way that comes during the wait above still joins the list, so it is emptied only now. One
  // that is refused doesn't hold up the others.
  for (const way of link.pend.splice(0)) pc.addIceCandidate(way).catch(() => {});
}

/** Host. */
async function offer(link: DirectLink): Promise<void> {
  try {
    const pc = openConnection(link);
    // Made before the offer, so that the offer includes it. Unordered and without repeats: a lost
    // message holds up none that follow.
    attach(link, pc.createDataChannel("g", { ordered: false, maxRetransmits: 0 }));
    link.timer = page.after(CONNECT.host, () => {
      if (link.state === "connecting") fail(link);
    });
    const description = await pc.createOffer();
    await pc.setLocalDescription(description);
    // The link may have been shut while the browser worked; its offer would then start the guest
    // on a dead attempt.
    if (!link.closed) hooks?.signal(link.id, { k: "offer", sid: link.sid, d: description });
  } catch {
    // Unlike `fail`, this plans no retry; a later `connect` may begin again while tries are left.
    shut(link, "failed");
  }
}

/** Guest. */
async function answer(link: DirectLink, offered: object): Promise<void> {
  try {
    const pc = openConnection(link);
    pc.ondatachannel = ({ channel }) => attach(link, channel);
    link.timer = page.after(CONNECT.guest, () => {
      // No retry from this side: the guest waits for a new offer, which brings its own `sid`.
      if (link.state === "connecting") shut(link, "failed");
    });
    // The offer has to be in place before the browser can make an answer to it.
    await describe(link, pc, offered);
    const description = await pc.createAnswer();
    await pc.setLocalDescription(description);
    if (!link.closed) hooks?.signal(link.id, { k: "answer", sid: link.sid, d: description });
  } catch {
    shut(link, "failed");
  }
}

function takeWay(link: DirectLink, pc: RTCPeerConnection, way: RTCIceCandidateInit): void {
  // A browser refuses ways before it has the other page's description, so they wait; beyond forty
  // they are dropped.
  if (pc.remoteDescription) pc.addIceCandidate(way).catch(() => {});
  else if (link.pend.length < MOST_WAYS) link.pend.push(way);
}

export function setupDirect(): void {
  G.Direct = {
    peers,
    stats,

    supported: () => typeof RTCPeerConnection === "function",

    enabled: () => G.Direct.supported() && !G.query.nodirect && G.Settings.directConn !== false,

    init(given) {
      // Comes before the new hooks are set, so the old ones hear of the lines that close.
      G.Direct.closeAll();
      hooks = given;
    },

    connect(peerId, tries = 0) {
      if (!hooks?.host || !G.Direct.enabled()) return;
      const former = peers.get(peerId);
      if (former) {
        const busy = former.state === "connecting" || former.state === "open" || former.retry !== 0;
        if (busy || former.tries >= MOST_TRIES) return;
        G.Direct.close(peerId);
      }
      const sid = Array.from({ length: 8 }, () => Math.floor(36 * Math.random()).toString(36)).join("");
      // `former` was just removed from the map but still knows its tries, so calling again doesn't
      // win a fresh series.
      const link = newLink(peerId, sid, (former?.tries ?? tries) + 1);
      peers.set(peerId, link);
      stats.tries++;
      void offer(link);
    },

    signal(peerId, signal) {
      const { k, sid, d } = fieldsOf(signal);
      if (!hooks || typeof d !== "object" || d === null) return;
      if (k === "offer") {
        if (hooks.host || !G.Direct.enabled()) return;
        // A new offer replaces whatever line there was to that peer, open or not.
        G.Direct.close(peerId);
        const link = newLink(peerId, String(sid), 1);
        peers.set(peerId, link);
        void answer(link, d);
        return;
      }
      const link = peers.get(peerId);
      // Arrangements of an earlier attempt carry another `sid` and must not reach this connection.
      if (!link?.pc || link.closed || link.sid !== sid) return;
      if (k === "ice") takeWay(link, link.pc, d);
      else if (k === "answer" && hooks.host) describe(link, link.pc, d).catch(() => fail(link));
    },

    send(peerId, kind, payload, text = JSON.stringify({ k: kind, p: payload })) {
      const dc = G.Direct.isOpen(peerId) && peers.get(peerId)?.dc;
      // A line with more than 262,144 bytes waiting takes nothing new: the message is dropped, not
      // queued.
      if (!dc || text.length > LARGEST || dc.bufferedAmount > FULL) return false;
      try {
        dc.send(text);
      } catch {
        return false;
      }
      stats.out++;
      return true;
    },

    broadcast(kind, payload) {
      if (!G.Direct.anyOpen()) return 0;
      const text = JSON.stringify({ k: kind, p: payload });
      // The filter does the sending, and what it keeps are the peers that got it. The text is
      // written once for all of them.
      return [...peers.keys()].filter((peerId) => G.Direct.send(peerId, kind, payload, text)).length;
    },

    isOpen(peerId) {
      const link = peers.get(peerId);
      return link?.state === "open" && link.dc?.readyState === "open";
    },

    anyOpen: () => [...peers.values()].some(({ state }) => state === "open"),

    state: (peerId) => peers.get(peerId)?.state ?? "none",

    close(peerId) {
      const link = peers.get(peerId);
      if (!link) return;
      // `shut` leaves the retry alone, so it is stopped here. With the entry its tries go too, and
      // the next `connect` counts from 1.
      page.stop(link.retry);
      shut(link, "closed");
      peers.delete(peerId);
    },

    closeAll() {
      for (const peerId of [...peers.keys()]) G.Direct.close(peerId);
    },
  };
}
