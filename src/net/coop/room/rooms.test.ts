/*
 * Four whole pages meet over the fixture's network, and the tests check who gets which seat, who
 * is turned away and what players are told when a room ends. Each test acts on some pages, lets
 * time pass so that lists and messages arrive, and then reads `peers`, `seats` or the collected
 * `messages`. The pages are shared, so every test starts with all of them leaving. Records put in
 * with `show` belong to no page and outlast that, as does a broken line.
 */
import { beforeAll, beforeEach, expect, test } from "vitest";
import { gather, openPages, type TestPage, type TestPages } from "../pages.fixture";

let room: TestPages;
let pages: TestPage[];
let host: TestPage;
let guest: TestPage;

beforeAll(async () => {
  room = await openPages(4);
  ({ pages } = room);
  [host, guest] = pages;
});

beforeEach(() => {
  for (const { coop, messages } of pages) {
    coop.leave();
    // The array is emptied in place because the fixture goes on pushing into this very one.
    messages.length = 0;
  }
  room.pass(500);
});

/**
 * What a stranger's page would say of itself. Its `t` of 5 lies long before that of our pages,
 * whose time starts beyond 1.8e12.
 */
const record = (id: string, more: object = {}) => ({ id, name: id, t: 5, ready: true, host: false, ...more });
const names = ({ coop }: TestPage) => coop.peers.map(({ name, slot }) => `${slot} ${name}`);

test("four pages sit in the order in which they came, and each sees the same table", () => {
  gather(room);
  const ids = pages.map(({ coop }) => coop.peerId);
  for (const { coop } of pages) expect(coop.seats().map(({ id }) => id)).toEqual(ids);
  expect([...host.coop.inputs.keys()]).toEqual(ids.slice(1));

  guest.coop.leave();
  room.pass(300);
  // The seats close up: Guest 2 moves from 2 to 1 and Guest 3 from 3 to 2. The host has no name
  // here, hence "0 ".
  expect(names(host)).toEqual(["0 ", "1 Guest 2", "2 Guest 3"]);
  expect(host.coop.inputs.size).toBe(2);
  expect(pages.map(({ messages }) => messages)).toEqual([[], [], [], []]);
});

test("a dedicated server hosts without a seat, and its owner starts when the others are ready", () => {
  host.coop.serverHost("SRVR2");
  const [, owner, friend] = pages;
  for (const { coop } of [owner, friend]) {
    // The pause gives the two different joining times; the first to come takes seat 0 and is the
    // owner.
    room.pass(50);
    coop.joinHeadless("SRVR2", { ready: false });
  }
  room.pass(1000);
  expect(names(host)).toEqual(["-1 Servidor", "0 Bot", "1 Bot"]);
  // A guest can only ask, and the server decides, so the answer is read from the host's page.
  const tryStart = ({ coop }: TestPage) => {
    coop.requestStart();
    room.pass(1000);
    return host.coop.inRun;
  };
  // Refused first because the friend is not ready, then because the friend is not the owner. The
  // owner never says that it is ready itself: asking is enough.
  expect(tryStart(owner)).toBe(false);
  friend.coop.setReady(true);
  expect(tryStart(friend)).toBe(false);
  expect(tryStart(owner)).toBe(true);
  expect(host.game.player?.peerId).toBe(owner.coop.peerId);
  // `serverHost` sets this flag and neither `enterRoom` nor `joinHeadless` takes it back, so the
  // page would go on as a server in the tests below.
  host.coop.isDedicated = false;
});

test("whoever cannot stay is told why", () => {
  const topic = "gloomwell:room:FULL2";
  const others = ["a", "b", "c", "d"];
  for (const id of others) room.net.show(topic, id, record(id, { host: id === "a" }));
  guest.coop.joinHeadless("FULL2");
  room.pass(200);
  for (const id of others) room.net.show(topic, id, null);

  pages[2].coop.joinHeadless("EMPTY");
  room.net.show("gloomwell:room:NEWER", "a", record("a", { host: true, ver: "2" }));
  pages[3].G.Coop.joinHeadless("NEWER");
  // Joining writes a new `meta`, so the version can be set only afterwards, and before any time
  // passes.
  pages[3].coop.meta!.ver = "1";
  room.net.show("gloomwell:room:BUSY2", "a", record("a", { host: true, started: true }));
  host.coop.joinHeadless("BUSY2");
  // Long enough for the page in the empty room to stop waiting for a host.
  room.pass(7000);
  expect(pages.map(({ messages }) => messages)).toEqual([
    ["Esa partida ya ha empezado."],
    ["Sala llena (máximo 4 jugadores)."],
    ["No existe ninguna sala con ese código."],
    ["Tienes otra versión del juego que el anfitrión. Recargad los dos la página (Ctrl+F5) y volved a entrar."],
  ]);
});

