/*
 * Plays visitors and players against the built-in backend, through the same `auth` and `call`
 * interfaces that a page uses. Each test starts from an emptied backend and ends with its spies
 * taken back. What a reload or a second tab would see is tried with another backend over the same
 * stored data. The `helpers` stand in for what happens outside the page: the opened mail link, the
 * changed switches, the lost connection. Refused operations are expected as an `error` in the
 * answer, refused procedures as a rejected promise.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { page } from "../../core/page";
import { G } from "../../namespace";
import { emptyBackend, player, visitor } from "../local-backend.fixture";

/**
 * Seven characters with one of each kind, so it passes both the length check and the strength
 * check.
 */
const PASSWORD = "Secr3t!";
const ACCOUNT = { email: " Ana@Mail.example ", password: PASSWORD, options: { data: { app: "gloomwell" } } };

beforeEach(() => emptyBackend());
afterEach(() => vi.restoreAllMocks());

test("an account is made once, opened by its password alone, and still open when the page loads again", async () => {
  const { auth } = visitor().backend;
  const heard: string[] = [];
  // Registered first, so the second listener hears its events only if this one's error is caught.
  auth.onAuthStateChange(() => {
    throw new Error("a listener of somebody else's");
  });
  auth.onAuthStateChange((event, session) => heard.push(`${event} ${session?.user.email ?? "-"}`));
  vi.spyOn(console, "warn").mockReturnValue();

  const { data } = await auth.signUp(ACCOUNT);
  expect(data.user).toMatchObject({
    email: "ana@mail.example",
    is_anonymous: false,
    identities: [{ provider: "email" }],
  });
  // The stored text may hold what was derived from the password, but not the password itself.
  expect(page.stored("gloomwell.mock.db")).not.toContain(PASSWORD);
  expect((await auth.signUp({ ...ACCOUNT, email: "ANA@mail.example" })).error?.message).toBe("User already registered");
  // A new backend over the same storage has to find the signed-in account by itself, as after a
  // reload.
  expect((await G.MockBackend(null).auth.getSession()).data.session?.user.id).toBe(data.user?.id);

  await auth.signOut();
  expect((await auth.signInWithPassword({ ...ACCOUNT, password: "Secr3t?" })).error?.message).toBe(
    "Invalid login credentials",
  );
  expect((await auth.signInWithPassword(ACCOUNT)).data.user?.id).toBe(data.user?.id);
  // The refused second sign-up and the wrong password leave no entry, since a refusal tells the
  // listeners nothing.
  expect(heard).toEqual(["SIGNED_IN ana@mail.example", "SIGNED_OUT -", "SIGNED_IN ana@mail.example"]);
});

// Each row passes the checks before the one it is meant for: "aA1!" has all four kinds but four
// characters, "abcdef" is long enough but has small letters alone.
test.each([
  ["no address", "ana", PASSWORD, "Unable to validate email address: invalid format"],
  ["too short", "ana@mail.example", "aA1!", "Password should be at least 6 characters."],
  ["too plain", "ana@mail.example", "abcdef", "Password should contain at least one character of each"],
])("a sign-up with %s is refused", async (_, email, password, message) => {
  const { data, error } = await visitor().backend.auth.signUp({ ...ACCOUNT, email, password });
  expect(error?.message).toContain(message);
  expect(data.session).toBeNull();
});

test("a newcomer who opens two tabs at once is one guest", async () => {
  const { query } = G;
  G.query = {};
  const tabs = [visitor(), visitor()].map(({ backend }) => backend.auth);
  // Both calls are started before either is awaited, so the second has to find the guest that the
  // first stored.
  const guests = await Promise.all(tabs.map(({ signInAnonymously }) => signInAnonymously(ACCOUNT)));
  expect(guests[1].data.user?.id).toBe(guests[0].data.user?.id);
  G.query = query;
});

