/** The shopkeeper's own business: other wares for a price that climbs, and vitamins on some floors. */
import type { Player } from "../combat/player/player";
import type { Pedestal } from "../combat/things/pedestal";
import type { Pickup } from "../combat/things/pickup";
import type { ItemDef } from "../data/item-def";
import type { Game } from "../game/game";
import { G } from "../namespace";
import type { Room, RoomObject } from "../world/room/room";

export interface EconomyModule {
  /** Whether the keeper listens to this player. A drawn bubble asks on every page, a sale on one. */
  keeperNear(game: Game, player: Player | null, drawOnly?: boolean): boolean;
  tick(game: Game): void;
  drawHud(ctx: CanvasRenderingContext2D, game: Game): void;
  /** Sets out a second, dearer row. */
  upgradeStock(room: Room, game: Game, priceFactor: number): void;
}

declare module "../namespace" {
  interface Namespace {
    Economy: EconomyModule;
  }
}

declare module "../world/room/room" {
  interface Room {
    /** How often the wares were changed for money. */
    _rr?: number;
  }
}

const REACH = 80;
/** How far below the wall one still comes in. */
const DOORSTEP = 60;
/** Below this line of a shop stand vitamins, which a change of wares leaves alone. */
const VITAMIN_LINE = 60;
const VITAMIN_ROW = 95;
const GOLD = "#ffd23c";
const HEALTH_VITAMIN = "maspv";
const VITAMINS = ["proteina", "calcio", "zinc", "hierro", "v_pp_max", "zurado"];

export const keeperOf = (room: Room): RoomObject | undefined =>
  room.type === "shop" ? room.others.find(({ kind }) => kind === "npc") : undefined;

const costOf = (game: Game, room: Room): number => G.ECON.rerollCost(room._rr ?? 0, game.scaleFloor());

const isVitamin = (pedestal: Pedestal): boolean => pedestal.y > G.C.CY + VITAMIN_LINE;

const isWare = (pickup: Pickup): boolean => pickup.shop || pickup.price > 0;

/** Whoever comes in past the keeper's back must not buy with the key that opened the door. */
export const isComingIn = (room: Room, player: Player): boolean =>
  Boolean(room.doors.n) && room.doorLane("n", player) && player.y < G.C.OY + DOORSTEP;

/** The interact key belongs to the ware one stands at. */
const atWare = ({ nearPed }: Player): boolean => Boolean(nearPed && nearPed.kind !== "npc");

export function refuse(game: Game, player: Player, cost: number): void {
  const title = `¡Miau! Eso cuesta ${cost} $`;
  const missing = `Te faltan ${cost - player.coins} Mirlcoins`;
  if (player !== game.player) {
    game.notify(player, `${title} ${missing}`);
    return;
  }
  G.Audio.error();
  game.bannerShow(title, missing);
}

/** What somebody put down, or a chest left: it is not the keeper's. */
const isOwn = ({ taken, price }: Pedestal): boolean => !taken && price === 0;

/** Everything for sale goes, and the keeper with it: filling the room brings both anew. */
function clearWares(room: Room): void {
  const stays = (pedestal: Pedestal): boolean => isOwn(pedestal) || isVitamin(pedestal);
  const gone = [...room.pedestals.filter((pedestal) => !stays(pedestal)), ...room.pickups.filter(isWare)];
  for (const { x, y } of gone) G.FX.poof(room, x, y - 10, GOLD, 12);
  room.pedestals = room.pedestals.filter(stays);
  room.pickups = room.pickups.filter((pickup) => !isWare(pickup));
  room.others = room.others.filter(({ kind }) => kind !== "npc");
}

export function changeWares(game: Game, room: Room, news: string): void {
  clearWares(room);
  room.populate();
  room.makeWay(isOwn);
  G.Audio.item();
  game.bannerShow("¡Miau! Género nuevo", news);
}

