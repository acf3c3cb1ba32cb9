/** The electric cage that closes in on a party, and the runes and alarm of the armoured boss. */
import type { Vector } from "../../../core/math";
import type { Game } from "../../../game/game";
import { extend, G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import type { Boss } from "../boss";
import type { BossKit } from "../kit";
import { inShares, livingPlayers } from "../moves/kit";
import type { CageState } from "../types";

export interface BossCage {
  /** Left, top, right, bottom. */
  cageRect(cage: CageState): [number, number, number, number];
  /** Where each side is open, as a share of its length: top, right, bottom, left. */
  cageGaps(t: number): number[];
  cageTick(boss: Boss, room: Room, game: Game): void;
  RUNES(): Vector[];
  /** Rings the alarms that are due. */
  alarmTick(boss: Boss): void;
}

declare module "../kit" {
  interface BossKit extends BossCage {}
}

declare module "../boss" {
  interface Boss {
    /** Steps of its alarm. */
    _alT?: number;
  }
}

/** It closes for so many steps, by a share of the way to the middle. */
const CAGE = { edge: 24, closes: 260, share: 0.32, bar: 12 };
/** Steps in which its bars rise, and whoever it was raised around is safe. */
export const RISES = 30;
/** Half the width of a gap. */
export const GAP = 40;
const ALARM_EVERY = 46;

/** From where to where. */
export type Side = [x0: number, y0: number, x1: number, y1: number];

/** Clockwise from the upper left corner, so that the gaps wander around it. */
export const sidesOf = ([left, top, right, bottom]: readonly number[]): Side[] => [
  [left, top, right, top],
  [right, top, right, bottom],
  [right, bottom, left, bottom],
  [left, bottom, left, top],
];

/** `gap`: the middle of the open part, as a share of the side. */
function touchesBars({ x, y }: Vector, [x0, y0, x1, y1]: Side, gap: number): boolean {
  const length = Math.hypot(x1 - x0, y1 - y0);
  const [ux, uy] = [(x1 - x0) / length, (y1 - y0) / length];
  const along = G.M.clamp((x - x0) * ux + (y - y0) * uy, 0, length);
  const away = G.M.dist(x, y, x0 + along * ux, y0 + along * uy);
  return away < CAGE.bar && Math.abs(along - gap * length) > GAP;
}

export function setupBossCage(): void {
  extend<BossKit, BossCage>(G.BossKit, {
    cageRect({ t }) {
      const { OX, OY, RW, RH } = G.C;
      const closed = CAGE.share * Math.min(1, t / CAGE.closes);
      const dx = CAGE.edge + (RW / 2 - CAGE.edge) * closed;
      const dy = CAGE.edge + (RH / 2 - CAGE.edge) * closed;
      return [OX + dx, OY + dy, OX + RW - dx, OY + RH - dy];
    },

    cageGaps: (t) => [0, 1, 2, 3].map((side) => 0.5 + 0.33 * Math.sin(t / 55 + 1.7 * side)),

    cageTick(boss, room, game) {
      const { cage } = boss;
      if (!cage) return;
      cage.t++;
      if (cage.t > cage.T) {
        boss.cage = null;
        return;
      }
      const sides = sidesOf(this.cageRect(cage));
      const gaps = this.cageGaps(cage.t);
      for (const player of livingPlayers(game)) {
        if (sides.some((side, i) => touchesBars(player, side, gaps[i]))) {
          player.hurt(1 + Math.min(1, boss.infDmg ?? 0), room, game, boss);
        }
      }
    },

    RUNES: () => [
      inShares(0.17, 0.28),
      inShares(0.5, 0.17),
      inShares(0.83, 0.28),
      inShares(0.17, 0.76),
      inShares(0.5, 0.86),
      inShares(0.83, 0.76),
    ],

    alarmTick(boss) {
      if (!boss.alarmN) return;
      boss._alT = (boss._alT ?? 0) + 1;
      if (boss._alT % ALARM_EVERY !== 1) return;
      G.Audio.alarm();
      boss.alarmN--;
    },
  });
}
