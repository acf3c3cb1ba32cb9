/** Hits mark enemies, and light runs from the player through the marks. */
import type { Enemy } from "../../../combat/enemy/enemy";
import type { Player } from "../../../combat/player/player";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import { canBeStruck, simulates } from "../../flags";
import { weaponOf } from "../kinds";
import type { Point } from "../paths";
import { laserHit } from "./blasts";

/**
 * A mark lasts 300 frames from the latest hit.
 */
const MARKS = { most: 4, frames: 300 };
/**
 * Damage shares are of player.dmg: the link that starts at the player uses fromPlayer, those
 * between marks use the higher one.
 */
const LINKS = { every: 12, longest: 300, fromPlayer: 0.17, between: 0.26, width: 5 };
export const LINK_COLOUR = "#7fe07f";

/** A fifth mark takes the place of the oldest. */
export function mark(player: Player, enemy: Enemy, frame: number): void {
  const marks = (weaponOf(player).mk ??= []);
  const until = frame + MARKS.frames;
  // An enemy hit again only has its time renewed. It keeps its place in the list, and that order
  // is both the path of the light and the order in which marks are pushed out.
  const known = marks.find(({ e }) => e === enemy);
  if (known) known.t = until;
  else marks.push({ e: enemy, t: until });
  // One call adds at most one mark, so one shift is enough to hold the limit.
  if (marks.length > MARKS.most) marks.shift();
}

export function linkTick(player: Player, room: Room, game: Game): void {
  if (!simulates()) return;
  const weapon = weaponOf(player);
  // Marks hold for one room only; in another the chain starts empty.
  if (weapon.mkRoom !== room) {
    weapon.mk = [];
    weapon.mkRoom = room;
  }
  // Runs on every step, not just on those that strike, so enemies that can no longer be struck and
  // lapsed marks drop out at once. A mark whose t equals the current frame is already over.
  weapon.mk = (weapon.mk ?? []).filter(({ e, t }) => canBeStruck(e) && t > game.frame);
  // Links strike on frames divisible by 12, so a mark that is not renewed is struck through at
  // most 25 times.
  if (game.frame % LINKS.every !== 0) return;

  let from: Point = [Math.round(player.x), Math.round(player.y - 8)];
  let share = LINKS.fromPlayer;
  for (const { e } of weapon.mk) {
    const to: Point = [Math.round(e.x), Math.round(e.y - 0.4 * e.r)];
    if (G.M.dist(...from, ...to) <= LINKS.longest) {
      laserHit(player, [from, to], share * player.dmg, room, game, LINKS.width, { sec: true });
      G.FX.push(room, new G.FX.WLaser([from, to], LINK_COLOUR, 3, 13), true);
    }
    // A link that is too long is skipped, yet the chain goes on from its far end, so later marks
    // close to each other are still joined.
    from = to;
    share = LINKS.between;
  }
}
