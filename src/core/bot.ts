/**
 * The player who never sleeps: goes from the menu into a run and plays it by the game's own rules, by writing the same
 * wishes that a keyboard would. How it dodges, fights and finds its way stands in the `bot-…` files. It never draws from
 * the run's generator, and it remembers nothing from one run to the next, so that a seed alone plays a run again.
 */
import type { Player } from "../combat/player";
import type { Game } from "../game/game";
import { G } from "../namespace";
import type { Room } from "../world/room";
import { type Memory, type Threats, threatsOf } from "./bot-dangers";
import { fight } from "./bot-fight";
import type { Post } from "./bot-post";
import { go, nearest, towards } from "./bot-steps";
import { type Search, walkOn } from "./bot-way";
import type { InputOverride } from "./input";
import type { Vector } from "./math";

export interface BotModule {
  /** Fixed for the page's life. */
  active: boolean;
  /** Steps until it notices a shot: 10 for a good player, 20 for somebody who looks at the pictures. */
  reaction: number;
  /** A line for each run's end. */
  log: string[];
  /** Writes this step's wishes. */
  update(game: Game): void;
}

declare module "../namespace" {
  interface Namespace {
    Bot: BotModule;
  }
}

export interface BotMind {
  player: Player;
  /** Steps in a row on the same spot, and that spot. */
  still: number;
  x: number;
  y: number;
  /** Steps of a walk in any direction that are left, and where to. */
  wanderT: number;
  wander: Vector;
  /** The way it took last, and where everybody was then. */
  way: Vector;
  seen: Memory;
  post: Post;
  search: Search;
  /** The floor whose deal room it has seen. */
  dealFloor: number | null;
}

/** It always says where to go, if only nowhere. */
export interface Wish extends InputOverride {
  move: Vector;
}

/** One step as it sees it, and its answer. */
export interface Turn {
  mind: BotMind;
  game: Game;
  player: Player;
  room: Room;
  threats: Threats;
  wish: Wish;
}

/** Steps between two presses, so that one press opens one screen. */
const MENU_BEAT = 20;
const END_BEAT = 60;
/** Steps on the same spot after which it tries any direction, and after which it blasts its way. */
const STUCK = { wander: 40, bomb: 160, steps: 30 };
/** How near a fallen player of a party keeps to the others. */
const COMPANY = 70;

const freshMind = (player: Player): BotMind => ({
  player,
  still: 0,
  x: player.x,
  y: player.y,
  wanderT: 0,
  wander: { x: 0, y: 0 },
  way: { x: 0, y: 0 },
  seen: new Map(),
  post: { x: 0, y: 0, clear: false, target: null, steps: 0 },
  search: { floor: -1, steps: 0 },
  dealFloor: null,
});

/** Towards the nearest of the party who still stands. */
function followParty(player: Player, players: Player[], wish: Wish): void {
  const friend = nearest(player, players, (other) => other !== player && !other.dead);
  if (!friend || G.M.dist(player.x, player.y, friend.x, friend.y) <= COMPANY) return;
  wish.move = towards(player, friend.x, friend.y);
}

/** Whoever stands too long on one spot walks off in any direction. Answers whether it does so now. */
function shakeLoose(mind: BotMind, player: Player, wish: Wish): boolean {
  const rests = Math.abs(player.x - mind.x) < 0.5 && Math.abs(player.y - mind.y) < 0.5;
  mind.still = rests ? mind.still + 1 : 0;
  mind.x = player.x;
  mind.y = player.y;
  if (mind.still > STUCK.wander && mind.wanderT <= 0) {
    const angle = 2 * Math.PI * Math.random();
    mind.wander = { x: Math.cos(angle), y: Math.sin(angle) };
    mind.wanderT = STUCK.steps;
    if (mind.still > STUCK.bomb && player.bombs > 0) wish.hits.q = true;
  }
  if (mind.wanderT <= 0) return false;
  mind.wanderT--;
  return true;
}

function play(mind: BotMind, game: Game, player: Player, room: Room, wish: Wish): void {
  if (player.dead) {
    followParty(player, game.players, wish);
    return;
  }
  const turn = { mind, game, player, room, threats: threatsOf(player, room, mind.seen), wish };
  const foe = nearest(player, room.enemies, (enemy) => !enemy.dead && enemy.vulnerable && !enemy.invisible);
  if (shakeLoose(mind, player, wish)) go(turn, mind.wander);
  else if (foe) fight(turn, foe);
  else walkOn(turn);
}

export function setupBot(): void {
  let mind: BotMind | null = null;

  G.Bot = {
    active: G.query.bot === "1",
    reaction: 10,
    log: [],

    update(game) {
      if (!G.Bot.active) return;
      const wish: Wish = { move: { x: 0, y: 0 }, shoot: null, hits: {} };
      G.Input.override = wish;
      const { state, frame, player, room } = game;
      // In a party, menus and lobbies are people's to use.
      if ((G.query.coop || G.Coop.active) && state !== "play" && state !== "pause") return;
      if (state === "pause") wish.hits.Escape = true;
      else if (state === "menu" || state === "modes") {
        if (frame % MENU_BEAT === 0) wish.hits.Enter = true;
      } else if (state === "dead" || state === "win") {
        if (frame % END_BEAT) return;
        wish.hits.Enter = true;
        G.Bot.log.push(`${state} en planta ${game.floorIndex + 1}`);
      } else if (G.Liga.blocking(game)) {
        if (frame % MENU_BEAT === 0) wish.hits.Enter = true;
      } else if (state === "play" && player && room && !game.transition) {
        if (mind?.player !== player) mind = freshMind(player);
        play(mind, game, player, room, wish);
      }
    },
  };
}
