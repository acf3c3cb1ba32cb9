/** What reaches the staff's desk, what waits to be looked at, and what the demo accounts do. */
import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import { NO_CONNECTION } from "../account/errors";
import { html } from "../account/overlay/html";
import type { Call } from "../backend/procedures";
import { SERVER_STATUS } from "../backend/server-status";
import { page } from "../core/page";
import { G } from "../namespace";
import { startGame } from "../start-game";
import { adminCall, refusal, wording } from "./calls";
import { desk, loadAll, loadDetail } from "./desk";
import { logText } from "./log";
import type { AdminLogEntry, AdminPlayer, SanctionEvent } from "./records";
import { eventText } from "./sanction-events";
import { reviewQueue } from "./summary/review";

/**
 * Checks the staff's side from escaping and loading through to sanctions and maintenance. Most
 * calls go through `adminCall` to the demo answers; the loading test switches to a spied
 * `Account.admin` instead. The desk, the demo accounts and the stored maintenance record live on
 * between tests, so what one test changes is there for the next. Times are given as minutes before
 * now, because the rules under test compare ages.
 */
const ago = (minutes: number): string => new Date(Date.now() - 60_000 * minutes).toISOString();

beforeAll(() => {
  startGame({ seed: 1 });
  // Callbacks given to `page.after` run as microtasks here, so tests don't sit out the delays
  // scheduled through it.
  page.after = (_, run) => {
    queueMicrotask(run);
    return 0;
  };
});

// The loading test turns this off, and the later ones need the demo answers again.
beforeEach(() => {
  G.Account.isMock = true;
});

test("what players wrote stays text, whatever it looks like", () => {
  const name = `"><img src='x'>&`;
  const text = "&quot;&gt;&lt;img src=&#39;x&#39;&gt;&amp;";
  const inner = html`<i>${name}</i>`;
  // Markup inside markup is not escaped a second time, while plain strings are, in attributes as
  // well. False and null leave nothing behind, but 0 is shown.
  expect(html`<b title="${name}">${[inner, false, null, 0]}</b>`.text).toBe(`<b title="${text}"><i>${text}</i>0</b>`);
});

test("the accounts get a second try; whatever else fails leaves what was there", async () => {
  // Sends `adminCall` to `Account.admin`, which the spy replaces.
  G.Account.isMock = false;
  const player = { id: "a", trainer_name: "Ana" } as AdminPlayer;
  let tries = 0;
  const admin = vi.spyOn(G.Account, "admin").mockImplementation(async (action) => {
    if (action === "players" && tries++ % 2) return { rows: [player] };
    // A refusal given as an answer: `accepted` throws it, `loadAll` turns that into null, and the
    // log entry set below has to survive.
    if (action === "log") return { ok: false, error: "forbidden" };
    if (action === "overview" && tries > 2) throw new Error("timeout");
    return { cuentas: 7, rows: [] };
  });
  desk.log = [{ id: 1 } as AdminLogEntry];
  await loadAll();
  await loadAll();
  expect([desk.players, desk.overview?.cuentas, desk.log.length]).toEqual([[player], 7, 1]);

  admin.mockRejectedValue(new Error("timeout"));
  // The second try for the accounts fails as well, so `loadAll` rejects before it assigns anything
  // and the old list stays.
  await expect(loadAll()).rejects.toThrow("timeout");
  expect(desk.players).toEqual([player]);

  // The account has to be selected: for a file that is no longer the open one, `loadDetail`
  // swallows the failure and closes nothing.
  desk.sel = "a";
  await expect(loadDetail("a")).rejects.toThrow();
  expect(desk.sel).toBeNull();
  admin.mockRestore();
});

test("a call that never arrived does not read like a refusal", () => {
  const words = { forbidden: "Sin permiso", "": "No se pudo guardar." };
  // It has no `code`, so `wording` doesn't take it for a refusal and passes it on to
  // `failureText`. The refusal `odd` has equal code and message, and gets the words under the
  // empty key.
  const lost = Object.assign(new Error("timeout"), { net: true });
  const texts = [refusal("forbidden"), refusal("odd"), lost].map((error) => wording(error, words));
  expect(texts).toEqual(["Sin permiso", "No se pudo guardar.", NO_CONNECTION]);
});

test("a day's events wait until they are read or pardoned, and again when there are newer ones", () => {
  const event = (user_id: string, minutes: number, kind = "aviso") =>
    ({ user_id, kind, at: ago(minutes), detail: {} }) as SanctionEvent;
  // Newest first, as the desk keeps them. For `again`, the event 20 minutes old came after the
  // pardon at 25 and waits, while the one at 40 is settled. `pardoned` has its pardon last, `gift`
  // is a compensation, and `old` is 25 hours back, so none of them shows up.
  desk.flags = [
    event("pardoned", 1, "perdon"),
    event("read", 5),
    event("gift", 6, "compensacion"),
    event("pardoned", 10),
    event("again", 20),
    event("again", 25, "perdon"),
    event("read", 30),
    event("again", 40),
    event("old", 60 * 25),
  ];
  // Read up to 10 minutes ago: the event 5 minutes old still waits, the one 30 minutes old
  // doesn't.
  desk.reads = new Map([["read", Date.parse(ago(10))]]);
  expect(reviewQueue().map(({ id, events }) => [id, events.length])).toEqual([
    ["read", 1],
    ["again", 1],
  ]);
});

