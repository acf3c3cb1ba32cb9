/*
 * Plays three whole pages, a host and two guests, against one simulated net, and checks how a
 * shared run starts, ends and survives lost messages or broken lines. The pages and the net are
 * opened once and shared by the tests, so `beforeEach` has to bring them back to a fresh room. A
 * test usually calls `begin` or `playLong`, disturbs the net or a page, lets time go by with
 * `room.pass`, and then compares game state, messages shown and runs recorded.
 */
import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import { gather, openPages, type TestPage, type TestPages } from "../pages.fixture";

let room: TestPages;
let pages: TestPage[];
let host: TestPage;
let guest: TestPage;
let friend: TestPage;

beforeAll(async () => {
  room = await openPages(3);
  ({ pages } = room);
  [host, guest, friend] = pages;
});

// Pages are woken before they leave, as a test may have stopped one. The 3000 ms outlast the
// farewell's 150 ms and the last repeat at 2000 ms, so nothing of the old room reaches the one
// that `gather` fills.
beforeEach(() => {
  vi.restoreAllMocks();
  room.net.copies = {};
  for (const { coop, game, messages, wake } of pages) {
    wake();
    coop.leave();
    game.state = "menu";
    messages.length = 0;
  }
  room.pass(3000);
  gather(room);
});

/**
 * What `refuseStart` says to a seated page that is missing from the start's list, unless it is
 * known to have come later.
 */
const JUST_BEGUN = "La partida ha empezado justo cuando entrabas. Vuelve a entrar en la sala.";

/** Until everybody plays. */
function begin(): void {
  host.coop.startAfterSettle();
  room.pass(1500);
  // A start alone sets `inRun` on a guest; the party is built by `beginGuestRun`, called here for
  // whoever has not got that far.
  for (const { coop, game } of [guest, friend]) if (coop.inRun && !coop.started) coop.beginGuestRun(game);
}

test("a start builds the same party on every page, however often it comes", () => {
  room.net.copies.start = 3;
  // Must be tracked before the start, because the host copies each team from the seats into the
  // start message.
  guest.coop.meta!.team = [{ c: host.G.CHARACTERS[2].id, sh: 0, v: 0 }];
  guest.coop.trackMeta();
  begin();
  const party = ({ G, game }: TestPage) =>
    game.players.map((player) => [player.slot, player.name, player.char.id, G.Team.view(player)?.list.length]);
  for (const page of pages) {
    expect([page.game.state, page.coop.inRun]).toEqual(["play", true]);
    expect(party(page)).toEqual(party(host));
    expect(page.game.player?.peerId).toBe(page.coop.peerId);
  }
  expect(party(host)[1][3]).toBe(2);
  const { runNo } = guest.game;
  // Long enough for the repeat at 2000 ms as well; a second build of the party would have changed
  // `runNo`.
  room.pass(3000);
  expect(guest.game.runNo).toBe(runNo);
});

test("who missed the start gets it again", () => {
  // Snapshots carry the start too, so both kinds have to be dropped.
  room.net.copies = { start: 0, snap: 0 };
  host.coop.startAfterSettle();
  room.pass(3000);
  expect(guest.coop.inRun).toBe(false);
  room.net.copies.start = 1;
  // Covers the 1500 ms that `resendStart` keeps between two repeats. Snapshots are still dropped,
  // so the start has to come as its own message.
  room.pass(2000);
  expect([guest.coop.inRun, friend.coop.inRun]).toEqual([true, true]);
});

test("nobody gets into a run that is under way, not even who left it and has played elsewhere", () => {
  friend.coop.leave();
  room.pass(300);
  begin();
  friend.coop.joinHeadless("ABCDE");
  room.pass(5000);
  // Guest is on the start's list, so what keeps it out later is the seed that `closeRoom` puts
  // into `leftRuns`. Friend never was on that list.
  guest.coop.leave();
  room.pass(300);
  friend.coop.enterRoom("FGHJK", true);
  guest.coop.joinHeadless("FGHJK");
  room.pass(300);
  friend.coop.startAfterSettle();
  room.pass(3000);
  expect(guest.coop.inRun).toBe(true);
  for (const { coop, game } of [guest, friend]) {
    coop.leave();
    game.state = "menu";
  }
  room.pass(6000);
  guest.coop.joinHeadless("ABCDE");
  room.pass(5000);
  expect([friend, guest].map(({ messages, game }) => [game.state, ...messages])).toEqual([
    ["menu", JUST_BEGUN],
    ["menu", "Esa partida ya ha empezado."],
  ]);
});

