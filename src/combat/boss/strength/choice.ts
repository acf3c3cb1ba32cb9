/** Which boss waits on a floor: the milestones of the deep road, mega bosses, and those of the floor that were not seen lately. */
import type { RNG } from "../../../core/random";
import type { Game } from "../../../game/game";
import { extend, G } from "../../../namespace";
import type { FloorDef } from "../../../world/floors/floor";
import type { BossKit } from "../kit";

export interface BossChoice {
  /** A boss's key, or two joined by "+" for a pair. `floorIndex` is the plain one, from 0. */
  pickBoss(game: Game, floor: FloorDef, floorIndex: number, rng: RNG): string;
}

declare module "../kit" {
  interface BossKit extends BossChoice {}
}

const ARMOURED_FLOOR = 30;
/** Beyond the last milestone they come back in turn, so many floors apart. */
const ROUND = { after: 100, every: 50, floors: [50, 80, 100] };
/** Ordinary bosses that an endless run still remembers when it has seen them all. */
const REMEMBERED = 12;

const without = (keys: string[], ...others: string[][]): string[] =>
  keys.filter((key) => !others.some((list) => list.includes(key)));

const partsOf = (keys: string): string[] => keys.split("+");

function milestone(floorNumber: number): string | null {
  const { after, every, floors } = ROUND;
  const again = floorNumber > after && floorNumber % every === 0;
  const keys = G.BossKit.HITOS[again ? floors[(floorNumber / every) % floors.length] : floorNumber];
  return keys && partsOf(keys).every((key) => key in G.BOSSES) ? keys : null;
}

const armouredBoss = (): string | undefined => Object.keys(G.BOSSES).find((key) => G.BOSSES[key].armored);

function isMegaFloor(floor: FloorDef, floorNumber: number): boolean {
  if (floor.fixedBoss === "mega") return true;
  const tenth = floorNumber >= 10 && floorNumber % 10 === 0;
  return tenth && !floor.chapter && Boolean(floor.mega || floor.abyss || floorNumber === 10);
}

function megaPool({ zoneMegas, megaTypes }: FloorDef): string[] {
  if (zoneMegas?.length) return zoneMegas;
  if (!megaTypes) return G.MEGA_BOSSES;
  return G.MEGA_BOSSES.filter((key) => megaTypes.includes(G.BOSSES[key].elem));
}

function pickMega(game: Game, floor: FloorDef, rng: RNG): string {
  const milestones = Object.values(G.BossKit.HITOS).flatMap(partsOf);
  const pool = megaPool(floor);
  let candidates = without(pool, game.megaUsed, milestones);
  if (!candidates.length) candidates = without(G.MEGA_BOSSES, game.megaUsed, milestones);
  if (!candidates.length) {
    game.megaUsed = [];
    candidates = without(pool, milestones);
    if (!candidates.length) candidates = without(G.MEGA_BOSSES, milestones);
  }
  const pick = rng.pick(candidates.length ? candidates : floor.bosses);
  game.megaUsed.push(pick);
  return pick;
}

function ordinaryCandidates(game: Game, { bosses, inf }: FloorDef, recent: string[]): string[] {
  const unseen = without(bosses, game.bossUsed);
  const fresh = without(unseen, recent);
  if (fresh.length) return fresh;
  if (unseen.length) return unseen;
  if (!inf) return bosses;
  game.bossUsed = game.bossUsed.slice(-REMEMBERED);
  const forgotten = without(bosses, game.bossUsed);
  return forgotten.length ? forgotten : bosses;
}

/** The device remembers some of each floor's, so that the next run meets others. */
function pickOrdinary(game: Game, floor: FloorDef, floorIndex: number, rng: RNG): string {
  const { Settings } = G;
  const place = floor.abyss ? "abismo" : (floor.id ?? String(floorIndex));
  const recent = Settings.recentBosses[place] ?? [];
  const pick = rng.pick(ordinaryCandidates(game, floor, recent));
  game.bossUsed.push(pick);
  if (!G.Coop.isClient) {
    const most = Math.max(1, Math.floor(floor.bosses.length / 2));
    Settings.recentBosses[place] = [pick, ...without(recent, [pick])].slice(0, most);
    Settings.save();
  }
  return pick;
}

export function setupBossChoice(): void {
  extend<BossKit, BossChoice>(G.BossKit, {
    pickBoss(game, floor, floorIndex, rng) {
      const { fixedBoss } = floor;
      if (fixedBoss && fixedBoss !== "mega" && fixedBoss in G.BOSSES) return fixedBoss;
      const index = floor.oldIdx ?? floorIndex;
      const floorNumber = index + 1;
      if (!isMegaFloor(floor, floorNumber)) return pickOrdinary(game, floor, index, rng);
      const known = floor.chapter ? null : floorNumber === ARMOURED_FLOOR ? armouredBoss() : milestone(floorNumber);
      return known ?? pickMega(game, floor, rng);
    },
  });
}
