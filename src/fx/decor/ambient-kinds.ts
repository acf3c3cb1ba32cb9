/** How the particles that hang in a room's air begin and how they move; all draws come from the room's own stream. */
import type { RNG } from "../../core/random";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";

/**
 * Makes and moves the particles of a room's air without drawing them. spawnAmb lays neutral values
 * and a random phase under what the kind's entry in SPAWN returns, and stepAmb hands the particle
 * to the kind's entry in STEP, which changes it in place. Neither counts age: the caller raises t
 * before each step and puts a new particle in place of one whose t has passed life. The two tables
 * and the painters must agree on k, a, s and vx, whose meaning differs between kinds.
 */
export interface AmbParticle {
  /** Age and life in steps. */
  t: number;
  life: number;
  x: number;
  y: number;
  vx: number;
  vy: number;
  /** Angle, heading or colour, and what it turns by in a step. */
  a: number;
  va: number;
  /**
   * Radius of a dot or glint, half the width of a bank of mist; for a leaf it only chooses between
   * two sizes, above 6 or not.
   */
  s: number;
  /** Which of its kind's looks it has. */
  k: number;
  /**
   * Phase in radians, which keeps particles of one kind from swaying and twinkling in step.
   */
  ph: number;
}

export type AmbKind = "leaves" | "cave" | "wisps" | "embers" | "sparkles" | "motes" | "fog" | "hearts" | "ash";

type Fields = Partial<AmbParticle> & Pick<AmbParticle, "x" | "y" | "life">;

/** `initial` particles are spread over their lives and places, so that a room opens in full swing. */
interface Spawning {
  rng: RNG;
  room: Room;
  initial: boolean;
}

/** How far beyond the walls particles live. */
const MARGIN = 16;

const bounds = () => {
  const { OX, OY, RW, RH } = G.C;
  return { left: OX - MARGIN, right: OX + RW + MARGIN, top: OY - MARGIN, bottom: OY + RH + MARGIN };
};

const either = (rng: RNG, value: number): number => (rng.chance(0.5) ? value : -value);

/** A bank of mist that drifts across the lower room, or of fog anywhere in it. */
function bank(rng: RNG, top: number, bottom: number, slow: number, quick: number, size: number): Fields {
  const { left, right } = bounds();
  // May start up to 80 past the margin on either side, where a wide bank still reaches into view.
  const x = rng.float(left - 80, right + 80);
  const y = rng.float(top, bottom);
  const vx = either(rng, rng.float(slow, quick));
  return { x, y, vx, s: rng.float(70, size), life: rng.int(500, 900) };
}

/**
 * Each entry gives place, life and whatever differs from the defaults in spawnAmb. The order of
 * the draws matters: the same stream read in another order gives other particles.
 */
