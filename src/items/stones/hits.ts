/** What stones add to a hit on an enemy, and what they leave where one has fallen. */
import type { Enemy } from "../../combat/enemy/enemy";
import type { Player } from "../../combat/player/player";
import type { Shot } from "../../combat/shot/shot";
import type { Vector } from "../../core/math";
import type { ItemFlag } from "../../data/item-names";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { push, stun } from "../bodies";
import { fireChild } from "../child-shot";
import { canBeStruck, simulates, since } from "../flags";
import { burst, ring } from "../looks";
import { nearestTarget } from "../weapons/targets";
import { groundOf, MOST } from "./ground";
import { targetsNear, wound } from "./strikes";

/** Answers the damage from here on. */
type HitEffect = (amount: number, holder: Player, enemy: Enemy, shot: Shot | null, room: Room, game: Game) => number;
type KillEffect = (holder: Player, enemy: Enemy, room: Room, game: Game) => void;

const LOW_DAMAGE = 4;
/**
 * Each change of enemy adds a tenth, up to five tenths.
 */
const MEDLEY = { gain: 0.1, most: 5 };
const PRESSURE = 90;
const SLAM = { push: 7, lasts: 24, share: 2 };
const REPEAT = { after: 12, share: 0.25 };
const KEEN_PAUSE = 600;
const PILFER = 0.06;
/**
 * In half turns: the shards fly along the four diagonals.
 */
const SHARDS = { pause: 30, angles: [0.25, 0.75, 1.25, 1.75].map((turn) => turn * Math.PI) };
const CUT = { length: 160, halfWidth: 18, share: 0.6 };
const TIDE = { reach: 130, push: 5 };
const LEAF_REACH = 220;
const HOWL = { reach: 110, stun: 60 };
const PYRE = { every: 3, lasts: 240 };
const GHOST = { chance: 0.3, lasts: 180 };
const ICE = 240;

/** In this order. */
const HITS: [flag: ItemFlag, effect: HitEffect][] = [
  ["mg_drenadoras", sap],
  ["mg_tecnico", (amount, holder) => (holder.dmg <= LOW_DAMAGE ? 1.4 * amount : amount)],
  ["mg_fauces", biteFromBehind],
  ["mg_aura", (amount, _holder, enemy, _shot, room, game) => (enemy === weakestIn(room, game) ? 1.4 * amount : amount)],
  ["mg_variado", favourChange],
  ["mg_doble", stingTwice],
  ["mg_alas", bringDown],
  ["mg_presion", holdBack],
  ["mg_carga", charge],
  ["mg_filial", repeatLater],
  ["mg_critcura", healOnCrit],
  ["mg_ladron", pilfer],
  ["mg_escarcha", shatter],
  ["mg_filo", cutThrough],
  ["st_agua", gather],
  ["st_hoja", sendLeaf],
];

export const strikeHarder: HitEffect = (amount, holder, enemy, shot, room, game) => {
  let damage = amount;
  for (const [flag, effect] of HITS) {
    // Each effect gets what the ones before it made, so bonuses multiply: 10 from behind on the
    // weakest enemy becomes 18 and then 25.2. Effects that pass on a share of the damage stand
    // after the bonuses; moving them up would make their share smaller.
    if (holder.flags[flag]) damage = effect(damage, holder, enemy, shot, room, game);
  }
  return damage;
};

/** Of the holder's own, and no other effect's. */
const isOwn = (shot: Shot | null): shot is Shot => shot !== null && !shot.child;

/** The direction of a shot; a weapon's stroke may have none. */
function wayOf({ vx, vy }: Shot): Vector {
  // The 1 avoids a division by zero. A shot that stands still then has the direction (0, 0), which
  // biteFromBehind does not take for a hit from behind.
  const speed = Math.hypot(vx, vy) || 1;
  return { x: vx / speed, y: vy / speed };
}

function sap(amount: number, holder: Player, enemy: Enemy): number {
  // The last holder to strike replaces an earlier one; afterKill compares this with the killer.
  enemy.leech = holder;
  return amount;
}

