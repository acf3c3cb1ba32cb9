/** What floats in a room's air, above even the dark: one kind by the floor, and one more in special rooms. */
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Palette } from "../../world/floors/floor";
import type { RoomType } from "../../world/floors/plan";
import type { Room } from "../../world/room/room";
import { dotRing } from "../brush/coarse-shapes";
import { glowSprite, mixRgb } from "../room/kit";
import { GRAIN, snap } from "../room/pixels";
import { fillCrumb, fillGlint } from "../room/shapes";
import { type AmbKind, type AmbParticle, isAmbKind, spawnAmb, stepAmb } from "./ambient-kinds";

/**
 * Draws one or two lists of particles for a room and keeps both on the room itself. drawAmbient
 * picks the kinds, fills a list when it is first needed and works out from the frame number how
 * many steps have passed; runAmb ages, moves and replaces the particles, then paints each through
 * the PAINT entry of its kind. Moving is tied to drawing, so a room that is not drawn stands
 * still. Painters set the context's alpha as they like, and runAmb puts it to 1 after each list.
 */
type Ctx = CanvasRenderingContext2D;

export interface RoomAmbience {
  drawAmbient(ctx: Ctx, game: Game): void;
  /** Moves the particles by so many steps and draws them. */
  runAmb(ctx: Ctx, list: AmbParticle[], kind: AmbKind, steps: number, palette: Palette): void;
}

declare module "../../world/room/room" {
  interface Room extends RoomAmbience {
    /** The floor's particles, the kind they were made for, and the room type's own. */
    amb?: AmbParticle[];
    /**
     * When the floor asks for another kind, the list is made anew, as the fields of one kind mean
     * something else to another.
     */
    ambKind?: string;
    amb2?: AmbParticle[];
    /** The frame of the last drawing. */
    ambF?: number;
  }
}

/**
 * A list keeps this length, because an expired particle is replaced in its own slot.
 */
const AMB_COUNT: Record<AmbKind, number> = {
  leaves: 14,
  cave: 22,
  wisps: 12,
  embers: 22,
  sparkles: 24,
  motes: 14,
  fog: 7,
  hearts: 9,
  ash: 12,
};

/**
 * Types that are not named here have only the floor's kind.
 */
const ROOM_AMB: Partial<Record<RoomType, AmbKind>> = {
  treasure: "motes",
  secret: "fog",
  heal: "hearts",
  boss: "ash",
  devil: "ash",
  angel: "motes",
};

/** Steps that one drawing makes up for. */
const MOST_STEPS = 3;

/** Colours on the way from one to another. */
const ramp = (from: string, to: string): readonly string[] =>
  Array.from({ length: 11 }, (_, i) => mixRgb(from, to, i / 10));
/**
 * k must not be negative; above 1 it stays at the last colour. For k 0.52 the sixth of the eleven
 * colours is taken, at index 5.
 */
const along = (colors: readonly string[], k: number): string => colors[Math.round(10 * Math.min(1, k))];

/**
 * Mixed once here, so that painting an ember only looks a colour up.
 */
const EMBER = ramp("#ffd060", "#ff5020");
const CINDER = ramp("#ff6a30", "#a01010");

interface Tones {
  leaves: readonly string[];
  mist: string;
  splash: string;
}

const toned = new WeakMap<Palette, Tones>();

/**
 * Mixes a palette's tones at first use and keeps them by the palette object, so later changes
 * within that object would not show.
 */
function tonesOf(palette: Palette): Tones {
  let tones = toned.get(palette);
  if (!tones) {
    const { decor1, decor2, floorDark, accent, water = decor2 } = palette;
    tones = {
      leaves: [decor1, mixRgb(decor1, floorDark, 0.45), "#9a6a2a"],
      mist: mixRgb(accent, "#d0c8d8", 0.6),
      splash: mixRgb(water, "#ffffff", 0.5),
    };
    toned.set(palette, tones);
  }
  return tones;
}

/** Its place in its life: `u` from 0 to 1, and `bell` 0 at both ends. */
interface Moment {
  u: number;
  bell: number;
  palette: Palette;
}

