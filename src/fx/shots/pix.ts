/**
 * Shots as pixel art: a rule paints each element's shape, once for every direction and frame, and play only copies it.
 * Where no surface can be made it declines, and the callers draw something plain.
 */
import { rgb, shade } from "../../core/colours";
import type { Vector } from "../../core/math";
import { page } from "../../core/page";
import { discard } from "../../core/painting";
import type { ElementKey } from "../../data/creature";
import { G } from "../../namespace";
import { dotRing } from "../brush/coarse-shapes";
import { drowns, edgeHere, lightOf } from "../brush/floor-contrast";
import { starPath } from "../brush/glows";
import { fillPixels } from "../brush/pixels";
import { CLEAR, gas, PUPIL, SHAPES, type ShapeRule, spike } from "./shapes";
import type { ShotLook } from "./shots";

type Ctx = CanvasRenderingContext2D;

export interface ShotArt {
  /** Four tones an element, the lightest first. */
  PAL: Record<ElementKey, readonly string[]>;
  /** Whether it could be drawn. */
  draw(ctx: Ctx, shot: ShotLook): boolean;
  drawEnemy(ctx: Ctx, shot: ShotLook): boolean;
  /** An enemy's once more without outline and light, for those that fly in a string: no outline cuts into a neighbour. */
  drawBody(ctx: Ctx, shot: ShotLook): void;
}

declare module "../../namespace" {
  interface Namespace {
    ShotPix: ShotArt;
  }
}

const PAL: Record<ElementKey, readonly string[]> = {
  electric: ["#ffffff", "#fff27a", "#ffd21a", "#c88a00"],
  fire: ["#fff4c0", "#ffc040", "#ff6a1a", "#c02a08"],
  water: ["#ffffff", "#9ad8ff", "#4aa8f0", "#1a5ab0"],
  grass: ["#e4ffd8", "#8ae060", "#4aa838", "#22661c"],
  psychic: ["#ffffff", "#ffb0ec", "#ff5ad0", "#a82a8a"],
  ghost: ["#ffffff", "#c8b8ff", "#7a5ad8", "#3e2a8a"],
  poison: ["#f0d8ff", "#c87ae8", "#9a3ad0", "#5a1488"],
  normal: ["#ffffff", "#f8f0dc", "#d8c8a8", "#9a8a6a"],
  bug: ["#f4ffc0", "#c8e050", "#8aa828", "#4a5a10"],
  rock: ["#f0e4c8", "#c8a878", "#8a6a44", "#4a3820"],
  ground: ["#fff0c8", "#e8c078", "#b88a44", "#6a4a20"],
  flying: ["#ffffff", "#e8f0ff", "#b8c8f0", "#7080b8"],
  fighting: ["#fff0e0", "#ffb090", "#f06a3a", "#8a3018"],
  dark: ["#e8c8ff", "#a060d0", "#3a1a5a", "#120818"],
  dragon: ["#ffc8f0", "#ff60d0", "#9a7aff", "#3a1a90"],
  ice: ["#ffffff", "#d8f8ff", "#8ae0f0", "#3a9ab0"],
  steel: ["#ffffff", "#dde4ee", "#9aa8bc", "#4a5468"],
  fairy: ["#ffffff", "#ffd6f0", "#ff8ad0", "#c0408a"],
};

interface TrailStyle {
  /** Two tones in turn. */
  tones: readonly [even: number, odd: number];
  size?: number;
  alpha?: number;
  zigzag?: number;
}

