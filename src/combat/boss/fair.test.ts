/**
 * What is shown is what hits, and whoever reacts gets away: every move of every boss, against somebody who stays and
 * somebody who leaves. A new one is in here by itself.
 */
import { expect, test } from "vitest";
import type { Vector } from "../../core/math";
import { bossFight } from "./boss.fixture";
import type { MoveName } from "./moves/moves";
import { type Walk, walkFrom } from "./walker.fixture";

/** Where the warning is for the shots themselves. Those that burst out of other moves are seen coming, and dodged. */
const POURS: MoveName[] = ["beam", "hyper", "hydro", "hyperx", "cannon", "laser", "flame"];

/** These show where shots will come from, or bars that rise; copies are tried as what they copy. */
const LEFT_OUT: MoveName[] = ["cross", "quake", "finale", "cage", "copy", "copy2"];

/** What usual creatures walk a step, and the slowest of all. */
const SPEEDS = [4, 3.24];
/** In front of the boss and beside it, near and far, in a corner and by walls. */
const PLACES = [
  { x: 815, y: 250 },
  { x: 213, y: 293 },
  { x: 512, y: 400 },
  { x: 300, y: 300 },
  { x: 700, y: 250 },
  { x: 880, y: 460 },
  { x: 130, y: 480 },
];

const { G } = bossFight();
const nameOf = (text: string) => text.split(":")[0] as MoveName; // all of them are names
const sizeOf = (key: string): number => new G.Boss(key, 0, 0, null).r;

/** Who makes each move as it stands in the rows: the biggest of them, from whom one has farthest to go. */
const MAKERS = new Map<string, string>();
for (const key of Object.keys(G.BOSSES).sort((one, other) => sizeOf(one) - sizeOf(other))) {
  const { moves, phase2, phase3 = [] } = G.BOSSES[key];
  for (const text of [...moves, ...phase2, ...phase3]) if (!LEFT_OUT.includes(nameOf(text))) MAKERS.set(text, key);
}

function walks(text: string, key: string, speed: number): (Walk & { from: Vector })[] {
  const pours = POURS.includes(nameOf(text));
  return PLACES.map((from, i) => ({ from, ...walkFrom(from, speed, key, text, pours, 1 + (i % 2)) }));
}

const caughtFrom = (text: string, key: string, speed: number): Vector[] =>
  walks(text, key, speed).flatMap(({ hit, from }) => (hit ? from : []));

test.each([...MAKERS])("%s of %s hits only where it warned, and lets go whoever leaves", (text, key) => {
  const stays = walks(text, key, 0);
  expect(stays.filter(({ inside, near, hit }) => (hit ? !near : inside))).toEqual([]);
  if (!stays.some(({ near }) => near)) return; // nothing to leave
  for (const speed of SPEEDS) expect(caughtFrom(text, key, speed), `at speed ${speed}`).toEqual([]);
});
