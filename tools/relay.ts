/**
 * A relay for shared runs: it passes messages on within a room, keeps the list of who is there, and understands nothing
 * of the game. The development server carries one, so that two windows of one machine, or of one house, play together at
 * once; `npm run relay` starts one alone. Anybody can send it anything: whatever it keeps or passes on has a bound.
 */
import type { Server as HttpServer, IncomingMessage, ServerResponse } from "node:http";
import type { Socket } from "socket.io";
import type { Plugin } from "vite";

export interface RelayServer {
  /** What pages ask of it without a socket. */
  answer(request: IncomingMessage, response: ServerResponse, next: () => void): void;
  /** Sends everybody away for the moment that a restart takes. */
  restart(): void;
}

/** Who is there, by connection, and whose line broke, by key. */
interface Presence {
  shown: Map<string, { key: string; meta: unknown }>;
  lostAt: Map<string, number>;
}

const MOST = {
  connections: 4000,
  inRoom: 12,
  /** The room's own topic, and its players' lines. */
  topics: 8,
  /** Characters of a message, and of the record by which a page shows itself. */
  message: 128 * 1024,
  record: 16 * 1024,
  /** Lists within lists: what is nested without end overflows whoever writes it down. */
  depth: 32,
  /** Characters that wait for a slow listener. Beyond the first number it misses what the next message makes worthless,
      beyond the second it is cut off, and finds back when it can. */
  late: 64 * 1024,
  stuck: 512 * 1024,
};
/** What a connection may send: each message costs its length and a little more. Whoever sends faster is read later. */
const PACE = { perMs: 300, saved: 1024 * 1024, message: 1024 };
/** Milliseconds. A dead line is noticed within the sum of the first two. */
const TIMES = { ping: 4000, pong: 4000, list: 20, lost: 60_000 };
const FLEETING = new Set(["snap", "inp"]);
const TOPIC = /^gloomwell:room:([A-Z0-9]{1,8})(:in:\w{1,32})?$/;

const textOf = (value: unknown): string => (typeof value === "string" ? value.slice(0, 64) : "");

/** Pages send plain values alone: no bytes, which could be named a thousand times in one message. */
function isPlain(value: unknown, depth = MOST.depth): boolean {
  if (typeof value !== "object" || !value) return true;
  return depth > 0 && !ArrayBuffer.isView(value) && Object.values(value).every((part) => isPlain(part, depth - 1));
}

type Line = Socket["conn"];
/** The library's own socket below a line, which it does not describe. */
type Wire = { bufferedAmount: number; pause(): void; resume(): void; terminate(): void };

const wireOf = (line: Line): Wire => (line.transport as unknown as { socket: Wire }).socket;

function waitingFor(line: Line): number {
  const { writeBuffer } = line as unknown as { writeBuffer: { data?: string }[] };
  return writeBuffer.reduce((sum, { data }) => sum + (data?.length ?? 0), wireOf(line).bufferedAmount);
}

/** Reads a line no faster than its pace, so that its sender waits, and nobody else. */
function keepPace(line: Line): void {
  const wire = wireOf(line);
  let credit = PACE.saved / 4;
  let countedAt = performance.now();
  let paused = false;
  function count(cost: number): void {
    const now = performance.now();
    credit = Math.min(PACE.saved, credit + PACE.perMs * (now - countedAt)) - cost;
    countedAt = now;
  }
  function goOn(): void {
    count(0);
    paused = credit < 0;
    if (paused) setTimeout(goOn, -credit / PACE.perMs);
    else wire.resume();
  }
  line.on("packet", ({ data }: { data?: string }) => {
    count(PACE.message + (data?.length ?? 0));
    if (credit >= 0 || paused) return;
    wire.pause();
    goOn();
  });
}

