/*
 * Plays the clan rules through the backend's calls as three players would, from founding and
 * joining to ranks, departures and renaming. Each test starts with an empty backend, a fixed clock
 * and fresh players, so no clan outlives its test. What the calls can't set up quickly, such as a
 * full clan, is written straight into the database with `edit`, and the outcome is then read back
 * through `info`.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { DAY } from "../../core/clock";
import { edit, emptyBackend, player, setClock, type TestPlayer } from "../local-backend.fixture";
import type { ClanFound, ClanInfo, ClanView } from "./info";

let ana: TestPlayer;
let bea: TestPlayer;
let cai: TestPlayer;

/**
 * A refusal comes back as an ordinary answer with `ok: false` and a word, not as an exception, so
 * tests compare the whole answer.
 */
const act = (who: TestPlayer, what: string, args = {}) =>
  who.call<{ ok: boolean; error?: string; joined?: boolean; id: number }>(`glw_clan_${what}`, args);
const info = (who: TestPlayer): Promise<ClanInfo> => who.call("glw_clan_info");
const refused = (error: string, more = {}) => ({ ok: false, error, ...more });

/**
 * Throws when the player has no clan, so that a failed setup shows at once and not as a puzzling
 * mismatch later.
 */
async function clanOf(who: TestPlayer): Promise<ClanView> {
  const { clan } = await info(who);
  if (!clan) throw new Error("no clan");
  return clan;
}

/**
 * The order counts in comparisons: the leader stands first, even one who joined after the founder.
 */
const ranks = async (who: TestPlayer): Promise<string[]> =>
  (await clanOf(who)).members.map(({ name, role }) => `${name} ${role}`);

/**
 * The clan is closed unless `open` is set: a request to it then waits for an answer instead of
 * joining at once. Returns the id that requests need.
 */
const found = async (who: TestPlayer, open = false): Promise<number> =>
  (await act(who, "create", { p_name: "Las Tres", p_tag: "tre", p_open: open })).id;

// The players are made after the emptying, which would otherwise take them away, and after the
// clock is set, so that the dates expected below hold.
beforeEach(async () => {
  emptyBackend();
  setClock("2027-03-05T12:00:00Z");
  [ana, bea, cai] = [await player("Ana"), await player("Bea"), await player("Cai")];
});

describe("founding", () => {
  // One row for each reason: a name of two letters, one of 21, a tag of five, a forbidden word,
  // then a name and a tag already taken. The last two are typed in lower case and still clash.
  it.each([
    ["ab", "tre", "nombre_invalido"],
    ["a".repeat(21), "tre", "nombre_invalido"],
    ["Las Tres", "cinco", "etiqueta_invalida"],
    ["Los Idiota", "tre", "palabras"],
    ["liga ardel", "tre", "nombre_ocupado"],
    ["Las Tres", "ard", "etiqueta_ocupada"],
  ])("refuses %s [%s]", async (p_name, p_tag, error) => {
    await info(ana); // with it the game's own clan exists
    expect(await act(ana, "create", { p_name, p_tag })).toEqual(refused(error));
  });

  it("makes a clan that others find", async () => {
    await info(ana);
    await found(ana);
    expect(await act(ana, "create", { p_name: "Otra", p_tag: "OTR" })).toEqual(refused("ya_en_clan"));
    const search = async (text?: string) =>
      (await bea.call<{ clans: ClanFound[] }>("glw_clan_search", { p_q: text })).clans.map(({ name }) => name);
    // Without a text both clans are listed. With one, case is ignored and the middle of a word
    // matches too, as "rd" does in "Ardel".
    expect([await search(), await search("TRES"), await search("ar"), await search("rd")]).toEqual([
      ["Liga Ardel", "Las Tres"],
      ["Las Tres"],
      ["Liga Ardel"],
      ["Liga Ardel"],
    ]);
  });
});

