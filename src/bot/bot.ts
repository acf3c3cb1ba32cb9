/**
 * The player who never sleeps: goes from the menu into a run and plays it by the game's own rules, by writing the same
 * wishes that a keyboard would. Here it presses through the screens, shakes itself loose and fights; what it senses and
 * how it finds its way stand beside. It never draws from the run's generator.
 */
import type { Enemy } from "../combat/enemy/enemy";
import type { Player } from "../combat/player/player";
import type { InputOverride } from "../core/input";
import type { Vector } from "../core/math";
import { type ItemFlag, WEAPON } from "../data/item-names";
import type { Game } from "../game/game";
import { G } from "../namespace";
import { dangerFor, distance, nearest, type Surroundings, sum, times, towards, unit } from "./senses";
import { wayOn } from "./way";

export interface BotModule {
  /** Fixed for the page's life. */
  active: boolean;
  /** A line for each run's end. */
  log: string[];
  /** Writes this step's wishes. */
  update(game: Game): void;
  /** Whatever it remembers lasts for the page's life; where several follow each other, each begins with this. */
  forget(): void;
}

declare module "../namespace" {
  interface Namespace {
    Bot: BotModule;
  }
}

export interface BotMind {
  /** Steps in a row on the same spot, and that spot. */
  still: number;
  spot: Vector;
  /** Steps of a walk in any direction that are left, and where to. */
  wanderT: number;
  wander: Vector;
  /** Where it fights or walks, and for how many steps it has not come away from there. */
  stand: Vector & { steps: number };
  /** The floor that is being searched, and for how many steps. */
  search: { floor: number; steps: number };
  /** The floor whose deal room it has seen. */
  dealFloor: number | null;
}

/** One step as it sees it. */
export interface Turn {
  mind: BotMind;
  game: Game;
  player: Player;
  room: Surroundings;
  /** Where everything that threatens pushes it. */
  danger: Vector;
}

/** Steps between two presses, so that one press opens one screen. */
const MENU_BEAT = 20;
const END_BEAT = 60;
const ACTIVE_BEAT = 30;
/** Steps on the same spot after which it tries any direction, and after which it blasts its way. */
const STUCK = { wander: 40, bomb: 160, steps: 30 };
/** Steps in which it should have come so far. */
const DITHERS = { within: 40, steps: 600 };
/** How near a fallen player of a party keeps to the others. */
const COMPANY = 70;

/** An offset this many times the other counts as straight. */
const STRAIGHT = 2.5;
/** Weapons that only reach so far, the nearest first. */
const ARMS_LENGTH: [flag: ItemFlag, distance: number][] = [
  [WEAPON.BITE, 38],
  [WEAPON.SWORD, 46],
  [WEAPON.QUAKE, 64],
];
const DISTANCE = { boss: 200, enemy: 150 };
/** It may be this much nearer, or farther away. */
const SLACK = { near: 40, far: 30 };
/** Half the width that a shot needs between rocks. */
const SHOT_ROOM = 6;
/** How it gets into a diagonal with its target once it is so far off both axes. */
const DIAGONAL = { from: 30, force: 0.6 };

const HEALS_TWO_HEARTS = "zaraduvurud";
const LEADS_BACK = "cuerda";

const freshMind = (): BotMind => ({
  still: 0,
  spot: { x: Number.NaN, y: Number.NaN }, // nowhere yet
  wanderT: 0,
  wander: { x: 0, y: 0 },
  stand: { x: 0, y: 0, steps: 0 },
  search: { floor: -1, steps: 0 },
  dealFloor: null,
});

function wanderOff(mind: BotMind): void {
  const angle = 2 * Math.PI * Math.random();
  mind.wander = { x: Math.cos(angle), y: Math.sin(angle) };
  mind.wanderT = STUCK.steps;
}

/** Whoever stands too long on one spot walks off in any direction. Answers whether it does so now. */
function shakesLoose(mind: BotMind, { x, y, bombs }: Player, wish: InputOverride): boolean {
  const rests = Math.abs(x - mind.spot.x) < 0.5 && Math.abs(y - mind.spot.y) < 0.5;
  mind.still = rests ? mind.still + 1 : 0;
  mind.spot = { x, y };
  if (mind.still > STUCK.wander && !mind.wanderT) {
    wanderOff(mind);
    if (mind.still > STUCK.bomb && bombs > 0) wish.hits.q = true;
  }
  if (!mind.wanderT) return false;
  mind.wanderT--;
  return true;
}

/**
 * At a rock's corner, or before a pool, it may turn to and fro for ever: then any other place will do. Whoever only walks
 * first tries it straight through, since what they are after may lie in the pool.
 */
