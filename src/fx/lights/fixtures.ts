/** The lamps on a room's walls, painted into its fixed picture. Their flames are drawn live. */
import { shade } from "../../core/colours";
import { extend, G } from "../../namespace";
import type { FixtureKind, Palette } from "../../world/floors/floor";
import type { Room } from "../../world/room/room";
import type { Fixture } from "../../world/room/types";
import { mixRgb, rgbaOf } from "../room/kit";
import {
  any,
  both,
  box,
  oval,
  Pixels,
  type Points,
  points,
  poly,
  rod,
  type Shape,
  turned,
  without,
} from "../room/pixels";
import { fillLight, fillRect, radial, SIDE_ANGLE } from "../room/shapes";

/**
 * Paints a room's wall fixtures as pixel art onto the context it is given. `drawFixtures` first
 * lets the room's lights colour the surfaces that are already there, then sets the fixtures on
 * top, one by one. Each gets a small `Pixels` picture of its own, which the painter for its kind
 * in `BODIES` fills around the point 0,0; an outline follows, and the result is stamped at the
 * fixture's place. The tops of wicks, bowls and prisms drawn here are repeated as plain numbers by
 * the live flames in flames.ts, so the two have to change together.
 */
type Ctx = CanvasRenderingContext2D;

export interface RoomFixtures {
  drawFixtures(ctx: Ctx, palette: Palette): void;
}

declare module "../../world/room/room" {
  interface Room extends RoomFixtures {}
}

type BodyPainter = (art: Pixels, fixture: Fixture, palette: Palette) => void;

const IRON = "#3a3a46";
const WOOD = "#6a4426";

/**
 * Later shapes cover earlier ones: the shaft crosses its bracket, and the pale band at 4 lies over
 * both. y grows downwards, so the shaft runs from -4 to 20 and the flame stands on its upper end.
 */
function addTorch(art: Pixels): void {
  art.solid(any(box(-7, 4, 14, 5), box(-6, 9, 3, 4), box(3, 9, 3, 4)), IRON, 0.3);
  art.solid(box(-3, -4, 6, 24), WOOD, 0.24).shade(box(1, -4, 2, 24), -0.3);
  art.fill(box(-4, -4, 8, 4), "#2a1c12").fill(box(-6, 4, 12, 2), "#5c5c6c");
}

/** A column of wax; three stand on every shelf. */
function addWax(art: Pixels, x: number, foot: number, height: number, { decor1 }: Palette): void {
  // The column grows upwards from `foot`: with foot 6 and height 14 its top is at -8. The shading
  // strip is made far too tall and `both` cuts it to the wax, which leaves the right 2 of the 6
  // units.
  const wax = box(x - 3, foot - height, 6, height);
  art
    .fill(wax, decor1)
    .shade(both(wax, box(x + 1, -99, 4, 200)), -0.28)
    .shade(box(x - 3, foot - height, 6, 2), 0.4);
}

/**
 * The tallest comes last and so stands in front. `GLINTS` puts a light two units below each tip:
 * the tip 20 at x 2 has its glint at -18.
 */
const PRISMS: readonly (readonly [x: number, tip: number, half: number])[] = [
  [-9, 10, 5],
  [11, 6, 4],
  [2, 20, 7],
];

