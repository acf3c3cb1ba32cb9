/** What a player may do with items in the bag: put one down again, or let another weapon lead. */
import type { Player } from "../../combat/player/player";
import type { ItemDef } from "../../data/item-def";
import { extend, G } from "../../namespace";
import type { Game } from "../game";

export interface GameItemDrops {
  /** Why it cannot be dropped, or null. The active item needs no record. */
  dropReason(player: Player, item: ItemDef | null, isActive: boolean): string | null;
  dropItem(player: Player, item: ItemDef | null, isActive: boolean): boolean;
  setMainWeapon(player: Player, item: ItemDef): boolean;
}

declare module "../game" {
  interface Game extends GameItemDrops {}
}

/** Their effect happened when they were taken. */
const USED_UP = new Set(["varov_arorovez", "vadoro_vureze", "cupon", "cenizas", "eter"]);
const NINE_LIVES = "nueve_vidas";

const isSpent = (item: ItemDef): boolean =>
  Boolean(item.evolve || item.stone) || USED_UP.has(item.id) || item.flag === NINE_LIVES;

/** Dropping it would leave no life. */
function isVital(player: Player, item: ItemDef): boolean {
  const gain = item.stats?.hp ?? 0;
  return gain > 0 && !player.hpLock && player.maxHp - gain < 2;
}

export function setupItemDrops(): void {
  extend<Game, GameItemDrops>(G.Game.prototype, {
    dropReason(player, item, isActive) {
      if (!this.room || player.dead) return "Ahora no puedes soltar objetos";
      if (this.room.draft) return "Espera a que acabe el reparto del botín";
      if (isActive && !player.active) return "No llevas objeto activo";
      if (!isActive && !(item && player.items.includes(item.id))) return "No llevas ese objeto";
      if (item && isSpent(item)) return "Este objeto ya hizo su efecto: no se puede soltar";
      if (item && isVital(player, item)) return "Te quedarías sin vida";
      return null;
    },

    dropItem(player, item, isActive) {
      const reason = this.dropReason(player, item, isActive);
      const dropped = isActive ? player.active : item;
      const { room } = this;
      if (reason || !dropped || !room) {
        if (player === this.player) G.Audio.error();
        if (reason) this.notify(player, reason);
        return false;
      }
      const { x, y } = room.layingSpot(player);
      const pedestal = new G.Pedestal(dropped, x, y);
      pedestal.armed = false;
      pedestal.spent = true;
      if (isActive) {
        pedestal.isActive = true;
        pedestal.charge = player.charge;
        player.active = null;
        player.charge = 0;
      } else player.removeItem(dropped, this);
      this.discard(dropped);
      room.pedestals.push(pedestal);
      this.particles(x, y - 24, 12, "#ffffff", 2.5);
      if (player === this.player) G.Audio.select();
      this.notify(player, `Has soltado ${dropped.name}`);
      this.saveRun(); // the run may stand still, and is not saved then when the page is left
      return true;
    },

    setMainWeapon(player, item) {
      if (!item.flag || !player.flags[item.flag] || !G.Weapons.ORDER.includes(item.flag)) return false;
      player.fx.mainW = item.flag;
      player._wk = undefined; // found anew from here on
      G.Audio.select();
      this.notify(player, `Arma principal: ${item.name}`);
      this.saveRun();
      return true;
    },
  });
}
