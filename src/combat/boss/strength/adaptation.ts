/** Bosses grow with the party: by what its numbers promise, and by how it has really fought in this run. */
import { hundredths } from "../../../core/math";
import type { Game } from "../../../game/game";
import { extend, G } from "../../../namespace";
import type { Player } from "../../player/player";
import type { Boss } from "../boss";
import type { BossKit } from "../kit";
import { scaleLife } from "./tuning";

export interface BossAdapting {
  /** `floor`: the index of difficulty. */
  adapt(boss: Boss, game: Game, floor: number): void;
  /** A player's strength against what is expected on a floor; 1 is just that. */
  powerOf(player: Player, floor: number, classic: boolean): number;
  /** Damage a second by the player's stats alone. */
  theoDps(player: Partial<Player>): number;
}

declare module "../kit" {
  interface BossKit extends BossAdapting {}
}

/** An ordinary creature, where a record says nothing. */
const USUAL = { dmg: 3.5, rate: 15, hp: 6 };
const FASTEST = 5;
/** Within this distance of 1, strength changes nothing. */
const DEAD_BAND = 0.12;
/** Measured levels from which hits take more, and at which a boss gets one more affix. */
const LEVELS = { harder: 8, hardest: 10, gifted: 9 };

const whole = (value: unknown): number => Math.trunc(Number(value)) || 0;

function beyondBand(power: number): number {
  if (power > 1 + DEAD_BAND) return power - DEAD_BAND;
  return power < 1 - DEAD_BAND ? power + DEAD_BAND : 1;
}

/** The factor on life that the party's numbers ask for. */
function lifeFor(power: number): number {
  const l = beyondBand(power);
  return l >= 1 ? Math.min(2.4, 1 + 0.9 * (l - 1)) : Math.max(0.6, 1 - 0.8 * (1 - l));
}

function aggressionFor(power: number): number {
  if (power > 1.8) return 1.25;
  if (power > 1.25) return 1.12;
  return power < 0.8 ? 0.87 : 1;
}

/** Half hearts on top of each hit. */
function addedDamage(game: Game, level: number | null, power: number): number {
  const hardest = level !== null && level >= LEVELS.hardest;
  if (game.runMode === "liga") return hardest ? 1 : 0;
  if (hardest) return 2;
  return (level === null ? power > 2 : level >= LEVELS.harder) ? 1 : 0;
}

export function setupBossAdaptation(): void {
  extend<BossKit, BossAdapting>(G.BossKit, {
    adapt(boss, game, floor) {
      const party = game.players.filter((player) => !player.dead && !player.gone);
      if (!party.length) return;
      const classic = game.runMode === "classic";
      const power = party.reduce((sum, player) => sum + this.powerOf(player, floor, classic), 0) / party.length;
      const { kMeas, conf, lv, aggr } = G.RunEval.plan(game, boss, floor);

      const k = kMeas ** conf * lifeFor(power) ** (1 - conf);
      scaleLife(boss, k);
      const aggression = conf > 0 ? aggr : aggressionFor(power);
      const { clamp } = G.M;
      boss.adCd = clamp(1 / aggression, 0.62, 1.4);
      boss.speed *= clamp(aggression ** 0.35, 0.85, 1.2);
      boss.shotK = (boss.shotK ?? 1) * clamp(aggression ** 0.3, 0.9, 1.15);
      const added = addedDamage(game, lv, power);
      boss.infDmg = (boss.infDmg ?? 0) + added;
      boss.dmg += added;

      const gifted = lv !== null && lv >= LEVELS.gifted && game.runMode !== "liga" && !boss.def.armored;
      if (gifted && !boss.aff?.length) this.giveAffix(boss, game.rng.pick(this.affixesFor(boss)), game.rng);

      boss.adapt = {
        P: hundredths(power),
        k: hundredths(k),
        lv,
        conf: hundredths(conf),
        aggr: hundredths(aggression),
      };
      if (Math.abs(k - 1) >= 0.05) boss.vis.ad = hundredths(k);
      if (lv !== null) boss.vis.lv = lv;
    },

    powerOf(player, floor, classic) {
      const { char, maxHp, soul } = player;
      const base = (60 * (char.dmg || USUAL.dmg)) / (char.rate || USUAL.rate);
      const damage = this.theoDps(player) / (base * G.RunEval.grow(floor, classic));
      const life = ((maxHp || USUAL.hp) + (soul || 0)) / ((char.hp || USUAL.hp) + 0.6 * floor);
      return Math.max(0.05, damage) ** 0.75 * Math.max(0.2, life) ** 0.25;
    },

    theoDps({ dmg, rate, mods, familiars }) {
      const volley = (60 * (dmg || USUAL.dmg)) / Math.max(FASTEST, rate || USUAL.rate);
      const shots = 1 + 0.55 * Math.min(8, whole(mods?.multishot));
      const company = 1 + 0.12 * (familiars?.length ?? 0);
      const pierce = 1 + 0.1 * Math.min(3, whole(mods?.pierce));
      const crit = 1 + 0.06 * Math.min(5, whole(mods?.crit));
      return volley * shots * company * pierce * (mods?.homing ? 1.1 : 1) * crit;
    },
  });
}
