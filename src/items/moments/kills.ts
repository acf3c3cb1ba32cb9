/** What items do when their player has beaten an enemy. */
import type { Enemy } from "../../combat/enemy/enemy";
import type { Player } from "../../combat/player/player";
import type { ElementKey } from "../../data/creature";
import type { ShotMods } from "../../data/item-def";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { enemiesNear } from "../bodies";
import { fireChild } from "../child-shot";
import { addTempFamiliar } from "../familiars/basics";
import { anyHolds, canBeStruck } from "../flags";
import { burst, ring } from "../looks";
import { dropPickup } from "../pickups";

const LURE_COIN = 0.2;
/**
 * Sideways offsets of the three coins from where the enemy fell.
 */
const RADAR_COINS = [-18, 0, 18];

/** The three shots of the three elements, and what each leaves behind. */
const TRIO: [elem: ElementKey, mods: Partial<ShotMods>][] = [
  ["fire", { burn: 1 }],
  ["electric", { chain: 1 }],
  ["ice", { freeze: 1 }],
];
/** Between them, where nobody is left to aim at. */
const TRIO_APART = 2.09;

const RECRUITS = { chance: 0.1, most: 2 };
const DEATH_BLAST = { chance: 0.25, radius: 80 };

/**
 * One roll for the whole party, however many hold the flag; without a holder, none is made.
 */
export const findsLureCoin = (game: Game): boolean => anyHolds(game, "cebo") && Math.random() < LURE_COIN;

/**
 * The two sources are independent: a marked enemy asks for its three coins, and the lure may add
 * one more in the middle.
 */
export function dropCoins(enemy: Enemy, room: Room, game: Game): void {
  if (enemy.radar) for (const dx of RADAR_COINS) dropPickup(room, game, "coin", enemy.x + dx, enemy.y + 6);
  if (G.ItemFX.lureCoin(game)) dropPickup(room, game, "coin", enemy.x, enemy.y);
}

/**
 * Each effect looks at this player's own flags, and one doesn't rule out another: a single kill
 * can fire the trio, win a recruit and set off a blast.
 */
export function afterKill(player: Player, enemy: Enemy, room: Room, game: Game): void {
  const { flags } = player;
  if (flags.tres_elementos) fireTrio(player, enemy, room);
  if (flags.gorra) recruit(player, enemy, room, game);
  if (flags.terrible && Math.random() <= DEATH_BLAST.chance) blastAround(player, enemy, room, game);
}

function fireTrio(player: Player, dead: Enemy, room: Room): void {
  const distance = (enemy: Enemy) => G.M.dist(dead.x, dead.y, enemy.x, enemy.y);
  // The beaten enemy may still be in the list, so it is left out by identity. `filter` makes a new
  // array, so sorting by distance doesn't reorder the room's own enemies.
  const targets = room.enemies.filter((enemy) => enemy !== dead && canBeStruck(enemy));
  targets.sort((a, b) => distance(a) - distance(b));
  const { x } = dead;
  const y = dead.y - 6;
  TRIO.forEach(([elem, mods], i) => {
    // With two targets the third shot goes to the nearest again, and with one all three do. With
    // none, `i % 0` is NaN and the lookup finds nothing, so the shots leave at 0, 2.09 and 4.18
    // radians, a third of a circle apart.
    const target = targets[i % targets.length];
    const angle = target ? Math.atan2(target.y - y, target.x - x) : TRIO_APART * i;
    fireChild(
      player,
      {
        x,
        y,
        angle,
        speed: 8,
        dmg: Math.max(1.5, 0.6 * player.dmg),
        r: 7,
        range: 420,
        elem,
        color: G.ELEM[elem].color,
        mods,
        homing: true,
      },
      room,
    );
  });
}

/** The beaten enemy changes sides until the next room. */
function recruit(player: Player, enemy: Enemy, room: Room, game: Game): void {
  // Bosses never join, nor does anyone whose key `G.ENEMIES` lacks, since the familiar is made
  // from that key.
  if (enemy.boss || !G.ENEMIES[enemy.key] || Math.random() >= RECRUITS.chance) return;
  // Only living recruits count towards the two, so a fallen one frees its place.
  const led = player.familiars.filter((familiar) => familiar.gorra && !familiar.dead).length;
  if (led >= RECRUITS.most) return;
  // The `gorra` mark is what the count above looks for; without it the limit would never be
  // reached. A recruit has half the player's damage, but at least 1.
  addTempFamiliar(player, enemy.key, enemy.x, enemy.y, Math.max(1, 0.5 * player.dmg)).gorra = true;
  burst(room, enemy.x, enemy.y, 10, "#ffe08a");
  game.notify(player, `¡${enemy.dex ? G.Sprites.name(enemy.dex) : "Un enemigo"} se une a ti en esta sala!`);
}

function blastAround(player: Player, dead: Enemy, room: Room, game: Game): void {
  const damage = Math.max(2, 1.5 * player.dmg);
  for (const enemy of enemiesNear(room, dead, DEATH_BLAST.radius)) {
    // The dead enemy is the centre of the blast and may be among those near it, so it is passed
    // over.
    if (enemy !== dead) enemy.takeDamage(damage, null, room, game, true);
  }
  ring(room, dead.x, dead.y, DEATH_BLAST.radius, "#b06cff");
  burst(room, dead.x, dead.y, 14, ["#b06cff", "#ffffff"]);
}
