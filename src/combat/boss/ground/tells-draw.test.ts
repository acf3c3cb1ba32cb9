/*
 * Checks that a warning's edge can be told from the ground by its dark rim or its light core, in
 * full sight and with red missing. Each pair of colour and ground that fails is kept as text, so a
 * failure names them all.
 */
import { expect, test } from "vitest";
import { hexOf, rgb } from "../../../core/colours";
import { contrast } from "../../../fx/brush/floor-contrast";
import { bossFight } from "../boss.fixture";
import { coreOf, RIM } from "./tells-draw";

const { G } = bossFight();
/** What moves, arenas, zones and the weather warn in. */
const COLOURS = ["#ff5050", "#ff7a33", "#ffd23c", "#ff9ae0", "#b06aff", "#b45cf0", "#5ab0ff", "#d9b06a", "#bfe6ff"];

const linear = (value: number): number => (value / 255) ** 2.2;

/** As eyes see it that have no receptors for red. */
function withoutRed(colour: string): string {
  const [r, g, b] = rgb(colour).map(linear);
  const seen = [
    0.152 * r + 1.053 * g - 0.205 * b,
    0.115 * r + 0.786 * g + 0.099 * b,
    -0.004 * r - 0.048 * g + 1.052 * b,
  ];
  // Mixing can leave a channel below zero, and a negative number to a broken power is NaN, hence
  // the clamp before the power.
  return hexOf(seen.map((value) => 255 * Math.max(0, value) ** (1 / 2.2)));
}

/**
 * Three seeds for each floor: 360 classic ones and 36 for each other mode.
 */
const FLOORS = (["classic", "liga", "plateado"] as const).flatMap((mode) =>
  Array.from({ length: mode === "classic" ? 120 : 12 }, (_, i) =>
    [0, 1, 2].map((seed) => G.floorDefFor(i, mode, 2, seed)),
  ),
);

test("a warning's edge stands out from every floor, for eyes that see no red too", () => {
  const faint = FLOORS.flat().flatMap(({ id, pal }) =>
    [pal.floor, pal.floor2, pal.floorLight, pal.floorDark].flatMap((ground) =>
      COLOURS.filter((colour) =>
        [(same: string) => same, withoutRed].some((seen) => {
          const against = (tone: string) => contrast(seen(tone), seen(ground));
          // One of the two tones is enough, but it must be so in both ways of seeing.
          return Math.max(against(coreOf(colour)), against(RIM)) < 3;
        }),
      ).map((colour) => `${colour} on ${id}'s ${ground}`),
    ),
  );
  expect(faint).toEqual([]);
});
