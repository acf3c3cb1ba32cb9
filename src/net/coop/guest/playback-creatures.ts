/**
 * Enemies, shots and familiars on a guest's page: pictures of the host's, found by their numbers. Enemies are made without
 * their constructors, which would begin to think and draw from the run's chance.
 */
import type { Boss } from "../../../combat/boss/boss";
import type { Enemy } from "../../../combat/enemy/enemy";
import type { Familiar } from "../../../combat/player/familiar";
import type { Shot } from "../../../combat/shot/shot";
import type { BossDef } from "../../../data/boss-def";
import type { EnemyDef } from "../../../data/enemy-def";
import type { Game } from "../../../game/game";
import { G, set } from "../../../namespace";
import { RAVEN_ID } from "../../../sprites/skin-data";
import type { Room } from "../../../world/room/room";
import type { Coop } from "../coop";
import * as rows from "../snapshot/rows";
import { noteSample } from "./playback-motion";
import { LASTS } from "./playback-players";
import type { Heard } from "./state";

const { ENEMY, ENEMY_TIMERS, SHOT } = rows;

/** How large bosses are, as they make themselves. */
const BOSS = { girth: 1.35, size: 1.6, mega: { girth: 1.15, size: 1.2 } };
/** These play once. */
const ONCE: rows.AnimCode[] = ["Attack", "Hurt", "Faint"];

/**
 * An element that the table does not know gets the colour of the normal one.
 */
const colourOf = (elem: string): string => (G.ELEM[elem as keyof typeof G.ELEM] ?? G.ELEM.normal).color;

/**
 * Sizes are worked out here because no constructor does it: a radius of 20 becomes 27, and for a
 * mega boss 31 (20 × 1.35 × 1.15 = 31.05, rounded). The objects and lists are new for each boss,
 * so none are shared.
 */
function bossBody(def: BossDef): Partial<Boss> {
  const { girth, size } = def.mega ? BOSS.mega : { girth: 1, size: 1 };
  return {
    boss: true,
    name: def.name,
    ai: "boss",
    flying: Boolean(def.flying),
    vis: {},
    action: null,
    queue: [],
    r: Math.round(BOSS.girth * def.r * girth),
    scale: BOSS.size * G.C.SCALE * size,
  };
}

/**
 * Ordinary enemies keep the radius of their definition, and whether they fly follows from how they
 * behave.
 */
const enemyBody = ({ ai, r }: EnemyDef): Partial<Enemy> => ({
  boss: false,
  ai,
  r,
  scale: G.C.SCALE,
  flying: ai === "flyer" || ai === "ghost",
});

/**
 * Null for a key that the table does not have itself; showEnemies then leaves that row out.
 */
function makeEnemy(key: string, isBoss: boolean, x: number, y: number): Enemy | null {
  const table: Record<string, EnemyDef | BossDef> = isBoss ? G.BOSSES : G.ENEMIES;
  if (!Object.hasOwn(table, key)) return null;
  const def = table[key];
  const { prototype } = isBoss ? G.Boss : G.Enemy;
  // The prototype brings the methods and lets instanceof recognise the enemy later; the Entity
  // brings the basic fields. Whatever else is read from an enemy needs its first value in this
  // list. Health of 1 is a mere start, which showBoss replaces for bosses.
  return Object.assign(Object.create(prototype), new G.Entity(x, y), {
    kind: "enemy",
    key,
    def,
    dex: def.dex,
    elem: def.elem,
    speed: def.speed,
    shotColor: colourOf(def.elem),
    ...(isBoss ? bossBody(def as BossDef) : enemyBody(def as EnemyDef)),
    hp: 1,
    maxHp: 1,
    dmg: 0,
    state: "idle",
    stateT: 0,
    wx: 0,
    wy: 0,
    burnHit: 0,
    spawnT: 0,
    atk: null,
    intangible: false,
    invisible: false,
    contact: true,
    dying: 0,
    intro: 0,
    phase: 1,
  });
}

