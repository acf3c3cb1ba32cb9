/*
 * Checks what the chat's feed keeps, counts and asks for, against a backend that answers as each
 * case wants. `hear` swaps `G.Account.chatPoll` for one answer, lets `poll` take it in and gives
 * back the ids that were asked from. Before each case a new player id makes `poll` empty the
 * shared feed, and messages 1 to 3 then arrive as history. The cases build on those three lines,
 * so the order of the `hear` calls within each matters.
 */
import { beforeEach, expect, it, vi } from "vitest";
import type { ChatLine, ChatPoll } from "../../backend/together/chat";
import { G } from "../../namespace";
import { startGame } from "../../start-game";
import { feed, hideAuthor, markRead, poll, unread, waiting } from "./feed";

startGame({ seed: 1 });

const CLAN = { id: 7, name: "Luz", tag: "LUZ", color: "#5ad2ff" };

const line = (id: number, u = "Bea"): ChatLine => ({
  id,
  u,
  a: "0003",
  t: null,
  r: null,
  b: `mensaje ${id}`,
  at: "2027-03-05T12:00:00Z",
  me: u === "Ana",
});

/** The backend's next answer. */
async function hear(news: Partial<ChatPoll> = {}): Promise<unknown[]> {
  const quiet = { ok: true, g: [], c: [], f: [], del: [], clan: CLAN, muted: null, can_global: true } as const;
  const chatPoll = vi.fn(async () => ({ ...quiet, online: 3, role: null, now: "", ...news }));
  Object.assign(G.Account, { chatPoll });
  await poll();
  return chatPoll.mock.calls[0];
}

const bodies = (key: "g" | "c" | "f") => feed.channels[key].lines.map(({ id }) => id);

let players = 0;
beforeEach(async () => {
  const user = { id: `player ${players++}`, isGuest: false };
  Object.assign(G.Account, { user, status: "signedIn" });
  G.Settings.chatBlock = {};
  await hear({ g: [line(1)], c: [line(2)], f: [line(3)] });
});

it("counts what came since, but neither history, nor one's own, nor everybody's chatter", async () => {
  expect([unread(), waiting("c"), waiting("f")]).toEqual([0, 0, 0]);
  const held = await hear({ g: [line(4)], c: [line(5), line(6, "Ana")], f: [line(7)] });
  expect(held).toEqual([1, 2, 3]);
  // Message 4 is everybody's chatter and 6 is the player's own, so 5 and 7 remain.
  expect([unread(), waiting("g"), waiting("c"), waiting("f")]).toEqual([2, 0, 1, 1]);
  markRead("c");
  expect(unread()).toBe(1);
});

it("hides whom the player does not want to read, however the name is written", async () => {
  hideAuthor("BEA", true);
  await hear({ f: [line(4)] });
  // A hidden author's line counts on the tab but not for the menu.
  expect([unread(), waiting("f")]).toEqual([0, 1]);
  hideAuthor("bea", false);
  expect(unread()).toBe(1);
});

it("forgets another clan's words, deleted ones, and what is too old", async () => {
  await hear({ g: Array.from({ length: 200 }, (_, i) => line(10 + i)), del: [209, 3], clan: { ...CLAN, id: 8 } });
  // Ids 10 to 209 and the old 1 make 201 lines. The last 150, from 60 on, are kept, and deleting
  // 209 leaves 149.
  expect([bodies("g").length, bodies("g")[0], bodies("g").at(-1)]).toEqual([149, 60, 208]);
  expect([bodies("c"), bodies("f")]).toEqual([[], []]);

  // Asked for from the former clan's last word on, the next clan's first ones are missing: they are asked for afterwards.
  await hear({ c: [line(50)], clan: { ...CLAN, id: 8 } });
  await hear({ c: [line(60)], clan: { ...CLAN, id: 9 } });
  expect(bodies("c")).toEqual([60]);
  // 209 was deleted but is still the highest id heard. The 0 asks for the new clan's messages from
  // the start.
  expect(await hear({ c: [line(20), line(60)], clan: { ...CLAN, id: 9 } })).toEqual([209, 0, 3]);
  expect(bodies("c")).toEqual([20, 60]);
});

it("starts over for another player, and keeps what it has when the net fails", async () => {
  Object.assign(G.Account, { chatPoll: () => Promise.reject(new Error("timeout")) });
  await poll();
  expect(bodies("g")).toEqual([1]);
  Object.assign(G.Account, { user: { id: "somebody else", isGuest: false } });
  expect(await hear()).toEqual([0, 0, 0]);
  expect(bodies("g")).toEqual([]);
});
