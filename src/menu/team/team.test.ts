/*
 * Plays the team screen and the type chart as a player would: a key is pressed, a frame is
 * stepped, and the buttons, the team or the state are read back. The step function and the globals
 * come from one start and are shared, while each test gets a game of its own. Before each test the
 * team is set to the same three members and the pointer is moved off the stage, so the expected
 * focus can be counted from the first button.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { Game, GameState } from "../../game/game";
import { startGame } from "../../start-game";
import { bestOn } from "./coverage-draw";
import { pointedMatchup } from "./type-chart";

const { G, step } = startGame({ seed: 1 });
let game: Game;

beforeEach(() => {
  vi.restoreAllMocks();
  game = startGame({ seed: 1 }).game;
  G.query.all = "1";
  Object.assign(G.Settings, { selectedChar: "zappet", teamMates: ["braskit", "burbil"] });
  Object.assign(G.Input.mouse, { x: -999, y: -999, clicked: false });
  step(2);
  game.openTeam();
});

/**
 * Names the button that has the focus after the key, with its slot if it has one: "remove 0" on
 * the first card, but just "dex" where i is -1.
 */
function press(key: string): string {
  G.Input.press(key);
  step();
  const { act, i } = game.teamButtons()[game.teamFocus ?? 0];
  return i < 0 ? act : `${act} ${i}`;
}

const ids = () => G.Team.chars(game).map(({ id }) => id);

test("each screen has its music", () => {
  const former = G.Music.menu;
  G.Music.menu = (key) => `M:${key}`;
  const keys = (["collection", "team", "typechart"] satisfies GameState[]).map((state) => {
    game.state = state;
    return game.musicKey();
  });
  // Put back before the check, so that a failing expectation does not leave the replacement in
  // place for later tests.
  G.Music.menu = former;
  expect(keys).toEqual(["M:dex", "M:team", "M:team"]);
});

test("the focus goes to what lies closest on that side", () => {
  // From "dex", going up, the chart costs 232 + 2.5 × 4 = 242 and "lead 2" costs 290 + 2.5 × 0.5 =
  // 291.25, so the chart comes first.
  expect(["d", "s", "ArrowRight", "w", "w"].map(press)).toEqual(["remove 0", "back", "dex", "chart", "lead 2"]);
});

test("the leader leaves while somebody can follow", () => {
  const error = vi.spyOn(G.Audio, "error");
  press("d");
  press("Enter");
  expect(ids()).toEqual(["braskit", "burbil"]);
  // The focus is still on index 1, which is now the new leader's "remove". This press takes
  // braskit out, and the next finds the button off and only sounds the error.
  press("Enter");
  press("Enter");
  expect([ids(), error.mock.calls.length]).toEqual([["burbil"], 1]);
  expect(game.teamButtons().map(({ act }) => act)).toEqual(["change", "remove", "add", "add", "chart", "back", "dex"]);
});

test("the best on a floor is who hits hardest there, and of equals the earlier one", () => {
  const [bolt, fire] = G.Team.chars(game);
  const [wood] = G.FLOORS; // full of bugs
  // Equal to fire in all but its id, so the order in the list alone decides between them.
  const twin = { ...fire, id: "twin" };
  expect([bestOn(wood, [bolt, fire]), bestOn(wood, [fire, twin]), bestOn(wood, [twin, fire])]).toEqual([
    fire,
    fire,
    twin,
  ]);
});

test("the chart answers for the cell under the pointer, and leads back", () => {
  const at = (x: number, y: number) => {
    Object.assign(G.Input.mouse, { x, y });
    const pointed = pointedMatchup();
    return pointed && `${pointed.attacker} ${pointed.defender}`;
  };
  const [first, second] = G.Types.list();
  // The corner lies at 30, 64; a cell and its gap take 23.
  expect([at(53, 87), at(75, 87), at(76, 87), at(53, 110)]).toEqual([
    ...[`${first} ${first}`, `${first} ${first}`, `${first} ${second}`, `${second} ${first}`],
  ]);
  // One unit left of the first cell gives column -1. With 18 elements the cells end at 53 + 18 ×
  // 23 = 467 across and 87 + 414 = 501 down.
  expect([at(52, 87), at(467, 87), at(53, 501)]).toEqual([null, null, null]);
  Object.assign(G.Input.mouse, { x: -999, y: -999 });
  Object.assign(game, { state: "typechart", chartFrom: "team" });
  press("Escape");
  expect(game.state).toBe("team");
});
