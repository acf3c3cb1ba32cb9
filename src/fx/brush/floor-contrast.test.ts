/*
 * Checks the two promises of the floor colours: which colours get lost on a floor of similar hue,
 * and that edges stay visible on the game's grounds. The first part puts a bare room with one
 * floor colour into `G.game` and asks `drowns`. The second gathers palettes from the floor
 * generator and measures edges against them directly, without a room.
 */
import { expect, test } from "vitest";
import { startGame } from "../../start-game";
import type { Palette } from "../../world/floors/floor";
import { contrast, drowns, edgeOn, groundOn } from "./floor-contrast";

const { G } = startGame({ seed: 1 });
const [GRASS, NIGHT, STONE] = ["#3b5f2e", "#2a3a66", "#6a6a6e"];

// Hues less than 42 degrees apart drown: the leaf is at about 110 and the grass at 104, but the
// flame at 21. Pebble and stone are too grey to have a hue. The leaf returns on three floors, so
// answers remembered for an earlier floor must be dropped.
test.each([
  ["a leaf", "#6fdc5a", GRASS, true],
  ["a beetle", "#b8d24a", GRASS, true],
  ["a flame", "#ff6a1a", GRASS, false],
  ["a leaf", "#6fdc5a", NIGHT, false],
  ["a drop", "#4fb3ff", NIGHT, true],
  ["a pebble", "#8a8a8a", GRASS, false],
  ["a leaf", "#6fdc5a", STONE, false],
])("%s of %s on a floor of %s drowns: %s", (_name, color, floor, answer) => {
  G.game = { room: { look: { pal: { floor } } } } as typeof G.game; // all that is asked of it
  expect(drowns(color)).toBe(answer);
});

/** Every ground that one can fight on, by its floor's name. */
function allGrounds(): Map<string, Palette> {
  const grounds = new Map<string, Palette>();
  for (let index = 0; index < 140; index++) {
    for (const mode of ["classic", "liga", "plateado"] as const) {
      for (const struct of [1, 2]) {
        for (let seed = 0; seed < 6; seed++) {
          const { name, pal } = G.floorDefFor(index, mode, struct, seed);
          grounds.set(name, pal);
        }
      }
    }
  }
  const [first] = G.FLOORS;
  for (const skin of [G.devilSkin(first), G.angelSkin(first)]) grounds.set(skin.name, skin.pal);
  return grounds;
}

test("whoever fights, and every shot that hurts, has an edge that stands out from every floor and what is laid into it", () => {
  const colors = [...Object.values(G.ELEM).map(({ color }) => color), ...Object.values(G.ShotPix.PAL).flat()];
  const lost: string[] = [];
  for (const [name, pal] of allGrounds()) {
    for (const strength of ["clear", "bright"] as const) {
      for (const color of [...colors, pal.floorLight]) {
        const edge = edgeOn(pal, color, strength);
        // White and black push `groundOn` to the ends of its band, the hardest cases for an edge.
        // A clear edge of light 0.26 on a dark ground of 0.1 gives 0.31 / 0.15, about 2.07, so
        // there is little room to move either limit.
        const laid = ["#ffffff", "#000000", color].map((any) => groundOn(pal, any));
        const least = Math.min(...[pal.floor, pal.floor2, ...laid].map((ground) => contrast(edge, ground)));
        if (least < 2) lost.push(`${color} (${edge}) on ${name}: ${least.toFixed(2)}`);
      }
    }
  }
  // Failures are collected first, so one run names every losing pair with its contrast.
  expect(lost).toEqual([]);
});
