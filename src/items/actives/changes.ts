/** Active items that turn what lies or lives in a room, or in the player's bag, into something else. */
import type { Player } from "../../combat/player/player";
import type { Pedestal } from "../../combat/things/pedestal";
import type { Pickup, PickupType } from "../../combat/things/pickup";
import type { Vector } from "../../core/math";
import type { ItemDef } from "../../data/item-def";
import type { ItemFlag } from "../../data/item-names";
import type { Game } from "../../game/game";
import { G, set } from "../../namespace";
import type { RoomType } from "../../world/floors/plan";
import type { Room } from "../../world/room/room";
import { burst, ring } from "../looks";
import type { Use } from "./weapons";

/** Rooms with a pool of their own; all others draw treasure. */
const POOLS = new Set<RoomType>(["treasure", "boss", "shop", "devil", "angel", "secret"]);
const BOSS_POOL = 0.3;
/** How far to the right of its original a copy stands, how near to anything else it may, and where else it goes. */
const COPY = { beside: 70, apart: 40, elsewhere: { minDist: 50, maxDist: 160, sep: 40 } };
const SOWN: PickupType[] = ["coin", "coin", "halfheart", "heart", "key", "bomb", "soul", "nugget"];
const SMOKE = "#e8e0d0";

/** What these items do is done when they are taken: a new one for a spent one would pay twice. */
// biome-ignore format: one row
const SPENT_ON_TAKING = new Set<ItemFlag | undefined>([
  "chapa", "vadoro_vureze", "cupon", "cenizas", "eter", "nueve_vidas",
]);

/** Scratched tickets, by the share of draws below which each comes up. */
const PRIZES: [below: number, prize: PickupType | null][] = [
  [0.32, null],
  [0.55, "coin"],
  [0.7, "halfheart"],
  [0.8, "key"],
  [0.9, "bomb"],
  [0.96, "heart"],
  [0.99, "soul"],
  [1, "nugget"],
];

const holdsItem = ({ taken, empty }: Pedestal): boolean => !taken && !empty;

/** Neither a deal nor a copy. */
const canBeCopied = (pedestal: Pedestal): boolean => holdsItem(pedestal) && pedestal.price >= 0 && !pedestal.eonCopy;

/** Where one takes the copy without harm, and nothing else by mistake. */
function placeForCopy(original: Pedestal, room: Room, game: Game): Vector {
  const isFree = (spot: Vector): boolean => {
    const { x, y } = spot;
    const others = [
      ...room.pedestals.filter(holdsItem),
      ...room.pickups.filter(({ shop, dead }) => shop && !dead),
      ...room.others.filter(({ dead }) => !dead),
    ];
    const isApart = others.every((other) => G.M.dist(x, y, other.x, other.y) >= COPY.apart);
    return isApart && room.inside(x, y, 20) && !room.solidAt(x, y) && !room.inPool(spot);
  };
  const beside = { x: original.x + COPY.beside, y: original.y };
  if (isFree(beside)) return beside;
  const near = room.freeSpot(game.rng, { near: original, ...COPY.elsewhere });
  return isFree(near) ? near : room.layingSpot(original);
}

const isLoose = ({ dead, price, shop, type }: Pickup): boolean =>
  !dead && !price && !shop && type !== "chest" && type !== "goldchest";

const canBeSwapped = ({ stone, evolve, megaDex, flag }: ItemDef): boolean =>
  !stone && !evolve && !megaDex && !SPENT_ON_TAKING.has(flag);

function renew(pedestal: Pedestal, room: Room, game: Game): void {
  const pool = POOLS.has(room.type) ? room.type : "treasure";
  const item = pedestal.isActive ? game.drawActive() : game.drawItem(pool);
  set(pedestal, { def: item, isActive: Boolean(item.charge), charge: 0, spent: false });
  if (pedestal.price < 0) pedestal.price = G.Devil.priceFor(item, game.rng);
  G.FX.poof(room, pedestal.x, pedestal.y - 10, SMOKE, 6);
}

