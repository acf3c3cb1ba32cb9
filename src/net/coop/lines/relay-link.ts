/**
 * The one socket to a relay, and the channels that share it. A room's own topic and its players' input topics carry the
 * same code, so they live on the same server. The socket library is loaded when it is first needed.
 */
import type { Socket } from "socket.io-client";
import { page } from "../../../core/page";
import { fieldsOf } from "../../../core/reading";
import { newId } from "../../../core/unique";
import { extend, G } from "../../../namespace";
import type { Broadcast, ChannelOptions, PresenceState, RealtimeChannel, StatusHandler, Transport } from "./channel";
import type { Relay } from "./relay";
import { type Lane, slowLane } from "./slow-lane";

declare module "./relay" {
  interface Relay extends Transport {}
}

type Connect = typeof import("socket.io-client")["io"];

interface Link {
  socket: Socket;
  code: string;
  /** Lost since it last worked: the server has forgotten this page. */
  dropped: boolean;
}

/** Milliseconds. */
const ANSWER = 10_000;
const KEEP_EMPTY = 500;
const RESTART_PAUSE = 250;
/** A line that broke is sought again at once and often, since a short break shall cost nobody a fight. Later the pages
    of different rooms come at different moments. */
const SEEK = { often: 500, during: 8000, patience: 2500 };
const PATIENCE = 8000;
/** Newer ones make these worthless, so they never wait for a line to come back. */
const FLEETING = new Set(["snap", "inp"]);

const codeOf = (topic: string): string => /^gloomwell:room:([A-Z0-9]*)/.exec(topic)?.[1] ?? "";

/** By it a relay knows this page again, and lets nobody else speak for it. */
let secret = "";

/** By topic: the channel that is heard there now. */
const channels = new Map<string, RelayChannel>();
let waiting: RelayChannel[] = [];
let loading = false;
let connect: Connect | "failed" | null = null;
let link: Link | null = null;
let lanes: { out: Lane; in: Lane } | null = null;

const send: Lane = (run) => (lanes ? lanes.out(run) : run());
const receive: Lane = (run) => (lanes ? lanes.in(run) : run());

class RelayChannel implements RealtimeChannel {
  readonly t: string;
  readonly key: string | undefined;
  readonly handlers = {
    presence: [] as (() => void)[],
    broadcast: new Map<string, ((message: { payload: unknown }) => void)[]>(),
  };
  state: PresenceState = {};
  lost: string[] = [];
  meta: object | null = null;
  report: StatusHandler | null = null;

  constructor(topic: string, options: ChannelOptions) {
    this.t = topic;
    this.key = options.config.presence?.key;
  }

  get isCurrent(): boolean {
    return channels.get(this.t) === this;
  }

  /** The socket on which this channel speaks now. */
  get socket(): Socket | null {
    return link?.code === codeOf(this.t) ? link.socket : null;
  }

  on(kind: "presence" | "broadcast", { event }: { event: string }, run: (message: { payload: unknown }) => void): this {
    const { presence, broadcast } = this.handlers;
    if (kind === "presence")
      presence.push(run as () => void); // the overloads see to it
    else broadcast.set(event, [...(broadcast.get(event) ?? []), run]);
    return this;
  }

  subscribe(report: StatusHandler | null = null): this {
    this.report = report;
    channels.set(this.t, this);
    join(this);
    return this;
  }

  tell(status: string, reason?: unknown): void {
    if (!this.isCurrent) return;
    try {
      this.report?.(status, reason ? { message: String(reason) } : undefined);
    } catch (error) {
      console.warn("[relay]", error);
    }
  }

  async send({ event: e, payload: p }: Broadcast): Promise<"ok"> {
    const { t, socket } = this;
    if (socket && (G.Relay.status === "up" || !FLEETING.has(e))) send(() => socket.emit("b", { t, e, p }));
    return "ok";
  }

  async track(meta: object): Promise<"ok"> {
    const { t, key: k, socket } = this;
    this.meta = meta;
    if (k && socket) send(() => socket.emit("track", { t, k, m: meta }));
    return "ok";
  }

  async untrack(): Promise<"ok"> {
    const { t, key: k, socket } = this;
    this.meta = null;
    if (k && socket) send(() => socket.emit("untrack", { t, k }));
    return "ok";
  }

  presenceState(): PresenceState {
    return this.state;
  }
}

async function loadLibrary(): Promise<void> {
  if (loading) return;
  loading = true;
  try {
    connect = (await import("socket.io-client")).io;
  } catch (error) {
    connect = "failed";
    console.warn("[relay]", error);
  }
  const ready = waiting;
  waiting = [];
  for (const channel of ready) if (channel.isCurrent) join(channel);
}

