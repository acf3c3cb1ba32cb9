/** What comes after an attack or a volley: copies, mirrors, and the other weapons that the player carries. */
import type { Player } from "../../combat/player/player";
import type { Vector } from "../../core/math";
import { WEAPON } from "../../data/item-names";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { simulates } from "../flags";
import { angleOf, fanOffsets, muzzlePoint, volleyCount } from "./aim";
import { firesVolleys, kindAgainst, weaponOf } from "./kinds";
import { secondariesOnAttack } from "./secondaries";
import { weaponShotHooks } from "./strikes";

const FAN = 0.14;
const COPY_DAMAGE = 0.75;
/** Every third attack with another weapon throws a small ball of shadow. */
const SHADOW = { every: 3, fragments: 5, damage: 0.9, r: 9 };

function copy(player: Player, dir: Vector, offsets: readonly number[], factor: number, room: Room, game: Game): void {
  for (const familiar of player.familiars) {
    if (familiar.dead || familiar.def.fam !== "copy") continue;
    const x = familiar.x + 6 * dir.x;
    const y = familiar.y - 6 + 4 * dir.y;
    for (const off of offsets) {
      player.makeShot(angleOf(dir) + off, x, y, room, game, factor, { extra: true }).dmg *= COPY_DAMAGE;
    }
    familiar.face(dir.x, dir.y);
    familiar.setAnim("Attack", false);
  }
}

/** Familiars that copy their player fire the volley again from where they are. */
export function afterVolley(
  player: Player,
  dir: Vector,
  room: Room,
  game: Game,
  offsets: readonly number[],
  _x: number,
  _y: number,
  factor: number,
): void {
  if (simulates()) copy(player, dir, offsets, factor, room, game);
}

/** From the other side of the room, as shots in a mirror. */
function mirror(player: Player, dir: Vector, offsets: readonly number[], room: Room, game: Game): void {
  const angle = Math.atan2(dir.y, -dir.x);
  const x = 2 * G.C.CX - player.x;
  const y = player.y - 6 + 4 * dir.y;
  for (const off of offsets) {
    const shot = player.makeShot(angle - off, x, y, room, game, 1, { extra: true, noHooks: true });
    shot.child = shot._mir = true;
    weaponShotHooks(player, shot, room, game);
  }
}

function throwShadow(player: Player, dir: Vector, room: Room, game: Game): void {
  const { x, y } = muzzlePoint(player, dir);
  const shot = player.makeShot(angleOf(dir), x, y, room, game, 1, { extra: true });
  shot.frag = SHADOW.fragments;
  shot.dmg0 = shot.dmg = SHADOW.damage * shot.dmg;
  shot.wk = "shadow";
  shot.w = true;
  shot.arc = undefined; // it breaks where it hits, not where an arc would end
  shot.r = Math.max(SHADOW.r, shot.r);
}

function followUp(player: Player, dir: Vector, room: Room, game: Game): void {
  const volleys = firesVolleys(kindAgainst(player, room));
  if (!volleys) {
    const offsets = fanOffsets(volleyCount(player), FAN);
    copy(player, dir, offsets, 1, room, game);
    if (player.flags.espejo) mirror(player, dir, offsets, room, game);
  }
  const weapon = weaponOf(player);
  const count = (weapon.atkN ?? 0) + 1;
  weapon.atkN = count;
  if (!volleys && player.flags[WEAPON.SHADOW] && count % SHADOW.every === 0) throwShadow(player, dir, room, game);
  secondariesOnAttack(player, count, room, game);
}

/** Nothing that follows an attack is followed by anything. */
export function onAttack(player: Player, dir: Vector | null, room: Room | null, game: Game): void {
  if (!simulates() || player._sec || !dir || !room) return;
  player._sec = true;
  try {
    followUp(player, dir, room, game);
  } finally {
    player._sec = false;
  }
}
