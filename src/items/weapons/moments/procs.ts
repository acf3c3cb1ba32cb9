/**
 * What a hit may set off in an enemy or around it. Every chance draws from the run's generator, and only when its flag
 * is held: so the order of the tables is the order of the draws.
 */
import type { Enemy } from "../../../combat/enemy/enemy";
import type { Player } from "../../../combat/player/player";
import type { Shot } from "../../../combat/shot/shot";
import { type ItemFlag, WEAPON } from "../../../data/item-names";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import { poison, slow } from "../../bodies";
import { addTempFamiliar } from "../../familiars/basics";
import { since } from "../../flags";
import type { BlastOptions } from "../../hooks";
import { burst } from "../../looks";
import { blast, laserHit } from "../attacks/blasts";
import { LINK_COLOUR } from "../attacks/links";
import { spill } from "../effects/ground";
import { isType, secondariesOf, weaponOf } from "../kinds";
import type { Path, Point } from "../paths";
import { bombShotFlags } from "../shots/bomb-flags";
import { burstClay } from "../shots/ends";
import { fake, primary, sizeOf } from "../strikes";
import { nearestTarget } from "../targets";
import { loseContact } from "./enemy-states";

/**
 * Carries one strike, with its numbers and surroundings, to the effects that may answer it. setOff
 * builds the record once, walks PROCS for the flags the player holds, and stops there for a shot
 * marked sec; other shots go on to STROKE_PROCS when shot.weapon is set, then to links and
 * hatching bombs. Waiting times and tallies are kept outside the record, on the weapon, the player
 * and the room.
 */
interface Hit {
  player: Player;
  enemy: Enemy;
  amount: number;
  shot: Shot;
  /** The player's luck as a chance. */
  luck: number;
  room: Room;
  game: Game;
}

const MOST_SPIDERS = 4;
const MOST_COINS = 6;
const ECHO = { after: 30, share: 0.5, most: 40 };
const HONEY = { life: 120, r: 18 };

type Proc = [flag: ItemFlag, setOff: (hit: Hit) => void];

const PROCS: Proc[] = [
  ["confusion", confuse],
  ["encanto", charm],
  ["parasitoide", layEggs],
  ["mente_fuego", flareUp],
  ["miedo", frighten],
  ["luz_sagrada", callLight],
  ["moco", stick],
  ["cabeza_moneda", knockCoinsOut],
];

/** What a shot would do in flight, a weapon's stroke does where it strikes. */
const STROKE_PROCS: Proc[] = [
  ["miel", spillHoney],
  ["llamarada", burstIntoFlame],
  ["ipecac", burstWithAcid],
  ["hemo", burstIntoClay],
  ["eco", echoHit],
];

/** Around the enemy, and harmless to whatever else the room holds. */
function flare(hit: Hit, radius: number, damage: number, options: BlastOptions): void {
  const { player, enemy, room, game } = hit;
  // The caller's options are spread last, so they can override these defaults.
  blast(room, game, enemy.x, enemy.y, radius, damage, player, { quiet: true, rocks: false, doors: false, ...options });
}

function confuse({ enemy, luck, game }: Hit): void {
  // A boss costs no draw, since the test stops before the generator. With 5 luck the chance is
  // 0.12 + 0.05 = 0.17.
  if (!enemy.boss && game.rng.chance(0.12 + luck)) enemy.confT = 180;
}

function charm({ enemy, luck, room, game }: Hit): void {
  // The draw comes before the look at charmT, so an enemy already charmed still uses up a number;
  // swapping the two would change later draws of the run.
  if (enemy.boss || !game.rng.chance(0.12 + luck) || (enemy.charmT ?? 0) > 0) return;
  enemy.charmT = 300;
  loseContact(enemy);
  burst(room, enemy.x, enemy.y - enemy.r, 8, ["#ff5aa8", "#ffc8e0"]);
}

function layEggs({ player, enemy, luck, game }: Hit): void {
  if (!game.rng.chance(0.1 + luck)) return;
  const spiders = player.familiars.filter(({ key, dead }) => key === "f_spider" && !dead);
  // Dead spiders do not count toward the limit, and the chance has been drawn by now whether or
  // not there is room for another.
  if (spiders.length < MOST_SPIDERS) {
    addTempFamiliar(player, "f_spider", enemy.x, enemy.y, Math.max(2, player.dmg));
  }
}

function flareUp(hit: Hit): void {
  const { player, amount, luck, game } = hit;
  if (game.rng.chance(0.1 + luck)) flare(hit, 46, 0.8 * amount, { burn: isType(player, "fire"), shake: 4 });
}

function frighten({ enemy, luck, game }: Hit): void {
  if (!enemy.boss && game.rng.chance(0.15 + luck)) enemy.fearT = 150;
}

function callLight({ player, enemy, amount, luck, room, game }: Hit): void {
  if (!game.rng.chance(0.1 + luck)) return;
  G.FX.push(room, new G.FX.WHoly(enemy.x, enemy.y, 3 * amount, player), true);
}

function stick({ enemy, amount, luck, game }: Hit): void {
  if (enemy.boss || !game.rng.chance(0.2 + luck)) return;
  enemy.stickT = 120;
  // A hit of 10 gives 2, and a hit of 1 is raised from 0.2 to 0.5.
  enemy.stickD = Math.max(0.5, 0.2 * amount);
}

