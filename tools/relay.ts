/**
 * A relay for shared runs, on the development server itself: two windows of one machine, or of one house, play together
 * at once. It passes messages on within a room, keeps the list of who is there, and understands nothing of the game.
 */
import type { Server as HttpServer, IncomingMessage, ServerResponse } from "node:http";
import type { Socket } from "socket.io";
import type { Plugin } from "vite";

/** By topic, then by connection: the record that a page shows, under its key. */
type Presence = Map<string, Map<string, { key: string; meta: unknown }>>;

const MOST_CONNECTIONS = 12;
const LARGEST_MESSAGE = 256 * 1024;
const FLEETING = new Set(["snap", "inp"]);
const TOPIC = /^gloomwell:room:([A-Z0-9]{1,8})(:in:\w{1,32})?$/;

const textOf = (value: unknown): string => (typeof value === "string" ? value.slice(0, 64) : "");

export async function attachRelay(http: HttpServer): Promise<void> {
  const { Server } = await import("socket.io");
  const io = new Server(http, { serveClient: false, maxHttpBufferSize: LARGEST_MESSAGE, transports: ["websocket"] });
  const presence: Presence = new Map();

  function tell(topic: string): void {
    const state: Record<string, unknown[]> = Object.create(null);
    for (const { key, meta } of presence.get(topic)?.values() ?? []) (state[key] ??= []).push(meta);
    io.to(topic).emit("p", { t: topic, s: state });
  }

  function forget(socket: Socket, topic: string): void {
    const shown = presence.get(topic);
    if (!shown?.delete(socket.id)) return;
    if (!shown.size) presence.delete(topic);
    tell(topic);
  }

  io.on("connection", (socket) => {
    const room = socket.handshake.query.room;
    /** A connection has to do with its own room alone. */
    const on = (event: string, run: (topic: string, message: Record<string, unknown>, answer: unknown) => void) =>
      socket.on(event, (message, answer) => {
        const topic = textOf(message?.t);
        if (TOPIC.exec(topic)?.[1] === room) run(topic, message, answer);
      });

    on("sub", async (topic, _message, answer) => {
      const full = !socket.rooms.has(topic) && (io.of("/").adapter.rooms.get(topic)?.size ?? 0) >= MOST_CONNECTIONS;
      if (!full) await socket.join(topic);
      if (typeof answer === "function") answer(full ? { ok: false, error: "La sala está llena: lleno" } : { ok: true });
    });
    on("unsub", (topic) => {
      void socket.leave(topic);
      forget(socket, topic);
    });
    on("b", (t, { e, p }) => (FLEETING.has(textOf(e)) ? socket.volatile : socket).to(t).emit("b", { t, e, p }));
    on("track", (topic, { k, m: meta }) => {
      const key = textOf(k);
      if (!key || !socket.rooms.has(topic)) return;
      if (!presence.has(topic)) presence.set(topic, new Map());
      presence.get(topic)?.set(socket.id, { key, meta });
      tell(topic);
    });
    on("untrack", (topic) => forget(socket, topic));
    socket.on("disconnecting", () => {
      for (const topic of socket.rooms) forget(socket, topic);
    });
  });
}

/** No room is hosted by the relay itself: pages then host their own. */
const ANSWERS: Record<string, object> = {
  "/health": { ok: true, region: "eu", status: "ok" },
  "/dedicated/create": { ok: false },
};

export function answerRelay({ url = "" }: IncomingMessage, response: ServerResponse, next: () => void): void {
  const answer = ANSWERS[url.replace(/\?.*$/, "")];
  if (!answer) {
    next();
    return;
  }
  response.setHeader("Content-Type", "application/json");
  response.setHeader("Access-Control-Allow-Origin", "*");
  response.end(JSON.stringify(answer));
}

export function relay(): Plugin {
  return {
    name: "gloomwell-relay",
    apply: (_, { command, mode }) => command === "serve" || mode === "development",
    async configureServer({ httpServer, middlewares }) {
      if (!httpServer) return;
      middlewares.use(answerRelay);
      await attachRelay(httpServer as HttpServer); // without certificates it is no other kind
    },
    transformIndexHtml: () => [
      { tag: "script", children: "window.GLW_COOP_URL ??= location.origin;", injectTo: "head" },
    ],
  };
}
