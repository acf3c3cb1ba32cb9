/** The hosted service's real client, before a server that may be down, overloaded, or done with somebody. */
import { beforeEach, expect, test, vi } from "vitest";
import { page } from "../../core/page";
import type { RunSummary } from "../../game/run/summary";
import { G } from "../../namespace";
import { backend as setupBackendChapter } from "../../setup/backend";
import { emptyDevice, openPage, pass } from "../account.fixture";

const HOUR = 3600;
const MARKUP = "<!DOCTYPE html><title>Bad gateway</title><p>Your session will continue";

type Trouble = "none" | "no network" | "overloaded" | "crowded" | "a gateway's page" | "refused";

/** What the server does, and with which requests. */
let trouble: Trouble;
/**
 * Tested against the path of each request while there is trouble; `/./` matches them all.
 */
let troubled: RegExp;

const answer = (body: unknown, status = 200): Response =>
  new Response(JSON.stringify(body), { status, headers: { "content-type": "application/json" } });

/**
 * Functions rather than ready answers, because the body of a `Response` can be read only once.
 */
const TROUBLES: Record<Exclude<Trouble, "none">, () => Response> = {
  "no network": () => {
    // `serve` is async, so this throw reaches the client as a rejected promise, the way a failing
    // `fetch` does.
    throw new TypeError("Failed to fetch");
  },
  overloaded: () => answer({ message: "overloaded" }, 503),
  crowded: () => answer({ message: "slow down" }, 429),
  "a gateway's page": () => new Response(MARKUP, { headers: { "content-type": "text/html" } }),
  refused: () => answer({ code: 400, error_code: "refresh_token_not_found", msg: "Invalid Refresh Token" }, 400),
};

/** The built-in backend answers the game's procedures; signing in is one guest's alone. */
async function serve(input: RequestInfo | URL, init: RequestInit = {}): Promise<Response> {
  const { pathname } = new URL(String(input));
  // A troubled request ends here and does not touch the built-in backend, so whatever the guest
  // had there is still intact afterwards.
  if (trouble !== "none" && troubled.test(pathname)) return TROUBLES[trouble]();
  const server = G.MockBackend(null);
  if (pathname.startsWith("/auth/")) {
    const { session } = (await server.auth.getSession()).data;
    const user =
      session?.user ?? (await server.auth.signInAnonymously({ options: { data: { app: "gloomwell" } } })).data.user;
    // In seconds since the epoch, hence the division. The key lasts one hour, so a visit two hours
    // later has to ask for a new one.
    const expires_at = Date.now() / 1000 + HOUR;
    return answer({ access_token: "a.b.c", refresh_token: "r", expires_in: HOUR, expires_at, user });
  }
  if (init.method === "PATCH") return answer(null);
  // The last part of the path names the procedure: "/rest/v1/rpc/glw_rename" calls "glw_rename".
  const { data, error } = await server.rpc(pathname.split("/").at(-1) ?? "", JSON.parse(String(init.body ?? "{}")));
  return error ? answer(error, 400) : answer(data);
}

async function visit(): Promise<void> {
  setupBackendChapter();
  const opened = openPage({});
  // The clock has to move before `opened` is awaited, since the start may wait for its own time
  // limits. Twenty seconds cover the 12 for the session and the 5 for the profile.
  await pass(20);
  await opened;
}

/**
 * Status, player's id and number of unlocks, in the order that the expectations below list them.
 */
const state = () => [G.Account.status, G.Account.user?.id, Object.keys(G.Account.profile?.unlocks ?? {}).length];

// The environment and `fetch` are replaced before the page opens, as its start already uses them.
// The single pull gives the guest an unlock that could be lost.
beforeEach(async () => {
  vi.stubEnv("VITE_BACKEND_URL", "https://backend.example");
  vi.stubEnv("VITE_BACKEND_KEY", "key");
  vi.stubGlobal("fetch", serve);
  vi.stubGlobal("WebSocket", class {});
  trouble = "none";
  emptyDevice();
  page.store("gloomwell.auth", null);
  await visit();
  await G.Account.signInAsGuest();
  await G.Account.gachaPull(1);
  await G.Account.refreshProfile(true);
});

// With 0 the key is still good and only the profile fails; after two hours the key has run out,
// and renewing it fails as well.
test.each<[Trouble, RegExp, after: number]>([
  ["no network", /ensure_profile/, 0],
  ["overloaded", /ensure_profile/, 0],
  ["crowded", /ensure_profile/, 0],
  ["a gateway's page", /ensure_profile/, 0],
  ["no network", /./, 2 * HOUR],
  ["overloaded", /token/, 2 * HOUR],
  ["crowded", /token/, 2 * HOUR],
  ["a gateway's page", /./, 2 * HOUR],
])("%s at %s, %i seconds after the last visit, takes nothing from a guest", async (kind, where, after) => {
  const before = state();
  vi.setSystemTime(Date.now() + 1000 * after);
  [trouble, troubled] = [kind, where];
  await visit();
  // The id comes from the stored session. The unlocks count 0 because no profile could be loaded,
  // not because they are gone.
  expect(state()).toEqual(["offline", before[1], 0]);
  await G.Account.recordRun({ character: "zappet", floor: 5, kills: 40, rooms: 10, duration_sec: 300 } as RunSummary); // what is paid
  expect(G.Account.pendingRuns()).toBe(1);
  trouble = "none";
  // Offline, the account tries again every 30 seconds, so 100 leave time for a new attempt and for
  // sending the waiting run.
  await pass(100);
  expect([...state(), G.Account.pendingRuns(), G.Account.stats().runs]).toEqual([...before, 0, 1]);
});

test("who signs out without a connection is signed out", async () => {
  [trouble, troubled] = ["no network", /./];
  const left = G.Account.signOut();
  await pass(20);
  await left;
  // The trouble is still on: this visit must find no stored session, as the server cannot be
  // asked.
  await visit();
  expect(state()).toEqual(["signedOut", undefined, 0]);
});

test("only a clear refusal ends a session", async () => {
  // The clock counts milliseconds: 2000 * 3600 is 7,200,000, which is two hours, one more than the
  // key lasts.
  vi.setSystemTime(Date.now() + 2000 * HOUR);
  [trouble, troubled] = ["refused", /token/];
  await visit();
  expect([...state(), page.stored("gloomwell.auth")]).toEqual(["signedOut", undefined, 0, null]);
});