const BODIES: Record<FixtureKind, BodyPainter> = {
  torch: addTorch,

  ember(art) {
    addTorch(art);
    // Hides the burnt end of the torch. The flames stand at -5, just inside the rim.
    const bowl = poly(points("-12,-6 12,-6 7,4 -7,4"));
    art
      .solid(bowl, IRON, 0.25)
      .fill(box(-12, -8, 24, 2), "#5c5c6c")
      .fill(box(-10, -6, 20, 2), "#1a1216");
  },

  candle(art, _, palette) {
    art.solid(box(-2, 8, 4, 10), IRON, 0.2).solid(box(-6, 16, 12, 4), IRON, 0.25);
    // The tops come out at -4, -8 and -5, where the candle's three flames have their feet.
    for (const [x, height] of points("-11,10 0,14 11,11")) addWax(art, x, 6, height, palette);
    art.solid(box(-16, 6, 32, 4), IRON, 0.35);
  },

  crystal(art, { side }, { rock, rockDark, rockLight, accent }) {
    // Prisms are built upright and turned to their wall only at the end, so the same numbers serve
    // for each side.
    const stand = (shape: Shape): Shape => turned(shape, SIDE_ANGLE[side]);
    art.solid(stand(oval(0, 3, 15, 6)), rockDark);
    for (const [x, tip, half] of PRISMS) {
      const outline: Points = [
        [x, -tip],
        [x + half, -0.55 * tip],
        [x + half, 4],
        [x - half, 4],
        [x - half, -0.55 * tip],
      ];
      art.solid(stand(poly(outline)), rock, 0.16);
      // The box covers the left half of the prism alone, which makes that face the bright one
      // before the turn.
      art.fill(stand(both(poly(outline), box(x - half, -40, half, 60))), mixRgb(rockLight, accent, 0.6));
      art.fill(stand(rod(x - half / 2, -0.5 * tip, x - half / 2, 0, 1.8)), "#ffffff", 0.7);
    }
  },

  mushroom(art, { col }) {
    const cap = mixRgb(col, "#ffffff", 0.15);
    for (const [x, y, size] of points("-9,2,6 10,4,5 1,-2,8")) {
      art.fill(oval(x + 2, y + 1.1 * size, size, 0.4 * size), "#000", 0.3);
      art.solid(box(x - 0.3 * size, y - 2, 0.6 * size, size + 2), "#e8e2d0", 0.16);
      // Keeps the upper half of the circle and one unit more: for y -2 and size 8 the cap ends at
      // -1, over a stalk that begins at -4.
      art.solid(both(oval(x, y, size, size), box(x - size, y - size, 2 * size, size + 1)), cap, 0.24);
      art.fill(oval(x - 0.35 * size, y - 0.5 * size, 0.25 * size, 0.2 * size), "#ffffff", 0.9);
    }
  },

  lantern(art) {
    for (const y of [-22, -18, -14]) art.solid(without(oval(0, y, 2.6, 3), oval(0, y, 0.9, 1.2)), IRON, 0.3);
    art.fill(box(-7, -6, 14, 14), "#ffb860", 0.35);
    art.solid(poly(points("-4,-12 4,-12 10,-6 -10,-6")), IRON, 0.35).solid(box(-9, 8, 18, 4), IRON, 0.35);
    for (const x of [-8, -1, 6]) art.fill(box(x, -6, 2, 14), IRON);
    // After the bars, so that the stump stands before the middle one. It spans 5 to 8, and the
    // flame's foot is at 7.
    art.fill(box(-2, 5, 4, 3), "#5a3a20");
  },

  hearth(art, _, { rock, rockDark, rockLight, mortar }) {
    const stones = box(-44, -18, 88, 32);
    art.solid(stones, rock, 0.2);
    for (const y of [-10, -2, 6]) {
      art.fill(box(-44, y, 88, 2), mortar, 0.45);
      for (let x = -44 + (y % 4 ? 8 : 16); x < 44; x += 16) art.fill(box(x, y - 6, 2, 6), mortar, 0.45);
    }
    const arch = any(box(-24, -4, 48, 18), oval(0, -4, 24, 9));
    // The frame is painted whole and the opening over it, which leaves a rim of 4 units at the
    // sides and 3 at the top.
    art.solid(any(box(-28, -4, 56, 18), oval(0, -4, 28, 12)), rockDark, 0.3).fill(arch, "#0a0608");
    for (const [x0, y0, x1, y1] of points("-16,12,4,8 16,12,-4,9 -10,12,12,12")) {
      art.solid(rod(x0, y0, x1, y1, 5), "#4a2c18", 0.25);
    }
    art.solid(box(-46, -26, 92, 8), rockLight, 0.25).shade(box(-44, -18, 88, 2), -0.4);
  },
};

/** Fixtures stand out from the masonry by a shadow of their own shape. */
function paintFixture(ctx: Ctx, fixture: Fixture, palette: Palette): void {
  const { x, y, kind } = fixture;
  // Goes straight onto the room's picture before the stamp, so the glow lies behind the crystal
  // and gets no outline.
  if (kind === "crystal") fillLight(ctx, palette.accent, 0.4, x, y, 2, 34);
  // Room for 50 units to either side of the fixture and 34 above and below; a body and its outline
  // have to fit.
  const art = new Pixels(-50, -34, 100, 68);
  BODIES[kind]?.(art, fixture, palette);
  art.outline(kind === "mushroom" ? "#142010" : shade(palette.mortar, -0.3), 0.85).stamp(ctx, x, y);
}

/** How much a surface takes on the colour of a lamp, and of any other light. */
const LAMP_WARMTH = 0.48;
const OTHER_WARMTH = 0.22;

/** Stone and wood take on the colour of the light that falls on them. */
function warmSurfaces(ctx: Ctx, { lights, fixtures }: Room): void {
  ctx.save();
  ctx.globalCompositeOperation = "overlay";
  lights.forEach(({ x, y, r, a, col }, i) => {
    // With two fixtures and a = 0.5, lights 0 and 1 get 0.24 and light 2 gets 0.11. A light put in
    // before the lamps' would shift this.
    const strength = a * (i < fixtures.length ? LAMP_WARMTH : OTHER_WARMTH); // the lamps' lights come first
    const reach = 0.85 * r;
    const tone = (share: number): string => rgbaOf(col, share * strength);
    const light = radial(ctx, x, y, 0, reach, [0, tone(1)], [0.5, tone(0.4)], [1, tone(0)]);
    fillRect(ctx, light, x - reach, y - reach, 2 * reach, 2 * reach);
  });
  ctx.restore();
}

export function setupFixtures(): void {
  extend<Room, RoomFixtures>(G.Room.prototype, {
    drawFixtures(ctx, palette) {
      // Before the fixtures, or the lamps would be tinted by their own light.
      warmSurfaces(ctx, this);
      for (const fixture of this.fixtures) paintFixture(ctx, fixture, palette);
    },
  });
}
