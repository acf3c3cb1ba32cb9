/*
 * Plays account stories against the mock backend and compares what the page holds with what
 * `stored()` reads from the mock's database. Each test starts on an emptied device with Robin
 * signed up. A changed setting is sent after a delay, so tests let time go by with `pass` before
 * they look, or sign out, which sends first.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page } from "../../core/page";
import type { RunSummary } from "../../game/run/summary";
import { G } from "../../namespace";
import { emptyDevice, openPage, PASSWORD, pass, signUp } from "../account.fixture";

beforeEach(async () => {
  emptyDevice();
  await openPage();
  await signUp("Robin");
  await pass(3);
});

/** What the backend holds of the player. */
const stored = () => G.Account._mock!.db().profiles[G.Account.user!.id];

const signInAgain = async () => {
  await G.Account.signOut();
  await G.Account.signIn("robin@example.com", PASSWORD);
};

test("settings follow the player, and what one side lacks is not lost", async () => {
  G.Settings.master = 0.25;
  G.Settings.trophies = { here: 1, both: 1 };
  G.Settings.save();
  await pass(3);
  expect(stored().settings).toMatchObject({ master: 0.25, trophies: { here: 1, both: 1 } });

  // `sfx` is text where the default is a number, so `isUsable` turns it down and the page keeps
  // 0.5. Nothing waits to be sent, so `master` goes from 0.25 to 0.75.
  const remote = { ...stored().settings, master: 0.75, sfx: "loud", trophies: { both: 9, there: 9 } };
  await G.Account.client!.from("glw_profiles").update({ settings: remote }).eq("id", G.Account.user!.id);
  G.Settings.sfx = 0.5;
  await openPage();
  expect(G.Settings).toMatchObject({ master: 0.75, sfx: 0.5, trophies: { both: 9, there: 9 } });

  const found = { ...stored().settings, music: 0.2, trophies: { elsewhere: 2 } };
  await G.Account.client!.from("glw_profiles").update({ settings: found }).eq("id", G.Account.user!.id);
  // Settings in such an answer must not count as agreed on: the page's old `music` would then
  // differ from 0.2, pass for its own change and overwrite it at the next sending.
  await G.Account.recordRun({ character: "zappet", floor: 2 } as RunSummary); // the answer brings them, too
  G.Settings.sfx = 0.6;
  G.Settings.save();
  await pass(3);
  expect(stored().settings).toMatchObject({ sfx: 0.6, music: 0.2, trophies: { both: 9, there: 9, elsewhere: 2 } });

  G.Account._mock?.setNet(false);
  await G.Account.refreshProfile(true);
  // Marked as unsent though nothing can go out; without the mark, a pull after reconnecting would
  // bring back the account's older `master`.
  G.Settings.master = 0.3; // without a connection
  G.Settings.save();
  G.Account._mock?.setNet(true);
  await G.Account.reconnect();
  expect(G.Settings.master).toBe(0.3);

  G.Settings.master = 0.1; // not sent any more
  G.Settings.save();
  // The mark stored on the device outlives the page and tells the next one to keep 0.1 over the
  // account's value.
  await openPage();
  expect(G.Settings.master).toBe(0.1);
  await pass(3);
  expect([stored().settings.master, page.stored("gloomwell.setdirty")]).toEqual([0.1, null]);
});

test("what the game unlocks reaches the account in one request, and again after a failure", async () => {
  const calls = vi.spyOn(G.Account.client!, "rpc");
  G.game.unlock("boss1", "a");
  G.game.unlock("boss2", "b");
  G.game.save.unlocks["mirl:0007"] = true; // not the page's to grant
  await pass(1);
  expect(calls.mock.calls.map(([name]) => name)).toEqual(["glw_merge_unlocks"]);
  expect(stored().unlocks).toEqual({ boss1: true, boss2: true });

  G.Account._mock?.setNet(false);
  G.game.unlock("boss3", "c");
  await pass(1);
  expect(G.Account.status).toBe("offline");
  G.Account._mock?.setNet(true);
  // Nothing here asks to reconnect: within this time the page has to try again by itself.
  await pass(31);
  expect(stored().unlocks).toEqual({ boss1: true, boss2: true, boss3: true });
  expect(G.game.save.unlocks["mirl:0007"]).toBeUndefined();
});

test("one player's progress never reaches the next one's account", async () => {
  G.game.unlock("boss1", "a");
  G.Settings.trophies = { first: 1 };
  await G.Account.discordCode();
  await G.Account.signOut(); // before either was sent
  expect(G.game.save.unlocks).toEqual({});
  G.game.unlock("boss2", "b"); // nobody's, so it goes to whoever comes next
  await signUp("Sam");
  expect(G.Account.discordInfo).toBeNull();
  await pass(3);
  expect([stored().trainer_name, stored().unlocks, stored().settings.trophies]).toEqual(["Sam", { boss2: true }, {}]);
});

test("a player who comes back finds what was not sent", async () => {
  G.game.unlock("boss1", "a");
  G.Settings.trophies = { first: 1 };
  // No `save()` announced the trophies. They arrive because `signOut` sends before it clears the
  // user, and `sendSettings` compares the values themselves.
  await signInAgain();
  await pass(3);
  expect(stored()).toMatchObject({ unlocks: { boss1: true }, settings: { trophies: { first: 1 } } });
});

test("gains that came meanwhile are told, in their order", async () => {
  const give = () =>
    vi.spyOn(G.Account.client!, "rpc").mockResolvedValueOnce({
      data: { ...G.Account.profile!, fichas: G.Account.fichas()! + 30, gold_tickets: G.Account.goldTickets()! + 2 },
      error: null,
    });
  // Asked beforehand, because a refresh that does not know this yet calls `checkAdmin` first,
  // which could use up the single faked answer.
  await G.Account.checkAdmin();
  give();
  await G.Account.refreshProfile();
  expect(G.Account.toastMsg?.text).toBe("+30 fichas, +2 Tickets Dorados en tu cuenta");
  G.Account.toastMsg = null;
  give();
  await G.Account.refreshProfile(true);
  // Silence drops just the message: 300 and twice 30 make 360.
  expect([G.Account.fichas(), G.Account.toastMsg]).toEqual([360, null]);
});

test("a creature drawn can be played at once", async () => {
  const { results, fichas } = await G.Account.gachaPull(10);
  const [first] = results.filter((result) => result.new);
  // No `pass` in between: the pull itself has to update balance and save.
  expect([G.Account.fichas(), G.game.save.unlocks[first.key]]).toEqual([fichas, true]);
  await expect(G.Account.gachaPull(10)).rejects.toMatchObject({ userMsg: "No tienes fichas suficientes" });
});
