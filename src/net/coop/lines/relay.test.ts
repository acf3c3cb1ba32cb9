/*
 * Tries the game's relay client and the relay server together over real sockets on this machine;
 * only the test of the regions answers `fetch` itself. `startRelay` opens a server, `configure`
 * points the one shared `Relay` at it, and `enter` joins a room with a bare socket, so that the
 * server's rules can be tried without the game's own client. `cutLines` breaks the connections of
 * all servers started so far, as an outage would. Since messages take their time, most results are
 * awaited with `until`.
 */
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

/**
 * `open` lets a test put another server behind the same address. Listening starts only after it is
 * done, so no request comes before there is a relay to answer it.
 */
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
  // Real timers, because the sockets keep real time too. `Number` turns a timer object of Node
  // into its id, which `clearTimeout` takes as well.
  after: (ms: number, run: () => void) => Number(setTimeout(run, ms)),
  stop: (timer: number) => clearTimeout(timer),
});
const { G } = startGame();
const { Relay } = G;

/** As the page's configuration would have it. */
function configure(url: string, regions: Record<string, string> = {}): void {
  page.globals.GLW_COOP_URL = url;
  page.globals.GLW_COOP_REGIONS = regions;
  // The addresses are read once during setup, so a change needs another setup; `Relay` itself
  // stays the same object.
  setupRelayRegions();
}

afterEach(() => vi.unstubAllGlobals());
afterAll(() => {
  // Open connections would keep the servers from closing, so they are cut first.
  cutLines();
  for (const server of servers) server.close();
});

function cutLines(): void {
  // Ends a line without a goodbye, so the client takes it for a loss and seeks it again.
  for (const line of lines) line.destroy();
  lines.clear();
}

/** A connection that is no page of ours. */
async function enter(url: string, code: string, secret?: string) {
  const { io } = await import("socket.io-client");
  const socket = io(url, { query: { room: code }, auth: { secret }, forceNew: true, transports: ["websocket"] });
  // Waits for the answer, so whoever gets the socket back can count on its having been heard by
  // the relay.
  await socket.emitWithAck("sub", { t: `gloomwell:room:${code}` });
  return socket;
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
  // `track` doesn't touch the channel's own list, so the entry seen here has come back from the
  // server.
  await until(() => expect(room.presenceState()).toEqual({ me: [{ id: "me" }] }));

  const other = await enter(url, "ABCDE");
  other.emit("b", { t: topic, e: "end", p: { won: true } });
  other.emit("b", { t: "gloomwell:room:OTHER", e: "end", p: "to another room" });
  await until(() => expect(heard).toEqual([{ won: true }]));
  other.disconnect();

  // The link subscribes and tracks again by itself once it is back. It does so without a report,
  // which is why `joined` still holds a single entry below.
  cutLines();
  await until(() => expect([Relay.status, Relay.recoveries]).toEqual(["up", 1]));
  expect([Relay.graceActive(), joined]).toEqual([true, ["SUBSCRIBED"]]);
  await until(() => expect(room.presenceState()).toEqual({ me: [{ id: "me" }] }));
  Relay.removeChannel(room);
  // The last channel of the room is gone, but the link is kept for another 500 milliseconds before
  // it is dropped.
  await until(() => expect(Relay.status).toBe("idle"));
});

test("what the next message makes worthless never waits for a line to come back", async () => {
  const told: string[] = [];
  // A bare server that agrees to every subscription and notes the events in the order of their
  // arrival.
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
  // While the line is down the channel drops "snap" and "inp" itself. "end" goes to the socket,
  // which keeps it until it is connected again, so it arrives ahead of the last "snap".
  for (const event of ["snap", "end", "inp"]) send(event);
  await until(() => expect(Relay.status).toBe("up"));
  send("snap");
  await until(() => expect(told).toEqual(["snap", "end", "snap"]));
  Relay.removeChannel(room);
});