test("whoever comes in while the run begins is told to come again", () => {
  const start = { seed: 1, pm: [{ id: host.coop.peerId }, { id: guest.coop.peerId }] };
  // Sent by hand, so the host itself begins no run. Without an `f` field it does not count as a
  // repeat told by a snapshot.
  host.coop.sendRoom("start", start);
  room.pass(100);
  expect(friend.messages).toEqual([JUST_BEGUN]);
});

test("an end that comes three times ends and records each page's run once", () => {
  begin();
  const recorded = vi.spyOn(guest.game, "endRun");
  const late = host.coop.start!;
  const { wins } = guest.game.save;
  host.game.state = "win";
  host.coop.sendEnd(true);
  room.pass(100);
  // Arrives about 100 ms after the end with the same seed. That is within the 3000 ms of `LATE`,
  // so `endedRun` makes the guest ignore it.
  host.coop.sendRoom("start", late); // overtaken on its way
  room.pass(2500);
  expect([guest.game.state, guest.game.save.wins, guest.game.save.unlocks.win]).toEqual(["win", wins + 1, true]);
  expect(recorded.mock.calls).toEqual([[true]]);
  expect([guest.coop.inRun, guest.coop.meta?.ready]).toEqual([false, false]);

  for (const { coop } of pages) expect(coop.backToRoom()).toBe(true);
  room.pass(200);
  expect(host.coop.seats().map(({ ready, started }) => [ready, started])).toEqual([
    [true, false],
    [false, false],
    [false, false],
  ]);
});

test("a player whose page is gone leaves the run after eight seconds, and the others play on", () => {
  begin();
  friend.vanish();
  // The two waits lie on both sides of the limit: 7000 ms is too early, 9500 ms in total is past
  // it.
  room.pass(7000);
  const [, , lost] = host.game.players;
  expect(lost.gone).toBeFalsy();
  room.pass(2500);
  expect([lost.gone, lost.dead, host.game.state]).toEqual([true, true, "play"]);
  expect(host.game.banner?.title).toBe("Guest 2 se ha desconectado");
});

/** A few seconds of play, which leave a record. */
function playLong(): void {
  begin();
  room.pass(1000);
  for (const { game, coop } of pages) {
    game.runT += 1500;
    // Moved back by as much as `runT` went forward, to keep a guest's two times in step.
    if (coop.isClient) coop.guest.since! -= 1500;
  }
}

/**
 * Counts the records and stands in for the real call, so no account is touched.
 */
const recordsOf = (page: TestPage) => vi.spyOn(page.G.Account, "recordRun").mockResolvedValue(null);
const CLOSED = "El anfitrión ha cerrado la sala.";
const ALONE = "Te desconectaste · la partida sigue sin ti";

// `playing` holds host, guest and friend, with 1 for still in the run; whoever shows 0 must have
// recorded once, so [1, 0, 1] expects the records [0, 1, 0]. `player` is how the host sees the
// guest's character, and `told` is what the guest's page has shown.
test.each([
  ["a guest's for 5 s", () => guest, 5, [1, 1, 1], "up", []],
  ["a guest's for 30 s", () => guest, 30, [1, 1, 1], "down", []],
  ["a guest's for 80 s", () => guest, 80, [1, 0, 1], "gone", [expect.stringContaining("servidor")]],
  ["the host's for 30 s", () => host, 30, [1, 1, 1], "up", []],
  ["the host's for 80 s", () => host, 80, [0, 0, 0], "up", [CLOSED]],
])("a broken line costs nobody a run: %s", (_name, who, seconds, playing, player, told) => {
  playLong();
  for (const { G } of pages) G.query.god = "1";
  const records = pages.map(recordsOf);
  who().breakLine();
  // Happens while the line is down, so the page cut off can learn of it only by catching up.
  host.coop.rec("ul", ["win"]);
  room.pass(seconds * 1000);
  who().mendLine();
  room.pass(12_000);
  // A guest that is still playing must have caught up on the win; one that dropped out after 80 s
  // never heard of it. When the host was lost there is no such run to compare.
  if (playing[0]) expect(guest.game.runWon).toBe(playing[1] === 1);
  expect(pages.map(({ game, coop }) => Number(game.state === "play" && coop.inRun))).toEqual(playing);
  expect(records.map(({ mock }) => mock.calls.length)).toEqual(playing.map((plays) => 1 - plays));
  const { gone, dead } = host.game.players[1];
  expect([gone ? "gone" : dead ? "down" : "up", guest.messages]).toEqual([player, told]);
  // Goes on for the guest's 30 s alone: its character is down, and the next floor has to raise it
  // on both pages.
  if (player !== "down") return;
  host.game.newFloor();
  room.pass(1000);
  expect([host, guest].map(({ game }) => game.players[1].dead)).toEqual([false, false]);
});