const TRAILS: Record<ElementKey, TrailStyle> = {
  electric: { tones: [1, 0], zigzag: 2, size: 1.5 },
  fire: { tones: [1, 2], size: 3 },
  water: { tones: [1, 2] },
  grass: { tones: [1, 2], size: 1.5 },
  psychic: { tones: [1, 2] },
  ghost: { tones: [2, 3], size: 4, alpha: 0.3 },
  poison: { tones: [2, 1] },
  normal: { tones: [1, 0] },
  bug: { tones: [1, 2], size: 1.5 },
  rock: { tones: [2, 3], size: 1.5, alpha: 0.35 },
  ground: { tones: [1, 2], size: 1.5 },
  flying: { tones: [0, 1], size: 1.5 },
  fighting: { tones: [1, 2], size: 1.5 },
  dark: { tones: [3, 2], size: 4, alpha: 0.35 },
  dragon: { tones: [1, 2], size: 2.5 },
  ice: { tones: [0, 1], size: 1.5 },
  steel: { tones: [1, 2], size: 1.5 },
  fairy: { tones: [0, 1], alpha: 0.5 },
};

/** Angles of the shots that turn by themselves; the others point where they fly, or stand upright. */
const SPINS: Partial<Record<ElementKey, (t: number, flight: number, vx: number) => number>> = {
  grass: (t, flight) => flight + 0.3 * t,
  psychic: (t) => 0.08 * t,
  rock: (t, _, vx) => (vx < 0 ? -0.12 : 0.12) * t,
  ground: (t) => 0.07 * t,
  steel: (t) => 0.18 * t,
};
const UPRIGHT: ReadonlySet<string> = new Set(["electric", "poison", "normal", "dark", "fairy"]);

const TURN = 2 * Math.PI;
const GRID = 24;
/** Cells in a unit of the shapes' rules, and so the radius at which a cell is a pixel. */
const UNIT = 4;
const DIRECTIONS = 16;
const FRAMES = 4;
const STEPS_A_FRAME = 4;
/** The radius of the light behind enemy shots, in cells. */
const HALO = 8.8;
const ENEMY_TRAIL = { size: 1.5, alpha: 0.45 };
const ENEMY_OUTLINE = "#0c0610";
/** Brightness of 255. */
const DIM = 100;
const HEX = /^#[0-9a-f]{6}$/i;
const STRANGE_COLOUR = "#c84040";
const ENEMY_ROCK = ["#d8ccb8", "#9a8a6a", "#6a5a42", "#3a2c1c"];

interface Look {
  rule: ShapeRule;
  /** It never turns: one direction is all there is of it. */
  upright?: boolean;
  tones: readonly string[];
  outline: string | null;
  /** The colour that stands out from the floor it was made for; undefined where nobody plays. */
  edge?: string;
  /** The two tones of an enemy shot's trail. */
  trail?: readonly [even: string, odd: string];
  /** The light behind an enemy's shot, painted with it: one copy is cheaper than two. */
  halo?: string;
  /** All its pictures side by side, directions across and frames down; null where no surface can be made. */
  sheet?: CanvasRenderingContext2D | null;
  /** The same without outline and light, once one was asked for. */
  body?: Look;
  /** By frame and direction: how many cells around the picture are empty. None until it is painted. */
  insets: number[];
  /** The step in which such a shot was last drawn. */
  seen: number;
}

function shapeCells({ rule, tones, outline }: Look, angle: number, frame: number): (string | null)[] {
  const [c, s] = [Math.cos(angle), Math.sin(angle)];
  const cells = Array.from({ length: GRID * GRID }, (_, i) => {
    const x = (i % GRID) + 0.5 - GRID / 2;
    const y = Math.floor(i / GRID) + 0.5 - GRID / 2;
    const tone = rule((x * c + y * s) / UNIT, (-x * s + y * c) / UNIT, frame);
    return tone === CLEAR ? null : tones[tone];
  });
  return cells.map((color, i) => {
    if (color) return color;
    const column = i % GRID;
    const beside =
      (column > 0 && cells[i - 1]) || (column < GRID - 1 && cells[i + 1]) || cells[i - GRID] || cells[i + GRID];
    return beside ? outline : null;
  });
}

/** The widest margin without a painted cell. */
function insetOf(cells: readonly (string | null)[]): number {
  let inset = GRID / 2;
  cells.forEach((color, i) => {
    if (!color) return;
    const [column, row] = [i % GRID, Math.floor(i / GRID)];
    inset = Math.min(inset, column, row, GRID - 1 - column, GRID - 1 - row);
  });
  return inset;
}