describe("joining", () => {
  it("asks, and the staff answer", async () => {
    const p_clan = await found(ana);
    expect(await act(bea, "request", { p_clan })).toEqual({ ok: true, joined: false });
    expect((await info(bea)).asked).toEqual([p_clan]);
    const [{ id: p_req, name }] = (await clanOf(ana)).requests;
    expect(name).toBe("Bea");
    // Bea can't let herself in: answering takes a rank in the clan, not just the request's id.
    expect(await act(bea, "respond", { p_req, p_accept: true })).toEqual(refused("forbidden"));
    expect(await act(ana, "respond", { p_req, p_accept: true })).toEqual({ ok: true, joined: true });
    expect(await ranks(bea)).toEqual(["Ana leader", "Bea member"]);
    expect((await clanOf(bea)).requests).toEqual([]);
  });

  it("wants a floor of whoever was not invited", async () => {
    const p_clan = await found(ana, true);
    // A fraction is rounded down, so 6.7 becomes 6, the floor named in the refusal below. Bea's
    // best floor of 5 falls one short of it.
    await act(ana, "update", { p: { min_floor: 6.7 } });
    edit((db) => Object.assign(db.profiles[bea.id].stats, { best_floor: 5 }));
    expect(await act(bea, "request", { p_clan })).toEqual(refused("requisito", { min_floor: 6 }));
    // The name is found whatever its case. Bea isn't in yet, but the invitation now outweighs the
    // floor that kept her out.
    expect(await act(ana, "invite", { p_name: "bea" })).toEqual({ ok: true, joined: false });
    expect((await info(bea)).invites).toMatchObject([{ clan: p_clan, name: "Las Tres", members: 1 }]);
    expect(await act(bea, "request", { p_clan })).toEqual({ ok: true, joined: true });
  });

  it("ends at twenty members, also for whoever was accepted too late", async () => {
    const p_clan = await found(ana);
    await act(bea, "request", { p_clan });
    // The newest clan is last in the list. Ana and these nineteen make twenty, while Bea's
    // request, sent before, still waits.
    edit(({ clans }) => {
      for (let i = 0; i < 19; i++) clans?.at(-1)?.members.push({ id: `m${i}`, role: "member" });
    });
    expect(await act(ana, "invite", { p_name: "Brisa" })).toEqual(refused("clan_lleno"));
    const [{ id: p_req }] = (await clanOf(ana)).requests;
    expect(await act(ana, "respond", { p_req, p_accept: true })).toEqual(refused("clan_lleno"));
    // The failed acceptance uses the request up all the same, so Bea would have to ask again.
    expect((await clanOf(ana)).requests).toEqual([]);
  });
});

describe("a clan of three", () => {
  beforeEach(async () => {
    const p_clan = await found(ana, true);
    // The clan is open, so both requests join at once, Bea before Cai.
    for (const who of [bea, cai]) await act(who, "request", { p_clan });
  });

  it("obeys its leader, then the officers, and goes on without either", async () => {
    // Bea is still a plain member here, and each of these is refused with the same word, even
    // handing the lead to herself.
    for (const [what, args] of [
      ["role", { p_user: bea.id, p_role: "officer" }],
      ["transfer", { p_user: bea.id }],
      ["update", { p: { open: false, leader: bea.id } }],
      ["disband", {}],
      ["kick", { p_user: cai.id }],
    ] as const) {
      expect(await act(bea, what, args)).toEqual(refused("no_lider"));
    }
    await act(ana, "role", { p_user: bea.id, p_role: "officer" });
    // An officer may remove a plain member but not the leader.
    expect(await act(bea, "kick", { p_user: ana.id })).toEqual(refused("no_lider"));
    expect(await act(bea, "kick", { p_user: cai.id })).toEqual({ ok: true });

    // The old leader stays on as an officer, which makes Ana the heir when Bea leaves next.
    await act(ana, "transfer", { p_user: bea.id });
    expect(await ranks(ana)).toEqual(["Bea leader", "Ana officer"]);
    await act(bea, "leave");
    expect(await ranks(ana)).toEqual(["Ana leader"]);
    // The last member may leave too, and is then without a clan, so leaving twice is refused.
    await act(ana, "leave");
    expect((await info(ana)).clan).toBeNull();
    expect(await act(ana, "leave")).toEqual(refused("no_clan"));
  });

  it("has four officers at most, one more when the leader steps back", async () => {
    // These four fill the officers' places without being real players.
    edit(({ clans }) => {
      for (let i = 0; i < 4; i++) clans?.at(-1)?.members.push({ id: `o${i}`, role: "officer" });
    });
    expect(await act(ana, "role", { p_user: bea.id, p_role: "officer" })).toEqual(refused("max_oficiales"));
    // Stepping back isn't held to the limit: Ana becomes the fifth officer beside the four.
    await act(ana, "transfer", { p_user: bea.id });
    expect((await ranks(ana)).filter((member) => member.endsWith("officer"))).toHaveLength(5);
  });

  it("changes its name once a week, and the rest at any time", async () => {
    const update = (p: object) => act(ana, "update", { p });
    expect(await update({ name: "Las Cuatro", color: "#ABCDEF" })).toEqual({ ok: true, renamed: true });
    // Seven days after the rename above, to the millisecond. A refused rename tells this moment,
    // and the clan's view shows it as `rename_at`.
    const at = "2027-03-12T12:00:00.000Z";
    expect(await update({ tag: "cua" })).toEqual(refused("renombre_espera", { at }));
    expect(await update({ color: "red" })).toEqual(refused("color"));
    expect(await update({ motd: "¡idiota!" })).toEqual(refused("palabras"));
    // Excess is cut down, not refused: 200 letters become 120 and floor 999 becomes 200. With
    // neither name nor tag in it, the update passes during the wait.
    expect(await update({ desc: "x".repeat(200), min_floor: 999, members: [] })).toEqual({ ok: true, renamed: false });
    expect(await clanOf(ana)).toMatchObject({ name: "Las Cuatro", color: "#abcdef", min_floor: 200, rename_at: at });
    expect((await clanOf(ana)).desc).toHaveLength(120);
    // The week has passed, so the same tag that was refused above is now taken.
    setClock(7 * DAY);
    expect(await update({ tag: "cua" })).toEqual({ ok: true, renamed: true });
  });
});