function join(channel: RelayChannel): void {
  if (connect === "failed") {
    channel.tell("CHANNEL_ERROR", "lib");
    return;
  }
  if (!connect) {
    waiting.push(channel);
    void loadLibrary();
    return;
  }
  const { socket } = linkTo(codeOf(channel.t), connect);
  socket.timeout(ANSWER).emit("sub", { t: channel.t }, (late: Error | null, answer: unknown) => {
    const { ok, error } = fieldsOf(answer);
    if (late) channel.tell("TIMED_OUT");
    else if (ok === true) channel.tell("SUBSCRIBED");
    else channel.tell("CHANNEL_ERROR", error);
  });
}

function linkTo(code: string, open: Connect): Link {
  if (link?.code === code) return link;
  dropLink();
  const socket = open(G.Relay.urlFor(code), {
    forceNew: true,
    transports: ["websocket"],
    query: { room: code },
    auth: { secret },
    timeout: PATIENCE,
    reconnectionDelay: SEEK.often,
    reconnectionDelayMax: SEEK.often,
    randomizationFactor: 0.15,
  });
  socket.io.on("reconnect_attempt", () => {
    const isSoon = G.Relay.downFor() < SEEK.during;
    socket.io.timeout(isSoon ? SEEK.patience : PATIENCE);
    socket.io.reconnectionDelayMax(isSoon ? SEEK.often : 2000 + (G.M.hashStr(code) % 1500));
  });
  const made: Link = { socket, code, dropped: false };
  link = made;
  socket.on("p", (record: unknown) => receive(() => hearPresence(record)));
  socket.on("b", (record: unknown) => receive(() => hearBroadcast(record)));
  socket.on("srv", (record: unknown) => hearNotice(made, record));
  socket.on("connect_error", () => G.Relay.setStatus("down"));
  socket.on("disconnect", (reason) => {
    made.dropped = true;
    G.Relay.setStatus("down");
    if (reason === "io server disconnect") comeBack(made); // the library would stay away
  });
  socket.on("connect", () => {
    G.Relay.setStatus("up");
    if (made.dropped) rejoin(made);
  });
  return made;
}

function dropLink(): void {
  if (!link) return;
  link.socket.off();
  link.socket.disconnect();
  link = null;
  G.Relay.forgetLink();
}

const inRoom = (code: string): RelayChannel[] => [...channels.values()].filter(({ t }) => codeOf(t) === code);

function rejoin(lost: Link): void {
  lost.dropped = false;
  for (const { t, key: k, meta: m } of inRoom(lost.code)) {
    lost.socket.emit("sub", { t }, () => {});
    if (k && m) lost.socket.emit("track", { t, k, m });
  }
}

function hearPresence(record: unknown): void {
  const { t, s, lost } = fieldsOf(record);
  const channel = channels.get(String(t));
  if (!channel) return;
  channel.state = fieldsOf(s) as PresenceState; // its readers trust no list in it
  channel.lost = Array.isArray(lost) ? lost : [];
  for (const run of channel.handlers.presence) run();
}

function hearBroadcast(record: unknown): void {
  const { t, e, p: payload } = fieldsOf(record);
  for (const run of channels.get(String(t))?.handlers.broadcast.get(String(e)) ?? []) run({ payload });
}

function comeBack(from: Link): void {
  page.after(RESTART_PAUSE, () => {
    if (link === from) from.socket.connect();
  });
}

/** The server will be back in a moment: leaving first spares everybody the wait for a dead line. */
function hearNotice(from: Link, record: unknown): void {
  const { k, in: after } = fieldsOf(record);
  if (k !== "restart") return;
  page.after(Math.max(0, Number(after) || 0), () => {
    if (link !== from) return;
    from.socket.disconnect();
    comeBack(from);
  });
}

export function setupRelayLink(): void {
  const { Relay } = G;
  secret = newId();
  const [delay = 0, jitter = 0] = (G.query.netsim ?? "").split(",").map((ms) => Number(ms) || 0);
  if (delay > 0 || jitter > 0) lanes = { out: slowLane(delay, jitter), in: slowLane(delay, jitter) };

  extend<Relay, Transport>(Relay, {
    channel: (topic, options) => new RelayChannel(topic, options),

    removeChannel(channel) {
      if (!(channel instanceof RelayChannel) || !channel.isCurrent) return; // the topic may be another's by now
      channels.delete(channel.t);
      const code = codeOf(channel.t);
      if (link?.code !== code) return;
      link.socket.emit("unsub", { t: channel.t });
      if (inRoom(code).length) return;
      page.after(KEEP_EMPTY, () => {
        if (link?.code === code && !inRoom(code).length) dropLink();
      });
    },
  });

  if (!Relay.configured()) return;
  void loadLibrary();
  page.after(0, () => void (Relay.regions.length ? Relay.measure() : Relay.probe()));
}