function swapItem(player: Player, item: ItemDef, game: Game): void {
  player.removeItem(item, game);
  player.addItem(game.drawItem(game.rng.chance(BOSS_POOL) ? "boss" : "treasure"), game);
}

export const CHANGES = {
  a_capsula(_player, room, game) {
    const pedestals = room.pedestals.filter(holdsItem);
    for (const pedestal of pedestals) renew(pedestal, room, game);
    return pedestals.length > 0;
  },

  a_parche(player, room, game) {
    const items = player.items.map((id) => G.itemById(id)).filter((item) => item !== null && canBeSwapped(item));
    if (!items.length) return false;
    for (const item of items) swapItem(player, item as ItemDef, game); // the unknown ones were just left out
    ring(room, player.x, player.y, 80, "#f4b890");
    burst(room, player.x, player.y - 6, 16, ["#f4b890", "#ffffff"]);
    game.notify(player, "¡Tus objetos han cambiado!");
    return true;
  },

  /** A second of each item that the room offers, for the price of the first. It works once. */
  a_duplicador(player, room, game) {
    if (player.fx.consume) return false;
    const originals = room.pedestals.filter(canBeCopied);
    for (const original of originals) {
      const { def, price, charge, choice } = original;
      const { x, y } = placeForCopy(original, room, game);
      room.pedestals.push(set(new G.Pedestal(def, x, y, price), { charge, choice, eonCopy: true }));
      G.FX.poof(room, x, y - 10, SMOKE, 6);
    }
    if (originals.length) player.fx.consume = true;
    return originals.length > 0;
  },

  a_abono_sorpresa(_player, room, game) {
    const pickups = room.pickups.filter(isLoose);
    for (const pickup of pickups) {
      pickup.dead = true;
      room.spawnPickup(game.rng.pick(SOWN), pickup.x, pickup.y);
      G.FX.poof(room, pickup.x, pickup.y, SMOKE, 4);
    }
    return pickups.length > 0;
  },

  a_mas_pp(_player, room, game) {
    const pickups = room.pickups.filter(isLoose);
    if (!pickups.length) return false;
    const { type, x, y } = game.rng.pick(pickups);
    room.spawnPickup(type, x + 20, y + 6);
    G.FX.poof(room, x + 20, y + 6, SMOKE, 4);
    return true;
  },

  a_nectar_amarillo(_player, room, game) {
    const { enemies = {}, speedMult = 1 } = game.floorDef ?? {};
    const keys = Object.keys(enemies).filter((key) => G.ENEMIES[key]);
    const changed = room.enemies.filter(({ dead, boss, key }) => !dead && !boss && G.ENEMIES[key]);
    if (!keys.length || !changed.length) return false;
    for (const former of changed) {
      const { x, y, maxHp, key, infDmg } = former;
      const health = maxHp / Math.max(1, G.ENEMIES[key].hp);
      const enemy = new G.Enemy(game.rng.pick(keys), x, y, game, health);
      enemy.spawnT = 10;
      enemy.infDmg = infDmg;
      enemy.dmg += infDmg ?? 0;
      enemy.speed *= speedMult;
      room.enemies[room.enemies.indexOf(former)] = enemy;
      G.FX.poof(room, x, y, "#ffe060", 6);
    }
    return true;
  },

  a_boleto_azar(player, room, game) {
    const { x, y } = player;
    if (player.coins < 1) {
      game.notify(player, "Te falta un Mirlcoin");
      return false;
    }
    player.coins--;
    G.Audio.coin();
    const drawn = Math.random();
    const prize = PRIZES.find(([below]) => drawn < below)?.[1];
    if (prize) {
      room.spawnPickup(prize, x + 80 * (Math.random() - 0.5), y + 34);
      burst(room, x, y + 20, 10, ["#ffd23c", "#ffffff"]);
    } else {
      G.FX.poof(room, x, y - 10, "#8a8a94", 5);
      game.notify(player, "¡Nada!");
    }
    return true;
  },
} satisfies Record<string, Use>;
