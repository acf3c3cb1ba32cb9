/*
 * Runs the crew module inside a started game: its market hours, the names and manifest entries of
 * its pictures, and the emblem drawn before its picture has loaded.
 */
import { expect, test } from "vitest";
import { fakeContext } from "../hud/kit/fake-context.fixture";
import { startGame } from "../start-game";

const { G } = startGame({ seed: 1 });
const Brigand = G.Brigand;

// The rows fit hours from 21:00 to 07:00 on a clock one hour ahead of UTC in January and two in
// July: 19:00Z in July leaves ten hours, or 36,000,000 ms.
test.each([
  ["2024-01-15T19:59:59.500Z", false, 500],
  ["2024-07-15T19:00:00Z", true, 36_000_000],
  ["2024-07-15T04:30:00.250Z", true, 1_799_750],
  ["2024-01-15T06:00:00Z", false, 50_400_000],
])("at %s the night market is open: %s", (time, open, msLeft) => {
  expect(Brigand.clock(new Date(time))).toEqual({ open, msLeft });
});

test("a crew picture is its creature's, with an owner in its name", () => {
  const { manifest, name } = G.Sprites;
  expect(["0052bd", "0052", "52bd", "0052bdx", null].map(Brigand.isAvatar)).toEqual([true, false, false, false, false]);
  expect([Brigand.baseOf("0052bd"), Brigand.baseOf("0052s")]).toEqual(["0052", "0052s"]);
  expect([name("0052bd"), name("0202bd"), Brigand.nameOf("0001bd")]).toEqual([
    `${name("0052")} de la Banda Brigand`,
    name("0202"),
    null,
  ]);
  // The crew entry has this one as its prototype, so a later write shows through; a copy would
  // miss it.
  manifest["0052"].shadow = 2; // learnt later
  expect(manifest["0052bd"]).toMatchObject({ base: "0052", brigand: true, shadow: 2 });
});

test("until its picture has come, the emblem is a letter", () => {
  const { ctx, rects } = fakeContext();
  Brigand.badge(ctx, 0, 0, 10);
  const letter = rects.filter(({ fill }) => fill === "#e8323e");
  expect([Brigand.logoReady(), letter.length]).toEqual([false, Brigand.B_ROWS.join("").replaceAll(".", "").length]);
  // A badge of size 10 gets the smallest tile, 9, and a ninth of that is one pixel per cell.
  expect(letter[0]).toMatchObject({ w: 1, h: 1 });
});
