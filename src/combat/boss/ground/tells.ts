/** Warnings on the ground: how they age, whom they hurt where they land, and how they travel to other pages. */
import { hundredths } from "../../../core/math";
import type { ElementKey } from "../../../data/creature";
import type { Game } from "../../../game/game";
import { extend, G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import type { DamageSource } from "../../damage-source";
import type { BossKit } from "../kit";
import type { Tell, TellKind, TellRow, TellShape, TellSpec } from "../types";
import { LANDINGS } from "./landings";

/**
 * A warning lives in room.tells from tell until the roomTick that brings t up to T; in that same
 * step resolve runs if it has an effect.
 */
export interface BossTells {
  /** Puts a warning on the room's ground, and answers it. */
  tell(room: Room, spec: TellSpec): Tell;
  /** After all creatures have moved: the arena acts, and warnings age and land. */
  roomTick(room: Room, game: Game): void;
  /**
   * Hurts whoever is inside and shows the landing, but leaves the warning in the list: roomTick
   * removes it.
   */
  resolve(room: Room, game: Game, tell: Tell): void;
  /**
   * Fifteen values whose order tellFrom relies on. Who made the warning, its damage and whom it
   * follows do not travel.
   */
  tellRow(tell: Tell): TellRow;
  tellFrom(row: TellRow): Tell;
}

declare module "../kit" {
  interface BossKit extends BossTells {}
}

const USUAL = { T: 40, col: "#ff5050", dmg: 2 };
/** Pixels around a shape that still count as inside. */
const EDGE = 6;
/**
 * The most that a maker's infDmg can add to one hit.
 */
const MOST_ADDED = 3;

/** The three fields of each kind that travel beside its place and direction. */
const EXTRAS: Record<TellKind, ("len" | "w" | "h" | "r" | "sp" | "g" | "gw" | null)[]> = {
  line: ["len", "w"],
  circle: ["r"],
  cone: ["r", "sp"],
  ring: ["r", "gw", "g"],
  rect: ["w", "h"],
  col: [null, "w"],
  wall: [],
  mark: [],
};

/** Only these strike; the others show where something else will. */
function isInside({ k, x, y, r = 0, w = 0, h = 0 }: Tell, px: number, py: number): boolean {
  switch (k) {
    case "circle":
      return G.M.dist(px, py, x, y) < r + EDGE;
    case "rect":
      return px > x - EDGE && px < x + w + EDGE && py > y - EDGE && py < y + h + EDGE;
    case "col":
      return Math.abs(px - x) < w / 2 + EDGE;
    default:
      return false;
  }
}

/**
 * The maker's element comes first; an ice effect gives its own only where there is none.
 */
function sourceOf({ b = null, fx }: Tell): DamageSource {
  const elem: ElementKey | null = b?.elem ?? (fx === "ice" ? "ice" : null);
  const explosion = fx === "boom" || fx === "meteor";
  return { kind: "tell", b, boss: null, elem, explosion, hazard: fx === "rock" || fx === "ice" || fx === "bone" };
}

/**
 * Goes a quarter of what is left each step, so it trails behind a moving target. It stops for good
 * once t is past until, and rests while the target is missing or dead.
 */
function follow(tell: Tell): void {
  const { follow: chase, t } = tell;
  if (!chase || t > chase.until || !chase.p || chase.p.dead) return;
  tell.x += (chase.p.x - tell.x) / 4;
  tell.y += (chase.p.y - tell.y) / 4;
}

function forgetThrow(room: Room): void {
  const { boss } = room;
  if (!boss?._thrT) return;
  boss._thrT--;
  if (boss._thrT === 0) delete boss.vis.thr;
}

const { round } = Math;

export function setupBossTells(): void {
  extend<BossKit, BossTells>(G.BossKit, {
    tell(room, spec) {
      const tell: Tell = { t: 0, T: USUAL.T, col: USUAL.col, ...spec };
      // Scales a given T as well as the usual one. It has to be whole: t counts in ones and must
      // equal T exactly to land, so 7.5 would never strike.
      if (G.game) tell.T = Math.round(tell.T * G.StoneFX.tellK(G.game));
      (room.tells ??= []).push(tell);
      return tell;
    },

    roomTick(room, game) {
      this.arenaTick(room, game);
      // Must come before the early return, or the countdown would stand still in a room without
      // warnings.
      forgetThrow(room);
      if (!room.tells?.length) return;
      // A warning added to this list while another lands is reached in the same pass, and ages its
      // first step at once.
      for (const tell of room.tells) {
        tell.t++;
        follow(tell);
        if (tell.t === tell.T && tell.fx) this.resolve(room, game, tell);
      }
      // Makes a new list after all landings, so a list taken from the room earlier no longer
      // follows it.
      room.tells = room.tells.filter((tell) => tell.t < tell.T);
    },

    resolve(room, game, tell) {
      const { b, fx } = tell;
      const added = Math.min(MOST_ADDED, b?.infDmg ?? 0);
      // The maker's own idmg outranks the warning's dmg. Without idmg, a dmg of 2 and an infDmg of
      // 5 make 2 + 3 = 5.
      const damage = (b?.def.idmg ?? tell.dmg ?? USUAL.dmg) + added;
      const source = sourceOf(tell);
      for (const player of game.players) {
        if (!player.dead && isInside(tell, player.x, player.y)) player.hurt(damage, room, game, source);
      }
      if (fx) LANDINGS[fx](room, game, tell);
    },

    tellRow(tell) {
      const { k, x = 0, y = 0, a = 0, t, T, col, fx = 0, o = 0, p = 0, g0 = 0, g1 = 0 } = tell;
      const [first, second, third] = [0, 1, 2].map((i) => {
        const field = EXTRAS[k][i];
        // A null holds its place with 0, so a column's width stays second: 0, 60, 0.
        return field ? hundredths(tell[field] ?? 0) : 0;
      });
      const place = [round(x), round(y), hundredths(a)] as const;
      return [k, ...place, first, second, third, t, T, col, fx, o, round(p), round(g0), round(g1)];
    },

    tellFrom([k, x, y, a, first, second, third, t, T, col, fx, o, p, g0, g1]) {
      const shape: TellShape = { a, p, g0, g1 };
      const extras = [first, second, third];
      EXTRAS[k]?.forEach((field, i) => {
        if (field) shape[field] = extras[i];
      });
      // An fx or o of 0 stood for none and is left out, so the warning has no such field again.
      return { k, x, y, t, T, col, ...shape, ...(fx && { fx }), ...(o && { o }) };
    },
  });
}
