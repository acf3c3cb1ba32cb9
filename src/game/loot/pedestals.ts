/** Standing at an item or a ware, and taking, buying or paying for it. */
import type { Entity } from "../../combat/entity";
import type { Player } from "../../combat/player/player";
import type { Pedestal } from "../../combat/things/pedestal";
import type { Pickup } from "../../combat/things/pickup";
import type { ItemDef } from "../../data/item-def";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import type { Game } from "../game";

export interface GamePedestals {
  /** `localOnly`: a guest's page only shows what its player stands at. */
  updatePedestals(localOnly?: boolean): void;
  /** False when it is refused. */
  pickUp(pedestal: Pedestal, player?: Player): false | undefined;
  /** Machines take what they touch; people press a key. */
  takePedestal(pedestal: Pedestal, room: Room, player?: Player): boolean;
  itemFull(player: Player): boolean;
  fullMsg(player: Player, offer: Offer): string | null;
  /** Whether the player had their one item of the pedestal's group. */
  sharedTaken(pedestal: Pedestal, room: Room, player: Player): boolean;
  /** Why a party's member cannot have the pedestal now, or null. */
  partyBlock(pedestal: Pedestal, room: Room, player: Player): string | null;
}

declare module "../../combat/player/player" {
  interface Player {
    /** Whether there is anything that the interact key acts on. */
    _pedNear?: boolean;
  }
}

declare module "../game" {
  interface Game extends GamePedestals {
    /** The step in which the local player last stood at something. */
    nearPedestalT?: number;
  }
}

/** An item on its stand, or a ware. */
export type Offer = Pedestal | Pickup;

const REACH = 48;
/** Steps of holding a new item up. */
const HOLD_UP = 45;
const NO_MONEY = "No te alcanzan los Mirlcoins";

export const isWare = (offer: Offer): offer is Pickup => offer.kind === "pickup";

/** A dropped item can be taken again by touch once its owner stepped away. */
function arm(pedestal: Pedestal, player: Player, distance: number): void {
  if (pedestal.armed === false && distance > pedestal.r + 0.8 * player.r + 8) pedestal.armed = true;
}

function nearestOffer(room: Room, player: Player, arming: boolean): Offer | null {
  let nearest: Offer | null = null;
  let reach = REACH;
  for (const pedestal of room.pedestals) {
    if (pedestal.taken) continue;
    const distance = G.M.dist(player.x, player.y, pedestal.x, pedestal.y);
    if (arming) arm(pedestal, player, distance);
    if (distance >= reach) continue;
    reach = distance;
    nearest = pedestal;
  }
  for (const ware of room.pickups) {
    if (!ware.shop || ware.dead) continue;
    const distance = G.M.dist(player.x, player.y, ware.x, ware.y);
    if (distance >= reach) continue;
    reach = distance;
    nearest = ware;
  }
  const busy = player.isBot || player.dead || player.holdT > 0;
  return busy ? null : nearest;
}

/** A person or a machine that answers the same keys by itself. */
function somebodyNear(game: Game, room: Room, player: Player): Entity | null {
  if (!G.Liga.interactNear(game, player) && !G.Economy.keeperNear(game, player)) return null;
  const distance = (object: Entity) => G.M.dist(player.x, player.y, object.x, object.y);
  return room.others.reduce((nearest, object) => (distance(object) < distance(nearest) ? object : nearest));
}

/** The card of what the local player stands at fades in, and out again. */
function showPanel(game: Game, offer: Offer | null): void {
  game.nearPedestal = offer;
  if (offer) {
    if (!isWare(offer)) G.Wiki.mark("i", offer.def.id);
    game.nearPedestalT = game.frame;
    if (game.pedPanel?.pd !== offer) game.pedPanel = { pd: offer, a: 0 };
    game.pedPanel.a = Math.min(1, game.pedPanel.a + 0.12);
  } else if (game.pedPanel) {
    game.pedPanel.a -= 0.1;
    if (game.pedPanel.a <= 0) game.pedPanel = null;
  }
}

function refuse(game: Game, player: Player, text: string): void {
  if (player === game.player) G.Audio.error();
  game.notify(player, text);
}

function buyWare(game: Game, ware: Pickup, room: Room, player: Player): void {
  const block = ware.wareBlock(player) ?? (ware.price > player.coins ? NO_MONEY : null);
  if (block) {
    refuse(game, player, block);
    return;
  }
  player.coins -= ware.price;
  if (!game.collectPickup(ware, room, player)) {
    player.coins += ware.price;
    return;
  }
  ware.dead = true;
  game.particles(ware.x, ware.y - 18, 10, G.WARES[ware.type]?.color ?? "#ffffff");
  if (ware.price > 0) G.ItemFX.onBuy(player, ware.price, room, game);
  const stand = new G.Pedestal(G.ITEMS[0], ware.x, ware.y); // any item will do: the stand is empty
  stand.taken = true;
  stand.empty = true;
  room.pedestals.push(stand);
}

function refuseFullBag(game: Game, player: Player, text: string): void {
  if (player !== game.player) {
    game.notify(player, text);
    return;
  }
  G.Audio.error();
  const advice = `Máximo ${G.ITEM_CAP} objetos: suelta alguno en el Inventario antes de coger otro`;
  game.bannerShow("¡Mochila llena!", advice);
}

