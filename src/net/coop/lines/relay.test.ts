import { createServer, type Server } from "node:http";
import type { AddressInfo, Socket } from "node:net";
import { afterAll, afterEach, expect, test, vi } from "vitest";
import { openRelay, type RelayServer } from "../../../../tools/relay";
import { page } from "../../../core/page";
import { startGame } from "../../../start-game";
import type { RealtimeChannel } from "./channel";
import { setupRelayRegions } from "./relay-regions";

const lines = new Set<Socket>();
const servers: Server[] = [];

async function startRelay(open = openRelay): Promise<string> {
  let relay: RelayServer | null = null;
  const server = createServer((request, response) => relay?.answer(request, response, () => response.end("{}")));
  server.on("connection", (line) => lines.add(line));
  relay = await open(server);
  await new Promise<void>((done) => server.listen(0, "127.0.0.1", done));
  servers.push(server);
  return `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
}

Object.assign(page, {
  after: (ms: number, run: () => void) => Number(setTimeout(run, ms)),
  stop: (timer: number) => clearTimeout(timer),
});
const { G } = startGame();
const { Relay } = G;

/** As the page's configuration would have it. */
function configure(url: string, regions: Record<string, string> = {}): void {
  page.globals.GLW_COOP_URL = url;
  page.globals.GLW_COOP_REGIONS = regions;
  setupRelayRegions();
}

afterEach(() => vi.unstubAllGlobals());
afterAll(() => {
  cutLines();
  for (const server of servers) server.close();
});

function cutLines(): void {
  for (const line of lines) line.destroy();
  lines.clear();
}

const until = (wish: () => void) => vi.waitFor(wish, { timeout: 8000, interval: 20 });

test("channels of a room hear each other over a real relay, and find back after an outage", async () => {
  const url = await startRelay();
  configure(url);
  expect(await Relay.probe()).toBe(true);
  const topic = "gloomwell:room:ABCDE";
  const quiet = { self: false, ack: false } as const;
  const heard: unknown[] = [];
  const room = Relay.channel(topic, { config: { broadcast: quiet, presence: { key: "me" } } });
  const joined: string[] = [];
  room.on("broadcast", { event: "end" }, ({ payload }) => heard.push(payload));
  room.subscribe((status) => joined.push(status));
  await until(() => expect(joined).toEqual(["SUBSCRIBED"]));
  room.track({ id: "me" });
  await until(() => expect(room.presenceState()).toEqual({ me: [{ id: "me" }] }));

  const { io } = await import("socket.io-client");
  const other = io(url, { query: { room: "ABCDE" }, transports: ["websocket"], forceNew: true });
  await other.emitWithAck("sub", { t: topic });
  other.emit("b", { t: topic, e: "end", p: { won: true } });
  other.emit("b", { t: "gloomwell:room:OTHER", e: "end", p: "to another room" });
  await until(() => expect(heard).toEqual([{ won: true }]));
  other.disconnect();

  cutLines();
  await until(() => expect([Relay.status, Relay.recoveries]).toEqual(["up", 1]));
  expect([Relay.graceActive(), joined]).toEqual([true, ["SUBSCRIBED"]]);
  await until(() => expect(room.presenceState()).toEqual({ me: [{ id: "me" }] }));
  Relay.removeChannel(room);
  await until(() => expect(Relay.status).toBe("idle"));
});

test("what the next message makes worthless never waits for a line to come back", async () => {
  const told: string[] = [];
  const url = await startRelay(async (http) => {
    const { Server } = await import("socket.io");
    new Server(http).on("connection", (socket) => {
      socket.on("sub", (_message, answer) => answer({ ok: true }));
      socket.on("b", ({ e }) => told.push(e));
    });
    return { answer: (_request, response) => response.end("{}"), restart() {} };
  });
  configure(url);
  const room = Relay.channel("gloomwell:room:BREAK", { config: { broadcast: { self: false, ack: false } } });
  const send = (event: string) => void room.send({ type: "broadcast", event, payload: 1 });
  room.subscribe();
  await until(() => expect(Relay.status).toBe("up"));
  send("snap");
  await until(() => expect(told).toEqual(["snap"]));
  cutLines();
  await until(() => expect(Relay.status).toBe("down"));
  for (const event of ["snap", "end", "inp"]) send(event);
  await until(() => expect(Relay.status).toBe("up"));
  send("snap");
  await until(() => expect(told).toEqual(["snap", "end", "snap"]));
  Relay.removeChannel(room);
});

test("a relay lists the newest line of a page first and tells whose broke, and reads whoever floods it slowly", async () => {
  const url = await startRelay();
  const { io } = await import("socket.io-client");
  const t = "gloomwell:room:FLOOD";
  const join = async () => {
    const socket = io(url, { query: { room: "FLOOD" }, forceNew: true, transports: ["websocket"] });
    await socket.emitWithAck("sub", { t });
    return socket;
  };
  const [old, found, leaving] = [await join(), await join(), await join()];
  const lists: unknown[] = [];
  found.on("p", ({ s, lost }) => lists.push([s, lost]));
  old.emit("track", { t, k: "me", m: { id: "old" } });
  found.emit("track", { t, k: "me", m: { id: "new" } });
  found.emit("track", { t, k: "large", m: { id: "x".repeat(50_000) } });
  const me = [{ id: "new" }, { id: "old" }];
  await until(() => expect(lists.at(-1)).toEqual([{ me }, []]));
  leaving.emit("track", { t, k: "leo", m: {} });
  await until(() => expect(lists.at(-1)).toEqual([{ me, leo: [{}] }, []]));
  leaving.disconnect();
  await until(() => expect(lists.at(-1)).toEqual([{ me }, ["leo"]]));

  let heard = 0;
  found.on("b", () => heard++);
  for (let i = 0; i < 60; i++) old.emit("b", { t, e: "x", p: "x".repeat(100_000) });
  await until(() => expect(heard).toBeGreaterThan(0));
  await new Promise((done) => setTimeout(done, 500));
  expect(heard).toBeLessThan(30);
  for (const socket of [old, found]) socket.disconnect();
});

test("what is nested without end is not passed on, and ends no relay", async () => {
  const url = await startRelay();
  const { io } = await import("socket.io-client");
  const t = "gloomwell:room:DEPTH";
  const [sender, other] = await Promise.all(
    [1, 2].map(async () => {
      const socket = io(url, { query: { room: "DEPTH" }, forceNew: true, transports: ["websocket"] });
      await socket.emitWithAck("sub", { t });
      return socket;
    }),
  );
  const heard: unknown[] = [];
  other.on("b", ({ p }) => heard.push(p));
  const nested = "[".repeat(5000) + "]".repeat(5000); // the library would not write it down either
  for (const text of [`["b",{"t":"${t}","p":${nested}}]`, `["track",{"t":"${t}","k":"me","m":${nested}}]`])
    sender.io.engine.write(`2${text}`);
  sender.emit("b", { t, e: "x", p: "still there" });
  await until(() => expect(heard).toEqual(["still there"]));
  for (const socket of [sender, other]) socket.disconnect();
});

test("the thirteenth connection of a room is refused", async () => {
  const url = await startRelay();
  configure(url);
  const { io } = await import("socket.io-client");
  const t = "gloomwell:room:CROWD";
  const crowd = Array.from({ length: 12 }, () =>
    io(url, { query: { room: "CROWD" }, forceNew: true, transports: ["websocket"] }),
  );
  await Promise.all(crowd.map((socket) => socket.emitWithAck("sub", { t })));
  const refusal = await new Promise((tell) => {
    const room: RealtimeChannel = Relay.channel(t, { config: { broadcast: { self: false, ack: false } } });
    room.subscribe((status, error) => tell([status, error?.message?.includes("lleno")]));
  });
  expect(refusal).toEqual(["CHANNEL_ERROR", true]);
  for (const socket of crowd) socket.disconnect();
});

test("rooms go to the region in their code, new ones to the nearest that answers", async () => {
  const near = { eu: 0, use: 0, usw: 120 }; // far enough apart for a busy machine
  const urls = Object.fromEntries(Object.keys(near).map((key) => [key, `https://${key}.test`]));
  configure(urls.use, { ...urls, moon: "https://moon.test", ap: "ftp://ap.test" });
  expect([Relay.regions, Relay.region, Relay.urlFor("WABCD"), Relay.urlFor("ZABCD")]).toEqual([
    ["eu", "use", "usw"],
    "use",
    urls.usw,
    urls.use,
  ]);
  const asked: string[] = [];
  vi.stubGlobal("fetch", async (address: string) => {
    asked.push(address);
    const key = /\/\/(\w+)/.exec(address)![1] as keyof typeof near;
    if (key === "eu") throw new Error("down");
    await new Promise((done) => setTimeout(done, near[key]));
    return Response.json(address.includes("create") ? { ok: key === "usw", code: "WABC2" } : { ok: true });
  });
  G.Settings.coopRegion = "eu"; // chosen, but silent
  expect(await Relay.pick()).toBe("use");
  expect(Relay.latency()).toMatchObject({ eu: null });
  G.Settings.coopRegion = "auto";
  expect([await Relay.dedicatedCreate(), Relay.region]).toEqual(["WABC2", "usw"]);

  expect([await Relay.probe(100, "EABCD"), await Relay.probe(100, "EABCD")]).toEqual([false, false]);
  expect(asked.filter((address) => address.startsWith(urls.eu))).toHaveLength(2); // one measure, one probe
});
