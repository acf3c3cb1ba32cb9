/*
 * Exercises the built-in backend through its public calls, from names and renaming to deletion,
 * table access, staff roles, maintenance and the hosted name check. Each test starts from an
 * emptied backend, makes its players with the fixture, and compares answers or refusal messages.
 * Where a state cannot be reached by calls alone, edit changes the stored data directly. The page
 * clock and the switches in G.query are shared by all tests, so they are put back after each one.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { Profile } from "../../account/profile";
import { DAY } from "../../core/clock";
import { page } from "../../core/page";
import { G } from "../../namespace";
import type { BackendClient } from "../client";
import { edit, emptyBackend, player, visitor } from "../local-backend.fixture";

beforeEach(() => emptyBackend());
// A frozen clock or a lent admin role would otherwise carry over into the next test.
afterEach(() => {
  vi.restoreAllMocks();
  for (const name of ["admin", "mockinvite"] as const) delete G.query[name];
});

test("names belong to one player", async () => {
  const ana = await player("  Ana ");
  expect(await ana.call("glw_ensure_profile")).toMatchObject({ trainer_name: "Ana", fichas: 300, avatar_dex: "0025" });
  // Names are compared without regard to case, so ANA collides with Ana.
  await expect(player("ANA")).rejects.toThrow("name_taken");
  await expect(player("Cierzo")).rejects.toThrow("name_taken"); // before its own trainer ever showed up
  // Too short at two characters, a hyphen, and too long at seventeen.
  for (const name of ["An", "Ana-Eva", "A".repeat(17)]) await expect(player(name)).rejects.toThrow("invalid_name");
  // An empty name is no error: the player gets a generated one with four digits.
  const { call } = await player("");
  expect((await call<Profile>("glw_ensure_profile")).trainer_name).toMatch(/^Entrenador\d{4}$/);
  // The space in front is trimmed before the comparison, and case is ignored here too.
  expect(await call("glw_name_available", { p_name: " ana" })).toBe(false);
  expect(await call("glw_name_available", { p_name: "Iñaki 7" })).toBe(true);
});

test("a name changes free of charge once in thirty days, or for tickets", async () => {
  const { call, id } = await player("Ana");
  const rename = (name: string, pay = false) => call<Profile>("glw_rename", { p_trainer_name: name, p_pay: pay });
  const give = (tickets: number) => edit(({ profiles }) => Object.assign(profiles[id], { mega_tickets: tickets }));
  // The clock stands still, so the waiting time below is exact to the millisecond.
  const clock = vi.spyOn(page, "time").mockReturnValue(1e12);

  // The first change is free at once, since no earlier one is on record.
  await rename("Eva");
  // Another case of one's own name is not taken, yet it counts as a change and has to wait.
  await expect(rename("eva")).rejects.toThrow("rename_cooldown");
  expect((await rename("Eva", true)).trainer_name).toBe("Eva"); // no change, nothing to pay
  // One ticket short of the price of 15; the next step has exactly enough and ends at 0.
  give(14);
  await expect(rename("eva", true)).rejects.toThrow("not_enough_tickets");
  give(15);
  expect(await rename("eva", true)).toMatchObject({ trainer_name: "eva", mega_tickets: 0 });
  // Exactly thirty days after the paid change, which had started the wait again. The limit itself
  // is already free.
  clock.mockReturnValue(1e12 + 30 * DAY);
  expect((await rename("Ana")).trainer_name).toBe("Ana");
});

test("a deleted account leaves its name free, and its other pages without a caller", async () => {
  const { backend, call, id } = await player("Ana");
  // A second backend, as another open page would have, made before the account goes.
  const elsewhere = G.MockBackend(null);
  await call("glw_clan_create", { p_name: "Pozo", p_tag: "POZ" });
  // The word must match exactly: missing, lower case or translated, it deletes nothing. This
  // refusal is an answer with ok false, not an error.
  for (const word of [undefined, "delete", "BORRAR"]) {
    expect(await call("glw_delete_account", { p_confirm: word })).toEqual({ ok: false, error: "confirm_required" });
  }
  expect(await call("glw_delete_account", { p_confirm: "DELETE" })).toEqual({ ok: true, shared: false });
  expect((await backend.auth.getSession()).data.session).toBeNull();
  expect((await elsewhere.rpc("glw_ensure_profile")).error?.message).toBe("not_authenticated");
  const again = await player("Ana");
  // The name is the same but the account is new; nothing of the old one is taken up again.
  expect(again.id).not.toBe(id);
  expect(await again.call("glw_clan_create", { p_name: "Pozo", p_tag: "POZ" })).toMatchObject({ ok: true }); // nobody's
});

test("of the tables a player sees their own rows, and writes pictures, unlocks and settings", async () => {
  const [ana, eva] = [await player("Ana"), await player("Eva")];
  // Called without its backend in front, so from must not depend on this.
  const table = ana.backend.from;
  const update = async (patch: object, id = ana.id) => (await table("glw_profiles").update(patch).eq("id", id)).error;
  // One column outside the permitted ones is enough to have the update refused.
  expect(await update({ fichas: 1e6 })).toEqual({ message: "permission denied for table glw_profiles", code: "42501" });
  const patch = { avatar_dex: "0052bd", unlocks: { planta5: true, "mirl:a": true } };
  expect(await update(patch)).toBeNull();
  // Aimed at another player's row, the update reports no error and changes nobody, as the two
  // reads below show.
  expect(await update({ avatar_dex: "0007" }, eva.id)).toBeNull();
  const own = { ...patch, fichas: 300 };
  // The filter names Eva, yet the row that comes back is Ana's own.
  expect((await table("glw_profiles").select().eq("id", eva.id).maybeSingle()).data).toMatchObject(own);
  expect(await eva.call("glw_ensure_profile")).toMatchObject({ avatar_dex: "0025" });

  for (const floor of [2, 4, 3]) await ana.call("glw_record_run", { p: { floor } });
  const runs = (id: string) =>
    table("glw_runs").select("floor").eq("user_id", id).order("id", { ascending: false }).limit(10);
  // Newest first. An array must match in length as well, so the run to floor 2 has to be absent
  // although the limit leaves room for it.
  expect((await runs(ana.id)).data).toMatchObject([{ floor: 3 }, { floor: 4 }]);
  expect((await runs(eva.id)).data).toEqual([]);
  expect((await table("glw_secrets").select()).error?.code).toBe("42P01");
});

test("the staff is known by name", async () => {
  // Six characters on purpose: the invitation must come out in capitals and cut to five.
  G.query.mockinvite = "abcde7";
  const { call } = await player("Ana");
  await call("glw_heartbeat");
  // Ana has no role, and the last two entries match no player; all three are simply left out of
  // the answer.
  const roles = await call("glw_roles_of", { p_names: ["CIERZO", "levante", "Brisa", "Ana", "constructor", 7] });
  expect(roles).toEqual([
    { trainer_name: "Cierzo", role: "admin" },
    { trainer_name: "Levante", role: "mod" },
    { trainer_name: "Brisa", role: "tester" },
  ]);
  expect(await call("glw_friends_list")).toMatchObject({
    incoming: [{ name: "Levante" }],
    invites: [{ code: "ABCDE" }],
  });
  // The trainer's friend request goes to the first player alone, so Eva finds none.
  expect(await (await player("Eva")).call("glw_friends_list")).toMatchObject({ incoming: [] });
  expect(await call("glw_am_admin")).toBe(false);
  // The switch is read at each call, so it works for a player already signed in.
  G.query.admin = "1";
  expect(await call("glw_am_admin")).toBe(true);
});

test("whoever owns every creature gets the amulet with the next save", async () => {
  const { id, call } = await player("Ana");
  // Mega forms and characters without an unlock do not count towards the amulet.
  const needed = G.CHARACTERS.flatMap(({ mega, unlock }) => (mega || !unlock ? [] : [[unlock, true]]));
  // All but one, to show that a single gap withholds it.
  edit(({ profiles }) => Object.assign(profiles[id], { unlocks: Object.fromEntries(needed.slice(1)) }));
  const has = async () => "amuleto:iris" in (await call<Profile>("glw_ensure_profile")).unlocks;
  expect(await has()).toBe(false);
  edit(({ profiles }) => Object.assign(profiles[id].unlocks, Object.fromEntries(needed)));
  expect(await has()).toBe(true);
});

test("maintenance ends half an hour after its announced end", async () => {
  const { call } = visitor();
  const closed = async (record: object) => {
    page.store("gloomwell.mock.maint", JSON.stringify(record));
    return (await call<{ maintenance: boolean }>("glw_status")).maintenance;
  };
  // Minutes before now; a negative number lies ahead.
  const ago = (minutes: number) => new Date(Date.now() - minutes * 60_000).toISOString();
  expect(await closed({ active: true })).toBe(true);
  expect(await closed({ active: true, ends_at: ago(20) })).toBe(true);
  expect(await closed({ active: true, ends_at: ago(31) })).toBe(false);
  // An inactive record closes nothing, even with its end still to come.
  expect(await closed({ active: false, ends_at: ago(-5) })).toBe(false);
  // Cleared by hand, because afterEach restores only mocks and switches.
  page.store("gloomwell.mock.maint", null);
});

test("the link to the community is a code that lasts ten minutes", async () => {
  const { call } = await player("Ana");
  // With the clock at zero, the expiry is the ten minutes themselves. Both codes are made at the
  // same instant and must still differ.
  vi.spyOn(page, "time").mockReturnValue(0);
  const first = await call<{ code: string }>("glw_discord_code");
  const second = await call<{ code: string; expires_at: string }>("glw_discord_code");
  expect(second).toMatchObject({ linked: false, expires_at: "1970-01-01T00:10:00.000Z" });
  expect(second.code).toMatch(/^[A-HJ-NP-Z2-9]{8}$/);
  expect(second.code).not.toBe(first.code);
  expect(await call("glw_discord_announce", { p_on: false })).toEqual({ ok: true, announce: false });
  expect(await call("glw_discord_status")).toEqual({ linked: false, announce: false });
});

test("the hosted backend is asked for names too, and may fail", async () => {
  // Nobody here is called Ana, so the refusal can only come from the hosted side.
  const asked = vi.fn(async () => ({ data: false, error: null }));
  const available = async (rpc: unknown) =>
    (await G.MockBackend({ rpc } as BackendClient).rpc("glw_name_available", { p_name: "Ana" })).data;
  expect(await available(asked)).toBe(false);
  expect(asked).toHaveBeenCalledWith("glw_name_available", { p_name: "Ana" });
  // A failed question counts as no objection, so the name stays available.
  expect(await available(() => Promise.reject(new Error("offline")))).toBe(true);
});

test("unknown procedures are refused", async () => {
  // Every plain object inherits a constructor, so a careless lookup by name would find one.
  for (const name of ["glw_admin", "constructor"]) {
    const { error } = await (await player("")).backend.rpc(name);
    expect(error).toMatchObject({ code: "P0001", message: `unknown_function ${name}` });
  }
});
