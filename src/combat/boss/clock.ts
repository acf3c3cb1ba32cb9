/** What goes on around a boss in every step of a fight, whatever move it makes, and what others see of it. */
import { hundredths } from "../../core/math";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import type { Shot } from "../shot/shot";
import type { Boss } from "./boss";
import type { BossKit } from "./kit";
import { inRoom, preyOf, turnToward } from "./moves/kit";
import type { BossClone, BossVis } from "./types";

export interface BossClock {
  /** Each step of a fight, after `phaseCheck`. */
  tick(boss: Boss, room: Room, game: Game): void;
}

declare module "./kit" {
  interface BossKit extends BossClock {}
}

declare module "./boss" {
  interface Boss {
    /** Life and soul of the party in the step before. */
    _party?: number;
  }
}

const SHIELD_TURN = 0.06;
/** Steps after a run until the whole body hurts again. */
export const ARRIVES = 30;
const CLONE = { every: 90, spread: [-0.25, 0, 0.25], speed: 3.6, bullet: { r: 8 }, body: 0.9 };
const MIRROR = { pace: 0.2, margin: 40 };
/** The share of its life that a vampire takes back for each wound. */
const BLOOD = 0.025;
const SHED_EVERY = 50;
const NIGHT = 60;
/** A piece of armour cracks below this share of its life. */
const CRACKED = 0.5;

function turnShield(boss: Boss, game: Game): void {
  if (!boss.shieldT || boss.shieldT <= 0) return;
  boss.shieldT--;
  const prey = preyOf(boss, game);
  boss.shieldA = turnToward(boss.shieldA ?? 0, Math.atan2(prey.y - boss.y, prey.x - boss.x), SHIELD_TURN);
}

function fire(boss: Boss, clone: BossClone, room: Room, game: Game): void {
  const prey = preyOf(boss, game);
  const aim = Math.atan2(prey.y - clone.y, prey.x - clone.x);
  for (const off of CLONE.spread) G.BossKit.shot(boss, room, clone.x, clone.y, aim + off, CLONE.speed, CLONE.bullet);
}

/** A clone is hit where its picture stands, as the boss itself is. */
function shotThatHits(clone: BossClone, boss: Boss, room: Room): Shot | undefined {
  const body = G.Hit.scaled(boss.bodyShape(), CLONE.body);
  const [dx, dy] = [clone.x - boss.x, clone.y - boss.y];
  return room.shots.find(
    (shot) => shot.owner === "player" && !shot.dead && G.Hit.overlap(shot.x - dx, shot.y - dy, 0, body),
  );
}

function stepClones(boss: Boss, room: Room, game: Game): void {
  if (!boss.clones?.length) return;
  boss.clones = boss.clones.filter((clone) => {
    clone.life--;
    clone.cd--;
    if (clone.cd <= 0) {
      clone.cd = CLONE.every;
      fire(boss, clone, room, game);
    }
    const hit = shotThatHits(clone, boss, room);
    if (!hit) return clone.life > 0;
    hit.dead = true;
    G.FX.poof(room, clone.x, clone.y, boss.shotColor);
    return false;
  });
}

function drinkBlood(boss: Boss, room: Room, game: Game): void {
  if (!boss.aff?.includes("vampiro")) return;
  let total = 0;
  for (const player of game.players) if (!player.dead) total += player.hp + player.soul;
  if (boss._party !== undefined && total < boss._party) {
    boss.hp = Math.min(boss.maxHp, boss.hp + BLOOD * boss.maxHp);
    G.FX.burst(room, boss.x, boss.y - 0.3 * boss.r, 8, ["#ff6b6b", "#c0303a"], { speed: 2.5, size: 3, life: 22 });
  }
  boss._party = total;
}

function shedArmour(boss: Boss, room: Room, game: Game): void {
  const { armor, phase } = boss;
  if (phase !== 2 || !armor?.popQ?.length || game.frame % SHED_EVERY) return;
  G.BossKit.breakPiece(boss, armor.popQ.shift()!, room, game, true);
}

/** They do as the target does, on the other side of the room's middle. */
function moveMirrored(boss: Boss, game: Game): void {
  const { CX, CY } = G.C;
  for (const clone of boss.clones ?? []) {
    if (!clone.mirror) continue;
    const { x, y } = preyOf(boss, game);
    const goal = clone.mirror === "x" ? inRoom(2 * CX - x, y, MIRROR.margin) : inRoom(x, 2 * CY - y, MIRROR.margin);
    clone.x += (goal.x - clone.x) * MIRROR.pace;
    clone.y += (goal.y - clone.y) * MIRROR.pace;
  }
}

function crackedPieces({ armor, maxHp }: Boss): number {
  if (!armor?.mask) return 0;
  let cracked = 0;
  for (const key in armor.hp) {
    const bit = Number(key);
    if (armor.mask & bit && armor.hp[bit] < CRACKED * G.BossKit.PIECE[bit].k * maxHp) cracked |= bit;
  }
  return cracked;
}

/** What has no value is not there at all: the record travels to other pages. */
function show<Key extends keyof BossVis>(vis: BossVis, key: Key, value: BossVis[Key] | null): void {
  if (value !== null) vis[key] = value;
  else if (key in vis) delete vis[key];
}

function showState(boss: Boss): void {
  const { vis, clones, armor, cage, aff, shieldT = 0, fogT = 0, aShield = 0, danceK = 1 } = boss;
  if (vis.night && vis.night < NIGHT) vis.night++;
  show(vis, "cl", clones?.length ? clones.map(({ x, y }) => [Math.round(x), Math.round(y)]) : null);
  show(vis, "sh", shieldT > 0 ? hundredths(boss.shieldA ?? 0) : null);
  show(vis, "fog", fogT > 0 ? [boss.fogK ?? "", fogT] : null);
  show(vis, "arm", armor ? armor.mask : null);
  show(vis, "as", aShield > 0 ? Math.ceil((100 * aShield) / (boss.aShieldMax || aShield)) : null);
  show(vis, "ac", crackedPieces(boss) || null);
  show(vis, "cage", cage ? [...G.BossKit.cageRect(cage).map(Math.round), cage.t] : null);
  show(vis, "dk", danceK > 1 ? hundredths(danceK) : null);
  show(vis, "dash", boss.dashing ? 1 : null);
  show(vis, "aff", aff?.length ? aff : null);
  show(vis, "ph", G.BossKit.phaseAt(boss).length + 1);
}

export function setupBossClock(): void {
  extend<BossKit, BossClock>(G.BossKit, {
    tick(boss, room, game) {
      if (boss.dashing) boss.cameT = ARRIVES;
      else if (boss.cameT > 0) boss.cameT--;
      turnShield(boss, game);
      if (boss.fogT) boss.fogT--;
      stepClones(boss, room, game);
      drinkBlood(boss, room, game);
      shedArmour(boss, room, game);
      this.alarmTick(boss);
      this.cageTick(boss, room, game);
      moveMirrored(boss, game);
      showState(boss);
    },
  });
}