/** Takes the price in coins or hearts. Answers why it could not, or null. */
function charge(game: Game, pedestal: Pedestal, room: Room, player: Player): string | null {
  const { price } = pedestal;
  if (price < 0) {
    const deal = G.Devil.tryPay(player, price, game);
    if (!deal.ok) return deal.msg;
  }
  if (price > player.coins) return NO_MONEY;
  pedestal.price = 0;
  if (price <= 0) return null;
  player.coins -= price;
  G.ItemFX.onBuy(player, price, room, game);
  return null;
}

function takeOffered(game: Game, pedestal: Pedestal, room: Room, player: Player): void {
  const block = game.partyBlock(pedestal, room, player);
  const full = game.fullMsg(player, pedestal);
  if (block) refuse(game, player, block);
  else if (full) refuseFullBag(game, player, full);
  else {
    const unpaid = charge(game, pedestal, room, player);
    if (unpaid) refuse(game, player, unpaid);
    else game.pickUp(pedestal, player);
  }
}

/** The former active item stays on the same stand, with its charge. */
function swapActive(game: Game, pedestal: Pedestal, player: Player): void {
  const { active, charge } = player;
  player.active = pedestal.def;
  player.charge = Math.min(player.chargeCap(), pedestal.charge ?? 0);
  pedestal.taken = true;
  pedestal.charge = 0;
  if (active) {
    pedestal.def = active;
    pedestal.taken = false;
    pedestal.isActive = true;
    pedestal.armed = false;
    pedestal.spent = true;
    pedestal.share = null; // nobody's turn hands it out
    pedestal.charge = charge;
    game.discard(active);
  }
  G.Audio.item();
}

function closeChoice(game: Game, pedestal: Pedestal): void {
  const group = pedestal.choice;
  if (!group || !game.room) return;
  for (const other of game.room.pedestals) {
    if (other === pedestal || other.taken || other.choice !== group) continue;
    other.taken = true;
    game.particles(other.x, other.y - 24, 12, "#ffd8a0", 2.5);
  }
  pedestal.choice = 0; // an active item left on it is free for the taking
}

function holdUp(game: Game, player: Player, def: ItemDef): void {
  player.holdT = HOLD_UP;
  player.dir = 0;
  player.vx = 0;
  player.vy = 0;
  player.holdItem = { def, T: HOLD_UP };
  if (player === game.player) {
    game.holdItem = player.holdItem;
    game.itemFlash = 16;
  }
  game.particles(player.x, player.y - 30, 14, "#ffffff");
  game.bannerShow(def.name, game.players.length > 1 ? `${player.name}: ${def.desc}` : def.desc);
}

export function setupPedestals(): void {
  extend<Game, GamePedestals>(G.Game.prototype, {
    updatePedestals(localOnly = false) {
      const { room } = this;
      if (!room) return;
      if (!localOnly) this.updateDraft(room);
      for (const player of this.players) {
        const own = player === this.player;
        if (localOnly && !own) continue;
        const offer = nearestOffer(room, player, !localOnly);
        player.nearPed = offer ?? somebodyNear(this, room, player);
        player._pedNear = player.nearPed !== null;
        if (own) showPanel(this, offer);
        if (localOnly || !offer || this.transition) continue;
        if (!player.input.hit("e") && !player.input.hit(" ")) continue;
        if (isWare(offer)) buyWare(this, offer, room, player);
        else takeOffered(this, offer, room, player);
      }
    },

    pickUp(pedestal, taker) {
      const player = taker ?? (this.player as Player);
      const { def, share } = pedestal;
      const full = this.fullMsg(player, pedestal);
      if (full) {
        refuse(this, player, full);
        return false;
      }
      if (player === this.player) G.Wiki.mark("i", def.id);
      if (share && this.room) {
        this.room.shareTaken ??= {};
        (this.room.shareTaken[share] ??= []).push(player);
      }
      if (pedestal.isActive) swapActive(this, pedestal, player);
      else {
        player.addItem(def, this, pedestal.spent);
        pedestal.taken = true;
      }
      closeChoice(this, pedestal);
      holdUp(this, player, def);
    },

    takePedestal(pedestal, room, taker) {
      const player = taker ?? (this.player as Player);
      if (!player.isBot || player.holdT > 0 || pedestal.armed === false) return false;
      if (this.partyBlock(pedestal, room, player) || this.fullMsg(player, pedestal)) return false;
      this.pickUp(pedestal, player);
      return true;
    },

    itemFull(player) {
      return player.items.length >= G.ITEM_CAP;
    },

    fullMsg(player, offer) {
      if (isWare(offer) || offer.isActive || !this.itemFull(player)) return null;
      return `Mochila llena: tienes ${G.ITEM_CAP} objetos. Suelta alguno en el Inventario antes de coger otro`;
    },

    sharedTaken({ share }, room, player) {
      return Boolean(share && room.shareTaken?.[share]?.includes(player));
    },

    partyBlock(pedestal, room, player) {
      const turn = this.draftBlocked(pedestal, room, player);
      if (turn === "wait") return "Aún no es el turno de esta tanda";
      if (turn) return `Es el turno de ${turn.name || "tu compañero"}`;
      return this.sharedTaken(pedestal, room, player) ? "Ese es para tus compañeros: uno para cada uno" : null;
    },
  });
}
