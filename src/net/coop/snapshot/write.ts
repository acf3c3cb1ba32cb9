/** The host's world as rows. Here nothing is remembered: what has changed since the last time, `snapshot.ts` knows. */
import type { Boss } from "../../../combat/boss/boss";
import type { BossVis } from "../../../combat/boss/types";
import type { Enemy } from "../../../combat/enemy/enemy";
import type { Player } from "../../../combat/player/player";
import type { Shot } from "../../../combat/shot/shot";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import { RAVEN_ID } from "../../../sprites/skin-data";
import type { Room, RoomObject } from "../../../world/room/room";
import type { Coop } from "../coop";
import * as rows from "./rows";

/**
 * These tables turn names into numbers by their place in a list or by a bit, so a row can only be
 * read with the same tables in the same order.
 */
const { ANIMS, DOORS, ENEMY, ENEMY_TIMERS, PLAYER, ROUTES, SHARES, SHOT, SIDES } = rows;

const { round } = Math;
/**
 * 12.345 goes out as 12.3, which keeps the JSON short; `hundredth` is for values where a tenth
 * would be too coarse.
 */
const tenth = (value: number): number => round(value * 10) / 10;
const hundredth = (value: number): number => round(value * 100) / 100;

/** A whole list or nothing. */
export const some = <Item>(items: Item[]): Item[] | undefined => (items.length ? items : undefined);

/**
 * A known animation goes as its place in `ANIMS`. Any other goes as its own name, so nothing is
 * lost by leaving one out of the table.
 */
function animOf(anim: string): rows.AnimCode {
  const place = ANIMS.indexOf(anim);
  return place < 0 ? anim : place;
}

/**
 * Goes out in every snapshot, so only what moves belongs here; the rest is in `playerDetail`. The
 * row has no entity number: its place in the list says whose it is.
 */
export function playerRow(player: Player): rows.PlayerRow {
  const { x, y, dir, anim, animT, dead, moving, hurtT, flash, gone, invuln, holdT, tp, wv } = player;
  const flags =
    (dead ? PLAYER.dead : 0) |
    (moving ? PLAYER.moving : 0) |
    (hurtT > 0 ? PLAYER.hurt : 0) |
    (flash > 0 ? PLAYER.flash : 0) |
    (gone ? PLAYER.gone : 0);
  // A missing flag gives NaN, which `|| 0` turns into 0. A number is kept, as the `fl` list of
  // `playerDetail` names only flags that are exactly true.
  const smoke = round(Number(player.flags.smoke) || 0);
  return [tenth(x), tenth(y), dir, animOf(anim), animT, flags, round(invuln), round(holdT), tp, smoke, wv ?? 0];
}

/**
 * `changedDetails` compares this record as JSON text, so the rounding here also decides what
 * counts as a change. One value that moves at every step would send the whole record each time.
 */
export function playerDetail(player: Player): rows.PlayerDetail {
  const { stats, bonus, flags, active, holdT, holdItem, mods } = player;
  const { kills, rooms, damageTaken, itemsTaken, coins } = stats;
  const { dmg, rate, speed, shotSpeed, range, luck } = bonus;
  return {
    d: player.dex,
    e: player.elem,
    g: player.stage,
    lv: player.lv,
    xp: round(player.xp),
    r: player.r,
    h: player.hp,
    m: player.maxHp,
    so: player.soul,
    c: player.coins,
    b: player.bombs,
    k: player.keys,
    a: active?.id ?? 0,
    ch: player.charge,
    it: player.items,
    st: [kills, rooms, damageTaken, itemsTaken, round(coins)],
    fl: Object.keys(flags).filter((flag) => Reflect.get(flags, flag) === true),
    bo: [
      ...([hundredth(dmg), hundredth(rate), hundredth(speed)] as const),
      ...([hundredth(shotSpeed), hundredth(range), hundredth(luck)] as const),
    ],
    tm: player.tempDmgMult,
    hi: holdItem && holdT > 0 ? [holdItem.def.id, holdT] : 0,
    ms: round(mods.multishot),
    sz: round(mods.size),
    tq: G.Team.net(player),
    xs: hundredth(G.ItemFX.fxSpeed(player)),
  };
}

/**
 * Zero is dropped along with undefined and null, so an absent entry can mean any of them. False
 * and empty text are kept.
 */
const isTelling = ([, value]: [string, unknown]): boolean => value !== undefined && value !== null && value !== 0;

const isBoss = (enemy: Enemy): enemy is Boss => Boolean(enemy.boss);

/**
 * Sets both the windup bit of the row and the `w` values of the extra part, so that the two always
 * agree.
 */
const isCharging = ({ ai, state }: Enemy): boolean => ai === "charger" && state === "windup";

/**
 * Health below zero goes as 0: a last blow that leaves -3.2 must not show a negative bar. The
 * shield is told only while there is some.
 */