/**
 * Swings between 0 and 1, each particle in its own phase.
 */
const pulse = (p: AmbParticle, speed: number): number => 0.5 + 0.5 * Math.sin(speed * p.t + p.ph);

function dot(ctx: Ctx, color: string, x: number, y: number, r: number): void {
  ctx.fillStyle = color;
  fillCrumb(ctx, x, y, r);
}

/**
 * Stretches a ready sprite around the middle; a smaller ry flattens it into a bank of mist. Its
 * strength is the alpha the caller has set.
 */
function glow(ctx: Ctx, color: string, radius: number, x: number, y: number, rx: number, ry = rx): void {
  ctx.drawImage(glowSprite(color, radius), x - rx, y - ry, 2 * rx, 2 * ry);
}

type Square = readonly [x: number, y: number, w: number, h: number];

function fillSquares(ctx: Ctx, squares: readonly Square[], x: number, y: number, cell: number): void {
  // Only the origin is snapped. Cells of one or two grains then keep the whole figure on the pixel
  // grid.
  const [left, top] = [snap(x), snap(y)];
  for (const [dx, dy, w, h] of squares) ctx.fillRect(left + cell * dx, top + cell * dy, cell * w, cell * h);
}

/** A leaf as it turns in the air; the last square lies in the shade. */
const LEAF_TURNS: readonly (readonly Square[])[] = [
  [
    [-2, 0, 4, 1],
    [-1, 1, 3, 1],
  ],
  [
    [0, -1, 2, 1],
    [-1, 0, 3, 1],
    [-2, 1, 2, 1],
  ],
  [
    [0, -2, 1, 4],
    [1, -1, 1, 3],
  ],
  [
    [-2, -1, 2, 1],
    [-1, 0, 3, 1],
    [0, 1, 2, 1],
  ],
];
const LEAF_SHADES = LEAF_TURNS.map((squares) => squares.slice(-1));

function paintLeaf(ctx: Ctx, p: AmbParticle, { u, palette }: Moment): void {
  const before = ctx.globalAlpha;
  // Age adds 0.07 a step, more than the 0.06 a leaf may turn backwards, so all leaves tumble the
  // same way, at different speeds.
  const quarters = Math.floor((p.a + 0.07 * p.t) / (Math.PI / 4));
  // The remainder of a negative number is negative in JavaScript; adding the length first keeps
  // the index valid. -1 becomes 3.
  const turn = ((quarters % LEAF_TURNS.length) + LEAF_TURNS.length) % LEAF_TURNS.length;
  const cell = p.s > 6 ? 2 * GRAIN : GRAIN;
  // Fades in over the first eighth of the life and out from about 0.87 on. Leaves scale the alpha
  // they find and put it back, unlike the other painters, which set it outright.
  ctx.globalAlpha = before * 0.6 * Math.min(1, 8 * u, 6 * (1 - u) + 0.2);
  ctx.fillStyle = tonesOf(palette).leaves[p.k];
  fillSquares(ctx, LEAF_TURNS[turn], p.x, p.y, cell);
  ctx.fillStyle = "rgba(0,0,0,.3)";
  fillSquares(ctx, LEAF_SHADES[turn], p.x, p.y, cell);
  ctx.globalAlpha = before;
}

/** A drop falls for 24 steps, then its ring widens for as many. */
function paintDrip(ctx: Ctx, { x, y, t, life, s }: AmbParticle, palette: Palette): void {
  const left = life - t;
  // Until its last 48 steps a drip is waiting and nothing is drawn.
  if (left > 48) return;
  if (left > 24) {
    const q = (48 - left) / 24;
    // The square makes it fall ever faster: it starts 70 above the spot, and halfway, with 36
    // steps left, it has come only 17.5 down.
    const fall = y - 70 + 70 * q * q;
    ctx.globalAlpha = 0.75;
    dot(ctx, palette.water ?? palette.decor2, x, fall, 2 * s);
    // The drop's upper part uses the colour that dot has just set, so it must come before the
    // white spot.
    ctx.fillRect(x - s, fall - 3.5 * s, 2 * s, 2 * s);
    dot(ctx, "#ffffff", x - 0.6 * s, fall - 0.6 * s, 0.7 * s);
    return;
  }
  const q = (24 - left) / 24;
  // The ring grows from 4 to 20 while it fades to nothing; a smaller one inside it lasts 12 steps.
  ctx.globalAlpha = 0.5 * (1 - q);
  ctx.fillStyle = tonesOf(palette).splash;
  const r = 4 + 16 * q;
  dotRing(ctx, x, y, r, 0.45 * r);
  if (q < 0.5) dotRing(ctx, x, y, r / 2, 0.22 * r);
}

