import { afterEach, expect, test } from "vitest";
import { page } from "../../core/page";
import { fakeContext } from "../../hud/kit/fake-context.fixture";
import { startGame } from "../../start-game";
import type { Effect } from "../effect";
import type { ShotLook } from "./shots";

const { G } = startGame({ seed: 1 });
const { surface } = page;

// Paint replaces page.surface; the test without surfaces relies on having the first one back.
afterEach(() => {
  page.surface = surface;
});

const shot = (changes: Partial<ShotLook>): ShotLook => ({
  owner: "player",
  elem: "water",
  color: "#4fb3ff",
  x: 100,
  y: 100,
  vx: 5,
  vy: 0,
  r: 7,
  life: 0,
  trail: [],
  ...changes,
});

/** Paints on surfaces that remember their pixels, and counts them by colour. */
function paint(draw: () => boolean): Record<string, number> {
  const counts: Record<string, number> = {};
  page.surface = (width, height) => {
    const { ctx, rects } = fakeContext();
    // Each rectangle is tallied by its colour instead of being stored.
    rects.push = ({ fill }) => {
      counts[fill] = (counts[fill] ?? 0) + 1;
      return counts[fill];
    };
    return { width, height, getContext: () => ctx } as unknown as HTMLCanvasElement; // all that pixel art needs
  };
  expect(draw()).toBe(true);
  return counts;
}

// Colours outside these lists would pass too, since toMatchObject checks just the named ones.
test.each([
  ["water", { "#ffffff": 2, "#9ad8ff": 7, "#4aa8f0": 41, "#1a5ab0": 10 }],
  ["steel", { "#ffffff": 11, "#dde4ee": 26, "#9aa8bc": 11, "#4a5468": 24 }],
])("the pixels of a %s shot", (elem, tones) => {
  const { ctx } = fakeContext();
  expect(paint(() => G.ShotPix.draw(ctx, shot({ elem })))).toMatchObject(tones);
});

test("a shot falls back to something plain where no surface can be made", () => {
  const { ctx } = fakeContext();
  for (const owner of ["player", "enemy"]) {
    const look = shot({ owner, elem: "ghost", crit: true });
    expect(G.ShotPix[owner === "player" ? "draw" : "drawEnemy"](ctx, look)).toBe(false);
    expect(() => G.FX.drawShot(ctx, look)).not.toThrow();
  }
});

// Twelve steps are life 0 to 11. Critical steel has no shed of its own: it gets 6 sparkles on even
// steps and 4 on every third, so 10. Critical normal goes without the second kind, and fire sheds
// every other step.
test.each([
  [{ elem: "normal", crit: true }, 6],
  [{ elem: "steel", crit: true }, 10],
  [{ elem: "steel" }, 0],
  [{ elem: "fire" }, 6],
  [{ elem: "fire", owner: "enemy" }, 0],
])("what %o sheds in twelve steps", (changes, pieces) => {
  const room = { effects: [] as Effect[] };
  for (let life = 0; life < 12; life++) G.FX.shotTrailEmit(room, shot({ ...changes, life }));
  expect(room.effects).toHaveLength(pieces);
});