function bossExtra({ hp, maxHp, dying, intro, phase, vis, aShield = 0, aShieldMax = 0 }: Boss): rows.EnemyExtra {
  return {
    b: [Math.max(0, tenth(hp)), maxHp, round(dying), round(intro), phase],
    v: Object.fromEntries(Object.entries(vis).filter(isTelling)) as BossVis,
    ...(aShield > 0 ? { as: [tenth(aShield), tenth(aShieldMax)] } : {}),
  };
}

/**
 * Holds only what departs from the ordinary: a `dex` other than the definition's, a `z` other than
 * zero. For most enemies the object may stay empty, which `enemyRow` checks for.
 */
function enemyExtra(enemy: Enemy): rows.EnemyExtra {
  const { wx, wy, stateT, dex, def, z } = enemy;
  const extra = isBoss(enemy) ? bossExtra(enemy) : {};
  if (isCharging(enemy)) extra.w = [hundredth(wx), hundredth(wy), stateT];
  if (dex && dex !== def.dex) extra.d = dex;
  if (z) extra.z = tenth(z);
  return extra;
}

export function enemyRow(coop: Coop, enemy: Enemy): rows.EnemyRow {
  const { key, x, y, dir, anim, animT, alpha, spawnT } = enemy;
  let flags =
    (enemy.flash > 0 ? ENEMY.flash : 0) |
    (enemy.invisible ? ENEMY.invisible : 0) |
    (isCharging(enemy) ? ENEMY.windup : 0) |
    (enemy.boss ? ENEMY.boss : 0) |
    (enemy.intangible ? ENEMY.intangible : 0) |
    (enemy.listMark ? ENEMY.listed : 0);
  // A timer the enemy doesn't have counts as 0. Only whether it is running is told, not how long
  // it still has.
  for (const [timer, bit] of ENEMY_TIMERS) if ((enemy[timer] ?? 0) > 0) flags |= bit;
  const nid = coop.numberOf(enemy);
  // Without an `alpha` the enemy is at 100 percent, while an `alpha` of 0 stays 0, which `||`
  // would have turned into 100.
  const percent = round(100 * (alpha ?? 1));
  const row: rows.EnemyRow = [nid, key, tenth(x), tenth(y), dir, animOf(anim), animT, flags, percent, round(spawnT)];
  const extra = enemyExtra(enemy);
  // The extra part is an optional eleventh value; an empty one would only cost bytes.
  if (Object.keys(extra).length) row.push(extra);
  return row;
}

/**
 * `shotRows` calls this for new shots, for those whose flight changed, and now and then for the
 * others. Speed and radius are rounded to tenths as in its comparison, so a change that it notices
 * also shows in the row.
 */
export function fullShotRow(coop: Coop, shot: Shot): rows.FullShotRow {
  const { x, y, vx, vy, r, elem, life, color, ownerP, wk = "" } = shot;
  // An unknown `wk` gives -1 and is told as kind 0. A negative number must not reach the flags,
  // where it would set the high bits too.
  const kind = Math.max(0, G.Weapons.WK.indexOf(wk));
  // Slot and kind are small numbers packed beside the single bits, so their ranges must not
  // overlap, and all must fit the 32 bits of `|`. The slot is raised by one to leave 0 for no
  // owner: slot 2 goes as 3.
  const flags =
    (shot.owner === "player" ? SHOT.player : 0) |
    (shot.crit ? SHOT.crit : 0) |
    (shot.homing ? SHOT.homing : 0) |
    (shot.linger ? SHOT.linger : 0) |
    (shot.poison ? SHOT.poison : 0) |
    (shot.skin === RAVEN_ID ? SHOT.handmade : 0) |
    (SHOT.slot * (ownerP ? ownerP.slot + 1 : 0)) |
    (SHOT.kind * kind);
  const nid = coop.numberOf(shot);
  const row: rows.FullShotRow = [nid, round(x), round(y), tenth(vx), tenth(vy), tenth(r), elem, flags, life];
  // The colour is left out when it follows from the element; an unknown element is compared with
  // the normal colour.
  if (color !== (G.ELEM[elem] ?? G.ELEM.normal).color) row.push(color);
  return row;
}

/**
 * The rows of all players end up in one list, so each one carries its owner's slot.
 */
export function familiarRows(coop: Coop, { slot, familiars }: Player): rows.FamiliarRow[] {
  return familiars.map((familiar) => {
    const { key, x, y, dir, anim, animT } = familiar;
    return [coop.numberOf(familiar), slot, key, round(x), round(y), dir, animOf(anim), animT];
  });
}

export const bombRows = (coop: Coop, { bombs }: Room): rows.BombRow[] =>
  bombs.map((bomb) => [coop.numberOf(bomb), round(bomb.x), round(bomb.y), bomb.timer]);

const classNames = new Map<unknown, string>();

