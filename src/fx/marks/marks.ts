/**
 * The marks that fights and feet leave on a room's floor for a while. Each page lays its own: nothing in play reads
 * them. They age by the game's frame, so a room left for long is clean again.
 */
import { hexOf, rgb } from "../../core/colours";
import type { ElementKey } from "../../data/creature";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { hash } from "../brush/colours";
import { CoarseLayer } from "../brush/grain";
import { between } from "../brush/random";
import type { FX, FxRoom } from "../fx";
import { PRINT_SIZE, printPicture } from "./footprints";
import { paintStain, STAINS, type Stain } from "./stains";
import { layTracks } from "./tracks";

type Ctx = CanvasRenderingContext2D;

/** One mark. */
export interface Decal {
  kind: string;
  x: number;
  y: number;
  /** The game's frame when it was laid. */
  t0: number;
  life: number;
  /** Size, 1 as a rule. */
  sz: number;
  sd: number;
  /** A quake's radius. */
  R?: number;
  /** The direction of a step. */
  rot?: number;
  /** A footprint's creature, tint and scale. */
  fp?: number;
  col?: string;
  sc?: number;
}

export interface FxGround {
  readonly GROUND_KINDS: readonly string[];
  /** Steps fade sooner than other marks. `force` lays one though ground marks are switched off. */
  ground(
    room: FxRoom | null | undefined,
    kind: string,
    x: number,
    y: number,
    opts?: { size?: number; step?: boolean; force?: boolean },
  ): Decal | null;
  footprint(
    room: FxRoom | null | undefined,
    number: number,
    elem: string,
    x: number,
    y: number,
    rot: number,
    scale?: number,
  ): Decal | null;
  /** Where a player's shot ends on a wall: now and then it leaves a mark. */
  wallHit(room: FxRoom, x: number, y: number, kind?: string | null): void;
  drawGround(ctx: Ctx, room: Room, game: Game): void;
  drawGroundSample(ctx: Ctx, kind: string, x: number, y: number, size: number, age: number): void;
}

declare module "../fx" {
  interface FX extends FxGround {}
}

declare module "../../world/room/room" {
  interface Room {
    /** Marks on the floor, oldest first; made with the first one. */
    decals?: Decal[];
  }
}

/** Steps that a mark lasts. */
const LIVES: Record<string, number> = {
  fire: 150,
  water: 110,
  ice: 200,
  grass: 170,
  electric: 42,
  bug: 190,
  poison: 170,
  psychic: 75,
  ghost: 120,
  dark: 150,
  blood: 300,
  rock: 210,
  ground: 210,
  quake: 170,
  fighting: 44,
  flying: 95,
  dragon: 130,
  normal: 26,
  steel: 120,
  fairy: 110,
  scorch: 320,
  bloodstep: 420,
};
const PRINT_LIFE = 120;
const STEP_LIFE = 0.45;
const MOST = 70;
const QUAKE = 110;

/** A burst of hits on one spot leaves one mark. */
const SAME = { among: 3, steps: 10, dx: 12, dy: 9 };

const WALL_CHANCE = 0.45;
const BLOOD_CHANCE = 0.85;

const groundShown = (): boolean => G.Settings.particles && G.Settings.groundFx;

const frameNow = (): number => G.game?.frame ?? 0;

function addMark(room: FxRoom, mark: Decal): Decal {
  room.decals ??= [];
  if (room.decals.length >= MOST) room.decals.shift();
  room.decals.push(mark);
  return mark;
}

function isRepeat(room: FxRoom, kind: string, x: number, y: number): boolean {
  const newest = room.decals?.slice(-SAME.among) ?? [];
  return newest.some(
    (mark) =>
      mark.kind === kind &&
      frameNow() - mark.t0 < SAME.steps &&
      Math.abs(mark.x - x) < SAME.dx &&
      Math.abs(mark.y - y) < SAME.dy,
  );
}

