/** What a hit on a player becomes when a boss stands behind it. */
import { extend, G, wrap } from "../../namespace";
import type { Room } from "../../world/room/room";
import type { DamageSource } from "../damage-source";
import type { Player } from "../player/player";
import type { Boss } from "./boss";
import type { BossKit } from "./kit";

export interface BossHits {
  bossHit(player: Player, amount: number, source: DamageSource | null): number;
  /** A deal room's own boss is none. */
  bossOf(source: DamageSource | null): Boss | null;
  /** What bosses fire or lay carries a mark. */
  fromBoss(source: DamageSource | null): boolean;
}

declare module "./kit" {
  interface BossKit extends BossHits {}
}

const USUAL_LIFE = 6;

/** After the last blow nobody dies any more: what is left of the fight does no harm. */
function isOver({ boss }: Room, source: DamageSource | null): boolean {
  if (!boss || source?.self) return false;
  return boss.dying > 0 || (boss.dead && G.BossKit.fromBoss(source));
}

export function setupBossHits(): void {
  extend<BossKit, BossHits>(G.BossKit, {
    bossHit(player, amount, source) {
      if (!(amount > 0) || !this.fromBoss(source)) return amount;
      const { dmgMul, cap } = this.HARD;
      const factor = this.bossOf(source)?.hardMul ?? dmgMul;
      const most = Math.max(1, Math.floor((player.maxHp || USUAL_LIFE) * cap));
      return Math.min(Math.max(amount, Math.round(amount * factor)), most);
    },

    bossOf(source) {
      // The source is the boss itself, or carries it
      const boss = source?.boss === true ? (source as Boss) : source?.b;
      return boss && !boss.def.devil ? boss : null;
    },

    fromBoss(source) {
      return Boolean(source?.fromBoss) || this.bossOf(source) !== null;
    },
  });

  wrap(
    G.Player.prototype,
    "hurt",
    (hurt) =>
      function (this: Player, amount, room, game, source) {
        return !isOver(room, source) && hurt.call(this, amount, room, game, source);
      },
  );
}
