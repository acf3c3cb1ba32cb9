/** What a player may do with items in the bag: put one down again, or let another weapon lead. */
import type { Player } from "../../combat/player/player";
import type { Vector } from "../../core/math";
import type { ItemDef } from "../../data/item-def";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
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

/** Where to look for a free spot: rings around the player, each from straight below on. */
const RINGS = 6;
const FIRST_RING = 56;
const RING_STEP = 34;
const ANGLES = 12;

const isSpent = (item: ItemDef): boolean =>
  Boolean(item.evolve || item.stone) || USED_UP.has(item.id) || item.flag === NINE_LIVES;

/** Dropping it would leave no life. */
function isVital(player: Player, item: ItemDef): boolean {
  const gain = item.stats?.hp ?? 0;
  return gain > 0 && !player.hpLock && player.maxHp - gain < 2;
}

function inside(spot: Vector): Vector {
  const { OX, OY, COLS, TILE } = G.C;
  const clamp = G.M.clamp;
  return {
    x: clamp(spot.x, OX + 48, OX + COLS * TILE - 48),
    y: clamp(spot.y, OY + 56, OY + 7 * TILE - 40), // the first screen, also in a tall room
  };
}

function isFree({ x, y }: Vector, player: Player, room: Room): boolean {
  if (room.solidAt(x, y) || room.solidAt(x, y + 14)) return false;
  if (G.M.dist(x, y, player.x, player.y) < 40) return false;
  return !room.pedestals.some((other) => !other.taken && G.M.dist(x, y, other.x, other.y) < 56);
}

function dropSpot(player: Player, room: Room): Vector {
  for (let ring = 0; ring < RINGS; ring++) {
    const radius = FIRST_RING + RING_STEP * ring;
    for (let turn = 0; turn < ANGLES; turn++) {
      const angle = Math.PI / 2 + (turn * Math.PI) / 6;
      const spot = inside({ x: player.x + radius * Math.cos(angle), y: player.y + radius * Math.sin(angle) });
      if (isFree(spot, player, room)) return spot;
    }
  }
  return inside({ x: player.x, y: player.y + 60 });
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
      const { x, y } = dropSpot(player, room);
      const pedestal = new G.Pedestal(dropped, x, y);
      pedestal.armed = false;
      if (isActive) {
        pedestal.isActive = true;
        pedestal.charge = player.charge;
        player.active = null;
        player.charge = 0;
      } else {
        player.removeItem(dropped, this);
        pedestal.spent = true;
      }
      this.discard(dropped);
      room.pedestals.push(pedestal);
      this.particles(x, y - 24, 12, "#ffffff", 2.5);
      if (player === this.player) G.Audio.select();
      this.notify(player, `Has soltado ${dropped.name}`);
      return true;
    },

    setMainWeapon(player, item) {
      if (!item.flag || !player.flags[item.flag] || !G.Weapons.ORDER.includes(item.flag)) return false;
      player.fx.mainW = item.flag;
      player._wk = undefined; // found anew from here on
      G.Audio.select();
      this.notify(player, `Arma principal: ${item.name}`);
      return true;
    },
  });
}