test("a relay lists the newest line of a page first and tells whose broke, and holds back whoever floods it", async () => {
  const url = await startRelay();
  const t = "gloomwell:room:FLOOD";
  const join = () => enter(url, "FLOOD");
  const [old, found, leaving] = [await join(), await join(), await join()];
  const lists: unknown[] = [];
  found.on("p", ({ s, lost }) => lists.push([s, lost]));
  // Two lines track the same key, so "me" has two entries, and the order between them is what is
  // tested.
  old.emit("track", { t, k: "me", m: { id: "old" } });
  found.emit("track", { t, k: "me", m: { id: "new" } });
  // Neither this large record nor the key of 65 characters may show up in the lists expected
  // below.
  found.emit("track", { t, k: "large", m: { id: "x".repeat(50_000) } });
  found.emit("track", { t, k: "x".repeat(65), m: {} });
  const me = [{ id: "new" }, { id: "old" }];
  await until(() => expect(lists.at(-1)).toEqual([{ me }, []]));
  leaving.emit("track", { t, k: "leo", m: {} });
  await until(() => expect(lists.at(-1)).toEqual([{ me, leo: [{}] }, []]));
  leaving.disconnect();
  await until(() => expect(lists.at(-1)).toEqual([{ me }, ["leo"]]));

  let heard = 0;
  found.on("b", () => heard++);
  // Six million characters at once: some have to arrive, but fewer than 30 of the 60 messages, and
  // the sender stays connected.
  for (let i = 0; i < 60; i++) old.emit("b", { t, e: "x", p: "x".repeat(100_000) });
  await until(() => expect(heard).toBeGreaterThan(0));
  // Gives stragglers half a second, so that the count isn't taken too early.
  await new Promise((done) => setTimeout(done, 500));
  expect(heard).toBeLessThan(30);
  expect(old.connected).toBe(true);
  const hasty = await join();
  // Many small messages end differently from a few large ones: this sender loses its connection.
  for (let i = 0; i < 1000; i++) hasty.emit("b", { t, e: "x", p: "x" });
  await new Promise((done) => hasty.once("disconnect", done));
  for (const socket of [old, found, hasty]) socket.disconnect();
});

test("what is nested without end is not passed on, and ends no relay", async () => {
  const url = await startRelay();
  const t = "gloomwell:room:DEPTH";
  const [sender, other] = [await enter(url, "DEPTH"), await enter(url, "DEPTH")];
  const heard: unknown[] = [];
  other.on("b", ({ p }) => heard.push(p));
  const nested = "[".repeat(5000) + "]".repeat(5000); // the library would not write it down either
  for (const text of [`["b",{"t":"${t}","p":${nested}}]`, `["track",{"t":"${t}","k":"me","m":${nested}}]`])
    sender.io.engine.write(`2${text}`);
  // Follows on the same line, so its arrival shows that the relay has dealt with both nested
  // messages and still runs.
  sender.emit("b", { t, e: "x", p: "still there" });
  await until(() => expect(heard).toEqual(["still there"]));
  for (const socket of [sender, other]) socket.disconnect();
});

test("nobody speaks for somebody else, also while that page's line is broken", async () => {
  const url = await startRelay();
  const t = "gloomwell:room:VOICE";
  // Things that are heard from ana's own page and from nobody else.
  const said: [string, unknown][] = [
    ["end", { won: false }],
    ["snap", {}],
    ["bye", { id: "ana", host: true }],
    ["rtc", { from: "ana", to: "leo" }],
  ];
  const [host, guest, stranger] = [
    await enter(url, "VOICE", "a"),
    await enter(url, "VOICE", "b"),
    await enter(url, "VOICE"),
  ];
  const heard: unknown[] = [];
  let list: unknown;
  guest.on("b", ({ e, p }) => heard.push([e, p]));
  guest.on("p", ({ s, lost }) => {
    list = [s, lost];
  });
  const say = (from: typeof host) => {
    for (const [e, p] of said) from.emit("b", { t, e, p });
    // An event that is no string arrives under an empty name, so it can't pass for "end".
    from.emit("b", { t, e: ["end"], p: {} });
    from.emit("track", { t, k: "ana", m: { id: "ana", host: true } });
    // Messages of one line keep their order: when this one is heard, those before it have been let
    // through or held back.
    from.emit("b", { t, e: "x", p: "that was all" });
  };
  const rest = [
    ["", {}],
    ["x", "that was all"],
  ];
  const ana = [{ id: "ana", host: true }];
  host.emit("track", { t, k: "ana", m: ana[0] });
  await until(() => expect(list).toEqual([{ ana }, []]));
  // The stranger may call itself a host under its own key, but that gives it no voice for the real
  // one.
  stranger.emit("track", { t, k: "eva", m: { host: true } });
  say(stranger);
  await until(() => expect(heard.splice(0)).toEqual(rest));
  host.disconnect();
  // Now ana counts as lost. Her key isn't free for that: the stranger's attempt to track it
  // changes nothing, and its messages are held back as before.
  await until(() => expect(list).toEqual([{ eva: [{ host: true }] }, ["ana"]]));
  say(stranger);
  await until(() => expect(heard.splice(0)).toEqual(rest));
  // The same secret as at first, so the relay knows the page again on a new connection.
  const back = await enter(url, "VOICE", "a");
  say(back);
  await until(() => expect(heard.splice(0)).toEqual([...said, ...rest]));
  for (const socket of [back, guest, stranger]) socket.disconnect();
});

