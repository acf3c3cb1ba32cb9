/*
 * Plays whole visits against the built-in backend: starting, signing up, losing the connection,
 * turning from guest into account, and deletion. Each test begins with an empty device, and
 * `openPage` called again within a test stands for a reload, which finds what the earlier visit
 * stored. The expectations mostly read `G.Account` after such a step, and some look into the
 * backend's own records through `_mock`.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { G } from "../../namespace";
import { emptyDevice, openPage, PASSWORD, pass, signUp } from "../account.fixture";

beforeEach(emptyDevice);

const names = () => [G.Account.status, G.Account.user?.trainerName];

test("the page starts into the status that the device's past asks for", async () => {
  expect([(await openPage({ offline: "1" })).status, G.Account.hasServer]).toEqual(["offline", false]);
  expect((await openPage()).status).toBe("signedOut");
  G.Account.playOffline();
  // `playOffline` stored the choice, so the reload starts offline instead of signed out.
  expect((await openPage()).status).toBe("offline");
  await signUp("Robin");
  await openPage();
  expect(names()).toEqual(["signedIn", "Robin"]);
  await G.Account.signOut();
  // Signing in had erased the choice to play offline; otherwise this would be "offline" again.
  expect((await openPage()).status).toBe("signedOut");
});

test("without a hosted backend a newcomer collects at once, as a guest", async () => {
  await openPage({});
  expect(G.Account).toMatchObject({ status: "signedIn", isMock: true, user: { isGuest: true } });
  expect([G.Account.canGacha(), G.Account.fichas()]).toEqual([true, 300]);
  await G.Account.signOut();
  // The guest made by the first visit is still among the backend's users, so no second one is
  // welcomed.
  expect((await openPage({})).status).toBe("signedOut"); // who left knows the way
});

test("a lost connection keeps the player, and ends by itself", async () => {
  await openPage();
  await signUp("Robin");
  const { _mock } = await openPage({ mockauth: "1", mocknet: "off" });
  // The profile cannot be fetched, so the name shown comes from the stored session's user.
  expect(names()).toEqual(["offline", "Robin"]);
  expect(G.Account.tag().text).toBe("Sin conexión");
  await pass(31);
  expect(G.Account.status).toBe("offline");
  _mock?.setNet(true);
  // The first attempt, 30 seconds after the loss, found no network and scheduled another for about
  // second 60. These 30 seconds, added to the 31 before, reach it.
  await pass(30);
  expect([G.Account.status, G.Account.profile?.trainer_name]).toEqual(["signedIn", "Robin"]);
  _mock?.setNet(false);
  // One failing call is enough to take the account offline, without waiting for a timer.
  await expect(G.Account.fetchFriends()).rejects.toMatchObject({ userMsg: /^Sin conexión/ });
  expect(G.Account.status).toBe("offline");
  _mock?.setNet(true);
  await G.Account.cardAction();
  expect(names()).toEqual(["signedIn", "Robin"]);
  expect(G.Account.toastMsg?.text).toBe("Conectado de nuevo");
});

test("a name is checked before anything is created", async () => {
  await openPage();
  const refused = (name: string) => signUp(name).catch(({ userMsg, code }) => [userMsg.slice(0, 10), code]);
  expect(await refused("ab")).toEqual(["Nombre no ", undefined]);
  expect(await refused("a-b-c")).toEqual(["Nombre no ", undefined]);
  expect(G.Account._mock?.db().users).toEqual([]);
  await signUp("Robin");
  await G.Account.signOut();
  // Names are compared without regard to case: "robin" collides with "Robin".
  expect(await G.Account.signUp("other@example.com", PASSWORD, "robin").catch(({ code }) => code)).toBe("name_taken");
});

test("an e-mail waits to be confirmed, and a name taken meanwhile is replaced", async () => {
  await openPage({ mockauth: "1", mockconfirm: "1" });
  expect(await signUp("Robin")).toEqual({ confirm: true, email: "Robin@example.com" });
  expect(G.Account.status).toBe("signedOut");
  await expect(G.Account.signIn("robin@example.com", PASSWORD)).rejects.toThrow("Email not confirmed");
  await G.Account.signInAsGuest();
  // The guest takes the name while the sign-up is still unconfirmed. At the later sign-in
  // `completeSignIn` finds it taken and asks for a profile without a wished name.
  await G.Account.rename("Robin");
  await G.Account.signOut();
  G.Account._mock?.confirm("robin@example.com");
  await G.Account.signIn("robin@example.com", PASSWORD);
  expect(G.Account.user?.trainerName).toMatch(/^Entrenador\d{4}$/);
  expect(G.Account.toastMsg?.text).toMatch(/^«Robin» estaba ocupado/);
});

test.each<[string, () => Promise<unknown>]>([
  ["saves the progress", () => G.Account.upgradeGuest("robin@example.com", PASSWORD, "Robin")],
  ["creates an account", () => signUp("Robin")],
])("a guest who %s keeps everything", async (_what, become) => {
  await openPage();
  await G.Account.signInAsGuest();
  // The same id at the end shows that the guest's account was turned into the new one, not
  // replaced by it.
  const { id } = G.Account.user!;
  await G.Account.gachaPull(1);
  await become();
  await G.Account.signOut();
  // Signing out and in again makes the check rest on what the backend kept, not on what the page
  // still held.
  await G.Account.signIn("robin@example.com", PASSWORD);
  expect(G.Account.user).toMatchObject({ id, trainerName: "Robin", isGuest: false, email: "robin@example.com" });
  expect(Object.keys(G.Account.profile?.unlocks ?? {})).toHaveLength(1);
});

test("a guest who signs up under a name that is refused keeps the old one, and is told why", async () => {
  await openPage();
  await G.Account.signInAsGuest();
  await G.Account.gachaPull(1);
  // This rename starts the waiting time, so the one that comes with the sign-up is refused.
  await G.Account.rename("Primera");
  // The sign-up itself still succeeds; the refused name is only reported in `renameMsg`.
  expect(await signUp("Segunda")).toEqual({ ok: true, renameMsg: G.Account.translate({ message: "rename_cooldown" }) });
  expect(G.Account.user?.trainerName).toBe("Primera");
});

test("a guest who has no more than a saved run takes it along", async () => {
  await openPage();
  await G.Account.signInAsGuest();
  await pass(1);
  const { id } = G.Account.user!;
  // No pull and no finished run here: the saved run alone must be reason enough to keep the
  // guest's id.
  G.game.startRun(G.CHARACTERS[0], { seed: 1 });
  G.game.saveAndLeave();
  await signUp("Robin");
  expect(G.Account.user).toMatchObject({ id, isGuest: false });
});

test("an account is deleted with its password alone, and leaves nothing behind", async () => {
  await openPage();
  await signUp("Robin");
  const calls = vi.spyOn(G.Account.client!, "rpc");
  await expect(G.Account.deleteAccount("wrong")).rejects.toMatchObject({ code: "invalid_credentials" });
  // The wrong password has to stop the deletion before the backend is asked for it.
  expect(calls.mock.calls.flat()).not.toContain("glw_delete_account");
  expect(await G.Account.deleteAccount(PASSWORD)).toEqual({ ok: true, shared: false });
  expect(G.Account).toMatchObject({ status: "signedOut", user: null, runQueue: [] });
  expect(G.Account._mock?.db().users).toEqual([]);
});
