/*
 * Plays friendship and co-op invites through between two players and the game's trainers, on a
 * backend emptied before each test. Requests are made by name but answered by id, and what came of
 * them is read back from each side's list. Refusals reject the promise with their word, unlike
 * those of the chat. Room tests depend on order: a heartbeat must name the room before a friend
 * can ask to join it.
 */
import { beforeEach, expect, it } from "vitest";
import { edit, emptyBackend, player, setClock, type TestPlayer, visitor } from "../local-backend.fixture";
import type { FriendsList } from "./friends";

let ana: TestPlayer;
let bea: TestPlayer;

const list = (of: TestPlayer): Promise<FriendsList> => of.call("glw_friends_list");
const ask = (from: TestPlayer, name: string) => from.call<{ status: string }>("glw_friend_request", { p_name: name });
const answer = (from: TestPlayer, to: TestPlayer, yes: boolean) =>
  from.call("glw_friend_respond", { p_other: to.id, p_accept: yes });

async function befriend(): Promise<void> {
  await ask(ana, "Bea");
  await answer(bea, ana, true);
}

beforeEach(async () => {
  emptyBackend();
  setClock("2027-03-05T12:00:00Z");
  [ana, bea] = [await player("Ana"), await player("Bea")];
});

it("brings the game's trainers: one asks first, one answers at once, one waits", async () => {
  await ana.call("glw_heartbeat");
  // Ana has sent a heartbeat and finds Levante's request; Bea has sent none and finds nothing.
  expect((await list(ana)).incoming).toEqual([{ id: "npc-azul", name: "Levante", avatar: "0009" }]);
  expect((await list(bea)).incoming).toEqual([]);
  expect(await ask(ana, " brisa ")).toEqual({ status: "accepted" });
  expect(await ask(ana, "CIERZO")).toEqual({ status: "accepted" });
  expect(await ask(bea, "Levante")).toEqual({ status: "sent" });
  // Levante does not accept at once, as Bea has just seen. Here his own request is already
  // waiting, so Ana's counts as the answer to it.
  expect(await ask(ana, "Levante")).toEqual({ status: "accepted" });
  const { friends } = await list(ana);
  // Those online come first, and names decide within each group, which puts Brisa last.
  expect(friends.map(({ name, online }) => [name, online])).toEqual([
    ["Cierzo", true],
    ["Levante", true],
    ["Brisa", false],
  ]);
});

it("makes friends of two players who both want it", async () => {
  await expect(ask(ana, "ana")).rejects.toThrow("friend_self");
  await expect(ask(ana, "Nadie")).rejects.toThrow("friend_not_found");
  expect(await ask(ana, "Bea")).toEqual({ status: "sent" });
  await expect(ask(ana, "Bea")).rejects.toThrow("friend_already_sent");
  await answer(ana, bea, true); // nobody accepts their own request
  expect((await list(ana)).outgoing).toEqual([{ id: bea.id, name: "Bea", avatar: "0025" }]);

  // Declining removes the link altogether. If it stayed, Ana's next request would be refused as
  // already sent.
  await answer(bea, ana, false);
  expect((await list(bea)).incoming).toEqual([]);
  await ask(ana, "Bea");
  expect(await ask(bea, "Ana")).toEqual({ status: "accepted" });
  await expect(ask(ana, "Bea")).rejects.toThrow("friend_already");
});

it("invites friends alone, with the newest code, until they part", async () => {
  const invite = (code: string) => ana.call("glw_coop_invite", { p_to: bea.id, p_code: code });
  // The code is bad as well, but friendship is checked first.
  await expect(invite("no")).rejects.toThrow("not_friends");
  await befriend();
  await expect(invite("ABCD")).rejects.toThrow("invalid_code");
  await invite("aaaa1");
  await invite("bbbb2");
  const { invites } = await list(bea);
  expect(invites).toMatchObject([{ from: ana.id, name: "Ana", code: "BBBB2" }]);
  await ana.call("glw_invite_dismiss", { p_id: invites[0].id }); // it is not hers to dismiss
  expect((await list(bea)).invites).toHaveLength(1);

  await bea.call("glw_friend_remove", { p_other: ana.id });
  expect(await list(bea)).toMatchObject({ friends: [], invites: [] });
});

it("lets a friend ask to join an open room", async () => {
  await befriend();
  // Hides the outer `ask`: this one asks to join a room, not for friendship.
  const ask = () => bea.call("glw_coop_request", { p_to: ana.id });
  const respond = (yes: boolean) => ana.call("glw_join_respond", { p_from: bea.id, p_accept: yes });
  const enter = (room?: string) => ana.call("glw_heartbeat", { p_room: room });

  await expect(ask()).rejects.toThrow("not_in_room");
  await enter("room1");
  expect(await ask()).toEqual({ ok: true });
  expect((await list(bea)).asked).toEqual([ana.id]);
  // Eight characters with a space are no room code, so this heartbeat closes the room.
  await enter("too long");
  await expect(respond(true)).rejects.toThrow("not_in_room");
  // The failed acceptance has left the request in place.
  expect((await list(ana)).joins).toMatchObject([{ id: bea.id, name: "Bea" }]);

  await enter("room2");
  // The code is that of the room Ana is in when she accepts, not of "room1", where she was when
  // asked.
  expect(await respond(true)).toEqual({ ok: true, code: "ROOM2" });
  expect((await list(bea)).invites).toMatchObject([{ from: ana.id, code: "ROOM2" }]);
  await expect(respond(false)).rejects.toThrow("no_request");
});

it("tells strangers nothing", async () => {
  await ask(ana, "Bea");
  // Ana's request above has made the list of links, without which `?.` would skip the push. The
  // new link is accepted, but its other end has no profile, so the list leaves it out.
  edit((db) => db.friends?.push({ x: ana.id, y: "deleted", status: "accepted", requester: ana.id }));
  expect((await list(ana)).friends).toEqual([]);
  for (const [name, word] of [
    ["glw_friends_list", "not_authenticated"],
    ["glw_heartbeat", "not_authenticated"],
    ["glw_coop_request", "not_friends"],
    ["glw_join_respond", "no_request"],
  ]) {
    // Both names are sent so that one loop serves the four calls. The last two have no sign-in
    // error of their own and answer a visitor like a stranger.
    await expect(visitor().call(name, { p_to: ana.id, p_from: ana.id })).rejects.toThrow(word);
  }
});
