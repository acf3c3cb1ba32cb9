/** How a boss changes as it loses life: its phases, the moves that they force on it, and whom it calls for help. */
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import type { Enemy } from "../enemy/enemy";
import type { Boss } from "./boss";
import type { BossKit } from "./kit";
import { inRoom, shake } from "./moves/kit";

export interface BossPhases {
  /** The shares of life at which the next phase begins: one fewer than there are phases. */
  phaseAt(boss: Boss): number[];
  /** The moves of a phase as texts. */
  listFor(boss: Boss, phase: number): string[];
  phaseCheck(boss: Boss, room: Room, game: Game): void;
  /** Breaks off the present move for another. */
  forceAction(boss: Boss, name: string): void;
  enterPhase(boss: Boss, phase: number, room: Room, game: Game): void;
  /** Enemies of the boss's own element. */
  summonKin(boss: Boss, room: Room, game: Game, count: number): void;
  /** The factor on the life of whom bosses call. */
  minionHp(game: Game): number;
}

declare module "./kit" {
  interface BossKit extends BossPhases {}
}

const THRESHOLDS = { ordinary: [0.5], mega: [0.7, 0.35] };
const HASTE = 1.12;
const MINION_LIFE = 0.8;
const KIN = { called: 3, spawnT: 40 };
/** A boss that falls apart goes on as two of these. */
const HALVES = { count: 2, life: 3.5, size: 1.25, spawnT: 30 };
const ALARMS = 5;

function announce(boss: Boss, room: Room, game: Game): void {
  const { x, y, r, shotColor } = boss;
  const { FX } = G;
  boss.flash = 14;
  G.Audio.bossRoar();
  shake(game, 12);
  game.particles(x, y, 24, shotColor);
  FX.push(room, new FX.Ring(x, y, r, 6 * r, 34, shotColor, 7), true);
  FX.push(room, new FX.Flash(x, y, 4 * r, 20, shotColor), true);
}

function callMinion(boss: Boss, key: string, maxDist: number, hpMul: number, room: Room, game: Game): Enemy {
  const { x, y } = room.freeSpot(game.rng, { near: boss, minDist: 60, maxDist });
  const minion = new G.Enemy(key, x, y, game, hpMul);
  minion.minion = true;
  room.enemies.push(minion);
  return minion;
}

function fallApart(boss: Boss, key: string, room: Room, game: Game): void {
  for (let i = 0; i < HALVES.count; i++) {
    const half = callMinion(boss, key, 140, HALVES.life * G.BossKit.minionHp(game), room, game);
    half.dex = boss.dex;
    half.scale *= HALVES.size;
    half.spawnT = HALVES.spawnT;
  }
}

/** The second phase shakes its armour off piece by piece, the third all at once. */
function loosenArmour(boss: Boss, phase: number, room: Room, game: Game): void {
  const { armor } = boss;
  if (!armor) return;
  const pieces = Object.keys(G.BossKit.PIECE).map(Number);
  const left = pieces.filter((bit) => armor.mask & bit);
  if (phase === 2) {
    armor.popQ = left;
    boss.alarmN = ALARMS;
    return;
  }
  for (const bit of left) G.BossKit.breakPiece(boss, bit, room, game, true);
  game.bannerShow("¡La armadura se ha roto!", "Ahora recibe todo el daño");
}

export function setupBossPhases(): void {
  extend<BossKit, BossPhases>(G.BossKit, {
    phaseAt: ({ def }) => def.phaseAt ?? (def.mega ? THRESHOLDS.mega : THRESHOLDS.ordinary),

    listFor({ def }, phase) {
      const { moves, phase2, phase3 } = def;
      if (phase >= 3) return phase3 ?? [...(phase2 ?? []), ...moves];
      return phase === 2 ? (phase2 ?? moves) : moves;
    },

    phaseCheck(boss, room, game) {
      const { def, maxHp } = boss;
      const next: number | undefined = this.phaseAt(boss)[boss.phase - 1];
      if (next !== undefined && boss.hp < maxHp * next) this.enterPhase(boss, boss.phase + 1, room, game);
      if (def.megaAt && !boss.evolved && boss.action?.name !== "megaevo" && boss.hp < maxHp * def.megaAt) {
        this.forceAction(boss, "megaevo");
      }
      if (def.boomAt && !boss.boomed && boss.hp > 0 && boss.hp < maxHp * def.boomAt) {
        boss.boomed = true;
        this.forceAction(boss, "boom");
      }
    },

    forceAction(boss, name) {
      boss.dropAction();
      Object.assign(boss, inRoom(boss.x, boss.y, boss.r)); // a dive may just have carried it outside
      boss.stun = 0;
      boss.action = this.parseMove(name);
    },

    enterPhase(boss, phase, room, game) {
      const { def } = boss;
      boss.phase = phase;
      boss.queue = game.rng.shuffle(this.listFor(boss, phase));
      boss.moveIdx = 0;
      boss.speed *= HASTE;
      announce(boss, room, game);
      if (boss.aff?.includes("invocador")) this.summonKin(boss, room, game, KIN.called);
      if (phase === 2 && def.split) fallApart(boss, def.split, room, game);
      if (phase === 2 && def.evolveFrom && !boss.evolved) this.forceAction(boss, "megaevo");
      if (phase >= 2) loosenArmour(boss, phase, room, game);
    },

    summonKin(boss, room, game, count) {
      const kin = Object.keys(G.ENEMIES).filter((key) => G.ENEMIES[key].elem === boss.elem && !G.ENEMIES[key].boss);
      if (!kin.length) return;
      for (let i = 0; i < count; i++) {
        const key = kin[Math.floor(Math.random() * kin.length)];
        callMinion(boss, key, 160, this.minionHp(game), room, game).spawnT = KIN.spawnT;
      }
    },

    minionHp: (game) => MINION_LIFE * game.coopHp(false) * G.floorHpMult(game.scaleFloor(), false),
  });
}
