/*
 * Runs the home menu in a whole game started from a fixed seed, driven by key presses and single
 * steps. The first tests check pure layout and the paths of the focus; the later ones change
 * settings, screens or methods of the game and watch what the next steps make of them. `G` is
 * shared by all the tests, while `game` is made anew before each, so what a test changes on `G`
 * can reach the ones after it.
 */
import { beforeEach, expect, test } from "vitest";
import type { AccountOverlay } from "../../account/account";
import { page } from "../../core/page";
import type { Game, GameState } from "../../game/game";
import type { SavedRunInfo } from "../../game/saved-run/past";
import { offeredModes } from "../../modes/cards";
import { set } from "../../namespace";
import { areFaultsRead } from "../../net/report/faults";
import type { ReportModule } from "../../net/report/report";
import { startGame } from "../../start-game";
import type { Way } from "../controls";
import { installScreens } from "../screens";
import { MENU_ENTRIES } from "./actions";
import { dropdownRect, entryRects, neighbour, SLOTS, type Slot } from "./layout";

/**
 * `G` and `step` are taken once and serve all the tests; the game of this first start is not used.
 */
const { G, step } = startGame({ seed: 1 });
let game: Game;

/**
 * A key counts only once a step has read it, so each press is followed by one.
 */
function press(key: string): void {
  G.Input.press(key);
  step();
}

beforeEach(() => {
  game = startGame({ seed: 1 }).game;
  // Far outside every control, so that no hover moves the focus while keys are tested.
  Object.assign(G.Input.mouse, { x: -999, y: -999, clicked: false });
  step(2);
});

const focus = (): Slot => SLOTS[game.menuIdx];

test("the menu lies in the middle of the window, whatever its shape", () => {
  // Places 0, 5 and 12 of `SLOTS`: the great button, the board and the MENU button.
  const corners = () => [game.mainMenuRects()[0], game.mainMenuRects()[5], game.mainMenuRects()[12], G.menuAnchor()];
  // The middle of this window is 600, 340 and that of the frame 512, 288, so everything moves by
  // 88, 52: the great button goes from 362, 476 to 450, 528.
  Object.assign(G, { view: { x0: -100, x1: 1300, y0: -20, y1: 700 } });
  expect(corners()).toEqual([
    { x: 450, y: 528, w: 300, h: 84 },
    { x: 104, y: 424, w: 56, h: 56 },
    { x: 1056, y: 70, w: 40, h: 36 },
    { top: 114, bottom: 178 },
  ]);
  // A window of the frame's own size moves nothing, and the bare design numbers come out.
  Object.assign(G, { view: { x0: 0, x1: 1024, y0: 0, y1: 576 } });
  expect(corners()).toMatchObject([
    { x: 362, y: 476 },
    { x: 16, y: 372 },
    { x: 968, y: 18 },
    { top: 62, bottom: 126 },
  ]);
});

test("on a phone the list's entries are as high as a fingertip, and it ends within the window", () => {
  const fingertip = 62;
  G.Mobile.is = true;
  const { y, h } = dropdownRect(MENU_ENTRIES.length);
  const [entry] = entryRects(MENU_ENTRIES.length);
  // Put back before the first check, since a failing one would leave the later tests on a phone.
  G.Mobile.is = false;
  expect(entry.h).toBeGreaterThanOrEqual(fingertip);
  // The list begins at 62 and needs 40 plus 64 for each entry: seven end at 550, an eighth at 614
  // would pass the height of 576.
  expect(y + h, "the list is full: let another page open the new one").toBeLessThanOrEqual(G.C.H);
});

test("keys reach every control, and pass over what is not there", () => {
  const tour = (from: Slot, ways: string, ...absent: Slot[]) =>
    ways.split(" ").map((way) => {
      // Where there is no neighbour the focus stays, as with the second "team" below. The list of
      // absent slots replaces `isOffered`, so the result does not depend on the page.
      from = neighbour(from, way as Way, (slot) => !absent.includes(slot)) ?? from;
      return from;
    });
  expect(tour("main", "left down down down right")).toEqual(["collection", "board", "team", "main", "missions"]);
  expect(tour("missions", "down down down down up up")).toEqual(["friends", "clan", "chat", "main", "team", "team"]);
  expect(tour("missions", "up left left down")).toEqual(["menu", "fs", "profile", "gacha"]);
  expect(tour("missions", "up left right", "fs")).toEqual(["menu", "profile", "menu"]);
  // Friends, clan and chat are skipped one after the other in the same direction, until the great
  // button is reached.
  expect(tour("missions", "down", "friends", "clan", "chat")).toEqual(["main"]);
});

test("a release offers company, shared runs and reports only where its operator has set them up", () => {
  const offered = () => [
    game.mainMenuRects().filter(({ w }) => w > 0).length,
    offeredModes().includes("coop"),
    areFaultsRead(),
  ];
  G.canFullscreen = () => true;
  G.Report = { lastError: () => "" } as ReportModule; // all that is asked of it
  const { query } = G;
  G.query = {};
  expect(offered()).toEqual([SLOTS.length, true, true]);
  page.globals.GLW_BUILD = "1";
  // The three that go are friends, clan and chat.
  expect(offered()).toEqual([SLOTS.length - 3, false, false]);
  page.globals.GLW_REPORTS = "faults@example.org";
  expect(offered()).toEqual([SLOTS.length - 3, false, true]);
  G.Supa.URL = "https://example.org";
  expect(offered()).toEqual([SLOTS.length, true, true]);
  G.Supa.URL = "";
  // Query, report module and globals are put back for the tests that follow.
  set(G, { query, Report: undefined });
  page.globals = {};
});

test("a state entered in a step is run from the next one on, and never behind an account screen", () => {
  const ran: string[] = [];
  const screen = (name: GameState, next?: GameState) => ({
    music: "calm" as const,
    draw() {},
    step(on: Game) {
      ran.push(name);
      if (next) on.state = next;
    },
  });
  installScreens({ wiki: screen("wiki", "patches"), patches: screen("patches") });
  game.state = "wiki";
  // Two steps, one for each screen: the state set by "wiki" takes effect only in the second.
  step(2);
  expect(ran).toEqual(["wiki", "patches"]);
  G.Account.ui = { visible: true, isPage: false } as AccountOverlay; // all that a step reads
  step();
  G.Account.ui = undefined;
  // Still two, so the step behind the visible account screen ran neither.
  expect(ran).toHaveLength(2);
});

test("from the menu into a run and back", () => {
  press("Enter");
  expect(game.state).toBe("modes");
  press("Escape");
  expect(game.state).toBe("menu");
  // The first Enter opens the modes again, the second takes the one already chosen there.
  press("Enter");
  press("Enter");
  expect([game.state, game.runMode, game.runChar?.id]).toEqual(["play", "classic", "zappet"]);
});

test("a saved run takes the great button, and a lost one says so", () => {
  game.menuIdx = SLOTS.indexOf("menu");
  game.savedRunInfo = () => ({ char: "zappet" }) as SavedRunInfo; // all that the button asks for
  game.resumeRun = () => false;
  // The steps before the test saw no saved run. Now the button means something else, which pulls
  // the focus back from "menu".
  step();
  expect(focus()).toBe("main");
  press("Enter");
  expect([game.state, G.Account.toastMsg?.text]).toEqual(["menu", "No se pudo cargar la partida guardada"]);
});
