/*
 * Plays the catalogue as a player would, with key presses, clicks and direct calls on the game,
 * and compares the state, the list and the leader that result. One start gives the shared `G` and
 * `step`, while `game` is replaced before each test. Small helpers turn a creature into its cell
 * and a click into one step, so the checks follow the real path from input through the update to
 * the choice. Settings, query, pointer and unlocks live outside a single test's reach and are put
 * back first.
 */
import { beforeEach, describe, expect, test, vi } from "vitest";
import type { CharacterDef } from "../../data/creature";
import type { Game } from "../../game/game";
import type { SavedRunInfo } from "../../game/saved-run/past";
import { startGame } from "../../start-game";
import { cellRect } from "./grid";
import { PARTS } from "./layout";

const { G, step } = startGame({ seed: 1 });
let game: Game;

const byDex = (dex: string): CharacterDef => G.CHARACTERS.find((char) => char.dex === dex)!; // all of the catalogue
const [LOCKED, MATE, OTHER] = ["0010", "0004", "0007"].map(byDex);
const found = () => game.collList().map(({ dex }) => dex);
const shown = () => game.collList()[game.collIdx];

beforeEach(() => {
  vi.restoreAllMocks();
  game = startGame({ seed: 1 }).game;
  // A deep copy, so that a test which changes a setting leaves `DEFAULTS` as it was; one test
  // below compares against it.
  Object.assign(G.Settings, structuredClone(G.Settings.DEFAULTS));
  G.query.all = undefined;
  G.Confirm = undefined;
  // Far off the screen, so that no cell or button counts as hovered.
  Object.assign(G.Input.mouse, { x: -999, y: -999, clicked: false, down: false });
  game.save.unlocks = { [OTHER.unlock!]: true };
  step(2);
});

function press(...keys: string[]): void {
  for (const key of keys) {
    G.Input.press(key);
    step();
  }
}

function click({ x, y }: { x: number; y: number }): void {
  // Three pixels in from the corner, so that the point lies inside the rectangle and not on its
  // edge.
  Object.assign(G.Input.mouse, { x: x + 3, y: y + 3, clicked: true });
  step();
}

const cellOf = (char: CharacterDef) => cellRect(game.collList().indexOf(char));

describe("who is chosen starts the next run", () => {
  // The keys narrow the list to 0004, 0007 and 0025 with the highlight on the last: `d` is clamped
  // there, and two `a` lead to 0004.
  const WAYS: [device: string, choose: () => void][] = [
    ["keys", () => press("Tab", "Tab", "d", "a", "a", "Enter")],
    ["a click and the button", () => [cellOf(MATE), PARTS.action].forEach(click)],
    ["two clicks", () => [cellOf(MATE), cellOf(MATE)].forEach(click)],
  ];

  test.each(WAYS)("by %s", (_, choose) => {
    game.openCollection();
    step();
    choose();
    expect([game.state, game.selectedChar()]).toEqual(["menu", MATE]);
    game.openModes();
    press("Enter");
    expect([game.state, game.runChar]).toEqual(["play", MATE]);
  });

  test("but not two clicks with a pause, and nobody who is still to be found", () => {
    game.openCollection();
    click(cellOf(MATE));
    // Longer than the 22 steps of a double click, so the next click counts as a first one and
    // chooses nobody.
    step(30);
    click(cellOf(MATE));
    click(cellOf(LOCKED));
    press("Enter");
    expect([game.state, game.selectedChar().id]).toEqual(["gacha", G.Settings.DEFAULTS.selectedChar]);
  });
});

describe("a saved run", () => {
  // Gives how often the question was asked, how often the run was settled, and who leads
  // afterwards. The mocks are made anew in each call, so the counts don't add up.
  const choose = async (char: CharacterDef, agreed: boolean) => {
    const ask = vi.fn(async () => agreed);
    G.Confirm = { open: false, close() {}, ask };
    const saved = { char: "zappet", name: "Zappet", floor: 3, team: { i: 0, m: [{ c: MATE.id }] } };
    game.savedRunInfo = () => saved as SavedRunInfo; // all that the question tells
    game.settleSavedRun = vi.fn();
    game.collectionPick(char);
    // The answer arrives in a promise callback, which has to run before the counts are read.
    await Promise.resolve();
    return [ask.mock.calls.length, vi.mocked(game.settleSavedRun).mock.calls.length, game.selectedChar().id];
  };

  // The saved run is led by zappet with MATE in its team. OTHER would end it and is asked about;
  // MATE comes along, so there is no question.
  test("ends only for somebody new, and only on a yes", async () => {
    expect(await choose(OTHER, false)).toEqual([1, 0, "zappet"]);
    expect(await choose(OTHER, true)).toEqual([1, 1, OTHER.id]);
    expect(await choose(MATE, false)).toEqual([0, 0, MATE.id]);
  });
});