/** Answers how many cells around the picture are empty. */
function paintSprite(sheet: Ctx, look: Look, direction: number, frame: number): number {
  const cells = shapeCells(look, (direction * TURN) / DIRECTIONS, frame);
  const [left, top] = [direction * GRID, frame * GRID];
  fillPixels(sheet, left, top, GRID, GRID, (column, row) => cells[row * GRID + column]);
  if (!look.halo) return insetOf(cells);
  sheet.globalCompositeOperation = "destination-over";
  G.FX.glow(sheet, left + GRID / 2, top + GRID / 2, HALO, look.halo, 0.4);
  sheet.globalCompositeOperation = "source-over";
  return Math.min(insetOf(cells), Math.floor(GRID / 2 - HALO));
}

function sheetOf(look: Look): Ctx | null {
  if (look.sheet === undefined) {
    look.sheet = page.surface((look.upright ? 1 : DIRECTIONS) * GRID, FRAMES * GRID).getContext("2d");
  }
  return look.sheet;
}

/** Copies the look's picture for that angle and step. */
function copySprite(ctx: Ctx, sheet: Ctx, look: Look, angle: number, t: number, { x, y }: Vector, scale: number): void {
  const { insets } = look;
  const direction = ((Math.round((angle * DIRECTIONS) / TURN) % DIRECTIONS) + DIRECTIONS) % DIRECTIONS;
  const frame = Math.floor(t / STEPS_A_FRAME) % FRAMES;
  const at = frame * DIRECTIONS + direction;
  insets[at] ??= paintSprite(sheet, look, direction, frame);
  const inset = insets[at];
  const size = GRID - 2 * inset;
  const toCorner = (size / 2) * scale;
  const smoothing = ctx.imageSmoothingEnabled;
  ctx.imageSmoothingEnabled = false;
  ctx.drawImage(
    sheet.canvas,
    direction * GRID + inset,
    frame * GRID + inset,
    size,
    size,
    Math.round(x - toCorner),
    Math.round(y - toCorner),
    size * scale,
    size * scale,
  );
  ctx.imageSmoothingEnabled = smoothing;
}

/** Dark colours drown on dark floors: such shots get bright rims, and a pale light behind them. */
function isDim(color: string): boolean {
  const [r, g, b] = rgb(color);
  return 0.299 * r + 0.587 * g + 0.114 * b < DIM;
}

const newLook = (look: Omit<Look, "insets" | "seen">): Look => ({ ...look, insets: [], seen: 0 });

function makeElementLook(elem: string): Look {
  const tones = PAL[elem as ElementKey]; // asked for by the keys of the palette only
  const outline = shade(tones[3], -0.55);
  return newLook({ rule: SHAPES[elem as ElementKey], tones, outline, upright: UPRIGHT.has(elem) });
}

/** The shades of an enemy's shot; any colour that cannot be read is red. A pale one stands out from a floor of its hue. */
function enemyTones(color: string, darkest: number, pale: boolean): { base: string; rim: string; tones: string[] } {
  const base = HEX.test(color) ? color : STRANGE_COLOUR;
  const rim = pale || isDim(base) ? shade(base, 0.55) : base;
  return { base, rim, tones: ["#ffffff", rim, shade(base, -0.3), shade(base, darkest)] };
}

/** A dark line keeps apart those that fly side by side: on a dark floor the rim within it is what stands out. */
function makeEyeLook(color: string, edge: string | undefined, pale: boolean): Look {
  const { base, rim, tones } = enemyTones(color, -0.55, pale);
  if (edge && lightOf(edge) > lightOf(rim)) tones[1] = edge;
  tones[PUPIL] = "#000000";
  return newLook({ rule: spike, tones, outline: ENEMY_OUTLINE, edge, trail: [shade(base, -0.4), base], halo: rim });
}