/** What the keeper offers, in a bubble over its head. */
export function drawOffer(ctx: CanvasRenderingContext2D, keeper: RoomObject, offer: string, affordable: boolean): void {
  const width = G.HUD.measure(ctx, offer, 7) + 22;
  const top = keeper.y - 64;
  ctx.save();
  ctx.fillStyle = "rgba(255,250,240,.96)";
  ctx.strokeStyle = "#1b1528";
  ctx.lineWidth = 2;
  ctx.beginPath();
  ctx.rect(keeper.x - width / 2, top, width, 20);
  ctx.moveTo(keeper.x - 6, top + 20);
  ctx.lineTo(keeper.x, top + 27);
  ctx.lineTo(keeper.x + 6, top + 20);
  ctx.stroke();
  ctx.fill();
  G.HUD.plain(ctx, offer, keeper.x, top + 11, 7, affordable ? "#1b1528" : "#c0303a", "center");
  ctx.restore();
}

function buyNewWares(game: Game, room: Room, player: Player): void {
  const cost = costOf(game, room);
  if (player.coins < cost) {
    refuse(game, player, cost);
    return;
  }
  player.coins -= cost;
  if (player === game.player) G.Audio.coin();
  room._rr = (room._rr ?? 0) + 1;
  const next = `l próximo cambio cuesta ${costOf(game, room)} $`;
  const shared = game.players.length > 1;
  changeWares(game, room, shared ? `${player.name || "Un jugador"} ha cambiado la tienda · e${next}` : `E${next}`);
}

function isUpgradeFloor(game: Game): boolean {
  const { floorDef } = game;
  if (game.runMode !== "classic" || !floorDef) return false;
  if (floorDef.chapter) return Boolean(floorDef.chLast);
  return ((floorDef.oldIdx ?? game.floorIndex) + 1) % G.ECON.upgradeEvery === 0;
}

/** What the party could still use comes first. */
function vitaminsFor(game: Game): ItemDef[] {
  const party = game.players.filter(({ gone }) => !gone);
  const canGrow = party.some(({ hpLock, maxHp }) => !hpLock && maxHp < G.NERF.maxHp);
  const isHeld = (id: string) => party.some(({ items }) => items.includes(id));
  const rest = game.rng.shuffle(VITAMINS);
  const ids = [...(canGrow ? [HEALTH_VITAMIN] : []), ...rest.filter((id) => !isHeld(id)), ...rest.filter(isHeld)];
  return ids.flatMap((id) => G.itemById(id) ?? []).slice(0, 2);
}

export function setupEconomy(): void {
  const Economy: EconomyModule = {
    keeperNear(game, player, drawOnly = false) {
      const { room } = game;
      if (game.runMode !== "classic" || (G.Coop.isClient && !drawOnly)) return false;
      if (!room || !player || player.dead || game.transition || game.freeShop(room)) return false;
      const keeper = keeperOf(room);
      return Boolean(keeper && G.M.dist(player.x, player.y, keeper.x, keeper.y) < REACH);
    },

    tick(game) {
      const { room } = game;
      if (!room) return;
      const mayAsk = (player: Player) => !player.gone && !player.isBot && !atWare(player) && !isComingIn(room, player);
      const asks = (player: Player) => mayAsk(player) && Economy.keeperNear(game, player) && player.input.hit("e");
      const customer = game.players.find(asks);
      if (customer) buyNewWares(game, room, customer);
    },

    drawHud(ctx, game) {
      const { player, room } = game;
      if (!room || !player || game.nearPedestal || !Economy.keeperNear(game, player, true)) return;
      if (isComingIn(room, player)) return;
      const keeper = keeperOf(room);
      if (!keeper) return;
      const cost = costOf(game, room);
      drawOffer(ctx, keeper, `E · CAMBIAR TIENDA · ${cost} $`, player.coins >= cost);
    },

    upgradeStock(room, game, priceFactor) {
      if (!isUpgradeFloor(game) || room.pedestals.some(isVitamin)) return;
      const offers = vitaminsFor(game);
      offers.forEach((item, i) => {
        const rate = item.id === HEALTH_VITAMIN ? 1.8 : 1.5;
        const price = Math.max(1, Math.ceil(G.PRICES.item * rate * priceFactor));
        const x = G.C.CX + 120 * (i - (offers.length - 1) / 2);
        room.pedestals.push(new G.Pedestal(item, x, G.C.CY + VITAMIN_ROW, price));
      });
      game.bannerShow("¡Tienda de mejoras!", "Vitaminas para tu equipo (más caras que lo de siempre)");
    },
  };
  G.Economy = Economy;
}
