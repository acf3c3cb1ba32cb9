/** What items do at the start of a floor, when they are taken, and when something is bought. */
import type { Player } from "../../combat/player/player";
import type { ItemDef, StatKey } from "../../data/item-def";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { giveSoul } from "../bodies";
import { nameOfItemWith } from "../flags";

const VASE_COINS = 20;

export function beginFloor(game: Game): void {
  for (const player of game.players) {
    const { flags, fx } = player;
    fx.apuro = false;
    if (flags.corazon_escama) giveSoul(player, 2);
    if (flags.suerte_inc) player.bonus.luck++;
    if (flags.mejora) fx.floors = (fx.floors ?? 0) + 1;
    if (flags.vasija && fx.vase && game.room) emptyVase(player, game.room, game);
  }
}

/** In a spiral around its player. */
function emptyVase(player: Player, room: Room, game: Game): void {
  const coins = 2 * (player.fx.vase ?? 0);
  player.fx.vase = 0;
  for (let i = 0; i < Math.min(coins, VASE_COINS); i++) {
    const x = player.x + Math.cos(1.1 * i) * (30 + 3 * i);
    const y = player.y + 40 + Math.sin(1.1 * i) * (20 + 2 * i);
    room.spawnPickup("coin", x, y);
  }
  game.notify(player, `La ${nameOfItemWith("vasija")} suelta ${coins} monedas`);
}

/** One of them is drawn by the cap of surprises. */
const SURPRISES: [stat: StatKey, gain: number, text: string][] = [
  ["dmg", 1.5, "Daño +1.5"],
  ["rate", -4, "Cadencia ++"],
  ["speed", 0.7, "Velocidad ++"],
  ["range", 160, "Alcance ++"],
  ["luck", 3, "Suerte +3"],
  ["shotSpeed", 3, "Disparos más rápidos"],
];

type OneOff = (player: Player, item: ItemDef, game: Game | null) => void;

/** Items that do their work when they are taken, by id. */
const ONE_OFFS: Partial<Record<string, OneOff>> = {
  refresco({ fx }) {
    fx.buys0 = fx.buys ?? 0;
  },
  eter(player) {
    if (player.active) player.charge = Math.max(player.charge, player.chargeCap());
  },
  varov_arorovez: surprise,
  cupon: halvePrices,
  cenizas: raiseTheFallen,
};

/** `silent`: it was there before, so that whatever is given once was given already. */
export function take(player: Player, item: ItemDef, game: Game | null, silent: boolean): void {
  if (player.flags.vadoro_vureze) undoDrops(player, item);
  if (!silent) ONE_OFFS[item.id]?.(player, item, game);
}

/** Drops in stats are given back: those of all items when the herb is taken, then those of each new one. */
function undoDrops(player: Player, item: ItemDef): void {
  const { fx } = player;
  const isHerb = ({ flag }: ItemDef): boolean => flag === "vadoro_vureze";
  const items = isHerb(item) && !fx.white ? player.items.map((id) => G.itemById(id)) : [item];
  fx.white = true;
  for (const one of items) {
    if (!one?.stats || isHerb(one)) continue;
    const stats = Object.entries(one.stats) as [StatKey | "hp", number][]; // its keys are no others
    for (const [key, value] of stats) {
      const isDrop = key === "rate" ? value > 0 : value < 0; // between shots, more steps are worse
      if (!isDrop) continue;
      if (key !== "hp") player.bonus[key] -= value;
      else if (!player.hpLock) player.maxHp = Math.min(G.NERF.maxHp, player.maxHp - value);
    }
  }
}

function surprise(player: Player, item: ItemDef, game: Game | null): void {
  const [stat, gain, text] = SURPRISES[Math.floor(Math.random() * SURPRISES.length)];
  player.bonus[stat] += gain;
  game?.notify(player, `${item.name}: ${text}`);
}

/** In the floor's shops that are already open; those to come ask for less by themselves. */
function halvePrices(_player: Player, _item: ItemDef, game: Game | null): void {
  for (const room of Object.values(game?.rooms ?? {})) {
    if (room.type !== "shop") continue;
    for (const ware of [...room.pickups, ...room.pedestals]) {
      if (ware.price > 0) ware.price = Math.max(1, Math.ceil(ware.price / 2));
    }
  }
}

function raiseTheFallen(_player: Player, item: ItemDef, game: Game | null): void {
  for (const player of game?.players ?? []) {
    if (!player.dead || player.gone) continue;
    player.dead = false;
    player.downed = false;
    player.hp = Math.min(player.maxHp, 4);
    player.invuln = 90;
    player.syncFams(game);
    game?.bannerShow(`¡${player.name || "Tu compañero"} revive!`, item.name);
  }
}

export function pay(player: Player, price: number, game: Game): void {
  const { flags, fx } = player;
  G.Unlocks.event(game, "buy");
  fx.buys = (fx.buys ?? 0) + 1;
  if (flags.limonada) player.heal(1, true);
  if (!flags.moneda_ant || Math.random() >= 0.3) return;
  player.coins = Math.min(G.walletCap(game), player.coins + price);
  game.notify(player, `La ${nameOfItemWith("moneda_ant")} te devuelve el dinero`);
}