/**
 * The empty middle cell of the top row is the notch.
 */
const HEART: readonly Square[] = [
  [-2, -1, 2, 1],
  [1, -1, 2, 1],
  [-2, 0, 5, 1],
  [-1, 1, 3, 1],
  [0, 2, 1, 1],
];

/**
 * Painters read k as the kind's spawner set it, and may rely on u being at most 1, since runAmb
 * replaces what has outlived its life before painting.
 */
const PAINT: Record<AmbKind, (ctx: Ctx, p: AmbParticle, moment: Moment) => void> = {
  leaves: paintLeaf,

  cave(ctx, p, { bell, palette }) {
    if (p.k === 1) {
      paintDrip(ctx, p, palette);
      return;
    }
    ctx.globalAlpha = (0.12 + 0.2 * pulse(p, 0.06)) * bell;
    dot(ctx, palette.decor1, p.x, p.y, p.s);
  },

  wisps(ctx, p, { bell, palette }) {
    if (p.k === 1) {
      ctx.globalAlpha = 0.09 * bell;
      glow(ctx, tonesOf(palette).mist, 32, p.x, p.y, p.s, 0.32 * p.s);
      return;
    }
    const strength = (0.25 + 0.25 * Math.sin(0.09 * p.t + p.ph)) * bell;
    ctx.globalAlpha = strength;
    glow(ctx, palette.accent, 16, p.x, p.y, p.s);
    // The core is stronger than its halo, and is drawn after it to lie on top.
    ctx.globalAlpha = Math.min(1, 1.6 * strength);
    dot(ctx, "#f4f0ff", p.x, p.y, 1.8);
  },

  embers(ctx, p, { u, bell }) {
    if (p.k === 1) {
      ctx.globalAlpha = 0.14 * bell;
      // Smoke spreads by 18 as it rises and thins out.
      glow(ctx, "#a08878", 16, p.x, p.y, p.s + 18 * u);
      return;
    }
    ctx.globalAlpha = (0.9 - 0.6 * u) * (0.6 + 0.4 * pulse(p, 0.25));
    // The factor 1.4 brings the last colour at about two thirds of the life, while the ember
    // shrinks to 0.6 of its size.
    dot(ctx, along(EMBER, 1.4 * u), p.x, p.y, p.s * (1 - 0.4 * u));
  },

  sparkles(ctx, p, { u, bell, palette }) {
    if (p.k === 0) {
      ctx.globalAlpha = 0.75 * bell;
      // Here a is the whole number from 0 to 2 drawn at spawning.
      const color = [palette.decor1, palette.decor2, "#ffffff"][p.a];
      fillGlint(ctx, color, p.x, p.y, p.s * (0.6 + 0.4 * bell));
      return;
    }
    const strength = 0.45 * Math.min(1, 6 * u, 4 * (1 - u) + 0.1);
    ctx.globalAlpha = strength;
    dot(ctx, palette.decor1, p.x, p.y, p.s);
    ctx.globalAlpha = strength / 2;
    glow(ctx, palette.accent, 8, p.x, p.y, 3 * p.s);
  },

  motes(ctx, p, { bell }) {
    const strength = bell * (0.35 + 0.35 * pulse(p, 0.09));
    ctx.globalAlpha = strength;
    dot(ctx, "#fff2b0", p.x, p.y, p.s);
    ctx.globalAlpha = strength / 2;
    glow(ctx, "#ffd860", 8, p.x, p.y, 3 * p.s);
  },

  fog(ctx, p, { bell }) {
    ctx.globalAlpha = 0.13 * bell;
    glow(ctx, "#9a70e0", 32, p.x, p.y, p.s, 0.35 * p.s);
  },

  hearts(ctx, p, { bell }) {
    ctx.globalAlpha = 0.8 * bell;
    if (p.k === 1) {
      ctx.fillStyle = "#ff7ab8";
      fillSquares(ctx, HEART, p.x, p.y, GRAIN);
      return;
    }
    fillGlint(ctx, "#fff0f6", p.x, p.y, p.s);
  },

  ash(ctx, p, { u, bell }) {
    if (p.k === 0) {
      ctx.globalAlpha = 0.35 * bell;
      dot(ctx, "#6a5a5a", p.x, p.y, p.s / 2);
      return;
    }
    ctx.globalAlpha = (0.9 - 0.6 * u) * (0.5 + 0.5 * pulse(p, 0.2));
    dot(ctx, along(CINDER, u), p.x, p.y, 0.8 * p.s);
  },
};