/** The host's word, but a hit that this page foretold goes on showing. */
function showStates(enemy: Enemy, flags: number, passed: number): void {
  // Without the host's flag the flash runs down by the steps since the last snapshot: a foretold 6
  // is 3 after three steps and 0 after three more.
  enemy.flash = flags & ENEMY.flash ? LASTS : Math.max(0, enemy.flash - passed);
  for (const [timer, bit] of ENEMY_TIMERS) enemy[timer] = flags & bit ? LASTS : 0;
  enemy.listMark = Boolean(flags & ENEMY.listed);
  enemy.invisible = Boolean(flags & ENEMY.invisible);
  enemy.intangible = Boolean(flags & ENEMY.intangible);
  enemy.state = flags & ENEMY.windup ? "windup" : "idle";
}

/**
 * Health and phase stay as they were when the row leaves them out, but looks and shield fall back
 * to nothing.
 */
function showBoss(boss: Boss, { b, v = {}, as = [0, 0] }: rows.EnemyExtra): void {
  if (b) [boss.hp, boss.maxHp, boss.dying, boss.intro, boss.phase] = b;
  boss.vis = v;
  [boss.aShield, boss.aShieldMax] = as;
}

/**
 * The number finds the enemy again, and with it its last places and its flash. If the number
 * belongs to something that is no enemy, a new one is made and takes it over.
 */
function showEnemy(coop: Coop, row: rows.EnemyRow, frame: number): Enemy | null {
  const { mirrors } = coop.guest;
  const [nid, key, x, y, dir, anim, animT, flags, alpha, spawnT, extra = {}] = row;
  const known = mirrors.get(nid);
  const enemy = known instanceof G.Enemy ? known : makeEnemy(key, Boolean(flags & ENEMY.boss), x, y);
  if (!enemy) return null;
  enemy.nid = nid;
  mirrors.set(nid, enemy);
  // Must come before noteSample, which replaces the last told step; afterwards the difference
  // would be 0.
  const passed = enemy._told ? frame - enemy._told.f : 0;
  noteSample(enemy, x, y, frame, animT);
  showStates(enemy, flags, passed);
  // Alpha is sent in hundredths, so 100 is fully visible.
  set(enemy, { dir, anim: String(anim), animLoop: !ONCE.includes(anim), alpha: alpha / 100, spawnT, dead: false });
  enemy.dex = extra.d ?? enemy.def.dex;
  enemy.z = extra.z ?? 0;
  if (extra.w) [enemy.wx, enemy.wy, enemy.stateT] = extra.w;
  if (enemy.boss) showBoss(enemy as Boss, extra);
  return enemy;
}

/**
 * The rows are the whole list: who is missing is dead, and its number is forgotten.
 */
function showEnemies(coop: Coop, room: Room, { N, f }: Heard): void {
  const enemies = N.map((row) => showEnemy(coop, row, f)).filter((enemy) => enemy !== null);
  for (const enemy of room.enemies) {
    if (enemies.includes(enemy)) continue;
    enemy.dead = true;
    if (enemy.nid) coop.guest.mirrors.delete(enemy.nid);
  }
  // The first boss in the rows leads. When none is left, room.boss keeps the last one, while the
  // partner becomes null. If the first of two goes, the other moves up.
  const [boss = null, partner = null] = enemies.filter((enemy): enemy is Boss => Boolean(enemy.boss));
  if (boss) room.boss = boss;
  room.boss2 = partner;
  room.enemies = enemies;
}

/**
 * Short rows hold just number and place; the fourth entry marks a full one.
 */
const isFull = (row: rows.ShotRow): row is rows.FullShotRow => row.length > 3;

/**
 * Slot and kind are packed into the flags: dividing moves them down, and the mask cuts off the
 * rest, fractions too. The slot is stored one higher, so 3 means slot 2, and 0 gives -1, which
 * finds no owner. A row without a colour takes that of its element.
 */
