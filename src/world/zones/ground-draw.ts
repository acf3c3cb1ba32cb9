/** The ground of a zone: what its rule laid there, under everybody's feet. */
import type { Hazard, ZoneKind } from "../../combat/things/hazard";
import type { Picture } from "../../core/painting";
import { faded } from "../../fx/brush/faded";
import { copyPixels, paintPixels } from "../../fx/brush/pixels";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Room } from "../room/room";
import { type IcePatch, iceOf, isLasting } from "./ground";
import { isActive, type ZoneRules } from "./rules";

type Ctx = CanvasRenderingContext2D;

export interface ZoneFloorPictures {
  /** Mushrooms around a patch whose middle is the origin. */
  drawShrooms(ctx: Ctx, rx: number, ry: number, seed: number, frame: number): void;
  drawFloor(ctx: Ctx, room: Room, game: Game): void;
}

/**
 * Lets the type checker see both methods on ZoneRules; they are there only after
 * setupZoneFloorPictures has run.
 */
declare module "./rules" {
  interface ZoneRules extends ZoneFloorPictures {}
}

/**
 * Side of one painted pixel on the canvas.
 */
const PIXEL = 2;
/** Ground is seen at a slant. */
const FLAT = 0.62;
const FULL = 2 * Math.PI;

/** Colour of a pixel by how far out it lies, 0 to 1, and by its own grain, 0 to 1. */
type Shade = (depth: number, grain: number, up: number) => string | null;

/**
 * The bands are tested from the rim inwards, so their order matters: dark crust, red, orange, then
 * the bright middle. The grain strews lighter pixels within a band.
 */
const LAVA: Shade = (depth, grain) => {
  if (depth > 0.9) return "#2c0c0a";
  if (depth > 0.74) return grain > 0.82 ? "#e04a20" : "#b02a16";
  if (depth > 0.62) return grain > 0.5 ? "#ff8a2a" : "#e05a1c";
  return grain > 0.86 ? "#ffe07a" : grain > 0.34 ? "#ff9a34" : "#f47a22";
};

const ENERGY: Shade = (depth, grain) => {
  if (depth > 0.9) return "#5a3a90";
  return grain > 0.93 ? "#7a50c0" : depth > 0.7 ? "#2a1648" : "#1c0e34";
};

/**
 * Null leaves the inside empty, so this ring can pulse over the energy pool without hiding it.
 */
const RIM: Shade = (depth) => (depth > 0.88 ? "#d8a8ff" : null);

const ICE: Shade = (depth, grain, up) => {
  if (depth > 0.9) return "rgba(255,255,255,.75)";
  if (depth > 0.78) return "rgba(216,240,255,.5)";
  return grain > 0.9 ? "rgba(240,250,255,.5)" : up > 0.3 ? "rgba(190,228,255,.42)" : "rgba(150,205,245,.38)";
};

/** The edge of a pool, never quite round. */
const wobble = (a: number, seed: number): number =>
  1 - 0.07 * (1 + Math.sin(3 * a + seed)) - 0.04 * (1 + Math.sin(7 * a + 2 * seed));

/**
 * Half sizes are counted in painted pixels and rounded up: rx = 45 gives w = 23, a picture 46 wide
 * that covers 92 on the canvas.
 */
function paintPool(rx: number, ry: number, seed: number, shade: Shade): Picture {
  const w = Math.ceil(rx / PIXEL);
  const h = Math.ceil(ry / PIXEL);
  return paintPixels(2 * w, 2 * h, (column, row) => {
    // Measured from the middle of the pixel, so both halves mirror each other and x stays within
    // -1 and 1.
    const x = (column + 0.5 - w) / w;
    const y = (row + 0.5 - h) / h;
    // The wobble lies between 0.78 and 1, so the edge only ever draws inwards and the picture's
    // border never cuts it off.
    const depth = Math.hypot(x, y) / wobble(Math.atan2(y, x), seed);
    return depth > 1 ? null : shade(depth, G.FX.hash(column + 7 * seed, row), -y);
  });
}

/**
 * Keyed by the object itself and held weakly: when a room lets go of a hazard or a patch, its
 * pictures can go too. The sizes are read at the first draw only, so a later change of radius
 * would not show.
 */
const pools = new WeakMap<object, Map<Shade, Picture>>();