function makeCloudLook(color: string, edge: string | undefined, pale: boolean): Look {
  const { rim, tones } = enemyTones(color, -0.6, pale);
  return newLook({ rule: gas, tones, outline: edge ?? ENEMY_OUTLINE, edge, halo: rim, upright: true });
}

const makeRockLook = (_: string, edge?: string): Look =>
  newLook({ rule: SHAPES.rock, tones: ENEMY_ROCK, outline: edge ?? ENEMY_OUTLINE, edge, halo: ENEMY_ROCK[0] });

/** Steps after which nobody shoots like that any more. */
const FORGOTTEN = 1800;

/** Looks by element, or by the colour of an enemy's shot; made anew where the floor asks for another edge. */
const keeping = (make: (name: string, edge?: string) => Look) => {
  const looks = new Map<string, Look>();

  function drop(name: string, { sheet, body }: Look): void {
    looks.delete(name);
    for (const each of [sheet, body?.sheet]) if (each) discard(each.canvas);
  }

  return (name: string, edge?: string): Look => {
    const now = G.game?.frame ?? 0;
    let look = looks.get(name);
    if (!look || look.edge !== edge) {
      if (look) drop(name, look);
      for (const [other, old] of looks) if (Math.abs(now - old.seen) > FORGOTTEN) drop(other, old); // a run begins at 0
      looks.set(name, (look = make(name, edge)));
    }
    look.seen = now;
    return look;
  };
};

const elementLooks = keeping(makeElementLook);

/** By whether the floor asks for pale ones. */
const plainOrPale = (make: (color: string, edge: string | undefined, pale: boolean) => Look) => ({
  plain: keeping((color, edge) => make(color, edge, false)),
  pale: keeping((color, edge) => make(color, edge, true)),
});
const rockLooks = keeping(makeRockLook);
const eyeLooks = plainOrPale(makeEyeLook);
const cloudLooks = plainOrPale(makeCloudLook);

/** Squares along the way it came, on the grid of its own pixels. */
function drawTrail(
  ctx: Ctx,
  shot: ShotLook,
  scale: number,
  even: string,
  odd: string,
  style: Omit<TrailStyle, "tones">,
): void {
  const { trail, vx = 0, vy = 0 } = shot;
  if (!trail || trail.length < 2 || G.Settings.trails === false) return;
  const { size = 2, alpha = 0.55, zigzag = 0 } = style;
  const speed = Math.hypot(vx, vy) || 1;
  const before = ctx.globalAlpha;
  for (let i = 0; i < trail.length; i++) {
    const near = (i + 1) / trail.length;
    const side = Math.max(scale, Math.round(scale * size * 1.4 * near));
    const aside = ((i % 2 ? 1 : -1) * zigzag * scale) / speed;
    const x = Math.round((trail[i].x - vy * aside) / scale) * scale;
    const y = Math.round((trail[i].y + vx * aside) / scale) * scale;
    ctx.globalAlpha = before * alpha * near;
    ctx.fillStyle = i % 2 ? odd : even;
    ctx.fillRect(Math.round(x - side / 2), Math.round(y - side / 2), side, side);
  }
  ctx.globalAlpha = before;
}

const enemyLook = ({ pale, plain }: typeof eyeLooks, color: string): Look =>
  (drowns(color) ? pale : plain)(color, edgeHere(color));

const isElement = (elem: string | null | undefined): elem is ElementKey => Boolean(elem) && Object.hasOwn(PAL, elem!);

function angleOf({ vx = 0, vy = 0 }: ShotLook, elem: ElementKey, t: number): number {
  const flight = Math.atan2(vy, vx || (vy ? 0 : 1));
  const spin = SPINS[elem];
  if (spin) return spin(t, flight, vx);
  return UPRIGHT.has(elem) ? 0 : flight;
}

