/** How strong a boss is where it stands: made harder by the floor, fitted to the party, given its affixes and balanced. */
import type { RNG } from "../../../core/random";
import type { Game } from "../../../game/game";
import { extend, G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import type { Boss } from "../boss";
import type { BossKit } from "../kit";
import type { AffixKey } from "../types";

export interface BossTuning {
  HARD: Record<"hp" | "hp0" | "dmg" | "cd" | "speed" | "shot" | "dmgMul" | "cap" | "soft", number>;
  /** Makes a new boss ready for its floor; `floor` is the index of difficulty. */
  onSpawn(boss: Boss, game: Game, floor: number, rng: RNG): void;
  harden(boss: Boss, game: Game, floor: number): void;
  /** How much of the hardening holds on a floor of the classic mode, 0 to 1. */
  hardK(floor?: number): number;
  /** Once a boss; later calls change nothing. */
  tune(boss: Boss): void;
  noAff(boss: Boss): AffixKey[];
  /** Once a boss; later calls change nothing. */
  balance(boss: Boss, floor: number | undefined, game: Game): void;
  curve(kind: string, floor: number): number;
  bossKind(boss: Boss): string;
}

declare module "../kit" {
  interface BossKit extends BossTuning {}
}

declare module "../boss" {
  interface Boss {
    _tuned?: boolean;
    _balanced?: boolean;
  }
}

const HARD: BossTuning["HARD"] = {
  /** Factors on life: in full, and on the first floor. */
  hp: 2,
  hp0: 1.3,
  /** Half hearts added to every hit. */
  dmg: 0,
  cd: 0.9,
  speed: 1.05,
  shot: 1.05,
  /** The full factor on hits, and the most that one takes of a player's whole life. */
  dmgMul: 1.5,
  cap: 0.5,
  /** Floors over which the classic mode rises to the full values. */
  soft: 5,
};

/** From here on ordinary bosses are balanced by how they do among those of all floors. */
const ABYSS = 5;
/** The floor from which ordinary bosses of the classic mode have an affix. */
const GIFTED_FROM = 20;

/** A boss is whole again after each change of its life. */
export function scaleLife(boss: Boss, factor: number): void {
  if (factor === 1) return;
  boss.maxHp = boss.hp = Math.max(1, Math.round(boss.maxHp * factor));
}

function scaleShield(boss: Boss, factor: number): void {
  if (boss.aShieldMax) boss.aShield = boss.aShieldMax *= factor;
}

/** Deep floors give every boss some, by floor number. */
function deepAffixes(floorNumber: number): number {
  if (floorNumber > 100) return Math.min(6, 3 + Math.floor((floorNumber - 100) / 50));
  if (floorNumber >= 90) return 3;
  if (floorNumber >= 60) return 2;
  return floorNumber >= 40 ? 1 : 0;
}

function affixCount({ def }: Boss, game: Game, floor: number): number {
  const tier = game.infTier(floor);
  if (def.mega || def.hito) return Math.min(4, Math.max(deepAffixes(floor + 1), Math.ceil(tier / 2)));
  if (game.runMode !== "classic" || def.armored || def.devil) return 0;
  return Math.min(3, (floor >= GIFTED_FROM ? 1 : 0) + tier);
}

/** What the party's strength gave it before counts as the first. */
function rollAffixes(boss: Boss, game: Game, floor: number, rng: RNG): void {
  const count = affixCount(boss, game, floor);
  if (count <= 0) return;
  const held = boss.aff ?? [];
  const others = rng.shuffle(G.BossKit.affixesFor(boss)).filter((affix) => !held.includes(affix));
  for (const affix of others.slice(0, Math.max(0, count - held.length))) G.BossKit.giveAffix(boss, affix, rng);
}

/** Floors fetch their own bosses early, but nobody knows which mega boss will come, and what it grows into. */
function fetchLooks({ dex, megaDex, def }: Boss): void {
  const forms = [dex ?? def.dex, megaDex ?? def.megaDex ?? def.dex];
  const atOnce = { anims: ["Walk", "Idle"], portraits: ["Angry", "Determined"], priority: true };
  G.Sprites.need(forms, atOnce).then(() => G.Sprites.preload(forms)); // asked earlier, the rest would take the front
}

/** Nobody has fired yet where a new boss stands. */
const EMPTY_ROOM = { shots: [] } as unknown as Room; // all that a boss's clock reads before a fight

export function setupBossTuning(): void {
  extend<BossKit, BossTuning>(G.BossKit, {
    HARD,

    onSpawn(boss, game, floor, rng) {
      const { def } = boss;
      if (!def.devil) {
        this.harden(boss, game, floor);
        this.adapt(boss, game, floor);
      }
      if (def.armored) this.initArmor(boss);
      if (def.evolveFrom) {
        boss.megaDex = def.dex;
        if (!boss.evolved) boss.dex = def.evolveFrom;
      }
      rollAffixes(boss, game, floor, rng);
      fetchLooks(boss);
      if (game.runMode !== "liga") {
        this.tune(boss);
        this.balance(boss, floor, game);
      }
      this.tick(boss, EMPTY_ROOM, game);
    },

    harden(boss, game, floor) {
      const k = game.runMode === "classic" ? this.hardK(floor) : 1;
      boss.hardMul = 1 + (HARD.dmgMul - 1) * k;
      scaleLife(boss, HARD.hp0 + (HARD.hp - HARD.hp0) * k);
      boss.infDmg = (boss.infDmg ?? 0) + HARD.dmg;
      boss.dmg += HARD.dmg;
      boss.hardCd = HARD.cd;
      boss.speed *= HARD.speed;
      boss.shotK = HARD.shot;
    },

    hardK: (floor) => (floor === undefined ? 1 : G.M.clamp(floor / HARD.soft, 0, 1)),

    tune(boss) {
      if (boss._tuned) return;
      boss._tuned = true;
      const { hp = 1, cd = 1, speed = 1, shot = 1, contactMax = boss.dmg } = this.BOSS_TUNE[boss.key] ?? {};
      scaleLife(boss, hp);
      scaleShield(boss, hp);
      boss.hardCd = (boss.hardCd ?? 1) * cd;
      boss.speed *= speed;
      boss.shotK = (boss.shotK ?? 1) * shot;
      boss.dmg = Math.min(boss.dmg, contactMax);
    },

    noAff(boss) {
      return this.BOSS_TUNE[boss.key]?.noAff ?? [];
    },

    balance(boss, floor, game) {
      if (boss._balanced || boss.def.devil) return;
      boss._balanced = true;
      const kind = this.bossKind(boss);
      const { hp = 1, abyss = 1, cd = 1, speed = 1, dmg = 0 } = this.BOSS_BALANCE[boss.key] ?? {};
      const grown = game.runMode === "classic" && floor !== undefined ? this.curve(kind, floor) : 1;
      const factor = grown * (kind === "normal" && floor !== undefined && floor >= ABYSS ? abyss : hp);
      scaleLife(boss, factor);
      scaleShield(boss, factor);
      const { armor } = boss;
      if (armor) for (const bit in armor.hp) armor.hp[bit] *= factor;
      boss.hardCd = (boss.hardCd ?? 1) * cd;
      boss.speed *= speed;
      if (dmg) boss.dmg = Math.max(1, boss.dmg + dmg);
    },

    curve(kind, floor) {
      return G.tuneAt(this.BOSS_CURVE[kind], floor);
    },

    bossKind({ key, def }) {
      if (def.armored) return "aco";
      if (def.chapterFinal) return "final";
      if (def.mega) return "mega";
      return key in this.BOSS_CURVE ? key : "normal";
    },
  });
}
