/*
 * Asks one relay for its rooms through a stubbed fetch and checks what askRelays makes of a full
 * list, a refusal, an older server and no answer. Each case gives the answers by path, the
 * expected state of the region and the error count of its room.
 */
import { afterEach, expect, test, vi } from "vitest";
import { page } from "../../core/page";
import { G } from "../../namespace";
import { startGame } from "../../start-game";
import { askRelays } from "./relay-rooms";

const ROOM = { code: "EK7QP", players: 2, inRun: true };
const LIST = { sockets: 3, topics: 5, rooms: [ROOM] };
/**
 * Here the count is called err, while the rows are expected to carry it as errs. LIST has none,
 * hence undefined in its case.
 */
const HEALTH = { sockets: 3, topics: 5, dedicated: { rooms: 1, players: 2, list: [{ ...ROOM, max: 41, err: 2 }] } };

afterEach(() => vi.unstubAllGlobals());

test.each([
  ["the whole list", { "/admin/rooms": LIST }, { ok: true, detail: true, rooms: 1, players: 2 }, undefined],
  ["refused", { "/admin/rooms": 403, "/health": HEALTH }, { ok: true, detail: false, denied: true, players: 2 }, 2],
  ["an older server", { "/admin/rooms": 404, "/health": HEALTH }, { detail: false, denied: false, rooms: 1 }, 2],
  ["nobody there", {}, { ok: false, err: "unreached" }, null],
])("%s", async (_, answers: Record<string, object | number>, status, errs) => {
  startGame();
  Object.assign(G.Account, { isMock: false, accessToken: async () => "token" });
  // The slash at the end must not reach the requests: doubled, it would match no path in the
  // table.
  page.globals.GLW_COOP_REGIONS = { eu: "https://eu.example/" };
  vi.stubGlobal("fetch", async (address: string) => {
    const answer = answers[address.replace("https://eu.example", "")];
    if (answer === undefined) throw new Error("unreached");
    return typeof answer === "number" ? new Response("", { status: answer }) : Response.json(answer);
  });
  const { regs, rows } = await askRelays();
  expect(regs).toMatchObject([{ id: "eu", ...status }]);
  // Null stands for no rows at all, undefined for one row without a count.
  expect(rows.map((room) => room.errs)).toEqual(errs === null ? [] : [errs]);
});
