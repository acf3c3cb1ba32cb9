/** What stands between a hit and a boss's life: its shield, the mirror, and armour that breaks piece by piece. */
import type { Vector } from "../../core/math";
import type { BurstOptions } from "../../fx/moments/bursts";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import type { Shot } from "../shot/shot";
import type { Boss } from "./boss";
import type { BossKit } from "./kit";
import { around, shake, turnBetween } from "./moves/kit";

export type ArmorPiece = "helm" | "shL" | "shR" | "tubes" | "chest";

export interface ArmorPieceDef {
  name: string;
  /** Its life as a share of the boss's. */
  k: number;
  /** Its place, in radii from the boss's middle. */
  x: number;
  y: number;
  /** What the boss can't do without it. */
  loss: string;
}

export interface BossArmour {
  /** The bit of each piece. */
  ARM: Record<ArmorPiece, number>;
  PIECE: Record<number, ArmorPieceDef>;
  initArmor(boss: Boss): void;
  breakPiece(boss: Boss, bit: number, room: Room, game: Game, silent?: boolean): void;
  /** What shield, mirror and armour leave of a hit. */
  absorb(boss: Boss, amount: number, shot: Shot | null, room: Room, game: Game): number;
}

declare module "./kit" {
  interface BossKit extends BossArmour {}
}

declare module "./boss" {
  interface Boss {
    /** When its armour last threw sparks. */
    _sparkF?: number;
  }
}

declare module "../things/hazard" {
  interface Hazard {
    /** Of scrap: the piece that it was, by bit. */
    seed?: number;
  }
}

/**
 * Powers of two, so that the pieces still worn fit into one mask and `PIECE` and `armor.hp` can
 * use the same numbers as keys.
 */
const ARM: Record<ArmorPiece, number> = { helm: 1, shL: 2, shR: 4, tubes: 8, chest: 16 };
/**
 * 1 + 2 + 4 + 8 + 16.
 */
const EVERY_PIECE = 31;

const PIECE: Record<number, ArmorPieceDef> = {
  1: { name: "Casco", k: 0.12, x: 0, y: -0.95, loss: "Apunta peor" },
  2: { name: "Hombrera izquierda", k: 0.08, x: -0.8, y: -0.35, loss: "Un cañón menos" },
  4: { name: "Hombrera derecha", k: 0.08, x: 0.8, y: -0.35, loss: "Un cañón menos" },
  8: { name: "Tubos", k: 0.1, x: 0, y: -0.55, loss: "Sin misiles" },
  16: { name: "Peto", k: 0.15, x: 0, y: 0, loss: "Ya no frena el daño" },
};

/** Who takes the hits of a place that is bare. */
const NEXT_IN_LINE = [ARM.chest, ARM.tubes, ARM.helm, ARM.shL, ARM.shR];
/** The share of a hit that its piece takes, and what the breastplate lets through. */
const WEAR = 0.5;
const BEHIND_CHEST = 0.6;
const SPARKS_EVERY = 7;
const SCRAP = { r: 18, life: 900 };
const SPLINTERS: BurstOptions = { speed: 5, size: 3, life: 28 };
const PLATES: BurstOptions = { speed: 5, size: 4, life: 40, grav: 0.2, shape: "square", spin: 0.3, force: true };

/** To either side of the way it faces. */
const SHIELD_REACH = 1.15;
const MIRROR = { chance: 0.1, speed: 5, r: 8, color: "#ff9ae0" };

/**
 * Goes by where the shot is, seen from the boss's middle, not by where it flies. The shield covers
 * 1.15 radians, about 66 degrees, to either side of `shieldA`.
 */
function stoppedByShield(boss: Boss, shot: Shot, room: Room): boolean {
  if (!boss.shieldT || boss.shieldT <= 0) return false;
  const angle = Math.atan2(shot.y - boss.y, shot.x - boss.x);
  if (Math.abs(turnBetween(boss.shieldA ?? 0, angle)) > SHIELD_REACH) return false;
  shot.dead = true;
  G.FX.burst(room, shot.x, shot.y, 5, ["#8ad0ff", "#fff"], { speed: 3, size: 2, life: 14 });
  return true;
}

/**
 * Takes nothing off the hit: the player's shot still does its damage, and a new one leaves from
 * the same spot, away from the boss.
 */
function throwBack(boss: Boss, shot: Shot, room: Room): void {
  if (shot.owner !== "player" || !boss.aff?.includes("espejo") || Math.random() >= MIRROR.chance) return;
  const angle = Math.atan2(shot.y - boss.y, shot.x - boss.x);
  G.BossKit.shot(boss, room, shot.x, shot.y, angle, MIRROR.speed, MIRROR);
}

function throughAffixShield(boss: Boss, amount: number, room: Room, game: Game): number {
  const shield = boss.aShield ?? 0;
  if (shield <= 0) return amount;
  // A shield of 6 against a hit of 10 takes 6, breaks and lets 4 through. A shield of 20 takes all
  // 10 and keeps 10.
  const taken = Math.min(shield, amount);
  boss.aShield = shield - taken;
  if (boss.aShield <= 0) {
    G.FX.burst(room, boss.x, boss.y - 0.3 * boss.r, 18, ["#d4d8e8", "#a3a8c0", "#fff"], SPLINTERS);
    game.bannerShow("¡Escudo roto!", "");
  }
  // With nothing left `takeDamage` returns early, so the flash for a swallowed hit is set here.
  if (taken === amount) boss.flash = 3;
  return amount - taken;
}

