/*
 * Checks the news slides, polls, redeemable codes and chat bot channels of the built-in backend by
 * calling its procedures the way a page would. Before each test the backend is emptied, the clock
 * is set to a fixed noon and two players are made, one of them an administrator. The tests then
 * work through small helpers that wrap the procedure names, and compare either the rows that come
 * back or the refusal. Time moves only through the clock helper, so the order of its calls within
 * a test matters.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { DAY } from "../../core/clock";
import { G } from "../../namespace";
import { edit, emptyBackend, player, setClock, type TestPlayer, visitor } from "../local-backend.fixture";
import type { NewsRow } from "./news";

let ana: TestPlayer;
let boss: TestPlayer;

interface Answer {
  ok: boolean;
  error?: string;
}
/**
 * A refusal is an ordinary answer with `ok: false`, so tests compare it whole instead of expecting
 * an exception.
 */
const refused = (error: string) => ({ ok: false, error });
const list = (who: TestPlayer): Promise<NewsRow[]> => who.call("glw_news_list");
/**
 * Acts as the administrator unless another player is given; the tests of "forbidden" pass Ana as
 * the last argument.
 */
const staff = <Result = Answer>(family: "news" | "codes" | "bot", action: string, args = {}, who = boss) =>
  who.call<Result>(`glw_admin_${family}`, { p_action: action, p_args: args });
/**
 * The arguments are `unknown` so that tests can send ids and options of the wrong type.
 */
const vote = (who: TestPlayer, p_id: unknown, p_opt: unknown) =>
  who.call<Answer & { row: NewsRow }>("glw_poll_vote", { p_id, p_opt });

beforeEach(async () => {
  emptyBackend();
  setClock("2027-03-05T12:00:00Z");
  [ana, boss] = [await player("Ana"), await player("Jefa")];
  // Roles are written straight into the database after the players exist, since their ids are the
  // keys.
  edit((db) => Object.assign(db, { roles: { [boss.id]: "admin" } }));
});

describe("news", () => {
  // Ends exactly one day after the clock that `beforeEach` sets, so a step of one `DAY` lands on
  // the closing moment.
  const poll = { kind: "poll", title: "¿Cuál?", options: ["Fuego", "Agua"], ends_at: "2027-03-06T12:00:00.000Z" };
  const save = (args: object) => staff<Answer & { row: NewsRow }>("news", "save", args);

  it("begin with the game's own, whose creatures exist", async () => {
    // A visitor has no account: the list must work without signing in.
    const rows = await list(visitor());
    expect(rows.map(({ id, sort, kind }) => [id, sort, kind])).toEqual([
      [1, 10, "patch"],
      ...[2, 3, 4, 5].map((id) => [id, 10 * id, "news"]),
    ]);
    // Only art of the "dex" sort names a creature. The next line keeps the names without an idle
    // sprite, so a failure shows which they are.
    const creatures = rows.flatMap(({ art }) => (art.k === "dex" ? [art.v ?? ""] : []));
    expect(creatures.filter((form) => !G.Sprites.has(form, "Idle"))).toEqual([]);
  });

  it("ask players, who may change their mind until the end", async () => {
    const { id } = (await save(poll)).row;
    expect(await vote(visitor(), id, 0)).toEqual(refused("not_authenticated"));
    // Slide 1 exists but is the patch slide, and gets the same refusal as an id that is not there.
    expect(await vote(ana, 1, 0)).toEqual(refused("no_encontrada"));
    // One past the last place, a negative, a string and a fraction: an option must be exactly one
    // of the places 0 and 1.
    for (const option of [2, -1, "0", 0.5]) expect(await vote(ana, id, option)).toEqual(refused("opcion_invalida"));
    await vote(ana, id, 1);
    // The id may come as text, unlike the option. Ana's second vote replaces her first, so the
    // counts are [1, 0] and not [1, 1].
    expect((await vote(ana, String(id), 0)).row).toMatchObject({ counts: [1, 0], mine: 0, closed: false });
    expect((await list(boss)).at(-1)).toMatchObject({ counts: [1, 0], mine: null });
    expect(JSON.stringify(await list(boss))).not.toContain(ana.id);

    // A number moves the clock on from where it stands, a string sets it. Now it is the very
    // moment of `ends_at`, which already counts as closed.
    setClock(DAY);
    expect(await vote(boss, id, 0)).toEqual(refused("cerrada"));
    expect((await list(ana)).at(-1)).toMatchObject({ id, closed: true, counts: [1, 0] });
    // Eight days after the start, exactly seven after the end: the results leave the list at that
    // moment.
    setClock(7 * DAY);
    expect((await list(ana)).at(-1)?.id).not.toBe(id);
  });

  it.each([
    [{ title: " " }, "falta_titulo"],
    [{ ...poll, options: ["Una"] }, "opciones_2_a_4"],
    [{ ...poll, options: ["Una", " "] }, "opciones_2_a_4"],
    [{ ...poll, options: ["1", "2", "3", "4", "5"] }, "opciones_2_a_4"],
    [{ title: "Web", act: "url", url: "http://sitio" }, "url_invalida"],
    [{ title: "Web", act: "url", url: "javascript:alert(1)//https://sitio" }, "url_invalida"],
  ])("are not saved as %j", async (args, error) => {
    expect(await save(args)).toEqual(refused(error));
  });

  // The colour is replaced by the default one and the rest is saved, where other bad fields refuse
  // the whole slide.
  it("take gold for what is no colour", async () => {
    expect((await save({ title: "Rojo", col: "red;position:fixed" })).row.col).toBe("#ffd23c");
  });

  it("keep a poll's votes as long as its answers stay", async () => {
    const { id } = (await save(poll)).row;
    await vote(ana, id, 0);
    // Only the title differs, so Ana's vote stays.
    expect((await save({ ...poll, id, title: "¿Cuál te gusta?" })).row.counts).toEqual([1, 0]);
    // Votes are kept by place, so after a swap of the answers a kept 0 would have moved from
    // "Fuego" to "Agua".
    expect((await save({ ...poll, id, options: ["Agua", "Fuego"] })).row.counts).toEqual([0, 0]);
  });

  it("come in the order that the staff give them, when they are due", async () => {
    const soon = { title: "Pronto", starts_at: "2027-03-05T13:00:00.000Z" };
    const { id } = (await save(soon)).row;
    // Slide 1 isn't named and still comes first in the lists below.
    await staff("news", "order", { ids: [id, 3] });
    await staff("news", "delete", { id: 2 });
    expect((await list(ana)).map((row) => row.id)).toEqual([1, 3, 4, 5]);
    // One hour, which is exactly `starts_at`: a slide is due from that moment on.
    setClock(DAY / 24);
    expect((await list(ana)).map((row) => row.id)).toEqual([1, id, 3, 4, 5]);
    expect(await staff("news", "delete", { id: 2 })).toEqual(refused("no_encontrada"));
    expect(await staff("news", "list", {}, ana)).toEqual(refused("forbidden"));
  });
});

