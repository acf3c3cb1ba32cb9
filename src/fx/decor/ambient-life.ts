/** What moves on a room's floor, below everybody: grass, puddles, glints, cobwebs, and the signs of special rooms. */
import type { Picture } from "../../core/painting";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Palette } from "../../world/floors/floor";
import type { Room } from "../../world/room/room";
import type { DecorItem, Tuft } from "../../world/room/types";
import { cellHash, mixRgb } from "../room/kit";
import { any, Pixels, type Points, path, points, snap } from "../room/pixels";
import { drawGlow, fillEllipse, fillGlint } from "../room/shapes";
import { paintCobweb } from "./cobweb";
import { decorShows, decorX, decorY } from "./decor";
import { RUNES_H, RUNES_W } from "./rune-circle";

/**
 * Draws the living parts of the floor from the frame number alone: each phase comes from the frame
 * and a fixed value of the room, item or tile, so nothing has to be moved or stored between
 * frames. drawFloorLife goes from the room's sign through decor and grass to cobwebs, later ones
 * covering earlier ones. It has smoothing on for the soft glows and off for grass and webs, and
 * puts back the caller's setting at the end. Only the pictures of grass tufts are kept, by
 * palette. drawRockGlints is a pass of its own, for rooms with crystal rocks.
 */
type Ctx = CanvasRenderingContext2D;

export interface FloorLife {
  drawFloorLife(ctx: Ctx, game: Game): void;
  /** Crystal rocks sparkle in turn. */
  drawRockGlints(ctx: Ctx, game: Game): void;
}

declare module "../../world/room/room" {
  interface Room extends FloorLife {}
}

const TURN = 2 * Math.PI;

/** Steps from one heartbeat to the next, and its two strokes: when they begin, how long they are and how strong. */
const HEARTBEAT = 72;
/**
 * The strokes fill steps 0 to 17 and 20 to 37; the remaining 34 of the 72 are rest.
 */
const STROKES = [
  [0, 18, 0.8],
  [20, 18, 0.55],
] as const;

/** The circle beats like a heart while the boss lives, and breathes after. */
function runePulse({ boss }: Room, frame: number): number {
  // Runs smoothly between 0 and 1, once in about 209 frames.
  if (!boss || boss.dead) return 0.5 + 0.5 * Math.sin(0.03 * frame);
  for (const [from, length, strength] of STROKES) {
    // Place within this stroke, negative before it begins. Frame 81 is step 9 of the beat, the
    // middle of the first stroke, and gives 0.8; frame 101 is step 29, the middle of the second,
    // and gives 0.55.
    const at = (frame % HEARTBEAT) - from;
    if (at >= 0 && at < length) return strength * Math.sin((Math.PI * at) / length);
  }
  return 0;
}

function drawRoomSign(ctx: Ctx, room: Room, frame: number): void {
  const { CX, CY } = G.C;
  if (room.type === "boss" && room._runes && !room.summit) {
    const warned = room.tells?.length; // the circle gives way to warnings, which are rings too
    ctx.globalAlpha = warned ? 0.15 : 0.3 + 0.5 * runePulse(room, frame);
    // The circle is pixel art and needs hard edges. Smoothing goes on again afterwards because the
    // decor drawn next has soft glows.
    ctx.imageSmoothingEnabled = false;
    ctx.drawImage(room._runes, CX - RUNES_W / 2, CY - RUNES_H / 2, RUNES_W, RUNES_H);
    ctx.imageSmoothingEnabled = true;
    ctx.globalAlpha = 1;
  } else if (room.type === "treasure") {
    drawGlow(ctx, "#ffd870", 48, 0.22 + 0.1 * Math.sin(0.04 * frame), CX - 110, CY - 74, 220, 96);
  } else if (room.type === "heal") {
    drawGlow(ctx, "#ff9cc8", 48, 0.18 + 0.1 * Math.sin(0.035 * frame), CX - 150, CY - 110, 300, 140);
  }
}

/**
 * Strokes with the caller's colour and line width, and leaves its alpha set; drawPuddle puts that
 * back to 1.
 */
function drawRing(ctx: Ctx, x: number, y: number, r: number, alpha: number): void {
  ctx.globalAlpha = alpha;
  ctx.beginPath();
  ctx.ellipse(x, y, r, 0.45 * r, 0, 0, TURN);
  ctx.stroke();
}

