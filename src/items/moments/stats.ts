/** What items change in the numbers of players and enemies. All of it is read many times a step, and changes nothing. */
import type { Player } from "../../combat/player/player";
import type { Shot } from "../../combat/shot/shot";
import type { ItemFlag, StateFlag } from "../../data/item-names";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import { giveSoul } from "../bodies";
import { anyHolds, inPinch } from "../flags";

/** Counts for whoever holds the flag; without one, for everybody. */
export type Share = [flag: ItemFlag | StateFlag | null, share: (player: Player) => number];

/**
 * Each share has its own ceiling, so a long run can't raise it without end. Coins count in full
 * tens: 37 of them add 0.6, and from 100 on it stays at 2.
 */
const DAMAGE_ADDED: Share[] = [
  ["estelar", ({ coins }) => Math.min(2, 0.2 * Math.floor(coins / 10))],
  ["musgo", ({ fx }) => Math.min(3, 0.3 * (fx.moss ?? 0))],
  ["mejora", ({ fx }) => Math.min(4, 0.3 * (fx.floors ?? 0))],
  ["brazalete", ({ items }) => Math.min(3, 0.15 * items.length)],
  ["petalo", ({ fx }) => Math.min(3, 0.2 * (fx.petal ?? 0))],
];

/**
 * These multiply, so 1 is the answer that changes nothing. In a pinch, with furia_apuro and
 * lustre, damage grows by 1.5 * 1.25 = 1.875.
 */
const DAMAGE: Share[] = [
  ["furia_apuro", (player) => (inPinch(player) ? 1.5 : 1)],
  ["seguro_deb", ({ fx }) => (fx.rageT ? 2 : 1)],
  [null, ({ fx }) => (fx.dmaxT ? 1.5 : 1)],
  ["luminosa", ({ elem }) => (elem === "electric" ? 2 : 1)],
  ["estatua", ({ fx }) => ((fx.stillT ?? 0) >= 30 ? 2 : 1)],
  ["lustre", () => 1.25],
  [null, (player) => (player.flags[megaFlag(player)] ? 1.2 : 1)],
];

/** Of the steps between two shots. */
const DELAY: Share[] = [
  [null, ({ fx }) => (fx.furyT ? 0.5 : 1)],
  [null, ({ fx }) => (fx.sprayT ? 0.67 : 1)],
  ["unica", ({ fx }) => (fx.rateT ? 0.6 : 1)],
];

/**
 * These are added up, so a share that doesn't apply has to answer 0, not 1.
 */
const SPEED: Share[] = [
  ["prisa_apuro", (player) => (inPinch(player) ? 1.2 : 0)],
  ["globo", () => 0.3],
  ["mini_seta", () => 0.4],
  ["ferrea", () => -0.5],
];

/**
 * With pluma, speed grows evenly with calmT: 450 gives 0.5, 900 the full 1. With refresco only
 * purchases after buys0 count: 7 buys with buys0 at 3 add 0.4.
 */
const PASSING_SPEED: Share[] = [
  ["vel_x", ({ fx }) => (fx.spdT ? 1.4 : 0)],
  [null, ({ fx }) => (fx.bikeT ? 2.2 : 0)],
  ["pluma", ({ fx }) => Math.min(1, (fx.calmT ?? 0) / 900)],
  ["refresco", ({ fx }) => Math.min(1.5, 0.1 * Math.max(0, (fx.buys ?? 0) - (fx.buys0 ?? 0)))],
];

/**
 * The two factors multiply, so an enemy near a player with aura_lenta moves at 0.8 * 0.5 = 0.4
 * when the party is slowing too.
 */
const SLOWED = { byParty: 0.8, nearPlayer: 0.5, reach: 150 };

/**
 * Without a matching flag the total stays 0, so callers can add it as it is.
 */
function sum(shares: Share[], player: Player): number {
  let total = 0;
  for (const [flag, share] of shares) if (!flag || player.flags[flag]) total += share(player);
  return total;
}

/**
 * Starts from 1 so that an empty list, or a player without these flags, changes nothing.
 */
export function product(shares: Share[], player: Player): number {
  let total = 1;
  for (const [flag, share] of shares) if (!flag || player.flags[flag]) total *= share(player);
  return total;
}

/**
 * Keeps the finished flag names by form, since damageFactor asks for one on each call and would
 * otherwise build the string anew.
 */
const megaFlags = new Map<string, ItemFlag>();

/** The flag of the stone that belongs to the player's present form. */
function megaFlag({ dex }: Player): ItemFlag {
  // Only the first four characters count: the forms "abcd1" and "abcd2" share the flag
  // "mega_abcd".
  const form = dex ?? "";
  let flag = megaFlags.get(form);
  if (!flag) megaFlags.set(form, (flag = `mega_${form.slice(0, 4)}`));
  return flag;
}

export const damageAdded = (player: Player): number => sum(DAMAGE_ADDED, player);
export const damageFactor = (player: Player): number => product(DAMAGE, player);
export const delayFactor = (player: Player): number => product(DELAY, player);
export const speedAdded = (player: Player): number => sum(SPEED, player);
export const passingSpeed = (player: Player): number => sum(PASSING_SPEED, player);

/** Found once a frame, since every enemy asks. */
const slowing = { game: null as Game | null, frame: -1, factor: 1, players: [] as Player[] };

function findSlowing(game: Game): void {
  slowing.game = game;
  slowing.frame = game.frame;
  slowing.factor = anyHolds(game, "plumbea") ? SLOWED.byParty : 1;
  // The list is emptied and filled again in place, so players of the last frame don't linger and
  // no new array is needed.
  slowing.players.length = 0;
  for (const player of game.players) if (!player.dead && player.flags.aura_lenta) slowing.players.push(player);
}

/**
 * Answers a factor: 1 without a game, and only the party's share when no enemy is given.
 */
export function enemySpeed(game: Game | null, enemy: { x: number; y: number } | null): number {
  if (!game) return 1;
  // The game is compared as well, since another game can stand at the same frame number.
  if (slowing.frame !== game.frame || slowing.game !== game) findSlowing(game);
  const { factor, players } = slowing;
  if (!enemy) return factor;
  for (const { x, y } of players) {
    // The first player in reach settles it, so two auras over one enemy don't slow it twice.
    if (G.M.dist(enemy.x, enemy.y, x, y) < SLOWED.reach) return factor * SLOWED.nearPlayer;
  }
  return factor;
}

/**
 * A shot without a player behind it keeps its steps.
 */
export const burnSteps = (shot: Shot, steps: number): number => (shot.ownerP?.flags.calor ? 2 * steps : steps);

/** Some of what a heal gives too much becomes soul. */
export function overheal(player: Player, halfHearts: number): void {
  // Rounded up and then capped: an excess of 0.5 gives 1 soul, an excess of 5 gives 2.
  if (player.flags.exceso_alma && halfHearts > 0) giveSoul(player, Math.min(2, Math.ceil(halfHearts)));
}