test("a guest's progress becomes an account's", async () => {
  const { backend, call, id } = await player("Ana");
  const { auth } = backend;
  // The guest has no address yet, and a password alone could never be used to sign in.
  expect((await auth.updateUser({ password: PASSWORD })).error?.message).toMatch(/anonymous user without an email/);
  const { data } = await auth.updateUser({ email: "ana@mail.example", password: PASSWORD });
  // The `id` stays the same, and that is what keeps the profile with its owner.
  expect(data.user).toMatchObject({ id, is_anonymous: false, identities: [{ provider: "email" }] });

  await auth.signOut();
  await auth.signInWithPassword({ email: "ana@mail.example", password: PASSWORD });
  expect(await call("glw_ensure_profile")).toMatchObject({ id, trainer_name: "Ana" });
});

test("a page hears what became of its guest in another tab", async () => {
  const { backend, call } = await player("Ana");
  const elsewhere = G.MockBackend(null);
  const heard: string[] = [];
  backend.auth.onAuthStateChange((event) => heard.push(event));
  await elsewhere.auth.updateUser({ email: "ana@mail.example", password: PASSWORD });
  await call("glw_shop_state");
  // The second call must add no event: once the page has taken over the change, its session and
  // the stored account agree again.
  await call("glw_shop_state");
  await elsewhere.rpc("glw_delete_account", { p_confirm: "DELETE" });
  await expect(call("glw_shop_state")).rejects.toThrow("not_authenticated");
  expect(heard).toEqual(["USER_UPDATED", "SIGNED_OUT"]);
});

test("new addresses wait for their confirmation", async () => {
  const { auth, helpers } = visitor().backend;
  helpers.opt.confirm = true;
  expect((await auth.signUp(ACCOUNT)).data).toMatchObject({ session: null, user: { email: "ana@mail.example" } });
  expect((await auth.signUp(ACCOUNT)).data.user?.identities).toEqual([]); // tells no stranger who has an account
  // The password is right here; with a wrong one the answer would be the one for invalid
  // credentials.
  expect((await auth.signInWithPassword(ACCOUNT)).error?.message).toBe("Email not confirmed");
  expect(helpers.confirm("ANA@mail.example")).toBe(true);
  expect((await auth.signInWithPassword(ACCOUNT)).error).toBeNull();

  await auth.updateUser({ email: "Eva@mail.example" });
  const now = async () => (await auth.getSession()).data.session?.user;
  // The old address stays in force while the new one waits.
  expect(await now()).toMatchObject({ email: "ana@mail.example", new_email: "eva@mail.example" });
  expect(helpers.confirm("eva@mail.example")).toBe(true);
  expect(await now()).toMatchObject({ email: "eva@mail.example" });
  expect(await now()).not.toHaveProperty("new_email");
  expect(helpers.confirm("nobody@mail.example")).toBe(false);
});

test("mails are sent once a minute", async () => {
  const { auth, helpers } = visitor().backend;
  helpers.opt.resendLimit = true;
  vi.spyOn(console, "log").mockReturnValue();
  // A time far from 0, because a missing `lastResend` counts as 0 and the first mail must pass.
  const clock = vi.spyOn(page, "time").mockReturnValue(1e12);
  const resend = async () => (await auth.resend({ type: "signup", email: "ana@mail.example" })).error?.status;
  expect(await resend()).toBeUndefined();
  clock.mockReturnValue(1e12 + 59_000);
  expect(await resend()).toBe(429);
  // Exactly 60 seconds are enough. They count from the first mail, as the refused try at 59
  // seconds did not move the mark.
  clock.mockReturnValue(1e12 + 60_000);
  expect(await resend()).toBeUndefined();
});

test("without a connection nothing answers but the session and signing out", async () => {
  const { backend, call } = await player("Ana");
  const { auth, helpers } = backend;
  helpers.setNet(false);
  await expect(call("glw_ensure_profile")).rejects.toThrow("TypeError: Failed to fetch");
  expect((await backend.from("glw_profiles").select()).error).toEqual({
    message: "TypeError: Failed to fetch",
    code: "",
  });
  expect((await auth.signInWithPassword(ACCOUNT)).error).toMatchObject({ status: 0, name: "AuthRetryableFetchError" });
  // The session is answered from the page's memory, so it needs no connection.
  expect((await auth.getSession()).data.session).not.toBeNull();
  await auth.signOut();
  expect((await auth.getSession()).data.session).toBeNull();
});