test("events and staff actions are told in one line", () => {
  // Missing hours become a question mark, a missing level is left out, and an unknown kind falls
  // back to its JSON cut at 160 characters: 9 before the text and 151 of it.
  const events: [string, SanctionEvent["detail"], string][] = [
    ["aviso", { motivo: "Trampa", datos: { motivo: "x2", planta: 9 } }, "Trampa (x2) · planta 9"],
    ["ban", { nivel: 2 }, "? h · escalón 2"],
    ["ban", { horas: 5, manual: true }, "5 h · a mano"],
    ["compensacion", { tickets: 3, banner: true }, "compensación del lanzamiento: 3 T. Mega, banner Mega"],
    ["otro", { nota: "x".repeat(200) }, `{"nota":"${"x".repeat(151)}`],
  ];
  for (const [kind, detail, text] of events) expect(eventText({ kind, detail } as SanctionEvent)).toBe(text);

  // A grant shows signed amounts and drops zeros, leaving a dash when nothing remains. An action
  // without words of its own lists its arguments, except the account.
  const actions: [string, Record<string, unknown>, string][] = [
    ["grant", { fichas: -200, gold_tickets: 3 }, "-200 fichas · +3 T. Dorados"],
    ["grant", { fichas: 0 }, "—"],
    ["maint_set", { on: false }, "desactivado"],
    ["maint_set", { on: true, minutes: null }, "activado sin hora"],
    ["maint_set", { title: "Hola" }, "aviso cambiado"],
    ["rename", { user: "u1", to: "Ana" }, "to: Ana"],
  ];
  for (const [action, args, text] of actions) expect(logText({ action, args } as AdminLogEntry)).toBe(text);
});

test("three warnings bring the next ban of the ladder; a pardon ends it; nothing falls below zero", async () => {
  // Asked for anew each time, because the rows are copies and an earlier one wouldn't show later
  // changes.
  const account = async () => (await adminCall("players")).rows.find(({ id }) => id === "u1") as AdminPlayer;
  const hoursLeft = ({ banned_until }: AdminPlayer) =>
    Math.round((Date.parse(banned_until ?? "") - Date.now()) / 3_600_000);
  for (const [level, hours] of [
    [1, 1],
    [2, 5],
  ]) {
    // `u1` starts with no warnings at level 0, so each round of three climbs one step: 1 hour,
    // then 5.
    for (let n = 0; n < 3; n++) await adminCall("warn", { user: "u1" });
    const player = await account();
    expect([player.warns, player.ban_level, hoursLeft(player)]).toEqual([0, level, hours]);
  }
  await adminCall("pardon", { user: "u1" });
  await adminCall("grant", { user: "u1", fichas: -10_000_000 });
  expect(await account()).toMatchObject({ ban_level: 0, banned_until: null, fichas: 0 });
  expect((await adminCall("flags")).rows[0]).toMatchObject({ kind: "perdon", user_id: "u1" });
  // Comes last because the account is gone for good from the shared demo data; the next call for
  // it must be refused.
  await adminCall("delete", { user: "u1" });
  await expect(adminCall("detail", { user: "u1" })).rejects.toMatchObject({ code: "no_user" });
});

test("maintenance can be extended without an end, and texts change without touching it", async () => {
  // Lets null through as it is, so that a missing end doesn't turn into NaN.
  const minutesLeft = (end: string | null) => end && Math.round((Date.parse(end) - Date.now()) / 60_000);
  await adminCall("maint_set", { on: true, minutes: null, title: "Hola" });
  // There is no end to add to, so the 15 minutes count from now. `on` is left out, and maintenance
  // stays active.
  const later = await adminCall("maint_set", { extend: 15 });
  expect(minutesLeft(later.status.ends_at)).toBe(15);
  const { status } = await adminCall("maint_set", { title: "", message: "Ya casi" });
  expect(status).toMatchObject({ maintenance: true, title: null, message: "Ya casi", ends_at: later.status.ends_at });
  // The game's own status procedure must give the same state, since both work from one stored
  // record.
  expect(SERVER_STATUS.glw_status({} as Call)).toMatchObject({ maintenance: true, message: "Ya casi" });
  expect((await adminCall("maint_set", { on: false })).status).toMatchObject({ maintenance: false, ends_at: null });
});