function biteFromBehind(amount: number, _holder: Player, enemy: Enemy, shot: Shot | null, room: Room): number {
  if (!shot) return amount;
  const facing = G.M.dirVec(enemy.dir);
  const way = wayOf(shot);
  // A shot that flies the way the enemy looks comes from behind. With directions of length one,
  // 0.5 allows just under 60 degrees to either side.
  if (facing.x * way.x + facing.y * way.y <= 0.5) return amount;
  burst(room, enemy.x, enemy.y, 5, "#ff5a7a");
  return 1.8 * amount;
}

/** Found once a frame, however many hits ask. */
const weakest = { room: null as Room | null, frame: -1, enemy: null as Enemy | null };

export function weakestIn(room: Room, { frame }: Game): Enemy | null {
  // The answer stands for the whole frame, even if that enemy is hurt or falls meanwhile, so all
  // hits and the drawn aura agree. Callers may get an enemy that has just died.
  if (weakest.room === room && weakest.frame === frame) return weakest.enemy;
  weakest.room = room;
  weakest.frame = frame;
  weakest.enemy = null;
  for (const enemy of room.enemies) {
    // With equal health the earlier one in the list stays. Null remains when nobody can be struck.
    if (canBeStruck(enemy) && (!weakest.enemy || enemy.hp < weakest.enemy.hp)) weakest.enemy = enemy;
  }
  return weakest.enemy;
}

function favourChange(amount: number, holder: Player, enemy: Enemy, shot: Shot | null): number {
  if (!isOwn(shot)) return amount;
  const { fx } = holder;
  // The first own hit in a room counts as a change, because enterRoom clears _lastE. The third
  // change in a row gives 0.3, so 10 becomes 13; the same enemy again sets it to nothing. Child
  // shots neither raise nor break the row.
  fx.vari = enemy === holder._lastE ? 0 : Math.min(MEDLEY.most, (fx.vari ?? 0) + 1);
  holder._lastE = enemy;
  return amount * (1 + MEDLEY.gain * fx.vari);
}

function stingTwice(amount: number, _holder: Player, _enemy: Enemy, shot: Shot | null): number {
  if (!shot?._bee) return amount;
  // Counted on the shot and not on the enemy: its first hit is plain and each later one doubled,
  // whoever it strikes.
  const stings = shot._beeN ?? 0;
  shot._beeN = stings + 1;
  return stings ? 2 * amount : amount;
}

function bringDown(amount: number, _holder: Player, enemy: Enemy): number {
  if (!enemy.flying) return amount;
  // An enemy is stunned by this only once, but the higher damage holds for every hit while it
  // flies. Bosses take the damage without the stun.
  if (!enemy.boss && !enemy._grounded) {
    enemy._grounded = true;
    stun(enemy, 60);
  }
  return 1.6 * amount;
}

function holdBack(amount: number, _holder: Player, enemy: Enemy): number {
  // Only ever lengthens the wait: 30 becomes 90, while 120 stays.
  if (!enemy.boss) enemy.cd = Math.max(enemy.cd, PRESSURE);
  return amount;
}

/** A wall or a rock in the enemy's way does the rest. */
function charge(amount: number, holder: Player, enemy: Enemy, shot: Shot | null, _room: Room, game: Game): number {
  if (!shot || enemy.boss) return amount;
  const way = wayOf(shot);
  enemy.knockX = SLAM.push * way.x;
  enemy.knockY = SLAM.push * way.y;
  // A later hit replaces this, with a new end and the damage of whoever struck last.
  enemy._slam = { f: game.frame + SLAM.lasts, p: holder, dmg: SLAM.share * holder.dmg };
  return amount;
}

function repeatLater(amount: number, holder: Player, enemy: Enemy, shot: Shot | null, room: Room, game: Game): number {
  if (!isOwn(shot)) return amount;
  const f = game.frame + REPEAT.after;
  // A hit of 8 at frame 100 gives 2 more at frame 112. The delay must be the same for all, or the
  // list would lose the order that repeatHits needs.
  groundOf(room).later.push({ e: enemy, f, dmg: REPEAT.share * amount, p: holder });
  return amount;
}