/** A ring around large shots, and a star on critical ones. */
function drawMarks(ctx: Ctx, { x, y, crit }: ShotLook, r: number, t: number, clear: number): void {
  const ringed = r > 9 && !G.FX.lite;
  if (!ringed && !crit) return;
  const before = ctx.globalAlpha;
  ctx.fillStyle = "#fff";
  if (ringed) {
    ctx.globalAlpha = 0.5 * before;
    dotRing(ctx, x, y, 1.25 * r, 1.25 * r);
  }
  if (crit) {
    ctx.globalAlpha = before * (0.55 + 0.25 * Math.sin(t / 2)) * clear;
    starPath(ctx, x, y, 1.9 * r, 4, 0.12, 0.3 * t);
    ctx.fill();
  }
  ctx.globalAlpha = before;
}

export function setupShotPix(): void {
  G.ShotPix = {
    PAL,

    draw(ctx, shot) {
      const { FX } = G;
      const { x, y } = shot;
      const elem = isElement(shot.elem) ? shot.elem : "normal";
      const t = Math.floor(shot.life);
      const tones = PAL[elem];
      const look = elementLooks(elem);
      const sheet = sheetOf(look);
      if (!sheet) return false;

      const { vis, lite } = FX;
      const r = Math.min(shot.r, FX.shotR);
      const scale = Math.max(1, Math.round(r / UNIT));
      const clear = 0.55 + 0.45 * vis;
      const pale = drowns(tones[2]);
      if (!lite) {
        const style = TRAILS[elem];
        const [even, odd] = pale ? [0, 1] : style.tones;
        drawTrail(ctx, shot, scale, tones[even], tones[odd], style);
        if (shot.crit) FX.glowFast(ctx, x, y, 3.2 * r, "#fff", 0.35 + 0.15 * Math.sin(t / 2));
      }
      const [light, strength] = pale ? [0, 0.75] : elem === "dark" ? [1, 0.5] : [2, 0.38];
      FX.glowFast(ctx, x, y, UNIT * scale * (lite ? 1.5 : 2.4), tones[light], strength * vis);
      const before = ctx.globalAlpha;
      ctx.globalAlpha = before * clear * (elem === "ghost" ? 0.85 : 1);
      copySprite(ctx, sheet, look, angleOf(shot, elem, t), t, shot, scale);
      ctx.globalAlpha = before;
      drawMarks(ctx, shot, r, t, clear);
      return true;
    },

    drawEnemy(ctx, shot) {
      const { x, y, r, color, linger, poison } = shot;
      const t = Math.floor(shot.life);
      const rock = shot.elem === "rock";
      const cloud = !rock && Boolean(linger || poison);
      const look = rock ? rockLooks("rock", edgeHere(ENEMY_ROCK[1])) : enemyLook(cloud ? cloudLooks : eyeLooks, color);
      const sheet = sheetOf(look);
      if (!sheet) return false;

      const scale = Math.max(1, Math.round(r / UNIT));
      if (look.trail) drawTrail(ctx, shot, scale, look.trail[0], look.trail[1], ENEMY_TRAIL);
      const before = ctx.globalAlpha;
      if (cloud) ctx.globalAlpha = 0.8 * before;
      copySprite(ctx, sheet, look, rock ? 0.08 * t : cloud ? 0 : -0.1 * t, t, shot, scale);
      ctx.globalAlpha = before;
      if (shot.homing) {
        ctx.fillStyle = shade(look.halo ?? STRANGE_COLOUR, 0.6);
        const turn = 0.2 * t;
        dotRing(ctx, x, y, 1.7 * r, 0.7 * r, { gap: 4, from: turn, to: turn + TURN });
      }
      return true;
    },

    drawBody(ctx, shot) {
      if (shot.elem === "rock" || shot.linger || shot.poison) return;
      const look = enemyLook(eyeLooks, shot.color);
      look.body ??= newLook({ ...look, outline: null, halo: undefined, sheet: undefined });
      const sheet = sheetOf(look.body);
      const t = Math.floor(shot.life);
      if (sheet) copySprite(ctx, sheet, look.body, -0.1 * t, t, shot, Math.max(1, Math.round(shot.r / UNIT)));
    },
  };
}
