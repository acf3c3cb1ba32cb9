/*
 * Drives the chat calls as two players against an emptied backend with a clock the tests set, and
 * checks the answers. A text given to `setClock` sets the hour, a number moves it on by that many
 * milliseconds, which decides whether a line is refused as too fast or repeated. Lines go in
 * through `say` and come out through `poll`, whose `held` carries the ids of the last lines the
 * page has. Refusals here are ordinary answers with `ok: false`, not rejected promises.
 */
import { beforeEach, expect, it } from "vitest";
import { edit, emptyBackend, player, setClock, type TestPlayer, visitor } from "../local-backend.fixture";
import type { ChatPoll } from "./chat";

let ana: TestPlayer;
let bea: TestPlayer;

const say = (who: TestPlayer, body: string, chan = "global") =>
  who.call<{ ok: boolean; error?: string; id?: number; body?: string }>("glw_chat_send", {
    p_chan: chan,
    p_body: body,
  });
const poll = (who: TestPlayer, held = {}): Promise<ChatPoll> => who.call("glw_chat_poll", held);
/**
 * Leaves out the trainers' small talk, which a poll may itself add to the global channel.
 */
const mine = ({ g }: ChatPoll): string[] => g.filter(({ me }) => me).map(({ b }) => b);

beforeEach(async () => {
  emptyBackend();
  setClock("2027-03-05T12:00:00Z");
  [ana, bea] = [await player("Ana"), await player("Bea")];
});

it.each([
  ["   ", { ok: false, error: "empty" }],
  ["a".repeat(201), { ok: false, error: "too_long" }],
  [`${"a ".repeat(100)}   `, { ok: true, body: "a ".repeat(100).trim() }],
  ["ven a sitio.com", { ok: false, error: "links" }],
  ["WWW.algo", { ok: false, error: "links" }],
  ["hago 3.5 de daño", { ok: true }],
  ["Mierda, putain y putas", { ok: true, body: "******, ****** y putas" }],
])("takes %j as it should", async (body, answer) => {
  // The third body is cut to 100 letters and 99 spaces, 199 characters, so it passes the limit of
  // 200.
  expect(await say(ana, body)).toMatchObject(answer);
});

it("keeps players from flooding and repeating, in all channels together", async () => {
  await say(ana, "hola");
  setClock(2000);
  // 2000 ms is under the pause of 3000, and the last line counts whatever its channel. A refused
  // line is not stored, so "hola" stays the last one.
  expect(await say(ana, "otra cosa", "friends")).toEqual({ ok: false, error: "too_fast" });
  setClock(2000);
  expect(await say(ana, "HOLA")).toEqual({ ok: false, error: "repeated" });
  setClock(57_000);
  // 2000 + 2000 + 57,000 makes 61,000 ms since the first "hola", just past the minute in which a
  // repeat is refused.
  expect(await say(ana, "hola")).toMatchObject({ ok: true });
  const until = "2027-03-05T13:00:00.000Z";
  edit((db) => Object.assign(db, { chatMuted: until }));
  expect(await say(bea, "hola")).toEqual({ ok: false, error: "chat_muted", until });
});

it("shows friends' lines to friends and a clan's to its members", async () => {
  expect(await say(ana, "¿hay alguien?", "clan")).toEqual({ ok: false, error: "no_clan" });
  await ana.call("glw_clan_create", { p_name: "Las Tres", p_tag: "tre" });
  await say(ana, "solo el clan", "clan");
  setClock(4000);
  await say(ana, "solo amigos", "friends");
  // Bea is no friend yet and has no clan, while the sender sees her own line among friends'
  // without having any.
  expect(await poll(bea)).toMatchObject({ c: [], f: [], clan: null });
  expect(await poll(ana)).toMatchObject({ c: [{ b: "solo el clan", t: "TRE", me: true }], f: [{ b: "solo amigos" }] });

  await ana.call("glw_friend_request", { p_name: "Bea" });
  expect((await poll(bea)).f).toEqual([]);
  await bea.call("glw_friend_respond", { p_other: ana.id, p_accept: true });
  // Friendship is looked up at each poll, so a line sent before it appears afterwards.
  expect((await poll(bea)).f).toMatchObject([{ u: "Ana", b: "solo amigos", me: false }]);
});

it("sends the last forty lines first, then what is new", async () => {
  for (let i = 0; i < 50; i++) {
    await say(ana, `línea ${i}`);
    setClock(3000);
  }
  edit((db) => Object.assign(db, { npcSay: Date.parse("2030-01-01") })); // the trainers are silent
  const { g } = await poll(bea);
  expect(g).toHaveLength(40);
  expect(g.at(-1)?.b).toBe("línea 49");
  await say(ana, "la última");
  expect((await poll(bea, { p_g: g.at(-1)?.id })).g.map(({ b }) => b)).toEqual(["la última"]);
});

it("is never quite silent, and does not grow for ever", async () => {
  for (let i = 0; i < 420; i++) {
    await poll(ana);
    setClock(7001);
  }
  // An id above 0 asks for everything after it; without one the answer would stop at forty lines.
  const all = (await poll(ana, { p_g: 1 })).g;
  expect(all.length).toBeLessThanOrEqual(400);
  expect(new Set(all.map(({ u }) => u))).toEqual(new Set(["Cierzo", "Levante", "Brisa"]));
  expect(all.every(({ u, r }) => r === (u === "Cierzo" ? "mod" : null))).toBe(true);
});

it("lets the staff alone delete", async () => {
  const { id } = await say(ana, "hola");
  // The role sent along must count for nothing: what the backend holds for the caller decides.
  const remove = (who: TestPlayer) => who.call("glw_chat_mod", { p_action: "delete", p_args: { id }, p_role: "admin" });
  expect(await remove(bea)).toEqual({ ok: false, error: "forbidden" });
  expect(await poll(bea)).toMatchObject({ del: [], role: null });
  edit((db) => Object.assign(db.roles!, { [bea.id]: "mod" }));
  expect(await remove(bea)).toEqual({ ok: true });
  const after = await poll(ana);
  expect(after.del).toEqual([id]);
  expect(mine(after)).toEqual(["hola"]); // pages take it off themselves
  expect(await visitor().call("glw_chat_poll")).toEqual({ ok: false, error: "not_authenticated" });
});
