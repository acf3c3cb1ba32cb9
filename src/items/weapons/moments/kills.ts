/** What weapons and their items make of a kill. */
import type { Enemy } from "../../../combat/enemy/enemy";
import type { Player } from "../../../combat/player/player";
import type { PickupType } from "../../../combat/things/pickup";
import { WEAPON } from "../../../data/item-names";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import { simulates } from "../../flags";
import { burst, ring } from "../../looks";
import { fillMeter } from "../attacks/beams";
import { burnArea } from "../shots/bomb-flags";

/**
 * Turns a kill into rewards: first whatever the killer's flags grant, when the killer is a player,
 * then two coins from an enemy still golden, then the settling of the room's mark. Counts such as
 * fx.v13 stay on the player between kills, while the mark lives in room._list, where the room's
 * own step puts it.
 */
const METER = 0.06;
const FIRE_REACH = 90;
const MOST_LUST = 10;
const MEAL = 13;
const REWARD: PickupType[] = ["heart", "soul", "key", "bomb", "nugget", "coin"];

function feed(player: Player, room: Room): void {
  const { fx, flags } = player;
  fx.v13 = (fx.v13 ?? 0) + 1;
  // The kill is counted before health is looked at, so a thirteenth kill at full health passes
  // without a heal unless exceso_alma is held, and the next chance comes at kill 26.
  if (fx.v13 % MEAL !== 0 || (player.hp >= player.maxHp && !flags.exceso_alma)) return;
  player.heal(1);
  burst(room, player.x, player.y - 6, 8, ["#ff4d6d", "#ffb0c0"]);
}

/** The first to fall settles it: the marked one is worth more than the others. */
function settleMark(enemy: Enemy, room: Room, game: Game): void {
  const list = room._list;
  if (!list?.open) return;
  // Closed before the comparison, so a wrong first kill also ends the bet.
  list.open = false;
  list.e.listMark = false;
  if (list.e !== enemy) return;
  for (const side of [-16, 16]) G.ItemFX.itemPickup(room, game, game.rng.pick(REWARD), enemy.x + side, enemy.y);
  ring(room, enemy.x, enemy.y, 50, "#ffd23c");
}

export function onKill(player: Player, enemy: Enemy, room: Room, game: Game): void {
  if (!simulates()) return;
  if (player?.kind === "player") {
    const { flags, fx } = player;
    if (flags[WEAPON.BEAM]) fillMeter(player, METER, room);
    if (flags.b_fuego && enemy.burnT > 0) burnArea(room, enemy.x, enemy.y, FIRE_REACH, player, false);
    if (flags.sed) fx.lust = Math.min(MOST_LUST, (fx.lust ?? 0) + 1);
    if (flags.vampiro13) feed(player, room);
  }
  if ((enemy.goldT ?? 0) > 0) {
    for (const side of [-12, 12]) G.ItemFX.itemPickup(room, game, "coin", enemy.x + side, enemy.y);
  }
  settleMark(enemy, room, game);
}