function healOnCrit(
  amount: number,
  holder: Player,
  _enemy: Enemy,
  shot: Shot | null,
  room: Room,
  { frame }: Game,
): number {
  const { fx } = holder;
  // At full health it returns before the time is noted, so the pause of 600 frames begins only
  // with a real healing.
  if (!shot?.crit || holder.hp >= holder.maxHp || since(fx.mcF, frame) < KEEN_PAUSE) return amount;
  fx.mcF = frame;
  holder.heal(1, true);
  burst(room, holder.x, holder.y - 8, 6, "#ff80a0");
  return amount;
}

function pilfer(amount: number, _holder: Player, enemy: Enemy, _shot: Shot | null, room: Room): number {
  const ground = groundOf(room);
  // The count belongs to the room's visit and is shared by all holders; it rises only when a coin
  // falls.
  if (!simulates() || ground.coins >= MOST.coins || Math.random() >= PILFER) return amount;
  ground.coins++;
  room.spawnPickup("coin", enemy.x, enemy.y);
  return amount;
}

function shatter(amount: number, holder: Player, enemy: Enemy, shot: Shot | null, room: Room, { frame }: Game): number {
  // Written as a negation so that a missing slowT also counts as not slowed. The enemy keeps its
  // own time and can shatter again from the 31st frame on.
  if (!isOwn(shot) || !(enemy.slowT > 0) || since(enemy._shF, frame) <= SHARDS.pause) return amount;
  enemy._shF = frame;
  const from = { x: enemy.x, y: enemy.y - 6, speed: 7, dmg: 0.4 * holder.dmg };
  for (const angle of SHARDS.angles) {
    const shard = fireChild(holder, { ...from, angle, color: "#bfe6ff", r: 5, range: 160, elem: "ice" }, room);
    // The shards start inside the enemy, so it is entered as already hit.
    shard.hit.add(enemy);
  }
  return amount;
}

/** Whoever stands in a row behind the enemy. */
function cutThrough(amount: number, holder: Player, enemy: Enemy, shot: Shot | null, room: Room, game: Game): number {
  if (!shot?.crit) return amount;
  const { x, y } = wayOf(shot);
  // Collected before anybody is wounded, so that a fall cannot disturb the search through the
  // room's list.
  const behind = room.enemies.filter((other) => {
    if (other === enemy || !canBeStruck(other)) return false;
    const dx = other.x - enemy.x;
    const dy = other.y - enemy.y;
    const along = dx * x + dy * y;
    // `along` is the way behind the enemy, the other term the distance aside. For a shot to the
    // right, somebody with r = 10 who stands 100 further and 20 lower is struck, since 20 is less
    // than 28.
    return along >= 0 && along <= CUT.length && Math.abs(dy * x - dx * y) < CUT.halfWidth + other.r;
  });
  for (const other of behind) wound(other, CUT.share * amount, holder, room, game);
  burst(room, enemy.x + 40 * x, enemy.y + 40 * y, 6, "#e8f0ff");
  return amount;
}

function gather(amount: number, _holder: Player, enemy: Enemy, shot: Shot | null, room: Room): number {
  if (!isOwn(shot)) return amount;
  for (const other of room.enemies) {
    if (other === enemy || other.boss || !canBeStruck(other)) continue;
    // The negative strength draws the others towards the struck enemy instead of away from it.
    if (G.M.dist(other.x, other.y, enemy.x, enemy.y) < TIDE.reach) push(other, enemy, -TIDE.push);
  }
  return amount;
}

