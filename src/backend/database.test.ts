/*
 * Checks what the built-in backend does when the device's storage fails it: when there is no room
 * left, and when the stored record is damaged. Both tests act through the client as a player
 * would, then look at the raw text in storage. Each starts from an empty backend, and mocks are
 * undone after each.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { page } from "../core/page";
import { edit, emptyBackend, player, visitor } from "./local-backend.fixture";

const KEY = "gloomwell.mock.db";
const GUEST = { options: { data: { app: "gloomwell" } } };

beforeEach(() => emptyBackend());
afterEach(() => vi.restoreAllMocks());

test("on a full device a call fails like a lost connection, and changes nothing", async () => {
  const { backend, id } = await player("Ana");
  edit(({ profiles }) => Object.assign(profiles[id], { gold_tickets: 200 }));
  await backend.rpc("glw_missions_get");
  const before = page.stored(KEY);
  // From here every write reports failure, so each call that changes something must answer with an
  // error.
  vi.spyOn(page, "store").mockReturnValue(false);
  const full = { message: "Failed to fetch: storage_full" };
  const calls = [
    backend.rpc("glw_gacha_pull", { p_count: 10 }),
    backend.rpc("glw_record_run", { p: { floor: 9, duration_sec: 900 } }),
    backend.rpc("glw_run_save_put", { p: { floor: 9 } }),
    backend
      .from("glw_profiles")
      .update({ settings: { music: 0 } })
      .eq("id", id),
    backend.auth.updateUser({ data: { username: "Eva" } }),
    visitor().backend.auth.signInAnonymously(GUEST),
  ];
  for (const call of calls) expect((await call).error).toMatchObject(full);
  expect((await backend.rpc("glw_missions_get")).error).toBeNull(); // nothing new: they were drawn before
  vi.restoreAllMocks();
  expect(page.stored(KEY)).toBe(before);
});

test("a record that cannot be read is kept aside before anything is written", async () => {
  vi.spyOn(console, "warn").mockReturnValue();
  await player("Ana");
  const good = page.stored(KEY)!;
  const aside = () =>
    page
      .storedKeys()
      .filter((key) => key.startsWith(`${KEY}.bad`))
      .map((key) => page.stored(key));
  // Two kinds of damage: without its last character the text is no JSON, and with "users" misspelt
  // it parses but is no database.
  for (const damaged of [good.slice(0, -1), good.replace('"users"', '"usexs"')]) {
    page.store(KEY, damaged);
    await player("Eva");
    expect(aside()).toContain(damaged);
  }
  // Different texts, so the second copy did not replace the first.
  expect(aside()).toHaveLength(2);
  for (const key of page.storedKeys()) if (key.startsWith(`${KEY}.bad`)) page.store(key, null);
});