test("who left a page is gone, and who lost the line is awaited, even if nobody else is there", async () => {
  const url = await startRelay();
  const t = "gloomwell:room:LEAVE";
  const [host, lost, other] = [await enter(url, "LEAVE"), await enter(url, "LEAVE"), await enter(url, "LEAVE")];
  const heard: unknown[] = [];
  other.on("b", ({ e, p }) => heard.push([e, p]));
  host.emit("track", { t, k: "ana", m: { host: true } });
  lost.emit("track", { t, k: "leo", m: {} });
  lost.emit("track", { t, k: "leo2", m: {} });
  await new Promise((done) => lost.once("p", done));
  const { ws } = host.io.engine.transport as unknown as { ws: WebSocket };
  // Otherwise the socket would connect again by itself after the close.
  host.io.reconnection(false);
  ws.close(1001); // as browsers close the lines of a page that is left
  // The relay says goodbye for the page that left, with the record it had tracked.
  await until(() => expect(heard).toEqual([["bye", { id: "ana", host: true }]]));
  lost.disconnect();
  // The room is empty from here on, so what the latecomer learns has to come from the relay's
  // memory.
  other.disconnect();
  const late = await enter(url, "LEAVE");
  const list = new Promise((tell) => late.once("p", tell));
  late.emit("track", { t, k: "eva", m: {} });
  // One lost line had two keys and both are named. Ana is missing, since she left.
  expect(await list).toMatchObject({ s: { eva: [{}] }, lost: ["leo", "leo2"] });
  // A connection is bound to the room it was opened for and can't listen in another.
  expect(await late.emitWithAck("sub", { t: "gloomwell:room:OTHER" })).toEqual({ ok: false, error: "topic" });
  late.disconnect();
});

test("the thirteenth connection of a room is refused", async () => {
  const url = await startRelay();
  configure(url);
  const t = "gloomwell:room:CROWD";
  const crowd = await Promise.all(Array.from({ length: 12 }, () => enter(url, "CROWD")));
  // The page's own channel is the thirteenth. It learns of the refusal through its status handler,
  // with the relay's text as the message.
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
  // Two entries are meant to fall out: "moon" is no known region, and the address of "ap" is not
  // http. The usual address is that of "use", so that region comes first, also for a code whose
  // letter names none of them.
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
    // The first question to "eu" fails, so it counts as silent and isn't asked the two further
    // times.
    if (key === "eu") throw new Error("down");
    await new Promise((done) => setTimeout(done, near[key]));
    return Response.json(address.includes("create") ? { ok: key === "usw", code: "WABC2" } : { ok: true });
  });
  G.Settings.coopRegion = "eu"; // chosen, but silent
  expect(await Relay.pick()).toBe("use");
  expect(Relay.latency()).toMatchObject({ eu: null });
  G.Settings.coopRegion = "auto";
  // "use" is tried first and declines. "usw" answers in about 120 milliseconds, under the limit of
  // 230, so it comes next, gives the code and becomes the current region.
  expect([await Relay.dedicatedCreate(), Relay.region]).toEqual(["WABC2", "usw"]);

  // The second answer comes from the first, which is still fresh, so a single request goes out for
  // both.
  expect([await Relay.probe(100, "EABCD"), await Relay.probe(100, "EABCD")]).toEqual([false, false]);
  expect(asked.filter((address) => address.startsWith(urls.eu))).toHaveLength(2); // one measure, one probe
});