/** A pool's picture lives as long as the pool. */
function drawPool(ctx: Ctx, owner: Hazard | IcePatch, rx: number, ry: number, shade: Shade): void {
  let pictures = pools.get(owner);
  if (!pictures) pools.set(owner, (pictures = new Map()));
  let picture = pictures.get(shade);
  if (!picture) {
    picture = paintPool(rx, ry, Math.round(owner.x) % 17, shade);
    pictures.set(shade, picture);
  }
  // Half the drawn size is width * PIXEL / 2, which with PIXEL at 2 is just the width, so this
  // centres the pool.
  copyPixels(ctx, picture, owner.x - picture.width, owner.y - picture.height, PIXEL);
}

function drawLava(ctx: Ctx, hazard: Hazard, frame: number): void {
  const { x, y, r } = hazard;
  drawPool(ctx, hazard, r, r, LAVA); // it burns all round
  for (let k = 0; k < 3; k++) {
    // Three bubbles, 20 frames apart in a life of 60, so one bursts every 20 frames.
    const age = ((frame + 20 * k) % 60) / 60;
    // The second part grows by 3 radians with each new life, so a bubble does not rise twice
    // running in the same place.
    const turn = 2.1 * k + 3 * Math.floor((frame + 20 * k) / 60);
    const size = Math.round(1 + 3 * age);
    faded(ctx, 1 - age, () => {
      ctx.fillStyle = age < 0.7 ? "#ffe890" : "#fff8d8";
      const left = Math.round((x + 0.45 * r * Math.cos(turn)) / PIXEL) * PIXEL;
      const top = Math.round((y + 0.45 * r * Math.sin(turn)) / PIXEL) * PIXEL;
      ctx.fillRect(left - size, top - size, 2 * size, 2 * size);
    });
  }
}

function drawEnergy(ctx: Ctx, hazard: Hazard, frame: number): void {
  drawPool(ctx, hazard, hazard.r, hazard.r, ENERGY);
  // Between 0.05 and 0.85, so the rim never vanishes. Both pictures take their seed from the same
  // x, so the rim follows the pool's edge.
  faded(ctx, 0.45 + 0.4 * Math.sin(frame / 12), () => drawPool(ctx, hazard, hazard.r, hazard.r, RIM));
}

/** Slow ground: a faint patch with a rim of dashes that creep round it. */
const slowGround =
  (colour: string) =>
  (ctx: Ctx, { x, y, r }: Hazard, frame: number) => {
    ctx.beginPath();
    ctx.ellipse(x, y, r, FLAT * r, 0, 0, FULL);
    ctx.fillStyle = ctx.strokeStyle = colour;
    faded(ctx, 0.13, () => ctx.fill());
    ctx.lineWidth = 2;
    ctx.setLineDash([6, 5]);
    ctx.lineDashOffset = -frame / 6;
    faded(ctx, 0.5, () => ctx.stroke());
    // The dash pattern belongs to the context, and later strokes would be dashed too without this.
    ctx.setLineDash([]);
  };

const drawSpores = slowGround("#ffe890");

/**
 * A kind with no entry here is skipped by drawFloor.
 */
const GROUND: Partial<Record<Hazard["type"] & ZoneKind, (ctx: Ctx, hazard: Hazard, frame: number) => void>> = {
  lava: drawLava,
  energy: drawEnergy,
  web: slowGround("#dcdce8"),
  brush: slowGround("#7ad06a"),

  spore(ctx, hazard, frame) {
    const { x, y, r } = hazard;
    drawSpores(ctx, hazard, frame);
    ctx.save();
    // drawShrooms works around the origin, so the origin is moved to the patch and restored
    // afterwards.
    ctx.translate(x, y);
    G.ZoneRules.drawShrooms(ctx, r, FLAT * r, Math.round(x), frame);
    ctx.restore();
  },
};

function drawIce(ctx: Ctx, patch: IcePatch, frame: number): void {
  const { x, y, rx, ry, s } = patch;
  drawPool(ctx, patch, rx, ry, ICE);
  ctx.fillStyle = "#ffffff";
  for (let k = 0; k < 3; k++) {
    // The negative half of the wave is cut off, so a glint rests at 0.35 for half the time and
    // then swells to 0.85. The three take turns.
    const shine = Math.max(0, Math.sin(frame / 40 + s + 2.1 * k));
    faded(ctx, 0.35 + 0.5 * shine, () => {
      const left = Math.round(x + rx * (0.36 * k - 0.5));
      // The remainders 0, 2 and 1 put the glints at -0.3, 0.18 and -0.06 of ry, so they do not lie
      // in one line.
      const top = Math.round(y + ry * (0.24 * ((k * 2) % 3) - 0.3));
      for (let i = 0; i < 5; i++) ctx.fillRect(left + PIXEL * i, top - PIXEL * i, PIXEL, PIXEL);
    });
  }
}