export async function openRelay(http: HttpServer): Promise<RelayServer> {
  const { Server } = await import("socket.io");
  const io = new Server(http, {
    serveClient: false,
    transports: ["websocket"],
    maxHttpBufferSize: MOST.message,
    pingInterval: TIMES.ping,
    pingTimeout: TIMES.pong,
    allowRequest: (_request, decide) => decide(null, io.engine.clientsCount < MOST.connections),
  });
  const { sockets, adapter } = io.of("/");
  const lists = new Map<string, Presence>();
  const changed = new Set<string>();

  /** Those of a topic who can take no more now. Whoever is stuck for good is cut off. */
  function lateIn(topic: string): string[] {
    return [...(adapter.rooms.get(topic) ?? [])].filter((id) => {
      const line = sockets.get(id)?.conn;
      const waiting = line ? waitingFor(line) : 0;
      if (line && waiting > MOST.stuck) wireOf(line).terminate();
      return waiting > MOST.late;
    });
  }

  function tellChanges(): void {
    for (const topic of changed) {
      const { shown, lostAt } = lists.get(topic) ?? { shown: new Map(), lostAt: new Map() };
      for (const [key, at] of lostAt) if (performance.now() - at > TIMES.lost) lostAt.delete(key);
      const state: Record<string, unknown[]> = Object.create(null);
      // The newest connection comes first: who found back is not who was lost.
      for (const { key, meta } of [...shown.values()].reverse()) (state[key] ??= []).push(meta);
      lateIn(topic);
      io.to(topic).emit("p", { t: topic, s: state, lost: [...lostAt.keys()] });
    }
    changed.clear();
  }

  /** Many changes at once are told once. */
  function tell(topic: string): void {
    if (!changed.size) setTimeout(tellChanges, TIMES.list);
    changed.add(topic);
  }

  function forget(socket: Socket, topic: string, isLost = false): void {
    const list = lists.get(topic);
    const record = list?.shown.get(socket.id);
    if (!list || !record) return;
    list.shown.delete(socket.id);
    const isBack = [...list.shown.values()].some(({ key }) => key === record.key);
    if (isLost && !isBack && list.lostAt.size < MOST.inRoom) list.lostAt.set(record.key, performance.now());
    if (!list.shown.size) lists.delete(topic);
    tell(topic);
  }

  io.engine.on("connection", keepPace);
  io.on("connection", (socket) => {
    const { room } = socket.handshake.query;
    /** A connection has to do with its own room alone. */
    const on = (event: string, run: (topic: string, message: Record<string, unknown>, answer: unknown) => unknown) =>
      socket.on(event, async (message, answer) => {
        const topic = textOf(message?.t);
        if (TOPIC.exec(topic)?.[1] !== room || !isPlain(message)) return;
        try {
          await run(topic, message, answer);
        } catch (error) {
          console.warn("[relay]", error); // one message never ends everybody's run
        }
      });

    on("sub", async (topic, _message, answer) => {
      const isNew = !socket.rooms.has(topic);
      const isFull = isNew && (adapter.rooms.get(topic)?.size ?? 0) >= MOST.inRoom;
      const refusal = isFull ? "La sala está llena: lleno" : isNew && socket.rooms.size > MOST.topics && "topics";
      if (!refusal) await socket.join(topic);
      if (typeof answer === "function") answer(refusal ? { ok: false, error: refusal } : { ok: true });
    });
    on("unsub", (topic) => {
      void socket.leave(topic);
      forget(socket, topic);
    });
    on("b", (t, { e, p }) => {
      const late = lateIn(t);
      const others = socket.to(t);
      (FLEETING.has(textOf(e)) && late.length ? others.except(late) : others).emit("b", { t, e, p });
    });
    on("track", (topic, { k, m: meta }) => {
      const key = textOf(k);
      const isOwn = socket.rooms.has(topic) && !topic.includes(":in:"); // players' lines have no list
      if (!key || !isOwn || JSON.stringify(meta ?? null).length > MOST.record) return;
      const list = lists.get(topic) ?? { shown: new Map(), lostAt: new Map() };
      lists.set(topic, list);
      list.shown.set(socket.id, { key, meta });
      list.lostAt.delete(key);
      tell(topic);
    });
    on("untrack", (topic) => forget(socket, topic));
    socket.on("disconnecting", () => {
      for (const topic of socket.rooms) forget(socket, topic, true);
    });
  });

  return {
    answer({ url = "" }, response, next) {
      const answers: Record<string, object> = {
        "/health": { ok: true, region: "eu", status: "ok", sockets: io.engine.clientsCount, topics: lists.size },
        "/dedicated/create": { ok: false }, // pages host their own rooms
      };
      const answer = answers[url.replace(/\?.*$/, "")];
      if (!answer) {
        next();
        return;
      }
      response.setHeader("Content-Type", "application/json");
      response.setHeader("Access-Control-Allow-Origin", "*");
      response.end(JSON.stringify(answer));
    },

    restart: () => void io.emit("srv", { k: "restart", in: 0 }),
  };
}

export function relay(): Plugin {
  return {
    name: "gloomwell-relay",
    apply: (_, { command, mode }) => command === "serve" || mode === "development",
    async configureServer({ httpServer, middlewares }) {
      if (!httpServer) return;
      const { answer } = await openRelay(httpServer as HttpServer); // without certificates it is no other kind
      middlewares.use(answer);
    },
    transformIndexHtml: () => [
      { tag: "script", children: "window.GLW_COOP_URL ??= location.origin;", injectTo: "head" },
    ],
  };
}
