/** What a player does besides shooting: bombs are placed, the active item is used. */
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import type { Player } from "./player";

export interface PlayerHands {
  placeBomb(room: Room, game: Game): void;
  /** The most that the active item can be charged. */
  chargeCap(): number;
  useActive(room: Room, game: Game): void;
}

declare module "./player" {
  interface Player extends PlayerHands {}
}

/** Trading places twice would change nothing. */
const NEVER_TWICE = "zudiz_iza";

/** A use takes all of the charge, but leaves a second full one. */
function spend(player: Player, cost: number): void {
  player.charge = player.flags.pila && player.charge >= 2 * cost ? player.charge - cost : 0;
  if (player.flags.nueve_v && cost >= 2) player.charge = Math.min(player.chargeCap(), player.charge + 1);
}

export function setupPlayerHands(): void {
  extend<Player, PlayerHands>(G.Player.prototype, {
    placeBomb(room, game) {
      if (this.bombs <= 0) {
        G.Audio.error();
        return;
      }
      this.bombs--;
      const bomb = new G.Bomb(this.x, this.y + 4);
      bomb.owner = this;
      room.bombs.push(bomb);
      G.Weapons.onBomb(this, bomb, room, game);
      G.Audio.bombPlace();
    },

    chargeCap() {
      return (this.active?.charge ?? 0) * (this.flags.pila ? 2 : 1);
    },

    useActive(room, game) {
      const item = this.active;
      if (!item) return;
      const cost = item.charge ?? 0;
      if (!item.free && this.charge < cost) {
        G.Audio.error();
        return;
      }
      if (!game.useActive(item, room, this)) return;
      if (this.flags.bateria && this.active && item.id !== NEVER_TWICE) game.useActive(item, room, this, true);
      if (!item.free) spend(this, cost);
      else if (this.active === item) this.charge = cost; // it is always ready, and looks so
      G.Audio.active();
      G.ItemFX.onActiveUsed(this, room, game);
    },
  });
}
