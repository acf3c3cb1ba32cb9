/*
 * Plays the profile and build screens through a started game: keys, wheel and steps go in, and the
 * view, the state or the drawn texts are compared. All tests share one G, while a new game is
 * started before each of them. Account calls are replaced by spies, so each test decides what is
 * answered and when. Values assigned straight to G.Account outlive a test, because restoring the
 * spies does not undo them.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { BestRun, RunRecord } from "../../account/records";
import type { Game } from "../../game/game";
import { fakeContext } from "../../hud/kit/fake-context.fixture";
import { startGame } from "../../start-game";
import { lastScroll, shownItems } from "../build/build";
import { type ProfileView, shownRuns } from "./profile";

const { G, step } = startGame({ seed: 1 });
let game: Game;

/**
 * A complete run from which each test changes just what it is about. The mode is "classic" unless
 * stated otherwise, which matters for choosing the best run.
 */
const run = (changes: Partial<RunRecord> = {}): RunRecord => ({
  character: "zappet",
  final_dex: "0025",
  floor: 3,
  won: false,
  kills: 10,
  rooms: 5,
  items: [],
  duration_sec: 60,
  coop_players: 1,
  created_at: "2027-01-01T10:00:00Z",
  mode: "classic",
  ...changes,
});

beforeEach(() => {
  // Spies go first, so that the new game starts with the real methods. The mouse is parked far
  // outside the screen so that no button counts as hovered during the steps.
  vi.restoreAllMocks();
  game = startGame({ seed: 1 }).game;
  game.ctx = fakeContext().ctx;
  Object.assign(G.Input.mouse, { x: -999, y: -999, clicked: false, wheel: 0 });
  step(2);
});

test("the best run is a classic one where there is one, and the last is shown beside it", () => {
  const classic = run({ floor: 2 });
  const league = run({ floor: 9, mode: "liga", created_at: "2027-01-02T10:00:00Z" });
  const climb = run({ floor: 5, mode: "plateado", created_at: "2027-01-03T10:00:00Z" });
  // The view is cast from nothing but rows, so shownRuns may not need other fields for this
  // choice. Rows are given newest first.
  const shown = (...rows: RunRecord[]) => shownRuns({ rows } as ProfileView).map((each) => each.run);
  // Without a classic run the league's floor 9 beats the climb's floor 5. As soon as a classic run
  // is there it is the best one, though it reached only floor 2. The newest row, the climb, stands
  // beside it as the last.
  expect([shown(), shown(classic), shown(climb, league), shown(climb, league, classic)]).toEqual([
    [],
    [classic],
    [league, climb],
    [classic, climb],
  ]);
});

test("a build counts each item once, finds it whatever the accents, and scrolls no further than its rows", () => {
  const ids = G.ITEMS.slice(0, 78).map(({ id }) => id);
  // Picked from beyond the first 78, so it is not in the list yet and its presence in the search
  // result proves something.
  const accented = G.ITEMS.slice(78).find(({ name }) => /[áéíóú]/.test(name))!;
  const view = game.openBuild({ run: run({ items: [...ids, ids[0], "gone", accented.id] }) });
  const groups = shownItems(view);
  // The first item was put in twice and is one group with a count of 2. 77 groups still fit
  // without scrolling; the 78th brings one step.
  expect([groups[0].n, lastScroll(78), lastScroll(77)]).toEqual([2, 1, 0]);
  // NFD splits a letter from its accent and the replacement drops the accent, so "ó" is searched
  // as "O". Upper case checks that case is ignored too.
  view.q = accented.name.normalize("NFD").replace(/\p{M}/gu, "").toUpperCase();
  expect(shownItems(view).map(({ def }) => def.id)).toContain(accented.id);

  view.q = "";
  game.state = "profile";
  game.openProfile();
  game.buildView = view;
  // A strong turn of the wheel has to stop at the last step for these groups. Escape then closes
  // the build and leaves the profile open.
  G.Input.mouse.wheel = 5;
  step();
  expect(view.scroll).toBe(lastScroll(groups.length));
  G.Input.press("Escape");
  step();
  expect([game.buildView, game.state]).toEqual([null, "profile"]);
});

test("an answer for a build that was closed changes nothing", async () => {
  // The resolvers are kept so that answers arrive after both builds have been opened. Ada's answer
  // carries a run and comes while Kiwi's build is showing, so a mix-up would be visible in the
  // name, the run or the error.
  const answers: ((best: BestRun) => void)[] = [];
  vi.spyOn(G.Account, "hasServer", "get").mockReturnValue(true);
  vi.spyOn(G.Account, "fetchBestRun").mockImplementation(() => new Promise((resolve) => answers.push(resolve)));
  const opened = [game.openBestBuild("Ada"), game.openBestBuild("Kiwi")];
  answers[0]({ trainer_name: "Ada", avatar_dex: "0001", frame: null, run: run() });
  answers[1]({ trainer_name: "Kiwi", avatar_dex: "0005", frame: null, run: null });
  await Promise.all(opened);
  expect(game.buildView).toMatchObject({ name: "Kiwi", run: null, err: "Aún no tiene ninguna partida del clásico" });
});

test("other runs are asked for once, when somebody signs in, comes back or leaves", () => {
  const { Account } = G;
  vi.spyOn(Account, "fetchLeaderboard").mockResolvedValue([]);
  const asked = vi.spyOn(Account, "fetchRuns").mockRejectedValue(new Error("refused"));
  game.openProfile();
  // Each row follows from the one before. Coming back online asks again while local data is shown,
  // but not once the cloud's runs are there. A different user asks in spite of cloud data, and so
  // does signing out.
  const changes: [id: string | null, status: typeof Account.status, shown: "cloud" | "local", asked: number][] = [
    ["ana", "signedIn", "local", 1],
    ["ana", "offline", "local", 0],
    ["ana", "signedIn", "local", 1],
    ["ana", "offline", "cloud", 0],
    ["ana", "signedIn", "cloud", 0],
    ["eva", "signedIn", "cloud", 1],
    [null, "signedOut", "cloud", 1],
  ];
  for (const [id, status, source, times] of changes) {
    game.profView.source = source;
    // The user is a new object in each row, even for the same id, so a comparison by object would
    // ask too often and fail here.
    Object.assign(Account, { client: {}, user: id && { id, trainerName: id, avatarDex: "0025" }, status });
    asked.mockClear();
    // Three steps with one expected call show that the request is not repeated with each frame,
    // even though it is refused.
    step(3);
    expect([id, status, asked.mock.calls.length]).toEqual([id, status, times]);
  }
  // Assigned directly and not through a spy, so it has to be put back by hand for the next test.
  Account.client = null;
});

test("the profile of a device without an account tells so, and leads to one", () => {
  const sign = vi.spyOn(G.Account, "cardAction").mockResolvedValue();
  game.openProfile();
  const { ctx, texts } = fakeContext();
  game.drawProfile(ctx);
  expect(texts).toEqual(expect.arrayContaining(["Entrenador", "ESTE DISPOSITIVO", "0 partidas", "Iniciar sesión"]));
  // One step to the right leads from the back button to the account button, and Enter triggers it.
  // The state must still be "profile" afterwards, which rules out that "Volver" was pressed.
  for (const key of ["ArrowRight", "Enter"]) {
    G.Input.press(key);
    step();
  }
  expect([sign.mock.calls.length, game.state]).toEqual([1, "profile"]);
});