const SPAWN: Record<AmbKind, (spawning: Spawning) => Fields> = {
  leaves({ rng, initial }) {
    const { left, right, top, bottom } = bounds();
    const vy = rng.float(0.5, 1.1);
    const fields = { vx: rng.float(0.15, 0.6), s: rng.float(4, 7.5), k: rng.int(0, 2), va: rng.float(-0.06, 0.06) };
    const x = rng.float(left, right);
    const y = initial ? rng.float(top, bottom) : top - 10;
    // Long enough to fall 12 below the lower margin, so a leaf is replaced out of sight. With vy
    // 0.8 and 100 left to the margin, that is 112 / 0.8 = 140 steps.
    return { ...fields, x, y, vy, life: Math.ceil((bottom + 12 - y) / vy) };
  },

  cave({ rng, initial }) {
    const { OX, OY, RW, RH } = G.C;
    const { left, right, top, bottom } = bounds();
    // Most are specks that float about; the rest, with k 1, are drips that stay where they are.
    if (rng.chance(0.82)) {
      const place = { x: rng.float(left, right), y: rng.float(top, bottom) };
      const flight = { vx: rng.float(-0.12, 0.12), vy: rng.float(-0.08, 0.08), s: rng.float(1, 2) };
      const life = rng.int(200, 420);
      return { ...place, ...flight, life, t: initial ? rng.int(0, life) : 0 };
    }
    const place = { x: rng.float(OX + 40, OX + RW - 40), y: rng.float(OY + 40, OY + RH - 20) };
    const life = rng.int(90, 260);
    // A drip shows only in its last 48 steps. Holding back 60 keeps a room from opening with a
    // drop in mid-fall; life is at least 90, so the upper bound stays positive.
    return { ...place, k: 1, life, s: rng.float(0.8, 1.2), t: initial ? rng.int(0, life - 60) : 0 };
  },

  wisps({ rng, initial }) {
    const { OX, OY, RW, RH } = G.C;
    let fields: Fields;
    if (rng.chance(0.5)) {
      const place = { x: rng.float(OX + 40, OX + RW - 40), y: rng.float(OY + 40, OY + RH - 40) };
      // Here vx is the speed along the heading a, not a sideways speed, and vy is not used.
      fields = {
        ...place,
        a: rng.float(0, 6.28),
        vx: rng.float(0.3, 0.5),
        life: rng.int(240, 480),
        s: rng.float(10, 16),
      };
    } else fields = { k: 1, ...bank(rng, OY + 0.45 * RH, OY + RH + 4, 0.12, 0.3, 120) };
    // At most half its life is gone when the room opens, so that with a life of 240 or more
    // nothing fades away at once.
    return { ...fields, t: initial ? rng.int(0, Math.floor(fields.life / 2)) : 0 };
  },

  embers({ rng, room, initial }) {
    const { OX, OY, RW } = G.C;
    const { bottom } = bounds();
    // Without fixtures the chance is not drawn at all, so such rooms use one number less from the
    // stream. A null source means the ember rises from the open floor.
    const source = room.fixtures.length && rng.chance(0.6) ? rng.pick(room.fixtures) : null;
    const isSpark = rng.chance(0.75);
    const s = isSpark ? rng.float(1.2, 2.4) : rng.float(5, 8);
    const vy = isSpark ? -rng.float(0.35, 0.9) : -rng.float(0.25, 0.45);
    const vx = isSpark ? rng.float(-0.2, 0.2) : rng.float(-0.1, 0.1);
    const life = isSpark ? rng.int(50, 110) : rng.int(110, 170);
    let x: number;
    let y: number;
    if (source) {
      x = source.x + (isSpark ? rng.float(-10, 10) : rng.float(-6, 6));
      // The canvas counts y downwards: sparks start 18 below the point of a hearth but 6 above
      // that of other fixtures, and smoke 12 above either.
      y = source.y + (isSpark ? (source.kind === "hearth" ? 18 : -6) : -12);
    } else {
      const inset = isSpark ? 20 : 40;
      x = rng.float(OX + inset, OX + RW - inset);
      y = rng.float(OY + (isSpark ? 60 : 80), bottom);
    }
    return { x, y, vx, vy, s, k: isSpark ? 0 : 1, life, t: initial ? rng.int(0, life) : 0 };
  },

  sparkles({ rng, initial }) {
    const { OX, OY, RW, RH } = G.C;
    const { left, right, top, bottom } = bounds();
    if (rng.chance(0.65)) {
      const place = { x: rng.float(OX + 10, OX + RW - 10), y: rng.float(OY + 10, OY + RH - 10) };
      const s = rng.float(2, 4.5);
      const life = rng.int(50, 130);
      // For these, a is an index into three colours and must stay a whole number; va stays 0 and
      // they do not move.
      return { ...place, s, life, a: rng.int(0, 2), t: initial ? rng.int(0, life) : 0 };
    }
    const x = rng.float(left, right);
    const y = initial ? rng.float(top, bottom) : top;
    const vy = rng.float(0.25, 0.5);
    const fields = { vx: rng.float(-0.1, 0.1), s: rng.float(1.3, 2.6) };
    // The k 1 sort sinks from the upper margin to the lower one, and its life is the time that
    // takes.
    return { x, y, vy, ...fields, k: 1, life: Math.ceil((bottom - y) / vy) };
  },

  motes({ rng, initial }) {
    const { OY, CX, CY } = G.C;
    const place = { x: CX + rng.float(-150, 150), y: rng.float(OY + 20, CY + 40) };
    const flight = { vx: rng.float(-0.1, 0.1), vy: rng.float(-0.25, -0.08), s: rng.float(1, 2.2) };
    const life = rng.int(160, 320);
    return { ...place, ...flight, life, t: initial ? rng.int(0, life) : 0 };
  },

  fog({ rng, initial }) {
    const { OY, RH } = G.C;
    const fields = bank(rng, OY + 40, OY + RH + 10, 0.1, 0.25, 130);
    return { ...fields, t: initial ? rng.int(0, Math.floor(fields.life / 2)) : 0 };
  },

  hearts({ rng, initial }) {
    const { CX, CY } = G.C;
    const k = rng.chance(0.4) ? 1 : 0;
    const place = { x: CX + rng.float(-130, 130), y: rng.float(CY - 20, CY + 90) };
    const flight = { vy: -rng.float(0.2, 0.45), vx: rng.float(-0.1, 0.1), s: rng.float(2, 3.5) };
    const life = rng.int(120, 220);
    return { ...place, ...flight, k, life, t: initial ? rng.int(0, life) : 0 };
  },

  ash({ rng, initial }) {
    const { OX, OY, RW } = G.C;
    const { bottom } = bounds();
    // Here 0 is a grey flake and 1 a glowing cinder.
    const k = rng.chance(0.6) ? 0 : 1;
    const place = { x: rng.float(OX + 20, OX + RW - 20), y: rng.float(OY + 40, bottom) };
    const flight = { vy: -rng.float(0.15, 0.4), vx: rng.float(-0.15, 0.15), s: rng.float(1.2, 2.4) };
    const life = rng.int(140, 260);
    return { ...place, ...flight, k, life, t: initial ? rng.int(0, life) : 0 };
  },
};