test("a host that leaves closes the room at once, one that is cut off a little later", () => {
  gather(room);
  host.coop.leave();
  room.pass(100);
  expect(guest.messages).toEqual(["El anfitrión ha cerrado la sala."]);
  expect(guest.coop.active).toBe(false);

  const [, other, friend] = pages;
  other.coop.enterRoom("ABCDE", true);
  friend.coop.joinHeadless("ABCDE");
  room.pass(200);
  const { peerId } = other.coop;
  // Only the host's record disappears, without a goodbye. The friend still lists it after 2
  // seconds and gives it up before 3.5.
  other.coop.room!.untrack();
  room.pass(2000);
  expect(friend.coop.peers[0].id).toBe(peerId);
  room.pass(1500);
  expect(friend.messages.at(-1)).toBe("El anfitrión ha cerrado la sala.");
});

test("a page that comes back to the room it just left is heard there", () => {
  gather(room);
  guest.coop.leave();
  // No time passes between leaving and joining, so the news of both reaches the others together.
  // The page has lost its seat and comes last, at 3.
  guest.coop.joinHeadless("ABCDE", { name: "Back" });
  room.pass(500);
  expect(names(host)).toContain("3 Back");
});

test("nobody is given up while the relay is away, until it has been for a minute", () => {
  gather(room);
  guest.breakLine();
  room.pass(30_000);
  expect([guest.messages, guest.coop.netNote()?.text]).toEqual([[], "Sin conexión con el servidor… reconectando"]);
  // This makes 61 seconds in all, just past the minute.
  room.pass(31_000);
  expect(guest.messages[0]).toContain("Se ha perdido la conexión con el servidor del cooperativo.");
  // A page whose line is cut cannot subscribe to a room, so the next test needs it mended.
  guest.mendLine();
});

test("strangers' records and messages leave a room as it was", () => {
  gather(room);
  const before = names(guest);
  const topic = "gloomwell:room:ABCDE";
  // Arrays nested 500 deep, for code that walks through a payload by calling itself.
  const deep = JSON.parse("[".repeat(500) + "]".repeat(500));
  const rubbish = [
    null,
    5,
    "x",
    [],
    {},
    { pm: 5 },
    { pm: [null] },
    { pm: [{ id: {} }] },
    { to: 1, c: "toast", a: 7 },
    deep,
  ];
  for (const event of ["snap", "ev", "start", "end", "bye", "rtc", "startreq"])
    for (const payload of rubbish) room.net.forge(topic, event, payload);
  // Well-formed messages this time, but from a sender who is not in the room's list: one claims to
  // be the host, the other offers the guest a direct connection.
  room.net.forge(topic, "bye", { id: "stranger", host: true });
  room.net.forge(topic, "rtc", { to: guest.coop.peerId, from: "stranger", k: "offer", sid: "x", d: {} });
  room.net.show(topic, "not an id", record("x"));
  room.net.show(topic, "long", {
    id: 1,
    name: { toString: null },
    skins: 5,
    team: [null],
    ver: "x".repeat(1e5),
    t: 9e15,
  });
  room.pass(1000);
  // The record under "not an id" is dropped. The one under "long" stays, its unusable name turned
  // into an empty one, and gets number 4, behind the seats 0 to 3.
  expect(names(guest)).toEqual([...before, "4 "]); // one more who has no seat
  expect(pages.map(({ messages }) => messages.length)).toEqual([0, 0, 0, 0]);
  for (const key of ["not an id", "long"]) room.net.show(topic, key, null);
});
