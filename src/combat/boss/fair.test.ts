/**
 * What is shown is what hits, and whoever reacts gets away: every move that warns on the ground, against somebody who
 * stays and somebody who leaves. A new move is in here by itself.
 */
import { expect, test } from "vitest";
import { bossFight } from "./boss.fixture";
import type { MoveName } from "./moves/moves";
import { OWN_MOVES } from "./moves/own";
import { type Walk, walkFrom } from "./walker.fixture";

/** Where the warning is for the shots themselves. Those that burst out of other moves are seen coming, and dodged. */
const POURS: MoveName[] = ["beam", "hyper", "hydro", "hyperx", "cannon", "laser", "flame"];

/** What these show is no dangerous ground but where shots will come from; copies are tried as what they copy. */
const LEFT_OUT: MoveName[] = ["cross", "quake", "finale", "copy", "copy2"];

/** Nobody gets away just by leaving what is shown. */
const UNFAIR: Record<string, string> = {
  flame: "it turns after its target, slower than anybody walks: walk on",
  roll: "only its first way is shown; where it comes off the walls, one sees",
};

/** These catch the slowest of all creatures now and then. */
const ONLY_SLOW_ONES = ["hyperx", "laser", "chain:3:x", "meteor:1:b", "rain:8:meteor"];

const SLOWEST = 3.24;
const USUAL = 4;
/** In front of the boss and beside it, near and far, in a corner and by a wall. */
const PLACES = [
  { x: 512, y: 400 },
  { x: 300, y: 300 },
  { x: 700, y: 250 },
  { x: 880, y: 460 },
  { x: 130, y: 480 },
];
const VARIANTS = [
  "chain:3:x",
  "chain:3:gb",
  "dive:2",
  "meteor:1:b",
  "flame:2",
  "rain:8:meteor",
  "zone:acid:4",
  "sweep:2",
];

const { MOVES } = bossFight().G.BossKit;
const nameOf = (text: string) => text.split(":")[0] as MoveName; // all of them are names
const TEXTS = [...new Set([...Object.keys(MOVES), ...Object.keys(OWN_MOVES), ...VARIANTS])].filter(
  (text) => !LEFT_OUT.includes(nameOf(text)),
);

function walks(text: string, speed: number): Walk[] {
  return PLACES.map((place, i) => walkFrom(place, speed, text, POURS.includes(nameOf(text)), 1 + (i % 2)));
}

const catches = (text: string, speed: number): boolean => walks(text, speed).some(({ hit }) => hit);

test.each(TEXTS)("%s hits whoever stays in its warning, and lets go whoever leaves", (text) => {
  const stays = walks(text, 0);
  if (!stays.some(({ warned }) => warned)) return;
  expect(stays.filter(({ inside, near, hit }) => (hit ? !near : inside))).toEqual([]);
  const caught = catches(text, USUAL) ? "everybody" : catches(text, SLOWEST) ? "the slowest" : "nobody";
  expect(caught).toBe(text in UNFAIR ? "everybody" : ONLY_SLOW_ONES.includes(text) ? "the slowest" : "nobody");
});