/**
 * Looks at own keys only, so that an inherited name such as "toString" does not pass for a kind.
 */
export const isAmbKind = (kind: string): kind is AmbKind => Object.hasOwn(SPAWN, kind);

export function spawnAmb(kind: AmbKind, rng: RNG, room: Room, initial: boolean): AmbParticle {
  const ph = rng.float(0, 6.28);
  // The kind's fields are spread last and win over the defaults. The phase is drawn before them,
  // as the first number each particle takes from the stream.
  return { t: 0, vx: 0, vy: 0, a: 0, va: 0, s: 1, k: 0, ph, ...SPAWN[kind]({ rng, room, initial }) };
}

function drift(p: AmbParticle, sway: number, speed: number): void {
  // The sine is added to the speed, not to the place, so a particle swings about its path without
  // a jump.
  p.x += p.vx + sway * Math.sin(speed * p.t + p.ph);
  p.y += p.vy;
}

/** What leaves on one side comes back on the other. */
function wrapAround(p: AmbParticle, beyond: number): void {
  const { left, right } = bounds();
  p.x += p.vx;
  // `beyond` must not be less than the largest half width, or a bank would be seen to jump. Fog is
  // at most 130 wide to each side and wraps at 140, so it has wholly left the margin by then.
  if (p.x > right + beyond) p.x = left - beyond;
  else if (p.x < left - beyond) p.x = right + beyond;
}

/** A will-o'-the-wisp wanders, and turns back from the walls. */
function wander(p: AmbParticle): void {
  const { OX, OY, RW, RH } = G.C;
  p.a += 0.05 * Math.sin(0.03 * p.t + p.ph);
  p.x += p.vx * Math.cos(p.a);
  p.y += p.vx * Math.sin(p.a);
  // Counts only when within 30 of a wall and moving towards it. Without the test of direction, a
  // wisp still close to the wall would be turned back again at the next step and tremble there.
  const headsOut = (at: number, from: number, to: number, way: number): boolean =>
    (at < from + 30 && way < 0) || (at > to - 30 && way > 0);
  // Mirrors the heading: pi - a reverses the cosine and keeps the sine, -a does the opposite. A
  // heading of 0.3 at the right wall becomes 2.84, which leads left at the same slope.
  if (headsOut(p.x, OX, OX + RW, Math.cos(p.a))) p.a = Math.PI - p.a;
  if (headsOut(p.y, OY, OY + RH, Math.sin(p.a))) p.a = -p.a;
}

const STEP: Record<AmbKind, (p: AmbParticle) => void> = {
  leaves(p) {
    drift(p, 0.7, 0.05);
    p.y += 0.2 * Math.sin(0.09 * p.t + p.ph);
    p.a += p.va;
  },
  cave: (p) => p.k === 0 && drift(p, 0.1, 0.02),
  wisps: (p) => (p.k === 0 ? wander(p) : wrapAround(p, 120)),
  embers: (p) => drift(p, p.k === 0 ? 0.35 : 0.15, 0.12),
  sparkles: (p) => p.k === 1 && drift(p, 0.3, 0.04),
  motes(p) {
    drift(p, 0.2, 0.03);
    p.y += 0.1 * Math.sin(0.05 * p.t + p.ph);
  },
  fog: (p) => wrapAround(p, 140),
  hearts: (p) => drift(p, 0.3, 0.06),
  ash: (p) => drift(p, 0.25, 0.05),
};

export function stepAmb(particle: AmbParticle, kind: AmbKind): void {
  STEP[kind](particle);
}