function changePlaces(turn: Turn, fights: boolean): void {
  const { mind, player } = turn;
  mind.stand.steps++;
  if (distance(player, mind.stand) > DITHERS.within) mind.stand = { x: player.x, y: player.y, steps: 0 };
  if (!mind.stand.steps || mind.stand.steps % DITHERS.steps) return;
  wanderOff(mind);
  if (!fights && mind.stand.steps === DITHERS.steps) mind.wander = wayOn({ ...turn, danger: { x: 0, y: 0 } });
}

/** One of eight directions. */
function aimAt(dx: number, dy: number): Vector {
  if (Math.abs(dx) > STRAIGHT * Math.abs(dy)) return { x: Math.sign(dx), y: 0 };
  if (Math.abs(dy) > STRAIGHT * Math.abs(dx)) return { x: 0, y: Math.sign(dy) };
  return times(Math.SQRT1_2, { x: Math.sign(dx), y: Math.sign(dy) });
}

/** Nearer or farther, to where its weapon likes the target to be. */
function keepDistance(player: Player, foe: Enemy): Vector {
  const armsLength = ARMS_LENGTH.find(([flag]) => player.flags[flag])?.[1];
  const off = distance(player, foe) - (armsLength ?? DISTANCE[foe.boss ? "boss" : "enemy"]);
  if (off > SLACK.far) return towards(player, foe);
  return off < -SLACK.near ? towards(foe, player) : { x: 0, y: 0 };
}

/** Away from the target on the axis on which it is nearer, until both are equal. */
function evenOut(dx: number, dy: number): Vector {
  if (Math.min(Math.abs(dx), Math.abs(dy)) <= DIAGONAL.from) return { x: 0, y: 0 };
  const sideways = Math.abs(dx) < Math.abs(dy);
  return times(-DIAGONAL.force, sideways ? { x: Math.sign(dx), y: 0 } : { x: 0, y: Math.sign(dy) });
}

function wantsActive({ active, charge, hp, maxHp }: Player): boolean {
  if (!active || charge < (active.charge ?? 0) || active.id === LEADS_BACK) return false;
  return active.id !== HEALS_TWO_HEARTS || hp < maxHp - 3;
}

function fight({ game, player, room, danger }: Turn, foe: Enemy, wish: InputOverride): void {
  const dx = foe.x - player.x;
  const dy = foe.y - player.y;
  // Some shots only fly when the fire is let go.
  const letsGo = player.flags.antigrav && game.frame % 50 >= 46;
  if (!letsGo) wish.shoot = aimAt(dx, dy);

  const isClear = room.clearLine?.(player.x, player.y, foe.x, foe.y, SHOT_ROOM) ?? true;
  const round = isClear ? undefined : room.pathDir?.(player, foe.x, foe.y);
  const steps = [round ?? keepDistance(player, foe), danger];
  if (isClear) steps.push(evenOut(dx, dy));
  const { x, y } = sum(steps);
  wish.move = unit(x, y);

  if (game.frame % ACTIVE_BEAT === 0 && wantsActive(player)) wish.hits.e = true;
}

function play(mind: BotMind, game: Game, player: Player, room: Surroundings, wish: InputOverride): void {
  if (player.dead) {
    const standing = game.players.filter((other) => other !== player && !other.dead);
    const friend = nearest(player, standing);
    if (friend && distance(player, friend) > COMPANY) wish.move = towards(player, friend);
    return;
  }
  if (shakesLoose(mind, player, wish)) {
    wish.move = mind.wander;
    return;
  }
  const foes = room.enemies.filter(({ dead, vulnerable, invisible }) => !dead && vulnerable && !invisible);
  const turn: Turn = { mind, game, player, room, danger: dangerFor(player, room, foes) };
  const foe = nearest(player, foes);
  if (foe) fight(turn, foe, wish);
  else wish.move = wayOn(turn);
  changePlaces(turn, foe !== null);
}

export function setupBot(): void {
  let mind = freshMind();

  G.Bot = {
    active: G.query.bot === "1",
    log: [],

    update(game) {
      if (!G.Bot.active) return;
      const wish: InputOverride = { move: { x: 0, y: 0 }, shoot: null, hits: {} };
      G.Input.override = wish;
      const { state, frame, player, room } = game;
      // In a party, menus and lobbies are people's to use.
      if ((G.query.coop || G.Coop.active) && state !== "play" && state !== "pause") return;
      if (state === "pause") wish.hits.Escape = true;
      else if (state === "menu" || state === "modes" || (state === "play" && G.Liga.blocking(game))) {
        if (frame % MENU_BEAT === 0) wish.hits.Enter = true;
      } else if (state === "dead" || state === "win") {
        if (frame % END_BEAT) return;
        wish.hits.Enter = true;
        G.Bot.log.push(`${state} en planta ${game.floorIndex + 1}`);
      } else if (state === "play" && player && room && !game.transition) {
        play(mind, game, player, room, wish);
      }
    },

    forget() {
      mind = freshMind();
    },
  };
}
