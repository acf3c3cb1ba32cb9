/*
 * Drives the mode screen with simulated pointer and key input, then checks the chosen card, the
 * state and the recorded run options. Before each test a new game gets a `startRun` that only
 * records, so no run begins.
 */
import { beforeEach, expect, test } from "vitest";
import type { Game } from "../game/game";
import type { RunOptions } from "../game/run/run";
import { startGame } from "../start-game";
import { offeredModes } from "./cards";
import type { LeagueModule } from "./league/league";
import type { MountainModule } from "./mountain/mountain";

const { G, step } = startGame({ seed: 1 });
let game: Game;
let started: RunOptions[] = [];

beforeEach(() => {
  game = startGame({ seed: 1 }).game;
  started = [];
  game.startRun = (_char, options = {}) => {
    started.push(options);
    return undefined;
  };
  const yes = { allowed: () => true };
  G.Liga = yes as LeagueModule; // all that the screen asks of them
  G.Plateado = yes as MountainModule;
  G.Coop.allowed = () => false;
  // Off every card: the first step counts the pointer as moved and would otherwise choose the card
  // under it.
  Object.assign(G.Input.mouse, { x: -999, y: -999, clicked: false });
  game.openModes();
  step();
});

function tap(x: number, y: number): void {
  Object.assign(G.Input.mouse, { x, y, clicked: true });
  step();
}

test("a tap on another card chooses it, and only the next one starts it", () => {
  expect([offeredModes(), game.modeIdx]).toEqual([["liga", "classic", "plateado"], 1]);
  tap(230, 200);
  // The tap moved the choice from 1 to 0, but the click is judged against the card chosen before
  // it.
  expect([game.modeIdx, started]).toEqual([0, []]);
  tap(230, 200);
  expect(started).toEqual([{ mode: "liga" }]);
});

test("a double click on PLAY does not lead back", () => {
  // Set before opening, because `openModes` remembers this spot and ignores Back there for 30
  // steps; 514 already differs.
  Object.assign(G.Input.mouse, { x: 512, y: 545 });
  game.openModes();
  tap(512, 545);
  expect(game.state).toBe("modes");
  tap(514, 545);
  expect(game.state).toBe("menu");
});

test("the mountain's switches do not start it, and its week decides the seed", () => {
  G.Input.press("e");
  // Lets the card finish growing, since the taps below use offsets scaled by 1.12.
  step(60);
  tap(794, 270 + 104 * 1.12);
  expect([game.modeIdx, game.mpKind, started]).toEqual([2, "semana", []]);
  tap(794 + 72 * 1.12, 270 + 104 * 1.12);
  expect([game.mpKind, G.Account.toastMsg?.text]).toEqual(["semana", "El Modo Maestro se abre al vencer a Cierzo"]);
  G.Account.plateadoWeek = () => "semana-2027-01";
  G.Input.press("Enter");
  step();
  expect(started).toEqual([
    { mode: "plateado", master: false, week: "semana-2027-01", seed: G.M.hashStr("semana-2027-01") },
  ]);
});
