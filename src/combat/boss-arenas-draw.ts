/** What boss rooms add to their floor and lay over everything: grates, an open sky, bushes that hide shots. */
import { page } from "../core/page";
import { hash } from "../fx/colours";
import { GRAIN, Pixels, poly, snap } from "../fx/room-pixels";
import type { Game } from "../game/game";
import { extend, G } from "../namespace";
import type { Room } from "../world/room";
import { GRATE, grates } from "./boss-arenas";
import type { BossKit } from "./boss-kit";
import type { Hazard } from "./hazard";

type Ctx = CanvasRenderingContext2D;

export interface BossArenaPictures {
  drawArenaFloor(ctx: Ctx, room: Room, game: Game): void;
  drawSky(ctx: Ctx, game: Game): void;
  /** The leaves of all bushes, over everybody. */
  drawArenaTop(ctx: Ctx, room: Room): void;
}

declare module "./boss-kit" {
  interface BossKit extends BossArenaPictures {}
}

const FULL = 2 * Math.PI;
const COLD = "#4a3a3a";
const HOT = "#ff7a33";
const BARS = [-50, -30, -10, 10, 30, 50];

/** How near the grate at a place is to spitting fire, 0 to 1. */
function heatAt(room: Room, x: number, y: number): number {
  // A rect warning is placed by its top left corner, while a grate is known by its middle, so half
  // of GRATE is added before the two are compared. Two pixels of slack on each axis still count as
  // the same place.
  const warning = room.tells?.find(
    ({ fx, x: left, y: top }) =>
      fx === "grate" && Math.abs(left + GRATE.w / 2 - x) <= 2 && Math.abs(top + GRATE.h / 2 - y) <= 2,
  );
  // The share of the warning that has run: t 30 of T 60 gives 0.5. A T of 0 is divided as 1, and a
  // grate without a warning stays at 0.
  return warning ? warning.t / Math.max(1, warning.T) : 0;
}

function drawGrate(ctx: Ctx, x: number, y: number, heat: number): void {
  ctx.fillStyle = "#1a1010";
  ctx.fillRect(x - 60, y - 28, 120, 56);
  // Cold bars skip the mixing, as most of the grate's life needs only the plain colour.
  ctx.strokeStyle = heat > 0 ? G.FX.mix(COLD, HOT, heat) : COLD;
  ctx.lineWidth = 3;
  ctx.beginPath();
  for (const bar of BARS) {
    ctx.moveTo(x + bar, y - 26);
    ctx.lineTo(x + bar, y + 26);
  }
  ctx.rect(x - 60, y - 28, 120, 56);
  ctx.stroke();
  // The glow sets in at 0.15 as soon as there is some heat and reaches 0.5 at full heat; at half
  // heat it is 0.325.
  if (heat > 0) G.FX.glow(ctx, x, y, 70, HOT, 0.15 + 0.35 * heat);
}

/** A tuft of tall grass, as it stands and as it leans to either side; every third is lighter. */
const TUFT = { w: 32, h: 44, foot: 34 };
/** Foot, bend and tip of its leaves, from the back to the front, and their widths. */
const LEAVES = [
  [4, -6, 9, -14, 13, -20, 8],
  [-4, -6, -9, -15, -13, -22, 8],
  [0, -12, 0, -22, 1, -30, 10],
] as const;
const tufts = new Map<string, HTMLCanvasElement>();

function tuftPicture(light: boolean, lean: number): HTMLCanvasElement {
  // The key is shade and lean together, such as "true2". drawLeaves asks for leans of -2, 0 and 2
  // only, so six pictures serve all bushes.
  const key = `${light}${lean}`;
  let picture = tufts.get(key);
  if (!picture) {
    const art = new Pixels(-TUFT.w / 2, -TUFT.foot, TUFT.w, TUFT.h);
    LEAVES.forEach(([x0, y0, x1, y1, tipX, tipY, width], i) => {
      // The bend takes half the lean and the tip all of it, while the foot stays put, so the leaf
      // curves instead of sliding. With lean 2 the front leaf's bend goes from 0 to 1 and its tip
      // from 1 to 3.
      const [bend, tip] = [x1 + lean / 2, tipX + lean];
      const leaf = poly([
        ...[
          [x0 / 2 - width / 2, 6],
          [x0 - width / 2, y0],
          [bend - width / 3, y1],
        ],
        ...[
          [tip, tipY],
          [bend + width / 3, y1],
          [x0 + width / 2, y0],
          [x0 / 2 + width / 2, 6],
        ],
      ]);
      art.solid(leaf, light ? "#6ab856" : "#44904a", 0.2).shade(leaf, i < 2 ? -0.2 : 0.04);
    });
    picture = art.outline("#16331c").surface();
    tufts.set(key, picture);
  }
  return picture;
}

