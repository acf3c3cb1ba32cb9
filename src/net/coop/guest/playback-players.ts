/** The party on a guest's page. Its own player goes where this page's keys say; the others go where the host has them. */
import type { Player } from "../../../combat/player/player";
import type { ItemFlag } from "../../../data/item-names";
import type { Game } from "../../../game/game";
import { G, set } from "../../../namespace";
import type { Coop } from "../coop";
import { PLAYER, type PlayerDetail, type PlayerRow } from "../snapshot/rows";
import { noteSample } from "./playback-motion";
import type { GuestState, Heard } from "./state";

/** Steps for which a state shows that the host only says is there. */
export const LASTS = 2;
const SHAKE = 8;
const EVOLUTION = 40;
const ITEM_FLASH = 16;

/** What counts something is nobody's to take away. */
function setFlags({ flags }: Player, names: string[]): void {
  // Only values that are exactly true are switched off: with nothing told, a true becomes false,
  // and a 3 stays 3.
  const told = new Set(names);
  for (const [flag, value] of Object.entries(flags))
    if (value === true && !told.has(flag)) Reflect.set(flags, flag, false);
  for (const flag of told) flags[flag as ItemFlag] = true; // the host's page knows the same names
}

/**
 * Compared with what the last detail said, kept on the guest; null means that there was none, so
 * the first one neither shakes nor flashes. Health going from 6 to 5 shakes by at least 8.
 */
function feel(game: Game, guest: GuestState, { h, g }: PlayerDetail): void {
  if (guest.hp !== null && h < guest.hp) game.shake = Math.max(game.shake, SHAKE);
  if (guest.stage !== null && g > guest.stage) game.evolveFlash = EVOLUTION;
  guest.hp = h;
  guest.stage = g;
}

/**
 * The same item is not lifted anew while it is still the one held. The screen's flash is for this
 * page's own player only.
 */
function liftItem(game: Game, guest: GuestState, player: Player, { hi, st, a }: PlayerDetail): void {
  const item = hi ? G.itemById(hi[0]) : null;
  if (hi && item && player.holdItem?.def !== item) {
    player.holdItem = { def: item, T: hi[1] };
    player.holdT = hi[1];
  }
  if (player !== game.player) return;
  // The number of items taken is part of the key, so taking the same item twice flashes twice.
  // With nothing held the key is empty, and the next lift counts as new.
  const key = item ? JSON.stringify([hi, st[3], a]) : "";
  if (key && key !== guest.held) {
    game.holdItem = player.holdItem ?? null;
    game.itemFlash = ITEM_FLASH;
  }
  guest.held = key;
}

function applyPlayerDetail({ guest }: Coop, game: Game, player: Player, detail: PlayerDetail): void {
  if (player === game.player) feel(game, guest, detail);
  const [kills, rooms, damageTaken, itemsTaken, coins] = detail.st;
  const [dmg, rate, speed, shotSpeed, range, luck] = detail.bo;
  set(player, {
    dex: detail.d,
    elem: detail.e,
    stage: detail.g,
    lv: detail.lv,
    xp: detail.xp,
    r: detail.r,
    hp: detail.h,
    maxHp: detail.m,
    soul: detail.so,
    coins: detail.c,
    bombs: detail.b,
    keys: detail.k,
    charge: detail.ch,
    items: detail.it,
    active: detail.a ? G.itemById(detail.a) : null,
    bonus: { dmg, rate, speed, shotSpeed, range, luck },
    tempDmgMult: detail.tm,
    netSpd: detail.xs,
    team: null,
  } satisfies Partial<Player>);
  // Before the stats are overwritten, as it needs the old value. However much the damage grew, one
  // entry is added for each detail.
  if (damageTaken > player.stats.damageTaken) (player.stats.hits ??= []).push("?"); // the host alone knows by whom
  set(player.stats, { kills, rooms, damageTaken, itemsTaken, coins });
  player.mods.multishot = detail.ms;
  player.mods.size = detail.sz;
  G.Team.fromNet(player, detail.tq);
  setFlags(player, detail.fl);
  liftItem(game, guest, player, detail);
}

function showPlayer(coop: Coop, game: Game, player: Player, row: PlayerRow, frame: number): void {
  const { guest } = coop;
  const [x, y, dir, anim, animT, flags, invuln, holdT, tp, smoke, weapon] = row;
  player.wv = weapon || null;
  player.dead = Boolean(flags & PLAYER.dead);
  player.gone = Boolean(flags & PLAYER.gone);
  player.hurtT = flags & PLAYER.hurt ? LASTS : 0;
  player.flash = flags & PLAYER.flash ? LASTS : 0;
  player.invuln = invuln;
  player.holdT = holdT;
  player.flags.smoke = smoke;
  // Both old places are dropped when the number changes. Otherwise moveMirrors could carry the
  // player on along a line from the old place to the new one.
  if (player.tp !== tp) player._told = player._toldBefore = undefined; // nobody walked there
  player.tp = tp;
  noteSample(player, x, y, frame, animT);
  // This page's own player keeps its direction and animation.
  if (player !== game.player) {
    player.dir = dir;
    player.anim = String(anim);
    player.animLoop = anim !== "Hurt";
    player.moving = Boolean(flags & PLAYER.moving);
  } else if (tp !== guest.tp) {
    // Its place is taken from the host only when this number changes, or after enterRoom has set
    // it to -1; at other times it would be pulled back to where the host last had it.
    guest.tp = tp;
    player.x = x;
    player.y = y;
  }
}

/**
 * Rows and details belong to players by their place in the party, and either may be missing. The
 * detail goes first: both set holdT, and the row's value must stand.
 */
export function showPlayers(coop: Coop, game: Game, { f, P, PD = {} }: Heard): void {
  game.players.forEach((player, place) => {
    if (PD[place]) applyPlayerDetail(coop, game, player, PD[place]);
    if (P[place]) showPlayer(coop, game, player, P[place], f);
  });
}