function sendLeaf(amount: number, holder: Player, enemy: Enemy, shot: Shot | null, room: Room): number {
  if (!isOwn(shot) || shot.fake || shot._leaf) return amount;
  // Set before the search: a shot that passes through several enemies sends one leaf at most, and
  // a first hit with nobody near uses up the chance.
  shot._leaf = true;
  const target = nearestTarget(room, enemy.x, enemy.y, LEAF_REACH, (other) => other !== enemy);
  if (!target) return amount;
  const { x } = enemy;
  const y = enemy.y - 4;
  const angle = Math.atan2(target.y - y, target.x - x);
  // Taken from the shot and not from `amount`, so the bonuses of this hit do not go into the leaf.
  const dmg = 0.6 * shot.dmg;
  const leaf = fireChild(
    holder,
    { x, y, angle, speed: 9, dmg, color: "#6fdc5a", r: 6, range: 240, elem: "grass" },
    room,
  );
  // Otherwise the leaf could strike the enemy from which it starts.
  leaf.hit.add(enemy);
  return amount;
}

/** In this order. */
const KILLS: [flag: ItemFlag, effect: KillEffect][] = [
  ["mg_pira", lightPyre],
  ["mg_aullido", howl],
  ["mg_rencor", comeBack],
  ["mg_danza", ({ fx }) => void (fx.dance = Math.min(MOST.dance, (fx.dance ?? 0) + 1))],
  ["st_hielo", freeze],
  ["mg_diamantes", payForBoss],
];

export function afterKill(holder: Player, enemy: Enemy, room: Room, game: Game): void {
  // Only when the killer is also the last one to have sapped it; a kill by another player heals
  // nobody.
  if (enemy.leech === holder) drinkLast(holder, room);
  for (const [flag, effect] of KILLS) if (holder.flags[flag]) effect(holder, enemy, room, game);
}

/** The first one that was sapped heals, once a room. */
function drinkLast(holder: Player, room: Room): void {
  const ground = groundOf(room);
  // A holder at full health does not use up the room's one healing, so a later kill can still give
  // it.
  if (ground.leechHeal || holder.hp >= holder.maxHp) return;
  ground.leechHeal = true;
  holder.heal(1, true);
  burst(room, holder.x, holder.y - 8, 6, "#7fe07f");
}

function lightPyre(holder: Player, { x, y }: Enemy, room: Room, { frame }: Game): void {
  const { fx } = holder;
  fx.pyre = (fx.pyre ?? 0) + 1;
  const { pyre } = groundOf(room);
  // The count stays with the holder from room to room. Kills 3, 6, 9 and so on light a fire; if
  // six already burn, that turn is lost and the count goes on.
  if (fx.pyre % PYRE.every === 0 && pyre.length < MOST.pyre) pyre.push({ x, y, t: frame + PYRE.lasts, p: holder });
}

function howl(_holder: Player, enemy: Enemy, room: Room): void {
  // Only an enemy that was burning as it fell howls.
  if (!(enemy.burnT > 0)) return;
  ring(room, enemy.x, enemy.y, HOWL.reach, "#ff9a4a");
  for (const other of targetsNear(room, enemy, HOWL.reach)) if (!other.boss) stun(other, HOWL.stun);
}

function comeBack(holder: Player, { x, y, boss }: Enemy, room: Room, { frame }: Game): void {
  const { ghost } = groundOf(room);
  if (boss || Math.random() >= GHOST.chance || ghost.length >= MOST.ghost) return;
  // It has 180 frames to reach somebody, and tickGround removes it after that.
  ghost.push({ x, y: y - 10, t: frame + GHOST.lasts, p: holder });
}

function freeze(_holder: Player, { x, y, boss }: Enemy, room: Room, { frame }: Game): void {
  const { ice } = groundOf(room);
  // When six blocks stand, no new one comes; the oldest is not replaced as with footprints.
  if (!boss && ice.length < MOST.ice) ice.push({ x, y, t: frame + ICE });
}

function payForBoss(_holder: Player, { x, y, boss }: Enemy, room: Room): void {
  if (!boss || !simulates()) return;
  // The offsets are -55, -33, -11, 11, 33 and 55, a row centred below the boss. The coins do not
  // pass through dropPickup, so its limits do not hold them back.
  for (let k = 0; k < 6; k++) room.spawnPickup("coin", x + 22 * (k - 2.5), y + 24);
}