function drawPuddle(ctx: Ctx, x: number, y: number, v: number, phase: number, frame: number): void {
  ctx.globalAlpha = 0.22 + 0.1 * Math.sin(0.05 * frame + phase);
  fillEllipse(ctx, "#ffffff", x + 4 + 4 * Math.sin(0.02 * frame + phase), y + 1, 9, 1.6, -0.25);
  const period = 220 + 40 * v;
  // Runs from 0 to 1 in the first 30 % of a period and on to 3.3 in the rest, when there is no
  // ring. With v 0 a ring widens for 66 frames of 220; the phase keeps puddles from rippling
  // together.
  const q = ((frame + 30 * phase) % period) / period / 0.3;
  if (q < 1) {
    ctx.strokeStyle = "#ffffff";
    ctx.lineWidth = 1;
    const r = 3 + 15 * q;
    drawRing(ctx, x - 4, y, r, 0.45 * (1 - q));
    // A second ring, half as wide, follows once the first is under way.
    if (q > 0.3) drawRing(ctx, x - 4, y, r / 2, 0.3 * (1 - q));
  }
  ctx.globalAlpha = 1;
}

function drawPiece(ctx: Ctx, item: DecorItem, { pal, light }: Room["look"], frame: number): void {
  const x = decorX(item);
  const y = decorY(item);
  // Spreads the item's own value into a phase, so that neighbours do not breathe together.
  const phase = 10 * item.a;
  const breath = 0.5 + 0.5 * Math.sin(0.045 * frame + phase);
  switch (item.kind) {
    case "puddle":
      if (item.v !== 2) drawPuddle(ctx, x, y, item.v, phase, frame);
      break;
    case "mushroom": {
      // Mushrooms shine only on floors whose wall lights are mushrooms too.
      if (light?.sconce !== "mushroom") break;
      const alpha = 0.12 + 0.12 * (0.5 + 0.5 * Math.sin(0.05 * frame + phase));
      drawGlow(ctx, item.v === 1 ? pal.decor1 : pal.decor2, 20, alpha, x - 20, y - 28, 40);
      break;
    }
    case "rune":
      drawGlow(ctx, pal.accent, 22, 0.08 + 0.14 * breath, x - 24, y - 24, 48);
      break;
    case "glow":
      drawGlow(ctx, pal.accent, 22, 0.16 + 0.14 * breath, x - 24, y - 24, 48);
      break;
    case "shard": {
      drawGlow(ctx, pal.decor1, 22, 0.16 + 0.14 * breath, x - 24, y - 24, 48);
      // A glint lasts 28 frames of every 140 and swells and shrinks by half a sine wave.
      const q = ((frame + 20 * phase) % 140) / 28;
      if (q < 1) fillGlint(ctx, "rgba(255,255,255,.9)", x + 6, y - 7, 4 * Math.sin(Math.PI * q));
    }
  }
}

/** Blades from the root to their tips, and where they bend. */
const BLADES: readonly (readonly [bendX: number, bendY: number, tipX: number, tipY: number, sway: number])[] = [
  [-4, -7, -6, -13, 1],
  [1, -9, 1, -16, 1.2],
  [4, -6, 7, -12, 0.8],
];

/** A floor's tufts by shade, size and lean. */
const tufts = new WeakMap<Palette, Map<number, Picture>>();

/**
 * v must be 0, 1 or 2: the plain floor's light tone, that tone half mixed with the accent, or the
 * dark one.
 */
const shadeOf = ({ floorLight, floorDark, accent }: Palette, v: number): string =>
  [floorLight, mixRgb(floorLight, accent, 0.5), floorDark][v];

function paintTuft(color: string, size: number, lean: number): Picture {
  const blades = BLADES.map(([bendX, bendY, tipX, tipY, sway]): Points => {
    // The bend follows the tip by about a third while the root stays put, so a blade curves
    // instead of tilting stiffly.
    const bent = 0.35 * sway * lean;
    return [
      [0, 0],
      [bendX * size + bent, bendY * size],
      [tipX * size + sway * lean, tipY * size],
    ];
  });
  // The root lies 18 from the left and 24 from the top of this picture. drawTuft places it by the
  // same four figures, so they must change together.
  return new Pixels(-18, -24, 36, 28).fill(any(...blades.map((points) => path(points, 2))), color, 0.9).surface();
}

function drawTuft(ctx: Ctx, { x, y, s, ph, v }: Tuft, palette: Palette, frame: number): void {
  let kept = tufts.get(palette);
  // The outer map is weak, so the pictures can go when their palette does.
  if (!kept) tufts.set(palette, (kept = new Map()));
  // Size and lean are rounded so that few pictures serve all frames. A tuft with s 1 has size 5
  // and leans from -3 to 3, which makes seven pictures in its shade.
  const size = Math.round(5 * s);
  const lean = Math.round(3 * Math.sin(0.045 * frame + ph) * s);
  // Size, lean and shade each have their own digits: size 5, lean -3 and shade 2 give 512. Keys
  // stay distinct while lean is between -4 and 5 and v below 10.
  const key = 100 * size + 10 * (lean + 4) + v;
  let picture = kept.get(key);
  if (!picture) kept.set(key, (picture = paintTuft(shadeOf(palette, v), size / 5, lean)));
  ctx.drawImage(picture, snap(x) - 18, snap(y) - 24, 36, 28);
}

