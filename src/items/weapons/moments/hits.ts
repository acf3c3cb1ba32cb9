/**
 * What a hit on an enemy is worth to whoever holds weapons and odd shots: first the damage, in an order that counts,
 * then everything that the hit sets off, which stands in `procs.ts`.
 */
import type { Enemy } from "../../../combat/enemy/enemy";
import type { Player } from "../../../combat/player/player";
import type { Shot } from "../../../combat/shot/shot";
import { WEAPON } from "../../../data/item-names";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import { stun } from "../../bodies";
import { canBeStruck, simulates } from "../../flags";
import { headingOf } from "../aim";
import { fillMeter } from "../attacks/beams";
import { mark } from "../attacks/links";
import { isType, weaponOf } from "../kinds";
import { fragBurst, landShot } from "../shots/ends";
import { primary } from "../strikes";
import { setOff } from "./procs";

/** More from every hit, by bites. */
const BITE = 0.12;
/**
 * Sixteen hits add up to 1.
 */
const METER = 1 / 16;
const FRIGHT = { chance: 0.25, steps: 120 };
const STREAK = 10;
const NEEDLE = { boss: 3, shots: 10, damage: 0.5 };
const BOOMERANG_STUN = 60;
/** Strong near the player, weak far away. */
const NEARNESS = { most: 2.2, loss: 1.8, least: 0.4 };
const FRACTURE = { angles: [-0.6, 0, 0.6], damage: 0.5, colour: "#e8e0d0" };

function fillAndMark(player: Player, enemy: Enemy, shot: Shot, room: Room, game: Game): void {
  const { [WEAPON.BEAM]: hasBeam, [WEAPON.LINKS]: linksHits } = player.flags;
  // Hits by the beam itself count for neither the meter nor the links. `primary` is asked last,
  // under a key of its own, as it is for the streak and for fractures.
  if ((!hasBeam && !linksHits) || shot.sec || shot.wpn === "beam" || !primary(player, shot, game, "fill")) return;
  if (hasBeam) fillMeter(player, METER, room);
  if (linksHits && canBeStruck(enemy)) mark(player, enemy, game.frame);
}

function countHit(player: Player, shot: Shot, game: Game): void {
  if (!player.flags.ojo_muerto || !primary(player, shot, game, "eye")) return;
  // `dmgMul` adds a tenth for each, so ten hits double the damage.
  player.fx.eye = Math.min(STREAK, (player.fx.eye ?? 0) + 1);
  weaponOf(player).eyeF = game.frame;
}

/** Bombs, arcs and balls of shadow end at the enemy, not where they would have come down. */
function endAt(enemy: Enemy, shot: Shot, room: Room, game: Game): void {
  // `_landed` and `_frag` keep a shot from landing or bursting a second time; rolling bombs don't
  // land here at all.
  const lands = (shot.wk === "bomb" || shot.arc) && !shot.roll && !shot._landed;
  const bursts = shot.frag && !shot._frag;
  if (!lands && !bursts) return;
  // Moved first, so that the landing and the burst happen at the enemy.
  shot.x = enemy.x;
  shot.y = enemy.y;
  if (lands) {
    landShot(shot, room, game);
    // A shot that just bursts is not ended here.
    shot.dead = true;
  }
  if (bursts) fragBurst(shot, room, game);
}

/** Splinters that spare the enemy from which they fly. */
function throwFrom(player: Player, enemy: Enemy, angle: number, dmg: number, room: Room, game: Game): Shot {
  const shot = player.makeShot(angle, enemy.x, enemy.y, room, game, 1, { extra: true, noHooks: true });
  shot.child = true;
  shot.dmg = dmg;
  // The splinter starts inside this enemy and would hit it at once if it weren't listed as hit
  // already.
  shot.hit.add(enemy);
  return shot;
}

