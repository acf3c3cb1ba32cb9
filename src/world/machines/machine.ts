/** What machines that players use by walking into them have in common. */
import { Entity } from "../../combat/entity";
import type { Player } from "../../combat/player/player";
import type { ItemDef } from "../../data/item-def";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../room/room";

export class Machine extends Entity {
  /** A broken one stays as scenery. */
  broken = false;
  t = 0;
  /** Steps until it serves again. */
  cool = 0;

  /** Whoever stands at the point that lies so far below its middle. */
  customer(game: Game, below: number, canUse: (player: Player) => boolean = () => true): Player | undefined {
    return game.players.find(
      (player) =>
        !player.dead && canUse(player) && G.M.dist(player.x, player.y, this.x, this.y + below) < this.r + player.r,
    );
  }

  /** Coins roll out at its foot. */
  spill(room: Room, { rng }: Game, fewest: number, most: number): void {
    for (let left = rng.int(fewest, most); left > 0; left--) {
      const x = this.x + rng.int(-30, 30);
      room.spawnPickup("coin", x, this.y + 30 + rng.int(0, 24));
    }
  }

  /** A prize on a stand at its foot, or beside the rock or the earlier prize that is there. */
  give(room: Room, item: ItemDef): void {
    const prize = room.unstick(new G.Pedestal(item, this.x, this.y + 70));
    room.pedestals.push(prize);
    room.makeWay((one) => one === prize);
  }
}