function knockCoinsOut({ player, enemy, shot, luck, room, game }: Hit): void {
  const dropped = room._cobre ?? 0;
  // The tally belongs to the room, so players share the six coins. Luck counts half here: 10 luck
  // makes 0.05 + 0.05 = 0.1.
  if (dropped >= MOST_COINS || !primary(player, shot, game, "cobre") || !game.rng.chance(0.05 + luck / 2)) return;
  room._cobre = dropped + 1;
  G.ItemFX.itemPickup(room, game, "coin", enemy.x, enemy.y);
}

function spillHoney({ player, enemy, shot, room, game }: Hit): void {
  if (!primary(player, shot, game, "miel")) return;
  spill(room, "honey", enemy.x, enemy.y + 4, HONEY.life, HONEY.r, player);
}

function burstIntoFlame(hit: Hit): void {
  const { player, shot, luck, game } = hit;
  // With 45 luck, 0.57 is cut to 0.5, so luck cannot make this certain.
  if (!primary(player, shot, game, "llam") || !game.rng.chance(Math.min(0.5, 0.12 + luck))) return;
  flare(hit, 44, 1.2 * player.dmg, { burn: true, elem: "fire", shake: 3 });
}

function burstWithAcid(hit: Hit): void {
  const { player, enemy, shot, luck, room, game } = hit;
  const isPoisonous = isType(player, "poison");
  // Stands before the chance, so a poison stroke poisons even when no burst follows.
  if (isPoisonous) poison(enemy, 150);
  if (!primary(player, shot, game, "ipec") || !game.rng.chance(0.25 + luck)) return;
  flare(hit, 55 + 6 * sizeOf(player), 0.8 * player.dmg, { poison: isPoisonous, shake: 3 });
  burst(room, enemy.x, enemy.y, 8, ["#8ad23c", "#d8ff8a"]);
}

function burstIntoClay({ player, enemy, shot, luck, room, game }: Hit): void {
  if (!primary(player, shot, game, "hemo") || !game.rng.chance(0.3 + luck)) return;
  const lump = fake(player, enemy.x, enemy.y, shot.vx, shot.vy, 1.6 * player.dmg, { r: 10 });
  burstClay(lump, player, room, game);
}

function echoHit({ player, enemy, amount, room, game }: Hit): void {
  const waiting = (player._echoHit ??= []);
  // Once forty echoes are waiting, further hits get none; they are dropped, not put off.
  if (amount <= 0 || waiting.length >= ECHO.most) return;
  // A hit of 10 at frame 100 is noted as 5 for frame 130.
  waiting.push({ at: game.frame + ECHO.after, room, enemy, dmg: ECHO.share * amount });
}

const pointOf = ({ x, y }: Enemy): Point => [Math.round(x), Math.round(y - 6)];

/** Light leaps from whoever is struck to the next one. */
function linkOn({ player, enemy, room, game }: Hit): void {
  const weapon = weaponOf(player);
  // After a link at frame 100 the next may come at frame 108. The time is noted below once a
  // target is found, so an enemy with nobody near does not start the wait.
  if (since(weapon.secCh, game.frame) < 8) return;
  const next = nearestTarget(room, enemy.x, enemy.y, 170, (each) => each !== enemy);
  if (!next) return;
  weapon.secCh = game.frame;
  const path: Path = [pointOf(enemy), pointOf(next)];
  laserHit(player, path, 0.4 * player.dmg, room, game, 6, { sec: true });
  G.FX.push(room, new G.FX.WLaser(path, LINK_COLOUR, 4, 8), true);
}

/** Somebody who carries bombs that hatch, but fights with another weapon, sometimes has one go off. */
function hatch({ player, enemy, shot, luck, room, game }: Hit): void {
  const weapon = weaponOf(player);
  // No draw is made during the wait, and a failed draw does not start a new one.
  if (since(weapon.secFt, game.frame) < 12 || !game.rng.chance(0.15 + luck)) return;
  weapon.secFt = game.frame;
  const { x, y } = enemy;
  // Size 1 gives 50 pixels, or 65 with b_mega.
  const radius = (45 + 5 * sizeOf(player)) * (player.flags.b_mega ? 1.3 : 1);
  const dmg = 0.6 * player.dmg;
  blast(room, game, x, y, radius, dmg, player, { quiet: true, shake: 4, mods: player.mods });
  // A stroke without speed gets a downward one, so the shot flags have a direction to work with.
  const still = !shot.vx && !shot.vy;
  bombShotFlags(player, { x, y, vx: shot.vx, vy: still ? 1 : shot.vy, dmg }, room, game);
}

export function setOff(player: Player, enemy: Enemy, amount: number, shot: Shot, room: Room, game: Game): void {
  const { flags } = player;
  const hit: Hit = { player, enemy, amount, shot, luck: player.luck / 100, room, game };
  if (shot.snow && isType(player, "ice")) slow(enemy, 80);
  for (const [flag, proc] of PROCS) if (flags[flag]) proc(hit);
  // The effects above may follow a secondary hit, those below may not; linkOn sends its own laser
  // with sec.
  if (shot.sec) return;
  if (shot.weapon) for (const [flag, proc] of STROKE_PROCS) if (flags[flag]) proc(hit);
  if (flags[WEAPON.LINKS]) linkOn(hit);
  if (flags[WEAPON.BOMBS] && secondariesOf(player).includes(WEAPON.BOMBS)) hatch(hit);
}