describe("codes", () => {
  const make = (args: object) => staff<Answer & { code: string }>("codes", "save", args);
  const redeem = (who: TestPlayer, code: string) => who.call<Answer>("glw_code_redeem", { p_code: code });

  it("pay once, to as many as they may", async () => {
    await make({ code: "hola-2027", reward: { fichas: 100, gold_tickets: 5 }, max_uses: 2 });
    expect(await redeem(ana, " hola-2027 ")).toEqual({ ok: true, fichas: 100, mega_tickets: 0, gold_tickets: 5 });
    expect(await redeem(ana, "HOLA-2027")).toEqual(refused("ya_canjeado"));
    // The refused second try paid nothing: 400 and 205 are one reward of 100 and 5 on top of the
    // 300 and 200 that a player starts with.
    expect(await ana.call("glw_shop_state")).toMatchObject({ fichas: 400, gold: 205 });
    await redeem(boss, "HOLA-2027");
    expect(await redeem(await player("Cai"), "HOLA-2027")).toEqual(refused("codigo_agotado"));
    // Saving the code anew, now without `max_uses`, doesn't forget who redeemed it.
    await make({ code: "HOLA-2027", reward: { fichas: 100 } });
    expect(await redeem(ana, "HOLA-2027")).toEqual(refused("ya_canjeado"));
  });

  it("end in time, and come from administrators alone", async () => {
    expect(await make({ code: "abc" })).toEqual(refused("codigo_invalido"));
    // Expires at the current moment, which is already too late.
    await make({ code: "pronto", expires_at: "2027-03-05T12:00:00.000Z" });
    expect(await redeem(ana, "PRONTO")).toEqual(refused("codigo_caducado"));
    await staff("codes", "delete", { code: "pronto" });
    // Once deleted, the code is unknown and no longer expired, so the refusal changes.
    expect(await redeem(ana, "PRONTO")).toEqual(refused("codigo_invalido"));
    expect(await staff("codes", "save", { code: "GRATIS", reward: { fichas: 1e6 } }, ana)).toEqual(
      refused("forbidden"),
    );
    // Here a visitor makes the call itself fail, whereas voting without an account answers with a
    // refusal.
    await expect(redeem(visitor(), "PRONTO")).rejects.toThrow("not_authenticated");
  });
});

it("keeps the chat bot's channels", async () => {
  await staff("bot", "set_channels", { channels: { hitos: { es: "12" }, staff: "34" } });
  // The second call names only `estado`; the channels set before must survive it.
  await staff("bot", "set_channels", { channels: { estado: null } });
  expect(await staff("bot", "get")).toMatchObject({
    ok: true,
    channels: { hitos: { es: "12" }, staff: "34" },
    links: 3,
  });
  expect(await staff("bot", "get", {}, ana)).toEqual(refused("forbidden"));
});