const moment: Moment = { u: 0, bell: 0, palette: {} as Palette }; // filled before each use

function paintAmb(ctx: Ctx, particle: AmbParticle, kind: AmbKind, palette: Palette): void {
  moment.u = particle.t / particle.life;
  // Half a sine wave: 0 at birth, 1 at half life, 0 at the end. The bound keeps rounding from
  // making an alpha negative.
  moment.bell = Math.max(0, Math.sin(moment.u * Math.PI));
  moment.palette = palette;
  PAINT[kind](ctx, particle, moment);
}

/**
 * Spawned as initial, so that ages or heights are already mixed in the first frame.
 */
function spawnAll(kind: AmbKind, room: Room): AmbParticle[] {
  return Array.from({ length: AMB_COUNT[kind] }, () => spawnAmb(kind, room.fxRng, room, true));
}

export function setupAmbient(): void {
  extend<Room, RoomAmbience>(G.Room.prototype, {
    drawAmbient(ctx, { frame }) {
      const { light, pal } = this.look;
      const wanted = light?.particles ?? "";
      // An unknown or absent name means that the floor has no particles.
      const floorKind = isAmbKind(wanted) ? wanted : undefined;
      const typeKind = this.summit ? undefined : ROOM_AMB[this.type];
      if (!floorKind && !typeKind) return;
      // The first drawing moves nothing. A second drawing in the same frame, or a frame number
      // that went back, gives 0 steps, and a gap of 50 frames gives 3, so particles do not leap.
      const steps = this.ambF === undefined ? 0 : Math.min(MOST_STEPS, Math.max(0, frame - this.ambF));
      this.ambF = frame;
      const smoothing = ctx.imageSmoothingEnabled;
      // Glow sprites are stretched and need smoothing; squares are snapped to the grid instead.
      ctx.imageSmoothingEnabled = true;
      if (floorKind) {
        if (!this.amb || this.ambKind !== floorKind) {
          this.amb = spawnAll(floorKind, this);
          this.ambKind = floorKind;
        }
        this.runAmb(ctx, this.amb, floorKind, steps, pal);
      }
      if (typeKind) {
        // Made once and then kept with the room.
        this.amb2 ??= spawnAll(typeKind, this);
        this.runAmb(ctx, this.amb2, typeKind, steps, pal);
      }
      ctx.imageSmoothingEnabled = smoothing;
    },

    runAmb(ctx, list, kind, steps, palette) {
      for (let i = 0; i < list.length; i++) {
        for (let step = 0; step < steps; step++) {
          // Read from the list again at each step: if the particle was just replaced, the
          // remaining steps go to the new one.
          const particle = list[i];
          particle.t++;
          stepAmb(particle, kind);
          // Replaced before painting, and not as initial, so it begins at age 0.
          if (particle.t > particle.life) list[i] = spawnAmb(kind, this.fxRng, this, false);
        }
        paintAmb(ctx, list[i], kind, palette);
      }
      ctx.globalAlpha = 1;
    },
  });
}
