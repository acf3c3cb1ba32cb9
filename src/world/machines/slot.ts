/** A coin a spin: three reels, and mostly nothing. Luck moves the odds. */
import type { Player } from "../../combat/player/player";
import type { PickupType } from "../../combat/things/pickup";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import { layRow } from "../room/gifts";
import type { Room } from "../room/room";
import { Machine } from "./machine";

/**
 * Sells spins for a coin and pays out by a single roll at the end. `update` runs the counters
 * down, then either moves the running spin on through `roll` or, once `cool` is 0, looks for a
 * customer in `takeCoin`. The symbols that roll by don't decide anything: when `spin` reaches 0,
 * `payout` draws the result and sets the reels to match. A jackpot or an explosion breaks the
 * machine, and a broken one takes no more coins.
 */
declare module "../../namespace" {
  interface Namespace {
    SlotMachine: typeof SlotMachine;
  }
}

export type ReelSymbol = "seven" | "coin" | "heart" | "bomb" | "key" | "ball";

/** In the order in which they roll by. */
export const STRIP: readonly ReelSymbol[] = ["seven", "coin", "heart", "bomb", "key", "ball"];

export const SPIN = 34;
/**
 * Counted from the coin, together with the spin, so 16 steps are left after the reels stop.
 */
const PAUSE = 50;
const REFUSAL = 40;
/** Steps that the lights of a win and of a loss last. */
const WIN_LIGHT = 30;
export const LOSS_LIGHT = 24;
const LUCK_K = 0.01;

interface Prize {
  /** The roll lies below it. */
  below: number;
  symbol: ReelSymbol;
  things(game: Game): PickupType[];
}

const JACKPOT = 0.01;
/**
 * In rising order, because the first match wins. A roll of 0.2 passes 0.05 and 0.12 and stops at
 * 0.22, the bomb; from 0.58 up nothing is won. `things` is called for the winning prize alone, so
 * the others draw nothing from the rng.
 */
const PRIZES: readonly Prize[] = [
  { below: 0.05, symbol: "seven", things: () => ["coin", "coin", "coin", "coin", "coin"] },
  { below: 0.12, symbol: "key", things: () => ["key"] },
  { below: 0.22, symbol: "bomb", things: () => ["bomb"] },
  { below: 0.34, symbol: "heart", things: ({ rng }) => [rng.chance(0.2) ? "soul" : "heart"] },
  { below: 0.58, symbol: "coin", things: ({ rng }) => (rng.int(1, 2) === 1 ? ["coin"] : ["coin", "coin"]) },
];

/** The right reel stops first. */
export const reelRolls = (spin: number, reel: number): boolean => spin > 10 + 8 * reel;

export class SlotMachine extends Machine {
  /** Steps left of the spin. */
  spin = 0;
  reels: ReelSymbol[] = ["seven", "seven", "seven"];
  /** Steps left of the lights. */
  override flash = 0;
  lose = 0;
  /** Who paid for the running spin. */
  player: Player | null = null;

  constructor(x: number, y: number) {
    super(x, y);
    this.kind = "slot";
    this.r = 24;
  }

  update(room: Room, game: Game): void {
    this.t++;
    if (this.cool > 0) this.cool--;
    if (this.flash > 0) this.flash--;
    if (this.lose > 0) this.lose--;
    if (this.broken) return;
    if (this.spin > 0) this.roll(room, game);
    else if (this.cool === 0) this.takeCoin(game);
  }

  roll(room: Room, game: Game): void {
    this.spin--;
    if (this.spin % 4 === 0) {
      for (let i = 0; i < 3; i++) if (reelRolls(this.spin, i)) this.reels[i] = STRIP[(this.t + 3 * i) % STRIP.length];
      G.Audio.select();
    }
    if (this.spin === 0) this.payout(room, game);
  }

  takeCoin(game: Game): void {
    const player = this.customer(game, 6);
    if (!player) return;
    if (player.coins < 1) {
      this.cool = REFUSAL;
      G.Audio.error();
      return;
    }
    player.coins--;
    // Kept for `payout`: the luck that counts is the payer's, whoever stands there by then.
    this.player = player;
    this.spin = SPIN;
    this.cool = PAUSE;
    G.Audio.coin();
  }

  show(symbol: ReelSymbol): void {
    this.reels = [symbol, symbol, symbol];
  }

  payout(room: Room, game: Game): void {
    const { x, y } = this;
    // Luck 5 takes 0.05 off: the jackpot's share grows from 1% to 6%, the blank's falls from 42%
    // to 37%, and the prizes between keep theirs.
    const roll = game.rng.next() - LUCK_K * (this.player?.luck ?? 0);
    if (roll < JACKPOT) {
      this.show("ball");
      this.give(room, game.drawItem("treasure"));
      G.Audio.win();
      this.break(room, game, false);
      return;
    }
    const prize = PRIZES.find(({ below }) => roll < below);
    if (!prize) {
      // `STRIP` holds each symbol once, so three of a shuffle differ and a loss can't look like a
      // win.
      this.reels = game.rng.shuffle(STRIP).slice(0, 3);
      this.lose = LOSS_LIGHT;
      G.Audio.error();
      return;
    }
    this.show(prize.symbol);
    this.flash = WIN_LIGHT;
    layRow(room, prize.things(game), { x, y: y + 44 }, 24);
    G.Audio.pickup();
    if (prize.symbol === "seven") G.Audio.win();
    if (prize.symbol !== "coin") game.particles(x, y, 12, "#ffd23c");
  }

  break(room: Room, game: Game, coins = true): void {
    if (this.broken) return;
    this.broken = true;
    // Ends a running spin unpaid. `update` stops at `broken`, so `payout` wouldn't come anyway,
    // but the drawing would go on rolling.
    this.spin = 0;
    if (coins) this.spill(room, game, 3, 6);
    game.particles(this.x, this.y, 20, "#c0c0d0", 4);
    game.particles(this.x, this.y, 10, "#ff4040", 3);
    G.Audio.explode();
  }

  onExplode(room: Room, game: Game): void {
    this.break(room, game);
  }
}

export function setupSlotMachine(): void {
  G.SlotMachine = SlotMachine;
}
