/** How strong the league's bosses are: its own life for each tier, and blows that grow with it. */
import type { Boss } from "../../combat/boss/boss";
import type { AffixKey } from "../../combat/boss/types";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { effFloor } from "./state";

export interface BossTier {
  /** Life before the floor's factor, and a factor on it. */
  base: number;
  hp: number;
  /** Factors on its rests, its steps and its shots. */
  cd: number;
  speed: number;
  shot: number;
  /** Half hearts on top of its hits. */
  dmg: number;
  /** How many affixes it has. */
  aff: number;
}

/** What every boss of the league is spared. */
export const SOFT = { hp: 0.85, adaptMax: 1.6, cd: 1.1, speed: 0.95, shot: 0.95 };

const AFFIXES: AffixKey[] = ["veloz", "blindado", "furioso", "invocador"];
const HASTE = 1.2;
/** Of its life. */
const SHIELD = 0.12;

/** A leader's tier is its gym's index, the champion's is 12. */
export function leaderTier(tier: number): BossTier {
  return {
    base: 280 + 30 * Math.min(tier, 9),
    hp: tier >= 12 ? 0.75 : 1,
    cd: Math.max(0.62, 1 - 0.035 * tier),
    speed: 1 + 0.03 * tier,
    shot: 1 + 0.025 * tier,
    dmg: tier >= 7 ? 2 : tier >= 4 ? 1 : 0,
    aff: tier >= 8 ? 2 : tier >= 6 ? 1 : 0,
  };
}

function harm(boss: Boss, added: number): void {
  if (added <= 0) return;
  boss.infDmg = (boss.infDmg ?? 0) + added;
  boss.dmg += added;
}

/** The party's strength counts, but only so far. */
function adaptation(boss: Boss): number {
  const { adapt, vis } = boss;
  if (!adapt) return 1;
  if (adapt.k > SOFT.adaptMax) adapt.k = vis.ad = SOFT.adaptMax;
  return adapt.k;
}

function giveAffixes(boss: Boss, { rng }: Game, count: number): void {
  if (count <= 0 || boss.aff?.length) return;
  const { BossKit } = G;
  const never = BossKit.noAff(boss);
  boss.aff = rng.shuffle(AFFIXES.filter((affix) => !never.includes(affix))).slice(0, count);
  if (boss.aff.includes("veloz")) boss.speed *= HASTE;
  if (boss.aff.includes("blindado")) boss.aShieldMax = boss.aShield = SHIELD * boss.maxHp;
  if (!boss.aff.includes("furioso")) return;
  boss.phase = 2;
  boss.queue = rng.shuffle(BossKit.listFor(boss, 2));
  boss.moveIdx = 0;
}

function attune(boss: Boss, game: Game, tier: number): void {
  const { base, hp, cd, speed, shot, dmg, aff } = leaderTier(tier);
  const life = base * G.floorHpMult(effFloor(game), true) * G.BossKit.HARD.hp * adaptation(boss);
  boss.maxHp = boss.hp = Math.max(1, Math.round(life * game.coopHp(true) * hp * SOFT.hp));
  boss.hardCd = (boss.hardCd ?? 1) * cd * SOFT.cd;
  boss.speed *= speed * SOFT.speed;
  boss.shotK = (boss.shotK ?? 1) * shot * SOFT.shot;
  harm(boss, dmg);
  giveAffixes(boss, game, aff);
}

export function spawnBoss(game: Game, key: string, x: number, y: number, tierBump = 0): Boss {
  const floor = effFloor(game);
  const room = game.room as Room; // bosses are called in play alone
  game.noteArrival(room);
  const boss = new G.Boss(key, x, y, game, G.floorHpMult(floor, true));
  harm(boss, G.floorDmgAdd(floor));
  G.BossKit.onSpawn(boss, game, floor, game.rng);
  attune(boss, game, game.floorIndex + tierBump);
  G.BossKit.tune(boss);
  room.enemies.push(boss);
  room.boss = boss;
  room.cleared = false;
  room.bossIntroShown = true;
  game.bossIntro(boss);
  return boss;
}
