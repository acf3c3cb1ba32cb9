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

beforeEach(() => {
  room.net.copies = {};
  for (const { coop, game, messages } of pages) {
    coop.leave();
    game.state = "menu";
    messages.length = 0;
  }
  room.pass(3000);
  gather(room);
});

/** Until everybody plays. */
function begin(): void {
  host.coop.startAfterSettle();
  room.pass(1500);
  for (const { coop, game } of [guest, friend]) if (coop.inRun && !coop.started) coop.beginGuestRun(game);
}

test("a start builds the same party on every page, however often it comes", () => {
  room.net.copies.start = 3;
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
  room.pass(3000);
  expect(guest.game.runNo).toBe(runNo);
});

test("who missed the start gets it again", () => {
  room.net.copies = { start: 0, snap: 0 };
  host.coop.startAfterSettle();
  room.pass(3000);
  expect(guest.coop.inRun).toBe(false);
  room.net.copies.start = 1;
  room.pass(2000);
  expect([guest.coop.inRun, friend.coop.inRun]).toEqual([true, true]);
});

test("nobody gets into a run that is under way, not even who left it a while ago", () => {
  friend.coop.leave();
  room.pass(300);
  begin();
  friend.coop.joinHeadless("ABCDE");
  room.pass(5000);
  guest.coop.leave();
  guest.game.state = "menu";
  room.pass(9000);
  guest.coop.joinHeadless("ABCDE");
  room.pass(5000);
  for (const { messages, game } of [friend, guest])
    expect([messages, game.state]).toEqual([["Esa partida ya ha empezado."], "menu"]);
});

test("whoever comes in while the run begins is told to come again", () => {
  const start = { seed: 1, pm: [{ id: host.coop.peerId }, { id: guest.coop.peerId }] };
  host.coop.sendRoom("start", start);
  room.pass(100);
  expect(friend.messages).toEqual(["La partida ha empezado justo cuando entrabas. Vuelve a entrar en la sala."]);
});

test("an end that comes three times ends and records each page's run once", () => {
  begin();
  const recorded = vi.spyOn(guest.game, "endRun");
  const late = host.coop.start!;
  const { wins } = guest.game.save;
  host.game.state = "win";
  host.coop.sendEnd(true);
  room.pass(100);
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
  room.pass(7000);
  const [, , lost] = host.game.players;
  expect(lost.gone).toBeFalsy();
  room.pass(2500);
  expect([lost.gone, lost.dead, host.game.state]).toEqual([true, true, "play"]);
  expect(host.game.banner?.title).toBe("Guest 2 se ha desconectado");
});

test("a host that leaves ends the run of every guest, and a stranger's farewell does not", () => {
  begin();
  room.net.forge("gloomwell:room:ABCDE", "bye", { id: guest.coop.peerId, host: true });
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
  for (const id of ["x", "y"]) room.net.show("gloomwell:room:ABCDE", id, null);
});