/** The element's colour, darker and softer: the floor shows through. */
function printTint(elem: string): string {
  const color = G.ELEM[elem as ElementKey]?.color ?? "#8a7a6a"; // other words are welcome
  if (!/^#[0-9a-f]{6}$/i.test(color)) return "#3a3028";
  return hexOf(rgb(color).map((value) => 0.5 * value + 22));
}

/** With a light rim along one side. */
function drawPrint(ctx: Ctx, { fp = 0, col = "#ffffff", rot = 0, sc = 1 }: Decal, alpha: number): void {
  const rim = printPicture(fp, "#ffffff");
  const print = printPicture(fp, col);
  if (!rim || !print) return;
  ctx.rotate(rot + Math.PI / 2);
  ctx.scale(sc, sc);
  ctx.globalAlpha = 0.3 * alpha;
  ctx.drawImage(rim, 1 - PRINT_SIZE / 2, 1 - PRINT_SIZE / 2);
  ctx.globalAlpha = 0.92 * alpha;
  ctx.drawImage(print, -PRINT_SIZE / 2, -PRINT_SIZE / 2);
  ctx.scale(1 / sc, 1 / sc);
  ctx.rotate(-rot - Math.PI / 2);
}

function drawMark(ctx: Ctx, mark: Decal, age: number): void {
  const p = age / mark.life;
  const art = STAINS[mark.kind];
  const alpha = Math.min(1, age / 3 + 0.2) * Math.min(1, (1 - p) / 0.25);
  const [x, y] = [Math.round(mark.x), Math.round(mark.y)];
  ctx.translate(x, y);
  if (mark.kind === "foot") drawPrint(ctx, mark, alpha);
  else if (art) {
    ctx.globalAlpha = alpha;
    const { sd, sz, R = QUAKE, rot = 0 } = mark;
    paintStain(ctx, art, { scale: 1.15 * sz, p, age, rnd: (i) => hash(sd, i), R, rot });
  }
  ctx.translate(-x, -y);
}

/** Marks change slowly, and dozens of them are dear: between two paintings only new ones are added to their layer. */
const REPAINT = 3;
const layer = new CoarseLayer();
let painted: { room: Room; turn: number; newest: Decal } | undefined;

/** Those that are left. A frame count that began anew would keep older ones for ever. */
function agedMarks(room: Room, now: number): Decal[] {
  const lasts = ({ t0, life }: Decal): boolean => now >= t0 && now - t0 < life;
  const marks = room.decals ?? [];
  if (marks.every(lasts)) return marks;
  room.decals = marks.filter(lasts);
  return room.decals;
}

function drawMarks(ctx: Ctx, room: Room, now: number): void {
  const marks = agedMarks(room, now);
  if (!marks.length) return;
  const turn = Math.floor(now / REPAINT);
  const known = painted?.room === room && painted.turn === turn ? marks.lastIndexOf(painted.newest) : -1;
  const fresh = marks.slice(known + 1);
  if (fresh.length) {
    const paint = (coarse: Ctx): void => {
      for (const mark of fresh) drawMark(coarse, mark, now - mark.t0);
    };
    if (!layer.paint(paint, known >= 0)) {
      paint(ctx);
      return;
    }
    painted = { room, turn, newest: marks[marks.length - 1] };
  }
  layer.lay(ctx, "floor");
}

export function setupFxGround(): void {
  extend<FX, FxGround>(G.FX, {
    GROUND_KINDS: Object.keys(STAINS),

    ground(room, kind, x, y, { size = 1, step = false, force = false } = {}) {
      if (!room || (!force && !groundShown())) return null;
      const known = STAINS[kind] ? kind : "normal";
      if (isRepeat(room, known, x, y)) return null;
      const life = Math.round(LIVES[known] * (step ? STEP_LIFE : 1));
      return addMark(room, { kind: known, x, y, t0: frameNow(), life, sz: size, sd: between(0, 1000) });
    },

    footprint(room, number, elem, x, y, rot, scale = 1) {
      if (!room || !groundShown()) return null;
      const look = { fp: number, col: printTint(elem), rot, sc: scale };
      return addMark(room, { kind: "foot", x, y, t0: frameNow(), life: PRINT_LIFE, sz: 1, sd: 0, ...look });
    },

    wallHit(room, x, y, kind) {
      if (!kind || kind === "normal") return;
      const blood = kind === "blood";
      if (Math.random() < (blood ? BLOOD_CHANCE : WALL_CHANCE)) {
        G.FX.ground(room, kind, x, y, { size: blood ? 0.55 : 0.6 });
      }
    },

    drawGround(ctx, room, game) {
      if (!groundShown()) return;
      drawMarks(ctx, room, game.frame);
      layTracks(room, game.players);
    },

    drawGroundSample(ctx, kind, x, y, size, age) {
      const art = STAINS[kind];
      if (!art) return;
      const p = Math.min(0.7, Math.max(0, age / (LIVES[kind] ?? 100)));
      const stain: Stain = { scale: size, p, age, rnd: (i) => hash(7.3, i), R: QUAKE, rot: -Math.PI / 2 };
      ctx.save();
      ctx.translate(x, y);
      paintStain(ctx, art, stain);
      ctx.restore();
    },
  });
}
