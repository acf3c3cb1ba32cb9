/** How warnings look. What hurts looks the same everywhere: a shape that fills up. */
import { light } from "../../../core/colours";
import type { Game } from "../../../game/game";
import { extend, G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import type { BossKit } from "../kit";
import type { Tell, TellKind } from "../types";

type Ctx = CanvasRenderingContext2D;

export interface BossTellPictures {
  /** Everything that lies on the ground of a boss room, below everybody. */
  drawTells(ctx: Ctx, room: Room, game: Game): void;
}

declare module "../kit" {
  interface BossKit extends BossTellPictures {}
}

/** `share`: how much of its time has passed. The context has the warning's colour, for lines and for areas. */
type Painter = (ctx: Ctx, tell: Tell, share: number, frame: number) => void;

const FULL = 2 * Math.PI;

/**
 * What an edge has beside its own colour: a light line inside a dark one. One of them stands out from every floor, also
 * for eyes that see no red.
 */
export const RIM = "#14060e";
export const coreOf = (colour: string): string => light(colour, 0.9);

/**
 * Draws the present path as an edge. The room's grain and its darkness take much from a thin light line: this one is
 * two grains wide, with its colour on both sides. Whoever asks for clearer shots gets clearer warnings.
 */
function strokeEdge(ctx: Ctx, width: number): void {
  const colour = String(ctx.strokeStyle); // warnings have plain colours
  const { globalAlpha: alpha } = ctx;
  const clear = G.Settings.enemyShotsHi;
  for (const [shade, wide, strength] of [
    [RIM, width + (clear ? 8 : 6), 1],
    [colour, width + 4, alpha],
    [clear ? "#ffffff" : coreOf(colour), clear ? width + 3 : 4, 1],
  ] as const) {
    ctx.globalAlpha = strength;
    ctx.strokeStyle = shade;
    ctx.lineWidth = wide;
    ctx.stroke();
  }
  ctx.globalAlpha = alpha;
  ctx.strokeStyle = colour;
}

function dashes(ctx: Ctx, on: number, off: number, offset = 0): void {
  ctx.setLineDash([on, off]);
  ctx.lineDashOffset = offset;
}

/** An arrow as wide as what will come along it. */
const line: Painter = (ctx, { x, y, a = 0, len = 0, w = 20 }, share, frame) => {
  ctx.translate(x, y);
  ctx.rotate(a);
  const alpha = ctx.globalAlpha;
  ctx.globalAlpha = alpha * 0.16;
  ctx.fillRect(0, -w / 2, len, w);
  ctx.globalAlpha = alpha * (0.14 + 0.16 * share);
  ctx.fillRect(0, -w / 2, share * len, w);
  ctx.globalAlpha = alpha * 0.75;
  dashes(ctx, 22, 7, -1.5 * frame);
  for (const side of [-w / 2, w / 2]) {
    ctx.beginPath();
    ctx.moveTo(0, side);
    ctx.lineTo(len, side);
    ctx.lineTo(len + w / 2, 0);
    strokeEdge(ctx, 2);
  }
};

function boulder(ctx: Ctx, x: number, y: number, r: number, stone: string, light: string): void {
  for (const [colour, dx, dy, size] of [
    ["#2a1e16", 0, 0, r + 2],
    [stone, 0, 0, r],
    [light, -0.3 * r, -0.3 * r, 0.45 * r],
  ] as const) {
    ctx.fillStyle = colour;
    ctx.beginPath();
    ctx.arc(x + dx, y + dy, size, 0, FULL);
    ctx.fill();
  }
  ctx.fillStyle = "rgba(30,20,12,.45)";
  ctx.fillRect(x + 0.2 * r, y + 0.1 * r, 0.4 * r, 4);
  ctx.fillRect(x - 0.4 * r, y + 0.5 * r, 0.3 * r, 4);
}

function fingers(ctx: Ctx, x: number, y: number, out: number): void {
  ctx.globalAlpha *= 0.9;
  ctx.fillStyle = "#3a2058";
  for (const side of [-1, 0, 1]) {
    ctx.beginPath();
    ctx.ellipse(x + 10 * side, y - 16 * out, 5, 18 * out, 0.25 * side, 0, FULL);
    ctx.fill();
  }
}

const FALLING = 16;
const REACHING = 10;

/** What comes down, or up, in the last moment. */
function drawComing(ctx: Ctx, { x, y, fx, t, T }: Tell): void {
  const left = T - t;
  if (left > FALLING) return;
  const height = 22 * left;
  switch (fx) {
    case "rock":
      boulder(ctx, x, y - height, 13, "#8a7a5a", "#c8b888");
      break;
    case "meteor":
      G.FX.glow(ctx, x, y - height, 48, "#ff9a60", 0.6);
      boulder(ctx, x, y - height, 22, "#7a5a40", "#c8905a");
      break;
    case "hand":
      if (left <= REACHING) fingers(ctx, x, y, (REACHING - left) / REACHING);
      break;
    case "ice":
      ctx.fillStyle = "#e8fcff";
      ctx.beginPath();
      ctx.moveTo(x, y - height + 14);
      ctx.lineTo(x - 8, y - height - 10);
      ctx.lineTo(x + 8, y - height - 10);
      ctx.fill();
  }
}

const circle: Painter = (ctx, tell, share) => {
  const { x, y, r = 0, fx } = tell;
  const alpha = ctx.globalAlpha;
  ctx.globalAlpha = alpha * 0.8;
  ctx.beginPath();
  ctx.arc(x, y, r, 0, FULL);
  strokeEdge(ctx, 3);
  ctx.globalAlpha = alpha * (0.18 + 0.3 * share);
  ctx.beginPath();
  ctx.arc(x, y, r * share, 0, FULL);
  ctx.fill();
  ctx.globalAlpha = alpha;
  if (fx) drawComing(ctx, tell);
};

const cone: Painter = (ctx, { x, y, a = 0, r = 0, sp = 0 }, share) => {
  ctx.beginPath();
  ctx.moveTo(x, y);
  ctx.arc(x, y, r, a - sp, a + sp);
  ctx.closePath();
  const alpha = ctx.globalAlpha;
  ctx.globalAlpha = alpha * (0.16 + 0.14 * share);
  ctx.fill();
  ctx.globalAlpha = alpha * 0.7;
  strokeEdge(ctx, 2);
};

const ring: Painter = (ctx, { x, y, r = 0, g = 0, gw = 0 }, share, frame) => {
  const alpha = ctx.globalAlpha;
  ctx.globalAlpha = alpha * (0.25 + 0.45 * share);
  dashes(ctx, 12, 7, -frame);
  ctx.beginPath();
  ctx.ellipse(x, y, r, 0.7 * r, 0, g + gw / 2, g - gw / 2 + FULL);
  strokeEdge(ctx, 5);
  ctx.setLineDash([]);
  ctx.globalAlpha = alpha * (0.5 + 0.4 * Math.sin(frame / 4));
  ctx.strokeStyle = "#fff";
  ctx.lineWidth = 7;
  ctx.beginPath();
  ctx.ellipse(x, y, r, 0.7 * r, 0, g - gw / 2, g + gw / 2);
  ctx.stroke();
};

const rect: Painter = (ctx, { x, y, w = 0, h = 0 }, share) => {
  const alpha = ctx.globalAlpha;
  ctx.globalAlpha = alpha * (0.12 + 0.28 * share);
  ctx.fillRect(x, y, w, h);
  ctx.globalAlpha = alpha * 0.8;
  dashes(ctx, 12, 8);
  ctx.beginPath();
  ctx.rect(x + 2, y + 2, w - 4, h - 4);
  strokeEdge(ctx, 3);
};

const col: Painter = (ctx, { x, w = 50 }, share) => {
  const { OY, RH } = G.C;
  const alpha = ctx.globalAlpha;
  ctx.globalAlpha = alpha * (0.12 + 0.3 * share);
  ctx.fillRect(x - w / 2, OY, w, RH);
  ctx.globalAlpha = alpha * 0.8;
  if (share < 0.5) dashes(ctx, 8, 8);
  ctx.beginPath();
  ctx.rect(x - w / 2, OY, w, RH);
  strokeEdge(ctx, 2);
};

function traceWall(ctx: Ctx, o: Tell["o"], p: number, from: number, to: number): void {
  if (o === "h") {
    ctx.moveTo(from, p);
    ctx.lineTo(to, p);
  } else {
    ctx.moveTo(p, from);
    ctx.lineTo(p, to);
  }
}

/** The way through is no danger: it keeps its own colour. */
const GAP = [
  [RIM, 12],
  ["#ffd23c", 8],
] as const;

const wall: Painter = (ctx, { o, p = 0, g0 = 0, g1 = 0 }, share, frame) => {
  const { OX, OY, RW, RH } = G.C;
  const [start, end] = o === "h" ? [OX, OX + RW] : [OY, OY + RH];
  const alpha = ctx.globalAlpha;
  ctx.globalAlpha = alpha * (0.35 + 0.45 * share);
  dashes(ctx, 10, 8);
  ctx.beginPath();
  traceWall(ctx, o, p, start, g0);
  traceWall(ctx, o, p, g1, end);
  strokeEdge(ctx, 4);
  ctx.setLineDash([]);
  ctx.globalAlpha = alpha * (0.55 + 0.4 * Math.sin(frame / 4));
  ctx.beginPath();
  traceWall(ctx, o, p, g0, g1);
  for (const [colour, width] of GAP) {
    ctx.strokeStyle = colour;
    ctx.lineWidth = width;
    ctx.stroke();
  }
};

const mark: Painter = (ctx, { x, y, col: colour }, share) => {
  const k = 1.4 - 0.4 * share;
  const alpha = ctx.globalAlpha;
  ctx.globalAlpha = alpha * (0.5 + 0.4 * share);
  ctx.beginPath();
  ctx.ellipse(x, y + 10, 26 * k, 12 * k, 0, 0, FULL);
  strokeEdge(ctx, 3);
  ctx.globalAlpha = alpha;
  G.FX.glow(ctx, x, y, 34, colour, 0.25 * share);
};

const PAINTERS: Record<TellKind, Painter> = { line, circle, cone, ring, rect, col, wall, mark };

/** These reach as far as they do; the walls cut them off. */
const ENDS_AT_WALLS: ReadonlySet<TellKind> = new Set(["line", "cone", "ring"]);

/** What is laid anew every few steps, while a boss still aims, is full at once: it would flicker. */
const AIMING = 8;

const shareOf = ({ t, T }: Tell): number => (T < AIMING ? 1 : G.M.clamp(t / T, 0, 1));

function clipToRoom(ctx: Ctx): void {
  const { OX, OY, RW, RH } = G.C;
  ctx.beginPath();
  ctx.rect(OX, OY, RW, RH);
  ctx.clip();
}

export function setupBossTellsDraw(): void {
  extend<BossKit, BossTellPictures>(G.BossKit, {
    drawTells(ctx, room, game) {
      const { boss } = room;
      if (boss && !boss.dead && boss.vis.night) this.drawNight(ctx, game, boss.vis.night);
      if (this.arenaOf(game, room) === "cielo") this.drawSky(ctx, game);
      this.drawArenaFloor(ctx, room, game);
      this.drawRunes(ctx, room, game);
      for (const tell of room.tells ?? []) {
        ctx.save();
        if (ENDS_AT_WALLS.has(tell.k)) clipToRoom(ctx);
        ctx.fillStyle = ctx.strokeStyle = tell.col;
        PAINTERS[tell.k]?.(ctx, tell, shareOf(tell), game.frame);
        ctx.restore();
      }
    },
  });
}
