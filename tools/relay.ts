/**
 * A relay for shared runs: it passes messages on within a room and keeps the list of who is there. Of the game it knows
 * only who may say what. The development server carries one, so that two windows of one machine, or of one house, play
 * together at once; `npm run relay` starts one alone. Anybody can send it anything: whatever it keeps or passes on has a
 * bound, and nobody speaks for somebody else.
 */
import type { Server as HttpServer, IncomingMessage, ServerResponse } from "node:http";
import type { Socket } from "socket.io";
import type { Plugin } from "vite";
import { fieldsOf } from "../src/core/reading.ts";

export interface RelayServer {
  /** What pages ask of it without a socket. */
  answer(request: IncomingMessage, response: ServerResponse, next: () => void): void;
  /** Sends everybody away for the moment that a restart takes. */
  restart(): void;
}

interface Presence {
  /** Who is there, by connection and key. */
  shown: Map<string, { by: string; key: string; meta: unknown }>;
  /** By key: the secret of the page that it belongs to, and since when that page's line is broken. */
  owners: Map<string, { secret: string; lostAt: number | null }>;
  /** The key of whoever opened the room. */
  host: string;
}

const MOST = {
  connections: 1200, // more than one core can serve in runs
  inRoom: 12,
  /** The room's own topic, and its players' lines. */
  topics: 8,
  /** Characters of a message, and of all records by which a connection shows itself. */
  message: 128 * 1024,
  record: 16 * 1024,
  /** Lists within lists: what is nested without end overflows whoever writes it down. */
  depth: 32,
  /** Characters that wait for a slow listener. Beyond the first number it misses what the next message makes worthless,
      beyond the second it is cut off, and finds back when it can. */
  late: 64 * 1024,
  stuck: 512 * 1024,
};
/** What a connection may send: each message costs its length and a little more. Whoever sends faster is read later, and
    whoever owes more than could ever be saved is cut off. */
const PACE = { perMs: 400, saved: 1024 * 1024, message: 4096 };
/** Milliseconds. A dead line is noticed within the sum of the first two. */
const TIMES = { ping: 4000, pong: 4000, list: 20, lost: 60_000 };
const FLEETING = new Set(["snap", "inp"]);
/** What the host alone says, and where other messages name who sends them. */
const HOSTS = new Set(["start", "snap", "ev", "end"]);
const SENDER = new Map([
  ["bye", "id"],
  ["startreq", "id"],
  ["rtc", "from"],
]);
/** By this code a browser closes the lines of a page that is left. */
const PAGE_LEFT = 1001;
const TOPIC = /^gloomwell:room:([A-Z0-9]{1,8})(:in:\w{1,32})?$/;

/** A longer name is none: cut to size, it would keep all of itself in memory. */
const word = (value: unknown): string => (typeof value === "string" && value.length <= 64 ? value : "");

/** Pages send plain values alone: no bytes, which could be named a thousand times in one message. */
function isPlain(value: unknown, depth = MOST.depth): boolean {
  if (typeof value !== "object" || !value) return true;
  return depth > 0 && !ArrayBuffer.isView(value) && Object.values(value).every((part) => isPlain(part, depth - 1));
}

const emptyList = (): Presence => ({ shown: new Map(), owners: new Map(), host: "" });

const lostOf = ({ owners }: Presence): string[] =>
  [...owners].flatMap(([key, { lostAt }]) => (lostAt === null ? [] : key));

/** To whoever asked for one. */
type Answer = (refusal: string | false) => void;