function prick(player: Player, enemy: Enemy, amount: number, shot: Shot, room: Room, game: Game): number {
  // Cleared first, so a shot that flies on through several enemies pricks the first one alone.
  shot.needle = false;
  if (enemy.boss) return NEEDLE.boss * amount;
  // Ten splinters, 36 degrees apart. Where nothing is simulated the loop doesn't start, but the
  // damage below is still answered.
  for (let i = 0; simulates() && i < NEEDLE.shots; i++) {
    throwFrom(player, enemy, (i / NEEDLE.shots) * 2 * Math.PI, NEEDLE.damage * shot.dmg, room, game);
  }
  // More than the enemy has left: 5 against 20 health becomes 21. Bosses have left above with
  // three times the amount.
  return Math.max(amount, enemy.hp + 1);
}

function nearness(player: Player, enemy: Enemy, shot: Shot): number {
  // The share of the range that is used up. Fakes and weapon hits are measured from player to
  // enemy, as they have no flight of their own to go by; other shots by the way they flew. The
  // lower bounds keep a tiny range from using it up at once.
  const flown =
    shot.fake || shot.ludo || shot.weapon
      ? G.M.dist(player.x, player.y, enemy.x, enemy.y) / Math.max(120, player.range)
      : shot.traveled / Math.max(60, shot.range);
  // At half the range the factor is 2.2 - 0.9 = 1.3; at the full range and beyond it is 0.4.
  return Math.max(NEARNESS.least, NEARNESS.most - NEARNESS.loss * Math.min(1, flown));
}

function fracture(player: Player, enemy: Enemy, shot: Shot, room: Room, game: Game): void {
  const heading = headingOf(shot);
  // A weapon's hit goes by the player's damage, a flying shot by its own.
  const dmg = FRACTURE.damage * (shot.weapon ? player.dmg : shot.dmg);
  for (const off of FRACTURE.angles) {
    throwFrom(player, enemy, heading + off, dmg, room, game).color = FRACTURE.colour;
  }
}

/** Answers the damage that is done in the end. */
export function onHit(
  player: Player | null,
  enemy: Enemy,
  given: number,
  shot: Shot | null,
  room: Room,
  game: Game,
): number {
  if (!player || !shot) return given;
  const { flags } = player;
  let amount = given;
  // `biteT` is the frame at which the bites run out, not a countdown. Three bites make 10 into
  // 13.6.
  if ((enemy.biteT ?? 0) > game.frame) amount *= 1 + BITE * (enemy.biteN ?? 0);
  // Stands after the bites, so these hits still gain from them, but from nothing below.
  if (shot.noProc) return amount;
  // Hits by familiars end here too: they may frighten, but don't fill, count or set off anything.
  if (shot.fam) {
    const frightens = shot.fear && !enemy.boss && simulates();
    // The longer fear wins, so a new fright doesn't shorten one that is running.
    if (frightens && game.rng.chance(FRIGHT.chance)) enemy.fearT = Math.max(enemy.fearT ?? 0, FRIGHT.steps);
    return amount;
  }
  if (simulates()) fillAndMark(player, enemy, shot, room, game);
  countHit(player, shot, game);
  if (!shot.fake) {
    // Judged by the damage so far, before needles and nearness change it. A killing shot may pass
    // through one more enemy.
    if (flags.polifemo && amount >= enemy.hp && !enemy.boss && isType(player, "grass")) shot.pierce++;
    endAt(enemy, shot, room, game);
  }
  if (shot.needle) amount = prick(player, enemy, amount, shot, room, game);
  if (shot.boomr && !enemy.boss) stun(enemy, BOOMERANG_STUN);
  if (flags.proptosis && (!shot.child || shot.weapon)) amount *= nearness(player, enemy, shot);
  // Comes after all factors, because it asks whether the final damage kills. `enemy.hp` is still
  // the health from before this hit.
  if (flags.fractura && amount >= enemy.hp && simulates() && primary(player, shot, game, "frac")) {
    fracture(player, enemy, shot, room, game);
  }
  // Stands last so that what follows is given the same amount that is answered.
  if (simulates()) setOff(player, enemy, amount, shot, room, game);
  return amount;
}