test("who was away when the run ended is told when it is back, and a page that slept for long stays out", () => {
  playLong();
  const records = pages.map(recordsOf);
  guest.breakLine();
  host.coop.rec("ul", ["win"]);
  room.pass(2000);
  host.game.state = "dead";
  host.game.endRun(false);
  host.coop.sendEnd(false);
  // The end's own repeats are long over by now, but `resendEnd` goes on for 75 s, so the mended
  // line still gets it.
  room.pass(20_000);
  guest.mendLine();
  room.pass(3000);
  expect([guest.game.state, guest.coop.inRun]).toEqual(["dead", false]);
  // Won, although the run ended in death: the end message brings the missed events, and they are
  // heard before the run is recorded.
  expect(records[1].mock.calls.map(([{ won }]) => won)).toEqual([true]);

  for (const { coop } of pages) coop.backToRoom();
  guest.coop.setReady(true);
  friend.coop.setReady(true);
  room.pass(1000);
  playLong();
  friend.vanish(); // its clock stands still as well
  room.pass(80_000);
  friend.wake();
  room.pass(20_000);
  // Two records for friend: one from the first run's end, one from the run it slept through.
  expect([friend.game.state, friend.messages, records[2].mock.calls.length]).toEqual(["menu", [ALONE], 2]);
});

test("whoever reads the end screen is told after it that the server is gone, and not that the host has left", () => {
  begin();
  host.game.state = "dead";
  host.coop.sendEnd(false);
  room.pass(1000);
  // Cut before the host leaves, so friend misses the farewell and loses the server instead.
  friend.breakLine();
  host.coop.leave();
  room.pass(70_000);
  expect([guest, friend].map(({ coop, game }) => [coop.active, game.state])).toEqual(Array(2).fill([false, "dead"]));
  for (const { coop, messages } of [guest, friend]) {
    expect(messages).toEqual([]);
    // The first call tells the reason kept in `lostBy` and closes the room, which resets the
    // watch; the second therefore has nothing to tell, and friend ends up with one message.
    expect([coop.backToRoom(), coop.backToRoom()]).toEqual([false, false]);
  }
  expect([guest.messages, friend.messages]).toEqual([[], [expect.stringContaining("con el servidor")]]);
});

test("a page that closes records its run, and stays out of it", () => {
  playLong();
  const records = recordsOf(guest);
  guest.leavePage();
  room.pass(10_000);
  expect([records.mock.calls.length, host.game.players[1].gone]).toEqual([1, true]);
  // The same page comes back with the seed still in `leftRuns`, so it is turned away and records
  // nothing more.
  guest.coop.joinHeadless("ABCDE");
  room.pass(6000);
  expect([guest.messages, records.mock.calls.length]).toEqual([["Esa partida ya ha empezado."], 1]);
});

test("a host that leaves ends the run of every guest, and a stranger's farewell does not", () => {
  const topic = "gloomwell:room:ABCDE";
  const enter = (id: string) => {
    room.net.show(topic, id, { id, name: id, host: true, t: 9e12 }); // says that it hosts
    room.pass(100);
  };
  enter("eva");
  begin();
  enter("ivo");
  // Each claims to be the host, but `onBye` compares the id with `watch.hostId`, which none of
  // them matches.
  for (const id of [guest.coop.peerId, "eva", "ivo"]) room.net.forge(topic, "bye", { id, host: true });
  for (const id of ["eva", "ivo"]) room.net.show(topic, id, null);
  room.pass(100);
  expect(guest.coop.inRun).toBe(true);
  const settled = vi.spyOn(guest.game, "settleRun");
  host.coop.leave();
  room.pass(100);
  expect([guest.messages, guest.game.state, settled.mock.calls.length]).toEqual([
    ["El anfitrión ha cerrado la sala."],
    "menu",
    1,
  ]);
});

test("a newcomer whose clock is slow throws nobody out of a run", () => {
  begin();
  for (const id of ["x", "y"]) room.net.show("gloomwell:room:ABCDE", id, { id, name: id, t: 1 });
  room.pass(1000);
  expect([guest.coop.active, host.coop.inputs.has(guest.coop.peerId), host.coop.inputs.has("x")]).toEqual([
    true,
    true,
    false,
  ]);
  // These two are no pages, so `beforeEach` cannot make them leave; they would stay in the room's
  // presence.
  for (const id of ["x", "y"]) room.net.show("gloomwell:room:ABCDE", id, null);
});
