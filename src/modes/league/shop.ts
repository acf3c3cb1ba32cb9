/** The keeper of a gym's shop changes its wares, twice for nothing; and what the league's secret rooms hold. */
import type { Player } from "../../combat/player/player";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import { layRow } from "../../world/room/gifts";
import type { Room } from "../../world/room/room";
import { changeWares, drawOffer, keeperOf, refuse } from "../economy";
import type { LeagueState } from "./state";

/** A floor. */
export const FREE_REROLLS = 2;

/** In coins; `paid`: how many were paid for on the floor. */
export const rerollCost = (paid: number): number =>
  paid < 5 ? 2 * (paid + 1) : 2 * Math.round((10 * 1.38 ** (paid - 4)) / 2);

/**
 * The free changes are taken off before the price is worked out: the third change costs
 * rerollCost(0) = 2 coins, the seventh 10, the eighth 2 * round(13.8 / 2) = 14.
 */
const nextPrice = ({ rerolls }: LeagueState): number =>
  rerolls < FREE_REROLLS ? 0 : rerollCost(rerolls - FREE_REROLLS);

/**
 * Expects the count after the change just made: after the first one is left free, after the second
 * the text names a price of 2.
 */
function newsOf(state: LeagueState): string {
  const free = FREE_REROLLS - state.rerolls;
  if (free > 1) return `Te quedan ${free} cambios gratis en este gimnasio`;
  if (free === 1) return `Te queda ${free} cambio gratis en este gimnasio`;
  return `El próximo cambio cuesta ${nextPrice(state)} $`;
}

export function buyNewWares(game: Game, state: LeagueState, room: Room, player: Player): void {
  // Read before the count goes up, so the player pays the price that drawKeeperOffer showed.
  const price = nextPrice(state);
  if (player.coins < price) {
    refuse(game, player, price);
    return;
  }
  if (price > 0) {
    player.coins -= price;
    G.Audio.coin();
  }
  // Must come before newsOf, which tells what the next change will cost, not this one.
  state.rerolls++;
  changeWares(game, room, newsOf(state));
}

export function populateSecret(room: Room, game: Game): void {
  const { CX, CY } = G.C;
  room.others.push(new G.SlotMachine(CX, CY - 40));
  const coins = new Array(game.rng.int(2, 4)).fill("coin");
  layRow(room, coins, { x: CX, y: CY + 90 }, 40);
}

export function drawKeeperOffer(ctx: CanvasRenderingContext2D, game: Game, state: LeagueState): void {
  const keeper = game.room && keeperOf(game.room);
  // A pedestal within reach goes first, so the two offers are not drawn together.
  if (!keeper || !state.nearKeeper || game.nearPedestal) return;
  const price = nextPrice(state);
  const free = FREE_REROLLS - state.rerolls;
  // The free count is shown only when the price is 0, where it is 2 or 1. Without a player the
  // purse counts as 0 below, which covers a free change alone.
  const terms = price ? `· ${price} $` : `(${free} GRATIS)`;
  drawOffer(ctx, keeper, `E · CAMBIAR TIENDA ${terms}`, (game.player?.coins ?? 0) >= price);
}
