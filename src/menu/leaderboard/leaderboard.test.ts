/*
 * Plays the leaderboard as a user would: rows are put in place of the server's answers, keys and
 * wheel go through the real input, and the texts drawn are read back from a fake context. `open`
 * fills and opens a board, `step` moves the game on, and `texts` draws it. A step that starts a
 * fetch needs `settle` after it before the answer can be seen. The game is made anew before each
 * test.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { BoardRow, LeagueRow } from "../../account/records";
import type { Game } from "../../game/game";
import { fakeContext } from "../../hud/kit/fake-context.fixture";
import { startGame } from "../../start-game";

const { G, step } = startGame({ seed: 1 });
let game: Game;

/**
 * Names what the order depends on; the other fields are the same for every trainer.
 */
const row = (trainer_name: string, wins: number, best_floor = 1, kills = 0): BoardRow => ({
  trainer_name,
  wins,
  best_floor,
  kills,
  avatar_dex: "0025",
  runs: 1,
  megas: 0,
  frame: null,
  title: null,
});

/**
 * A timer fires after the waiting promise callbacks, so mocked answers have reached the board by
 * then.
 */
const settle = () => new Promise((done) => setTimeout(done));

async function open(rows: BoardRow[], from: Game["state"] = "menu"): Promise<void> {
  // Must come before the opening, which fetches at once.
  vi.spyOn(G.Account, "fetchLeaderboard").mockResolvedValue(rows);
  // Opening remembers this state as the way back: "modes" stays "modes", and others lead to the
  // menu.
  game.state = from;
  game.openLeaderboard("classic");
  await settle();
}

function texts(): string[] {
  const { ctx, texts } = fakeContext();
  game.drawLeaderboard(ctx);
  return texts;
}

beforeEach(() => {
  // First, because it would also undo the spies set below.
  vi.restoreAllMocks();
  game = startGame({ seed: 1 }).game;
  game.ctx = fakeContext().ctx;
  // Far off the canvas, so that no row or button is hovered by chance.
  Object.assign(G.Input.mouse, { x: -999, y: -999, clicked: false, wheel: 0 });
  // Without a server `loadBoard` would end with an error before it fetches.
  vi.spyOn(G.Account, "hasServer", "get").mockReturnValue(true);
  // Seasons are optional: their failure is swallowed and must not disturb the boards.
  vi.spyOn(G.Account, "rankSeasons").mockRejectedValue(new Error("gone"));
  // In capitals, while the rows below say "Robin": the player's own row is found all the same.
  G.Account.user = { trainerName: "ROBIN" } as typeof G.Account.user;
});

test("equal trainers are ordered by floor, then by kills", async () => {
  // c leads with 2 wins. Among those with 1, floor 3 beats floor 2 despite a's 9 kills, and d's
  // single kill puts it before b.
  await open([row("a", 1, 2, 9), row("b", 1, 3), row("c", 2), row("d", 1, 3, 1)]);
  expect(game.boardRows().map(({ trainer_name }) => trainer_name)).toEqual(["c", "d", "b", "a"]);
});

test.each([
  [[row("Robin", 5), row("b", 4)], "¡Eres el Nº 1!"],
  [[row("b", 5, 2), row("Robin", 5)], "Empatas con el Nº 1"],
  [[row("b", 5), row("Robin", 4)], "Te faltan 1 victoria para el Nº 1"],
  [[row("b", 5), row("Robin", 2)], "Te faltan 3 victorias para el Nº 1"],
  [[row("b", 5)], "Aún no estás en la clasificación: ¡juega una partida!"],
])("it tells how far the first place is (%#)", async (rows, text) => {
  await open(rows);
  expect(texts()).toContain(text);
});

test("the list scrolls to its last row, and Back leads to where it was opened", async () => {
  await open(
    Array.from({ length: 14 }, (_, i) => row(`t${i}`, i)),
    "modes",
  );
  step();
  G.Input.mouse.wheel = 9;
  step();
  // 14 rows with 11 showing leave 3 to scroll, so a wheel of 9 stops there.
  expect(game.boardScroll).toBe(3);
  G.Input.press("Escape");
  step();
  expect(game.state).toBe("modes");
});

test("a board that did not come hides the others until the next question, and says nothing of the player's place", async () => {
  await open([row("a", 1)]);
  vi.spyOn(G.Account, "fetchLeaderboard").mockRejectedValue(new Error("gone"));
  // The "wins" board is still kept, but the failure of "kills" hides it too.
  await game.loadBoard("kills");
  const told = texts();
  expect(told).toContain("No se pudo cargar la clasificación");
  expect(told.filter((text) => text === "a" || text.startsWith("Aún no"))).toEqual([]);
  // "r" fetches again although the rows are there, and a new question clears the error. The answer
  // must be mocked before the step that asks.
  G.Input.press("r");
  vi.spyOn(G.Account, "fetchLeaderboard").mockResolvedValue([row("a", 1)]);
  step();
  await settle();
  expect(texts()).toContain("a");
});

test("keys reach a trainer's build, and Enter leads back from any row", async () => {
  await open([row("a", 3), row("b", 2)]);
  const build = vi.spyOn(game, "openBestBuild").mockResolvedValue();
  // Each key gets a step of its own, so that the two arrows count as two moves.
  const press = (...keys: string[]) => {
    for (const key of keys) {
      G.Input.press(key);
      step();
    }
  };
  // The first arrow goes from no choice to the first row, the second to the trainer b; the key "b"
  // then opens that build.
  press("ArrowDown", "ArrowDown", "b");
  expect(build).toHaveBeenCalledWith("b", "0025");
  press("Enter");
  expect([build.mock.calls.length, game.state]).toEqual([1, "menu"]);
});

test("the league keeps its own order, and shows no time as a dash", async () => {
  const league = (trainer_name: string, best_time: number | null): LeagueRow => ({
    trainer_name,
    best_time,
    best_gyms: 3,
    best_elite: 0,
    champs: 0,
    runs: 1,
    avatar_dex: "0025",
  });
  // The trainer without a time comes first on purpose: sorting by time would turn them round.
  vi.spyOn(G.Account, "ligaLeaderboard").mockResolvedValue([league("slow", null), league("fast", 0)]);
  await open([]);
  G.Input.press("e");
  step();
  await settle();
  expect(game.boardRows().map(({ trainer_name }) => trainer_name)).toEqual(["slow", "fast"]);
  const absent = "Aún no estás en la clasificación: ¡juega una partida!";
  // A time of 0 is a real time and reads "0:00"; null alone gives the dash here.
  expect(texts()).toEqual(expect.arrayContaining(["—", "0:00", "3/8", absent]));
  // One league run in the profile is enough to drop the invitation, even though the player has no
  // row.
  G.Account.profile = { stats: { liga: { runs: 1 } } } as typeof G.Account.profile;
  expect(texts()).not.toContain(absent);
});
