/** What items do when the party comes into a room. */
import type { Player } from "../../combat/player/player";
import type { ShotMods } from "../../data/item-def";
import type { Game } from "../../game/game";
import type { Room } from "../../world/room/room";
import { giveSoul, stun } from "../bodies";
import { anyHolds, nameOfItemWith, roomText } from "../flags";

/**
 * How many secret rooms a player remembers; beyond that the oldest is forgotten, but its luck
 * stays.
 */
const MOST_STARS = 40;

/** Shot modifiers that a room can lend, and how they are announced. */
const LENT: [mod: keyof ShotMods, text: string][] = [
  ["burn", "disparos que queman"],
  ["freeze", "disparos que congelan"],
  ["chain", "disparos con rayos"],
  ["pierce", "disparos que atraviesan"],
  ["bounce", "disparos que rebotan"],
  ["homing", "disparos teledirigidos"],
  ["slow", "disparos que ralentizan"],
  ["knock", "disparos que empujan"],
  ["poison", "disparos venenosos"],
  ["split", "disparos que salpican"],
  ["grow", "disparos que crecen"],
];

/**
 * Only compared with an earlier count: `readyForFight` stores it in `h0`, and an equal number when
 * the room is cleared means that the player wasn't hurt.
 */
export const woundsSoFar = (player: Player): number => player.stats.hits?.length ?? 0;

/** `live`: enemies were waiting when the party came in. */
export function enterRoom(room: Room, game: Game, live: boolean): void {
  // The order matters: the old loan goes back before `readyForFight` may lend anew. Otherwise
  // `odd` would be overwritten and the earlier modifier would stay raised.
  for (const player of game.players) {
    player.familiars = player.familiars.filter((familiar) => !familiar.temp);
    player._echo = [];
    takeBackLoan(player);
    if (live) readyForFight(player, game);
    if (player.flags.defensa_x) wardAgainstBoss(player, room, game);
  }
  // `_comet` stays set, so coming back to the same room doesn't call a second one.
  if (live && !room._comet && anyHolds(game, "cometa")) {
    room._comet = true;
    room._cometAt = game.frame + 26;
  }
  if (live && anyHolds(game, "superrep")) for (const enemy of room.enemies) if (!enemy.boss) stun(enemy, 110);
  if (anyHolds(game, "pase_orbe")) {
    // Only locked treasure doors open, whether or not enemies are waiting.
    for (const door of Object.values(room.doors)) {
      if (door.state === "locked" && door.targetType === "treasure") door.state = "open";
    }
  }
  if (room.type === "secret" && room.node) countStar(room, game);
}

function readyForFight(player: Player, game: Game): void {
  const { flags, fx } = player;
  if (flags.raro) lendModifier(player, game);
  // These are set, not added to, so a shield or gem left from an earlier room doesn't pile up. The
  // two timers start again at 240 steps, which `tickPlayer` counts down.
  if (flags.chaleco) fx.shield = true;
  if (flags.gema) fx.gem = true;
  if (flags.vel_x) fx.spdT = 240;
  if (flags.unica) fx.rateT = 240;
  fx.h0 = woundsSoFar(player);
}

function lendModifier(player: Player, game: Game): void {
  const [mod, text] = LENT[Math.floor(Math.random() * LENT.length)];
  player.fx.odd = mod;
  // Modifiers are counts, so a loan adds to what the player already has: `pierce` goes from 1 to
  // 2, and back to 1 when `takeBackLoan` reads `odd`.
  player.mods[mod]++;
  game.notify(player, `${nameOfItemWith("raro")}: ${text}`);
}

/** A lent modifier never leaves its room. */
export function takeBackLoan(player: Player): void {
  const { fx, mods } = player;
  // Both entering and clearing a room call this. Emptying `odd` makes the second call do nothing,
  // and the floor of 0 holds if the modifier was lowered in between.
  if (!fx.odd) return;
  mods[fx.odd] = Math.max(0, mods[fx.odd] - 1);
  fx.odd = null;
}

/** Once for each boss room. */
function wardAgainstBoss(player: Player, room: Room, game: Game): void {
  if (room.type !== "boss" || !room.node) return;
  const here = roomText(room, game);
  // `defX` holds the latest boss room only, so stepping out and in again gives nothing, while a
  // different one replaces it.
  if (player.fx.defX === here) return;
  player.fx.defX = here;
  giveSoul(player, 2);
}

/** A little luck for every secret room seen. */
function countStar(room: Room, game: Game): void {
  const here = roomText(room, game);
  for (const player of game.players) {
    const seen = player.fx.stars ?? [];
    // Each player keeps a list of their own, and a room goes into it only while they hold the
    // flag. One visited without it can still count later.
    if (!player.flags.estrella || seen.includes(here)) continue;
    player.fx.stars = [...seen, here].slice(-MOST_STARS);
    player.bonus.luck++;
  }
}