type Line = Socket["conn"];
/** The library's own socket below a line, which it does not describe. */
interface Wire {
  bufferedAmount: number;
  pause(): void;
  resume(): void;
  terminate(): void;
  prependListener(event: "close", run: (code: number) => void): void;
}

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
    if (credit < -PACE.saved) {
      line.close(true); // what has arrived with this message is dropped, too
      wire.terminate(); // and no more of it is read
    } else if (credit < 0 && !paused) {
      wire.pause();
      goOn();
    }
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
  /** Lines of pages that were left. Some browsers close them before a page can say goodbye. */
  const left = new WeakSet<Line>();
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
      const list = lists.get(topic) ?? emptyList();
      const { shown, owners } = list;
      for (const [key, { lostAt }] of owners)
        if (lostAt !== null && performance.now() - lostAt > TIMES.lost) owners.delete(key);
      if (!owners.size) lists.delete(topic);
      const state: Record<string, unknown[]> = Object.create(null);
      // The newest connection comes first: who found back is not who was lost.
      for (const { key, meta } of [...shown.values()].reverse()) (state[key] ??= []).push(meta);
      lateIn(topic);
      io.to(topic).emit("p", { t: topic, s: state, lost: lostOf(list) });
    }
    changed.clear();
  }

  /** Many changes at once are told once. */
  function tell(topic: string): void {
    if (!changed.size) setTimeout(tellChanges, TIMES.list);
    changed.add(topic);
  }

  /** Takes a connection's records away, or the one with that key. Whose line broke may find back. */
  function forget(socket: Socket, topic: string, only = "", isBroken = false): void {
    const list = lists.get(topic);
    if (!list) return;
    const { shown, owners } = list;
    for (const [place, { by, key, meta }] of shown) {
      if (by !== socket.id || (only && key !== only)) continue;
      shown.delete(place);
      tell(topic);
      const owner = owners.get(key);
      if (!owner || [...shown.values()].some((other) => other.key === key)) continue;
      const isLeft = left.has(socket.conn);
      if (isBroken && !isLeft && lostOf(list).length < MOST.inRoom) {
        owner.lostAt = performance.now();
        setTimeout(() => tell(topic), TIMES.lost).unref?.(); // no program stays for it
        continue;
      }
      owners.delete(key);
      if (isLeft) socket.to(topic).emit("b", { t: topic, e: "bye", p: { id: key, host: fieldsOf(meta).host } });
    }
  }

  io.engine.on("connection", (line: Line) => {
    keepPace(line);
    wireOf(line).prependListener("close", (code) => {
      if (code === PAGE_LEFT) left.add(line);
    });
  });
  io.on("connection", (socket) => {
    const { room } = socket.handshake.query;
    const secret = word(socket.handshake.auth?.secret);

    /** Whether that key is this page's, or nobody's. Pages without a secret are all alike. */
    function isOwn(key: string, topic: string): boolean {
      const owner = lists.get(topic)?.owners.get(key);
      return !owner || owner.secret === secret;
    }

    /** Whether a message comes from whoever it belongs to: a line's player, the host, or the sender that it names. */
    function maySay(event: string, payload: unknown, topic: string): boolean {
      const [roomTopic, player] = topic.split(":in:");
      const sender = HOSTS.has(event) ? lists.get(roomTopic)?.host : fieldsOf(payload)[SENDER.get(event) ?? ""];
      return isOwn(player ?? word(sender), roomTopic);
    }

    /** A connection has to do with its own room alone. */
    const on = (event: string, run: (topic: string, message: Record<string, unknown>, answer: Answer) => unknown) =>
      socket.on(event, async (message, reply) => {
        const answer: Answer = (error) => {
          if (typeof reply === "function") reply(error ? { ok: false, error } : { ok: true });
        };
        const topic = word(fieldsOf(message).t);
        const code = TOPIC.exec(topic)?.[1];
        if (!code || code !== room || !isPlain(message)) {
          answer("topic");
          return;
        }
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
      answer(refusal);
    });
    on("unsub", (topic) => {
      void socket.leave(topic);
      forget(socket, topic);
    });
    on("b", (t, { e, p }) => {
      const event = word(e); // a list of one word would read like that word
      if (!maySay(event, p, t)) return;
      const late = lateIn(t);
      const others = socket.to(t);
      (FLEETING.has(event) && late.length ? others.except(late) : others).emit("b", { t, e: event, p });
    });
    on("track", (topic, { k, m: meta = null }) => {
      const key = word(k);
      const hasList = socket.rooms.has(topic) && !topic.includes(":in:"); // players' lines have none
      if (!key || !hasList || !isOwn(key, topic)) return;
      const list = lists.get(topic) ?? emptyList();
      const { shown, owners } = list;
      const record = { by: socket.id, key, meta };
      const others = [...shown.values()].filter(({ by, key: other }) => by === socket.id && other !== key);
      if (JSON.stringify([...others, record]).length > MOST.record) return;
      lists.set(topic, list);
      shown.set(`${socket.id} ${key}`, record);
      owners.set(key, { secret, lostAt: null });
      if (fieldsOf(meta).host === true && !owners.has(list.host)) list.host = key;
      tell(topic);
    });
    on("untrack", (topic, { k }) => forget(socket, topic, word(k)));
    socket.on("disconnecting", () => {
      for (const topic of socket.rooms) forget(socket, topic, "", true);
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
