/*
 * Feeds made-up frame times to the quality control and checks the level, the averages and the
 * sharpness that follow. Each test starts from a fresh set-up in automatic mode.
 */
import { beforeEach, expect, test } from "vitest";
import type { Game } from "../game/game";
import { G } from "../namespace";
import { setupPerf } from "./perf";
import { setupSettings } from "./settings";

/** All that the quality reads of the game. */
const game = { frame: 0 } as Game;

function frames(count: number, ms: number, playing = true): void {
  for (let i = 0; i < count; i++) G.Perf.sample(ms, playing);
}

beforeEach(() => {
  setupSettings();
  setupPerf();
  G.Settings.perfMode = "auto";
  G.game = game;
  // The step stays 0 in these tests, so each rise counts as soon and doubles `coolNeed`, up to
  // 3600.
  game.frame = 0;
});

test("slow play costs one level at a time, and a long fast stretch brings it back", () => {
  // The average passes 21 at the second frame, so the 41st slow one in a row is frame 42. The rise
  // resets the average and the count.
  frames(44, 40);
  expect(G.Perf.level).toBe(1);
  expect(G.Perf.coolNeed).toBe(1200); // the first rise came soon
  frames(30, 40);
  expect(G.Perf.level).toBe(1);
  frames(1000, 40);
  expect([G.Perf.level, G.Perf.fxK(), G.Perf.bolts()]).toEqual([3, 0.2, 8]);
  // The average needs 22 frames to fall below 18.5, then 3601 fast ones must pass: the drop comes
  // at frame 3622.
  frames(3700, 16);
  expect(G.Perf.level).toBe(2);
});

test("menus, pauses and the first frame say nothing about drawing", () => {
  frames(30, 40);
  frames(1, 300);
  expect(G.Perf.hot).toBe(0);
  frames(500, 40, false);
  frames(1, 0);
  expect([G.Perf.level, G.Perf.ema]).toEqual([0, 16.7]);
});

test("a display that gives few frames costs no quality, and a slow page gets fewer pixels in play alone", () => {
  const shown = (work: number) => {
    // With 6 ms of work a frame counts as 16.7 ms at most; with 30 ms it counts in full, and the
    // level rises at frames 43 and 86.
    for (let i = 0; i < 100; i++) G.Perf.sample(33.4, true, work);
    const sharpnessIn = (state: Game["state"]) => {
      game.state = state;
      return G.Perf.sharpness();
    };
    return [G.Perf.level, sharpnessIn("play"), sharpnessIn("pause")];
  };
  expect(shown(6)).toEqual([0, 2, 2]);
  expect(shown(30)).toEqual([2, 1.5, 2]);
});

test("the player's choice holds at once", () => {
  G.Settings.perfMode = "low";
  frames(1, 16);
  expect([G.Perf.level, G.Perf.fxK()]).toEqual([2, 0.35]);
  G.Settings.perfMode = "full";
  frames(1, 900);
  expect(G.Perf.level).toBe(0);
});