/**
 * Nine rows of eight, as mushroomPicture expects. A dot has no entry among the colours and leaves
 * its pixel empty.
 */
const MUSHROOM = [
  "..KKKK..",
  ".KYYLYK.",
  "KYLYYYYK",
  "KYYYYLYK",
  "KBGBGBGK",
  ".KKCCKK.",
  "..KCCK..",
  "..KCDK..",
  "..KKKK..",
];
const MUSHROOM_COLOURS: Record<string, string> = {
  K: "#2a1a10",
  Y: "#e8b030",
  L: "#fff0a8",
  B: "#8a5a2a",
  G: "#6a4220",
  C: "#f4e8cc",
  D: "#cdb890",
};
const BOB = 90;

let mushroom: Picture | undefined;

const mushroomPicture = (): Picture =>
  (mushroom ??= paintPixels(8, 9, (column, row) => MUSHROOM_COLOURS[MUSHROOM[row][column]]));

/** The hole in the middle, and the rings that it draws in. */
function drawPull(ctx: Ctx, q: number, frame: number): void {
  const { CX, CY } = G.C;
  ctx.strokeStyle = "#a070ff";
  ctx.lineWidth = 3;
  for (let k = 0; k < 4; k++) {
    // Runs from 1 down to almost 0 in 72 frames, so the rings shrink towards the hole; the four
    // are 18 frames apart.
    const left = 1 - ((frame + 18 * k) % 72) / 72;
    ctx.beginPath();
    ctx.ellipse(CX, CY, 30 + 250 * left, 17 + 142 * left, 0, 0, FULL);
    // A ring fades in over the first third of its way and out again as it nears the hole, so none
    // appears or ends abruptly.
    faded(ctx, 0.55 * q * Math.min(1, 3 * (1 - left)) * left, () => ctx.stroke());
  }
  ctx.fillStyle = "#05020c";
  ctx.beginPath();
  ctx.ellipse(CX, CY, 30, 17, 0, 0, FULL);
  faded(ctx, 0.85 * q, () => ctx.fill());
  // Strokes the path just filled, in the colour and width set for the rings.
  faded(ctx, 0.8 * q, () => ctx.stroke());
}

export function setupZoneFloorPictures(): void {
  extend<ZoneRules, ZoneFloorPictures>(G.ZoneRules, {
    drawShrooms(ctx, rx, ry, seed, frame) {
      const picture = mushroomPicture();
      // An even seed gives two mushrooms, an odd positive one three.
      const count = 2 + (seed % 2);
      for (let k = 0; picture && k < count; k++) {
        const a = seed + (FULL * k) / count;
        const x = Math.round(0.45 * rx * Math.cos(a));
        const y = Math.round(0.45 * ry * Math.sin(a));
        const age = ((frame + 31 * k + 13 * seed) % BOB) / BOB;
        // Positive in the first half of the cycle, where the minimum below holds the mushroom on
        // the ground; in the second half it hops up by as much as 2 pixels.
        const hop = Math.round(2 * Math.sin(FULL * age));
        G.Sprites.drawShadow(ctx, x, y + 8, 8, 0.3);
        copyPixels(ctx, picture, x - 8, y - 10 + Math.min(0, hop), PIXEL);
        // The puff lasts for the first 60 percent of the cycle. After that only the mushroom is
        // drawn.
        if (age > 0.6) continue;
        const risen = age / 0.6;
        ctx.fillStyle = "#fff6b0";
        faded(ctx, 0.8 * (1 - risen), () => {
          for (let i = 0; i < 5; i++) {
            // The five spores spread as they rise: the outer ones go from 6 to 16 pixels off the
            // middle.
            const dx = (i - 2) * (3 + 5 * risen);
            ctx.fillRect(Math.round(x + dx), Math.round(y - 12 - (10 + 4 * (i % 2)) * risen), PIXEL, PIXEL);
          }
        });
      }
    },

    drawFloor(ctx, room, game) {
      const rules = this.rulesOf(game);
      if (!rules.length || !isActive(room, game)) return;
      // Ice comes first, so that lava, webs and the like lie on top of it.
      if (rules.includes("ventisca")) for (const patch of iceOf(room, game)) drawIce(ctx, patch, game.frame);
      for (const hazard of room.hazards) {
        if (isLasting(hazard)) GROUND[hazard.type as ZoneKind]?.(ctx, hazard, game.frame); // gas and puddles pass
      }
      // Zero for most of the Void's period, and then neither the rings nor the hole are drawn.
      const pull = rules.includes("vacio") ? this.pull(game) : 0;
      if (pull > 0) drawPull(ctx, pull, game.frame);
    },
  });
}