function readShot(game: Game, shot: Shot, row: rows.FullShotRow): void {
  const [, , , vx, vy, r, elem, flags, life, color = colourOf(elem)] = row;
  const slot = ((flags / SHOT.slot) & SHOT.slots) - 1;
  const kind = (flags / SHOT.kind) & SHOT.kinds;
  set(shot, { vx, vy, r, elem, life, color, dead: false });
  shot.owner = flags & SHOT.player ? "player" : "enemy";
  shot.ownerP = game.players.find((player) => player.slot === slot) ?? null;
  shot.crit = Boolean(flags & SHOT.crit);
  shot.homing = Boolean(flags & SHOT.homing);
  shot.linger = flags & SHOT.linger ? 1 : 0;
  shot.poison = Boolean(flags & SHOT.poison);
  shot.skin = flags & SHOT.handmade ? RAVEN_ID : null;
  shot.wk = G.Weapons.WK[kind] || undefined;
}

/**
 * A short row can only move a shot that is known. For an unknown number it gives null, and the
 * shot is not shown until a full row comes.
 */
function showShot(coop: Coop, game: Game, row: rows.ShotRow, frame: number): Shot | null {
  const { mirrors } = coop.guest;
  const [nid, x, y] = row;
  const known = mirrors.get(nid);
  let shot = known instanceof G.Shot ? known : null;
  if (isFull(row)) {
    const isNew = !shot;
    shot ??= new G.Shot(x, y, 0, 0);
    shot.nid = nid;
    mirrors.set(nid, shot);
    readShot(game, shot, row);
    // After readShot, because matchGhost compares directions and needs the speed. Only for a new
    // shot, or each further full row would use up another ghost.
    if (isNew && shot.ownerP === game.player) coop.matchGhost(shot);
  }
  if (shot) noteSample(shot, x, y, frame);
  return shot;
}

function showShots(coop: Coop, game: Game, room: Room, { S, f }: Heard): void {
  const { guest } = coop;
  const shots = S.map((row) => showShot(coop, game, row, f)).filter((shot) => shot !== null);
  // Every shot in this snapshot was just stamped with its step; those with an older stamp have
  // gone, and their numbers are freed. Ghosts have no number here and are passed over.
  for (const shot of room.shots) if (shot.nid && shot._told?.f !== f) guest.mirrors.delete(shot.nid);
  // The list is built anew, so ghosts must be added again or they would vanish. Those that met
  // somebody stay out of sight but remain in guest.ghosts, where matchGhost can find them.
  room.shots = [...shots, ...guest.ghosts.filter(({ dead, ghost }) => !dead && !ghost?.hitAt)];
}

/**
 * Adds to the owner's list, which showCreatures has emptied before. A familiar whose owner is not
 * here is skipped. Reusing the known one keeps the places between which it moves.
 */
function showFamiliar(coop: Coop, game: Game, row: rows.FamiliarRow, frame: number): void {
  const { mirrors } = coop.guest;
  const [nid, slot, key, x, y, dir, anim, animT] = row;
  const owner = game.players.find((player) => player.slot === slot);
  if (!owner) return;
  const known = mirrors.get(nid);
  const familiar: Familiar = known instanceof G.Familiar ? known : new G.Familiar(key, 0);
  mirrors.set(nid, familiar);
  set(familiar, { nid, owner, dir, anim: String(anim), animLoop: anim !== "Attack" });
  noteSample(familiar, x, y, frame, animT);
  owner.familiars.push(familiar);
}

/**
 * The familiars' lists are emptied even if the snapshot has none, so those that are gone do not
 * stay.
 */
export function showCreatures(coop: Coop, game: Game, room: Room, snapshot: Heard): void {
  showEnemies(coop, room, snapshot);
  showShots(coop, game, room, snapshot);
  for (const player of game.players) player.familiars = [];
  for (const row of snapshot.F ?? []) showFamiliar(coop, game, row, snapshot.f);
}