/** The place that a shot strikes; everything else strikes the middle. */
function struckPiece({ x, y, r }: Boss, shot: Shot | null): number {
  // Damage that comes without a shot has no place of its own.
  if (!shot) return ARM.chest;
  const dx = (shot.x - x) / r;
  const dy = (shot.y - y) / r;
  // The order decides at the corners: with a radius of 50, a shot 40 above and 30 to the left has
  // `dy` -0.8 and `dx` -0.6, and counts as the helmet, not the shoulder.
  if (dy < -0.75) return ARM.helm;
  if (dx < -0.5) return ARM.shL;
  if (dx > 0.5) return ARM.shR;
  return dy < -0.4 ? ARM.tubes : ARM.chest;
}

/**
 * Used for effects and scrap only. It lies 0.3 radii higher than the place in `PIECE`, a shift
 * that `struckPiece` doesn't make.
 */
const placeOf = ({ x, y, r }: Boss, piece: ArmorPieceDef): Vector => ({
  x: x + piece.x * r,
  y: y + piece.y * r - 0.3 * r,
});

function throwSparks(boss: Boss, bit: number, room: Room, game: Game): void {
  // Without earlier sparks this is infinite, so the first ones fly at once. A negative value, from
  // a frame count that began anew, doesn't hold them back either.
  const since = game.frame - (boss._sparkF ?? Number.NEGATIVE_INFINITY);
  if (since >= 0 && since < SPARKS_EVERY) return;
  boss._sparkF = game.frame;
  const { x, y } = placeOf(boss, PIECE[bit]);
  G.FX.burst(room, x, y, 4, ["#fff", "#d4d8e8"], { speed: 3.5, size: 2, life: 14, shape: "streak" });
}

function throughArmour(boss: Boss, amount: number, shot: Shot | null, room: Room, game: Game): number {
  const { armor } = boss;
  if (!armor?.mask) return amount;
  const struck = struckPiece(boss, shot);
  // A struck piece that is still on takes the wear itself; otherwise the first one left in
  // `NEXT_IN_LINE` does.
  const bit = armor.mask & struck ? struck : NEXT_IN_LINE.find((piece) => armor.mask & piece)!; // the mask has one
  armor.hp[bit] -= WEAR * amount;
  throwSparks(boss, bit, room, game);
  if (armor.hp[bit] <= 0) G.BossKit.breakPiece(boss, bit, room, game);
  // Reads the mask after the piece may have broken. With 100 life the breastplate has 15: a hit of
  // 30 there wears off 15, breaks it and goes through in full, while a hit of 10 on a fresh one
  // wears off 5 and lets 6 through.
  return armor.mask & ARM.chest ? BEHIND_CHEST * amount : amount;
}

export function setupBossArmour(): void {
  extend<BossKit, BossArmour>(G.BossKit, {
    ARM,
    PIECE,

    initArmor(boss) {
      // Each piece gets its share of `maxHp` as it is at this moment, so `maxHp` has to be final
      // before the call.
      const hp = Object.fromEntries(Object.entries(PIECE).map(([bit, { k }]) => [bit, k * boss.maxHp]));
      boss.armor = { mask: EVERY_PIECE, hp };
    },

    breakPiece(boss, bit, room, game, silent = false) {
      const { armor } = boss;
      // A piece breaks once: a second call for the same bit leaves no more scrap and shows no
      // banner.
      if (!armor || !(armor.mask & bit)) return;
      // Without the left shoulder, for example, 31 becomes 29. The same object stays in
      // `boss.armor`, so callers that hold it see the change.
      armor.mask &= ~bit;
      armor.hp[bit] = 0;
      const piece = PIECE[bit];
      const { x, y } = placeOf(boss, piece);
      const { FX } = G;
      FX.burst(room, x, y, 14, ["#a3a8c0", "#d4d8e8", "#6a6a7e"], { ...PLATES, floor: boss.y + boss.r });
      FX.push(room, new FX.Flash(x, y, 50, 12, "#fff"), true);
      G.Audio.rock();
      shake(game, 8);
      const scrap = new G.Hazard(x + around(20), boss.y + 0.8 * boss.r + around(8), "scrap", SCRAP.r, SCRAP.life);
      scrap.seed = bit;
      room.hazards.push(scrap);
      // `silent` spares only the banner; `shedArmour` in the clock uses it. Burst, sound, shaking
      // and scrap come all the same.
      if (!silent) game.bannerShow(`¡${piece.name} rota!`, piece.loss);
    },

    absorb(boss, amount, shot, room, game) {
      // From the outside in: a shot that the turning shield stops is neither mirrored nor does it
      // wear anything down. Damage without a shot passes both by and starts at the affix shield.
      if (shot) {
        if (stoppedByShield(boss, shot, room)) return 0;
        throwBack(boss, shot, room);
      }
      const left = throughAffixShield(boss, amount, room, game);
      return left > 0 ? throughArmour(boss, left, shot, room, game) : left;
    },
  });
}
