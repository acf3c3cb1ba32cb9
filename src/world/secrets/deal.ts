/**
 * Deals in hearts: what they cost, who can pay, and how likely the way to them opens. The rooms where they are made
 * stand in `deal-rooms.ts`, the way there in `rift.ts`.
 */
import type { Player } from "../../combat/player/player";
import type { RNG } from "../../core/random";
import type { ItemDef } from "../../data/item-def";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../room/room";
import { fillDealRoom, fillHolyRoom } from "./deal-rooms";
import { openRift, travel } from "./rift";

/** What a run remembers of rifts and deals. Hits are those that the party took so far. */
export interface DevilState {
  /** Floor index of the last rift. */
  last: number;
  /** Floor index on which the deal room was a trap; −1 before that. */
  kramp: number;
  /** Hits when the floor and the boss fight began. */
  floorH0: number;
  bossH0: number;
  seen?: boolean;
  dealt?: boolean;
}

export type Payment = { ok: true } | { ok: false; msg: string };

export interface Devil {
  /** −1 and −2 ask for so many heart containers, −3 for three soul hearts. */
  priceFor(item: Pick<ItemDef, "dcost" | "soul">, rng: RNG): number;
  fresh(): DevilState;
  /** Hits that the party felt. */
  hits(game: Game): number;
  /** How likely a rift opens after this floor's boss. */
  chance(game: Game): number;
  afterBoss(game: Game, room: Room): void;
  canPay(player: Player, price: number): boolean;
  /** Takes a price in hearts, or says why not. */
  tryPay(player: Player, price: number, game: Game): Payment;
  /** Whether anybody made a deal in this run. */
  dealt(game: Game): boolean;
  populateAngel(room: Room, game: Game): void;
  populate(room: Room, game: Game): void;
  portalTo(game: Game, to: string): void;
}

declare module "../../namespace" {
  interface Namespace {
    Devil: Devil;
  }
}

declare module "../../combat/player/player" {
  interface PlayerStats {
    /** Paid for in hearts. */
    deals?: number;
  }
}

const SOULS = -3;
/** Half hearts. */
const CONTAINER = 2;
const SOUL_PRICE = 6;
const SOUL_DEAL_P = 0.3;

/** From this difficulty on, and from this chapter on, no rift opens. */
const LAST_FLOOR = 29;
const LAST_CHAPTER = 5;
const CHANCE = { always: 0.05, untouchedByBoss: 0.35, untouchedOnFloor: 0.99, darkItem: 0.2 };

/** Right after a rift the next one is rare. */
function damping(floorsSince: number): number {
  if (floorsSince <= 1) return 0.25;
  return floorsSince === 2 ? 0.5 : 1;
}

function isClosed(game: Game): boolean {
  const { floorIndex, floorDef, runMode } = game;
  if (floorIndex === 0 || (runMode === "classic" && game.scaleFloor() >= LAST_FLOOR)) return true;
  const { post, chapter = 0, fixedBoss } = floorDef ?? {};
  const endsClassic = Boolean(fixedBoss && G.BOSSES[fixedBoss]?.armored); // the run is won, and asks whether to go on
  return Boolean(post) || chapter >= LAST_CHAPTER || endsClassic;
}

const holdsDark = ({ items, active }: Player): boolean =>
  Boolean(active?.dark) || items.some((id) => G.itemById(id)?.dark);

/** Why the player can't pay so much, or null. */
function refusal({ soul, maxHp }: Player, price: number): string | null {
  if (price === SOULS) return soul < SOUL_PRICE ? "Te faltan corazones de alma (necesitas 3)" : null;
  return maxHp + CONTAINER * price < CONTAINER ? "Te quedarías sin vida: no puedes pagar tanto" : null;
}

export function setupDeal(): void {
  G.Devil = {
    priceFor({ dcost = 1, soul }, rng) {
      if (dcost >= 2) return -2;
      return !soul && rng.chance(SOUL_DEAL_P) ? SOULS : -1;
    },

    fresh: () => ({ last: -9, kramp: -1, floorH0: 0, bossH0: 0 }),

    hits: ({ players }) =>
      players.reduce((sum, { stats }) => sum + (stats.hits?.length ?? 0) - (stats.softHits ?? 0), 0),

    chance(game) {
      const { players } = game;
      if (isClosed(game)) return 0;
      if (players.some(({ flags }) => flags.cabra || flags.eucaristia)) return 1;
      const { last, floorH0, bossH0 } = game.devil ?? this.fresh();
      const hits = this.hits(game);
      let chance = CHANCE.always;
      if (hits <= bossH0) chance += CHANCE.untouchedByBoss;
      if (hits <= floorH0) chance += CHANCE.untouchedOnFloor;
      if (players.some(holdsDark)) chance += CHANCE.darkItem;
      return Math.min(1, chance * damping(game.floorIndex - last));
    },

    afterBoss: openRift,
    canPay: (player, price) => refusal(player, price) === null,

    tryPay(player, price, game) {
      const msg = refusal(player, price);
      if (msg) return { ok: false, msg };
      if (price === SOULS) player.soul -= SOUL_PRICE;
      else {
        player.maxHp += CONTAINER * price;
        player.hp = Math.min(player.hp, player.maxHp);
      }
      player.stats.deals = (player.stats.deals ?? 0) + 1;
      game.devil ??= this.fresh();
      game.devil.dealt = true;
      G.Unlocks.event(game, "deal");
      game.particles(player.x, player.y - 10, 18, "#d01848");
      game.particles(player.x, player.y - 10, 8, "#1a0a14");
      G.Audio.hurt();
      game.shake = Math.max(game.shake, 5);
      return { ok: true };
    },

    dealt: ({ players, devil }) => Boolean(devil?.dealt) || players.some(({ stats }) => (stats.deals ?? 0) > 0),
    populateAngel: fillHolyRoom,
    populate: fillDealRoom,
    portalTo: travel,
  };
}