/** Where the tallest prism of each crystal rock ends. */
const TIPS: Points = points("32,8 42,6 36,4");

function drawGlints(ctx: Ctx, room: Room, frame: number): void {
  const { OX, OY, TILE } = G.C;
  for (let r = 0; r < room.tiles.length; r++) {
    for (let c = 0; c < room.tiles[r].length; c++) {
      if (room.tiles[r][c] !== 1) continue;
      // One hash sets both the length of a tile's period and its start. It depends on place and
      // salt alone, so a rock keeps its rhythm from frame to frame.
      const q = cellHash(c, r, room.salt + 77);
      const period = 90 + Math.floor(80 * q);
      // Reaches 1 after 22 % of the period. With q 0.5 the period is 130 and the glint lasts about
      // 29 frames.
      const share = ((frame + Math.floor(1000 * q)) % period) / period / 0.22;
      if (share >= 1) continue;
      const [x, y] = TIPS[room.rockVar[r]?.[c] ?? 0];
      fillGlint(ctx, "rgba(255,255,255,.9)", OX + c * TILE + x, OY + r * TILE + y, 4.5 * Math.sin(Math.PI * share));
    }
  }
}

const SPIDER: readonly (readonly [x: number, y: number, w: number, h: number])[] = [
  [-4, 0, 8, 6],
  [-2, 6, 4, 4],
  [-8, -2, 4, 2],
  [-8, 2, 4, 2],
  [-8, 6, 4, 2],
  [4, -2, 4, 2],
  [4, 2, 4, 2],
  [4, 6, 4, 2],
];

function drawSpider(ctx: Ctx, salt: number, frame: number): void {
  const { OX, OY, RW } = G.C;
  // The spider shows for 216 frames of 720, and the salt shifts when. Midway, at 108, it hangs
  // lowest, 60 below the top of the room but for a slight bob.
  const q = ((frame + salt) % 720) / 720 / 0.3;
  if (q >= 1) return;
  const x = OX + RW - 30;
  const y = snap(OY + 4 + 10 + 46 * Math.sin(Math.PI * q) + 1.5 * Math.sin(0.1 * frame));
  ctx.fillStyle = "rgba(255,255,255,.35)";
  // The thread reaches from the wall to the snapped y, so that it ends exactly where the body
  // begins.
  ctx.fillRect(x - 1, OY + 4, 1, y - OY - 4);
  ctx.fillStyle = "#1a1018";
  for (const [dx, dy, w, h] of SPIDER) ctx.fillRect(x + dx, y + dy, w, h);
}

function drawCobwebs(ctx: Ctx, salt: number, frame: number): void {
  const { OX, OY, RW, RH } = G.C;
  const [right, bottom] = [OX + RW - 2, OY + RH - 2];
  // Webs in opposite corners share a sway. The two sways differ in speed and phase, so neighbours
  // do not move as one.
  const a = 0.05 * Math.sin(0.025 * frame);
  const b = 0.05 * Math.sin(0.031 * frame + 2);
  paintCobweb(ctx, OX + 2, OY + 2, 0, 46, a);
  // Each corner turns the web by a further quarter, so that it opens into the room.
  paintCobweb(ctx, right, OY + 2, TURN / 4, 46, b);
  paintCobweb(ctx, right, bottom, TURN / 2, 40, a);
  paintCobweb(ctx, OX + 2, bottom, -TURN / 4, 40, b);
  drawSpider(ctx, salt, frame);
}

/**
 * G.Room must exist by now, since the methods are put on its prototype.
 */
export function setupFloorLife(): void {
  extend<Room, FloorLife>(G.Room.prototype, {
    drawFloorLife(ctx, { frame }) {
      const { look } = this;
      const smoothing = ctx.imageSmoothingEnabled;
      ctx.imageSmoothingEnabled = true;
      drawRoomSign(ctx, this, frame);
      for (const item of this.decor) if (decorShows(this, item)) drawPiece(ctx, item, look, frame);
      ctx.imageSmoothingEnabled = false;
      // In other rooms the bound of 0 holds back no tuft that stands within the stage.
      const free = this.type === "shop" ? G.C.OY + G.C.TILE : 0; // below its shelves
      for (const tuft of this.tufts) if (tuft.y > free) drawTuft(ctx, tuft, look.pal, frame);
      if (look.deco.cobwebs) drawCobwebs(ctx, this.salt, frame);
      ctx.imageSmoothingEnabled = smoothing;
    },

    drawRockGlints(ctx, { frame }) {
      if (this.look.deco.rock === "crystal") drawGlints(ctx, this, frame);
    },
  });
}