/** The name under which everybody finds the object's class; empty for a class that nobody published. */
function classNameOf(object: object): string {
  // A class without a name is remembered as empty text, hence the test for undefined: a test for
  // truth would search `G` again every time.
  const own = object.constructor;
  const known = classNames.get(own);
  if (known !== undefined) return known;
  const [name = ""] = Object.entries(G).find(([key, value]) => /^[A-Z]/.test(key) && value === own) ?? [];
  classNames.set(own, name);
  return name;
}

/** Clocks and measured shapes change at every step, and each page has its own. */
const isLasting = ([key, value]: [string, unknown]): boolean =>
  !["nid", "t", "cool", "animT", "walkPh"].includes(key) && !key.startsWith("_") && typeof value !== "function";

/**
 * The clock must stay the seventh value of an object's row. `changedLists` compares the first six,
 * so a running clock alone doesn't send the list again.
 */
const clockOf = (object: RoomObject & { t?: number }): number => round(object.t ?? 0);

function objectRow(coop: Coop, object: RoomObject): rows.ObjectRow {
  const nid = coop.numberOf(object);
  const [x, y] = [round(object.x), round(object.y)];
  // Zeros fill the unused places, so the rows of all three kinds have the same seven values.
  if (object.kind === "npc") return [nid, "n", x, y, object.dex, 0, 0];
  if (object instanceof G.Trapdoor) {
    return [nid, "t", x, y, object.phase, Math.max(0, ROUTES.indexOf(object.route)), clockOf(object)];
  }
  // These fields are the sixth value and so are compared. A field that changes at every step has
  // to be kept out by `isLasting`, or the list would go out in each snapshot.
  const fields = Object.entries(object).filter(isLasting);
  const encoded = Object.fromEntries(fields.map(([key, value]) => [key, coop.encodeArg(value)]));
  return [nid, "g", x, y, classNameOf(object), encoded, clockOf(object)];
}

const isLeft = ({ dead }: { dead: boolean }): boolean => !dead;

/**
 * All four lists are built for each snapshot, and `changedLists` then drops the unchanged ones. It
 * knows `H` and `O` by these letters.
 */
export function listsOf(coop: Coop, { pickups, pedestals, hazards, others }: Room): rows.Lists {
  return {
    K: pickups.filter(isLeft).map((pickup) => {
      const { type, x, y, price, shop } = pickup;
      return [coop.numberOf(pickup), type, round(x), round(y), round(price), shop ? 1 : 0];
    }),
    D: pedestals.map((pedestal) => {
      // Taken pedestals stay in the list with a 1, unlike dead pickups, which are dropped.
      const { def, x, y, price, taken, share } = pedestal;
      const group = SHARES.indexOf(share);
      return [coop.numberOf(pedestal), def.id, round(x), round(y), round(price), taken ? 1 : 0, Math.max(0, group)];
    }),
    H: hazards.map((hazard) => {
      // `life` is the seventh value for the same reason as an object's clock: it may run without
      // the list counting as changed.
      const { type, x, y, r, maxLife, life } = hazard;
      return [coop.numberOf(hazard), type, round(x), round(y), round(r), maxLife, life];
    }),
    O: others.filter(isLeft).map((object) => objectRow(coop, object)),
  };
}

type RoomFields = Pick<rows.CoopSnapshot, "cl" | "am" | "dr" | "bk" | "tr" | "sk" | "rr" | "dp" | "tg" | "TL">;

/**
 * The place in the text names the side, so a side without a door still needs its "-". A state
 * without a letter is told as open.
 */
const doorLetters = ({ doors }: Room): string =>
  SIDES.map((side) => {
    const door = doors[side];
    return door ? (DOORS[door.state] ?? DOORS.open) : "-";
  }).join("");

/**
 * The first value is the slot whose turn it is, or -1 when `idx` points past the order: with four
 * in it, an `idx` of 4 finds nobody.
 */
function draftRow({ draft }: Room): rows.DraftRow | undefined {
  if (!draft) return;
  const { order, idx, t, group } = draft;
  return [order[idx]?.slot ?? -1, t, group === "mega" ? 1 : 0, order.map(({ slot }) => slot), idx];
}

/** What is not so stays undefined, and is never written. */
export function roomFields(room: Room, { transition: change, shake, telegraph: aim }: Game): RoomFields {
  // `||` drops false, 0 and empty text as well, while shaking below a half still goes out, as 0.
  return {
    cl: room.cleared ? 1 : undefined,
    am: room.ambush || undefined,
    dr: doorLetters(room),
    bk: some(room.broken),
    tr: change ? [change.dir, change.t, change.T ?? 0, change.side ?? ""] : undefined,
    sk: shake > 0 ? round(shake) : undefined,
    rr: room._rr || undefined,
    dp: draftRow(room),
    tg: aim ? [round(aim.x), round(aim.y), hundredth(aim.a), aim.color] : undefined,
    TL: some((room.tells ?? []).map((tell) => G.BossKit.tellRow(tell))),
  };
}
