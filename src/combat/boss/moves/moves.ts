/** The moves of bosses by name, how one is read from its text, and how they fire. */
import type { Game } from "../../../game/game";
import { extend, G, set } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import type { Shot, ShotOptions } from "../../shot/shot";
import type { Boss } from "../boss";
import type { BossKit } from "../kit";
import type { BossAction } from "../types";
import * as beams from "./beams";
import * as changes from "./changes";
import * as charges from "./charges";
import * as ground from "./ground";
import type { OwnMove } from "./own";
import * as patterns from "./patterns";
import * as unseen from "./unseen";
import * as waves from "./waves";

/** One step of a move. False declines it: then the boss makes its own move of that name. */
export type BossMove = (
  boss: Boss,
  action: BossAction,
  room: Room,
  game: Game,
  dx: number,
  dy: number,
  dist: number,
) => unknown;

export type BossShotOptions = Pick<
  ShotOptions,
  "dmg" | "color" | "r" | "range" | "elem" | "spectral" | "bounce" | "poison" | "homing" | "linger"
>;

export interface BossMoves {
  MOVES: Record<string, BossMove>;
  /** Whether a move of the table ran. */
  step(boss: Boss, action: BossAction, room: Room, game: Game, dx: number, dy: number, dist: number): boolean;
  /** "rain:8:ice" as a move that has not begun. */
  parseMove(text: string): BossAction;
  /** The factor on all its rests. */
  cdMul(boss: Boss): number;
  /** The one way in which these moves fire; `angle` in radians. */
  shot(boss: Boss, room: Room, x: number, y: number, angle: number, speed: number, options?: BossShotOptions): Shot;
}

declare module "../kit" {
  interface BossKit extends BossMoves {}
}

const HASTE = 0.75;
const BULLET = { r: 8, range: 640 };

/** Whatever these files export is a move. */
const ALL = { ...patterns, ...waves, ...ground, ...charges, ...unseen, ...beams, ...changes };

/** Every move that a boss's row can ask for. */
export type MoveName = keyof typeof ALL | OwnMove;

/** Nothing else may answer to a name. */
const MOVES: Record<string, BossMove> = set(Object.create(null), ALL);

export function setupBossMoves(): void {
  extend<BossKit, BossMoves>(G.BossKit, {
    MOVES,

    step(boss, action, room, game, dx, dy, dist) {
      const move = this.MOVES[action.name];
      return Boolean(move) && move(boss, action, room, game, dx, dy, dist) !== false;
    },

    parseMove(text) {
      const [name, a1, a2 = ""] = text.split(":");
      return { name, a1, a2: a2 === "" ? 0 : Number.isNaN(Number(a2)) ? a2 : Number(a2), t: 0, data: {} };
    },

    cdMul(boss) {
      const haste = boss.aff?.includes("veloz") ? HASTE : 1;
      return (haste / (boss.danceK || 1)) * (boss.adCd ?? 1) * (boss.hardCd ?? 1);
    },

    shot(boss, room, x, y, angle, speed, options = {}) {
      const { def, elem, shotColor, infDmg = 0, shotK = 1 } = boss;
      const pace = speed * shotK;
      const shot = new G.Shot(x, y, pace * Math.cos(angle), pace * Math.sin(angle), {
        owner: "enemy",
        dmg: (options.dmg ?? def.sdmg ?? 1) + infDmg,
        color: options.color ?? shotColor,
        r: options.r ?? BULLET.r,
        range: options.range ?? BULLET.range,
        elem: options.elem ?? elem,
        spectral: options.spectral ?? elem === "ghost",
        bounce: options.bounce,
        poison: options.poison,
        homing: options.homing,
        linger: options.linger,
      });
      if (!def.devil) shot.fromBoss = true;
      room.shots.push(shot);
      return shot;
    },
  });
}