test("searching goes by number or by name, whatever the accents", () => {
  game.openCollection();
  const search = (q: string) => {
    game.collSetFilter("q", q);
    return found();
  };
  // A number has to match as a whole with leading zeros left out: 6 finds 0006 but not 0026. Names
  // match in part.
  expect([search("6"), search("006"), search(" ZÁPpet ")]).toEqual([["0006"], ["0006"], ["0025"]]);
  expect([search("6z"), search("zapp")]).toEqual([[], ["0025", "0026"]]);
  G.query.all = "1"; // the mega forms come out of hiding
  expect(search("6")).toEqual(["0006", "0006m"]);
});

test("filters keep the highlight where they can, and the region follows the leader", () => {
  game.openCollection();
  game.collSetFilter("own", "own");
  expect([found(), shown().dex]).toEqual([["0004", "0007", "0025"], "0025"]);
  game.collSetFilter("own", "miss");
  expect(shown().dex).toBe(found()[0]);
  game.collSetFilter("reg", "4");
  // Opening again sets the region to the leader's and empties the search, but keeps the ownership
  // filter.
  game.openCollection();
  expect(game.collFilters()).toEqual({ own: "miss", reg: "0", q: "" });

  game.collSetFilter("own", "own");
  game.toggleFav(OTHER);
  game.toggleFav(MATE);
  game.collSetFilter("own", "fav");
  // `d` moves from 0004 to 0007 and `f` takes that one out of the favourites. The list shrinks to
  // one, and the highlight is pulled back from place 1 to 0.
  press("d", "f");
  expect([found(), shown()]).toEqual([["0004"], MATE]);
});

test("one key tries on all looks, one after the other", () => {
  G.query.all = "1";
  game.openCollection();
  game.collSetFilter("q", "4");
  // The second press comes round from the shiny look to the plain one.
  const worn = [1, 2].map(() => {
    press("c");
    return game.showDex(shown());
  });
  expect(worn).toEqual(["0004s", "0004"]);
});

test("the mega region is gone with its banner", () => {
  G.query.all = "1";
  game.openCollection();
  game.collSetFilter("reg", "9");
  expect(game.collCounts()["9"][1]).toBe(found().length);
  // The filter still holds the mega region here; reading it has to fall back to all regions.
  G.query.all = undefined;
  expect([game.collFilters().reg, found().some((dex) => dex.endsWith("m"))]).toEqual(["all", false]);
});

describe("for a place in the team", () => {
  const toPlace = (slot: number) => {
    game.openTeam();
    // The slot's remove button is passed over, since Enter on it would not open the catalogue.
    game.teamFocus = game.teamButtons().findIndex(({ i, act }) => i === slot && act !== "remove");
    press("Enter");
  };

  test("it takes whoever is chosen and leads back", () => {
    toPlace(1);
    expect(shown()).toBe(game.selectedChar());
    click(cellOf(MATE));
    press("Enter");
    expect([game.state, game.teamPick, G.Team.chars(game)[1]]).toEqual(["team", null, MATE]);
    toPlace(1);
    press("Escape");
    expect(game.state).toBe("team");
  });

  test("the way to the gacha ends there", () => {
    toPlace(1);
    click(cellOf(LOCKED));
    press("Enter");
    expect([game.state, game.gachaRegion]).toEqual(["gacha", 0]);
    // The state is set by hand, so only the cleared `teamPick` can make Escape lead to the menu
    // and not to the team.
    game.state = "menu"; // where the gacha leads back to
    game.menuAct("collection");
    press("Escape");
    expect(game.state).toBe("menu");
  });

  test("and a place left open by any other way is forgotten in the home menu", () => {
    toPlace(2);
    game.state = "menu";
    game.menuAct("collection");
    expect(game.teamPick).toBeNull();
  });
});

test("a costume, a shiny look and a mega form's colours are worn one at a time", () => {
  G.query.all = "1";
  const mega = byDex("0006m");
  game.openCollection();
  click(cellOf(MATE));
  click(PARTS.shiny);
  expect(game.showDex(MATE)).toBe("0004s");
  click(PARTS.plain);
  expect(game.showDex(MATE)).toBe("0004");
  click(cellOf(mega));
  // Fixed screen numbers for the second look's button, not taken from `variantRect`: they have to
  // follow when the layout moves. A second click there takes the look off again.
  const second = { x: 743, y: 444 };
  click(second);
  expect(game.showDex(mega)).toBe("0006m~2");
  click(second);
  expect(game.showDex(mega)).toBe("0006m");
});