/** Where they stand in a bush of radius 1, the farthest first. */
const PLACES = Array.from({ length: 14 }, (_, k) => {
  // The reach jumps about between 0.25 and 0.88 as k grows: k 1 gives 0.25 + 7 * 0.07 = 0.74. With
  // the turn of 2.4 radians per tuft this scatters them without visible rows. Each keeps its k
  // through the sorting, since shade and sway depend on it.
  const reach = 0.25 + ((37 * k) % 10) * 0.07;
  return { k, x: reach * Math.cos(2.4 * k), y: 0.55 * reach * Math.sin(2.4 * k) };
}).sort((a, b) => a.y - b.y);

function drawLeaves(ctx: Ctx, { x, y, r, animT }: Hazard): void {
  const { w, h, foot } = TUFT;
  for (const place of PLACES) {
    // Rounding leaves three poses, -2, 0 and 2, which keeps the store of pictures small. Adding k
    // puts the tufts out of step, so the bush ripples.
    const lean = 2 * Math.round(1.2 * Math.sin(animT / 20 + place.k));
    const tuft = tuftPicture(place.k % 3 === 0, lean);
    // The place is where the tuft's foot stands, hence the shift by half the width and by foot
    // rather than by the full height.
    ctx.drawImage(tuft, snap(x + r * place.x) - w / 2, snap(y + r * place.y) - foot, w, h);
  }
}

/** Painted once. */
let sky: HTMLCanvasElement | null = null;

function drawCloud(ctx: Ctx, x: number, y: number, size: number): void {
  ctx.beginPath();
  for (let j = 0; j < 4; j++) {
    // All four puffs go into one path and are filled once, so a translucent cloud gets no denser
    // where they overlap. The moveTo goes to each ellipse's starting point and prevents a line
    // from the puff before.
    const [cx, cy] = [x + 0.25 * j * size, y + 6 * Math.sin(j)];
    ctx.moveTo(cx + 0.3 * size, cy);
    ctx.ellipse(cx, cy, 0.3 * size, 0.14 * size, 0, 0, FULL);
  }
  ctx.fill();
}

function paintSky(): HTMLCanvasElement {
  const { RW, RH } = G.C;
  const surface = page.surface(RW / GRAIN, RH / GRAIN);
  const ctx = surface.getContext("2d");
  if (!ctx) return surface;
  // From here on everything is given in room pixels, though the surface has only one pixel for
  // every GRAIN of them.
  ctx.scale(1 / GRAIN, 1 / GRAIN);
  const air = ctx.createLinearGradient(0, 0, 0, RH);
  air.addColorStop(0, "#3a6ab8");
  air.addColorStop(0.6, "#6aa0e0");
  air.addColorStop(1, "#a8d0f0");
  ctx.fillStyle = air;
  ctx.fillRect(0, 0, RW, RH);
  for (let i = 0; i < 26; i++) {
    const [x, y] = [hash(i, 1) * RW, hash(i, 2) * RH];
    const size = 40 + 90 * hash(i, 3);
    ctx.fillStyle = `rgba(255,255,255,${(0.25 + 0.35 * hash(i, 4)).toFixed(2)})`;
    for (const left of [x, x - RW]) drawCloud(ctx, left, y, size); // what leaves on one side enters on the other
  }
  return surface;
}

export function setupBossArenasDraw(): void {
  extend<BossKit, BossArenaPictures>(G.BossKit, {
    drawArenaFloor(ctx, room, game) {
      if (this.arenaOf(game, room) !== "mansion") return;
      for (const { x, y } of grates()) drawGrate(ctx, x, y, heatAt(room, x, y));
    },

    drawSky(ctx, game) {
      const { OX, OY, RW, RH } = G.C;
      // The picture is kept between frames and painted again only when its height no longer fits
      // the room's.
      if (!sky || sky.height !== RH / GRAIN) sky = paintSky();
      // The sky moves 0.3 pixels a frame, 30 in a hundred frames, and begins again after one
      // room's width.
      const drift = snap((0.3 * game.frame) % RW);
      ctx.save();
      ctx.beginPath();
      ctx.rect(OX, OY, RW, RH);
      ctx.clip();
      ctx.globalAlpha *= 0.88;
      // The second copy starts where the first ends, so together they cover the room at any drift;
      // the clip cuts off what hangs over the sides.
      for (const left of [OX - drift, OX - drift + RW]) ctx.drawImage(sky, left, OY, RW, RH);
      ctx.restore();
    },

    drawArenaTop(ctx, room) {
      const before = ctx.globalAlpha;
      for (const hazard of room.hazards) {
        if (hazard.type !== "brush") continue;
        // A bush fades over its last 30 steps: with 15 left it is drawn at 0.46 of the caller's
        // alpha. Starting from the saved value keeps one bush's fading out of the next.
        ctx.globalAlpha = before * 0.92 * Math.min(1, hazard.life / 30);
        drawLeaves(ctx, hazard);
      }
      ctx.globalAlpha = before;
    },
  });
}
