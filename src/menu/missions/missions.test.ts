/*
 * Plays the missions board through real game steps, with keys and pointer, and checks what is
 * claimed, told and drawn. One started game serves all tests; before each, a guest opens the
 * board, the lists are put in by hand and `claimMission` is replaced. The replacement notes a
 * claim in `claimed` as period and slot, such as `d2`, and marks the row, so that later presses
 * meet a claimed mission.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { emptyDevice, openPage, pass } from "../../account/account.fixture";
import type { MissionRow } from "../../account/records";
import { page } from "../../core/page";
import type { Game } from "../../game/game";
import { fakeContext } from "../../hud/kit/fake-context.fixture";
import { G } from "../../namespace";
import { startGame } from "../../start-game";
import { cardRect } from "./layout";

const { step } = startGame({ seed: 1 });
let game: Game;
let claimed: string[];

const mission = (slot: number, progress: number, changes: Partial<MissionRow> = {}): MissionRow => ({
  period: "d",
  slot,
  kind: "runs",
  target: 2,
  progress,
  reward: 30,
  claimed: false,
  ...changes,
});

/**
 * The resets lie 59 seconds and 27 hours ahead of the page's clock, which the board writes as
 * 00:00:59 and 1d 3h.
 */
function show(daily: MissionRow[], weekly: MissionRow[]): void {
  const [daily_reset, weekly_reset] = [59, 27 * 3600].map((s) => new Date(page.time() + 1000 * s).toISOString());
  const now = new Date(page.time()).toISOString();
  G.Account.missions = { daily, weekly, daily_reset, weekly_reset, now, fetchedAt: page.time(), skew: 0 };
}

function press(...keys: string[]): void {
  // A step after each key lets the board handle it before the next one comes.
  for (const key of keys) {
    G.Input.press(key);
    step();
  }
}

beforeEach(async () => {
  vi.restoreAllMocks();
  emptyDevice();
  await openPage();
  await G.Account.signInAsGuest();
  Object.assign(G.Input.mouse, { x: -999, y: -999, clicked: false });
  game = G.game;
  game.openMissions();
  // Opening starts a load; it gets time to end before the rows are put in by hand.
  await pass(1);
  show([mission(1, 1), mission(2, 2)], [mission(1, 5, { period: "w", kind: "floor", target: 4 })]);
  claimed = [];
  vi.spyOn(G.Account, "claimMission").mockImplementation(async (period, slot) => {
    claimed.push(`${period}${slot}`);
    const rows = Object.values(G.Account.missions ?? {}).flatMap((rows) => (Array.isArray(rows) ? rows : []));
    for (const row of rows) if (row.period === period && row.slot === slot) row.claimed = true;
    return { fichas: 330, reward: 30 };
  });
});

test("a finished mission is paid once, wherever its card is pressed", async () => {
  const error = vi.spyOn(G.Audio, "error");
  press("Enter"); // not finished yet
  const { x, y } = cardRect(0, 1);
  Object.assign(G.Input.mouse, { x: x + 20, y: y + 20, clicked: true });
  step();
  // No time has passed since the click, so its claim is still under way and this press earns the
  // second error.
  press("Enter");
  await pass(1);
  expect([claimed, error.mock.calls.length, game.mis.pops.length]).toEqual([["d2"], 2, 1]);
  step(60);
  expect(game.mis.pops).toEqual([]);
});

test("all are claimed in turn, the day's first, until the player leaves", async () => {
  press("r");
  // Ends during the wait between two claims, so that Escape comes before `w1` has its turn.
  await pass(0.05);
  expect(claimed).toEqual(["d2"]);
  press("Escape");
  await pass(1);
  expect([game.state, claimed]).toEqual(["menu", ["d2"]]);
  game.openMissions();
  press("r");
  await pass(1);
  expect(claimed).toEqual(["d2", "w1"]);
});

test("a refusal is told, and the mission can be claimed again", async () => {
  vi.mocked(G.Account.claimMission).mockRejectedValueOnce({ userMsg: "Sin conexión" });
  press("s", "Enter");
  await pass(1);
  expect([game.mis.err, game.mis.claiming, claimed]).toEqual(["Sin conexión", false, []]);
  press("Enter");
  // Noted without a wait, since the claim runs up to its request within the step itself.
  expect(claimed).toEqual(["d2"]);
});

test("the board says what to do, what it is worth, and how long there is", () => {
  const { ctx, texts } = fakeContext();
  show(
    [mission(1, 0, { target: 1 }), mission(2, 2), mission(3, 9, { claimed: true })],
    [mission(1, 1, { kind: "floor", target: 4 })],
  );
  game.drawMissions(ctx);
  expect(texts).toEqual(
    expect.arrayContaining(["Juega 1 partida", "Llega a la planta 4 en una partida", "+30 fichas", "+2 completadas"]),
  );
  expect(texts).toEqual(expect.arrayContaining(["Nuevas en 00:00:59", "Nuevas en 1d 3h", "25%", "1 / 3"]));
});
